// Schloss und Stiftskirche von Neuenburg auf ihrer Terrasse, vom See gesehen.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneRautendach } from "../../zeichnen/elemente/deckung.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import {
  zeichneBruchsteinfugen,
  zeichneEckquaderpaar,
  zeichneGesims,
  zeichneMauerblock,
} from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneKrabben } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { KRAEFTIG, zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a castle and a twin-towered church standing on a common terrace. The terrace is painted
 * first, and the walls above start at its upper edge, `TERRASSE`, instead of at 0. The castle and
 * the church with its apse follow, then the two towers, which overlap both ends of the apse. The
 * random source goes only to the terrace, for its rubble joints.
 */
const KALK = "#d6bc86";
const HELL = "#e4cf9f";
const DUNKEL = "#b89c66";
const DACH = "#8e4a36";
/**
 * The first colour is also used alone, as the ground under the roof pattern and for the apse dome.
 * Reordering the list therefore recolours those two as well.
 */
const GLASUREN = ["#7a4a2e", "#c9a13e", "#2f5a3f", "#9a3a2a"];
/**
 * Only the lower edges refer to this value, while wall tops, windows and roofs are absolute
 * heights. Raising it shortens the walls rather than lifting the buildings.
 */
const TERRASSE = 6;

/**
 * The closing band from 5.5 to 6 must come after the joints, which reach up to 5.6 and would
 * otherwise run into it.
 */
function terrasse(s: Massstift, zufall: Zufall): Bildteil {
  return [
    s.feld(0, 87, 0, TERRASSE, "#c9b58a"),
    zeichneBruchsteinfugen(s, 0.4, 86.6, 0.3, 5.6, zufall, { ...KRAEFTIG, lage: 0.6 }),
    s.feld(0, 87, 5.5, TERRASSE, DUNKEL),
  ];
}

function schloss(s: Massstift, licht: string): Bildteil {
  // Kept apart so that it can be added last and cover the castle front from 13 to 20. The window
  // columns leave that span free: the second ends at 9.8 and the third begins at 21.2.
  const torturm = [
    s.feld(13, 20, TERRASSE, 27, KALK),
    zeichneEckquaderpaar(s, 13, 20, TERRASSE, 27, DUNKEL),
    s.bogen(14.8, TERRASSE, 3.4, 4.6, "#2a2118"),
    je([15, 20.5], (y) => zeichneRechteckfenster(s, 16, y, 1, 1.8, licht, DUNKEL)),
    zeichneTurmhelm(s, 12.5, 20.5, 27, 7.5, DACH, { acht: false, art: "biber" }),
    zeichneTurmknauf(s, 16.5, 34.45, 0.2),
  ];
  return [
    s.feld(2, 32, TERRASSE, 19, "#e6dcc6"),
    zeichneDachflaeche(s, 2, 32, 19, 8, DACH, { walmL: 4, walmR: 4 }),
    raster([4.4, 8.6, 21.2, 25.4], [8.5, 13.5], (x, y) =>
      zeichneRechteckfenster(s, x, y, 1.2, 2.2, licht, DUNKEL, { laeden: "#5c7a5e" }),
    ),
    torturm,
  ];
}

/**
 * The roof is a plain rectangle first, with the diamond pattern laid on it 0.1 further in on the
 * left and right and 0.2 lower at the ridge. The ground colour stays visible there as a thin edge,
 * and it disappears if the two shapes are given the same size.
 */
function schiffUndApsis(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 36, 70, TERRASSE, 19, KALK, 6.8),
    s.eck(rechteckUmriss(35.5, 70.5, 18.7, 27), GLASUREN[0]),
    zeichneRautendach(s, 19, 35.6, 70.4, 26.8, 35.6, 70.4, GLASUREN, { rb: 1.6, rh: 1.2 }),
    je(achsen(38.7, 5.5, 6), (x) => zeichneRundbogenfenster(s, x, 10.5, 1.6, 4.6, licht, HELL)),
    zeichnePortal(s, 50.5, TERRASSE, 2.4, 4.4, {
      art: "rund",
      stein: HELL,
      tympanon: "#c7aa74",
      figuren: 1,
      figurFarbe: "#efe2c4",
    }),
    s.feld(70, 79, TERRASSE, 22, KALK),
    zeichneKuppel(s, 74.5, 22, 9.4, 4.2, GLASUREN[0]).t,
    s.feld(69.8, 79.2, 21.7, 22.1, DUNKEL),
    zeichneRundbogenfenster(s, 73.8, 10, 1.4, 5, licht, HELL),
  ];
}

/**
 * Everything sideways derives from the left edge: `x0` = 65 gives the axis 68.25 and the right
 * edge 71.5. The spire's ornaments need half its base width, 3.15, because the base is 6.5 − 0.2 =
 * 6.3 wide. Changing the spire's inset or its height of 11 means changing the ornament call too.
 */
function turm(s: Massstift, x0: number): Bildteil {
  const [mitte, x1] = [x0 + 3.25, x0 + 6.5];
  return [
    zeichneQuaderwand(s, x0, x1, TERRASSE, 32, KALK, 6.8),
    s.feld(x1 - 1.1, x1, TERRASSE, 32, "#0000001c", false),
    je([16, 24], (y) => zeichneGesims(s, x0, x1, y, 0.3, HELL, { vor: 0.1 })),
    zeichneSchalloeffnung(s, mitte - 1.4, 25.5, 2.8, 4.8, { stein: HELL }),
    s.feld(x0 - 0.2, x1 + 0.2, 31.8, 32.3, HELL),
    zeichneTurmhelm(s, x0 + 0.1, x1 - 0.1, 32.3, 11, KALK, { art: null }),
    zeichneKrabben(s, mitte, 32.3, 3.15, 11, HELL, 1.4),
    zeichneTurmkreuz(s, mitte, 43.25, 1.5),
  ];
}

/**
 * The towers cover the apse wall (70 to 79) up to 71.5 and from 78.5 on, leaving the middle
 * visible. The base course sits on the terrace and starts at 36, so it runs below the church but
 * not the castle.
 */
export const zeichneCollegiale: Zeichnung = (s, licht, zufall) =>
  reihe(
    terrasse(s, zufall),
    schloss(s, licht),
    schiffUndApsis(s, licht),
    turm(s, 65),
    turm(s, 78.5),
    zeichneMauerblock(s, 36, 85, 0.6, DUNKEL, TERRASSE),
  );
