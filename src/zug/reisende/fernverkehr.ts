// Fernreisende und Ausflügler: Wege über die Knoten des Fernnetzes, Andrang je Ziel, Ausstieg aus dem Zug.

import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";
import type { Ausflugsziel, Fernanschluss, Fernnetz } from "../daten/wirtschaftsdaten.ts";
import { rechneDurch } from "../grund/scheiben.ts";
import { aufZehntel } from "../grund/zahlen.ts";
import type { Abholung } from "../spielzustand.ts";
import { KLASSEN_ANTEIL } from "../wagen/personenwagen.ts";
import { eintrag, kurvenAnteil, lokaleZiele, STUNDENKURVE, sonnenMinuten, TOPF_FAKTOR } from "./nahverkehr.ts";
import type { Klasse } from "./reisendengruppe.ts";

/** Tagesausflügler fahren morgens, wer über Nacht bleibt, am Nachmittag. */
const AUSFLUG_TAGESKURVE: readonly number[] = [
  0.3, 0.3, 0.3, 0.3, 0.3, 0.3, 1.2, 1.6, 2.2, 2.4, 2.2, 1.8, 1.4, 1.2, 1, 0.9, 0.8, 0.7, 0.6, 0.55, 0.5, 0.5, 0.5, 0.3,
];
/**
 * Used for destinations whose `bleibt` is "nacht". It peaks at index 15, the day-trip curve at
 * index 9.
 */
const AUSFLUG_NACHTKURVE: readonly number[] = [
  0.3, 0.3, 0.3, 0.3, 0.3, 0.3, 0.5, 0.5, 0.6, 0.7, 0.8, 1, 1.4, 1.8, 2.2, 2.4, 2.2, 1.8, 1.4, 1, 0.7, 0.6, 0.5, 0.3,
];
const AUSFLUG_MONATE: readonly number[] = [0.5, 0.5, 0.7, 0.9, 1.2, 1.5, 1.5, 1.5, 1.3, 1, 0.6, 0.5];
/**
 * The mean of the twelve values above. It has to be adjusted with the table, or the seasons would
 * change the yearly total and not just its distribution.
 */
const AUSFLUG_MONATSMITTEL = 0.975;

/**
 * `km` decides which route is shortest, `tkm` what the traveller pays; the two can differ for the
 * same route.
 */
interface Fernweg {
  km: number;
  /** Kilometer, nach denen der Fahrpreis zählt */
  tkm: number;
  /** Knoten, über den es geht; -1 ohne Knoten */
  ueber: number;
}

const KEINE_ANSCHLUESSE: readonly Fernanschluss[] = [];

/**
 * These three stores are filled on first use from the game data and hold only as long as that data
 * does. Any further store derived from it must be emptied in the callback below as well.
 */
let nummern: Map<string, number> | undefined;
let amBahnhof: Map<string, string> | undefined;
const nachfrageSpeicher = new Map<string, Readonly<Record<string, number>>>();
beiDatenwechsel(() => {
  nummern = undefined;
  amBahnhof = undefined;
  nachfrageSpeicher.clear();
});

/**
 * Typed as partial, so every reader has to cope with missing tables; with no network at all there
 * is simply no long-distance traffic.
 */
function netz(): Partial<Fernnetz> {
  return spieldaten.reisendendaten.fern;
}

function knotenNummer(name: string): number | undefined {
  nummern ??= new Map((netz().knoten ?? []).map((knoten, nummer) => [knoten, nummer]));
  return nummern.get(name);
}

function anschluesse(bahnhof: string): readonly Fernanschluss[] {
  return eintrag(netz().anschluss, bahnhof) ?? KEINE_ANSCHLUESSE;
}

/** Andrang der Fernreisenden eines Bahnhofs, über alle Ziele. */
export function fernRateGesamt(bahnhof: string): number {
  return eintrag(netz().fern, bahnhof) ?? 0;
}

