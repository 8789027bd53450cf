// Reisende auf dem Weg zu ihrem Platz. Sie kommen den Bahnsteig entlang, von dort, wo gerade niemand hinsieht.
import { MathUtils } from "three";
import type { Bahnbild } from "../bahn/bahnbilder.ts";
import { buendel, setzeStuecke } from "../bilder/bildbuendel.ts";
import { bildNummer } from "../bilder/bildtafel.ts";
import type { Blickfrage } from "../bilder/vorAugen.ts";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { type Gleispunkt, holeGleisPunkt, SCHIENENOBERKANTE } from "../gleis/linie.ts";
import { betthoehe } from "../gleis/schotterbett.ts";
import { SPURMITTE_M } from "./spur.ts";
import { bahnsteigAufBruecke, liegtBahnsteig } from "./steigplatz.ts";

export const STEHT_M = SCHIENENOBERKANTE - 0.06;

const HOECHSTENS = 10;
const TEMPO_MS = 1.3;
const SUCHE_ALLE_M = 5;
const WEITESTER_WEG_M = 220;
/** Mit jedem Schritt hebt und senkt sich, wer geht. */
const SCHRITT_M = 0.7;
const HUB_M = 0.04;
/** So weit vor dem Bahnsteig beginnt der Weg hinauf. */
const AUFGANG_M = 1;

export interface Steigfigur extends Bahnbild {
  ton: number;
  /** ihr Platz an der Spur */
  s: number;
  quer: number;
}

interface Gehender {
  figur: Steigfigur;
  nr: number;
  s: number;
  griffe: number[];
}

const stueck = [0, 0, 0, 1, 1];

/** Alle Fragen gelten der Linie, die gerade gilt. */
export class Ankommende {
  private gehende: Gehender[] = [];

  /** `steigBisM`: so weit reicht der Bahnsteig vom Ort */
  constructor(private readonly steigBisM: number) {}

  get anzahl(): number {
    return this.gehende.length;
  }

  hat(figur: Steigfigur): boolean {
    return this.gehende.some((einer) => einer.figur === figur);
  }

  private davorM(s: number): number {
    return Math.max(0, Math.abs(s - SPURMITTE_M) - this.steigBisM);
  }

  /** Der nächste Ort am selben Bahnsteig oder davor, den niemand sieht. Davor ist auf einer Brücke kein Platz. */
  private beginn({ s, quer }: Steigfigur, siehtMan: Blickfrage): number | undefined {
    const offen = [true, true];
    for (let m = SUCHE_ALLE_M; m <= WEITESTER_WEG_M; m += SUCHE_ALLE_M) {
      for (const [k, hier] of [s - m, s + m].entries()) {
        offen[k] &&= liegtBahnsteig(hier, Math.sign(quer)) && (this.davorM(hier) === 0 || !bahnsteigAufBruecke(hier));
        if (!offen[k]) continue;
        const { x, z, h } = holeGleisPunkt(hier, quer);
        if (!siehtMan(x, h, z)) return hier;
      }
    }
    return undefined;
  }

  /** Auf dem Bahnsteig oder, ehe jemand ihn erreicht, auf dem Boden davor */
  private tritthoehe(s: number, quer: number, { x, z, h }: Gleispunkt): number {
    const davorM = this.davorM(s);
    if (davorM === 0) return h + STEHT_M;
    const boden = Math.max(hoeheRaster(x, z), h + betthoehe(quer));
    return MathUtils.lerp(h + STEHT_M, boden, Math.min(1, davorM / AUFGANG_M));
  }

  schicke(figur: Steigfigur, siehtMan: Blickfrage): void {
    const nr = bildNummer(figur.name);
    const s = this.gehende.length < HOECHSTENS && nr >= 0 ? this.beginn(figur, siehtMan) : undefined;
    if (s !== undefined) this.gehende.push({ figur, nr, s, griffe: [] });
  }

  /** Gibt, wer eben angekommen ist. */
  gehe(dt: number): Steigfigur[] {
    const da: Steigfigur[] = [];
    for (const einer of this.gehende) {
      const { figur, nr } = einer;
      const weg = figur.s - einer.s;
      buendel[nr]?.frei_(einer.griffe);
      if (Math.abs(weg) <= TEMPO_MS * dt) {
        da.push(figur);
        continue;
      }
      einer.s += Math.sign(weg) * TEMPO_MS * dt;
      const punkt = holeGleisPunkt(einer.s, figur.quer);
      [stueck[0], stueck[2], stueck[4]] = [punkt.x, punkt.z, figur.ton];
      stueck[1] = this.tritthoehe(einer.s, figur.quer, punkt);
      stueck[1] += HUB_M * Math.abs(Math.sin((Math.PI * einer.s) / SCHRITT_M));
      einer.griffe = setzeStuecke(nr, stueck);
    }
    if (da.length > 0) this.gehende = this.gehende.filter(({ figur }) => !da.includes(figur));
    return da;
  }

  /** Wer nicht mehr erwartet wird, ist eingestiegen. */
  behalte(bleibt: (figur: Steigfigur) => boolean): void {
    for (const { figur, nr, griffe } of this.gehende) if (!bleibt(figur)) buendel[nr]?.frei_(griffe);
    this.gehende = this.gehende.filter(({ figur }) => bleibt(figur));
  }
}
