// Die Vicelinkirche in Neumünster, klassizistisch aus gelbem Backstein.

import { achsen, linien } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { glattesFenster, goldknauf, goldkreuz, gurte, mauerwerk, schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a brick church from the side, with the tower at x 0 to 10 and the hall from 10 to 48. The
 * hall comes first, so the tower covers the end of its roof. The belfry then starts at 27.7, on
 * top of the tower's cornice, and covers the middle of the railing drawn there. Fine bars and
 * posts are left out when s.fein is not above 0.
 */
const ZIEGEL = "#c9b98e";
const ZIER = "#e2d8bd";
const SOCKEL = "#9c8c66";
const SCHIEFER = "#4f555d";
const KUPFER = "#6f9a8a";
/**
 * Centre of the tower, used for portal, clock, dome, knob and cross. The tower windows carry the
 * same centre in their own numbers, such as 4.2 + 1.6 / 2 = 5, and do not follow this constant.
 */
const TURM = 5;
const mauer = mauerwerk({ lage: 0.4, stoss: 0.8, farbe: "#00000020", dicke: 0.06 }, 0.4);

/**
 * x is the centre, not the left edge. Each post is given as start and end point; the outer two
 * lean inwards from 0.9 to 0.7 off the centre, and the middle one ends at 9.2, the top of the
 * opening.
 */
function thermenfenster(s: Massstift, x: number, licht: string): Bildteil {
  const pfosten = linien([x, 7.5, x, 9.2], [x - 0.9, 7.5, x - 0.7, 8.9], [x + 0.9, 7.5, x + 0.7, 8.9]);
  return [
    s.bogen(x - 1.8, 7.4, 3.6, 2, ZIER, true),
    s.bogen(x - 1.5, 7.5, 3, 1.7, licht, s.fein > 0),
    s.fein > 0 && s.striche(pfosten, ZIER, 0.1),
  ];
}

/**
 * Each axis x is a centre line, so the lower window, 2 wide, starts at x - 1, while thermenfenster
 * takes x itself. The cornice from 6.8 to 7.15 fits between the lower window, which ends at 6, and
 * the arch frame, which begins at 7.4.
 */
function saal(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 10, 48, 12, 8, SCHIEFER, { art: "schiefer", ueber: 0.4, walmR: 7 }),
    mauer(s, 10, 48, 0, 12, ZIEGEL),
    s.feld(10, 48, 0, 0.9, SOCKEL),
    achsen(14, 7, 5).map((x) => [
      zeichneRechteckfenster(s, x - 1, 1.6, 2, 4.4, licht, ZIER),
      thermenfenster(s, x, licht),
    ]),
    gurte(s, 10, 48.1, [6.8], 0.35, ZIER, 0.12),
    gurte(s, 10, 48.2, [11.5], 0.5, ZIER, 0.2),
  ];
}

/**
 * The right corner strip starts at 9.3 and is 0.7 wide, so it ends flush with the wall at 10. The
 * railing stands on the cornice, 27 + 0.7 = 27.7.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 0, 10, 0, 27, ZIEGEL),
    schattiere(s, 7.4, 10, 0, 27, "#00000016"),
    s.feld(0, 10, 0, 0.9, SOCKEL),
    je([0, 9.3], (x) => s.kasten(x, 0.9, 0.7, 26, ZIER)),
    zeichnePortal(s, TURM, 0, 2, 3.6, { art: "gerade", stufen: 2, stein: ZIER }),
    zeichneRundbogenfenster(s, 4.2, 8, 1.6, 3.4, licht, ZIER),
    zeichneRundbogenfenster(s, 4.1, 16, 1.8, 4, licht, ZIER),
    gurte(s, -0.1, 10.1, [6.8, 14.4], 0.4, ZIER, 0.15),
    uhr(s, TURM, 23.4, 1.3),
    gurte(s, -0.3, 10.3, [27], 0.7, ZIER, 0.3),
    s.feld(-0.1, 10.1, 27.7, 28.7, "#4a4a4a", false),
    s.fein > 0 && je(schritte(0.2, 10, 0.5), (x) => s.kasten(x, 27.7, 0.08, 1, "#2f2f2f", false)),
  ];
}

/**
 * The body ends at 34.7, its cornice at 35.2 and the copper drum at 37.8, where the dome begins.
 * The knob at 40.6 lies 0.2 below the top of the dome, so it does not float.
 */
function turmaufsatz(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 1.6, 8.4, 27.7, 34.7, ZIEGEL, 27.7),
    schattiere(s, 6.6, 8.4, 27.7, 34.7, "#00000016"),
    glattesFenster(s, 4.3, 29.4, 1.4, 3, licht, ZIER),
    gurte(s, 1.4, 8.6, [34.7], 0.5, ZIER, 0.2),
    s.feld(2.4, 7.6, 35.2, 37.8, KUPFER),
    schattiere(s, 5.8, 7.6, 35.2, 37.8, "#00000020"),
    zeichneKuppel(s, TURM, 37.8, 5.6, 3, KUPFER).t,
    goldknauf(s, TURM, 40.6, 0.18, 0.2),
    goldkreuz(s, TURM, 41.2, 1.6),
  ];
}

export const zeichneVicelinkirche: Zeichnung = (s, licht) =>
  reihe(saal(s, licht), turm(s, licht), turmaufsatz(s, licht));
