// Gibt der Welt einen eigenen Faden. Die Seite behält nur die Leinwand im Rahmen und reicht weiter, was im Faden nicht
// zu sehen ist: Finger, Größe, Einstellungen und die Post des Spiels.
import { EINSTELLUNG_VORSATZ } from "../../zug/welt3dEinstellungen.ts";
import { LETZTES_BILD } from "../../zug/welt3dNachrichten.ts";
import { hoereAufSpiel } from "../post.ts";
import { fenster, packeSeitenlage } from "../seitenlage.ts";
import { erfuelle, type Seitenruf } from "../seitenrufe.ts";
import { uebernimmWeltfaden } from "./fadenbeginn.ts";
import { verzichteAufFaden } from "./fadenwahl.ts";
import type { Weltpost } from "./weltpost.ts";

const EINGABEN = ["pointerdown", "pointermove", "pointerup", "pointercancel", "wheel"];
const AENDERT_LAGE = ["resize", "visibilitychange"];
const WERTE = ["timeStamp", "pointerId", "clientX", "clientY", "deltaY"] as const;

function beschreibe(ereignis: Event): Weltpost["ereignis"] {
  const alle = ereignis as Event & Record<string, unknown>;
  return { type: ereignis.type, ...Object.fromEntries(WERTE.map((name) => [name, alle[name]])) };
}

export function starteWeltfaden(leinwand: HTMLCanvasElement): void {
  const worker = uebernimmWeltfaden();
  const sende = (post: Weltpost, mit: Transferable[] = []) => worker.postMessage(post, mit);
  /** Auch jedes Sichern des Spielstands meldet sich hier. */
  const meldeEinstellung = (ereignis: Event) => {
    const { key } = ereignis as StorageEvent;
    if (key === null || key.startsWith(EINSTELLUNG_VORSATZ)) sende({ lage: packeSeitenlage() });
  };
  let lebt = false;
  worker.onmessage = ({ data }: MessageEvent<Seitenruf>) => {
    lebt = true;
    erfuelle(data);
  };
  worker.onerror = () => lebt || verzichteAufFaden();
  const freie = leinwand.transferControlToOffscreen();
  sende({ lage: packeSeitenlage(), leinwand: freie }, [freie]);
  // Hinter einer anderen Ansicht hatte die Seite keine Größe; nicht jeder Browser meldet, dass sie wieder eine hat.
  hoereAufSpiel((spiel) => sende(spiel.ferrovane3dSichtbar ? { spiel, lage: packeSeitenlage() } : { spiel }));
  for (const art of EINGABEN) fenster.addEventListener(art, (ereignis) => sende({ ereignis: beschreibe(ereignis) }));
  for (const art of AENDERT_LAGE)
    fenster.addEventListener(art, ({ type }) => sende({ lage: packeSeitenlage(), ereignis: { type } }));
  // Dafür öffnet Chromium den ganzen Speicher: eine Aufgabe für sich, sonst stocken beim Start die Hebel.
  setTimeout(() => fenster.addEventListener("storage", meldeEinstellung));
  fenster.addEventListener(LETZTES_BILD, (ereignis) => {
    if (document.body.dataset.bereit) (ereignis as CustomEvent<(bild: HTMLCanvasElement) => void>).detail(leinwand);
  });
}
