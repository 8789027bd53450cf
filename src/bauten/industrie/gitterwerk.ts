import type { Linie } from "../../zeichnen/stift/typen.ts";
import { linienzug } from "../../zeichnen/stift/weg.ts";

/** Streben von Stelle zu Stelle, abwechselnd von `y0` nach `y1` und zurück. */
export function zickzack(stellen: readonly number[], y0: number, y1: number): Linie[] {
  return linienzug(stellen.map((x, i) => [x, i % 2 ? y1 : y0]));
}
