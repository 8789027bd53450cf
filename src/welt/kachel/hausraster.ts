import { legeInZelle, zellSchluessel } from "../zellen";
import type { Hausplatz } from "./kachelbau";

/** Die Häuser einer Kachel in Zellen, damit Pflanzen ihnen ausweichen können. */
export class Hausraster {
  private readonly zellen = new Map<number, Hausplatz[]>();

  constructor(
    haeuser: readonly Hausplatz[],
    private readonly zelleM: number,
  ) {
    for (const haus of haeuser)
      legeInZelle(this.zellen, Math.floor(haus.x / zelleM), Math.floor(haus.z / zelleM), haus);
  }

  nah(x: number, z: number, rand: number, mitVorhof = false): boolean {
    if (this.zellen.size === 0) return false;
    const ci = Math.floor(x / this.zelleM);
    const cj = Math.floor(z / this.zelleM);
    for (let i = ci - 1; i <= ci + 1; i++) {
      for (let j = cj - 1; j <= cj + 1; j++) {
        const haeuser = this.zellen.get(zellSchluessel(i, j));
        if (!haeuser) continue;
        for (const haus of haeuser) {
          const reicht = 0.6 * haus.b + rand + (mitVorhof ? haus.vorM : 0);
          if ((haus.x - x) ** 2 + (haus.z - z) ** 2 < reicht * reicht) return true;
        }
      }
    }
    return false;
  }
}
