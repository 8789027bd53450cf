// Die Oberkirche in Burg: das Westwerk aus Feldstein mit zwei ungleichen Türmen, die Halle aus Backstein.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { type Bauhuette, bauwerk, ZARTE_DECKUNG } from "./bauhuette.ts";

const STEIN = { wand: "#a08670", zier: "#c2ad94", dunkel: "#8a4a36", ziegel: "#9c4d3a", schiefer: "#414851" };

/**
 * The brick colour is given directly because STEIN.wand is the fieldstone, used here only for the
 * base band. Windows and piers share the step 6.2: the first window, 19.4 to 22, is centred
 * between the piers at 17.6 and 23.8. The hall starts at 17, one unit behind the westwerk.
 */
const halle = (b: Bauhuette): Bildteil => [
  b.ziegeldach(17, 62, 16, 15, 0.4, { walmR: 7 }),
  b.s.feld(17, 62, 0, 16, "#a35a43"),
  zeichneGrobeFugen(b.s, 17, 62, 0.4, 16, { lage: 0.5, stoss: 1, dicke: 0.08 }),
  b.band(17, 62, 0, 1.2, STEIN.wand),
  b.masswerk(achsen(19.4, 6.2, 7), 3.6, 2.6, 10.4),
  b.pfeiler(achsen(17.6, 6.2, 8), 1.3, 0, 15.6, 0, 3, "#b36b52"),
  b.bruestung(17, 62, 15.1, 0.9),
  b.schatten(56, 62, 0, 16, "#0000001a"),
];

/**
 * The circle of radius 1.1 must precede the auge of 0.8, leaving a ring 0.3 wide. The band from 26
 * to 26.5 is the base on which both tower shafts start.
 */
const westwerk = (b: Bauhuette, zufall: Zufall): Bildteil => [
  b.bruchstein(0, 18, 0, 26, 0.2, zufall),
  b.s.kreis(9, 11, 1.1, STEIN.zier),
  b.auge(9, 11, 0.8),
  b.portal(9, 0, 2.4, 4.6, { art: "rund", tympanon: "#836b57" }),
  b.bogenloch(achsen(7.25, 1.4, 3), 22.4, 0.7, 2.2),
  b.band(0, 18, 26, 0.5),
];

/**
 * schallAb is the foot of an opening 2.8 high, so it must stay at least that far below oben. The
 * cornice adds 0.4, which is why the callers go on at 37.4 and 39.4.
 */
const turmschaft = (b: Bauhuette, x0: number, x1: number, oben: number, schallAb: number, zufall: Zufall): Bildteil => [
  b.bruchstein(x0, x1, 26.5, oben, 26.6, zufall),
  b.schatten(x1 - 2, x1, 26.5, oben),
  b.bogenloch((x0 + x1) / 2 - 0.7, schallAb, 1.4, 2.8),
  b.gesims(x0 - 0.2, x1 + 0.2, oben, 0.4, 0.15),
];

/**
 * The clock's centre at 38.7 is the middle of the aufsatz from 37.4 to 40. Each later piece starts
 * at or a little below the end of the previous one.
 */
const uhrturm = (b: Bauhuette, zufall: Zufall): Bildteil => [
  turmschaft(b, 0, 7.6, 37, 30, zufall),
  b.aufsatz(3.8, 37.4, 6.4, 2.6),
  uhr(b.s, 3.8, 38.7, 0.9, { blatt: "#e6e0d2", zeiger: "#222" }),
  b.haube(3.8, 40, 7, 3.4, 1, 0.3),
  b.aufsatz(3.8, 43.2, 1.4, 2),
  b.durchblick(3.8, 43.5, 0.6, 1.4),
  b.haube(3.8, 45.2, 1.8, 1.6, 1.04, 0.2),
  b.knauf(3.8, 46.8, 0.15, 0.6),
];

/**
 * The helm is inset 0.3 on each side of the shaft and ends at 60; the knauf starts at 59.8 to
 * overlap the tip.
 */
const spitzerTurm = (b: Bauhuette, zufall: Zufall): Bildteil => [
  turmschaft(b, 10.2, 18, 39, 34.6, zufall),
  b.helm(10.5, 17.7, 39.4, 20.6, STEIN.schiefer, ZARTE_DECKUNG),
  b.knauf(14.1, 59.8, 0.2, 0.5),
  b.luken(14.1, 43, 1.2, 1.4, 0.6, 0.7),
];

export const zeichneOberkircheBurg = bauwerk(STEIN, halle, westwerk, uhrturm, spitzerTurm);
