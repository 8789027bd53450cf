// Dampf und Rauch aus dem Schlot: weiche Ballen, die stehen bleiben, während der Zug darunter wegfährt.
import { SCHLAEGE_JE_UMDREHUNG } from "../../../zeichnen/wagen/szene/rauch.ts";
import type { Blick } from "./blick.ts";
import { streue } from "./welle.ts";

/**
 * Keeps a fixed pool of steam puffs and paints them over the picture with one soft, pre-rendered
 * sprite. Each step first ages, drifts and lifts the whole pool, then adds the wheel beats due in
 * that step and releases one puff for each full beat. A puff stores its place in metres along the
 * track, so the train runs on while the puff stays behind. Painting changes nothing in the pool;
 * it turns age into size and opacity and skips puffs whose time is up.
 */
interface Ballen {
  m: number;
  hochM: number;
  alterS: number;
  dauerS: number;
  radiusM: number;
  steigt: number;
  dicht: number;
}

/**
 * The pool is a ring. At the top rate of 11 puffs a second a slot comes round again after about
 * 5.5 s, when even a long-lived puff has mostly faded.
 */
const HOECHSTENS = 60;

interface Schlotstand {
  /** Mündung auf der Strecke und über der Schiene */
  m: number;
  hochM: number;
  /** 0 Leerlauf bis 1 volle Arbeit */
  arbeit: number;
  feuer: boolean;
  tempoMs: number;
  treibradM: number;
  gegenwindMs: number;
}

const BALLEN_PX = 64;

/** Ein weicher Ballen aus mehreren Kuppen: am Rand zart, in der Mitte dicht */
function zeichneBallen(farbe: string): HTMLCanvasElement {
  const leinwand = document.createElement("canvas");
  leinwand.width = leinwand.height = BALLEN_PX;
  const stift = leinwand.getContext("2d");
  if (!stift) return leinwand;
  const mitte = BALLEN_PX / 2;
  for (const [dx, dy, r] of [
    [0, 0, 0.66],
    [-0.34, 0.12, 0.5],
    [0.34, 0.08, 0.52],
    [-0.08, -0.32, 0.5],
    [0.18, 0.32, 0.42],
  ]) {
    // The table holds fractions of half the tile. With a centre of 32 px, the second lobe sits at
    // x 21.12, y 35.84 with radius 16, still inside the tile.
    const [x, y, radius] = [mitte * (1 + dx), mitte * (1 + dy), mitte * r];
    const weich = stift.createRadialGradient(x, y, radius * 0.45, x, y, radius);
    weich.addColorStop(0, farbe);
    // Needs a colour in function notation: the closing bracket is swapped for an alpha of 0, so
    // the edge fades within the same hue.
    weich.addColorStop(1, farbe.replace(")", " / 0)"));
    stift.fillStyle = weich;
    stift.fillRect(0, 0, BALLEN_PX, BALLEN_PX);
  }
  return leinwand;
}

export class Dampf {
  #bild: { farbe: string; leinwand: HTMLCanvasElement } | undefined;
  /**
   * An age of 1 against a duration of 0 marks a slot as expired, so unused puffs are never
   * painted.
   */
  readonly #ballen: Ballen[] = Array.from({ length: HOECHSTENS }, () => ({
    m: 0,
    hochM: 0,
    alterS: 1,
    dauerS: 0,
    radiusM: 0,
    steigt: 0,
    dicht: 0,
  }));
  #naechster = 0;
  #schlag = 0;
  #nr = 0;

  laufe(dtS: number, stand: Schlotstand): void {
    const { tempoMs, treibradM, arbeit, feuer, gegenwindMs } = stand;
    for (const ballen of this.#ballen) {
      ballen.alterS += dtS;
      // The wind takes hold over the first half second: at an age of 0.25 s a puff drifts at half
      // the wind speed.
      ballen.m -= gegenwindMs * dtS * Math.min(1, ballen.alterS * 2);
      ballen.hochM += ballen.steigt * dtS;
      ballen.steigt *= 1 - 0.9 * dtS;
    }
    if (!feuer) return;
    // Schnell fahrende Loks stoßen so dicht aus, dass ein Band daraus wird.
    const jeS = Math.min(11, (Math.abs(tempoMs) / (2 * Math.PI * treibradM)) * SCHLAEGE_JE_UMDREHUNG);
    this.#schlag += dtS * (arbeit > 0.03 ? Math.max(1.5, jeS) : 0.9);
    while (this.#schlag >= 1) {
      this.#schlag--;
      this.#stosse(stand, arbeit);
    }
  }

  #stosse({ m, hochM }: Schlotstand, arbeit: number): void {
    const ballen = this.#ballen[this.#naechster];
    this.#naechster = (this.#naechster + 1) % HOECHSTENS;
    const zufall = streue(this.#nr++, 91);
    ballen.m = m;
    ballen.hochM = hochM + 0.2;
    ballen.alterS = 0;
    ballen.dauerS = arbeit > 0.03 ? 3.2 + 2.4 * arbeit + zufall : 2.2;
    ballen.radiusM = 0.3 + 0.55 * arbeit + 0.15 * zufall;
    ballen.steigt = 1.6 + 3.2 * arbeit + 0.6 * zufall;
    ballen.dicht = arbeit > 0.03 ? 0.48 + 0.3 * arbeit : 0.26;
  }

  male({ stift, pxJeM, schieneY, spitzeX, spitzeM, stimmung, breite }: Blick): void {
    const farbe = stimmung.farbe.dampf;
    if (this.#bild?.farbe !== farbe) this.#bild = { farbe, leinwand: zeichneBallen(farbe) };
    const { leinwand } = this.#bild;
    for (const { m, hochM, alterS, dauerS, radiusM, dicht } of this.#ballen) {
      if (alterS >= dauerS) continue;
      const t = alterS / dauerS;
      // The square root makes a puff swell fast at first: with radiusM 0.5 it starts at 0.65 m and
      // ends near 3.1 m.
      const r = (radiusM * 1.3 + 2.7 * Math.sqrt(t) * (0.4 + radiusM)) * pxJeM;
      const x = spitzeX + (m - spitzeM) * pxJeM;
      if (x < -2 * r || x > breite + 2 * r) continue;
      stift.globalAlpha = dicht * Math.min(1, alterS * 9) * (1 - t) ** 1.1;
      const [weit, hoch] = [r * (1 + 0.5 * t), r * (1 - 0.15 * t)];
      stift.drawImage(leinwand, x - weit, schieneY - hochM * pxJeM - hoch, 2 * weit, 2 * hoch);
    }
    stift.globalAlpha = 1;
  }
}
