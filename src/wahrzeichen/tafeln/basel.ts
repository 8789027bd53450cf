/*
 * Collects the drawings of the `basel` board; the customs house comes from the `elsassLothringen`
 * folder, not from `basel`.
 */
import { zeichneMuenster } from "../basel/muenster.ts";
import { zeichneObertor } from "../basel/obertor.ts";
import { baueTafel } from "../eintrag.ts";
import { zeichneZollhaus } from "../elsassLothringen/zollhausSaintLouis.ts";

export const WAHRZEICHEN_BASEL = baueTafel<"basel">({
  muenster: zeichneMuenster,
  zollhaus: zeichneZollhaus,
  obertor: zeichneObertor,
});
