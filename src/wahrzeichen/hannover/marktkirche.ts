// Die Marktkirche in Hannover: eine Halle unter riesigem Dach, der Turm wiederholt sich im Kleinen auf seiner Spitze.

import { achsen, aufKreis, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneWetterhahn } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { linienzug } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import {
  BACKSTEIN_DUNKEL,
  gurte,
  kantengiebel,
  kirchenfenster,
  lanzetten,
  schallarkaden,
  seitenschatten,
  steinsockel,
  strebenreihe,
  WERKSTEIN,
  WERKSTEIN_DUNKEL,
  zeichneGiebelfeld,
  ziegelwand,
} from "./backsteingotik.ts";

const SCHIEFERKANTE = "#3a3d42";

/**
 * A ring holding a six-pointed star made of two triangles. At detail level 0 the ring remains
 * alone.
 */
function zeichneKreiszeichen(s: Massstift, x: number, y: number, r: number, farbe: string): Bildteil {
  // Four angles a third of a turn apart: the fourth lands on the first again, which closes the
  // triangle when linienzug joins the points. Starting at a quarter turn and at minus a quarter
  // turn gives two opposed triangles. With r = 3.2 the corners lie about 2.75 from the centre,
  // inside the ring.
  const dreieckAb = (winkel: number) => achsen(winkel, (2 * Math.PI) / 3, 4).map((w) => aufKreis(x, y, 0.86 * r, w));
  return [
    s.ring(x, y, r, farbe, 0.25),
    s.fein > 0 && s.striche([Math.PI / 2, -Math.PI / 2].map(dreieckAb).flatMap(linienzug), farbe, 0.18),
  ];
}

/**
 * The roof rises 26 above a wall of 19, up to 45. Its hip is on the left only, since the right end
 * meets the tower at 50.5.
 */
function halle(s: Massstift, licht: string): Bildteil {
  // Seven buttresses frame six windows: both rows use the step 7.6, starting at 2.1 and 4.7. The
  // last window starts at 42.7, the last buttress stands at 47.7.
  return [
    zeichneDachflaeche(s, 0.5, 50.5, 19, 26, FARBE.ziegel, { ueber: 0.4, walmL: 9 }),
    ziegelwand(s, 0.5, 50.5, 0, 19),
    kirchenfenster(s, achsen(4.7, 7.6, 6), 3.5, 3.4, 12.5, licht, 3),
    strebenreihe(s, achsen(2.1, 7.6, 7), 1.4, 18, 2.8),
    s.feld(0.5, 3.5, 0, 19, "#00000014", false),
    gurte(s, 0.5, 50.5, [18.4]),
  ];
}

/**
 * The slate body behind the gable is drawn here, before the wall, and reaches from 53.8 to 76.2.
 * It overlaps the wall top at 54 by 0.2 and projects 0.3 on both sides. turmgiebel later covers
 * its front.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.kasten(50.2, 53.8, 11.6, 22.4, FARBE.schiefer),
    ziegelwand(s, 50.5, 61.5, 0, 54),
    zeichneEckquaderpaar(s, 50.5, 61.5, 0.8, 54, WERKSTEIN),
    seitenschatten(s, 61.5, 3, 0, 54),
    gurte(s, 50.5, 61.5, [18, 30, 42]),
    zeichneRundbogenfenster(s, 55.1, 21, 1.8, 6, licht, WERKSTEIN_DUNKEL, { sprossen: false }),
    lanzetten(s, [52.1, 55.2, 58.3], [32.5], 1.6, 8, FARBE.loch),
    schallarkaden(s, [51.9, 55.1, 58.3], 44, 1.8, 8),
    gurte(s, 50.5, 61.5, [53.6]),
  ];
}

/**
 * Needs the slate body from turm behind it. The edge strips lie on that body's outer edges, 50.2
 * and 61.8, while the gable rises between them from 54 to 77. The circle sits on the tower axis at
 * 56.
 */
function turmgiebel(s: Massstift): Bildteil {
  return [
    je([50.2, 60.9], (x) => s.feld(x, x + 0.9, 53.8, 77, BACKSTEIN_DUNKEL)),
    s.kasten(50.2, 76.1, 11.6, 0.5, SCHIEFERKANTE, false),
    kantengiebel(s, 50.5, 61.5, 54, 23),
    zeichneKreiszeichen(s, 56, 64, 3.2, WERKSTEIN),
    lanzetten(s, [52.6, 58.2], [57], 1.2, 4, FARBE.loch),
  ];
}

/**
 * Starts at 76, just below the gable tip at 77, so it grows out of the roof without a gap. The
 * drawing order matters again at the top: the helm begins at 83, within the small gable that ends
 * at 85, and lies over it. It ends at 97, where the weathercock stands.
 */
function dachreiter(s: Massstift): Bildteil {
  return [
    s.feld(54.4, 57.6, 76, 82, FARBE.schiefer),
    s.feld(56.4, 57.6, 76, 82, FARBE.schatten, false),
    zeichneGiebelfeld(s, 54.4, 57.6, 82, 3, FARBE.schiefer),
    s.striche(linienzug(ecken([54.4, 82], [56, 85], [57.6, 82])), SCHIEFERKANTE, 0.12),
    zeichneTurmhelm(s, 54.9, 57.1, 83, 14, FARBE.schiefer, { art: "schiefer" }),
    zeichneWetterhahn(s, 56, 97, 1.6),
  ];
}

/**
 * Each part builds on the one before: the tower overlaps the end of the hall, the gable covers the
 * tower's slate body, and the ridge turret stands before the gable tip.
 */
export const zeichneMarktkircheHannover: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), turm(s, licht), turmgiebel(s), dachreiter(s), steinsockel(s, 0.5, 61.5));
