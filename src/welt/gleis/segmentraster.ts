// Die Segmente einer Gleisreihe in kleinen Quadraten, abgelegt an ihren beiden Enden.
import type { Kasten } from "../welttypen.ts";

const NULLZELLE = 1048576;
const zelle = (i: number, j: number) => (i + NULLZELLE) * 2097152 + j + NULLZELLE;
const LEER: readonly number[] = [];

export class Segmentraster {
  private readonly zellen = new Map<number, number[]>();

  /** Nur Segmente, die im Kasten beginnen oder enden, kommen hinein. */
  constructor(
    x: Float64Array,
    z: Float64Array,
    private readonly weite: number,
    kasten: Kasten,
  ) {
    for (let k = 0; k < x.length; k++) {
      if (x[k] < kasten[0] || x[k] > kasten[2] || z[k] < kasten[1] || z[k] > kasten[3]) continue;
      const hier = zelle(Math.floor(x[k] / weite), Math.floor(z[k] / weite));
      if (k > 0) this.lege(hier, k - 1);
      if (k < x.length - 1) this.lege(hier, k);
    }
  }

  private lege(schluessel: number, segment: number): void {
    const liste = this.zellen.get(schluessel);
    if (!liste) this.zellen.set(schluessel, [segment]);
    else if (liste[liste.length - 1] !== segment) liste.push(segment);
  }

  bei(x: number, z: number): readonly number[] {
    return this.zellen.get(zelle(Math.floor(x / this.weite), Math.floor(z / this.weite))) ?? LEER;
  }

  /** Alle Segmente der 3 × 3 Zellen um den Punkt; manche kommen mehrfach. */
  ringsum(x: number, z: number, besuche: (segment: number) => boolean): boolean {
    const i = Math.floor(x / this.weite);
    const j = Math.floor(z / this.weite);
    for (let a = -1; a <= 1; a++) {
      for (let b = -1; b <= 1; b++) {
        for (const segment of this.zellen.get(zelle(i + a, j + b)) ?? LEER) if (besuche(segment)) return true;
      }
    }
    return false;
  }
}
