// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useMemo } from "react";
import type { Spiel } from "../../spiel/spiel";
import { entschaedigungBei } from "./zielwahl";

/** Was ein neues Ziel an Entschädigung kostet. Den Weg dorthin zu suchen ist zu teuer für jedes Zeichnen. */
export function nutzeEntschaedigung(spiel: Spiel, ziel: string) {
  const lage = [spiel.strecke.name, spiel.bahnhofHier(), spiel.reisendeAnBord(), spiel.zustand.halteart].join("|");
  // biome-ignore lint/correctness/useExhaustiveDependencies: die Lage sagt, wann neu zu rechnen ist
  return useMemo(() => entschaedigungBei(spiel, ziel), [spiel, ziel, lage]);
}