export function istFernKnoten(bahnhof: string): boolean {
  return knotenNummer(bahnhof) !== undefined;
}

export function ausflugsziel(ziel: string): Ausflugsziel | undefined {
  return eintrag(netz().ausflug, ziel);
}

export function ausflugBahnhof(ziel: string): string | undefined {
  return ausflugsziel(ziel)?.bahnhof;
}

/** Das Ausflugsziel, das man von diesem Bahnhof aus erreicht. */
export function ausflugAmBahnhof(bahnhof: string): string | undefined {
  if (!amBahnhof) {
    amBahnhof = new Map();
    for (const [ziel, ausflug] of Object.entries(netz().ausflug ?? {})) {
      // If several destinations share a station, the first one listed wins.
      if (!amBahnhof.has(ausflug.bahnhof)) amBahnhof.set(ausflug.bahnhof, ziel);
    }
  }
  return amBahnhof.get(bahnhof);
}

export function ausflugOderBahnhof(name: string): string {
  return ausflugBahnhof(name) ?? name;
}

export function ausflugRate(ziel: string, bahnhof: string): number {
  const rate = eintrag(ausflugsziel(ziel)?.rate, bahnhof);
  // A rate is either a plain number or a list of rate, kilometres and fare kilometres; a missing
  // one counts as 0.
  return (Array.isArray(rate) ? rate[0] : rate) ?? 0;
}

function direkteRate(ziel: string | undefined, bahnhof: string): Fernweg | undefined {
  const rate = ziel === undefined ? undefined : eintrag(ausflugsziel(ziel)?.rate, bahnhof);
  // Only the list form carries distances. A plain number means demand without a direct route,
  // which then has to lead over nodes.
  return Array.isArray(rate) ? { km: rate[1], tkm: rate[2], ueber: -1 } : undefined;
}

/** Unmittelbare Verbindung zwischen Wohnort und Ausflugsziel, in beide Richtungen. */
function ausflugDirekt(bahnhof: string, ziel: string): Fernweg | undefined {
  // The second attempt swaps the ends for the way home: it looks for the destination at the
  // starting station and treats `ziel` as the home town. So Bergen to Dorf finds the same 50 km as
  // Dorf to Gipfel.
  return direkteRate(ziel, bahnhof) ?? direkteRate(ausflugAmBahnhof(bahnhof), ziel);
}

/** Weg zwischen zwei Knoten, verlängert um den Anschluss dahinter. */
function zwischenKnoten(i: number, j: number, dazuKm = 0, dazuTkm = 0): Fernweg | undefined {
  const { km, tkm } = netz();
  const weg = km?.[i]?.[j];
  const preisweg = tkm?.[i]?.[j];
  if (typeof weg !== "number" || typeof preisweg !== "number") return undefined;
  return { km: weg + dazuKm, tkm: preisweg + dazuTkm, ueber: j };
}

/**
 * Shortest way from a node to a destination. Its `ueber` is the last node before the destination,
 * unlike in `fernWeg`, where it is the first node after the start.
 */
function knotenWeg(knoten: number, ziel: string): Fernweg | undefined {
  const zielknoten = knotenNummer(ziel);
  if (zielknoten !== undefined) return zwischenKnoten(knoten, zielknoten);
  const direkt = ausflugDirekt(netz().knoten![knoten], ziel);
  // A direct connection leaves the network at this very node, so `ueber` is set to it.
  // `naechsterFernHalt` recognises by this that no further node follows.
  let bester: Fernweg | undefined = direkt && { ...direkt, ueber: knoten };
  for (const [ueber, km, tkm] of anschluesse(ausflugOderBahnhof(ziel))) {
    const weg = zwischenKnoten(knoten, ueber, km, tkm);
    if (weg && (!bester || weg.km < bester.km)) bester = weg;
  }
  return bester;
}

