// Das Bremer Rathaus vom Markt, links davor der Roland.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { zeichneZiegelfugen } from "../bausteine/fugen.ts";
import { zeichneBalustrade, zeichneFiale } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import {
  BACKSTEIN,
  BACKSTEIN_HELL,
  gurte,
  seitenschatten,
  steinsockel,
  WERKSTEIN,
  WERKSTEIN_DUNKEL,
  zeichneGiebelfeld,
} from "./backsteingotik.ts";
import { giebelstufe } from "./rollwerkgiebel.ts";

/**
 * Axis of the façade, halfway between 0.5 and 42.
 */
const MITTE = 21.25;
/**
 * Eleven equal bays share the façade width of 41.5, about 3.77 each. Since the number is odd, the
 * sixth bay lies on the axis.
 */
const JOCH = 41.5 / 11;

function marktfront(s: Massstift, licht: string): Bildteil {
  // Ten window positions are laid out and those near the projecting middle bay are dropped. x is
  // the left edge, so x + 1.2 is the centre of a window 2.4 wide. The centres at about 15.45,
  // 19.23, 23.0 and 26.77 lie less than 6.6 from the axis; three windows remain on each side.
  const saalfenster = achsen(1.05 + JOCH / 2, JOCH, 10).filter((x) => Math.abs(x + 1.2 - MITTE) >= 6.6);
  // The statues stand 0.62 left of the windows and use the same filtered list, so none ends up
  // behind the middle bay. They are left out at detail level 0.
  return [
    zeichneDachflaeche(s, 0.5, 42, 16.8, 7.7, FARBE.kupfer, {
      walmL: 7.5,
      walmR: 7.5,
      art: "falz",
      deckFarbe: "#00000022",
    }),
    s.feld(0.5, 42, 0, 15.6, BACKSTEIN),
    zeichneZiegelfugen(s, 0.5, 42, 5.8, 15.6),
    je(saalfenster, (x) => zeichneRechteckfenster(s, x, 7.6, 2.4, 6.2, licht, WERKSTEIN)),
    s.fein > 0 && je(saalfenster, (x) => zeichneStatue(s, x - 0.62, 8.4, 2.4)),
    gurte(s, 0.5, 42, [15.6]),
    zeichneBalustrade(s, 0.5, 42, 16, 1, WERKSTEIN_DUNKEL),
  ];
}

/**
 * Each bay is a full block of stone with an opening laid over it. The opening leaves 0.45 at
 * either side, so neighbouring bays form a pier 0.9 wide. Its colour is slightly transparent and
 * lets the stone show through.
 */
function laube(s: Massstift): Bildteil {
  return [
    achsen(0.5, JOCH, 11).map((x) => [
      s.kasten(x, 0, JOCH, 5.4, WERKSTEIN),
      s.bogen(x + 0.45, 0, JOCH - 0.9, 4.4, "#3a3128c8", s.fein > 0),
    ]),
    gurte(s, 0.5, 42, [5.4]),
    zeichneBalustrade(s, 0.5, 42, 5.9, 0.9, WERKSTEIN_DUNKEL),
  ];
}

