// Wohin die Kamera gerade sieht.
import { Vector3 } from "three";
import { kamera } from "../buehne.ts";
import { spielModus, zahlAus } from "../seitenparameter.ts";
import { stufeMalen } from "../stufen.ts";

export const blick = {
  tempoKmh: 0,
  /** Die Seite fährt für sich allein. */
  lauf: !spielModus && zahlAus("kmh", 0) !== 0,
  /** Mitte des Zuges auf der Linie */
  sM: 0,
  /** So weit davor liegt die Stelle, auf die geblickt wird. */
  versatzM: 0,
  /** Der Zug steht auf einmal woanders: Das nächste Bild zeigt ihn von neuem. */
  schnitt: false,
  tele: stufeMalen.tele,
  abstandM: 96,
  /** So breit ist das Bild am Zug. */
  breiteM: 140,
};

/** Der Punkt am Gleis, um den die Kamera kreist. */
export const blickziel = new Vector3();

/** Weiter weg vom Zug ist nichts mehr zu sehen, was kommt oder geht. */
export const SICHT_RAND_M = 0.45 * stufeMalen.breiteMax + stufeMalen.breiteMax / 2 + 100;

const BILDRAND = 1.1;
const punkt = new Vector3();

export function imBild(x: number, y: number, z: number): boolean {
  punkt.set(x, y, z).project(kamera);
  return Math.abs(punkt.z) <= 1 && Math.abs(punkt.x) <= BILDRAND && Math.abs(punkt.y) <= BILDRAND;
}
