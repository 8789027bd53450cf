import type { Aktionsergebnis } from "../../spiel/aktionsergebnis";
import type { Spiel } from "../../spiel/spiel";

/** Was die Karten des Depots brauchen, um zu handeln. */
export interface Depothandlung {
  spiel: Spiel;
  /** Zeigt `text` oder den Grund der Absage; nach einem Erfolg ist alles neu gelesen. */
  melde: (ergebnis: Aktionsergebnis, text?: string) => void;
}
