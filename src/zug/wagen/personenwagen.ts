// Personenwagen und Lokabteile: Sitze je Klasse, Gewicht, Kurvenlauf und Fahrpreisanteil.

import { inAnfuehrung } from "../grund/texte.ts";
import type { Lokmodell } from "../lok/lokModelle.ts";
import type { JeKlasse, Klasse } from "../reisende/reisendengruppe.ts";
import { BREMSERHAUS } from "./gueterwagen.ts";
import { KLASSEN, kurvenFaktor, PERSONENWAGEN_LUEP_M, type Personenwagenart, radstandVon } from "./wagenmasse.ts";

/**
 * Catalogue wagons and locomotive compartments share this shape, so the seat and fare functions
 * need not tell them apart.
 */
export interface Personenwagenbauart {
  laengeM: number;
  radstandM: number;
  kurve: number;
  name: string;
  kurz: string;
  plaetze: number;
  /**
   * A class left out has no seats; readers fill it in with ?? 0. The sum over the classes has to
   * equal plaetze.
   */
  sitze: Partial<JeKlasse>;
  leerKg: number;
  /** Anteil des Leergewichts, der beim Rollwiderstand zählt */
  rollen: number;
  hoechstKmh: number;
  /**
   * Has to name exactly the classes with seats, because wagenTarif averages over this list and
   * never looks at sitze.
   */
  klassen: Klasse[];
  preisEuro: number;
  /** Bahnhöfe, deren Besuch den Wagen kaufbar macht; null: von Anfang an */
  entdecktIn: string[] | null;
  /**
   * Left out for wagons without tables; istSpeisewagen recognises a dining car by a value above 0.
   */
  tische?: number;
  text: string;
  /** Türen je Seite */
  einstiege: number;
  sJeReisendem: number;
  einstiegText: string;
  ohneDurchgang?: true;
}

/** Abteil für Reisende in der Lok. */
export interface Abteilangabe {
  sitze: Partial<JeKlasse>;
  einstiege: number;
  sJeReisendem: number;
  einstiegText: string;
}

export const STARTWAGEN = "zweiachser3";
/**
 * Share of the price paid back; wagenRuecknahmeEuro applies it to goods wagons too.
 */
export const RUECKNAHME_ANTEIL = 0.75;
export const REISENDER_KG = 75;
export const TARIF_JE_KLASSE: Readonly<JeKlasse> = { 1: 1, 2: 0.74, 3: 0.5 };
/**
 * Each row adds up to 1, so a change to one class has to be balanced in another.
 */
export const KLASSEN_ANTEIL: Readonly<Record<"nah" | "fern", Readonly<JeKlasse>>> = {
  nah: { 1: 0.01, 2: 0.09, 3: 0.9 },
  fern: { 1: 0.04, 2: 0.21, 3: 0.75 },
};

const SPEISEWAGEN_ORTE = [
  "Basel SBB",
  "Zürich HB",
  "Straßburg",
  "Karlsruhe",
  "Cöln",
  "Frankfurt (Main)",
  "München",
  "Hannover",
];

/**
 * Takes the dimensions from the shared tables, so that the catalogue and the train length use the
 * same figures. For zweiachser3 the 4.8 m wheelbase gives 6.3 / 4.8 = 1.3125, rounded to 1.31.
 */
function masse(art: Personenwagenart): Pick<Personenwagenbauart, "laengeM" | "radstandM" | "kurve"> {
  const { radstandM, kurve } = radstandVon(art);
  return { laengeM: PERSONENWAGEN_LUEP_M[art], radstandM, kurve };
}

