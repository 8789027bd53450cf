import type { Bohlen } from "../fahrzeug/kupplung";
import { MASS } from "./masse/lokmasse";
import type { Lokmasse } from "./masse/typen";
import { LOK_BOHLEN, modellSchluessel } from "./modelle/lokzeichnungen";

export function lokBohlenFuer(masse: Lokmasse = MASS): Bohlen {
  return masse.nur3d ? { vorn: 0, hinten: masse.laenge } : LOK_BOHLEN[modellSchluessel(masse.bau)];
}
