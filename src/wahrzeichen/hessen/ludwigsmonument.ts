// Der „Lange Ludwig“ auf dem Darmstädter Luisenplatz.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez } from "../../zeichnen/stift/weg.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#b36a52";
const DUNKEL = "#8c4f3c";
const HELL = "#c57c63";
/**
 * Axis of the monument; block and quer measure outwards from it, so widths can change without new
 * x values.
 */
const ACHSE = 4.15;

const block = (s: Massstift, w: number, y: number, h: number, farbe: string, rand = true) =>
  s.kasten(ACHSE - w / 2, y, w, h, farbe, rand);
/**
 * Takes half the width, whereas block takes the full width.
 */
const quer = (halb: number, y: number): Linie => [ACHSE - halb, y, ACHSE + halb, y];
const helleFugen = verband({ lage: 0.7, stoss: 1.4, farbe: "#ffffff40", dicke: 0.1 });

/**
 * The light joints are laid in three fields, one below and one on each side, to leave the area
 * from 2.05 to 6.25 above height 2.3 free. The inscription panel, from 2.25 to 6.05, lies in this
 * gap; if it grows, the fields must give way.
 */
function sockel(s: Massstift): Bildteil {
  return [
    block(s, 7.6, 0, 0.7, DUNKEL),
    block(s, 7, 0.7, 4.2, STEIN),
    s.feld(6.35, 7.65, 0.7, 4.9, "#00000020", false),
    zeichneGesims(s, 0.35, 7.95, 4.9, 0.6, DUNKEL),
    s.fein > 0 && [
      block(s, 3.8, 2.4, 1.1, "#00000022", false),
      s.striche([quer(1.6, 3.15), quer(1.2, 2.75)], FARBE.gold, 0.12),
    ],
    block(s, 5, 5.5, 0.7, HELL),
    helleFugen(s, 0.65, 7.65, 0.7, 2.3),
    helleFugen(s, 0.65, 2.05, 2.3, 4.9),
    helleFugen(s, 6.25, 7.65, 2.3, 4.9),
    s.fein > 0 && s.striche(senkrechte(schritte(0.8, 7.65, 0.45), 4.6, 4.9), DUNKEL, 0.12),
  ];
}

function saeule(s: Massstift): Bildteil {
  // Half the shaft width at height y: 2.1 at 6.2, shrinking evenly to 1.8 at 27.4 over 21.2 of
  // height. It has to match the trapezoid 4.2 and 3.6 wide drawn below.
  const halb = (y: number) => 2.1 - (0.3 * (y - 6.2)) / 21.2;
  // u is a share of the half width, from -1 at the left edge to 1 at the right. A fixed u
  // therefore follows the taper, which keeps shadow and flutes inside the shaft; u 1 at 27.4 gives
  // x 5.95.
  const bei = (u: number, y: number): Punkt => [ACHSE + u * halb(y), y];
  return [
    s.eck(trapez(ACHSE, 4.2, 3.6, 6.2, 27.4), STEIN),
    s.eck([bei(0.35, 6.2), bei(1, 6.2), bei(1, 27.4), bei(0.35, 27.4)], "#00000022", false),
    s.fein > 0 && [
      s.striche(
        achsen(-0.84, 0.21, 9).map((u): Linie => [...bei(u, 6.5), ...bei(u, 27.1)]),
        "#00000048",
        0.1,
      ),
      s.striche(
        schritte(8, 27.4, 1.8).map((y) => quer(halb(y), y)),
        "#00000040",
      ),
    ],
    s.eck(trapez(ACHSE, 3.6, 5, 27.4, 28.6), HELL),
    block(s, 5.4, 28.6, 1.3, HELL),
    s.fein > 0 && s.striche([quer(2.15, 28), quer(2.7, 29.25)], DUNKEL),
  ];
}

/**
 * The deck rests at 29.9, where the capital ends. Fifteen posts 0.4 apart span exactly 5.6, so the
 * first and last stand on the ends of the handrail.
 */
function plattform(s: Massstift, licht: string): Bildteil {
  return [
    block(s, 5.8, 29.9, 0.3, DUNKEL),
    block(s, 5.6, 30.2, 0.9, "#4a3a32", false),
    s.striche([quer(2.8, 31.1), ...senkrechte(achsen(ACHSE - 2.8, 0.4, 15), 30.2, 31.1)], FARBE.eisen),
    [-1, 1].map((seite) => [
      s.strich(ACHSE + seite * 2.8, 30.6, ACHSE + seite * 3.9, 31.2, FARBE.eisen, 0.1),
      s.kreis(ACHSE + seite * 3.95, 31.25, 0.18, licht),
    ]),
  ];
}

function grossherzog(s: Massstift): Bildteil {
  // x counts from the axis, while anteil is a share of the figure's height of 5.45 above its
  // pedestal at 33.7; the shoulders at 0.84 lie at about 38.28.
  const bei = (x: number, anteil: number): Punkt => [ACHSE + x, 33.7 + 5.45 * anteil];
  // The right contour, listed from the hem upwards, is used twice: in the body outline and in its
  // shadow. Both polygons rely on this order, since the points before and after it continue the
  // same way round.
  const rechts = [bei(1, 0), bei(0.75, 0.62), bei(0.85, 0.8), bei(0.3, 0.84)];
  return [
    s.eck(trapez(ACHSE, 2.6, 2.1, 30.2, 33.7), FARBE.kupferDunkel),
    s.eck([bei(-1, 0), ...rechts, bei(-0.3, 0.84), bei(-0.8, 0.8), bei(-0.7, 0.62)], FARBE.kupfer),
    s.kreis(ACHSE, 38.7, 0.42, FARBE.kupfer),
    s.eck([bei(0.2, 0), ...rechts, bei(0.2, 0.84)], "#00000024", false),
    s.strich(...bei(-0.75, 0.55), ...bei(-1.25, 0.66), FARBE.kupferDunkel, 0.3),
  ];
}

/**
 * Only plattform needs licht, for its two lamps. The statue comes last, and its pedestal starts at
 * 30.2 behind no railing but in front of it.
 */
export const zeichneSaeuleDarmstadt: Zeichnung = (s, licht) =>
  reihe(sockel(s), saeule(s), plattform(s, licht), grossherzog(s));
