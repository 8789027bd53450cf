// Eine Kachel Land: Höhengitter mit allem, was der Boden zum Zeichnen braucht.
// Stufe 0 misst 400 m, jede weitere doppelt so viel; alle haben gleich viele Maschen.

import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse";
import type { Gegend } from "../gegend/gegend";
import { streu } from "../gegend/gelaendeform";
import { glatt } from "../glatt";
import type { Weltmodell } from "../welttypen";
import { ECKE_BYTES, MARKE, schreibeEcke } from "./bodenecke";
import { type Bodenprobe, GLEIS_WEIT_M, KEIN_WASSER_M, probiereBoden } from "./bodenprobe";
import { imSchiefergebirge } from "./gestein";
import { LANDKLASSE, wertRauschen } from "./landklassen";
import { STADT_AB } from "./stadtgrad";

export const KACHEL_MASCHEN = 40;
/** Kacheln bis zu dieser Stufe kennen Gleise, Flüsse und Landklassen. */
export const STUFE_GENAU = 1;
/** Ab hier reicht die ferne Höhe. */
const STUFE_FERN = 5;

export const KACHEL_PUNKTE = KACHEL_MASCHEN + 1;
const MIT_RAND = KACHEL_PUNKTE + 2;
const OFFENES_WASSER_AB_M = 12;

/** Im Ort reichen Gärten und Pflaster bis an die Böschung. */
const UFERWIESE_M = { ort: 20, stadt: 5 };

const LICHTUNG_AB_M = 10;
const LICHTUNG_BIS_M = 22;

export interface Landkachel {
  i: number;
  j: number;
  stufe: number;
  /** Zeile für Zeile nach Süden, siehe `schreibeEcke` */
  ecken: Uint32Array;
  /** das offene Wasser einer genauen Kachel: Höhe und Quadratmeter */
  wasser?: { hoehe: number; flaeche: number };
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
  const kanten = new Float32Array(KACHEL_PUNKTE * KACHEL_PUNKTE);
  const gleise = new Float32Array(KACHEL_PUNKTE * KACHEL_PUNKTE).fill(GLEIS_WEIT_M);
  const schiefer = !!gegend && imSchiefergebirge(...gegend.zuLonLat(x0 + weite / 2, z0 + weite / 2));
  const baeche = new Uint8Array(KACHEL_PUNKTE * KACHEL_PUNKTE);
  const marken = new Uint8Array(KACHEL_PUNKTE * KACHEL_PUNKTE);
  const probe: Bodenprobe = { h: 0, gleisM: 0, kante: 0, bachHalb: 0, jenseits: false, ufersaum: false };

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
      const innen = r > 0 && c > 0 && r <= KACHEL_PUNKTE && c <= KACHEL_PUNKTE;
      const k = (r - 1) * KACHEL_PUNKTE + c - 1;
      if (genau) {
        probiereBoden(welt, x, z, masche, probe);
        hoehen[r * MIT_RAND + c] = probe.h;
        if (innen) {
          kanten[k] = probe.kante;
          gleise[k] = probe.gleisM;
          baeche[k] = probe.bachHalb;
          if (probe.ufersaum) marken[k] = MARKE.ufersaum;
          if (probe.jenseits) marken[k] |= MARKE.jenseits;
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

  const ecken = new DataView(new ArrayBuffer(KACHEL_PUNKTE * KACHEL_PUNKTE * ECKE_BYTES));
  let wasser: Landkachel["wasser"];
  let unten = Infinity;
  let oben = -Infinity;
  for (let r = 0; r < KACHEL_PUNKTE; r++) {
    for (let c = 0; c < KACHEL_PUNKTE; c++) {
      const k = r * KACHEL_PUNKTE + c;
      const m = (r + 1) * MIT_RAND + c + 1;
      const x = x0 + c * masche;
      const z = z0 + r * masche;
      const gx = (hoehen[m + 1] - hoehen[m - 1]) / (2 * masche);
      const gz = (hoehen[m + MIT_RAND] - hoehen[m - MIT_RAND]) / (2 * masche);
      const l = Math.hypot(gx, 1, gz);
      const h = hoehen[m];
      mittle(m);
      const wipfel = klassen[m] === LANDKLASSE.wald && gleise[k] > 30 && kanten[k] < -6;
      if (klassen[m] === LANDKLASSE.werk) marken[k] |= MARKE.werk;
      if (klassen[m] === LANDKLASSE.reben) marken[k] |= MARKE.reben;
      const stadtGrad = werte[3] > 0 ? welt.bauGrad(x, z) : 0;
      const uferwiese = stadtGrad > STADT_AB ? UFERWIESE_M.stadt : UFERWIESE_M.ort;
      if (werte[3] > 0 && kanten[k] < -uferwiese) marken[k] &= ~MARKE.ufersaum;
      // Neben dem Gleis ist der Wald gerodet.
      if (gleise[k] < LICHTUNG_BIS_M) werte[0] *= glatt(LICHTUNG_AB_M, LICHTUNG_BIS_M, gleise[k]);
      schreibeEcke(ecken, k, {
        h,
        kante: Math.max(KEIN_WASSER_M, kanten[k]),
        gleisM: gleise[k],
        bachHalb: baeche[k],
        land: werte,
        nx: -gx / l,
        nz: -gz / l,
        stadtGrad,
        schiefer,
        wipfelM: wipfel ? WIPFEL_M * (0.6 + 0.6 * streu(Math.round(x), Math.round(z), 5)) : 0,
        marken: marken[k],
      });
      if (genau && kanten[k] >= OFFENES_WASSER_AB_M) (wasser ??= { hoehe: h, flaeche: 0 }).flaeche += masche * masche;
      if (h < unten) unten = h;
      if (h > oben) oben = h;
    }
  }
  return {
    i,
    j,
    stufe,
    ecken: new Uint32Array(ecken.buffer),
    wasser,
    unten: unten - masche - 1,
    oben: oben + 1.2 * WIPFEL_M,
  };
}
