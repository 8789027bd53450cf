/*
 * Paints two kinds of gate from back to front: surround first, then the leaf surface, then the
 * joints and timbers that lie on it. Both split at the centre line and treat the two halves with
 * one shared helper, which keeps the leaves equal.
 */
import { je } from "../../stift/teilung.ts";
import type { Zeichenstift } from "../../stift/typen.ts";
import type { Spanne } from "../../stift/umriss.ts";
import { dunkleHoffarbe, HOF_LOCHFARBE } from "../festfarben.ts";
import { zeichneHoffugen } from "../linien.ts";

export function zeichneTenntor(
  stift: Zeichenstift,
  x: number,
  b: number,
  h: number,
  rahmenfarbe: string,
  torfarbe: string,
  { offen = false } = {},
): string {
  // The open half lies to the right of `mitte`, and hole and centre line share the height h - b /
  // 4: 2.75 for b = 3 and h = 3.5. The plank joints stop at h - b / 2, here 2, below the curve of
  // the arch.
  const mitte = x + b / 2;
  return (
    stift.bogen(x - 0.32, 0, b + 0.64, h + 0.32, rahmenfarbe, true) +
    stift.bogen(x, 0, b, h, torfarbe, true) +
    (offen ? stift.bogen(mitte, 0, b / 2, h - b / 4, HOF_LOCHFARBE) : "") +
    stift.strich(mitte, 0, mitte, offen ? h - b / 4 : h - 0.05, "#00000055", 0.9) +
    je([x, mitte], (links) => zeichneHoffugen(stift, links, links + b / 2, 0.05, h - b / 2, 0.36)) +
    stift.kasten(mitte - 0.22, h - 0.05, 0.44, 0.44, rahmenfarbe)
  );
}

export function zeichneBrettertor(stift: Zeichenstift, x0: number, x1: number, h: number, farbe: string): string {
  const [mitte, leiste] = [(x0 + x1) / 2, dunkleHoffarbe(farbe)];
  const verstrebung = ([links, rechts]: Spanne) =>
    je([0.45, h - 0.4], (y) => stift.strich(links + 0.05, y, rechts - 0.05, y, leiste, 1.4)) +
    stift.strich(links + 0.08, 0.45, rechts - 0.08, h - 0.4, leiste, 1.2);
  return (
    stift.kasten(x0 - 0.08, 0, x1 - x0 + 0.16, h + 0.08, "#3a2e22") +
    stift.kasten(x0, 0, x1 - x0, h, farbe) +
    zeichneHoffugen(stift, x0, x1, 0.05, h - 0.05, 0.22, "#00000033") +
    stift.strich(mitte, 0, mitte, h, "#2e2218", 1.2) +
    verstrebung([x0, mitte]) +
    verstrebung([mitte, x1])
  );
}
