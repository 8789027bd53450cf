// Das Harburger Rathaus von 1892: Mittelgiebel, zwei Seitenrisalite mit Ecktürmchen, ein hoher Dachreiter.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { zeichneBalustrade, zeichneFiale } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import {
  BACKSTEIN,
  BACKSTEIN_HELL,
  gurte,
  kupferhelm,
  steinsockel,
  WERKSTEIN,
  WERKSTEIN_DUNKEL,
  zeichneGiebelfeld,
  ziegelwand,
} from "./backsteingotik.ts";
import { giebelstufe } from "./rollwerkgiebel.ts";

/**
 * Sill height and window height per storey, from the bottom up. The windows therefore end at 4.8,
 * 9.4 and 13.8.
 */
const GESCHOSSE = [
  [2.2, 2.6],
  [6.4, 3],
  [11, 2.8],
] as const;
/**
 * String courses that fit between the rows of windows: 5.2 lies between 4.8 and 6.4, and 10
 * between 9.4 and 11. Change them together with GESCHOSSE.
 */
const BAENDER = [0.9, 5.2, 10];

/**
 * Repeats the same left edges on every storey from index ab upwards. The middle block passes 1,
 * because arches take the place of windows on its ground floor.
 */
const fensterachsen = (s: Massstift, links: readonly number[], w: number, licht: string, ab = 0) =>
  je(GESCHOSSE.slice(ab), ([y, h]) => je(links, (x) => zeichneRechteckfenster(s, x, y, w, h, licht, WERKSTEIN)));

/**
 * The turret starts at 21, below the ridge at 15 + 7 = 22, so it is rooted in the roof. Its pieces
 * join at 25.6 and 30, and the helm, 9 high, ends at 39 under the knob. The axis is 31.
 */
function dachMitReiter(s: Massstift): Bildteil {
  return [
    zeichneDachflaeche(s, 8.5, 53.5, 15, 7, FARBE.schiefer, { walmL: 4, walmR: 4, art: "schiefer" }),
    s.feld(29.4, 32.6, 21, 25.6, FARBE.schiefer),
    s.feld(29.3, 32.7, 25.6, 30, "#e0d7c2"),
    je([29.7, 31.25], (x) => s.bogen(x, 27, 1.05, 2.5, FARBE.loch)),
    kupferhelm(s, 29.1, 32.9, 30, 9),
    zeichneTurmknauf(s, 31, 39, 0.3),
  ];
}

function front(s: Massstift, licht: string): Bildteil {
  // The positions are 11.5, 18, 24.5, 31, 37.5, 44 and 50.5; the one at 31 is dropped because the
  // middle gable stands there. The exact comparison works because these values are multiples of
  // one half. With a step such as 6.2, rounding could make it miss.
  const obelisken = achsen(11.5, 6.5, 7).filter((x) => x !== 31);
  // The two groups of windows mirror each other about 31: the first starts at 9.9, the last ends
  // at 52.1. They leave free the stretch from 25 to 37 that the middle block covers.
  return [
    ziegelwand(s, 0.5, 61.5, 0, 15, BACKSTEIN_HELL),
    gurte(s, 0.5, 61.5, [...BAENDER, 15]),
    fensterachsen(s, [...achsen(9.9, 3.7, 4), ...achsen(39.5, 3.7, 4)], 1.5, licht),
    zeichneBalustrade(s, 9.5, 52.5, 15.45, 1, WERKSTEIN_DUNKEL),
    je(obelisken, (x) => zeichneFiale(s, x, 15.45, 3.15, 0.6, WERKSTEIN)),
  ];
}

/**
 * A side block 9 wide, placed by its left edge; 0.5 and 52.5 give the axes 5 and 57. Its gable
 * steps must follow on from one another: 15.4, 18.2, 20.4.
 */
