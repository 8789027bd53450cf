import { KACHEL_M, RASTER_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";

const RAND = 8;
const PUNKTE = KACHEL_M / RASTER_M + 2 * RAND + 1;

/** Eine teure Größe auf den Ecken des Bodens um eine Kachel; jede Ecke wird höchstens einmal gefragt. */
export class Kachelgitter {
  private readonly werte = new Float64Array(PUNKTE * PUNKTE).fill(Number.NaN);

  constructor(
    private readonly x0: number,
    private readonly z0: number,
    private readonly genau: (x: number, z: number) => number,
  ) {}

  private ecke(c: number, r: number): number {
    const k = (r + RAND) * PUNKTE + c + RAND;
    if (Number.isNaN(this.werte[k])) this.werte[k] = this.genau(this.x0 + c * RASTER_M, this.z0 + r * RASTER_M);
    return this.werte[k];
  }

  /** Auf denselben Dreiecken wie der Boden. Unterscheiden sich ihre Ecken um mehr als `sprung`, gilt der genaue Wert. */
  bei(x: number, z: number, sprung = Infinity): number {
    const c = Math.floor((x - this.x0) / RASTER_M);
    const r = Math.floor((z - this.z0) / RASTER_M);
    if (Math.min(c, r) < -RAND || Math.max(c, r) >= PUNKTE - RAND - 1) return this.genau(x, z);
    const u = (x - this.x0) / RASTER_M - c;
    const v = (z - this.z0) / RASTER_M - r;
    const vorn = u + v <= 1;
    const spitze = vorn ? this.ecke(c, r) : this.ecke(c + 1, r + 1);
    const rechts = this.ecke(c + 1, r) - spitze;
    const unten = this.ecke(c, r + 1) - spitze;
    if (Math.abs(rechts) > sprung || Math.abs(unten) > sprung) return this.genau(x, z);
    return spitze + (vorn ? rechts * u + unten * v : rechts * (1 - v) + unten * (1 - u));
  }

  /** Wie steil das Dreieck unter dem Punkt liegt, in Metern je Meter. */
  steigung(x: number, z: number): number {
    const c = Math.floor((x - this.x0) / RASTER_M);
    const r = Math.floor((z - this.z0) / RASTER_M);
    if (Math.min(c, r) < -RAND || Math.max(c, r) >= PUNKTE - RAND - 1) return 0;
    const vorn = (x - this.x0) / RASTER_M - c + (z - this.z0) / RASTER_M - r <= 1;
    const spitze = vorn ? this.ecke(c, r) : this.ecke(c + 1, r + 1);
    return Math.hypot(this.ecke(c + 1, r) - spitze, this.ecke(c, r + 1) - spitze) / RASTER_M;
  }
}
