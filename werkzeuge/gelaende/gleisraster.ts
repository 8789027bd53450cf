// Gleise als Punktreihen in der Ebene und die Suche nach den Punkten um einen Ort.
import { zellSchluessel } from "../../src/welt/zellen.ts";

export const PUNKT_M = 20;

export const FREI = 0;
export const TUNNEL = 1;
export const BRUECKE = 2;

/** Ein Abschnitt, etwa alle 20 m ein Punkt. */
export interface Trasse {
  key: string;
  x: Float64Array;
  z: Float64Array;
  /** FREI, TUNNEL oder BRUECKE */
  art: Uint8Array;
}

/** Punkte des Netzes in Quadraten, für schnelle Nähe. */
export class Gleisraster<T extends Trasse = Trasse> {
  private readonly zellen = new Map<number, number[]>();

  constructor(
    readonly zuege: readonly T[],
    private readonly weite = 250,
  ) {
    zuege.forEach((zug, nummer) => {
      for (let k = 0; k < zug.x.length; k++) {
        const schluessel = zellSchluessel(Math.floor(zug.x[k] / weite), Math.floor(zug.z[k] / weite));
        const liste = this.zellen.get(schluessel);
        if (liste) liste.push(nummer, k);
        else this.zellen.set(schluessel, [nummer, k]);
      }
    });
  }

  /** Ruft für jeden Punkt im Umkreis; Reihenfolge nach Zellen, immer gleich. */
  ringsum(x: number, z: number, radius: number, besuche: (zug: T, k: number, d: number) => void): void {
    const r2 = radius * radius;
    for (let i = Math.floor((x - radius) / this.weite); i <= Math.floor((x + radius) / this.weite); i++) {
      for (let j = Math.floor((z - radius) / this.weite); j <= Math.floor((z + radius) / this.weite); j++) {
        const liste = this.zellen.get(zellSchluessel(i, j));
        if (!liste) continue;
        for (let n = 0; n < liste.length; n += 2) {
          const zug = this.zuege[liste[n]];
          const k = liste[n + 1];
          const d2 = (zug.x[k] - x) ** 2 + (zug.z[k] - z) ** 2;
          if (d2 <= r2) besuche(zug, k, Math.sqrt(d2));
        }
      }
    }
  }
}
