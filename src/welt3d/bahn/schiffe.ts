// Hält die Schiffe der Blöcke um den Zug.
import type { Gegend } from "../../welt/gegend/gegend.ts";
import { SCHIFFSFELD_M, type Schiff, sucheFeldschiffe } from "../../welt/land/schiffe.ts";
import { zellSchluessel } from "../../welt/zellen.ts";
import { schiffsbildname } from "../motive/schiffe/flaggenland.ts";
import { weltModell3d } from "../weltstand.ts";
import { type Bahnbild, Bahnbilder } from "./bahnbilder.ts";

const RINGE = 2;
const WEGE = Array.from({ length: 2 * RINGE + 1 }, (_, k) => k - RINGE);
/** Der Dampfer vor dem Fenster kommt vor denen am anderen Ufer. */
const VON_INNEN = WEGE.flatMap((di) => WEGE.map((dj) => [di, dj] as const)).sort(
  (a, b) => Math.hypot(...a) - Math.hypot(...b),
);
/** So viel mehr Ton sagt dem Shader: Dieses Bild schwindet nicht mit der Ferne. */
const BLEIBT_SICHTBAR = 10;

export const schiffsbild = ({ art, x, y, z, ton, kurs }: Schiff): Bahnbild => ({
  name: schiffsbildname(art, weltModell3d.landAm(x, z)),
  x,
  y,
  z,
  ton: ton + BLEIBT_SICHTBAR,
  dreh: kurs,
});

export class Schiffe {
  private readonly felder = new Map<number, { bi: number; bj: number; bilder: Bahnbilder }>();
  private suche: Generator<void, void> | undefined;

  private raeumeFerne(bi: number, bj: number): void {
    for (const [schluessel, feld] of this.felder) {
      if (Math.max(Math.abs(feld.bi - bi), Math.abs(feld.bj - bj)) <= RINGE + 1) continue;
      feld.bilder.gibFrei();
      this.felder.delete(schluessel);
    }
  }

  /** Nimmt den nächsten Block vor, dessen Wasser bekannt ist; false, wenn alle ihre Schiffe haben. */
  beginne(x: number, z: number, gegend: Gegend): boolean {
    const [mi, mj] = [Math.floor(x / SCHIFFSFELD_M), Math.floor(z / SCHIFFSFELD_M)];
    for (const [di, dj] of VON_INNEN) {
      const bi = mi + di;
      const bj = mj + dj;
      if (this.felder.has(zellSchluessel(bi, bj)) || !gegend.klassenBlock(bi, bj)) continue;
      this.raeumeFerne(mi, mj);
      this.suche = this.stelleFeldSchiffe(gegend, bi, bj);
      return true;
    }
    return false;
  }

  /** Eine Scheibe der Suche; false, wenn keine läuft. */
  baue(): boolean {
    if (!this.suche) return false;
    if (this.suche.next().done) this.suche = undefined;
    return true;
  }

  private *stelleFeldSchiffe(gegend: Gegend, bi: number, bj: number): Generator<void, void> {
    const schiffe = yield* sucheFeldschiffe(weltModell3d, gegend, bi, bj);
    const bilder = new Bahnbilder();
    this.felder.set(zellSchluessel(bi, bj), { bi, bj, bilder });
    if (schiffe.length > 0) bilder.zeige(schiffe.map(schiffsbild));
  }
}
