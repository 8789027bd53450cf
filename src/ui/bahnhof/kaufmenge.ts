// Welche Menge die Wahl vorschlägt und wie sie Getipptes liest.
import { istStueckgut } from "../../zug/waren/waren.ts";

const STELLEN_HOECHSTENS = 7;

/** Ein voller Wagen, sonst ein Schritt; nie mehr, als es gibt. */
export function anfangsmenge(gut: string, hoechstens: number, voll: number): number {
  return Math.min(Math.max(1, hoechstens), voll > 0 ? voll : istStueckgut(gut) ? 1 : 1000);
}

/** Was die getippten Zeichen bedeuten; null, wenn keine Ziffer dabei ist. */
export function getippteMenge(text: string, hoechstens: number): number | null {
  const ziffern = text.replace(/\D/g, "").slice(0, STELLEN_HOECHSTENS);
  return ziffern === "" ? null : Math.min(Number(ziffern), Math.max(1, hoechstens));
}

/** Ganze Schritte, die in die Menge passen; ein Rechenrest soll keinen kosten. */
export const ganzeSchritte = (max: number, schritt: number) => Math.floor(max / schritt + 1e-9);

export function getippteSchritte(text: string, hoechstens: number): number {
  const zahl = Number(text.trim().replace(",", "."));
  return Number.isFinite(zahl) ? Math.max(0, Math.min(hoechstens, Math.floor(zahl))) : 0;
}
