import { je, schritte } from "../stift/teilung.ts";
import type { Zeichenstift } from "../stift/typen.ts";

/** Eckquader an beiden Kanten, lang und kurz im Wechsel; die oberste Lage endet an `deckel`. */
export function zeichneEckquader(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  bis: number,
  lage: number,
  farbe: string,
  deckel = bis,
): string {
  return je(schritte(0, bis - 0.1, lage), (y, i) => {
    const [b, h] = [i % 2 ? 0.35 : 0.6, Math.min(lage, deckel - y)];
    return stift.kasten(x0, y, b, h, farbe) + stift.kasten(x1 - b, y, b, h, farbe);
  });
}
