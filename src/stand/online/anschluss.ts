// Hängt den Dienst in Spielstand und Handel ein. Ohne Dienst bleibt alles, wie es ist, und nichts läuft mit.
import { verbindeOnline } from "../ablage/onlineMelder.ts";
import { verbindeWeltdienst } from "../buchung/weltdienst.ts";
import {
  elektroSperreAnfrage,
  gesellschaftsBauteileAnfrage,
  gesellschaftsLagerAnfrage,
  holeLager,
  holeLagerstand,
  holeLagerVon,
  holePersonenTafel,
  holeWarenStand,
  meldeFahrt,
  reserviereAuftrag,
  sendeHandel,
  sendeUeberweisung,
} from "./abfragen.ts";
import { beiWiederversuch, rufeApi } from "./anfrage.ts";
import { anmelden } from "./anmeldung.ts";
import { hatDienst } from "./einstellungen.ts";
import {
  loescheOnline,
  merkeOnline,
  sichereBald,
  sichereBeimVerlassen,
  sichern,
  standHerkunft,
  starteOnlineUhr,
} from "./onlineStand.ts";
import {
  ABGEMELDET_TEXT,
  handelt,
  istVerdraengt,
  kontoNameAus,
  online,
  onlineName,
  uebernimmKonto,
  WEBSEITEN_TAB,
} from "./onlinezustand.ts";
import { liesSpeicher } from "./speicher.ts";

let angeschlossen = false;

/**
 * Without a service this returns before the flag is set, so a later call can still connect. Once
 * connected, further calls do nothing and the listeners are not added twice.
 */
export function schliesseOnlineAn(): void {
  if (angeschlossen || !hatDienst()) return;
  angeschlossen = true;
  if (liesSpeicher("ferrovane:betrieb") === "offline") online.betrieb = "offline";
  verbindeOnline({ merkeOnline, sichereBald, standHerkunft, loescheOnline });
  verbindeWeltdienst({
    handelt,
    kontoName: onlineName,
    kontoGesellschaft: () => online.gesellschaft,
    holeLager,
    holeLagerstand,
    holeLagerVon,
    holeWarenStand,
    holePersonenTafel,
    sendeHandel,
    meldeFahrt,
    reserviereAuftrag,
    sendeUeberweisung,
    gesellschaftsLagerAnfrage,
    gesellschaftsBauteileAnfrage,
    elektroSperreAnfrage,
  });
  // Registered before the window check, so the retry also works where there is no window.
  beiWiederversuch(pruefeWiederOnline);
  if (typeof window === "undefined") return;
  // Sonst ersetzte die Webseite später das Spiel in seinem eigenen Tab.
  if (window.name === WEBSEITEN_TAB) window.name = "";
  Object.assign(window, { ferrovaneOnline: { online, sichern, anmelden } });
  // Leaving can trigger both this and the visibilitychange handler, so sichereBeimVerlassen may be
  // called twice in a row.
  window.addEventListener("pagehide", sichereBeimVerlassen);
  // Am Fenster, nicht am Dokument: dann hat das Spiel vorher gespeichert.
  window.addEventListener("visibilitychange", () => {
    if (document.visibilityState === "hidden") sichereBeimVerlassen();
  });
}

/** Fragt, ob der Dienst nach der Auslastung wieder antwortet. */
async function pruefeWiederOnline(): Promise<void> {
  // Remembered before the request, so that below only the old message is cleared and not one that
  // rufeApi set in the meantime.
  const { fehler } = online;
  // The final true lets the request through although online.ueberlastet is still set.
  const antwort = await rufeApi("ich", {}, 8000, true);
  if (!antwort || antwort.j.ueberlastet === true) return;
  // Any other answer ends the overload, even an error status, because it shows that the service
  // replies again.
  online.ueberlastet = null;
  if (online.fehler === fehler) online.fehler = null;
  // Account data is taken over only if the name matches the one being played here; an answer for
  // another account is left aside.
  if (antwort.status === 200 && kontoNameAus(antwort.j) === online.name) uebernimmKonto(antwort.j);
  // A displacement has its own message, set by rufeApi, which the general signed-out text must not
  // cover.
  if (antwort.status === 401 && online.name !== null && !istVerdraengt()) {
    online.name = null;
    online.fehler = ABGEMELDET_TEXT;
  }
  // Nobody is signed in, so there is nothing to back up and the clock is not started.
  if (online.name === null) return;
  starteOnlineUhr();
  await sichern();
}
