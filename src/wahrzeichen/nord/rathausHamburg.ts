// Das Hamburger Rathaus vom Markt.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  bogenloch,
  glattesFenster,
  goldknauf,
  goldkreuz,
  gurte,
  mauerwerk,
  nadel,
  schattiere,
  spitzpfosten,
  welscheHaube,
} from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a wide town hall, 111 units across, built around a central tower. The roof comes first, so
 * that the front, the two corner blocks and the tower can cover its edges. The tower then rises
 * through turm, turmaufsatz and turmhaube, each starting at the height where the one before ends.
 * These heights are plain numbers in separate methods, so a change in one has to be carried up
 * through the others.
 */
const SANDSTEIN = "#b9ac8f";
const ZIER = "#d3c8ae";
const GRANIT = "#8d8269";
const KUPFER = "#6ea38e";
/**
 * Middle of the whole width from 0 to 111 and of the tower from 49 to 62. Several tower parts have
 * the axis worked into their own numbers, such as the portal from 53.1 to 57.9, so changing this
 * constant alone would pull the tower apart.
 */
const ACHSE = 55.5;
const mauer = mauerwerk({ lage: 0.8, stoss: 1.6, farbe: "#00000024", dicke: 0.08 });

/**
 * x is the centre line and y the foot. The rod ends at y + 6.2 and the ball begins at y + 6.15, so
 * the two touch.
 */
function zeichneHamburgerZwerchhaus(s: Massstift, x: number, y: number, licht: string): Bildteil {
  return [
    spitzpfosten(s, x, y, [2.6, 3.2], [3, 2], SANDSTEIN),
    glattesFenster(s, x - 0.55, y + 0.6, 1.1, 2, licht, ZIER),
    s.kasten(x - 0.15, y + 5.1, 0.3, 1.1, GRANIT),
    s.kreis(x, y + 6.4, 0.25, GRANIT),
  ];
}

/**
 * The dormer rows run from 14 to 44 and from 67 to 97, mirrored about the axis, and leave the
 * tower's place free. Their foot at 28.6 lies just above the balustrade, which front draws later
 * up to 28.5.
 */
function dach(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 9.6, 101.4, 28, 7, KUPFER, { art: "schiefer", ueber: 0, walmL: 2, walmR: 2 }),
    [...achsen(14, 5, 7), ...achsen(67, 5, 7)].map((x) => zeichneHamburgerZwerchhaus(s, x, 28.6, licht)),
  ];
}

/**
 * Here x is the left edge of the widest window. Narrower windows shift right by half the lost
 * width, 0.1 for 1.3 and 0.2 for 1.1, so all four storeys keep the centre x + 0.75, as does the
 * small pediment. Without fine detail the helpers get undefined instead of a stone colour.
 */
function fensterachse(s: Massstift, x: number, licht: string): Bildteil {
  const stein = s.fein > 0 ? ZIER : undefined;
  return [
    zeichneRundbogenfenster(s, x, 1.6, 1.5, 3.8, licht, stein),
    zeichneRechteckfenster(s, x, 8.6, 1.5, 4.8, licht, stein),
    zeichneRechteckfenster(s, x + 0.1, 16, 1.3, 3.6, licht, stein),
    glattesFenster(s, x + 0.2, 22, 1.1, 2.8, licht, stein),
    s.fein > 0 && s.eck(dreieck(x - 0.3, x + 1.8, 13.5, 0.8), ZIER),
  ];
}

/**
 * The granite base is painted over the foot of the full-height sandstone wall, so it has to come
 * second. The window axes stop at 48.7 and resume at 63.2, clear of the tower. The balustrade
 * openings are gathered into one list and drawn by a single call; at 27.7 to 28.4 they stay inside
 * the strip from 27.6 to 28.5.
 */
function front(s: Massstift, licht: string): Bildteil {
  const durchbrueche = schritte(10.4, 100.6, 0.9).map((x) => rechteckUmriss(x, x + 0.35, 27.7, 28.4));
  const kaiser = (x: number) => s.kasten(x, 9.4, 0.5, 2.4, ZIER) + s.kreis(x + 0.25, 12.1, 0.28, ZIER);
  return [
    mauer(s, 10, 101, 0, 28, SANDSTEIN),
    mauer(s, 10, 101, 0, 7, GRANIT),
    [...achsen(12, 3.2, 12), ...achsen(63.2, 3.2, 12)].map((x) => fensterachse(s, x, licht)),
    gurte(s, 10, 101, [7, 14.6, 21], 0.5, ZIER, 0.2),
    gurte(s, 10, 101, [26.8], 0.8, ZIER, 0.35),
    s.feld(10, 101, 27.6, 28.5, ZIER),
    s.fein > 0 && [s.flaechen(durchbrueche, GRANIT), je([...achsen(14.8, 6.4, 6), ...achsen(66, 6.4, 6)], kaiser)],
  ];
}

/**
 * x is the centre and w the full width of the lowest step. With w = 10 the steps reach 5, 3.5 and
 * 2 to either side. Each step begins at the height where the last one stopped, and the gold rod
 * starts at 41.1, slightly below the apex at 41.2.
 */
function ziergiebel(s: Massstift, x: number, w: number, licht: string): Bildteil {
  const staffel = (halb: number, y0: number, y1: number) => [
    s.feld(x - halb, x + halb, y0, y1, SANDSTEIN),
    s.feld(x - halb - 0.2, x + halb + 0.2, y1 - 0.3, y1, ZIER),
    je([x - halb, x + halb], (ecke) => spitzpfosten(s, ecke, y1, [0.5, 1.4], [0.7, 1], GRANIT)),
  ];
  return [
    staffel(0.5 * w, 28, 32),
    staffel(0.35 * w, 32, 35.6),
    staffel(0.2 * w, 35.6, 38.8),
    glattesFenster(s, x - 1, 29, 2, 2.4, licht, ZIER),
    zeichneRundbogenfenster(s, x - 0.7, 32.8, 1.4, 2, licht, ZIER, { sprossen: false }),
    s.eck(dreieck(x - 1.2, x + 1.2, 38.8, 2.4), SANDSTEIN),
    s.kasten(x - 0.15, 41.1, 0.3, 1.4, FARBE.gold),
    s.kreis(x, 42.7, 0.3, FARBE.gold),
  ];
}

