/*
 * Builds a raised cabin just beyond the end of the wagon body and gives the point where its
 * occupant sits. Both take their measures from one constant, so moving the cabin moves the seat
 * with it. Walls, windows and roof share the same corner values and one arch function, and the
 * steps, posts and handrail are then fitted to the floor slab.
 */
import {
  blatt,
  flacheisen,
  quader,
  rechteck,
  rohr,
  strich,
  stufen,
  walze,
  woelbung,
  type Zug,
} from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { dach, wand } from "../../bauteile/waende.ts";
import { BODEN } from "../../bauteile/wagen.ts";
import { KASTEN } from "../fahrgestell.ts";
import { bretter, giebel, ROHES_HOLZ, stirnseite } from "../waende.ts";

const HAUS = { von: KASTEN.bis + 0.1, bis: KASTEN.bis + 0.98, boden: 2.25, traufe: 3.98, halb: 0.52, sims: 3.2 };

/** Wo der Bremser sitzt, im Riss */
export const BREMSERSITZ = { x: HAUS.bis - 0.36, y: HAUS.boden + 0.62 };

/** Hochgesetztes Bremserhaus: Der Bremser sieht über das Dach und steigt über Tritte von beiden Seiten ein. */
export function bremserhaus(teil: Teil) {
  const { von, bis, boden, traufe, halb, sims } = HAUS;
  const [seite, hoehe, mitte] = [teil.beidseits, woelbung(halb, traufe, 0.12), (von + bis) / 2];
  // The frame stands 0.003 in front of the wall face and the pane 0.02 behind it: for the side
  // wall at 0.52 that is 0.523 and 0.50.
  const glas = (wo: Teil, loch: Zug, z: number) =>
    wo.fein("leiste", strich(loch, 0.045, z + 0.003, true)).netz("fein_scheiben", {}, "scheibe", blatt(loch, z - 0.02));
  const luke = rechteck(mitte - 0.2, mitte + 0.2, sims, traufe - 0.14);
  wand(seite, ["holz", ROHES_HOLZ], rechteck(von, bis, boden, traufe), halb, 0.04, [luke]);
  // The boards stop at 3.16, 0.04 below the window, so no joint crosses the glass.
  bretter(seite, von, bis, boden, sims - 0.04, halb, { stehend: true });
  seite.fein("leiste", strich(rechteck(von + 0.03, bis - 0.03, boden + 0.03, traufe - 0.03), 0.06, halb + 0.003, true));
  glas(seite, luke, halb);
  for (const [x, s] of [
    [von, -1],
    [bis, 1],
  ]) {
    const [ende, loch] = [stirnseite(teil, x, s), rechteck(-0.28, 0.28, traufe - 0.42, traufe - 0.1)];
    wand(ende, ["holz", ROHES_HOLZ], giebel(halb - 0.002, boden, hoehe), 0.002, 0.04, [loch]);
    bretter(ende, -halb, halb, boden, traufe - 0.46, 0.002, { stehend: true });
    glas(ende, loch, 0.002);
  }
  dach(teil, { von: von - 0.08, bis: bis + 0.08, halb: halb + 0.08, hoehe, decke: ROHES_HOLZ, n: 4 });
  teil.grob("holz", quader(von, bis, boden - 0.05, boden, -halb - 0.25, halb + 0.25));
  // The points run straight from z 1.32, y 0.52 at t = 0 to z 0.72, y 2.25 at t = 1; halfway they
  // are at 1.02 and 1.385.
  const stufe = stufen(0, 1, 4).map((t) => [1.32 - (1.32 - halb - 0.2) * t, 0.52 + (boden - 0.52) * t]);
  // The last point is level with the floor slab, which already reaches out to 0.77, so it gets no
  // tread.
  seite.fein(
    "holz",
    stufe.slice(0, -1).map(([z, y]) => quader(von + 0.14, bis - 0.1, y - 0.035, y, z - 0.08, z + 0.14)),
  );
  // The first and last point are enough for the stringers, because the treads lie on one straight
  // line.
  seite.fein(
    "rahmen",
    [von + 0.13, bis - 0.09].map((x) =>
      flacheisen(
        [stufe[0], stufe.at(-1)!].map(([z, y]) => [z, y - 0.03]),
        0.06,
        x - 0.01,
        x + 0.01,
      ).stirn(),
    ),
  );
  aufgemalt(
    seite,
    "rahmen",
    [von, bis - 0.07].map((x) => quader(x, x + 0.07, BODEN - 0.03, boden - 0.05, halb - 0.07, halb)),
  );
  seite.fein(
    "eisen",
    rohr(
      [
        [bis - 0.06, 1.15, 1.1],
        [bis - 0.06, 2.15, 1.2],
        [bis - 0.06, boden + 0.95, halb + 0.2],
        [bis - 0.06, boden + 0.95, halb],
      ],
      0.016,
      { n: 4, biege: 0.15 },
    ),
  );
  teil
    .fein("eisen", walze(0.022, 0.75, boden + 0.9, 5).nach(bis + 0.04, 0, 0.25))
    .fein("holz", quader(bis, bis + 0.13, boden + 0.75, boden + 1.1, 0.05, 0.45));
}
