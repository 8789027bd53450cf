// Womit auf einer Kachel gepflanzt und gebaut wird: Bilder von Bäumen und Körper von Häusern, als Zahlenreihen.
import { streu } from "../gegend/gelaendeform";
import type { Vorplatz, Weltmodell } from "../welttypen";

export interface Bewuchs {
  /** je Bild sechs Zahlen: x, Höhe, z ab der Kachelecke, Größe in m, Ton, Bildart */
  bilder: Float32Array;
  /** je Haus acht Zahlen: x, Höhe, z ab der Kachelecke, Breite, Höhe, Tiefe in m, Drehung, Farbe + 10 × Art */
  haeuser: Float32Array;
}

export const BILD_ZAHLEN = 6;
export const HAUS_ZAHLEN = 8;

/** Bildarten; von Laub- und Nadelbäumen gibt es mehrere Wüchse. */
export const BILDART = { laub: 0, nadel: 4, busch: 7, garbe: 8 } as const;
export const LAUBARTEN = 4;
export const NADELARTEN = 3;
export const HAUSART = { haus: 0, kirche: 1 } as const;
export const HAUSFARBEN = 6;

export const leererBewuchs = (): Bewuchs => ({ bilder: new Float32Array(0), haeuser: new Float32Array(0) });

const FREI_AM_WASSER_M = 5;
/** So weit vom Gleis kann noch ein Empfangsgebäude stehen. */
const VORPLATZ_BIS_M = 75;

export class Pflanzer {
  readonly bilder: number[] = [];
  readonly haeuser: number[] = [];
  /** Abstand zum Gleis bei der letzten Frage an `frei` */
  gleisM = 0;
  private readonly vorplaetze: readonly Vorplatz[];

  constructor(
    private readonly welt: Weltmodell,
    readonly x0: number,
    readonly z0: number,
    readonly weite: number,
    readonly dichte: number,
  ) {
    this.vorplaetze = welt.netzEmpfang(x0, z0, x0 + weite, z0 + weite);
  }

  private amBahnhof(x: number, z: number, rand: number): boolean {
    return this.vorplaetze.some((platz) => {
      const dx = x - platz.x;
      const dz = z - platz.z;
      const laengs = Math.abs(dx * platz.tx + dz * platz.tz);
      return laengs < platz.lang + rand && Math.abs(dz * platz.tx - dx * platz.tz) < platz.tief + rand;
    });
  }

  /** Läuft ein festes Raster der Welt ab, soweit es in die Kachel fällt; der Punkt ist in seiner Zelle verschoben. */
  raster(schritt: number, saat: number, tu: (x: number, z: number, i: number, j: number) => void): void {
    const { x0, z0, weite } = this;
    for (let j = Math.floor(z0 / schritt); j * schritt < z0 + weite; j++) {
      for (let i = Math.floor(x0 / schritt); i * schritt < x0 + weite; i++) {
        const x = (i + 0.15 + 0.7 * streu(i, j, saat)) * schritt;
        const z = (j + 0.15 + 0.7 * streu(i, j, saat + 1)) * schritt;
        if (x >= x0 && z >= z0 && x < x0 + weite && z < z0 + weite) tu(x, z, i, j);
      }
    }
  }

  /** Trocken, neben dem Bahnhof und weit genug vom Gleis? Was mehr Abstand zum Gleis will, ist auch selbst breiter. */
  frei(x: number, z: number, vomGleis: number): boolean {
    const { welt } = this;
    this.gleisM = welt.amGleis(x, z).d;
    if (this.gleisM < vomGleis || welt.wasserKante(x, z) > -FREI_AM_WASSER_M) return false;
    if (this.gleisM < VORPLATZ_BIS_M && this.amBahnhof(x, z, vomGleis * 0.3)) return false;
    const ufer = welt.G?.uferBei(x, z);
    return !ufer || ufer.abstand > FREI_AM_WASSER_M;
  }

  setze(x: number, z: number, art: number, groesse: number, ton: number): void {
    const h = this.welt.hoehe(x, z).h;
    this.bilder.push(x - this.x0, h - 0.3, z - this.z0, groesse, ton, art);
  }

  baum(x: number, z: number, i: number, j: number, groesse: number, nadel: boolean): void {
    const wuchs = streu(i, j, 24);
    const art = nadel ? BILDART.nadel + Math.floor(wuchs * NADELARTEN) : BILDART.laub + Math.floor(wuchs * LAUBARTEN);
    this.setze(x, z, art, groesse * (0.68 + 0.62 * streu(i, j, 25)), 0.9 + 0.2 * streu(i, j, 26));
  }
}
