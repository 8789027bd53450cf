// Die Jenaer Stadtkirche, links der achteckige Turm.
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { type Bauhuette, bauwerk } from "./bauhuette.ts";

/**
 * Draws the hall church first and then the tower from bottom to top: square base, octagon, and a
 * domed cap with lantern. The tower parts share the axis 5.5 and rest on one another at fixed
 * heights, so a change low down has to be carried upwards.
 */
const STEIN = { wand: "#cfc4a8", zier: "#ddd4bd", dunkel: "#b1a68a", schiefer: "#4b5159" };
/**
 * Middle of the base, 0 to 11, and of the octagon, 1.5 to 9.5.
 */
const ACHSE = 5.5;

const halle = (b: Bauhuette): Bildteil => [
  b.schieferdach(11, 54, 18, 16, 0.4, { walmR: 7 }),
  b.gauben(14, 46, 20.6, 6, 1.1, 1.5),
  b.gauben(18, 42, 26, 4, 0.9, 1.2),
  b.mauer(11, 54, 0, 18),
  b.gesims(11, 54, 1.6, 0.35, 0.15),
  b.bruestung(11, 54, 17, 1),
  b.masswerk(achsen(13.4, 6.6, 6), 4, 3, 11.4),
  b.pfeiler(achsen(11.6, 6.6, 7), 1.3, 0, 17.6, 2.4, 3),
  b.portal(26, 0, 2.6, 5, { tympanon: STEIN.dunkel }),
];

const turmfuss = (b: Bauhuette): Bildteil => [
  b.mauer(0, 11, 0, 30),
  b.gesims(-0.1, 11.1, [10, 20], 0.4, 0.15),
  b.lanzette(4.9, 4, 1.2, 3.4),
  b.lanzette(4.8, 13, 1.4, 4.4),
  b.lanzette(4.8, 22.4, 1.4, 5),
  b.schatten(8.2, 11, 0, 30),
  b.gesims(-0.3, 11.3, 30, 0.6, 0.25),
];

/**
 * A strong shadow on the right and a faint one on the left suggest the slanting faces of the
 * octagon on a flat wall.
 */
const achteck = (b: Bauhuette): Bildteil => [
  b.mauer(1.5, 9.5, 30.6, 58, 30.8),
  b.schatten(7.3, 9.5, 30.6, 58, "#00000024"),
  b.schatten(1.5, 2.9, 30.6, 58, "#00000012"),
  b.gesims(1.4, 9.6, [40, 49], 0.35, 0.12),
  b.lanzette(4.8, 33, 1.4, 5),
  b.lanzette(4.7, 42, 1.6, 5.4),
  uhr(b.s, ACHSE, 53.6, 1.6, { blatt: "#2b3446" }),
  b.gesims(1.2, 9.8, 58, 0.5, 0.2),
];

/**
 * Pieces overlap slightly to leave no gap: the dome ends at 65.5, the lantern starts at 65.2. The
 * dormers sit 3.4 either side of the axis.
 */
const turmhaube = (b: Bauhuette): Bildteil => [
  b.haube(ACHSE, 58.5, 9, 7, 1.02, 0.36),
  [2.1, ACHSE, 8.9].map((x) => [
    b.aufsatz(x, 59.4, 1.6, 1.8, STEIN.wand),
    b.giebel(x - 0.9, x + 0.9, 61.2, 1.2, STEIN.schiefer),
    b.scheibe(x - 0.35, 59.8, 0.7, 1),
  ]),
  b.aufsatz(ACHSE, 65.2, 2.2, 3.4),
  b.durchblick(ACHSE, 65.6, 0.9, 2.4),
  b.haube(ACHSE, 68.6, 2.6, 2.6, 1.04, 0.2),
  b.nadel(ACHSE, 71.1, 0.3, 3.1),
  b.knauf(ACHSE, 72.6, 0.22, 0.3),
  b.kreuz(ACHSE, 74, 0.8),
];

export const zeichneStMichaelJena = bauwerk(STEIN, halle, turmfuss, achteck, turmhaube);
