// Wo nachts Licht brennt: ein grobes Raster um den Zug, in dem jedes wache Haus seine Umgebung aufhellt.
import { DataTexture, LinearFilter, RedFormat } from "three";
import { nachtU } from "./lichtwerte.ts";

const ZELLE_M = 40;
const ZELLEN = 128;
/** So viele Häuser in einer Zelle machen sie zu zwei Dritteln hell. */
const HAEUSER_HELL = 1.2;
const UMKREIS_ZELLEN = 25;

export type Lichtzaehler = (x: number, z: number, gewicht: number) => void;

/** Jede Quelle nennt ihre Lichter, wenn sie gefragt wird: ein Haus mit 1, einen Bahnhof mit 6. */
export const lichtquellen = new Set<(zaehle: Lichtzaehler) => void>();

const lichter = new Float32Array(ZELLEN * ZELLEN);
const zwischen = new Float32Array(ZELLEN * ZELLEN);
const werte = new Uint8Array(ZELLEN * ZELLEN);
const bild = new DataTexture(werte, ZELLEN, ZELLEN, RedFormat);
bild.magFilter = bild.minFilter = LinearFilter;

/** Der äußerste Rand bleibt dunkel, denn er gilt für alles jenseits der Karte. */
function verwische(von: Float32Array, nach: Float32Array, schritt: number): void {
  nach.fill(0);
  for (let j = 1; j < ZELLEN - 1; j++) {
    for (let k = j * ZELLEN + 1; k < (j + 1) * ZELLEN - 1; k++) {
      nach[k] = 0.5 * von[k] + 0.25 * (von[k - schritt] + von[k + schritt]);
    }
  }
}

/** Beides von 0 bis 1; `ringsum` ist das Mittel über einen Kilometer. */
interface Ortslicht {
  hier: number;
  ringsum: number;
}

function lichtUmDieMitte(): Ortslicht {
  const mitte = ZELLEN / 2;
  let [summe, zahl] = [0, 0];
  for (let j = -UMKREIS_ZELLEN; j <= UMKREIS_ZELLEN; j++) {
    for (let i = -UMKREIS_ZELLEN; i <= UMKREIS_ZELLEN; i++) {
      if (i * i + j * j > UMKREIS_ZELLEN ** 2) continue;
      summe += werte[(mitte + j) * ZELLEN + mitte + i];
      zahl++;
    }
  }
  return { hier: werte[mitte * ZELLEN + mitte] / 255, ringsum: summe / zahl / 255 };
}

/** Zeichnet die Karte um einen Punkt neu und sagt, wie hell der Ort dort ist. */
export function lichtKarte(x: number, z: number): Ortslicht {
  const [i0, j0] = [Math.floor(x / ZELLE_M) - ZELLEN / 2, Math.floor(z / ZELLE_M) - ZELLEN / 2];
  lichter.fill(0);
  const zaehle: Lichtzaehler = (lx, lz, gewicht) => {
    const i = Math.floor(lx / ZELLE_M) - i0;
    const j = Math.floor(lz / ZELLE_M) - j0;
    if (i >= 0 && i < ZELLEN && j >= 0 && j < ZELLEN) lichter[j * ZELLEN + i] += gewicht;
  };
  for (const quelle of lichtquellen) quelle(zaehle);
  verwische(lichter, zwischen, 1);
  verwische(zwischen, lichter, ZELLEN);
  for (let k = 0; k < werte.length; k++) werte[k] = lichter[k] && 255 * (1 - Math.exp(-lichter[k] / HAEUSER_HELL));
  bild.needsUpdate = true;
  nachtU.lichtKarte.value = bild;
  nachtU.lichtKarteOrt.value.set(i0 * ZELLE_M, j0 * ZELLE_M, 1 / (ZELLEN * ZELLE_M));
  return lichtUmDieMitte();
}
