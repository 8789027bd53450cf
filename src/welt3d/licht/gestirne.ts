// Wo Sonne und Mond stehen: Tag des Jahres, Stunde und Ort geben die Richtung in der Szene (x Ost, y oben, z Süd).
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

/** Himmelsdrehung: Stundenwinkel der Sonne in Stunden */
function sonnenzeit({ tag, stunde, laenge, zone }: Himmelslage): number {
  const n = tag + (stunde - 12) / 24;
  const b = (2 * Math.PI * (n - 81)) / 364;
  const zeitgleichung = (9.87 * Math.sin(2 * b) - 7.53 * Math.cos(b) - 1.5 * Math.sin(b)) / 60;
  return stunde - zone + laenge / 15 + zeitgleichung - 12;
}

/** Länge auf der Sonnenbahn, 0 zum Frühlingsanfang */
const sonnenbahn = ({ tag, stunde }: Himmelslage) => (2 * Math.PI * (tag + (stunde - 12) / 24 - 80)) / 365.25;
const SCHIEFE = Math.sin(23.44 * GRAD);

export function stelleSonne(ziel: Vector3, lage: Himmelslage): Vector3 {
  const deklination = Math.asin(SCHIEFE * Math.sin(sonnenbahn(lage)));
  return himmelsrichtung(ziel, sonnenzeit(lage) * 15 * GRAD, deklination, lage.breite * GRAD);
}

const MONAT_TAGE = 29.530589;
/** Ein Neumond: 6. Januar 2000, 18.14 Uhr Weltzeit */
const NEUMOND_MS = Date.UTC(2000, 0, 6, 18, 14);

/** Der Mond läuft der Sonne jeden Tag zwölf Grad davon; antwortet mit seinem beleuchteten Anteil. */
export function stelleMond(ziel: Vector3, lage: Himmelslage, jahr: number): number {
  const { tag, stunde, zone } = lage;
  const alter = (Date.UTC(jahr, 0, tag, 0, (stunde - zone) * 60) - NEUMOND_MS) / 86_400_000 / MONAT_TAGE;
  const vorsprung = 2 * Math.PI * (alter - Math.floor(alter));
  const deklination = Math.asin(SCHIEFE * Math.sin(sonnenbahn(lage) + vorsprung));
  himmelsrichtung(ziel, sonnenzeit(lage) * 15 * GRAD - vorsprung, deklination, lage.breite * GRAD);
  return (1 - Math.cos(vorsprung)) / 2;
}
