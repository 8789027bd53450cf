/*
 * Draws a round clock with twelve marks and hands in a fixed position, and a dormer that carries
 * such a clock. All parts of the clock scale with its radius. The dormer paints its body, cap,
 * ledge and side scrolls first and the clock last, so the dial stays on top.
 */
import { GUSSEISEN, SCHMIEDEEISEN } from "../haus/festfarben.ts";
import { je } from "../stift/teilung.ts";
import type { Zeichenstift } from "../stift/typen.ts";
import { kappenweg, weg } from "../stift/weg.ts";
import { speichen } from "../teile/arten/gerueste.ts";

const ZEIGER = "#1e1a16";

/**
 * The rim is at least 0.08 wide; from a radius of about 0.67 on, 12 percent of the radius takes
 * over.
 */
export function zeichneBahnhofsuhr(stift: Zeichenstift, x: number, y: number, r: number, rand = GUSSEISEN): string {
  return (
    stift.kreis(x, y, r + Math.max(0.08, 0.12 * r), rand) +
    stift.kreis(x, y, r, "#f1ece0", false) +
    stift.buendel(speichen(x, y, 0.76 * r, 0.92 * r, 12), SCHMIEDEEISEN, 0.08 * r) +
    stift.buendel([[x, y, x + 0.48 * r, y + 0.2 * r]], ZEIGER, 0.11 * r) +
    stift.buendel([[x, y, x - 0.3 * r, y + 0.66 * r]], ZEIGER, 0.08 * r)
  );
}

export function zeichneUhrgaube(
  stift: Zeichenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  farbe: string,
): string {
  // With seite -1 or 1 the same formula gives the left or the right scroll, because every sideways
  // distance is multiplied by it.
  const volute = (seite: number) => {
    const kante = x + (seite * b) / 2;
    return stift.pfad(
      weg`M${[kante, y]} L${[kante + 0.7 * seite, y]} Q${[kante + 0.1 * seite, y + 0.15 * h]} ${[kante, y + 0.6 * h]} Z`,
      farbe,
    );
  };
  // The radius is held by both sides of the body, so a narrow or a low dormer still frames the
  // whole dial: b and h of 3 give 0.99.
  return (
    stift.kasten(x - b / 2, y, b, h, farbe) +
    stift.pfad(kappenweg(x - b / 2 - 0.3, x + b / 2 + 0.3, y + h, 0.42 * b), farbe) +
    stift.kasten(x - b / 2 - 0.3, y + h - 0.2, b + 0.6, 0.2, farbe) +
    je([-1, 1], volute) +
    zeichneBahnhofsuhr(stift, x, y + h / 2, Math.min(0.33 * b, 0.36 * h))
  );
}
