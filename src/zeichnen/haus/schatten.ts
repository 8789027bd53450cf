/*
 * Returns the shadow a roof throws on the wall as drawing text: a flat strip hanging below the
 * eaves line, or a band of constant depth that follows the gable slopes.
 */
import type { Punkt, Zeichenstift } from "../stift/typen.ts";
import { gespiegelt } from "../stift/weg.ts";
import { HOF_SCHATTEN } from "./festfarben.ts";

export function zeichneTraufschatten(stift: Zeichenstift, x0: number, x1: number, y: number, h = 0.4): string {
  return stift.kasten(x0, y - h, x1 - x0, h, HOF_SCHATTEN, false);
}

/** Der Schatten unter den Ortgängen; mit `walm` läuft er auf dieser Höhe waagrecht hinüber. */
export function zeichneGiebelschatten(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  yTraufe: number,
  yFirst: number,
  { tief = 0.45, walm }: { tief?: number; walm?: number } = {},
): string {
  const mitte = (x0 + x1) / 2;
  // The bend lies on the slope: with x0 = 0, mitte = 4, eaves 3, ridge 7 and walm 5 it is (2, 5).
  const knick: Punkt =
    walm === undefined ? [mitte, yFirst] : [x0 + ((mitte - x0) * (walm - yTraufe)) / (yFirst - yTraufe), walm];
  const oberkante = gespiegelt([[x0, yTraufe], knick], mitte);
  const unterkante = oberkante.map(([x, y]): Punkt => [x, y - tief]).reverse();
  return stift.eck([...oberkante, ...unterkante], HOF_SCHATTEN, false);
}
