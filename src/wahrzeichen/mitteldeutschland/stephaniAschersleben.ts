// St. Stephani in Aschersleben, links der allein vollendete Südturm.
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { type Bauhuette, bauwerk, SPITZIG, ZARTE_DECKUNG } from "./bauhuette.ts";

const STEIN = { wand: "#8f826d", zier: "#a99b83", dunkel: "#706553", schiefer: "#454b54" };

/**
 * Windows and buttresses share the spacing of 6.6, with ten buttresses framing nine windows.
 * Changing the spacing or a count in one list alone makes them drift into each other.
 */
const halle = (b: Bauhuette): Bildteil => [
  b.schieferdach(10, 72, 18, 21, 0.4, { walmR: 9 }),
  b.gauben(14, 62, 21, 7, 1, 1.4),
  b.gauben(18, 56, 27, 5, 0.9, 1.2),
  b.mauer(10, 72, 0, 18),
  b.gesims(10, 72, 2.4, 0.35, 0.15),
  b.bruestung(10, 72, 17, 1),
  b.masswerk(achsen(12.6, 6.6, 9), 4.2, 3, 11.6),
  b.pfeiler(achsen(10.6, 6.6, 10), 1.4, 0, 17.6, 0, 3),
  b.portal(33, 0, 2.6, 5.4, { tympanon: STEIN.dunkel }),
  b.schatten(66, 72, 0, 18),
];

/**
 * All openings are centred on x = 5.2, half the width of 10.4, for example 3.3 + 3.8 / 2. The
 * shaft overlaps the nave by 0.4, so it must come after halle to cover the seam.
 */
const turm = (b: Bauhuette): Bildteil => [
  b.mauer(0, 10.4, 0, 52.8),
  b.schatten(7.6, 10.4, 0, 52.8),
  b.gesims(-0.15, 10.55, [16, 28, 40], 0.45, 0.15),
  b.lanzette(4.7, 6, 1, 4),
  b.masswerk(3.9, 19, 2.6, 6.6),
  b.masswerk(3.7, 30.6, 3, 7.4),
  b.schallfenster(3.3, 42.6, 3.8, 8, SPITZIG),
  b.gesims(-0.3, 10.7, 52.8, 0.5, 0.2),
  b.bruestung(-0.2, 10.6, 53.3, 1.1),
];

/**
 * The spire stands on 53.4 and is 26.4 high, which puts the knob at 79.8. The corner turrets at
 * 0.6 and 9.8 lie equally far from the axis 5.2.
 */
const turmspitze = (b: Bauhuette): Bildteil => [
  [0.6, 9.8].map((x) => [b.aufsatz(x, 53.3, 1.2, 2.4, STEIN.wand), b.helm(x - 0.75, x + 0.75, 55.7, 3.6)]),
  b.helm(1.2, 9.2, 53.4, 26.4, STEIN.schiefer, ZARTE_DECKUNG),
  b.luken(5.2, [56.8, 63.8], 1.4, 1.5),
  b.knauf(5.2, 79.8, 0.25, 0.5),
];

export const zeichneStStephaniAschersleben = bauwerk(STEIN, halle, turm, turmspitze);
