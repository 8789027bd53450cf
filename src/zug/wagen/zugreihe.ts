// Welche Fahrzeuge der Zug hat, wie sie heißen und in welcher Reihe sie stehen.
import { BAUWAGENARTEN, type Bauwagen, bauwagenEtikett, bauwagenKg } from "../bau/bauwagen.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { istKistengut } from "../waren/waren.ts";
import { BREMSERHAUS } from "./gueterwagen.ts";
import { PERSONENWAGEN_BILD, wagenLast } from "./personenwagen.ts";
import { gewichtVon, ladungKgVon, leergewichtVon } from "./wagenliste.ts";
import { LOK_IM_BILD, plaetzeFuer } from "./wagenmasse.ts";

/** Menge einer Ware in einem Güterwagen, in Einheiten der Ware. */
export interface Wagenposten {
  gut: string;
  menge: number;
}

/**
 * The key w:<nr> stays with its wagon when the list is reordered or the load changes. Passenger
 * and construction wagons have no such number, so their keys can move to another wagon of the same
 * type.
 */
export interface Gueterwagen {
  /** eindeutig im Zug */
  nr: number;
  /** eine der `GUETERWAGEN_ARTEN` */
  art: string;
  bremserhaus: boolean;
  /** höchstens zwei Waren */
  ladung: Wagenposten[];
}

/**
 * Benennt ein Fahrzeug im Zug: "lok", "p:<Art>:<n>", "w:<nr>", "d" oder "b:<Art>:<n>".
 * n zählt die Wagen einer Art ab 1, ist also ein Platz und kein bestimmter Wagen.
 */
export type Reihenschluessel = string;

/**
 * One unit of a crate good counts as one crate.
 */
export interface Kistenladung {
  gut: string;
  kisten: number;
}

/**
 * Leads from a vehicle back to its entry in the state. An index fits the list as it stood when the
 * vehicle was built; ordneZugNeu reorders personenwagen, so fetch the vehicles again afterwards.
 */
export type Fahrzeugquelle =
  | { art: "personen"; index: number }
  | { art: "ladung"; index: number }
  | { art: "depot" }
  | { art: "bau"; index: number };

export interface Zugfahrzeug {
  schluessel: Reihenschluessel;
  /** Bildname des Fahrzeugs */
  gut: string;
  anzahl: 1;
  /**
   * null when no crate good is aboard, never an empty list.
   */
  kisten: Kistenladung[] | null;
  /** fehlt bei der Lok */
  quelle?: Fahrzeugquelle;
  /** Mehrlänge durch ein Bremserhaus */
  mehrM?: number;
  /**
   * Left out for an empty goods wagon and for the other kinds of vehicle.
   */
  posten?: Wagenposten[];
}

export interface Gueterwagenuebersicht {
  nr: number;
  art: string;
  bremserhaus: boolean;
  /** erste Ware oder "" */
  gut: string;
  posten: Wagenposten[];
  kisten: Kistenladung[] | null;
  ladungKg: number;
  gewichtKg: number;
}

/** Was vom Spielzustand über den Zug Auskunft gibt. */
export type Zugbestand = Partial<
  Pick<
    Spielzustand,
    "personenwagen" | "gueterwagen" | "depotwagen" | "depotwagenArt" | "bauwagen" | "zugReihe" | "reisende"
  >
>;

/**
 * Has its place in the row of keys, but zugFahrzeuge yields no vehicle for it; zugReiheMitLok adds
 * one.
 */
export const LOK_SCHLUESSEL = "lok";
export const DEPOTWAGEN = "Depotwagen";
const LEERWAGEN = "Leerwagen";
export const DEPOTWAGEN_KG = 12000;
export const STATIONSWAGEN_KG = 9500;

/**
 * The same answer for a missing, extra, doubled or foreign key, since in each case the row was not
 * made for the present train.
 */
const REIHE_GEAENDERT = "Der Zug hat sich inzwischen geändert";

/**
 * Returns one entry per wagon in the same order, which zugFahrzeuge relies on for its indexes. The
 * posten are copies, so changing them does not alter the wagon's load. With 5 Uhren and 2 Weizen,
 * kisten holds just the Uhren and posten holds both.
 */
