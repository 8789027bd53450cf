// Angeheuerte Leute im Zug: Lohn, Erfahrung und was ihre Stufe bewirkt.

import { begrenze } from "../grund/zahlen";
import { zahlenformat } from "../grund/zahlenformat";
import { textZahl } from "../grund/zufall";
import { bahnhofSchluesselVon } from "../netz/orte";
import {
  BEKANNT_SICHT_M,
  KUNDIG_JE_STUFE_M,
  SIGNAL_SICHT_FAKTOR,
  STRECKENKUNDIGER_STUFEN,
  UNBEKANNT_TAG_M,
  unbekanntSichtM,
} from "../strecke/streckenkunde";
import { markInEuro } from "../waren/tarif";

/** Zugleich die Reihenfolge, in der Löhne bezahlt werden: bei knapper Kasse zuerst der Heizer. */
export const ROLLEN = [
  "heizer",
  "bremser",
  "zugfuehrer",
  "streckenkundiger",
  "schaffner",
  "lokfuehrer",
  "bautrupp",
] as const;
export type Rolle = (typeof ROLLEN)[number];

export interface Angestellter {
  angestellt: boolean;
  erfahrungS: number;
  /** beim letzten Schritt fehlte das Geld für den Lohn: ohne Wirkung, lernt nicht */
  unbezahlt: boolean;
  /** Vertrag ruht: kein Lohn, keine Wirkung, Erfahrung bleibt */
  ruht?: boolean;
  /** Spielzeit, zu der ein ruhender Zugführer wieder aufgenommen wurde */
  aufgenommenS?: number;
  /** nur Zugführer: Bahnhöfe, deren Preise er kennt */
  besucht?: string[];
  /** nur Lokführer: gefahrene Strecke, sein Können */
  gefahrenM?: number;
  /** nur Lokführer: fährt selbst bis zum nächsten Halt */
  geschult?: boolean;
}

export type Personal = Record<Rolle, Angestellter>;

/** Geldbeutel, aus dem die Löhne gehen. */
interface Lohnkasse {
  euro: number;
}

/** Was der Zug in diesem Schritt tut. */
export interface Personallage {
  unterDampf: boolean;
  faehrt: boolean;
  bremst?: boolean;
  /** gilt nur, wenn `bremst` fehlt */
  wagenBremsen?: boolean;
  bremserImZug: number;
  personenzug: boolean;
  lokfuehrerFaehrt: boolean;
  bauwagenDabei: boolean;
  elektrolok: boolean;
  wegM: number;
  /** Wetter auf dem Führerstand */
  lokLernen?: number;
  lernFaktor?: number;
}

export const EINSTELL_GEBUEHR = 1000;
export const BAUTRUPP_ANWERBUNG_EURO = 10000;
const BAUTRUPP_MANN = 10;
export const BAUARBEITER_EURO_JE_STUNDE = 2.92;
export const SCHULUNG_EURO = 20000;
export const ZUGFUEHRER_EINARBEITUNG_S = 900;
export const ZUGFUEHRER_JE_BAHNHOF_S = 600;
const ERSTE_STUFE_S = 1200;
const STUFENWACHSTUM = 1.25;
export const HOECHSTE_STUFE: Readonly<Partial<Record<Rolle, number>>> = {
  bautrupp: 0,
  streckenkundiger: 7,
  zugfuehrer: 10,
  schaffner: 30,
};
export const RUHE_JE_TAG_S = 3600;
export const RUHE_HOECHSTENS_S = 10800;
export const RUHE_LERNFAKTOR = 2;
const KUNDIG_LERNANTEIL = 0.5;
/** Sekunden Erfahrung je Sekunde, in der die Rolle lernt. */
const LERNRATE: Readonly<Record<Rolle, number>> = {
  heizer: 1,
  bremser: 5,
  zugfuehrer: 0,
  streckenkundiger: KUNDIG_LERNANTEIL,
  schaffner: 1,
  lokfuehrer: 0,
  bautrupp: 0,
};
export const ZUGFUEHRER_VOLL = 10;
const SCHAFFNER_EINNAHMEN_JE_STUFE = 0.005;
const SCHAFFNER_HALT_JE_STUFE = 0.01;
export const LOKFUEHRER_VOLL_KM = 10000;
export const LOKFUEHRER_PENDEL_KMH = 10;
export const LOKFUEHRER_PENDEL_KURVE = 0.6;
export const LOKFUEHRER_REAKTION_S = 5;
export const LOKFUEHRER_NACHHALT_S = 30;
const SCHULUNG_LOHNFAKTOR = 2;

