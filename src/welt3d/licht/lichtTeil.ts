// Was das Licht je Bild braucht: die Schattenkarten und nachts die Karte der Orte.
import { kamera } from "../buehne";
import { bestimmeZugS, zugAusdehnung } from "../fahrt/zuglage";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "../gleis/linie";
import { auge } from "../himmel/auge";
import type { Takt } from "../takt";
import type { Weltteil } from "../weltteil";
import { tagesStand } from "../wetter/wetterstand";
import { zaehleHauslichter } from "./hauslichter";
import { lichtKarte, lichtquellen } from "./lichtkarte";
import { LAMPENSCHATTEN, nachtU, RAUCHSCHATTEN, SCHATTEN } from "./lichtwerte";
import { schattengaenge, zeichneLampenschatten, zeichneSonnenschatten } from "./schattenkarte";

const LICHTKARTE_MS = 2500;

const lage = neueGleislage();
let karteMs = -Infinity;

/** Um den Zug bleibt die Nacht licht, auch solange noch kein Fahrzeug steht. */
function legeLichtinsel(): void {
  const s = bestimmeZugS();
  gleisBei(s + zugAusdehnung.vorn, GLEISVERSATZ_EIGEN, lage);
  nachtU.zugA.value.set(lage.x, lage.h, lage.z);
  gleisBei(s + zugAusdehnung.hinten, GLEISVERSATZ_EIGEN, lage);
  nachtU.zugB.value.set(lage.x, lage.h, lage.z);
}

function pflegeLichtkarte({ ms }: Takt): void {
  if (nachtU.nachtStaerke.value < 0.001 || ms - karteMs < LICHTKARTE_MS) return;
  karteMs = ms;
  auge.ort = lichtKarte(kamera.position.x, kamera.position.z);
}

export const lichtTeil: Weltteil = {
  name: "Licht",
  starte() {
    lichtquellen.add(zaehleHauslichter);
  },
  schritte: {
    kamera: legeLichtinsel,
    lichtkarte: pflegeLichtkarte,
    schatten({ ms }) {
      zeichneSonnenschatten(ms);
      zeichneLampenschatten();
    },
  },
  tasten: { s: () => (tagesStand.schatten = 1 - tagesStand.schatten) },
  stand: () => ({
    ...schattengaenge,
    sonnenschatten: SCHATTEN.an.value >= 0.01,
    lampenschatten: LAMPENSCHATTEN.an.value > 0,
  }),
  einblick: { RAUCHSCHATTEN },
};
