import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import type { Spiel } from "../../spiel/spiel.ts";

/** Was jeder Abschnitt des Wagenreiters zum Handeln braucht. */
export interface Wagenhandlung {
  spiel: Spiel;
  beiErgebnis: (ergebnis: Aktionsergebnis) => void;
}

/** Text, den ein gezogener Güterwagen aus dem Depot trägt; ein Wagen des Zuges trägt seinen Schlüssel. */
const AUS_DEPOT = /^depot:([a-z]+):([01])$/;

export const depotladung = (art: string, bremserhaus: boolean): string => `depot:${art}:${bremserhaus ? 1 : 0}`;

export function liesDepotladung(text: string): { art: string; bremserhaus: boolean } | null {
  const treffer = AUS_DEPOT.exec(text);
  return treffer && { art: treffer[1], bremserhaus: treffer[2] === "1" };
}
