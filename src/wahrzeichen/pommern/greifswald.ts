// Der Dom St. Nikolai in Greifswald: Kupferdach, auf dem Turm zwei Zwiebeln und eine Nadel.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  baender,
  MARK_KUPFER,
  MARK_ZIEGEL,
  zeichneKirchenschiff,
  zeichnePfostenfenster,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import { dachreiter, turmspitze, zwiebel } from "../brandenburg/bekroenung.ts";
import { gurte, masswerk, spitzbogenfries } from "../brandenburg/wand.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#ebe5d6";

function langhaus(s: Massstift, licht: string): Bildteil {
  // The windows start at 16, below the top of the aisle roof at 19, so the aisle must come after
  // them to hide their feet. They end at 25.4, the upper edge of the stone strip, where the frieze
  // begins.
  return [
    zeichneDachflaeche(s, 14, 80, 28, 15, MARK_KUPFER, { ueber: 0.3, walmR: 9, art: null }),
    ziegelwand(s, 14, 80, 14, 28),
    masswerk(s, licht, achsen(17, 6.4, 10), 16, 2.4, 9.4, 2, STEIN),
    spitzbogenfries(s, 14.5, 79.5, 25.4, 1.6, 28),
    s.feld(14, 80, 25, 25.4, STEIN),
    zeichneKirchenschiff(s, licht, 14, 80, 14, 19, { fenster: 9, stein: STEIN }),
    dachreiter(s, 57, 2, [41, 44, 51], 0.4, MARK_KUPFER),
  ];
}

/**
 * x is the centre line. The shaft starts at 56.6, on top of the cornice that turm draws from 56
 * with a height of 0.6.
 */
function ecktuermchen(s: Massstift, x: number): Bildteil {
  // zeichneKuppel returns more than a picture; only its t goes into the drawing.
  return [
    s.feld(x - 0.7, x + 0.7, 56.6, 62, MARK_ZIEGEL),
    zeichneKuppel(s, x, 62, 1.6, 1.4, MARK_KUPFER, { rippen: 0 }).t,
    s.eck(dreieck(x - 0.2, x + 0.2, 63.3, 2.1), MARK_KUPFER),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  // The three friezes are 11.75 apart, and each has its band 6.2 above its foot: 12 gives 18.2.
  // The narrower upper stage ends at 64, where zwiebeln takes over.
  return [
    zeichneTurmschaft(s, licht, 0, 14, 56, { geschosse: 4, stein: STEIN }),
    [12, 23.75, 35.5].map((y) => [spitzbogenfries(s, 1, 13, y, 5, 5), baender(s, 1.6, 12.4, [y + 6.2], 0.5, STEIN)]),
    gurte(s, -0.3, 14.3, [56], 0.6, 0.2, STEIN),
    [0.9, 13.1].map((x) => ecktuermchen(s, x)),
    s.feld(2.6, 11.4, 56.6, 64, MARK_ZIEGEL),
    schattiere(s, 9.4, 11.4, 56.6, 64),
    uhr(s, 7, 60.4, 1.6),
  ];
}

function zwiebeln(s: Massstift): Bildteil {
  // The heights form a chain in which every main part starts where the one below ends: 64 + 8 =
  // 72, + 4.4 = 76.4, + 4.4 = 80.8, + 3 = 83.8, + 14.77 = 98.57. Changing one height means moving
  // everything above it. The two plain rectangles fill the necks of the onions, so that the
  // lanterns stand on a broad base.
  return [
    zwiebel(s, 7, 64, 9, 8, MARK_KUPFER, 1.1),
    s.feld(5.1, 8.9, 69.4, 72, MARK_KUPFER),
    zeichnePfostenfenster(s, 7, 72, 3, 4.4, MARK_KUPFER, STEIN),
    zwiebel(s, 7, 76.4, 3.6, 4.4, MARK_KUPFER, 1.1),
    s.feld(5.9, 8.1, 79.2, 80.8, MARK_KUPFER),
    zeichnePfostenfenster(s, 7, 80.8, 1.6, 3, MARK_KUPFER, STEIN),
    nadel(s, 7, 1.2, 83.8, 14.77, MARK_KUPFER),
    turmspitze(s, 7, 98.57, 0.3, 1),
  ];
}

export const zeichneNikolaiGreifswald: Zeichnung = (s, licht) => reihe(langhaus(s, licht), turm(s, licht), zwiebeln(s));
