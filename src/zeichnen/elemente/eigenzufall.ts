import type { Zufall } from "../stift/typen.ts";

const PRIM = 2147483647;

/** Eine eigene Folge für Risse, Steine und Flecken, die den Zufall der Zeichnung nicht verbraucht. */
export function eigenerZufall(saat: number): Zufall {
  let stand = saat % PRIM || 7;
  return () => (stand = (stand * 16807) % PRIM) / PRIM;
}