/**
 * The outer windows keep 1.6 from both edges: for 0 to 10 the columns start at 1.6, 4.2 and 6.8,
 * and the last ends at 8.4. The pairs given to ecken are sill height and window height, not
 * points.
 */
function zeichneHamburgerEckrisalit(s: Massstift, x0: number, x1: number, licht: string): Bildteil {
  const mitte = (x0 + x1) / 2;
  return [
    mauer(s, x0, x1, 0, 28, SANDSTEIN),
    mauer(s, x0, x1, 0, 7, GRANIT),
    [x0 + 1.6, mitte - 0.8, x1 - 3.2].map((x) => [
      zeichneRundbogenfenster(s, x, 1.6, 1.6, 3.6, licht, ZIER),
      je(ecken([8.6, 4.6], [16, 3.6], [22, 3]), ([y, h]) => zeichneRechteckfenster(s, x, y, 1.6, h, licht, ZIER)),
    ]),
    gurte(s, x0 - 0.2, x1 + 0.2, [7, 14.6, 21, 26.4], 0.5, ZIER, 0.2),
    ziergiebel(s, mitte, x1 - x0, licht),
  ];
}

/**
 * This is drawn after front, so the wall hides the roof, cornices and balustrade that run on
 * behind it. The side strips and their shadows come before the cornices, which therefore pass
 * unbroken across them. The top cornice ends at 58.8, where turmaufsatz takes over.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 49, 62, 0, 58, SANDSTEIN),
    s.feld(49, 62, 0, 7, GRANIT),
    schattiere(s, 58.4, 62, 0, 58, "#00000018"),
    [49.4, 60.4].map((x) => [s.kasten(x, 0, 1.2, 58, ZIER), schattiere(s, x + 0.8, x + 1.2, 0, 58, "#00000020")]),
    s.bogen(53.1, 0, 4.8, 7.2, ZIER, true),
    s.bogen(53.6, 0, 3.8, 6.6, FARBE.loch, true),
    zeichneRundbogenfenster(s, 53.9, 9, 3.2, 6, licht, ZIER),
    zeichneRechteckfenster(s, 54.1, 16.4, 2.8, 3.6, licht, ZIER),
    gurte(s, 48.8, 62.2, [7, 14.6, 21, 27], 0.5, ZIER, 0.2),
    gurte(s, 49, 62, [36, 50], 0.5, ZIER, 0.2),
    s.kasten(54, 22.6, 3, 3.6, ZIER),
    s.kasten(54.3, 23, 2.4, 2.8, "#b23b32"),
    zeichneRundbogenfenster(s, 54.5, 29, 2, 5, licht, ZIER),
    uhr(s, ACHSE, 41.4, 2.4),
    je([51.9, 54.6, 57.3], (x) => bogenloch(s, x, 51.4, 1.8, 5)),
    gurte(s, 48.8, 62.2, [58], 0.8, ZIER, 0.35),
  ];
}

function turmaufsatz(s: Massstift): Bildteil {
  return [
    je([49.3, 61.7], (x) => spitzpfosten(s, x, 58.8, [1, 3.4], [1.2, 2.4], SANDSTEIN, KUPFER)),
    mauer(s, 50.9, 60.1, 58.8, 67.8, SANDSTEIN, 58.8),
    schattiere(s, 57.5, 60.1, 58.8, 67.8, "#00000018"),
    je([51.9, 54.7, 57.5], (x) => bogenloch(s, x, 60.4, 1.6, 4.6)),
    gurte(s, 50.5, 60.5, [67.8], 0.6, ZIER, 0.3),
  ];
}

/**
 * Each piece starts a little below the top of the one beneath, so no gap opens between them. The
 * first hood ends at 75.4 but the lantern starts at 73.6; the needle ends at 109.6 and the knob
 * sits at 109.4.
 */
function turmhaube(s: Massstift): Bildteil {
  return [
    welscheHaube(s, ACHSE, 68.4, 9.2, 7, KUPFER, 0.98, 0.4),
    s.kasten(ACHSE - 1.8, 73.6, 3.6, 7.2, KUPFER),
    je([54.1, 55.7], (x) => bogenloch(s, x, 74.4, 1.2, 5)),
    gurte(s, 53.4, 57.6, [80.8], 0.4, FARBE.gold, 0.1),
    welscheHaube(s, ACHSE, 81.2, 4, 4, KUPFER, 1, 0.4),
    s.kasten(ACHSE - 0.9, 84.4, 1.8, 4.2, KUPFER),
    bogenloch(s, 55, 84.9, 1, 2.8),
    nadel(s, ACHSE, 2, 88.6, 21, KUPFER),
    goldknauf(s, ACHSE, 109.4, 0.3, 0.2),
    goldkreuz(s, ACHSE, 110.1, 1.9),
  ];
}

export const zeichneRathausHamburg: Zeichnung = (s, licht) =>
  reihe(
    dach(s, licht),
    front(s, licht),
    zeichneHamburgerEckrisalit(s, 0, 10, licht),
    zeichneHamburgerEckrisalit(s, 101, 111, licht),
    turm(s, licht),
    turmaufsatz(s),
    turmhaube(s),
  );
