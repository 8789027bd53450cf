/*
 * Binds three landmark keys to their drawing functions; `baueTafel` adds the catalogue data when
 * the module loads.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneAnilinfabrik } from "./anilinfabrik.ts";
import { zeichneDuomoComo } from "./duomoComo.ts";
import { zeichneGrandTemple } from "./grandTemple.ts";

export const WAHRZEICHEN_LUDWIGSHAFEN_COMO = baueTafel<"como">({
  anilinfabrik: zeichneAnilinfabrik,
  duomo_como: zeichneDuomoComo,
  grand_temple: zeichneGrandTemple,
});
