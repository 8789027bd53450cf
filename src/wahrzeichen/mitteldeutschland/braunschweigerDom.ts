// Der Dom Heinrichs des Löwen von Süden, links der Westriegel.
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { type Bauhuette, bauwerk } from "./bauhuette.ts";

const STEIN = { wand: "#b39a80", zier: "#c8b096", dunkel: "#937b63", ziegel: "#8f5141", schiefer: "#4f5459" };

/**
 * Left edge of the north tower. At a width of 10 it reaches from 14 to 24, while the bell house in
 * front ends at 20, so a strip of 4 remains visible.
 */
const NORDTURM_AB = 14;

/**
 * Must follow the wall it belongs to, because it covers the joints of the lowest 1.6.
 */
const sockel = (b: Bauhuette, x0: number, x1: number) => b.band(x0, x1, 0, 1.6, "#a8a294");

/**
 * One bay of the aisle around the axis `c`. The gable ends at 13.2 + 5.4 = 18.6, so the ball at
 * 18.9 and the cross at 19.2 have to move along if its height changes.
 */
const giebeljoch = (b: Bauhuette, c: number): Bildteil => [
  b.masswerk(c - 2.1, 3.8, 4.2, 8.4, 3),
  b.giebel(c - 4.1, c + 4.1, 13.2, 5.4),
  b.fugen(c - 2.6, c + 2.6, 13.2, 15.6),
  b.giebelschatten(c - 4.1, c + 4.1, 13.2, 5.4, "#0000001c"),
  b.krabben(c, 13.2, 4.1, 5.4, 0.9),
  b.s.kreis(c, 18.9, 0.35, STEIN.zier),
  b.kreuz(c, 19.2, 1.1),
];

/**
 * The upper wall with its roof comes first, then the aisle in front of it. Bays are 9.6 wide:
 * gables sit on axes from 24.8, piers on the boundaries from 20. The upper windows stand in pairs
 * around those boundaries, where the gables leave room: for 29.6 they start at 27.6 and 30.2, each
 * 1.4 wide and thus equally far from the middle.
 */
const langhaus = (b: Bauhuette): Bildteil => [
  b.ziegeldach(19, 69, 21, 10, 0.4),
  b.mauer(20, 68, 13, 21),
  b.gesims(20, 68, 20.6, 0.4, 0.15),
  b.bogenfenster(
    achsen(29.6, 9.6, 4).flatMap((zwischen) => [zwischen - 2, zwischen + 0.6]),
    16.2,
    1.4,
    3.4,
  ),
  b.mauer(20, 68, 0, 13.2, 1.6),
  sockel(b, 20, 68),
  zeichneGrobeFugen(b.s, 20, 68, 0.2, 1.6, { stoss: 1.6, farbe: "#0000003a" }),
  b.gesims(20, 68, 2.8, 0.35, 0.15),
  achsen(24.8, 9.6, 5).map((c) => giebeljoch(b, c)),
  b.portal(44, 0, 1.8, 3.4, { art: "rund", stufen: 2 }),
  b.pfeiler(achsen(20, 9.6, 6), 1.2, 0, 13.6, 2.6, 3),
];

/**
 * The gable's joints are limited to 71.6 to 78.4 and end at 26. At that height the gable is still
 * 3.5 wide on either side of its axis at 75, so the strip of 3.4 just fits. The shadow comes last
 * to darken the windows too.
 */
const querhaus = (b: Bauhuette): Bildteil => [
  b.mauer(68, 82, 0, 21),
  sockel(b, 68, 82),
  zeichneGiebeldreieck(b.s, 68, 82, 21, 10, STEIN.wand, STEIN.ziegel, { ueber: 0.3, band: 0.4 }),
  b.fugen(71.6, 78.4, 21, 26),
  b.gesims(68, 82, 12, 0.4, 0.15),
  zeichneLisenen(b.s, 68, 82, 1.6, 21, 3, STEIN.zier),
  b.bogenfenster([69.3, 78.3], 4, 2.4, 6),
  b.bogenfenster([69.3, 78.3], 13.6, 2.4, 5),
  b.bogenloch(74.3, 23.2, 1.4, 2.6),
  b.schatten(79, 82, 0, 21, "#00000016"),
];

