// Wo es nahe Kacheln gibt: so weit um jedes Gleis, wie man vom Zug aus Einzelheiten sieht.
import { NAH_KACHEL_M } from "../../src/welt/gegend/gelaendekacheln.ts";
import { zellSchluessel } from "../../src/welt/zellen.ts";
import { Gitter } from "./gitter.ts";
import type { Trasse } from "./gleisraster.ts";
import { abstandZu } from "./rasterabstand.ts";

const SICHT_M = 12_000;
const ZELLE_M = 800;

export type Kachelnummer = readonly [i: number, j: number];

export class Kachelwahl {
  readonly kacheln: Kachelnummer[] = [];
  /** Meter bis zum nächsten Gleis; das Gitter umfasst alle Kacheln. */
  readonly ferne: Gitter;
  private readonly gewaehlt = new Set<number>();

  constructor(trassen: readonly Trasse[]) {
    const grenze = (achse: "x" | "z", seite: 1 | -1) => {
      // Multiplying by seite lets one maximum serve both sides. An outermost value of 3.2 tiles
      // becomes 6, or -6 on the negative side: rounded outward plus two tiles of margin.
      const aussen = Math.max(...trassen.map((trasse) => seite * trasse[achse][0]));
      return seite * (Math.ceil(aussen / NAH_KACHEL_M) + 2) * NAH_KACHEL_M;
    };
    const [x0, z0] = [grenze("x", -1), grenze("z", -1)];
    const ferne = new Gitter(x0, z0, ZELLE_M, (grenze("x", 1) - x0) / ZELLE_M, (grenze("z", 1) - z0) / ZELLE_M);
    const gleis = new Uint8Array(ferne.werte.length);
    // Every tenth point is enough: at about 20 m spacing that is a mark every 200 m, well below
    // the cell size.
    for (const { x, z } of trassen) for (let k = 0; k < x.length; k += 10) gleis[ferne.zelle(x[k], z[k])] = 1;
    this.ferne = ferne.neben(abstandZu(gleis, 1, ferne.breite).map((zellen) => zellen * ZELLE_M));
    for (const [zelle, meter] of this.ferne.werte.entries()) {
      const [x, z] = [ferne.zellenX(zelle), ferne.zellenZ(zelle)];
      // Many grid points share a tile, so hat keeps it from being listed twice. One point within
      // SICHT_M is enough to choose the whole tile.
      if (meter > SICHT_M || this.hat(x, z)) continue;
      const nummer = [Math.floor(x / NAH_KACHEL_M), Math.floor(z / NAH_KACHEL_M)] as const;
      this.gewaehlt.add(zellSchluessel(...nummer));
      this.kacheln.push(nummer);
    }
    // The scan runs row by row along z; sorting puts i first, then j.
    this.kacheln.sort((a, b) => a[0] - b[0] || a[1] - b[1]);
  }

  /**
   * Must floor exactly as the constructor does when it fills gewaehlt, also for negative
   * coordinates.
   */
  hat(x: number, z: number): boolean {
    return this.gewaehlt.has(zellSchluessel(Math.floor(x / NAH_KACHEL_M), Math.floor(z / NAH_KACHEL_M)));
  }
}
