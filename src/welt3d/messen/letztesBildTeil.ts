// Gibt dem Spiel beim Gehen ein letztes Bild mit: Fehlerberichte entstehen, wenn die Landschaft schon geschlossen ist.
import { LETZTES_BILD } from "../../zug/welt3dNachrichten";
import { kamera, renderer, szene } from "../buehne";
import { zeichneGang } from "../licht/zeichengang";
import { fenster } from "../seitenlage";
import { takt } from "../takt";
import type { Weltteil } from "../weltteil";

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
