// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useEffectEvent, useState } from "react";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { zaehleGeseheneWehen } from "../../spiel/auskunft/streckenauskunft.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { beurteileZiel } from "./zielwahl.ts";

/** Erst soll die Tafel da sein, dann wird gerechnet. */
const DANACH_MS = 40;

/** Das Urteil über den Weg zum Ort, ohne Ort das über die Fahrt; null, solange es fehlt. */
export function nutzeUrteil(spiel: Spiel, ort: string | null): readonly Streckenhinweis[] | null {
  const { zustand, strecke } = spiel;
  const marke = [
    ort,
    spiel.bahnhofHier(),
    strecke.name,
    zustand.halteart,
    zustand.freischaltungen.length,
    zustand.lokSchaden?.art,
    zaehleGeseheneWehen(spiel),
  ].join("|");
  const [urteil, setzeUrteil] = useState<{ marke: string; hinweise: readonly Streckenhinweis[] } | null>(null);
  const rechne = useEffectEvent(() => setzeUrteil({ marke, hinweise: beurteileZiel(spiel, ort) }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: die Marke steht für alles, wovon das Urteil abhängt
  useEffect(() => {
    const warten = setTimeout(rechne, DANACH_MS);
    return () => clearTimeout(warten);
  }, [marke]);
  return urteil?.marke === marke ? urteil.hinweise : null;
}
