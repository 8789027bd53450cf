// Die Stationen, an denen das Spiel stündlich Schnee und Wind verfolgt.

import type { Lage } from "../../zug/daten/netzdaten.ts";
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { naechsteAufgabe, type Pause, rechneDurch, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import { knoten } from "../../zug/netz/schluessel.ts";
import { rechneOrtsklima } from "./klima.ts";
import { bereiteWetterVor, rechneWetterwerte, type Wetter } from "./wetter.ts";
import { erzeugeWetterOrt } from "./wetterrauschen.ts";

interface Wetterstation {
  lage: Lage;
  hoeheM: number;
  region?: string;
}

export type Stationswetter = Pick<Wetter, "temperaturC" | "niederschlagMmH" | "boeenKmh">;
export type Wetterfrage = (station: string, ms: number) => Stationswetter;

/**
 * The order of this list is part of the data layout: a station's index gives its row in the day
 * tables, and entry 0 is the fallback for unknown names. The names double as keys into knoten, so
 * a spelling that is not found there gets the default position and height.
 */
export const WETTERSTATIONEN: readonly string[] = [
  "Basel SBB",
  "Freiburg im Breisgau",
  "Mulhouse",
  "Konstanz",
  "Schaffhausen",
  "Zürich HB",
  "Winterthur",
  "St. Gallen",
  "Chur",
  "Glarus",
  "Luzern",
  "Olten",
  "Bern",
  "Biel",
  "Neuchâtel",
  "La Chaux-de-Fonds",
  "Fribourg",
  "Lausanne",
  "Genève",
  "Sion",
  "Brig",
  "Interlaken",
  "Langnau i.E.",
  "Göschenen",
  "Airolo",
  "Bellinzona",
  "Lugano",
  "Como",
];

const STANDARDSTATION = WETTERSTATIONEN[0];
const STANDARDLAGE: Lage = { breite: 47.55, laenge: 7.59 };
const STANDARDHOEHE_M = 316;
const STUNDE_MS = 3_600_000;
export const STUNDEN_JE_TAG = 24;

/** Die Werte aller Stationen, je Station Stunde um Stunde, je Stunde drei Zahlen. */
export type Tageswetter = Float64Array<ArrayBuffer>;
/** Rechnet das Wetter eines Tages anderswo; ohne Ergebnis tut es die Seite. */
export type Tagesrechner = (anfangMs: number) => Promise<Tageswetter | undefined>;

const WERTE_JE_STUNDE = 3;
const STATIONSNUMMER: ReadonlyMap<string, number> = new Map(WETTERSTATIONEN.map((name, i) => [name, i]));

const stationen = new Map<string, Wetterstation>();
const naechste = new Map<string, string>();
let richtungen: Richtung[] | undefined;
/** Anfang eines Tages -> sein Wetter */
const vorbereitet = new Map<number, Tageswetter>();
/**
 * Three days of 2016 numbers each are the most that are kept; bereiteStationstagVor makes room
 * before it adds.
 */
const VORBEREITETE_TAGE = 3;

// All four stores hold values derived from the game data, so they are emptied together; leaving
// one filled would mix old positions with new weather.
beiDatenwechsel(() => {
  stationen.clear();
  naechste.clear();
  richtungen = undefined;
  vorbereitet.clear();
});

/** Ein unbekannter Name meint Basel. */
export function holeWetterstation(name: string): Wetterstation {
  const bekannter = WETTERSTATIONEN.includes(name) ? name : STANDARDSTATION;
  let station = stationen.get(bekannter);
  if (!station) {
    const ort = knoten[bekannter];
    // Position and height fall back separately, so a node that has a position but no height keeps
    // its own position and takes 316 m.
    station = { lage: ort?.lage ?? STANDARDLAGE, hoeheM: ort?.hoehe_m ?? STANDARDHOEHE_M, region: ort?.region };
    stationen.set(bekannter, station);
  }
  return station;
}

type Richtung = readonly [x: number, y: number, z: number];

function richtungVon({ breite, laenge }: Lage): Richtung {
  // The radius of the circle of latitude on a unit sphere. The resulting vector has length 1,
  // which lets a plain scalar product stand for the cosine of the angle between two places.
  const quer = Math.cos(breite * GRAD);
  return [quer * Math.cos(laenge * GRAD), quer * Math.sin(laenge * GRAD), Math.sin(breite * GRAD)];
}

/** Die nächste Station über den Großkreis: die, deren Richtung vom Erdmittelpunkt aus am wenigsten abweicht. */
export function findeWetterstation(ort: Lage): string {
  // Three decimals are about 110 m of latitude. Places that round to the same key share the answer
  // worked out for the first of them.
  const schluessel = `${ort.breite.toFixed(3)}|${ort.laenge.toFixed(3)}`;
  let name = naechste.get(schluessel);
  if (name === undefined) {
    richtungen ??= WETTERSTATIONEN.map((station) => richtungVon(holeWetterstation(station).lage));
    const [x, y, z] = richtungVon(ort);
    let beste = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < richtungen.length; i++) {
      const naehe = x * richtungen[i][0] + y * richtungen[i][1] + z * richtungen[i][2];
      // A larger product means a smaller angle. On a tie the station listed earlier stays.
      if (naehe <= beste) continue;
      beste = naehe;
      name = WETTERSTATIONEN[i];
    }
    name ??= STANDARDSTATION;
    naechste.set(schluessel, name);
  }
  return name;
}

