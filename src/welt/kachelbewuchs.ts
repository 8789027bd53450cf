// Was auf einer Kachel wächst und steht: Bäume, Hecken, Garben, Häuser und Kirchen. Alles folgt aus der Lage,
// darum steht nach dem Neubau einer Kachel jeder Baum wieder an seinem Platz.
import { feldBei, KORN_UNTER } from "./feldmuster";
import type { Gegend } from "./gegend";
import { stufe as glatt, streu } from "./gelaendeform";
import { LANDKLASSE, orteNahe, ortRadius, wertRauschen } from "./landklassen";
import type { Weltmodell } from "./welttypen";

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

/** Abstand der Bäume im Wald je Kachelstufe; ferne stehen lockerer und sind größer. */
const WALDRASTER_M = [8.5, 14] as const;
const WALDGROESSE_M = [13, 16] as const;
/** Straßen liegen auf jeder vierten Spalte und fünften Zeile; der Bodenshader malt sie dorthin. */
export const HAUSRASTER_M = 25.6;
export const STRASSEN_SPALTE = 4;
export const STRASSEN_ZEILE = 5;
const GARBEN_BIS_GLEIS_M = 420;

const FREI_UM_GLEIS_M = 15;
const FREI_AM_WASSER_M = 5;

class Pflanzer {
  readonly bilder: number[] = [];
  readonly haeuser: number[] = [];

  constructor(
    private readonly welt: Weltmodell,
    readonly x0: number,
    readonly z0: number,
    readonly weite: number,
    readonly dichte: number,
  ) {}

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

