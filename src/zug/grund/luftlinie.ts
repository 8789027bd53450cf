import type { Lage } from "../daten/netzdaten";

const ERDRADIUS_M = 6371000;
const BOGEN = Math.PI / 180;

/** Großkreisabstand zweier Lagen in Metern. */
export function luftlinieM(a: Lage, b: Lage): number {
  const halbeBreite = Math.sin(((b.breite - a.breite) * BOGEN) / 2);
  const halbeLaenge = Math.sin(((b.laenge - a.laenge) * BOGEN) / 2);
  const h =
    halbeBreite * halbeBreite + Math.cos(a.breite * BOGEN) * Math.cos(b.breite * BOGEN) * halbeLaenge * halbeLaenge;
  return 2 * ERDRADIUS_M * Math.asin(Math.sqrt(Math.min(1, h)));
}

export function luftlinieKm(a: Lage, b: Lage): number {
  return luftlinieM(a, b) / 1000;
}
