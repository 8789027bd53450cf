// Das Land, wo Gleise, Flüsse und Landklassen nicht mehr zählen: gröber, aber nach denselben Regeln.
import type { Gegend } from "../gegend/gegend.ts";
import { glatt } from "../glatt.ts";
import type { Weltmodell } from "../welttypen.ts";
import { KEIN_WASSER_M } from "./bodenprobe.ts";
import { LANDKLASSE, wertRauschen } from "./landklassen.ts";

/** Formen, die feiner sind als die Masche, mitteln sich weg. */
export function gemittelteHoehe({ G: gegend, welle }: Weltmodell, x: number, z: number, masche: number): number {
  if (!gegend) return welle(x, z);
  const v = masche / 4;
  const summe =
    gegend.hoehe(x - v, z - v) + gegend.hoehe(x + v, z - v) + gegend.hoehe(x - v, z + v) + gegend.hoehe(x + v, z + v);
  return summe / 4;
}

/** Meter ins Wasser hinein, draußen negativ; die ferne Karte kennt das Ufer nur auf `weite` / 100 genau. */
export function fernesWasser(gegend: Gegend | null, x: number, z: number, weite: number): number {
  if (!gegend) return KEIN_WASSER_M;
  const ufer = gegend.uferBei(x, z);
  if (ufer) return Math.max(KEIN_WASSER_M, Math.min(60, -ufer.abstand));
  return gegend.hoeheDa(x, z) ? KEIN_WASSER_M : (gegend.fernWasser(x, z) - 0.5) * Math.min(120, weite / 100);
}

/** Die Landklasse, wo kein Raster sie nennt. */
export function ferneKlasse(gegend: Gegend | null, x: number, z: number, h: number, steigung: number): number {
  const U = wertRauschen(x / 130 + 7, z / 130 + 3);
  if (steigung > 1.1 || h > 2400) return h > 2400 && steigung < 0.5 ? LANDKLASSE.geroell : LANDKLASSE.fels;
  const dichte = gegend ? gegend.wald(x, z) : 255;
  const waldig = dichte === 255 ? wertRauschen(x / 1900, z / 1900) + 0.5 * glatt(0.08, 0.4, steigung) : dichte / 3;
  if (h < 1850 && waldig > 0.25 + 0.6 * wertRauschen(x / 420 + 3.7, z / 420 + 1.3)) return LANDKLASSE.wald;
  return steigung < 0.12 && h < 1000 && U > 0.3 ? LANDKLASSE.acker : LANDKLASSE.wiese;
}
