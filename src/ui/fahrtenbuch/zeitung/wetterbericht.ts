// Das Wetter am Mittag in ein paar Städten rund um den Zug.
import { rechneWetter, type Wetter } from "../../../lauf/wetter/wetter.ts";
import type { Lage } from "../../../zug/daten/netzdaten.ts";
import { luftlinieM } from "../../../zug/grund/luftlinie.ts";
import { knoten } from "../../../zug/netz/schluessel.ts";
import { stadtname } from "../stadtnamen.ts";
import { type Ausgabentag, mittagMs } from "./ausgabe.ts";

export interface Ortswetter {
  /** Schlüssel im Netz */
  ort: string;
  name: string;
  /**
   * Zero where the network gives no height for the station.
   */
  hoeheM: number;
  wetter: Wetter;
}

/** Bahnhöfe der Städte, aus denen die Zeitung das Wetter meldet */
export const WETTERSTAEDTE: readonly string[] = [
  "Basel SBB",
  "Zürich HB",
  "Bern",
  "Luzern",
  "St. Gallen",
  "Chur",
  "Göschenen",
  "Lugano",
  "Lausanne",
  "Genève",
  "Freiburg im Breisgau",
  "Straßburg",
  "Karlsruhe",
  "Stuttgart",
  "Ulm",
  "München",
  "Nürnberg",
  "Frankfurt (Main)",
  "Mainz",
  "Cöln",
  "Dortmund",
  "Cassel",
  "Hannover",
  "Bremen",
  "Kiel",
  "Hamburg Klosterthor",
  "Erfurt",
  "Leipzig Bayerischer Bahnhof",
  "Dresden Hauptbahnhof",
  "Berlin Anhalter Bahnhof",
  "Stettin",
  "Posen",
  "Breslau Hauptbahnhof",
  "Danzig Hauptbahnhof",
  "Königsberg i. Pr. Ostbahnhof",
  "Milano Centrale",
];

const STAEDTE = 6;

/**
 * The yields carry nothing and just let the caller pause between towns; the report is the return
 * value. Without a train position the distances are measured from Basel SBB.
 */
export function* baueWetterbericht(tag: Ausgabentag, zug: Lage | null): Generator<void, Ortswetter[]> {
  const mitte = zug ?? knoten["Basel SBB"]?.lage;
  const orte = WETTERSTAEDTE.flatMap((ort) => {
    // The empty object lets an unknown key pass through destructuring; without a lage the town is
    // then left out instead of stopping the report.
    const { lage, hoehe_m: hoeheM = 0 } = knoten[ort] ?? {};
    return lage && mitte ? [{ ort, name: stadtname(ort), lage, hoeheM, weitM: luftlinieM(mitte, lage) }] : [];
  });
  const bericht: Ortswetter[] = [];
  // Nearest first. Sorting in place is harmless here, because flatMap has just made this array and
  // WETTERSTAEDTE keeps its order.
  for (const { ort, name, lage, hoeheM } of orte.sort((a, b) => a.weitM - b.weitM).slice(0, STAEDTE)) {
    yield;
    bericht.push({ ort, name, hoeheM, wetter: rechneWetter(mittagMs(tag), lage, hoeheM) });
  }
  return bericht;
}

/**
 * Swaps the hyphen for a real minus sign after rounding: -3.6 becomes "−4°", while -0.4 rounds to
 * negative zero, which prints as "0°".
 */
export const gradText = ({ temperaturC }: Wetter) => `${Math.round(temperaturC)}°`.replace("-", "−");
