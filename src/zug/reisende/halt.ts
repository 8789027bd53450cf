// Der Halt am Bahnsteig: Dauer, Fahrgeld, Entschädigung und was ein Unfall den Reisenden antut.

import { begrenze, nichtNegativ } from "../grund/zahlen.ts";
import type { Halteart } from "../spielzustand.ts";
import { sitzDaten } from "../wagen/personenwagen.ts";
import { type Klasse, LEUTE_IM_ZUG, type Reisendengruppe } from "./reisendengruppe.ts";

/** Reisende, die hier einsteigen sollen. */
export interface Einstiegsgruppe {
  /**
   * Where the group leaves this train. For long-distance travellers this can lie short of endziel,
   * and km then counts up to here.
   */
  ziel: string;
  klasse?: Klasse;
  anzahl: number;
  km: number;
  /**
   * Index into the train's list of cars, absent until the group has been given a car.
   */
  wagen?: number;
  endziel?: string;
  um?: boolean;
  /** so viele warteten beim Planen */
  wartend?: number;
}

/** Fortschritt eines Wagens beim Ein- und Aussteigen; `wagen` -1 steht für irgendeinen. */
export interface Wagenabfertigung {
  wagen: number;
  summe: number;
  getan: number;
  /**
   * Seconds from the start of the stop until this car is done, on the same clock as gesamtS minus
   * restS.
   */
  endeS: number;
  zurueck?: number;
}

/** Der laufende oder zuletzt abgeschlossene Halt. */
export interface Halteabfertigung {
  bahnhof: string;
  /**
   * Counts down. The elapsed time is gesamtS - restS, so both must be on the same scale.
   */
  restS: number;
  gesamtS?: number;
  summe?: number;
  getan?: number;
  aus?: number;
  euro?: number;
  speise?: number;
  raus?: number;
  entschaedigung?: number;
  rein?: number;
  mit?: number;
  mitEuro?: number;
  zurueck?: number;
  wieder?: number;
  gezeigt?: boolean;
  vorgemerkt?: boolean;
  ein?: Einstiegsgruppe[];
  fernMit?: string[];
  je?: Wagenabfertigung[];
}

/**
 * The Record type forces an entry for each Halteart, and istHalteart uses the keys as the list of
 * valid values.
 */
export const HALTEARTEN: Readonly<Record<Halteart, string>> = {
  alle: "Alle Halte",
  gross: "Große Bahnhöfe",
  durch: "Durchfahrt",
  leer: "Leerfahrt",
};

/**
 * Own keys alone count, so inherited names such as toString are refused.
 */
export function istHalteart(wert: unknown): wert is Halteart {
  return typeof wert === "string" && Object.hasOwn(HALTEARTEN, wert);
}

const GRUNDZEIT_S = 8;
const GRUNDZEIT_HOECHSTENS_S = 20;
/**
 * Limits the time at the platform before the surcharge for cars outside it. A saved stop may
 * therefore last up to 180 + 60 = 240 s.
 */
const HALT_HOECHSTENS_S = 180;
const FERNER_WAGEN_S = 60;

/** Dauer des Halts und je Wagen, wann er fertig ist. Der langsamste Wagen bestimmt. */
export function einstiegZeit(
  wagen: readonly string[],
  jeWagen: readonly number[],
  ausserhalb: boolean,
  schaffnerFaktor = 1,
): { gesamtS: number; endeS: number[] } {
  // Pure door time per car: travellers times seconds each, shared among the doors. Empty cars and
  // indexes without a car get 0, which also keeps sitzDaten from being asked about undefined.
  const dauer = jeWagen.map((anzahl, i) => {
    if (!(anzahl > 0) || wagen[i] === undefined) return 0;
    const { sJeReisendem, einstiege } = sitzDaten(wagen[i]);
    return (anzahl * sJeReisendem) / einstiege;
  });
  const summe = jeWagen.reduce((a, b) => a + b, 0);
  // The negated comparison also catches NaN. Nobody moving means no stop time at all, not even the
  // base time.
  if (!(summe > 0)) return { gesamtS: 0, endeS: dauer };
  const laengste = Math.max(...dauer);
  // Grows by one second per traveller from 8 s and reaches its limit of 20 s at twelve travellers.
  const grundzeit = Math.min(GRUNDZEIT_HOECHSTENS_S, GRUNDZEIT_S + summe);
  const amBahnsteig = Math.min(HALT_HOECHSTENS_S, Math.round(grundzeit + laengste));
  // The conductor factor comes last, so it scales the surcharge too: (29 + 60) * 0.9 = 80.1 s.
  const gesamtS = (amBahnsteig + (ausserhalb ? FERNER_WAGEN_S : 0)) * schaffnerFaktor;
  const endeS = jeWagen.map((anzahl, i) => {
    if (!(anzahl > 0)) return 0;
    // Stretches the door times so that the slowest car ends exactly with the stop. With door times
    // of 8.96 and 4.48 s and a total of 29 s, the cars end at 29 and 14.5 s. If no car has a door
    // time, dividing by laengste would give NaN, so they end with the stop.
    return laengste > 0 ? (gesamtS * dauer[i]) / laengste : gesamtS;
  });
  return { gesamtS, endeS };
}

