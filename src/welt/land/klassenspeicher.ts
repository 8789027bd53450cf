/*
 * Keeps one byte raster per block and tells which land class holds at a point. A query shifts the
 * point by noise, reads the cell found there and then lets the shoreline at the unshifted point
 * overrule it. Blocks are put in from outside or, on a klasse query, computed by the registered
 * hook and kept until they are dropped.
 */
import type { Gegend, Klassenspeicher } from "../gegend/gegend.ts";
import { wertrauschen, zellSchluessel } from "../zellen.ts";
import { LANDKLASSE } from "./landklassen.ts";

const BLOCK_M = 2000;
const ZELLE_M = 50;
const ZELLEN = 40;
const UNBEKANNT = 255;

/** Weicht Grenzen zwischen Landklassen aus dem Raster: höchstens 23 und 7 m. */
const verschiebung = (x: number, z: number, versatz: number) =>
  46 * wertrauschen(x / 41 + versatz, z / 41 + versatz) + 14 * wertrauschen(x / 13 + versatz, z / 13 - versatz);

const zellmitte = (m: number) => (Math.floor(m / ZELLE_M) + 0.5) * ZELLE_M;

/** Für ein Seeufer ist das Raster zu grob: Dort gilt die Linie, die auch der Boden zeigt. */
export function erzeugeKlassenspeicher(uferBei: Gegend["uferBei"] = () => null): Klassenspeicher {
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
    // Floor instead of truncation keeps offsets positive west of zero: x = −30 gives bi = −1,
    // offset 1970 and column 39.
    return block[zeile * ZELLEN + Math.floor((x - bi * BLOCK_M) / ZELLE_M)];
  };

  return {
    klasse(x, z) {
      const vx = x + verschiebung(x, z, 0);
      const vz = z + verschiebung(x, z, 17);
      const wert = lies(vx, vz, true);
      const ufer = uferBei(x, z);
      if (ufer && ufer.abstand < 0) return LANDKLASSE.wasser;
      // Die Zelle liegt im See, der Punkt davor; breite Flüsse bleiben Wasser.
      const vorDemSee = ufer && wert === LANDKLASSE.wasser && uferBei(zellmitte(vx), zellmitte(vz));
      if (vorDemSee && vorDemSee.abstand < 0) return LANDKLASSE.saum;
      return wert === UNBEKANNT ? LANDKLASSE.wiese : wert;
    },
    // Never triggers the hook and passes 255 through, so callers can tell a missing block from a
    // meadow.
    klasseRoh: (x, z) => lies(x, z, false),
    klassenBlock: (bi, bj) => bloecke.get(zellSchluessel(bi, bj)),
    setzeKlassenBlock: (bi, bj, raster) => bloecke.set(zellSchluessel(bi, bj), raster),
    vergissKlassenBlock: (bi, bj) => bloecke.delete(zellSchluessel(bi, bj)),
    klassenNachBedarf(haken) {
      // Stored blocks stay as they are; the new hook serves later misses.
      rechne = haken;
    },
  };
}
