// Reisende auf dem Weg zu ihrem Platz. Sie kommen den Bahnsteig entlang, von dort, wo gerade niemand hinsieht.
import type { Bahnbild } from "../bahn/bahnbilder.ts";
import { buendel, setzeStuecke } from "../bilder/bildbuendel.ts";
import { bildNummer } from "../bilder/bildtafel.ts";
import type { Blickfrage } from "../bilder/vorAugen.ts";
import { holeGleisPunkt, SCHIENENOBERKANTE } from "../gleis/linie.ts";
import { liegtBahnsteig } from "./steigplatz.ts";

export const STEHT_M = SCHIENENOBERKANTE - 0.06;

const HOECHSTENS = 10;
const TEMPO_MS = 1.3;
const SUCHE_ALLE_M = 5;
const WEITESTER_WEG_M = 220;
/** Mit jedem Schritt hebt und senkt sich, wer geht. */
const SCHRITT_M = 0.7;
const HUB_M = 0.04;
const ZUR_KAMERA = [99];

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

  get anzahl(): number {
    return this.gehende.length;
  }

  hat(figur: Steigfigur): boolean {
    return this.gehende.some((einer) => einer.figur === figur);
  }

  /** Der nächste Ort am selben Bahnsteig, den niemand sieht. */
  private beginn({ s, quer }: Steigfigur, siehtMan: Blickfrage): number | undefined {
    const offen = [true, true];
    for (let m = SUCHE_ALLE_M; m <= WEITESTER_WEG_M; m += SUCHE_ALLE_M) {
      for (const [k, hier] of [s - m, s + m].entries()) {
        offen[k] &&= liegtBahnsteig(hier, Math.sign(quer));
        if (!offen[k]) continue;
        const { x, z, h } = holeGleisPunkt(hier, quer);
        if (!siehtMan(x, h, z)) return hier;
      }
    }
    return undefined;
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
      const { x, z, h } = holeGleisPunkt(einer.s, figur.quer);
      [stueck[0], stueck[1], stueck[2], stueck[4]] = [x, h + STEHT_M, z, figur.ton];
      stueck[1] += HUB_M * Math.abs(Math.sin((Math.PI * einer.s) / SCHRITT_M));
      einer.griffe = setzeStuecke(nr, stueck, ZUR_KAMERA);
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
