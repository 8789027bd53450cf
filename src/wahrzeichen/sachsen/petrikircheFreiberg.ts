// Die Freiberger Petrikirche mit ihren drei ungleichen Türmen.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { ringweg, verbinde } from "../../zeichnen/stift/weg.ts";
import {
  bogenloch,
  glattesFenster,
  goldknauf,
  goldkreuz,
  gurte,
  nadel,
  schattiere,
  spitzpfosten,
  welscheHaube,
} from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#d9cdb0";
const ZIER = "#e8dfca";
const SOCKEL = "#a89a7c";
const SCHIEFER = "#4d535b";
const KUPFER = "#6f9a8a";
/**
 * Middle of the tower walls at 36.4 and 45; the tower's openings and its hood both hang on it.
 */
const PETRITURM = 40.7;

/** Mit `rechts` liegen die Quader rechts von `x`, also an einer linken Kante. */
function zeichneQuaderkette(s: Massstift, x: number, y0: number, y1: number, rechts: boolean): Bildteil {
  // Stones are 0.62 high at a spacing of 0.75, which leaves a gap of 0.13. Stopping the starts at
  // y1 - 0.6 keeps the last stone from rising more than 0.02 above `y1`: from 0 to 32 the last
  // start is 30.75 and the stone ends at 31.37. Even indices are wide and odd ones narrow, so the
  // lowest stone is always a wide one.
  const quader = schritte(y0, y1 - 0.6, 0.75).map((y, k) => {
    const w = k % 2 ? 0.55 : 0.95;
    return rechts ? rechteckUmriss(x, x + w, y, y + 0.62) : rechteckUmriss(x - w, x, y, y + 0.62);
  });
  // At coarse detail the result is `false`, which counts as an empty picture part, so callers need
  // no check of their own. The stones go out in a single call.
  return s.fein > 0 && s.flaechen(quader, ZIER);
}

/**
 * The two hips of 4 use up the whole width of 8, so the roof comes to a point instead of a ridge.
 * The louvres start every 0.5 from 27.9; the last at 30.4 ends at 30.58, still inside the opening
 * that closes at 30.8. They are left out at coarse detail.
 */
