// Was die Einträge dieses Ordners teilen.
import type { Baustoff } from "../../../zeichnen/haus/baustoff.ts";
import type { Fensterreihe, Geschoss } from "../../../zeichnen/haus/hausangaben.ts";
import { fenster, GEWAENDE, GURT, geschoss, mal } from "../../katalog/kurzformen.ts";
import { ZIEGELBAU_FARBEN } from "../laenderUndFarben.ts";

export const KLEINSTADT_ZONEN = ["stadt_kern", "stadt_rand", "dorf_kern"];

/**
 * wand, laden and sandstein survive the merge below unchanged; stein and tuer do not, because the
 * brick palette has the same keys.
 */
export const BUERGERHAUS_FARBEN = {
  wand: ["#e8dcc4", "#e2d6bc", "#ece0b8", "#d9d6cc", "#e6d2c0", "#dce0d4", "#e4d8a8", "#d8cdb8"],
  stein: ["#f2efe8", "#e2dccc", "#d8cfbd"],
  laden: ["#3f6a4a", "#6d3a2c", "#e6e0d2", "#4a5a6a"],
  tuer: ["#4e3a2a", "#3f4a3c", "#5d4630"],
  sandstein: ["#d4c09a", "#c9b48e", "#a8685a"],
};
/**
 * Order matters: the brick palette comes second, so stein and tuer shrink from three tones to its
 * two. The kupfer written last then replaces the brick list and leaves out its second green.
 */
export const STADTHAUS_FARBEN = { ...BUERGERHAUS_FARBEN, ...ZIEGELBAU_FARBEN, kupfer: ["#5f9a84", "#3c4248"] };

/** Die Wohngeschosse über dem Erdgeschoss; Gurt und Verdachung zeichnen die Beletage aus. */
export function stadtGeschosse(
  anzahl: number,
  achsen: number,
  stoff: Baustoff,
  { verdachung, ...wie }: Fensterreihe,
): Geschoss[] {
  // anzahl includes the first, taller storey, so it must be at least 1. With 3 the result is one
  // storey of 3.5 and two of 3.2, 9.9 in all. verdachung is split from wie so that the upper
  // storeys, which get wie alone, do not inherit it.
  return [
    geschoss(3.5, stoff, fenster(achsen, 1.1, 1.9, GEWAENDE, wie, { verdachung }), GURT),
    ...mal(anzahl - 1, geschoss(3.2, stoff, fenster(achsen, 1.1, 1.75, GEWAENDE, wie))),
  ];
}
