// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useEffectEvent, useState } from "react";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { beurteileZiel } from "./zielwahl.ts";

/** Erst soll die Tafel da sein, dann wird gerechnet. */
const DANACH_MS = 40;
/** So weit fährt der Zug, bis neu zu rechnen ist, was voraus liegt und wie fern. */
const WEITER_M = 500;

/**
 * Das Urteil über den Weg zum Ort, ohne Ort das über die Fahrt; null, solange es fehlt. Ändert sich am Zug etwas, bleibt
 * das alte stehen, bis das neue gerechnet ist.
 */
export function nutzeUrteil(spiel: Spiel, ort: string | null): readonly Streckenhinweis[] | null {
  const weg = [ort, spiel.bahnhofHier(), spiel.strecke.name].join("|");
  const stand = spiel.auskunftStand();
  const gefahren = spiel.bahnhofHier() ? 0 : Math.floor(spiel.zustand.streckePositionM / WEITER_M);
  const [urteil, setzeUrteil] = useState<{ weg: string; hinweise: readonly Streckenhinweis[] } | null>(null);
  const rechne = useEffectEvent(() => setzeUrteil({ weg, hinweise: beurteileZiel(spiel, ort) }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: Weg, Stand und Ort sagen, wann neu zu rechnen ist
  useEffect(() => {
    const warten = setTimeout(rechne, DANACH_MS);
    return () => clearTimeout(warten);
  }, [weg, stand, gefahren]);
  return urteil?.weg === weg ? urteil.hinweise : null;
}
