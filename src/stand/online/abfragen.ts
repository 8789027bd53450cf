// Alles, was das Spiel mit anderen Spielern teilt. Jede Abfrage antwortet null, wenn sie nicht geht; keine wirft.

import { istSatz, istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import type { Abholung } from "../../zug/spielzustand.ts";
import type { Bahnhofsvorrat } from "../../zug/waren/vorrat.ts";
import type { Elektrosperre, Handelsauftrag, Lagerstand, Personentafel, Werkstand } from "../buchung/weltdienst.ts";
import {
  istNichtleer,
  jaNeinAus,
  karteAus,
  listeAus,
  ohneDoppelte,
  satzAus,
  texteAus,
  zahlAus,
} from "../format/lesehilfen.ts";
import { alsJson, rufeApi, type Serverantwort } from "./anfrage.ts";
import { lokMeldung } from "./koepfe.ts";
import { handelt, KEINE_VERBINDUNG_TEXT, online, satzVon } from "./onlinezustand.ts";
import { sammelAbfrage } from "./sammelpost.ts";

export type Satz = Readonly<Record<string, unknown>>;

const NACHRICHTEN_MS = 120_000;
const WERKE_MS = 60_000;
const WERKE_HOECHSTENS = 20;

async function holeSatz(pfad: string, headers?: Record<string, string>, fristMs?: number): Promise<Satz | null> {
  const antwort = await rufeApi(pfad, { headers }, fristMs);
  return antwort?.status === 200 ? antwort.j : null;
}

const kopfBahnhof = (bahnhof: string) => ({ "X-Bahnhof": encodeURIComponent(bahnhof) });
const kopfOrte = (orte: readonly string[]) => ({ "X-Orte": encodeURIComponent(orte.join("|")) });

// --- Zwischenspeicher

const gemerkt = new Map<string, { ms: number; antwort: Promise<unknown> }>();

/** Wer dasselbe bald wieder fragt, bekommt dieselbe Antwort, auch eine, die noch unterwegs ist. */
function holeZwischengespeichert<T>(
  schluessel: string,
  hoechstensMs: number,
  hole: () => Promise<T | null>,
): Promise<T | null> {
  const alt = gemerkt.get(schluessel);
  if (alt && Date.now() - alt.ms < hoechstensMs) return alt.antwort as Promise<T | null>;
  const vergiss = () => {
    if (gemerkt.get(schluessel)?.antwort === antwort) gemerkt.delete(schluessel);
  };
  const antwort: Promise<T | null> = hole().then(
    (ergebnis) => {
      if (ergebnis === null) vergiss();
      return ergebnis;
    },
    () => {
      vergiss();
      return null;
    },
  );
  gemerkt.set(schluessel, { ms: Date.now(), antwort });
  return antwort;
}

function vergissWerke(): void {
  for (const schluessel of gemerkt.keys()) if (schluessel.startsWith("werke:")) gemerkt.delete(schluessel);
}

// --- Vorräte und Handel

export async function holeLager(bahnhof: string): Promise<Bahnhofsvorrat | null> {
  const antwort = await holeSatz("welt/bahnhof", kopfBahnhof(bahnhof));
  return istSatz(antwort?.lager) ? (antwort.lager as unknown as Bahnhofsvorrat) : null;
}

async function holeVieleLager(pfad: string, orte: readonly string[]): Promise<Satz | null> {
  const antwort = await holeSatz(pfad, kopfOrte(orte), 12_000);
  return istSatz(antwort?.lager) ? antwort.lager : null;
}

export function holeLagerstand(orte: readonly string[]): Promise<Record<string, Lagerstand | null> | null> {
  return holeVieleLager("welt/lagerstand", orte) as Promise<Record<string, Lagerstand | null> | null>;
}

export function holeLagerVon(orte: readonly string[]): Promise<Record<string, Bahnhofsvorrat | null> | null> {
  return holeVieleLager("welt/auskunft", orte) as Promise<Record<string, Bahnhofsvorrat | null> | null>;
}

export async function holeWarenStand(orte: readonly string[]): Promise<Record<string, Werkstand | null> | null> {
  const gefragt = ohneDoppelte(orte).slice(0, WERKE_HOECHSTENS);
  if (!handelt() || gefragt.length === 0) return null;
  return holeZwischengespeichert(`werke:${gefragt.join("|")}`, WERKE_MS, async () => {
    const antwort = await holeSatz("welt/auftraege", kopfOrte(gefragt));
    return istSatz(antwort?.werke) ? (antwort.werke as Record<string, Werkstand | null>) : null;
  });
}

export async function sendeHandel(
  art: string,
  bahnhof: string,
  gut: string,
  menge: number,
  auftrag?: Handelsauftrag,
): Promise<Serverantwort | null> {
  if (online.name === null) return null;
  vergissWerke();
  const dazu = auftrag && { auftrag: auftrag.id, ...(auftrag.liefern && { liefern: true }) };
  return rufeApi("welt/handel", alsJson({ art, bahnhof, gut, menge, ...dazu }), 12_000);
}

export async function reserviereAuftrag(
  bahnhof: string,
  auftrag: string,
): Promise<{ ok: boolean; bisMs?: number; fehler?: string }> {
  if (!handelt()) return { ok: false };
  vergissWerke();
  const antwort = await rufeApi("welt/auftrag", alsJson({ art: "reservieren", bahnhof, auftrag }));
  if (!antwort) return { ok: false, fehler: KEINE_VERBINDUNG_TEXT };
  if (antwort.status === 200) return { ok: true, bisMs: zahlAus(antwort.j.bisMs, 0) };
  return { ok: false, fehler: satzVon(antwort, `Der Server antwortet ${antwort.status}.`) };
}

// --- Mitspieler und Reisende

/** Bei Fernreisenden darf einer mehr fort sein, als wartete: kleine Töpfe geben zusammen einen ganzen her. */
function leseAbholungen(x: unknown): Record<string, Abholung> {
  return karteAus(x, (wert, schluessel) => {
    const { ms, rest } = satzAus(wert);
    return istZahl(ms) ? { ms, rest: Math.max(schluessel.includes(">~") ? -1 : 0, zahlAus(rest, 0)) } : undefined;
  });
}

export async function holePersonenTafel(bahnhof: string): Promise<Personentafel | null> {
  if (!handelt()) return null;
  const antwort = await holeSatz("welt/personen", kopfBahnhof(bahnhof), 5000);
  if (!antwort) return null;
  if (antwort.gutschrift === true) void sammelAbfrage();
  const { ichKm, empfaenger } = satzAus(antwort.ueberweisen);
  return {
    spieler: texteAus(antwort.spieler),
    abholungen: leseAbholungen(antwort.abholungen),
    ueberweisen: istZahl(ichKm) ? { ichKm, empfaenger: texteAus(empfaenger) } : null,
  };
}

export async function holeMitspielerKarte(): Promise<{ jetzt: number; spieler: Satz[] } | null> {
  const antwort = handelt() ? await holeSatz("welt/karte", undefined, 6000) : null;
  if (!Array.isArray(antwort?.spieler)) return null;
  return { jetzt: zahlAus(antwort.jetzt, Date.now()), spieler: antwort.spieler.filter(istSatz) };
}

export async function holeFahrendeZuege(): Promise<{ jetzt: number; zuege: Satz[]; stehend: Satz[] } | null> {
  const antwort = handelt() ? await holeSatz("welt/zuege", undefined, 6000) : null;
  if (!Array.isArray(antwort?.zuege)) return null;
  return {
    jetzt: zahlAus(antwort.jetzt, Date.now()),
    zuege: antwort.zuege.filter(istSatz),
    stehend: listeAus(antwort.stehend).filter(istSatz),
  };
}

/** `weg` sagt, wie der Zug herkam, wenn er nicht gefahren ist. */
export async function meldeFahrt(art: string, bahnhof: string, weg?: string): Promise<boolean> {
  if (online.name === null) return false;
  const { lok, typ, ziel } = lokMeldung();
  const daten = { art, bahnhof, weg, lok, typ, ziel: art === "ankunft" ? undefined : ziel };
  const antwort = await rufeApi("welt/fahrt", alsJson(daten));
  if (antwort?.status === 409) online.fehler = satzVon(antwort, "Der Server hält diese Fahrt für unmöglich.");
  return antwort?.status === 200;
}

export async function sendeUeberweisung(
  bahnhof: string,
  an: string,
  euro: number,
): Promise<{ ok?: true; fehler?: string } | null> {
  if (!handelt()) return null;
  const antwort = await rufeApi("welt/ueberweisen", alsJson({ bahnhof, an, euro }));
  if (!antwort) return null;
  if (antwort.status === 200 && antwort.j.ok === true) return { ok: true };
  return { fehler: satzVon(antwort, "Das hat nicht geklappt.") };
}

/** Umsteiger, die der Dienst an einem Bahnhof erfahren soll. */
export interface Reisendenumsteiger {
  pool: string;
  n: number;
  karte?: string;
}

interface Reisendenantwort {
  status: number;
  /** Topf -> wie viele der Dienst hergab */
  genommen: Record<string, number>;
  abholungen: Record<string, Abholung>;
  umsteiger: Record<string, number>;
  karte: string | null;
  nichtDort: boolean;
}

export async function sendeReisende(
  bahnhof: string,
  nimm: Readonly<Record<string, number>>,
  gib: Readonly<Record<string, number>>,
  um: readonly Reisendenumsteiger[],
): Promise<Reisendenantwort | null> {
  if (!handelt()) return null;
  const daten = {
    bahnhof,
    ...(Object.keys(nimm).length > 0 && { nimm }),
    ...(Object.keys(gib).length > 0 && { gib }),
    ...(um.length > 0 && { um }),
  };
  const antwort = await rufeApi("welt/reisende", alsJson(daten), 10_000);
  if (!antwort) return null;
  const { genommen, abholungen, umsteiger, karte, nichtDort } = antwort.j;
  return {
    status: antwort.status,
    genommen: karteAus(genommen, (n) => Math.max(0, Math.trunc(zahlAus(n, 0)))),
    abholungen: leseAbholungen(abholungen),
    umsteiger: karteAus(umsteiger, (n) => (istZahl(n) && n > 0 ? Math.trunc(n) : undefined)),
    karte: istText(karte) ? karte : null,
    nichtDort: Boolean(nichtDort),
  };
}

// --- Zeitung

export async function holeNachrichten(): Promise<Satz | null> {
  if (online.name === null) return null;
  return holeZwischengespeichert("nachrichten", NACHRICHTEN_MS, async () => {
    const antwort = await holeSatz("nachrichten");
    return Array.isArray(antwort?.ware) ? antwort : null;
  });
}

export async function holeGesellschaftsZeitung(): Promise<Satz | null> {
  if (online.name === null || !online.gesellschaft) return null;
  return holeZwischengespeichert("gesellschaft-zeitung", NACHRICHTEN_MS, async () => {
    const antwort = await holeSatz("gesellschaft/zeitung", undefined, 5000);
    return Array.isArray(antwort?.patzer) ? antwort : null;
  });
}

export interface Ankuendigung {
  titel: string;
  text: string;
}

export async function holeAnkuendigungen(): Promise<Ankuendigung[]> {
  const liste = await holeZwischengespeichert("ankuendigungen", NACHRICHTEN_MS, async () => {
    const antwort = await holeSatz("ankuendigungen", undefined, 4000);
    return Array.isArray(antwort?.ankuendigungen) ? (antwort.ankuendigungen as unknown[]) : null;
  });
  return (liste ?? []).filter((eintrag): eintrag is Ankuendigung & Satz => {
    return istSatz(eintrag) && istText(eintrag.titel) && istText(eintrag.text);
  });
}

// --- Gesellschaft

/** Meldet der Gesellschaft, was sich hier änderte, und holt, was die anderen seit `seit` gebaut haben. */
export async function holeBaustand(
  neu: readonly string[],
  weg: readonly string[],
  auftraege?: object,
  patzer?: readonly object[],
  kunde?: object,
  seit = 0,
): Promise<Satz | null> {
  if (online.name === null) return null;
  const daten = { neu, weg, auftraege, patzer, kunde, seit: seit > 0 ? seit : undefined };
  const antwort = await rufeApi("gesellschaft/baustand", alsJson(daten), 12_000);
  return antwort?.status === 200 && Array.isArray(antwort.j.eintraege) ? antwort.j : null;
}

export async function elektroSperreAnfrage(
  paar: string,
  art: "anmelden" | "fragen" | "frei" = "anmelden",
): Promise<Elektrosperre | null> {
  if (online.name === null) return null;
  // Freigegeben wird auch, wenn die Seite gerade geht.
  const anfrage = { ...alsJson({ paar, art }), ...(art === "frei" && { keepalive: true }) };
  const antwort = await rufeApi("gesellschaft/elektrobau", anfrage, 12_000);
  if (antwort?.status !== 200 || typeof antwort.j.ok !== "boolean") return null;
  const { ok, meins, von, rest_ms } = antwort.j;
  return {
    ok,
    meins: jaNeinAus(meins, false) || (art === "anmelden" && ok),
    von: istNichtleer(von) ? von : "",
    restMs: zahlAus(rest_ms, 0),
  };
}

async function frageGesellschaft(pfad: string, anfrage: Satz): Promise<Serverantwort | null> {
  return online.name === null ? null : rufeApi(pfad, alsJson(anfrage), 12_000);
}

export function gesellschaftsLagerAnfrage(anfrage: Satz): Promise<Serverantwort | null> {
  return frageGesellschaft("gesellschaft/lager", anfrage);
}

export function gesellschaftsBauteileAnfrage(anfrage: Satz): Promise<Serverantwort | null> {
  return frageGesellschaft("gesellschaft/bauteile", anfrage);
}
