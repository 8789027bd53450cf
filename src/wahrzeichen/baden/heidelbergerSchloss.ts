// Die Heidelberger Ruine auf ihrer Terrasse vor dem Bergwald.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { rundbogenPfad } from "../../zeichnen/elemente/bogenpfade.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { ringweg, trapez, verbinde, type Weg, weg } from "../../zeichnen/stift/weg.ts";
import { verband } from "../bausteine/fugen.ts";
import { schallboegen } from "../bausteine/romanik.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Builds a ruined castle on a hillside, from the wooded slope behind to the broken towers and
 * palace fronts. Everything shares one coordinate system with y running upward. Each part function
 * returns a nested `Bildteil`, and the exported drawing hands them to `reihe` in painting order,
 * so later parts cover earlier ones. Towers take their foot from the terrace profile, while the
 * palace fronts stand on `HOF`.
 */
const STEIN = "#a65e4c";
const HELL = "#bb735f";
const WALD = "#3a5434";
const FIGUREN = "#cba18f";
const HOF = 60;

// biome-ignore format: Tabelle
const TERRASSE: Vieleck = [
  [0, 0], [12, 4], [26, 16], [38, 34], [46, 48], [53, 56], [60, 59.5], [150, 60], [160, 61], [170, 54], [178, 36],
  [185, 14], [190, 0],
];
const BERG = ecken([20, 0], [55, 48], [90, 74], [130, 86], [160, 89], [174, 78], [182, 50], [189, 4], [190, 0]);

const fugen = verband({ lage: 0.7, stoss: 1.4, farbe: "#ffffff48", dicke: 0.1 });
/**
 * Sinks the foot 0.5 below the lowest terrace point between both edges, so a straight wall base
 * leaves no gap over sloping ground. From 45 to 60 the lowest height is 46.25 at x = 45, which
 * gives 45.75.
 */
const fundament = (x0: number, x1: number) => findeProfilMinimum(TERRASSE, x0, x1) - 0.5;

/** Durch die oberen Bögen der Ruine sieht man, was hinter ihr liegt. */
function durchbrocheneMauer(s: Massstift, umriss: Vieleck, boegen: Vieleck, w: number, h: number): string {
  const loecher = boegen.map(
    ([x, y]): Weg =>
      (X, Y) =>
        rundbogenPfad(X, Y, x, y, w, h),
  );
  // Outline and arches share one path, and `evenodd` leaves the doubly enclosed areas unpainted
  // whichever way the arches run. `replace` with a string changes the first `<path` only.
  return s.pfad(verbinde([ringweg(umriss), ...loecher]), STEIN).replace("<path", '<path fill-rule="evenodd"');
}

/**
 * Runs from back to front. `slice(-5)` picks the corners from [160, 61] to [190, 0], which [172,
 * 0] closes into the shaded right slope; a corner added at the end of `TERRASSE` would shift that
 * selection.
 */
function waelder(s: Massstift, zufall: Zufall): Bildteil {
  return [
    alsBoden(s.eck(BERG, WALD)),
    bewaldeHuegel(s, BERG, zufall, "#2f4629", { frei: (_, y) => y > 58 }),
    alsBoden(s.eck(TERRASSE, "#43603a")),
    s.eck([...TERRASSE.slice(-5), [172, 0]], "#0000001c", false),
    bewaldeHuegel(s, TERRASSE, zufall, "#33502c"),
  ];
}

function gesprengterTurm(s: Massstift): Bildteil {
  const fuss = fundament(45, 60);
  // Shared by the wall and the shadow beside the breach, so both follow the same broken edge.
  const riss = ecken([60, 64], [58, 67], [56.5, 65], [54, 72]);
  const abgestuerzt = [
    s.eck(ecken([57, 44], [69.5, 47.5], [67.5, 57.5], [56.5, 54]), STEIN),
    s.eck(ecken([57, 44], [69.5, 47.5], [68.8, 51], [57, 47]), "#00000030", false),
  ];
  return [
    s.eck(ecken([45, fuss], [60, fuss], ...riss, [51, 70.5], [48.5, 75.5], [45, 76]), STEIN),
    s.eck(ecken([53.5, 58], [60, 58], ...riss), "#00000040", false),
    s.feld(45, 46.8, fuss, 76, "#ffffff14", false),
    je([62, 69], (y) => schallboegen(s, [47.2], y, 1.2, 2.2)),
    abgestuerzt,
  ];
}

