// Wie voll ein Wagen ist. Wo Stücke, Stapel oder Lagen liegen, fehlen entsprechend viele; ein Haufen liegt tiefer.
import { fassungVonArt } from "../../../zug/waren/mengen.ts";
import type { Ladeposten } from "../typen.ts";

/** Über alle Waren des Wagens, höchstens 1; ohne Liste und im Kessel, dem man nichts ansieht, ist er voll. */
export function rechneAnteil(posten: readonly Ladeposten[] | null | undefined, art: string, bremserhaus: boolean) {
  if (!posten) return 1;
  let anteil = 0;
  for (const { gut, menge } of posten) anteil += menge / (fassungVonArt(gut, art, bremserhaus) || menge);
  return Math.min(1, anteil);
}

/** So viele von `zahl` liegen im Wagen; eines immer. */
export const geladene = (zahl: number, anteil: number): number => Math.max(1, Math.round(zahl * anteil));

/** Wo die Oberkante der Bordwand für einen Haufen liegt, der nur so weit reicht; unter den Boden sinkt er nie. */
export const senkeHaufen = (wandOben: number, boden: number, anteil: number): number =>
  wandOben + (1 - anteil) * (boden - wandOben - 1.5);