/** So viele Reisende dieses Wagens müssen sich bis jetzt bewegt haben. */
export function einstiegFortschritt(
  wagen: Pick<Wagenabfertigung, "summe" | "endeS">,
  halt: Pick<Halteabfertigung, "gesamtS" | "restS">,
): number {
  // A missing duration, an expired clock or a car without an end time all mean that everybody has
  // moved. This way a stop can finish even when its saved times are incomplete.
  if (!halt.gesamtS || !(halt.restS > 0) || !(wagen.endeS > 0)) return wagen.summe;
  const vergangen = halt.gesamtS - halt.restS;
  if (vergangen >= wagen.endeS) return wagen.summe;
  // Whole travellers only, rounded down. The tiny addition keeps a quotient that should be whole
  // but lands just below it from losing one traveller for a moment.
  return Math.min(wagen.summe, Math.floor((wagen.summe * vergangen) / wagen.endeS + 1e-9));
}

/**
 * Decided by the travellers moved, not by restS: a stop at 0 s with getan 1 of summe 2 is still
 * running. Missing counts are taken as 0, so a stop without summe is not running.
 */
export function abfertigungLaeuft(halt: Halteabfertigung | null | undefined): halt is Halteabfertigung {
  return !!halt && (halt.getan ?? 0) < (halt.summe ?? 0);
}

/** Ab diesem Tempo zahlt niemand mehr drauf. */
const TEMPO_HOECHSTENS_KMH = 62;

/** Wer schnell ankommt, zahlt mehr. */
function tempoFaktor(kmh: number): number {
  // Linear from 0.5 at 20 km/h through 1 at 50 km/h up to 1.2 at 62 km/h, flat outside that range.
  return Math.min(1.2, Math.max(0.5, 0.5 + (0.5 * (kmh - 20)) / 30));
}

type Fahrtteil = Pick<Reisendengruppe, "anzahl" | "km" | "anBordS">;

export function fahrpreis(teil: Fahrtteil, klassenfaktor: number): number {
  // Travellers with no time on board are charged at the top speed, which avoids a division by zero
  // and gives the factor 1.2.
  const kmh = teil.anBordS > 0 ? teil.km / (teil.anBordS / 3600) : TEMPO_HOECHSTENS_KMH;
  return teil.anzahl * teil.km * klassenfaktor * tempoFaktor(kmh);
}

/** Für Reisende, die nicht an ihr Ziel kommen. */
export function entschaedigung(teil: Pick<Fahrtteil, "anzahl" | "km">, klassenfaktor: number): number {
  // Half the fare at normal speed, independent of the time on board: 10 travellers over 100 km at
  // factor 0.5 get 250.
  return 0.5 * teil.anzahl * teil.km * klassenfaktor;
}

type Unfallart = "entgleisung" | "einsturz";

const VERLETZTE_ANTEIL: Record<Unfallart, number> = { entgleisung: 0.05, einsturz: 0.6 };
/**
 * Share of those already hit, not of everybody on board.
 */
const TOTE_ANTEIL: Record<Unfallart, number> = { entgleisung: 0.2, einsturz: 0.6 };
const EURO_JE_VERLETZTEM = 200;
const EURO_JE_TOTEM = 2000;

export function unfallFolgen(
  reisende: number,
  kmh: number,
  art: Unfallart,
  zufall: () => number = Math.random,
): { verletzte: number; tote: number; euro: number } {
  if (!(reisende > 0)) return { verletzte: 0, tote: 0, euro: 0 };
  // Grows with the square of the speed, with 60 km/h as the base. The random part varies it
  // between half and one and a half times.
  const schwere = VERLETZTE_ANTEIL[art] * (kmh / 60) ** 2 * (0.5 + zufall());
  const betroffen = Math.min(reisende, Math.round(reisende * schwere));
  const toedlich = begrenze((kmh - 20) / 100) * TOTE_ANTEIL[art];
  const tote = Math.min(betroffen, Math.round(betroffen * toedlich));
  // Taken as the remainder instead of being rounded separately, so injured and dead always add up
  // to those hit.
  const verletzte = betroffen - tote;
  return { verletzte, tote, euro: EURO_JE_VERLETZTEM * verletzte + EURO_JE_TOTEM * tote };
}

