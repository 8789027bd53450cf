// Farbmodelle der Loks: ab wann es eines gibt, was es kostet und wie vertraut die Mannschaft mit einer Lok ist.

import type { Spielzustand } from "../spielzustand.ts";
import { FARBMODELLE, type Farbmodell, GRUNDFARBEN } from "./farbtabelle.ts";
import { holeZugtypEigenschaften } from "./lokModelle.ts";

/** Fahrstunden, nach denen das n-te Farbmodell frei wird */
export const MEISTER_STUNDEN: readonly number[] = [5, 15, 35, 75, 150];
/**
 * Hours are counted at this part of top speed, so a fast locomotive needs more kilometres for the
 * same threshold.
 */
const MEISTER_TEMPO_ANTEIL = 2 / 3;
/**
 * Scale of the logarithm: a smaller value makes familiarity rise more steeply at the start. The
 * factor below is derived from it and keeps the 2000-hour point in place.
 */
const VERTRAUT_STUNDEN = 25;
/** 0,35 nach 2000 Stunden */
const VERTRAUT_FAKTOR = 0.35 / Math.log(1 + 2000 / VERTRAUT_STUNDEN);
const VERTRAUT_HOECHSTENS = 0.9;

/**
 * Kennungen früherer Ausgaben, älteste zuerst, an den Stellen der heutigen Liste: damit behält ein alter Spielstand
 * seine Farben, wenn eine Kennung sich ändert.
 */
const ALTE_FARBMODELL_IDS: readonly Readonly<Record<string, readonly string[]>>[] = [];

/**
 * A table entry joined with what the saved game says about it. `frei` comes from distance and
 * `gekauft` from purchases; neither implies the other.
 */
export interface Farbmodellangebot extends Farbmodell {
  abKm: number;
  frei: boolean;
  preisEuro: number;
  gekauft: boolean;
}

/**
 * The own-key check is needed because the table is typed with plain string keys. A series without
 * schemes, such as ice1, gets an empty list, which callers can map and search without a special
 * case.
 */
function farbmodelleVon(lok: string): readonly Farbmodell[] {
  return Object.hasOwn(FARBMODELLE, lok) ? FARBMODELLE[lok] : [];
}

/** Reisetempo der Lok */
export function meisterTempoKmh(lok: string): number {
  return holeZugtypEigenschaften(lok).max_speed_kmh * MEISTER_TEMPO_ANTEIL;
}

export function freischaltKm(lok: string): number[] {
  const tempo = meisterTempoKmh(lok);
  // Rounded to 10 km: 5 hours at 66.7 km/h give 333, shown and tested as 330.
  return MEISTER_STUNDEN.map((stunden) => Math.round((stunden * tempo) / 10) * 10);
}

export function lokKm(zustand: Pick<Spielzustand, "lokStreckeM">, lok: string): number {
  // The saved game counts metres; a locomotive that has not run yet counts as 0.
  return (zustand.lokStreckeM?.[lok] ?? 0) / 1000;
}

export function zaehleFreieFarbmodelle(zustand: Pick<Spielzustand, "lokStreckeM">, lok: string): number {
  const km = lokKm(zustand, lok);
  return freischaltKm(lok).filter((abKm) => km >= abKm).length;
}

/**
 * Grows with the logarithm of the hours and so flattens out: for rocket 6000 km are 150 hours and
 * give 0.155, 2000 hours give 0.35.
 */
export function rechneVertrautheit(km: number, lok: string): number {
  const stunden = Math.max(0, km) / meisterTempoKmh(lok);
  return Math.min(VERTRAUT_HOECHSTENS, VERTRAUT_FAKTOR * Math.log(1 + stunden / VERTRAUT_STUNDEN));
}

/** Um diesen Anteil schont die Mannschaft die Lok. */
export function holeLokVertrautheit(zustand: Pick<Spielzustand, "lokStreckeM">, lok: string): number {
  return rechneVertrautheit(lokKm(zustand, lok), lok);
}

