// Ein Worker des Landes, oder sein Ersatz auf der Seite selbst, wenn der Browser keinen hergibt.
import type { Grundnachricht, Kachelnachricht, Poste, Workerantwort } from "../../welt/faeden/kachelnachrichten.ts";
import { takt } from "../takt.ts";

/**
 * Budget per frame. At 60 frames a second a frame lasts about 16.7 ms, so 14 takes nearly all of
 * it until takt.weltBereit is set, and 4 leaves most of it to drawing afterwards.
 */
const SCHEIBE_MS = { beimLaden: 14, inFahrt: 4 };

/**
 * The part of the Worker interface that is used here. A real Worker fits it by its shape alone, so
 * callers need not know which of the two they hold.
 */
export interface Faden {
  postMessage(nachricht: Grundnachricht | Kachelnachricht): void;
  terminate(): void;
  onmessage: ((ereignis: MessageEvent<Workerantwort>) => void) | null;
  onerror: ((ereignis: ErrorEvent) => void) | null;
}

type Fadenart = "grund" | "kachel";

/** Zwischen den Scheiben kommt das nächste Bild. */
async function inScheiben<T>(schritte: Generator<void, T>): Promise<T> {
  // Each pass does at least one step, even if the time is already up, so the work always moves on.
  // The clock is read only between steps: one long step can overrun the slice. Browsers pause
  // requestAnimationFrame in hidden tabs, and the work then rests too.
  for (;;) {
    const bis = performance.now() + (takt.weltBereit ? SCHEIBE_MS.inFahrt : SCHEIBE_MS.beimLaden);
    do {
      const schritt = schritte.next();
      if (schritt.done) return schritt.value;
    } while (performance.now() < bis);
    await new Promise(requestAnimationFrame);
  }
}

/**
 * Loads the service's code only when it is needed on the page. Only the Kacheldienst is handed
 * inScheiben; the Grunddienst gets nothing here that would split its work.
 */
async function ladeDienst(art: Fadenart, poste: Poste): Promise<{ nimm(nachricht: never): Promise<void> }> {
  if (art === "grund") return new (await import("../../welt/faeden/grunddienst.ts")).Grunddienst(poste);
  return new (await import("../../welt/faeden/kacheldienst.ts")).Kacheldienst(poste, undefined, inScheiben);
}

function aufDerSeite(art: Fadenart): Faden {
  // The callback names faden before it is declared. That works because ladeDienst must await its
  // import before the service, and with it the callback, comes into use.
  const dienst = ladeDienst(art, (data) => faden.onmessage?.({ data } as MessageEvent<Workerantwort>));
  // Eine Nachricht nach der anderen, und jede in einer eigenen Aufgabe: Dazwischen bleibt die Seite bedienbar.
  let reihe: Promise<unknown> = dienst;
  const faden: Faden = {
    onmessage: null,
    onerror: null,
    postMessage(nachricht) {
      // The catch at the end keeps the chain alive: a failed message reports to onerror and the
      // next one still gets its turn. If the service itself cannot be loaded, every message ends
      // there. onmessage has to be set before a message's turn comes, or the message is dropped.
      reihe = reihe
        .then(() => new Promise((weiter) => setTimeout(weiter)))
        .then(async () => faden.onmessage && (await dienst).nimm(nachricht as never))
        .catch((fehler: unknown) => faden.onerror?.({ message: String(fehler) } as ErrorEvent));
    },
    // Stops no message already being worked on. Clearing the handlers makes queued messages skip
    // the service and lets late answers and errors fall away.
    terminate() {
      faden.onmessage = faden.onerror = null;
    },
  };
  return faden;
}

/**
 * The fallback covers a constructor that throws. A worker script that fails to load later reports
 * through onerror and is not replaced here.
 */
export function starteFaden(art: Fadenart, ohneWorker: boolean): Faden {
  if (ohneWorker) return aufDerSeite(art);
  try {
    return art === "grund"
      ? new Worker(new URL("../../welt/faeden/landschaftWorker.ts", import.meta.url), { type: "module" })
      : new Worker(new URL("../../welt/faeden/kachelWorker.ts", import.meta.url), { type: "module" });
  } catch {
    return aufDerSeite(art);
  }
}
