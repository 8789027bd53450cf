// Der Lokkatalog: ein Datensatz je Baureihe und die kleinen Tabellen, die zu einer Baureihe gehören.

import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";
import type { Abteilangabe } from "../wagen/personenwagen.ts";
import { BAUREIHEN, type Baureihe } from "./baureihen.ts";
import type { Elektroantrieb } from "./elektro.ts";

export interface Sequenzschritt {
  beschreibung: string;
  dauer_s: number;
  /** Dauer mit noch warmer Lok; fehlt sie, gilt `dauer_s`. */
  warm_dauer_s?: number;
}

export interface Lokbremse {
  art: "spindel" | "hebel" | "luft";
  wo: "tender" | "treibraeder" | "beide" | "alle";
  holz?: boolean;
}

export interface Triebwerk {
  zylinder_mm: number;
  hub_mm: number;
  treibrad_mm: number;
  /** Überdruck */
  kesseldruck_bar: number;
  anfahr_beiwert?: number;
  /** "fest": unveränderliche Füllung */
  steuerung?: string;
  /** "drilling": drei Zylinder */
  bauart?: string;
}

interface Lokkessel {
  wasser_kg?: number;
  heizflaeche_m2?: number;
}

interface Lokumbau {
  name: string;
  jahr: number;
  text: string;
  /** ersetzt die genannten Felder des Katalogs als Ganzes */
  werte: Partial<Lokmodell>;
}

export type Fuehrerstand = "keiner" | "schutzwand" | "fenster" | "dach";

export interface Lokmodell {
  name: string;
  gattung: string;
  jahr: number;
  hersteller?: string;
  achsfolge?: string;
  beschreibung: string;
  preis_euro?: number;
  wert_euro?: number;
  einzelstueck?: boolean;
  entdeckt_in?: string;
  auch_in?: string[];
  konzession?: string;
  nur_fuer?: string;
  traktionsleistung_ps: number;
  max_speed_kmh: number;
  rueckwaerts_kmh?: number;
  gewicht_lok_kg: number;
  gewicht_anhaenger_fix_kg: number;
  gewicht_auf_antriebsachsen_kg: number;
  tender_weight_transfer_fraction: number;
  laenge_mit_tender_m: number;
  vorderrad_m?: number;
  fester_achsstand_m?: number;
  hoehe_schwerpunkt_m: number;
  default_trailer_cog_height_m: number;
  luft_cwa_m2?: number;
  kohle_max_kg: number;
  wasser_max_kg: number;
  sandkasten_kg?: number;
  kohle_verbrauch_pro_stunde_kg: number;
  wasser_verbrauch_pro_stunde_kg: number;
  unterhalt_km?: number;
  start_sequenz: Sequenzschritt[];
  stop_sequenz: Sequenzschritt[];
  abkuehlzeit_s: number;
  bremse: Lokbremse;
  bremser_je_wagen?: number;
  gegendruckbremse?: boolean;
  triebwerk?: Triebwerk;
  kessel?: Lokkessel;
  elektro?: Elektroantrieb;
  signal?: string;
  funkenfaenger?: boolean;
  fuehrerstand?: Fuehrerstand;
  abteil?: Abteilangabe;
  keine_wagen?: boolean;
  zahnrad?: boolean;
  zahnrad_kmh?: number;
  zahnrad_uebersetzung?: number;
  zahnradbremse?: boolean;
  wechselrad?: boolean;
  ausruestung?: string[];
  umbau?: Lokumbau;
  /** nur in abgeleiteten Datensätzen: Schneepflug angebaut */
  schneepflug?: boolean;
  /** nur in abgeleiteten Datensätzen: läuft auf dem Zahnrad statt auf den Rädern */
  nurZahnstange?: boolean;
}

export const STANDARD_ZUGTYP = "rocket";

/** Modellkennung -> Datensatz in Katalogfolge. Dasselbe Objekt für immer, sein Inhalt folgt den geladenen Daten. */
export const zugtypen: Readonly<Record<string, Lokmodell>> = Object.create(null);

function uebernimmKatalog(): void {
  const tabelle = zugtypen as Record<string, Lokmodell>;
  for (const id of Object.keys(tabelle)) delete tabelle[id];
  Object.assign(tabelle, spieldaten.zugtypen);
}
uebernimmKatalog();
beiDatenwechsel(uebernimmKatalog);

/** Nie ohne Ergebnis: ein Spielstand mit einer Lok, die es nicht mehr gibt, fährt mit der ersten weiter. */
export function holeZugtypEigenschaften(id: string): Lokmodell {
  const lok = zugtypen[id];
  if (lok) return lok;
  console.warn(`Zugtyp '${id}' nicht gefunden! Verwende '${STANDARD_ZUGTYP}' als Fallback.`);
  return zugtypen[STANDARD_ZUGTYP];
}

