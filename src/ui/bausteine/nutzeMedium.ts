// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useCallback, useSyncExternalStore } from "react";

/** Ob eine Medienabfrage gerade zutrifft. */
export function nutzeMedium(abfrage: string): boolean {
  const abonniere = useCallback(
    (hoerer: () => void) => {
      const liste = matchMedia(abfrage);
      liste.addEventListener("change", hoerer);
      return () => liste.removeEventListener("change", hoerer);
    },
    [abfrage],
  );
  return useSyncExternalStore(abonniere, () => matchMedia(abfrage).matches);
}
