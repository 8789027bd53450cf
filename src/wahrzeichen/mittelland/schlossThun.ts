// Der Donjon von Thun, rechts das Neue Schloss.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import {
  zeichneGaubenreihe,
  zeichneRechteckfenster,
  zeichneRundbogenfenster,
} from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import {
  zeichneEckquader,
  zeichneEckquaderpaar,
  zeichneMauerblock,
  zeichneSchlitze,
} from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck } from "../../zeichnen/stift/typen.ts";
import { dreieck, trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen, zeichnePutzfleck } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a massive keep with a tall hipped roof and two corner turrets, and a lower wing on its
 * right. The wing comes first and starts at x = 26, two units inside the keep, which then covers
 * the seam. The roof follows the keep, and the turrets come last because they stand in front of
 * both wall and roof. Window and dormer positions are tables of points: the first number is the
 * centre, the second the lower edge.
 */
const PUTZ = "#e9e2d2";
const STEIN = "#b9ae96";
const DACH = "#8f4632";
const SOCKEL = "#a39a86";

// biome-ignore format: Tabelle
const FENSTER: Vieleck = [
  [7, 5], [14, 5], [21, 5], [4, 10.5], [9.5, 10.5], [18.5, 10.5], [24, 10.5],
  [7, 15.5], [14, 15.5], [21, 15.5], [10.5, 18.6], [17.5, 18.6],
];
// biome-ignore format: Tabelle
const DACHLUKEN: Vieleck = [
  [6, 22.6], [22, 22.6], [10, 25], [18, 25], [11.5, 28], [16.5, 28],
  [8, 28.4], [20, 28.4], [14, 31], [11.6, 33.4], [16.4, 33.4], [14, 35.5],
];

/**
 * Hip and corner stones appear on the right alone, since the left end vanishes behind the keep.
 * The string course at 6.6 lies between the window rows, which end at 5.5 and begin again at 8.5.
 */
function neuesSchloss(s: Massstift, licht: string): Bildteil {
  const putz = "#e2dac8";
  return [
    s.kasten(26, 0, 20, 14, putz),
    zeichneDachflaeche(s, 26, 46, 14, 8, DACH, { walmR: 6 }),
    raster([31, 36, 41], [3.5, 8.5], (x, y) =>
      zeichneRechteckfenster(s, x - 0.6, y, 1.2, 2, licht, STEIN, { laeden: "#5c7a5e", verdachung: "gerade" }),
    ),
    zeichneMauerblock(s, 26, 46, 1, SOCKEL),
    zeichneEckquader(s, 46, 1, 14, STEIN, { rechts: true }),
    s.kasten(26, 6.6, 20, 0.3, STEIN),
    zeichneGaubenreihe(s, 30, 40, 15.4, 3, DACH, licht, { w: 1, h: 1.1, wange: putz }),
  ];
}

