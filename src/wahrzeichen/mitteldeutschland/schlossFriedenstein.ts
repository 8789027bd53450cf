// Schloss Friedenstein in Gotha vom Garten aus, mit seinen zwei ungleichen Türmen.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import { type Bauhuette, bauwerk, istNah, OHNE_BANK } from "./bauhuette.ts";

const PUTZ = { wand: "#ece6d5", zier: "#d8c28c", schiefer: "#4d525a" };
const GESCHOSSE = 4;

/**
 * The floors are fitted to h, so wings of 18, 19 and 23 share one layout. Windows and cornices
 * depend on hoch and move together when h changes.
 */
function zeichneFriedensteinFluegel(b: Bauhuette, x0: number, x1: number, h: number, schritt: number): Bildteil {
  // The 1.6 is the first sill. For h = 19 a floor is 4.35 high, the sills lie at 1.6, 5.95, 10.3
  // and 14.65, and the top windows end near 17.1, below the cornice at 18.5.
  const hoch = (h - 1.6) / GESCHOSSE;
  // When istNah is false the spacing doubles, leaving fewer windows. The right limit of 2.2 holds
  // a window of 1.2 and the corner strip of 0.9.
  const xs = schritte(x0 + 1.4, x1 - 2.2, istNah(b.s) ? schritt : 2 * schritt);
  return [
    b.s.feld(x0, x1, 0, h, PUTZ.wand),
    b.band(x0, x1, 0, 1),
    b.gesims(x0, x1, achsen(1 + hoch, hoch, GESCHOSSE - 1), 0.3, 0.1),
    b.fenster(xs, achsen(1.6, hoch, GESCHOSSE), 1.2, 0.56 * hoch, OHNE_BANK),
    [x0, x1 - 0.9].map((x) => b.s.kasten(x, 0, 0.9, h, PUTZ.zier)),
    b.gesims(x0 - 0.2, x1 + 0.2, h - 0.5, 0.5, 0.2),
    b.geschosslinien(x0 + 0.9, x1 - 0.9, 1, h - 0.5, hoch, 80),
  ];
}

/**
 * The shade covers the whole front to set this wing back, and the gate follows it so that it keeps
 * its full colour.
 */
const nordfluegel = (b: Bauhuette): Bildteil => [
  b.schieferdach(30, 82, 19, 9, 0.4, { walmL: 4, walmR: 4 }),
  b.gauben(34, 78, 21, 6, 1.2, 1.6),
  zeichneFriedensteinFluegel(b, 30, 82, 19, 2.6),
  b.schatten(30, 82, 0, 19, "#00000014"),
  b.s.feld(53.4, 57.4, 0, 5, PUTZ.zier),
  b.bogenloch(54.2, 0, 2.4, 4),
];

/**
 * Both wings are 14 wide and overlap the north wing by one unit, from 30 to 31 and from 81 to 82,
 * which hides its ends.
 */
const seitenfluegel = (b: Bauhuette): Bildteil =>
  [17, 81].map((x) => [b.schieferdach(x, x + 14, 18, 7, 0.3), zeichneFriedensteinFluegel(b, x, x + 14, 18, 2.4)]);

/**
 * Hips of 9 from both sides meet in the middle of the 18 wide roof, so it ends in a point at 37.
 * The lantern starts at 34 and covers that point.
 */
const westturm = (b: Bauhuette): Bildteil => [
  b.schieferdach(0, 18, 23, 14, 0.4, { walmL: 9, walmR: 9 }),
  zeichneFriedensteinFluegel(b, 0, 18, 23, 3.2),
  b.s.feld(7.4, 10.6, 34, 40.8, PUTZ.wand),
  b.scheibe(8.5, 37.4, 1, 2.2),
  b.gesims(7.2, 10.8, 40.8, 0.35, 0.15),
  b.haube(9, 41.2, 3.8, 4.6, 1.04, 0.22),
  b.knauf(9, 45.8, 0.4, 1.4),
];

/**
 * zeichneKuppel returns more than a drawing, and only its t belongs in the list. The dome reaches
 * 35, so the lantern starts inside it at 34.4 and has to come later.
 */
const ostturm = (b: Bauhuette): Bildteil => [
  zeichneFriedensteinFluegel(b, 94, 112, 23, 3.2),
  zeichneKuppel(b.s, 103, 23, 18.6, 12, PUTZ.schiefer, { rippen: 6 }).t,
  b.gauben(97, 109, 25, 3, 1.2, 1.6),
  b.s.feld(101.2, 104.8, 34.4, 40, PUTZ.wand),
  b.scheibe(102.5, 35.6, 1, 2.6),
  b.schatten(103.8, 104.8, 34.4, 40, "#d6cfbe"),
  b.gesims(101, 105, 40, 0.35, 0.15),
  b.haube(103, 40.4, 4.2, 6.4, 1.06, 0.2),
  b.knauf(103, 46.8, 0.4, 2.4),
];

/**
 * The north wing goes first as the rearmost part; the towers come last and cover the outer edges
 * of the side wings.
 */
export const zeichneSchlossFriedenstein = bauwerk(PUTZ, nordfluegel, seitenfluegel, westturm, ostturm);