export const PERSONENWAGEN: Readonly<Record<string, Personenwagenbauart>> = {
  zweiachser3: {
    ...masse("zweiachser3"),
    name: "Zweiachser 3. Klasse",
    kurz: "Zweiachser 3. Kl.",
    plaetze: 50,
    sitze: { 3: 50 },
    leerKg: 9000,
    rollen: 1,
    hoechstKmh: 65,
    klassen: [3],
    preisEuro: 2500,
    entdecktIn: null,
    text: "Abteilwagen mit Holzbänken: fünf Abteile, jedes mit eigener Tür – schnell besetzt, aber ohne Durchgang. Fester Radstand, in engen Kurven zäh.",
    einstiege: 5,
    sJeReisendem: 1.4,
    einstiegText: "eine Tür je Abteil auf jeder Seite",
    ohneDurchgang: true,
  },
  zweiachser23: {
    ...masse("zweiachser23"),
    name: "Zweiachser 2./3. Klasse",
    kurz: "Zweiachser 2./3. Kl.",
    plaetze: 46,
    sitze: { 2: 16, 3: 30 },
    leerKg: 10000,
    rollen: 1,
    hoechstKmh: 65,
    klassen: [2, 3],
    preisEuro: 3500,
    entdecktIn: null,
    text: "Abteilwagen: zwei gepolsterte Abteile 2. Klasse, drei 3. Klasse, jedes mit eigener Tür – ohne Durchgang.",
    einstiege: 5,
    sJeReisendem: 1.4,
    einstiegText: "eine Tür je Abteil auf jeder Seite",
    ohneDurchgang: true,
  },
  dreiachser: {
    ...masse("dreiachser"),
    name: "Dreiachser",
    kurz: "Dreiachser",
    plaetze: 60,
    sitze: { 3: 60 },
    leerKg: 13000,
    rollen: 0.95,
    hoechstKmh: 75,
    klassen: [3],
    preisEuro: 4500,
    entdecktIn: ["Neuhausen", "Rastatt", "Uerdingen", "Cassel", "München"],
    text: "Länger, ruhiger, mehr Plätze – aber 7,2 m Radstand außen, in Kurven zäher als die Zweiachser.",
    einstiege: 2,
    sJeReisendem: 1.4,
    einstiegText: "kurze offene Bühnen an beiden Enden",
  },
  vierachser: {
    ...masse("vierachser"),
    name: "Vierachser mit Drehgestellen",
    kurz: "Vierachser",
    plaetze: 56,
    sitze: { 1: 16, 2: 40 },
    leerKg: 24000,
    rollen: 0.85,
    hoechstKmh: 90,
    klassen: [1, 2],
    preisEuro: 9000,
    entdecktIn: ["Schlieren", "Heidelberg", "Ehrenfeld", "Hannover", "München"],
    text: "Durchgangswagen mit Drehgestellen, leicht in Kurven.",
    einstiege: 2,
    sJeReisendem: 1.6,
    einstiegText: "geschlossene Türen an beiden Enden",
  },
  dzug: {
    ...masse("dzug"),
    name: "D-Zug-Wagen",
    kurz: "D-Zug-Wagen",
    plaetze: 50,
    sitze: { 1: 18, 2: 32 },
    leerKg: 30000,
    rollen: 0.8,
    hoechstKmh: 120,
    klassen: [1, 2],
    preisEuro: 14000,
    entdecktIn: ["Neuhausen", "Mombach", "Deutz", "Hannover", "München"],
    text: "Vierachser mit Faltenbalg für schnelle Züge bis 120 km/h.",
    einstiege: 2,
    sJeReisendem: 2,
    einstiegText: "schmale Türen an den Enden, Reisende mit Gepäck",
  },
  speise3: {
    ...masse("speise3"),
    name: "Älterer Speisewagen",
    kurz: "Speisewagen (alt)",
    plaetze: 0,
    sitze: {},
    leerKg: 18000,
    rollen: 0.95,
    hoechstKmh: 75,
    klassen: [],
    preisEuro: 6000,
    tische: 22,
    entdecktIn: SPEISEWAGEN_ORTE,
    text: "Küche mit Kohleherd und Speiseraum auf drei Achsen, offene Bühnen – für Züge bis 75 km/h.",
    einstiege: 2,
    sJeReisendem: 1.4,
    einstiegText: "offene Bühnen an beiden Enden",
  },
  speise4: {
    ...masse("speise4"),
    name: "Speisewagen mit Drehgestellen",
    kurz: "Speisewagen",
    plaetze: 0,
    sitze: {},
    leerKg: 38000,
    rollen: 0.8,
    hoechstKmh: 120,
    klassen: [],
    preisEuro: 17000,
    tische: 36,
    entdecktIn: SPEISEWAGEN_ORTE,
    text: "Großer Speiseraum mit Küche, Faltenbälge zu den D-Zug-Wagen – für schnelle Züge bis 120 km/h.",
    einstiege: 2,
    sJeReisendem: 2,
    einstiegText: "Türen an den Enden",
  },
};

/** Bildname eines Personenwagens. */
export const PERSONENWAGEN_BILD = (art: string): string => `Personenwagen:${art}`;

/**
 * Object.hasOwn keeps inherited names such as "constructor" from passing as wagons. Compartment
 * ids with the "lok:" prefix are rejected as well.
 */
export function istPersonenwagen(id: unknown): boolean {
  return typeof id === "string" && Object.hasOwn(PERSONENWAGEN, id);
}

const LOK_VORSATZ = "lok:";
/**
 * Compartment records by full id, prefix included. Only sitzwagen adds to them and sitzDaten reads
 * them; entries stay as long as the module is loaded.
 */
