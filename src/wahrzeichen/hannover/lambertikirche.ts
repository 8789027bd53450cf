// Die Lambertikirche in Oldenburg in ihrem neugotischen Mantel.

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
  gurte,
  kantengiebel,
  kirchenfenster,
  kupferhelm,
  lanzetten,
  schallarkaden,
  seitenschatten,
  steinsockel,
  strebenreihe,
  WERKSTEIN_DUNKEL,
  zeichneGiebelfeld,
  ziegelwand,
} from "./backsteingotik.ts";

/**
 * The small gables stand on the top of the wall at 18 and rise in front of the roof, hence their
 * place after it. Windows, buttresses and gables all repeat at a step of 6.2, so a new bay width
 * has to be changed in three places.
 */
function schiff(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 10, 42, 18, 10, FARBE.schiefer, { ueber: 0, walmL: 5, walmR: 5, art: "schiefer" }),
    ziegelwand(s, 10, 42, 0, 18),
    kirchenfenster(s, [17, 23.2, 29.4], 3, 3.2, 12, licht),
    strebenreihe(s, achsen(16, 6.2, 4), 1, 17, 2.5),
    [20.3, 26.5, 32.7].map((x) => [
      zeichneGiebelfeld(s, x - 2.4, x + 2.4, 18, 4.4, BACKSTEIN),
      s.kreis(x, 19.5, 0.7, licht),
    ]),
    gurte(s, 10, 42, [17.5]),
  ];
}

/**
 * A tower 5.5 wide, positioned by its left edge; everything else follows from x0. With x0 = 37 it
 * ends at 42.5, which is also where the plinth ends.
 */
function eckturm(s: Massstift, x0: number, licht: string): Bildteil {
  const [x1, mitte] = [x0 + 5.5, x0 + 2.75];
  // The lancet is placed by its left edge, so half its width of 1.4 is taken off the middle. The
  // helm climbs 20 from 26, which sets the cross at 46; a taller helm needs a higher cross.
  return [
    ziegelwand(s, x0, x1, 0, 26),
    seitenschatten(s, x1, 1.6, 0, 26),
    lanzetten(s, [mitte - 0.7], [9, 17], 1.4, 5, licht),
    gurte(s, x0, x1, [25.6]),
    eckfialen(s, [x0 + 0.3, x1 - 0.3], 26, 3),
    kupferhelm(s, x0 + 0.5, x1 - 0.5, 26, 20),
    zeichneTurmkreuz(s, mitte, 46, 1.4),
  ];
}

/**
 * Everything is centred on x = 5. The two arcades, for example, span 1.7 to 4.3 and 5.7 to 8.3,
 * leaving equal margins within the width of 10.
 */
function hauptturm(s: Massstift, licht: string): Bildteil {
  // The helm comes before the gable and the clock, because these stand in front of its foot. It
  // ends at 52 + 32 = 84, the base of the cross. The string courses at 10, 21 and 35 keep clear of
  // the windows, which run from 12 to 20 and from 24 to 32.
  return [
    ziegelwand(s, 0, 10, 0, 52),
    seitenschatten(s, 10, 2.8, 0, 52),
    zeichnePortal(s, 5, 0, 3, 6.4, { art: "spitz", stufen: 3, stein: WERKSTEIN_DUNKEL }),
    je([12, 24], (y) => kirchenfenster(s, [3.6], y, 2.8, 8, licht)),
    schallarkaden(s, [1.7, 5.7], 38, 2.6, 10),
    gurte(s, 0, 10, [10, 21, 35, 51.6]),
    kupferhelm(s, 0.4, 9.6, 52, 32),
    kantengiebel(s, 1.4, 8.6, 52, 6.5),
    uhr(s, 5, 54.4, 1.3),
    eckfialen(s, [0.5, 9.5], 52, 4, 0.8),
    zeichneTurmkreuz(s, 5, 84, 2.2),
  ];
}

/**
 * The corner tower at 9.5 reaches 0.5 behind the main tower, so the main tower has to follow it.
 * Both corner towers in turn cover the ends of the nave, and the plinth closes the foot of all of
 * them.
 */
export const zeichneLambertikirche: Zeichnung = (s, licht) =>
  reihe(
    schiff(s, licht),
    [9.5, 37].map((x) => eckturm(s, x, licht)),
    hauptturm(s, licht),
    steinsockel(s, 0, 42.5),
  );
