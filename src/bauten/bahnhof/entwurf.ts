// Was die Entwürfe aller Länder teilen.
import type { Fensterreihe, Hausteil } from "../../zeichnen/haus/hausangaben.ts";
import type { Formteil } from "../../zeichnen/teile/teilangaben.ts";
import { fachwerk, fenster, gefaerbt } from "../katalog/kurzformen.ts";

/**
 * Fixes the shape that the station designs of the four countries share and supplies the building
 * blocks they have in common. The two unions serve as keys: BAHNHOFSBAUTEN needs an entry for each
 * country, Landesbauten one for each size, so a new member fails to compile until its designs
 * exist. The materials and window helpers only preset arguments for the catalogue's short forms
 * and draw nothing themselves. beidseits works on a finished wing and adds its counterpart, so a
 * country file describes a symmetrical building once per pair and fills in the middle by hand.
 */
export type Bahnhofsland = "CH" | "DE" | "FR" | "IT";
/**
 * Adding a size here obliges all four countries to supply a design for it, because Landesbauten is
 * a Record over this union. breiteVon can therefore index by size without checking for a gap.
 */
export type Bahnhofsgroesse = "haltestelle" | "klein" | "mittel" | "gross";

/**
 * One design. Only teile enters the width that breiteVon returns; titel and vorbild are text and
 * can change without moving anything.
 */
interface Bahnhofsbau {
  titel: string;
  vorbild: string;
  /**
   * Formteil rather than Hausteil, because a design may mix houses with other parts such as the
   * tower of the German main station. The list has to be flat, which is why the country files
   * spread the pair from beidseits into it. Positions count from the left end of the whole
   * building, not from the previous part, so nothing shifts by itself when a part is widened.
   */
  teile: readonly Formteil[];
}

/**
 * Readonly protects only the four size keys. Inside a design the teile list is readonly through
 * its own type, while titel and vorbild remain assignable as far as the compiler is concerned.
 */
export type Landesbauten = Readonly<Record<Bahnhofsgroesse, Bahnhofsbau>>;

/**
 * Built once when the module loads and shared by the houses that use it, so a change here alters
 * all of those walls together.
 */
export const FACHWERK = fachwerk("streben");
/**
 * The second argument is a literal colour here, whereas STEINQUADER passes a colour name, so both
 * forms occur. The grey-beige tone applies wherever KLINKER is the wall material; the brick window
 * surrounds set by stich are named separately and do not follow it.
 */
export const KLINKER = gefaerbt("klinker", "#b8b1a2");
/**
 * Used for the ground floors of the larger Italian stations. The other countries pass the bare
 * name "quader", so changing the colour here leaves their walls alone.
 */
export const STEINQUADER = gefaerbt("quader", "stein");
/**
 * Marks the gate of a waiting hall as open; the smallest design of each country passes it to tor.
 * The Franconian houses import an OFFEN from the catalogue's short forms instead, so an edit here
 * does not reach them.
 */
export const OFFEN = { offen: true };

/** Ein Flügel und sein Gegenstück am anderen Ende eines Baus der Breite `ganz`. */
export function beidseits(ganz: number, fluegel: Hausteil): Hausteil[] {
  // The distance from the left end to the wing equals the distance from its counterpart to the
  // right end. With ganz 46 and a wing at 8 that is 10 wide, the copy starts at 46 - 8 - 10 = 28
  // and ends at 38. The new u must follow the spread, or the old one would win. The copy is
  // shallow and only moved, not reflected: floors and roof are the same objects, so lopsided
  // details inside a wing stay lopsided the same way round. The wing must end by ganz / 2,
  // otherwise the two overlap.
  return [fluegel, { ...fluegel, u: ganz - fluegel.u - fluegel.w }];
}

/**
 * Either a number of axes, leaving the spacing to fenster, or a list of axis positions measured
 * from the left edge of the house. Lists serve where the wall needs a gap: [1.7, 8.3] in a house
 * 10 wide keeps both windows the same distance from the middle and leaves room for a door from 3.9
 * to 6.1.
 */
type Achsen = number | readonly number[];

/**
 * Round-arched windows. Here v is required, unlike in stich, so each caller has to decide it.
 * Further settings go in through mehr, which reaches fenster as a separate last argument after { v
 * } and is undefined when omitted. The Italian main hall shows the full form: axes [5, 14, 23],
 * 3.6 wide, 7 high, v 1.2, with glazing bars and surrounds added through mehr.
 */
export const rund = (achsen: Achsen, w: number, h: number, v: number, mehr?: Fensterreihe) =>
  fenster(achsen, w, h, "rund", { v }, mehr);

/**
 * Segment-arched windows with a brick surround preset, so callers need not name it. It accepts
 * only a count, not a list of positions. When v is left out, as in stich(3, 1.2, 2.1), the key is
 * still present in the object with the value undefined. To add shutters without choosing a v,
 * undefined has to be passed in its place, since mehr comes fifth.
 */
export const stich = (n: number, w: number, h: number, v?: number, mehr?: Fensterreihe) =>
  fenster(n, w, h, "stich", { v, gewaende: "ziegel" }, mehr);

/**
 * The fourth argument is the window's crowning, not v as in rund and stich, so the helpers cannot
 * be swapped by name alone. Anyone who wants a v passes it through mehr, as the Italian country
 * station does with { v: 0.5, laden: true }. The parameter takes its type from Fensterreihe, so
 * the accepted crownings follow that type without a second list here.
 */
export const palazzo = (
  achsen: Achsen,
  w: number,
  h: number,
  verdachung: Fensterreihe["verdachung"],
  mehr?: Fensterreihe,
) => fenster(achsen, w, h, "palazzo", { verdachung }, mehr);
