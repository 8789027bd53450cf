// St. Jakobus in Neisse: das Dach überragt den frei stehenden Glockenturm.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { MARK_DACH, MARK_ZIEGEL_DUNKEL, spitzportal, ziegelwand } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { pfannendach, spitzblenden, spitzdach } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kranzgesims, werksteinwand } from "./bauglieder.ts";
import { stange } from "./turmspitzen.ts";
import { STEIN_DUNKEL, STEIN_HELL } from "./werkstoffe.ts";

const ZIEGEL = "#b06a52";
const STEIN = "#c8bba0";

/**
 * The roof rises from the wall top at 22 to 22 + 30 = 52. The upper dormer row has fewer and
 * smaller dormers over a shorter span, from 28 to 60 instead of 24 to 64.
 */
const dach = (s: Massstift, licht: string): Bildteil => [
  pfannendach(s, 18, 80, 22, 30, { walmR: 14 }),
  zeichneGaubenreihe(s, 24, 64, 28, 8, MARK_DACH, licht, { h: 1.1, wange: MARK_ZIEGEL_DUNKEL }),
  zeichneGaubenreihe(s, 28, 60, 38, 6, MARK_DACH, licht, { w: 1, h: 1, wange: MARK_ZIEGEL_DUNKEL }),
];

/**
 * Nine bays start at 19.6 and repeat every 6.7, so the last buttress stands at 73.2 and its window
 * ends at 77.6, short of the wall end at 80. The window is offset by 1.4 to clear its buttress.
 * The narrow brick strip from 22 to 52 closes the left edge of the roof up to the ridge, so it
 * depends on the roof height in dach.
 */
const halle = (s: Massstift, licht: string): Bildteil => [
  ziegelwand(s, 18, 80, 0, 22, ZIEGEL),
  s.feld(18, 80, 0, 2, STEIN),
  kranzgesims(s, 18, 80, 21.4, 0.6, STEIN),
  achsen(19.6, 6.7, 9).map((x) => [
    zeichneMasswerkfenster(s, x + 1.4, 4, 3, 14, licht, STEIN, { bahnen: 3 }),
    zeichneStrebepfeiler(s, x, 1.2, 0, 21, STEIN, { stufen: 3, fiale: 2 }),
  ]),
  s.feld(18, 20, 22, 52, ZIEGEL),
  schattiere(s, 18, 20, 22, 52, "#00000014"),
];

/**
 * Overlaps the hall by 0.4 and therefore has to be painted after it. Portal and gable share the
 * axis 16.2.
 */
const vorhalle = (s: Massstift): Bildteil => [
  s.feld(14, 18.4, 0, 9, STEIN),
  s.eck(dreieck(13.8, 18.6, 9, 3), STEIN),
  spitzportal(s, 16.2, 2.4, 4.6, 3, STEIN_HELL),
];

/**
 * Ends at 12, which leaves a gap of 2 before the porch at 14. Each row of openings keeps between
 * the cornices at 10, 20 and 30, and each pair is mirrored about the axis 6: 3 to 4.8 and 7.2 to
 * 9. The lower two rows are translucent dark, so they read as blind niches, while the third uses
 * the colour for open holes. The roof ends at 40 + 9 = 49, where the rod starts.
 */
const glockenturm = (s: Massstift): Bildteil => [
  werksteinwand(s, 0, 12, 40, STEIN),
  schattiere(s, 9.4, 12, 0, 40),
  je([10, 20, 30], (y) => zeichneGesims(s, 0, 12, y, 0.5, STEIN_DUNKEL, { vor: 0.15 })),
  spitzblenden(s, [3, 7.2], 3, 1.8, 5, "#00000030"),
  spitzblenden(s, [3, 7.2], 12, 1.8, 6, "#00000030"),
  spitzblenden(s, [3, 7.2], 22, 1.8, 6, FARBE.loch),
  je([2.6, 6.6], (x) => zeichneSchalloeffnung(s, x, 31.6, 2.8, 7, { bahnen: 1, spitzig: true, stein: STEIN_HELL })),
  spitzdach(s, -0.3, 12.3, 40, 9),
  stange(s, 6, 49, 1.2),
];

/**
 * The roof goes first so that the hall's cornice and gable strip overlap its edges.
 */
export const zeichneJakobusNeisse: Zeichnung = (s, licht) =>
  reihe(dach(s, licht), halle(s, licht), vorhalle(s), glockenturm(s));
