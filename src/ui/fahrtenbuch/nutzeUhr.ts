// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";

const SCHAUT_MS = 60_000;

/** Die Zeit, jede Minute neu: Der Tag wechselt und der Zug fährt auch vor den Augen des Lesers. */
export function nutzeUhr(): number {
  const [jetztMs, setzeJetztMs] = useState(Date.now);
  useEffect(() => {
    const uhr = setInterval(() => setzeJetztMs(Date.now()), SCHAUT_MS);
    return () => clearInterval(uhr);
  }, []);
  return jetztMs;
}
