// Auspuffschläge und Rauchballen, in Metern und Sekunden.

export const SCHLAEGE_JE_UMDREHUNG = 4;
/** Dampf eines vollen Schlags; an ihm messen sich Deckung und Lautstärke. */
export const SCHLAG_VOLL_KG = 0.134;
/** Dampf eines Schlags, dessen Ballen die Größe 1 haben. */
const SCHLAG_GROESSE_KG = 0.03;
/** Koks rußt kaum. */
export const KOKSGEFEUERT: ReadonlySet<string> = new Set(["rocket", "koechlin"]);
export const RAUCH_HOECHSTZAHL = 320;
export const RAUCH_LEBEN_S = 6;
export const FEUER_VOLL_KGH = 600;
export const ABDAMPF_MS = 7;
export const ABDAMPF_LAST_MS = 7;
/** Um diesen Anteil wächst das Tempo des Abdampfs je 30 m/s Fahrt. */
export const FAHRT_ZUSCHLAG = 0.5;
export const SCHLAG_BREMS_S = 0.3;
/** Meter Halbmesser je Meter Weg */
const RAUCH_WEG_WACHSTUM = 0.22;
const RAUCH_ALTER_VERSATZ_S = 0.25;
/** Ab diesem Alter sinkt ein Ballen nicht mehr unter den Schlotkopf. */
export const RAUCH_BODEN_AB_S = 0.2;
export const RAUCH_BODEN_STEIGT_MS = 0.15;
export const SCHLOT_ROHR_M = 0.18;
/** Die kleinen Ballen des Kaminzugs, wenn gerade kein Schlag kommt. */
export const ZUG_TAKT_S = 0.15;
export const ZUG_PAUSE_S = 0.5;
export const ZUG_DECKUNG = 0.1;

export function schlagGroesse(kg: number): number {
  return kg > 0 ? Math.min(2.2, Math.max(0.3, Math.cbrt(kg / SCHLAG_GROESSE_KG))) : 1;
}

export function schlagDeckung(kg: number): number {
  return kg > 0 ? Math.min(1.3, Math.cbrt(kg / SCHLAG_VOLL_KG)) : 1;
}

export function rauchRadius(ballen: { radiusM: number; weg?: number; wachstum: number; alter: number }): number {
  const gealtert = Math.sqrt(ballen.alter + RAUCH_ALTER_VERSATZ_S) - Math.sqrt(RAUCH_ALTER_VERSATZ_S);
  return ballen.radiusM + RAUCH_WEG_WACHSTUM * (ballen.weg ?? 0) + ballen.wachstum * gealtert;
}
