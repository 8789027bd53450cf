// Der lebende Vorrat eines Bahnhofs: was zu kaufen ist, was er noch aufnimmt, und wie beides nachwächst.

import type { Bahnhofsdatei, Verkaufsposten } from "../daten/wirtschaftsdaten.ts";
import { kalenderVon, monatsanfangMs, type Zeitpunkt } from "../grund/kalender.ts";
import { zieheStueckeAb } from "./mengen.ts";
import { lagerMaxJetzt, nachschubJetzt } from "./saisonwerte.ts";
import { verkaufAbnahmeMitWerk, verkaufKapazitaetMitWerk, werkSchritt } from "./werke.ts";

/** Was an einem Bahnhof gerade liegt und was er noch aufnimmt; alles in Wagenladungen, auch gebrochen. */
export interface Bahnhofsvorrat {
  kaufen: Record<string, number>;
  verkaufen: Record<string, number>;
  /** Mehrerzeugnis der Werke aus gelieferten Rohstoffen, Wagenladungen */
  zusatz?: Record<string, number>;
  /** Stücke, die noch mit dem Werksnachlass verkauft werden */
  rabatt?: Record<string, number>;
  /** gelieferte Rohstoffe, die noch nicht verarbeitet sind, kg */
  werkVorrat?: Record<string, number>;
}

const STUNDE_MS = 3_600_000;

// Früher war alles Korn eine Ware.
const ALTE_GRUPPE = "Getreide";
const KORN = new Set(["Weizen", "Roggen", "Gerste", "Hafer", "Mais"]);

export function neuerGutName(gut: string): string {
  return gut === ALTE_GRUPPE ? "Weizen" : gut;
}

function gruppenWert<T>(werte: Record<string, T>, gut: string): T | undefined {
  return KORN.has(gut) ? werte[ALTE_GRUPPE] : undefined;
}

/** Aufnahme beim Anlegen: ein neuer Vorrat ist ganz frei, ein alter behält, was er noch aufnimmt. */
function verkaufKapazitaetAnlegen(
  vorrat: Bahnhofsvorrat | null | undefined,
  datei: Bahnhofsdatei,
  gut: string,
  posten: Verkaufsposten,
  zeit: Zeitpunkt = Date.now(),
): number {
  const ganz = verkaufKapazitaetMitWerk(datei, gut, posten, zeit);
  if (!vorrat) return ganz;
  return Math.min(vorrat.verkaufen[gut] ?? gruppenWert(vorrat.verkaufen, gut) ?? 0, ganz);
}

/** Was der Bahnhof jetzt noch aufnimmt, ohne seinen Vorrat zu ändern. */
export const verkaufsKapazitaet = verkaufKapazitaetAnlegen;

/** Legt den Vorrat an oder gleicht ihn an die Datei und das Datum an. */
export function bahnhofVorratAnlegen(
  alt: Bahnhofsvorrat | null | undefined,
  datei: Bahnhofsdatei,
  zeit: Zeitpunkt = Date.now(),
): Bahnhofsvorrat {
  const vorrat: Bahnhofsvorrat = alt ?? { kaufen: {}, verkaufen: {} };
  for (const [gut, posten] of Object.entries(datei.gueter?.kaufen ?? {})) {
    vorrat.kaufen[gut] ??= posten ? lagerMaxJetzt(posten, gut, zeit) : 0;
  }
  for (const [gut, posten] of Object.entries(datei.gueter?.verkaufen ?? {})) {
    if (posten) vorrat.verkaufen[gut] = verkaufKapazitaetAnlegen(alt, datei, gut, posten, zeit);
  }
  return vorrat;
}

/** Uhrstunden, die zwischen zwei Zeiten (Unix-Sekunden) begonnen haben. */
export function volleStunden(von: number, bis: number): number {
  return Math.max(0, Math.floor(bis / 3600) - Math.floor(von / 3600));
}

export function stundenBeginn(unixS: number): Date {
  return new Date(Math.floor(unixS / 3600) * STUNDE_MS);
}

interface Monatsstueck {
  beginn: Date;
  stunden: number;
}

/** Die Stunden bis `ende`, an den Monatsanfängen geschnitten: innerhalb eines Monats gelten dieselben Raten. */
export function monatsStuecke(stunden: number, ende: Zeitpunkt): Monatsstueck[] {
  const stuecke: Monatsstueck[] = [];
  if (!(stunden > 0)) return stuecke;
  const bis = +ende;
  let beginn = bis - stunden * STUNDE_MS;
  while (beginn < bis) {
    const { jahr, monat } = kalenderVon(beginn);
    const schnitt = Math.min(bis, monatsanfangMs(jahr, monat + 1));
    stuecke.push({ beginn: new Date(beginn), stunden: (schnitt - beginn) / STUNDE_MS });
    beginn = schnitt;
  }
  return stuecke;
}

