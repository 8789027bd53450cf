// Der Kolberger Dom: zwei Türme, zu einem Block verwachsen, vor der breiten Halle.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import {
  baender,
  MARK_DACH,
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  spitzportal,
  zeichneKirchenschiff,
} from "../bausteine/backstein.ts";
import { turmspitze, ziegelstaffel } from "../brandenburg/bekroenung.ts";
import { blenden, glocken, spitzbogenfries, westturm } from "../brandenburg/wand.ts";
import type { Zeichnung } from "../eintrag.ts";

const GLASUR = "#4f4a44";

function halle(s: Massstift, licht: string): Bildteil {
  // The roof rises from 18 to 42, and both dormer rows, at 23 and 31, must follow it to be seen.
  // The upper row is shorter, as the roof is hipped on the right. The glazed strip ends at 15.3,
  // just under the frieze at 15.4.
  return [
    zeichneKirchenschiff(s, licht, 26, 88, 18, 42, { walmR: 12, fenster: 8 }),
    zeichneGaubenreihe(s, 32, 76, 23, 8, MARK_DACH, licht, { w: 1.2, h: 1, wange: MARK_ZIEGEL_DUNKEL }),
    zeichneGaubenreihe(s, 36, 70, 31, 6, MARK_DACH, licht, { w: 1, h: 0.9, wange: MARK_ZIEGEL_DUNKEL }),
    spitzbogenfries(s, 26.5, 87.5, 15.4, 1.4, 26),
    s.feld(26, 88, 14.8, 15.3, GLASUR),
  ];
}

function westwerk(s: Massstift): Bildteil {
  // The bands at 11, 22 and 32 divide the block, and the blind arches fit between them: 12.6 + 7.4
  // = 20 and 23.6 + 7.4 = 31. The roof outline has peaks at 6.5 and 19.5 and a valley at 13, which
  // the stepped gable from 8 to 18 then covers. The small shaft starts at 48, two metres inside
  // that gable, so no gap shows; the helm follows at 52 and ends at 70, where the tip begins.
  return [
    westturm(s, 26, 42, 5),
    spitzportal(s, 13, 4, 8, 4),
    baender(s, 0, 26, [11, 22, 32], 0.6),
    je([12.6, 23.6], (y) => blenden(s, achsen(2, 3.8, 6), y, 2, 7.4)),
    glocken(s, [7, 11.5, 16], 33.6, 3, 7),
    alsDach(s.eck(ecken([-0.3, 42], [6.5, 50], [13, 42], [19.5, 50], [26.3, 42]), MARK_DACH)),
    ziegelstaffel(s, 8, 18, 42, 8, 4),
    s.feld(11, 15, 48, 52, MARK_ZIEGEL),
    zeichneTurmhelm(s, 10.8, 15.2, 52, 18, MARK_SCHIEFER),
    turmspitze(s, 13, 70, 0.3, 1.4),
  ];
}

/**
 * The towers come second because their block ends at 26, exactly where the hall begins, and its
 * roof overhangs to 26.3.
 */
export const zeichneDomKolberg: Zeichnung = (s, licht) => reihe(halle(s, licht), westwerk(s));
