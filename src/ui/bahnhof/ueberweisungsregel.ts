// Wann Geld von Zug zu Zug geht.
import type { Mitspielertafel } from "../../spiel/gesellschaft/mitspieler.ts";
import { UEBERWEISEN_AB_KM } from "../../stand/online/dienst.ts";
import { schweizerZahl } from "../bausteine/zahlen.ts";

const STELLEN_HOECHSTENS = 9;

/**
 * Separators go before the cut, so they do not use up any of the nine digits.
 */
export const nurZiffern = (text: string) => text.replace(/\D/g, "").slice(0, STELLEN_HOECHSTENS);

interface Ueberweisungslage {
  online: boolean;
  tafel: Mitspielertafel | undefined;
  an: string | undefined;
  euro: number;
  geldEuro: number;
}

/** Der erste Grund, der gegen die Überweisung spricht. */
export function ueberweisungsHindernis({ online, tafel, an, euro, geldEuro }: Ueberweisungslage): string | null {
  if (!online) return "Überweisen geht nur in der Online-Welt";
  if (!an) return "Gerade steht kein anderer Spieler hier";
  // Also catches a missing board: `?.` then yields undefined. Past this line `tafel` is set.
  if (!tafel?.spieler.includes(an)) return `${an} steht nicht mehr hier`;
  // Without transfer data the player counts as having driven 0 km and is turned away just below.
  const ichKm = tafel.ueberweisen?.ichKm ?? 0;
  if (ichKm < UEBERWEISEN_AB_KM) {
    return `Ab ${UEBERWEISEN_AB_KM} gefahrenen km – du hast ${schweizerZahl(Math.floor(ichKm))} km`;
  }
  // The sender's own distance is checked first, the recipient's only afterwards.
  if (!tafel.ueberweisen?.empfaenger.includes(an)) return `${an} ist noch keine ${UEBERWEISEN_AB_KM} km gefahren`;
  if (euro <= 0) return "Erst einen Betrag eingeben";
  // Spending everything is allowed: 100 of 100 passes, 101 does not.
  return euro > geldEuro ? "So viel Geld hast du nicht" : null;
}
