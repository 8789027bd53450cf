// Dampfpfeife, Luftpfeife und Horn. Der gehaltene Ton ist ein Ring, der sich nach einer Schleife genau wiederholt; so kann
// das Spiel ihn beliebig lange halten.
import { PFEIFENKLANG } from "../../src/ui/klang/pfeife.ts";
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import { blendeAus, filtere, normalzahl, proben, rausche, skaliere, TAKT, type Welle, zwischen } from "./signal.ts";

type Stoss = readonly [vonS: number, bisS: number];

interface Pfeifenbau {
  /** Grundtöne der Glocken, mit ihrer Stärke */
  toene: readonly (readonly [hz: number, pegel: number])[];
  /** Teiltöne einer Glocke ab dem Grundton */
  teiltoene: readonly number[];
  /** Rauschen um jeden Ton und darüber */
  hauch: number;
  zischen: number;
  /** so lange, bis der Ton steht */
  aufS: number;
  zuS: number;
  /** Tonhöhe beim Ansetzen */
  ansatz: number;
  /** Spucken von Wasser und Dampf beim Aufziehen */
  spucken: number;
  schleife: Stoss;
  spitze: number;
}

/** Dreiklang mit einem Hauch Schwebung, eine Luftpfeife mit zwei klaren Tönen, ein Horn mit Schnarren. */
export const PFEIFEN: Readonly<Record<"pfiff" | "luftpfiff" | "hupe", Pfeifenbau>> = {
  pfiff: {
    toene: [
      [587.3, 0.95],
      [738.2, 1],
      [881.4, 0.8],
    ],
    teiltoene: [1, 0.05, 0.3, 0.025, 0.11, 0.01, 0.045],
    hauch: 0.2,
    zischen: 0.055,
    aufS: 0.42,
    zuS: 0.17,
    ansatz: 0.93,
    spucken: 1,
    schleife: PFEIFENKLANG.schleife,
    spitze: 0.32,
  },
  luftpfiff: {
    toene: [
      [698.5, 1],
      [880, 0.7],
    ],
    teiltoene: [1, 0.16, 0.14, 0.05, 0.03],
    hauch: 0.08,
    zischen: 0.03,
    aufS: 0.12,
    zuS: 0.1,
    ansatz: 0.965,
    spucken: 0.2,
    schleife: PFEIFENKLANG.schleifeLuft,
    spitze: 0.5,
  },
  hupe: {
    toene: [
      [370, 1],
      [660, 0.75],
    ],
    teiltoene: [1, 0.85, 0.72, 0.66, 0.5, 0.36, 0.27, 0.2, 0.15, 0.11, 0.08, 0.06, 0.04],
    hauch: 0.02,
    zischen: 0.012,
    aufS: 0.2,
    zuS: 0.12,
    ansatz: 0.975,
    spucken: 0,
    schleife: PFEIFENKLANG.schleifeHupe,
    spitze: 0.18,
  },
};

interface Ring {
  grund: Welle;
  ober: Welle;
  hauch: Welle;
}

/** Langsames Wandern, das im Ring aufgeht */
function wandere(n: number, zufall: Zufall, staerke: number): Welle {
  const aus = new Float64Array(n);
  for (let c = 2; c <= 9; c++) {
    const [pegel, phase] = [(staerke * normalzahl(zufall)) / Math.sqrt(8), 2 * Math.PI * zufall()];
    for (let i = 0; i < n; i++) aus[i] += pegel * Math.sin((2 * Math.PI * c * i) / n + phase);
  }
  return aus;
}