/** Kürzester Weg eines Reisenden vom Bahnhof zu seinem Ziel. */
export function fernWeg(bahnhof: string, ziel: string): Fernweg | undefined {
  let bester = ausflugDirekt(bahnhof, ziel);
  for (const [ueber, km, tkm] of anschluesse(bahnhof)) {
    const weg = knotenWeg(ueber, ziel);
    // Compares the whole way, including the stretch to the first node; a shorter second half alone
    // would mislead. On a tie the earlier find stays.
    if (weg && (!bester || km + weg.km < bester.km)) bester = { km: km + weg.km, tkm: tkm + weg.tkm, ueber };
  }
  return bester;
}

/** Wohin ein Reisender als Nächstes will, wenn er hier wartet. */
export function naechsterFernHalt(bahnhof: string, ziel: string): string | undefined {
  // Away from a node, the first node of the route is the next stop, or the destination itself if
  // the route needs none. At a node, the `nach` table gives the neighbour that leads towards the
  // last node.
  const knoten = knotenNummer(bahnhof);
  if (knoten === undefined) {
    const weg = fernWeg(bahnhof, ziel);
    if (!weg) return undefined;
    return weg.ueber < 0 ? ausflugOderBahnhof(ziel) : netz().knoten![weg.ueber];
  }
  const weg = knotenWeg(knoten, ziel);
  if (!weg) return undefined;
  if (weg.ueber === knoten) return ausflugOderBahnhof(ziel);
  const naechster = netz().nach?.[knoten]?.[weg.ueber];
  return typeof naechster === "number" ? netz().knoten![naechster] : undefined;
}

/** Andrang je fernem Ziel; nahe große Städte ziehen mehr als weite. */
export function fernNachfrage(bahnhof: string): Readonly<Record<string, number>> {
  return nachfrageSpeicher.get(bahnhof) ?? rechneDurch(bereiteFernNachfrageVor(bahnhof));
}

/** Danach antwortet `fernNachfrage` sofort. Das erste Mal dauert. */
export function* bereiteFernNachfrageVor(bahnhof: string): Generator<void, Readonly<Record<string, number>>> {
  // The generator hands back control between the path searches, so a caller can spread the work.
  // `fernNachfrage` runs the same generator straight through when the result is needed at once.
  const nachfrage = nachfrageSpeicher.get(bahnhof) ?? (yield* rechneNachfrage(bahnhof));
  nachfrageSpeicher.set(bahnhof, nachfrage);
  return nachfrage;
}

function* rechneNachfrage(bahnhof: string): Generator<void, Record<string, number>> {
  const { knoten = [], endziel = [], leute = [], ausflug = {} } = netz();
  const nachfrage: Record<string, number> = {};
  const rate = fernRateGesamt(bahnhof);
  if (rate > 0) {
    // Destinations already served as local traffic are left out, or their travellers would be
    // counted twice.
    const nahe = new Set(lokaleZiele(bahnhof).map(([ziel]) => ziel));
    let summe = 0;
    for (let i = 0; i < knoten.length; i++) {
      const ziel = knoten[i];
      if (endziel[i] !== 1 || ziel === bahnhof || nahe.has(ziel)) continue;
      yield;
      const weg = fernWeg(bahnhof, ziel);
      if (!weg) continue;
      // Weight grows with the number of people and falls with the distance. Distances below 5 km
      // count as 5, so a very near city cannot swallow the whole demand.
      nachfrage[ziel] = leute[i] / Math.max(weg.km, 5) ** 0.8;
      summe += nachfrage[ziel];
    }
    // Scales the weights so that together they give exactly the station's total rate.
    for (const ziel of Object.keys(nachfrage)) nachfrage[ziel] = summe > 0 ? (nachfrage[ziel] / summe) * rate : 0;
  }
  for (const ziel of Object.keys(ausflug)) {
    const ausflugsrate = ausflugRate(ziel, bahnhof);
    yield;
    if (ausflugsrate === 0 || ausflug[ziel].bahnhof === bahnhof) continue;
    // Excursions add to the demand and take nothing from the cities, even for a station whose
    // long-distance rate is 0.
    nachfrage[ziel] = (nachfrage[ziel] ?? 0) + ausflugsrate;
  }
  return nachfrage;
}

