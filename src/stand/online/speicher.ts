// Was sich der Onlinedienst auf dem Gerät merkt; Spielstände liegen dort verschleiert.
import { liesAblage, schreibeAblage } from "../ablage/merker.ts";
import { entschleiereStand, istStandSchluessel, verschleiereStand } from "../ablage/verschleierung.ts";

export function liesSpeicher(schluessel: string): string | null {
  const wert = liesAblage(schluessel);
  return istStandSchluessel(schluessel) ? entschleiereStand(wert) : wert;
}

/** Auch was sich nicht lesen lässt, belegt seinen Platz: ein beschädigter Spielstand wird nicht überschrieben. */
export function istBelegt(schluessel: string): boolean {
  try {
    return localStorage.getItem(schluessel) !== null;
  } catch {
    return true;
  }
}

/** null entfernt den Eintrag; sagt, ob der Speicher ihn angenommen hat. */
export function schreibeSpeicher(schluessel: string, wert: string | null): boolean {
  return schreibeAblage(schluessel, wert !== null && istStandSchluessel(schluessel) ? verschleiereStand(wert) : wert);
}
