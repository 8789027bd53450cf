// Was die Einträge dieses Ordners teilen.
import type { Geschoss } from "../../zeichnen/haus/hausangaben.ts";
import { fenster, GEWAENDE, GURT, gefaerbt, geschoss, mal } from "../katalog/kurzformen.ts";

export const PUTZFARBEN = {
  wand: ["#e8dcc4", "#e2d6bc", "#ece0b8", "#d9d6cc", "#e6d2c0", "#dce0d4"],
  stein: ["#f2efe8", "#e2dccc", "#d8cfbd"],
  laden: ["#e6e0d2"],
  tuer: ["#4e3a2a", "#3f4a3c", "#5d4630"],
};
export const ZIEGELFARBEN = {
  ziegel: ["#9c4e38", "#a3573f", "#8e4632"],
  gelb: ["#d8c48e", "#ccb87e", "#e0cc96"],
  stein: ["#e2dccc", "#d8cfbd"],
  kupfer: ["#5f9a84", "#6aa58d"],
};
export const ZIEGEL_UND_SANDSTEIN = { ...ZIEGELFARBEN, sandstein: ["#d4c09a", "#c9b48e"] };
export const KUPFER_ODER_SCHIEFER = ["#5f9a84", "#3c4248"];
/**
 * The second argument names a palette key, so an entry using this needs `stein` in its `farben`;
 * `KLINKER` likewise needs `gelb`.
 */
export const BOSSEN = gefaerbt("quader", "stein");
export const KLINKER = gefaerbt("backstein", "gelb");
export const ROT_GEFASST = { gewaende: "ziegel" } as const;

/** Die Wohngeschosse über den Läden; das unterste ist die Beletage. */
export function stadtGeschosse(anzahl: number, achsen: number): Geschoss[] {
  // The taller first storey is fixed and `anzahl` counts it too: `stadtGeschosse(3, 5)` stacks 3.6
  // + 2 × 3.3 = 10.2 m, which bays and gables placed on top of it must match.
  return [
    geschoss(3.6, "putz", fenster(achsen, 1.1, 2, "kreuzstock", GEWAENDE), GURT),
    ...mal(anzahl - 1, geschoss(3.3, "putz", fenster(achsen, 1.1, 1.8, GEWAENDE))),
  ];
}
