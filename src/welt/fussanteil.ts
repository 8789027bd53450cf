import { begrenze } from "../zug/grund/zahlen.ts";

/**
 * Wo auf der Strecke (ux, uz) der Punkt (px, pz) ihr am nächsten ist, beide von ihrem Anfang gezählt: 0 dort, 1 am Ende.
 * Eine Strecke ohne Länge misst zum Anfang.
 */
export function fussanteil(px: number, pz: number, ux: number, uz: number): number {
  return begrenze((px * ux + pz * uz) / (ux * ux + uz * uz || 1));
}