function gueldenkammer(s: Massstift, licht: string): Bildteil {
  // Each step starts where the one below ends: 17 + 3.4 = 20.4, then 23.4, then 26, where the
  // closing gable sits. A changed height must be carried on upwards, including the statue at 28.
  const stufen = [
    { y: 17, h: 3.4, w: 11, fenster: 4 },
    { y: 20.4, h: 3, w: 8.4, fenster: 3 },
    { y: 23.4, h: 2.6, w: 5.6, fenster: 2 },
  ];
  // The wall spans 15.25 to 27.25, six to either side of the axis. The three windows, 2.8 wide
  // with gaps of 0.8, are centred in it. Pinnacles stand on the upper corners of each step, the
  // lowest pair at 15.75 and 26.75 on a height of 20.4, where the next, narrower step leaves room
  // for them.
  return [
    s.feld(15.25, 27.25, 5.9, 16, BACKSTEIN_HELL),
    zeichneZiegelfugen(s, 15.25, 27.25, 7, 14.2),
    s.feld(15.25, 27.25, 5.9, 7, WERKSTEIN),
    s.feld(15.25, 27.25, 14.3, 16, WERKSTEIN),
    s.fein > 0 && je(feldmitten(15.25, 27.25, 12), (x) => s.kreis(x, 15.15, 0.36, WERKSTEIN_DUNKEL)),
    s.fein > 0 && je(feldmitten(15.25, 27.25, 6), (x) => s.kasten(x - 0.75, 6.15, 1.5, 0.6, WERKSTEIN_DUNKEL)),
    je([15.25, 26.75], (x) => s.kasten(x, 7, 0.5, 7.3, WERKSTEIN)),
    seitenschatten(s, 27.25, 1.4, 5.9, 16),
    je([16.25, 19.85, 23.45], (x) => zeichneRechteckfenster(s, x, 7.6, 2.8, 6.2, licht, WERKSTEIN)),
    stufen.map((stufe) => [
      giebelstufe(s, MITTE, stufe, { wand: BACKSTEIN_HELL, licht, volute: [1.2, 0.8] }),
      je(BEIDSEITS, (seite) => zeichneFiale(s, MITTE + (seite * stufe.w) / 2, stufe.y + stufe.h, 1.4, 0.4, WERKSTEIN)),
    ]),
    zeichneGiebelfeld(s, MITTE - 2.8, MITTE + 2.8, 26, 2.2, WERKSTEIN),
    zeichneStatue(s, MITTE, 28, 1.6),
  ];
}

/**
 * A smaller gable of two steps, 17 to 20 and 20 to 22, with the closing gable on top. The centres
 * 9 and 33.5 used below both lie 12.25 from the axis. Windows are 1.1 wide here instead of the
 * default 1.2.
 */
function zwerchhaus(s: Massstift, mitte: number, licht: string): Bildteil {
  const stufen = [
    { y: 17, h: 3, w: 5.6, fenster: 2 },
    { y: 20, h: 2, w: 3.6, fenster: 1 },
  ];
  return [
    stufen.map((stufe) =>
      giebelstufe(s, mitte, stufe, { wand: BACKSTEIN_HELL, licht, volute: [0.9, 0.8], fensterW: 1.1 }),
    ),
    zeichneGiebelfeld(s, mitte - 1.8, mitte + 1.8, 22, 1.6, WERKSTEIN),
  ];
}

/**
 * All parts are measured from x, the middle of the figure. Base, pillar and canopy join at 1.4 and
 * 7, and the statue has exactly the height of the pillar behind it. Shield and sword follow the
 * statue because they lie in front of it.
 */
function roland(s: Massstift, x: number): Bildteil {
  return [
    s.kasten(x - 1.4, 0, 2.8, 1.4, "#b9b2a2"),
    s.kasten(x - 0.75, 1.4, 1.5, 5.6, "#c7c0ae"),
    zeichneStatue(s, x, 1.4, 5.6, "#cdc6b4"),
    s.kasten(x + 0.15, 4, 0.9, 1.6, "#b0a68f"),
    s.kasten(x - 1, 4, 0.14, 3.6, "#8f8b82"),
    s.kasten(x - 0.9, 7, 1.8, 1, "#b9b2a2"),
    zeichneGiebelfeld(s, x - 0.9, x + 0.9, 8, 2.2, "#b9b2a2"),
  ];
}

/**
 * The arcade and the middle bay come after the front they project from, and the statue comes after
 * all of these because it stands before the building.
 */
export const zeichneRathausBremen: Zeichnung = (s, licht) =>
  reihe(
    marktfront(s, licht),
    laube(s),
    gueldenkammer(s, licht),
    [9, 33.5].map((x) => zwerchhaus(s, x, licht)),
    seitenschatten(s, 42, 3, 0, 15.6),
    roland(s, 8.5),
    steinsockel(s, 0.5, 42, 0.5),
  );