function fernRate(bahnhof: string, ziel: string, klasse: Klasse): number {
  return (eintrag(fernNachfrage(bahnhof), ziel) ?? 0) * KLASSEN_ANTEIL.fern[klasse];
}

function ausflugMonatsFaktor(jetztMs: number): number {
  return AUSFLUG_MONATE[new Date(jetztMs).getUTCMonth()] / AUSFLUG_MONATSMITTEL;
}

/** Wartende Fernreisende, auch gebrochen: kleine Töpfe sammeln sich erst zusammen. */
export function fernWartende(
  bahnhof: string,
  ziel: string,
  klasse: Klasse,
  abholung: Abholung | undefined,
  jetztMs: number,
): number {
  const ausflug = ausflugsziel(ziel);
  // The size of the full pot, which is also the upper limit further down.
  let groesse = fernRate(bahnhof, ziel, klasse) * TOPF_FAKTOR;
  if (ausflug) groesse *= ausflugMonatsFaktor(jetztMs);
  // With no collection on record the pot is taken as full.
  if (!abholung) return groesse;
  const kurve = !ausflug ? STUNDENKURVE : ausflug.bleibt === "nacht" ? AUSFLUG_NACHTKURVE : AUSFLUG_TAGESKURVE;
  const dazu = groesse * kurvenAnteil(abholung.ms, jetztMs, sonnenMinuten(bahnhof), kurve);
  // The rest of the last collection plus what has come since, weighted by time of day. A negative
  // rest has to be made up first before anyone is waiting again.
  return Math.min(groesse, abholung.rest + dazu);
}

export function fernSumme(anzahlen: Readonly<Record<string, number>>): number {
  let summe = 0;
  for (const ziel of Object.keys(anzahlen)) summe += anzahlen[ziel];
  // The tiny addition keeps a sum such as 2.9999999999 from being rounded down to 2.
  return Math.max(0, Math.floor(summe + 1e-9));
}

/** Wo ein Reisender diesen Zug am besten verlässt und wie viele km er dafür bezahlt. */
export function ausstiegHalt(
  bahnhof: string,
  ziel: string,
  halte: Iterable<string>,
): { halt: string; km: number } | undefined {
  const weg = fernWeg(bahnhof, ziel);
  if (!weg) return undefined;
  const zielbahnhof = ausflugOderBahnhof(ziel);
  // The way over the exit may be 5 % plus 5 km longer than the shortest one; the fixed part leaves
  // some room on short trips.
  const hoechstensKm = weg.km * 1.05 + 5;
  let bester: { halt: string; km: number; rest: number } | undefined;
  for (const halt of halte) {
    if (halt === bahnhof) continue;
    // If the train calls at the destination itself, no other exit can be better and the search
    // ends.
    if (halt === zielbahnhof) return { halt, km: aufZehntel(weg.tkm) };
    const knoten = knotenNummer(halt);
    if (knoten === undefined) continue;
    const weiter = knotenWeg(knoten, ziel);
    // Keeps the stop with the least distance left to the destination, whatever the order of the
    // stops.
    if (!weiter || (bester && weiter.km >= bester.rest)) continue;
    const bisher = fernWeg(bahnhof, halt);
    if (!bisher || bisher.km + weiter.km > hoechstensKm) continue;
    // The fare covers what the train saves the traveller: Dorf to Genf with exit at Bern is 230 -
    // 160 = 70 km. A stop that would give 0 or less is not taken.
    const km = aufZehntel(weg.tkm - weiter.tkm);
    if (km > 0) bester = { halt, km, rest: weiter.km };
  }
  return bester && { halt: bester.halt, km: bester.km };
}
