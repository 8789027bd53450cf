// Eine Kachel Land: Höhengitter mit allem, was der Boden zum Zeichnen braucht.
// Stufe 0 misst 400 m, jede weitere doppelt so viel; alle haben gleich viele Maschen.

import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import type { Gegend } from "../gegend/gegend.ts";
import { streu } from "../gegend/gelaendeform.ts";
import { glatt } from "../glatt.ts";
import type { Weltmodell } from "../welttypen.ts";
import { ECKE_BYTES, MARKE, schreibeEcke } from "./bodenecke.ts";
import { type Bodenprobe, GLEIS_WEIT_M, KEIN_WASSER_M, probiereBoden } from "./bodenprobe.ts";
import { ferneKlasse, fernesWasser, gemittelteHoehe } from "./fernland.ts";
import { imSchiefergebirge } from "./gestein.ts";
import { KLASSE_UNBEKANNT, LANDKLASSE } from "./landklassen.ts";
import { STADT_AB } from "./stadtgrad.ts";

export const KACHEL_MASCHEN = 40;
/** Kacheln bis zu dieser Stufe kennen Gleise, Flüsse und Landklassen. */
export const STUFE_GENAU = 1;
/** Ab hier reicht die ferne Höhe. */
export const STUFE_FERN = 5;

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
const KLASSENMARKE: Readonly<Record<number, number>> = {
  [LANDKLASSE.werk]: MARKE.werk,
  [LANDKLASSE.reben]: MARKE.reben,
};
const WALD = 0;
const ORT = 3;

/** Wo keine Bäume mehr stehen, hebt der Shader den Waldboden zu Wipfeln. */
const WIPFEL_M = 9;

/** Die Punkte einer Kachel: alle `masche` Meter einer, der erste bei `x0`, `z0`. */
interface Punktnetz {
  stufe: number;
  weite: number;
  masche: number;
  x0: number;
  z0: number;
}

/** Je Punkt eine Zahl, Zeile für Zeile nach Süden, ringsum ein Punkt mehr als die Kachel. */
interface Kachelboden {
  hoehen: Float32Array;
  /** Meter ins Wasser hinein, draußen negativ */
  kanten: Float32Array;
  gleise: Float32Array;
  baeche: Uint8Array;
  marken: Uint8Array;
}

/** Die Punkte der Kachel selbst, in der Reihenfolge ihrer Ecken. */
const INNEN = Uint16Array.from({ length: KACHEL_PUNKTE ** 2 }, (_, ecke) => {
  const zeile = Math.floor(ecke / KACHEL_PUNKTE) + 1;
  return zeile * MIT_RAND + (ecke % KACHEL_PUNKTE) + 1;
});

/** Geht alle Punkte ab; nach jeder achten Zeile darf der Rufer innehalten. */
function* jederPunkt({ x0, z0, masche }: Punktnetz, tu: (x: number, z: number, p: number) => void) {
  for (let zeile = 0; zeile < MIT_RAND; zeile++) {
    const z = z0 + (zeile - 1) * masche;
    for (let spalte = 0; spalte < MIT_RAND; spalte++) {
      tu(x0 + (spalte - 1) * masche, z, zeile * MIT_RAND + spalte);
    }
    if (zeile % 8 === 7) yield;
  }
}

function leererBoden(): Kachelboden {
  const punkte = MIT_RAND * MIT_RAND;
  return {
    hoehen: new Float32Array(punkte),
    kanten: new Float32Array(punkte),
    gleise: new Float32Array(punkte).fill(GLEIS_WEIT_M),
    baeche: new Uint8Array(punkte),
    marken: new Uint8Array(punkte),
  };
}

function* vermisseNah(welt: Weltmodell, netz: Punktnetz): Generator<void, Kachelboden> {
  const boden = leererBoden();
  const probe: Bodenprobe = { h: 0, gleisM: 0, kante: 0, bachHalb: 0, jenseits: false, ufersaum: false };
  yield* jederPunkt(netz, (x, z, p) => {
    probiereBoden(welt, x, z, netz.masche, probe);
    boden.hoehen[p] = probe.h;
    boden.kanten[p] = probe.kante;
    boden.gleise[p] = probe.gleisM;
    boden.baeche[p] = probe.bachHalb;
    boden.marken[p] = (probe.ufersaum ? MARKE.ufersaum : 0) | (probe.jenseits ? MARKE.jenseits : 0);
  });
  return boden;
}

function* vermisseFern(welt: Weltmodell, netz: Punktnetz): Generator<void, Kachelboden> {
  const { G: gegend } = welt;
  const boden = leererBoden();
  yield* jederPunkt(netz, (x, z, p) => {
    const ausDerFerne = gegend && netz.stufe >= STUFE_FERN;
    boden.hoehen[p] = ausDerFerne ? gegend.fernHoehe(x, z) : gemittelteHoehe(welt, x, z, netz.masche);
    boden.kanten[p] = fernesWasser(gegend, x, z, netz.weite);
  });
  return boden;
}

function steigungBei(hoehen: Float32Array, p: number, masche: number): number {
  const a = p < MIT_RAND ? p : p - MIT_RAND;
  const b = p % MIT_RAND === 0 ? p : p - 1;
  return Math.hypot(hoehen[a] - hoehen[a + MIT_RAND], hoehen[b] - hoehen[b + 1]) / masche;
}

