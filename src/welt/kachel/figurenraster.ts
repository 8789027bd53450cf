import { legeInZelle, zellSchluessel } from "../zellen";

/** Keine Figur reicht weiter. */
const ZELLE_M = 8;

/** Menschen, Tiere und Gespanne einer Kachel: Zwei Kühe ineinander sähen aus wie eine mit acht Beinen. */
export class Figurenraster {
  private readonly zellen = new Map<number, [x: number, z: number, halb: number][]>();

  /** Ob der Platz noch frei war. */
  belege(x: number, z: number, halb: number): boolean {
    const [ci, cj] = [Math.floor(x / ZELLE_M), Math.floor(z / ZELLE_M)];
    for (let i = ci - 1; i <= ci + 1; i++) {
      for (let j = cj - 1; j <= cj + 1; j++) {
        const hier = this.zellen.get(zellSchluessel(i, j));
        if (hier?.some(([fx, fz, weit]) => (fx - x) ** 2 + (fz - z) ** 2 < (weit + halb) ** 2)) return false;
      }
    }
    legeInZelle(this.zellen, ci, cj, [x, z, halb]);
    return true;
  }
}
