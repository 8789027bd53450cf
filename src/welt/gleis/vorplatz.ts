import type { Vorplatz } from "../welttypen.ts";

/** Dort steht das Empfangsgebäude; auch wer weit hinter dem Gleis steht, wird vom Bahnsteig aus gesehen. */
export function aufVorplatz(plaetze: readonly Vorplatz[], x: number, z: number): boolean {
  for (const { x: mx, z: mz, tx, tz, lang, tief, zumGleis = 0 } of plaetze) {
    if (Math.abs((x - mx) * tx + (z - mz) * tz) >= lang) continue;
    const quer = (z - mz) * tx - (x - mx) * tz;
    if (quer > Math.min(-tief, zumGleis) && quer < Math.max(tief, zumGleis)) return true;
  }
  return false;
}
