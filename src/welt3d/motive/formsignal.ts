// Das Formsignal: Gittermast, ein Flügel und seine Laterne.
import { blass, gruppe, neueSkizze, type Ort, reihe, type Skizze, type Strecke } from "./skizze.ts";

/**
 * Heights count in metres from the rail at x, so the mast starts half a metre below it.
 */
const FUSS = -0.5;
const SPITZE = 6;
const LATERNE = 4.5;
const EISEN = "#5a5f5c";
const GELENK: Ort = [0.18, 5.5];
const FLUEGEL_M = 2.1;

const SIGNAL_LATERNE = { halt: "#ff5b47", fahrt: "#62e894" };
const GLAS_AM_TAG = { halt: "#ff3b2b", fahrt: "#36d86e" };
/** Radius und Deckung */
const HOF_BEI_NACHT = [
  [0.95, 0.07],
  [0.78, 0.09],
  [0.62, 0.12],
  [0.48, 0.17],
  [0.36, 0.26],
  [0.27, 0.4],
];
/**
 * Largest circle first: the smaller ones lie on top, and the glow thickens towards the middle.
 */
const HOF_AM_TAG = [
  [0.42, 0.12],
  [0.32, 0.22],
];

interface Signalangaben {
  x: number;
  schieneBei(x: number): number;
  jeMeter: number;
  zeigtHalt: boolean;
  laterne?: boolean;
}

function gittermast(p: Skizze): string[] {
  // A point on the left (-1) or right (1) upright, counted in ninths of the height. The mast
  // tapers: ninth 0 gives 0.2 to the side at -0.5, ninth 9 gives 0.11 at 6.
  const holm = (seite: number, neuntel: number): Ort => [
    seite * (0.2 - 0.01 * neuntel),
    FUSS + ((SPITZE - FUSS) * neuntel) / 9,
  ];
  // Each brace starts where the last one ended: n = 0 runs from right to left, n = 1 from left
  // back to right.
  const schraegen = reihe(0, 9, 1).map((n): Strecke => [...holm(n % 2 ? -1 : 1, n), ...holm(n % 2 ? 1 : -1, n + 1)]);
  // The rungs stay below 4.1, because the ladder's own poles end at 4.2.
  const sprossen = reihe(0.1, SPITZE - 1.9, 0.4).map((v): Strecke => [-0.42, v, -0.2, v]);
  return [
    p.kasten(-0.5, FUSS, 1, 0.2, "#8d8578"),
    p.striche(
      [-1, 1].map((seite) => [...holm(seite, 0), ...holm(seite, 9)]),
      EISEN,
      p.dick(0.06),
    ),
    p.striche(schraegen, "#6d726e", p.dick(0.035)),
    p.strich(...holm(-1, 0), ...holm(-1, 9), "#a4a9a4", p.dick(0.025)),
    p.striche([[-0.42, FUSS, -0.42, 4.2], [-0.2, FUSS, -0.2, 4.2], ...sprossen], EISEN, p.dick(0.03)),
    p.kasten(-0.176, SPITZE, 0.352, 0.12, EISEN),
    p.kreis(0, 6.28, 0.13, "#c9cdc8"),
    p.kasten(-0.33, LATERNE - 0.35, 0.56, 0.7, "#3f4442"),
    p.eck(
      [
        [-0.37, LATERNE + 0.35],
        [0.27, LATERNE + 0.35],
        [-0.05, LATERNE + 0.6],
      ],
      "#3f4442",
    ),
  ];
}

function fluegel(p: Skizze, halt: boolean): string[] {
  // The direction of the arm: level for halt, 45 degrees upwards for clear.
  const [c, s] = halt ? [1, 0] : [Math.SQRT1_2, Math.SQRT1_2];
  // Turns lengths along and across the arm into places around the pivot. The tip at 2.1 lies at
  // (2.28, 5.5) for halt and near (1.66, 6.98) for clear.
  const am = (laengs: number, quer = 0): Ort => [GELENK[0] + laengs * c - quer * s, GELENK[1] + laengs * s + quer * c];
  // Both blades reach the tip, so the white one, painted second, covers the red from 1.68 onwards.
  const blatt = (ab: number, farbe: string) =>
    p.eck([am(ab, -0.22), am(FLUEGEL_M, -0.22), am(FLUEGEL_M, 0.22), am(ab, 0.22)], farbe);
  return [
    p.strich(...GELENK, ...am(-0.45), "#3a3a36", p.dick(0.08)),
    p.kreis(...am(-0.45), 0.2, halt ? "#b8312a" : "#3c8f55"),
    p.kreis(...GELENK, 0.08, "#3a3a36", false),
    blatt(0, "#c8322b"),
    blatt(0.8 * FLUEGEL_M, "#f2f0ea"),
    p.strich(...am(0, 0.088), ...am(0.8 * FLUEGEL_M, 0.088), "#e86a5f", p.dick(0.05), false),
  ];
}

function licht(p: Skizze, halt: boolean, brennt: boolean): string[] {
  // Both colour tables need the same two keys, since one lookup serves day and night.
  const farbe = (brennt ? SIGNAL_LATERNE : GLAS_AM_TAG)[halt ? "halt" : "fahrt"];
  return [
    ...(brennt ? HOF_BEI_NACHT : HOF_AM_TAG).map(([r, deckung]) =>
      blass(p.kreis(0, LATERNE, r, farbe, false), deckung),
    ),
    p.kreis(0, LATERNE, 0.2, farbe, false),
    brennt ? "" : blass(p.kreis(-0.06, LATERNE + 0.06, 0.06, "#ffffff", false), 0.7),
  ];
}

export function zeichneFormsignal({ x, schieneBei, jeMeter, zeigtHalt, laterne = false }: Signalangaben): string {
  // The 0.15 floor takes hold below about 4.5 points per metre; at 30 the value is 0.99.
  const p = neueSkizze({ x, y: schieneBei(x), k: jeMeter, s: Math.max(0.15, 0.033 * jeMeter) });
  // The light comes last, so that its glow lies over mast and arm.
  const teile = [...gittermast(p), ...fluegel(p, zeigtHalt), ...licht(p, zeigtHalt, laterne)];
  return gruppe("formsignal", teile, ` data-halt="${zeigtHalt ? "ja" : "nein"}"`);
}
