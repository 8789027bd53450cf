// Die Pfarrkirche an der Brahe in Bromberg.

import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import {
  MARK_KUPFER,
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  MARK_ZIEGEL_HELL,
  zeichneHaube,
  zeichnePfostenfenster,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { nadel } from "../bausteine/bauglieder.ts";
import { pfannendach } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kranzgesims, spitzfries } from "./bauglieder.ts";
import { bekroenung, reiterzwiebel, stange } from "./turmspitzen.ts";

/**
 * Windows and buttresses leave out the stretch around 20 to 29, where the tower stands in front.
 * The last field is a strip of brick at the left end, rising from the eaves at 14 to the ridge at
 * 14 + 15 = 29.
 */
const halle = (s: Massstift, licht: string): Bildteil => [
  pfannendach(s, 0.5, 46, 14, 15, { walmR: 0.01 }),
  ziegelwand(s, 0, 46, 0, 14),
  s.feld(0, 46, 0, 1, MARK_ZIEGEL_DUNKEL),
  je([4, 10, 16, 34, 40], (x) => zeichneMasswerkfenster(s, x, 3, 2.4, 8, licht, MARK_ZIEGEL_HELL)),
  je([8, 14, 32, 38], (x) => zeichneStrebepfeiler(s, x, 1, 0, 13, MARK_ZIEGEL, { fiale: 0 })),
  s.feld(0, 1.6, 14, 29, MARK_ZIEGEL),
];

/**
 * The foot begins at 26, below the ridge at 29, and is painted over the roof so that the turret
 * seems to grow out of it. Above it, lantern, onion and rod join at 29, 31 and 33 on the axis
 * 42.8.
 */
const dachreiter = (s: Massstift): Bildteil => [
  s.feld(42, 43.6, 26, 29, MARK_KUPFER),
  zeichnePfostenfenster(s, 42.8, 29, 1.6, 2, MARK_KUPFER, MARK_ZIEGEL_HELL),
  reiterzwiebel(s, 42.8, 31, 2, MARK_KUPFER),
  stange(s, 42.8, 33, 1.4),
];

/**
 * The tower stands within the length of the hall, so its axis is (20 + 29) / 2 = 24.5. Upwards the
 * joints lie at 33.5, 37.5, 40.5 and 46.5, each the sum of the base and height before it.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  zeichneTurmschaft(s, licht, 20, 29, 33),
  je([9.4, 20.4], (y) => spitzfries(s, 20.3, 28.7, y, 1.4, 6)),
  kranzgesims(s, 19.8, 29.2, 33, 0.5),
  zeichneHaube(s, 19.8, 29.2, 33.5, 4, 2.2, MARK_SCHIEFER),
  zeichnePfostenfenster(s, 24.5, 37.5, 2.2, 3, MARK_SCHIEFER, MARK_ZIEGEL_HELL),
  nadel(s, 24.5, 1, 40.5, 6, MARK_SCHIEFER),
  bekroenung(s, 24.5, 46.5, 1),
];

/**
 * The tower has to follow the hall, as it rises in front of its wall and roof.
 */
export const zeichnePfarrkircheBromberg: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), dachreiter(s), turm(s, licht));
