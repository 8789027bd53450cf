// Ein Wasserblock für die Reise zwischen den Fäden: nur die Zellen am Fluss, zehn Zahlen je Zelle. Das Raster selbst ist
// fast leer und ginge sonst für jeden Worker als drittel Megabyte über den Hauptfaden.
import type { Flussblock } from "../welttypen";

/** Zelle, Spiegel, sechs Zahlen des Flussstücks, Abstand, Tiefe */
const ZAHLEN = 10;
const ZELLEN = 100 * 100;

export type Flusspaket = Float32Array<ArrayBuffer>;

export function packeFluss({ s, g, nah, t }: Flussblock): Flusspaket {
  const zahl = s.reduce((summe, spiegel) => summe + (Number.isNaN(spiegel) ? 0 : 1), 0);
  const paket = new Float32Array(zahl * ZAHLEN);
  let ziel = 0;
  for (let k = 0; k < ZELLEN; k++) {
    if (Number.isNaN(s[k])) continue;
    paket[ziel] = k;
    paket[ziel + 1] = s[k];
    paket.set(g.subarray(k * 6, k * 6 + 6), ziel + 2);
    paket[ziel + 8] = nah[k];
    paket[ziel + 9] = t[k];
    ziel += ZAHLEN;
  }
  return paket;
}

export function entpackeFluss(paket: Flusspaket): Flussblock {
  const leer = () => new Float32Array(ZELLEN).fill(Number.NaN);
  const block: Flussblock = { s: leer(), g: new Float32Array(ZELLEN * 6), nah: leer(), t: leer() };
  for (let q = 0; q < paket.length; q += ZAHLEN) {
    const k = paket[q];
    block.s[k] = paket[q + 1];
    block.g.set(paket.subarray(q + 2, q + 8), k * 6);
    block.nah[k] = paket[q + 8];
    block.t[k] = paket[q + 9];
  }
  return block;
}
