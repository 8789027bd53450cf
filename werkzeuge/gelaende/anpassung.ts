// Verteilt Höhenfehler einzelner Punkte auf den Boden ringsum.
import { NAH_KACHEL_M, NAH_SCHRITT_M } from "../../src/welt/gegend/gelaendekacheln.ts";
import { glatt } from "../../src/welt/glatt.ts";
import { type Boden, ZEILE } from "./boden.ts";

export class Anpassung {
  /** Je Kachel "i_j" Zeilen aus x, z, Fehler und Gewicht */
  private readonly punkte = new Map<string, number[]>();

  constructor(private readonly weite: number) {}

  /** Um `fehler` soll der Boden hier steigen; ein Punkt ohne Fehler hält ihn fest. */
  lege(x: number, z: number, fehler: number, gewicht = 1): void {
    const kachel = (m: number) => Math.floor(m / NAH_KACHEL_M);
    // Jede Kachel in Reichweite bekommt den Punkt: So rechnen Nachbarn an ihrer Kante dasselbe.
    for (let i = kachel(x - this.weite); i <= kachel(x + this.weite); i++) {
      for (let j = kachel(z - this.weite); j <= kachel(z + this.weite); j++) {
        const liste = this.punkte.get(`${i}_${j}`);
        if (liste) liste.push(x, z, fehler, gewicht);
        else this.punkte.set(`${i}_${j}`, [x, z, fehler, gewicht]);
      }
    }
  }

  forme(boden: Pick<Boden, "kachel">): void {
    const r = this.weite / NAH_SCHRITT_M;
    const [summen, gewichte, naehe] = [0, 1, 2].map(() => new Float64Array(ZEILE * ZEILE));
    for (const [name, liste] of this.punkte) {
      const [i, j] = name.split("_").map(Number);
      const { x0, z0, werte } = boden.kachel(i, j);
      for (const feld of [summen, gewichte, naehe]) feld.fill(0);
      for (let n = 0; n < liste.length; n += 4) {
        const u = (liste[n] - x0) / NAH_SCHRITT_M;
        const v = (liste[n + 1] - z0) / NAH_SCHRITT_M;
        for (let b = Math.max(0, Math.ceil(v - r)); b <= Math.min(ZEILE - 1, v + r); b++) {
          for (let a = Math.max(0, Math.ceil(u - r)); a <= Math.min(ZEILE - 1, u + r); a++) {
            const q = 1 - ((a - u) ** 2 + (b - v) ** 2) / (r * r);
            if (q <= 0) continue;
            const k = q * q;
            const c = b * ZEILE + a;
            summen[c] += k * k * liste[n + 3] * liste[n + 2];
            gewichte[c] += k * k * liste[n + 3];
            if (k > naehe[c]) naehe[c] = k;
          }
        }
      }
      for (let c = 0; c < werte.length; c++)
        if (gewichte[c] > 0) werte[c] += (summen[c] / gewichte[c]) * glatt(0, 0.85, naehe[c]);
    }
  }
}
