// Wagenladungen und Stücke, wie sie die Karte der Baustelle nennt.
import { stueckeJeWagen, wagenAusStuecken } from "../../zug/waren/mengen.ts";

export const wagenText = (n: number): string => (n === 1 ? "1 Wagen" : `${n} Wagen`);

/** Angebrochene Wagenladungen zählen ganz; ein Rechenrest macht keine weitere voll. */
export const ganzeWagen = (wagen: number): number => Math.max(0, Math.ceil(wagen - 1e-6));

export function stueckeVonWagen(gut: string, wagen: number): number {
  return Math.round(wagen * stueckeJeWagen(gut));
}

export function wagenFuerStuecke(gut: string, stuecke: number): number {
  return ganzeWagen(wagenAusStuecken(gut, stuecke));
}
