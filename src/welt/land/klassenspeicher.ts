import type { Klassenspeicher } from "../gegend/gegend";
import { wertrauschen, zellSchluessel } from "../zellen";

const BLOCK_M = 2000;
const ZELLE_M = 50;
const ZELLEN = 40;
const UNBEKANNT = 255;

/** Weicht Grenzen zwischen Landklassen aus dem Raster: höchstens 23 und 7 m. */
const verschiebung = (x: number, z: number, versatz: number) =>
  46 * wertrauschen(x / 41 + versatz, z / 41 + versatz) + 14 * wertrauschen(x / 13 + versatz, z / 13 - versatz);

export function erzeugeKlassenspeicher(): Klassenspeicher {
  const bloecke = new Map<number, Uint8Array>();
  let rechne: ((bi: number, bj: number) => Uint8Array) | undefined;

  const lies = (x: number, z: number, nachholen: boolean): number => {
    const bi = Math.floor(x / BLOCK_M);
    const bj = Math.floor(z / BLOCK_M);
    const schluessel = zellSchluessel(bi, bj);
    let block = bloecke.get(schluessel);
    if (!block && nachholen && rechne) {
      block = rechne(bi, bj);
      bloecke.set(schluessel, block);
    }
    if (!block) return UNBEKANNT;
    const zeile = Math.floor((z - bj * BLOCK_M) / ZELLE_M);
    return block[zeile * ZELLEN + Math.floor((x - bi * BLOCK_M) / ZELLE_M)];
  };

  return {
    klasse(x, z) {
      const wert = lies(x + verschiebung(x, z, 0), z + verschiebung(x, z, 17), true);
      return wert === UNBEKANNT ? 0 : wert;
    },
    klasseRoh: (x, z) => lies(x, z, false),
    klassenBlock: (bi, bj) => bloecke.get(zellSchluessel(bi, bj)),
    setzeKlassenBlock: (bi, bj, raster) => bloecke.set(zellSchluessel(bi, bj), raster),
    vergissKlassenBlock: (bi, bj) => bloecke.delete(zellSchluessel(bi, bj)),
    klassenNachBedarf(haken) {
      rechne = haken;
    },
  };
}
