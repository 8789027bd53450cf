import { zellSchluessel } from "../zellen.ts";

/** Kein Halbmesser ist größer als die halbe Zelle. */
const ZELLE_M = 8;

type Kreis = readonly [x: number, z: number, halb: number];

const zelle = (m: number) => Math.floor(m / ZELLE_M);

/** Plätze von Figuren und von allem, worin keine stehen soll. */
export class Figurenraster {
  private readonly zellen = new Map<number, Kreis[]>();

  /** Nur um diese Orte wird gefragt; was anderswo steht, etwa ein ganzer Wald, merkt sich das Raster nicht. */
  constructor(orte: readonly { x: number; z: number }[]) {
    for (const { x, z } of orte) {
      for (let i = zelle(x) - 1; i <= zelle(x) + 1; i++) {
        for (let j = zelle(z) - 1; j <= zelle(z) + 1; j++) {
          const schluessel = zellSchluessel(i, j);
          if (!this.zellen.has(schluessel)) this.zellen.set(schluessel, []);
        }
      }
    }
  }

  belege(x: number, z: number, halb: number): void {
    this.zellen.get(zellSchluessel(zelle(x), zelle(z)))?.push([x, z, halb]);
  }

  frei(x: number, z: number, halb: number): boolean {
    for (let i = zelle(x) - 1; i <= zelle(x) + 1; i++) {
      for (let j = zelle(z) - 1; j <= zelle(z) + 1; j++) {
        const hier = this.zellen.get(zellSchluessel(i, j));
        if (hier?.some(([kx, kz, weit]) => (kx - x) ** 2 + (kz - z) ** 2 < (weit + halb) ** 2)) return false;
      }
    }
    return true;
  }
}
