/*
 * Draws a cap of snow as two closed paths, the shaded one first and the white one over it. Each
 * runs across the top in one curve and comes back from right to left along a jagged edge. Both
 * edges draw from the same random source, so the order of the calls shapes the picture.
 */
import type { Zufall } from "../../stift/typen.ts";
import { fest } from "./festzahl.ts";
import { flaeche, wiederholt } from "./formen.ts";

export const SCHNEE_WEISS = "#eef3f7";
export const SCHNEE_SCHATTEN = "#cbd8e4";
export const SCHNEE_KONTUR = "#b8c6d2";
export const SCHNEE_AUF_AESTEN = "#f2f6f9";

const ZACKEN = 9;

/** Ein Polster auf der Oberseite einer Wolke mit dieser Mitte und diesen Radien; unten schauen die Zweige heraus. */
export function zeichneSchneehaube(x: number, y: number, rx: number, ry: number, zufall: Zufall): string {
  // `tief` scales how far the jags hang down; at 0.2 the white edge stays higher, so the shadow
  // shows beneath it.
  const polster = (tief: number) => {
    const unten = wiederholt(ZACKEN, (i) => {
      // The jitter covers at most 0.6 of a step, so the points keep their order from right to
      // left. The depth below alternates between 0.5 and 0.12 and fades towards the sides through
      // 1 - quer².
      const quer = 0.86 - (1.72 * (i + 0.6 * zufall())) / ZACKEN;
      return fest`L${x + quer * rx} ${y - ry * (0.42 - tief * (i % 2 ? 0.12 : 0.5) * (0.5 + zufall()) * (1 - quer * quer))}`;
    });
    return fest`M${x - 0.9 * rx} ${y - 0.36 * ry}C${x - 0.7 * rx} ${y - 1.12 * ry} ${x + 0.6 * rx} ${y - 1.16 * ry} ${x + 0.9 * rx} ${y - 0.36 * ry}${unten}Z`;
  };
  return flaeche(polster(1), SCHNEE_SCHATTEN) + flaeche(polster(0.2), SCHNEE_WEISS);
}
