// Was auf die Ansichtskarte gehört, zieht den Blick an: ein Wahrzeichen, der Bahnhof, eine Kirche, eine Burg.
import { glatt } from "../../welt/glatt.ts";
import { type Aufsicht, oeffnungFuer, weitesteOeffnung } from "./rahmen.ts";

/** Fuß, Breite und Höhe in m; `reiz` ist der Gewinn eines Blicks, der es groß und ganz zeigt. */
export interface Blickfang {
  x: number;
  y: number;
  z: number;
  b: number;
  h: number;
  reiz: number;
}

export interface Standpunkt extends Aufsicht {
  /** das Auge */
  x: number;
  y: number;
  z: number;
  /** waagrecht der Blickrichtung entgegen */
  ax: number;
  az: number;
  abstandM: number;
}

/** Von dieser scheinbaren Größe an fällt etwas auf, und von jener an beherrscht es das Bild. */
const WINZIG = 0.004;
const STATTLICH = 0.1;
/** Nur in diesem Teil der Bildbreite ist es nicht angeschnitten. */
const BILDMITTE = 0.88;
/** Was noch zählt, wenn es nur ins weiteste Bild passt. */
const AM_RAND = 0.75;
/** So viele Grad fehlen dem weitesten Bild höchstens: Dann geht nur der freie Rand um das Ding verloren. */
const OHNE_RAND = 4;
const SICHTPROBEN = 12;

type Gelaende = (x: number, z: number) => number;

function verdeckt(fang: Blickfang, auge: Standpunkt, gelaende: Gelaende): boolean {
  for (let k = 1; k < SICHTPROBEN; k++) {
    // Dicht am Auge genügt ein Haus, darum liegen die Proben dort enger.
    const t = (k / SICHTPROBEN) ** 2;
    const blick = auge.y + (fang.y + 0.6 * fang.h - auge.y) * t;
    if (gelaende(auge.x + (fang.x - auge.x) * t, auge.z + (fang.z - auge.z) * t) > blick) return true;
  }
  return false;
}

const bester = { gewinn: 0, oeffnung: 0 };

/** Was der beste Fang hinter dem Zug einem Blick bringt, und wie weit sich das Bild für ihn öffnen muss. */
export function blickfang(faenge: readonly Blickfang[], auge: Standpunkt, gelaende: Gelaende): typeof bester {
  const { ax, az, format } = auge;
  const weiteste = weitesteOeffnung(format);
  bester.gewinn = bester.oeffnung = 0;
  for (const fang of faenge) {
    const tiefe = (auge.x - fang.x) * ax + (auge.z - fang.z) * az;
    if (tiefe < 0.8 * auge.abstandM) continue;
    const seitlich = Math.abs((fang.x - auge.x) * az - (fang.z - auge.z) * ax) + fang.b / 2;
    const oeffnung = oeffnungFuer((fang.y + fang.h - auge.y) / tiefe, seitlich / tiefe / BILDMITTE, auge);
    const passt = oeffnung > weiteste + OHNE_RAND ? 0 : 1 - (1 - AM_RAND) * glatt(weiteste - 20, weiteste, oeffnung);
    const gewinn = fang.reiz * passt * glatt(WINZIG, STATTLICH, Math.max(fang.h, fang.b / 2) / tiefe);
    if (gewinn <= bester.gewinn || verdeckt(fang, auge, gelaende)) continue;
    bester.gewinn = gewinn;
    bester.oeffnung = oeffnung;
  }
  return bester;
}
