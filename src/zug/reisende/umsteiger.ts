// Umsteiger und heimkehrende Ausflügler, dazu das Aufräumen der gemerkten Abholungen.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { summeDerWerte } from "../grund/zahlen.ts";
import type { Abholung } from "../spielzustand.ts";
import { ausflugOderBahnhof, ausflugRate, ausflugsziel, fernRateGesamt, fernWartende } from "./fernverkehr.ts";
import {
  klassenZielAus,
  leseFernSchluessel,
  sonnenMinuten,
  TOPF_FAKTOR,
  umsteigerSchluessel,
  wartende,
} from "./nahverkehr.ts";
import type { Klasse, Rueckfahrt } from "./reisendengruppe.ts";

const STUNDE_MS = 3_600_000;
const TAG_MS = 24 * STUNDE_MS;
/**
 * Today and the two days before it; the same number also sets how many days of demand may wait.
 */
const TAGE_GEZAEHLT = 3;

/** Verteilt ganze Einheiten nach Gewicht; Reste gehen an die größten Bruchteile, bei Gleichstand nach dem Namen. */
export function verteileGanzzahlig(gewichte: Readonly<Record<string, number>>, anzahl: number): Record<string, number> {
  const ergebnis: Record<string, number> = {};
  let summe = 0;
  // Negative weights count as 0 here and are filtered out below; both places must agree, or the
  // shares would not add up to anzahl.
  for (const name of Object.keys(gewichte)) summe += Math.max(0, gewichte[name]);
  if (!(anzahl > 0) || !(summe > 0)) return ergebnis;
  let uebrig = anzahl;
  const anteile = Object.keys(gewichte)
    .filter((name) => gewichte[name] > 0)
    .map((name) => {
      const genau = (gewichte[name] * anzahl) / summe;
      // The small addition lets 2.9999999999 count as 3. The fraction could then fall below 0,
      // hence the Math.max in the next step.
      const ganze = Math.floor(genau + 1e-9);
      uebrig -= ganze;
      return { name, ganze, bruch: Math.max(0, genau - ganze) };
    })
    .sort((a, b) => b.bruch - a.bruch || (a.name < b.name ? -1 : 1));
  // The leftovers are fewer than the entries, so one extra each is enough. For two equal weights
  // and 3 travellers each gets 1, and the remaining one goes to the first in order.
  for (const { name, ganze } of anteile) {
    const dazu = uebrig >= 1 ? 1 : 0;
    uebrig -= dazu;
    if (ganze + dazu > 0) ergebnis[name] = ganze + dazu;
  }
  return ergebnis;
}

/** Wann die Besucher eines Ausflugsziels wieder heimwollen. */
export function rueckfahrtAb(ziel: string, ankunftMs: number): number {
  const bleibt = ausflugsziel(ziel)?.bleibt;
  if (bleibt !== "nacht") {
    const ab = ankunftMs + (bleibt === "wochen" ? 14 * TAG_MS : 3 * STUNDE_MS);
    // Rounding up to the full hour gives arrivals close together the same return time, so
    // ausflugAnkunftMerken can merge them into one entry.
    return Math.ceil(ab / STUNDE_MS) * STUNDE_MS;
  }
  // Am Morgen nach der Nacht, um sieben nach der Sonne; drei Stunden sind noch keine Nacht.
  const siebenUhr = 7 * STUNDE_MS - sonnenMinuten(ausflugOderBahnhof(ziel)) * 60_000;
  // Finds the first such morning more than three hours after arrival. With seven at 6 world time,
  // arriving at 2 gives the same day, arriving at 3 the next.
  const tag = Math.floor((ankunftMs + 3 * STUNDE_MS - siebenUhr) / TAG_MS) + 1;
  return Math.round(tag * TAG_MS + siebenUhr);
}

