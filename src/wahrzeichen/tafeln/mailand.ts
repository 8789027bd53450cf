/*
 * Wraps a single drawing as the board `mailand`, loadable like the larger ones.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneMailaenderDom } from "../lombardei/mailaenderDom.ts";

export const WAHRZEICHEN_MAILAND = baueTafel<"mailand">({
  duomo_milano: zeichneMailaenderDom,
});
