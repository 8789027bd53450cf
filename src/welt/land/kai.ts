// In der Innenstadt ist das Ufer gemauert: Ein gepflasterter Kai deckt die Böschung von der Mauer bis zu den Häusern.
import type { Weltmodell } from "../welttypen.ts";
import { INNENSTADT_AB } from "./stadtgrad.ts";

export const KAI = {
  /** Bäche bekommen keinen. */
  abHalberBreiteM: 8,
  tiefM: 30,
  /** So weit von der Mauer liegt die Mitte der Uferstraße. */
  strasseM: 7,
  /** über dem Wasser */
  niedrigsterM: 1.6,
  hoechsterM: 4,
} as const;

/** Die Höhe des Pflasters, wenn am Fluss neben dem Punkt ein Kai stünde. */
export function kaikrone(welt: Weltmodell, x: number, z: number): number {
  const bett = welt.flussBett(x, z);
  if (!bett) return -Infinity;
  return bett.s + Math.min(KAI.hoechsterM, Math.max(KAI.niedrigsterM, welt.welle(x, z) - bett.s));
}

/** −Infinity neben dem Kai */
export function kaiHoehe(welt: Weltmodell, x: number, z: number): number {
  const imWasserM = welt.wasserKante(x, z);
  if (imWasserM > 0 || imWasserM < -KAI.tiefM || welt.stadtGrad(x, z) <= INNENSTADT_AB) return -Infinity;
  return welt.wasserLage(x, z, 0)[1] < KAI.abHalberBreiteM ? -Infinity : kaikrone(welt, x, z);
}
