// Der Kalender des Spiels ist der wirkliche, gelesen nach Schweizer Uhr, gleich wo das Gerät steht.
import { SAISON_BEDARF, SAISON_ERZEUGUNG, type Saisonart } from "../waren/jahreszeiten.ts";

/** Ein Augenblick: Millisekunden seit 1970 oder ein Datum. */
export type Zeitpunkt = number | Date;

interface Kalenderteile {
  jahr: number;
  /** 0 ist Januar */
  monat: number;
  tag: number;
  stunde: number;
  minute: number;
  sekunde: number;
}

export const ZEITZONE = "Europe/Zurich";
export const MONATSTAGE: readonly number[] = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
export const JAHRESSTUNDEN = 8760;
const WOCHENTAGE = "Sonntag Montag Dienstag Mittwoch Donnerstag Freitag Samstag".split(" ");
/** Wagenladungen, die ein Bahnhof in der Saison mindestens lagert und aufnimmt. */
export const MINDEST_LAGER = 20;
export const MINDEST_KAPAZITAET = 20;

const STUNDE_MS = 3_600_000;
const SPEICHER_MAX = 256;

// Ein Formatierer für alles: ihn anzulegen kostet weit mehr als ihn zu fragen.
let zonenuhr: Intl.DateTimeFormat | undefined;
const gelesen = new Map<number, Kalenderteile>();
const monatsanfaenge = new Map<number, number>();

function alsMs(zeit: Zeitpunkt): number {
  return typeof zeit === "number" ? zeit : zeit.getTime();
}

function liesKalender(ms: number): Kalenderteile {
  zonenuhr ??= new Intl.DateTimeFormat("en-US", {
    timeZone: ZEITZONE,
    hourCycle: "h23",
    year: "numeric",
    month: "numeric",
    day: "numeric",
    hour: "numeric",
    minute: "numeric",
    second: "numeric",
  });
  const teile: Kalenderteile = { jahr: 0, monat: 0, tag: 1, stunde: 0, minute: 0, sekunde: 0 };
  for (const { type, value } of zonenuhr.formatToParts(ms)) {
    if (type === "year") teile.jahr = Number(value);
    else if (type === "month") teile.monat = Number(value) - 1;
    else if (type === "day") teile.tag = Number(value);
    else if (type === "hour") teile.stunde = Number(value);
    else if (type === "minute") teile.minute = Number(value);
    else if (type === "second") teile.sekunde = Number(value);
  }
  return teile;
}

/** Ortszeit eines Augenblicks; der Datensatz wird geteilt und darf nicht verändert werden. */
export function kalenderVon(zeit: Zeitpunkt): Readonly<Kalenderteile> {
  const ms = alsMs(zeit);
  const bekannt = gelesen.get(ms);
  if (bekannt) return bekannt;
  const teile = liesKalender(ms);
  if (gelesen.size > SPEICHER_MAX) gelesen.clear();
  gelesen.set(ms, teile);
  return teile;
}

export function zonenVersatzMs(zeitMs: number): number {
  const k = kalenderVon(zeitMs);
  return Date.UTC(k.jahr, k.monat, k.tag, k.stunde, k.minute, k.sekunde) - Math.floor(zeitMs / 1000) * 1000;
}

/** Örtliche Mitternacht eines Tages. Die Uhr wird nie um Mitternacht umgestellt, darum genügen zwei Schritte. */
export function tagesanfangMs(jahr: number, monat: number, tag: number): number {
  const utc = Date.UTC(jahr, monat, tag);
  const naeherung = utc - zonenVersatzMs(utc - STUNDE_MS);
  return utc - zonenVersatzMs(naeherung);
}

export function rechneTagesanfang(ms: number): number {
  const { jahr, monat, tag } = kalenderVon(ms);
  return tagesanfangMs(jahr, monat, tag);
}

export function rechneNaechstenTag(ms: number): number {
  const { jahr, monat, tag } = kalenderVon(ms);
  return tagesanfangMs(jahr, monat, tag + 1);
}

/** `monat` darf über 11 laufen: 12 ist der Januar danach. */
export function monatsanfangMs(jahr: number, monat: number): number {
  const nummer = jahr * 12 + monat;
  let anfang = monatsanfaenge.get(nummer);
  if (anfang === undefined) {
    anfang = tagesanfangMs(jahr, monat, 1);
    if (monatsanfaenge.size > SPEICHER_MAX) monatsanfaenge.clear();
    monatsanfaenge.set(nummer, anfang);
  }
  return anfang;
}

/** Tag im Jahr ab 0; ein 29. Februar zählt wie der 28. */
export function tagImJahr(monat: number, tag: number): number {
  let tage = Math.min(tag, MONATSTAGE[monat]) - 1;
  for (let m = 0; m < monat; m++) tage += MONATSTAGE[m];
  return tage;
}

/** Der Wochentag, der 1903 auf dieses Datum fiel: So heißt der Tag überall im Spiel. `monat` 0 ist Januar. */
export function wochentagVon(monat: number, tag: number): string {
  return WOCHENTAGE[new Date(Date.UTC(1903, monat, tag)).getUTCDay()];
}

export function stundenImMonat(zeit: Zeitpunkt): number {
  const { jahr, monat } = kalenderVon(zeit);
  return (monatsanfangMs(jahr, monat + 1) - monatsanfangMs(jahr, monat)) / STUNDE_MS;
}

/** Gewichte mal Monatslänge, auf die Summe 1 gebracht; ohne Summe nichts. */
export function anteileAus(gewichte: readonly number[]): readonly number[] | undefined {
  const roh = gewichte.map((gewicht, monat) => gewicht * MONATSTAGE[monat]);
  const summe = roh.reduce((a, b) => a + b, 0);
  return summe > 0 ? roh.map((wert) => wert / summe) : undefined;
}

const GLEICHMAESSIG: readonly number[] = Array(12).fill(1);
const anteile: Record<Saisonart, Map<string, readonly number[]>> = { erzeugung: new Map(), bedarf: new Map() };

export function monatsAnteile(gut: string, art: Saisonart = "erzeugung"): readonly number[] {
  let ergebnis = anteile[art].get(gut);
  if (!ergebnis) {
    const tabelle = art === "erzeugung" ? SAISON_ERZEUGUNG : SAISON_BEDARF;
    ergebnis = anteileAus(tabelle.get(gut) ?? GLEICHMAESSIG)!;
    anteile[art].set(gut, ergebnis);
  }
  return ergebnis;
}

/** Faktor auf eine Stundenrate, die sich mit diesen Anteilen auf die Monate verteilt; übers Jahr bleibt ihre Summe. */
export function monatsFaktor(anteile: readonly number[], zeit: Zeitpunkt): number {
  return (anteile[kalenderVon(zeit).monat] * JAHRESSTUNDEN) / stundenImMonat(zeit);
}

export function saisonFaktor(gut: string, zeit: Zeitpunkt, art: Saisonart = "erzeugung"): number {
  return monatsFaktor(monatsAnteile(gut, art), zeit);
}

/** Jetzt, in Sekunden seit 1970 mit Bruchteil. */
export function holeUnixzeit(): number {
  return Date.now() / 1000;
}
