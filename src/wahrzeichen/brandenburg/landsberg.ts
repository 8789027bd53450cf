// Die Marienkirche in Landsberg an der Warthe: ein gedrungener Turm mit Walmdach und kleiner Laterne.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import {
  MARK_DACH,
  MARK_SCHIEFER,
  zeichneHaube,
  zeichneKirchenschiff,
  zeichnePfostenfenster,
  zeichneTurmschaft,
} from "../bausteine/backstein.ts";
import { goldkreuz } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { stange } from "./bekroenung.ts";

/**
 * Combines a nave, a plain tower shaft and a roof with a small lantern, painted in that order. The
 * shaft is 13 wide and 39 high, and the roof repeats this as its axis 6.5 and its base height 39,
 * so these values belong together.
 */
const PUTZ = "#e7e0cf";

function turmdach(s: Massstift): Bildteil {
  // The roof narrows from 13.4 to 7 around 6.5, so its right edge runs from 13.2 at the foot to 10
  // at the top, and the shading uses exactly these corners. The plaster block begins at 44.4,
  // slightly below the roof's top at 44.6, to avoid a gap. Above it each piece starts where the
  // last one ends.
  return [
    alsDach(s.eck(trapez(6.5, 13.4, 7, 39, 44.6), MARK_DACH)),
    s.eck(ecken([9, 39], [10, 44.6], [13.2, 39]), "#00000020", false),
    s.feld(4.6, 8.4, 44.4, 46.2, PUTZ),
    zeichneHaube(s, 4, 9, 46.2, 2.4, 1.6, MARK_SCHIEFER),
    zeichnePfostenfenster(s, 6.5, 48.6, 1.8, 2, MARK_SCHIEFER, PUTZ),
    zeichneKuppel(s, 6.5, 50.6, 1.8, 1, MARK_SCHIEFER, { rippen: 0 }).t,
    stange(s, 6.5, 0.16, 51.6, 52.2),
    goldkreuz(s, 6.5, 52.1, 0.9),
  ];
}

export const zeichneMarienLandsberg: Zeichnung = (s, licht) =>
  reihe(
    zeichneKirchenschiff(s, licht, 13, 62, 16, 33, { walmR: 9, fenster: 7 }),
    zeichneTurmschaft(s, licht, 0, 13, 39),
    turmdach(s),
  );
