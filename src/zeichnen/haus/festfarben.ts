// Farben, die nicht von der Palette abhängen.
import { skaliereFarbe } from "../stift/farbe.ts";

/**
 * Fixed colours shared by the house drawings, so that parts drawn in separate places match, plus
 * one helper that scales a given colour by 0.78.
 */
export const HOF_SPROSSENFARBE = "#3a3128";
export const HOF_LOCHFARBE = "#2f261e";
/**
 * The last two digits are opacity: 33 hex is 51 of 255, one fifth.
 */
export const HOF_SCHATTEN = "#00000033";
export const RAHMENWEISS = "#ece8de";
export const SCHMIEDEEISEN = "#2a2622";
export const GITTEREISEN = "#2e2a26";
export const GUSSEISEN = "#3a3632";
export const KREUZEISEN = "#3b3a38";
export const GOLD = "#c9a24a";
export const BOGENZIEGEL = "#7a3828";
export const KASTENGRUEN = "#56703a";
export const BLUETENROT = "#c4473a";

export function dunkleHoffarbe(farbe: string): string {
  return skaliereFarbe(farbe, 0.78);
}
