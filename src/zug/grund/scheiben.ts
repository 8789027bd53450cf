// Lange Rechnungen laufen in Scheiben, damit die Seite dazwischen zeichnen und Tasten annehmen kann.

/** Länger rechnet eine Scheibe nicht weiter; der angefangene Schritt kommt noch dazu. */
const SCHEIBE_MS = 2.5;
const EILIGE_SCHEIBE_MS = 30;

export type Pause = () => Promise<void>;

export const naechsteAufgabe: Pause = () => new Promise((weiter) => setTimeout(weiter, 0));

/**
 * Für alles, worauf der Spieler wartet. Browser lassen zwischen zwei Aufgaben mindestens 4 ms vergehen: Nach jeder
 * Scheibe zu pausieren kostete mehr als die Rechnung. So steht nur der Balken nicht still.
 * Wer dabei schon die Hebel in der Hand hat, braucht kürzere Stücke.
 */
export function eiligePause(stueckMs = EILIGE_SCHEIBE_MS): Pause {
  let bis = 0;
  return async () => {
    if (performance.now() < bis) return;
    await naechsteAufgabe();
    bis = performance.now() + stueckMs;
  };
}

/** Ohne Unterbrechung bis zum Ergebnis. */
export function rechneDurch<T>(rechnung: Generator<void, T>): T {
  let schritt = rechnung.next();
  while (!schritt.done) schritt = rechnung.next();
  return schritt.value;
}

/** Rechnet eine Scheibe weit; jedes `yield` ist eine Stelle, an der sie enden kann. */
export function rechneScheibe<T>(rechnung: Generator<void, T>): IteratorResult<void, T> {
  const bis = performance.now() + SCHEIBE_MS;
  for (;;) {
    const schritt = rechnung.next();
    if (schritt.done || performance.now() >= bis) return schritt;
  }
}

/** Gibt die Seite nach jeder Scheibe frei. */
export async function rechneInScheiben<T>(rechnung: Generator<void, T>, pause: Pause = naechsteAufgabe): Promise<T> {
  for (;;) {
    const schritt = rechneScheibe(rechnung);
    if (schritt.done) return schritt.value;
    await pause();
  }
}
