// Was die Einträge dieses Ordners teilen.
import type { Baustoff } from "../../../zeichnen/haus/baustoff.ts";
import type { Fensterreihe, Geschoss, Helmart, Tuerangabe } from "../../../zeichnen/haus/hausangaben.ts";
import type { Teilangaben } from "../../../zeichnen/teile/teilangaben.ts";
import { fenster, GURT, geschoss, mal, turm } from "../../katalog/kurzformen.ts";
import { HELMSCHIEFER, PUTZBAU_FARBEN, ZIEGELBAU_FARBEN } from "../laenderUndFarben.ts";

/**
 * All three urban zones, from the core to the edge. Entries take these arrays by reference, so
 * changing one in place would affect every entry that uses it.
 */
export const STADTGEBIET_ZONEN = ["stadt_kern", "stadt_dicht", "stadt_rand"];
/**
 * Edge and dense town without the core; the deaconess house uses it.
 */
export const STADTRAND_DICHT_ZONEN = ["stadt_rand", "stadt_dicht"];
export const STADTRAND_GEWERBE_ZONEN = ["stadt_rand", "industrie_leicht"];

/**
 * Keeps the shared plaster palette but replaces its wand list as a whole, because the later key
 * wins; the old wall shades are not merged in.
 */
export const GROSSBAU_PUTZFARBEN = {
  ...PUTZBAU_FARBEN,
  wand: ["#e8dcc4", "#e2d6bc", "#ece0b8", "#d9d6cc", "#e6d2c0", "#dce0d4", "#e4d8a8"],
};
/**
 * Plaster and brick colours in one table, so an entry can mix both kinds of wall. Brick is spread
 * last: any key that also exists in the plaster table takes the brick value.
 */
export const GROSSBAU_FARBEN = { ...GROSSBAU_PUTZFARBEN, ...ZIEGELBAU_FARBEN };

/**
 * Options for one front drawn by grossbauGeschosse. They do not reach all storeys alike: ohne and
 * tuer act on the ground floor only, verdachung on the second storey only, while w, art and
 * gewaende hold throughout.
 */
type Front = Pick<Fensterreihe, "w" | "art" | "gewaende" | "verdachung" | "ohne"> & {
  /**
   * Height of each single storey, not of the wall: three storeys with h 3.6 give 10.8 without
   * plinth and roof.
   */
  h: number;
  /**
   * Window height on the ground floor, 2.3 if left out; the storeys above get 0.1 less.
   */
  fh?: number;
  /**
   * Placed by achse or by a free left edge u. The entries that use u also clear the axes behind
   * the door with ohne.
   */
  tuer?: Tuerangabe;
};

/** Gleich hohe Geschosse mit denselben Achsen. */
export function grossbauGeschosse(anzahl: number, achsen: number, stoff: Baustoff, front: Front): Geschoss[] {
  // Defaults apply only to undefined, so an explicit gewaende: false does switch the window
  // surrounds off. There is no default for h, since the type demands it.
  const { h, fh = 2.3, w = 1.3, art, gewaende = true, verdachung, ohne } = front;
  // Builds one storey above the ground floor, with a string course and windows 0.1 lower: fh 2.2
  // below gives 2.1 here. The ohne list is left out on purpose of the layout, so axes cleared for
  // a door below carry windows again above it.
  const oben = (wie?: Fensterreihe) => geschoss(h, stoff, fenster(achsen, w, fh - 0.1, { art, gewaende }, wie), GURT);
  // Ground floor and second storey are fixed, and only the rest depends on anzahl, so pass 2 or
  // more. With 2, mal gets a count of 0; with 3 it adds one plain storey without verdachung. The
  // order runs from bottom to top, and a missing tuer is simply passed on as undefined.
  return [
    geschoss(h, stoff, fenster(achsen, w, fh, { art, gewaende, ohne }), { tuer: front.tuer }),
    oben({ verdachung }),
    ...mal(anzahl - 2, oben()),
  ];
}

/**
 * Stock of tower windows from bottom to top, with v as the lower edge. The literal types from as
 * const keep art as "fe" instead of a general string, which the window type of turm needs. Sizes
 * are fixed and do not shrink with a narrow tower.
 */
const TURMFENSTER = [
  { v: 1.2, w: 1.2, h: 2.2, art: "fe" },
  { v: 5.4, w: 1.2, h: 2.2, art: "fe" },
  { v: 9.6, w: 1.1, h: 2, art: "fe" },
] as const;

/**
 * Tower with a slate-coloured helm and windows chosen to suit its height. The options in mehr
 * override every preset, so the caller can replace the windows or the helm colour.
 */
export function grossbauTurm(
  u: number,
  w: number,
  h: number,
  stoff: Baustoff,
  helm: Helmart,
  helmH: number,
  mehr?: Partial<Teilangaben["turm"]>,
) {
  // A window stays only if more than 3 units lie between its lower edge and the top of the shaft.
  // The limits are therefore heights above 4.2, 8.4 and 12.6: a tower of 12.5 gets two windows,
  // one of 13 gets all three. At exactly the limit the window is dropped. The filter returns a new
  // array and leaves TURMFENSTER untouched.
  const passende = TURMFENSTER.filter(({ v }) => v + 3 < h);
  // The spread of mehr must stay last. A fenster list given there replaces the filtered one
  // completely instead of adding to it, as the festival hall does to put a door at the foot of its
  // tower. Leaving mehr out is fine, since spreading undefined adds nothing.
  return turm(u, w, h, stoff, { helm, helmH, helmFarbe: HELMSCHIEFER, schall: false, fenster: passende, ...mehr });
}