function hintererTurm(s: Massstift): Bildteil {
  return [
    s.feld(10, 18, 0, 32, PUTZ),
    schattiere(s, 15.6, 18, 0, 32),
    zeichneQuaderkette(s, 10, 0, 32, true),
    zeichneQuaderkette(s, 18, 0, 32, false),
    [12.2, 14.6].map((x) => [
      s.kasten(x, 27.6, 1.2, 3.2, FARBE.loch, false),
      s.fein > 0 && je(schritte(27.9, 30.6, 0.5), (y) => s.kasten(x, y, 1.2, 0.18, "#6b6253", false)),
    ]),
    gurte(s, 10, 18, [32], 0.4, ZIER, 0.15),
    zeichneDachflaeche(s, 10, 18, 32.4, 6.6, SCHIEFER, { art: "schiefer", ueber: 0.4, walmL: 4, walmR: 4 }),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // The window positions are listed because the last step is 5.0 instead of 5.4, which an even row
  // could not give. Each sill is 0.6 wider than its window and ends at 3.2, where the glass
  // begins. The portal comes last, since it overlaps the sill and lower corner of the window at
  // 31.4.
  return [
    zeichneDachflaeche(s, 6, 36.4, 15, 14, SCHIEFER, { art: "schiefer", ueber: 0.3 }),
    zeichneGaubenreihe(s, 10, 32.4, 18.6, 5, SCHIEFER, licht, { w: 0.8, h: 0.9 }),
    zeichneGaubenreihe(s, 14, 28.4, 23, 3, SCHIEFER, licht, { w: 0.6, h: 0.7 }),
    s.feld(6, 36.4, 0, 15, PUTZ),
    s.feld(6, 36.4, 0, 0.8, SOCKEL),
    gurte(s, 6, 36.4, [14.6], 0.4, ZIER),
    [10.2, 15.6, 21, 26.4, 31.4].map((x) => [
      zeichneRundbogenfenster(s, x, 3.2, 2.4, 8.6, licht, ZIER, { schlussstein: true }),
      s.kasten(x - 0.3, 2.9, 3, 0.3, ZIER),
    ]),
    je(achsen(13.4, 5.4, 4), (x) => zeichneStrebepfeiler(s, x, 0.9, 0, 12.6, PUTZ, { fiale: 0, stufen: 3 })),
    zeichnePortal(s, 33.6, 0, 2, 3.6, { art: "rund", stufen: 2, stein: ZIER }),
  ];
}

function hahnenturm(s: Massstift, licht: string): Bildteil {
  const mitte = 3.6;
  // Shading on the right and a faint white strip on the left make the flat wall look round or lit
  // from the left. The small dormer at 30.2 lies within the dome, which spans 28.5 to 34.7, and
  // must therefore follow it. The lantern starts at 34.4 to cover the dome's tip.
  return [
    s.feld(0.6, 6.6, 0, 28, PUTZ),
    schattiere(s, 4.35, 6.6, 0, 28, "#0000001e"),
    s.feld(0.9, 1.8, 0, 28, "#ffffff1c", false),
    gurte(s, 0.6, 6.6, [9, 18.5], 0.3, ZIER, 0.1),
    zeichneRundbogenfenster(s, mitte - 0.6, 12, 1.2, 2.4, licht, ZIER),
    zeichneRundbogenfenster(s, mitte - 0.6, 22, 1.2, 2.6, licht, ZIER),
    glattesFenster(s, mitte - 0.45, 4, 0.9, 1.6, licht, ZIER),
    zeichneQuaderkette(s, 0.6, 0, 28, true),
    gurte(s, 0.6, 6.6, [28], 0.5, ZIER, 0.2),
    welscheHaube(s, mitte, 28.5, 6.4, 6.2, SCHIEFER, 1, 0.3),
    s.kasten(mitte - 0.7, 30.2, 1.4, 1.6, ZIER),
    s.kasten(mitte - 0.45, 30.45, 0.9, 1.1, licht, false),
    s.kasten(mitte - 0.8, 34.4, 1.6, 2, SCHIEFER),
    s.kasten(mitte - 0.35, 34.7, 0.7, 1.3, FARBE.loch, false),
    nadel(s, mitte, 2, 36.4, 8, SCHIEFER),
    goldknauf(s, mitte, 44.2, 0.3, 0.4),
  ];
}

function petriturm(s: Massstift, licht: string): Bildteil {
  // Three framed plaster panels, each given by its lower and upper edge. They keep a distance of 1
  // or more from the string courses at 14 and 26, and joining the rings lets one line call draw
  // them all.
  const putzfelder = ecken([2, 13], [15, 25], [27, 41]).map(([y0, y1]) => ringweg(rechteckUmriss(37.8, 43.6, y0, y1)));
  return [
    s.feld(36.4, 45, 0, 42, PUTZ),
    schattiere(s, 42.4, 45, 0, 42),
    s.feld(36.4, 45, 0, 0.8, SOCKEL),
    zeichneQuaderkette(s, 36.4, 0.8, 42, true),
    zeichneQuaderkette(s, 45, 0.8, 42, false),
    gurte(s, 36.4, 45, [14, 26], 0.35, ZIER),
    s.fein > 0 && s.linie(verbinde(putzfelder), SOCKEL, 0.12),
    zeichneRundbogenfenster(s, PETRITURM - 1.4, 30, 2.8, 7.6, licht, ZIER),
    glattesFenster(s, PETRITURM - 0.55, 21, 1.1, 1.5, licht, ZIER),
    glattesFenster(s, PETRITURM - 0.45, 9, 0.9, 1.6, licht, ZIER),
    uhr(s, PETRITURM, 39.6, 0.9),
    gurte(s, 36.4, 45, [42], 0.6, ZIER, 0.25),
  ];
}

/**
 * The two rails remain at coarse detail and just the posts drop out. A post spans 42.6 to 43.5 and
 * so ends within the upper rail, which reaches 43.52.
 */
function umgang(s: Massstift): Bildteil {
  return [
    je([42.6, 43.4], (y) => s.kasten(36.2, y, 9, 0.12, FARBE.eisen)),
    s.fein > 0 && je(schritte(36.4, 45.1, 0.6), (x) => s.kasten(x, 42.6, 0.08, 0.9, FARBE.eisen, false)),
  ];
}

function turmhaube(s: Massstift, licht: string): Bildteil {
  // The dormers and the lantern lie partly within the big dome, which runs from 42.6 to 53, so
  // they have to come after it. The lantern stands between cornices at 51.2 and 56.4, and the
  // upper one ends at 56.8, where the small dome starts. The needle begins at 60, before that dome
  // ends at 60.4.
  return [
    welscheHaube(s, PETRITURM, 42.6, 8.8, 10.4, KUPFER, 1, 0.36),
    je([36.6, 44.8], (x) => zeichneTurmknauf(s, x, 43.4, 0.35, KUPFER, 0.9)),
    spitzpfosten(s, PETRITURM, 44.6, [1.8, 2.6], [2.2, 1], KUPFER),
    s.kasten(PETRITURM - 0.5, 45.1, 1, 1.6, licht, false),
    s.kasten(PETRITURM - 0.55, 49, 1.1, 1.6, KUPFER),
    s.kasten(PETRITURM - 0.3, 49.3, 0.6, 1, licht, false),
    gurte(s, 38.7, 42.7, [51.2], 0.4, KUPFER),
    s.kasten(39, 51.6, 3.4, 4.8, KUPFER),
    je([39.4, 40.85], (x) => bogenloch(s, x, 52.1, 1.15, 3.4)),
    schattiere(s, 41.3, 42.4, 51.6, 56.4, "#00000022"),
    gurte(s, 38.7, 42.7, [56.4], 0.4, KUPFER),
    welscheHaube(s, PETRITURM, 56.8, 3.6, 3.6, KUPFER, 1, 0.22),
    nadel(s, PETRITURM, 1, 60, 11.4, KUPFER),
    goldknauf(s, PETRITURM, 71.2, 0.35, 0.4),
    goldkreuz(s, PETRITURM, 72.2, 1.8),
  ];
}

/**
 * The order is the depth: the nave, with its ridge at 29, covers the lower part of the rear tower.
 * The gallery comes after the hood because its railing starts at 42.6 like the dome and has to
 * stand in front of it.
 */
export const zeichnePetrikircheFreiberg: Zeichnung = (s, licht) =>
  reihe(hintererTurm(s), langhaus(s, licht), hahnenturm(s, licht), petriturm(s, licht), turmhaube(s, licht), umgang(s));
