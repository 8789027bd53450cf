// Wo Sonne, Mond und Sterne über einem Ort stehen. Richtungen in den Achsen der Szene: x Ost, y oben, z Süd.

import { Matrix3, Vector3 } from "three";
import { GRAD, imKreis } from "../../zug/grund/kreis.ts";

const STUNDE_MS = 3_600_000;
const TAG_MS = 24 * STUNDE_MS;
const SCHIEFE = Math.sin(23.44 * GRAD);
const MONAT_TAGE = 29.530588;
const NEUMOND_MS = Date.UTC(2000, 0, 6, 18, 14);
export const SPIELJAHR = 1903;

export interface Himmelslage {
  /** 1 am ersten Januar */
  tag: number;
  stunde: number;
  /** Stunden vor der Weltzeit */
  zone: number;
  laenge: number;
  breite: number;
  /** Jahr der Planeten und Sterne; der Mond bleibt immer der von 1903. */
  jahr: number;
}

interface Gestirne {
  sonne: Vector3;
  mond: Vector3;
  /** dreht eine Richtung des Sternhimmels in die Szene */
  sternDreh: Matrix3;
  /** Tage seit Neumond */
  mondAlter: number;
  /** 0 bei Neumond, π bei Vollmond */
  phase: number;
  planetenzeitMs: number;
}

export const neueGestirne = (sonne = new Vector3(), mond = new Vector3()): Gestirne => ({
  sonne,
  mond,
  sternDreh: new Matrix3(),
  mondAlter: 0,
  phase: 0,
  planetenzeitMs: 0,
});

/** Tage seit dem Mittag des 1. Januar 2000 */
export const tageSeit2000 = (ms: number): number => ms / TAG_MS - 10957.5;

function himmelsrichtung(ziel: Vector3, stundenwinkel: number, deklination: number, breite: number): Vector3 {
  const zumPol = Math.sin(deklination);
  const imMeridian = Math.cos(deklination) * Math.cos(stundenwinkel);
  const ost = -Math.cos(deklination) * Math.sin(stundenwinkel);
  const nord = Math.cos(breite) * zumPol - Math.sin(breite) * imMeridian;
  return ziel.set(ost, Math.sin(breite) * zumPol + Math.cos(breite) * imMeridian, -nord).normalize();
}

function zeitgleichung(tag: number): number {
  const b = (2 * Math.PI * (tag - 81)) / 364;
  return (9.87 * Math.sin(2 * b) - 7.53 * Math.cos(b) - 1.5 * Math.sin(b)) / 60;
}

const deklinationBei = (bahnwinkel: number) => Math.asin(SCHIEFE * Math.sin(bahnwinkel));

const achse = new Vector3();

export function rechneGestirne({ tag, stunde, zone, laenge, breite, jahr }: Himmelslage, ziel: Gestirne): Gestirne {
  const pol = breite * GRAD;
  const n = tag + (stunde - 12) / 24;
  const stundenwinkel = (stunde - zone + laenge / 15 + zeitgleichung(n) - 12) * 15 * GRAD;
  const bahnwinkel = (2 * Math.PI * (n - 80)) / 365.25;
  himmelsrichtung(ziel.sonne, stundenwinkel, deklinationBei(bahnwinkel), pol);

  // Der Mond läuft der Sonne auf ihrer Bahn um seine Phase nach.
  const imJahrMs = (tag - 1) * TAG_MS + (stunde - zone) * STUNDE_MS;
  ziel.mondAlter = imKreis((Date.UTC(SPIELJAHR, 0, 1) + imJahrMs - NEUMOND_MS) / TAG_MS, MONAT_TAGE);
  ziel.phase = (2 * Math.PI * ziel.mondAlter) / MONAT_TAGE;
  himmelsrichtung(ziel.mond, stundenwinkel - ziel.phase, deklinationBei(bahnwinkel + ziel.phase), pol);

  ziel.planetenzeitMs = Date.UTC(jahr, 0, 1) + imJahrMs;
  const sternzeit = imKreis(280.46061837 + 360.98564736629 * tageSeit2000(ziel.planetenzeitMs) + laenge, 360) * GRAD;
  const spalten = ziel.sternDreh.elements;
  himmelsrichtung(achse, sternzeit, 0, pol).toArray(spalten, 0);
  himmelsrichtung(achse, sternzeit - Math.PI / 2, 0, pol).toArray(spalten, 3);
  himmelsrichtung(achse, 0, Math.PI / 2, pol).toArray(spalten, 6);
  return ziel;
}
