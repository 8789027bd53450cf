// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useCallback, useEffect, useRef, useState } from "react";
import { Lagerauffrischer } from "../../spiel/gesellschaft/lagerauffrischer.ts";
import { frischeAbnehmerLagerAuf } from "../../spiel/handel/abnehmer.ts";
import type { Ladungsabnehmer } from "../../spiel/handel/markt.ts";
import type { Spiel } from "../../spiel/spiel.ts";

type Abnehmerkarte = ReadonlyMap<string, readonly Ladungsabnehmer[]>;

/** Wer die Ladung abnimmt. Der Bildschirm zeichnet oft neu; gerechnet wird nur, wenn sich etwas änderte. */
export function nutzeAbnehmerDerLadung(
  spiel: Spiel,
  aktualisiere: () => void,
): { abnehmer: Abnehmerkarte; neu: () => void } {
  const merk = useRef<{ marke: string; abnehmer: Abnehmerkarte } | null>(null);
  // Created through a function, so redraws keep the first one instead of building more.
  const [auffrischer] = useState(() => new Lagerauffrischer());
  const { zugLadung, warenAuftraege, aktuellerBahnhofName } = spiel.zustand;
  // Whatever changes the buyers has to show in this text or go through neu, otherwise the old map
  // stays.
  const marke = [
    JSON.stringify(zugLadung),
    warenAuftraege?.length,
    aktuellerBahnhofName,
    spiel.aufgedeckteBahnhoefe().length,
    spiel.kundeStand,
  ].join("|");
  // Filled while drawing and kept in a ref, so storing it triggers no further redraw.
  if (merk.current?.marke !== marke) merk.current = { marke, abnehmer: spiel.abnehmerDerLadung() };
  const { abnehmer } = merk.current;
  // Drops the stored map first; a redraw alone would find the same marke and reuse it.
  const neu = useCallback(() => {
    merk.current = null;
    aktualisiere();
  }, [aktualisiere]);
  // Without a dependency list this runs after every drawing, with the current keys.
  useEffect(() => frischeAbnehmerLagerAuf(auffrischer, spiel.zustand, abnehmer.keys(), neu));
  useEffect(() => () => auffrischer.beende(), [auffrischer]);
  return { abnehmer, neu };
}
