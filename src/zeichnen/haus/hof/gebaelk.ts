/*
 * Binds one pen and one colour into three drawing functions; `pfosten` and `riegel` only turn
 * positions into line lists and pass them to `streben`, so each timber ends in the same stroke
 * call with its own thickness.
 */
import { je } from "../../stift/teilung.ts";
import type { Linie, Zeichenstift } from "../../stift/typen.ts";
import { senkrechte, waagrechte } from "../../stift/weg.ts";

/** Hölzer oder Stäbe einer Farbe; `staerke` ist ein Vielfaches der Umrissbreite. */
export function neuesGebaelk(s: Zeichenstift, farbe: string) {
  const streben = (linien: readonly Linie[], staerke: number) =>
    je(linien, (linie) => s.strich(...linie, farbe, staerke));
  return {
    streben,
    pfosten: (stellen: readonly number[], y0: number, y1: number, staerke = 2) =>
      streben(senkrechte(stellen, y0, y1), staerke),
    riegel: (hoehen: readonly number[], x0: number, x1: number, staerke: number) =>
      streben(waagrechte(hoehen, x0, x1), staerke),
  };
}
