// Die Form einer Schneewehe: ein langer Wall über dem Gleis, und wo schon geräumt ist, ein Graben mit senkrechten Wänden.
import { glatt } from "../../../welt/glatt.ts";
import type { Wehe3d } from "../../../zug/welt3dNachrichten.ts";

const HOEHE_JE_STUFE = [0.75, 1.6, 3];
const AUSLAUF_M = 12;
const SCHNITTABSTAND_M = 1.5;
const GRABEN_HALB_M = 1.7;
const GRABEN_UNTER_SCHIENE_M = 0.14;
const KEINE_WAND = -1;

export type Wehenpunkt = (s: number, q: number) => { x: number; z: number; schiene: number; boden: number };

interface Wehenflaeche {
  /** ab `x0`, `z0` */
  lage: Float32Array;
  /** an einer Wand oben 0 und unten ihre Höhe, sonst -1 */
  wand: Float32Array;
  ton: Float32Array;
  index: number[];
  x0: number;
  z0: number;
}

/** Eine Stelle längs oder quer; an einer Wand steht dieselbe zweimal, einmal im Graben und einmal daneben. */
type Stelle = readonly [bei: number, imGraben: boolean];

function wertRauschen(x: number, saat: number): number {
  const los = (k: number) => {
    const wert = Math.sin((k + 17.3 * saat) * 127.1) * 43758.5453;
    return wert - Math.floor(wert);
  };
  const i = Math.floor(x);
  return los(i) + (los(i + 1) - los(i)) * glatt(0, 1, x - i);
}

/** Setzt an jede Wand ihre zwei Stellen und nimmt die gewöhnlichen weg, die ihr zu nahe sind. */
function mitWaenden(
  stellen: number[],
  waende: number[],
  abstand: number,
  imGraben: (bei: number) => boolean,
): Stelle[] {
  const gewoehnliche = stellen.filter((bei) => waende.every((wand) => Math.abs(bei - wand) > abstand));
  const doppelte = waende.flatMap((wand) => [-1e-4, 1e-4].map((seite): Stelle => [wand, imGraben(wand + seite)]));
  return [...gewoehnliche.map((bei): Stelle => [bei, imGraben(bei)]), ...doppelte].sort((a, b) => a[0] - b[0]);
}

function laengsstellen({ a, b, ra, rb }: Wehe3d): Stelle[] {
  const von = ra > a + 0.01 ? ra : -Infinity;
  const bis = rb < b - 0.01 ? rb : Infinity;
  const stellen: number[] = [];
  for (let s = a - AUSLAUF_M; s <= b + AUSLAUF_M; s += SCHNITTABSTAND_M) stellen.push(s);
  return mitWaenden(stellen, [von, bis].filter(Number.isFinite), 0.001, (s) => s < von || s > bis);
}

function querstellen(halb: number): Stelle[] {
  const stellen: number[] = [];
  for (let q = -halb; q <= halb + 1e-6; q += Math.abs(q) <= 3.5 ? 0.5 : 1) stellen.push(Math.round(q * 100) / 100);
  return mitWaenden(stellen, [-GRABEN_HALB_M, GRABEN_HALB_M], 0.26, (q) => Math.abs(q) < GRABEN_HALB_M);
}

function markiereWand(lage: Float32Array, wand: Float32Array, k: number, nachbar: number): void {
  const stufe = lage[3 * k + 1] - lage[3 * nachbar + 1];
  if (Math.abs(stufe) < 0.05) return;
  wand[stufe > 0 ? k : nachbar] = 0;
  wand[stufe > 0 ? nachbar : k] = Math.abs(stufe);
}

/** `wehe` in Metern der Linie. `null`, wenn der Schnee nirgends bis an die Schienen reicht. */
export function baueWehenFlaeche(wehe: Wehe3d, punkt: Wehenpunkt, saat: number): Wehenflaeche | null {
  const { a, b } = wehe;
  const stufe = Math.min(3, Math.max(1, Math.round(wehe.stufe)));
  const [spitze, halb] = [HOEHE_JE_STUFE[stufe - 1], 4.5 + 1.8 * stufe];
  const [laengs, quer] = [laengsstellen(wehe), querstellen(halb)];
  const luv = wertRauschen(3.1 * saat, saat) > 0.5 ? 1 : -1;
  const rampe = Math.min(25, (b - a) / 3 + 4);
  const glocke = quer.map(([q]) =>
    Math.exp(-1.6 * ((q - 0.06 * luv * halb) / ((q * luv > 0 ? 0.6 : 0.5) * halb)) ** 2),
  );
  const anfang = punkt(a, 0);
  const [x0, z0, n] = [Math.round(anfang.x), Math.round(anfang.z), quer.length];
  const ecken = laengs.length * n;
  const [lage, wand, ton] = [
    new Float32Array(3 * ecken),
    new Float32Array(ecken).fill(KEINE_WAND),
    new Float32Array(ecken),
  ];
  const index: number[] = [];
  let reichtAnsGleis = false;
  for (const [i, [s, geraeumt]] of laengs.entries()) {
    const enden = glatt(a - AUSLAUF_M, a + rampe, s) * (1 - glatt(b - rampe, b + AUSLAUF_M, s));
    const wellen = 0.8 + 0.35 * wertRauschen(s / 14, saat) + 0.12 * wertRauschen(s / 4.3, saat + 1);
    for (let j = 0, k = i * n; j < n; j++, k++) {
      const [q, amGleis] = quer[j];
      const { x, z, schiene, boden } = punkt(s, q);
      const anteil = enden * wellen * glocke[j];
      const bett = Math.max(boden, schiene - 0.12 - Math.max(0, Math.abs(q) - 3.2) * 0.55);
      // Dünner Schnee versinkt im Boden, statt als Haut darauf zu flimmern.
      const hoehe = bett + spitze * anteil - 0.3 * (1 - glatt(0.05, 0.25, anteil));
      reichtAnsGleis ||= hoehe > schiene - 0.1;
      lage[3 * k] = x - x0;
      lage[3 * k + 1] = geraeumt && amGleis ? Math.min(hoehe, schiene - GRABEN_UNTER_SCHIENE_M) : hoehe;
      lage[3 * k + 2] = z - z0;
      ton[k] = wertRauschen(s / 2.7 + 0.37 * q, saat + 2);
      if (j > 0 && quer[j - 1][0] === q) markiereWand(lage, wand, k, k - 1);
      if (i > 0 && laengs[i - 1][0] === s) markiereWand(lage, wand, k, k - n);
      if (i > 0 && j > 0) index.push(k - n - 1, k - n, k - 1, k - n, k, k - 1);
    }
  }
  return reichtAnsGleis ? { lage, wand, ton, index, x0, z0 } : null;
}
