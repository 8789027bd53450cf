// Zellenschlüssel, Streuung und Wertrauschen: dieselben Zahlen in jedem Worker und auf der Seite.
import type { Kasten } from "./welttypen.ts";

/** Eine Zahl für ein Paar ganzer Zellennummern (je −32768 bis 32767). */
export const zellSchluessel = (i: number, j: number) => (i + 32768) * 65536 + (j + 32768);

/** Die Fläche einer Zelle von dieser Weite. */
export const quadrat = (i: number, j: number, weite: number): Kasten => [
  i * weite,
  j * weite,
  (i + 1) * weite,
  (j + 1) * weite,
];

/** Hängt einen Eintrag an die Liste einer Zelle. */
export function legeInZelle<T>(zellen: Map<number, T[]>, i: number, j: number, eintrag: T): void {
  const schluessel = zellSchluessel(i, j);
  const liste = zellen.get(schluessel);
  if (liste) liste.push(eintrag);
  else zellen.set(schluessel, [eintrag]);
}

export const bruch = (v: number) => v - Math.floor(v);

/** Streuwert in [0, 1) zu zwei beliebigen Zahlen. */
export const streuwert = (a: number, b: number) => bruch(Math.sin(a * 127.1 + b * 311.7) * 43758.5453);

/** Streuwert in [0, 1) ohne Winkelfunktion und ohne ganze Zahlen. */
export function hashF(a: number, b: number): number {
  const p1 = bruch(0.1031 * a);
  const p2 = bruch(0.1031 * b);
  const t = p1 * (p2 + 33.33) + p2 * (p1 + 33.33) + p1 * (p1 + 33.33);
  return bruch((p1 + t + (p2 + t)) * (p1 + t));
}

/** Acht Richtungen ringsum, jede um `winkel` weiter gedreht. */
export const achtRichtungen = (winkel: number): readonly (readonly [x: number, z: number])[] =>
  Array.from({ length: 8 }, (_, k) => [Math.cos(k * winkel), Math.sin(k * winkel)]);

export const RUNDUM = achtRichtungen(0.785);
export const ACHTEL = achtRichtungen(Math.PI / 4);
export const KREUZ = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

/** Streuwert in [0, 1) zu zwei ganzen Zahlen; der Bodenshader rechnet denselben. */
export function hashZ(a: number, b: number): number {
  let s = Math.imul(a, 1597334677) ^ Math.imul(b, 3812015801);
  s = (Math.imul(s, 1103515245) + 12345) | 0;
  s ^= s >>> 16;
  s = Math.imul(s, 2246822519);
  s ^= s >>> 13;
  return (s & 16777215) / 16777216;
}

/** Wertrauschen in [−0,5, 0,5] über die Ecken der Einheitszellen. */
export function wertrauschen(x: number, y: number): number {
  const i = Math.floor(x);
  const j = Math.floor(y);
  const u = x - i;
  const v = y - j;
  const wu = u * u * (3 - 2 * u);
  const wv = v * v * (3 - 2 * v);
  const oben = hashZ(i, j) * (1 - wu) + hashZ(i + 1, j) * wu;
  const unten = hashZ(i, j + 1) * (1 - wu) + hashZ(i + 1, j + 1) * wu;
  return oben * (1 - wv) + unten * wv - 0.5;
}