/** Jeder n-te Güterwagen trägt einen Bremser. */
export const BREMSER_JE_WAGEN: Readonly<Record<string, number>> = {
  rocket: 3,
  koechlin: 3,
  ec25: 3,
  eb24: 4,
  badviia: 5,
  bayc1: 3,
  sobe33: 2,
  hohenz: 3,
  t3: 3,
  t9e: 2,
  bme1b: 4,
  g71: 4,
  bad_id: 3,
  limmat: 3,
  patentee: 3,
  t2i: 3,
  ixa: 2,
  plmc: 4,
  gbd44: 3,
  uebe33: 1,
  rigih12: 1,
  btbde22: 3,
  stes02: 3,
  czm12: 1,
  jseb24: 4,
  scbed22: 3,
  prs3: 4,
  prs4: 4,
  prt93: 3,
  sax7t: 3,
  prt1: 3,
  ice1: 99,
} satisfies Record<Baureihe, number>;

export const DRUCKLUFT: ReadonlySet<string> = new Set<Baureihe>([
  "ec25",
  "eb24",
  "bme1b",
  "t9e",
  "g71",
  "plmc",
  "gbd44",
  "btbde22",
  "stes02",
  "jseb24",
  "scbed22",
  "prs3",
  "prs4",
  "prt93",
  "ice1",
]);

/** Mündungen der Sandrohre in m, im Rahmen des 3D-Modells (z nach oben). */
export const SANDROHRE: Readonly<Record<string, readonly (readonly [number, number, number])[]>> = {
  badviia: [
    [2.8064, 0.6946, 0.0978],
    [-1.915, 0.6965, 0.0986],
  ],
  btbde22: [
    [2.255, 0.7525, 0.09],
    [-2.215, 0.7525, 0.09],
  ],
  ec25: [
    [4.0029, 0.7179, 0.0687],
    [0.2271, 0.7179, 0.0687],
  ],
  g71: [[2.7652, 0.7121, 0.0497]],
  hohenz: [[1.69, 0.74, 0.17]],
  plmc: [
    [0.3104, 0.7525, 0.0948],
    [-2.6896, 0.7525, 0.0948],
  ],
  prs3: [[0.0765, 0.7606, 0.352]],
  prs4: [[0.2308, 0.7576, 0.3564]],
  stes02: [
    [5.1133, 0.7529, 0.0986],
    [-5.1133, 0.7529, 0.0986],
  ],
  t9e: [
    [3.105, 0.7525, 0.1],
    [-0.955, 0.7525, 0.1],
  ],
} satisfies Partial<Record<Baureihe, readonly (readonly [number, number, number])[]>>;

export interface Lok3dModell {
  name: string;
  /** Ort der glTF-Datei */
  glb: string;
  /** Ort der Stoffliste */
  stoffe: string;
  /** Ort der Farbtafel, falls die Datei keine trägt */
  farbfeld?: string;
}

/** Modellkennung -> Lader; die Dateien selbst holt erst die 3D-Welt. */
export const LOK3D_MODELLE: Readonly<Record<string, () => Promise<Lok3dModell>>> = Object.fromEntries(
  BAUREIHEN.map((name) => [
    name,
    async () => ({ name, glb: `./modelle/lok/${name}.glb`, stoffe: `./modelle/lok/${name}_stoffe.json` }),
  ]),
);

export const hatLok3d = (lok: string): boolean => Object.hasOwn(LOK3D_MODELLE, lok);

const BREMSORT: Readonly<Record<Lokbremse["wo"], string>> = {
  tender: "am Tender",
  treibraeder: "an den Treibrädern",
  beide: "an Lok und Tender",
  alle: "an allen Rädern",
};

export function bremseInWorten({ bremse }: { bremse?: Lokbremse }): string {
  const ort = (bremse && BREMSORT[bremse.wo]) ?? "";
  const gueter = "Güterwagen bremsen nur mit Bremserhaus";
  if (bremse?.art === "luft") return `Druckluft ${ort}, bremst Personenwagen mit; ${gueter}`;
  if (bremse?.art === "hebel") return `Hebel ${ort}${bremse.holz ? ", Holzklötze" : ""}; ${gueter}`;
  return `Spindel ${ort}; ${gueter}`;
}

/** Nummern der Wagen (ab 1 hinter der Lok) mit Bremser, wenn jeder `jeder`-te einen trägt. */
export function bremserPlaetze(wagen: number, jeder = 4): number[] {
  return bremserPlaetzeImZug(wagen, jeder, 0);
}

/** Wie `bremserPlaetze`, doch die ersten `luftgebremst` Wagen bremst schon die Leitung. */
export function bremserPlaetzeImZug(wagen: number, jeder = 4, luftgebremst = 0): number[] {
  const schritt = Math.max(1, Math.round(jeder));
  const plaetze: number[] = [];
  const davor = Math.min(Math.max(0, luftgebremst), Math.max(0, wagen));
  for (let nummer = davor + schritt; nummer <= wagen; nummer += schritt) plaetze.push(nummer);
  return plaetze;
}
