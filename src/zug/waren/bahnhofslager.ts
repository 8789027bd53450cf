// Die Vorräte der Bahnhöfe im Spielstand: anlegen, jeden Tag angleichen, jede Stunde fortschreiben.

import type { Bahnhofsdatei } from "../daten/wirtschaftsdaten.ts";
import { holeUnixzeit } from "../grund/kalender.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { bahnhofsdateiSchluessel, holeBahnhofsdatei } from "./bahnhofsdatei.ts";
import {
  type Bahnhofsvorrat,
  bahnhofVorratAnlegen,
  monatsStuecke,
  stundenBeginn,
  volleStunden,
  vorratStundenSchritt,
} from "./vorrat.ts";

type Lagerstand = Pick<Spielzustand, "bahnhofLager">;

/**
 * Neu angelegte Vorräte mit ihrer Bestandszahl. Wer nur Preise ansieht, legt Tausende an; solange dort niemand
 * handelt, braucht sie weder der Spielstand noch die Stunde: sie entstehen bei Bedarf ebenso wieder.
 */
const angelegte = new WeakMap<Bahnhofsvorrat, number>();

function bestandszahl({ kaufen, verkaufen }: Bahnhofsvorrat): number {
  let summe = 0;
  for (const gut in kaufen) summe += kaufen[gut];
  for (const gut in verkaufen) summe += verkaufen[gut];
  return summe;
}

function istUnberuehrt(vorrat: Bahnhofsvorrat): boolean {
  const zahl = angelegte.get(vorrat);
  if (zahl === undefined || vorrat.rabatt || vorrat.werkVorrat || vorrat.zusatz) return false;
  return bestandszahl(vorrat) === zahl;
}

/** Vorräte, in denen etwas steht, was sonst verloren ginge. */
export function gehandelteVorraete({ bahnhofLager }: Lagerstand): Record<string, Bahnhofsvorrat> {
  return Object.fromEntries(Object.entries(bahnhofLager).filter(([, vorrat]) => !istUnberuehrt(vorrat)));
}

/** Wann und nach welcher Datei ein Vorrat zuletzt angeglichen wurde. */
const angeglichen = new WeakMap<Bahnhofsvorrat, { tag: string; datei: Bahnhofsdatei }>();

function gespeicherter(zustand: Lagerstand, schluessel: string): Bahnhofsvorrat | undefined {
  return Object.hasOwn(zustand.bahnhofLager, schluessel) ? zustand.bahnhofLager[schluessel] : undefined;
}

/** Der Vorrat des Bahnhofs, wenn er schon angelegt ist. */
export const findeBahnhofslager = (zustand: Lagerstand, bahnhof: string): Bahnhofsvorrat | undefined =>
  gespeicherter(zustand, bahnhofsdateiSchluessel(bahnhof));

/** Der Vorrat des Bahnhofs; null, wo es keine Wirtschaft gibt. */
export function holeBahnhofslager(zustand: Lagerstand, bahnhof: string): Bahnhofsvorrat | null {
  const schluessel = bahnhofsdateiSchluessel(bahnhof);
  const vorrat = gespeicherter(zustand, schluessel);
  if (vorrat) return vorrat;
  const datei = holeBahnhofsdatei(bahnhof);
  if (!datei) return null;
  frischeBahnhofslager(zustand, bahnhof, datei);
  return gespeicherter(zustand, schluessel) ?? null;
}

/** Gleicht den Vorrat einmal am Tag an die Datei des Bahnhofs an. */
export function frischeBahnhofslager(
  zustand: Lagerstand,
  bahnhof: string,
  datei: Bahnhofsdatei,
  datum: Date = new Date(),
): void {
  const schluessel = bahnhofsdateiSchluessel(bahnhof);
  const alt = gespeicherter(zustand, schluessel);
  const tag = datum.toDateString();
  const zuletzt = alt && angeglichen.get(alt);
  if (zuletzt?.tag === tag && zuletzt.datei === datei) return;
  const unberuehrt = !alt || istUnberuehrt(alt);
  const vorrat = bahnhofVorratAnlegen(alt, datei, datum);
  zustand.bahnhofLager[schluessel] = vorrat;
  angeglichen.set(vorrat, { tag, datei });
  if (unberuehrt) angelegte.set(vorrat, bestandszahl(vorrat));
}

/** Lässt alle Vorräte um die vollen Stunden weiterlaufen, die seit dem letzten Mal begonnen haben. */
export function aktualisiereBahnhofslager(
  zustand: Lagerstand & Pick<Spielzustand, "lagerStandUnix">,
  jetztUnix: number = holeUnixzeit(),
): number {
  const zuletzt = zustand.lagerStandUnix;
  if (!(zuletzt > 0)) {
    zustand.lagerStandUnix = jetztUnix;
    return 0;
  }
  const stunden = volleStunden(zuletzt, jetztUnix);
  if (stunden === 0) return 0;
  zustand.bahnhofLager = gehandelteVorraete(zustand);
  const vorraete = Object.entries(zustand.bahnhofLager).flatMap(([schluessel, vorrat]) => {
    const datei = holeBahnhofsdatei(schluessel);
    return datei ? [{ vorrat, datei }] : [];
  });
  for (const stueck of monatsStuecke(stunden, stundenBeginn(jetztUnix))) {
    for (const { vorrat, datei } of vorraete) vorratStundenSchritt(vorrat, datei, stueck.stunden, stueck.beginn);
  }
  zustand.lagerStandUnix = jetztUnix;
  return stunden;
}
