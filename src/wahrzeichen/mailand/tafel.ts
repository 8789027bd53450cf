/*
 * Hands baueTafel a single entry that maps `duomo_milano` to its drawing.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneMailaenderDom } from "./dom.ts";

export const WAHRZEICHEN_MAILAND = baueTafel<"mailand">({
  duomo_milano: zeichneMailaenderDom,
});
