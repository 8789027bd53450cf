/*
 * Draws a wooden house, 13 wide, under a shingle roof with a clipped gable and a boarded arch
 * below its edge. The roof, the arch and the wall boards share a few constants and two functions
 * for the roof line, so their edges meet. Random choices settle the colours, the kind of chimney
 * and the number of small windows. The roof is painted last, over the chimney's foot and the upper
 * edges of wall and arch.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { merkeKaminkopf } from "../../../zeichnen/stift/kopfpunkte.ts";
import { feldgrenzen, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../../zeichnen/stift/typen.ts";
import { gespiegelt, linienzug, trapez } from "../../../zeichnen/stift/weg.ts";
import { zeichneSuedhofkamin } from "./daecher.ts";
import { SUEDHOF_SCHATTEN } from "./farben.ts";
import { zeichneBrettfugen, zeichneLagenstriche } from "./holzwerk.ts";
import { zeichneBretterwand, zeichneFensterzeile } from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

/**
 * These values depend on each other. Without the clipping the wall would peak at 5.4 + 0.7 * 6.5 =
 * 9.95, and `WALMFUSS` lies exactly 1 below that. Changing one means working out the others again.
 */
const [MITTE, TRAUFE, NEIGUNG, WALMFUSS, DACHOBEN, DICKE] = [6.5, 5.4, 0.7, 8.95, 10.1, 0.45];
/** Wo der Walm links ansetzt. */
const WALMECKE = MITTE - 1 / NEIGUNG;
/**
 * Lies on the underside line: 0.1 further out lowers it by 0.07, and the underside runs 0.1 below
 * the wall edge.
 */
const WALMSAUM: Punkt = [WALMECKE - 0.1, WALMFUSS - 0.17];
const LINIE = "#00000030";

/**
 * Underside of the roof at x, mirrored about the middle; the 13 is the width of the house.
 */
const unterseite = (x: number) => 5.3 + NEIGUNG * Math.min(x, 13 - x);
/**
 * The reverse question for the left upper edge: at which x the roof reaches height y. For 10.1 the
 * answer is about 6.21, where the ridge begins.
 */
const dachrand = (y: number) => (y - DICKE - 5.3) / NEIGUNG;

/** `n + 1` Punkte eines Bogens von `x1` nach `x2`. */
function parabelPunkte(x1: number, x2: number, y0: number, scheitel: number, n = 10): Punkt[] {
  // The factor 4t(1 - t) is 0 at both ends and 1 in the middle, so `scheitel` is really reached.
  return feldgrenzen(0, 1, n).map((t) => [x1 + (x2 - x1) * t, y0 + (scheitel - y0) * 4 * t * (1 - t)]);
}

/** Der hölzerne Rauchfang mit seinem Klappdeckel. */
function bretterkamin(s: Suedhofstift): Malschicht {
  // The lid below has fixed heights that match a mouth at 11.5; it does not move with `DACHOBEN`.
  const mund = DACHOBEN + 1.4;
  return [
    s.eck(trapez(MITTE, 1.6, 0.9, DACHOBEN - 0.4, mund), "#6e6254"),
    zeichneBrettfugen(s, 5.9, 7.1, DACHOBEN - 0.3, mund - 0.05, 0.24, "#00000040"),
    [6.14, 6.78].map((x) => s.kasten(x, mund, 0.08, 0.32, "#4a4036")),
    s.eck(
      [
        [5.7, 11.82],
        [7.3, 11.72],
        [7.3, 11.84],
        [5.7, 11.94],
      ],
      "#5e5448",
    ),
    merkeKaminkopf(s, MITTE, mund, 0.9),
  ];
}

function bogenschuerze(s: Suedhofstift, bretter: string): Malschicht {
  // Runs from right to left, so that it continues the upper edge, which is given from left to
  // right, and closes the outline.
  const bogen = (hub: number) => parabelPunkte(13, 0, 5.3 + hub, 7.3 + hub, 14);
  return [
    s.eck([...gespiegelt([WALMSAUM], MITTE), ...bogen(0)], bretter),
    s.striche(linienzug(bogen(-0.12)), SUEDHOF_SCHATTEN, 3),
    s.striche(linienzug(bogen(0.2)), LINIE, 0.6),
  ];
}