function rechneStationswetter(name: string, ms: number): Stationswetter {
  const { lage, hoeheM } = holeWetterstation(name);
  const { temperaturC, niederschlagMmH, boeenKmh } = rechneWetterwerte(ms, lage, hoeheM);
  return { temperaturC, niederschlagMmH, boeenKmh };
}

export function holeStationsWetter(name: string, ms: number): Stationswetter {
  const nummer = STATIONSNUMMER.get(name);
  for (const [anfangMs, tag] of vorbereitet) {
    const stunde = (ms - anfangMs) / STUNDE_MS;
    // The tables hold whole hours from 0 to 23 after the start of the day. Half past five gives
    // 5.5 and is skipped, as is an unknown name; both end in the direct calculation below, where
    // the unknown name becomes Basel.
    if (nummer === undefined || !Number.isInteger(stunde) || stunde < 0 || stunde >= STUNDEN_JE_TAG) continue;
    // Freiburg has number 1, so its values for hour 5 start at 3 * (1 * 24 + 5) = 87: temperature,
    // then precipitation, then gusts. rechneTag must write in this same order.
    const ab = WERTE_JE_STUNDE * (nummer * STUNDEN_JE_TAG + stunde);
    return { temperaturC: tag[ab], niederschlagMmH: tag[ab + 1], boeenKmh: tag[ab + 2] };
  }
  return rechneStationswetter(name, ms);
}

function* rechneTag(anfangMs: number): Generator<void, Tageswetter> {
  const tag = new Float64Array(WETTERSTATIONEN.length * STUNDEN_JE_TAG * WERTE_JE_STUNDE);
  let ab = 0;
  for (const name of WETTERSTATIONEN) {
    // The return value is not used here. The yield after it gives this work a slice of its own
    // before the 24 hours begin.
    rechneOrtsklima(erzeugeWetterOrt(holeWetterstation(name).lage));
    yield;
    for (let stunde = 0; stunde < STUNDEN_JE_TAG; stunde++) {
      const { temperaturC, niederschlagMmH, boeenKmh } = rechneStationswetter(name, anfangMs + stunde * STUNDE_MS);
      tag.set([temperaturC, niederschlagMmH, boeenKmh], ab);
      ab += WERTE_JE_STUNDE;
      yield;
    }
  }
  return tag;
}

export const rechneTageswetter = (anfangMs: number): Tageswetter => rechneDurch(rechneTag(anfangMs));

let rechneAnderswo: Tagesrechner | undefined;

export function stelleTagesrechner(rechner: Tagesrechner | undefined): void {
  rechneAnderswo = rechner;
}

/** Rechnet das Wetter eines Tages an allen Stationen voraus, ohne die Seite anzuhalten. */
export async function bereiteStationstagVor(anfangMs: number, pause: Pause = naechsteAufgabe): Promise<void> {
  if (vorbereitet.has(anfangMs)) return;
  // Without a registered calculator this yields undefined, just like a calculator that has no
  // result, and the page computes the day itself. A rejected promise is passed on to the caller
  // instead.
  let tag = await rechneAnderswo?.(anfangMs);
  if (!tag) {
    await bereiteWetterVor(pause);
    tag = await rechneInScheiben(rechneTag(anfangMs), pause);
  }
  // The day with the earliest start goes, not the one that was stored first.
  if (vorbereitet.size >= VORBEREITETE_TAGE) vorbereitet.delete(Math.min(...vorbereitet.keys()));
  vorbereitet.set(anfangMs, tag);
  // Was der Rufer damit rechnet, bekommt eine Scheibe für sich.
  await pause();
}
