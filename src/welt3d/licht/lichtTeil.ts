// Was das Licht je Bild braucht: die Schattenkarten und nachts die Karte der Orte.
import { glatt } from "../../welt/glatt.ts";
import { kamera } from "../buehne.ts";
import { bestimmeZugS, zugAusdehnung } from "../fahrt/zuglage.ts";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "../gleis/linie.ts";
import { auge } from "../himmel/auge.ts";
import { einstellung3d } from "../stufen.ts";
import type { Takt } from "../takt.ts";
import type { Weltteil } from "../weltteil.ts";
import { tagesStand } from "../wetter/wetterstand.ts";
import { zaehleHauslichter } from "./hauslichter.ts";
import { lichtKarte, lichtquellen } from "./lichtkarte.ts";
import { LAMPENSCHATTEN, lichtstand, nachtU, RAUCHSCHATTEN, SCHATTEN } from "./lichtwerte.ts";
import { schattengaenge, zeichneLampenschatten, zeichneSonnenschatten } from "./schattenkarte.ts";
import { tiefenmuster } from "./schattenwerfer.ts";
import { stelleLicht } from "./stelleLicht.ts";

const LICHTKARTE_MS = 2500;
/** und beim Laden: Was bis zum ersten Bild dazukommt, leuchtet darin mit. */
const LICHTKARTE_BEIM_LADEN_MS = 250;
/** So hell ist es im Mittel um einen Marktflecken, und so hell in einer Großstadt. */
const STADT_AB = 0.06;
const STADT_VOLL = 0.35;
const STADTLICHT_SCHRITT = 0.02;
const STADTLICHT_MS = 250;

const lage = neueGleislage();
let karteMs = -Infinity;
let stadtlicht = 0;
let stadtlichtMs = 0;

/** Um den Zug bleibt die Nacht licht, auch solange noch kein Fahrzeug steht. */
function legeLichtinsel(): void {
  const s = bestimmeZugS();
  gleisBei(s + zugAusdehnung.vorn, GLEISVERSATZ_EIGEN, lage);
  nachtU.zugA.value.set(lage.x, lage.h, lage.z);
  gleisBei(s + zugAusdehnung.hinten, GLEISVERSATZ_EIGEN, lage);
  nachtU.zugB.value.set(lage.x, lage.h, lage.z);
}

/** In kleinen Schritten, damit der Himmel nicht springt; ein Bild, das noch niemand sieht, hat sein Licht sofort. */
function folgeStadtlicht(ms: number, sofort: boolean): void {
  const fehlt = stadtlicht - lichtstand.stadtlicht;
  if (Math.abs(fehlt) < STADTLICHT_SCHRITT || (!sofort && ms - stadtlichtMs < STADTLICHT_MS)) return;
  stadtlichtMs = ms;
  lichtstand.stadtlicht += sofort ? fehlt : Math.sign(fehlt) * STADTLICHT_SCHRITT;
  stelleLicht();
}

function pflegeLichtkarte({ ms, zeigt }: Takt): void {
  if (nachtU.nachtStaerke.value < 0.001) return;
  if (ms - karteMs >= (zeigt ? LICHTKARTE_MS : LICHTKARTE_BEIM_LADEN_MS)) {
    karteMs = ms;
    const { hier, ringsum } = lichtKarte(kamera.position.x, kamera.position.z);
    auge.ort = Math.min(1, Math.max(hier, 3 * ringsum));
    stadtlicht = glatt(STADT_AB, STADT_VOLL, ringsum);
  }
  folgeStadtlicht(ms, !zeigt);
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
  zwischenbildmuster: () => (einstellung3d.schatten ? [tiefenmuster()] : []),
  tasten: { s: () => (tagesStand.schatten = 1 - tagesStand.schatten) },
  stand: () => ({
    ...schattengaenge,
    sonnenschatten: SCHATTEN.an.value >= 0.01,
    lampenschatten: LAMPENSCHATTEN.an.value > 0,
  }),
  einblick: { RAUCHSCHATTEN },
};
