// Die Stadt- und Hauptkirche in Guben mit ihrem Zinnenturm.

import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  zeichneKirchenschiff,
  zeichnePfostenfenster,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, ziegelstaffel } from "./bekroenung.ts";
import { masswerk } from "./wand.ts";

/**
 * Sets a gabled chapel before the nave and a battlemented tower at its left end. The chapel's span
 * 36 to 45 is repeated as vorbauten in the nave call and has to match it. The nave begins at 12,
 * the tower's right edge.
 */
function kapelle(s: Massstift, licht: string): Bildteil {
  return [ziegelwand(s, 36, 45, 0, 13), ziegelstaffel(s, 36, 45, 13, 7, 4), masswerk(s, licht, [39.2], 3, 2.6, 7)];
}

function turm(s: Massstift, licht: string): Bildteil {
  // The small structure on top is centred on 6 and stacked without gaps: the slate block ends at
  // 49.2, the window stage at 51.2, and the triangle closes it at 53. A new shaft height would
  // shift all these numbers, which are written out separately.
  return [
    zeichneTurmschaft(s, licht, 0, 12, 47, { geschosse: 4 }),
    zeichneZinnen(s, -0.3, 12.3, 47, 1.8, 1, MARK_ZIEGEL),
    fialen(s, [0.7, 11.3], 1.4, [47, 50, 51.8]),
    s.feld(4.2, 7.8, 47, 49.2, MARK_SCHIEFER),
    zeichnePfostenfenster(s, 6, 49.2, 2, 2, MARK_SCHIEFER, MARK_ZIEGEL_HELL),
    alsDach(s.eck(dreieck(4.6, 7.4, 51.2, 1.8), MARK_SCHIEFER)),
  ];
}

export const zeichneStadtkircheGuben: Zeichnung = (s, licht) =>
  reihe(
    zeichneKirchenschiff(s, licht, 12, 64, 16, 34, { walmR: 9, fenster: 7, vorbauten: [[36, 45]] }),
    kapelle(s, licht),
    turm(s, licht),
  );
