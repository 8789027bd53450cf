/*
 * Draws barrels, either lying or standing, from a list of boxes given as x, y, width and height.
 * Both functions first turn each box into a bulging stave outline, then lay the iron hoops over
 * the filled shapes.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { UMRISSFARBE } from "../../zeichnen/stift/kern.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { senkrechte, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { FABRIK_EISEN } from "../industrie/fabrikfarben.ts";
import type { Fabrikstift } from "../industrie/fabrikstift.ts";
import { type Oeffnung, zeichneLinien, zeichneWege } from "../industrie/formen.ts";

export function zeichneLiegendeFaesser(s: Fabrikstift, liste: readonly Oeffnung[], fuellung: string): string {
  const dauben = liste.map(([x, y, w, h]) => {
    const bei = (u: number, v: number): Punkt => [x + u * w, y + v * h];
    // The control points lie outside the box, but a quadratic curve only goes halfway to them. At
    // the middle the upper edge is 0.25 * 0.12 - 0.5 * 0.1 + 0.25 * 0.12 = 0.01, so the belly just
    // stays inside the box.
    return weg`M${bei(0, 0.12)} Q${bei(0.5, -0.1)} ${bei(1, 0.12)} L${bei(1, 0.88)} Q${bei(0.5, 1.1)} ${bei(0, 0.88)} Z`;
  });
  const reifen = liste.flatMap(([x, y, w, h]) => senkrechte([x + 0.18 * w, x + 0.82 * w], y + 0.04 * h, y + 0.96 * h));
  return zeichneWege(s, dauben, fuellung, UMRISSFARBE, 0.5) + zeichneLinien(s, reifen, FABRIK_EISEN, 0.9);
}

export function zeichneStehendeFaesser(s: Fabrikstift, liste: readonly Oeffnung[], fuellung: string): string {
  const dauben = liste.map(([x, y, w, h]) => {
    const bei = (u: number, v: number): Punkt => [x + u * w, y + v * h];
    // Same bulge turned sideways: 0.5 * 0.9 + 0.5 * 1.08 = 0.99 of the width at half height.
    return weg`M${bei(0.1, 0)} L${bei(0.9, 0)} Q${bei(1.08, 0.5)} ${bei(0.9, 1)} L${bei(0.1, 1)} Q${bei(-0.08, 0.5)} ${bei(0.1, 0)} Z`;
  });
  const reifen = liste.flatMap(([x, y, w, h]) =>
    waagrechte(achsen(y + 0.15 * h, 0.35 * h, 3), x + 0.02 * w, x + 0.98 * w),
  );
  return zeichneWege(s, dauben, fuellung, UMRISSFARBE, 0.5) + zeichneLinien(s, reifen, FABRIK_EISEN, 0.8);
}
