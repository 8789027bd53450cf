// Die Straßen in Orten: zwei Scharen geschwungener Linien, die sich kreuzen. Der Bodenshader malt sie, wo Ort ist,
// die Häuser stehen daran.
import { MUSTER_M } from "../kachel/feldmuster";

/** Abstand der Straßen, die nach Norden und die nach Osten laufen; beides geht im Muster auf. */
export const GASSEN_M = [102.4, 128] as const;
const ERSTE_M = 12.8;
const SCHWUNG_M = [24, 28] as const;
const WELLE = [(2 * Math.PI * 70) / MUSTER_M, (2 * Math.PI * 58) / MUSTER_M] as const;

export interface Strassenplatz {
  x: number;
  z: number;
  /** Richtung der Straße */
  tx: number;
  tz: number;
}

/** Punkt auf der Straße Nummer `n`; schar 0 läuft nach Süden, schar 1 nach Osten, `m` zählt in dieser Richtung. */
export function aufStrasse(schar: 0 | 1, n: number, m: number): Strassenplatz {
  const w = WELLE[schar];
  const quer = ERSTE_M + n * GASSEN_M[schar] - SCHWUNG_M[schar] * Math.sin(m * w);
  const steigt = -SCHWUNG_M[schar] * w * Math.cos(m * w);
  const l = Math.hypot(1, steigt);
  return schar === 0 ? { x: quer, z: m, tx: steigt / l, tz: 1 / l } : { x: m, z: quer, tx: 1 / l, tz: steigt / l };
}

/** Nummer der Straße, die dem Punkt am nächsten liegt. */
export function naechsteStrasse(schar: 0 | 1, x: number, z: number): number {
  const [quer, m] = schar === 0 ? [x, z] : [z, x];
  return Math.round((quer + SCHWUNG_M[schar] * Math.sin(m * WELLE[schar]) - ERSTE_M) / GASSEN_M[schar]);
}

const zahl = (wert: number) => wert.toFixed(7);

/** Abstand eines Punktes `p` im Muster zur nächsten Straße beider Scharen, als Ausdruck des Shaders. */
export const gassenGlsl = `(abs(mod(p + vec2(${zahl(SCHWUNG_M[0])}, ${zahl(SCHWUNG_M[1])}) * sin(p.yx * vec2(${zahl(WELLE[0])}, ${zahl(WELLE[1])})) - ${zahl(ERSTE_M)} + .5 * vec2(${zahl(GASSEN_M[0])}, ${zahl(GASSEN_M[1])}), vec2(${zahl(GASSEN_M[0])}, ${zahl(GASSEN_M[1])})) - .5 * vec2(${zahl(GASSEN_M[0])}, ${zahl(GASSEN_M[1])})))`;
