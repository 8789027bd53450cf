// Der Herkules auf Oktogon und Pyramide über den Kaskaden der Wilhelmshöhe.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { trapezspanne } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { je, schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Punkt, Vieleck } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { gespiegelt, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneSandsteinfugen } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

const TUFF = "#8b8676";
const TUFF_HELL = "#9d988a";
const DUNKEL = "#6c685c";
const ACHSE = 90;
/**
 * Only the left half of the hill is listed; the mirror image about ACHSE supplies the right.
 * Height 44 at the summit is also where the cascades end.
 */
const BERG = gespiegelt(ecken([0, 0], [14, 6], [30, 16], [46, 28], [58, 38], [66, 44]), ACHSE);
/**
 * The figure in its own units: feet at height 0 and x 0 on the body axis. setzeVorlage moves and
 * scales it into place.
 */
const LEIB = ecken(
  [-1.15, 0],
  [-0.25, 0],
  [0.05, 2.6],
  [0.3, 0],
  [1.2, 0],
  [0.95, 3.9],
  [1.2, 6],
  [0.7, 6.8],
  [-0.7, 6.8],
  [-1.25, 6],
  [-0.95, 3.8],
);
const KEULE = ecken([-1.25, 6.1], [-1.55, 0.6], [-2.1, 0.6], [-1.85, 6.2]);
/**
 * The shaded side borrows points 3 to 7 of LEIB, its right leg, hip and shoulder. Inserting or
 * reordering points in LEIB shifts this slice.
 */
const FLANKE = ecken([0.2, 1.6], ...LEIB.slice(3, 8), [0.2, 6.8]);

function kaskaden(s: Massstift): Bildteil {
  const stufe = (k: number) => {
    // Sixteen steps of 2.75 add up to 44, the summit of BERG. Each step is 0.1 narrower per side
    // than the one below, from 6.5 down to 5, and k also alternates the two stone tones.
    const [halb, y] = [6.5 - 0.1 * k, 2.75 * k];
    return [
      s.kasten(ACHSE - halb, y, 2 * halb, 2.75, k % 2 ? TUFF : TUFF_HELL, false),
      s.kasten(ACHSE - 0.46 * halb, y, 0.92 * halb, 2.75, FARBE.wasserHell, false),
      s.fein > 0 && s.strich(ACHSE - halb, y + 2.75, ACHSE + halb, y + 2.75, "#00000040", 0.12),
    ];
  };
  // One side wall serves for both sides: seite -1 or 1 mirrors its x values about ACHSE. It leans
  // inwards from 6.5 to 4.9, following the narrowing steps, and is drawn after them.
  const wange = (seite: number) =>
    s.eck(
      ecken([6.5, 0], [4.9, 44], [4.3, 44], [5.9, 0]).map(([x, y]): Punkt => [ACHSE + seite * x, y]),
      DUNKEL,
    );
  return [zaehle(16).map(stufe), wange(-1), wange(1)];
}

function oktogon(s: Massstift, licht: string): Bildteil {
  // The base must reach the ground along its whole width, so it starts 0.3 below the lowest point
  // of the hill between 60 and 120. The slope is at 39.5 at both edges, which gives 39.2.
  const fuss = findeProfilMinimum(BERG, 60, 120) - 0.3;
  const fenster = (x: number, y: number, w: number, h: number) =>
    zeichneRundbogenfenster(s, x, y, w, h, licht, DUNKEL, { sprossen: false });
  const krone = [
    s.feld(61.6, 118.4, 73.8, 74.5, DUNKEL),
    s.feld(61.6, 118.4, 74.5, 75.5, DUNKEL, false),
    s.fein > 0 && je(achsen(62.4, 0.9, 62), (x) => s.kasten(x, 74.5, 0.35, 1, TUFF, false)),
    s.feld(61.6, 118.4, 75.5, 75.9, DUNKEL),
  ];
  // In each of the nine bays the arch and the two windows share an axis 1.8 right of x: 3.6 wide
  // from x, 2.4 wide from x + 0.6 and 2 wide from x + 0.8. Changing a width means adjusting its
  // offset too.
  return [
    s.feld(60, 120, fuss, 47, DUNKEL),
    zeichneSandsteinfugen(s, 60, 120, fuss, 47, { farbe: "#0000005c" }),
    s.feld(62, 118, 47, 74, TUFF),
    zeichneSandsteinfugen(s, 62, 118, 47.4, 74, { lage: 1, stoss: 2, farbe: "#0000005c" }),
    s.feld(62, 71, 47, 74, "#ffffff12", false),
    s.feld(109, 118, 47, 74, "#00000028", false),
    je([56.4, 65.4, 73.4], (y) => zeichneGesims(s, 61.7, 118.3, y, 0.6, DUNKEL)),
    achsen(64.2, 5.85, 9).map((x) => [
      s.bogen(x, 48, 3.6, 7.2, FARBE.loch),
      fenster(x + 0.6, 58.6, 2.4, 5.4),
      fenster(x + 0.8, 67.6, 2, 4.2),
    ]),
    krone,
  ];
}

