// Schiff, Anbau und Turm, aus denen sich die Kirchen des Reichs zusammensetzen.
import type { Baustoff } from "../../zeichnen/haus/baustoff.ts";
import type { Deckung, Fensterart, Helmart, Sockel, Zierteil } from "../../zeichnen/haus/hausangaben.ts";
import type { Farbe } from "../../zeichnen/haus/palette.ts";
import type { Teilangaben, Turmoeffnung } from "../../zeichnen/teile/teilangaben.ts";
import { dach, fenster, GEWAENDE, geschoss, SPROSSEN, sockel, traufhaus, turm, zier } from "../katalog/kurzformen.ts";
import { HELMSCHIEFER } from "./laenderUndFarben.ts";

/**
 * Default plinth height: the nave falls back to it when no sockel is given, and the annex uses it
 * in any case, so both stand on the same base unless a nave brings its own.
 */
const SOCKEL_H = 0.8;

/**
 * Both fields may be left out; nave and annex then fill in the same pair, "spitz" and "schiefer",
 * so parts built without options match.
 */
interface Anbau {
  art?: Fensterart;
  deckung?: Deckung;
}

/**
 * streben switches the buttresses on or off, while strebe is just their colour. zier is added
 * after the built-in ornaments rather than replacing them.
 */
interface Halle extends Anbau {
  sockel?: Sockel;
  dachH?: number;
  streben?: boolean;
  strebe?: Farbe;
  zier?: readonly Zierteil[];
}

/** Ein Schiff mit `joche` Fenstern zwischen Strebepfeilern. */
export function kirchenHalle(u: number, w: number, h: number, stoff: Baustoff, joche: number, halle: Halle = {}) {
  // Defaults apply to undefined alone, so a dachH of 0 would be kept. Without a value the roof
  // follows the wall height: h = 10 gives 8.
  const { art = "spitz", deckung = "schiefer", dachH = 0.8 * h, streben = true, strebe = "stein" } = halle;
  // A given sockel replaces the default as a whole. Without one, fussstoff stays undefined and
  // sockel() gets no material. fuss is needed again below to place the frieze.
  const { h: fuss, stoff: fussstoff } = halle.sockel ?? { h: SOCKEL_H };
  // One pier more than there are bays, spread evenly from 0.4 to w - 0.4. With w = 20.8 and joche
  // = 4 the step is 5, giving 0.4, 5.4, 10.4, 15.4 and 20.4. joche must be at least 1, since 0
  // divides zero by zero and yields NaN.
  const pfeiler = Array.from({ length: joche + 1 }, (_, i) => 0.4 + (i * (w - 0.8)) / joche);
  // The list may hold false (no buttresses), undefined (no extra ornaments) and a nested array
  // (halle.zier), so entries must not be assumed to be single parts. The frieze counts from the
  // ground and therefore adds the plinth: fuss = 0.8 and h = 8 put it at 8.5, which is 0.3 below
  // the top of the wall. Brick passes no frieze colour; other materials get the fixed stone tone.
  return traufhaus(u, w, [
    sockel(fuss, fussstoff),
    geschoss(h, stoff, fenster(joche, 1.6, 0.55 * h, art, SPROSSEN, GEWAENDE, { v: 0.25 * h })),
    dach("sattel", dachH, deckung),
    zier("band", { v: 0.25 * h - 0.35, h: 0.22 }),
    streben && zier("strebe", { u: pfeiler, h: 0.85 * h, farbe: strebe }),
    zier("zahnfries", { v: fuss + h - 0.3, farbe: stoff === "backstein" ? undefined : "#b8ac94" }),
    halle.zier,
  ]);
}

/** Apsis, Seitenkapelle oder Sakristei. */
export function kirchenAnbau(u: number, w: number, h: number, stoff: Baustoff, anbau: Anbau = {}) {
  const { art = "spitz", deckung = "schiefer" } = anbau;
  // Always two windows, whatever the width; heights scale with h, so h = 5 gives windows of 2.75
  // and a roof of 3.5. A nave with a sockel of its own height no longer lines up with this plinth.
  return traufhaus(u, w, [
    sockel(SOCKEL_H),
    geschoss(h, stoff, fenster(2, 1.2, 0.55 * h, art, GEWAENDE, { v: 0.25 * h })),
    dach("walm", 0.7 * h, deckung),
  ]);
}

/**
 * The drawing's own tower options, all optional, plus two that are consumed here: portal shapes
 * the ground-level opening, art the two windows above it.
 */
type Turm = Partial<Teilangaben["turm"]> & { portal?: Turmoeffnung["art"]; art?: Fensterart };

/**
 * portal and art are taken out of the options first, so mehr carries just the fields turm() itself
 * is given.
 */
export function kirchenTurm(
  u: number,
  w: number,
  h: number,
  stoff: Baustoff,
  helm: Helmart,
  helmH: number,
  { portal = "rundtuer", art = "rund", ...mehr }: Turm = {},
) {
  // Widths scale with w and positions with h, but opening heights are fixed. For w = 6 and h = 20
  // the door is 2.16 wide, and the windows span 6 to 8.8 and 11 to 13.6. At h = 12 the lower
  // window already starts at 3.6, the top of the door, so shorter towers need their own fenster
  // list.
  const oeffnungen = [
    { v: 0, w: 0.36 * w, h: 3.6, art: portal },
    { v: 0.3 * h, w: 0.26 * w, h: 2.8, art, gewaende: true },
    { v: 0.55 * h, w: 0.26 * w, h: 2.6, art, gewaende: true },
  ];
  // mehr comes last so that a caller can override any default here. Passing fenster replaces the
  // whole list, and portal and art then have no effect.
  return turm(u, w, h, stoff, {
    helm,
    helmH,
    helmFarbe: HELMSCHIEFER,
    schall: 2,
    quader: true,
    gewaende: true,
    fenster: oeffnungen,
    ...mehr,
  });
}
