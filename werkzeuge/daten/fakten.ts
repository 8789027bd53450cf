// Liest den Ordner der Faktentabellen: Orte, Strecken, Höhen, Gewässer und Städte, Stand Ende 1903.
import { existsSync, readFileSync } from "node:fs";
import { join, resolve } from "node:path";
import type { Bahnhofsart, Lagepunkt } from "../../src/zug/daten/netzdaten.ts";
import { berichtige } from "./berichtigung.ts";
import { punktBei } from "./erdmass.ts";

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
  /** Höhe aus dem Register der Stationen oder aus den feinen Höhen; am Hang ist ihr wenig zu trauen. */
  gemessen?: { hoehe_m: number; guete: "amtlich" | "eben" | "hang" };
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
  werke?: Faktenwerk[];
}

/** Ein Tunnel oder eine Brücke der amtlichen Listen; die Mitte liegt auf dem Verlauf und übersteht so jede Teilung. */
export interface Faktenwerk {
  art: "tunnel" | "bruecke";
  mitte: Lagepunkt;
  laenge_m: number;
  name?: string;
}

interface Werkzeile {
  von: string;
  nach: string;
  ab_m: number;
  laenge_m: number;
  name?: string;
}

interface Hoehenzeile {
  ort: string;
  hoehe_m: number;
  quelle: "BAV" | "SRTM";
  hang?: boolean;
  abstand_m?: number;
}

export interface Fluss {
  name: string;
  rang: number;
  punkte: Lagepunkt[];
}

interface See {
  name: string;
  ring: Lagepunkt[];
}

interface Stadtfakt {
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
  ordner: string;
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

function trageHoehenEin(orte: readonly Faktenort[], zeilen: readonly Hoehenzeile[]): void {
  const nachOrt = new Map(zeilen.map((zeile) => [zeile.ort, zeile]));
  for (const ort of orte) {
    const zeile = nachOrt.get(ort.key);
    if (!zeile) continue;
    // Liegt die Station weit vom Punkt der Karte, gilt auch ihre amtliche Höhe für eine andere Stelle.
    const guete = zeile.hang || zeile.abstand_m ? "hang" : zeile.quelle === "BAV" ? "amtlich" : "eben";
    ort.gemessen = { hoehe_m: zeile.hoehe_m, guete };
    ort.hoehe_m = zeile.hoehe_m;
  }
}

function trageWerkeEin(strecken: readonly Faktenstrecke[], art: Faktenwerk["art"], zeilen: readonly Werkzeile[]): void {
  const nachPaar = new Map(strecken.map((s) => [`${s.von}|${s.nach}`, s]));
  for (const { von, nach, ab_m, laenge_m, name } of zeilen) {
    const s = nachPaar.get(`${von}|${nach}`);
    if (!s) throw new Error(`Bauwerk ohne Strecke: ${von} – ${nach}`);
    const mitte = punktBei(s.verlauf, (ab_m + laenge_m / 2) / s.laenge_m);
    s.werke = [...(s.werke ?? []), { art, mitte, laenge_m, ...(name ? { name } : {}) }];
  }
}

const TABELLEN = [
  "orte.json",
  "strecken.json",
  "berichtigung-1903.json",
  "bahnhofshoehen.json",
  "tunnel.json",
  "bruecken.json",
  "gewaesser.json",
  "staedte.json",
  "gelaende.json",
  "gelaende.i16",
  "feinhoehen/kacheln.json",
];

function verlangeTabellen(ordner: string): void {
  const fehlende = TABELLEN.filter((name) => !existsSync(join(ordner, name)));
  if (fehlende.length === 0) return;
  throw new Error(
    `In ${ordner} fehlen die Faktentabellen ${fehlende.join(", ")}. Was sie enthalten und woraus sie entstehen, steht in ` +
      "data/QUELLEN.md. Ein neues Wahrzeichen braucht sie nicht: `npm run wahrzeichen -- NAME`.",
  );
}

export function leseFakten(ordner: string): Fakten {
  verlangeTabellen(ordner);
  const json = <T>(name: string): T => JSON.parse(readFileSync(join(ordner, name), "utf8")) as T;
  const roh = readFileSync(join(ordner, "gelaende.i16"));
  const werte = new Int16Array(roh.length / 2);
  for (let i = 0; i < werte.length; i++) werte[i] = roh.readInt16LE(i * 2);
  const gewaesser = json<{ fluesse: Fluss[]; seen: See[] }>("gewaesser.json");
  const orte = json<Faktenort[]>("orte.json");
  const strecken = json<Faktenstrecke[]>("strecken.json");
  trageHoehenEin(orte, json("bahnhofshoehen.json"));
  trageWerkeEin(strecken, "tunnel", json("tunnel.json"));
  trageWerkeEin(strecken, "bruecke", json("bruecken.json"));
  return {
    ordner,
    ...berichtige(orte, strecken, json("berichtigung-1903.json")),
    gelaende: { ...json<Omit<Gelaende, "werte">>("gelaende.json"), werte },
    // Am Oberrhein nennt die Karte den Strom französisch.
    fluesse: gewaesser.fluesse.map((fluss) => (fluss.name === "Rhin" ? { ...fluss, name: "Rhein" } : fluss)),
    seen: gewaesser.seen,
    staedte: json("staedte.json"),
  };
}
