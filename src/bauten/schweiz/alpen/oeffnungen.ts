/*
 * Draws windows, doors and board walls as stacks of SVG layers. A window is described by its glass
 * area, and shutters, frame and bars are derived from that, so callers place the glass and not the
 * outer edge. Optional parts that are switched off leave a falsy layer in the list given to
 * `fuegeSchichten`.
 */
import { fuegeSchichten } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { SUEDHOF_EISEN, SUEDHOF_SPROSSE } from "./farben.ts";
import type { Suedhofstift } from "./stift.ts";

interface Suedhoffensterwahl {
  rahmen?: string;
  /** Breite des Rahmens. */
  rb?: number;
  /**
   * A colour; setting it is what adds the shutters.
   */
  laden?: string;
  gitter?: boolean;
  /**
   * Has no effect when `gitter` is set, and counts as true when left out.
   */
  kreuz?: boolean;
}

export const VERGITTERT = { gitter: true };
export const OHNE_KREUZ = { kreuz: false };

export function zeichneSuedhoffenster(
  s: Suedhofstift,
  x: number,
  y: number,
  b: number,
  h: number,
  glas: string,
  { rahmen, rb = 0.08, laden, gitter, kreuz = true }: Suedhoffensterwahl = {},
): string {
  // Uprights run the full height of the glass, with one crossbar at the share `anteil` of that
  // height.
  const teilung = (senkrecht: number[], anteil: number) => [
    ...senkrechte(senkrecht, y, y + h),
    ...waagrechte([y + anteil * h], x, x + b),
  ];
  return fuegeSchichten([
    laden && [x - rb - b / 2, x + b + rb].map((links) => s.kasten(links, y - rb / 2, b / 2, h + rb, laden)),
    rahmen && s.kasten(x - rb, y - rb, b + 2 * rb, h + 2 * rb, rahmen),
    s.kasten(x, y, b, h, glas),
    gitter
      ? s.striche(teilung([x + b / 4, x + b / 2, x + (3 * b) / 4], 0.5), SUEDHOF_EISEN, 0.9)
      : kreuz && s.striche(teilung([x + b / 2], 0.6), SUEDHOF_SPROSSE, 0.8),
  ]);
}

export function zeichneFensterzeile(
  s: Suedhofstift,
  stellen: readonly number[],
  y: number,
  b: number,
  h: number,
  glas: string,
  wahl?: Suedhoffensterwahl,
): string {
  // An undefined `wahl` falls back to the window's own defaults.
  return je(stellen, (x) => zeichneSuedhoffenster(s, x, y, b, h, glas, wahl));
}

/** Eine Tür, ein Tor oder eine Wand aus senkrechten Brettern. */
export function zeichneBretterwand(
  s: Suedhofstift,
  x: number,
  y: number,
  b: number,
  h: number,
  farbe: string,
  abstand = 0.16,
): string {
  return (
    zeichneBlock(s, x, y, b, h, farbe) +
    s.striche(senkrechte(schritte(x + abstand, x + b - 0.05, abstand), y + 0.02, y + h - 0.02), "#00000040", 0.6)
  );
}

export function zeichneTuerfugen(s: Suedhofstift, stellen: readonly number[], y0: number, y1: number): string {
  return s.striche(senkrechte(stellen, y0, y1), "#00000050", 0.8);
}