/**
 * Gives an empty list for anything that is not an array, so callers can loop without a check of
 * their own.
 */
function datensaetze(wert: unknown): Record<string, unknown>[] {
  return Array.isArray(wert) ? wert.filter((e) => typeof e === "object" && e !== null) : [];
}

/**
 * Number.isInteger is false for strings and NaN, so it checks the type as well.
 */
function istGanzAb(wert: unknown, kleinste: number): wert is number {
  return Number.isInteger(wert) && (wert as number) >= kleinste;
}

/**
 * Caps saved head counts at what a train can hold, so a damaged save cannot bring in huge groups.
 */
const leute = (wert: unknown): number => Math.min(LEUTE_IM_ZUG, nichtNegativ(wert));
/** Mit einer längeren Frist führe der Zug nie mehr ab. */
const haltzeitS = (wert: unknown): number => Math.min(HALT_HOECHSTENS_S + FERNER_WAGEN_S, nichtNegativ(wert));

/**
 * Only ziel is required. Unusable numbers become 0, while an invalid class, car or final
 * destination is simply left out. wartend belongs to the planning moment and is not read back.
 */
function leseEinstieg(roh: Record<string, unknown>): Einstiegsgruppe | undefined {
  const { ziel, klasse, wagen, endziel, um } = roh;
  if (typeof ziel !== "string") return undefined;
  const gruppe: Einstiegsgruppe = { ziel, anzahl: leute(roh.anzahl), km: nichtNegativ(roh.km) };
  if (klasse === 1 || klasse === 2 || klasse === 3) gruppe.klasse = klasse;
  if (istGanzAb(wagen, 0)) gruppe.wagen = wagen;
  if (typeof endziel === "string") gruppe.endziel = endziel;
  if (um === true) gruppe.um = true;
  return gruppe;
}

/**
 * The optional number fields of a stop. Declared as const so that halt[feld] is typed as a number
 * field in the loop; restS is missing because it is required and has its own limit.
 */
const HALTZAHLEN = [
  "gesamtS",
  "summe",
  "getan",
  "aus",
  "euro",
  "speise",
  "raus",
  "entschaedigung",
  "rein",
  "mit",
  "mitEuro",
  "zurueck",
  "wieder",
] as const;

/** Liest einen gespeicherten Halt; was nicht passt, fällt weg. */
export function leseHalteabfertigung(roh: unknown): Halteabfertigung | undefined {
  if (typeof roh !== "object" || roh === null) return undefined;
  const quelle = roh as Record<string, unknown>;
  if (typeof quelle.bahnhof !== "string") return undefined;
  const halt: Halteabfertigung = { bahnhof: quelle.bahnhof, restS: haltzeitS(quelle.restS) };
  // An absent field stays absent, but one that is present and unusable becomes 0. The difference
  // matters for gesamtS only in form, as einstiegFortschritt treats both alike.
  for (const feld of HALTZAHLEN) if (quelle[feld] !== undefined) halt[feld] = nichtNegativ(quelle[feld]);
  if (quelle.gezeigt === true) halt.gezeigt = true;
  if (quelle.vorgemerkt === true) halt.vorgemerkt = true;
  if (Array.isArray(quelle.ein)) {
    // The empty array makes flatMap drop entries that could not be read.
    halt.ein = datensaetze(quelle.ein).flatMap((eintrag) => leseEinstieg(eintrag) ?? []);
  }
  if (Array.isArray(quelle.fernMit)) halt.fernMit = quelle.fernMit.filter((topf) => typeof topf === "string");
  if (Array.isArray(quelle.je)) {
    halt.je = [];
    for (const { wagen, summe, getan, endeS, zurueck } of datensaetze(quelle.je)) {
      // -1 is a valid index here, unlike in a boarding group, because it stands for no particular
      // car.
      if (!istGanzAb(wagen, -1)) continue;
      const je: Wagenabfertigung = {
        wagen,
        summe: leute(summe),
        getan: leute(getan),
        endeS: haltzeitS(endeS),
      };
      // Kept only when positive, so a zero does not add a field to the record.
      if (nichtNegativ(zurueck) > 0) je.zurueck = nichtNegativ(zurueck);
      halt.je.push(je);
    }
  }
  return halt;
}
