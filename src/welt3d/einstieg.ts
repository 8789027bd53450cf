// Einstieg der 3D-Seite. Im Spiel rechnet die Welt in einem eigenen Faden, für sich allein auf der Seite.
import { hoereAufSpiel, meldeAbschied, meldeUnbehandeltes, scheitere, sendeAnSpiel } from "./post.ts";
import { bekommtFaden, merkeVerzicht } from "./seite/fadenwahl.ts";
import { starteWeltfaden } from "./seite/weltfaden.ts";
import { spielfenster } from "./seitenlage.ts";
import { spielModus } from "./seitenparameter.ts";
import { bindeTastatur } from "./tastatur.ts";

/** Wer über die Landschaft wischt, will sie drehen, nicht die Seite rollen. */
function halteFinger(flaeche: HTMLElement): void {
  flaeche.addEventListener("pointerdown", ({ pointerId }) => flaeche.setPointerCapture(pointerId));
  flaeche.addEventListener("wheel", (e) => e.preventDefault(), { passive: false });
}

/** Wer sich umsieht, hat die Hand noch am Hebel: Der Fokus bleibt im Spiel, und jede Taste gehört ihm. */
function ueberlasseTastenDemSpiel(flaeche: HTMLElement): void {
  flaeche.addEventListener("mousedown", (e) => e.preventDefault());
  bindeTastatur(window, (taste, gedrueckt) => sendeAnSpiel({ ferrovane3dTastendruck: { taste, gedrueckt } }));
}

async function beginneHier(leinwand: HTMLCanvasElement): Promise<void> {
  merkeVerzicht();
  const { beginneWelt, bereiteWeltVor, ladeWeltdaten } = await import("./seite/beginn.ts");
  const daten = ladeWeltdaten(spielfenster()?.ferrovaneDaten);
  bereiteWeltVor();
  const seite = beginneWelt(leinwand, daten);
  hoereAufSpiel((nachricht) => seite.nimm(nachricht));
}

meldeUnbehandeltes();
meldeAbschied();
halteFinger(document.body);
if (spielModus) ueberlasseTastenDemSpiel(document.body);
const leinwand = document.createElement("canvas");
document.body.append(leinwand);
if (bekommtFaden()) starteWeltfaden(leinwand);
else beginneHier(leinwand).catch(scheitere);
