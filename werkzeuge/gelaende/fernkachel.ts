// Die ferne Kulisse: alle 800 m eine Höhe und der Anteil des Wassers.
import { FERN_KACHEL_M, FERN_SCHRITT_M, MASCHEN, NAH_KACHEL_M } from "../../src/welt/gegend/gelaendekacheln.ts";
import { schreibeHoehen } from "../../src/welt/gegend/hoehenpyramide.ts";
import { type Boden, ZEILE } from "./boden.ts";
import type { Gewaesser } from "./gewaesser.ts";
import type { Kachelnummer, Kachelwahl } from "./kachelwahl.ts";

/**
 * Sideways shift per axis in ferneKacheln; its samples leave no gap as long as a far tile is at
 * least this wide.
 */
const FERNSICHT_M = 70_000;
const RINGSUM = [-1, 0, 1].flatMap((a) => [-1, 0, 1].map((b) => [a, b] as const));
/** So viel vom höchsten Punkt der Zelle bleibt: Gipfel sollen im Umriss stehen. */
const GIPFEL = 0.35;

export function ferneKacheln({ kacheln }: Kachelwahl): Kachelnummer[] {
  const nummer = (nah: number, seite: number) =>
    Math.floor(((nah + 0.5) * NAH_KACHEL_M + seite * FERNSICHT_M) / FERN_KACHEL_M);
  const alle = kacheln.flatMap(([i, j]) => RINGSUM.map(([a, b]): Kachelnummer => [nummer(i, a), nummer(j, b)]));
  // Arrays compare by identity, so the text "i,j" is the key that drops duplicates; sorting makes
  // the order independent of the near tiles.
  return [...new Map(alle.map((kachel) => [kachel.join(), kachel])).values()].sort(
    (a, b) => a[0] - b[0] || a[1] - b[1],
  );
}

/**
 * Samples the shore grids about every 200 m, so an 800 m cell gets 16 samples of 16 each: half
 * under water gives 128. All wet would be 256, which wraps to 0 in a byte, hence the cap at 255.
 * It also holds where two waters overlap.
 */
function wasseranteil([i, j]: Kachelnummer, gewaesser: readonly Gewaesser[]): Uint8Array {
  const wasser = new Uint8Array(MASCHEN * MASCHEN);
  for (const { ufer } of gewaesser) {
    const jede = Math.max(1, Math.round(200 / ufer.schritt));
    for (let q = 0; q < ufer.hoehe; q += jede) {
      const b = Math.floor((ufer.z0 + q * ufer.schritt - j * FERN_KACHEL_M) / FERN_SCHRITT_M);
      if (b < 0 || b >= MASCHEN) continue;
      for (let p = 0; p < ufer.breite; p += jede) {
        const a = Math.floor((ufer.x0 + p * ufer.schritt - i * FERN_KACHEL_M) / FERN_SCHRITT_M);
        if (a < 0 || a >= MASCHEN || ufer.werte[q * ufer.breite + p] >= 0) continue;
        wasser[b * MASCHEN + a] = Math.min(255, wasser[b * MASCHEN + a] + 16);
      }
    }
  }
  return wasser;
}

export function fernkachel(
  [i, j]: Kachelnummer,
  boden: Boden,
  wahl: Kachelwahl,
  gewaesser: readonly Gewaesser[],
): Uint8Array[] {
  const hoehen = new Float32Array(ZEILE * ZEILE);
  const darf = new Float32Array(ZEILE * ZEILE);
  for (let k = 0; k < hoehen.length; k++) {
    // Nine probes a third of a step apart; at the tile's edge they reach past it, so positions are
    // computed in world metres.
    const proben = RINGSUM.map(([a, b]) => {
      const x = i * FERN_KACHEL_M + ((k % ZEILE) + a / 3) * FERN_SCHRITT_M;
      const z = j * FERN_KACHEL_M + (Math.floor(k / ZEILE) + b / 3) * FERN_SCHRITT_M;
      return wahl.hat(x, z) ? boden.hoehe(x, z) : boden.roh(x, z);
    });
    const mittel = proben.reduce((summe, h) => summe + h) / proben.length;
    const ueber = Math.max(...proben) - mittel;
    // With a mean of 500 and a highest probe of 600 the node gets 535; ground below sea level is
    // raised to 0.
    hoehen[k] = Math.max(0, mittel + GIPFEL * ueber);
    // 3 on level ground, rising with the relief to 20 once the highest probe stands 85 m over the
    // mean.
    darf[k] = 3 + Math.min(17, ueber * 0.2);
  }
  return [Uint8Array.from(schreibeHoehen(hoehen, MASCHEN, (k) => darf[k])), wasseranteil([i, j], gewaesser)];
}
