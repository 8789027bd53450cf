// Feldpflanzen bestehen nur aus gefüllten Vielecken, ohne Umriss.
import { dunkler, heller } from "../../fahrzeug/farben.ts";
import { flaeche as gefuellt, type Ort, VOLLKREIS } from "../pinsel/formen.ts";
import { vieleck } from "../pinsel/wege.ts";
import type { Pflanzenform } from "./feldfruechte.ts";

const DUENNSTE_LINIE_PX = 0.15;

/** Eine Pflanze in Pixeln; ihr Fuß steht auf y = 0. */
export interface Feldpflanze {
  form: Pflanzenform;
  x: number;
  pxJeMeter: number;
  breite: number;
  hoehe: number;
  farbe: string;
  /** Die zweite Farbe der Form, oder die erste etwas heller */
  zweite: string;
  variation: number;
  /** groß genug für Einzelheiten */
  fein: boolean;
  /** Dieselbe Nummer gibt an derselben Pflanze dieselbe Zahl aus [0, 1). */
  los(nummer: number): number;
  /** `quer` in Breiten von der Mitte, `hoch` in Höhen vom Boden */
  bei(quer: number, hoch: number): Ort;
}

export function zufallAusPaar(a: number, b: number): number {
  let n = Math.imul(a, 668265261) ^ Math.imul(b + 374761393, 2246822507);
  n = Math.imul(n ^ (n >>> 15), 739982445);
  return (((n ^ (n >>> 13)) >>> 0) % 100000) / 100000;
}

/** Über 0 heller, darunter dunkler. */
export const toeneFarbe = (farbe: string, anteil: number) =>
  anteil > 0 ? heller(farbe, anteil) : dunkler(farbe, -anteil);

export const sichtbar = (...breiten: number[]) => Math.max(DUENNSTE_LINIE_PX, ...breiten);

export const flaeche = (farbe: string, punkte: readonly Ort[]) =>
  punkte.length < 3 ? "" : gefuellt(vieleck(punkte), farbe);

export function linie(farbe: string, breite: number, von: Ort, bis: Ort): string {
  const halb = breite / 2 / (Math.hypot(bis.x - von.x, bis.y - von.y) || 1);
  const [nx, ny] = [(von.y - bis.y) * halb, (bis.x - von.x) * halb];
  const neben = ({ x, y }: Ort, seite: number) => ({ x: x + seite * nx, y: y + seite * ny });
  return flaeche(farbe, [neben(von, 1), neben(bis, 1), neben(bis, -1), neben(von, -1)]);
}

export function ellipsenPunkte(
  mitte: Ort,
  rx: number,
  ry: number,
  zahl = 8,
  anfang = 0,
  zittern?: (k: number) => number,
): Ort[] {
  return Array.from({ length: zahl }, (_, k) => {
    const winkel = anfang + (k / zahl) * VOLLKREIS;
    const weite = zittern ? 0.9 + 0.1 * zittern(k) : 1;
    return { x: mitte.x + Math.cos(winkel) * rx * weite, y: mitte.y + Math.sin(winkel) * ry * weite };
  });
}

export const fleck = (farbe: string, mitte: Ort, rx: number, ry: number) =>
  flaeche(farbe, ellipsenPunkte(mitte, rx, ry));
