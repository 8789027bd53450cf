// Wo Depots und Lokstationen stehen dürfen und welche Lok wo zu haben ist.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { alleStaedte, bahnhofSchluesselVon } from "../netz/orte.ts";
import { findePfad } from "../netz/pfade.ts";
import { bahnhoefe, STANDARD_STARTORT } from "../netz/schluessel.ts";
import { SPERREN_BEACHTEN } from "../netz/weltmarken.ts";
import type { Spielzustand } from "../spielzustand.ts";

export const DEPOT_BAUPREIS_EURO = 12000;
export const DEPOTWAGEN_PREIS_EURO = 3500;
export const LOKSTATION_BAUPREIS_EURO = 3000;
export const STATIONSWAGEN_PREIS_EURO = 1000;
export const DEPOT_RABATT = 0.25;

type Depotstand = Pick<Spielzustand, "depots" | "lokstationen" | "gesellschaftsBau">;
type Lokstand = Depotstand &
  Pick<Spielzustand, "lokDepots" | "lokAbgestellt" | "besesseneZugtypen" | "aktuellerZugtypName">;

export function startortVon(zustand: Pick<Spielzustand, "startort"> | null | undefined): string {
  return zustand?.startort ?? STANDARD_STARTORT;
}

export function stehtDaheim(
  zustand: Pick<Spielzustand, "startort" | "zugStehtInBahnhof" | "aktuellerBahnhofName">,
): boolean {
  if (!zustand.zugStehtInBahnhof) return false;
  const ort = zustand.aktuellerBahnhofName;
  return bahnhofSchluesselVon(ort) === startortVon(zustand);
}

/** Ob vom Bahnhof ein offener Weg ins Startdepot führt: Hinter einer eingestürzten Brücke geht es oft nicht mehr heim. */
export function kommtHeim(zustand: Pick<Spielzustand, "startort" | "freischaltungen">, bahnhof: string): boolean {
  // Von dort gesucht: Ein Tal ohne Ausgang ist schnell durchsucht.
  const offen = [...zustand.freischaltungen, SPERREN_BEACHTEN];
  return findePfad(bahnhofSchluesselVon(bahnhof), startortVon(zustand), offen) !== null;
}

export function istDepotOrt(schluessel: string): boolean {
  return bahnhoefe[schluessel]?.art === "gross" && alleStaedte().has(schluessel);
}

let orte: readonly string[] | undefined;
beiDatenwechsel(() => {
  orte = undefined;
});

/** Der Bahnhof fragt fünfmal in der Sekunde danach. */
export function depotOrte(): string[] {
  orte ??= Object.keys(bahnhoefe).filter(istDepotOrt);
  return [...orte];
}

export function hatDepot(zustand: Depotstand, schluessel: string): boolean {
  return zustand.depots.includes(schluessel) || !!zustand.gesellschaftsBau?.depots?.includes(schluessel);
}

export function hatLokstation(zustand: Depotstand, schluessel: string): boolean {
  return !!zustand.lokstationen?.includes(schluessel) || !!zustand.gesellschaftsBau?.lokstationen?.includes(schluessel);
}

function hatLokplatz(zustand: Depotstand, schluessel: string): boolean {
  return hatDepot(zustand, schluessel) || hatLokstation(zustand, schluessel);
}

export function alleDepots(zustand: Depotstand): string[] {
  return [...new Set([...zustand.depots, ...(zustand.gesellschaftsBau?.depots ?? [])])];
}

export function alleLokstationen(zustand: Depotstand): string[] {
  return [...new Set([...(zustand.lokstationen ?? []), ...(zustand.gesellschaftsBau?.lokstationen ?? [])])];
}

/** Orte, an denen noch ein Depot gebaut werden kann, die nächsten zuerst; `laenge` in Metern ab hier. */
export function depotAngebote(
  zustand: Depotstand,
  laenge: ReadonlyMap<string, number>,
): { bahnhof: string; km: number }[] {
  const angebote: { bahnhof: string; km: number }[] = [];
  for (const bahnhof of depotOrte()) {
    const m = laenge.get(bahnhof);
    if (m !== undefined && !hatDepot(zustand, bahnhof)) angebote.push({ bahnhof, km: m / 1000 });
  }
  return angebote.sort((a, b) => a.km - b.km);
}

/** Wo die Lok zu haben ist; eine abgestellte steht auch dort, wo es kein Depot mehr gibt. */
export function lokOrte(zustand: Lokstand, lok: string): string[] {
  const orte = (zustand.lokDepots[lok] ?? []).filter((ort) => hatLokplatz(zustand, ort));
  const abgestellt = zustand.lokAbgestellt[lok];
  if (abgestellt && !orte.includes(abgestellt)) orte.push(abgestellt);
  return orte;
}

export function lokStehtIn(zustand: Lokstand, lok: string, schluessel: string): boolean {
  if (!hatLokplatz(zustand, schluessel)) return false;
  return zustand.lokAbgestellt[lok] === schluessel || !!zustand.lokDepots[lok]?.includes(schluessel);
}

/** Die Lok ist an einem Depot angekommen und von nun an dort zu haben. */
export function merkeLokDepot(zustand: Lokstand, lok: string, schluessel: string): boolean {
  if (!hatLokplatz(zustand, schluessel)) return false;
  let geaendert = false;
  zustand.lokDepots ??= {};
  const orte = zustand.lokDepots[lok] ?? [];
  if (!orte.includes(schluessel)) {
    zustand.lokDepots[lok] = [...orte, schluessel];
    geaendert = true;
  }
  if (zustand.lokAbgestellt?.[lok] !== undefined) {
    delete zustand.lokAbgestellt[lok];
    geaendert = true;
  }
  return geaendert;
}

/** Ein Depot oder eine Lokstation ist weg: Loks, die nirgends sonst Platz haben, bleiben dort abgestellt. */
export function lokAusDepot(zustand: Lokstand, schluessel: string): void {
  if (hatLokplatz(zustand, schluessel)) return;
  for (const lok of zustand.besesseneZugtypen) {
    const orte = zustand.lokDepots[lok];
    if (!orte?.includes(schluessel)) continue;
    const rest = orte.filter((ort) => ort !== schluessel);
    zustand.lokDepots[lok] = rest;
    if (rest.some((ort) => hatLokplatz(zustand, ort))) continue;
    if (lok !== zustand.aktuellerZugtypName) zustand.lokAbgestellt[lok] ??= schluessel;
  }
}

/** Beim Start: der Heimatbahnhof hat immer ein Depot, und jede Lok ist irgendwo zu haben. */
export function richteDepotsEin(zustand: Lokstand & Pick<Spielzustand, "startort" | "depotwagen">): void {
  const daheim = startortVon(zustand);
  zustand.depots = [...new Set([daheim, ...(zustand.depots ?? [])])];
  zustand.lokDepots ??= {};
  zustand.lokAbgestellt ??= {};
  zustand.depotwagen ??= false;
  for (const lok of zustand.besesseneZugtypen) {
    if (!zustand.lokDepots[lok]?.length && !zustand.lokAbgestellt[lok]) zustand.lokDepots[lok] = [daheim];
  }
}
