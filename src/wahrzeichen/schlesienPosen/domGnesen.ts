// Die Zweiturmfront des Gnesener Doms.

import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  MARK_KUPFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneHaube,
  zeichnePfostenfenster,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { nadel } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { geschossfriese, giebelblenden, kranzgesims } from "./bauglieder.ts";
import { bekroenung } from "./turmspitzen.ts";

/**
 * The gable climbs from 26 to 36 over the axis 17. Its outer blinds are shorter because of the
 * slope: at 12.4 the edge is at about 26 + 10 × 2.4 / 7 = 29.4, just where a blind of 2.4 standing
 * on 27 ends.
 */
const front = (s: Massstift, licht: string): Bildteil => [
  ziegelwand(s, 10, 24, 0, 26),
  s.eck(dreieck(10, 24, 26, 10), MARK_ZIEGEL),
  spitzportal(s, 17, 4, 8, 5),
  zeichneMasswerkfenster(s, 14.6, 10, 4.8, 13, licht, MARK_ZIEGEL_HELL, { bahnen: 3 }),
  giebelblenden(s, 12.4, 2.6, 27, [2.4, 4.8, 4.8, 2.4]),
];

/**
 * The pieces meet without gaps: 47.5 + 4.4 = 51.9, then 55.3, 57.3 and 61.3. The first number is
 * the top of the upper cornice in turm, so a taller tower requires shifting the whole chain.
 */
const helm = (s: Massstift, mitte: number): Bildteil => [
  zeichneHaube(s, mitte - 4.6, mitte + 4.6, 47.5, 4.4, 2.6, MARK_KUPFER),
  zeichnePfostenfenster(s, mitte, 51.9, 2.6, 3.4, MARK_KUPFER, MARK_ZIEGEL_HELL),
  zeichneHaube(s, mitte - 1.8, mitte + 1.8, 55.3, 2, 0.8, MARK_KUPFER),
  nadel(s, mitte, 0.8, 57.3, 4, MARK_KUPFER),
  bekroenung(s, mitte, 61.3, 1.2),
];

/**
 * Heights are fixed, while the horizontal measures follow x0 and x1, so both towers come out
 * alike. The friezes are 8.25 apart, and the same step leads from 33.75 to the shaft top at 42.
 * Above the cornice the wall is set back by 1 on each side.
 */
const turm = (s: Massstift, licht: string, x0: number, x1: number): Bildteil => [
  zeichneTurmschaft(s, licht, x0, x1, 42, { geschosse: 4, portalH: 0 }),
  kranzgesims(s, x0 - 0.3, x1 + 0.3, 42, 0.6),
  geschossfriese(s, x0, x1, [17.25, 25.5, 33.75], 7),
  s.feld(x0 + 1, x1 - 1, 42.6, 47, MARK_ZIEGEL),
  uhr(s, (x0 + x1) / 2, 44.8, 1.3),
  kranzgesims(s, x0 + 0.7, x1 - 0.7, 47, 0.5),
  helm(s, (x0 + x1) / 2),
];

/**
 * The towers overlap the front by 0.4 on each side (10 to 10.4 and 23.6 to 24), so they have to
 * come after it to cover its edges.
 */
export const zeichneDomGnesen: Zeichnung = (s, licht) =>
  reihe(front(s, licht), turm(s, licht, 0, 10.4), turm(s, licht, 23.6, 34));
