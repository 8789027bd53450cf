// Wo Telegrafenstangen und Masten der Fahrleitung stehen, gleich zu welchem Netzstück sie gehören: Die Kamera sucht sich
// eine Lücke.
import { weltModell3d } from "../weltstand.ts";

export interface Stangenort {
  x: number;
  z: number;
}

/** Je Leitung; wer sie baut, schreibt sie, wer sie abreißt, nimmt sie fort. */
export const stangenorte = new Map<object, readonly Stangenort[]>();

export const stangenUm = (x: number, z: number, weitM: number): Stangenort[] =>
  [...stangenorte.values()].flat().filter((ort) => Math.hypot(ort.x - x, ort.z - z) < weitM);

/** Eine Straße reicht im Weltmodell 5 m über ihren Rand; was am Gleis steht, hält zwei Meter Abstand. */
const ZUR_STRASSE_M = 2 - 5;

export const stehtAnStrasse = (x: number, z: number): boolean => weltModell3d.strasseNah(x, z, ZUR_STRASSE_M);
