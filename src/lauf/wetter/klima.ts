// Das Klima eines Orts aus den Mittelwerten der Wetterstationen ringsum und den Verteilungen des Vergleichsorts.

import type { Klimamonat, Klimastation, Lage } from "../../zug/daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import { kalenderVon, monatsanfangMs, type Zeitpunkt } from "../../zug/grund/kalender.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import type { Wetterort } from "./wetterrauschen.ts";

/** Listen haben zwölf Werte, Januar zuerst. */
interface Ortsklima {
  /** Monatsmittel, auf Meereshöhe gerechnet */
  tMeer: number[];
  /** mittlere Höhe der beitragenden Stationen */
  hoeheM: number;
  /** Niederschlag, gemittelt über alle Stunden */
  mmJeStunde: number[];
  /** Anteil der Stunden mit Niederschlag */
  regenAnteil: number[];
  /** Verteilung der Bewölkung in Prozent */
  wolken: (readonly number[])[];
  /**
   * Weighted mean of the stations' wind_faktor for each month.
   */
  wind: number[];
  /** Gewittertage im Verhältnis zum Vergleichsort */
  gewitter: number;
  hochnebel: number;
  nebel: number;
}

/**
 * The month of the date (a, ia) and its nearer neighbour (b, ib). The indices count from 0 for
 * January and serve the lists in Ortsklima.
 */
interface Monatsmischung {
  a: Klimamonat;
  b: Klimamonat;
  /** 0 in der Monatsmitte, 0,5 am Monatsende */
  t: number;
  ia: number;
  ib: number;
}

export const TEMPERATURGEFAELLE_JE_M = 0.0065;
/**
 * February has 28.25 days as an average over leap years; the value is used for hourly rates, not
 * for calendar dates.
 */
