/*
 * Draws a pole with a gold ball and, on its left or right, a cloth of equally high stripes. The
 * stripes are painted after the pole, so the cloth covers it where they meet.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { je } from "../stift/teilung.ts";
import { ecken } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";

/** Das Tuch hängt am freien Ende um so viel durch. */
const DURCHHANG_M = 0.3;

/** `streifen` zählen von oben. */
export function zeichneFahne(
  s: Massstift,
  x: number,
  y: number,
  h: number,
  streifen: readonly string[],
  { tuchB = 4, tuchH = 2.6, links = false } = {},
): string {
  const ende = links ? x - tuchB : x + tuchB;
  const bahn = tuchH / streifen.length;
  return reihe(
    s.kasten(x - 0.09, y, 0.18, h, "#d8d2c4"),
    s.kreis(x, y + h + 0.15, 0.2, FARBE.gold, false),
    je(streifen, (farbe, k) => {
      const [oben, unten] = [y + h - k * bahn, y + h - (k + 1) * bahn];
      // Both free corners sink by the same amount, so a stripe keeps its height and meets the next
      // without a gap.
      return s.eck(ecken([x, oben], [ende, oben - DURCHHANG_M], [ende, unten - DURCHHANG_M], [x, unten]), farbe, false);
    }),
  );
}
