// St. Johannis in Lüneburg. Der Helm steht wirklich schief.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import type { Zeichnung } from "../eintrag.ts";
import {
  BACKSTEIN_DUNKEL,
  BACKSTEIN_HELL,
  gurte,
  kantengiebel,
  kirchenfenster,
  lanzetten,
  schallarkaden,
  seitenschatten,
  steinsockel,
  strebenreihe,
  WERKSTEIN_DUNKEL,
  ziegelwand,
} from "./backsteingotik.ts";

/**
 * Tip of the helm as x and y. The helm's base runs from 0.6 to 11.4 with its middle at 6, so the
 * tip leans 1.1 to the right. Surface, shadow, ridge lines and cross all use this point and move
 * with it.
 */
const SPITZE: Punkt = [7.1, 108];
const GAUBENWANGE = "#5f8a77";

/**
 * The dormers follow the roof they sit on, and the lower row is longer than the upper because the
 * roof narrows.
 */
function halle(s: Massstift, licht: string): Bildteil {
  // Eight buttresses frame seven windows at a common step of 7.9. The frieze of small arches
  // divides the 58 units of wall into 40 fields of 1.45, each with an arch 0.9 wide in its middle;
  // it is left out at detail level 0.
  return [
    zeichneDachflaeche(s, 12, 69.6, 16, 18, FARBE.kupfer, { ueber: 0.4, walmR: 9, art: "falz" }),
    zeichneGaubenreihe(s, 15, 63, 20, 5, FARBE.kupfer, licht, { w: 1.6, h: 1.7, wange: GAUBENWANGE }),
    zeichneGaubenreihe(s, 20, 58, 26, 3, FARBE.kupfer, licht, { wange: GAUBENWANGE }),
    ziegelwand(s, 12, 70, 0, 16),
    kirchenfenster(s, achsen(14.6, 7.9, 7), 3.6, 4, 10, licht, 3),
    s.fein > 0 && je(feldmitten(12, 70, 40), (x) => s.spitz(x - 0.45, 14.1, 0.9, 1.2, BACKSTEIN_DUNKEL)),
    strebenreihe(s, achsen(12.9, 7.9, 8), 1.3, 14, 0),
    gurte(s, 12, 70, [2.6, 15.5]),
  ];
}

/**
 * Takes no light colour: the nine tall lancets are filled with dark brick and read as blind
 * niches. Their rows start at 9, 20 and 31, and a light band runs 0.8 below each.
 */
function turm(s: Massstift): Bildteil {
  return [
    ziegelwand(s, 0, 12, 0, 48),
    zeichnePortal(s, 6, 0, 3, 6.4, { art: "spitz", stein: WERKSTEIN_DUNKEL }),
    lanzetten(s, [1.4, 5.2, 9], [9, 20, 31], 1.6, 8, BACKSTEIN_DUNKEL),
    je([8.2, 19.2, 30.2], (y) => s.kasten(0, y, 12, 0.4, BACKSTEIN_HELL)),
    schallarkaden(s, [1.6, 8.2], 40, 2.2, 6.4),
    uhr(s, 6, 43.5, 1.2),
    seitenschatten(s, 12, 3, 0, 48),
    gurte(s, 0, 12, [47.6]),
  ];
}

function schieferHelm(s: Massstift): Bildteil {
  // The niches follow the gable's slope: x is the left edge, x + 0.9 the middle, and the height
  // shrinks by 1.2 for each unit away from the tower axis at 6. So x = 5.1 gives 8, while 2.2 and
  // 8 both give 4.52. The lower limit of 3 matters only for niches further out.
  const blende = (x: number) => s.spitz(x, 48.8, 1.8, Math.max(3, 8 - 1.2 * Math.abs(x + 0.9 - 6)), BACKSTEIN_DUNKEL);
  // The gable stands upright on the tower and hides the foot of the leaning helm, so it must come
  // after the helm, its shadow and its ridge lines. The niches then lie on the gable.
  return [
    alsDach(s.eck(ecken([0.6, 48], [11.4, 48], SPITZE), FARBE.kupfer)),
    s.eck(ecken([8.6, 48], [11.4, 48], SPITZE), FARBE.schatten, false),
    s.fein > 0 &&
      s.striche(
        [3.4, 8.6].map((x): Linie => [x, 48, ...SPITZE]),
        FARBE.kupferDunkel,
        0.15,
      ),
    kantengiebel(s, 0, 12, 48, 10, BACKSTEIN_HELL),
    je([2.2, 5.1, 8], blende),
    zeichneTurmkreuz(s, ...SPITZE, 1.8),
  ];
}

/**
 * The hall comes first because the tower's shadow at 12 falls on its wall. The helm sits on the
 * tower top at 48, and the plinth runs under both from 0 to 70.
 */
export const zeichneStJohannisLueneburg: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), turm(s), schieferHelm(s), steinsockel(s, 0, 70));
