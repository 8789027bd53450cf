// Die Hütten an Saar und Blies: Hochöfen, Winderhitzer und Schlote in einer Reihe.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBogenfries } from "../../zeichnen/elemente/fries.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { andreaskreuz, dreieck, gespiegelt, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen, zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { lochreihe } from "./bauteile.ts";

const EISEN = "#514b45";
const EISEN_GRAU = "#625b54";
const DACHBLECH = "#45413d";
const ZIEGEL = "#97543f";
const ZIEGEL_HELL = "#a8634c";
const ZIEGEL_DUNKEL = "#8a4c3a";
const WERKSTEIN = "#a8a39a";
const NIETEN = "#938a80";
/** Die halbe Weite des Ofenpanzers als (Höhe, Weite). */
const PANZER = ecken([0, 4.2], [5, 4.2], [10, 4.8], [23.5, 3.1]);

/**
 * Positions of one ironworks in drawing units: oefen and cowper hold centre lines, hallen hold
 * left and right edges. The order of oefen matters, since the index decides on which side the lift
 * stands. There must be at least one chimney, because Math.min of an empty list is Infinity and
 * would be used as the edge of the boiler house.
 */
interface Huettenplan {
  oefen: number[];
  cowper: number[];
  kamine: [x: number, hoehe: number][];
  hallen: [x0: number, x1: number, hoehe: number][];
}

/**
 * The second argument is half the width, so callers with a full width must halve it.
 */
const quer = (x: number, halb: number, y: number): Linie => [x - halb, y, x + halb, y];

function zeichneHuettenschlot(s: Massstift, x: number, fuss: number, h: number): Bildteil {
  const kopf = 0.62 * fuss;
  // Interpolates the half width between foot and head so that the hoops end on the tapering edges.
  // With fuss 3.6 and h 60 it is 1.8 at the ground, 1.458 at 30 and 1.116 at the top.
  const reif = (y: number) => quer(x, (fuss + ((kopf - fuss) * y) / h) / 2, y);
  return [
    s.eck(trapez(x, fuss, kopf, 0, h), ZIEGEL),
    s.eck(ecken([x + 0.1 * fuss, 0], [x + 0.12 * kopf, h], [x + kopf / 2, h], [x + fuss / 2, 0]), "#00000022", false),
    s.fein > 0 && [
      s.striche([0.3 * h, 0.55 * h, 0.8 * h].map(reif), "#00000040", 0.12),
      s.striche(
        [...schritte(4, h - 1.5, 4).map(reif), ...waagrechte(schritte(1, h - 2, 0.6), x - 0.2, x + 0.2)],
        FARBE.eisen,
        0.12,
      ),
    ],
    s.kasten(x - kopf / 2 - 0.3, h - 1.2, kopf + 0.6, 1.2, ZIEGEL_HELL),
  ];
}

/**
 * Rounds a flat rectangle with two veils: a dark one from 0.12 w right of the axis to the edge,
 * and a light one along the left 0.14 w.
 */
function zeichneWinderhitzer(s: Massstift, x: number, w: number, h: number): Bildteil {
  // One course of plates: its lower seam and the upright seams up to the next course. Odd courses
  // have two uprights at the quarter points, even ones a single upright in the middle, so the
  // joints are staggered. Math.min stops the last course at the wall top: with h 26 it starts at
  // 24.1 and would otherwise reach 26.5.
  const schuss = (y: number, i: number) => [
    quer(x, w / 2, y),
    ...senkrechte(i % 2 ? [x - w / 4, x + w / 4] : [x], y, Math.min(h, y + 2.4)),
  ];
  // Built ahead of the list because the pipe on top needs its spitze; the pipe starts 0.1 below
  // that point so that no gap shows.
  const kuppel = zeichneKuppel(s, x, h, w, 0.42 * w, EISEN_GRAU, { rippen: 0 });
  return [
    s.kasten(x - w / 2, 0, w, h, EISEN),
    s.kasten(x + 0.12 * w, 0, 0.38 * w, h, "#00000026", false),
    s.kasten(x - w / 2, 0, 0.14 * w, h, "#ffffff12", false),
    s.fein > 0 && s.striche(schritte(2.5, h, 2.4).flatMap(schuss), NIETEN, 0.1),
    kuppel.t,
    s.kasten(x - 0.25, kuppel.spitze - 0.1, 0.5, 1.2, EISEN),
  ];
}

/**
 * The parameter a is the left edge, not the axis; the tower is 3 wide. Its lattice is ten square
 * panels high and ends at 30, just below the post tops at 30.5.
 */
function gichtaufzug(s: Massstift, a: number): Bildteil {
  const gitter = achsen(0, 3, 10).flatMap((y) => [...andreaskreuz(a, a + 3, y, y + 3), ...waagrechte([y], a, a + 3)]);
  return [
    je([a, a + 2.6], (x) => s.kasten(x, 0, 0.4, 30.5, EISEN)),
    s.fein > 0 && s.striche(gitter, EISEN, 0.14),
    alsDach(s.eck(trapez(a + 1.5, 4, 3, 30.5, 32.1), DACHBLECH)),
  ];
}

