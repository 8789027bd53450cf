// Die Segmente in der Nähe des Zugs. Lange Strecken haben Tausende; durchsucht werden sie erst wieder, wenn der Zug das
// Fenster verlässt oder die Strecke andere Segmente hat.
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";

const RAND_M = 500;

interface Fenster {
  aus: readonly Streckensegment[] | null;
  vonM: number;
  bisM: number;
  segmente: Streckensegment[];
}

const fensterJeStrecke = new WeakMap<object, Fenster>();

/** Alle Segmente, die [vonM, bisM] berühren, nach Anfang geordnet, und dazu einige aus der Nähe. */
export function holeSegmenteUm(
  strecke: Pick<Strecke, "segmente">,
  vonM: number,
  bisM: number,
): readonly Streckensegment[] {
  let fenster = fensterJeStrecke.get(strecke);
  if (!fenster) {
    fenster = { aus: null, vonM: 0, bisM: 0, segmente: [] };
    fensterJeStrecke.set(strecke, fenster);
  }
  if (fenster.aus === strecke.segmente && vonM >= fenster.vonM && bisM <= fenster.bisM) return fenster.segmente;
  fenster.aus = strecke.segmente;
  fenster.vonM = vonM - RAND_M;
  fenster.bisM = bisM + RAND_M;
  fenster.segmente.length = 0;
  for (const segment of strecke.segmente) {
    if (segment.start > fenster.bisM) break;
    if (segment.end >= fenster.vonM) fenster.segmente.push(segment);
  }
  return fenster.segmente;
}
