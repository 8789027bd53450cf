// Wartende Reisende: Töpfe je Bahnhof, Ziel und Klasse, die sich nach jeder Abholung über den Tag wieder füllen.

import { spieldaten } from "../daten/spieldaten.ts";
import type { Lokalziel } from "../daten/wirtschaftsdaten.ts";
import type { Abholung } from "../spielzustand.ts";
import { KLASSEN_ANTEIL } from "../wagen/personenwagen.ts";
import { KLASSEN } from "../wagen/wagenmasse.ts";
import type { Abholungen, Bereitschaft, JeKlasse, Klasse, Klassenziel, Reisendengruppe } from "./reisendengruppe.ts";

/** Ein voller Topf fasst so viel mal die Rate. */
export const TOPF_FAKTOR = 4;
const TAG_STUNDEN = 24;
const STUNDE_MS = 3_600_000;
/**
 * Minutes of sun time used for a station that has no entry of its own.
 */
const SONNE_SONST = 32;

/** Andrang je Stunde der Sonnenzeit. */
export const STUNDENKURVE: readonly number[] = [
  0.3, 0.3, 0.3, 0.3, 0.3, 0.5, 1.4, 1.8, 1.5, 1, 0.9, 1, 1.2, 1.1, 1, 1, 1.3, 1.7, 1.6, 1.2, 0.9, 0.7, 0.5, 0.4,
];

export function summeJeKlasse(je: Readonly<JeKlasse>): number {
  return KLASSEN.reduce((summe, klasse) => summe + je[klasse], 0);
}

/**
 * Hands out a new object on each call, because callers add their sums straight into it.
 */
export function leereKlassen(): JeKlasse {
  return { 1: 0, 2: 0, 3: 0 };
}

/** Nur eigene Einträge: Bahnhofsnamen kommen auch aus Spielständen und vom Dienst. */
export function eintrag<T>(tabelle: Readonly<Record<string, T>> | undefined, name: string): T | undefined {
  return tabelle && Object.hasOwn(tabelle, name) ? tabelle[name] : undefined;
}

/**
 * Third class carries no suffix, so "Weiler" means third class and "Weiler#1" first. trenneKlasse
 * must stay the exact reverse of this.
 */
function mitKlasse(schluessel: string, klasse: Klasse): string {
  return klasse === 3 ? schluessel : schluessel + "#" + klasse;
}

export function poolSchluessel(ziel: string, klasse: Klasse = 3): string {
  return mitKlasse(ziel, klasse);
}

export function fernSchluessel(ziel: string, klasse: Klasse = 3): string {
  return mitKlasse("~" + ziel, klasse);
}

export function umsteigerSchluessel(ziel: string, klasse: Klasse = 3): string {
  return mitKlasse("^" + ziel, klasse);
}

/**
 * Key under which a pickup is remembered, such as "Dorf>Weiler#2". Reading and tidying split it at
 * the first ">", so writer and readers must agree on this form.
 */
export function abholSchluessel(bahnhof: string, ziel: string, klasse: Klasse = 3): string {
  return bahnhof + ">" + poolSchluessel(ziel, klasse);
}

/**
 * Cuts off just the endings "#1" and "#2"; any other text stays whole as the name and counts as
 * third class.
 */
function trenneKlasse(schluessel: string): { ziel: string; klasse: Klasse } {
  if (schluessel.endsWith("#1")) return { ziel: schluessel.slice(0, -2), klasse: 1 };
  if (schluessel.endsWith("#2")) return { ziel: schluessel.slice(0, -2), klasse: 2 };
  return { ziel: schluessel, klasse: 3 };
}

interface Ferntopf {
  endziel: string;
  klasse: Klasse;
  /** Umsteiger, nicht von hier */
  um: boolean;
}

/**
 * Reads keys that start with "~" or "^" and gives undefined for local ones. "^Bern#2" becomes
 * endziel Bern, klasse 2, um true; the leading sign goes before the class is split off.
 */
