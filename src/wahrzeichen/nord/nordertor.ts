// Das Flensburger Nordertor von der Feldseite.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { glattesFenster, mauerwerk } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a stepped brick gable front, 20 units wide, with y counted upwards from the ground. Parts
 * are listed back to front: wall, gable, openings, clock, and last the two dark bands laid across
 * the finished wall. The colour licht is handed down to the window panes, and the blind arches
 * appear just when s.fein is above 0.
 */
const ZIEGEL = "#9a5038";
const DUNKEL = "#6a3424";
const WEISS = "#e8e2d6";
/**
 * Each row is x0, x1, y0, y1 and is centred on x = 10 (0.6 + 19.4 = 20). A tier starts where the
 * one below ends, so a changed y1 needs the same change in the next y0.
 */
const STAFFELN = [
  [0.6, 19.4, 11, 13],
  [2, 18, 13, 15],
  [3.4, 16.6, 15, 17],
  [4.9, 15.1, 17, 19],
  [6.4, 13.6, 19, 21],
  [8.1, 11.9, 21, 23.2],
];
const mauer = mauerwerk({ lage: 0.35, stoss: 0.7, farbe: "#00000030", dicke: 0.06 });

/** Über der Ladeluke und unter der Uhr bleibt die Mauer ohne Blenden. */
const nebenDerMitte = (y: number) => (x: number) => y < 16 || x + 0.6 < 8.7 || x > 11.3;

/**
 * The lowest tier gets no blind arches, since oeffnungen fills it with windows from y 11.4. In the
 * top tier the candidates x = 9.1 and 10.5 both fall to nebenDerMitte, which leaves room for the
 * clock.
 */
function staffelgiebel(s: Massstift): Bildteil {
  return [
    STAFFELN.map(([x0, x1, y0, y1]) => [
      mauer(s, x0, x1, y0, y1, ZIEGEL, y0),
      je([x0, x1 - 0.6], (x) => s.kasten(x, y1, 0.6, 0.5, ZIEGEL)),
    ]),
    s.fein > 0 &&
      STAFFELN.slice(1).map(([x0, x1, , y1]) =>
        je(schritte(x0 + 1, x1 - 0.8, 1.4).filter(nebenDerMitte(y1)), (x) => s.bogen(x, y1 - 1.3, 0.6, 1, DUNKEL)),
      ),
  ];
}

/**
 * The gate is two nested arches: the inner one is 0.8 narrower and 0.4 lower, which leaves a dark
 * rim 0.4 wide.
 */
function oeffnungen(s: Massstift, licht: string): Bildteil {
  return [
    s.bogen(6.9, 0, 6.2, 6.6, DUNKEL, true),
    s.bogen(7.3, 0, 5.4, 6.2, FARBE.loch, true),
    raster([1.6, 16.8], [2.6, 7.7], (x, y) => glattesFenster(s, x, y, 1.4, 2, licht, WEISS)),
    je(achsen(4.6, 2.8, 4), (x) => glattesFenster(s, x, 11.4, 1.6, 2, licht, WEISS)),
    je([2.2, 16.8], (x) => s.bogen(x, 11.8, 1, 1.6, licht)),
    s.bogen(9.1, 15.6, 1.8, 3, FARBE.tuer, true),
  ];
}

export const zeichneNordertor: Zeichnung = (s, licht) =>
  reihe(
    mauer(s, 0, 20, 0, 11, ZIEGEL),
    staffelgiebel(s),
    oeffnungen(s, licht),
    uhr(s, 10, 20.6, 1.1),
    je([6.8, 10.6], (y) => s.kasten(0, y, 20, 0.4, DUNKEL)),
  );