export function gueterwagenUebersicht(wagen: readonly Gueterwagen[]): Gueterwagenuebersicht[] {
  return wagen.map((w) => {
    const kisten = w.ladung
      .filter((p) => istKistengut(p.gut))
      .map(({ gut, menge }): Kistenladung => ({ gut, kisten: menge }));
    return {
      nr: w.nr,
      art: w.art,
      bremserhaus: w.bremserhaus,
      gut: w.ladung[0]?.gut ?? "",
      posten: w.ladung.map(({ gut, menge }) => ({ gut, menge })),
      kisten: kisten.length > 0 ? kisten : null,
      ladungKg: ladungKgVon(w),
      gewichtKg: gewichtVon(w),
    };
  });
}

/** Schlüssel für Wagen, die nach Art gezählt werden. */
function gezaehlteSchluessel(vorsatz: "p" | "b", arten: readonly string[]): Reihenschluessel[] {
  // One counter per type, so types in between do not disturb the numbering: kran, mast, kran
  // becomes kran:1, mast:1, kran:2.
  const zahl = new Map<string, number>();
  return arten.map((art) => {
    const n = (zahl.get(art) ?? 0) + 1;
    zahl.set(art, n);
    return `${vorsatz}:${art}:${n}`;
  });
}

/** Alle Fahrzeuge ohne Lok in der Grundreihe: Personen-, Güter-, Depot-, Bauwagen. */
export function zugFahrzeuge(zustand: Zugbestand): Zugfahrzeug[] {
  // Missing lists count as empty, so an empty state yields no vehicles.
  const personenwagen = zustand.personenwagen ?? [];
  const bauwagen = zustand.bauwagen ?? [];
  const fahrzeuge = gezaehlteSchluessel("p", personenwagen).map(
    (schluessel, index): Zugfahrzeug => ({
      schluessel,
      gut: PERSONENWAGEN_BILD(personenwagen[index]),
      anzahl: 1,
      kisten: null,
      quelle: { art: "personen", index },
    }),
  );
  for (const [index, w] of gueterwagenUebersicht(zustand.gueterwagen ?? []).entries()) {
    // An empty wagon has "" as its good, and || turns that into the name Leerwagen:<art>; ?? would
    // let the empty string through.
    const fahrzeug: Zugfahrzeug = {
      schluessel: `w:${w.nr}`,
      gut: w.gut || `${LEERWAGEN}:${w.art}`,
      anzahl: 1,
      kisten: w.kisten,
      quelle: { art: "ladung", index },
    };
    if (w.bremserhaus) fahrzeug.mehrM = BREMSERHAUS.mehrLaengeM;
    if (w.posten.length > 0) fahrzeug.posten = w.posten;
    fahrzeuge.push(fahrzeug);
  }
  if (zustand.depotwagen) {
    fahrzeuge.push({ schluessel: "d", gut: DEPOTWAGEN, anzahl: 1, kisten: null, quelle: { art: "depot" } });
  }
  const bauarten = bauwagen.map((w) => w.art);
  // Keys come back in the order of bauwagen, so the same index finds both the wagon and its key.
  for (const [index, schluessel] of gezaehlteSchluessel("b", bauarten).entries()) {
    const gut = bauwagenEtikett(bauwagen[index]);
    fahrzeuge.push({ schluessel, gut, anzahl: 1, kisten: null, quelle: { art: "bau", index } });
  }
  return fahrzeuge;
}

const istPersonenschluessel = (schluessel: Reihenschluessel): boolean => schluessel.startsWith("p:");

/** Die Plätze der Personenwagen bleiben, ihre Nummern folgen der Liste `personenwagen`. */
function zaehlePersonenwagenNeu(
  reihe: readonly Reihenschluessel[],
  neue: readonly Reihenschluessel[],
): Reihenschluessel[] {
  // Walks through neue once per passenger key, so neue needs at least as many entries as reihe has
  // such keys, or undefined slips in. p:dzug:2, w:4, p:dzug:1 becomes p:dzug:1, w:4, p:dzug:2.
  let i = 0;
  return reihe.map((s) => (istPersonenschluessel(s) ? neue[i++] : s));
}

/**
 * Fits a remembered row to the vehicles that exist now. Wagons may have been bought or sold since
 * it was stored, so it serves as a wish, while the basic row decides what belongs in the train.
 */
