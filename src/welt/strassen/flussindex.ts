// Findet zu einem Punkt das nächste Flussufer. Ein Block wird erst eingetragen, wenn jemand darin fragt.
import type { Wasserlauf } from "../gegend/gegend";
import type { Punkt } from "../gegend/projektion";
import { BLOCK_M, flusslaufVon } from "../land/landklassen";
import { legeInZelle, zellSchluessel } from "../zellen";
import { fusspunkt } from "./polylinie";

const ZELLE_M = 50;
/** Weiter reicht keine Frage über ihren Block hinaus. */
const RAND_M = 200;

interface Flussstueck {
  a: Punkt;
  b: Punkt;
  halb: number;
}

interface Flussnaehe {
  d: number;
  halb: number;
  fuss: Punkt;
}

const zelle = (m: number) => Math.floor(m / ZELLE_M);

export class Flussindex {
  private readonly bloecke = new Map<number, Map<number, Flussstueck[]>>();

  constructor(private readonly fluesse: readonly Wasserlauf[]) {}

  private trageEin(bi: number, bj: number): Map<number, Flussstueck[]> {
    const zellen = new Map<number, Flussstueck[]>();
    const [x0, z0] = [bi * BLOCK_M - RAND_M, bj * BLOCK_M - RAND_M];
    const [x1, z1] = [x0 + BLOCK_M + 2 * RAND_M, z0 + BLOCK_M + 2 * RAND_M];
    for (const fluss of this.fluesse) {
      const { kasten } = flusslaufVon(fluss);
      if (kasten[0] > x1 || kasten[2] < x0 || kasten[1] > z1 || kasten[3] < z0) continue;
      const { glatt } = flusslaufVon(fluss);
      for (let k = 1; k < glatt.length; k++) {
        const [a, b] = [glatt[k - 1], glatt[k]];
        if (a[0] < x0 || a[0] > x1 || a[1] < z0 || a[1] > z1) continue;
        const stueck = { a, b, halb: Math.max(2, fluss.b) / 2 };
        for (const [x, z] of [a, b, [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2]]) {
          if (zellen.get(zellSchluessel(zelle(x), zelle(z)))?.at(-1) === stueck) continue;
          legeInZelle(zellen, zelle(x), zelle(z), stueck);
        }
      }
    }
    this.bloecke.set(zellSchluessel(bi, bj), zellen);
    return zellen;
  }

  /** Der Fluss, dessen Ufer am nächsten und näher als `freiM` liegt. */
  suche(x: number, z: number, freiM: number): Flussnaehe | null {
    const [bi, bj] = [Math.floor(x / BLOCK_M), Math.floor(z / BLOCK_M)];
    const zellen = this.bloecke.get(zellSchluessel(bi, bj)) ?? this.trageEin(bi, bj);
    if (zellen.size === 0) return null;
    const weit = Math.ceil(freiM / ZELLE_M) + 1;
    let bester: Flussnaehe | null = null;
    for (let i = zelle(x) - weit; i <= zelle(x) + weit; i++) {
      for (let j = zelle(z) - weit; j <= zelle(z) + weit; j++) {
        const stuecke = zellen.get(zellSchluessel(i, j));
        if (!stuecke) continue;
        for (const { a, b, halb } of stuecke) {
          const fuss = fusspunkt(x, z, a, b);
          const d = Math.sqrt((fuss[0] - x) ** 2 + (fuss[1] - z) ** 2);
          if (d - halb < (bester ? bester.d - bester.halb : freiM)) bester = { d, halb, fuss };
        }
      }
    }
    return bester;
  }
}
