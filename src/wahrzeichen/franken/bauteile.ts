// Was die fränkischen Bauten gemeinsam haben.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneKrabben } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";

/** Eine Quaderwand vom Boden an; die unterste Lage bleibt glatt. */
export const wand = (s: Massstift, x0: number, x1: number, h: number, farbe: string) =>
  zeichneQuaderwand(s, x0, x1, 0, h, farbe, 0.6);

/**
 * hoehen holds the lower edges, and one call draws a cornice for each; vor is the projection,
 * shared by the whole set.
 */
export const gesimse = (
  s: Massstift,
  x0: number,
  x1: number,
  hoehen: number[],
  dicke: number,
  farbe: string,
  vor = 0.2,
) => je(hoehen, (y) => zeichneGesims(s, x0, x1, y, dicke, farbe, { vor }));

export function zeichneLanzettblende(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  stab: string,
  fuellung: string,
): string {
  // x is the left edge, so the bar stands at x + w / 2. It stops 0.8 * w below the tip to stay
  // inside the narrowing arch: with w = 2 and h = 10 it ends 8.4 above y.
  return reihe(
    s.spitz(x, y, w, h, fuellung),
    s.fein > 0 && s.strich(x + w / 2, y, x + w / 2, y + h - 0.8 * w, stab, 0.12),
  );
}

/** Ein gotischer Westgiebel mit Krabben, die rechte Hälfte im Schatten. */
export function krabbengiebel(
  s: Massstift,
  x: number,
  halb: number,
  y: number,
  h: number,
  stein: string,
  zier: string,
  abstand: number,
): Bildteil {
  // Here x is the middle axis and halb half the width. The shadow must follow the stone it
  // darkens, and the crockets come after it so that they keep their full colour.
  return [
    s.eck(dreieck(x - halb, x + halb, y, h), stein),
    s.eck(ecken([x, y], [x, y + h], [x + halb, y]), "#0000001c", false),
    zeichneKrabben(s, x, y, halb, h, zier, abstand),
  ];
}
