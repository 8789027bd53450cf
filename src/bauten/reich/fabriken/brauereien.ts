// Mälzerei, Brauerei und Eisfabrik.
import type { Baustoff } from "../../../zeichnen/haus/baustoff.ts";
import {
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebelhaus,
  sockel,
  teil,
  tor,
  traufhaus,
  turm,
  turmfenster,
  zier,
} from "../../katalog/kurzformen.ts";
import { geschossBau, giebelHalle, schlotTeil, traufHalle } from "../fabrikteile.ts";
import { GELBER_BACKSTEIN } from "../laenderUndFarben.ts";
import { fabrikEintraege } from "./bauweise.ts";

/**
 * Shared by the kiln caps and the roof turret of the plastered malthouse, so that both keep the
 * same dark tone when it is changed.
 */
const RUSS = "#3a3632";

/**
 * Builds a kiln tower with a conical cap. The width is fixed at 6, so the next part has to start
 * at u + 6 or later: a kiln at 0 is followed by a building at 6, which is 16 wide, and the second
 * kiln then stands at 22. Each number in fensterV becomes one window with its lower edge at that
 * height, so [3, 9] gives two windows, the upper one reaching 9 + 1.6 = 10.6, well below the wall
 * height of 16. An empty list gives a tower without windows.
 */
const darre = (u: number, h: number, stoff: Baustoff, fensterV: number[]) =>
  turm(u, 6, h, stoff, {
    helm: "kegel",
    helmH: 5,
    helmFarbe: RUSS,
    schall: false,
    fenster: fensterV.map((v) => ({ v, w: 1, h: 1.6, art: "stich" })),
  });

/**
 * The texts in varianten name the layouts in the order of formen, separated by semicolons, so
 * reordering or replacing a layout means editing the text too. Positions within a house count from
 * its own left edge. Gates are given by that edge and centred by hand: in the 14 wide cold store,
 * 4.9 + 4.2 = 9.1 leaves 4.9 on the right as well. Roof turrets are given by their middle instead,
 * hence u 9 on the 18 wide malthouse and u 6 on the 12 wide brewery. Changing a house's width
 * therefore means recalculating gate, turret and pilaster positions.
 */
export const BRAUEREIEN = fabrikEintraege([
  {
    name: "maelzerei_darre",
    titel: "Mälzerei mit Darrschlot",
    vorbild: "Niedrige Keimböden und der hohe Turm der Darre.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus gelbem Backstein, mit Turm; traufständig, verputzt, mit Schlot.",
    gewicht: 0.6,
    hoch: 0.875,
    formen: [
      [
        geschossBau(0, 20, 4, 9, "backstein", { h: 2.7, fw: 0.9, fh: 1, tor: 4 }),
        darre(20, 16, "backstein", [3, 9]),
        schlotTeil(27, 24),
      ],
      [
        darre(0, 15, GELBER_BACKSTEIN, [3]),
        geschossBau(6, 16, 3, 7, GELBER_BACKSTEIN, { h: 2.8, fw: 0.9, fh: 1.1, tor: 3, dachH: 4 }),
        darre(22, 15, GELBER_BACKSTEIN, [3]),
      ],
      [
        geschossBau(0, 18, 4, 8, "putz", {
          h: 2.7,
          fw: 0.9,
          fh: 1,
          tor: 2,
          dach: "walm",
          dachH: 4,
          deckung: "biber",
          zier: [zier("dachreiter", { u: 9, w: 3.2, h: 3, helm: "zelt", helmH: 3, helmFarbe: RUSS })],
        }),
        traufHalle(18, 8, 4.4, "backstein", 3, { fh: 2 }),
        schlotTeil(26.4, 22),
      ],
    ],
  },
  {
    name: "kleinstadt_brauerei_felsenkeller",
    titel: "Kleinstadt-Brauerei mit Felsenkeller",
    vorbild: "Sudhaus und Lagerkeller einer kleinen Brauerei.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, verputzt, mit offenem Schuppen; traufständig, aus gelbem Backstein, mit Schlot.",
    gewicht: 0.8,
    hoch: 0.875,
    formen: [
      [
        geschossBau(0, 12, 3, 5, "backstein", {
          art: "rund",
          h: 3.8,
          tor: 2,
          zier: [zier("dachreiter", { u: 6, w: 7.2, h: 1, helm: "flach", helmH: 0.3 })],
        }),
        traufHalle(12, 10, 4, "backstein", 3),
        schlotTeil(22.4, 24),
      ],
      [
        giebelHalle(0, 10, 7, "putz", { art: "rund", dachH: 4, deckung: "biber" }),
        geschossBau(10, 12, 2, 5, "putz", { dachH: 4.4, deckung: "biber", tor: 2 }),
        teil("offen", 22, 6, { h: 3.2, ...dach("sattel", 1.2, "pappe") }),
      ],
      [
        giebelhaus(0, 7, [geschoss(2.8, "bruchstein", tor(2.2, 2.6, 2.5)), dach("tonne", 2.2, { farbe: "#6f8f4f" })]),
        geschossBau(7, 14, 3, 6, GELBER_BACKSTEIN, { art: "rund", dach: "flach", tor: 2 }),
        schlotTeil(21.4, 22),
      ],
    ],
  },
  {
    name: "eisfabrik_kuehlhaus",
    titel: "Eisfabrik und Kühlhaus",
    vorbild: "Fensterloses Kühlhaus neben der Halle der Kältemaschinen.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Turm; traufständig, verputzt, mit Schlot.",
    gewicht: 0.4,
    hoch: 0.907,
    formen: [
      [
        traufhaus(0, 14, [
          geschoss(9, "backstein", tor(4.9, 4.2, 4.3)),
          dach("flach", 1),
          zier("arkaden", { h: 3.4, n: 4, v: 4.6, innen: "#7a3c2c" }),
          zier("lisenen", { u: [0, 3.4, 10.1, 13.5], farbe: "ziegel" }),
          zier("zahnfries", { v: 8.4 }),
        ]),
        traufHalle(14, 10, 6, "backstein", 3, { art: "rund" }),
        schlotTeil(24.4, 24),
      ],
      [
        turm(0, 5, 9, "bretter", {
          helm: "flach",
          helmH: 0.3,
          schall: false,
          fenster: turmfenster([1.4, 5.6], 1.2, 1.8, "fe"),
        }),
        traufHalle(5, 10, 6, GELBER_BACKSTEIN, 3, { art: "rund" }),
        traufhaus(15, 12, [
          geschoss(8, GELBER_BACKSTEIN, tor(3.9, 4.2, 4.3)),
          dach("flach", 1),
          zier("lisenen", { u: [0, 2.9, 8.6, 11.5], farbe: "ziegel" }),
        ]),
      ],
      [
        traufhaus(0, 16, [
          sockel(0.3),
          geschoss(7.6, "putz", fenster(5, 1.55, 3.8, GEWAENDE), tor(6.6, 2.8, 4.3)),
          dach("sattel", 2.6, "pappe"),
          zier("lisenen", { u: [0, 3, 12.6, 15.5] }),
        ]),
        traufHalle(16, 8, 5, "putz", 3),
        schlotTeil(24.4, 20),
      ],
    ],
  },
]);
