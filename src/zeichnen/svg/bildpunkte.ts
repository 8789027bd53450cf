import type { Kasten } from "./abbildung.ts";

/** Ein gemaltes Bild: RGBA, Zeile für Zeile von oben. */
export interface Bildpunkte {
  width: number;
  height: number;
  data: Uint8ClampedArray<ArrayBuffer>;
}

/** Malt den Kasten einer Zeichnung auf w × h Punkte. */
export type Rasterer = (markup: string, kasten: Kasten, w: number, h: number) => Promise<Bildpunkte>;

export const KLEINSTE_KANTE = 16;

/** Breite und Höhe eines Bildes; keine Kante wird länger als `grenze`. */
export function bildmass(breite: number, hoehe: number, wunschPx: number, grenze: number): [w: number, h: number] {
  let h = Math.min(wunschPx, grenze);
  if (Math.round((h * breite) / hoehe) > grenze) h = Math.max(KLEINSTE_KANTE, Math.floor((grenze * hoehe) / breite));
  return [Math.min(grenze, Math.max(KLEINSTE_KANTE, Math.round((h * breite) / hoehe))), h];
}
