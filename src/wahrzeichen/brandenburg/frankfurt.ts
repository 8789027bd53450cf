// Die Marienkirche in Frankfurt an der Oder mit ihrem Zinnenturm.

import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import {
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  spitzportal,
  zeichneKirchenschiff,
  ziegelwand,
} from "../bausteine/backstein.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, turmspitze, ziegelstaffel } from "./bekroenung.ts";
import { blenden, glocken, gurte, masswerk, westturm } from "./wand.ts";

/**
 * Places a transept in front of the nave and a tower at its left end, with nave, transept and
 * tower painted in this order. The span 36 to 50 is given here and again as vorbauten in the nave
 * call, so both must stay equal.
 */
function querhaus(s: Massstift, licht: string): Bildteil {
  return [ziegelwand(s, 36, 50, 0, 23), ziegelstaffel(s, 36, 50, 23, 12, 5), masswerk(s, licht, [40], 4, 6, 14, 4)];
}

function turm(s: Massstift): Bildteil {
  // Everything hangs on the axis 7. The clocks reach from 2.4 to 5.2 and from 8.8 to 11.6, leaving
  // room for the opening from 5.6 to 8.4 between them. The helm rises 12 from 48, hence the tip at
  // 60.
  return [
    westturm(s, 14, 48, 3),
    spitzportal(s, 7, 3.6, 6.6, 4),
    gurte(s, -0.1, 14.1, [10, 20, 30], 0.4, 0.12, MARK_ZIEGEL_DUNKEL),
    je([11.5, 21.5], (y) => blenden(s, [3, 6.3, 9.6], y, 1.6, 7)),
    je([3.8, 10.2], (x) => uhr(s, x, 34.6, 1.4)),
    glocken(s, [5.6], 32, 2.8, 8, 1),
    glocken(s, [2.8, 8.8], 40.6, 2.4, 6, 1),
    zeichneZinnen(s, -0.3, 14.3, 48, 1.6, 1.1, MARK_ZIEGEL),
    fialen(s, [0.7, 13.3], 1.4, [48, 51.6, 54.4]),
    zeichneTurmhelm(s, 3.8, 10.2, 48, 12, MARK_SCHIEFER),
    turmspitze(s, 7, 60, 0.3, 1.4, 0.5),
  ];
}

export const zeichneMarienFrankfurt: Zeichnung = (s, licht) =>
  reihe(
    zeichneKirchenschiff(s, licht, 14, 77, 20, 41, { walmR: 12, fenster: 8, vorbauten: [[36, 50]] }),
    querhaus(s, licht),
    turm(s),
  );
