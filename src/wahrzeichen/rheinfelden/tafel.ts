/*
 * Hands this region's single drawing function to `baueTafel` and exports the result.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBrauerei } from "./brauerei.ts";

export const WAHRZEICHEN_RHEINFELDEN = baueTafel<"rheinfelden">({
  feldschloesschen: zeichneBrauerei,
});
