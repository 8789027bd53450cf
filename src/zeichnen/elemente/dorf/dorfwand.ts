// Alle Maße sind Anteile der Gebäudebreite.

import { je, schritte } from "../../stift/teilung.ts";
import type { Einheitsstift, Punkt } from "../../stift/typen.ts";
import { gespiegelt } from "../../stift/weg.ts";
import { ecken } from "../aufriss.ts";

/** Rechnet Meter in Anteile eines Gebäudes von `nennM` Breite um. */
export const metermassFuer = (nennM: number) => (meter: number) => meter / nennM;

/** `krueppel` ist der Anteil der Giebelhöhe, den ein Krüppelwalm abschneidet. */
export function zeichneGiebelwand(
  s: Einheitsstift,
  x0: number,
  x1: number,
  fuss: number,
  traufe: number,
  first: number,
  farbe: string,
  krueppel = 0,
  rand = true,
): string {
  const mitte = (x0 + x1) / 2;
  // The right end of the cut-off top, still on the gable slope: for a width of 1, traufe 0.5,
  // first 1 and krueppel 0.2 it is 0.6, 0.9. With krueppel 0 it is the peak itself.
  const kopf: Punkt = [mitte + (krueppel * (x1 - x0)) / 2, first - krueppel * (first - traufe)];
  // Only the right half is listed; mirroring it at the middle supplies the left one and keeps the
  // gable symmetrical.
  return s.eck(gespiegelt(ecken([x1, fuss], [x1, traufe], kopf), mitte), farbe, rand);
}

export function zeichneEcksteine(
  s: Einheitsstift,
  x: number,
  y0: number,
  y1: number,
  abstand: number,
  breite: number,
  farbe: string,
  seite: number,
): string {
  return je(schritte(y0, y1 - 0.5 * abstand, abstand), (y, k) => {
    // Long and short stones alternate, starting with a long one at the bottom.
    const w = k % 2 ? 0.62 * breite : breite;
    // A positive seite lets stones grow to the right of x, otherwise to the left, so the corner
    // edge stays straight. The height is capped by what is left up to y1, so the top stone does
    // not rise above the wall.
    return s.kasten(seite > 0 ? x : x - w, y, w, 0.9 * Math.min(abstand, y1 - y), farbe);
  });
}

export function zeichneKreisring(
  s: Einheitsstift,
  x: number,
  y: number,
  r: number,
  dicke: number,
  farbe: string,
): string {
  // Radius and stroke are shares of the building's width and need converting to pixels; the centre
  // gets its conversion from X and Y.
  const px = (mass: number) => (mass * s.breite).toFixed(2);
  return `<circle cx="${s.X(x)}" cy="${s.Y(y)}" r="${px(r)}" fill="none" stroke="${farbe}" stroke-width="${px(dicke)}"/>`;
}