function* bestimmeKlassen(gegend: Gegend | null, netz: Punktnetz, hoehen: Float32Array): Generator<void, Uint8Array> {
  const klassen = new Uint8Array(hoehen.length);
  const raster = netz.stufe <= STUFE_GENAU ? gegend : null;
  yield* jederPunkt(netz, (x, z, p) => {
    klassen[p] =
      raster && raster.klasseRoh(x, z) !== KLASSE_UNBEKANNT
        ? raster.klasse(x, z)
        : ferneKlasse(gegend, x, z, hoehen[p], steigungBei(hoehen, p, netz.masche));
  });
  return klassen;
}

/** Mittel der Nachbarn: die Grenzen werden weich, der Shader zieht sie wieder scharf, nur krummer. */
function mittleLand(land: number[], klassen: Uint8Array, p: number): void {
  land.fill(0);
  for (let a = -1; a <= 1; a++) {
    for (let b = -1; b <= 1; b++) {
      const werte = LANDWERTE[klassen[p + a * MIT_RAND + b]] ?? LANDWERTE[0];
      for (let k = 0; k < 4; k++) land[k] += werte[k] / 9;
    }
  }
}

function packeEcken(welt: Weltmodell, netz: Punktnetz, boden: Kachelboden, klassen: Uint8Array): Uint32Array {
  const { x0, z0, masche, weite } = netz;
  const { hoehen, kanten, gleise, baeche } = boden;
  const mitte = [x0 + weite / 2, z0 + weite / 2] as const;
  const schiefer = !!welt.G && imSchiefergebirge(...welt.G.zuLonLat(...mitte));
  const ecken = new DataView(new ArrayBuffer(INNEN.length * ECKE_BYTES));
  const land = [0, 0, 0, 0];
  INNEN.forEach((p, ecke) => {
    const x = x0 + ((p % MIT_RAND) - 1) * masche;
    const z = z0 + (Math.floor(p / MIT_RAND) - 1) * masche;
    const nachOsten = (hoehen[p + 1] - hoehen[p - 1]) / (2 * masche);
    const nachSueden = (hoehen[p + MIT_RAND] - hoehen[p - MIT_RAND]) / (2 * masche);
    const l = Math.hypot(nachOsten, 1, nachSueden);
    mittleLand(land, klassen, p);
    const stadtGrad = land[ORT] > 0 ? welt.bauGrad(x, z) : 0;
    let marken = boden.marken[p] | (KLASSENMARKE[klassen[p]] ?? 0);
    const uferwiese = stadtGrad > STADT_AB ? UFERWIESE_M.stadt : UFERWIESE_M.ort;
    if (land[ORT] > 0 && kanten[p] < -uferwiese) marken &= ~MARKE.ufersaum;
    // Neben dem Gleis ist der Wald gerodet.
    if (gleise[p] < LICHTUNG_BIS_M) land[WALD] *= glatt(LICHTUNG_AB_M, LICHTUNG_BIS_M, gleise[p]);
    const wipfel = klassen[p] === LANDKLASSE.wald && gleise[p] > 30 && kanten[p] < -6;
    schreibeEcke(ecken, ecke, {
      h: hoehen[p],
      kante: Math.max(KEIN_WASSER_M, kanten[p]),
      gleisM: gleise[p],
      bachHalb: baeche[p],
      land,
      nx: -nachOsten / l,
      nz: -nachSueden / l,
      stadtGrad,
      schiefer,
      wipfelM: wipfel ? WIPFEL_M * (0.6 + 0.6 * streu(Math.round(x), Math.round(z), 5)) : 0,
      marken,
    });
  });
  return new Uint32Array(ecken.buffer);
}

function offenesWasser({ hoehen, kanten }: Kachelboden, masche: number): Landkachel["wasser"] {
  const offen = INNEN.filter((p) => kanten[p] >= OFFENES_WASSER_AB_M);
  return offen.length > 0 ? { hoehe: hoehen[offen[0]], flaeche: offen.length * masche ** 2 } : undefined;
}

/**
 * Rechnet eine Kachel in Schritten: Wer sie auf der Seite baut, hält zwischen ihnen inne.
 * Das Gelände ringsum muss geladen sein.
 */
export function* erzeugeLandkachel(welt: Weltmodell, i: number, j: number, stufe: number): Generator<void, Landkachel> {
  const weite = kachelweite(stufe);
  const netz: Punktnetz = { stufe, weite, masche: weite / KACHEL_MASCHEN, x0: i * weite, z0: j * weite };
  const genau = stufe <= STUFE_GENAU;
  const boden = yield* genau ? vermisseNah(welt, netz) : vermisseFern(welt, netz);
  const klassen = yield* bestimmeKlassen(welt.G, netz, boden.hoehen);
  const ecken = packeEcken(welt, netz, boden, klassen);
  const hoehen = Array.from(INNEN, (p) => boden.hoehen[p]);
  return {
    i,
    j,
    stufe,
    ecken,
    wasser: genau ? offenesWasser(boden, netz.masche) : undefined,
    unten: Math.min(...hoehen) - netz.masche - 1,
    oben: Math.max(...hoehen) + 1.2 * WIPFEL_M,
  };
}
