// Der Loschenturm am Neuen Hafen von Bremerhaven, gebaut wie ein Kirchturm.

import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneBalustrade } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import {
  BACKSTEIN_DUNKEL,
  BACKSTEIN_HELL,
  eckfialen,
  kirchenfenster,
  lanzetten,
  seitenschatten,
  steinsockel,
  WERKSTEIN,
  WERKSTEIN_DUNKEL,
  zeichneGiebelfeld,
  ziegelwand,
} from "./backsteingotik.ts";

/**
 * Axis of the shaft, halfway between its edges 4.5 and 12. The keeper's house does not depend on
 * it.
 */
const MITTE = 8.25;

/**
 * The house begins at 12, where the shaft ends. Its lancets are spread so that two stand on either
 * side of the entrance, clear of its edges at 17.3 and 23.7.
 */
function waerterhaus(s: Massstift, licht: string): Bildteil {
  // The entrance bay has its own axis at 20.5, shared by the portal, the window and the top
  // pinnacle. That pinnacle starts at 14.6, a little below the gable tip at 15, so the two join.
  // The bay is listed after the house wall to lie in front of it.
  const eingang = [
    s.feld(17.3, 23.7, 0, 10, BACKSTEIN_HELL),
    zeichneGiebelfeld(s, 17.3, 23.7, 10, 5, BACKSTEIN_HELL),
    zeichnePortal(s, 20.5, 0, 1.8, 3.4, { art: "spitz", stufen: 1, stein: WERKSTEIN_DUNKEL }),
    kirchenfenster(s, [19.4], 5.4, 2.2, 5, licht),
    eckfialen(s, [17.3, 23.7], 10, 2.4, 0.55),
    eckfialen(s, [20.5], 14.6, 2, 0.5),
  ];
  return [
    zeichneDachflaeche(s, 12, 28, 9, 4.4, FARBE.schiefer, { ueber: 0, art: "schiefer" }),
    ziegelwand(s, 12, 28, 0, 9),
    lanzetten(s, [13, 15.2, 24.3, 26.2], [3], 1.1, 3.8, licht),
    eingang,
  ];
}

/**
 * The narrow upper storey comes first, because the gables and corner strips of the lower shaft
 * stand in front of its foot at 27.
 */
function schaft(s: Massstift, licht: string): Bildteil {
  // Strips and gables divide the width without a gap: 4.5 to 5.3, 5.3 to 8.25, 8.25 to 11.2 and
  // 11.2 to 12. A change to one width must be balanced by its neighbours. The strips end at 28,
  // one unit above the wall.
  return [
    ziegelwand(s, 5.95, 10.55, 27, 33.6),
    lanzetten(s, [6.7, 8.8], [30], 1, 2.8, FARBE.loch),
    ziegelwand(s, 4.5, 12, 0, 27),
    s.spitz(MITTE - 0.9, 0, 1.8, 3.6, FARBE.tuer, true),
    lanzetten(s, [MITTE - 0.5], [6, 11, 16, 21], 1, 3, licht),
    je([5.3, MITTE], (x) => zeichneGiebelfeld(s, x, x + 2.95, 27, 2.6, BACKSTEIN_HELL)),
    je([4.5, 11.2], (x) => s.kasten(x, 0, 0.8, 28, BACKSTEIN_DUNKEL)),
    seitenschatten(s, 12, 2, 0, 27),
  ];
}

function laterne(s: Massstift): Bildteil {
  // The dome returns both its drawing, t, and the height of its tip, spitze. The knob uses that
  // height and so follows when the dome is changed.
  const haube = zeichneKuppel(s, MITTE, 36.6, 3, 2, FARBE.kupfer);
  // The gallery slab ends at 34, where lantern and railing start; the lantern ends at 36.6, where
  // the dome starts. The railing follows the lantern because it runs in front of it. The two bars
  // at 0.43 from the axis split the width of 2.6 into three nearly equal panes.
  return [
    s.kasten(MITTE - 2.9, 33.6, 5.8, 0.4, WERKSTEIN),
    s.kasten(MITTE - 1.3, 34, 2.6, 2.6, "#e8e2c4"),
    s.fein > 0 && s.striche(senkrechte([MITTE - 0.43, MITTE + 0.43], 34, 36.6), FARBE.eisen, 0.1),
    zeichneBalustrade(s, MITTE - 2.8, MITTE + 2.8, 34, 0.9, FARBE.eisen),
    haube.t,
    zeichneTurmknauf(s, MITTE, haube.spitze, 0.25, FARBE.gold, 0.6),
  ];
}

/**
 * The yard ends at 4.5, the left edge of the shaft, and so appears fixed to it. A thinner line
 * hangs down 1.5 near its outer end.
 */
const signalrah = (s: Massstift): Bildteil => [
  s.strich(0.3, 20, 4.5, 20, FARBE.eisen, 0.25),
  s.strich(0.8, 20, 0.8, 18.5, FARBE.eisen, 0.12),
];

/**
 * The shaft follows the house so that its shadow at 12 falls on the house wall. The plinth runs
 * beneath both, from 4.5 to 28.
 */
export const zeichneLeuchtturmBremerhaven: Zeichnung = (s, licht) =>
  reihe(waerterhaus(s, licht), schaft(s, licht), laterne(s), signalrah(s), steinsockel(s, 4.5, 28));