/**
 * With turmRechts the lift stands from x + 6.4 to x + 9.4, otherwise mirrored on the left. The
 * short bridge spans the 0.8 between the platform edge at 5.6 and the lift, and the pipe at the
 * top leaves towards the opposite side.
 */
function zeichneHochofen(s: Massstift, x: number, { turmRechts = true } = {}): Bildteil {
  // PANZER stores height first, so the pair is swapped into a point here. The same flank serves
  // the mirrored outline and the shadow on its right half.
  const flanke = PANZER.map(([y, halb]): Punkt => [x + halb, y]);
  const gichtbuehne = [
    s.feld(x - 5.6, x + 5.6, 23.5, 24.2, EISEN),
    s.fein > 0 && s.striche([quer(x, 5.6, 25.3), ...senkrechte(achsen(x - 5.6, 1.4, 9), 24.2, 25.3)], "#2a2826"),
    s.eck(trapez(x, 3.6, 2.2, 24.2, 26.1), EISEN_GRAU),
  ];
  return [
    gichtaufzug(s, turmRechts ? x + 6.4 : x - 9.4),
    s.kasten(turmRechts ? x + 5.6 : x - 6.4, 23.5, 0.8, 0.6, EISEN),
    s.eck(gespiegelt(flanke, x), EISEN),
    s.eck(ecken([x + 0.6, 0], ...flanke, [x + 0.6, 23.5]), "#00000024", false),
    s.fein > 0 &&
      s.striche(
        schritte(1.2, 23, 1.6).map((y) => quer(x, interpoliereProfil(PANZER, y), y)),
        NIETEN,
        0.1,
      ),
    s.feld(x - 5.2, x + 5.2, 5.3, 6.1, EISEN_GRAU),
    gichtbuehne,
    s.feld(x - 0.6, x + 0.6, 26.1, 29.9, EISEN),
    s.kasten(turmRechts ? x - 5 : x - 0.6, 28.9, 4.4, 1, EISEN),
  ];
}

/**
 * The roof is painted first and the wall over its foot; the tap arch comes last because the row of
 * windows runs on without leaving a gap for it.
 */
function zeichneGiesshalle(s: Massstift, x0: number, x1: number, h: number, glas: string): Bildteil {
  const m = (x0 + x1) / 2;
  // Seams in the roof sheeting, shortened by the same share as they rise, so they end on the
  // slopes. For a hall from 14 to 30 with h 7, the seam at t = 0.5 lies at 8.8 and reaches 4.2 to
  // either side of 22. The 3.6 must match the rise of the roof triangle below.
  const bahnen = [0.25, 0.5, 0.75].map((t) => quer(m, (1 - t) * (m - x0 + 0.4), h + 3.6 * t));
  const abstich = [
    s.bogen(m - 1.6, 0, 3.2, 3.8, "#3a2c22", s.fein > 0),
    s.kasten(m - 1.2, 0, 2.4, 0.6, "#e7a14c", false),
  ];
  return [
    alsDach(s.eck(dreieck(x0 - 0.4, x1 + 0.4, h, 3.6), DACHBLECH)),
    alsDach(s.kasten(m - 1.6, h + 3.1, 3.2, 1.3, DACHBLECH)),
    s.kasten(m - 1.4, h + 3.2, 2.8, 0.7, glas, false),
    zeichneQuaderwand(s, x0, x1, 0, h, ZIEGEL, 0.6),
    schritte(x0 + 1.5, x1 - 2, 3.2).map((x) => [
      s.bogen(x - 0.2, 2.6, 2, 3.4, ZIEGEL_HELL),
      s.bogen(x, 2.8, 1.6, 3, glas, s.fein > 0),
    ]),
    zeichneBogenfries(s, x0, x1, h - 0.3, 1.1, ZIEGEL_HELL),
    s.fein > 0 && s.striche(bahnen, "#77716a", 0.1),
    abstich,
  ];
}

/**
 * Both window rows use the same axes and vanish in the coarsest detail, as do the ribs; the plain
 * body and its roof edge remain.
 */
function moellerhaus(s: Massstift, x0: number, x1: number, glas: string): Bildteil {
  const fenster = schritte(x0 + 2, x1 - 2, 3.4);
  return [
    s.feld(x0, x1, 0, 20, "#4b4541"),
    alsDach(s.feld(x0, x1, 19.6, 20, DACHBLECH)),
    s.fein > 0 && s.striche(senkrechte(schritte(x0 + 0.4, x1, 0.8), 9.2, 19.4), "#80786f", 0.12),
    lochreihe(s, fenster, 14.5, 1.2, 1.6, glas),
    lochreihe(s, fenster, 11, 1.2, 1.4, glas),
  ];
}

