/*
 * Hands baueTafel the drawing functions of the "bayern" group, each under its landmark key;
 * nothing is drawn here, and a new landmark needs both an import and an entry.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneFrauenkirche } from "./frauenkirche.ts";
import { zeichneHohensalzburg } from "./hohensalzburg.ts";
import { zeichneKreuztor } from "./kreuztor.ts";
import { zeichneStMartinLandshut } from "./martinLandshut.ts";
import { zeichneRathausAugsburg } from "./rathausAugsburg.ts";

export const WAHRZEICHEN_BAYERN = baueTafel<"bayern">({
  frauenkirche_muenchen: zeichneFrauenkirche,
  rathaus_augsburg: zeichneRathausAugsburg,
  kreuztor_ingolstadt: zeichneKreuztor,
  st_martin_landshut: zeichneStMartinLandshut,
  hohensalzburg: zeichneHohensalzburg,
});
