// Was der Spieler schon geleistet hat, so gezählt, wie es die Bedingungen der Konzessionen brauchen.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { nachNamen } from "../grund/namensfolge.ts";
import { abschnitte } from "../netz/netz.ts";
import { alleStaedte, bahnhofSchluesselVon } from "../netz/orte.ts";
import { bahnhoefe, bahnhofsName } from "../netz/schluessel.ts";
import type { Spielzustand } from "../spielzustand.ts";

/**
 * Both lists are derived from the network and built on first use; undefined means not built yet.
 * They must be dropped when the data changes, or stations of the previous network would still
 * count.
 */
let jeKanton: Map<string, string[]> | undefined;
let zechenliste: string[] | undefined;
beiDatenwechsel(() => {
  jeKanton = undefined;
  zechenliste = undefined;
});

function ordneNachKanton(): Map<string, string[]> {
  // Wer nur an Zahnradbahnen liegt, ist mit den meisten Loks nicht zu erreichen.
  const ohneZahnstange = new Set<string>();
  for (const { von, nach, zahnstange } of abschnitte) {
    // One section without a rack is enough to make both its ends count. An empty rack list is the
    // same as none.
    if (!zahnstange?.length) ohneZahnstange.add(von).add(nach);
  }
  const kantone = new Map<string, string[]>();
  for (const [schluessel, { land, region, halt }] of Object.entries(bahnhoefe)) {
    // Only an explicit false rules out a station; a missing halt counts as a stop. Stations
    // without any section drop out too, as they never enter the set.
    if (land !== "CH" || !region || halt === false || !ohneZahnstange.has(schluessel)) continue;
    const liste = kantone.get(region);
    if (liste) liste.push(schluessel);
    else kantone.set(region, [schluessel]);
  }
  return kantone;
}

/**
 * Hands out the cached list itself, hence readonly. A canton without stations gives an empty list.
 */
export function listeKantonsBahnhoefe(kanton: string): readonly string[] {
  jeKanton ??= ordneNachKanton();
  return jeKanton.get(kanton) ?? [];
}

export function listeBesuchteImKanton(zustand: Pick<Spielzustand, "besuchteBahnhoefe">, kanton: string): string[] {
  // Visited names are turned into network keys first, so different spellings match and repeated
  // visits count once.
  const besucht = new Set(zustand.besuchteBahnhoefe.map(bahnhofSchluesselVon));
  return listeKantonsBahnhoefe(kanton).filter((ort) => besucht.has(ort));
}

type MitStatistik = Partial<Pick<Spielzustand, "statistik">>;

export function holeGeliefertTonnenImKanton(zustand: MitStatistik, kanton: string): number {
  const imKanton = new Set(listeKantonsBahnhoefe(kanton));
  let kg = 0;
  for (const [ort, menge] of Object.entries(zustand.statistik?.geliefertKgJeOrt ?? {})) {
    // Kilograms are added up across spellings and converted to tonnes only at the end.
    if (imKanton.has(bahnhofSchluesselVon(ort))) kg += menge;
  }
  return kg / 1000;
}

export function holeGeliefertKg(zustand: MitStatistik, gut: string): number {
  // Looks up this exact key, so related goods are not included.
  return zustand.statistik?.geliefertKgJeGut[gut] ?? 0;
}

export function holeBefoerderteReisende(zustand: MitStatistik): number {
  return zustand.statistik?.reisende ?? 0;
}

/** Name der nächsten Stadt. */
export function findeNachbarort(bahnhof: string): string | null {
  const lage = bahnhoefe[bahnhof]?.lage;
  if (!lage) return null;
  let naechste: string | null = null;
  let kuerzeste = Number.POSITIVE_INFINITY;
  for (const stadt of alleStaedte()) {
    const dort = bahnhoefe[stadt]?.lage;
    if (stadt === bahnhof || !dort) continue;
    // Degrees of longitude are narrower than degrees of latitude away from the equator, hence the
    // factor. The result only serves for comparison: with the test data, Zollverein is about 0.035
    // from Essen and 0.113 from Bochum.
    const weit = Math.hypot(0.63 * (dort.laenge - lage.laenge), dort.breite - lage.breite);
    if (weit < kuerzeste) {
      kuerzeste = weit;
      naechste = stadt;
    }
  }
  return naechste && bahnhofsName(naechste);
}

/** Alle Zechen, nach ihrer nächsten Stadt geordnet. */
export function zechen(): readonly string[] {
  if (zechenliste) return zechenliste;
  // Sorting by city and then by name gives a fixed order that does not depend on the data file.
  zechenliste = Object.keys(bahnhoefe)
    .filter((ort) => ort.startsWith("Zeche "))
    .map((ort) => ({ ort, stadt: findeNachbarort(ort) ?? "" }))
    .sort((a, b) => nachNamen(a.stadt, b.stadt) || nachNamen(a.ort, b.ort))
    .map(({ ort }) => ort);
  return zechenliste;
}

type MitFahrten = Pick<Spielzustand, "bedienteBahnhoefe">;

export function zaehleBedienteZechen({ bedienteBahnhoefe }: MitFahrten): number {
  // The prefix is lower case here, unlike the network keys searched in zechen.
  return Object.entries(bedienteBahnhoefe).filter(([ort, zahl]) => zahl > 0 && ort.startsWith("zeche ")).length;
}

/** Fahrten, die an diesem Bahnhof endeten, über alle Schreibweisen seines Namens. */
export function zaehleBedienungen({ bedienteBahnhoefe }: MitFahrten, bahnhof: string): number {
  // Both sides go through the same conversion; comparing raw names would miss trips stored under
  // another spelling.
  const gesucht = bahnhofSchluesselVon(bahnhof);
  let zahl = 0;
  for (const [ort, fahrten] of Object.entries(bedienteBahnhoefe))
    if (bahnhofSchluesselVon(ort) === gesucht) zahl += fahrten;
  return zahl;
}
