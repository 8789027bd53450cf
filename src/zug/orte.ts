// Welcher Bahnhof mit einem Text gemeint ist und wie viele Menschen an einem Ort wohnen.
import { bahnhoefe, istBahnhof, namensIndex, neuerSchluessel } from "./schluessel";
import { beiDatenwechsel, spieldaten } from "./spieldaten";

export interface Einwohnerdaten {
  /** Ort -> Einwohner */
  schweiz: Record<string, number>;
  uebrige: Record<string, { ort: number }>;
}

export const STADT_AB_EINWOHNER = 10000;

/** Zählen als Stadt, wie klein sie auch sind: hier treffen sich die Strecken. */
export const EXTRA_STAEDTE: readonly string[] = ["Olten"];

/** Steht anstelle des Namens, solange der Spieler den Bahnhof nicht kennt. */
export const UNBEKANNT = "Unbekannter Bahnhof";

export let SCHWEIZER_ORTE: Readonly<Record<string, number>> = {};
export let UEBRIGE_ORTE: Readonly<Record<string, { ort: number }>> = {};
/** Schlüssel aller Bahnhöfe in Städten. */
export let STAEDTE: ReadonlySet<string> = new Set();

const knotenZuText = new Map<string, string | null>();
let stadtpraefixe: Set<string> | undefined;
let stadtartige: readonly string[] | undefined;

/** Ein Ort ohne eigenen Eintrag übernimmt den seines früheren Schlüssels. */
function ergaenzeQuellen<T>(tabelle: Record<string, T>): Record<string, T> {
  for (const [schluessel, ort] of Object.entries(bahnhoefe)) {
    if (!ort.quelle || Object.hasOwn(tabelle, schluessel) || !Object.hasOwn(tabelle, ort.quelle)) continue;
    tabelle[schluessel] = tabelle[ort.quelle];
  }
  return tabelle;
}

function baueOrte(): void {
  const { einwohner: daten, umlegungen } = spieldaten;
  const schweiz = { ...daten.schweiz };
  for (const halt of umlegungen.halte1903.halte) {
    if (halt.land === "CH") schweiz[halt.schluessel] = halt.einwohner;
  }
  SCHWEIZER_ORTE = ergaenzeQuellen(schweiz);
  UEBRIGE_ORTE = ergaenzeQuellen({ ...daten.uebrige });
  STAEDTE = new Set([
    ...Object.keys(bahnhoefe).filter((schluessel) => einwohner(schluessel) >= STADT_AB_EINWOHNER),
    ...EXTRA_STAEDTE,
  ]);
  knotenZuText.clear();
  stadtpraefixe = undefined;
  stadtartige = undefined;
}

export function einwohner(schluessel: string): number {
  if (Object.hasOwn(SCHWEIZER_ORTE, schluessel)) return SCHWEIZER_ORTE[schluessel];
  return Object.hasOwn(UEBRIGE_ORTE, schluessel) ? UEBRIGE_ORTE[schluessel].ort : 0;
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

/** Ob der Bahnhof in einer Stadt liegt oder so heißt ("Basel St. Johann"). */
export function stadtartig(schluessel: string): boolean {
  if (STAEDTE.has(schluessel)) return true;
  stadtpraefixe ??= new Set([...STAEDTE].map((stadt) => stadt.replace(/ (SBB|HB)$/, "")));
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

baueOrte();
beiDatenwechsel(baueOrte);
