import { schritte } from "../../../stift/teilung.ts";

export type Stueckzeichner = (
  x: number,
  unten: number,
  breite: number,
  hoehe: number,
  lage: number,
  ganz: boolean,
) => string;

/** Schmalere Reste am Torpfosten bleiben weg. */
const SICHTBAR_AB = 1.2;

/** Stapelt wie Mauerwerk, jede zweite Lage um ein halbes Stück versetzt, und schneidet am Tor ab. */
export function legeImVerband(
  von: number,
  bis: number,
  unten: number,
  oben: number,
  laenge: number,
  hoehe: number,
  stueck: Stueckzeichner,
): string {
  let bild = "";
  for (let lage = 0; unten - (lage + 1) * hoehe >= oben - 0.01; lage++) {
    for (const anfang of schritte(lage % 2 ? von - laenge / 2 : von, bis - 0.6, laenge)) {
      const x = Math.max(von, anfang);
      const breite = Math.min(bis, anfang + laenge) - x;
      if (breite > SICHTBAR_AB) bild += stueck(x, unten - lage * hoehe, breite, hoehe, lage, breite >= laenge - 0.01);
    }
  }
  return bild;
}