function kesselhaus(s: Massstift, x0: number, x1: number, glas: string): Bildteil {
  return [
    s.feld(x0, x1, 0, 9, ZIEGEL_DUNKEL),
    zeichneGrobeFugen(s, x0, x1, 0.8, 8.4),
    alsDach(s.feld(x0, x1, 8.6, 9.1, DACHBLECH)),
    zeichneBogenfries(s, x0, x1, 8.4, 1.2, ZIEGEL_HELL),
    s.feld(x0, x1, 0, 0.8, WERKSTEIN),
    lochreihe(s, schritte(x0 + 1.5, x1 - 1.5, 2.6), 5.6, 1, 1.6, glas),
  ];
}

/**
 * Derives the extent of the background buildings from the plan. For Neunkirchen links is 22 and
 * rechts 88.5, so the tall house behind runs from 17 to 91.5. The boiler house extends 1.8 past
 * the outer chimneys, half their foot width of 3.6, and so ends flush with them.
 */
function zeichneHuettenwerk(s: Massstift, glas: string, { oefen, cowper, kamine, hallen }: Huettenplan): Bildteil {
  const [links, rechts] = [Math.min(...oefen, ...cowper), Math.max(...oefen, ...cowper)];
  const schlote = kamine.map(([x]) => x);
  const gasleitung = [
    s.feld(links - 4, rechts + 1, 27.9, 29, EISEN_GRAU),
    je(schritte(links - 2, rechts + 1, 9), (x) => s.kasten(x, 0, 0.5, 27.9, EISEN)),
  ];
  // Painted from back to front: the boiler house hides the chimney feet, the gas main crosses the
  // stoves, and furnaces and casting halls stand before it. Furnaces with an even index get their
  // lift on the right.
  return [
    kamine.map(([x, h]) => zeichneHuettenschlot(s, x, 3.6, h)),
    moellerhaus(s, links - 5, rechts + 3, glas),
    kesselhaus(s, Math.min(...schlote) - 1.8, Math.max(...schlote) + 1.8, glas),
    cowper.map((x) => zeichneWinderhitzer(s, x, 6, 26)),
    gasleitung,
    oefen.map((x, i) => zeichneHochofen(s, x, { turmRechts: i % 2 === 0 })),
    hallen.map(([x0, x1, h]) => zeichneGiesshalle(s, x0, x1, h, glas)),
  ];
}

/**
 * Starts at 96.2, slightly inside the boiler house that ends at 96.8, and so has to be drawn after
 * the works.
 */
function denkmal(s: Massstift): Bildteil {
  return [
    s.feld(96.2, 101.6, 0, 0.6, "#9a958c"),
    s.feld(97, 101, 0.6, 1.1, WERKSTEIN),
    s.feld(96.6, 97.5, 0, 4.7, ZIEGEL_DUNKEL),
    s.feld(97.5, 100.5, 1.1, 4.7, "#b3aea4"),
    s.feld(99.5, 100.5, 1.1, 4.7, "#00000020", false),
    s.feld(97.2, 100.8, 4.7, 5.2, WERKSTEIN),
    zeichneStatue(s, 99, 5.2, 3.2, "#4d5a52"),
  ];
}

/**
 * Stands in front of the right end of the Burbach works and hides the lower parts of the stoves at
 * 104 and 110.5, so it must follow them.
 */
function stahlwerk(s: Massstift, licht: string): Bildteil {
  return [
    alsDach(s.eck(dreieck(100.6, 125.4, 11, 4), DACHBLECH)),
    zeichneQuaderwand(s, 101, 125, 0, 11, ZIEGEL, 0.6),
    je(achsen(102.5, 3, 7), (x) => s.bogen(x, 3.5, 1.7, 5, licht, s.fein > 0)),
    s.feld(119, 125, 0, 11, "#00000020", false),
  ];
}

/** Vor jedem Ofen steht seine Gießhalle. */
const mitHallen = (oefen: number[]): Pick<Huettenplan, "oefen" | "hallen"> => ({
  oefen,
  hallen: oefen.map((x) => [x - 8, x + 8, 7]),
});

/**
 * Stoves stand in pairs 6.5 apart; at a width of 6 that leaves a gap of 0.5 between them.
 */
const NEUNKIRCHEN: Huettenplan = {
  ...mitHallen([22, 46, 70]),
  cowper: [34, 40.5, 58, 64.5, 82, 88.5],
  kamine: [
    [1.8, 58],
    [52.5, 64],
    [95, 52],
  ],
};
const BURBACH: Huettenplan = {
  ...mitHallen([20, 44, 68, 92]),
  cowper: [32, 38.5, 56, 62.5, 80, 86.5, 104, 110.5],
  kamine: [
    [1.8, 62],
    [50, 70],
    [74, 56],
    [118, 66],
  ],
};

export const zeichneNeunkircherEisenwerk: Zeichnung = (s, licht) =>
  reihe(zeichneHuettenwerk(s, licht, NEUNKIRCHEN), denkmal(s));
export const zeichneBurbacherHuette: Zeichnung = (s, licht) =>
  reihe(zeichneHuettenwerk(s, licht, BURBACH), stahlwerk(s, licht));