const chor = (b: Bauhuette): Bildteil => [
  b.ziegeldach(82, 100.6, 17, 8, 0.3),
  b.mauer(82, 100, 0, 17),
  sockel(b, 82, 100),
  b.fries(82, 100, 16.2, 0.9),
  b.bogenfenster([85, 90.5, 96], 7, 1.6, 5),
];

/**
 * The colour is passed explicitly because the apse curves away and should look darker than the
 * choir. The hip takes 5.6 of the roof's width of 6.4, so hardly any ridge is left.
 */
const apsis = (b: Bauhuette): Bildteil => [
  b.ziegeldach(99.6, 106, 15, 6.4, 0.3, { walmR: 5.6 }),
  b.mauer(100, 106, 0, 15, 0.6, STEIN.dunkel),
  sockel(b, 100, 106),
  b.fries(100, 106, 14.2, 0.9, "#7c6753"),
  b.bogenfenster(102.3, 6.4, 1.4, 4.4),
];

/**
 * Stands over the seam at 82, where transept and choir meet, and so has to be drawn after both.
 */
const treppenturm = (b: Bauhuette): Bildteil => [
  b.mauer(81.4, 84.8, 0, 27),
  zeichneTurmhelm(b.s, 81.1, 85.1, 27, 5, STEIN.ziegel, { art: "biber" }),
  b.scharte(82.9, [8, 15, 22], 0.4, 1.4),
];

/**
 * The rose, centred at 30.2, lies in the head of the large window, which reaches from 21 to 32.4.
 * It must therefore follow the window, and it is left out at the coarsest level.
 */
const glockenhaus = (b: Bauhuette): Bildteil => [
  b.mauer(10, 20, 0, 34),
  b.giebel(10, 20, 34, 7.5),
  b.giebelschatten(10, 20, 34, 7.5, "#0000001e"),
  b.krabben(15, 34, 5, 7.5, 1),
  b.masswerk(12, 21, 6, 11.4, 3),
  b.s.fein > 0 && b.rose(15, 30.2, 1.6, 6),
  b.gesims(10, 20, 34, 0.4, 0.15),
  sockel(b, 10, 20),
];

/** Das oberste Geschoss eines Turms und seine Haube. */
const turmkrone = (b: Bauhuette, x: number): Bildteil => [
  b.schallfenster(x + 2.6, 32.6, 4.8, 6),
  b.schatten(x + 7.2, x + 10, 31, 40, "#00000018"),
  b.gesims(x - 0.2, x + 10.2, 40, 0.5, 0.2),
  b.mauer(x + 1.2, x + 8.8, 40.5, 44.1, 40.6),
  b.bogenloch(x + 4.5, 41.2, 1, 2),
  b.helm(x + 0.8, x + 9.2, 44.1, 3.4),
  b.aufsatz(x + 5, 47.2, 1.2, 1.6),
  b.kegel(x + 5, 48.8, 1.6, 1.6),
  b.knauf(x + 5, 50.3, 0.2, 0.6),
];

/** Steht hinter dem Glockenhaus und schaut ein Stück daneben hervor. */
const nordturm = (b: Bauhuette): Bildteil => [
  b.mauer(NORDTURM_AB, NORDTURM_AB + 10, 28, 40, 28),
  turmkrone(b, NORDTURM_AB),
  b.schatten(NORDTURM_AB, NORDTURM_AB + 10, 28, 40, "#00000020"),
];

/**
 * The shadow strip ends at 31 because turmkrone continues it from there with the same colour; an
 * overlap would show as a darker patch. Each frieze hangs 0.5 below its cornice.
 */
const suedturm = (b: Bauhuette): Bildteil => [
  b.mauer(0, 10, 0, 40, 1.6),
  sockel(b, 0, 10),
  [13, 22, 31].map((y) => [b.gesims(-0.1, 10.1, y, 0.4, 0.15), b.fries(0, 10, y - 0.5, 0.9)]),
  b.bogenfenster(4.6, 6, 0.8, 2.4),
  b.bogenfenster(4.5, 16, 1, 3),
  b.schallfenster(2.8, 23.6, 4.4, 5.8),
  b.schatten(7.2, 10, 0, 31, "#00000018"),
  turmkrone(b, 0),
];

/**
 * From back to front: the bell house covers the start of the nave and most of the north tower, and
 * the south tower closes the row.
 */
export const zeichneBraunschweigerDom = bauwerk(
  STEIN,
  nordturm,
  langhaus,
  querhaus,
  chor,
  apsis,
  treppenturm,
  glockenhaus,
  suedturm,
);
