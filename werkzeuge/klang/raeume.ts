// Antworten zweier Räume: ein gemauerter Tunnel und das offene Gleisfeld.
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import { filtere, mische, proben, rausche, schlaghuelle, TAKT, type Welle, zwischen } from "./signal.ts";

interface Raumbau {
  laengeS: number;
  /** Nachhall je Band: Mitte in Hz, Pegel, Zeit für 60 dB */
  baender: readonly (readonly [hz: number, pegel: number, nachhallS: number])[];
  /** einzelne Rückwürfe: nach Sekunden, Pegel */
  wuerfe: readonly (readonly [s: number, pegel: number])[];
  /** Wurzel der ganzen Leistung */
  staerke: number;
}

export const RAEUME: Readonly<Record<"hall_tunnel" | "raum_gleisfeld", Raumbau>> = {
  hall_tunnel: {
    laengeS: 2.6,
    baender: [
      [90, 0.9, 3],
      [250, 1, 2.8],
      [700, 1, 2.2],
      [1900, 0.8, 1.5],
      [5000, 0.5, 0.8],
    ],
    wuerfe: [
      [0.011, 9],
      [0.017, 7],
      [0.026, 6],
      [0.039, 5],
      [0.055, 4],
    ],
    staerke: 12,
  },
  raum_gleisfeld: {
    laengeS: 1.5,
    baender: [
      [250, 0.7, 1.5],
      [700, 1, 1.3],
      [1900, 0.6, 0.9],
      [4500, 0.2, 0.5],
    ],
    wuerfe: [
      [0.024, 10],
      [0.071, 6],
      [0.19, 9],
      [0.34, 6],
      [0.52, 3],
    ],
    staerke: 2,
  },
};

/**
 * Builds a stereo impulse response: each channel sums decaying noise bands, adds the single
 * echoes, then scales and fades the whole. All randomness comes from `zufall` in a fixed order, so
 * any added or moved draw changes everything after it.
 */
export function baueRaum({ laengeS, baender, wuerfe, staerke }: Raumbau, zufall: Zufall): [Welle, Welle] {
  const n = proben(laengeS);
  const kanal = () => {
    const aus = new Float64Array(n);
    const rauschen = rausche(zufall, n);
    for (const [hz, pegel, nachhallS] of baender) {
      const band = filtere(rauschen, "band", hz, 0.9);
      // Dividing by 6.91, about ln(1000), turns the time for 60 dB into a time constant: 3 s gives
      // 0.434 s.
      const huelle = schlaghuelle(0.004, 0.012, nachhallS / 6.91);
      // A band's width grows with its centre, so low bands let less noise through; the root evens
      // that out, about 15.7 at 90 Hz against 2.1 at 5000 Hz.
      const gleich = Math.sqrt(TAKT / 2 / hz);
      for (let i = 0; i < n; i++) aus[i] += pegel * gleich * huelle(i / TAKT) * band[i];
    }
    for (const [s, pegel] of wuerfe) {
      // Kein Rückwurf ist ein sauberer Strich: Mauerwerk und Waldrand verschmieren ihn.
      const wurf = filtere(rausche(zufall, proben(0.03)), "tief", 2600);
      for (let i = 0; i < wurf.length; i++) wurf[i] *= Math.exp(-i / TAKT / 0.005);
      mische(aus, wurf, pegel, proben(s * zwischen(zufall, 0.92, 1.08)));
    }
    // Root of the summed squares, not of their mean, so `staerke` sets the total energy regardless
    // of length.
    const leistung = Math.sqrt(aus.reduce((summe, wert) => summe + wert * wert, 0));
    return aus.map((wert, i) => ((wert * staerke) / leistung) * Math.min(1, (n - i) / proben(0.2)));
  };
  // Both calls draw on from the same `zufall`, which gives left and right different noise and echo
  // times.
  return [kanal(), kanal()];
}
