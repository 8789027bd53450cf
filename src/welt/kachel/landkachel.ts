// Eine Kachel Land: Höhengitter mit allem, was der Boden zum Zeichnen braucht, und was darauf wächst und steht.
// Stufe 0 misst 400 m, jede weitere doppelt so viel; alle haben gleich viele Maschen.
import type { Gegend } from "../gegend/gegend";
import { streu } from "../gegend/gelaendeform";
import { glatt } from "../glatt";
import { LANDKLASSE, wertRauschen } from "../land/landklassen";
import type { Weltmodell } from "../welttypen";
import { bepflanze } from "./kachelbewuchs";
import { type Bewuchs, leererBewuchs } from "./pflanzer";

export const KACHEL_M = 400;
export const KACHEL_MASCHEN = 40;
/** Kacheln bis zu dieser Stufe kennen Gleise, Flüsse und Landklassen und tragen Bäume und Häuser. */
export const STUFE_GENAU = 1;
/** Ab hier reicht die ferne Höhe. */
const STUFE_FERN = 5;
/** Nahe Wälder stehen dichter: dort sieht man zwischen die Stämme. */
const NAH_DICHTER = 1.9;

const PUNKTE = KACHEL_MASCHEN + 1;
const MIT_RAND = PUNKTE + 2;
const SCHUERZE_PUNKTE = 4 * PUNKTE;
export const KACHEL_ECKEN = PUNKTE * PUNKTE + SCHUERZE_PUNKTE;

const GLEIS_WEIT = 200;
const LICHTUNG_AB_M = 18;
const LICHTUNG_BIS_M = 40;

export interface Landkachel extends Bewuchs {
  i: number;
  j: number;
  stufe: number;
  /** x, Höhe, z je Ecke, ab der Kachelecke; hinten die Schürze gegen Nähte */
  lage: Float32Array;
  normale: Int8Array;
  /** Wald, Fels, Acker, Ort je 0 bis 255 */
  land: Uint8Array;
  /** Meter ins Wasser hinein (draußen negativ), Meter zum Gleis */
  saum: Float32Array;
  unten: number;
  oben: number;
}

export interface Kachelwahl {
  /** 0 bis 1: Anteil der Bäume, der bleibt */
  dichte: number;
  /** ob Bäume und Häuser dazugehören */
  bewuchs: boolean;
}

export const kachelweite = (stufe: number) => KACHEL_M * 2 ** stufe;

/** Land je Klasse: Wald, Fels, Acker, Ort. */
const LANDWERTE: Readonly<Record<number, readonly [number, number, number, number]>> = {
  [LANDKLASSE.wiese]: [0, 0, 0, 0],
  [LANDKLASSE.acker]: [0, 0, 255, 0],
  [LANDKLASSE.wald]: [255, 0, 0, 0],
  [LANDKLASSE.saum]: [70, 0, 0, 0],
  [LANDKLASSE.ort]: [0, 0, 0, 255],
  [LANDKLASSE.werk]: [0, 0, 0, 255],
  [LANDKLASSE.fels]: [0, 255, 0, 0],
  [LANDKLASSE.geroell]: [0, 190, 0, 0],
  [LANDKLASSE.firn]: [0, 190, 0, 0],
  [LANDKLASSE.wasser]: [0, 0, 0, 0],
  [LANDKLASSE.reben]: [60, 0, 255, 0],
  [LANDKLASSE.sturzplatten]: [0, 255, 0, 0],
  [LANDKLASSE.sturztruemmer]: [90, 120, 0, 0],
};

/** Land ohne Klassenraster: grober, aber nach denselben Regeln. */
function fernesLand(gegend: Gegend | null, x: number, z: number, h: number, steigung: number): number {
  const U = wertRauschen(x / 130 + 7, z / 130 + 3);
  if (steigung > 1.1 || h > 2400) return h > 2400 && steigung < 0.5 ? LANDKLASSE.geroell : LANDKLASSE.fels;
  const dichte = gegend ? gegend.wald(x, z) : 255;
  const waldig = dichte === 255 ? wertRauschen(x / 1900, z / 1900) + 0.5 * glatt(0.08, 0.4, steigung) : dichte / 3;
  if (h < 1850 && waldig > 0.25 + 0.6 * wertRauschen(x / 420 + 3.7, z / 420 + 1.3)) return LANDKLASSE.wald;
  return steigung < 0.12 && h < 1000 && U > 0.3 ? LANDKLASSE.acker : LANDKLASSE.wiese;
}

/** Aus der Ferne stehen Wipfel statt einzelner Bäume. */
const WIPFEL_M = 9;

interface Gelaendeprobe {
  h: number;
  gleis: number;
  /** Meter ins Wasser */
  kante: number;
}

