// Schloss Lichtenstein auf seiner Felsnadel, links Vorburg und Brücke.

import { achsen, ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { eigenerZufall } from "../../zeichnen/elemente/eigenzufall.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquader, zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden, alsDach, alsFels } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { gelaender } from "../bausteine/gotik.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fensterraster, kegeldach, WALDGRUND, WALDSCHATTEN, zeichneRundturm } from "./bauteile.ts";

const STEIN = "#c9bfa9";
const HELL = "#ddd5c3";
const WEISS = "#e8e4d8";
const FELS = "#a9a18f";
const SCHIEFER = "#5a5f66";
/**
 * The level part at 60 between x = 44 and 66 carries the outer ward; the dip behind it is what the
 * bridge crosses. x must keep rising for the height lookup.
 */
const BERG = ecken(
  [0, 0],
  [12, 20],
  [24, 42],
  [34, 56],
  [44, 60],
  [66, 60],
  [70, 50],
  [74, 44],
  [104, 40],
  [112, 32],
  [124, 15],
  [140, 0],
);
/**
 * The needle's right edge from top to bottom. Rock and shadow polygon both include it, so the
 * shade ends exactly at the contour.
 */
const ABSTURZ = ecken([99, 62], [101, 57], [103, 49], [106, 40], [109, 28], [102, 22]);
/** Die Kanten der Nadel als (Höhe, x). */
const LINKE_KANTE = ecken([24, 73], [36, 75], [48, 77], [56, 77.3], [60, 77.5], [62, 80]);
/**
 * Height comes first so that interpoliereProfil can be asked for an x at a given y; heights
 * therefore have to rise. The values repeat corners of the rock polygon, for instance (103, 49)
 * from ABSTURZ, and must be changed together with it.
 */
const RECHTE_KANTE = ecken([28, 109], [40, 106], [49, 103], [57, 101], [62, 99]);

/**
 * Two short strokes on each of 14 levels from 26 to 59.8. With zufall between 0 and 1 the left one
 * ends by x = 90 and the right one starts at 91 or later, so they do not run into each other.
 */
function felsbaenke(zufall: Zufall): Linie[] {
  return achsen(26, 2.6, 14).flatMap((y) => {
    const [a, b] = [80 + 4 * zufall(), 91 + 3 * zufall()];
    return linien([a, y, a + 3 + 3 * zufall(), y + 0.4], [b, y, b + 2 + 2 * zufall(), y - 0.3]);
  });
}

/**
 * Has its own generator because the cracks exist at the finest level alone. Drawing from the
 * shared zufall would give the trees painted afterwards a different sequence there than at level
 * 1.
 */
function felsrisse(): Linie[] {
  const g = eigenerZufall(9);
  const risse: Linie[] = [];
  for (let y = 27; y < 61; y += 1.3 + 0.6 * g()) {
    // Limits for one level, kept 0.4 inside the rock. At y = 40 the edges are 75.67 and 106, so
    // cracks lie between 76.07 and 105.6.
    const rechts = interpoliereProfil(RECHTE_KANTE, y) - 0.4;
    for (let x = interpoliereProfil(LINKE_KANTE, y) + 0.4 + 2 * g(); x < rechts - 1; x += 1.5 + 3 * g()) {
      // The cap trims strokes that would pass the right edge; at y = 40 one starting at 104 with
      // length 3 stops at 105.6.
      risse.push([x, y, Math.min(rechts, x + 1 + 3 * g()), y + (g() - 0.5) * 0.5]);
    }
  }
  for (let x = 79; x < 104; x += 2 + 2.5 * g()) {
    // Past x = 99 the rock top falls away, so the upright cracks start 2.5 lower per unit: at x =
    // 101 from 56, just under the corner at 57.
    const oben = 61 - Math.max(0, x - 99) * 2.5;
    risse.push([x, oben, x + (g() - 0.5) * 1.5, oben - 5 - 14 * g()]);
  }
  return risse;
}

/**
 * The order matters: the rock covers the dark hollow behind it, shade and cracks lie on the rock,
 * and the woods come last to overlap its foot.
 */
function albtrauf(s: Massstift, zufall: Zufall): Bildteil {
  return [
    alsBoden(s.eck(BERG, WALDGRUND)),
    alsBoden(s.eck(ecken([66, 60], [70, 50], [74, 44], [80, 43], [78, 56], [77, 60]), "#2f4529", false)),
    alsFels(
      s.eck(
        ecken([73, 24], [75, 36], [77, 48], [77.3, 56], [77.5, 60], [80, 62], ...ABSTURZ, [92, 19], [82, 21]),
        FELS,
      ),
    ),
    s.eck(ecken([92, 62], ...ABSTURZ, [94, 20]), "#00000024", false),
    s.fein > 0 && s.striche(felsbaenke(zufall), "#8c8473", 0.14),
    s.fein === 2 && s.striche(felsrisse(), "#0000004a", 0.13),
    bewaldeHuegel(s, BERG, zufall, WALDSCHATTEN, {
      bis: 56,
      // True beside the needle, below 30 and in the pocket left of x = 71, but false across the
      // rock face: (90, 40) fails all four tests, (70, 40) passes by the last one.
      frei: (x, y) => x < 64 || x > 106 || y < 30 || (x < 71 && y < 45),
    }),
  ];
}

