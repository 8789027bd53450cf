// Der Naumburger Dom: links Westtürme und Westchor, rechts die Osttürme mit ihren Hauben.
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { abgedunkelt, type Bauhuette, bauwerk, SPITZIG } from "./bauhuette.ts";

/**
 * The towers read the wall colour through b.stoffe, while querhaus and langhaus also take colours
 * straight from this object.
 */
const STEIN = { wand: "#c9c0a8", zier: "#d9d1bb", dunkel: "#aca38b", ziegel: "#a4523e" };
const KUPFER = "#6ea387";

/**
 * Only the main helm stretches with spitze; everything up to 52.9 is fixed, so spitze must lie
 * well above 54. With 72 the helm is 18 high and ends at 70.9, where the knauf sits, and the cross
 * finishes at 72. The corner turrets are 1.6 wide, exactly the inset of the upper storey, and take
 * their wall colour from b.stoffe so that they follow an abgedunkelt b.
 */
function zeichneNaumburgerWestturm(b: Bauhuette, x0: number, x1: number, spitze: number): Bildteil {
  const c = (x0 + x1) / 2;
  return [
    b.mauer(x0, x1, 0, 44),
    b.gesims(x0 - 0.15, x1 + 0.15, [14, 25, 34], 0.4, 0.15),
    b.bogenfenster(c - 0.5, 6, 1, 3),
    b.schallfenster(c - 2.4, 16, 4.8, 7.6),
    b.schallfenster(c - 2.8, 26.4, 5.6, 6.6, SPITZIG),
    b.schallfenster(c - 3, 35.4, 6, 7.4, SPITZIG),
    b.schatten(x1 - 0.26 * (x1 - x0), x1, 0, 44),
    b.gesims(x0 - 0.3, x1 + 0.3, 44, 0.5, 0.2),
    b.mauer(x0 + 1.6, x1 - 1.6, 44.5, 52.5, 44.6),
    b.lanzette(c - 0.8, 46, 1.6, 5, FARBE.loch),
    [x0 + 0.8, x1 - 0.8].map((x) => [
      b.aufsatz(x, 44.5, 1.6, 6, b.stoffe.wand),
      b.s.spitz(x - 0.35, 46.4, 0.7, 2.6, FARBE.loch),
      b.helm(x - 0.9, x + 0.9, 50.5, 6, KUPFER),
      b.knauf(x, 56.4, 0.15, 0.4),
    ]),
    b.gesims(x0 + 1.4, x1 - 1.4, 52.5, 0.4, 0.15),
    b.helm(x0 + 2.3, x1 - 2.3, 52.9, spitze - 54, KUPFER, "#00000022"),
    b.knauf(c, spitze - 1.1, 0.25, 0.4),
    b.kreuz(c, spitze - 0.4, 0.4),
  ];
}

/**
 * Hood and shade scale with the width, but the sound openings stay 3.6 wide, so a tower must be
 * clearly broader than that. The hood ends at 47.8 and the aufsatz starts at 47.2, hiding the
 * joint.
 */
function zeichneNaumburgerOstturm(b: Bauhuette, x0: number, x1: number): Bildteil {
  const [c, w] = [(x0 + x1) / 2, x1 - x0];
  return [
    b.mauer(x0, x1, 0, 42),
    [22, 30, 37].map((y) => [b.gesims(x0 - 0.1, x1 + 0.1, y, 0.35, 0.15), b.fries(x0, x1, y - 0.5, 0.8)]),
    b.schallfenster(c - 1.8, 31.2, 3.6, 4.6),
    b.schallfenster(c - 1.8, 38, 3.6, 3.4),
    b.bogenfenster(c - 0.5, 24, 1, 3.6),
    b.schatten(x1 - 0.26 * w, x1, 0, 42),
    b.gesims(x0 - 0.2, x1 + 0.2, 42, 0.4, 0.15),
    b.haube(c, 42.4, w - 0.6, 5.4, 1.06, 0.28, KUPFER),
    b.aufsatz(c, 47.2, 2, 2.6, KUPFER),
    b.durchblick(c, 47.6, 0.8, 1.8),
    b.haube(c, 49.8, 2.6, 2.6, 1.06, 0.2, KUPFER),
    b.knauf(c, 52.4, 0.2, 1),
  ];
}

