// Eine Ecke des Bodens in 16 Bytes, so wie der Bodenshader sie wieder auspackt.

export const ECKE_BYTES = 16;
/** Abstände stehen in so vielen Teilen eines Meters und brauchen `ABSTAND_BIT`. */
export const ECKE_JE_METER = 64;
export const ABSTAND_BIT = 14;
const ABSTAND_MASKE = (1 << ABSTAND_BIT) - 1;
/** Breitere Flüsse verlieren auch zwischen groben Ecken ihre Form nicht. */
export const BACH_HALB_BIS_M = 15;
export const MARKE = { werk: 16, reben: 32, ufersaum: 64, jenseits: 128 } as const;

/** Die Stadt lässt in ihrem Byte das oberste Bit frei: Dort ist der Fels Schiefer. */
export const STADT_STUFEN = 127;
export const SCHIEFER = 128;

interface Bodenecke {
  h: number;
  /** Meter ins Wasser hinein, draußen negativ */
  kante: number;
  gleisM: number;
  /** halbe Breite des Bachs, zu dem `kante` misst, in ganzen Metern; 0 an allem anderen Wasser */
  bachHalb: number;
  /** Wald, Fels, Acker, Ort, je 0 bis 255 */
  land: readonly number[];
  /** die Normale in der Ebene */
  nx: number;
  nz: number;
  stadtGrad: number;
  schiefer: boolean;
  /** ganze Meter bis 15 */
  wipfelM: number;
  /** `jenseits` liegt, was am Bach auf dem anderen Ufer ist. */
  marken: number;
}

/** Meter ins Wasser hinein, aus dem zweiten Wort einer Ecke */
export const kanteAus = (wort: number): number => ((wort << (32 - ABSTAND_BIT)) >> (32 - ABSTAND_BIT)) / ECKE_JE_METER;
/** ob die Ecke zu einem Bach gehört */
export const amBach = (wort: number): boolean => wort >>> (2 * ABSTAND_BIT) > 0;

export function schreibeEcke(ziel: DataView, k: number, ecke: Bodenecke): void {
  const ab = k * ECKE_BYTES;
  ziel.setFloat32(ab, ecke.h, true);
  const [kante, gleis] = [Math.round(ecke.kante * ECKE_JE_METER), Math.round(ecke.gleisM * ECKE_JE_METER)];
  const abstaende = (kante & ABSTAND_MASKE) | (gleis << ABSTAND_BIT) | (ecke.bachHalb << (2 * ABSTAND_BIT));
  ziel.setUint32(ab + 4, abstaende >>> 0, true);
  for (let n = 0; n < 4; n++) ziel.setUint8(ab + 8 + n, Math.round(ecke.land[n]));
  ziel.setUint8(ab + 12, Math.round(127 + 127 * ecke.nx));
  ziel.setUint8(ab + 13, Math.round(127 + 127 * ecke.nz));
  ziel.setUint8(ab + 14, Math.round(STADT_STUFEN * ecke.stadtGrad) | (ecke.schiefer ? SCHIEFER : 0));
  ziel.setUint8(ab + 15, Math.round(ecke.wipfelM) | ecke.marken);
}
