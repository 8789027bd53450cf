// Hallen, Geschossbauten und was auf dem Werkhof steht.
import type { Baustoff } from "../../zeichnen/haus/baustoff.ts";
import type { Dachform, Deckung, Fensterart, Tuerart, Zierteil } from "../../zeichnen/haus/hausangaben.ts";
import type { Farbe } from "../../zeichnen/haus/palette.ts";
import {
  achstuer,
  dach,
  fenster,
  geschoss,
  giebel,
  giebelhaus,
  mal,
  mauer,
  reihe,
  SPROSSEN,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  zier,
} from "../katalog/kurzformen.ts";
import { GELBER_BACKSTEIN } from "./laenderUndFarben.ts";

/**
 * Options common to the three builders below. An omitted or undefined value takes the builder's
 * own default, and these differ: fh is half the wall height in the halls but 1.9 in geschossBau,
 * and dachH follows the width only in giebelHalle.
 */
interface Bau {
  art?: Fensterart;
  fw?: number;
  fh?: number;
  dach?: Dachform;
  dachH?: number;
  deckung?: Deckung;
  zier?: readonly Zierteil[];
}

/**
 * Yellow brick is a separate material value, so a test for "backstein" alone would miss it.
 * traufHalle uses the result to add the zahnfries to brick walls only.
 */
const istBackstein = (stoff: Baustoff) => stoff === "backstein" || stoff === GELBER_BACKSTEIN;

/** Gelber Backstein bekommt rote Bögen. */
function gewaendeFuer(stoff: Baustoff): Farbe | true {
  // Must come before the next line, whose last case would otherwise catch yellow brick and give it
  // plain true. geschossBau applies the same "ziegel" to the gurt of the upper floors.
  if (stoff === GELBER_BACKSTEIN) return "ziegel";
  // Red brick gets surrounds in "stein"; plaster, boards and other materials pass true, which
  // names no colour.
  return stoff === "backstein" ? "stein" : true;
}

/**
 * Axes count from 0 and the half step finds the middle of one; tor wants the left edge, hence the
 * minus w / 2. With 8 axes on a width of 18, axis 3 is centred at 3.5 * 2.25 = 7.875, so a 2.6
 * wide gate starts at 6.575. The result is relative to the building, without its u. An axis must
 * stay below the number of axes or the gate lands outside the front.
 */
const torAufAchse = (achse: number, achsweite: number, w: number, h: number) =>
  tor((achse + 0.5) * achsweite - w / 2, w, h);

/** `tor` nennt die Achse, `shed` die Zahl der Zähne. */
export function traufHalle(
  u: number,
  w: number,
  h: number,
  stoff: Baustoff,
  achsen: number,
  bau: Bau & { tor?: number; shed?: number; luefter?: boolean } = {},
) {
  // Window height follows the wall: h 5 gives fh 2.5, set at v 1.4, so the window ends at 3.9. A
  // caller who sets fh should keep it under 0.72 * h, since v stays at 0.28 * h. deckung and
  // bau.dach have no effect once shed is set, because the shed roof brings its own colour; dachH
  // still counts.
  const { art = "stich", fw = 1.6, fh = 0.5 * h, dachH = 2.8, deckung = "pappe" } = bau;
  // Compared with undefined because axis 0 is a valid gate position that a truth test would drop.
  // The one-element array also stays truthy for 0, so the later ohne && ... still builds the gate,
  // and the same array tells fenster which axis to leave free. Without tor there is neither a gap
  // nor a gate. Gate height is 0.7 * h up to 3.8: h 5 gives 3.5, h 10 gives 3.8.
  const ohne = bau.tor === undefined ? undefined : [bau.tor];
  return traufhaus(u, w, [
    sockel(0.4),
    geschoss(
      h,
      stoff,
      fenster(achsen, fw, fh, art, SPROSSEN, { v: 0.28 * h, ohne }),
      ohne && torAufAchse(ohne[0], w / achsen, 2.8, Math.min(3.8, 0.7 * h)),
    ),
    bau.shed ? dach("shed", dachH, { n: bau.shed, farbe: "#4a4844" }) : dach(bau.dach ?? "sattel", dachH, deckung),
    bau.luefter && zier("dachreiter", { u: w / 2, w: 0.6 * w, h: 1, helm: "flach", helmH: 0.3 }),
    istBackstein(stoff) && zier("zahnfries", { v: h + 0.1 }),
    bau.zier,
  ]);
}

