// Die Fachwerke der deutschen Landschaften, benannt nach ihren Streben und dem Schmuck der Brüstung.
import { fachwerk } from "../katalog/kurzformen.ts";

export const MANN = fachwerk("mann");
export const MANN_MIT_KREUZEN = fachwerk("mann", "gefach", { bruestung: "kreuz" });
export const MANN_MIT_RAUTEN = fachwerk("mann", "gefach", { bruestung: "raute" });
export const STREBEN = fachwerk("streben");
export const WEIBLE = fachwerk("weible");
export const WEIBLE_MIT_RAUTEN = fachwerk("weible", "gefach", { bruestung: "raute" });
