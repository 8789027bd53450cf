/*
 * Builds a double gate as one string by painting boards across the full width, then the centre
 * seam, then the battens of both leaves.
 */
import { dunkleHoffarbe } from "../../../zeichnen/haus/festfarben.ts";
import { TORFUGE, zeichneSchalung } from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { je, nachbarn } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import type { Spanne } from "../../../zeichnen/stift/umriss.ts";

/** Zwei Brettflügel, jeder mit einem Z aus zwei Leisten auf den Höhen `leisten` und einer Strebe. */
export function zeichneScheunentor(
  s: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  brett: number,
  leisten: Spanne,
): string {
  const mitte = (x0 + x1) / 2;
  const holz = neuesGebaelk(s, dunkleHoffarbe(farbe));
  // For a gate from 4.05 to 7.95 the left leaf is 4.05 to 6, its battens run from 4.1 to 5.95, and
  // its brace climbs from the lower batten on the left to the upper one on the right.
  const z = ([links, rechts]: [number, number]) =>
    holz.riegel(leisten, links + 0.05, rechts - 0.05, 1.4) +
    holz.streben([[links + 0.08, leisten[0], rechts - 0.08, leisten[1]]], 1.2);
  return (
    zeichneSchalung(s, x0, x1, y0, y1, farbe, brett) +
    s.strich(mitte, y0, mitte, y1, TORFUGE, 1.2) +
    je(nachbarn([x0, mitte, x1]), z)
  );
}