function reiheAus(fahrzeuge: readonly Zugfahrzeug[], gemerkt: readonly Reihenschluessel[] = []): Reihenschluessel[] {
  const grundreihe = fahrzeuge.map((f) => f.schluessel);
  if (gemerkt.length === 0) return [LOK_SCHLUESSEL, ...grundreihe];
  const bekannt = new Set([LOK_SCHLUESSEL, ...grundreihe]);
  // The filter drops keys of vanished vehicles, and the set keeps the first place of a doubled
  // one.
  const reihe = new Set(gemerkt.filter((s) => bekannt.has(s)));
  const vollstaendig = [...(reihe.has(LOK_SCHLUESSEL) ? [] : [LOK_SCHLUESSEL]), ...reihe];
  // Vehicles the remembered row does not know go to the end, in basic order.
  vollstaendig.push(...grundreihe.filter((s) => !reihe.has(s)));
  // By now the row holds each basic key once, so the counts match. The wagon type at each place
  // follows personenwagen: with the list zweiachser3, dzug, a remembered p:dzug:1, lok,
  // p:zweiachser3:1 becomes p:zweiachser3:1, lok, p:dzug:1.
  return zaehlePersonenwagenNeu(vollstaendig, grundreihe.filter(istPersonenschluessel));
}

/** Die jetzige Reihe des ganzen Zuges mit der Lok. */
export function zugReiheSchluessel(zustand: Zugbestand): Reihenschluessel[] {
  return reiheAus(zugFahrzeuge(zustand), zustand.zugReihe);
}

/** Stellt den Zug um; gibt null oder den Grund zurück, warum es nicht geht. */
export function ordneZugNeu(zustand: Zugbestand, reihe: readonly Reihenschluessel[]): string | null {
  const jetzt = new Set(zugReiheSchluessel(zustand));
  // Equal length, no duplicates and no unknown key together prove that reihe is a reordering of
  // the present row. Nothing is written before this check, so a refusal changes nothing.
  if (reihe.length !== jetzt.size || new Set(reihe).size !== reihe.length || reihe.some((s) => !jetzt.has(s))) {
    return REIHE_GEAENDERT;
  }
  const alte = zustand.personenwagen ?? [];
  // Must be built from the old list, because the keys in reihe were numbered by it.
  const artJeSchluessel = new Map(gezaehlteSchluessel("p", alte).map((s, i) => [s, alte[i]]));
  // Keys of other vehicles find no type and vanish through the empty array, leaving the passenger
  // types in their new order.
  zustand.personenwagen = reihe.flatMap((s) => artJeSchluessel.get(s) ?? []);
  // The old numbers no longer fit the new list: if p:dzug:2 now stands ahead of p:dzug:1, it
  // becomes number 1.
  const neueReihe = zaehlePersonenwagenNeu(reihe, gezaehlteSchluessel("p", zustand.personenwagen));
  // Has to follow the assignment to personenwagen, since the basic row depends on that list. No
  // remembered row is passed, so this is the plain basic row.
  const grundreihe = reiheAus(zugFahrzeuge(zustand));
  // A train in basic order stores no row, so wagons added later take their basic place instead of
  // joining at the end.
  if (neueReihe.every((s, i) => s === grundreihe[i])) delete zustand.zugReihe;
  else zustand.zugReihe = neueReihe;
  return null;
}

/** Die Fahrzeuge vor und hinter der Lok, jeweils von der Zugspitze her. */
export function teileZugReihe(zustand: Zugbestand): { vorn: Zugfahrzeug[]; hinten: Zugfahrzeug[] } {
  const fahrzeuge = zugFahrzeuge(zustand);
  const jeSchluessel = new Map(fahrzeuge.map((f) => [f.schluessel, f]));
  const reihe = reiheAus(fahrzeuge, zustand.zugReihe);
  // reiheAus puts the locomotive in if it is missing, so indexOf finds it and the slices below
  // split cleanly.
  const lok = reihe.indexOf(LOK_SCHLUESSEL);
  const zuFahrzeugen = (teil: Reihenschluessel[]) => teil.flatMap((s) => jeSchluessel.get(s) ?? []);
  return { vorn: zuFahrzeugen(reihe.slice(0, lok)), hinten: zuFahrzeugen(reihe.slice(lok + 1)) };
}

/**
 * The locomotive's position is lost here; use teileZugReihe where it matters.
 */
export function zugReiheOhneLok(zustand: Zugbestand): Zugfahrzeug[] {
  const { vorn, hinten } = teileZugReihe(zustand);
  return [...vorn, ...hinten];
}