  /** Trocken und weit genug vom Gleis? */
  frei(x: number, z: number, vomGleis: number): boolean {
    const { welt } = this;
    if (welt.amGleis(x, z).d < vomGleis || welt.wasserKante(x, z) > -FREI_AM_WASSER_M) return false;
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

/** In der Höhe und in Gruppen stehen Nadelbäume, im warmen Tal Laub. */
function nadelig(x: number, z: number, h: number, i: number, j: number): boolean {
  const gruppe = wertRauschen(x / 190 + 11, z / 190 + 5);
  return 0.35 * streu(i, j, 23) + 0.65 * gruppe < 0.24 + 0.62 * glatt(350, 1150, h);
}

/** Wie dicht am Punkt gebaut ist, und der Halbmesser des Ortes. */
function siedlung(gegend: Gegend, x: number, z: number): { dicht: number; radius: number } {
  let dicht = 0.3;
  let radius = 150;
  for (const ort of orteNahe(gegend, x, z)) {
    const r = ortRadius(ort);
    const nah = 1 - Math.hypot(ort[0] - x, ort[1] - z) / (r * 1.25);
    if (nah <= 0) continue;
    dicht = Math.max(dicht, 0.35 + 0.65 * nah);
    radius = Math.max(radius, r * (0.4 + nah));
  }
  return { dicht, radius };
}

function baueOrt(p: Pflanzer, gegend: Gegend, welt: Weltmodell): void {
  p.raster(HAUSRASTER_M, 31, (x, z, i, j) => {
    if (gegend.klasse(x, z) !== LANDKLASSE.ort) return;
    if (i % STRASSEN_SPALTE === 0 || j % STRASSEN_ZEILE === 0) return;
    const { dicht, radius } = siedlung(gegend, x, z);
    if (streu(i, j, 33) > 0.2 + dicht * 1.1) {
      if (streu(i, j, 34) < 0.75 && p.frei(x, z, 20)) p.baum(x, z, i, j, 9, false);
      return;
    }
    if (!p.frei(x, z, 24)) return;
    const h = welt.hoehe(x, z).h;
    const hx = welt.hoehe(x + 9, z).h;
    const hz = welt.hoehe(x, z + 9).h;
    if (Math.abs(hx - h) > 3 || Math.abs(hz - h) > 3) return;
    const gross = radius > 520 && dicht > 0.55 && streu(i, j, 35) < 0.85;
    const breite = gross ? 15 + 7 * streu(i, j, 36) : 10 + 4 * streu(i, j, 36);
    const wand = gross ? 9.5 + 4 * streu(i >> 1, j >> 1, 37) : 4.8 + 1.4 * streu(i, j, 37);
    // Ganze Viertel folgen einer Richtung.
    const viertel = streu(i >> 3, j >> 3, 38);
    const drehung = viertel * 1.2 + (streu(i >> 1, j >> 1, 39) < 0.5 ? 0 : Math.PI / 2) + 0.1 * streu(i, j, 40);
    const farbe = Math.floor(streu(i, j, 41) * HAUSFARBEN);
    p.haeuser.push(x - p.x0, Math.min(h, hx, hz) - 0.5, z - p.z0, breite, wand, gross ? 12 : 8.5, drehung, farbe);
  });
}

function baueKirchen(p: Pflanzer, gegend: Gegend, welt: Weltmodell): void {
  for (const ort of gegend.orte) {
    const r = ortRadius(ort);
    if (r < 110) continue;
    const winkel = streu(Math.round(ort[0]), Math.round(ort[1]), 42) * 2 * Math.PI;
    const x = ort[0] + Math.cos(winkel) * r * 0.35;
    const z = ort[1] + Math.sin(winkel) * r * 0.35;
    if (x < p.x0 || z < p.z0 || x >= p.x0 + p.weite || z >= p.z0 + p.weite || !p.frei(x, z, 45)) continue;
    const groesse = 0.85 + 0.5 * glatt(150, 900, r);
    const art = HAUSART.kirche * 10 + Math.floor(streu(Math.round(ort[0]), 7, 43) * HAUSFARBEN);
    p.haeuser.push(x - p.x0, welt.hoehe(x, z).h - 0.6, z - p.z0, 22 * groesse, 10 * groesse, 11 * groesse, winkel, art);
  }
}

/** Hecken und Büsche auf Feldgrenzen, Garben auf dem Korn. */
function bepflanzeFelder(p: Pflanzer, gegend: Gegend, welt: Weltmodell, stufe: number): void {
  const felder = (x: number, z: number) => {
    const klasse = gegend.klasse(x, z);
    return klasse === LANDKLASSE.acker || klasse === LANDKLASSE.wiese;
  };
  p.raster(stufe === 0 ? 4.6 : 8, 52, (x, z, i, j) => {
    const { rand, grenze } = feldBei(x, z);
    if (rand > 2.4 || streu(grenze, 3, 54) > 0.34 || streu(i, j, 55) > 0.72 * p.dichte) return;
    if (!felder(x, z) || !p.frei(x, z, FREI_UM_GLEIS_M)) return;
    if (streu(i, j, 56) < 0.09) p.baum(x, z, i, j, 10.5, false);
    else p.setze(x, z, BILDART.busch, 2 + 2.2 * streu(i, j, 57), 0.88 + 0.24 * streu(i, j, 58));
  });
  if (stufe > 0) return;
  p.raster(9, 91, (x, z, i, j) => {
    const feld = feldBei(x, z);
    if (feld.art > KORN_UNTER || feld.rand < 3 || gegend.klasse(x, z) !== LANDKLASSE.acker) return;
    const gleisM = welt.amGleis(x, z).d;
    if (gleisM > GARBEN_BIS_GLEIS_M || gleisM < 18 || !p.frei(x, z, 18)) return;
    p.setze(x, z, BILDART.garbe, 1.5 + 0.3 * streu(i, j, 94), 0.92 + 0.16 * streu(i, j, 95));
  });
}

export function bepflanze(
  welt: Weltmodell,
  x0: number,
  z0: number,
  weite: number,
  stufe: number,
  dichte: number,
): Bewuchs {
  const p = new Pflanzer(welt, x0, z0, weite, dichte);
  const gegend = welt.G;
  const klasse = (x: number, z: number) => {
    if (!gegend) return welt.waldig(x, z) > 0.7 ? LANDKLASSE.wald : LANDKLASSE.wiese;
    return gegend.klasseRoh(x, z) === 255 ? LANDKLASSE.wiese : gegend.klasse(x, z);
  };
  p.raster(WALDRASTER_M[stufe], 21, (x, z, i, j) => {
    const art = klasse(x, z);
    const wald = art === LANDKLASSE.wald;
    const einzeln = art === LANDKLASSE.saum ? 0.12 : art === LANDKLASSE.wiese || art === LANDKLASSE.acker ? 0.007 : 0;
    if (streu(i, j, 27) > (wald ? p.dichte : einzeln * (stufe === 0 ? 1 : 2.2))) return;
    if (!p.frei(x, z, FREI_UM_GLEIS_M)) return;
    const h = welt.welle(x, z);
    const groesse = WALDGROESSE_M[stufe] * (1 - 0.45 * glatt(1400, 1950, h)) * (wald ? 1 : 0.75);
    p.baum(x, z, i, j, groesse, wald ? nadelig(x, z, h, i, j) : h > 1200);
  });
  if (gegend) {
    baueOrt(p, gegend, welt);
    bepflanzeFelder(p, gegend, welt, stufe);
    baueKirchen(p, gegend, welt);
  }
  return { bilder: Float32Array.from(p.bilder), haeuser: Float32Array.from(p.haeuser) };
}
