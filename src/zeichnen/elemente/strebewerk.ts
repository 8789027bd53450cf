/*
 * Draws stepped buttresses and the crockets on their pinnacles. A buttress stacks boxes that get
 * narrower upwards, then sets a shaft and a spire on top unless fiale is 0 or false. The crockets
 * receive the same foot, half width and height as the spire, so they sit on its edges.
 */
import { BEIDSEITS, reihe } from "../fahrzeug/formen.ts";
import { schritte } from "../stift/teilung.ts";
import type { Linie } from "../stift/typen.ts";
import { dreieck } from "../stift/weg.ts";
import { achsen } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";

/** Krabben auf beiden Kanten einer Spitze, die am Fuß `halb` zu jeder Seite misst. */
export function zeichneKrabben(
  s: Massstift,
  x: number,
  y: number,
  halb: number,
  h: number,
  farbe: string,
  abstand?: number,
): string {
  if (s.fein < 2) return "";
  // Without abstand, a spire of 2.5 or taller is divided into 5 parts and a lower one into fewer,
  // but never under 2.
  const zahl = Math.max(2, Math.round(h / (abstand || Math.max(0.5, h / 5))));
  const lang = Math.max(0.2, Math.min(0.6, 0.25 * halb));
  const krabben = schritte(1, zahl, 1).flatMap((k) => {
    const [kante, hoehe] = [halb * (1 - k / zahl), y + (h * k) / zahl];
    return BEIDSEITS.map((seite): Linie => [x + seite * kante, hoehe, x + seite * (kante + lang), hoehe + 0.6 * lang]);
  });
  return s.striche(krabben, farbe, Math.max(0.08, Math.min(0.2, 0.12 * halb)));
}

export interface Strebenart {
  /** Höhe der Fialenspitze; 0 lässt die Fiale weg. */
  fiale?: number | false;
  stufen?: number;
  deckel?: string;
}

export function zeichneStrebepfeiler(
  s: Massstift,
  x: number,
  w: number,
  y0: number,
  y1: number,
  farbe: string,
  { fiale = 2.5, stufen = 2, deckel = "#ffffff28" }: Strebenart = {},
): string {
  const h = (y1 - y0) / stufen;
  // Each step loses 18 % of w. stufen must be from 1 to 6, since a seventh step would have a
  // negative width.
  const breiteIn = (stufe: number) => w * (1 - 0.18 * stufe);
  const pfeiler = achsen(y0, h, stufen).map((y, stufe) => {
    const b = breiteIn(stufe);
    return [
      s.kasten(x - b / 2, y, b, h, farbe),
      s.fein > 0 && s.kasten(x - b / 2, y + h - 0.25, b, 0.25, deckel, false),
      s.fein > 0 && h > 0.25 && s.kasten(x + 0.18 * b, y, 0.32 * b, h - 0.25, FARBE.schatten, false),
    ];
  });
  if (!fiale) return reihe(pfeiler);
  const leib = 0.8 * breiteIn(stufen - 1);
  // With fiale = 2.5 the shaft is 1 high and the spire begins there, wider than the shaft.
  const riese = y1 + 0.4 * fiale;
  return reihe(
    pfeiler,
    s.feld(x - leib / 2, x + leib / 2, y1, riese, farbe),
    s.eck(dreieck(x - 0.62 * leib, x + 0.62 * leib, riese, fiale), farbe),
    zeichneKrabben(s, x, riese, 0.62 * leib, fiale, farbe),
  );
}
