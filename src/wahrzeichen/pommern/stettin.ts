// Die Jakobikirche in Stettin mit ihrem neuen, sehr hohen Helm.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { MARK_SCHIEFER, spitzportal, zeichneKirchenschiff, ziegelwand } from "../bausteine/backstein.ts";
import { fialen, turmspitze, ziegelgiebel, ziegelstaffel } from "../brandenburg/bekroenung.ts";
import { glocken, gurte, masswerk, spitzbogenfries, streben, westturm } from "../brandenburg/wand.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * x is the left edge of a chapel 8 wide. The window starts at x + 2.6 and is 2.8 wide, which
 * leaves 2.6 on either side.
 */
function kapelle(s: Massstift, licht: string, x: number): Bildteil {
  return [
    ziegelwand(s, x, x + 8, 0, 9),
    ziegelstaffel(s, x, x + 8, 9, 4.6, 3),
    masswerk(s, licht, [x + 2.6], 2, 2.8, 5.4),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  // The front is filled from below without overlaps: windows 12 to 24 and 27 to 39, frieze 41 to
  // 47, bell openings 48 to 56, cornice at 58. Pinnacles, gables and helm share the foot 58.6, the
  // top of that cornice. The helm's 57.6 leads to 116.2, where the tip is set.
  return [
    westturm(s, 16, 58, 3),
    spitzportal(s, 8, 4, 8, 4),
    streben(s, [0.8, 15.2], 1.6, 54, { fiale: 3, stufen: 4 }),
    je([12, 27], (y) => masswerk(s, licht, [5.8], y, 4.4, 12, 3)),
    spitzbogenfries(s, 1.5, 14.5, 41, 6, 5),
    glocken(s, [3.4, 9], 48, 3.6, 8),
    gurte(s, -0.3, 16.3, [58], 0.6, 0.2),
    fialen(s, [1.2, 5.4, 10.6, 14.8], 0.9, [58.6, 64.6, 68.4]),
    ziegelgiebel(s, [2, 8], 6, 58.6, 6.4),
    zeichneTurmhelm(s, 2.6, 13.4, 58.6, 57.6, MARK_SCHIEFER),
    turmspitze(s, 8, 116.2, 0.35, 2, 0.6, 0.4),
  ];
}

/**
 * The chapels start at 22, 31.6, 41.2, 50.8, 60.4 and 70, so the last ends at 78, like the wall
 * behind them. That wall is 13.6 high, matching the chapel gables at 9 + 4.6; it shows in the gaps
 * of 1.6.
 */
export const zeichneJakobiStettin: Zeichnung = (s, licht) =>
  reihe(
    zeichneKirchenschiff(s, licht, 15, 88, 22, 47, { walmR: 14, fenster: 9 }),
    ziegelwand(s, 22, 78, 0, 13.6),
    achsen(22, 9.6, 6).map((x) => kapelle(s, licht, x)),
    turm(s, licht),
  );
