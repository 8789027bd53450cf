// Nimmt das Gerät der Seite die Grafik weg, sind alle Bilder, Netze und Shader fort. Die Seite beginnt dann neu, sobald
// sie die Grafik zurückbekommt, oder holt sich so eine neue. Wer sie immer wieder verliert, überlässt dem Spiel das Bild.
import { gibAuf, meldeFehler } from "../post.ts";
import { seitenlage } from "../seitenlage.ts";
import { zahlAus } from "../seitenparameter.ts";
import { ladeHierNeu } from "./neustart.ts";

const WARTEN_MS = 5000;
const VERLUSTE_HOECHSTENS = 3;
/** Hielt die Grafik so lange, zählen frühere Verluste nicht mehr. */
const BEWAEHRT_MS = 120_000;

export function bewacheGrafik(leinwand: EventTarget, beiVerlust: () => void): void {
  leinwand.addEventListener("webglcontextlost", (ereignis) => {
    ereignis.preventDefault();
    beiVerlust();
    meldeFehler("WebGL context lost");
    const verluste = 1 + (performance.now() < BEWAEHRT_MS ? zahlAus("verluste", 0) : 0);
    if (verluste > VERLUSTE_HOECHSTENS) return gibAuf("Die Grafik fällt immer wieder aus");
    const beginneNeu = () => {
      clearInterval(uhr);
      ladeHierNeu({ verluste: String(verluste) });
    };
    // Im Hintergrund gäbe das Gerät auch der neuen Seite keine.
    const uhr = setInterval(() => seitenlage.verdeckt || beginneNeu(), WARTEN_MS);
    leinwand.addEventListener("webglcontextrestored", beginneNeu);
  });
}
