/*
 * Binds each landmark key of this region to the function that draws it and passes the table to
 * baueTafel, whose type argument names the region.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneCollegiale } from "./collegiale.ts";
import { zeichneKathedraleLausanne } from "./kathedraleLausanne.ts";
import { zeichneSaintPierre } from "./saintPierre.ts";
import { zeichneSchlossYverdon } from "./schlossYverdon.ts";
import { zeichneValereTourbillon } from "./valereTourbillon.ts";

export const WAHRZEICHEN_ROMANDIE = baueTafel<"romandie">({
  kathedrale_lausanne: zeichneKathedraleLausanne,
  saint_pierre: zeichneSaintPierre,
  collegiale: zeichneCollegiale,
  valere_tourbillon: zeichneValereTourbillon,
  schloss_yverdon: zeichneSchlossYverdon,
});