function genaueProbe(welt: Weltmodell, x: number, z: number, masche: number, probe: Gelaendeprobe): void {
  const { h, d } = welt.hoehe(x, z);
  probe.h = h;
  probe.gleis = Math.min(GLEIS_WEIT, d);
  const ufer = welt.G?.uferBei(x, z);
  // Schmale Bäche verlören sich zwischen den Ecken: sie sind mindestens eine Masche breit.
  const [abstand, halb] = welt.wasserLage(x, z, h);
  const fluss = Math.abs(abstand) < 900 ? Math.max(halb, 0.42 * masche) - Math.abs(abstand) : -99;
  probe.kante = Math.min(60, Math.max(fluss, ufer ? -ufer.abstand : -99));
  if (ufer && ufer.abstand < 0) probe.h = Math.min(h, ufer.spiegel);
  const bett = welt.flussBett(x, z);
  // Das Wasser liegt als ebene Fläche auf seinem Bett.
  if (bett && bett.t > 0 && h < bett.s) probe.h = bett.s;
}

function fernesWasser(gegend: Gegend | null, x: number, z: number, weite: number): number {
  if (!gegend) return -99;
  const ufer = gegend.uferBei(x, z);
  if (ufer) return Math.max(-99, Math.min(60, -ufer.abstand));
  return gegend.hoeheDa(x, z) ? -99 : (gegend.fernWasser(x, z) - 0.5) * Math.min(120, weite / 100);
}

/**
 * Rechnet eine Kachel in Schritten: Wer sie auf der Seite baut, hält zwischen ihnen inne.
 * Das Gelände ringsum muss geladen sein.
 */
export function* erzeugeLandkachel(
  welt: Weltmodell,
  i: number,
  j: number,
  stufe: number,
  wahl: Kachelwahl,
): Generator<void, Landkachel> {
  const weite = kachelweite(stufe);
  const masche = weite / KACHEL_MASCHEN;
  const x0 = i * weite;
  const z0 = j * weite;
  const gegend = welt.G;
  const genau = stufe <= STUFE_GENAU;
  const hoehen = new Float32Array(MIT_RAND * MIT_RAND);
  const kanten = new Float32Array(PUNKTE * PUNKTE);
  const gleise = new Float32Array(PUNKTE * PUNKTE).fill(GLEIS_WEIT);
  const probe: Gelaendeprobe = { h: 0, gleis: 0, kante: 0 };

  const grob = (x: number, z: number): number => {
    if (!gegend) return welt.welle(x, z);
    if (stufe >= STUFE_FERN) return gegend.fernHoehe(x, z);
    // Formen, die feiner sind als die Masche, mitteln sich weg.
    const v = masche / 4;
    const summe =
      gegend.hoehe(x - v, z - v) + gegend.hoehe(x + v, z - v) + gegend.hoehe(x - v, z + v) + gegend.hoehe(x + v, z + v);
    return summe / 4;
  };

  for (let r = 0; r < MIT_RAND; r++) {
    const z = z0 + (r - 1) * masche;
    for (let c = 0; c < MIT_RAND; c++) {
      const x = x0 + (c - 1) * masche;
      const innen = r > 0 && c > 0 && r <= PUNKTE && c <= PUNKTE;
      const k = (r - 1) * PUNKTE + c - 1;
      if (genau) {
        genaueProbe(welt, x, z, masche, probe);
        hoehen[r * MIT_RAND + c] = probe.h;
        if (innen) {
          kanten[k] = probe.kante;
          gleise[k] = probe.gleis;
        }
      } else {
        hoehen[r * MIT_RAND + c] = grob(x, z);
        if (innen) kanten[k] = fernesWasser(gegend, x, z, weite);
      }
    }
    if (r % 8 === 7) yield;
  }

  const klassen = new Uint8Array(MIT_RAND * MIT_RAND);
  for (let r = 0; r < MIT_RAND; r++) {
    for (let c = 0; c < MIT_RAND; c++) {
      const x = x0 + (c - 1) * masche;
      const z = z0 + (r - 1) * masche;
      const m = r * MIT_RAND + c;
      if (genau && gegend && gegend.klasseRoh(x, z) !== 255) klassen[m] = gegend.klasse(x, z);
      else {
        const a = r === 0 ? m : m - MIT_RAND;
        const b = c === 0 ? m : m - 1;
        const steigung = Math.hypot(hoehen[a] - hoehen[a + MIT_RAND], hoehen[b] - hoehen[b + 1]) / masche;
        klassen[m] = fernesLand(gegend, x, z, hoehen[m], steigung);
      }
    }
    if (r % 8 === 7) yield;
  }
  const werte = [0, 0, 0, 0];
  /** Mittel der Nachbarn: die Grenzen werden weich, der Shader zieht sie wieder scharf, nur krummer. */
  const mittle = (m: number) => {
    werte.fill(0);
    for (let a = -1; a <= 1; a++) {
      for (let b = -1; b <= 1; b++) {
        const land = LANDWERTE[klassen[m + a * MIT_RAND + b]] ?? LANDWERTE[0];
        for (let k = 0; k < 4; k++) werte[k] += land[k] / 9;
      }
    }
  };

  const lage = new Float32Array(KACHEL_ECKEN * 3);
  const normale = new Int8Array(KACHEL_ECKEN * 4);
  const land = new Uint8Array(KACHEL_ECKEN * 4);
  const saum = new Float32Array(KACHEL_ECKEN * 2);
  let unten = Infinity;
  let oben = -Infinity;
  for (let r = 0; r < PUNKTE; r++) {
    for (let c = 0; c < PUNKTE; c++) {
      const k = r * PUNKTE + c;
      const m = (r + 1) * MIT_RAND + c + 1;
      const x = x0 + c * masche;
      const z = z0 + r * masche;
      const gx = (hoehen[m + 1] - hoehen[m - 1]) / (2 * masche);
      const gz = (hoehen[m + MIT_RAND] - hoehen[m - MIT_RAND]) / (2 * masche);
      const l = Math.hypot(gx, 1, gz);
      let h = hoehen[m];
      mittle(m);
      if (klassen[m] === LANDKLASSE.wald && stufe > 0 && gleise[k] > 30 && kanten[k] < -6) {
        const fein = streu(Math.round(x), Math.round(z), 5);
        h += WIPFEL_M * (genau ? 0.5 : 1) * (0.6 + 0.6 * fein);
      }
      lage[k * 3] = c * masche;
      lage[k * 3 + 1] = h;
      lage[k * 3 + 2] = r * masche;
      normale[k * 4] = (-gx / l) * 127;
      normale[k * 4 + 1] = 127 / l;
      normale[k * 4 + 2] = (-gz / l) * 127;
      // Neben dem Gleis ist der Wald gerodet.
      if (gleise[k] < LICHTUNG_BIS_M) werte[0] *= glatt(LICHTUNG_AB_M, LICHTUNG_BIS_M, gleise[k]);
      land.set(werte, k * 4);
      saum[k * 2] = kanten[k];
      saum[k * 2 + 1] = gleise[k];
      if (h < unten) unten = h;
      if (h > oben) oben = h;
    }
  }
  legeSchuerze(lage, normale, land, saum, masche);
  yield;

  const dichte = stufe === 0 ? Math.min(1, wahl.dichte * NAH_DICHTER) : wahl.dichte;
  const bewuchs = wahl.bewuchs && genau ? bepflanze(welt, x0, z0, weite, stufe, dichte) : leererBewuchs();
  return { i, j, stufe, lage, normale, land, saum, unten: unten - masche - 1, oben, ...bewuchs };
}

