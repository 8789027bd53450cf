// Die Oberkirche in Cottbus: Staffelgiebel im Osten, auf dem Turm ein verputzter Aufsatz mit Haube.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import {
  baender,
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneKirchenschiff,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, schweifhaube, stange, turmspitze, ziegelstaffel, zwiebel } from "./bekroenung.ts";
import { blenden, glocken, gurte, masswerk, westturm } from "./wand.ts";

/**
 * Draws the church from right to left in depth: hall first, chapel in front of it, then the tower,
 * whose width of 11 covers the start of the hall at 10. The plastered top stage comes last and
 * stands on the tower's upper edge at 36. Tower and top stage share the axis 5.5 but only as
 * repeated numbers, so moving one means moving both.
 */
const PUTZ = "#e9e3d3";

function halle(s: Massstift, licht: string): Bildteil {
  return [
    zeichneKirchenschiff(s, licht, 10, 66, 16, 34, { fenster: 8 }),
    s.feld(64, 68, 0, 16, MARK_ZIEGEL),
    ziegelstaffel(s, 61, 68, 16, 16, 6),
  ];
}

/**
 * The tracery window runs from 33 to 36 and so sits centred in the wall from 30 to 39.
 */
function kapelle(s: Massstift, licht: string): Bildteil {
  return [
    ziegelwand(s, 30, 39, 0, 12),
    ziegelstaffel(s, 30, 39, 12, 7, 4),
    masswerk(s, licht, [33], 3, 3, 6.4),
    fialen(s, [30.4, 38.6], 0.8, [0, 21, 23], MARK_ZIEGEL_HELL, MARK_ZIEGEL_HELL),
  ];
}

function turm(s: Massstift): Bildteil {
  return [
    westturm(s, 11, 36, 2.4),
    spitzportal(s, 5.5, 3, 5.4),
    baender(s, 0, 11, [9, 18, 26], 0.5),
    blenden(s, [2.5, 6.7], 10.4, 1.8, 6),
    blenden(s, [2.5, 6.7], 19.4, 1.8, 5.4),
    glocken(s, [4.2], 27, 2.6, 5, 1),
  ];
}

function aufsatz(s: Massstift): Bildteil {
  // Each piece starts where the one below ends: 41 + 0.4 for the cornice, 46 after the curved
  // hood, 48.6 + 2.8 = 51.4 after the onion, 53.6 after the rod. The dark field must follow the
  // slate one, which then remains as a rim around it.
  return [
    s.feld(1.9, 9.1, 36, 41, PUTZ),
    schattiere(s, 7.3, 9.1, 36, 41, "#00000018"),
    uhr(s, 5.5, 38.4, 1.2),
    gurte(s, 1.6, 9.4, [41], 0.4, 0.15, PUTZ),
    schweifhaube(s, 5.5, ecken([1.7, 41.4], [2.1, 45.2], [4.5, 46]), MARK_SCHIEFER),
    s.feld(4.3, 6.7, 46, 48.6, MARK_SCHIEFER),
    s.feld(4.8, 6.2, 46.4, 48.2, FARBE.loch),
    zwiebel(s, 5.5, 48.6, 2.6, 2.8),
    stange(s, 5.5, 0.16, 51.4, 53.6),
    turmspitze(s, 5.5, 53.6, 0.25, 1),
  ];
}

export const zeichneOberkircheCottbus: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), kapelle(s, licht), turm(s), aufsatz(s));
