// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useEffectEvent, useState } from "react";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { beurteileZiel } from "./zielwahl.ts";

/** Erst soll die Tafel da sein, dann wird gerechnet. */
const DANACH_MS = 40;

/**
 * Das Urteil über den Weg zum Ort, ohne Ort das über die Fahrt; null, solange es fehlt. Ändert sich am Zug etwas, bleibt
 * das alte stehen, bis das neue gerechnet ist.
 */
export function nutzeUrteil(spiel: Spiel, ort: string | null): readonly Streckenhinweis[] | null {
  const weg = [ort, spiel.bahnhofHier(), spiel.strecke.name].join("|");
  const stand = spiel.auskunftStand();
  const [urteil, setzeUrteil] = useState<{ weg: string; hinweise: readonly Streckenhinweis[] } | null>(null);
  const rechne = useEffectEvent(() => setzeUrteil({ weg, hinweise: beurteileZiel(spiel, ort) }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: Weg und Stand sagen, wann neu zu rechnen ist
  useEffect(() => {
    const warten = setTimeout(rechne, DANACH_MS);
    return () => clearTimeout(warten);
  }, [weg, stand]);
  return urteil?.weg === weg ? urteil.hinweise : null;
}
