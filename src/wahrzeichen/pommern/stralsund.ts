// Die Marienkirche in Stralsund: eine Basilika hinter breitem Westwerk, auf dem Turm Achteck und Kupferhauben.

import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import {
  baender,
  MARK_KUPFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneHaube,
  zeichneKirchenschiff,
  zeichnePfostenfenster,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import { dachreiter, fialen, turmspitze, ziegelstaffel } from "../brandenburg/bekroenung.ts";
import {
  glocken,
  gurte,
  hochschiff,
  masswerk,
  sockel,
  spitzbogenfries,
  streben,
  streifen,
} from "../brandenburg/wand.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#d9d1bd";

function langhaus(s: Massstift, licht: string): Bildteil {
  // The windows keep a step of 7 but skip 61 and 68, because querhaus covers 58 to 72. Their feet
  // at 18 vanish behind the aisle roof, which reaches 20.
  return [
    hochschiff(s, 30, 100, 14, 33, 17, 10),
    gurte(s, 30, 100, [32.4], 0.5, 0.15, MARK_ZIEGEL_DUNKEL),
    masswerk(s, licht, [33, 40, 47, 54, 75, 82, 89], 18, 2.6, 11),
    zeichneKirchenschiff(s, licht, 30, 100, 14, 20, { fenster: 10 }),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  // The gable ends at 49, and the ridge turret starts just above it at 50, on the same axis x = 65
  // as the large window from 61.6 to 68.4.
  return [
    ziegelwand(s, 58, 72, 0, 34),
    ziegelstaffel(s, 58, 72, 34, 15, 6),
    masswerk(s, licht, [61.6], 6, 6.8, 22, 4),
    streben(s, [58.4, 71.6], 1.2, 32, { fiale: 3, stufen: 3 }),
    dachreiter(s, 65, 2, [50, 53, 62], 0.4),
  ];
}

function westwerk(s: Massstift, licht: string): Bildteil {
  // The windows span 3.4 to 7 and 23 to 26.6, filling the two flanks beside the tower, which
  // covers 7 to 23. Widening the tower would cut into them.
  return [
    ziegelwand(s, 0, 30, 0, 30),
    sockel(s, 0, 30),
    gurte(s, 0, 30, [29.4], 0.6, 0.2, STEIN),
    masswerk(s, licht, [3.4, 23], 4, 3.6, 16, 2, STEIN),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  // The corner strips come after the shading, so they stay bright on the right too. They change
  // from stone to light brick at 36. Between the bands at 31 and 44 lies the frieze from 33 to 42.
  // The pinnacles are centred just outside the shaft and start at 30, on the top edge of the
  // westwerk.
  return [
    ziegelwand(s, 7, 23, 0, 62),
    schattiere(s, 19.6, 23, 0, 62),
    streifen(s, [7, 21.4], 1.6, 0, 36, STEIN),
    streifen(s, [7, 21.4], 1.6, 36, 62, MARK_ZIEGEL_HELL),
    spitzportal(s, 15, 4.4, 9, 4, STEIN),
    masswerk(s, licht, [12.4], 12, 5.2, 18, 3, STEIN),
    baender(s, 7, 23, [31, 44], 0.8, STEIN),
    spitzbogenfries(s, 9, 21, 33, 9, 6),
    glocken(s, [10, 16.6], 46, 3.4, 13, 2, STEIN),
    fialen(s, [6.2, 23.8], 1.2, [30, 52, 55.6]),
    gurte(s, 6.6, 23.4, [62], 0.8, 0.25, STEIN),
  ];
}

function achteck(s: Massstift): Bildteil {
  // The stage starts at 62.8, on the tower's cornice, and its three openings are symmetrical about
  // x = 15. From 72.4 upwards the parts join end to end: + 10 = 82.4, + 4.4 = 86.8, + 3.4 = 90.2,
  // + 12.2 = 102.4.
  return [
    s.feld(9, 21, 62.8, 71.8, MARK_ZIEGEL),
    schattiere(s, 18, 21, 62.8, 71.8),
    je([10.4, 14.1, 17.8], (x) => s.bogen(x, 64.2, 1.8, 5.4, FARBE.loch, s.fein > 0)),
    gurte(s, 8.6, 21.4, [71.8], 0.6, 0.2, STEIN),
    zeichneHaube(s, 8.6, 21.4, 72.4, 10, 3.6, MARK_KUPFER),
    zeichnePfostenfenster(s, 15, 82.4, 3.6, 4.4, MARK_KUPFER, STEIN),
    zeichneHaube(s, 12.6, 17.4, 86.8, 3.4, 1, MARK_KUPFER),
    nadel(s, 15, 1, 90.2, 12.2, MARK_KUPFER),
    turmspitze(s, 15, 102.4, 0.35, 1.2),
  ];
}

/**
 * Back to front: the transept covers the nave, and the tower covers the middle of the westwerk.
 */
export const zeichneMarienStralsund: Zeichnung = (s, licht) =>
  reihe(langhaus(s, licht), querhaus(s, licht), westwerk(s, licht), turm(s, licht), achteck(s));
