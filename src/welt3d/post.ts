// Der Draht zum Spiel: Nur das Fenster darüber und nur dieselbe Herkunft zählen.
import { type AnWelt3d, liesPost, type VonWelt3d } from "../zug/welt3dNachrichten.ts";
import { spielModus } from "./seitenparameter.ts";
import { rufeSeite } from "./seitenrufe.ts";

const HOECHSTENS_MELDUNGEN = 200;
let meldungen = 0;

export function sendeAnSpiel(nachricht: Partial<VonWelt3d>): void {
  if (spielModus) rufeSeite("sageSpiel", nachricht);
}

/** Auf der Seite selbst: Nur dort kommt die Post des Spiels an. */
export function hoereAufSpiel(nimm: (nachricht: Partial<AnWelt3d>) => void): void {
  if (!spielModus || window.parent === window) return;
  window.addEventListener("message", (ereignis) => {
    const nachricht = liesPost<AnWelt3d>(ereignis, window.parent, location.origin);
    if (nachricht) nimm(nachricht);
  });
}

export function meldeFehler(text: string, art = "fehler"): void {
  if (art === "fehler") console.error(text);
  else console.warn(text);
  if (meldungen++ < HOECHSTENS_MELDUNGEN) sendeAnSpiel({ ferrovane3dMeldung: { art, text } });
}

/** Hier entsteht kein Bild mehr: Das Spiel zeigt sein gezeichnetes. */
export function gibAuf(text: string): void {
  sendeAnSpiel({ ferrovane3dMeldung: { art: "ende", text } });
}

export function scheitere(fehler: unknown): void {
  const text = fehler instanceof Error ? fehler.message : String(fehler);
  meldeFehler(text);
  gibAuf(text);
}

/** Auch was niemand auffängt, soll das Spiel erfahren. */
export function meldeUnbehandeltes(): void {
  globalThis.addEventListener("error", (e) => meldeFehler(e.message || "Fehler beim Laden"));
  globalThis.addEventListener("unhandledrejection", ({ reason }) => {
    const { message = String(reason), stack = "" } = (reason ?? {}) as Partial<Error>;
    meldeFehler(`Promise: ${message} ${stack.slice(0, 400)}`);
  });
}

/** Lädt die Seite neu oder geht sie, zeigt das Spiel sein gezeichnetes Bild, ohne auf die neue zu warten. */
export function meldeAbschied(): void {
  window.addEventListener("pagehide", () => {
    sendeAnSpiel({ ferrovane3dLaden: { anteil: 0, fertig: false, schritte: [] } });
  });
}
