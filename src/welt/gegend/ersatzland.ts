// Das Land ohne Daten: sanfte Wellen, Wald in Flecken und eine Strecke aus vier Orten.
import type { Projektion } from "./projektion.ts";

export const ERSATZKETTE = ["Basel SBB", "Abzweig Basel SBB Ost", "Muttenz", "Liestal"];

export const ersatzwelle = (x: number, z: number) =>
  14 * Math.sin(x / 730 + 0.3) * Math.cos(z / 610) +
  6 * Math.sin((0.8 * x + 0.6 * z) / 240) +
  2.5 * Math.sin((-0.5 * x + z) / 95) * Math.cos(x / 130);

export const ersatzwald = (x: number, z: number) =>
  Math.sin(x / 410) * Math.sin(z / 330 + 1.7) + 0.6 * Math.sin((x + z) / 170);

export function ersatzebene([lon0, lat0]: readonly [number, number]): Projektion {
  const jeLaenge = 111320 * Math.cos((lat0 * Math.PI) / 180);
  return (laenge, breite) => [(laenge - lon0) * jeLaenge, -(breite - lat0) * 110540];
}
