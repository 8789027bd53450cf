// Die Gräser: wo sie wachsen und wie weit sie an einem Tag sind.
import { alsMischungen, waehleGewichtet } from "../auswahl.ts";
import { BEZUGSHOEHE_M, type Wiesenstandort } from "../landschaft/landschaftstyp.ts";

/**
 * Each kind needs a row in GRAESER and in GRASFARBEN; the Record types enforce both.
 */
export type Grasart = "fettwiese" | "magerwiese" | "segge" | "schilf" | "alpenrasen" | "adlerfarn";
export type Grasstufe = "fruehling" | "sommer" | "gemaeht" | "herbst" | "winter";

export interface Gras {
  titel: string;
  hoeheM: number;
  /**
   * Number for a large tuft. zeichneGras multiplies it by the variant and allows at most one blade
   * per two units of height, but no fewer than 4.
   */
  halme: number;
  /** Halbe Breite eines Halms am Fuß, als Anteil der Höhe */
  breite: number;
  /** Größte Neigung eines Halms im Bogenmaß */
  spreiz: number;
  bogen: number;
  rispe?: { zahl: number; farbe: readonly [string, string] };
  /** Wird zu Heu gemäht. */
  heuet?: boolean;
  /**
   * Sends the tuft to zeichneSchilf, as `farn` does to zeichneFarn, instead of drawing ordinary
   * blades.
   */
  schilf?: boolean;
  farn?: boolean;
}

// biome-ignore format: Tabelle
export const GRAESER: Readonly<Record<Grasart, Gras>> = {
  fettwiese: {
    titel: "Fettwiese (Fromental, Knaulgras)", hoeheM: 0.7, halme: 16, breite: 0.035, spreiz: 0.5, bogen: 0.25,
    rispe: { zahl: 5, farbe: ["#a89a5a", "#8a7a8a"] }, heuet: true,
  },
  magerwiese: {
    titel: "Magerwiese (Aufrechte Trespe)", hoeheM: 0.5, halme: 12, breite: 0.025, spreiz: 0.4, bogen: 0.2,
    rispe: { zahl: 4, farbe: ["#b8a870", "#9a8a6a"] },
  },
  segge: { titel: "Seggen am Ufer", hoeheM: 0.7, halme: 28, breite: 0.02, spreiz: 0.75, bogen: 0.55 },
  schilf: { titel: "Schilf", hoeheM: 2.6, halme: 5, breite: 0.012, spreiz: 0.12, bogen: 0.08, schilf: true },
  alpenrasen: { titel: "Alpenrasen (Horstseggen)", hoeheM: 0.18, halme: 26, breite: 0.028, spreiz: 0.9, bogen: 0.4 },
  adlerfarn: { titel: "Adlerfarn", hoeheM: 1.1, halme: 5, breite: 0.02, spreiz: 0.6, bogen: 0.4, farn: true },
};

/**
 * Factors on the values of the species; `saat` fixes the random shape. The index is the `variante`
 * of the drawing options.
 */
export const GRAS_VARIANTEN = [
  { name: "Horst", hoehe: 1, spreizF: 1, halmeF: 1, saat: 3 },
  { name: "Breit", hoehe: 0.9, spreizF: 1.4, halmeF: 1.4, saat: 13 },
  { name: "Klein", hoehe: 0.6, spreizF: 1, halmeF: 0.7, saat: 23 },
] as const;

/**
 * Weights per site, each row adding up to 100. The order counts: in wald the lowest `los` hits
 * adlerfarn, the highest magerwiese.
 */
const GRAS_MIX = alsMischungen<Grasart>({
  feld: { fettwiese: 70, magerwiese: 30 },
  obstgarten: { fettwiese: 90, magerwiese: 10 },
  reben: { magerwiese: 80, fettwiese: 20 },
  waldrand: { fettwiese: 35, magerwiese: 25, adlerfarn: 40 },
  wald: { adlerfarn: 55, segge: 20, magerwiese: 25 },
  ufer: { segge: 45, schilf: 25, fettwiese: 30 },
  ried: { schilf: 50, segge: 40, magerwiese: 10 },
  alp: { alpenrasen: 75, magerwiese: 25 },
  dorf: { fettwiese: 100 },
  stadt: { fettwiese: 100 },
  damm: { magerwiese: 60, fettwiese: 40 },
});

const WIESENGRENZE_M = 1700;

/** `hoeheM` ist die Klimahöhe des Platzes. */
export function grasStufe(art: Grasart, tag: number, hoeheM = BEZUGSHOEHE_M, saat = 0): Grasstufe {
  const hunderte = (hoeheM - BEZUGSHOEHE_M) / 100;
  // Shifts each plant by -6 to 6 days for whole seeds from 0 up. Seed 0 runs six days ahead, so
  // its hay is cut from day 166 instead of 172.
  const eigenerTag = tag - (((saat * 7919) % 13) - 6);
  // Altitude shortens the year at both ends: 1000 m above the reference, spring starts 40 days
  // later and winter comes 20 days earlier. Hence two calendars.
  const fruehlingstag = eigenerTag - 4 * hunderte;
  const herbsttag = eigenerTag + 2 * hunderte;
  if (fruehlingstag < 80 || herbsttag > 325) return "winter";
  if (fruehlingstag < 135) return "fruehling";
  // Must come after spring and before the summer below, which would otherwise cover these days.
  // Day 215 is already summer again.
  if (GRAESER[art]?.heuet && fruehlingstag >= 172 && fruehlingstag < 215) return "gemaeht";
  return herbsttag > 280 ? "herbst" : "sommer";
}

export function waehleGras(standort: Wiesenstandort, hoeheM: number, los: number): Grasart {
  const art = waehleGewichtet(GRAS_MIX[standort === "nadelwald" ? "wald" : standort] ?? GRAS_MIX.feld, los)!;
  // Exactly 1700 m still keeps the meadow. Sedge, reed and bracken are not replaced at any
  // altitude.
  return hoeheM > WIESENGRENZE_M && (art === "fettwiese" || art === "magerwiese") ? "alpenrasen" : art;
}
