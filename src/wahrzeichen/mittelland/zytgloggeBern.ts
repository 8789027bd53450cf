// Der Berner Zeitglockenturm.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachdeckung } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGlocke } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, ringweg, trapez, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { schildumriss } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a clock tower from the front, stacked from the gate through a painted clock panel and a
 * steep roof to an open belfry. Each function continues at the height where the one below stops:
 * 24 for the roof, 41.5 for the belfry. They are joined from bottom to top, so the panel lies on
 * the masonry and the belfry on the roof edge. The light colour reaches just the dormers.
 */
const HELL = "#bdbca0";
const MALGRUND = "#e2d6bc";
const ZIEGEL = "#8a4632";
/**
 * Half of the tower width 11.2. Gate, panel and posts carry matching numbers of their own and do
 * not follow a change here.
 */
const ACHSE = 5.6;
const BLATT = { blatt: "#20283a" };

/**
 * All measures derive from the width w, with a height of 1.2 w, so the shield can be scaled
 * freely. The band falls from upper left to lower right. Without detail the plain shield remains,
 * and the dark dot needs detail 2.
 */
function zeichneBernerWappen(s: Massstift, x: number, y: number, w: number): string {
  const h = 1.2 * w;
  return reihe(
    s.pfad(schildumriss(x, y, w), "#b8322f"),
    s.fein > 0 && s.strich(x - 0.45 * w, y + 0.95 * h, x + 0.42 * w, y + 0.12 * h, "#d8b440", 0.34 * w),
    s.fein === 2 && s.kreis(x, y + 0.5 * h, 0.14 * w, "#1d1d1d", false),
  );
}

/**
 * The light arch is painted before the dark one. The second is smaller, so a frame of 0.4 at the
 * sides and 0.5 at the crown stays visible; swapping them would hide the opening.
 */
function schaft(s: Massstift): Bildteil {
  return [
    zeichneQuaderwand(s, 0, 11.2, 0, 24, "#a7a78a", 1),
    zeichneMauerblock(s, 0, 11.2, 1, "#8f8e74"),
    zeichneEckquaderpaar(s, 0, 11.2, 1, 24, HELL),
    s.kasten(9.8, 0, 1.4, 24, "#0000001c", false),
    s.bogen(3.1, 0, 5, 6.6, HELL, true),
    s.bogen(3.5, 0, 4.2, 6.1, "#231b14"),
  ];
}

function uhrenfeld(s: Massstift): Bildteil {
  // Rectangle and two curves become one path and share a single stroke. The control points lie
  // beyond the curves: the upper one peaks halfway between 20.8 and 22.4, at 21.6, and the lower
  // one dips to 10.9, just above the small dial that ends at 10.4.
  const rahmen = verbinde([
    ringweg(rechteckUmriss(1.5, 9.7, 7.7, 22.5)),
    weg`M${[1.5, 20.8]} Q${[ACHSE, 22.4]} ${[9.7, 20.8]} M${[1.5, 11.6]} Q${[ACHSE, 10.2]} ${[9.7, 11.6]}`,
  ]);
  return [
    s.kasten(1.2, 7.4, 8.8, 15.4, MALGRUND),
    s.fein > 0 && s.linie(rahmen, "#b58a4a", 0.14),
    uhr(s, ACHSE, 16.2, 2.5, BLATT),
    zeichneStatue(s, 2.6, 19, 2.4, "#8f6a5a"),
    zeichneStatue(s, 8.6, 19, 2.4, "#5a6a8f"),
    uhr(s, ACHSE, 9.6, 0.8, BLATT),
    je([3, 8.2], (x) => zeichneBernerWappen(s, x, 8.7, 1.1)),
  ];
}

function helm(s: Massstift, licht: string): Bildteil {
  // Face and covering describe the same trapezoid, -0.6 to 11.8 below and 3.8 to 7.4 above, and
  // must be changed together. The three points further down are the foot centres of the dormers,
  // which are built upwards from there.
  return [
    s.kasten(-0.2, 23.5, 11.6, 0.6, HELL),
    alsDach(s.eck(trapez(ACHSE, 12.4, 3.6, 24, 41.5), ZIEGEL)),
    s.eck(ecken([ACHSE, 24], [11.8, 24], [7.4, 41.5], [5.8, 41.5]), "#00000020", false),
    zeichneDachdeckung(s, 24, -0.6, 11.8, 41.5, 3.8, 7.4),
    ecken([3, 27], [8.2, 27], [ACHSE, 33.5]).map(([x, y]) => [
      s.kasten(x - 0.6, y, 1.2, 1.4, MALGRUND),
      alsDach(s.eck(dreieck(x - 0.85, x + 0.85, y + 1.4, 0.8), "#7a3e2c")),
      s.kasten(x - 0.35, y + 0.15, 0.7, 0.95, licht, s.fein > 0),
    ]),
  ];
}

function glockenstuhl(s: Massstift): Bildteil {
  // The dark interior comes first, then the posts, then bell and figure, which therefore stand in
  // front of the posts. The spire rises from 46.1 by 7.5 to 53.6, where the knob sits.
  return [
    s.kasten(3.5, 41.5, 4.2, 0.35, FARBE.holzDunkel),
    s.kasten(3.8, 41.85, 3.6, 3.95, "#2a231d", s.fein > 0),
    je([3.8, 5.5, 7.2], (x) => s.kasten(x, 41.85, 0.2, 3.95, FARBE.holzDunkel, false)),
    zeichneGlocke(s, 6.5, 42.9, 1.5, "#8a7040"),
    zeichneStatue(s, 4.7, 41.9, 2.6, FARBE.gold),
    s.kasten(3.4, 45.8, 4.4, 0.3, FARBE.holzDunkel),
    zeichneTurmhelm(s, 3.5, 7.7, 46.1, 7.5, ZIEGEL, { art: "biber" }),
    zeichneTurmknauf(s, ACHSE, 53.6, 0.28, FARBE.gold, 0.5),
  ];
}

export const zeichneZytglogge: Zeichnung = (s, licht) =>
  reihe(schaft(s), uhrenfeld(s), helm(s, licht), glockenstuhl(s));
