/*
 * Draws two mill wheels from rings and rays around a shared centre: one scales with its radius and
 * has an inner and outer ring enclosing the cells, the other has fixed measures and free paddles.
 */
import { zeichneKreisring } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { UMRISSFARBE } from "../../../zeichnen/stift/kern.ts";
import { strahlen } from "../fassade.ts";
import type { Dorfstift } from "../stift.ts";

export const WASSERSTRAHL = "#b8d0dc";

/** Ein oberschlächtiges Rad mit zwanzig Zellen. */
export function zeichneDorfwasserrad(s: Dorfstift, x: number, y: number, r: number, farbe: string): string {
  return reihe(
    zeichneKreisring(s, x, y, r - 0.15, 0.3, farbe),
    zeichneKreisring(s, x, y, r - 0.8, 0.18, farbe),
    s.striche(strahlen(x, y, r - 0.8, r - 0.1, 20, 0, 0.12), farbe, 1.3),
    s.striche(strahlen(x, y, 0, r - 0.8, 8, 0.2), farbe, 2),
    s.kreis(x, y, 0.35, UMRISSFARBE),
  );
}

export function zeichneSchaufelrad(s: Dorfstift, x: number, y: number, farbe: string, drehung: number): string {
  // The paddles run from 1.7 to 2.85, starting at the inner ring and standing out beyond the outer
  // one, so callers must leave 2.85 of room around the centre.
  return reihe(
    zeichneKreisring(s, x, y, 2.38, 0.24, farbe),
    zeichneKreisring(s, x, y, 1.75, 0.16, farbe),
    s.striche(strahlen(x, y, 1.7, 2.85, 16, drehung), farbe, 3.2),
    s.striche(strahlen(x, y, 0, 1.75, 8, drehung + 0.2), farbe, 2),
    s.kreis(x, y, 0.38, UMRISSFARBE),
  );
}