/** Ganze Reihe mit der Lok; beim Kranwagen sagt der Bildname, an welchem Ende der Ausleger arbeitet. */
export function zugReiheMitLok(zustand: Zugbestand): Zugfahrzeug[] {
  const { vorn, hinten } = teileZugReihe(zustand);
  const lok: Zugfahrzeug = { schluessel: LOK_SCHLUESSEL, gut: LOK_IM_BILD, anzahl: 1, kisten: null };
  const reihe = [...vorn, lok, ...hinten];
  // The neighbour is undefined at either end of the train and then counts as no mast wagon.
  const istMastwagen = (f: Zugfahrzeug | undefined) => f?.schluessel.startsWith("b:mast:") ?? false;
  return reihe.map((f, i) => {
    if (!f.schluessel.startsWith("b:kran:")) return f;
    // A mast wagon in front and none behind gives :vorn. Masts on both sides, or none next to the
    // crane, give :hinten.
    const nurVorn = istMastwagen(reihe[i - 1]) && !istMastwagen(reihe[i + 1]);
    // A copy with the longer name; the vehicle from teileZugReihe stays as it was.
    return { ...f, gut: f.gut + (nurVorn ? ":vorn" : ":hinten") };
  });
}

export function wagenZahl(wagen: readonly Gueterwagen[]): number {
  return wagen.length;
}

export function gueterwagenLeerKg(wagen: readonly Gueterwagen[]): number {
  let kg = 0;
  for (const w of wagen) kg += leergewichtVon(w);
  return kg;
}

export function gueterwagenKg(wagen: readonly Gueterwagen[]): number {
  let kg = 0;
  for (const w of wagen) kg += gewichtVon(w);
  return kg;
}

export function depotwagenKg(zustand: Zugbestand): number {
  // Without a depot wagon the weight is 0, even if depotwagenArt is still set.
  if (!zustand.depotwagen) return 0;
  return zustand.depotwagenArt === "station" ? STATIONSWAGEN_KG : DEPOTWAGEN_KG;
}

/** Alle Fahrzeuge außer Lok und Güterwagen. */
export function uebrigeWagenZahl(zustand: Zugbestand): number {
  return (zustand.depotwagen ? 1 : 0) + (zustand.personenwagen?.length ?? 0) + (zustand.bauwagen?.length ?? 0);
}

/**
 * The caller chooses the weight per wagon, so loaded and empty sums share this loop. A missing
 * list weighs 0.
 */
function summeKg(bauwagen: readonly Bauwagen[] | undefined, kgVon: (w: Bauwagen) => number): number {
  let kg = 0;
  for (const w of bauwagen ?? []) kg += kgVon(w);
  return kg;
}

export function uebrigeWagenKg(zustand: Zugbestand): number {
  // Groups are added up first, because wagenLast takes the travellers of the whole train as one
  // number.
  let reisende = 0;
  for (const gruppe of zustand.reisende ?? []) reisende += gruppe.anzahl;
  const personenKg = wagenLast(zustand.personenwagen ?? [], reisende).kg;
  return depotwagenKg(zustand) + personenKg + summeKg(zustand.bauwagen, bauwagenKg);
}

/**
 * Counterpart to uebrigeWagenKg with no travellers and the bare weight of the construction wagons.
 * The depot wagon weighs the same in both.
 */
export function uebrigeWagenLeerKg(zustand: Zugbestand): number {
  const personenKg = wagenLast(zustand.personenwagen ?? [], 0).kg;
  return depotwagenKg(zustand) + personenKg + summeKg(zustand.bauwagen, (w) => BAUWAGENARTEN[w.art].leerKg);
}

/** Bahnsteigplätze der übrigen Wagen; `zusaetzlich` sind Personenwagen, die angehängt werden sollen. */
export function uebrigeWagenPlaetze(zustand: Zugbestand, zusaetzlich: readonly string[] = []): number {
  // The names go into one call because places are reckoned over the joint length: the depot wagon,
  // a dzug and a zweiachser3 together need 6.
  return plaetzeFuer([
    ...(zustand.depotwagen ? [DEPOTWAGEN] : []),
    ...[...(zustand.personenwagen ?? []), ...zusaetzlich].map(PERSONENWAGEN_BILD),
    ...(zustand.bauwagen ?? []).map(bauwagenEtikett),
  ]);
}
