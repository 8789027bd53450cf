// Wie weit eine Quelle vom Hörer ist und auf welcher Seite des Bildes.
import { MathUtils } from "three";
import type { Hoerpunkt } from "../../klang/hoerpunkt.ts";

export interface Klangort {
  d: number;
  /** -1 am linken Rand des Bildes, 1 am rechten */
  s: number;
}

export function klangRichtung(
  hoerer: Hoerpunkt,
  x: number,
  y: number,
  z: number,
  ziel: Klangort = { d: 0, s: 0 },
): Klangort {
  const dx = x - hoerer.x;
  const dy = y - hoerer.y;
  const dz = z - hoerer.z;
  ziel.d = Math.sqrt(dx * dx + dy * dy + dz * dz);
  const tiefe = Math.max(dx * hoerer.vx + dy * hoerer.vy + dz * hoerer.vz, 0.05 * ziel.d, 0.01);
  ziel.s = MathUtils.clamp((dx * hoerer.rx + dz * hoerer.rz) / (tiefe * hoerer.tan), -1, 1);
  return ziel;
}
