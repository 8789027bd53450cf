// Unter welchem Schlüssel der Spielstand dieses Geräts liegt, und welches Fenster ihn schreiben darf.
import { SPIELSTAND_SCHLUESSEL } from "./verschleierung.ts";

/** Fehlerberichte, die noch niemand abnahm. Ihre Bilder können den Speicher füllen; der Spielstand geht vor. */
export const WARTENDE_BERICHTE = "ferrovane:fehlerberichte-offen";
/** Nur ein gesparter Rechenschritt beim Start */
export const STRECKENVORRAT = "ferrovane:streckenvorrat";

let aktiver = SPIELSTAND_SCHLUESSEL;

export function kontoSchluessel(name: string): string {
  return `${SPIELSTAND_SCHLUESSEL}:${name}`;
}

export function aktiverSchluessel(): string {
  return aktiver;
}

export function waehleStandKonto(name: string | null | undefined): void {
  aktiver = name ? kontoSchluessel(name) : SPIELSTAND_SCHLUESSEL;
}

/** Schlüssel für etwas, das neben dem aktiven Stand liegt und selbst kein Spielstand ist. */
export function begleitSchluessel(art: string): string {
  return `ferrovane:stand-${art}${aktiver.slice(SPIELSTAND_SCHLUESSEL.length)}`;
}

const kennung = Math.random().toString(36).slice(2);
let uebernommen: string | undefined;

/** Dieses Fenster spielt ab jetzt den Stand; ein älteres schriebe ihn sonst mit seinem alten Spiel zu. */
export function uebernimmStand(): void {
  try {
    const schluessel = begleitSchluessel("fenster");
    localStorage.setItem(schluessel, kennung);
    uebernommen = schluessel;
  } catch {
    uebernommen = undefined;
  }
}

export function gehoertStandHier(): boolean {
  const schluessel = begleitSchluessel("fenster");
  if (uebernommen !== schluessel) {
    uebernimmStand();
    return true;
  }
  try {
    const besitzer = localStorage.getItem(schluessel);
    return besitzer === null || besitzer === kennung;
  } catch {
    return true;
  }
}
