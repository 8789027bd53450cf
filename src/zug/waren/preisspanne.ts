// Preise, die jemand nur ungefähr kennt.
import { textZahl } from "../grund/zufall.ts";

function streuwert(text: string): number {
  let x = textZahl(text);
  x ^= x >>> 16;
  x = Math.imul(x, 2246822507);
  x ^= x >>> 13;
  return (x >>> 0) / 4294967295;
}

/** Preisspanne um den wahren Wert; derselbe Schlüssel gibt immer dieselbe Spanne. */
export function ungefaehr(wert: number, spanne: number, schluessel: string, schritt = 1): { von: number; bis: number } {
  if (spanne <= 0) return { von: wert, bis: wert };
  const lage = streuwert(`${schluessel}|lage`);
  const breite = 2 * spanne * Math.abs(wert) * (0.6 + 0.8 * streuwert(`${schluessel}|breite`));
  const runde = (v: number) => Math.max(0, Math.round(v / schritt) * schritt);
  return {
    von: Math.min(runde(wert - lage * breite), runde(wert)),
    bis: Math.max(runde(wert + (1 - lage) * breite), runde(wert)),
  };
}
