// Eine Kachel Land: Höhengitter mit allem, was der Boden zum Zeichnen braucht.
// Stufe 0 misst 400 m, jede weitere doppelt so viel; alle haben gleich viele Maschen.

import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse";
import type { Gegend } from "../gegend/gegend";
import { streu } from "../gegend/gelaendeform";
import { glatt } from "../glatt";
import type { Weltmodell } from "../welttypen";
import { type Bodenprobe, GLEIS_WEIT_M, probiereBoden } from "./bodenprobe";
import { LANDKLASSE, wertRauschen } from "./landklassen";

export const KACHEL_MASCHEN = 40;
/** Kacheln bis zu dieser Stufe kennen Gleise, Flüsse und Landklassen. */
export const STUFE_GENAU = 1;
/** Ab hier reicht die ferne Höhe. */
const STUFE_FERN = 5;

const PUNKTE = KACHEL_MASCHEN + 1;
const MIT_RAND = PUNKTE + 2;
const SCHUERZE_PUNKTE = 4 * PUNKTE;
export const SAUM_ZAHLEN = 3;
export const KACHEL_ECKEN = PUNKTE * PUNKTE + SCHUERZE_PUNKTE;

const LICHTUNG_AB_M = 10;
const LICHTUNG_BIS_M = 22;

export interface Landkachel {
  i: number;
  j: number;
  stufe: number;
  /** x, Höhe, z je Ecke, ab der Kachelecke; hinten die Schürze gegen Nähte */
  lage: Float32Array;
  normale: Int8Array;
  /** Wald, Fels, Acker, Ort je 0 bis 255 */
  land: Uint8Array;
  /** Stadt, Werk, Reben, Ufersaum je 0 bis 255 */
  nutzung: Uint8Array;
  /** Meter ins Wasser hinein (draußen negativ), Meter zum Gleis, Höhe der Wipfel */
  saum: Float32Array;
  unten: number;
  oben: number;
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
  [LANDKLASSE.reben]: [60, 0, 0, 0],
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

/** Wo keine Bäume mehr stehen, hebt der Shader den Waldboden zu Wipfeln. */
const WIPFEL_M = 9;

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
export function* erzeugeLandkachel(welt: Weltmodell, i: number, j: number, stufe: number): Generator<void, Landkachel> {
  const weite = kachelweite(stufe);
  const masche = weite / KACHEL_MASCHEN;
  const x0 = i * weite;
  const z0 = j * weite;
  const gegend = welt.G;
  const genau = stufe <= STUFE_GENAU;
  const hoehen = new Float32Array(MIT_RAND * MIT_RAND);
  const kanten = new Float32Array(PUNKTE * PUNKTE);
  const gleise = new Float32Array(PUNKTE * PUNKTE).fill(GLEIS_WEIT_M);
  const nutzung = new Uint8Array(KACHEL_ECKEN * 4);
  const probe: Bodenprobe = { h: 0, gleisM: 0, kante: 0, ufersaum: false };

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
        probiereBoden(welt, x, z, masche, probe);
        hoehen[r * MIT_RAND + c] = probe.h;
        if (innen) {
          kanten[k] = probe.kante;
          gleise[k] = probe.gleisM;
          if (probe.ufersaum) nutzung[k * 4 + 3] = 255;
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
  const saum = new Float32Array(KACHEL_ECKEN * SAUM_ZAHLEN);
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
      const h = hoehen[m];
      mittle(m);
      if (klassen[m] === LANDKLASSE.wald && gleise[k] > 30 && kanten[k] < -6) {
        saum[k * SAUM_ZAHLEN + 2] = WIPFEL_M * (0.6 + 0.6 * streu(Math.round(x), Math.round(z), 5));
      }
      if (werte[3] > 0) nutzung[k * 4] = 255 * welt.stadtGrad(x, z);
      if (klassen[m] === LANDKLASSE.werk) nutzung[k * 4 + 1] = 255;
      if (klassen[m] === LANDKLASSE.reben) nutzung[k * 4 + 2] = 255;
      lage[k * 3] = c * masche;
      lage[k * 3 + 1] = h;
      lage[k * 3 + 2] = r * masche;
      normale[k * 4] = (-gx / l) * 127;
      normale[k * 4 + 1] = 127 / l;
      normale[k * 4 + 2] = (-gz / l) * 127;
      // Neben dem Gleis ist der Wald gerodet.
      if (gleise[k] < LICHTUNG_BIS_M) werte[0] *= glatt(LICHTUNG_AB_M, LICHTUNG_BIS_M, gleise[k]);
      land.set(werte, k * 4);
      saum[k * SAUM_ZAHLEN] = kanten[k];
      saum[k * SAUM_ZAHLEN + 1] = gleise[k];
      if (h < unten) unten = h;
      if (h > oben) oben = h;
    }
  }
  legeSchuerze([lage, normale, land, nutzung, saum], masche);
  return { i, j, stufe, lage, normale, land, nutzung, saum, unten: unten - masche - 1, oben: oben + 2 * WIPFEL_M };
}

/** Ecken entlang der vier Kanten, in der Folge Nord, Süd, West, Ost. */
const kantenpunkt = [
  (k: number) => k,
  (k: number) => KACHEL_MASCHEN * PUNKTE + k,
  (k: number) => k * PUNKTE,
  (k: number) => k * PUNKTE + KACHEL_MASCHEN,
] as const;

/** Das erste Feld ist die Lage. */
function legeSchuerze(felder: readonly (Float32Array | Int8Array | Uint8Array)[], masche: number): void {
  let ziel = PUNKTE * PUNKTE;
  for (const punkt of kantenpunkt) {
    for (let k = 0; k < PUNKTE; k++, ziel++) {
      const quelle = punkt(k);
      for (const feld of felder) {
        const zahlen = feld.length / KACHEL_ECKEN;
        feld.copyWithin(ziel * zahlen, quelle * zahlen, (quelle + 1) * zahlen);
      }
      felder[0][ziel * 3 + 1] -= masche + 1;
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
