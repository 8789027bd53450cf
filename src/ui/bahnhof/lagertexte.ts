import type { Spiel } from "../../spiel/spiel.ts";
import type { Bauteil } from "../../zug/bau/werkstatt.ts";

export const BAUTEIL_NAME: Readonly<Record<Bauteil, string>> = { masten: "Masten", trommeln: "Drahttrommeln" };

/** Aus dem Lager kommt Ware ohne Kaufbeleg in den Zug. */
export const rueckgabeVerfaellt = (spiel: Spiel, gut: string): string | false =>
  spiel.ruecknahme(gut).menge > 0 && "eben gekauft: eingelagert geht es nicht mehr zum Kaufpreis zurück";
