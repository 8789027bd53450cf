// Gemeinsame Formen des Spielobjekts.

/** Antwort auf eine Handlung des Spielers; `grund` ist der deutsche Satz, den er liest. */
export interface Aktionsergebnis {
  erfolg: boolean;
  grund?: string;
}

export const GELUNGEN: Aktionsergebnis = Object.freeze({ erfolg: true });

export const lehneAb = (grund: string): Aktionsergebnis => ({ erfolg: false, grund });

/** Meldung über dem Bild; `nr` wächst, damit auch derselbe Text als neu gilt. */
export interface Hinweis {
  nr: number;
  kopf: string;
  detail: string;
  art?: string;
  zuginfo?: boolean;
  lang?: boolean;
}

export const KEIN_FAHRDRAHT = "Bis dorthin hängt kein Fahrdraht – die Elektrolok kommt nicht hin";
export const KEINE_WAGEN = "Dieser Zug nimmt keine Wagen an";
export const KEINE_ANTWORT = "Der Server antwortet nicht";

export const SCHRITT_S = 1 / 60;
export const BILDZEIT_HOECHST_S = 0.25;
export const BAU_STEHEN_S = 1;
export const BAU_STILL_S = 2;
export const BESTE_WEGE = 3;
export const RUECKROLL_GRENZE_MS = 0.5 / 3.6;
