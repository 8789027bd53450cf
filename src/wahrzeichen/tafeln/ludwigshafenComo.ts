/*
 * Gathers three drawings from three different folders, `lombardei`, `pfalzSaar` and `romandie`,
 * into the single board `ludwigshafenComo`.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneDuomoComo } from "../lombardei/duomoComo.ts";
import { zeichneAnilinfabrik } from "../pfalzSaar/anilinfabrikLudwigshafen.ts";
import { zeichneGrandTemple } from "../romandie/grandTempleChauxDeFonds.ts";

export const WAHRZEICHEN_LUDWIGSHAFEN_COMO = baueTafel<"ludwigshafenComo">({
  anilinfabrik: zeichneAnilinfabrik,
  duomo_como: zeichneDuomoComo,
  grand_temple: zeichneGrandTemple,
});
