// Der Halberstädter Dom von Süden, rechts die Marienkapelle.

import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import { weg } from "../../zeichnen/stift/weg.ts";
import { abgedunkelt, type Bauhuette, bauwerk } from "./bauhuette.ts";

const STEIN = { wand: "#c3ad84", zier: "#d4c099", dunkel: "#a38f6a", schiefer: "#4f545c" };
/**
 * Width of a bay. Windows and buttresses both step by it, which keeps each window between two
 * piers.
 */
const JOCH = 6.4;

/**
 * The spire ends at `spitze` - 1.4 and the cross fills the rest: for 91 it is 43.6 high and its
 * tip lies at 89.6. The gable is drawn over the foot of the spire. The ball takes its colour from
 * `b.stoffe`, not from STEIN, so that it follows the darker materials of the north tower.
 */
function zeichneHalberstaedterDomturm(b: Bauhuette, x0: number, x1: number, spitze: number): Bildteil {
  const c = (x0 + x1) / 2;
  return [
    b.mauer(x0, x1, 0, 46),
    [14, 24, 34].map((y) => [b.gesims(x0 - 0.15, x1 + 0.15, y, 0.4, 0.15), b.fries(x0, x1, y - 0.5, 1)]),
    b.bogenfenster(c - 0.5, 6, 1, 3.2),
    b.bogenfenster([c - 1.6, c + 0.4], 16.5, 1.2, 4.4),
    b.schallfenster(c - 2.6, 25.8, 5.2, 6.6),
    b.schallfenster(c - 3, 35.6, 6, 8.4, { bahnen: 3, spitzig: true }),
    b.schatten(x1 - 0.26 * (x1 - x0), x1, 0, 46),
    b.helm(x0 + 0.6, x1 - 0.6, 46, spitze - 47.4, "#4b4446", "#00000026"),
    b.giebel(x0 - 0.1, x1 + 0.1, 46, 6.4),
    b.giebelschatten(x0 - 0.1, x1 + 0.1, 46, 6.4, "#00000020"),
    b.bogenloch(c - 0.7, 46.8, 1.4, 3),
    b.gesims(x0 - 0.2, x1 + 0.2, 46, 0.4, 0.15),
    b.s.kreis(c, 52.6, 0.3, b.stoffe.zier),
    b.kreuz(c, spitze - 1.4, 1.4),
  ];
}

/**
 * A single roof runs behind nave, transept and choir, so it comes first. Its ridge lies at 40, and
 * the ridge turret starts at 39 to sink into it.
 */
const dach = (b: Bauhuette): Bildteil => [
  b.schieferdach(17, 96, 27, 13, 0.4, { walmR: 8 }),
  b.aufsatz(62, 39, 2.8, 6),
  b.durchblick(62, 40.6, 1.2, 2.6),
  b.helm(60.3, 63.7, 45, 17),
  b.knauf(62, 62, 0.25, 0.6),
];

/**
 * Both window rows use the same list and therefore stand exactly above each other. The limit x1 -
 * 3 leaves room for the window's width: from 18 to 56 they start at 19.8 and the last one ends at
 * 54.8. The aisle follows the upper wall, and the flying buttresses come last because they span
 * both.
 */
function basilika(b: Bauhuette, x0: number, x1: number): Bildteil {
  const fenster = schritte(x0 + 1.8, x1 - 3, JOCH);
  return [
    b.mauer(x0, x1, 14, 27),
    b.bruestung(x0, x1, 25.9, 1.1),
    b.masswerk(fenster, 16, 3, 8.6),
    b.mauer(x0, x1, 0, 14),
    b.schieferdach(x0, x1, 14, 2, 0.2),
    b.gesims(x0, x1, 1.4, 0.35, 0.15),
    b.masswerk(fenster, 3, 3, 8.4),
    schritte(x0 + 0.3, x1, JOCH).map((x) => [
      b.pfeiler(x, 1.4, 0, 19, 3, 3),
      b.s.fein > 0 && b.s.linie(weg`M${[x - 0.5, 18.4]} Q${[x - 0.3, 24]} ${[x + 0.6, 25.4]}`, STEIN.zier, 0.5),
    ]),
  ];
}

/**
 * The gap from 56 to 68 belongs to the transept. The portal covers the foot of a pier and must
 * follow it.
 */
const langhausUndChor = (b: Bauhuette): Bildteil => [
  basilika(b, 18, 56),
  basilika(b, 68, 96),
  b.portal(31, 0, 2.6, 6, { tympanon: STEIN.dunkel }),
];

const querhaus = (b: Bauhuette): Bildteil => [
  b.mauer(56, 68, 0, 28),
  b.giebel(56, 68, 28, 14.4),
  b.fugen(58, 66, 28, 33),
  b.giebelschatten(56, 68, 28, 14.4, "#0000001e"),
  b.krabben(62, 28, 6, 14.4, 1.2),
  b.s.kreis(62, 42.8, 0.45, STEIN.zier),
  b.kreuz(62, 43.2, 1.2),
  b.masswerk(58.6, 10, 6.8, 15, 4),
  b.rose(62, 32, 1.5, 8),
  b.portal(62, 0, 2.4, 5.6, { tympanon: STEIN.dunkel }),
  b.pfeiler([56.4, 67.6], 1.4, 0, 29, 3.6, 3),
  b.schatten(65, 68, 0, 28, "#00000016"),
];

const marienkapelle = (b: Bauhuette): Bildteil => [
  b.schieferdach(96, 103, 15, 6, 0.3, { walmR: 5 }),
  b.mauer(96, 103, 0, 15, 0.6, STEIN.dunkel),
  b.masswerk(98.3, 3.6, 2.4, 8),
];

/**
 * The towers overlap between 9 and 11. The rear one gets darker materials, so that the two do not
 * merge into one surface.
 */
const nordturm = (b: Bauhuette) => zeichneHalberstaedterDomturm(abgedunkelt(b), 9, 20, 91);
const suedturm = (b: Bauhuette) => zeichneHalberstaedterDomturm(b, 0, 11, 91);

/**
 * The south tower comes last, because it stands in front of its twin; the north tower is already
 * partly covered by the nave.
 */
export const zeichneHalberstaedterDom = bauwerk(
  STEIN,
  dach,
  nordturm,
  langhausUndChor,
  querhaus,
  marienkapelle,
  suedturm,
);
