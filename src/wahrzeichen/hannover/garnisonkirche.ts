// Die Marinegarnisonkirche in Wilhelmshaven: ein Kreuz mit dem Turm über der Vierung.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";
import {
  BACKSTEIN,
  eckfialen,
  kantengiebel,
  kirchenfenster,
  kupferhelm,
  schallarkaden,
  seitenschatten,
  steinsockel,
  strebenreihe,
  WERKSTEIN_DUNKEL,
  zeichneGiebelfeld,
  ziegelwand,
} from "./backsteingotik.ts";

/**
 * Roof before wall, and wall before windows and buttresses, since later entries lie over earlier
 * ones. The nave roof runs on to 35 although its wall ends at 23; the gap from 23 to 35 is closed
 * by querhaus.
 */
function schiffUndChor(s: Massstift, licht: string): Bildteil {
  // The four buttress axes come from start, step and count: 1.3, 7.3, 13.3 and 19.3. Their step of
  // 6 matches that of the windows at 3, 9 and 15, so change both together.
  return [
    zeichneDachflaeche(s, 0.5, 35, 13, 11, FARBE.ziegel, { ueber: 0.4 }),
    ziegelwand(s, 0.5, 23, 0, 13),
    kirchenfenster(s, [3, 9, 15], 3, 2.6, 8, licht),
    strebenreihe(s, achsen(1.3, 6, 4), 1, 11.5, 0),
    zeichneDachflaeche(s, 35, 47, 12, 9, FARBE.ziegel, { ueber: 0.4, walmR: 6 }),
    ziegelwand(s, 35, 47, 0, 12),
    kirchenfenster(s, [38.2, 42.8], 3, 2.4, 7.4, licht),
    seitenschatten(s, 47, 1.6, 0, 12),
  ];
}

/**
 * The wall starts at 20, below the roof ridge at 13 + 11 = 24, so that no gap opens between roof
 * and tower. The helm rises 22 from 32, which puts the cross at 54.
 */
function vierungsturm(s: Massstift): Bildteil {
  // Gable centres 27 and 31 with a half width of 2 give 25 to 29 and 29 to 33, filling the tower
  // width exactly. They follow the helm because they stand in front of its foot.
  return [
    ziegelwand(s, 25, 33, 20, 32),
    schallarkaden(s, [26.2, 30], 25, 1.8, 5.6),
    seitenschatten(s, 33, 2, 22, 32),
    kupferhelm(s, 25.8, 32.2, 32, 22),
    [27, 31].map((x) => [zeichneGiebelfeld(s, x - 2, x + 2, 32, 3.5, BACKSTEIN), uhr(s, x, 33.1, 0.8)]),
    eckfialen(s, [25, 33], 32, 3.4),
    zeichneTurmkreuz(s, 29, 54, 1.6),
  ];
}

/**
 * Stands on the tower's axis, as 23 to 35 has its middle at 29, and its gable reaches 15 + 9 = 24,
 * the height of the nave ridge.
 */
function querhaus(s: Massstift, licht: string): Bildteil {
  // The stair tower straddles the right wall edge at 35, so it must come after that wall in the
  // list below. Its helm overhangs the shaft by 0.2 on both sides.
  const treppenturm = [
    s.feld(34.4, 36.8, 0, 21, BACKSTEIN),
    je([5, 11, 17], (y) => s.kasten(35.4, y, 0.4, 1.6, FARBE.loch, false)),
    kupferhelm(s, 34.2, 37, 21, 7),
  ];
  return [
    ziegelwand(s, 23, 35, 0, 15),
    kantengiebel(s, 23, 35, 15, 9),
    kirchenfenster(s, [26.8], 3.5, 4.4, 13, licht, 3),
    zeichnePortal(s, 29, 0, 1.6, 2.8, { art: "spitz", stufen: 1, stein: WERKSTEIN_DUNKEL }),
    treppenturm,
  ];
}

/**
 * The order is from back to front: the transept hides the lower part of the crossing tower, and
 * the plinth covers the foot of the walls from 0.5 to 47.
 */
export const zeichneGarnisonkircheWilhelmshaven: Zeichnung = (s, licht) =>
  reihe(schiffUndChor(s, licht), vierungsturm(s), querhaus(s, licht), steinsockel(s, 0.5, 47));