const lokabteile = new Map<string, Personenwagenbauart>();

/** Alle Sitze eines Wagens oder Lokabteils. */
export function abteilPlaetze(satz: { sitze: Partial<JeKlasse> } | null | undefined): number {
  let plaetze = 0;
  // A missing record counts as no seats, and so does a class that is not listed.
  if (satz) for (const k of KLASSEN) plaetze += satz.sitze[k] ?? 0;
  return plaetze;
}

/**
 * Gives the compartment neutral running values: no length or weight of its own, factors of 1 and
 * no speed limit. Its seats, doors and boarding time come from the locomotive's own data.
 */
function abteilSitzDaten(lokname: string, abteil: Abteilangabe): Personenwagenbauart {
  return {
    laengeM: 0,
    radstandM: 0,
    kurve: 1,
    name: `Abteil der Lok ${inAnfuehrung(lokname)}`,
    kurz: "Abteil der Lok",
    plaetze: abteilPlaetze(abteil),
    sitze: abteil.sitze,
    leerKg: 0,
    rollen: 1,
    hoechstKmh: Number.POSITIVE_INFINITY,
    klassen: KLASSEN.filter((k) => (abteil.sitze[k] ?? 0) > 0),
    preisEuro: 0,
    entdecktIn: [],
    text: "",
    einstiege: abteil.einstiege,
    sJeReisendem: abteil.sJeReisendem,
    einstiegText: abteil.einstiegText,
  };
}

/** Sitzangaben zu einer Wagenart oder einem Lokabteil ("lok:" und Lokmodell). */
export function sitzDaten(id: string): Personenwagenbauart {
  // Without the prefix the id must be a PERSONENWAGEN key, because the result of the lookup is
  // returned unchecked.
  if (!id.startsWith(LOK_VORSATZ)) return PERSONENWAGEN[id];
  const bekannt = lokabteile.get(id);
  // A compartment that sitzwagen has not yet registered gets a record with no seats, so totals
  // taken too early simply lack its places.
  return bekannt ?? abteilSitzDaten("Lok", { sitze: {}, einstiege: 1, sJeReisendem: 1.4, einstiegText: "" });
}

/** Alles mit Sitzen im Zug: zuerst das Abteil der Lok, dann die Personenwagen. */
export function sitzwagen(
  lokId: string,
  lok: Pick<Lokmodell, "name" | "abteil">,
  personenwagen: readonly string[],
): string[] {
  // Returns a copy here too, so callers can change the list without touching the one they passed
  // in.
  if (!lok.abteil) return [...personenwagen];
  const id = LOK_VORSATZ + lokId;
  // The first call for a model fixes its record; later calls reuse it even if they pass another
  // name or compartment.
  if (!lokabteile.has(id)) lokabteile.set(id, abteilSitzDaten(lok.name, lok.abteil));
  return [id, ...personenwagen];
}

export function istSpeisewagen(id: string): boolean {
  return (sitzDaten(id).tische ?? 0) > 0;
}

/**
 * Accepts the ids from sitzwagen, compartment included, and always returns all three classes, with
 * 0 where there are no seats.
 */
export function zugSitze(ids: readonly string[]): JeKlasse {
  const summe: JeKlasse = { 1: 0, 2: 0, 3: 0 };
  for (const id of ids) {
    const { sitze } = sitzDaten(id);
    for (const k of KLASSEN) summe[k] += sitze[k] ?? 0;
  }
  return summe;
}

/** Fahrpreisanteil eines Wagens, gemittelt über seine Klassen. */
export function wagenTarif(id: string): number {
  const { klassen } = sitzDaten(id);
  let summe = 0;
  for (const k of klassen) summe += TARIF_JE_KLASSE[k];
  // Plain mean over the classes, regardless of how many seats each has: vierachser gives (1 +
  // 0.74) / 2 = 0.87. Without classes, as in dining cars, the result is 0 instead of 0 / 0.
  return klassen.length > 0 ? summe / klassen.length : 0;
}

export function zugPlaetze(ids: readonly string[]): { plaetze: number; tarif: number } {
  let plaetze = 0;
  let gewichtet = 0;
  for (const id of ids) {
    const n = sitzDaten(id).plaetze;
    plaetze += n;
    // Weighting by seats keeps dining cars from lowering the fare. 46 seats at 0.62 and 56 at 0.87
    // give 77.24 / 102, about 0.757, with or without a speise4.
    gewichtet += n * wagenTarif(id);
  }
  return { plaetze, tarif: plaetze > 0 ? gewichtet / plaetze : 0 };
}

