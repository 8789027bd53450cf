// Was eine gestörte Verbindung nicht hergab, wird wieder geholt: bald, dann immer seltener.

const ERSTE_MS = 5000;
const LAENGSTE_MS = 60_000;

/** Die Pause nach einem Fehlschlag; `letzteMs` ist die davor, 0 beim ersten. */
export const naechstePauseMs = (letzteMs: number): number =>
  letzteMs > 0 ? Math.min(LAENGSTE_MS, 2 * letzteMs) : ERSTE_MS;
