// Farben des Landes durch das Jahr, in Bildfarben.
import { Vector3 } from "three";
import type { Jahreszeit } from "../jahreszeit/jahresstand.ts";

/**
 * The season serves as the index, so the order of these four rows must match the values of
 * Jahreszeit.
 */
const FARBEN = [
  { wieseF: 0x8fab6a, laubF: 0x6d9a55, nadelF: 0x466a4f },
  { wieseF: 0x889d69, laubF: 0x54804f, nadelF: 0x3f634c },
  { wieseF: 0x9a9f66, laubF: 0xa9803f, nadelF: 0x4a6549 },
  { wieseF: 0xa3a58b, laubF: 0x857a68, nadelF: 0x4b6152 },
] as const;

/**
 * The vectors are changed in place and not replaced, so whoever holds a reference to one of these
 * value objects sees the new season too.
 */
export const jahresU = {
  wieseF: { value: new Vector3() },
  laubF: { value: new Vector3() },
  nadelF: { value: new Vector3() },
};

export function stelleJahreszeit(zeit: Jahreszeit): void {
  for (const name of ["wieseF", "laubF", "nadelF"] as const) {
    const farbe = FARBEN[zeit][name];
    // Splits the number into its three bytes and scales them to 0..1: 0x8fab6a gives 143, 171, 106
    // and so about 0.56, 0.67, 0.42.
    jahresU[name].value.set(farbe >> 16, (farbe >> 8) & 255, farbe & 255).divideScalar(255);
  }
}
