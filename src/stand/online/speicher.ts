// Was sich der Onlinedienst auf dem Gerät merkt. Ein gesperrter Speicher hält das Spiel nicht auf.
import { entschleiereStand, istStandSchluessel, verschleiereStand } from "../ablage/verschleierung";

export function liesSpeicher(schluessel: string): string | null {
  try {
    const wert = localStorage.getItem(schluessel);
    return istStandSchluessel(schluessel) ? entschleiereStand(wert) : wert;
  } catch {
    return null;
  }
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
  try {
    if (wert === null) localStorage.removeItem(schluessel);
    else localStorage.setItem(schluessel, istStandSchluessel(schluessel) ? verschleiereStand(wert) : wert);
    return true;
  } catch {
    return false;
  }
}
