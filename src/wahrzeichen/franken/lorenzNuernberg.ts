// Die Westfront von St. Lorenz in Nürnberg mit der großen Rose.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { kegelhelm } from "../bausteine/bauglieder.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gesimse, krabbengiebel, wand, zeichneLanzettblende } from "./bauteile.ts";

const STEIN = "#9a6552";
const ZIER = "#ad7763";
const BLENDE = "#7b4c3e";

/**
 * The crocketed gable is given by centre 15 and half width 5.4, so it spans the wall from 9.6 to
 * 20.4 and peaks at 46.5, just under the ball at 47. The outer lancets must stay short because the
 * gable narrows: at their top, 36.6, its left edge is at about 11.3, and the left lancet starts at
 * 11.6. The middle one may reach 42.6.
 */
function mittelfront(s: Massstift, licht: string): Bildteil {
  const lanzette = (x: number, h: number) => zeichneLanzettblende(s, x, 33.4, 1.6, h, ZIER, BLENDE);
  return [
    wand(s, 9.6, 20.4, 32, STEIN),
    krabbengiebel(s, 15, 5.4, 32, 14.5, STEIN, ZIER, 1.6),
    s.fein > 0 && [lanzette(11.6, 3.2), lanzette(14.2, 9.2), lanzette(16.8, 3.2)],
    s.kreis(15, 47, 0.45, ZIER),
    gesimse(s, 9.6, 20.4, [15.2, 31.6], 0.5, ZIER),
    s.fein > 0 && je(achsen(10.1, 1.05, 10), (x) => s.spitz(x, 15.8, 0.7, 2.2, BLENDE)),
    zeichneRosenfenster(s, 15, 24.2, 4.3, licht, ZIER, { speichen: 16 }),
    zeichnePortal(s, 15, 0, 4.4, 9.6, {
      art: "spitz",
      stufen: 4,
      stein: ZIER,
      tympanon: "#8a5848",
      figuren: 2,
      figurFarbe: "#c3a08c",
    }),
  ];
}

/**
 * Horizontal positions derive from x0 and x1, so one function serves both towers, while heights
 * are fixed. Many insets are constants that suit the width of 9.6 used by both calls. The parapet
 * turrets are 1.2 wide and centred 0.6 inside the edges, which keeps them flush with the shaft;
 * their cones start at 52.5, which is 47 plus 5.5.
 */
function zeichneLorenzturm(s: Massstift, x0: number, x1: number, licht: string, { rechts = false } = {}): Bildteil {
  const [w, mitte] = [x1 - x0, (x0 + x1) / 2];
  const [a0, a1] = [x0 + 1.6, x1 - 1.6];
  const bruestung = [
    zeichneGesims(s, x0, x1, 47, 0.7, ZIER),
    s.feld(x0 - 0.15, x1 + 0.15, 47.7, 49, ZIER),
    s.fein > 0 && je(schritte(x0 + 0.4, x1 - 0.6, 0.9), (x) => s.spitz(x, 47.9, 0.55, 0.9, BLENDE)),
    [x0 + 0.6, x1 - 0.6].map((x) => [s.kasten(x - 0.6, 47, 1.2, 5.5, STEIN), kegelhelm(s, x, 1.4, 52.5, 3.2, STEIN)]),
  ];
  // The upper storey is inset by 1.6 on both sides and stands on the parapet top at 49. For x0 = 0
  // and x1 = 9.6 it spans 1.6 to 8, and the shade covers the right 30 percent, from 6.08 on. Its
  // cornice ends at 58.4, the height from which the spire and the small gables rise.
  const achteck = [
    zeichneQuaderwand(s, a0, a1, 49, 58, STEIN, 49.2),
    s.feld(a1 - 0.3 * (a1 - a0), a1, 49, 58, "#00000026", false),
    zeichneSpitzoeffnung(s, mitte, 51, 1.3, 5.6, licht),
    gesimse(s, a0 - 0.2, a1 + 0.2, [58], 0.4, ZIER, 0.15),
  ];
  // The belfry openings have the width w / 2 - 1.35. With w = 9.6 that is 3.45, so they cover 1 to
  // 4.45 and 5.15 to 8.6 and leave a pier of 0.7 between them. The spire is 19.6 high and ends at
  // 78, where the finial sits. The last entry darkens the whole shaft up to 47, and is simply
  // false for the left tower.
  return [
    wand(s, x0, x1, 47, STEIN),
    gesimse(s, x0 - 0.15, x1 + 0.15, [14, 22.5, 31], 0.45, ZIER),
    je([x0 + 1.1, x1 - 1.1 - 0.32 * w], (x) => zeichneLanzettblende(s, x, 15.4, 0.32 * w, 6, ZIER, BLENDE)),
    zeichneSpitzoeffnung(s, mitte, 8, 0.8, 3.4, licht),
    zeichneSpitzoeffnung(s, mitte, 24.5, 0.9, 4.2, licht),
    je([x0 + 1, mitte + 0.35], (x) =>
      zeichneSchalloeffnung(s, x, 33, w / 2 - 1.35, 11.5, { spitzig: true, stein: ZIER }),
    ),
    bruestung,
    achteck,
    zeichneTurmhelm(s, x0 + 1.7, x1 - 1.7, 58.4, 19.6, "#6f9e86", { deckFarbe: "#00000020" }),
    je([x0 + 1.8, mitte - 1.2], (x) =>
      zeichneGiebeldreieck(s, x, x + 2.4, 58.4, 2.6, STEIN, ZIER, { ueber: 0.1, band: 0.25 }),
    ),
    zeichneTurmknauf(s, mitte, 78, 0.35, FARBE.gold, 0.8),
    rechts && s.feld(x0, x1, 0, 47, "#00000014", false),
  ];
}

/**
 * The towers meet the middle front at 9.6 and 20.4, so these edges must change together with the
 * numbers in mittelfront. The closing strip shades the last 0.6 of the middle front beside the
 * right tower, up to its wall height of 32.
 */
export const zeichneStLorenzNuernberg: Zeichnung = (s, licht) =>
  reihe(
    mittelfront(s, licht),
    zeichneLorenzturm(s, 0, 9.6, licht),
    zeichneLorenzturm(s, 20.4, 30, licht, { rechts: true }),
    s.feld(19.8, 20.4, 0, 32, "#00000024", false),
  );
