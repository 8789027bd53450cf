// Eine Ecke des Bodens in 16 Bytes, so wie der Bodenshader sie wieder auspackt.

export const ECKE_BYTES = 16;
/** Abstände stehen in so vielen Teilen eines Meters. */
export const ECKE_JE_METER = 256;
export const MARKE = { werk: 16, reben: 32, ufersaum: 64 } as const;

interface Bodenecke {
  h: number;
  /** Meter ins Wasser hinein, draußen negativ */
  kante: number;
  gleisM: number;
  /** Wald, Fels, Acker, Ort, je 0 bis 255 */
  land: readonly number[];
  /** die Normale in der Ebene */
  nx: number;
  nz: number;
  stadtGrad: number;
  /** ganze Meter bis 15 */
  wipfelM: number;
  marken: number;
}

export function schreibeEcke(ziel: DataView, k: number, ecke: Bodenecke): void {
  const ab = k * ECKE_BYTES;
  ziel.setFloat32(ab, ecke.h, true);
  ziel.setInt16(ab + 4, Math.round(ecke.kante * ECKE_JE_METER), true);
  ziel.setUint16(ab + 6, Math.round(ecke.gleisM * ECKE_JE_METER), true);
  for (let n = 0; n < 4; n++) ziel.setUint8(ab + 8 + n, Math.round(ecke.land[n]));
  ziel.setUint8(ab + 12, Math.round(127 + 127 * ecke.nx));
  ziel.setUint8(ab + 13, Math.round(127 + 127 * ecke.nz));
  ziel.setUint8(ab + 14, 255 * ecke.stadtGrad);
  ziel.setUint8(ab + 15, Math.round(ecke.wipfelM) | ecke.marken);
}
