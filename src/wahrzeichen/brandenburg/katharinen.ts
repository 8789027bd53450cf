// St. Katharinen in Brandenburg an der Havel, mit den Schaugiebeln ihrer Kapellen.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { baender, spitzportal, ziegelwand } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { dachreiter, fialen, schweifhaube, turmspitze } from "./bekroenung.ts";
import { blenden, glocken, gurte, masswerk, sockel, spitzbogenfries, streben, streifen, westturm } from "./wand.ts";

/**
 * Draws a brick hall church whose side chapels carry ornamental gables, followed by the tower and
 * its curved hood. One gable function serves both chapels and derives its fields, rosettes and
 * pinnacles from span, eaves and height. The hall is painted across the full width from 0 to 73,
 * and the tower then covers its left end. The hood starts at 48.5, directly on the tower's
 * cornice.
 */
const ZIEGEL = "#a65f3f";
const FORMSTEIN = "#bf7756";
const DUNKEL = "#7c4129";
const GLASUR = "#4f4a44";
const DACH = "#b2533a";
const SCHIEFER = "#46494d";

function zeichneKapellengiebel(
  s: Massstift,
  licht: string,
  x0: number,
  x1: number,
  traufe: number,
  h: number,
): Bildteil {
  // fuss, the foot of the gable, lies 1 above the eaves, and the brick wall reaches up to it.
  const [w, fuss] = [x1 - x0, traufe + 1];
  const feld = w / 4;
  // Height of the gable slope above the foot, with k counted in fields from the left: 0 at k = 0
  // and 4, h at the middle k = 2. With h = 9, k = 1 gives 4.5.
  const schraege = (k: number) => h * (1 - Math.abs(k - 2) / 2);
  // Pinnacles stand on the field borders and follow the slope. The outer two have k % 4 equal to 0
  // and rise from the ground, the inner ones start at the foot of the gable.
  return [
    ziegelwand(s, x0, x1, 0, fuss, ZIEGEL),
    sockel(s, x0, x1, 1, DUNKEL),
    masswerk(s, licht, [x0 + 0.22 * w], 3, 0.56 * w, traufe - 5, 3, FORMSTEIN),
    s.eck(dreieck(x0, x1, fuss, h), DUNKEL),
    feldmitten(x0, x1, 4).map((x, k) => {
      // Measured at the middle of the field, hence k + 0.5. With h = 9 the outer fields get 4.25
      // and the inner ones 8.75. For the small gable with h = 6 an outer field gets 3.5, and 3.5 -
      // 2.6 = 0.9 is raised to the minimum of 1.5 for the recess.
      const hoch = schraege(k + 0.5) + 2;
      const rosette = fuss + 0.45 * hoch;
      // The smaller dark circle has to follow the larger one, which turns it into a ring.
      return [
        s.spitz(x - 0.32 * feld, fuss + 1, 0.64 * feld, Math.max(1.5, hoch - 2.6), GLASUR),
        s.fein > 0 && [s.kreis(x, rosette, 0.24 * feld, FORMSTEIN), s.kreis(x, rosette, 0.15 * feld, GLASUR, false)],
      ];
    }),
    feldgrenzen(x0, x1, 4).map((x, k) =>
      fialen(s, [x], 0.6, [k % 4 ? fuss : 0, fuss + schraege(k) + 0.6, fuss + schraege(k) + 2.2], FORMSTEIN, FORMSTEIN),
    ),
  ];
}

function halle(s: Massstift, licht: string): Bildteil {
  // Buttresses stand in the gaps between windows and chapels, for instance at 18 between windows
  // ending at 16.5 and starting at 19.5. The chapels come after them, and the portal at 34, the
  // middle of the large chapel, must come last or that chapel's wall would hide it.
  return [
    zeichneDachflaeche(s, 9, 73, 16, 22, DACH, { ueber: 0.3, walmR: 12 }),
    zeichneGaubenreihe(s, 16, 55, 20, 7, DACH, licht, { w: 1, h: 0.9, wange: DUNKEL }),
    ziegelwand(s, 0, 73, 0, 16, ZIEGEL),
    sockel(s, 0, 73, 1, DUNKEL),
    s.feld(0, 73, 14.6, 15.4, GLASUR),
    spitzbogenfries(s, 0.5, 72.5, 13.2, 1.2, 30),
    masswerk(s, licht, [13.5, 19.5, 45, 58.5], 3, 3.2, 10, 3, FORMSTEIN),
    masswerk(s, licht, [64.5], 3, 3, 10, 3, FORMSTEIN),
    streben(s, [12, 18, 24, 44, 57, 63, 69], 1.1, 15, { fiale: 2.2 }, ZIEGEL),
    schattiere(s, 66, 73, 0, 16),
    zeichneKapellengiebel(s, licht, 27, 41, 16, 9),
    zeichneKapellengiebel(s, licht, 49, 56, 14, 6),
    spitzportal(s, 34, 3, 5.4, 3, FORMSTEIN),
  ];
}

function turm(s: Massstift): Bildteil {
  // The low wall goes first because the tower covers it up to 10, leaving only the strip from 10
  // to 12 visible.
  return [
    ziegelwand(s, 8, 12, 0, 18, ZIEGEL),
    westturm(s, 10, 48, 2.2, ZIEGEL, DUNKEL),
    spitzportal(s, 5, 2.8, 5, 3, FORMSTEIN),
    baender(s, 0, 10, [12, 24, 35], 0.7, GLASUR),
    blenden(s, [2.4, 5.6], 14, 2, 8),
    blenden(s, [2.4, 5.6], 26, 2, 7),
    glocken(s, [2.6, 5.4], 36.4, 2, 7, 1, FORMSTEIN),
    gurte(s, -0.2, 10.2, [48], 0.5, 0.2, FORMSTEIN),
  ];
}

function haube(s: Massstift): Bildteil {
  // Every stage begins at the end of the previous one: 55.1, 59.7, 61.9 and 71.3. The three slate
  // strips cross the dark field and divide it into two openings, 4.2 to 4.8 and 5.2 to 5.8.
  return [
    schweifhaube(s, 5, ecken([-0.2, 48.5], [0.4, 53.5], [3.2, 55.1]), SCHIEFER, 5.6),
    s.feld(3.5, 6.5, 49.1, 52.1, SCHIEFER),
    uhr(s, 5, 50.6, 1.2),
    s.feld(3.3, 6.7, 55.1, 59.7, SCHIEFER),
    s.feld(3.8, 6.2, 55.7, 58.9, FARBE.loch),
    streifen(s, [3.8, 4.8, 5.8], 0.4, 55.7, 58.9, SCHIEFER),
    schweifhaube(s, 5, ecken([3.1, 59.7], [3.8, 61.5], [4.7, 61.9]), SCHIEFER),
    dachreiter(s, 5, 1.2, [61.9, 63.9, 71.3], 0, SCHIEFER),
    turmspitze(s, 5, 71.3, 0.25, 0.9),
  ];
}

export const zeichneKatharinenBrandenburg: Zeichnung = (s, licht) => reihe(halle(s, licht), turm(s), haube(s));
