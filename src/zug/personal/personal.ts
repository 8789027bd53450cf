// Angeheuerte Leute im Zug: Lohn, Erfahrung und was ihre Stufe bewirkt.

import { aufZehntel, begrenze } from "../grund/zahlen.ts";
import { bahnhofSchluesselVon } from "../netz/orte.ts";
import { markInEuro } from "../waren/tarif.ts";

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
/**
 * A role added to ROLLEN must also get entries in LERNRATE, LOHN_JE_STUNDE and neuesPersonal, or
 * the types do not match. imDienst and lernt would let it fall to their defaults: on duty, but not
 * learning.
 */
export type Rolle = (typeof ROLLEN)[number];

export interface Angestellter {
  angestellt: boolean;
  /**
   * Weighted seconds, not time worked: LERNRATE and the learning factors are already included. The
   * driver's skill is kept in `gefahrenM` instead.
   */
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
  /**
   * bezahle reduces this directly, so the caller's object changes.
   */
  euro: number;
}

/** Was der Zug in diesem Schritt tut. */
export interface Personallage {
  unterDampf: boolean;
  faehrt: boolean;
  /**
   * Takes precedence over `wagenBremsen` even when it is false.
   */
  bremst?: boolean;
  /** gilt nur, wenn `bremst` fehlt */
  wagenBremsen?: boolean;
  bremserImZug: number;
  personenzug: boolean;
  lokfuehrerFaehrt: boolean;
  bauwagenDabei: boolean;
  elektrolok: boolean;
  /**
   * Metres covered in this step, not in total.
   */
  wegM: number;
  /** Wetter auf dem Führerstand */
  lokLernen?: number;
  /**
   * Multiplies both experience and the driver's metres; counts as 1 when missing.
   */
  lernFaktor?: number;
}

export const EINSTELL_GEBUEHR = 1000;
export const BAUTRUPP_ANWERBUNG_EURO = 10000;
export const BAUTRUPP_MANN = 10;
export const BAUARBEITER_EURO_JE_STUNDE = 2.92;
export const SCHULUNG_EURO = 20000;
export const ZUGFUEHRER_EINARBEITUNG_S = 900;
export const ZUGFUEHRER_JE_BAHNHOF_S = 600;
export const ERSTE_STUFE_S = 1200;
const STUFENWACHSTUM = 1.25;
/**
 * Roles not listed here have no upper level. The 0 for "bautrupp" keeps its level at 0 whatever
 * its experience.
 */
export const HOECHSTE_STUFE: Readonly<Partial<Record<Rolle, number>>> = {
  bautrupp: 0,
  streckenkundiger: 7,
  zugfuehrer: 10,
  schaffner: 30,
};
export const RUHE_JE_TAG_S = 3600;
export const RUHE_HOECHSTENS_S = 10800;
export const RUHE_LERNFAKTOR = 2;
export const KUNDIG_LERNANTEIL = 0.5;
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
  // The input is yearly pay and the result is euros per hour. For 1200 the bracket comes to about
  // 0.385 marks before conversion.
  return markInEuro((jahresgehaltMark * (0.436 / 0.566) * 1.25) / 3000);
}

/**
 * The value for "bautrupp" covers the whole crew: 10 · 2.92 = 29.20 per hour. The driver's is the
 * rate before training, which lohnJeStunde doubles.
 */
export const LOHN_JE_STUNDE: Readonly<Record<Rolle, number>> = {
  heizer: stundenlohn(1200),
  bremser: stundenlohn(1100),
  zugfuehrer: stundenlohn(1300),
  streckenkundiger: stundenlohn(1950),
  schaffner: stundenlohn(1100),
  lokfuehrer: stundenlohn(1950),
  bautrupp: BAUTRUPP_MANN * BAUARBEITER_EURO_JE_STUNDE,
};

/**
 * Total experience needed for level `n`, as the sum of a geometric series: level 3 needs 1200 +
 * 1500 + 1875 = 4575. Zero and negative levels need nothing.
 */
export function schwelleFuer(n: number): number {
  return n <= 0 ? 0 : (ERSTE_STUFE_S * (STUFENWACHSTUM ** n - 1)) / (STUFENWACHSTUM - 1);
}

/**
 * Inverse of schwelleFuer: estimates the level by logarithm, then compares it with the real
 * thresholds. Reaching a threshold exactly counts as the new level.
 */
function stufeVon(erfahrungS: number): number {
  // Written as a negation so that NaN also ends at level 0.
  if (!(erfahrungS > 0)) return 0;
  let n = Math.floor(Math.log(1 + (erfahrungS * (STUFENWACHSTUM - 1)) / ERSTE_STUFE_S) / Math.log(STUFENWACHSTUM));
  // Der Logarithmus liegt an den Schwellen um ein Haar daneben.
  while (schwelleFuer(n + 1) <= erfahrungS) n++;
  // Corrects an estimate that came out too high; the loop above handles one that is too low.
  while (n > 0 && schwelleFuer(n) > erfahrungS) n--;
  return n;
}