/** Anfangsgehalt von 1903, auf die Stunde gerechnet. */
function stundenlohn(jahresgehaltMark: number): number {
  return markInEuro((jahresgehaltMark * (0.436 / 0.566) * 1.25) / 3000);
}

export const LOHN_JE_STUNDE: Readonly<Record<Rolle, number>> = {
  heizer: stundenlohn(1200),
  bremser: stundenlohn(1100),
  zugfuehrer: stundenlohn(1300),
  streckenkundiger: stundenlohn(1950),
  schaffner: stundenlohn(1100),
  lokfuehrer: stundenlohn(1950),
  bautrupp: BAUTRUPP_MANN * BAUARBEITER_EURO_JE_STUNDE,
};

export function schwelleFuer(n: number): number {
  return n <= 0 ? 0 : (ERSTE_STUFE_S * (STUFENWACHSTUM ** n - 1)) / (STUFENWACHSTUM - 1);
}

function stufeVon(erfahrungS: number): number {
  if (!(erfahrungS > 0)) return 0;
  let n = Math.floor(Math.log(1 + (erfahrungS * (STUFENWACHSTUM - 1)) / ERSTE_STUFE_S) / Math.log(STUFENWACHSTUM));
  // Der Logarithmus liegt an den Schwellen um ein Haar daneben.
  while (schwelleFuer(n + 1) <= erfahrungS) n++;
  while (n > 0 && schwelleFuer(n) > erfahrungS) n--;
  return n;
}

interface Lernfortschritt {
  stufe: number;
  anteil: number;
  fehltS: number;
}

export function fortschritt(erfahrungS: number, hoechste = Number.POSITIVE_INFINITY): Lernfortschritt {
  const stufe = Math.min(stufeVon(erfahrungS), hoechste);
  if (stufe >= hoechste) return { stufe, anteil: 1, fehltS: 0 };
  const von = schwelleFuer(stufe);
  const bis = schwelleFuer(stufe + 1);
  return { stufe, anteil: (erfahrungS - von) / (bis - von), fehltS: bis - erfahrungS };
}

export function arbeitet(eintrag: Angestellter | null | undefined): boolean {
  return !!eintrag && eintrag.angestellt && eintrag.ruht !== true;
}

export function wirksameStufe(personal: Personal, rolle: Rolle): number {
  const eintrag = personal[rolle];
  if (!arbeitet(eintrag) || eintrag.unbezahlt) return 0;
  return Math.min(stufeVon(eintrag.erfahrungS), HOECHSTE_STUFE[rolle] ?? Number.POSITIVE_INFINITY);
}

export function heizerLeistung(stufe: number): number {
  return 1.01 ** stufe;
}

export function heizerAnheizen(stufe: number): number {
  return 0.97 ** stufe;
}

export function bremserZeit(stufe: number): number {
  return Math.max(0.5, 1 - 0.005 * Math.max(0, stufe));
}

export function bremserKraft(stufe: number): number {
  return 1 + 0.005 * Math.max(0, stufe);
}

export function zugfuehrerUnsicherheit(stufe: number): number {
  return Math.max(0, 0.25 * (1 - stufe / ZUGFUEHRER_VOLL));
}

export function schaffnerPlus(stufe: number): number {
  return SCHAFFNER_EINNAHMEN_JE_STUFE * Math.max(0, stufe);
}

export function schaffnerHalt(stufe: number): number {
  return Math.max(0.7, 1 - SCHAFFNER_HALT_JE_STUFE * Math.max(0, stufe));
}

export function lokfuehrerKoennen(eintrag: Pick<Angestellter, "gefahrenM"> | null | undefined): number {
  return begrenze((eintrag?.gefahrenM ?? 0) / 1000 / LOKFUEHRER_VOLL_KM);
}

export function lokfuehrerFehler(eintrag: Pick<Angestellter, "gefahrenM"> | null | undefined): number {
  return (1 - lokfuehrerKoennen(eintrag)) ** 2;
}

