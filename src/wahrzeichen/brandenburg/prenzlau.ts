// Die Marienkirche in Prenzlau von Osten: der große Schaugiebel, dahinter die beiden Türme.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, gespiegelt } from "../../zeichnen/stift/weg.ts";
import { MARK_DACH, MARK_ZIEGEL, MARK_ZIEGEL_HELL, ziegelwand } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, ziegelgiebel } from "./bekroenung.ts";
import { blenden, masswerk, sockel, streben } from "./wand.ts";

/**
 * Left half of the stepped gable, listed from the foot up to the apex. The last point has to lie
 * on the axis 20.5 about which the outline is mirrored, or the two halves would not meet; the foot
 * at 15.8 then returns at 25.2.
 */
const SUEDGIEBEL = ecken(
  [15.8, 54],
  [16.4, 54],
  [16.4, 62],
  [17.4, 62],
  [17.4, 64],
  [18.6, 64],
  [18.6, 66.6],
  [20.5, 68],
);

/**
 * The masonry starts at 22 because the east wall fills everything below that height.
 */
function nordturm(s: Massstift): Bildteil {
  return [
    ziegelwand(s, 1, 10, 22, 52),
    schattiere(s, 8, 10, 22, 52),
    alsDach(s.eck(dreieck(0.8, 10.2, 52, 12), MARK_DACH)),
    je([36, 44], (y) => blenden(s, [4.4], y, 2.2, 6)),
  ];
}

function suedturm(s: Massstift): Bildteil {
  return [
    ziegelwand(s, 16, 25, 22, 54),
    schattiere(s, 23, 25, 22, 54),
    uhr(s, 20.5, 46, 1.2),
    s.eck(gespiegelt(SUEDGIEBEL, 20.5), MARK_ZIEGEL),
    s.fein > 0 && je([56, 60], (y) => blenden(s, [19.4], y, 2.2, 2.8)),
  ];
}

/**
 * The windows are placed by their left edges: 3.2 to 10.8 and 15.2 to 22.8, symmetrical about 13
 * and clear of the three buttresses.
 */
function ostwand(s: Massstift, licht: string): Bildteil {
  return [
    ziegelwand(s, 0, 26, 0, 22),
    sockel(s, 0, 26),
    streben(s, [1.4, 13, 24.6], 1.6, 24, { fiale: 3, stufen: 3 }),
    masswerk(s, licht, [3.2, 15.2], 4, 7.6, 15, 4),
  ];
}

/**
 * The dark triangle shades the right half of the gable, so it must follow the brickwork but
 * precede the ornament.
 */
function schaugiebel(s: Massstift, licht: string): Bildteil {
  const rose = (x: number, y: number, r: number) =>
    zeichneRosenfenster(s, x, y, r, licht, MARK_ZIEGEL_HELL, { speichen: 10 });
  return [
    ziegelgiebel(s, [0], 26, 22, 22),
    s.eck(ecken([13, 22], [13, 44], [26, 22]), "#00000014", false),
    achsen(3.5, 4.75, 5).map((x) => {
      // Height of the slope above 22 at this axis: 22 in the middle, 0 at either edge. At x = 3.5
      // it is 22 * (1 - 9.5 / 13) = 5.92. The pinnacle shaft then ends at 28.92, one above the
      // slope, and the niche would be 1.92 high but is held at the minimum of 2.
      const schraege = 22 * (1 - Math.abs(x - 13) / 13);
      const kopf = 23 + schraege;
      return [
        blenden(s, [x - 1.1], 22.8, 2.2, Math.max(2, schraege - 4)),
        fialen(s, [x], 0.5, [22, kopf, kopf + 1.6], MARK_ZIEGEL_HELL, MARK_ZIEGEL_HELL, 0.15),
      ];
    }),
    // Die Rosen zuletzt, sonst liefen Blenden und Fialen über ihr Glas.
    [rose(13, 33, 3.4), rose(6.4, 27, 2), rose(19.6, 27, 2)],
    s.feld(12.7, 13.3, 44, 45.6, MARK_ZIEGEL_HELL),
    zeichneTurmkreuz(s, 13, 45.4, 1.2),
  ];
}

/**
 * From back to front: the towers first, then the wall and gable that stand before them.
 */
export const zeichneMarienPrenzlau: Zeichnung = (s, licht) =>
  reihe(nordturm(s), suedturm(s), ostwand(s, licht), schaugiebel(s, licht));
