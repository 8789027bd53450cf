// Das Zittauer Rathaus, ein Palazzo mit Zinnenpfeilern und hohem Eckturm.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { goldknauf, gurte, quaderwerk, schattiere } from "../bausteine/bauglieder.ts";
import { zeichneSpitzbogenband } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const WAND = "#b5ad9c";
const ZIER = "#cdc6b6";
const DUNKEL = "#8f8878";
/**
 * Middle of the tower between 0 and 7.4, and also of the belfry between 0.8 and 6.6, so both keep
 * one axis.
 */
const TURM = 3.7;
const mauer = quaderwerk("#00000024");

/**
 * The list leaves out the stretch from 23.6 to 32.6, which the central section fills later. In
 * each axis the upper window is narrower, 1.1 from x + 0.2 instead of 1.5 from x, so that windows
 * and discs share the middle x + 0.75. The additional joints of the ground floor appear only at
 * fine detail and end at the first string course, 6.2.
 */
function front(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 7.4, 48, 0, 19, WAND),
    s.fein > 0 && zeichneQuaderfugen(s, 7.4, 48, 0.2, 6.2, { lage: 1.1, stoss: 2.2, farbe: "#00000038", dicke: 0.12 }),
    gurte(s, 7.4, 48, [6.2, 16.6], 0.5, ZIER, 0.2),
    gurte(s, 7.4, 48, [12.4], 0.4, ZIER, 0.15),
    [11.2, 14.2, 17.2, 36.8, 39.8, 42.8].map((x) => [
      zeichneRundbogenfenster(s, x, 1.4, 1.5, 3.4, licht, ZIER),
      zeichneRundbogenfenster(s, x, 7.6, 1.5, 3.6, licht, ZIER),
      zeichneRundbogenfenster(s, x + 0.2, 13.2, 1.1, 2.4, licht, ZIER),
      s.kreis(x + 0.75, 17.8, 0.4, ZIER),
      s.kreis(x + 0.75, 17.8, 0.26, DUNKEL, false),
    ]),
  ];
}

/**
 * A white veil of about 7 percent lifts the section from the wall, so the front has to be there
 * already. The dark arch lies inside the light one and leaves a frame of 0.5 at the sides and 0.6
 * at the top. The parts are centred on 28.1, the middle of 23.6 and 32.6.
 */
function mittelbau(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(23.6, 32.6, 0, 19, "#ffffff12", false),
    s.bogen(25.4, 0, 5.4, 8.4, ZIER, true),
    s.bogen(25.9, 0, 4.4, 7.8, FARBE.loch, true),
    s.kasten(26.6, 0, 3, 4, FARBE.tuer),
    [24.8, 27.4, 30].map((x) => [
      zeichneRundbogenfenster(s, x, 9.4, 1.4, 2.6, licht, ZIER),
      zeichneRundbogenfenster(s, x, 13.2, 1.4, 2.4, licht, ZIER),
    ]),
    s.feld(24.6, 31.6, 8.9, 9.2, DUNKEL),
    uhr(s, 28.1, 17.8, 0.6),
  ];
}

/**
 * The shadow takes the right 30 percent: for 7.4 to 9.6 it starts at 8.94. The cornice begins 0.4
 * below `h` and ends there, so the battlements stand directly on it.
 */
function zeichnePfeilerturm(s: Massstift, x0: number, x1: number, h: number): Bildteil {
  return [
    mauer(s, x0, x1, 0, h, WAND),
    schattiere(s, x1 - 0.3 * (x1 - x0), x1, 0, h, "#0000001a"),
    gurte(s, x0 - 0.1, x1 + 0.1, [h - 0.4], 0.4, ZIER, 0.1),
    zeichneZinnen(s, x0 - 0.1, x1 + 0.1, h, 0.9, 0.5, WAND),
  ];
}

/**
 * The string courses at 6.2, 12.4 and 16.6 and the two lower windows repeat the heights of the
 * front, so the storeys line up across the corner; change them together.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 0, 7.4, 0, 36, WAND),
    schattiere(s, 5.2, 7.4, 0, 36),
    gurte(s, -0.1, 7.5, [6.2, 12.4, 16.6, 24], 0.4, ZIER, 0.15),
    je([1.4, 7.6], (y) => zeichneRundbogenfenster(s, TURM - 0.75, y, 1.5, 3.4, licht, ZIER)),
    zeichneRundbogenfenster(s, TURM - 0.6, 18, 1.2, 4, licht, ZIER),
    uhr(s, TURM, 30, 1.5),
    gurte(s, 0, 7.4, [36], 0.6, ZIER, 0.25),
  ];
}

/**
 * Starts at 36.6, where the tower's cornice of 0.6 on 36 ends. The three openings run from 1.5 to
 * 5.9 and are centred on the axis. Shading follows them and darkens part of the right one.
 */
function glockenstube(s: Massstift): Bildteil {
  return [
    mauer(s, 0.8, 6.6, 36.6, 43.2, WAND, 36.6),
    je([1.5, 3.1, 4.7], (x) => s.bogen(x, 37.4, 1.2, 4.6, FARBE.loch, true)),
    schattiere(s, 4.8, 6.6, 36.6, 43.2),
    gurte(s, 0.8, 6.6, [43.2], 0.6, ZIER, 0.25),
    s.feld(1.1, 6.3, 43.8, 44.6, ZIER),
    s.kasten(TURM - 0.07, 44.6, 0.14, 5, FARBE.eisen),
    goldknauf(s, TURM, 49.6, 0.15, 0.3),
  ];
}

/**
 * The tracery band crosses the whole front and must precede the pillars, which interrupt it and
 * rise to 21.8. The inner pair borders the central section exactly at 23.6 and 32.6. The tower
 * follows and covers the pillar cornice that juts out to 7.3.
 */
export const zeichneRathausZittau: Zeichnung = (s, licht) =>
  reihe(
    front(s, licht),
    mittelbau(s, licht),
    zeichneSpitzbogenband(s, 7.4, 48, 18.9, 0.9, ZIER, DUNKEL),
    ecken([7.4, 9.6], [21.2, 23.6], [32.6, 35], [45.8, 48]).map(([x0, x1]) => zeichnePfeilerturm(s, x0, x1, 21.8)),
    turm(s, licht),
    glockenstube(s),
  );
