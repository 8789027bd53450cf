// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useMemo } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { entschaedigungBei } from "./zielwahl.ts";

/** Was eine neue Fahrt an Entschädigung kostet. Ihren Weg zu suchen ist zu teuer für jedes Zeichnen. */
export function nutzeEntschaedigung(spiel: Spiel, ort: string, rechne: typeof entschaedigungBei = entschaedigungBei) {
  const lage = [spiel.strecke.name, spiel.bahnhofHier(), spiel.reisendeAnBord(), spiel.zustand.halteart].join("|");
  // biome-ignore lint/correctness/useExhaustiveDependencies: die Lage sagt, wann neu zu rechnen ist
  return useMemo(() => rechne(spiel, ort), [spiel, ort, rechne, lage]);
}
