/*
 * Derives a chimney's size from its place alone, so the same `x` and `y` give the same chimney
 * without using up a random draw.
 */
import type { Zeichenstift } from "../stift/typen.ts";
import { ortsHash } from "../stift/umriss.ts";

/** Kein Kamin gleicht dem nächsten: Höhe und Breite hängen an seinem Ort. */
export function kaminStreuung(x: number, y: number): { hoch: number; breit: number } {
  // The part behind the decimal point lies from 0 up to 1, for negative values too, which keeps
  // `breit` between 0.9 and 1.1.
  const streuwert = Math.sin(269.5 * x + 183.3 * y) * 43758.5453;
  return { hoch: 0.85 + 0.15 * ortsHash(x, y), breit: 0.9 + 0.2 * (streuwert - Math.floor(streuwert)) };
}

export function zeichneHofkamin(
  stift: Zeichenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  farbe = "#b8ad9c",
): string {
  const { hoch, breit } = kaminStreuung(x, y);
  const [breite, hoehe] = [b * breit, h * hoch];
  const links = x + (b - breite) / 2;
  return (
    stift.kasten(links, y, breite, hoehe, farbe) + stift.kasten(links - 0.08, y + hoehe, breite + 0.16, 0.14, "#6f6a62")
  );
}