export function giebelHalle(
  u: number,
  w: number,
  h: number,
  stoff: Baustoff,
  bau: Bau & { tor?: Tuerart; torW?: number } = {},
) {
  // Here tor names the kind of door, not an axis; the gate is always centred, at (w - torW) / 2.
  // With w 12 and h 6.4 the roof is 2.88 high, the windows sit at 2.16 and 9.84, and the gate runs
  // from 4.5 to 7.5 with height min(4.2, 4.608) = 4.2. On narrow fronts torW and fw must shrink
  // together, as neither default follows w.
  const { art = "stich", fw = 1.5, fh = 0.5 * h, dachH = 0.24 * w, deckung = "pappe", torW = 3 } = bau;
  return giebelhaus(u, w, [
    sockel(0.4),
    geschoss(
      h,
      stoff,
      fenster([0.18 * w, 0.82 * w], fw, fh, art, SPROSSEN, { v: 0.28 * h }),
      tor((w - torW) / 2, torW, Math.min(4.2, 0.72 * h), bau.tor ?? "rundtor"),
    ),
    dach(bau.dach ?? "sattel", dachH, deckung),
    giebel(stoff, reihe(1, 1.4, 1.4, "rundluke")),
  ]);
}

/** `tuer` und `tor` nennen die Achse. */
export function geschossBau(
  u: number,
  w: number,
  anzahl: number,
  achsen: number,
  stoff: Baustoff,
  bau: Bau & { seite?: "giebel"; h?: number; tuer?: number; tor?: number } = {},
) {
  // h is the height of one storey, not of the building: three storeys at the default make 10.8 of
  // wall above the base. fh applies to the ground floor, and the floors above use 0.1 less. dachH
  // and deckung are ignored for a flat roof, which has a fixed height of 1 and takes its colour
  // from the wall material.
  const { h = 3.6, art = "stich", fw = 1.2, fh = 1.9, dachH = 3.4, deckung = "pappe" } = bau;
  // Shared by ground and upper floors so that window shape and surround match throughout the
  // front.
  const wie = { art, gewaende: gewaendeFuer(stoff) };
  // Only a gate removes a window through this list, and only on the ground floor; the upper floors
  // keep the full row of axes. As in traufHalle, the undefined test keeps axis 0 usable.
  const ohne = bau.tor === undefined ? undefined : [bau.tor];
  // A gate wins over a door when both are given. With neither, the value is false and the ground
  // floor has windows only. The check on tuer is again against undefined, so a door on axis 0
  // works.
  const eingang = ohne
    ? torAufAchse(ohne[0], w / achsen, 2.6, 3)
    : bau.tuer !== undefined && achstuer(bau.tuer, 1.3, 2.7);
  // Both house builders take the same arguments, so seite switches only the builder and adds the
  // gable wall with its round opening. The ground floor is one of anzahl, which leaves anzahl - 1
  // for mal: 3 means one ground floor and two repeated floors. anzahl must therefore be at least
  // 1.
  return (bau.seite ? giebelhaus : traufhaus)(u, w, [
    sockel(0.5),
    geschoss(h, stoff, fenster(achsen, fw, fh, wie, { ohne }), eingang),
    mal(
      anzahl - 1,
      geschoss(h, stoff, fenster(achsen, fw, fh - 0.1, wie), { gurt: stoff === GELBER_BACKSTEIN ? "ziegel" : true }),
    ),
    bau.dach === "flach"
      ? dach("flach", 1, { farbe: stoff === "putz" ? "stein" : "ziegel" })
      : dach(bau.dach ?? "sattel", dachH, deckung),
    bau.seite && giebel(stoff, reihe(1, 1, 1, "rundluke")),
    bau.zier,
  ]);
}

/**
 * Takes height before width, while schlot expects width first. Both are numbers, so the compiler
 * does not notice a swap: schlotTeil(20.4, 22) is 22 high and 1.8 wide.
 */
export const schlotTeil = (u: number, h: number, w = 1.8) => schlot(u, w, h);
export const mauerTeil = (u: number, w: number, h = 2.4) =>
  mauer(u, w, h, "backstein", { deckel: "ziegel", pfeiler: 3 });
/**
 * The colour falls back to "kies" only when omitted; stapelTeil and tankTeil instead pass an
 * undefined farbe on to teil.
 */
export const haldeTeil = (u: number, w: number, h: number, farbe: Farbe = "kies") => teil("halde", u, w, { h, farbe });
export const stapelTeil = (u: number, w: number, h: number, farbe?: Farbe) => teil("stapel", u, w, { h, farbe });
export const tankTeil = (u: number, w: number, h: number, farbe?: Farbe) => teil("tank", u, w, { h, farbe });
