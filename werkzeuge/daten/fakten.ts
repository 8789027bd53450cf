// Liest den Ordner der Faktentabellen: Orte, Strecken, Höhen, Gewässer und Städte, Stand Ende 1903.
import { readFileSync } from "node:fs";
import { join, resolve } from "node:path";
import type { Bahnhofsart, Lagepunkt } from "../../src/zug/daten/netzdaten";
import { berichtige } from "./berichtigung";

export interface Faktenort {
  key: string;
  name: string;
  lon: number;
  lat: number;
  land: "CH" | "DE" | "IT";
  reichsland?: boolean;
  region: string;
  art: Bahnhofsart;
  hoehe_m: number;
  eroeffnet: number;
  auch?: string[];
  verlad?: boolean;
  /** Schlüssel, unter dem Tafeln und alte Listen den Ort noch nennen. */
  quelle?: string;
  zusammengelegt?: string[];
}

export interface Faktenstrecke {
  von: string;
  nach: string;
  linie: string;
  nummer: string;
  bahn: string;
  eroeffnet: number;
  laenge_m: number;
  spur: number;
  verlauf: Lagepunkt[];
}

export interface Fluss {
  name: string;
  rang: number;
  punkte: Lagepunkt[];
}

export interface See {
  name: string;
  ring: Lagepunkt[];
}

export interface Stadtfakt {
  name: string;
  lon: number;
  lat: number;
  bevoelkerung?: number;
  klasse: "klein" | "mittel" | "gross" | "millionen";
  umriss?: Lagepunkt[][];
  ort?: string;
}

export interface Gelaende {
  west: number;
  nord: number;
  schritt: number;
  breite: number;
  hoehe: number;
  werte: Int16Array;
}

export interface Fakten {
  orte: Faktenort[];
  strecken: Faktenstrecke[];
  gelaende: Gelaende;
  fluesse: Fluss[];
  seen: See[];
  staedte: Stadtfakt[];
}

/** Ordner der Faktentabellen: erstes Wort der Zeile, sonst FAKTEN, sonst `fakten` im Projekt. */
export function faktenordner(): string {
  const ordner = process.argv.slice(2).find((wort) => !wort.startsWith("-"));
  return resolve(ordner ?? process.env["FAKTEN"] ?? "fakten");
}

export function leseFakten(ordner: string): Fakten {
  const json = <T>(name: string): T => JSON.parse(readFileSync(join(ordner, name), "utf8")) as T;
  const roh = readFileSync(join(ordner, "gelaende.i16"));
  const werte = new Int16Array(roh.length / 2);
  for (let i = 0; i < werte.length; i++) werte[i] = roh.readInt16LE(i * 2);
  const gewaesser = json<{ fluesse: Fluss[]; seen: See[] }>("gewaesser.json");
  return {
    ...berichtige(json<Faktenort[]>("orte.json"), json<Faktenstrecke[]>("strecken.json")),
    gelaende: { ...json<Omit<Gelaende, "werte">>("gelaende.json"), werte },
    fluesse: gewaesser.fluesse,
    seen: gewaesser.seen,
    staedte: json("staedte.json"),
  };
}
