// Wie laut und wo etwas klingt.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { RADKLANG } from "./klangtafel.ts";

/** Aus dieser Entfernung ist der Pegel 1. */
export const BEZUG_M = 110.37;
const NAHFELD_M = 30;
const BEZUGSACHSE_T = 7.5;

export const klemmeSeite = (seite: number): number => begrenze(seite, -1, 1);
export const ausDb = (db: number): number => 10 ** (db / 20);

export function abstandsPegel(dM: number): number {
  return Math.hypot(BEZUG_M, NAHFELD_M) / Math.hypot(Math.max(0, dM), NAHFELD_M);
}

/** Ein zweikanaliges Panorama wird zur Seite hin lauter; das nimmt der Pegel wieder weg. */
export function panAusgleich(seite: number): number {
  return 1 / Math.sqrt(1 + Math.sin((Math.abs(seite) * Math.PI) / 2));
}

const achslast = (t: number) => begrenze(t / BEZUGSACHSE_T, 0.2, 4);
export const rollPegel = (achslastT: number): number => achslast(achslastT) ** (1 / 6);
export const stossPegel = (achslastT: number): number => Math.sqrt(achslast(achslastT));

export const ROLL_NAH_GEWICHT = 1 / (1 + (RADKLANG.abseits_m / RADKLANG.nah_rollen_m) ** 2);

/** Nähert sich dem Wert und überspringt ihn nie. */
export function gleite(regler: AudioParam, wert: number, abS: number, traegeS: number): void {
  regler.setTargetAtTime(wert, abS, traegeS);
}

/** Normalverteilter Zufall */
export function normal(zufall: () => number = Math.random): number {
  return Math.sqrt(-2 * Math.log(1 - zufall())) * Math.cos(2 * Math.PI * zufall());
}
