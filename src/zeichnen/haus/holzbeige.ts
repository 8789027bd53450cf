/*
 * Fills a dark box with round log ends, shifting every second row by half the spacing so that its
 * logs sit over the gaps below.
 */
import { je, schritte } from "../stift/teilung.ts";
import type { Zeichenstift } from "../stift/typen.ts";

export function zeichneHolzbeige(stift: Zeichenstift, x: number, b: number, h: number): string {
  const scheite = je(schritte(0.12, h - 0.06, 0.22), (y, reihe) =>
    je(schritte(x + 0.12 + 0.12 * (reihe % 2), x + b - 0.08, 0.24), (mitte) =>
      stift.kreis(mitte, y, 0.095, reihe % 3 ? "#b8905e" : "#c49c6a", false),
    ),
  );
  return stift.kasten(x, 0, b, h, "#5a4430") + scheite + stift.kasten(x - 0.1, h, b + 0.2, 0.12, "#6d5f50", false);
}
