/*
 * Gives the front and rear beam positions, taken from the model's drawing or, with `nur3d`, from 0
 * to the full length.
 */
import type { Bohlen } from "../fahrzeug/kupplung.ts";
import { MASS } from "./masse/lokmasse.ts";
import type { Lokmasse } from "./masse/typen.ts";
import { LOK_BOHLEN, modellSchluessel } from "./modelle/lokzeichnungen.ts";

export function lokBohlenFuer(masse: Lokmasse = MASS): Bohlen {
  return masse.nur3d ? { vorn: 0, hinten: masse.laenge } : LOK_BOHLEN[modellSchluessel(masse.bau)];
}
