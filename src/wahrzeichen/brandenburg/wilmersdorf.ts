// Die Auenkirche in Wilmersdorf.

import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import {
  MARK_SCHIEFER,
  MARK_ZIEGEL_HELL,
  zeichneKirchenschiff,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import type { Zeichnung } from "../eintrag.ts";
import { dachreiter, fialen, turmspitze, ziegelgiebel, ziegelstaffel } from "./bekroenung.ts";
import { gurte, masswerk } from "./wand.ts";

/**
 * The span in `vorbauten` repeats the transept's 24 to 34, and wall and stepped gable use the same
 * numbers. Move them together.
 */
function schiff(s: Massstift, licht: string): Bildteil {
  return [
    zeichneKirchenschiff(s, licht, 9, 46, 13, 25, { walmR: 5, fenster: 5, vorbauten: [[24, 34]] }),
    ziegelwand(s, 24, 34, 0, 15),
    ziegelstaffel(s, 24, 34, 15, 7, 4),
    masswerk(s, licht, [26.6], 3, 4.8, 10, 3),
    dachreiter(s, 39.4, 1.6, [24, 27, 33]),
  ];
}

/**
 * Gables and clock follow the helmet because they stand in front of its foot. Two gables 3.3 wide
 * from 1.2 and 4.5 meet on the tower axis and end at 7.8. The helmet's tip at 36.5 + 24.6 = 61.1
 * carries the finial.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneTurmschaft(s, licht, 0, 9, 36, { portalH: 6 }),
    zeichneRosenfenster(s, 4.5, 14.6, 1.5, licht, MARK_ZIEGEL_HELL, { speichen: 8 }),
    gurte(s, -0.2, 9.2, [36], 0.5, 0.2),
    fialen(s, [0.5, 8.5], 1.2, [36.5, 40.5, 45]),
    zeichneTurmhelm(s, 1.4, 7.6, 36.5, 24.6, MARK_SCHIEFER),
    ziegelgiebel(s, [1.2, 4.5], 3.3, 36.5, 4.1),
    uhr(s, 4.5, 38.2, 1),
    turmspitze(s, 4.5, 61.1, 0.25, 1.5, 0.5),
  ];
}

/**
 * The nave begins at 9, the tower's right edge; the tower's cornice reaches 9.2 and so must come
 * second.
 */
export const zeichneAuenkircheWilmersdorf: Zeichnung = (s, licht) => reihe(schiff(s, licht), turm(s, licht));
