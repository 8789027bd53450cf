// Wege aus dem Spiel zur Webseite des Dienstes: ihre Seiten öffnen, Berichte schicken.
import { alsJson, rufeApi, type Serverantwort, waehleAdresse } from "./anfrage.ts";
import { alsUrlBase64 } from "./anmeldung.ts";
import { dienstAdresse, hatDienst } from "./einstellungen.ts";
import { online, verbindung, WEBSEITEN_TAB } from "./onlinezustand.ts";

export const WEBSEITE_OFFEN_TEXT = {
  tab: "Im Tab der Webseite geöffnet – blinkt sein Titel, liegt er noch hinten.",
  browser: "Im Browser geöffnet.",
} as const;

const BERICHT_MS = 30_000;

/** Öffnet eine Seite; wer angemeldet ist, ist es mit einem Einmalcode auch dort. null: es gibt keine Webseite. */
export async function oeffneWebseite(pfad: string): Promise<keyof typeof WEBSEITE_OFFEN_TEXT | null> {
  if (!hatDienst()) return null;
  if (online.aufDerSeite) {
    window.open(`../${pfad}#aus-spiel`, WEBSEITEN_TAB);
    return "tab";
  }
  const basis = verbindung.basisAdresse || dienstAdresse();
  if (!verbindung.anmeldeZeichen || online.name === null) {
    window.open(`${basis}/${pfad}`, "_blank", "noopener");
    return "browser";
  }
  const code = alsUrlBase64(crypto.getRandomValues(new Uint8Array(32)));
  // Erst öffnen: nach dem Warten hielte der Browser das Fenster für Werbung.
  window.open(`${basis}/api/uebergabe/einloesen?code=${code}&weiter=${encodeURIComponent(pfad)}`, "_blank", "noopener");
  await rufeApi("uebergabe", alsJson({ code }));
  return "browser";
}

export async function sendeFehlerbericht(bericht: object): Promise<Serverantwort | null> {
  waehleAdresse();
  return rufeApi("fehlerbericht", alsJson(bericht), BERICHT_MS);
}

export async function sendeLeistungsbericht(bericht: string): Promise<Serverantwort | null> {
  waehleAdresse();
  return rufeApi("leistungsbericht", alsJson({ bericht }), BERICHT_MS);
}