function seitenrisalit(s: Massstift, x0: number, licht: string): Bildteil {
  const mitte = x0 + 4.5;
  const stufen = [
    { y: 15.4, h: 2.8, w: 6, fenster: 1 },
    { y: 18.2, h: 2.2, w: 4 },
  ];
  // The two windows stand 0.45 to either side of the middle, with the second starting there and
  // the first ending there. The upper step names no windows and gets none. Its scroll reaches 2 +
  // 0.9 = 2.9 from the middle, so it still rests on the lower step with its half width of 3.
  return [
    s.feld(x0, x0 + 9, 0, 15.4, BACKSTEIN),
    gurte(s, x0, x0 + 9, [...BAENDER, 15]),
    fensterachsen(s, [mitte - 1.95, mitte + 0.45], 1.5, licht),
    stufen.map((stufe) => giebelstufe(s, mitte, stufe, { wand: BACKSTEIN, licht, volute: [0.9, 0.85] })),
    zeichneGiebelfeld(s, mitte - 2, mitte + 2, 20.4, 1.6, WERKSTEIN),
  ];
}

/**
 * Unlike the dome, the post and knob above it have fixed heights, 21.3 and 22.3. A different dome
 * height therefore needs both adjusted.
 */
function eckturm(s: Massstift, mitte: number): Bildteil {
  const haube = zeichneKuppel(s, mitte, 19, 2.6, 2.4, FARBE.schiefer);
  return [
    s.feld(mitte - 1.2, mitte + 1.2, 15, 19, BACKSTEIN),
    gurte(s, mitte - 1.2, mitte + 1.2, [18.4]),
    haube.t,
    s.kasten(mitte - 0.25, 21.3, 0.5, 1, FARBE.schiefer),
    zeichneTurmknauf(s, mitte, 22.3, 0.2),
  ];
}

function mittelrisalit(s: Massstift, licht: string): Bildteil {
  // The lowest step has no windows, because the round emblem at 17.8 fills it. The steps join at
  // 19.6, 22.8 and 25.4, where the closing gable begins.
  const stufen = [
    { y: 16, h: 3.6, w: 10 },
    { y: 19.6, h: 3.2, w: 7, fenster: 2 },
    { y: 22.8, h: 2.6, w: 4 },
  ];
  // The windows sit over the arches: an arch from 25.6 with width 3.2 and a window from 26.1 with
  // width 2.2 both have their middle at 27.2. The stone ground floor lies over the brick wall and
  // beneath the arches.
  return [
    ziegelwand(s, 25, 37, 0, 16),
    s.feld(25, 37, 0, 5, WERKSTEIN),
    je([25.6, 29.4, 33.2], (x) => s.bogen(x, 0, 3.2, 4.2, FARBE.loch)),
    fensterachsen(s, [26.1, 29.9, 33.7], 2.2, licht, 1),
    stufen.map((stufe) => giebelstufe(s, 31, stufe, { wand: BACKSTEIN, licht, volute: [1.3, 0.85] })),
    s.kreis(31, 17.8, 1.3, WERKSTEIN),
    s.kreis(31, 17.8, 0.9, "#b8402f"),
    zeichneGiebelfeld(s, 29, 33, 25.4, 2, WERKSTEIN),
    s.kasten(30.85, 27.2, 0.3, 1.2, WERKSTEIN),
    je([24.6, 37.4], (x) => zeichneStatue(s, x, 16, 1.9, "#d3c8b2")),
  ];
}

/**
 * The roof comes first so that front and gables cover its foot. The corner turrets follow the side
 * blocks they stand on, and the middle block comes after the long front whose centre it hides.
 */
export const zeichneRathausHarburg: Zeichnung = (s, licht) =>
  reihe(
    dachMitReiter(s),
    front(s, licht),
    [0.5, 52.5].map((x) => seitenrisalit(s, x, licht)),
    [1.9, 60.1].map((x) => eckturm(s, x)),
    mittelrisalit(s, licht),
    steinsockel(s, 0.5, 61.5, 0.9),
  );