/**
 * The shaft ends at 82, where the pierced remnant begins; its holes at 84 to 87 and 90 to 93 let
 * the background through. The lower arches are painted on in `FARBE.loch` instead.
 */
function glockenturm(s: Massstift): Bildteil {
  const fuss = fundament(63, 72);
  return [
    s.feld(63, 72, fuss, 82, STEIN),
    fugen(s, 63, 69, fuss + 0.5, 81.8),
    durchbrocheneMauer(
      s,
      ecken([64, 82], [71, 82], [71, 94], [69.5, 96], [68, 94.8], [66.5, 97.2], [64, 96]),
      ecken([66.4, 84], [66.4, 90]),
      1.6,
      3,
    ),
    s.feld(69, 72, fuss, 82, "#00000022", false),
    je([66, 74], (y) => s.bogen(66.4, y, 1.6, 3, FARBE.loch, s.fein > 0)),
    s.kasten(62.6, 81.6, 9.8, 0.6, HELL),
  ];
}

function stuetzmauer(s: Massstift, zufall: Zufall): Bildteil {
  return [
    s.eck(trapez(107, 92, 90, 47, HOF), "#874a3b"),
    zeichneBruchsteinfugen(s, 60.5, 151, 47.5, HOF, zufall, { farbe: "#ffffff3c", dicke: 0.09 }),
    s.kasten(59, 59.4, 94, 0.8, HELL),
  ];
}

function zeichneVolutengiebel(s: Massstift, x: number, y: number, w: number, h: number): Bildteil {
  // Maps gable proportions to the drawing: `u` from -1 to 1 across the width around the centre
  // `x`, `v` from 0 to 1 up the height. With x = 80, y = 80, w = 8, h = 10, `bei(-1, 0.35)` is
  // [76, 83.5].
  const bei = (u: number, v: number): Punkt => [x + (u * w) / 2, y + v * h];
  const umriss = verbinde([
    weg`M${bei(-1, 0)} L${bei(-1, 0.35)} Q${bei(-0.55, 0.38)} ${bei(-0.62, 0.6)} L${bei(-0.4, 0.62)}`,
    weg`Q${bei(-0.2, 0.82)} ${bei(-0.25, 0.9)} L${bei(0, 1)} L${bei(0.25, 0.9)} Q${bei(0.2, 0.82)} ${bei(0.4, 0.62)}`,
    weg`L${bei(0.62, 0.6)} Q${bei(0.55, 0.38)} ${bei(1, 0.35)} L${bei(1, 0)} Z`,
  ]);
  return [
    s.pfad(umriss, STEIN),
    s.kasten(x - w / 2 - 0.2, y + 0.33 * h, w + 0.4, 0.35, HELL),
    zeichneRechteckfenster(s, x - 0.8, y + 0.8, 1.6, 2.4, FARBE.loch, HELL, { sprossen: false }),
    s.kasten(x + 0.15 * w, y, 0.35 * w, 0.35 * h, "#0000001c", false),
  ];
}

function nischenfigur(s: Massstift, x: number, y: number, w: number, h: number, figurH: number): Bildteil {
  // Below the finest level this is `false`, which a `Bildteil` list accepts as nothing to draw.
  return s.fein === 2 && [s.bogen(x - w / 2, y, w, h, "#00000030"), zeichneStatue(s, x, y + 0.1, figurH, FIGUREN)];
}

