// Wie Maschinen anfahren, ankommen und nachschwingen.
import { begrenze } from "../../zug/grund/zahlen.ts";

/** Fortschritt 0 bis 1 einer Fahrt, die sanft beginnt und endet. */
export function rampe(t: number, dauer: number, anlauf = 0.3): number {
  if (dauer <= 0 || t >= dauer) return 1;
  if (t <= 0) return 0;
  const r = Math.min(anlauf, dauer / 2);
  const tempo = 1 / (dauer - r);
  if (t < r) return (tempo * t * t) / (2 * r);
  return t > dauer - r ? 1 - (tempo * (dauer - t) ** 2) / (2 * r) : tempo * (t - r / 2);
}

export const nachschwingen = (t: number, weite: number): number =>
  t > 0 && t <= 2 ? weite * Math.exp(-t / 0.3) * Math.sin((2 * Math.PI * t) / 0.7) : 0;

/** Der kürzere Weg von einem Winkel zum anderen. */
export const winkelweg = (von: number, nach: number): number => Math.atan2(Math.sin(nach - von), Math.cos(nach - von));

/** Winkel einer Richtung im Wagen: von +x nach −z gezählt. */
export const winkelVon = (x: number, z: number): number => Math.atan2(-z, x);

export interface Arbeitsschritt<Name> {
  name: Name;
  /** Anteil, Beginn und Länge */
  u: number;
  ab: number;
  dauer: number;
}

/** Nach dem Ende bleibt es beim letzten Schritt. */
export function schrittBei<Name>(tafel: readonly { name: Name; s: number }[], t: number): Arbeitsschritt<Name> {
  let [k, ab] = [0, 0];
  while (k < tafel.length - 1 && t >= ab + tafel[k].s) ab += tafel[k++].s;
  const { name, s: dauer } = tafel[k];
  return { name, u: begrenze((t - ab) / dauer), ab, dauer };
}
