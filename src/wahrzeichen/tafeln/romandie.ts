/*
 * Binds the landmark keys of the "romandie" panel to five drawing functions, each from its own
 * module in the romandie folder, and passes them to baueTafel.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneCollegiale } from "../romandie/collegiale.ts";
import { zeichneKathedraleLausanne } from "../romandie/kathedraleLausanne.ts";
import { zeichneSaintPierre } from "../romandie/saintPierre.ts";
import { zeichneSchlossYverdon } from "../romandie/schlossYverdon.ts";
import { zeichneValereTourbillon } from "../romandie/valereTourbillon.ts";

/**
 * The functions are named without parentheses on purpose: the panel needs the function, not a
 * finished picture.
 */
export const WAHRZEICHEN_ROMANDIE = baueTafel<"romandie">({
  kathedrale_lausanne: zeichneKathedraleLausanne,
  saint_pierre: zeichneSaintPierre,
  collegiale: zeichneCollegiale,
  valere_tourbillon: zeichneValereTourbillon,
  schloss_yverdon: zeichneSchlossYverdon,
});