function friedrichsbau(s: Massstift, licht: string): Bildteil {
  // A row at 62 with height 3.4 puts its cornice at 66.8, clear of the next row at 68.2. Figures
  // stand halfway between the window axes, and the pediments alternate by index, starting with a
  // triangle.
  const geschoss = (y: number, h: number) => [
    je(achsen(77, 6, 4), (x, k) =>
      zeichneRechteckfenster(s, x - 0.9, y, 1.8, h, licht, HELL, { verdachung: k % 2 ? "segment" : "dreieck" }),
    ),
    achsen(80, 6, 3).map((x) => nischenfigur(s, x, y + 0.4, 1.4, 3, 2.4)),
    zeichneGesims(s, 74, 98, y + h + 1.4, 0.35, HELL, { vor: 0.15 }),
  ];
  return [
    zeichneDachflaeche(s, 74, 98, 80, 12, "#565c64", { ueber: 0.4, art: "schiefer" }),
    [80, 92].map((x) => zeichneVolutengiebel(s, x, 80, 8, 10)),
    s.feld(74, 98, HOF, 80, STEIN),
    fugen(s, 74, 98, HOF, 80),
    geschoss(62, 3.4),
    geschoss(68.2, 3.4),
    geschoss(74.4, 3.2),
  ];
}

function saalbau(s: Massstift): Bildteil {
  // The open arches begin at 75.5, so the joints stop at 75 and no line crosses a hole.
  return [
    durchbrocheneMauer(s, rechteckUmriss(98, 108, HOF, 82), ecken([99, 75.5], [103.5, 75.5]), 3.5, 5),
    fugen(s, 98, 108, HOF, 75),
    raster([99, 103.5], [61.5, 68.5], (x, y) => s.bogen(x, y, 3.5, 5, FARBE.loch, s.fein > 0)),
  ];
}

function ottheinrichsbau(s: Massstift): Bildteil {
  // Listed from right to left, because the points are spliced in between the corners [136, 82] and
  // [108, 82]; reversed, the outline would cross itself.
  const giebelstuempfe = ecken([133, 82], [131.5, 84.5], [129, 82], [117, 82], [114, 85], [112, 82]);
  // `dahinter` fills the openings: dark at the bottom, forest green above, as if the hill showed
  // through. `mitte` adds the axes 120 and 124, omitted on the ground floor where the portal
  // stands at 122.
  const geschoss = (y: number, h: number, dahinter: string, mitte: number[] = []) => [
    je([111, 115.5, ...mitte, 128.5, 133], (x) =>
      zeichneRechteckfenster(s, x - 1, y, 2, h, dahinter, HELL, { verdachung: "dreieck", sprossen: false }),
    ),
    [113.25, 117.75, 126.25, 130.75].map((x) => nischenfigur(s, x, y + 0.3, 1.2, 2.8, 2.3)),
    zeichneGesims(s, 108, 136, y + h + 1.6, 0.4, HELL, { vor: 0.15 }),
  ];
  return [
    s.eck(ecken([108, HOF], [136, HOF], [136, 82], ...giebelstuempfe, [108, 82]), STEIN),
    fugen(s, 108, 136, HOF, 82),
    geschoss(62.4, 3.6, FARBE.loch),
    geschoss(69.2, 3.6, WALD, [120, 124]),
    geschoss(75.8, 3.4, WALD, [120, 124]),
    zeichnePortal(s, 122, HOF, 2.6, 5.4, { art: "rund", stein: HELL, holz: FARBE.loch }),
    s.feld(134, 136, HOF, 82, "#00000022", false),
  ];
}

function dickerTurm(s: Massstift): Bildteil {
  const fuss = fundament(140, 158);
  // Its lowest point is 74, which is why the joints below end at 73.8.
  const bruchkante = ecken([158, 74], [155, 77], [152, 75], [149, 80], [146, 79], [143, 82], [140, 81]);
  return [
    s.eck([[140, fuss], [158, fuss], ...bruchkante], STEIN),
    fugen(s, 140, 158, fuss + 0.5, 73.8),
    s.feld(150.35, 158, fuss, 74, "#00000024", false),
    schallboegen(s, [143.2, 148.2, 152.2], 65, 1.6, 3.4),
    s.kasten(139.8, 71, 18.4, 0.6, HELL),
  ];
}

/**
 * The sequence is the depth order: the retaining wall, for instance, covers the bell tower's foot.
 * `licht` reaches the Friedrichsbau alone.
 */
export const zeichneHeidelbergerSchloss: Zeichnung = (s, licht, zufall) =>
  reihe(
    waelder(s, zufall),
    gesprengterTurm(s),
    glockenturm(s),
    stuetzmauer(s, zufall),
    friedrichsbau(s, licht),
    saalbau(s),
    ottheinrichsbau(s),
    dickerTurm(s),
  );
