import { legeInZelle, zellSchluessel } from "../zellen.ts";
import type { Hausplatz } from "./kachelbau.ts";

const ZELLE_M = 50;
/** Näher als dieser Anteil ihrer Breiten stünden zwei Häuser ineinander. */
export const ENGSTER_STAND = 0.36;

/** Die Häuser einer Kachel in Zellen, damit Pflanzen und andere Häuser ihnen ausweichen können. */
export class Hausraster {
  private readonly zellen = new Map<number, Hausplatz[]>();

  /** Ein Haus steht in jeder Zelle, von der aus man es treffen kann; so genügt jeder Frage eine. */
  trageEin(haus: Hausplatz): void {
    const reicht = 0.6 * haus.b + Math.max(haus.vorM + 6, 22);
    for (let i = Math.floor((haus.x - reicht) / ZELLE_M); i * ZELLE_M < haus.x + reicht; i++) {
      for (let j = Math.floor((haus.z - reicht) / ZELLE_M); j * ZELLE_M < haus.z + reicht; j++) {
        legeInZelle(this.zellen, i, j, haus);
      }
    }
  }

  private hier(x: number, z: number): readonly Hausplatz[] {
    return this.zellen.get(zellSchluessel(Math.floor(x / ZELLE_M), Math.floor(z / ZELLE_M))) ?? [];
  }

  /** Ob etwas mit diesem Halbmesser in der Wand eines Hauses steckte. */
  inDerWand(x: number, z: number, halb: number): boolean {
    for (const { x: hx, z: hz, fx, fz, b, wand } of this.hier(x, z)) {
      const [dx, dz] = [x - hx, z - hz];
      if (wand && Math.abs(dx * fx + dz * fz) < halb && Math.abs(dx * fz - dz * fx) < b / 2) return true;
    }
    return false;
  }

  /** Ob eine Wand von hier `breite` Meter in Richtung (ux, uz) die eines Hauses schnitte; der Punkt ist ihre Mitte. */
  kreuztWand(x: number, z: number, ux: number, uz: number, breite: number): boolean {
    for (const { x: hx, z: hz, fx, fz, b, wand } of this.hier(x, z)) {
      const [dx, dz] = [x - hx, z - hz];
      const steigt = ux * fx + uz * fz;
      const weg = -(dx * fx + dz * fz) / (steigt || 1e-9);
      if (!wand || Math.abs(weg) > breite / 2) continue;
      if (Math.abs((dx + ux * weg) * fz - (dz + uz * weg) * fx) < b / 2) return true;
    }
    return false;
  }

  private trifft(x: number, z: number, anteil: number, rand: number, mitVorhof: boolean): boolean {
    for (const haus of this.hier(x, z)) {
      const reicht = anteil * haus.b + rand + (mitVorhof ? haus.vorM : 0);
      if ((haus.x - x) ** 2 + (haus.z - z) ** 2 < reicht * reicht) return true;
    }
    return false;
  }

  nah(x: number, z: number, rand: number, mitVorhof = false): boolean {
    return this.trifft(x, z, 0.6, rand, mitVorhof);
  }

  /** Ob ein Haus dieser Breite hier in einem anderen stünde. */
  verbaut(x: number, z: number, breite: number): boolean {
    return this.trifft(x, z, ENGSTER_STAND, ENGSTER_STAND * breite, false);
  }
}