function baueRing(bau: Pfeifenbau, zufall: Zufall): Ring {
  const n = proben(bau.schleife[1] - bau.schleife[0]);
  const ring: Ring = { grund: new Float64Array(n), ober: new Float64Array(n), hauch: new Float64Array(n) };
  const rauschen = rausche(zufall, n);
  for (const [hz, pegel] of bau.toene) {
    const perioden = Math.round((hz * n) / TAKT);
    const zittern = wandere(n, zufall, 0.28);
    const stark = wandere(n, zufall, 0.05);
    const phasen = bau.teiltoene.map(() => 2 * Math.PI * zufall());
    for (let i = 0; i < n; i++) {
      const lage = (2 * Math.PI * perioden * i) / n + zittern[i];
      const laut = pegel * (1 + stark[i]);
      ring.grund[i] += laut * Math.sin(lage + phasen[0]);
      for (let h = 1; h < bau.teiltoene.length; h++) {
        ring.ober[i] += laut * bau.teiltoene[h] * Math.sin((h + 1) * lage + phasen[h]);
      }
    }
    for (const [vielfach, anteil] of [
      [1, 1],
      [3, 0.45],
    ]) {
      const saum = filtere(rauschen, "band", hz * vielfach, 14, true);
      for (let i = 0; i < n; i++) ring.hauch[i] += 4 * pegel * anteil * bau.hauch * saum[i];
    }
  }
  const zischen = filtere(filtere(rauschen, "hoch", 1800, 0.7, true), "tief", 8500, 0.7, true);
  for (let i = 0; i < n; i++) ring.hauch[i] += bau.zischen * 3 * zischen[i];
  return ring;
}

const sanft = (t: number) => {
  const x = Math.min(1, Math.max(0, t));
  return x * x * (3 - 2 * x);
};

/** Druck an der Pfeife: 1, sobald der Ton steht. */
function druckVerlauf(stoesse: readonly Stoss[], { aufS, zuS }: Pfeifenbau, hast: number): (s: number) => number {
  return (s) => {
    let druck = 0;
    for (const [von, bis] of stoesse) {
      const auf = sanft((s - von) / (aufS * hast)) ** 0.55;
      druck = Math.max(druck, s < bis ? auf : auf * (1 - sanft((s - bis) / zuS)));
    }
    return druck;
  };
}

export function blase(bau: Pfeifenbau, stoesse: readonly Stoss[], zufall: Zufall, gehalten: boolean): Welle {
  const ring = baueRing(bau, zufall);
  const laengeRing = ring.grund.length;
  const endeS = stoesse[stoesse.length - 1][1] + bau.zuS + 0.06;
  const n = proben(endeS);
  const aus = new Float64Array(n);
  const druck = druckVerlauf(stoesse, bau, gehalten ? 1 : zwischen(zufall, 0.55, 1));
  const spucken = filtere(filtere(rausche(zufall, n), "hoch", 700), "tief", 6000);
  const blubberHz = zwischen(zufall, 19, 27);
  const wandertHz = zwischen(zufall, 0.7, 1.3);
  let ort = laengeRing * zufall();
  for (let i = 0; i < n; i++) {
    const t = i / TAKT;
    const p = druck(t);
    // Der gehaltene Ruf muss im Ring bleiben, die anderen dürfen noch wandern.
    const wandern = gehalten ? 0 : 0.0022 * Math.sin(2 * Math.PI * wandertHz * t);
    ort = (ort + bau.ansatz + (1 - bau.ansatz) * p + wandern) % laengeRing;
    const unten = Math.floor(ort);
    const oben = (unten + 1) % laengeRing;
    const bei = (welle: Welle) => welle[unten] + (welle[oben] - welle[unten]) * (ort - unten);
    aus[i] = p ** 1.3 * bei(ring.grund) + p ** 2.4 * bei(ring.ober) + p ** 0.6 * bei(ring.hauch);
    for (const [von] of stoesse) {
      const seit = t - von;
      if (seit <= 0 || seit > 0.5) continue;
      const blubbern = 0.65 + 0.35 * Math.sin(2 * Math.PI * blubberHz * seit);
      aus[i] += bau.spucken * 0.42 * spucken[i] * blubbern * Math.min(1, seit / 0.012) * Math.exp(-seit / 0.05);
    }
  }
  return blendeAus(aus, 0.05);
}

/** Alle Rufe einer Pfeife gleich laut: gemessen am stehenden Ton, nicht am Ansatz. */
export function stimmePegel(bau: Pfeifenbau, welle: Welle): Welle {
  const summe = bau.toene.reduce((s, [, pegel]) => s + pegel, 0) * bau.teiltoene.reduce((s, t) => s + t * t, 0) ** 0.5;
  return skaliere(welle, bau.spitze / (summe * 1.25));
}
