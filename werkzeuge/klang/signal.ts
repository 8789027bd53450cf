// Bausteine der Klänge: Zufall, der immer gleich fällt, Filter, Hüllen und Ausklang.
import type { Zufall } from "../../src/zug/grund/zufall.ts";

export const TAKT = 44_100;
export type Welle = Float64Array;

/**
 * Seeded generator with 32 bits of state held in the closure: equal seeds give equal sequences,
 * and each returned function advances on its own.
 */
export function zufallAb(saat: number): Zufall {
  let a = saat >>> 0;
  return () => {
    a = (a + 0x6d2b79f5) | 0;
    let t = Math.imul(a ^ (a >>> 15), 1 | a);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    // `>>> 0` makes the result unsigned, so dividing by 2^32 lands in 0 up to but not including 1.
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

export const zwischen = (zufall: Zufall, von: number, bis: number) => von + (bis - von) * zufall();
/**
 * Box-Muller: two uniform draws make one normal value. `1 - zufall()` keeps the logarithm away
 * from zero, as the generator can return 0 but not 1.
 */
export const normalzahl = (zufall: Zufall) => Math.sqrt(-2 * Math.log(1 - zufall())) * Math.cos(2 * Math.PI * zufall());

export const proben = (sekunden: number) => Math.round(sekunden * TAKT);
export const ausDb = (db: number) => 10 ** (db / 20);

export function rausche(zufall: Zufall, n: number): Welle {
  return Float64Array.from({ length: n }, () => normalzahl(zufall));
}

type Filterart = "tief" | "hoch" | "band";

/** Filter zweiter Ordnung. `hz` darf mit der Zeit wandern; `rund` läuft erst eine Runde ein, für nahtlose Schleifen. */
export function filtere(
  ein: Welle,
  art: Filterart,
  hz: number | ((sekunde: number) => number),
  guete = Math.SQRT1_2,
  rund = false,
): Welle {
  const aus = new Float64Array(ein.length);
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  let [b0, b1, b2, a1, a2] = [0, 0, 0, 0, 0];
  const stelle = (frequenz: number) => {
    // Capped at 0.45 of the sample rate, 19845 Hz, so the corner stays below half the rate, where
    // the coefficients would degenerate.
    const w = (2 * Math.PI * Math.min(frequenz, 0.45 * TAKT)) / TAKT;
    const alpha = Math.sin(w) / (2 * guete);
    const cos = Math.cos(w);
    const a0 = 1 + alpha;
    // Scaled by `alpha`, the band passes its centre at gain 1 whatever `guete` is; a higher
    // `guete` only narrows it.
    if (art === "band") [b0, b1, b2] = [alpha / a0, 0, -alpha / a0];
    else {
      const vorn = art === "tief" ? 1 - cos : 1 + cos;
      [b0, b1, b2] = [vorn / 2 / a0, (art === "tief" ? vorn : -vorn) / a0, vorn / 2 / a0];
    }
    [a1, a2] = [(-2 * cos) / a0, (1 - alpha) / a0];
  };
  if (typeof hz === "number") stelle(hz);
  // With `rund` the same input runs twice and the second pass overwrites the first. The filter
  // memory carries over, so the start of the loop already continues from its end.
  for (let runde = rund ? 0 : 1; runde < 2; runde++) {
    for (let i = 0; i < ein.length; i++) {
      // A moving frequency is read anew every 32 samples, about 0.7 ms. Only the coefficients
      // change; the memory stays, so the output carries on.
      if (typeof hz !== "number" && i % 32 === 0) stelle(hz(i / TAKT));
      const x = ein[i];
      const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
      // The right side is read completely before anything is assigned, so the old `x1` and `y1`
      // reach `x2` and `y2`.
      [x2, x1, y2, y1] = [x1, x, y1, y];
      aus[i] = y;
    }
  }
  return aus;
}

export function formeMit(welle: Welle, huelle: (sekunde: number) => number): Welle {
  return welle.map((wert, i) => wert * huelle(i / TAKT));
}

/** Steigt in `anS` und fällt dann mit der Zeitkonstante `abS`. */
export function schlaghuelle(beginnS: number, anS: number, abS: number, form = 1): (sekunde: number) => number {
  // The decay counts from `beginnS`, not from the end of the rise, so a slow rise lowers the peak.
  // With `anS` 0 the rise is skipped and nothing divides by zero. `form` above 1 holds the level
  // longer at first and then drops faster.
  return (sekunde) => {
    const t = sekunde - beginnS;
    if (t <= 0) return 0;
    const auf = t < anS ? 0.5 - 0.5 * Math.cos((Math.PI * t) / anS) : 1;
    return auf * Math.exp(-((t / abS) ** form));
  };
}

export function mische(ziel: Welle, welle: Welle, pegel = 1, abProbe = 0): Welle {
  // Whatever would run past the end of `ziel` is cut off: 50 samples placed at 80 in a target of
  // 100 add only 20. `ziel` itself is changed and returned.
  const bis = Math.min(welle.length, ziel.length - abProbe);
  for (let i = 0; i < bis; i++) ziel[i + abProbe] += pegel * welle[i];
  return ziel;
}

/** Ein angeschlagener Körper: gedämpfte Töne [Hz, Pegel, Zeitkonstante in s] */
export function klinge(
  n: number,
  beginnS: number,
  toene: readonly (readonly [hz: number, pegel: number, abS: number])[],
  zufall: Zufall,
): Welle {
  const aus = new Float64Array(n);
  for (const [hz, pegel, abS] of toene) {
    const phase = 0.4 * zufall();
    // The rise lasts 2 ms at most, and above 150 Hz only 0.3 of a period: 1 ms at 300 Hz.
    const huelle = schlaghuelle(beginnS, Math.min(0.002, 0.3 / hz), abS);
    for (let i = proben(beginnS); i < n; i++) {
      const t = i / TAKT;
      aus[i] += pegel * huelle(t) * Math.sin(2 * Math.PI * hz * (t - beginnS) + phase);
    }
  }
  return aus;
}

const spitze = (welle: Welle) => welle.reduce((groesste, wert) => Math.max(groesste, Math.abs(wert)), 0);
const effektiv = (welle: Welle) => Math.sqrt(welle.reduce((summe, wert) => summe + wert * wert, 0) / welle.length);

export const skaliere = (welle: Welle, faktor: number): Welle => welle.map((wert) => wert * faktor);
export const aufSpitze = (welle: Welle, ziel: number): Welle => skaliere(welle, ziel / spitze(welle));
export const aufEffektiv = (welle: Welle, ziel: number): Welle => skaliere(welle, ziel / effektiv(welle));

/** Wie das Ohr die Frequenzen gewichtet (A-Kurve): Tiefen zählen wenig. */
const bewerte = (welle: Welle): Welle =>
  filtere(filtere(filtere(welle, "hoch", 20.6, 0.5), "hoch", 281.9, 0.333), "tief", 12_194, 0.5);

/** Bringt einen kurzen Klang auf eine gehörte Stärke: ein gleich lauter Ton von einer Sekunde hätte den Effektivwert `ziel`. */
export const aufLautheit = (welle: Welle, ziel: number): Welle =>
  skaliere(welle, ziel / (effektiv(bewerte(welle)) * Math.sqrt(welle.length / TAKT)));

/** Weiches Ende, damit nichts knackt. */
export function blendeAus(welle: Welle, dauerS: number): Welle {
  const n = proben(dauerS);
  const ab = welle.length - n;
  // Half a cosine from 1 at `ab` down almost to 0 at the last sample. If `n` is 0, no index
  // reaches the division.
  return welle.map((wert, i) => (i < ab ? wert : wert * (0.5 + 0.5 * Math.cos((Math.PI * (i - ab)) / n))));
}
