/** Halbe Breite der Krone, Böschung 2 : 3; weiter hinaus schüttet niemand. */
const KRONE_M = 4.85;
const JE_METER_M = 1.5;
const HOECHSTENS_M = 13;

/** So weit neben seiner Achse endet der Damm eines Gleises, das so viel höher liegt; 0, wenn es nicht höher liegt. */
export const dammfussM = (hoeherM: number): number =>
  hoeherM > 0 ? Math.min(HOECHSTENS_M, KRONE_M + JE_METER_M * hoeherM) : 0;