export function lokfuehrerPendelKmh(fehler: number): number {
  return Math.round(LOKFUEHRER_PENDEL_KMH * fehler * 10) / 10;
}

export function lohnJeStunde(rolle: Rolle, eintrag?: Angestellter | null): number {
  const lohn = LOHN_JE_STUNDE[rolle];
  return rolle === "lokfuehrer" && eintrag?.geschult ? lohn * SCHULUNG_LOHNFAKTOR : lohn;
}

export function zugfuehrerEingearbeitet(eintrag: Angestellter | null | undefined, spielzeitS: number): number {
  const seit = eintrag?.aufgenommenS;
  if (seit === undefined) return 1;
  return begrenze((spielzeitS - seit) / ZUGFUEHRER_EINARBEITUNG_S);
}

/** Nur dann werden Preise anderer Bahnhöfe überhaupt gezeigt. */
export function zugfuehrerWeiss(personal: Personal, geldEuro: number, spielzeitS: number): boolean {
  const eintrag = personal.zugfuehrer;
  return arbeitet(eintrag) && !eintrag.unbezahlt && geldEuro > 0 && zugfuehrerEingearbeitet(eintrag, spielzeitS) >= 1;
}

export function ruheNach(guthabenS: number, vergangenS: number): number {
  const zuwachs = vergangenS > 0 ? (vergangenS * RUHE_JE_TAG_S) / 86400 : 0;
  return Math.min(RUHE_HOECHSTENS_S, Math.max(0, guthabenS) + zuwachs);
}

function neuerAngestellter(): Angestellter {
  return { angestellt: false, erfahrungS: 0, unbezahlt: false };
}

export function neuesPersonal(): Personal {
  return {
    heizer: neuerAngestellter(),
    bremser: neuerAngestellter(),
    zugfuehrer: neuerAngestellter(),
    streckenkundiger: neuerAngestellter(),
    schaffner: neuerAngestellter(),
    lokfuehrer: neuerAngestellter(),
    bautrupp: neuerAngestellter(),
  };
}

function alsZahl(x: unknown): number {
  const zahl = typeof x === "number" || typeof x === "string" ? Number(x) : 0;
  return Number.isFinite(zahl) ? zahl : 0;
}

/** Liest gespeichertes Personal; was beschädigt ist, wird zu neuem. */
export function personalAus(roh: unknown): Personal {
  const personal = neuesPersonal();
  if (typeof roh !== "object" || roh === null) return personal;
  const gespeichert = roh as Partial<Record<Rolle, unknown>>;
  for (const rolle of ROLLEN) {
    const alt = gespeichert[rolle] as Partial<Record<keyof Angestellter, unknown>> | null | undefined;
    if (!alt) continue;
    const eintrag: Angestellter = {
      angestellt: alt.angestellt === true,
      erfahrungS: Math.max(0, alsZahl(alt.erfahrungS)),
      unbezahlt: alt.unbezahlt === true,
    };
    if (Array.isArray(alt.besucht)) eintrag.besucht = alt.besucht.filter((ort) => typeof ort === "string");
    const gefahrenM = alsZahl(alt.gefahrenM);
    if (gefahrenM > 0) eintrag.gefahrenM = gefahrenM;
    if (alt.ruht === true && eintrag.angestellt) eintrag.ruht = true;
    if (typeof alt.aufgenommenS === "number" && Number.isFinite(alt.aufgenommenS)) {
      eintrag.aufgenommenS = alt.aufgenommenS;
    }
    if (rolle === "lokfuehrer" && alt.geschult === true) eintrag.geschult = true;
    personal[rolle] = eintrag;
  }
  return personal;
}

function imDienst(rolle: Rolle, lage: Personallage): boolean {
  switch (rolle) {
    case "schaffner":
      return lage.personenzug;
    case "lokfuehrer":
      return lage.lokfuehrerFaehrt;
    case "bautrupp":
      return lage.bauwagenDabei;
    case "heizer":
      return !lage.elektrolok;
    default:
      return true;
  }
}

function lernt(rolle: Rolle, lage: Personallage, dienst: boolean): boolean {
  switch (rolle) {
    case "heizer":
    case "streckenkundiger":
      return dienst && lage.faehrt && lage.unterDampf;
    case "schaffner":
      return dienst && lage.unterDampf;
    case "bremser":
      return lage.faehrt && !!(lage.bremst ?? lage.wagenBremsen);
    default:
      return false;
  }
}

