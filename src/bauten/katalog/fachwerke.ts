// Die Fachwerke der deutschen Landschaften, benannt nach ihren Streben und dem Schmuck der Brüstung.
import { fachwerk } from "./kurzformen.ts";

/**
 * Each constant is the result of a single call when the module loads, and all types that use it
 * share that result.
 */
export const ENG = fachwerk("eng");
export const FUSSBAND = fachwerk("fussband");
/**
 * The infill has to be written out here, because the options with the parapet ornament only come
 * as the third argument.
 */
export const FUSSBAND_MIT_KREUZEN = fachwerk("fussband", "gefach", { bruestung: "kreuz" });
export const KREUZE = fachwerk("kreuz");
export const KREUZE_AUSGEMAUERT = fachwerk("kreuz", "backstein");
/**
 * Brick infill and parapet ornament are independent of each other and can be combined, as here.
 */
export const KREUZE_MIT_RAUTEN_AUSGEMAUERT = fachwerk("kreuz", "backstein", { bruestung: "raute" });
export const KURZ = fachwerk("kurz");
export const K_STREBEN = fachwerk("k");
export const K_STREBEN_AUSGEMAUERT = fachwerk("k", "backstein");
export const MANN = fachwerk("mann");
export const MANN_MIT_KREUZEN = fachwerk("mann", "gefach", { bruestung: "kreuz" });
export const MANN_MIT_RAUTEN = fachwerk("mann", "gefach", { bruestung: "raute" });
export const STREBEN = fachwerk("streben");
export const STREBEN_AUSGEMAUERT = fachwerk("streben", "backstein");
export const WEIBLE = fachwerk("weible");
export const WEIBLE_MIT_KREUZEN = fachwerk("weible", "gefach", { bruestung: "kreuz" });
export const WEIBLE_MIT_RAUTEN = fachwerk("weible", "gefach", { bruestung: "raute" });