function schindeldach(s: Suedhofstift, farbe: string): Malschicht {
  const ruecken = gespiegelt(
    [
      [-2, 4.35],
      [dachrand(DACHOBEN), DACHOBEN],
    ],
    MITTE,
  ).toReversed();
  // The flank lines stop 0.15 before the hip, and lie at one and two thirds of the thickness of
  // 0.45.
  const knick = WALMECKE - 0.15;
  const flanken = [0.15, 0.3].flatMap((hub): Linie[] => [
    [-1.95, 3.9 + hub, knick, unterseite(knick) + hub],
    [13 - knick, unterseite(knick) + hub, 14.95, 3.9 + hub],
  ]);
  const walm = schritte(WALMFUSS + 0.15, DACHOBEN - 0.15, 0.22).map((y): Linie => {
    // Low lines are held by the hip corner, higher ones by the narrowing roof: at 9.1 the left end
    // is about 5.12, at 9.54 about 5.49.
    const links = Math.max(WALMECKE + 0.05, dachrand(y) + 0.08);
    return [links, y, 13 - links, y];
  });
  return [
    s.eck([...gespiegelt([[-2, 3.9], WALMSAUM], MITTE), ...ruecken], farbe),
    s.striche([...flanken, ...walm], LINIE, 0.7),
  ];
}

export const zeichneGreyerzerChalet = suedhofzeichner("bau-greyerzer-chalet", 13, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#8a6440", "#7e5a38", "#946c46"]);
  const bretter = waehleAus(zufall, ["#b8905e", "#c29a66"]);
  const schindeln = waehleAus(zufall, ["#8e8a82", "#9a958b", "#838078"]);
  const kamin =
    zufall() < 0.65 ? bretterkamin(s) : zeichneSuedhofkamin(s, MITTE + 1.6, WALMFUSS, DACHOBEN + 0.9, 0.7, "#d6cfc0");
  const kammerfenster = zufall() < 0.5 ? [1.1, 2, 2.9] : [1.1, 2];

  const front = [
    s.eck(
      gespiegelt(
        [
          [0, 0],
          [0, TRAUFE],
          [WALMECKE, WALMFUSS],
        ],
        MITTE,
      ),
      holz,
    ),
    zeichneLagenstriche(s, 0, 13, 0.8, TRAUFE, 0.3, LINIE, 0.5),
    zeichneBrettfugen(s, 0, 13, TRAUFE, (x) => Math.min(WALMFUSS, unterseite(x)), 0.3, LINIE, 0.5),
    s.kasten(0, 0, 13, 0.8, "#e3ddd0"),
  ];
  const erdgeschoss = [
    zeichneFensterzeile(s, [1.3, 2.3, 5.9], 1.5, 0.72, 0.95, licht, { rahmen: bretter }),
    s.kasten(3.6, 0, 1.5, 0.4, "#b3aa98"),
    zeichneBretterwand(s, 3.8, 0.8, 1.05, 2.1, "#5e4630"),
  ];
  const tenntor = [
    zeichneBretterwand(s, 8.6, 0, 3.4, 3.4, "#6e5236", 0.3),
    s.striche(
      [
        [8.6, 1.7, 12, 1.7],
        [10.3, 0, 10.3, 3.4],
      ],
      "#00000055",
    ),
  ];
  // The upper pair ends at 6.7, below the arch that is drawn over it later and stands at about 7.2
  // there.
  const oben = [
    zeichneFensterzeile(s, [...kammerfenster, 5.4, 6.3], 3.5, 0.72, 0.9, licht, { rahmen: bretter, rb: 0.07 }),
    s.kasten(0, 3.2, 13, 0.12, LINIE),
    zeichneFensterzeile(s, [5.3, 7], 5.95, 0.6, 0.75, licht, { rahmen: bretter, rb: 0.06 }),
  ];
  return [kamin, front, erdgeschoss, tenntor, oben, bogenschuerze(s, bretter), schindeldach(s, schindeln)];
});
