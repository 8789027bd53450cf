// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useRef } from "react";
import { type Wissensquelle, wissensmarke } from "./kartenwissen.ts";

/** Hält dasselbe Objekt, solange die Karte davon gleich aussähe: die Ansicht zeichnet fünfmal in der Sekunde neu. */
export function nutzeKartenwissen(quelle: Wissensquelle): Wissensquelle {
  const merk = useRef<{ marke: string; quelle: Wissensquelle } | null>(null);
  const marke = wissensmarke(quelle);
  if (merk.current?.marke !== marke) merk.current = { marke, quelle };
  return merk.current.quelle;
}
