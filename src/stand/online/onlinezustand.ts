// Was die Seite über Konto und Verbindung weiß, und die kurzen Fragen danach.

import { istSatz, istText } from "../../zug/grund/rohwerte.ts";
import type { Ladungsuebersicht } from "../ablage/onlineMelder.ts";
import { satzAus, zahlAus } from "../format/lesehilfen.ts";
import { hatDienst } from "./einstellungen.ts";
import { schreibeSpeicher } from "./speicher.ts";

/** Gesellschaft des Kontos, wie der Dienst sie nennt. */
export interface Onlinegesellschaft extends Readonly<Record<string, unknown>> {
  id: number;
  seit_ms?: number;
}

interface Onlinezustand {
  /** die Seite kommt vom Dienst selbst */
  aufDerSeite: boolean;
  name: string | null;
  /** Fassung des Spielstands beim Dienst, auf der die nächste Sicherung aufbaut */
  version: number;
  /** wann zuletzt online gesichert wurde, ms */
  letzte: number | null;
  /** woanders wurde weitergespielt: dieses Gerät sichert nicht mehr */
  anderesGeraet: boolean;
  fehler: string | null;
  betrieb: "online" | "offline";
  veraltet: boolean;
  /** wann sich das Konto auf einem anderen Gerät angemeldet hat, ms */
  verdraengt?: number;
  /** ab wann der Dienst wieder antwortet, ms */
  ueberlastet: number | null;
  postUngelesen: number;
  gesellschaft: Onlinegesellschaft | null;
}

export const online: Onlinezustand = {
  aufDerSeite: false,
  name: null,
  version: 0,
  letzte: null,
  anderesGeraet: false,
  fehler: null,
  betrieb: "online",
  veraltet: false,
  ueberlastet: null,
  postUngelesen: 0,
  gesellschaft: null,
};

export interface OffenerStand {
  text: string;
  ladung?: Ladungsuebersicht;
}

/** Nur für die Dateien dieses Ordners. Das Anmeldezeichen gehört in keine Meldung und kein Protokoll. */
export const verbindung = {
  /** steht vor „/api/“; leer auf der Seite des Dienstes */
  basisAdresse: "",
  anmeldeZeichen: null as string | null,
  /** der Spielstand, der noch hochzuladen ist */
  offen: null as OffenerStand | null,
};

const zeichenkette = Math.random().toString(36).slice(2, 10).padEnd(8, "0");
/** Kennt jeden Spielstand wieder, den diese Seite geschrieben hat. */
export const sitzungsKennung = zeichenkette + Date.now().toString(36);

export const ONLINE_ALLE_MS = 120_000;
export const SAMMEL_ALLE_MS = 900_000;
export const ERINNERUNG_S = 3600;
/** Seither wählt jeder beim Anlegen des Kontos, wo er anfängt. */
export const STARTWAHL_SEIT_MS = Date.UTC(2026, 9, 14, 9);
export const UEBERWEISEN_AB_KM = 500;
export const WEBSEITEN_TAB = "ferrovane-webseite";
export const VERALTET_TEXT =
  "Es gibt eine neue Version von Ferrovane. Bis du sie hast, spielst du ohne die gemeinsame Welt.";
export const ABGEMELDET_TEXT = "Abgemeldet – bitte wieder anmelden.";
export const GESPERRT_TEXT = "Dieses Konto ist gesperrt.";
export const KEINE_VERBINDUNG_TEXT = "Keine Verbindung zum Server.";

/** Ob es für dieses Spiel einen Onlinedienst gibt: unter seiner Adresse, oder weil schon die Seite von ihm kommt. */
export const gibtOnlinedienst = (): boolean => hatDienst() || online.aufDerSeite;

/** Ob gerade in der gemeinsamen Welt gespielt wird. */
export function handelt(): boolean {
  return online.name !== null && online.betrieb === "online" && !online.anderesGeraet && online.ueberlastet === null;
}

export function onlineName(): string | null {
  return online.name;
}

export function istVerdraengt(): boolean {
  return online.verdraengt !== undefined;
}

/** Dieses Gerät sichert nicht mehr online, obwohl es angemeldet ist. */
export function nichtGesichert(): boolean {
  return online.anderesGeraet && online.name !== null && !istVerdraengt();
}

/** Schaltet nur die gemeinsame Welt; online gesichert wird weiter. */
export function setzeBetrieb(modus: "online" | "offline"): void {
  online.betrieb = modus;
  schreibeSpeicher("ferrovane:betrieb", modus === "offline" ? modus : null);
}

const zweistellig = (zahl: number) => String(zahl).padStart(2, "0");

export function uhrzeit(ms: number, stundeZweistellig = false): string {
  const zeit = new Date(ms);
  const stunde = zeit.getHours();
  return `${stundeZweistellig ? zweistellig(stunde) : stunde}:${zweistellig(zeit.getMinutes())}`;
}

export function wiederOnlineUhr(): string {
  return online.ueberlastet === null ? "" : uhrzeit(online.ueberlastet);
}

/** Der Satz des Dienstes, wenn er einen schickt. */
export function satzVon(antwort: { j: Readonly<Record<string, unknown>> } | null, sonst: string): string {
  const fehler = antwort?.j.fehler;
  return istText(fehler) && fehler !== "" ? fehler : sonst;
}

export function kontoNameAus(j: Readonly<Record<string, unknown>>): string | null {
  const { name } = satzAus(j.konto);
  return istText(name) && name !== "" ? name : null;
}

export function uebernimmKonto(j: Readonly<Record<string, unknown>>): void {
  online.name = kontoNameAus(j);
  online.postUngelesen = zahlAus(satzAus(j.post).ungelesen, 0);
  const { gesellschaft } = j;
  const istEine = istSatz(gesellschaft) && Number.isSafeInteger(gesellschaft.id);
  online.gesellschaft = istEine ? (gesellschaft as Onlinegesellschaft) : null;
}
