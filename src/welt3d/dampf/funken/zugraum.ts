// Funken und Sand fliegen flach am Zug entlang: x ab seiner Mitte nach vorn, y ab Schienenoberkante nach unten,
// beides in Einheiten der Seitenansicht. `quer` zählt in Metern ab der Gleismitte nach rechts; NaN liegt auf der Karte.
import { EINHEIT_JE_METER } from "../../../zug/strecke/seitenbild.ts";

export interface Zugpunkt {
  x: number;
  y: number;
}

export interface Fahrt {
  kmh: number;
  richtung: number;
}

export const AUF_DER_KARTE = Number.NaN;
export const SCHIENE_QUER_M = 0.7525;

export const tempoImZugraum = (kmh: number): number => (Math.abs(kmh) / 3.6) * EINHEIT_JE_METER;

const MODUL = 2 ** 31 - 1;

export function wuerfel(saat: number): () => number {
  const stand = { wurf: saat };
  return () => {
    stand.wurf = (stand.wurf * 16807) % MODUL;
    return (stand.wurf - 1) / (MODUL - 1);
  };
}

/** Die ganzen Teilchen, die fällig sind; den Bruch behält die Quelle. */
export function faellige(quelle: { rest: number }, dazu: number): number {
  const summe = quelle.rest + dazu;
  quelle.rest = summe % 1;
  return Math.floor(summe);
}
