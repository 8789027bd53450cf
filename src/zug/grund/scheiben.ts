// Lange Rechnungen laufen in Scheiben, damit die Seite dazwischen zeichnen und Tasten annehmen kann.

/** Länger rechnet eine Scheibe nicht weiter; der angefangene Schritt kommt noch dazu. */
const SCHEIBE_MS = 2.5;

export type Pause = () => Promise<void>;

/** Browser lassen zwischen solchen Aufgaben mindestens 4 ms vergehen: Nebenher zu rechnen stört so niemanden. */
export const naechsteAufgabe: Pause = () => new Promise((weiter) => setTimeout(weiter, 0));

/** Ohne diese Lücke, für alles, worauf der Spieler wartet. */
export const gleichWeiter: Pause = () =>
  new Promise((weiter) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      weiter();
    };
    port2.postMessage(null);
  });

/** Ohne Unterbrechung bis zum Ergebnis. */
export function rechneDurch<T>(rechnung: Generator<void, T>): T {
  let schritt = rechnung.next();
  while (!schritt.done) schritt = rechnung.next();
  return schritt.value;
}

/** Gibt die Seite spätestens nach einer Scheibe frei; jedes `yield` ist eine Stelle, an der das geht. */
export async function rechneInScheiben<T>(rechnung: Generator<void, T>, pause: Pause = naechsteAufgabe): Promise<T> {
  let bis = performance.now() + SCHEIBE_MS;
  for (;;) {
    const schritt = rechnung.next();
    if (schritt.done) return schritt.value;
    if (performance.now() < bis) continue;
    await pause();
    bis = performance.now() + SCHEIBE_MS;
  }
}
