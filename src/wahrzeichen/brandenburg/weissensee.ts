// Die Bethanienkirche in Weißensee: der Turm unten aus hellem Stein, das Glockengeschoss aus Backstein.

import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import {
  MARK_KUPFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneKirchenschiff,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, turmspitze } from "./bekroenung.ts";
import { glocken, gurte, masswerk, streben } from "./wand.ts";

const STEIN = "#d8d3c6";
const GEWAENDE = "#b9b3a4";

/**
 * The transept wall from 22 to 32 has to follow the nave, which it partly covers. Window and rose
 * share its axis: 25 + 4 / 2 = 27.
 */
function schiff(s: Massstift, licht: string): Bildteil {
  return [
    zeichneKirchenschiff(s, licht, 9, 44, 12, 25, { walmR: 6, fenster: 5 }),
    ziegelwand(s, 22, 32, 0, 15),
    zeichneGiebeldreieck(s, 22, 32, 15, 8, MARK_ZIEGEL, MARK_ZIEGEL_DUNKEL, { ueber: 0.15, band: 0.4 }),
    zeichneRosenfenster(s, 27, 18.4, 1.6, licht, MARK_ZIEGEL_HELL, { speichen: 8 }),
    masswerk(s, licht, [25], 3, 4, 8.6, 3),
  ];
}

/**
 * The buttresses are centred on 0.6 and 9.4. At 1.2 wide they reach exactly to the shaft's edges
 * at 0 and 10.
 */
function schaft(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(0, 10, 0, 30, STEIN),
    zeichneGrobeFugen(s, 0, 10, 0.5, 30, { farbe: "#00000018", dicke: 0.04 }),
    schattiere(s, 7.8, 10, 0, 30, "#00000016"),
    spitzportal(s, 5, 3.4, 6.4, 3, GEWAENDE),
    masswerk(s, licht, [3.2], 10, 3.6, 9, 3, GEWAENDE),
    streben(s, [0.6, 9.4], 1.2, 26, { fiale: 2.2, stufen: 3 }, STEIN),
  ];
}

/**
 * Starts at 30, where the stone shaft ends, and repeats the shaded flank from 7.8 to 10 so that
 * the shadow runs on.
 */
function glockengeschoss(s: Massstift): Bildteil {
  // The spire stands at 44 but the gable spans 41.5 to 48.5, so the gable comes later and overlaps
  // the spire's foot. The clock then goes on the gable. The spire ends at 44 + 19.2 = 63.2, where
  // the finial starts.
  return [
    ziegelwand(s, 0, 10, 30, 41),
    schattiere(s, 7.8, 10, 30, 41),
    glocken(s, [1.8, 5.4], 31.4, 2.8, 8.4),
    gurte(s, -0.2, 10.2, [41], 0.5, 0.2),
    nadel(s, 5, 7.2, 44, 19.2, MARK_KUPFER),
    zeichneGiebeldreieck(s, 0, 10, 41.5, 7, MARK_ZIEGEL, MARK_ZIEGEL_DUNKEL, { ueber: 0.1, band: 0.35 }),
    uhr(s, 5, 43.8, 1.3),
    fialen(s, [0.4, 9.6], 1, [41.5, 45.1, 48.4], MARK_ZIEGEL, MARK_KUPFER),
    turmspitze(s, 5, 63.2, 0.3, 1.4),
  ];
}

export const zeichneBethanienWeissensee: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), schaft(s, licht), glockengeschoss(s));