/** Bezahlt und schult alle für `dtS` Sekunden. Läuft in jedem Fahrschritt, legt darum nichts an. */
export function personalSchritt(personal: Personal, kasse: Lohnkasse, lage: Personallage, dtS: number): void {
  for (let i = 0; i < ROLLEN.length; i++) {
    const rolle = ROLLEN[i] as Rolle;
    const eintrag = personal[rolle];
    if (!arbeitet(eintrag)) continue;
    const dienst = imDienst(rolle, lage);
    if (lage.unterDampf && dienst) {
      const leute = rolle === "bremser" ? Math.max(1, lage.bremserImZug) : 1;
      const lohn = (lohnJeStunde(rolle, eintrag) * leute * dtS) / 3600;
      if (kasse.euro >= lohn) {
        kasse.euro -= lohn;
        eintrag.unbezahlt = false;
      } else {
        eintrag.unbezahlt = true;
      }
    } else {
      eintrag.unbezahlt = !(kasse.euro > 0);
    }
    if (eintrag.unbezahlt || rolle === "zugfuehrer" || rolle === "bautrupp") continue;
    const lernFaktor = lage.lernFaktor ?? 1;
    if (rolle === "lokfuehrer") {
      if (dienst && lage.wegM > 0) {
        eintrag.gefahrenM = Math.min(LOKFUEHRER_VOLL_KM * 1000, (eintrag.gefahrenM ?? 0) + lage.wegM * lernFaktor);
      }
      continue;
    }
    if (lernt(rolle, lage, dienst)) {
      const wetter = rolle === "heizer" || rolle === "streckenkundiger" ? (lage.lokLernen ?? 1) : 1;
      eintrag.erfahrungS += dtS * lernFaktor * wetter * LERNRATE[rolle];
      kappeErfahrung(eintrag, rolle);
    }
  }
}

function kappeErfahrung(eintrag: Angestellter, rolle: Rolle): void {
  const hoechste = HOECHSTE_STUFE[rolle];
  if (hoechste !== undefined) eintrag.erfahrungS = Math.min(schwelleFuer(hoechste), eintrag.erfahrungS);
}

function bahnhofskennung(name: string): string {
  return bahnhofSchluesselVon(name).toLowerCase();
}

/** Der Zug hält an einem Bahnhof: neue Bahnhöfe bringen dem Zugführer Erfahrung. */
export function zugfuehrerHaelt(personal: Personal, bahnhof: string | null | undefined, faktor = 1): void {
  const eintrag = personal.zugfuehrer;
  if (!arbeitet(eintrag) || eintrag.unbezahlt || !bahnhof) return;
  const kennung = bahnhofskennung(bahnhof);
  const besucht = eintrag.besucht ?? [];
  if (besucht.some((ort) => bahnhofskennung(ort) === kennung)) return;
  besucht.push(kennung);
  eintrag.besucht = besucht;
  eintrag.erfahrungS += ZUGFUEHRER_JE_BAHNHOF_S * faktor;
  kappeErfahrung(eintrag, "zugfuehrer");
}

/** Wer spät eingestellt wird, kennt sofort alle schon aufgedeckten Bahnhöfe. Gibt zurück, wie viele neu waren. */
export function zugfuehrerHoltNach(personal: Personal, bahnhoefe: readonly string[]): number {
  const eintrag = personal.zugfuehrer;
  if (!arbeitet(eintrag)) return 0;
  const besucht = eintrag.besucht ?? [];
  const bekannt = new Set(besucht.map(bahnhofskennung));
  let neue = 0;
  for (const name of bahnhoefe) {
    if (!name) continue;
    const kennung = bahnhofskennung(name);
    if (bekannt.has(kennung)) continue;
    bekannt.add(kennung);
    besucht.push(kennung);
    neue++;
  }
  if (neue > 0) {
    eintrag.besucht = besucht;
    eintrag.erfahrungS += neue * ZUGFUEHRER_JE_BAHNHOF_S;
    kappeErfahrung(eintrag, "zugfuehrer");
  }
  return neue;
}

function streuwert(text: string): number {
  let x = textZahl(text);
  x ^= x >>> 16;
  x = Math.imul(x, 2246822507);
  x ^= x >>> 13;
  return (x >>> 0) / 4294967295;
}

