// Die Westfront von Peter und Paul in Liegnitz mit ihren ungleichen Türmen.

import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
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
import { geschossfriese, giebelblenden, kranzgesims, spitzfries } from "./bauglieder.ts";
import { bekroenung, eckfialen, giebelpaar, zeichneHelmrippen } from "./turmspitzen.ts";

const RIPPEN = "#3f6e5c";

/**
 * The wall reaches 0.4 behind either tower, since the towers end at 9.4 and begin again at 22.6.
 * The middle axis is 16; the side windows, given by their left edges 10.2 and 20.2, mirror each
 * other around it.
 */
const front = (s: Massstift, licht: string): Bildteil => [
  ziegelwand(s, 9, 23, 0, 24),
  s.eck(dreieck(9, 23, 24, 12), MARK_ZIEGEL),
  zeichneRosenfenster(s, 16, 18, 3.4, licht, MARK_ZIEGEL_HELL),
  spitzportal(s, 16, 4, 8, 5),
  je([10.2, 20.2], (x) => zeichneMasswerkfenster(s, x, 9, 1.6, 12, licht, MARK_ZIEGEL_HELL, { bahnen: 1 })),
  giebelblenden(s, 12, 3.4, 25.4, [3.6, 6, 3.6]),
];

/**
 * Both towers share this shaft, and the difference lies entirely in their helms. The friezes
 * follow (46 - 9) / 4 = 9.25, hence 18.25, 27.5 and 36.75. The portal height is 0 because the
 * entrance belongs to the front between the towers.
 */
const schaft = (s: Massstift, licht: string, x0: number, x1: number): Bildteil => [
  zeichneTurmschaft(s, licht, x0, x1, 46, { geschosse: 4, portalH: 0 }),
  kranzgesims(s, x0 - 0.3, x1 + 0.3, 46, 0.6),
  geschossfriese(s, x0, x1, [18.25, 27.5, 36.75], 6),
];

/**
 * A smaller brick triangle on a larger light one leaves a light rim as the gable above the portal,
 * so their order matters. The frieze spans 9.4 to 22.6, exactly the space between the towers.
 */
const frontzier = (s: Massstift): Bildteil => [
  s.eck(dreieck(12.4, 19.6, 8.6, 4.8), MARK_ZIEGEL_HELL),
  s.eck(dreieck(13.1, 18.9, 8.9, 3.7), MARK_ZIEGEL),
  spitzfries(s, 9.4, 22.6, 22.4, 1.2, 9),
];

/**
 * Each piece starts where the last one ends: stage to 51.6, dome to 56.6, lantern to 60, needle to
 * 68, then the finial. The axis 4.7 is half the tower width of 9.4.
 */
const nordhelm = (s: Massstift): Bildteil => [
  s.feld(1.2, 8.2, 46.6, 51.6, MARK_ZIEGEL),
  uhr(s, 4.7, 49, 1.2),
  zeichneHaube(s, 0.8, 8.6, 51.6, 5, 2.4, MARK_KUPFER),
  zeichnePfostenfenster(s, 4.7, 56.6, 2.4, 3.4, MARK_KUPFER, MARK_ZIEGEL_HELL),
  nadel(s, 4.7, 1, 60, 8, MARK_KUPFER),
  bekroenung(s, 4.7, 68, 1.2),
];

/**
 * The needle is 7 wide around 27.3 and thus covers 23.8 to 30.8, the same limits the ribs receive.
 * Both must change together, along with base 46.6 and height 23.4; the finial stands at their sum,
 * 70.
 */
const suedhelm = (s: Massstift): Bildteil => [
  giebelpaar(s, 22.6, 32, 46.6, 4.4),
  eckfialen(s, [23, 31.6], 46.6, { w: 0.8, schaftH: 4, spitzeH: 2.4, schaft: MARK_ZIEGEL_HELL, spitze: MARK_KUPFER }),
  nadel(s, 27.3, 7, 46.6, 23.4, MARK_KUPFER),
  zeichneHelmrippen(s, 23.8, 30.8, 46.6, 23.4, RIPPEN, 6),
  // Die Uhr steht vor dem Helm, der sie sonst ganz verdeckte.
  uhr(s, 27.3, 48.6, 1.1),
  bekroenung(s, 27.3, 70, 1.4),
];

/**
 * Each helm follows its own shaft, since it rests on that shaft's cornice at 46.6.
 */
export const zeichnePeterPaulLiegnitz: Zeichnung = (s, licht) =>
  reihe(front(s, licht), schaft(s, licht, 0, 9.4), frontzier(s), nordhelm(s), schaft(s, licht, 22.6, 32), suedhelm(s));