function vorburg(s: Massstift, licht: string): Bildteil {
  // The pier starts at 44, below the slope, which is still at 45.65 under its right side. The
  // deck's ends disappear behind the ward wall on the left and the white tower on the right, both
  // painted later.
  const bruecke = [
    s.feld(64, 80.6, 59.6, 60.8, "#7a6a55"),
    s.feld(70.5, 72.9, 44, 59.6, FELS),
    gelaender(s, 64, 80.4, 60.8, 62, schritte(64.5, 80.4, 1.1), "#5a4a38", 0.1),
  ];
  return [
    bruecke,
    zeichneDachflaeche(s, 44, 56, 67, 5, "#9a5038", { ueber: 0.4, walmL: 2 }),
    s.feld(44, 56, 60, 67, "#d8d0bc"),
    fensterraster(s, [46.6, 50.6], [62], 1.2, 1.8, licht, HELL),
    zeichneEckquader(s, 44, 60, 67, STEIN),
    zeichneQuaderwand(s, 56, 64.4, 60, 63.4, STEIN),
    zeichneZinnen(s, 56, 64.4, 63.4, 0.8, 0.8, STEIN),
  ];
}

function steinhaus(s: Massstift, licht: string): Bildteil {
  // y and h describe the light surround; the opening sits 0.2 inside it on every side. For y = 64
  // and h = 3 the opening runs from 64.2 to 66.8.
  const geschoss = (y: number, h: number) =>
    [85.8, 89.2, 92.6].map((x) => [
      s.spitz(x - 0.2, y, 1.7, h, HELL),
      s.spitz(x, y + 0.2, 1.3, h - 0.4, licht, s.fein > 0),
    ]);
  const gaube = { w: 1, h: 1.1, wange: STEIN };
  // The negative height turns the triangle over, so the bracket under the oriel tapers from 65
  // down to 63.4.
  const erker = [
    s.feld(95.6, 98.2, 65, 73, STEIN),
    s.eck(dreieck(95.6, 98.2, 65, -1.6), STEIN),
    kegeldach(s, 96.9, 1.5, 73, 4, SCHIEFER),
    s.feld(96.4, 97.4, 67.5, 69.5, licht, false),
  ];
  const dachreiter = [
    s.feld(92.4, 94.4, 76, 80.4, STEIN),
    zeichneTurmhelm(s, 92.1, 94.7, 80.4, 6.6, SCHIEFER),
    zeichneTurmknauf(s, 93.4, 87, 0.15, FARBE.gold, 0.4),
  ];
  // Roof first, then wall, then whatever projects. Oriel and ridge turret come last because they
  // overlap the eaves at 74 and the roof surface. The turret's helm ends at 80.4 + 6.6 = 87, the
  // height given to its knob.
  return [
    zeichneDachflaeche(s, 84, 99, 74, 9, SCHIEFER, { ueber: 0.3, walmR: 2.5, art: "schiefer" }),
    s.feld(90, 92.4, 79, 81.4, STEIN),
    alsDach(s.eck(dreieck(89.8, 92.6, 81.4, 1.6), SCHIEFER)),
    s.feld(90.6, 91.8, 79.4, 80.7, licht, false),
    zeichneGaubenreihe(s, 85, 89.5, 75.6, 2, SCHIEFER, licht, gaube),
    zeichneGaubenreihe(s, 94.5, 97, 75.6, 1, SCHIEFER, licht, gaube),
    zeichneQuaderwand(s, 84, 99, 62, 74, STEIN),
    geschoss(64, 3),
    geschoss(68.8, 3.2),
    zeichneGesims(s, 84, 99, 67.6, 0.3, HELL),
    zeichneEckquader(s, 84, 62, 74, HELL),
    s.feld(96.5, 99, 62, 74, "#0000001e", false),
    erker,
    dachreiter,
  ];
}

function weisserTurm(s: Massstift, licht: string): Bildteil {
  // Short slanted strokes that end at 89.2, where the projecting ring begins, so they appear to
  // carry it.
  const konsolen = schritte(79.9, 85, 0.8).map((x): Linie => [x, 88.6, x + 0.3, 89.2]);
  // Ledges alternate with windows up the shaft. Each ledge has a shade strip of equal height right
  // below it, and the windows are centred on the axis: 81.7 + 0.7 and 81.9 + 0.5 both give 82.4.
  return [
    zeichneRundturm(s, 82.4, 5.4, 58, 89.6, WEISS),
    [67.8, 74.3, 80.8, 86.6].map((y) => [
      s.feld(79.5, 85.3, y, y + 0.35, HELL),
      s.feld(79.5, 85.3, y - 0.35, y, "#00000018", false),
    ]),
    [64, 70.5, 77, 83].map((y) => [
      s.spitz(81.7, y - 0.2, 1.4, 2.6, HELL),
      s.spitz(81.9, y, 1, 2.2, licht, s.fein > 0),
    ]),
    s.fein > 0 && s.striche(konsolen, "#00000040", 0.12),
    s.feld(79.4, 85.4, 89.2, 89.8, HELL),
    zeichneZinnen(s, 79.5, 85.3, 89.8, 1.1, 0.8, WEISS),
  ];
}

/**
 * The tower must come last: its shaft spans 79.7 to 85.1 and so covers the end of the bridge as
 * well as the left corner of the house at 84.
 */
export const zeichneSchlossLichtenstein: Zeichnung = (s, licht, zufall) =>
  reihe(albtrauf(s, zufall), vorburg(s, licht), steinhaus(s, licht), weisserTurm(s, licht));
