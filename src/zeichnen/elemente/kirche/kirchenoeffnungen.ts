/*
 * Draws church windows, doors and belfry openings by layering frame, dark or glazed opening and
 * details. Sizes are in metres, and mirroring is left to the pen.
 */
import { reihe } from "../../fahrzeug/formen.ts";
import { je } from "../../stift/teilung.ts";
import { spitzbogenPfad } from "../bogenpfade.ts";
import { zeichneGlocke } from "../glocken.ts";
import { KIRCHE_LOCHFARBE } from "./kirchenfarben.ts";
import type { Kirchenstift } from "./kirchenstift.ts";

export function zeichneSpitzbogen(
  s: Kirchenstift,
  x: number,
  y: number,
  w: number,
  h: number,
  fuellung: string,
  rand = false,
): string {
  // The church pen offers no pointed arch, so the outline goes through `pfad`, which supplies the
  // axes.
  return s.pfad((X, Y) => spitzbogenPfad(X, Y, x, y, w, h), fuellung, rand);
}

export function zeichneSchallfensterpaar(
  s: Kirchenstift,
  x: number,
  y: number,
  w: number,
  h: number,
  rahmen?: string | null,
  { glocke }: { glocke?: string | null } = {},
): string {
  // Two lights of 0.43 leave a pillar of 0.14 * `w`; for `w` 2 they start 0 and 1.14 from `x`.
  const bahn = 0.43 * w;
  const kanten = [x, x + w - bahn];
  return reihe(
    rahmen && s.bogen(x - 0.3, y - 0.1, w + 0.6, h + 0.5, rahmen),
    je(kanten, (a) => s.bogen(a, y, bahn, 0.86 * h, KIRCHE_LOCHFARBE, true)),
    glocke && je(kanten, (a, k) => zeichneGlocke(s, a + bahn / 2, y + 0.3 * h, (k ? 0.52 : 0.6) * bahn, glocke)),
  );
}

/** Ein Fenster oder, mit Holz statt Glas, eine zweiflüglige Tür. */
export function zeichneKirchenfenster(
  s: Kirchenstift,
  x: number,
  y: number,
  w: number,
  h: number,
  glas: string,
  stein: string,
  { rund = true, rahmen = 0.3 } = {},
): string {
  const form = rund ? s.bogen : s.kasten;
  // In a round window the centre bar stops half a width below the top, at 2.4 for `w` 1.2 and `h`
  // 3, to stay out of the arch.
  return reihe(
    form(x - rahmen, y, w + 2 * rahmen, h + rahmen, stein, true),
    form(x, y, w, h, glas, true),
    s.strich(x + w / 2, y, x + w / 2, y + h - (rund ? w / 2 : 0.05), "#00000066", 0.8),
  );
}
