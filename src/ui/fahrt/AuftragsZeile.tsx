/*
 * Accepts the game and a display source, but renders nothing.
 */
import type { Spiel } from "../../spiel/spiel";
import type { Anzeigequelle } from "../start/anzeigequelle";

/** Kommt mit den Warenaufträgen. */
export function AuftragsZeile(_angaben: { spiel: Spiel; quelle: Anzeigequelle }) {
  return null;
}
