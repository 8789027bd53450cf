// Wohin der Wind im Bild der 3D-Landschaft weht; sie meldet es, die Windfahne hört zu.
import type { Windrichtung3d } from "./wind.ts";

const MERKLICH = 0.02;

let jetzt: Windrichtung3d | null = null;
const hoerer = new Set<() => void>();

export const holeWindrichtung3d = (): Windrichtung3d | null => jetzt;

/** null, wenn keine 3D-Landschaft mehr zu sehen ist */
export function meldeWindrichtung3d(neu: Windrichtung3d | null): void {
  if (jetzt === neu) return;
  const gleich =
    jetzt && neu && Math.abs(jetzt.rechts - neu.rechts) < MERKLICH && Math.abs(jetzt.vor - neu.vor) < MERKLICH;
  if (gleich) return;
  jetzt = neu;
  for (const rufe of [...hoerer]) rufe();
}

export function abonniereWindrichtung3d(rufe: () => void): () => void {
  hoerer.add(rufe);
  return () => void hoerer.delete(rufe);
}
