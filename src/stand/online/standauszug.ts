// Vergleicht Spielstände, ohne sie zu laden: welcher ist neuer, wer hat ihn geschrieben, was fehlt online.

import { istSatz, istText, type Rohsatz } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import { neuerSchluessel } from "../../zug/netz/schluessel.ts";
import { variantenNamen } from "../../zug/netz/streckenab.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import { satzAus, zahlAus } from "../format/lesehilfen.ts";
import { liesSpeicher, schreibeSpeicher } from "./speicher.ts";

export interface Standauszug {
  gespeichertMs: number;
  /** gefahrene Sekunden */
  fahrS: number;
  geld: number;
  /** Nummer des letzten Handels, den der Dienst bestätigt hat */
  handel: number;
  ort: string;
}

/** Was zuletzt online gesichert wurde. */
interface Gesichert extends Standauszug {
  konto: string;
  sitzung: string | null;
}

const GESICHERT = "ferrovane:online-gesichert";
const MEHR_FAHRT_S = 60;
const MEHR_GELD_EURO = 20;

export function liesStandsatz(text: string | null): Rohsatz | null {
  if (!text) return null;
  try {
    const stand: unknown = JSON.parse(text);
    return istSatz(stand) ? stand : null;
  } catch {
    return null;
  }
}

/** Der Stand kennt nur Schlüssel; was auf dem Schild steht, sagen die Daten des Spiels, sobald sie da sind. */
function ortAus(stand: Rohsatz): string {
  const { zug_steht_in_bahnhof, aktueller_bahnhof_name: bahnhof } = satzAus(stand.bahnhof);
  if (zug_steht_in_bahnhof === true && istText(bahnhof)) return `in ${zielName(neuerSchluessel(bahnhof))}`;
  const { name } = satzAus(stand.strecke);
  if (!istText(name)) return "";
  const strecke = leseStreckenName(name);
  if (!strecke) return `unterwegs auf der ${name}`;
  const { von, nach, ueber = [] } = strecke;
  // Ein Neubau, den die Strecke nennt, ist kein Ort und hat kein Schild.
  const halte = ueber.filter((ort) => !variantenNamen().has(ort)).map(zielName);
  return `unterwegs auf der ${streckenName(zielName(von), zielName(nach), halte)}`;
}

function fasseZusammen(stand: Rohsatz): Standauszug {
  return {
    gespeichertMs: zahlAus(stand.gespeichert_ms, 0),
    fahrS: zahlAus(satzAus(stand.statistik).fahrS, 0),
    geld: zahlAus(satzAus(stand.spieler).geld_euro, 0),
    handel: zahlAus(stand.online_handel_nr, 0),
    ort: ortAus(stand),
  };
}

export function standKurz(text: string | null): Standauszug | null {
  const stand = liesStandsatz(text);
  return stand && fasseZusammen(stand);
}

/** Die Vorräte der Bahnhöfe führt der Dienst selbst. */
export function ohneLager(text: string): string {
  if (!text.includes('"bahnhof_lager"')) return text;
  try {
    const stand: unknown = JSON.parse(text);
    return istSatz(stand) ? JSON.stringify({ ...stand, bahnhof_lager: undefined }) : text;
  } catch {
    return text;
  }
}

/** Gleich, solange sich nur die Spielzeit ändert. */
export function standFingerabdruck(text: string): string {
  const kurz = standKurz(text);
  return kurz ? JSON.stringify([Math.floor(kurz.fahrS), Math.round(kurz.geld), kurz.handel, kurz.ort]) : text;
}

interface Herkunft {
  sitzung: string | null;
  basis: number | null;
}

function herkunftAus(stand: Rohsatz | null): Herkunft {
  const { online_sitzung: sitzung, online_basis: basis } = stand ?? {};
  return { sitzung: istText(sitzung) ? sitzung : null, basis: istZahl(basis) ? basis : null };
}

export function leseStandHerkunft(text: string | null): Herkunft {
  return herkunftAus(liesStandsatz(text));
}

export function merkeOnlineGesichert(konto: string | null, text: string): void {
  const stand = liesStandsatz(text);
  if (!konto || !stand) return;
  const gesichert: Gesichert = { konto, ...fasseZusammen(stand), sitzung: herkunftAus(stand).sitzung };
  schreibeSpeicher(GESICHERT, JSON.stringify(gesichert));
}

/** Was dieses Gerät für das Konto zuletzt sicherte oder holte. */
export function gesichertFuer(konto: string): Gesichert | null {
  const eintrag = liesStandsatz(liesSpeicher(GESICHERT));
  return eintrag?.konto === konto ? (eintrag as unknown as Gesichert) : null;
}

export function benenneGesichertUm(alt: string, neu: string): void {
  const eintrag = gesichertFuer(alt);
  if (eintrag) schreibeSpeicher(GESICHERT, JSON.stringify({ ...eintrag, konto: neu }));
}

/** Macht eine voreilige Notiz rückgängig, solange niemand sie ersetzt hat. */
export function merkeVorlaeufigGesichert(konto: string | null, text: string): () => void {
  const vorher = liesSpeicher(GESICHERT);
  merkeOnlineGesichert(konto, text);
  const eigene = liesSpeicher(GESICHERT);
  return () => {
    if (liesSpeicher(GESICHERT) === eigene) schreibeSpeicher(GESICHERT, vorher);
  };
}

/** Eine andere Seite hat auf dem Stand des Dienstes weitergespielt, seit `geraet` entstand. */
export function anderswoWeitergespielt(server: string | null, version: number, geraet: string | null): boolean {
  if (!server || !geraet) return false;
  const { basis, sitzung } = leseStandHerkunft(geraet);
  return basis !== null && version > basis && leseStandHerkunft(server).sitzung !== sitzung;
}

/** Den Stand des Dienstes hat dieses Gerät dort hingelegt. */
export function istEigenerServerStand(konto: string, server: string | null): boolean {
  const gesichert = gesichertFuer(konto);
  const stand = liesStandsatz(server);
  if (!gesichert?.sitzung || !stand) return false;
  return (
    herkunftAus(stand).sitzung === gesichert.sitzung && fasseZusammen(stand).gespeichertMs <= gesichert.gespeichertMs
  );
}

/** Die Fahrzeit wächst auch dann, wenn jemand die Uhr zurückstellt. */
function istWeiter(a: Standauszug, b: Standauszug): boolean {
  return a.gespeichertMs > b.gespeichertMs || a.fahrS - b.fahrS >= MEHR_FAHRT_S;
}

/** Auf dem Gerät liegt Fortschritt, der nie beim Dienst ankam. */
export function ungesichertHier(konto: string, geraet: string, server: string): boolean {
  const gesichert = gesichertFuer(konto);
  const hier = standKurz(geraet);
  const dort = standKurz(server);
  if (!gesichert || !hier || !dort || !istWeiter(hier, gesichert)) return false;
  const { sitzung } = leseStandHerkunft(geraet);
  const selbeSeite = sitzung !== null && leseStandHerkunft(server).sitzung === sitzung;
  if (selbeSeite && !istWeiter(hier, dort)) return false;
  return (
    hier.fahrS - gesichert.fahrS >= MEHR_FAHRT_S ||
    hier.handel !== gesichert.handel ||
    Math.abs(hier.geld - gesichert.geld) >= MEHR_GELD_EURO
  );
}
