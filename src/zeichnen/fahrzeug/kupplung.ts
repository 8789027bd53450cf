// Wo Fahrzeuge einander treffen, in Zeicheneinheiten.
import { KUPPELABSTAND_M } from "../../zug/wagen/wagenmasse.ts";

export const PUFFER_Y = -10.5;
export const HAKEN_Y = -9.2;
/** So weit ragt der Zughaken über die Pufferbohle. */
export const HAKEN_VOR = 0.7;
export const PUFFER_UEBERSTAND = 3;
/** Lücke zwischen zwei Fahrzeugen; in ihrer Mitte berühren sich die Puffer. */
export const KUPPLUNG = Math.round(KUPPELABSTAND_M * 10);

/** x der Außenflächen beider Pufferbohlen. */
export interface Bohlen {
  vorn: number;
  hinten: number;
}

/** Ohne Angabe trägt jedes Ende Puffer und ist ungekuppelt. */
export interface Enden {
  vorn?: boolean;
  hinten?: boolean;
  gekuppelt?: { vorn?: boolean; hinten?: boolean };
  /** Der hintere Bremsschlauch führt zum nächsten Fahrzeug, statt herabzuhängen. */
  schlauchHinten?: boolean;
}
