// Die Verbände, die viele Bauwerke teilen.

import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Fugenart, zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { verbinde, weg } from "../../zeichnen/stift/weg.ts";

/** Macht aus einer Fugenart einen Zeichner; einzelne Angaben lassen sich beim Aufruf ändern. */
export function verband(art: Fugenart) {
  return (s: Massstift, x0: number, x1: number, y0: number, y1: number, anders?: Fugenart): string =>
    zeichneQuaderfugen(s, x0, x1, y0, y1, { ...art, ...anders });
}

/** So kräftig, dass sie auch aus dem Zug zu sehen sind. */
export const KRAEFTIG = { farbe: "#0000004a", dicke: 0.1 };

/** Der gewöhnliche Quaderverband. */
export const zeichneGrobeFugen = verband({ lage: 0.7, stoss: 1.4, ...KRAEFTIG });
export const zeichneZiegelfugen = verband({ lage: 0.9, stoss: 1.6, ...KRAEFTIG });
export const zeichneSandsteinfugen = verband({ lage: 0.9, stoss: 1.8, ...KRAEFTIG });
export const zeichneZiegelverband = verband({ lage: 0.6, stoss: 1.3, farbe: "#00000018", dicke: 0.04 });
export const zeichneBacksteinfugen = verband({ lage: 0.6, stoss: 1.3, farbe: "#00000034", dicke: 0.05 });
export const zeichneWerksteinfugen = verband({ lage: 0.8, stoss: 1.6, farbe: "#0000002a", dicke: 0.05 });

/** Eine Wand samt Quaderfugen, die bei `fugenAb` beginnen. */
export function zeichneQuaderwand(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  fugenAb = y0,
): string {
  return s.feld(x0, x1, y0, y1, farbe) + zeichneGrobeFugen(s, x0, x1, fugenAb, y1);
}

/** Eine Stelle, an der der Putz abgefallen ist. */
export function zeichnePutzfleck(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  stein = "#cbc2ae",
  fugen = "#00000044",
): string {
  const bei = (u: number, v: number): Punkt => [x + u * w, y + v * h];
  const lagen = weg`M${bei(0.15, 0.35)} L${bei(0.85, 0.35)} M${bei(0.25, 0.7)} L${bei(0.75, 0.7)}`;
  return reihe(
    s.eck([bei(0, 0), bei(0.6, -0.15), bei(1, 0.35), bei(0.8, 1), bei(0.2, 0.9)], stein, false),
    s.fein > 0 && s.linie(verbinde([lagen, weg`M${bei(0.5, 0.35)} L${bei(0.5, 0.7)}`]), fugen, 0.08),
  );
}
