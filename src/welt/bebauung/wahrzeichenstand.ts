// Wie hoch ein Wahrzeichen steht. Manche Zeichnung bringt ihren Hügel mit, und meist hat ihn auch das Land.
import { EIGENER_HUEGEL_M } from "../../wahrzeichen/huegel.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { WAHRZEICHENMASSE } from "../../zug/strecke/wahrzeichenmasse.ts";
import type { Weltmodell } from "../weltmodell.ts";
import { RUNDUM } from "../zellen.ts";
import type { Wahrzeichenort } from "./umgebung.ts";

type Hoehe = (x: number, z: number) => number;

const HUEGELFUSS_M = 300;

/** So tief steckt das Bild im Boden: so weit, wie das Land dort selbst ansteigt. */
export function versenkungM(was: string, x: number, z: number, hoehe: Hoehe): number {
  const eigener = EIGENER_HUEGEL_M[was];
  if (!eigener) return 0;
  const ringsum = RUNDUM.map(([dx, dz]) => hoehe(x + HUEGELFUSS_M * dx, z + HUEGELFUSS_M * dz));
  return begrenze(hoehe(x, z) - Math.min(...ringsum), 0, eigener);
}

/** So hoch ragt ein Bauwerk aus dem Land. */
export const hoeheUeberLand = (was: string, x: number, z: number, hoehe: Hoehe): number =>
  WAHRZEICHENMASSE[was][2] - versenkungM(was, x, z, hoehe);

/** Der Fuß seines Bildes: auf dem höchsten Boden ringsum, damit keine Ecke in der Luft hängt, und nie unter Wasser. */
export function fusshoehe(
  { was, x, z, b }: Wahrzeichenort,
  welt: Pick<Weltmodell, "flussBett" | "hoehe" | "welle">,
): number {
  const ringsum = RUNDUM.map(([dx, dz]) => welt.hoehe(x + 0.3 * b * dx, z + 0.3 * b * dz).h);
  const wasser = welt.flussBett(x, z);
  const spiegel = wasser && wasser.t > 0 ? wasser.s : -Infinity;
  return Math.max(welt.hoehe(x, z).h, spiegel, ...ringsum) - versenkungM(was, x, z, welt.welle);
}
