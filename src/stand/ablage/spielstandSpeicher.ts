// Wo der Spielstand dieses Geräts liegt: im Speicher des Browsers oder, mit dem Starter, in einer Datei.
import { loescheBrowserStand, schreibeBrowserStand } from "./browserstand.ts";
import { loescheOnline } from "./onlineMelder.ts";
import { MELDUNG, meldeSicherungsfehler } from "./sicherungsmeldung.ts";
import { gehoertStandHier, uebernimmStand } from "./standschluessel.ts";
import {
  istDateiModus,
  istInDatei,
  letzteSicherung,
  loescheDateiStand,
  merkeDateiStandVor,
  sichereOffenesVonHand,
} from "./starterdatei.ts";

let speichernGesperrt = false;
let zuletztAbgelegt = true;

/** Nach dem Zurücksetzen und neben einem jüngeren Fenster speichert diese Seite nicht. */
export function darfSpeichern(): boolean {
  if (speichernGesperrt) return false;
  if (gehoertStandHier()) return true;
  zuletztAbgelegt = false;
  meldeSicherungsfehler(MELDUNG.fenster);
  return false;
}

/** Legt einen neuen Text ab: im Browser gleich endgültig, mit dem Starter bis zum nächsten Schreiben vorgemerkt. */
export function legeStandAb(text: string): void {
  if (istDateiModus()) {
    merkeDateiStandVor(text);
    zuletztAbgelegt = true;
    return;
  }
  zuletztAbgelegt = schreibeBrowserStand(text);
  if (zuletztAbgelegt) letzteSicherung.vonSelbst = Date.now();
}

export function meldeFehlschlag(fehler: unknown): void {
  zuletztAbgelegt = false;
  console.error("Konnte Spielstand nicht speichern:", fehler);
  meldeSicherungsfehler(MELDUNG.fehler);
}

/** Sicherung durch den Spieler; nur was wirklich gespeichert ist, gilt als gelungen. */
export async function sichereDateiVonHand(): Promise<boolean> {
  if (!zuletztAbgelegt) return false;
  if (istDateiModus()) return sichereOffenesVonHand();
  letzteSicherung.vonHand = Date.now();
  // Bittet den Browser, diese Seite zu verschonen, wenn er auf einer vollen Platte aufräumt. Mancher fragt dazu den
  // Spieler: darum erst, wenn der selbst speichern will.
  void globalThis.navigator?.storage?.persist?.().catch(() => {});
  return true;
}

/** Ob der Stand von eben sicher liegt: im Browser gleich, mit dem Starter erst, wenn der ihn geschrieben hat. */
export async function istStandSicher(): Promise<boolean> {
  return zuletztAbgelegt && (!istDateiModus() || istInDatei());
}

/** Löscht das Spiel überall. Danach speichert diese Seite nichts mehr; der Aufrufer lädt sie neu. */
export async function setzeSpielstandZurueck(): Promise<void> {
  speichernGesperrt = true;
  zuletztAbgelegt = false;
  uebernimmStand();
  loescheBrowserStand();
  await loescheDateiStand();
  await loescheOnline();
}
