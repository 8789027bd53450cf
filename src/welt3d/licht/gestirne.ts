// Wo die Sonne steht: Tag des Jahres, Stunde und Ort geben die Richtung in der Szene (x Ost, y oben, z Süd).
import type { Vector3 } from "three";

const GRAD = Math.PI / 180;

export interface Himmelslage {
  /** 1 ist der 1. Januar */
  tag: number;
  stunde: number;
  laenge: number;
  breite: number;
  /** Stunden vor der Weltzeit */
  zone: number;
}

/** Richtung eines Himmelspunktes aus Stundenwinkel und Deklination. */
export function himmelsrichtung(ziel: Vector3, stundenwinkel: number, deklination: number, breite: number): Vector3 {
  const [sh, ch] = [Math.sin(stundenwinkel), Math.cos(stundenwinkel)];
  const [sd, cd] = [Math.sin(deklination), Math.cos(deklination)];
  const [sb, cb] = [Math.sin(breite), Math.cos(breite)];
  return ziel.set(-cd * sh, sb * sd + cb * cd * ch, -(cb * sd - sb * cd * ch)).normalize();
}

export function stelleSonne(ziel: Vector3, { tag, stunde, laenge, breite, zone }: Himmelslage): Vector3 {
  const n = tag + (stunde - 12) / 24;
  const b = (2 * Math.PI * (n - 81)) / 364;
  const zeitgleichung = (9.87 * Math.sin(2 * b) - 7.53 * Math.cos(b) - 1.5 * Math.sin(b)) / 60;
  const sonnenzeit = stunde - zone + laenge / 15 + zeitgleichung;
  const deklination = Math.asin(Math.sin(23.44 * GRAD) * Math.sin((2 * Math.PI * (n - 80)) / 365.25));
  return himmelsrichtung(ziel, (sonnenzeit - 12) * 15 * GRAD, deklination, breite * GRAD);
}
