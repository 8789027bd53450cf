// Der Quedlinburger Schlossberg: links das Schloss, in der Mitte die Stiftskirche.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { gespiegelt } from "../../zeichnen/stift/weg.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import { abgedunkelt, type Bauhuette, bauwerk, mitStoffen, OHNE_BANK, WALDSCHATTEN } from "./bauhuette.ts";

const STEIN = { wand: "#d2c6a8", zier: "#e0d6bd", dunkel: "#b4a788", ziegel: "#9c4f3c", schiefer: "#4d535b" };
/**
 * Lighter walls with darker trim for the residential wings; schloss and ostfluegel apply it
 * through mitStoffen, while the church parts keep STEIN.
 */
const WOHNBAU = { wand: STEIN.zier, zier: STEIN.dunkel };
/**
 * The summit is level at y = 14 from x = 10.8 to x = 87. The walls of all buildings start at that
 * height and stay within that range.
 */
const FELS = ecken([0, 0], [5, 7], [9, 12], [10.8, 14], [87, 14], [89.6, 10], [92.4, 4], [94, 0]);

/**
 * Bands and openings are measured downwards from oben, so a taller tower gains plain wall at the
 * bottom. With oben = 45 the bands lie at 27, 34 and 40, and the sound openings at 35 and 40.7 fit
 * above the upper two. The shaft needs at least 18 units of height and more than 3.4 of width, or
 * bands and openings leave the wall.
 */
function zeichneQuedlinburgerTurm(
  b: Bauhuette,
  x0: number,
  x1: number,
  fuss: number,
  oben: number,
  spitze: number,
): Bildteil {
  // Centre line for openings, roof and cross; for the tower from 38 to 45 it is 41.5.
  const c = (x0 + x1) / 2;
  return [
    b.mauer(x0, x1, fuss, oben, fuss + 0.3),
    [oben - 18, oben - 11, oben - 5].map((y) => [
      b.gesims(x0 - 0.1, x1 + 0.1, y, 0.35, 0.12),
      b.fries(x0, x1, y - 0.45, 0.8),
    ]),
    b.schallfenster(c - 1.7, oben - 10, 3.4, 4),
    b.schallfenster(c - 1.5, oben - 4.3, 3, 3.4),
    b.bogenfenster(c - 0.4, oben - 16.6, 0.8, 2.6),
    b.schatten(x1 - 0.26 * (x1 - x0), x1, fuss, oben),
    alsDach(b.giebel(x0, x1, oben, spitze - oben, STEIN.schiefer)),
    b.s.eck(ecken([c, oben + 4.2], [c, spitze], [x1, oben]), "#00000026", false),
    b.giebel(x0 - 0.1, x1 + 0.1, oben, 4.4),
    b.bogenloch(c - 0.45, oben + 0.6, 0.9, 2),
    b.ortgang(x0 - 0.1, x1 + 0.1, oben, 4.4, 0.25),
    b.kreuz(c, spitze - 0.2, 1.2),
  ];
}

/**
 * The outline handed over here is the one the woods use later, so rock and trees follow the same
 * slope.
 */
const fels = ({ s }: Bauhuette, zufall: Zufall) =>
  zeichneFelssockel(s, FELS, zufall, { fels: "#b69f78", rasenTiefe: 1.2 });

/**
 * The darkened tower sits between roof and wall in the list: it covers the roof, while the nave
 * wall from 52 hides its foot up to 29. The westwerk later covers more of it, which makes it read
 * as the rear tower of the pair.
 */
const langhaus = (b: Bauhuette): Bildteil => [
  b.ziegeldach(52, 82, 29, 10, 0.3, { walmR: 4 }),
  zeichneQuedlinburgerTurm(abgedunkelt(b), 47, 54, 14, 45, 59),
  b.mauer(52, 82, 14, 29, 14.3),
  b.fries(52, 82, 28.2, 0.9),
  b.bogenfenster([54.5, 79.2], 21.6, 1.4, 4),
];