export function leseFernSchluessel(schluessel: string): Ferntopf | undefined {
  if (!schluessel.startsWith("~") && !schluessel.startsWith("^")) return undefined;
  const { ziel, klasse } = trenneKlasse(schluessel.slice(1));
  return { endziel: ziel, klasse, um: schluessel.startsWith("^") };
}

const KEINE_ZIELE: readonly Lokalziel[] = [];

export function lokaleZiele(bahnhof: string): readonly Lokalziel[] {
  return eintrag(spieldaten.reisendendaten.ziele, bahnhof) ?? KEINE_ZIELE;
}

/**
 * Scales the rate of the whole goal down to one class. The shares come from a different table row
 * for goals marked fern, so equal rates can give different pots.
 */
export function klassenZiel(ziel: Lokalziel, klasse: Klasse): Klassenziel {
  const [name, km, rate, fern] = ziel;
  return [name, km, rate * KLASSEN_ANTEIL[fern ? "fern" : "nah"][klasse], fern, klasse];
}

export function klassenZielAus(bahnhof: string, schluessel: string): Klassenziel | undefined {
  const { ziel, klasse } = trenneKlasse(schluessel);
  const gefunden = lokaleZiele(bahnhof).find(([name]) => name === ziel);
  return gefunden && klassenZiel(gefunden, klasse);
}

/** In der dritten Klasse wartet immer jemand. */
export function poolGroesse(ziel: Klassenziel): number {
  // Aarau has rate 20, so its classes share 80 places: 3, 17 and 60. Small first and second class
  // pots may round to 0.
  const groesse = Math.round(ziel[2] * TOPF_FAKTOR);
  return ziel[4] === 3 ? Math.max(1, groesse) : groesse;
}

/** Minuten, die die Sonnenzeit des Bahnhofs vor der Weltzeit liegt. */
export function sonnenMinuten(bahnhof: string): number {
  return eintrag(spieldaten.reisendendaten.sonne, bahnhof) ?? SONNE_SONST;
}

// Aufsummierte Kurven: bisher[b] ist das Gewicht der ersten b Stunden, der letzte Wert das des ganzen Tages.
const aufsummiert = new WeakMap<readonly number[], readonly number[]>();

/**
 * Builds the running sums once per curve and keeps them by array identity. A curve must therefore
 * not be changed after its first use, or the old sums would go on being used.
 */
function summenVon(kurve: readonly number[]): readonly number[] {
  let bisher = aufsummiert.get(kurve);
  if (!bisher) {
    // The leading 0 gives one entry more than the curve has hours, so bisher[0] is the weight
    // before the first hour and bisher[24] that of the whole day.
    const summen = [0];
    for (const gewicht of kurve) summen.push(summen[summen.length - 1] + gewicht);
    bisher = summen;
    aufsummiert.set(kurve, bisher);
  }
  return bisher;
}

/**
 * Weight gathered from time zero up to this moment in sun time: full days, then full hours of the
 * day, then the started hour in proportion. Only differences of two such values carry meaning.
 */
function kurvenStand(ms: number, minuten: number, kurve: readonly number[], bisher: readonly number[]): number {
  const stunden = ms / STUNDE_MS + minuten / 60;
  const tag = Math.floor(stunden / TAG_STUNDEN);
  const imTag = stunden - tag * TAG_STUNDEN;
  // Rounding can lift imTag to 24, for which the curve has no entry. Held at hour 23, the last
  // term then adds that hour in full instead of yielding NaN.
  const stunde = Math.min(TAG_STUNDEN - 1, Math.floor(imTag));
  return tag * bisher[TAG_STUNDEN] + bisher[stunde] + (imTag - stunde) * kurve[stunde];
}