interface Lernfortschritt {
  stufe: number;
  anteil: number;
  fehltS: number;
}

/**
 * For 1950 seconds the level is 1, between 1200 and 2700, so `anteil` is 0.5 and `fehltS` is 750.
 */
export function fortschritt(erfahrungS: number, hoechste = Number.POSITIVE_INFINITY): Lernfortschritt {
  const stufe = Math.min(stufeVon(erfahrungS), hoechste);
  // At the cap there is no next threshold to measure against, so progress counts as complete.
  if (stufe >= hoechste) return { stufe, anteil: 1, fehltS: 0 };
  const von = schwelleFuer(stufe);
  const bis = schwelleFuer(stufe + 1);
  return { stufe, anteil: (erfahrungS - von) / (bis - von), fehltS: bis - erfahrungS };
}

/** So lange arbeitet die Rolle für diese Erfahrung. */
export const arbeitszeitS = (rolle: Rolle, erfahrungS: number): number => erfahrungS / LERNRATE[rolle];

/**
 * Hired and not resting. Being unpaid is not checked here, because personalSchritt must still
 * reach unpaid staff to pay them again.
 */
export function arbeitet(eintrag: Angestellter | null | undefined): boolean {
  return !!eintrag && eintrag.angestellt && eintrag.ruht !== true;
}

/**
 * Staff who are absent, resting or unpaid act like level 0, although their experience is kept.
 */
export function wirksameStufe(personal: Personal, rolle: Rolle): number {
  const eintrag = personal[rolle];
  if (!arbeitet(eintrag) || eintrag.unbezahlt) return 0;
  return Math.min(stufeVon(eintrag.erfahrungS), HOECHSTE_STUFE[rolle] ?? Number.POSITIVE_INFINITY);
}

/**
 * Compounds by one percent per level: level 10 gives about 1.105.
 */
export function heizerLeistung(stufe: number): number {
  return 1.01 ** stufe;
}

/**
 * Falls by three percent per level, to about 0.74 at level 10.
 */
export function heizerAnheizen(stufe: number): number {
  return 0.97 ** stufe;
}

/**
 * The lower bound 0.5 is reached at level 100, which matters because "bremser" has no level cap.
 */
export function bremserZeit(stufe: number): number {
  return Math.max(0.5, 1 - 0.005 * Math.max(0, stufe));
}

export function bremserKraft(stufe: number): number {
  return 1 + 0.005 * Math.max(0, stufe);
}

/**
 * Falls in a straight line from 0.25 at level 0 through 0.125 at level 5 to 0 at ZUGFUEHRER_VOLL.
 */
export function zugfuehrerUnsicherheit(stufe: number): number {
  return Math.max(0, 0.25 * (1 - stufe / ZUGFUEHRER_VOLL));
}

export function schaffnerPlus(stufe: number): number {
  return SCHAFFNER_EINNAHMEN_JE_STUFE * Math.max(0, stufe);
}

/**
 * The bound 0.7 is what level 30 yields, the cap for this role.
 */
export function schaffnerHalt(stufe: number): number {
  return Math.max(0.7, 1 - SCHAFFNER_HALT_JE_STUFE * Math.max(0, stufe));
}

/**
 * Converts metres to a share of LOKFUEHRER_VOLL_KM: 2500000 m are 2500 km, hence 0.25. A missing
 * entry or distance counts as 0 m.
 */
export function lokfuehrerKoennen(eintrag: Pick<Angestellter, "gefahrenM"> | null | undefined): number {
  return begrenze((eintrag?.gefahrenM ?? 0) / 1000 / LOKFUEHRER_VOLL_KM);
}

/**
 * Squared, so the first kilometres help most: half the skill already brings the error down to
 * 0.25.
 */
export function lokfuehrerFehler(eintrag: Pick<Angestellter, "gefahrenM"> | null | undefined): number {
  return (1 - lokfuehrerKoennen(eintrag)) ** 2;
}

export function lokfuehrerPendelKmh(fehler: number): number {
  return aufZehntel(LOKFUEHRER_PENDEL_KMH * fehler);
}

/**
 * Without an entry this gives the untrained rate; `geschult` matters for the driver alone.
 */
export function lohnJeStunde(rolle: Rolle, eintrag?: Angestellter | null): number {
  const lohn = LOHN_JE_STUNDE[rolle];
  return rolle === "lokfuehrer" && eintrag?.geschult ? lohn * SCHULUNG_LOHNFAKTOR : lohn;
}

