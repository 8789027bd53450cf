/*
 * Collects the drawing functions of three Basel landmarks under their keys in one table built by
 * baueTafel.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneMuenster } from "./muenster.ts";
import { zeichneObertor } from "./obertor.ts";
import { zeichneZollhaus } from "./zollhaus.ts";

export const WAHRZEICHEN_BASEL = baueTafel<"basel">({
  muenster: zeichneMuenster,
  zollhaus: zeichneZollhaus,
  obertor: zeichneObertor,
});
