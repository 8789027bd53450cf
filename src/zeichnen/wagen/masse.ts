// Was alle Wagenbilder teilen, in Zeicheneinheiten.
import { KUPPELABSTAND_M, wagenTaktM } from "../../zug/wagen/wagenmasse.ts";
import { ZEICHEN_EINHEITEN_JE_METER } from "../fahrzeug/formen.ts";
import type { Bohlen } from "../fahrzeug/kupplung.ts";

export const GUETERWAGEN_EINHEITEN = 64;
export const GUETERACHSEN = [15.5, 48.5] as const;
export const WAGENRAD_R = 5;
export const LANGTRAEGER_OBEN = -12.4;
export const LANGTRAEGER_UNTEN = -9.5;
/** Auf dieser Linie steht jeder Kasten. */
export const WAGENBODEN_Y = -13.2;
export const KASTEN_ANFANG = 2.2;
export const KASTEN_ENDE = 61.8;
/** Hier endet der Kasten, wenn dahinter ein Bremserhaus steht. */
export const BREMSERHAUS_ANFANG = 51.8;
export const WAGEN_UMRISS = 0.32;

const BOHLE_VOM_ENDE = 1.8;

export const bohlenBei = (laenge: number): Bohlen => ({ vorn: BOHLE_VOM_ENDE, hinten: laenge - BOHLE_VOM_ENDE });

export const WAGENBOHLEN = bohlenBei(GUETERWAGEN_EINHEITEN);

/** Der Platz eines Wagens im Zug ohne die Lücke zum Nachbarn. */
export const wagenEinheiten = (schluessel: string) =>
  Math.round((wagenTaktM(schluessel) - KUPPELABSTAND_M) * ZEICHEN_EINHEITEN_JE_METER);