const apsis = (b: Bauhuette): Bildteil => [
  b.mauer(82, 86, 14, 26, 14.3, STEIN.dunkel),
  b.ziegeldach(81.6, 86, 26, 4, 0.2, { walmR: 3.8 }),
  b.bogenfenster(83.3, 19, 1.2, 3),
];

/**
 * The near tower comes last and overlaps the westwerk between 44 and 45. It has the same foot,
 * eaves and apex as the rear tower in langhaus, so both calls should change together.
 */
const westwerk = (b: Bauhuette): Bildteil => [
  b.mauer(44, 53, 14, 38, 14.3),
  alsDach(b.giebel(44, 53, 38, 4, STEIN.schiefer)),
  b.bogenfenster(47.5, 27, 2, 4.4),
  b.bogenfenster(47.7, 18, 1.6, 4),
  b.fries(44, 53, 37.2, 0.9),
  zeichneQuedlinburgerTurm(b, 38, 45, 14, 45, 59),
];

/**
 * Each dormer gable is built around its centre c: for c = 18 the half outline from 15 to 18 is
 * mirrored to reach 21. The joints cover only the rectangular part from 27 to 30, because above
 * that the gable narrows.
 */
function schloss(bau: Bauhuette): Bildteil {
  const b = mitStoffen(bau, WOHNBAU);
  return [
    b.ziegeldach(11, 38, 27, 9, 0.3, { walmL: 4 }),
    b.mauer(11, 38, 14, 27, 14.3),
    b.gesims(11, 38, 26.6, 0.4, 0.15),
    b.fenster(achsen(12.6, 3, 8), [16, 20.6], 1.2, 1.8),
    [18, 30].map((c) => [
      b.s.eck(gespiegelt(ecken([c - 3, 27], [c - 3, 30], [c, 34]), c), WOHNBAU.wand),
      b.fugen(c - 2.7, c + 2.7, 27, 30),
      b.fenster(c - 0.6, 28, 1.2, 1.8, OHNE_BANK),
      b.ortgang(c - 3.1, c + 3.1, 30, 4.1, 0.25),
    ]),
    b.aufsatz(24, 33, 1.6, 4, WOHNBAU.wand),
    b.helm(22.9, 25.1, 37, 4),
  ];
}

/**
 * Left half of a stepped gable, without its mirror half. Mirrored at 74.5, its foot runs from 71
 * to 78 and the flat top from 73.8 to 75.2.
 */
const STAFFELN = ecken([71, 28], [71, 30], [71.8, 30], [71.8, 32], [72.8, 32], [72.8, 34], [73.8, 34], [73.8, 35.4]);

/**
 * Stands in front of the nave, which covers the same x range, and so follows it in the drawing
 * order. The gable's right foot at 78 meets the end of the wall, and the joints stop at 30, where
 * the first step narrows the outline.
 */
function ostfluegel(bau: Bauhuette): Bildteil {
  const b = mitStoffen(bau, WOHNBAU);
  return [
    b.ziegeldach(60, 78, 28, 7, 0.3),
    b.mauer(60, 78, 14, 28, 14.3),
    b.gesims(60, 78, 27.6, 0.4, 0.15),
    b.fenster(achsen(61.6, 2.8, 6), [16.2, 21.2], 1.2, 1.8),
    b.s.eck(gespiegelt(STAFFELN, 74.5), WOHNBAU.wand),
    b.fugen(71.2, 77.8, 28, 30),
    b.fenster(73.9, 29.4, 1.2, 1.8, OHNE_BANK),
  ];
}

const wald = ({ s }: Bauhuette, zufall: Zufall) =>
  bewaldeHuegel(s, FELS, zufall, WALDSCHATTEN, { bis: 9, frei: (x) => x > 4 && x < 90 });

/**
 * Order matters: the rock comes first, then the church from its rear tower to its front one, then
 * the wings standing before it, and last the trees on the slope.
 */
export const zeichneStiftskircheQuedlinburg = bauwerk(
  STEIN,
  fels,
  langhaus,
  apsis,
  westwerk,
  schloss,
  ostfluegel,
  wald,
);
