// Formen der Weltschlüssel und was sie für ein einzelnes Hindernis bedeuten; ohne Blick auf das Netz.
import type { Abschnitt, Hindernis } from "../daten/netzdaten.ts";

/** Ein Weltschlüssel: der Name eines offenen Neubaus oder eine der Formen unten. */
export type Freischaltung = string;

/** Nur für Wegfragen: gesperrte Abschnitte zählen nicht zum Netz. */
export const SPERREN_BEACHTEN = "sperren-beachten";
/** Nur für Wegfragen: allein Abschnitte mit Fahrleitung zählen zum Netz. */
export const NUR_ELEKTRISCH = "nur-elektrisch";
export const REPARIERT = "repariert:";
export const EINGESTUERZT = "eingestuerzt:";
export const BEHELF = "behelf:";
export const FREIGERAEUMT = "freigeraeumt:";
export const BAUAUFTRAG = "bauauftrag:";
export const BAUFORTSCHRITT = "baufortschritt:";
export const ELEKTRIFIZIERUNG = "elektrifizierung:";
export const ELEKTROBAU = "elektrobau:";
/** Kennzeichen der Mastnummern nach dem heutigen Mastplan. */
export const ELEKTROBAU_NEU = "v2";
export const ELEKTRISCH = "elektrisch:";

/** Hindernisarten, die Schadstellen sind und repariert werden können. */
export const REPARIERBAR: ReadonlySet<string> = new Set([
  "baustelle",
  "unterspuelt",
  "steinschlag",
  "ufer",
  "bruecke",
  "rutschung",
  "geschiebe",
  "felssturz",
  "murgang",
  "weggerissen",
  "lawine",
]);

const BAUSCHLUESSEL = [BAUAUFTRAG, BAUFORTSCHRITT, ELEKTRIFIZIERUNG, ELEKTROBAU, ELEKTRISCH];

export function istBauSchluessel(schluessel: Freischaltung): boolean {
  return BAUSCHLUESSEL.some((anfang) => schluessel.startsWith(anfang));
}

/** Kennung einer Stelle; verlegte Hindernisse tragen die Kennung ihrer ersten Lage. */
export function stellenId(abschnitt: Abschnitt, hindernis: Hindernis): string {
  return hindernis.id || abschnitt.von + "-" + abschnitt.nach + "@" + hindernis.von_m;
}

/** Das Hindernis entsteht erst, wenn eine andere Stelle repariert ist. */
export function nochNichtAktiv(hindernis: Hindernis, schluessel: readonly Freischaltung[]): boolean {
  return !!hindernis.erstNach && !schluessel.includes(REPARIERT + hindernis.erstNach);
}

/** Ob dieses Hindernis den Abschnitt schließt. */
export function schliesst(abschnitt: Abschnitt, hindernis: Hindernis, schluessel: readonly Freischaltung[]): boolean {
  const id = stellenId(abschnitt, hindernis);
  if (!hindernis.gesperrt && !schluessel.includes(EINGESTUERZT + id)) return false;
  if (nochNichtAktiv(hindernis, schluessel)) return false;
  return !schluessel.includes(REPARIERT + id) && !schluessel.includes(FREIGERAEUMT + id);
}

/** Ob irgendein Hindernis den Abschnitt schließt. */
export function istGesperrt(abschnitt: Abschnitt, schluessel: readonly Freischaltung[]): boolean {
  return (abschnitt.hindernisse ?? []).some((hindernis) => schliesst(abschnitt, hindernis, schluessel));
}

/** Mehr Nummern nimmt ein einzelner Bereich nicht an, damit kaputte Texte nichts aufblähen. */
const HOECHSTENS_JE_BEREICH = 5000;

/** Jenseits der sicheren Zahlen zählt `zahl + 1` nicht mehr weiter: solche Texte gelten als keine Zahl. */
const ganzeZahl = (text: string | undefined) => {
  const zahl = text?.trim() ? Number(text) : Number.NaN;
  return Number.isSafeInteger(zahl) ? zahl : undefined;
};

/** "3-7,9" -> 3, 4, 5, 6, 7, 9. */
export function bereicheLesen(text: string): Set<number> {
  const zahlen = new Set<number>();
  for (const teil of text.split(",")) {
    const [vorn, hinten] = teil.split("-");
    const von = ganzeZahl(vorn);
    if (von === undefined) continue;
    const bis = Math.min(ganzeZahl(hinten) ?? von, von + HOECHSTENS_JE_BEREICH - 1);
    for (let zahl = von; zahl <= bis; zahl++) zahlen.add(zahl);
  }
  return zahlen;
}

export function bereicheSchreiben(menge: Iterable<number>): string {
  const zahlen = [...new Set(menge)].sort((a, b) => a - b);
  const teile: string[] = [];
  for (let i = 0; i < zahlen.length; i++) {
    const von = zahlen[i];
    while (zahlen[i + 1] === zahlen[i] + 1) i++;
    teile.push(von === zahlen[i] ? String(von) : von + "-" + zahlen[i]);
  }
  return teile.join(",");
}
