// Der Zuger Zeitturm mit dem Dach in den Standesfarben.

import { ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneRautendach } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar, zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, zaehle } from "../../zeichnen/stift/teilung.ts";
import { dreieck, trapez } from "../../zeichnen/stift/weg.ts";
import { schildumriss } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#e8e0cc";
const STEIN = "#b8ad94";
const BLAU = "#2d5aa0";
const WEISS = "#f2f2ee";
const NACHTBLAU = "#2a4f8a";
/**
 * Middle of the shaft, which runs from 0.6 to 7.6. Gate, both dials and roof are centred on it.
 */
const ACHSE = 4.1;
/**
 * Pairs of field and bar colour. wappen picks them with a remainder of 4, so a new pair also needs
 * a new divisor there.
 */
const WAPPEN = [
  [BLAU, WEISS],
  ["#b8322f", WEISS],
  ["#2e7a3a", WEISS],
  ["#d8b440", BLAU],
];

/**
 * The gate comes after the base course, which would otherwise run across the opening. The stone
 * arch is 0.3 wider on both sides than the dark one and remains as its frame.
 */
function schaft(s: Massstift): Bildteil {
  return [
    s.kasten(0.6, 0, 7, 31.5, PUTZ),
    s.kasten(6.6, 0, 1, 31.5, "#0000001a", false),
    zeichneEckquaderpaar(s, 0.6, 7.6, 0.8, 27.5, STEIN, { kurz: 0.4, lang: 0.8, lage: 0.55 }),
    zeichneMauerblock(s, 0.6, 7.6, 0.8, "#a39a86"),
    s.bogen(2.3, 0, 3.6, 4.8, STEIN, true),
    s.bogen(2.6, 0, 3, 4.4, "#231b14"),
  ];
}

/**
 * Columns and rows count from 0. Column 3 in row 1 lands at 6.5 and 9.8, and (3 + 1) % 4 gives
 * pair 0 again. Adding the row shifts the second row by one pair, so equal shields never stand
 * above each other.
 */
function wappen(s: Massstift, spalte: number, zeile: number): string {
  const [x, y] = [1.7 + 1.6 * spalte, 8.2 + 1.6 * zeile];
  const [feld, balken] = WAPPEN[(spalte + zeile) % 4];
  return reihe(
    s.pfad(schildumriss(x, y, 1.1, 1.3, 0.6), feld),
    s.fein > 0 && s.kasten(x - 0.55, y + 0.55, 1.1, 0.3, balken, false),
  );
}

/**
 * The lower dial with its ring and two discs is drawn by hand on a square panel; the upper one
 * comes from uhr. Without fine detail the lower dial stays a plain blue disc.
 */
function uhren(s: Massstift, licht: string): Bildteil {
  const gestirne = [
    s.ring(ACHSE, 15.1, 1.6, FARBE.gold, 0.12),
    s.kreis(4.9, 15.6, 0.3, FARBE.gold, false),
    s.kreis(3.4, 14.5, 0.25, "#e8e4d8", false),
  ];
  return [
    s.kasten(1.6, 12.6, 5, 5, "#c9b58a"),
    s.kreis(ACHSE, 15.1, 2.1, NACHTBLAU),
    s.fein > 0 && gestirne,
    je([2.2, 5.2], (x) => zeichneRechteckfenster(s, x, 19.5, 0.8, 1.4, licht, STEIN)),
    uhr(s, ACHSE, 24.2, 1.6, { blatt: NACHTBLAU }),
  ];
}

/**
 * The corner turrets stand at 0.3 and 7.9, both 3.8 from the axis. Their bracket widens from 0.8
 * to 1.8 and so meets the box exactly at 28.1; the box ends at 31.9, where the helmet begins.
 */
function waechterstube(s: Massstift, licht: string): Bildteil {
  return [
    zeichneGesims(s, 0.6, 7.6, 27.5, 0.35, STEIN),
    je([2, 3.7, 5.4], (x) => zeichneRechteckfenster(s, x, 28.6, 0.8, 1.6, licht, STEIN, { bank: false })),
    [0.3, 7.9].map((x) => [
      s.eck(trapez(x, 0.8, 1.8, 26.3, 28.1), STEIN),
      s.kasten(x - 0.9, 28.1, 1.8, 3.8, PUTZ),
      s.kasten(x - 0.35, 29.3, 0.7, 1.2, licht, s.fein > 0),
      zeichneTurmhelm(s, x - 1.1, x + 1.1, 31.9, 3.4, BLAU, { art: null }),
      zeichneTurmknauf(s, x, 35.25, 0.1, FARBE.gold, 0.25),
    ]),
  ];
}

/**
 * The white triangle lies under the lozenges and reaches 0.05 further at the sides, so no gap
 * shows along the edge. The shadow covers the right half and comes after the pattern, which it
 * must darken.
 */
function dach(s: Massstift): Bildteil {
  return [
    s.kasten(0.4, 31.2, 7.4, 0.4, STEIN),
    alsDach(s.eck(dreieck(0.1, 8.1, 31.5, 19.1), WEISS)),
    zeichneRautendach(s, 31.55, 0.15, 8.05, 50.5, ACHSE, ACHSE, [WEISS, BLAU], {
      rb: 1.3,
      rh: 1.4,
      // Alternates by row: 0 gives 1, 1 gives 0, 2 gives 1. The column plays no part, which makes
      // horizontal bands.
      muster: (zeile) => 1 - (zeile % 2),
    }),
    s.eck(ecken([ACHSE, 31.5], [8.1, 31.5], [ACHSE, 50.6]), "#00000020", false),
    zeichneTurmknauf(s, ACHSE, 50.5, 0.25, FARBE.gold, 0.9),
  ];
}

/**
 * The roof comes last so that it passes in front of the inner sides of the corner turrets.
 */
export const zeichneZytturm: Zeichnung = (s, licht) =>
  reihe(
    schaft(s),
    raster(zaehle(4), zaehle(2), (spalte, zeile) => wappen(s, spalte, zeile)),
    uhren(s, licht),
    waechterstube(s, licht),
    dach(s),
  );
