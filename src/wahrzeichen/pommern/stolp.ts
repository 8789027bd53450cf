// Die Marienkirche in Stolp: Blendgiebel auf dem Seitenschiff, auf dem Turm zwei Schieferhauben.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import {
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  zeichneHaube,
  zeichneKirchenschiff,
  zeichnePfostenfenster,
  zeichneTurmschaft,
} from "../bausteine/backstein.ts";
import { nadel } from "../bausteine/bauglieder.ts";
import { turmspitze, ziegelstaffel } from "../brandenburg/bekroenung.ts";
import { gurte, hochschiff, masswerk } from "../brandenburg/wand.ts";
import type { Zeichnung } from "../eintrag.ts";

function langhaus(s: Massstift, licht: string): Bildteil {
  // The aisle hides the feet of the upper windows, which start at 12.4 under a roof reaching 15.
  // The gables stand at 16, 29, 42 and 55; the brick strip from 9 to 10.6 beneath each one breaks
  // through the eaves at 10, so the gable grows out of the wall.
  return [
    hochschiff(s, 12, 70, 10, 20, 14, 8),
    masswerk(s, licht, achsen(15, 6.4, 8), 12.4, 2.2, 6),
    zeichneKirchenschiff(s, licht, 12, 70, 10, 15, { fenster: 8 }),
    achsen(16, 13, 4).map((x) => [s.feld(x, x + 7, 9, 10.6, MARK_ZIEGEL), ziegelstaffel(s, x, x + 7, 10.6, 4, 3)]),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  // Above the cornice the heights add up: 50.6 + 6 = 56.6, + 4 = 60.6, + 3 = 63.6, + 7 = 70.6.
  // Each hood also narrows to the width of what it carries, 3 for the lantern and 0.8 for the
  // needle.
  return [
    zeichneTurmschaft(s, licht, 0, 12, 50, { geschosse: 4 }),
    gurte(s, -0.3, 12.3, [50], 0.6, 0.2),
    zeichneHaube(s, -0.2, 12.2, 50.6, 6, 3, MARK_SCHIEFER),
    zeichnePfostenfenster(s, 6, 56.6, 3, 4, MARK_SCHIEFER, MARK_ZIEGEL_HELL),
    zeichneHaube(s, 3.8, 8.2, 60.6, 3, 0.8, MARK_SCHIEFER),
    nadel(s, 6, 0.8, 63.6, 7, MARK_SCHIEFER),
    turmspitze(s, 6, 70.6, 0.3, 1.2),
  ];
}

export const zeichneMarienStolp: Zeichnung = (s, licht) => reihe(langhaus(s, licht), turm(s, licht));
