// Was im Kreis läuft: Richtungen, Stunden, Tage des Jahres.

/** Ein Grad im Bogenmaß. */
export const GRAD = Math.PI / 180;

/** 370 von 360 sind 10, −10 sind 350. */
export function imKreis(wert: number, umfang = 360): number {
  return ((wert % umfang) + umfang) % umfang;
}

/** Grad auf dem kürzeren Weg von einer Richtung zur anderen. */
export function drehungZu(vonGrad: number, nachGrad: number): number {
  return imKreis(nachGrad - vonGrad + 180) - 180;
}
