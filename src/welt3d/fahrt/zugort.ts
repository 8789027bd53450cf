// Wo ein Zug steht, der auf der Strecke so weit gefahren ist.
import type { Weltmodell } from "../../welt/weltmodell.ts";

export function zugort(modell: Weltmodell, posM: number): [x: number, z: number] {
  const i = Math.min(modell.N, Math.max(0, Math.round(modell.spielZuS(posM) / modell.SCHRITT)));
  return [modell.gx[i], modell.gz[i]];
}
