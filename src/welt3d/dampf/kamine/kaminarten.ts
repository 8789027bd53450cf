// Wie hohe Schlote und Hauskamine rauchen, und wann.
import { MathUtils } from "three";

export const SCHLOT = 0;
export const HAUSKAMIN = 1;

// biome-ignore format: eine Tafel
export const KAMINRAUCH_ARTEN = [
  { taktS: 0.2, lebenS: 11, hubM: 12, hubS: 4, auftriebMs: 1.1, aufweitung: 0.28, welleM: 9, welleMs: 2.2, deck: 0.26, ton: 105, tonSpanne: 70 },
  { taktS: 0.4, lebenS: 5, hubM: 2.5, hubS: 2, auftriebMs: 0.5, aufweitung: 0.22, welleM: 4, welleMs: 1.2, deck: 0.18, ton: 150, tonSpanne: 50 },
] as const;

const ESSENSZEITEN = [
  [6, 7.5],
  [10.5, 12.5],
  [17.5, 19],
];

/** Hauskamine verblassen zwischen diesen Weiten; ferneren Schloten genügt jeder zweite Ballen. */
export const HAUSKAMIN_M = { voll: 800, weg: 1000 };
export const FERNER_SCHLOT_M = 2000;

export const istTag = (stunde: number): boolean => stunde >= 6 && stunde < 19.5;

export function anteilRauchenderKamine(stunde: number, temperaturC: number): number {
  const kochen = ESSENSZEITEN.some(([von, bis]) => stunde >= von && stunde < bis) ? 0.25 : 0.05;
  return (kochen + 0.7 * MathUtils.clamp((15 - temperaturC) / 15, 0, 1)) * (istTag(stunde) ? 1 : 0.35);
}

/** Dasselbe Haus würfelt immer dasselbe. */
export function kaminZufall(x: number, z: number, n: number): number {
  let h = Math.imul(Math.round(10 * x) ^ 2654435769, 2246822507) ^ Math.imul(Math.round(10 * z) + 7919 * n, 3266489909);
  h = Math.imul(h ^ (h >>> 13), 668265263);
  return (((h ^ (h >>> 16)) >>> 0) % 10000) / 10000;
}