function pyramide(s: Massstift): Bildteil {
  // These edges must agree with the trapezoid drawn below, 15 wide at 78.9 and 3.2 wide at 108.9
  // around ACHSE, or the joints would miss the slanted sides.
  const spanne = trapezspanne(78.9, 82.5, 97.5, 108.9, 88.4, 91.6);
  // Each course draws its bed joint at y and its upright joints 1.6 downwards, which is the course
  // height. Odd courses begin 0.6 further in, so the uprights do not line up from one course to
  // the next.
  const lage = (y: number, k: number) => {
    const [links, rechts] = spanne(y);
    return [
      ...waagrechte([y], links, rechts),
      ...senkrechte(schritte(links + (k % 2 ? 1.2 : 0.6), rechts - 0.3, 1.8), y - 1.6, y),
    ];
  };
  return [
    s.feld(81, 99, 75.9, 78.9, TUFF),
    s.feld(94, 99, 75.9, 78.9, "#00000028", false),
    s.eck(trapez(ACHSE, 15, 3.2, 78.9, 108.9), TUFF_HELL),
    s.eck(ecken([ACHSE, 78.9], [97.5, 78.9], [91.6, 108.9], [ACHSE, 108.9]), "#00000026", false),
    s.fein > 0 && s.striche(schritte(80.5, 108.9, 1.6).flatMap(lage), "#00000058", 0.1),
    s.kasten(88.1, 108.9, 3.8, 3, DUNKEL),
    s.kasten(87.8, 111.6, 4.4, 0.4, TUFF),
  ];
}

function zeichneHerkulesfigur(s: Massstift, x: number, y: number, h: number): Bildteil {
  // The templates are laid out for a height of 8.3, so the call with 8.3 gives a factor of 1. The
  // head is a circle and does not pass through setzeVorlage, which is why its centre and radius
  // are scaled by hand.
  const mass = h / 8.3;
  const teil = (umriss: Vieleck) => s.eck(setzeVorlage(umriss, x, y, mass), FARBE.kupferDunkel);
  return [
    teil(LEIB),
    s.kreis(x, y + 7.45 * mass, 0.62 * mass, FARBE.kupferDunkel),
    teil(KEULE),
    teil(rechteckUmriss(-2.15, -0.95, 0, 0.7)),
    s.eck(setzeVorlage(FLANKE, x, y, mass), "#00000026", false),
  ];
}

/**
 * The parts are stacked from back to front. The woods spare a strip of 9 on each side of ACHSE,
 * wider than the 6.5 of the cascades. The figure stands at 112, the top of the plinth that
 * pyramide ends with.
 */
export const zeichneHerkules: Zeichnung = (s, licht, zufall) =>
  reihe(
    alsBoden(s.eck(BERG, "#3f5a36")),
    bewaldeHuegel(s, BERG, zufall, "#344d2e", { bis: 41, frei: (x) => Math.abs(x - ACHSE) > 9 }),
    kaskaden(s),
    oktogon(s, licht),
    pyramide(s),
    zeichneHerkulesfigur(s, ACHSE, 112, 8.3),
  );
