// Was auf der Spitze steht; `x` ist die Achse, `y` der Fuß.

import { reihe } from "../fahrzeug/formen.ts";
import type { Vieleck } from "../stift/typen.ts";
import { dreieck } from "../stift/weg.ts";
import { ecken, setzeVorlage } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";

/**
 * Corners of the cock in units of its own height. The highest one must stay at 1, because
 * hahnumriss adds a foot at 0.55 h and a size of 0.45 h to reach exactly h.
 */
const HAHN = ecken(
  [-0.45, 0],
  [0.2, 0],
  [0.32, 0.5],
  [0.5, 0.62],
  [0.34, 0.92],
  [0.16, 0.62],
  [-0.12, 0.5],
  [-0.5, 1],
  [-0.62, 0.42],
);

/** Der Hahn eines Wetterhahns, der samt Stange `h` hoch ist. */
export const hahnumriss = (x: number, y: number, h: number): Vieleck => setzeVorlage(HAHN, x, y + 0.55 * h, 0.45 * h);

export function zeichneTurmkreuz(s: Massstift, x: number, y: number, h: number, farbe: string = FARBE.eisen): string {
  // The lower limit keeps small crosses visible; it applies up to a height of about 1.43.
  const dicke = Math.max(0.1, 0.07 * h);
  return reihe(
    s.kasten(x - dicke / 2, y, dicke, h, farbe, false),
    s.kasten(x - 0.28 * h, y + 0.66 * h, 0.56 * h, dicke, farbe, false),
    s.kreis(x, y + 0.9 * 0.12 * h, 0.12 * h, FARBE.gold, s.fein > 0),
  );
}

export function zeichneWetterhahn(s: Massstift, x: number, y: number, h: number, farbe: string = FARBE.eisen): string {
  const dicke = Math.max(0.08, 0.05 * h);
  // The rod ends at 0.6 h although the cock begins at 0.55 h, so the overlap leaves no gap between
  // them.
  return reihe(
    s.kasten(x - dicke / 2, y, dicke, 0.6 * h, farbe, false),
    s.kreis(x, y + 0.18 * h, 0.08 * h, FARBE.gold, false),
    s.eck(hahnumriss(x, y, h), FARBE.gold, false),
  );
}

export function zeichneTurmknauf(
  s: Massstift,
  x: number,
  y: number,
  r: number,
  farbe: string = FARBE.gold,
  dorn = 2 * r,
): string {
  // The ball reaches up to 2.25 r and the spike starts at 2.1 r, hiding its foot. With the default
  // dorn the tip stands at 4.1 r.
  return reihe(
    s.kasten(x - 0.22 * r, y - 0.1, 0.44 * r, 0.5 * r, farbe, false),
    s.kreis(x, y + 1.25 * r, r, farbe, s.fein > 0),
    s.eck(dreieck(x - 0.2 * r, x + 0.2 * r, y + 2.1 * r, dorn), farbe, false),
  );
}
