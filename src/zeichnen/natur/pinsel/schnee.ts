import type { Zufall } from "../../stift/typen";
import { baumStrichAttribute, flaeche } from "./formen";
import { wolkenUmriss } from "./wege";

export const SCHNEE_WEISS = "#eef3f7";
export const SCHNEE_KONTUR = "#b8c6d2";
export const SCHNEE_AUF_AESTEN = "#f2f6f9";

/** Liegt oben auf einer Wolke mit dieser Mitte und diesen Radien. */
export function zeichneSchneehaube(
  x: number,
  y: number,
  rx: number,
  ry: number,
  zufall: Zufall,
  breite: number,
): string {
  const haube = wolkenUmriss(x - 0.08 * rx, y - 0.45 * ry, 0.72 * rx, 0.3 * ry, zufall, 10);
  return flaeche(haube, SCHNEE_WEISS, baumStrichAttribute(0.5 * breite, SCHNEE_KONTUR));
}