/** Tagesmengen, die zwischen zwei Zeiten nachgekommen sind. */
export function kurvenAnteil(
  vonMs: number,
  bisMs: number,
  minuten: number,
  kurve: readonly number[] = STUNDENKURVE,
): number {
  if (bisMs <= vonMs) return 0;
  const bisher = summenVon(kurve);
  // From 6 to 10 o'clock sun time the sums are 2.0 and 7.7, so 5.7 of 22.2 has arrived. Spans
  // beyond a day give more than 1; wartende does the capping.
  return (
    (kurvenStand(bisMs, minuten, kurve, bisher) - kurvenStand(vonMs, minuten, kurve, bisher)) / bisher[TAG_STUNDEN]
  );
}

export function wartende(ziel: Klassenziel, abholung: Abholung | undefined, jetztMs: number, bahnhof: string): number {
  const groesse = poolGroesse(ziel);
  // Without a remembered pickup the pot counts as full, which is why abholungenAufraeumen can drop
  // entries that no longer lower the number.
  if (!abholung) return groesse;
  const dazu = groesse * kurvenAnteil(abholung.ms, jetztMs, sonnenMinuten(bahnhof));
  // The cap comes before the floor, so a long wait cannot overfill the pot. The tiny addition
  // keeps a sum like 6.9999999999 from losing a traveller.
  return Math.floor(Math.min(groesse, abholung.rest + dazu) + 1e-9);
}

export function abholungNach(wartend: number, geholt: number, jetztMs: number): Abholung {
  return { ms: jetztMs, rest: Math.max(0, wartend - geholt) };
}

export function bereitAnteil(anzahl: number, anteil?: number): number {
  // A missing share or one of 1 and more takes everybody; otherwise halves round up, so 17 at 0.5
  // gives 9.
  return anteil === undefined || anteil >= 1 ? anzahl : Math.round(anzahl * anteil);
}

export function alsMenge(halte: Iterable<string>): ReadonlySet<string> {
  return halte instanceof Set ? halte : new Set(halte);
}

/** Wartende zu allen Halten voraus, je Klasse. */
export function lokaleNachfrage(
  bahnhof: string,
  halte: Iterable<string>,
  abholungen: Abholungen,
  jetztMs: number,
  bereitschaft?: Bereitschaft,
): JeKlasse {
  const voraus = alsMenge(halte);
  const summe = leereKlassen();
  // Walks the goals of the station, not the stops. A stop named twice counts once, and a stop that
  // is no local goal adds nothing.
  for (const ziel of lokaleZiele(bahnhof)) {
    if (!voraus.has(ziel[0])) continue;
    // Asked once per goal and then applied to each class, with rounding done per class and not on
    // the total.
    const anteil = bereitschaft?.(ziel[0]);
    for (const klasse of KLASSEN) {
      const abholung = abholungen[abholSchluessel(bahnhof, ziel[0], klasse)];
      summe[klasse] += bereitAnteil(wartende(klassenZiel(ziel, klasse), abholung, jetztMs, bahnhof), anteil);
    }
  }
  return summe;
}

export function wartendeJeKlasse(bahnhof: string, ziel: string, abholungen: Abholungen, jetztMs: number): JeKlasse {
  const summe = leereKlassen();
  const gefunden = lokaleZiele(bahnhof).find(([name]) => name === ziel);
  if (!gefunden) return summe;
  for (const klasse of KLASSEN) {
    const abholung = abholungen[abholSchluessel(bahnhof, ziel, klasse)];
    summe[klasse] = wartende(klassenZiel(gefunden, klasse), abholung, jetztMs, bahnhof);
  }
  return summe;
}

export function belegungJeKlasse(gruppen: readonly Pick<Reisendengruppe, "klasse" | "anzahl">[]): JeKlasse {
  const summe = leereKlassen();
  // A group without a class is counted in third.
  for (const { klasse, anzahl } of gruppen) summe[klasse ?? 3] += anzahl;
  return summe;
}
