// Beginnt den Faden der Welt. Ihr Programm ist groß und ihr Rahmen kommt spät: Darum beginnt das Spiel den Faden schon,
// während es selbst noch entsteht, und der Rahmen übernimmt ihn.
import type { Planvorrat } from "../../zug/strecke/streckenplan.ts";
import { packeSeitenlage, type Seitenlage, spielfenster } from "../seitenlage.ts";
import type { Weltpost } from "./weltpost.ts";

declare global {
  /** Auf der Seite des Spiels: ein Faden, den noch kein Rahmen hat */
  var ferrovaneWeltfaden: Worker | undefined;
}

const beginne = (lage: Seitenlage) =>
  new Worker(new URL("./weltWorker.ts", import.meta.url), { type: "module", name: JSON.stringify(lage) });

/** Auf der Seite des Spiels. Was der Rahmen genauer weiß, erfährt der Faden mit der Leinwand. */
export function beginneWeltfaden(adresse: string): void {
  if (!("transferControlToOffscreen" in HTMLCanvasElement.prototype)) return;
  try {
    const faden = beginne({ ...packeSeitenlage(), adresse: new URL(adresse, location.href).href });
    globalThis.ferrovaneWeltfaden = faden;
    faden.onerror = () => {
      faden.terminate();
      globalThis.ferrovaneWeltfaden = undefined;
    };
  } catch {
    // Dann beginnt der Rahmen selbst einen, wie nach jedem Fehler hier.
  }
}

/** Von da an holt er das Programm der Welt und ihr Netz. Den Plan der Strecke müsste er sich sonst lange suchen. */
export function ladeWeltprogramm(plan: Planvorrat | null): void {
  globalThis.ferrovaneWeltfaden?.postMessage({ plan } satisfies Weltpost);
}

/** Was das Spiel schon geholt und entpackt hat, holt die Welt nicht noch einmal. */
export function gibDatenWeiter({ href }: URL, datei: ArrayBuffer): void {
  const abschrift = globalThis.ferrovaneAbschriften?.get(href);
  globalThis.ferrovaneAbschriften?.delete(href);
  const post: Weltpost = { datei: [href, abschrift ?? datei] };
  globalThis.ferrovaneWeltfaden?.postMessage(post, abschrift ? [abschrift] : []);
}

/** Im Rahmen: der begonnene Faden, oder ein neuer. Er endet mit dem Rahmen. */
export function uebernimmWeltfaden(): Worker {
  const spiel = spielfenster();
  const faden = spiel?.ferrovaneWeltfaden ?? beginne(packeSeitenlage());
  if (spiel) spiel.ferrovaneWeltfaden = undefined;
  window.addEventListener("pagehide", () => faden.terminate());
  return faden;
}
