import { neuerKirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { bindeNennbreite, feinheitFuer, strichbreiteFuer } from "../../zeichnen/stift/kern.ts";
import type { Einheitsstift } from "../../zeichnen/stift/typen.ts";

/** Ein spiegelbarer Stift, dessen Einheit der Meter ist: `breite` sind die Pixel je Meter, `B` die Meter des Baus. */
export interface Fabrikstift extends Einheitsstift {
  B: number;
}

export function neuerFabrikstift(
  x0: number,
  boden: number,
  breitePx: number,
  B: number,
  spiegeln = false,
): Fabrikstift {
  return {
    ...neuerKirchenstift(x0, boden, breitePx, B, spiegeln),
    s: strichbreiteFuer(breitePx),
    breite: breitePx / B,
    fein: feinheitFuer(breitePx),
  };
}

/** Wie der Fabrikstift, doch gilt seine eigene Breite als Nennbreite und nicht die des Katalogs. */
export function neuerVerladestift(
  x0: number,
  boden: number,
  breitePx: number,
  spiegeln: boolean,
  nennM: number,
): Fabrikstift {
  return bindeNennbreite(nennM, neuerFabrikstift)(x0, boden, breitePx, nennM, spiegeln);
}

/** Die Teile von hinten nach vorn. */
export function fabrikbild(klasse: string, ...teile: Bildteil[]): string {
  return `<g class="${klasse}">${reihe(...teile)}</g>`;
}
