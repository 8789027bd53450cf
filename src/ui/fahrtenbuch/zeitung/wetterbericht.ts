// Das Wetter am Mittag in ein paar Städten rund um den Zug.
import { rechneWetter, type Wetter } from "../../../lauf/wetter/wetter";
import type { Lage } from "../../../zug/daten/netzdaten";
import { luftlinieM } from "../../../zug/grund/luftlinie";
import { knoten } from "../../../zug/netz/schluessel";
import { type Ausgabentag, mittagMs } from "./ausgabe";

export interface Ortswetter {
  /** Schlüssel im Netz */
  ort: string;
  name: string;
  hoeheM: number;
  wetter: Wetter;
}

/** Schlüssel -> Name in der Zeitung, wo beide verschieden sind. */
export const WETTERSTAEDTE: Readonly<Record<string, string>> = {
  "Basel SBB": "Basel",
  "Zürich HB": "Zürich",
  Bern: "Bern",
  Luzern: "Luzern",
  "St. Gallen": "St. Gallen",
  Chur: "Chur",
  Göschenen: "Göschenen",
  Lugano: "Lugano",
  Lausanne: "Lausanne",
  Genève: "Genf",
  "Freiburg im Breisgau": "Freiburg",
  Straßburg: "Straßburg",
  Karlsruhe: "Karlsruhe",
  Stuttgart: "Stuttgart",
  Ulm: "Ulm",
  München: "München",
  Nürnberg: "Nürnberg",
  "Frankfurt (Main)": "Frankfurt",
  Mainz: "Mainz",
  Cöln: "Cöln",
  Dortmund: "Dortmund",
  Cassel: "Cassel",
  Hannover: "Hannover",
  Bremen: "Bremen",
  Kiel: "Kiel",
  "Hamburg Klosterthor": "Hamburg",
  Erfurt: "Erfurt",
  "Leipzig Bayerischer Bahnhof": "Leipzig",
  "Dresden Hauptbahnhof": "Dresden",
  "Berlin Anhalter Bahnhof": "Berlin",
  Stettin: "Stettin",
  Posen: "Posen",
  "Breslau Hauptbahnhof": "Breslau",
  "Danzig Hauptbahnhof": "Danzig",
  "Königsberg i. Pr. Ostbahnhof": "Königsberg",
  "Milano Centrale": "Mailand",
};

const STAEDTE = 6;

export function baueWetterbericht(tag: Ausgabentag, zug: Lage | null): Ortswetter[] {
  const mitte = zug ?? knoten["Basel SBB"]?.lage;
  const orte = Object.entries(WETTERSTAEDTE).flatMap(([ort, name]) => {
    const { lage, hoehe_m: hoeheM = 0 } = knoten[ort] ?? {};
    return lage && mitte ? [{ ort, name, lage, hoeheM, weitM: luftlinieM(mitte, lage) }] : [];
  });
  return orte
    .sort((a, b) => a.weitM - b.weitM)
    .slice(0, STAEDTE)
    .map(({ ort, name, lage, hoeheM }) => ({ ort, name, hoeheM, wetter: rechneWetter(mittagMs(tag), lage, hoeheM) }));
}

export const gradText = ({ temperaturC }: Wetter) => `${Math.round(temperaturC)}°`.replace("-", "−");
