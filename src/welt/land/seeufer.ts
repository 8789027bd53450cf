// Das Ufer stehender Wasser, wie der Boden es zeigt.
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";

const PROBE_M = 10;

/** Die Richtung vom See zum Land, eine Länge von 1. */
export function landwaerts({ uferBei }: Pick<Gegend, "uferBei">, x: number, z: number): Punkt {
  const bei = (dx: number, dz: number) => uferBei(x + dx, z + dz)?.abstand ?? 0;
  const dx = bei(PROBE_M, 0) - bei(-PROBE_M, 0);
  const dz = bei(0, PROBE_M) - bei(0, -PROBE_M);
  const weit = Math.hypot(dx, dz) || 1;
  return [dx / weit, dz / weit];
}
