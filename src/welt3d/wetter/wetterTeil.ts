// Himmel und Wetter als Teil der Welt.
import { stelleJahreszeit } from "../boden/jahresfarben";
import { kamera, szene } from "../buehne";
import { jahreszeitVon } from "../jahreszeit/jahresstand";
import { blickziel } from "../kamera/blick";
import { baueHimmel } from "../licht/himmel";
import { lichtFarbe, lichtstand, SCHATTEN, schneeG, zeit } from "../licht/lichtwerte";
import { stelleLicht } from "../licht/stelleLicht";
import { zahlAus } from "../seitenparameter";
import { spielLage } from "../takt";
import { gegendDaten } from "../weltstand";
import type { Weltteil } from "../weltteil";
import { tagesStand } from "./wetterstand";

const himmel = baueHimmel();
let lichtMs = 0;

export const wetterTeil: Weltteil = {
  name: "Wetter",
  starte: () => void szene.add(himmel.mesh),
  schritte: {
    wetter({ ms, dt }) {
      zeit.value += dt;
      if (ms - lichtMs < 4000 && lichtMs > 0) return;
      lichtMs = ms;
      const [laenge, breite] = gegendDaten?.zuLonLat(blickziel.x, blickziel.z) ?? [7.6, 47.5];
      const tag = zahlAus("tag", 196);
      tagesStand.stunde = zahlAus("stunde", 10);
      stelleJahreszeit(jahreszeitVon(new Date(2003, 0, tag)));
      schneeG.value = spielLage.schneegrenze ?? zahlAus("schnee", 2600);
      stelleLicht({ tag, stunde: tagesStand.stunde, zone: 1, laenge, breite }, spielLage.wetter);
      const { r, g, b } = lichtFarbe.value;
      lichtstand.lichtHelligkeit = 0.2126 * r + 0.7152 * g + 0.0722 * b;
      SCHATTEN.staerke.value = lichtstand.lichtHelligkeit > 0.4 ? 1 : 0;
    },
    himmel: ({ ms }) => himmel.stelle(kamera, ms / 1000),
  },
};
