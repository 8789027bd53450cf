/*
 * Builds the "rheinfelden" panel, which has a single entry.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBrauerei } from "../mittelland/brauereiRheinfelden.ts";

/**
 * The key feldschloesschen and the function zeichneBrauerei mean the same entry.
 */
export const WAHRZEICHEN_RHEINFELDEN = baueTafel<"rheinfelden">({
  feldschloesschen: zeichneBrauerei,
});
