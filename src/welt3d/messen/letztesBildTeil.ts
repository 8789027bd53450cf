// Gibt dem Spiel beim Gehen ein letztes Bild mit: Fehlerberichte entstehen, wenn die Landschaft schon geschlossen ist.
import { LETZTES_BILD } from "../../zug/welt3dNachrichten.ts";
import { kamera, renderer, szene } from "../buehne.ts";
import { zeichneGang } from "../licht/zeichengang.ts";
import { fenster } from "../seitenlage.ts";
import { takt } from "../takt.ts";
import type { Weltteil } from "../weltteil.ts";

export const letztesBildTeil: Weltteil = {
  name: "Letztes Bild",
  starte() {
    fenster.addEventListener(LETZTES_BILD, (ereignis) => {
      if (!takt.weltBereit) return;
      // Zwischen zwei Bildern ist die Leinwand leer.
      zeichneGang(szene, kamera);
      (ereignis as CustomEvent<(leinwand: HTMLCanvasElement) => void>).detail(renderer.domElement);
    });
  },
};
