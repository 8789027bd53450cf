// Findet zu einem Punkt das nächste Flussufer. Ein Block wird erst eingetragen, wenn jemand darin fragt.
import type { Wasserlauf } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { BLOCK_M, flusslaufVon } from "../land/landklassen.ts";
import { legeInZelle, zellSchluessel } from "../zellen.ts";
import { fusspunkt } from "./polylinie.ts";

const ZELLE_M = 50;
/** Weiter reicht keine Frage über ihren Block hinaus. */
const RAND_M = 200;

/**
 * One straight stretch of a river's axis. halb is half the river's width, so the water reaches
 * that far to either side of a and b.
 */
interface Flussstueck {
  a: Punkt;
  b: Punkt;
  halb: number;
}

/**
 * d and fuss refer to the axis, not to the bank. The bank lies d - halb away, which is negative in
 * the water: d 8 with halb 10 gives -2.
 */
interface Flussnaehe {
  d: number;
  halb: number;
  fuss: Punkt;
}

const zelle = (m: number) => Math.floor(m / ZELLE_M);
const mitte = (k: number) => (k + 0.5) * ZELLE_M;

/** Mitten im Strom liegt die Achse zu weit weg für jede Suche: Dort kennt jede Zelle das nächste Stück. */
function fuelleStrom(zellen: Map<number, Flussstueck[]>, strom: readonly Flussstueck[]): void {
  const naechste = new Map<number, { d: number; i: number; j: number; stueck: Flussstueck }>();
  for (const stueck of strom) {
    const { a, halb } = stueck;
    for (let i = zelle(a[0] - halb); i <= zelle(a[0] + halb); i++) {
      for (let j = zelle(a[1] - halb); j <= zelle(a[1] + halb); j++) {
        const fuss = fusspunkt(mitte(i), mitte(j), stueck.a, stueck.b);
        const d = Math.hypot(fuss[0] - mitte(i), fuss[1] - mitte(j));
        const schluessel = zellSchluessel(i, j);
        // The centre of the cell must lie less than halb from the piece, and a later piece has to
        // be strictly nearer to replace an earlier one.
        if (d < Math.min(halb, naechste.get(schluessel)?.d ?? Infinity)) naechste.set(schluessel, { d, i, j, stueck });
      }
    }
  }
  // Cells within 50 m of the axis are left to the entries that trageEin makes for the ends and the
  // middle of each piece.
  for (const { d, i, j, stueck } of naechste.values()) if (d > ZELLE_M) legeInZelle(zellen, i, j, stueck);
}

export class Flussindex {
  /**
   * Blocks are kept once entered, including those without any river, so a later change to the
   * rivers would not show up in them.
   */
  private readonly bloecke = new Map<number, Map<number, Flussstueck[]>>();

  constructor(private readonly fluesse: readonly Wasserlauf[]) {}

  private trageEin(bi: number, bj: number): Map<number, Flussstueck[]> {
    const zellen = new Map<number, Flussstueck[]>();
    for (const fluss of this.fluesse) {
      const halb = Math.max(2, fluss.b) / 2;
      // The margin grows with the river, because its bank can reach into the block while its axis
      // runs halb further out.
      const rand = RAND_M + halb;
      const [x0, z0] = [bi * BLOCK_M - rand, bj * BLOCK_M - rand];
      const [x1, z1] = [x0 + BLOCK_M + 2 * rand, z0 + BLOCK_M + 2 * rand];
      const { kasten } = flusslaufVon(fluss);
      if (kasten[0] > x1 || kasten[2] < x0 || kasten[1] > z1 || kasten[3] < z0) continue;
      const { glatt } = flusslaufVon(fluss);
      const stuecke: Flussstueck[] = [];
      for (let k = 1; k < glatt.length; k++) {
        const [a, b] = [glatt[k - 1], glatt[k]];
        if (a[0] < x0 || a[0] > x1 || a[1] < z0 || a[1] > z1) continue;
        const stueck = { a, b, halb };
        stuecke.push(stueck);
        for (const [x, z] of [a, b, [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2]]) {
          // A short piece can have its ends and middle in the same cell. Looking at the last entry
          // is enough, since this piece is the newest one wherever it was entered.
          if (zellen.get(zellSchluessel(zelle(x), zelle(z)))?.at(-1) === stueck) continue;
          legeInZelle(zellen, zelle(x), zelle(z), stueck);
        }
      }
      if (halb > ZELLE_M) fuelleStrom(zellen, stuecke);
    }
    this.bloecke.set(zellSchluessel(bi, bj), zellen);
    return zellen;
  }

  /** Der Fluss, dessen Ufer am nächsten und näher als `freiM` liegt. */
  suche(x: number, z: number, freiM: number): Flussnaehe | null {
    const [bi, bj] = [Math.floor(x / BLOCK_M), Math.floor(z / BLOCK_M)];
    const zellen = this.bloecke.get(zellSchluessel(bi, bj)) ?? this.trageEin(bi, bj);
    if (zellen.size === 0) return null;
    // The extra ring of cells allows for x and z lying anywhere in their own cell. A freiM of 12
    // gives 2, so 5 by 5 cells are searched.
    const weit = Math.ceil(freiM / ZELLE_M) + 1;
    let bester: Flussnaehe | null = null;
    for (let i = zelle(x) - weit; i <= zelle(x) + weit; i++) {
      for (let j = zelle(z) - weit; j <= zelle(z) + weit; j++) {
        const stuecke = zellen.get(zellSchluessel(i, j));
        if (!stuecke) continue;
        for (const { a, b, halb } of stuecke) {
          const fuss = fusspunkt(x, z, a, b);
          const d = Math.sqrt((fuss[0] - x) ** 2 + (fuss[1] - z) ** 2);
          // Banks are compared, not axes: a river with halb 40 at d 45 is 5 m away and beats one
          // with halb 2 at d 10, which is 8 m away.
          if (d - halb < (bester ? bester.d - bester.halb : freiM)) bester = { d, halb, fuss };
        }
      }
    }
    return bester;
  }
}
