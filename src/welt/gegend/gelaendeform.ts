// Feine Formen des Landes, die keine Kachel speichert: Rinnen am Hang, sanfte Wellen in der Ebene.
// Reine Funktionen der Lage: gleicher Punkt, gleiche Höhe.
import { glatt } from "../glatt.ts";

const KEIM_X = 374761393;
const KEIM_Y = 668265263;
const KEIM_S = 974634777;

/** Streuwert in [0, 1). */
export function streu(x: number, y: number, s: number): number {
  let h = Math.imul(x, KEIM_X) ^ Math.imul(y, KEIM_Y) ^ Math.imul(s, KEIM_S);
  h = Math.imul(h ^ (h >>> 13), 1274126177);
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296;
}

/** Glattes Rauschen von −1 bis 1, auch in der Steigung ohne Knick. */
export function rauschen(x: number, y: number, s: number): number {
  const i = Math.floor(x);
  const j = Math.floor(y);
  const fx = x - i;
  const fy = y - j;
  const u = fx * fx * fx * (fx * (fx * 6 - 15) + 10);
  const v = fy * fy * fy * (fy * (fy * 6 - 15) + 10);
  const a = streu(i, j, s);
  const b = streu(i + 1, j, s);
  const c = streu(i, j + 1, s);
  const d = streu(i + 1, j + 1, s);
  return 2 * (a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v) - 1;
}

/** Antwort von `rinne`: Höhe der Welle und ihre Steigung quer zum Hang. */
const welle = { hoehe: 0, steigung: 0 };

/** Wellen quer zur Richtung (ax, ay), in jeder Zelle anders verschoben; Kerne endlicher Weite, daher stetig. */
function rinne(x: number, y: number, ax: number, ay: number, s: number): void {
  const i = Math.floor(x);
  const j = Math.floor(y);
  let gewicht = 0;
  let summe = 0;
  let ableitung = 0;
  for (let b = j - 1; b <= j + 1; b++) {
    for (let a = i - 1; a <= i + 1; a++) {
      const px = x - a - 0.25 - 0.5 * streu(a, b, s);
      const py = y - b - 0.25 - 0.5 * streu(a, b, s + 7);
      const q = 1 - (px * px + py * py) / 1.5625;
      if (q <= 0) continue;
      const k = q * q * q;
      const m = (px * ax + py * ay) * 2 * Math.PI;
      gewicht += k;
      summe += k * Math.cos(m);
      ableitung -= k * Math.sin(m);
    }
  }
  welle.hoehe = summe / gewicht;
  welle.steigung = ableitung / gewicht;
}

const HUB_JE_METER = 0.125;
/** Gemessene Hänge haben ihre Form schon; die feinen Rinnen rauen sie nur auf. */
const FEINER_HUB = 0.4;
const STEIL_HOECHSTENS = 0.85;

/** Wellenlängen, die in den Kacheln stehen, wo gemessene Höhen fehlen, und die feineren, die beim Fragen dazukommen. */
export const GROBE_RINNEN: readonly number[] = [1100, 520];
const FEINE_RINNEN: readonly number[] = [110, 52, 24];
const ALLE_RINNEN = [...GROBE_RINNEN, ...FEINE_RINNEN];

/** Rippen und Runsen: jede Stufe lenkt die nächste, der Hub wächst mit dem Gefälle. */
export function rinnen(x: number, z: number, gx: number, gz: number, wellen: readonly number[]): number {
  const gefaelle = Math.hypot(gx, gz);
  const steil = glatt(0.02, 0.16, gefaelle);
  if (steil === 0) return 0;
  const kraft = Math.min(gefaelle, STEIL_HOECHSTENS) * steil;
  let sx = gx;
  let sz = gz;
  let hoehe = 0;
  for (const w of wellen) {
    const l = Math.hypot(sx, sz) || 1;
    const ax = -sz / l;
    const az = sx / l;
    rinne(x / w, z / w, ax, az, 40 + ALLE_RINNEN.indexOf(w));
    const hub = HUB_JE_METER * w * kraft * (wellen === FEINE_RINNEN ? FEINER_HUB : 1);
    hoehe += hub * (welle.hoehe - 0.25 * welle.hoehe * welle.hoehe);
    const lenkt = (welle.steigung * 2 * Math.PI * hub) / w;
    sx += lenkt * ax;
    sz += lenkt * az;
  }
  return hoehe;
}

const EBENE_HUB_M = 1.1;

/** Sanfte Wellen, damit auch die Ebene lebt. */
function ebenenwellen(x: number, z: number, gefaelle: number): number {
  const hub = EBENE_HUB_M * (0.35 + 0.65 * glatt(0.002, 0.03, gefaelle));
  return hub * (rauschen(x / 640, z / 640, 11) + 0.5 * rauschen(x / 260, z / 260, 12));
}

/** Feinform über dem Gitterwert; gx, gz ist sein Gefälle. */
export const feinform = (x: number, z: number, gx: number, gz: number) =>
  ebenenwellen(x, z, Math.hypot(gx, gz)) + rinnen(x, z, gx, gz, FEINE_RINNEN);
