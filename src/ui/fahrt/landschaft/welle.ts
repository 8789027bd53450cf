// Wiederholbarer Zufall: an derselben Stelle der Strecke steht immer derselbe Baum.

/** 0 bis 1 zu einer ganzen Zahl */
export function streue(n: number, saat = 0): number {
  let h = Math.imul(n | 0, 0x9e3779b1) ^ Math.imul(saat + 1, 0x85ebca6b);
  h = Math.imul(h ^ (h >>> 15), 0xc2b2ae35);
  h = Math.imul(h ^ (h >>> 13), 0x27d4eb2f);
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296;
}

/** Sanfte Welle mit Höhen von 0 bis 1, ein Buckel je Einheit */
export function welle(x: number, saat: number): number {
  const i = Math.floor(x);
  const f = x - i;
  const s = f * f * (3 - 2 * f);
  const a = streue(i, saat);
  return a + (streue(i + 1, saat) - a) * s;
}
