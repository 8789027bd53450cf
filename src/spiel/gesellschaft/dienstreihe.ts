// Fragen an den Dienst gehen eine nach der anderen hinaus: Ein zweiter Druck auf den Knopf soll nichts doppelt bewegen.
import type { Spiel } from "../spiel.ts";

interface DienstreiheFelder {
  /** die letzte Frage, auf die die nächste wartet */
  dienstReihe: Promise<unknown>;
}

export const dienstreiheFelder = (): DienstreiheFelder => ({ dienstReihe: Promise.resolve() });

export function nacheinander<T>(spiel: Spiel, frage: () => Promise<T>): Promise<T> {
  const antwort = spiel.dienstReihe.then(frage);
  spiel.dienstReihe = antwort.catch(() => undefined);
  return antwort;
}
