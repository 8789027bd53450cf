// Der Wormser Dom von Süden, an jedem Ende ein Mittelturm und zwei Rundtürme.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneSpitzhelm, zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import {
  okulus,
  RHEINSCHIEFER,
  schallboegen,
  schieferdach,
  zeichneTreppenturm,
  zwerggalerie,
} from "../bausteine/romanik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a long cathedral whose two ends are built from the same builders at different positions.
 * Round towers and middle towers are laid down first, then the nave, then the end bays, whose
 * gables cover the feet of the middle towers. Walls that stand on the ground leave their lowest
 * unit free for the base course, which is painted last.
 */
const STEIN = "#a86753";
const HELL = "#ca8d75";
const DUNKEL = "#8b5241";
/**
 * Shared by all four round towers. Every ring and window height stays below the wall's top at 52,
 * so shortening the towers means revising these lists too.
 */
const RUNDTURM = {
  helmH: 13,
  ringe: [8, 14, 20, 26, 32, 38, 46],
  fenster: ecken([3, 2.4], [10, 2.6], [16, 2.6], [22, 2.6], [29, 3], [34, 2.6], [40, 3], [47.5, 2.6]),
};

/**
 * `y0 || 1.2` only reacts to a wall starting at 0: its joints begin at 1.2 and its strips at 1,
 * clear of the base course. A wall starting at 13 keeps 13 for both.
 */
function lisenenwand(s: Massstift, x0: number, x1: number, y0: number, y1: number, felder: number): Bildteil {
  return [
    s.feld(x0, x1, y0, y1, STEIN),
    zeichneGrobeFugen(s, x0, x1, y0 || 1.2, y1, { farbe: "#ffffff48" }),
    zeichneLisenen(s, x0, x1, y0 || 1, y1, felder, HELL),
  ];
}

const fenster = (s: Massstift, licht: string, mitten: readonly number[], y: number, w: number, h: number) =>
  je(mitten, (x) => zeichneRundbogenfenster(s, x - w / 2, y, w, h, licht, HELL, { sprossen: false }));

/**
 * The rear tower is painted first and in darker tones, then the front one over it. Callers place
 * the rear one 2.6 further out (3.9 against 6.5, 102.1 against 99.5), so that a strip of it stays
 * visible. Spreading `RUNDTURM` makes a fresh options object each time, so the colours never leak
 * into the shared one.
 */
function turmpaar(s: Massstift, vorn: number, hinten: number): Bildteil {
  return [
    zeichneTreppenturm(s, hinten, 6.4, 0, 52, DUNKEL, { ...RUNDTURM, dach: DUNKEL, hell: STEIN }),
    zeichneTreppenturm(s, vorn, 6.4, 0, 52, STEIN, { ...RUNDTURM, dach: STEIN, hell: HELL }),
  ];
}

/**
 * The pilaster strips stop at 36 to make room for the gallery at 36.8, whose nine axes run from
 * 14.6 to 24.2. The wall starts at 25, the top of the end bay below.
 */
function westturm(s: Massstift): Bildteil {
  return [
    s.feld(14, 26, 25, 41, STEIN),
    s.feld(22.5, 26, 25, 41, "#00000024", false),
    zeichneLisenen(s, 14, 26, 25, 36, 3, HELL),
    zwerggalerie(s, achsen(14.6, 1.2, 9), 36.8, 2.2),
    s.kasten(13.7, 40.6, 12.6, 0.6, HELL),
    zeichneTurmhelm(s, 13.8, 26.2, 41.2, 11, STEIN, { art: null }),
    zeichneTurmknauf(s, 20, 52.1, 0.35, FARBE.gold, 0.8),
  ];
}

/**
 * The two sound openings are given by their left edges: with width 2.5 they cover 82.5–85 and
 * 87–89.5, which is symmetrical about the tower's axis at 86.
 */
function ostturm(s: Massstift): Bildteil {
  return [
    s.feld(80.5, 91.5, 25, 42, STEIN),
    s.feld(88.3, 91.5, 25, 42, "#00000024", false),
    zeichneLisenen(s, 80.5, 91.5, 25, 42, 2, HELL),
    schallboegen(s, [82.5, 87], 34, 2.5, 5.5),
    zeichneTurmhelm(s, 80.2, 91.8, 42, 17, RHEINSCHIEFER),
    zeichneTurmkreuz(s, 86, 58.95, 2.2),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Seven bays across 52 units put the middle one, index 3, exactly at 53. That is the portal's
  // axis, which is why the lower window row leaves out `k === 3`.
  const joche = feldmitten(27, 79, 7);
  const suedportal = [
    s.feld(49, 57, 0, 15, STEIN),
    zeichnePortal(s, 53, 0, 3, 7.2, { stufen: 5, stein: HELL, tympanon: DUNKEL, figuren: 2, figurFarbe: "#d8b8a6" }),
    zeichneSpitzhelm(s, 53, 9.2, 7.6, 7.5, HELL),
    je([49, 57], (x) => zeichneStrebepfeiler(s, x, 1, 0, 15, STEIN, { fiale: 3 })),
  ];
  // Works from the top down, so the aisle roof covers the foot of the upper wall and the porch
  // covers the aisle. The plain wall from 25 to 81 reaches two units past the panelled one on both
  // sides, filling in behind the end bays that are painted later.
  return [
    schieferdach(s, 26.4, 80.1, 27, 12, { ueber: 0.4 }),
    s.feld(25, 81, 13, 27, STEIN),
    lisenenwand(s, 27, 79, 13, 27, 7),
    fenster(s, licht, joche, 18.5, 1.8, 5.2),
    schieferdach(s, 27, 79, 13, 4),
    lisenenwand(s, 27, 79, 0, 13, 7),
    fenster(
      s,
      licht,
      joche.filter((_, k) => k !== 3),
      5,
      1.6,
      4.6,
    ),
    suedportal,
  ];
}

/**
 * `x` is the centre of a bay 18 wide. The calls with 18 and 88 give 9–27 and 79–97, which meet the
 * nave's edges at 27 and 79 exactly.
 */
function endjoch(s: Massstift, licht: string, x: number): Bildteil {
  return [
    lisenenwand(s, x - 9, x + 9, 0, 25, 3),
    zeichneGiebeldreieck(s, x - 9, x + 9, 25, 6, STEIN, RHEINSCHIEFER, { ueber: 0.2, band: 0.4 }),
    fenster(s, licht, [x], 12, 2, 6),
    okulus(s, x, 27.6, 0.9, 0.6, HELL),
  ];
}

export const zeichneWormserDom: Zeichnung = (s, licht) =>
  reihe(
    turmpaar(s, 6.5, 3.9),
    turmpaar(s, 99.5, 102.1),
    westturm(s),
    ostturm(s),
    langhaus(s, licht),
    endjoch(s, licht, 18),
    endjoch(s, licht, 88),
    zeichneMauerblock(s, 9, 97, 1, DUNKEL),
  );
