// Orte an der Strecke, in Worten und auf der Karte.
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { knotenDerStrecke, knotenIndexBei } from "../../zug/strecke/streckenkunde.ts";
import { ENTGLEIS_SICHER_FAKTOR, rechneBogenKmh } from "../bewegung/entgleisung.ts";
import { holeStreckenlisten } from "./streckenlisten.ts";

export interface Streckenbahnhof {
  name: string;
  startM: number;
  endeM: number;
}

/** Stelle auf der Karte: wie weit zwischen zwei Knoten des Netzes. */
export interface Kartenanker {
  von: string;
  nach: string;
  /** 0.05 bis 0.95 */
  anteil: number;
}

/** Ein Bahnhof, wie ihn der Spieler kennt: mit Namen oder nur gezählt. */
export interface Ortsangabe {
  name?: string | null;
  zahl: string;
}

const RAND_ANTEIL = 0.05;

/** Kilometer mit einer Stelle, mindestens "0,1". */
export function kmText(meter: number): string {
  return Math.max(0.1, Math.round(meter / 100) / 10)
    .toFixed(1)
    .replace(".", ",");
}

export function tempoListeText(limits: readonly number[]): string {
  const tempi = [...new Set(limits)].sort((a, b) => a - b);
  const letztes = tempi.pop();
  return `${tempi.length > 0 ? `${tempi.join(", ")} und ` : ""}${letztes} km/h`;
}

export function formatiereEntgleisHinweis(limitKmh: number, was: string): string {
  // 45 × 1,4 ist als Kommazahl etwas mehr oder weniger als 63.
  const sicherKmh = Math.ceil(limitKmh * ENTGLEIS_SICHER_FAKTOR - 1e-9);
  return `Schneller: ${was} – je schneller, desto wahrscheinlicher, ab ${sicherKmh} km/h sicher`;
}

export function beschreibeOrtZwischen(a?: Ortsangabe | null, b?: Ortsangabe | null, zusatz = ""): string {
  const nenne = ({ name, zahl }: Ortsangabe) => name || `dem ${zahl} Bahnhof${zusatz}`;
  if (a && b) {
    if (!a.name && !b.name) return `zwischen dem ${a.zahl} und dem ${b.zahl} Bahnhof${zusatz}`;
    return `zwischen ${nenne(a)} und ${nenne(b)}`;
  }
  if (a) return `hinter ${nenne(a)}`;
  return b ? `vor ${nenne(b)}` : "auf der Strecke";
}

const bahnhoefeJeSegmente = new WeakMap<readonly Streckensegment[], readonly Streckenbahnhof[]>();

export function listeStreckenBahnhoefe(strecke: Pick<Strecke, "segmente">): readonly Streckenbahnhof[] {
  let liste = bahnhoefeJeSegmente.get(strecke.segmente);
  if (!liste) {
    const { bahnhoefe } = holeStreckenlisten(strecke);
    liste = bahnhoefe.map(({ name, start, end }) => ({ name, startM: start, endeM: end }));
    bahnhoefeJeSegmente.set(strecke.segmente, liste);
  }
  return liste;
}

export const findeBahnhofIndex = knotenIndexBei;

export function findeStreckenAbschnitt(strecke: Pick<Strecke, "segmente">, m: number): Kartenanker | null {
  const knoten = knotenDerStrecke(strecke);
  const index = findeBahnhofIndex(knoten, m);
  if (index < 0 || index + 1 >= knoten.length) return null;
  const von = knoten[index];
  const nach = knoten[index + 1];
  const weiteM = nach.startM - von.endeM;
  const anteil = weiteM > 0 ? (m - von.endeM) / weiteM : 0.5;
  return {
    von: von.schluessel,
    nach: nach.schluessel,
    anteil: Math.min(1 - RAND_ANTEIL, Math.max(RAND_ANTEIL, anteil)),
  };
}

/** So schnell soll der Zug durch einen Bogen höchstens fahren, in ganzen km/h; 0 auf gerader Strecke. */
export function rechneBogenRatKmh(radius: number, kurvenFaktor: number): number {
  return Math.floor(rechneBogenKmh(radius) * kurvenFaktor);
}