function donjon(s: Massstift, licht: string): Bildteil {
  // Sits above the string course, which ends at 3.75, and is centred on x = 14 like the portal
  // below it.
  const wappen = [
    s.kasten(12.9, 3.9, 2.2, 1.4, STEIN),
    s.kasten(13.3, 4.1, 1.4, 1, "#c8423a", false),
    s.kasten(13.3, 4.75, 1.4, 0.35, "#e0b040", false),
  ];
  // Plaster patches and string courses go on before the windows, so no window is painted over by
  // them. The cornice is last: the top windows reach 18.6 + 2.2 = 20.8, and their heads disappear
  // behind it from 20.5 on.
  return [
    s.kasten(0, 0, 28, 21, PUTZ),
    zeichneGrobeFugen(s, 0, 28, 0, 3.4, { stoss: 1.6 }),
    s.kasten(0, 3.4, 28, 0.35, STEIN),
    je([8.4, 13.8], (y) => s.kasten(0, y, 28, 0.3, STEIN)),
    zeichneSchlitze(s, [3.5, 11.5, 16.5, 24.5], 1.4, 1.2, 0.35),
    zeichnePutzfleck(s, 3, 6.5, 2, 1.3),
    zeichnePutzfleck(s, 23.5, 12, 1.8, 1.1),
    zeichnePutzfleck(s, 10.5, 16.8, 1.6, 1),
    zeichnePutzfleck(s, 19, 4.2, 1.4, 1),
    wappen,
    s.kasten(25.8, 0, 2.2, 21, "#0000001a", false),
    zeichneEckquaderpaar(s, 0, 28, 0, 21, STEIN, { kurz: 0.6, lang: 1.2, lage: 0.8 }),
    zeichneMauerblock(s, 0, 28, 1.5, SOCKEL),
    je(FENSTER, ([x, y]) => zeichneRundbogenfenster(s, x - 0.55, y, 1.1, 2.2, licht, STEIN, { schlussstein: true })),
    zeichnePortal(s, 14, 0, 2, 3.2, { art: "rund", stufen: 2, stein: STEIN, holz: "#5a3f28" }),
    s.kasten(-0.3, 20.5, 28.6, 0.6, STEIN),
  ];
}

/**
 * The knobs mark the ridge ends. Each hip is counted from the overhanging eave: -1.2 + 11 = 9.8 on
 * the left and 29.2 - 11 = 18.2 on the right, at height 21 + 20.6 = 41.6. Changing overhang, hip
 * or height means recomputing the knobs.
 */
function walmdach(s: Massstift): Bildteil {
  return [
    zeichneDachflaeche(s, 0, 28, 21, 20.6, DACH, { ueber: 1.2, walmL: 11, walmR: 11 }),
    je(
      DACHLUKEN,
      ([x, y]) =>
        s.eck(dreieck(x - 0.9, x + 0.9, y, 1.4), "#7a3a2a") + s.kasten(x - 0.35, y, 0.7, 0.8, "#2a231d", false),
    ),
    je([9.8, 18.2], (x) => zeichneTurmknauf(s, x, 41.6, 0.3, FARBE.gold, 0.9)),
  ];
}

/**
 * Draws one turret around its axis x. The corbel widens from 1.2 to 4.6, the exact width of the
 * body, so the two join flush at height 15. Its five lines converge downwards, from x + u at the
 * top to x + 0.4 u at the bottom. The shadow starts at x + 0.552 and takes the right 38 % of the
 * body.
 */
function eckturm(s: Massstift, licht: string, x: number): Bildteil {
  const kragsteine = achsen(-1.6, 0.8, 5).map((u): Linie => [x + u, 15, x + 0.4 * u, 12.8]);
  return [
    s.eck(trapez(x, 1.2, 4.6, 12.4, 15), STEIN),
    s.fein > 0 && s.striche(kragsteine, "#00000040", 0.1),
    s.kasten(x - 2.3, 15, 4.6, 13, PUTZ),
    s.feld(x + 0.552, x + 2.3, 15, 28, "#00000020", false),
    je([20.5, 24.5], (y) => zeichneRundbogenfenster(s, x - 0.4, y, 0.8, 1.7, licht, STEIN, { sprossen: false })),
    s.kasten(x - 2.3, 18.6, 4.6, 0.3, STEIN),
    s.kasten(x - 2.5, 27.6, 5, 0.4, STEIN),
    zeichneTurmhelm(s, x - 2.6, x + 2.6, 28, 9.5, DACH, { acht: false, art: "biber" }),
    zeichneTurmknauf(s, x, 37.45, 0.22, FARBE.gold, 0.5),
  ];
}

/**
 * The axes 1.2 and 26.8 mirror about the middle of the keep at 14. With a half width of 2.3 the
 * turrets stand out 1.1 beyond its walls.
 */
export const zeichneSchlossThun: Zeichnung = (s, licht) =>
  reihe(neuesSchloss(s, licht), donjon(s, licht), walmdach(s), eckturm(s, licht, 1.2), eckturm(s, licht, 26.8));
