/*
 * Uses the haversine formula on a spherical Earth, turning degrees into radians first; the
 * kilometre form only rescales the metre result.
 */
import type { Lage } from "../daten/netzdaten.ts";
import { GRAD } from "./kreis.ts";

const ERDRADIUS_M = 6371000;

/** Großkreisabstand zweier Lagen in Metern. */
export function luftlinieM(a: Lage, b: Lage): number {
  const halbeBreite = Math.sin(((b.breite - a.breite) * GRAD) / 2);
  const halbeLaenge = Math.sin(((b.laenge - a.laenge) * GRAD) / 2);
  const h =
    halbeBreite * halbeBreite + Math.cos(a.breite * GRAD) * Math.cos(b.breite * GRAD) * halbeLaenge * halbeLaenge;
  // Rounding can push `h` just past 1 for opposite points, where `asin` would give NaN.
  return 2 * ERDRADIUS_M * Math.asin(Math.sqrt(Math.min(1, h)));
}

export function luftlinieKm(a: Lage, b: Lage): number {
  return luftlinieM(a, b) / 1000;
}
