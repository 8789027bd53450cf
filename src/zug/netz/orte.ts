// Welcher Bahnhof mit einem Text gemeint ist und wie viele Menschen an einem Ort wohnen.

import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";
import { bahnhoefe, istBahnhof, namensIndex, neuerSchluessel } from "./schluessel.ts";

export interface Einwohnerdaten {
  /** Ort -> Einwohner */
  schweiz: Record<string, number>;
  uebrige: Record<string, { ort: number }>;
}

const STADT_AB_EINWOHNER = 10000;

/** Zählen als Stadt, wie klein sie auch sind: hier treffen sich die Strecken. */
const EXTRA_STAEDTE: readonly string[] = ["Olten"];

/** Steht anstelle des Namens, solange der Spieler den Bahnhof nicht kennt. */
export const UNBEKANNT = "Unbekannter Bahnhof";

let staedte: ReadonlySet<string> | undefined;
const knotenZuText = new Map<string, string | null>();
let stadtpraefixe: Set<string> | undefined;
let stadtartige: readonly string[] | undefined;

beiDatenwechsel(() => {
  staedte = undefined;
  knotenZuText.clear();
  stadtpraefixe = undefined;
  stadtartige = undefined;
});

function schweizerOrt(ort: string): number | undefined {
  const { einwohner: daten, umlegungen } = spieldaten;
  const halt = umlegungen.halte1903.halte.findLast(({ schluessel, land }) => land === "CH" && schluessel === ort);
  return halt?.einwohner ?? (Object.hasOwn(daten.schweiz, ort) ? daten.schweiz[ort] : undefined);
}

function uebrigerOrt(ort: string): number | undefined {
  const { uebrige } = spieldaten.einwohner;
  return Object.hasOwn(uebrige, ort) ? uebrige[ort].ort : undefined;
}

/** Ein Ort ohne eigenen Eintrag übernimmt den seines früheren Schlüssels. */
export function einwohner(schluessel: string): number {
  const frueher = (istBahnhof(schluessel) && bahnhoefe[schluessel].quelle) || schluessel;
  return schweizerOrt(schluessel) ?? schweizerOrt(frueher) ?? uebrigerOrt(schluessel) ?? uebrigerOrt(frueher) ?? 0;
}

/** Schlüssel aller Bahnhöfe in Städten. */
export function alleStaedte(): ReadonlySet<string> {
  staedte ??= new Set([
    ...Object.keys(bahnhoefe).filter((schluessel) => einwohner(schluessel) >= STADT_AB_EINWOHNER),
    ...EXTRA_STAEDTE,
  ]);
  return staedte;
}

function sucheKnoten(text: string): string | null {
  const heute = neuerSchluessel(text);
  if (istBahnhof(heute)) return heute;
  const klein = text.toLowerCase();
  const index = namensIndex();
  return index.alt.get(klein) ?? index.schluessel.get(klein) ?? index.name.get(klein) ?? index.kurz.get(klein) ?? null;
}

/** Der Bahnhof, den ein Schlüssel, alter Schlüssel, Name oder Kurzname meint. */
export function netzKnoten(text: string | null | undefined): string | null {
  if (!text) return null;
  if (istBahnhof(text)) return text;
  let ergebnis = knotenZuText.get(text);
  if (ergebnis === undefined) knotenZuText.set(text, (ergebnis = sucheKnoten(text)));
  return ergebnis;
}

/** Dasselbe für Texte, die fast immer einen Bahnhof nennen: Unbekanntes bleibt, wie es ist. */
export function bahnhofSchluesselVon(text: string): string {
  return netzKnoten(text) ?? text;
}

/** Ob der Bahnhof in einer Stadt liegt oder so heißt ("Basel St. Johann"). */
export function stadtartig(schluessel: string): boolean {
  if (alleStaedte().has(schluessel)) return true;
  stadtpraefixe ??= new Set([...alleStaedte()].map((stadt) => stadt.replace(/ (SBB|HB)$/, "")));
  for (let stelle = schluessel.indexOf(" "); stelle >= 0; stelle = schluessel.indexOf(" ", stelle + 1)) {
    if (stadtpraefixe.has(schluessel.slice(0, stelle))) return true;
  }
  return false;
}

/** Was der Spieler von Anfang an kennt: alle Städte und die genannten Orte. */
export function bekannteKnoten(orte: Iterable<string>): Set<string> {
  stadtartige ??= Object.keys(bahnhoefe).filter(stadtartig);
  const bekannt = new Set(stadtartige);
  for (const ort of orte) {
    const schluessel = netzKnoten(ort);
    if (schluessel !== null) bekannt.add(schluessel);
  }
  return bekannt;
}
