// Fabriknummern, wie sie auf dem Schild einer im Baujahr gelieferten Lok stünden.

import type { Spielzustand } from "../spielzustand.ts";
import { zugtypen } from "./lokModelle.ts";

type MitNummern = Pick<Spielzustand, "fabrikNummern">;

/** Hersteller -> [Jahr, bis dahin erreichte Nummer] */
const FABRIKNUMMERN_JE_JAHR = {
  esslingen: [
    [1847, 1],
    [1857, 430],
    [1870, 1050],
    [1880, 1700],
    [1890, 2400],
    [1900, 3200],
  ],
  karlsruhe: [
    [1842, 1],
    [1855, 250],
    [1865, 600],
    [1880, 1000],
    [1900, 1700],
  ],
  henschel: [
    [1848, 1],
    [1865, 150],
    [1875, 700],
    [1880, 1100],
    [1890, 3000],
    [1900, 5600],
  ],
  maffei: [
    [1841, 1],
    [1864, 500],
    [1878, 1000],
    [1890, 1600],
    [1900, 2100],
  ],
  hohenzollern: [
    [1872, 1],
    [1890, 600],
    [1900, 1300],
  ],
} satisfies Record<string, [number, number][]>;

type Herstellerschluessel = keyof typeof FABRIKNUMMERN_JE_JAHR;

/**
 * Search order of the makers; the first key contained in a maker's text wins.
 */
const HERSTELLER = Object.keys(FABRIKNUMMERN_JE_JAHR) as Herstellerschluessel[];
/** Auch kleine Werke lieferten mindestens so viele Loks im Jahr. */
const KLEINSTE_JAHRESLEISTUNG = 8;

/**
 * Matches by substring in lower case, so a key is found inside a longer text with place and legal
 * form. An unknown locomotive becomes the empty text and matches none.
 */
function herstellerSchluessel(lok: string): Herstellerschluessel | undefined {
  const hersteller = (zugtypen[lok]?.hersteller ?? "").toLowerCase();
  return HERSTELLER.find((schluessel) => hersteller.includes(schluessel));
}

/**
 * Piecewise linear between the table points, which must therefore be sorted by year. Before the
 * first point its number holds, after the last one that number holds.
 */
function fabriknummerImJahr(hersteller: Herstellerschluessel, jahr: number): number {
  const punkte: [number, number][] = FABRIKNUMMERN_JE_JAHR[hersteller];
  let [vonJahr, vonNummer] = punkte[0];
  if (jahr <= vonJahr) return vonNummer;
  for (const [bisJahr, bisNummer] of punkte) {
    // The first pass meets the start point itself, but the year is already later, so the zero span
    // is never divided by. For 1885 between [1880, 1100] and [1890, 3000]: 1100 + 1900 * 5 / 10 =
    // 2050.
    if (jahr <= bisJahr) return vonNummer + ((bisNummer - vonNummer) * (jahr - vonJahr)) / (bisJahr - vonJahr);
    [vonJahr, vonNummer] = [bisJahr, bisNummer];
  }
  return vonNummer;
}

export function schaetzeFabriknummer(lok: string, anteil: number): number | undefined {
  const hersteller = herstellerSchluessel(lok);
  const jahr = zugtypen[lok]?.jahr;
  if (!hersteller || !jahr) return undefined;
  const anfang = fabriknummerImJahr(hersteller, jahr);
  const imJahr = Math.max(KLEINSTE_JAHRESLEISTUNG, fabriknummerImJahr(hersteller, jahr + 1) - anfang);
  // A share of 0.5 hits the interpolated number, 0 and 1 lie half a year's output below and above.
  // The floor of 1 matters at a maker's first year, where the lower half would go negative.
  return Math.max(1, Math.round(anfang + (anteil - 0.5) * imJahr));
}

/** Gibt jeder Baureihe einmal ihre Nummer; vergebene bleiben. */
export function vergibFabriknummern(zustand: MitNummern, zufall: () => number = Math.random): void {
  zustand.fabrikNummern ??= {};
  const nummern = zustand.fabrikNummern;
  for (const lok of Object.keys(zugtypen)) {
    // Skipping before the draw keeps stored numbers stable and uses chance just for new entries.
    if (nummern[lok] !== undefined) continue;
    const nummer = schaetzeFabriknummer(lok, zufall());
    // Without an estimate nothing is stored, so a later call tries that locomotive again.
    if (nummer !== undefined) nummern[lok] = nummer;
  }
}

interface Fabrikschild {
  nummer: number;
  jahr: number;
}

export function fabrikschilder(zustand: MitNummern): Record<string, Fabrikschild> {
  const schilder: Record<string, Fabrikschild> = {};
  for (const [lok, nummer] of Object.entries(zustand.fabrikNummern ?? {})) {
    // Numbers of locomotives no longer in the catalogue are passed over, as their year is unknown.
    if (zugtypen[lok]) schilder[lok] = { nummer, jahr: zugtypen[lok].jahr };
  }
  return schilder;
}
