// Was nur die Seite selbst tun kann. Rechnet die Welt in einem eigenen Faden, bittet sie die Seite darum.
import type { Rasterer } from "../zeichnen/svg/bildpunkte.ts";
import { schicke, type VonWelt3d } from "../zug/welt3dNachrichten.ts";
import { maleSvg } from "./bilder/malen/maleSvg.ts";
import { imEigenenFaden, seitenlage } from "./seitenlage.ts";

const RUFE = {
  sageSpiel(nachricht: Partial<VonWelt3d>) {
    if (window.parent !== window) schicke<VonWelt3d>(window.parent, nachricht, location.origin);
  },
  merke(name: string, wert: string) {
    try {
      localStorage.setItem(name, wert);
    } catch {
      // Dann weiß es der nächste Besuch eben nicht.
    }
  },
  setzeAdresse(adresse: string, neuLaden: boolean) {
    history.replaceState(history.state, "", adresse);
    if (neuLaden) location.reload();
  },
  /** Wer die Seite von außen betrachtet, sieht daran, dass das Bild steht. */
  nenneBereit(nachMs: number) {
    document.body.dataset.bereit = String(nachMs);
  },
  loeseAus(ereignis: string) {
    window.dispatchEvent(new Event(ereignis));
  },
  async male(antwort: MessagePort, auftrag: Parameters<Rasterer>) {
    antwort.postMessage(await maleSvg(...auftrag).catch(String));
  },
};

type Rufname = keyof typeof RUFE;
type Werte<R extends Rufname> = Parameters<(typeof RUFE)[R]>;

export interface Seitenruf {
  ruf: Rufname;
  werte: unknown[];
}

export function erfuelle({ ruf, werte }: Seitenruf): void {
  (RUFE[ruf] as (...werte: unknown[]) => void)(...werte);
}

export function rufeSeite<R extends Rufname>(ruf: R, ...werte: Werte<R>): void {
  const auftrag: Seitenruf = { ruf, werte };
  if (!imEigenenFaden) erfuelle(auftrag);
  else globalThis.postMessage(auftrag, { transfer: werte.filter((wert) => wert instanceof MessagePort) });
}

/** Beim nächsten Laden beginnt die Seite mit dieser Adresse. */
export function setzeAdresse(adresse: string, neuLaden = false): void {
  if (imEigenenFaden) seitenlage.adresse = adresse;
  rufeSeite("setzeAdresse", adresse, neuLaden);
}
