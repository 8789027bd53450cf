import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import type { Spiel } from "../../spiel/spiel.ts";

/** Was die Karten des Depots brauchen, um zu handeln. */
export interface Depothandlung {
  spiel: Spiel;
  /** Zeigt `text` oder den Grund der Absage; nach einem Erfolg ist alles neu gelesen. */
  melde: (ergebnis: Aktionsergebnis, text?: string) => void;
}
