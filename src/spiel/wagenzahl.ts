// Wagenladungen und Stücke, wie sie die Karte der Baustelle nennt.
import { stueckeJeWagen } from "../zug/mengen";

export const wagenText = (n: number): string => (n === 1 ? "1 Wagen" : `${n} Wagen`);

export function stueckeVonWagen(gut: string, wagen: number): number {
  return Math.round(wagen * stueckeJeWagen(gut));
}

/** So viele Wagen braucht die Menge; ein Rechenrest macht keinen weiteren voll. */
export function wagenFuerStuecke(gut: string, stuecke: number): number {
  return Math.ceil(stuecke / stueckeJeWagen(gut) - 1e-6);
}
