// Höhe der Sonne über dem Horizont und was sie an Tageslicht, Dämmerung und Nacht bedeutet.
import { GRAD } from "./kreis.ts";
import { begrenze } from "./zahlen.ts";

export interface Sonnenort {
  /** Grad Nord */
  breite: number;
  /** Grad Ost */
  laenge: number;
}

const STANDARDORT: Readonly<Sonnenort> = { breite: 46.8, laenge: 8.2 };
const TAG_MS = 86_400_000;

/** [Sonnenhöhe in Grad, Anteil des Tageslichts], dazwischen linear */
const TAGESLICHT_STUETZEN: readonly (readonly [number, number])[] = [
  [-18, 0],
  [-12, 0.05],
  [-6, 0.3],
  [-0.833, 0.6],
  [6, 0.86],
  [14, 1],
];

export function sonnenhoehe(zeitpunkt: Date, ort: Readonly<Sonnenort> = STANDARDORT): number {
  // Der 31. Dezember davor zählt als Tag 0.
  const tag = Math.floor((zeitpunkt.getTime() - Date.UTC(zeitpunkt.getUTCFullYear(), 0, 0)) / TAG_MS);
  const b = (360 / 365.24) * (tag - 81) * GRAD;
  const deklination = 23.44 * Math.sin(b) * GRAD;
  const zeitgleichungMin = 9.87 * Math.sin(2 * b) - 7.53 * Math.cos(b) - 1.5 * Math.sin(b);
  const stunde = zeitpunkt.getUTCHours() + zeitpunkt.getUTCMinutes() / 60 + zeitpunkt.getUTCSeconds() / 3600;
  const stundenwinkel = 15 * (stunde + ort.laenge / 15 + zeitgleichungMin / 60 - 12) * GRAD;
  const breite = ort.breite * GRAD;
  const sinus =
    Math.sin(breite) * Math.sin(deklination) + Math.cos(breite) * Math.cos(deklination) * Math.cos(stundenwinkel);
  return Math.asin(sinus) / GRAD;
}

export function tageslichtAnteil(hoehe: number): number {
  if (hoehe <= TAGESLICHT_STUETZEN[0][0]) return 0;
  for (let i = 1; i < TAGESLICHT_STUETZEN.length; i++) {
    const [bis, anteil] = TAGESLICHT_STUETZEN[i];
    if (hoehe > bis) continue;
    const [von, davor] = TAGESLICHT_STUETZEN[i - 1];
    return davor + ((anteil - davor) * (hoehe - von)) / (bis - von);
  }
  return 1;
}

/** Anteile der Dämmerungsglut und der blauen Stunde */
export function daemmerung(hoehe: number): { glut: number; blau: number } {
  return { glut: Math.max(0, 1 - Math.abs(hoehe + 3) / 6), blau: Math.max(0, 1 - Math.abs(hoehe + 7) / 4.5) };
}

/** 0 bis Sonnenuntergang, 1 ab 12 Grad darunter */
export function nachtGrad(hoehe: number): number {
  return begrenze((0.6 - tageslichtAnteil(hoehe)) / 0.55);
}

/** `nachtGrad` in Vierteln, damit Bilder nicht ständig neu entstehen */
export function nachtViertel(hoehe: number): number {
  return Math.round(4 * nachtGrad(hoehe)) / 4;
}
