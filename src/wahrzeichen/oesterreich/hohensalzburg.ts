// Die Festung Hohensalzburg von Norden auf ihrem bewaldeten Berg.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { type Dachart, zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquader, zeichneGesims, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a fortress on a wooded hill. The outline BERG is used three times: as the filled hill, as
 * the ground for the trees and as the profile from which the walls take their depth. Small helpers
 * for wall, roof and windows set the common style, and the building methods place them side by
 * side from x 70 to 186. The ring wall is drawn last and covers the feet of the buildings up to y
 * 52.
 */
const WEISS = "#e7e3d8";
const GRAU = "#8e8a82";
const DACH = "#5d5f62";
/**
 * The points run from left to right and both ends lie at y = 0. Since the walls are founded on
 * this outline, changing a point also moves the foot of the walls above it.
 */
const BERG = ecken(
  [0, 0],
  [16, 8],
  [34, 20],
  [50, 32],
  [62, 42],
  [72, 50],
  [178, 51],
  [190, 44],
  [202, 31],
  [212, 16],
  [220, 0],
);

/**
 * Takes the lowest hill height under the wall and goes 1.2 deeper, so no gap opens on a slope. For
 * 70 to 92 the lowest point is at x = 70 with 48.4, which gives 47.2.
 */
const fundament = (x0: number, x1: number) => findeProfilMinimum(BERG, x0, x1) - 1.2;
const mauer = (s: Massstift, x0: number, x1: number, oben: number, farbe = WEISS) =>
  s.feld(x0, x1, fundament(x0, x1), oben, farbe);
/**
 * The caller's options are spread last and so override the defaults. The small roof in palast
 * relies on this to replace both ueber and art.
 */
const dach = (s: Massstift, x0: number, x1: number, y: number, h: number, art?: Dachart) =>
  zeichneDachflaeche(s, x0, x1, y, h, DACH, { ueber: 0.3, art: "schiefer", ...art });
/**
 * The range is split into anzahl equal fields with a window 1 wide in the middle of each. Six
 * windows from 72 to 90 give fields of 3 and centres at 73.5, 76.5 and so on. The values in ys are
 * sills, and each gets a full row.
 */
const fenster = (s: Massstift, x0: number, x1: number, ys: number[], anzahl: number, licht: string) =>
  raster(feldmitten(x0, x1, anzahl), ys, (x, y) =>
    zeichneRechteckfenster(s, x - 0.5, y, 1, 1.5, licht, "#c9c4b6", { sprossen: false, bank: false }),
  );

/**
 * The second, higher bastion overlaps the first between 84 and 92 and must come after it. It hides
 * the last two windows of the lower one, at 85.5 and 88.5.
 */
function basteien(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 70, 92, 60),
    s.feld(70, 92, 60, 60.6, GRAU),
    fenster(s, 72, 90, [55], 6, licht),
    zeichneEckquader(s, 70, fundament(70, 92), 60, GRAU),
    zeichneSchlitze(s, achsen(73, 4, 5), 51.5, 1.2, 0.4),
    mauer(s, 84, 104, 67),
    dach(s, 84, 104, 67, 3.5, { walmL: 2 }),
    fenster(s, 86, 102, [61, 64.5], 5, licht),
    zeichneEckquader(s, 84, 60.6, 67, GRAU),
  ];
}

/**
 * Joints and shadow start at 50 rather than at the foundation. The strip below needs neither,
 * because ringmauer covers it later.
 */
function hoherStock(s: Massstift): Bildteil {
  return [
    mauer(s, 104, 124, 80, GRAU),
    zeichneGrobeFugen(s, 104, 124, 50, 80, { lage: 1.1, stoss: 2.2 }),
    s.feld(120, 124, 50, 80, "#0000001e", false),
    dach(s, 104, 124, 80, 4),
  ];
}

/**
 * The raised block from 80.5 to 83.5 starts below the ridge at 76 + 5 = 81, so it seems to grow
 * out of the roof. It must therefore follow the main roof.
 */
function palast(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 124, 150, 76),
    dach(s, 124, 150, 76, 5),
    fenster(s, 126, 148, [69, 63, 57], 7, licht),
    zeichneGesims(s, 124, 150, 75.4, 0.35, GRAU),
    je([61.8, 67.8], (y) => s.feld(124, 150, y, y + 0.3, GRAU)),
    zeichneGaubenreihe(s, 126, 136, 77.2, 3, DACH, licht, { w: 0.9, h: 1 }),
    s.feld(130, 134, 80.5, 83.5, WEISS),
    dach(s, 130, 134, 83.5, 1.6, { ueber: 0.2, art: null, walmL: 1, walmR: 1 }),
  ];
}

function ostfluegel(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 150, 164, 80),
    s.feld(160, 164, 50, 80, "#0000001a", false),
    dach(s, 150, 164, 80, 5, { walmL: 3, walmR: 3 }),
    fenster(s, 152, 162, [73, 66, 59], 4, licht),
    zeichneEckquader(s, 164, 52, 80, GRAU, { rechts: true }),
    zeichneGesims(s, 150, 164, 79.4, 0.35, GRAU),
  ];
}

/**
 * The turret starts at 76, the eaves height of palast, and stands in front of that roof, so it has
 * to be drawn later. Its hood ends at 86 + 4.2 = 90.2, exactly where the knob is set.
 */
function glockenturm(s: Massstift): Bildteil {
  return [
    s.feld(140, 146, 76, 86, WEISS),
    s.feld(144.2, 146, 76, 86, "#0000001c", false),
    s.bogen(142.2, 81, 1.6, 2.4, FARBE.loch),
    zeichneZwiebelhelm(s, 143, 86, 7, 4.2, DACH, { bauch: 0.92, hals: 0.18, art: null }).t,
    zeichneTurmknauf(s, 143, 90.2, 0.25),
  ];
}

function bergfried(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 164, 176, 84),
    s.feld(172, 176, 50, 84, "#0000001e", false),
    zeichneZinnen(s, 164, 176, 84, 1.2, 1, WEISS),
    fenster(s, 166, 174, [76, 69, 62], 3, licht),
    zeichneEckquader(s, 176, 52, 84, GRAU, { rechts: true }),
    zeichneSchlitze(s, [167, 170, 173], 81, 1.2, 0.35),
    mauer(s, 176, 186, 62),
    s.feld(176, 186, 62, 62.6, GRAU),
  ];
}

/**
 * Hides the lower ends of the walls, which reach different depths. Corner stones elsewhere start
 * at 52 to match its top, so a new height here has to be carried over to them. The slits run from
 * 72 to 184 and stay inside the wall.
 */
function ringmauer(s: Massstift): Bildteil {
  return [
    mauer(s, 68, 188, 52, "#d3cdbd"),
    zeichneGrobeFugen(s, 68, 188, fundament(68, 188), 52, { lage: 0.8, stoss: 1.8 }),
    s.fein > 0 && je(achsen(72, 7, 17), (x) => s.kasten(x, 50.3, 0.3, 1, FARBE.loch, false)),
  ];
}

/**
 * The random source zufall goes to the trees alone; the buildings do not depend on it. Hill and
 * trees come first, so walls rise in front of the wood.
 */
export const zeichneHohensalzburg: Zeichnung = (s, licht, zufall) =>
  reihe(
    alsBoden(s.eck(BERG, "#3f5a36")),
    bewaldeHuegel(s, BERG, zufall, "#344d2e", { bis: 46 }),
    basteien(s, licht),
    hoherStock(s),
    palast(s, licht),
    ostfluegel(s, licht),
    glockenturm(s),
    bergfried(s, licht),
    ringmauer(s),
  );