export function vorratStunden(vorrat: Bahnhofsvorrat, datei: Bahnhofsdatei, stunden: number, ende: Zeitpunkt): void {
  for (const stueck of monatsStuecke(stunden, ende)) vorratStundenSchritt(vorrat, datei, stueck.stunden, stueck.beginn);
}

/** Rückt den Vorrat um Stunden vor, die alle im selben Monat liegen. */
export function vorratStundenSchritt(
  vorrat: Bahnhofsvorrat,
  datei: Bahnhofsdatei,
  stunden: number,
  beginn: Zeitpunkt,
): void {
  if (!(stunden > 0)) return;
  const von = +beginn;
  const bis = von + stunden * STUNDE_MS - 1;
  werkSchritt(vorrat, datei, stunden, von);
  for (const [gut, posten] of Object.entries(datei.gueter?.kaufen ?? {})) {
    const alt = vorrat.kaufen[gut];
    if (!posten || alt === undefined) continue;
    const grenze = Math.min(lagerMaxJetzt(posten, gut, von), lagerMaxJetzt(posten, gut, bis));
    const platz = Math.max(0, grenze - (vorrat.zusatz?.[gut] ?? 0));
    vorrat.kaufen[gut] = Math.min(platz, alt + nachschubJetzt(posten, gut, von) * stunden);
    if (grenze <= 0 && vorrat.zusatz) delete vorrat.zusatz[gut];
  }
  for (const [gut, posten] of Object.entries(datei.gueter?.verkaufen ?? {})) {
    const alt = vorrat.verkaufen[gut];
    if (!posten || alt === undefined) continue;
    vorrat.verkaufen[gut] = Math.min(
      verkaufKapazitaetMitWerk(datei, gut, posten, von),
      verkaufKapazitaetMitWerk(datei, gut, posten, bis),
      alt + verkaufAbnahmeMitWerk(datei, gut, posten, von) * stunden,
    );
  }
}

/** Wagenladungen, die zu kaufen sind. */
export function kaufVorrat(vorrat: Bahnhofsvorrat, gut: string): number {
  return (vorrat.kaufen[gut] ?? 0) + (vorrat.zusatz?.[gut] ?? 0);
}

/** Nach einem Kauf: das Mehrerzeugnis der Werke geht zuerst weg. */
export function vorratNachKauf(vorrat: Bahnhofsvorrat, gut: string, stuecke: number, rabattStuecke = 0): void {
  if (vorrat.rabatt && rabattStuecke > 0) {
    const rest = (vorrat.rabatt[gut] ?? 0) - rabattStuecke;
    if (rest < 1e-9) delete vorrat.rabatt[gut];
    else vorrat.rabatt[gut] = rest;
  }
  const vorher = kaufVorrat(vorrat, gut);
  const nachher = Math.max(0, zieheStueckeAb(gut, vorher, stuecke));
  const zusatz = Math.max(0, (vorrat.zusatz?.[gut] ?? 0) - (vorher - nachher));
  if (vorrat.zusatz) {
    if (zusatz > 1e-9) vorrat.zusatz[gut] = zusatz;
    else delete vorrat.zusatz[gut];
  }
  if (vorrat.kaufen[gut] !== undefined) vorrat.kaufen[gut] = Math.max(0, nachher - zusatz);
}

/** Innerhalb der Rückgabefrist kommt Gekauftes samt Nachlass zurück. */
export function vorratNachRueckgabe(vorrat: Bahnhofsvorrat, gut: string, stuecke: number, rabattStuecke = 0): void {
  const alt = vorrat.kaufen[gut];
  if (alt !== undefined) vorrat.kaufen[gut] = zieheStueckeAb(gut, alt, -stuecke);
  if (rabattStuecke > 0) {
    vorrat.rabatt ??= {};
    vorrat.rabatt[gut] = (vorrat.rabatt[gut] ?? 0) + rabattStuecke;
  }
}

export function kapazitaetNachVerkauf(vorrat: Bahnhofsvorrat, gut: string, stuecke: number): void {
  const alt = vorrat.verkaufen[gut];
  if (alt !== undefined) vorrat.verkaufen[gut] = Math.max(0, zieheStueckeAb(gut, alt, stuecke));
}

/** Ware, die der Bahnhof selbst anbietet, nimmt er zurück, aber nie über sein Lager hinaus. */
export function vorratNachRueckkauf(
  vorrat: Bahnhofsvorrat,
  datei: Bahnhofsdatei,
  gut: string,
  stuecke: number,
  zeit: Zeitpunkt = Date.now(),
): void {
  const posten = datei.gueter?.kaufen?.[gut];
  const alt = vorrat.kaufen[gut];
  if (!posten || alt === undefined) return;
  const neu = Math.min(lagerMaxJetzt(posten, gut, zeit), zieheStueckeAb(gut, alt, -stuecke));
  vorrat.kaufen[gut] = Math.max(alt, neu);
}