/** Preisspanne um den wahren Wert; derselbe Schlüssel gibt immer dieselbe Spanne. */
export function ungefaehr(wert: number, spanne: number, schluessel: string, schritt = 1): { von: number; bis: number } {
  if (spanne <= 0) return { von: wert, bis: wert };
  const lage = streuwert(`${schluessel}|lage`);
  const breite = 2 * spanne * Math.abs(wert) * (0.6 + 0.8 * streuwert(`${schluessel}|breite`));
  const runde = (v: number) => Math.max(0, Math.round(v / schritt) * schritt);
  return {
    von: Math.min(runde(wert - lage * breite), runde(wert)),
    bis: Math.max(runde(wert + (1 - lage) * breite), runde(wert)),
  };
}

const schweizerZahlen = zahlenformat("de-CH");
const zweiStellen = zahlenformat("de-DE", { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** Je nach Gerät trennt "de-CH" mit dem geraden oder dem gebogenen Strich; hier immer mit diesem. */
function schweizerZahl(zahl: number): string {
  return schweizerZahlen(zahl).replaceAll("'", "’");
}

function prozent(anteil: number): string {
  return (anteil * 100).toFixed(1).replace(".", ",");
}

function km(meter: number): string {
  return schweizerZahl(meter / 1000);
}

export function lokfuehrerWirkt(eintrag: Pick<Angestellter, "gefahrenM"> | null | undefined): string {
  const fehler = lokfuehrerFehler(eintrag);
  if (fehler <= 0) return "hält das Tempo so genau wie es geht · reagiert sofort";
  const pendel = zweiStellen(LOKFUEHRER_PENDEL_KMH * fehler);
  const reaktion = zweiStellen(LOKFUEHRER_REAKTION_S * fehler);
  return `pendelt beim Höchsttempo um ±${pendel} km/h ums Ziel, langsamer weniger · reagiert nach ${reaktion} s`;
}

interface Rollentext {
  readonly name: string;
  readonly nutzen: string;
  readonly lernt: string;
  /** ersetzt `lernt`, wo es mehr zu sagen gibt */
  readonly punkte?: readonly string[];
  wirkt(stufe: number): string;
}

const OHNE_ERFAHRUNG = "Noch ohne Erfahrung – wirkt ab Stufe 1";

function abStufe1(text: (stufe: number) => string): (stufe: number) => string {
  return (stufe) => (stufe > 0 ? text(stufe) : OHNE_ERFAHRUNG);
}

export const ROLLEN_TEXT: Readonly<Record<Rolle, Rollentext>> = {
  heizer: {
    name: "Heizer",
    nutzen: "Hält das Feuer: mehr Dampf in Fahrt, kürzeres Anheizen.",
    lernt: "lernt beim Fahren · auf der Elektrolok ruht er ohne Lohn",
    wirkt: abStufe1(
      (stufe) =>
        `+${prozent(heizerLeistung(stufe) - 1)}\u00a0% Dampf in Fahrt · Anheizen und Abstellen −${prozent(1 - heizerAnheizen(stufe))}\u00a0%`,
    ),
  },
  bremser: {
    name: "Bremser",
    nutzen: "Bremst mit: Lok- und Wagenbremse liegen schneller an und greifen fester, je Stufe 0,5 %.",
    lernt: "lernt beim Bremsen in Fahrt, mit Lok- oder Wagenbremse · Lohn je Bremser im Zug, mindestens einer",
    wirkt: abStufe1(
      (stufe) =>
        `greifen ${prozent(1 - bremserZeit(stufe))}\u00a0% schneller · +${prozent(bremserKraft(stufe) - 1)}\u00a0% Bremskraft`,
    ),
  },
  zugfuehrer: {
    name: "Zugführer",
    nutzen:
      "Kennt die Preise an Bahnhöfen, an denen ihr schon wart – beim Kaufen im Bahnhof und unter „Preise ansehen“.",
    lernt:
      "lernt an jedem Bahnhof, an dem er zum ersten Mal hält – stellst du ihn später ein, kennt er sofort alle Bahnhöfe, die du schon aufgedeckt hast · nach dem Wiederaufnehmen braucht er 15 Minuten, bis er die Preise wieder kennt",
    wirkt(stufe) {
      const unsicher = zugfuehrerUnsicherheit(stufe);
      return unsicher > 0
        ? `Preisauskunft als Spanne von etwa ${Math.round(200 * unsicher)}\u00a0%`
        : "Preisauskunft genau";
    },
  },
  streckenkundiger: {
    name: "Streckenkundiger",
    nutzen: "Kennt die Strecke voraus: die Vorschau reicht auf unbekannter Strecke weiter.",
    lernt: "lernt beim Fahren",
    get punkte() {
      return [
        `Bekannte Strecke – jeder Abschnitt, den ihr einmal ganz gefahren seid: Vorschau ${km(BEKANNT_SICHT_M)} km, Tag und Nacht, auch ohne ihn`,
        `Unbekannte Strecke bei Tag: ${km(UNBEKANNT_TAG_M)} km Sicht, er gibt je Stufe ${km(KUNDIG_JE_STUFE_M)} km dazu – höchstens Stufe ${STRECKENKUNDIGER_STUFEN}, dann ${km(unbekanntSichtM(STRECKENKUNDIGER_STUFEN, 0))} km`,
        "Nachts auf unbekannter Strecke die Hälfte",
        `Signale leuchten: ${SIGNAL_SICHT_FAKTOR}-mal so weit zu sehen. Schneewehen und die Stellung der Signale muss man immer neu sehen – dafür gilt auch auf bekannter Strecke nur die Sicht der unbekannten`,
        "Lernt, solange der Zug unter Dampf fährt, halb so schnell wie der Heizer; Regen und Schnee auf dem offenen Führerstand bremsen das Lernen",
        `Stufe 1 nach rund ${Math.round(ERSTE_STUFE_S / 60 / KUNDIG_LERNANTEIL)} Minuten Fahrt, jede weitere dauert ein Viertel länger`,
      ];
    },
    wirkt: abStufe1(
      (stufe) =>
        `auf unbekannter Strecke ${km(unbekanntSichtM(stufe, 0))} km Sicht statt ${km(unbekanntSichtM(0, 0))} km, nachts die Hälfte`,
    ),
  },
  schaffner: {
    name: "Schaffner",
    nutzen:
      "Fährt in Personenzügen mit: prüft die Fahrkarten und fertigt am Bahnsteig schneller ab – je Stufe 0,5 % mehr Einnahmen (von Reisenden, deren ganze Fahrt er dabei war) und 1 % kürzere Haltezeit.",
    lernt: "lernt auf Personenfahrten · Lohn nur, solange ein Personenzug fährt",
    wirkt: abStufe1(
      (stufe) =>
        `+${prozent(schaffnerPlus(stufe))}\u00a0% Einnahmen je Personenfahrt · Haltezeit −${prozent(1 - schaffnerHalt(stufe))}\u00a0%`,
    ),
  },
  lokfuehrer: {
    name: "Lokführer",
    nutzen:
      "Übernimmt Regler und Bremse: du gibst am Handrad nur noch das Tempo vor (Optionen › Spiel › Steuerung: Indirekt). Ohne ihn geht das nicht. Geschult fährt er auf Knopfdruck selbst bis zum nächsten Halt.",
    lernt: `lernt, solange er fährt, nach Kilometern – voll nach ${schweizerZahl(LOKFUEHRER_VOLL_KM)} km · Lohn nur, solange er fährt`,
    // Seine Stufe ist der Anteil der vollen Kilometer in Prozent.
    wirkt: (stufe) => lokfuehrerWirkt({ gefahrenM: (stufe / 100) * LOKFUEHRER_VOLL_KM * 1000 }),
  },
  bautrupp: {
    name: "Bautrupp",
    nutzen: `${BAUTRUPP_MANN} Mann für die Elektrifizierung: Mit dem Kranwagen setzen sie die Masten, mit dem Montagewagen machen sie den Draht fest. Ohne sie wird nicht gebaut.`,
    lernt: `lernt nicht · Lohn für alle ${BAUTRUPP_MANN}, solange Kran- oder Montagewagen am Zug sind · anwerben einmalig ${schweizerZahl(BAUTRUPP_ANWERBUNG_EURO)}\u00a0€`,
    wirkt: () => "Baut, sobald der Zug mit Kran- oder Montagewagen an einem Mast steht",
  },
};