export function farbmodellPreis(lok: string, stelle: number): number {
  const { preis_euro = 0, wert_euro = 0 } = holeZugtypEigenschaften(lok);
  const modelle = farbmodelleVon(lok);
  const letzte = modelle.length - 1;
  // The last place costs the full price, the one before it half if it has a gloss, the others a
  // tenth. The gloss is read after the position matches, so an index outside the list does not
  // reach it.
  const anteil = stelle === letzte ? 1 : stelle === letzte - 1 && modelle[stelle].glanz ? 0.5 : 0.1;
  // A locomotive without a price is charged by its value; the result is rounded to 10 euros.
  return Math.round(((preis_euro > 0 ? preis_euro : wert_euro) * anteil) / 10) * 10;
}

type MitFarben = Pick<Spielzustand, "lokStreckeM" | "lokFarbmodell" | "lokFarbenGekauft">;

export function listeLokFarbmodelle(zustand: MitFarben, lok: string): Farbmodellangebot[] {
  const km = lokKm(zustand, lok);
  const ab = freischaltKm(lok);
  const gekauft = zustand.lokFarbenGekauft?.[lok] ?? [];
  // Index `stelle` ties each entry to its threshold and price, so the map must run over the
  // unfiltered list.
  return farbmodelleVon(lok).map((modell, stelle) => ({
    ...modell,
    abKm: ab[stelle],
    frei: km >= ab[stelle],
    preisEuro: farbmodellPreis(lok, stelle),
    gekauft: gekauft.includes(modell.id),
  }));
}

/** Das gewählte Farbmodell; null heißt Grundfarbe. */
export function holeLokFarbmodell(zustand: MitFarben, lok: string): Farbmodellangebot | null {
  const gewaehlt = zustand.lokFarbmodell?.[lok];
  if (!gewaehlt) return null;
  // A choice that was not bought, or whose id has left the table, falls back to the base colour.
  return listeLokFarbmodelle(zustand, lok).find((modell) => modell.id === gewaehlt && modell.gekauft) ?? null;
}

/** Heutige Kennung zu einer gespeicherten, auch aus früheren Ausgaben */
export function loeseFarbmodellId(lok: string, id: string): string | null {
  const heutige = farbmodelleVon(lok);
  // Today's ids come first, so an id still in use is never redirected by an older list.
  if (heutige.some((modell) => modell.id === id)) return id;
  // Newest list first. The copy is needed because `reverse` would turn the shared constant around
  // in place. While that constant is empty, an unknown id goes straight to null.
  for (const tabelle of [...ALTE_FARBMODELL_IDS].reverse()) {
    const stelle = Object.hasOwn(tabelle, lok) ? tabelle[lok].indexOf(id) : -1;
    // Old and current lists share positions, so the place found in the old one names today's id.
    if (stelle >= 0) return heutige[stelle]?.id ?? null;
  }
  return null;
}

/** Blankes Metall der Paradestücke */
export const BLANK = { messing: "#dcb655", kupfer: "#c27445", stahl: "#d5dade", russisch: "#5f6b79" } as const;

export function grundfarbeVon(lok: string): string {
  return Object.hasOwn(GRUNDFARBEN, lok) ? GRUNDFARBEN[lok] : "#888";
}

/** CSS-Hintergrund des Farbmusters, oberste Schicht zuerst */
export function farbmusterHintergrund(modell: Partial<Farbmodell>, ersatzfarbe: string): string {
  // CSS paints the first layer on top, so the order of the pushes below is the order from top to
  // bottom.
  const schichten: string[] = [];
  if (modell.glanz) {
    schichten.push("linear-gradient(135deg, #fff0 30%, #ffffff73 42%, #fff0 54%)");
  }
  // Both stops at 68% make a hard edge, with bare metal in one corner.
  if (modell.blank) schichten.push(`linear-gradient(135deg, #0000 68%, ${BLANK[modell.blank]} 68%)`);
  if (modell.russisch) schichten.push(`linear-gradient(180deg, ${BLANK.russisch} 50%, #0000 50%)`);
  const farbe = modell.farbe ?? ersatzfarbe;
  // The same colour at both ends gives an even fill. It must be pushed last, or it would cover the
  // other layers.
  schichten.push(`linear-gradient(${farbe}, ${farbe})`);
  return schichten.join(", ");
}