export function zugfuehrerEingearbeitet(eintrag: Angestellter | null | undefined, spielzeitS: number): number {
  const seit = eintrag?.aufgenommenS;
  // Compared with undefined on purpose: a missing time means he never had to settle in again,
  // while 0 is a valid time.
  if (seit === undefined) return 1;
  return begrenze((spielzeitS - seit) / ZUGFUEHRER_EINARBEITUNG_S);
}

/** Nur dann werden Preise anderer Bahnhöfe überhaupt gezeigt. */
export function zugfuehrerWeiss(personal: Personal, geldEuro: number, spielzeitS: number): boolean {
  const eintrag = personal.zugfuehrer;
  // Needs a working, paid guard, money in hand and the full settling-in time; a share just below 1
  // is not enough.
  return arbeitet(eintrag) && !eintrag.unbezahlt && geldEuro > 0 && zugfuehrerEingearbeitet(eintrag, spielzeitS) >= 1;
}

/**
 * Adds 3600 seconds per day away, so twelve hours bring 1800. The limit applies to the sum, and a
 * negative balance counts as 0.
 */
export function ruheNach(guthabenS: number, vergangenS: number): number {
  const zuwachs = vergangenS > 0 ? (vergangenS * RUHE_JE_TAG_S) / 86400 : 0;
  return Math.min(RUHE_HOECHSTENS_S, Math.max(0, guthabenS) + zuwachs);
}

/**
 * Builds a new object per call. The entries are changed in place, so a shared one would give
 * several roles the same experience.
 */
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
  // Accepts numeric strings but not booleans or objects, which Number could otherwise turn into a
  // number.
  const zahl = typeof x === "number" || typeof x === "string" ? Number(x) : 0;
  return Number.isFinite(zahl) ? zahl : 0;
}

/** Liest gespeichertes Personal; was beschädigt ist, wird zu neuem. */
export function personalAus(roh: unknown): Personal {
  // Starts from complete defaults, so a role that is missing from the saved data still has a valid
  // entry.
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
    // Drops entries that are not strings, because bahnhofskennung needs text.
    if (Array.isArray(alt.besucht)) eintrag.besucht = alt.besucht.filter((ort) => typeof ort === "string");
    const gefahrenM = alsZahl(alt.gefahrenM);
    if (gefahrenM > 0) eintrag.gefahrenM = gefahrenM;
    // Depends on the `angestellt` just read: someone not hired cannot be resting.
    if (alt.ruht === true && eintrag.angestellt) eintrag.ruht = true;
    // No conversion to 0 here, unlike `erfahrungS`: a damaged value must stay absent, since 0
    // would mean "taken back at time 0".
    if (typeof alt.aufgenommenS === "number" && Number.isFinite(alt.aufgenommenS)) {
      eintrag.aufgenommenS = alt.aufgenommenS;
    }
    if (rolle === "lokfuehrer" && alt.geschult === true) eintrag.geschult = true;
    personal[rolle] = eintrag;
  }
  return personal;
}

/** Nur dann bekommt er Lohn. */
export function imDienst(
  rolle: Rolle,
  lage: Pick<Personallage, "personenzug" | "lokfuehrerFaehrt" | "bauwagenDabei" | "elektrolok">,
): boolean {
  switch (rolle) {
    case "schaffner":
      return lage.personenzug;
    case "lokfuehrer":
      return lage.lokfuehrerFaehrt;
    case "bautrupp":
      return lage.bauwagenDabei;
    case "heizer":
      return !lage.elektrolok;
    // "bremser", "zugfuehrer" and "streckenkundiger" are on duty regardless of the train.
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
      // Needs no steam, so braking while rolling without it still teaches. `??` lets an explicit
      // false in `bremst` win over `wagenBremsen`.
      return lage.faehrt && !!(lage.bremst ?? lage.wagenBremsen);
    // The guard learns through stations, and schule handles the driver before asking here.
    default:
      return false;
  }
}

/** Der Lohn dieses Schritts; wer keinen Dienst hat, gilt nur als unbezahlt, solange die Kasse leer ist. */
function bezahle(rolle: Rolle, eintrag: Angestellter, kasse: Lohnkasse, lage: Personallage, dtS: number): void {
  // No wage is due, so nothing is deducted. The flag still follows the purse, which clears an
  // earlier unpaid state once there is money.
  if (!lage.unterDampf || !imDienst(rolle, lage)) {
    eintrag.unbezahlt = !(kasse.euro > 0);
    return;
  }
  // At least one brakeman is paid, even when `bremserImZug` is 0.
  const leute = rolle === "bremser" ? Math.max(1, lage.bremserImZug) : 1;
  const lohn = (lohnJeStunde(rolle, eintrag) * leute * dtS) / 3600;
  // All or nothing: a purse holding exactly the wage is enough, anything less leaves the purse
  // untouched. That keeps it from going negative here.
  eintrag.unbezahlt = !(kasse.euro >= lohn);
  if (!eintrag.unbezahlt) kasse.euro -= lohn;
}

