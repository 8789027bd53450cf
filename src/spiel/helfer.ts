// Kleine Rechnungen, die mehrere Bereiche des Spielobjekts teilen.

import { abschnitte } from "../zug/netz/netz";
import { istBahnhof } from "../zug/netz/schluessel";
import { streckenAb } from "../zug/netz/streckenab";
import { findePfad } from "../zug/netz/wege";
import { arbeitet, type Personal, ROLLEN } from "../zug/personal/personal";
import type { Einstiegsgruppe } from "../zug/reisende/halt";
import { fernSchluessel, poolSchluessel, umsteigerSchluessel } from "../zug/reisende/nachfrage";
import { abschnittSchluessel } from "../zug/strecke/streckenkunde";
import { frankenInEuro } from "../zug/waren/tarif";

export * from "./bau/auftragsreparatur";
export * from "./depot/lokschuppen";
export * from "./fahrt/wetterblende";
export * from "./gesellschaft/gesellschaftskunde";
export * from "./gesellschaft/lagerbericht";
export * from "./handel/auftragsziele";
export * from "./handel/kaufzeile";
export { BESTE_WEGE } from "./typen";
export * from "./ziele/bahnhofssuche";
export * from "./ziele/zielwechsel";

/**
 * One hour in milliseconds.
 */
export const SCHNELLREISE_ABSTAND_MS = 3_600_000;

/**
 * In francs; schnellreisePreis converts it, so it must not be multiplied into a euro amount
 * directly.
 */
const SCHNELLREISE_FRANKEN_JE_KM = 0.05;

/** Das Personal reist mit und braucht auch eine Fahrkarte. */
export function personalFaktor(personal: Personal): number {
  // The 1 is the player himself, so the factor never falls below 1. With only the heizer at work
  // it is 2.
  return 1 + ROLLEN.filter((rolle) => arbeitet(personal[rolle])).length;
}

/**
 * Kilometres are not rounded here. Without a path the result is undefined, which callers must tell
 * apart from a distance of 0.
 */
export function netzKm(von: string, nach: string, freischaltungen: readonly string[]): number | undefined {
  const pfad = findePfad(von, nach, freischaltungen);
  return pfad ? pfad.laenge / 1000 : undefined;
}

export function schnellreisePreis(km: number, faktor: number): number {
  // Rounding comes last, after distance, rate and head count are multiplied. Even 0 km cost 1
  // euro.
  return Math.max(1, Math.round(km * frankenInEuro(SCHNELLREISE_FRANKEN_JE_KM) * faktor));
}

/** Der erste Nachbar, der gefällt, sonst der erste überhaupt. */
export function nachbarBahnhof(
  bahnhof: string,
  freischaltungen: readonly string[],
  gefaellt: (nachbar: string) => boolean,
): string | undefined {
  // Nodes that are no stations are dropped first, so the fallback below cannot return one either.
  const nachbarn = streckenAb(bahnhof, freischaltungen)
    .map(({ nach }) => nach)
    .filter(istBahnhof);
  // With no neighbour at all the result is undefined.
  return nachbarn.find(gefaellt) ?? nachbarn[0];
}

/**
 * Both kilometre figures are rounded separately, so dividing them gives only roughly anteil.
 */
export interface Netzabdeckung {
  abschnitte: number;
  abschnitteGesamt: number;
  km: number;
  gesamtKm: number;
  /** bekannte Länge an der ganzen */
  anteil: number;
}

export function netzAbdeckung(bekannte: readonly string[], freischaltungen: readonly string[]): Netzabdeckung {
  const kennt = new Set(bekannte);
  const offen = new Set(freischaltungen);
  const ergebnis = { abschnitte: 0, abschnitteGesamt: 0 };
  let bekanntM = 0;
  let gesamtM = 0;
  for (const abschnitt of abschnitte) {
    // A closed variant counts neither as known nor towards the total; opening one can therefore
    // lower anteil.
    if (abschnitt.variante && !abschnitt.freigeschaltet && !offen.has(abschnitt.variante)) continue;
    ergebnis.abschnitteGesamt++;
    gesamtM += abschnitt.laenge_m;
    // The key knows only the two ends, so a known pair covers every counted section between them.
    if (!kennt.has(abschnittSchluessel(abschnitt.von, abschnitt.nach))) continue;
    ergebnis.abschnitte++;
    bekanntM += abschnitt.laenge_m;
  }
  // anteil uses the unrounded metres, and a total of 0 gives 0 instead of NaN.
  return {
    ...ergebnis,
    km: Math.round(bekanntM / 1000),
    gesamtKm: Math.round(gesamtM / 1000),
    anteil: gesamtM > 0 ? bekanntM / gesamtM : 0,
  };
}

/** Aus welchem Vorrat wartender Reisender der Eintrag kommt. */
export function poolSchluesselVon({
  ziel,
  klasse = 3,
  endziel,
  um,
}: Pick<Einstiegsgruppe, "ziel" | "klasse" | "endziel" | "um">): string {
  // Without an endziel the um flag has no effect.
  if (!endziel) return poolSchluessel(ziel, klasse);
  return um ? umsteigerSchluessel(endziel, klasse) : fernSchluessel(endziel, klasse);
}
