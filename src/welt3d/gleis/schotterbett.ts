// Die Maße des Schotterbetts für zwei Gleise und der Böschung daneben.
import { GLEISABSTAND } from "./linie.ts";

/** Halbe Breite oben */
export const KRONE_M = GLEISABSTAND / 2 + 1.9;
export const KRONE_HOCH_M = 0.25;
/** Halbe Breite am Fuß des Schotters */
export const SCHOTTERFUSS_M = KRONE_M + 1.2;

/** Wie hoch neben der Krone der Schotter liegt und nach ihm die Böschung, von der Höhe des Gleises aus. */
export function betthoehe(quer: number): number {
  const vorFussM = SCHOTTERFUSS_M - Math.abs(quer);
  return vorFussM * (vorFussM > 0 ? KRONE_HOCH_M / (SCHOTTERFUSS_M - KRONE_M) : 4 / 6);
}