export function gruppenTarif(gruppe: { klasse?: Klasse }, vorgabe: number): number {
  return gruppe.klasse ? TARIF_JE_KLASSE[gruppe.klasse] : vorgabe;
}

/**
 * Freie Sitze je Klasse. Wer in seiner Klasse keinen findet, darf in einer besseren sitzen;
 * dort fehlen die Sitze dann.
 */
export function freieSitze(sitze: Readonly<JeKlasse>, belegt: Readonly<JeKlasse>): JeKlasse {
  // Running balance from the best class downwards; it goes negative when a class holds more
  // travellers than seats, and that shortage must carry on into the next lines.
  const bis1 = sitze[1] - belegt[1];
  const bis2 = bis1 + sitze[2] - belegt[2];
  // Third class may use what is left anywhere. With seats 0/16/30 and 40 travellers in third, bis2
  // is 16 and frei3 is 16 + 30 - 40 = 6.
  const frei3 = Math.max(0, bis2 + sitze[3] - belegt[3]);
  // Limited by frei3, because third-class travellers without a seat already sit in second: of the
  // 16 seats in the example only 6 remain.
  const frei2 = Math.max(0, Math.min(bis2, frei3));
  // The figures overlap and must not be added up: an empty train with seats 2/3/4 returns 2/5/9,
  // where 9 is already the whole train.
  return { 1: Math.max(0, Math.min(bis1, frei2)), 2: frei2, 3: frei3 };
}

/**
 * The slowest wagon sets the limit; an empty list leaves it infinite. Like wagenLast and
 * wagenKurvenTeil, this reads the catalogue directly, so it takes wagon types only, not "lok:"
 * ids.
 */
export function wagenHoechstKmh(arten: readonly string[]): number {
  let kmh = Number.POSITIVE_INFINITY;
  for (const art of arten) kmh = Math.min(kmh, PERSONENWAGEN[art].hoechstKmh);
  return kmh;
}

/** Gewicht der Personenwagen mit Reisenden, dazu ihr mittlerer Kurven- und Rollbeiwert. */
export function wagenLast(arten: readonly string[], reisende: number): { kg: number; kurve: number; rollen: number } {
  let leerKg = 0;
  let kurve = 0;
  let rollen = 0;
  for (const art of arten) {
    const w = PERSONENWAGEN[art];
    leerKg += w.leerKg;
    // Weighted by empty weight alone; travellers add to kg but do not shift the two factors.
    kurve += w.leerKg * w.kurve;
    rollen += w.leerKg * w.rollen;
  }
  return {
    kg: leerKg + reisende * REISENDER_KG,
    kurve: leerKg > 0 ? kurve / leerKg : 1,
    rollen: leerKg > 0 ? rollen / leerKg : 1,
  };
}

/** Kurvenbeiwert der ganzen Anhängelast, nach Gewicht gemittelt. */
export function wagenKurvenTeil(
  arten: readonly string[],
  wagenzugKg: number,
  reisende = 0,
  plaetzeInLok = 0,
  bremserwagenKg = 0,
): number {
  // Written as a negation so that NaN also ends here, along with zero and negative weights; the
  // division at the end needs a positive total.
  if (!(wagenzugKg > 0)) return 1;
  let leerKg = 0;
  let leerKurve = 0;
  let plaetze = plaetzeInLok;
  // Seats in the locomotive count with factor 1, so their number is also their weighted sum. 12 of
  // them beside 50 seats at 1.31 give (12 + 65.5) / 62 = 1.25 for the travellers.
  let platzKurve = plaetzeInLok;
  for (const art of arten) {
    const w = PERSONENWAGEN[art];
    leerKg += w.leerKg;
    leerKurve += w.leerKg * w.kurve;
    plaetze += w.plaetze;
    platzKurve += w.plaetze * w.kurve;
  }
  // The given total is split in a fixed order: wagons, travellers, brake wagons, rest. Each share
  // is capped by what the earlier ones left, so the four add up to wagenzugKg and the result stays
  // a true average.
  const wagenKg = Math.min(leerKg, wagenzugKg);
  const reisendeKg = Math.min(wagenzugKg - wagenKg, Math.max(0, reisende) * REISENDER_KG);
  const restKg = wagenzugKg - wagenKg - reisendeKg;
  // What remains after this share counts with factor 1 in the sum below.
  const hausKg = Math.max(0, Math.min(restKg, bremserwagenKg));
  const summe =
    wagenKg * (leerKg > 0 ? leerKurve / leerKg : 1) +
    reisendeKg * (plaetze > 0 ? platzKurve / plaetze : 1) +
    hausKg * kurvenFaktor(BREMSERHAUS.radstandM) +
    (restKg - hausKg);
  return summe / wagenzugKg;
}
