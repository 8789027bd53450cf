/*
 * Gathers the drawing functions of the `bayern` board under their keys. The functions are only
 * passed on, not called, so loading the board draws nothing. `hohensalzburg` comes from the
 * `oesterreich` folder.
 */
import { zeichneFrauenkirche } from "../bayern/frauenkirche.ts";
import { zeichneKreuztor } from "../bayern/kreuztor.ts";
import { zeichneStMartinLandshut } from "../bayern/martinLandshut.ts";
import { zeichneRathausAugsburg } from "../bayern/rathausAugsburg.ts";
import { baueTafel } from "../eintrag.ts";
import { zeichneHohensalzburg } from "../oesterreich/hohensalzburg.ts";

export const WAHRZEICHEN_BAYERN = baueTafel<"bayern">({
  frauenkirche_muenchen: zeichneFrauenkirche,
  rathaus_augsburg: zeichneRathausAugsburg,
  kreuztor_ingolstadt: zeichneKreuztor,
  st_martin_landshut: zeichneStMartinLandshut,
  hohensalzburg: zeichneHohensalzburg,
});