/** Ecken entlang der vier Kanten, in der Folge Nord, Süd, West, Ost. */
const kantenpunkt = [
  (k: number) => k,
  (k: number) => KACHEL_MASCHEN * PUNKTE + k,
  (k: number) => k * PUNKTE,
  (k: number) => k * PUNKTE + KACHEL_MASCHEN,
] as const;

function legeSchuerze(
  lage: Float32Array,
  normale: Int8Array,
  land: Uint8Array,
  saum: Float32Array,
  masche: number,
): void {
  let ziel = PUNKTE * PUNKTE;
  for (const punkt of kantenpunkt) {
    for (let k = 0; k < PUNKTE; k++, ziel++) {
      const quelle = punkt(k);
      lage.copyWithin(ziel * 3, quelle * 3, quelle * 3 + 3);
      lage[ziel * 3 + 1] -= masche + 1;
      normale.copyWithin(ziel * 4, quelle * 4, quelle * 4 + 4);
      land.copyWithin(ziel * 4, quelle * 4, quelle * 4 + 4);
      saum.copyWithin(ziel * 2, quelle * 2, quelle * 2 + 2);
    }
  }
}

/** Dreiecke aller Kacheln: Gitter und Schürze. Von oben und von außen gesehen gegen den Uhrzeiger. */
export function kacheldreiecke(): Uint16Array {
  const dreiecke: number[] = [];
  for (let r = 0; r < KACHEL_MASCHEN; r++) {
    for (let c = 0; c < KACHEL_MASCHEN; c++) {
      const k = r * PUNKTE + c;
      dreiecke.push(k, k + PUNKTE, k + 1, k + 1, k + PUNKTE, k + PUNKTE + 1);
    }
  }
  for (const [kante, punkt] of kantenpunkt.entries()) {
    const unten = PUNKTE * PUNKTE + kante * PUNKTE;
    for (let k = 0; k < KACHEL_MASCHEN; k++) {
      const [a, b, c, d] = [punkt(k), punkt(k + 1), unten + k, unten + k + 1];
      if (kante === 0 || kante === 3) dreiecke.push(a, b, c, b, d, c);
      else dreiecke.push(a, c, b, b, c, d);
    }
  }
  return Uint16Array.from(dreiecke);
}