/** Neue Liste, in der auch diese Ausflügler auf ihre Rückfahrt warten. */
export function ausflugAnkunftMerken(
  ziel: string,
  liste: readonly Rueckfahrt[] | undefined,
  klasse: Klasse,
  anzahl: number,
  jetztMs: number,
  heim?: string,
): Rueckfahrt[] {
  const ab = rueckfahrtAb(ziel, jetztMs);
  // Visitors whose home is the goal's own station are stored without one; when due they are spread
  // by heimAnteile instead.
  const wohnort = heim && heim !== ausflugOderBahnhof(ziel) ? heim : undefined;
  // Entries are copied because a matching one is raised below; the caller's list must stay as it
  // was.
  const neu = (liste ?? []).map((rueckfahrt) => ({ ...rueckfahrt }));
  const gleiche = neu.find((r) => r.ab === ab && r.k === klasse && r.h === wohnort);
  if (gleiche) gleiche.n += anzahl;
  else neu.push(wohnort ? { ab, k: klasse, n: anzahl, h: wohnort } : { ab, k: klasse, n: anzahl });
  return neu;
}

const heimSpeicher = new Map<string, Readonly<Record<string, number>>>();
// The shares are derived from the game data, so they have to go when that data changes.
beiDatenwechsel(() => heimSpeicher.clear());

/** Wohnorte der Besucher eines Ausflugsziels mit ihrem Anteil. */
export function heimAnteile(ziel: string): Readonly<Record<string, number>> {
  let anteile = heimSpeicher.get(ziel);
  if (!anteile) {
    const ausflug = ausflugsziel(ziel);
    const neu: Record<string, number> = { ...ausflug?.heim };
    const orte = Object.keys(ausflug?.rate ?? {});
    // The total includes places whose rate is a plain number, though these get no share in the
    // loop. For Gipfel that leaves Dorf 3/4, and the fixed 0.25 of Bern fills the rest.
    const summe = orte.reduce((bisher, ort) => bisher + ausflugRate(ziel, ort), 0);
    for (const ort of orte) {
      if (summe > 0 && Array.isArray(ausflug!.rate[ort])) neu[ort] = (neu[ort] ?? 0) + ausflugRate(ziel, ort) / summe;
    }
    anteile = neu;
    heimSpeicher.set(ziel, anteile);
  }
  // This is the stored object itself, shared by later callers, so it must not be changed.
  return anteile;
}

export function faelligeRueckfahrer(
  ziel: string,
  liste: readonly Rueckfahrt[] | undefined,
  jetztMs: number,
): { faellig: Record<string, number>; rest: Rueckfahrt[] } {
  const faellig: Record<string, number> = {};
  const rest: Rueckfahrt[] = [];
  for (const rueckfahrt of liste ?? []) {
    const { ab, k, n, h } = rueckfahrt;
    // A return due exactly now already counts as due. Waiting entries pass into rest uncopied.
    if (ab > jetztMs) {
      rest.push(rueckfahrt);
      continue;
    }
    const heimwege = h ? { [h]: n } : verteileGanzzahlig(heimAnteile(ziel), n);
    for (const [heim, anzahl] of Object.entries(heimwege)) {
      const topf = umsteigerSchluessel(heim, k);
      // Several entries with the same home and class add up in one pot, such as "^Dorf#2".
      faellig[topf] = (faellig[topf] ?? 0) + anzahl;
    }
  }
  return { faellig, rest };
}

function tagesnummer(ms: number): number {
  return Math.floor(ms / TAG_MS);
}

type Ankuenfte = Readonly<Record<string, number>>;

function juengsteAnkuenfte(ankuenfte: Ankuenfte | undefined, jetztMs: number): Record<string, number> {
  const heute = tagesnummer(jetztMs);
  // Keys are day numbers as text. The result is a new object, so umsteigerStand can add today's
  // arrivals without touching the stored ones.
  return Object.fromEntries(Object.entries(ankuenfte ?? {}).filter(([tag]) => heute - Number(tag) < TAGE_GEZAEHLT));
}

/** So viele Umsteiger warten höchstens: drei Tage Andrang. */
function umsteigerGrenze(bahnhof: string, ankuenfte: Ankuenfte | undefined, jetztMs: number): number {
  // The larger value counts, so a station without long distance traffic of its own can still hold
  // the transfers that lately arrived.
  return Math.max(
    Math.round(TAGE_GEZAEHLT * fernRateGesamt(bahnhof) * TOPF_FAKTOR),
    summeDerWerte(juengsteAnkuenfte(ankuenfte, jetztMs)),
  );
}