/**
 * These come first because choir, nave and front towers overlap them. The rear towers get an
 * abgedunkelt b to set them apart from the front pair built by the same functions.
 */
const dachUndHintereTuerme = (b: Bauhuette): Bildteil => [
  zeichneNaumburgerOstturm(abgedunkelt(b), 76, 84),
  b.ziegeldach(26, 86, 22, 12, 0.4, { walmR: 2 }),
  zeichneNaumburgerWestturm(abgedunkelt(b), 9, 20, 72),
];

/**
 * Lower windows and wall strips share the step 4.8, so each window stays between two strips: the
 * one from 32.8 to 34.4 lies between the strips at 31.1 and 35.9. The aisle roof ends at 14.4,
 * just under the upper windows at 15.
 */
const langhaus = (b: Bauhuette): Bildteil => [
  b.mauer(26, 64, 12, 22),
  b.fries(26, 64, 21.2, 0.9),
  b.bogenfenster(achsen(32.8, 4.8, 6), 15, 1.4, 3.6),
  b.ziegeldach(26, 56, 12, 2.4, 0.3),
  b.mauer(26, 56, 0, 12),
  b.gesims(26, 56, 1.4, 0.35, 0.15),
  b.bogenfenster(achsen(32.8, 4.8, 5), 4, 1.6, 4.6),
  achsen(26.3, 4.8, 7).map((x) => b.aufsatz(x, 0, 0.8, 12, STEIN.zier)),
];

const querhaus = (b: Bauhuette): Bildteil => [
  b.mauer(56, 65, 0, 24),
  zeichneGiebeldreieck(b.s, 56, 65, 24, 9, STEIN.wand, STEIN.ziegel, { ueber: 0.3, band: 0.4 }),
  b.fugen(58, 63, 24, 28),
  b.bogenfenster([58.6, 61.6], 5, 1.8, 5),
  b.bogenfenster(59.8, 14, 2.4, 6),
  b.schatten(62.6, 65, 0, 24, "#00000016"),
];

/**
 * Piers and windows are placed by hand because the bays differ, 5.4 and then 4.8. Move them
 * together, or a pier will cut into the tracery. The tower comes last, in front of the choir's
 * left end.
 */
const ostchor = (b: Bauhuette): Bildteil => [
  b.mauer(65, 86, 0, 22),
  b.bruestung(65, 86, 21, 1.1),
  b.masswerk([72, 77.4, 82.2], 6, 3, 13),
  b.pfeiler([71, 76.4, 81.2, 85.8], 1.3, 0, 21, 3, 3),
  b.schatten(82, 86, 0, 22, "#0000001a"),
  zeichneNaumburgerOstturm(b, 64, 72),
];

/**
 * The two hips of 4.5 leave a ridge of only 1 on a roof 10 wide. The front tower gets the same
 * spitze as the rear one, so both end level.
 */
const westchor = (b: Bauhuette): Bildteil => [
  b.ziegeldach(18, 28, 26, 9, 0.3, { walmL: 4.5, walmR: 4.5 }),
  b.mauer(18, 28, 0, 26),
  b.bruestung(18, 28, 25, 1.1),
  b.masswerk(21.2, 8, 3.6, 14),
  b.pfeiler([18.3, 27.7], 1.3, 0, 25, 3, 3),
  b.schatten(25, 28, 0, 26, "#00000016"),
  zeichneNaumburgerWestturm(b, 0, 11, 72),
];

export const zeichneNaumburgerDom = bauwerk(STEIN, dachUndHintereTuerme, langhaus, querhaus, ostchor, westchor);