function schule(rolle: Rolle, eintrag: Angestellter, lage: Personallage, dtS: number): void {
  const { lernFaktor = 1, lokLernen = 1 } = lage;
  const dienst = imDienst(rolle, lage);
  if (rolle === "lokfuehrer") {
    // Standing still or moving with someone else driving adds no distance.
    if (!dienst || !(lage.wegM > 0)) return;
    eintrag.gefahrenM = Math.min(LOKFUEHRER_VOLL_KM * 1000, (eintrag.gefahrenM ?? 0) + lage.wegM * lernFaktor);
  } else if (lernt(rolle, lage, dienst)) {
    // The cab weather affects only these two roles; the others use 1.
    const wetter = rolle === "heizer" || rolle === "streckenkundiger" ? lokLernen : 1;
    // A brakeman braking for 60 seconds with `lernFaktor` 2 gains 60 · 2 · 5 = 600.
    eintrag.erfahrungS += dtS * lernFaktor * wetter * LERNRATE[rolle];
    kappeErfahrung(eintrag, rolle);
  }
}

/** Bezahlt und schult alle für `dtS` Sekunden. Läuft in jedem Fahrschritt, legt darum nichts an. */
export function personalSchritt(personal: Personal, kasse: Lohnkasse, lage: Personallage, dtS: number): void {
  // Follows the order of ROLLEN, since each wage reduces what is left for the next role. The index
  // loop avoids creating an iterator per step.
  for (let i = 0; i < ROLLEN.length; i++) {
    const rolle = ROLLEN[i];
    const eintrag = personal[rolle];
    if (!arbeitet(eintrag)) continue;
    bezahle(rolle, eintrag, kasse, lage, dtS);
    // Must come after bezahle, which has just set `unbezahlt` for this step.
    if (!eintrag.unbezahlt) schule(rolle, eintrag, lage, dtS);
  }
}

/**
 * Stops experience at the threshold of the highest level. For the guard that is about 39900
 * seconds, or 67 stations at 600 each.
 */
function kappeErfahrung(eintrag: Angestellter, rolle: Rolle): void {
  const hoechste = HOECHSTE_STUFE[rolle];
  if (hoechste !== undefined) eintrag.erfahrungS = Math.min(schwelleFuer(hoechste), eintrag.erfahrungS);
}

/**
 * Lower case after the lookup makes spellings such as "OLTEN" and "olten" compare equal.
 */
function bahnhofskennung(name: string): string {
  return bahnhofSchluesselVon(name).toLowerCase();
}

/** Der Zug hält an einem Bahnhof: neue Bahnhöfe bringen dem Zugführer Erfahrung. */
export function zugfuehrerHaelt(personal: Personal, bahnhof: string | null | undefined, faktor = 1): void {
  const eintrag = personal.zugfuehrer;
  if (!arbeitet(eintrag) || eintrag.unbezahlt || !bahnhof) return;
  const kennung = bahnhofskennung(bahnhof);
  const besucht = eintrag.besucht ?? [];
  // Stored names are resolved again as well, because personalAus accepts any string and they may
  // be spelled differently.
  if (besucht.some((ort) => bahnhofskennung(ort) === kennung)) return;
  besucht.push(kennung);
  // Needed when the list did not exist before and `besucht` is a new array.
  eintrag.besucht = besucht;
  eintrag.erfahrungS += ZUGFUEHRER_JE_BAHNHOF_S * faktor;
  kappeErfahrung(eintrag, "zugfuehrer");
}

/** Wer spät eingestellt wird, kennt sofort alle schon aufgedeckten Bahnhöfe. Gibt zurück, wie viele neu waren. */
export function zugfuehrerHoltNach(personal: Personal, bahnhoefe: readonly string[]): number {
  const eintrag = personal.zugfuehrer;
  // Unlike zugfuehrerHaelt, this does not require that he was paid.
  if (!arbeitet(eintrag)) return 0;
  const besucht = eintrag.besucht ?? [];
  const bekannt = new Set(besucht.map(bahnhofskennung));
  let neue = 0;
  for (const name of bahnhoefe) {
    if (!name) continue;
    const kennung = bahnhofskennung(name);
    if (bekannt.has(kennung)) continue;
    // Extends the set right away, so two names for one station in the same call count once.
    bekannt.add(kennung);
    besucht.push(kennung);
    neue++;
  }
  // With nothing new the entry stays untouched, and a missing `besucht` is not created.
  if (neue > 0) {
    eintrag.besucht = besucht;
    eintrag.erfahrungS += neue * ZUGFUEHRER_JE_BAHNHOF_S;
    kappeErfahrung(eintrag, "zugfuehrer");
  }
  return neue;
}