/** Nimmt neue Umsteiger auf und kürzt die größten Töpfe, wenn es zu viele werden. */
export function umsteigerStand(
  bahnhof: string,
  toepfe: Readonly<Record<string, number>> | undefined,
  ankuenfte: Ankuenfte | undefined,
  neue: Readonly<Record<string, number>>,
  jetztMs: number,
): { umsteiger: Record<string, number>; ankuenfte: Record<string, number> } {
  const umsteiger: Record<string, number> = { ...toepfe };
  const tage = juengsteAnkuenfte(ankuenfte, jetztMs);
  const heute = tagesnummer(jetztMs);
  for (const [topf, anzahl] of Object.entries(neue)) {
    const ganze = Math.floor(anzahl);
    // Parts of a traveller are cut off, and keys not marked as transfers are passed over before
    // they can reach pots or arrivals.
    if (!(ganze > 0) || !leseFernSchluessel(topf)?.um) continue;
    umsteiger[topf] = (umsteiger[topf] ?? 0) + ganze;
    tage[heute] = (tage[heute] ?? 0) + ganze;
  }
  // Must come after the loop above: the new arrivals are then in tage and can raise the limit as
  // well as the number waiting.
  let zuViele = summeDerWerte(umsteiger) - umsteigerGrenze(bahnhof, tage, jetztMs);
  const nachGroesse = Object.keys(umsteiger).sort((a, b) => umsteiger[b] - umsteiger[a] || (a < b ? -1 : 1));
  // Takes the whole excess from the largest pot first and moves on only when that is empty. With
  // 10 and 5 waiting and 3 too many, 7 and 5 remain.
  for (const topf of nachGroesse) {
    if (!(zuViele > 0)) break;
    const weg = Math.min(zuViele, umsteiger[topf]);
    zuViele -= weg;
    umsteiger[topf] -= weg;
    if (!(umsteiger[topf] > 0)) delete umsteiger[topf];
  }
  return { umsteiger, ankuenfte: tage };
}

/** Eine Abholung, die nichts mehr ausmacht, weil der Topf ohnehin voll ist. */
function abholungVerfallen(schluessel: string, abholung: Abholung, jetztMs: number): boolean {
  // A full day refills a whole pot, so age alone decides here. A negative rest may need longer and
  // has to pass the comparison below.
  if (jetztMs - abholung.ms >= TAG_MS && abholung.rest >= 0) return true;
  const trenner = schluessel.indexOf(">");
  // Covers both a missing separator and an empty station name.
  if (trenner <= 0) return true;
  const bahnhof = schluessel.slice(0, trenner);
  const topf = schluessel.slice(trenner + 1);
  const fern = leseFernSchluessel(topf);
  if (fern) {
    // Transfers are kept as counts by umsteigerStand, so a pickup entry for them is not needed.
    if (fern.um) return true;
    const voll = fernWartende(bahnhof, fern.endziel, fern.klasse, undefined, jetztMs);
    return fernWartende(bahnhof, fern.endziel, fern.klasse, abholung, jetztMs) >= voll - 1e-9;
  }
  const ziel = klassenZielAus(bahnhof, topf);
  // Unknown goals are dropped. Otherwise the count with the pickup is measured against the full
  // pot; both are whole numbers and need no tolerance.
  return !ziel || wartende(ziel, abholung, jetztMs, bahnhof) >= wartende(ziel, undefined, jetztMs, bahnhof);
}

export function abholungenAufraeumen(abholungen: Record<string, Abholung>, jetztMs: number): void {
  // Deletes from the given object itself. The keys are listed beforehand, so removing entries does
  // not disturb the loop.
  for (const schluessel of Object.keys(abholungen)) {
    if (abholungVerfallen(schluessel, abholungen[schluessel], jetztMs)) delete abholungen[schluessel];
  }
}
