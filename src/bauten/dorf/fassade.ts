// Was viele Dorfbauten an der Wand tragen.

import { achsen, aufKreis, linien } from "../../zeichnen/elemente/aufriss.ts";
import { DORF_KONTUR } from "../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneEcksteine } from "../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { weg } from "../../zeichnen/stift/weg.ts";
import { KREUZWEISS, TORFUGE } from "./farben.ts";
import type { Dorfstift } from "./stift.ts";

/**
 * For both fields, false and a missing value mean the same: the part is not drawn. A string is its
 * colour.
 */
export interface Fensterfassung {
  rahmen?: string | false;
  laden?: string | false;
}

/**
 * x and y are the left and lower edge of the glass; frame and shutters reach beyond it, so
 * neighbouring windows need room for them.
 */
export function zeichneDorffenster(
  s: Dorfstift,
  x: number,
  y: number,
  w: number,
  h: number,
  { rahmen, laden }: Fensterfassung = {},
): string {
  // The smaller side sets the frame width, which keeps it equal all round: 0.14 for a window of 1
  // by 1.45.
  const rand = 0.14 * Math.min(w, h);
  // The order matters. For w = 1 the shutters end 0.06 beside the glass, the frame reaches 0.14
  // and covers their inner edges, and the glass then covers the middle of the frame, leaving just
  // its border.
  return reihe(
    laden && je([x - 0.52 * w, x + 1.06 * w], (links) => s.kasten(links, y, 0.46 * w, h, laden)),
    rahmen && s.kasten(x - rand, y - rand, w + 2 * rand, h + 2 * rand, rahmen),
    s.kasten(x, y, w, h, s.licht),
    s.striche(linien([x + w / 2, y, x + w / 2, y + h], [x, y + 0.64 * h, x + w, y + 0.64 * h]), DORF_KONTUR, 0.7),
  );
}

/**
 * kanten holds left edges, not centres, as fensterachsen returns them.
 */
export function fensterzeile(
  s: Dorfstift,
  kanten: readonly number[],
  y: number,
  w: number,
  h: number,
  fassung?: Fensterfassung,
): string {
  return je(kanten, (x) => zeichneDorffenster(s, x, y, w, h, fassung));
}

/** Die linken Kanten von `n` Öffnungen der Breite `w`, die an beiden Hausecken den Anteil `rand` frei lassen. */
export function fensterachsen(s: Dorfstift, rand: number, n: number, w: number): number[] {
  // feldmitten works with centres, hence the step back by half a width. For W 17 and rand 0.08 the
  // openings share the stretch from 1.36 to 15.64.
  return feldmitten(rand * s.W, (1 - rand) * s.W, n).map((mitte) => mitte - w / 2);
}

/** Ecksteine an beiden Kanten, nach innen gelegt. */
export function eckverband(
  s: Dorfstift,
  y0: number,
  y1: number,
  lage: number,
  stein: number,
  farbe: string,
  x0 = 0,
  x1 = s.W,
): string {
  // The last argument is the direction in which the stones extend: 1 to the right from x0, -1 to
  // the left from x1.
  return (
    zeichneEcksteine(s, x0, y0, y1, lage, stein, farbe, 1) + zeichneEcksteine(s, x1, y0, y1, lage, stein, farbe, -1)
  );
}

/** Ein zweiflügliges Rundbogentor in seinem Gewände, das `rand` breiter und höher ist. */
export function rundportal(
  s: Dorfstift,
  mitte: number,
  w: number,
  h: number,
  rand: number,
  stein: string,
  holz: string,
  fuge: number,
): string {
  // The stone arch is drawn first and the wooden one over it, so a border of width rand stays
  // visible at the sides and the top. fuge is the height at which the line between the leaves
  // ends.
  return reihe(
    s.bogen(mitte - w / 2 - rand, 0, w + 2 * rand, h + rand, stein),
    s.bogen(mitte - w / 2, 0, w, h, holz),
    s.strich(mitte, 0, mitte, fuge, TORFUGE, 0.8),
  );
}

/** Gerade Seiten bis `knick`, dann zur Spitze gebogen. */
export function wappenschild(
  s: Dorfstift,
  mitte: number,
  w: number,
  spitze: number,
  knick: number,
  oben: number,
  farbe: string,
): string {
  // bauch is the height of the curves' control points, a quarter of the way from the tip up to the
  // bend. With spitze 1 and knick 3 it is 1.5, directly below the straight sides, so the curve
  // leaves them without a corner.
  const [links, rechts, bauch] = [mitte - w / 2, mitte + w / 2, spitze + 0.25 * (knick - spitze)];
  const umriss = weg`M${[links, oben]}L${[rechts, oben]}L${[rechts, knick]}Q${[rechts, bauch]} ${[mitte, spitze]}Q${[links, bauch]} ${[links, knick]}Z`;
  return s.pfad(umriss, farbe);
}

/**
 * x and y are the centre of the cross. Without quer both bars are equally long.
 */
export function weissesKreuz(s: Dorfstift, x: number, y: number, laenge: number, dicke: number, quer = laenge): string {
  return (
    s.kasten(x - dicke / 2, y - laenge / 2, dicke, laenge, KREUZWEISS, false) +
    s.kasten(x - quer / 2, y - dicke / 2, quer, dicke, KREUZWEISS, false)
  );
}

/** `n` Linien im Kreis um einen Punkt, von Radius zu Radius. */
export function strahlen(
  x: number,
  y: number,
  innen: number,
  aussen: number,
  n: number,
  drehung = 0,
  schraege = 0,
): Linie[] {
  // The angles start at drehung and divide the full circle evenly, 45 degrees apart for n = 8.
  // schraege turns just the outer ends, so the rays lean instead of pointing straight away from
  // the centre.
  return achsen(drehung, (2 * Math.PI) / n, n).map((winkel) => [
    ...aufKreis(x, y, innen, winkel),
    ...aufKreis(x, y, aussen, winkel + schraege),
  ]);
}
