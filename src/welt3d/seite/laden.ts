// Zählt zusammen, wie weit die Teile mit dem Laden sind.
import type { Ladebericht3d } from "../../zug/welt3dNachrichten.ts";
import { LADEPOSTEN, type Ladeposten, type Ladestand } from "../weltteil.ts";

type Ladeliste = readonly (readonly [Ladeposten, Ladestand])[];

/** Was niemand meldet, zählt nicht mit; voll ist der Balken erst, wenn alles fertig ist. */
export function fasseLadenZusammen(posten: Ladeliste): Ladebericht3d {
  let [erreicht, ganz] = [0, 0];
  const schritte = new Set<string>();
  for (const [name, { anteil, fertig, text }] of posten) {
    ganz += LADEPOSTEN[name];
    erreicht += LADEPOSTEN[name] * (fertig ? 1 : Math.min(1, Math.max(0, anteil || 0)));
    if (!fertig && text) schritte.add(text);
  }
  const fertig = posten.every(([, stand]) => stand.fertig);
  return { anteil: fertig ? 1 : Math.min(0.99, erreicht / ganz), fertig, schritte: [...schritte] };
}
