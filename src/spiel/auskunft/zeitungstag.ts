// Welche Ausgabe der Zeitung gerade gilt.
import { kalenderVon } from "../../zug/grund/kalender.ts";

/**
 * Determines which day's newspaper applies to a given time and whether it is the previous day's,
 * remembering the last result per hour.
 */
const STUNDE_MS = 3_600_000;
const ERSCHEINT_UM = 8;

interface Ausgabe {
  /** "1903-06-14" */
  tag: string;
  vonGestern: boolean;
}

/**
 * One entry suffices for repeated queries within the same hour, since the edition changes only on
 * a full hour.
 */
let merk: { stunde: number; ausgabe: Ausgabe } | undefined;

/** Vor acht Uhr früh gilt noch die Ausgabe vom Vortag. */
function findeAusgabe(datum: Date | number): Ausgabe {
  const ms = typeof datum === "number" ? datum : datum.getTime();
  const stunde = Math.floor(ms / STUNDE_MS);
  if (merk?.stunde !== stunde) {
    const k = kalenderVon(stunde * STUNDE_MS);
    const vonGestern = k.stunde < ERSCHEINT_UM;
    // Date.UTC turns day 0 into the last day of the previous month.
    const tag = new Date(Date.UTC(k.jahr, k.monat, k.tag - (vonGestern ? 1 : 0)));
    merk = { stunde, ausgabe: { tag: tag.toISOString().slice(0, 10), vonGestern } };
  }
  return merk.ausgabe;
}

export const zeitungsTag = (datum: Date | number): string => findeAusgabe(datum).tag;

export const zeitungIstVonGestern = (datum: Date | number): boolean => findeAusgabe(datum).vonGestern;
