// Was es kostet, einen Zug schleppen oder rangieren zu lassen.

const SCHLEPP_GRUND_EURO = 1060;
const SCHLEPP_JE_WAGEN_EURO = 165;
const SCHLEPP_JE_KM_EURO = 6.6;
const RANGIER_GRUND_EURO = 13;
/** Bis hierher holt die Rangierlok den Zug an den Bahnsteig. */
const RANGIER_BIS_M = 1000;
/** Weiter entfernte Lokschuppen kommen fürs Zurückschleppen nicht in Frage. */
export const SCHLEPP_HOECHSTENS_M = 100000;

export function rechneSchlepppreis(wagen: number, km: number, wagenKommenMit = false): number {
  return Math.round(
    SCHLEPP_GRUND_EURO + (wagenKommenMit ? wagen * SCHLEPP_JE_WAGEN_EURO : 0) + km * SCHLEPP_JE_KM_EURO,
  );
}

/** Preis der Rangierlok; null, wenn der Bahnsteig für sie zu weit weg ist. */
export function rechneKurzschlepppreis(abstandM: number): number | null {
  if (abstandM >= RANGIER_BIS_M) return null;
  const anstieg = SCHLEPP_GRUND_EURO - RANGIER_GRUND_EURO;
  return Math.round(RANGIER_GRUND_EURO + (anstieg * Math.max(0, abstandM)) / RANGIER_BIS_M);
}