const TAGE_JE_MONAT: readonly number[] = [31, 28.25, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

const VERGLEICHSSTATION = "Basel";
/**
 * Kilometres per degree of latitude; for longitude it is scaled down by the cosine of the
 * latitude.
 */
const KM_JE_GRAD = 111.32;
const REGEN_ANTEIL_MAX = 0.6;
const ORTE_MAX = 500;
const TAG_MS = 86_400_000;

/**
 * Stations sorted into cells of one degree, built on first use.
 */
let gitter: Map<string, Klimastation[]> | undefined;
const ortsklimate = new Map<string, Ortsklima>();

// Both caches derive from the game data. Without this, a change of data would leave places with
// the climate of the old stations.
beiDatenwechsel(() => {
  gitter = undefined;
  ortsklimate.clear();
});

const zelle = (breite: number, laenge: number) => `${breite}|${laenge}`;

function holeGitter(): Map<string, Klimastation[]> {
  if (!gitter) {
    gitter = new Map();
    for (const station of spieldaten.klimaorte.stationen) {
      // Math.floor rounds down below zero too, so -0.5 falls in cell -1 and cell 0 isn't twice as
      // wide.
      const schluessel = zelle(Math.floor(station.breite), Math.floor(station.laenge));
      const liste = gitter.get(schluessel);
      if (liste) liste.push(station);
      else gitter.set(schluessel, [station]);
    }
  }
  return gitter;
}

/**
 * Looks through 5 × 7 cells around the place, reaching further in longitude because a degree is
 * shorter there. With fewer than three hits it takes all stations, so that sparse regions still
 * get a mean. The order follows the cells, not the distance.
 */
export function findeKlimaStationen(ort: Lage): readonly Klimastation[] {
  const tafel = holeGitter();
  const gefunden: Klimastation[] = [];
  for (let b = -2; b <= 2; b++) {
    for (let l = -3; l <= 3; l++) {
      gefunden.push(...(tafel.get(zelle(Math.floor(ort.breite) + b, Math.floor(ort.laenge) + l)) ?? []));
    }
  }
  return gefunden.length < 3 ? spieldaten.klimaorte.stationen : gefunden;
}

/** Der Wert an der Stelle u einer Verteilung. */
export function leseQuantil(u: number, quantile: readonly number[]): number {
  const stuetzen = spieldaten.klima.quantil_stuetzen;
  // Values outside the range are clamped, so a u of 1 reads just below the upper end.
  const p = Math.min(0.999999, Math.max(0, u));
  let i = 0;
  // Stops at the last but one point at the latest, so that i + 1 still exists for the
  // interpolation.
  while (i < stuetzen.length - 2 && stuetzen[i + 1] <= p) i++;
  const spanne = stuetzen[i + 1] - stuetzen[i];
  // Two equal sampling points would mean dividing by zero; the lower value is taken instead.
  const f = spanne > 0 ? (p - stuetzen[i]) / spanne : 0;
  return quantile[i] + (quantile[Math.min(quantile.length - 1, i + 1)] - quantile[i]) * f;
}

/** Mittel von f über eine Verteilung. */
export function rechneQuantilMittel(quantile: readonly number[], f: (wert: number) => number): number {
  const stuetzen = spieldaten.klima.quantil_stuetzen;
  let summe = 0;
  let links = f(quantile[0]);
  for (let i = 0; i < stuetzen.length - 1; i++) {
    const rechts = f(quantile[i + 1]);
    summe += ((stuetzen[i + 1] - stuetzen[i]) * (links + rechts)) / 2;
    links = rechts;
  }
  return summe;
}

export const selbst = (x: number): number => x;

/** Formt eine Verteilung um, bis ihr Mittel um delta höher liegt; ihre Grenzen bleiben. */
export function verschiebeQuantile(quantile: readonly number[], delta: number): readonly number[] {
  // Differences this small aren't worth a search, and the caller gets the same array back.
  if (Math.abs(delta) < 0.05) return quantile;
  const stuetzen = spieldaten.klima.quantil_stuetzen;
  // Raises each sampling point to a power and reads the old distribution there. lnK = 0 changes
  // nothing, and a positive lnK moves the points down and with them the values. A point at 0 stays
  // at 0, which keeps the lower limit.
  const forme = (lnK: number) => stuetzen.map((s) => leseQuantil(s ** Math.exp(lnK), quantile));
  const ziel = rechneQuantilMittel(quantile, selbst) + delta;
  let unten = -1.5;
  let oben = 1.5;
  for (let runde = 0; runde < 24; runde++) {
    const mitte = (unten + oben) / 2;
    // The mean falls as lnK grows, so a mean that is too high calls for a larger lnK. If the
    // target is out of reach, the search runs to the edge of -1.5 to 1.5 and yields the strongest
    // permitted shift.
    if (rechneQuantilMittel(forme(mitte), selbst) > ziel) unten = mitte;
    else oben = mitte;
  }
  return forme((unten + oben) / 2);
}

function rechneKlima(ort: Lage): Ortsklima {
  const stationen = findeKlimaStationen(ort);
  const vergleich = spieldaten.klimaorte.stationen.find((station) => station.name === VERGLEICHSSTATION);
  // Degrees of longitude shrink towards the poles: at 60° latitude one is half as long as at the
  // equator.
  const laengenKm = KM_JE_GRAD * Math.cos(ort.breite * GRAD);
  const gewichte = stationen.map((s) => {
    const dx = (s.laenge - ort.laenge) * laengenKm;
    const dy = (s.breite - ort.breite) * KM_JE_GRAD;
    // The weight falls with about the fourth power of distance. The added 25 km² prevents division
    // by zero at the station itself; a station 5 km away has a quarter of the weight of one at 0
    // km.
    return 1 / (dx * dx + dy * dy + 25) ** 2;
  });
  const gesamt = gewichte.reduce((a, b) => a + b, 0);
  const mittel = (wert: (s: Klimastation) => number) =>
    stationen.reduce((summe, station, i) => summe + gewichte[i] * wert(station), 0) / gesamt;
  const jeMonat = (wert: (s: Klimastation, m: number) => number) =>
    TAGE_JE_MONAT.map((_, m) => mittel((s) => wert(s, m)));

  // Averages the logarithms, which gives a geometric mean: 60 and 240 mm with equal weights make
  // 120 mm. One very wet station therefore pulls less than in a plain mean.
  const regen = jeMonat((s, m) => Math.log(s.p[m])).map(Math.exp);
  const reanalyse = jeMonat((s, m) => Math.log(s.p_reanalyse[m])).map(Math.exp);
  const nass = jeMonat((s, m) => s.nass[m]);
  const wolken = jeMonat((s, m) => s.wolken[m]);
  // The wet share is scaled by the root of regen to reanalyse, held between 0.6 and 1.4: 120 to 60
  // mm gives 1.41, hence 1.4. Clouds are shifted by the difference from the reference station. If
  // that station is missing, the shift is 0 and thunderstorm days are divided by 1.
  return {
    tMeer: jeMonat((s, m) => s.t[m] + s.hoehe_m * TEMPERATURGEFAELLE_JE_M),
    hoeheM: mittel((s) => s.hoehe_m),
    mmJeStunde: regen.map((mm, m) => mm / (TAGE_JE_MONAT[m] * 24)),
    regenAnteil: nass.map((n, m) =>
      Math.min(REGEN_ANTEIL_MAX, n * Math.min(1.4, Math.max(0.6, Math.sqrt(regen[m] / reanalyse[m])))),
    ),
    wolken: wolken.map((c, m) =>
      verschiebeQuantile(spieldaten.klima.monate[m].bewoelkung_quantile, c - (vergleich?.wolken[m] ?? c)),
    ),
    wind: jeMonat((s, m) => s.wind_faktor[m]),
    gewitter: mittel((s) => s.gewittertage) / (vergleich?.gewittertage || 1),
    hochnebel: mittel((s) => s.hochnebel),
    nebel: mittel((s) => s.nebel),
  };
}

export function rechneOrtsklima({ ort }: Wetterort): Ortsklima {
  // Three decimals are about 110 m in latitude. Places that round alike share the climate of
  // whichever was asked for first.
  const schluessel = `${ort.breite.toFixed(3)}|${ort.laenge.toFixed(3)}`;
  let klima = ortsklimate.get(schluessel);
  if (!klima) {
    klima = rechneKlima(ort);
    // Empties the whole cache rather than single entries; the cost is recalculating on the next
    // request.
    if (ortsklimate.size > ORTE_MAX) ortsklimate.clear();
    ortsklimate.set(schluessel, klima);
  }
  return klima;
}

/** Mischt zum näheren Nachbarmonat hin, damit das Klima über den Monatswechsel nicht springt. */
export function rechneMonatsmischung(datum: Zeitpunkt): Monatsmischung {
  const { jahr, monat, tag } = kalenderVon(datum);
  const tage = Math.round((monatsanfangMs(jahr, monat + 1) - monatsanfangMs(jahr, monat)) / TAG_MS);
  // Position of the middle of the day within the month, from just above -0.5 to just below 0.5.
  // The first day of a 30-day month gives 0.5 / 30 - 0.5, about -0.48.
  const r = (tag - 0.5) / tage - 0.5;
  // Adding 11 and taking the remainder goes back one month without a negative number: January (0)
  // leads to December (11).
  const nachbar = (monat + (r < 0 ? 11 : 1)) % 12;
  const { monate } = spieldaten.klima;
  return { a: monate[monat], b: monate[nachbar], t: Math.abs(r), ia: monat, ib: nachbar };
}
