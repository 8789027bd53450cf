// Welche Gleise benachbarte große Bahnhöfe auf kürzestem Weg verbinden. Sie tragen die Karte, solange man das ganze
// Land sieht; ohne sie wäre jede Linie gleich wichtig.

import { Halde } from "../../zug/grund/halde.ts";

interface Netzkante {
  a: number;
  b: number;
  laenge: number;
}

/** Breitet sich von allen großen Orten zugleich aus; wo zwei Gebiete sich treffen, liegt eine Verbindung. */
export function findeFernbahnen(orte: number, kanten: readonly Netzkante[], grosse: readonly number[]): Uint8Array {
  const an: number[][] = Array.from({ length: orte }, () => []);
  kanten.forEach(({ a, b }, i) => {
    an[a].push(i);
    an[b].push(i);
  });
  const weit = new Float64Array(orte).fill(Number.POSITIVE_INFINITY);
  const gebiet = new Int32Array(orte).fill(-1);
  const her = new Int32Array(orte).fill(-1);
  const offen = new Halde();
  for (const ort of grosse) {
    weit[ort] = 0;
    gebiet[ort] = ort;
    offen.lege(0, ort, 0);
  }
  while (offen.nimm()) {
    const ort = offen.zustand;
    if (offen.kosten > weit[ort]) continue;
    for (const i of an[ort]) {
      const { a, b, laenge } = kanten[i];
      const ziel = a === ort ? b : a;
      const neu = weit[ort] + laenge;
      if (neu >= weit[ziel]) continue;
      weit[ziel] = neu;
      gebiet[ziel] = gebiet[ort];
      her[ziel] = i;
      offen.lege(neu, ziel, neu);
    }
  }

  const beste = new Map<number, { kante: number; weite: number }>();
  kanten.forEach(({ a, b, laenge }, i) => {
    if (gebiet[a] < 0 || gebiet[b] < 0 || gebiet[a] === gebiet[b]) return;
    const paar = Math.min(gebiet[a], gebiet[b]) * orte + Math.max(gebiet[a], gebiet[b]);
    const weite = weit[a] + laenge + weit[b];
    const bisher = beste.get(paar);
    if (!bisher || weite < bisher.weite) beste.set(paar, { kante: i, weite });
  });

  const fern = new Uint8Array(kanten.length);
  const zurueck = (von: number) => {
    for (let ort = von; her[ort] >= 0; ) {
      const i = her[ort];
      fern[i] = 1;
      ort = kanten[i].a === ort ? kanten[i].b : kanten[i].a;
    }
  };
  for (const { kante } of beste.values()) {
    fern[kante] = 1;
    zurueck(kanten[kante].a);
    zurueck(kanten[kante].b);
  }
  return fern;
}
