// Die Gegend um eine Fahrt: Streckenfenster, Abbildung in die Ebene, Gelände, Wasser und Orte.
// Jeder Faden (Seite, Worker) lädt seine eigene; aus demselben Schlüssel entsteht überall dieselbe.
import { ladeNetzdaten } from "../../zug/daten/datenlader.ts";
import type { Brueckenzeichnung, Lagepunkt, Landschaftsart } from "../../zug/daten/netzdaten.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { entpacke } from "../../zug/grund/entpacken.ts";
import type { Einfahrsignal } from "../../zug/strecke/signale.ts";
import { zeigeNeubauten } from "../gleis/netzindex.ts";
import { erzeugeKlassenspeicher } from "../land/klassenspeicher.ts";
import type { Strassenzug } from "../strassen/strassenzug.ts";
import { type Felswand, felshoehe, felswaendeIn } from "./felswaende.ts";
import { leseGegendschluessel } from "./gegendschluessel.ts";
import { Gelaende, type Kachelleser, type Kachelverzeichnis, leseKachelAusNetz } from "./gelaendekacheln.ts";
import { type Abbildung, erzeugeAbbildung, erzeugeLageversatz } from "./projektion.ts";
import { baueStreckenfenster, type Streckenfenster } from "./streckenfenster.ts";

/** So weit um die Strecke ist die ferne Höhe von Anfang an da. */
const FERNSICHT_M = 60_000;

export interface Gegendbauwerk extends Brueckenzeichnung {
  art: "bruecke" | "tunnel" | "galerie" | "uebergang";
  /** Meter ab Anfang des Abschnitts; bei Tunneln und Galerien das Ende in Fahrtrichtung */
  bei_m: number;
  laenge_m?: number;
  ueber?: "wasser" | "tal" | "bahn";
  groesse?: "gross" | "klein";
  name?: string;
  gestein?: string;
}

/** Ein Abschnitt der Kette im Streckenfenster; alle Meter zählen ab seinem Anfang. */
export interface Gegendabschnitt {
  laenge: number;
  steigungen: [vonM: number, bisM: number, promille: number][];
  zahn: [vonM: number, bisM: number][];
  /** kleinster Halbmesser, höchstens 1000 */
  bogen: number;
  landschaft: [vonM: number, bisM: number, art: Landschaftsart, hang: string][];
  einzelstuecke: [beiM: number, was: string][];
  bauwerke: Gegendbauwerk[];
}

/** Ein Netzstück der Fahrt in Fahrtrichtung. */
export interface Gegendteil {
  /** Schlüssel, unter dem der Verlauf liegt */
  key: string;
  rueck: boolean;
  vonM: number;
  bisM: number;
}

export interface Wasserlauf {
  p: [x: number, z: number][];
  /** Breite in m */
  b: number;
  /** "river" ab 20 m Breite */
  art: "river" | "canal";
  kanal: boolean;
}

export interface Seeangabe {
  km2: number;
  meer: boolean;
}

/** Ortsklasse: 0 Stadt bis 3 Weiler; Einwohner 0, wenn unbekannt. */
export type Ort3d = [x: number, z: number, klasse: 0 | 1 | 2 | 3, einwohner: number];

interface Gegendbahnhof {
  art: string;
  land: string;
  verlad: boolean;
}

/** Landklassen in Blöcken von 2000 m: 40 Zeilen zu 40 Zellen, ein Byte je 50 m. */
export interface Klassenspeicher {
  /** Landklasse der Zelle am leicht verschobenen Punkt, damit Grenzen nicht im Raster liegen */
  klasse(x: number, z: number): number;
  /** ohne Verschiebung; 255, wo der Block fehlt */
  klasseRoh(x: number, z: number): number;
  klassenBlock(bi: number, bj: number): Uint8Array | undefined;
  setzeKlassenBlock(bi: number, bj: number, raster: Uint8Array): void;
  vergissKlassenBlock(bi: number, bj: number): void;
  /** Wer fehlende Blöcke rechnen kann, meldet sich hier an */
  klassenNachBedarf(rechne: (bi: number, bj: number) => Uint8Array): void;
}

export interface Gegend extends Abbildung, Klassenspeicher {
  /** Knoten des Streckenfensters in Fahrtrichtung */
  kette: string[];
  verlauf?: Record<string, Lagepunkt[]>;
  strecke: Gegendabschnitt[];
  teile?: Gegendteil[];
  nullpunkt?: Lagepunkt;
  halteM?: number[];
  anfangM?: number;
  hoeheAnfang?: number;
  geradeVorM?: number;
  geradeNachM?: number;
  regionen: string[];
  breiteM?: number;
  tiefeM?: number;
  bahnhoefe?: Record<string, Gegendbahnhof>;
  land?: string;
  signale: Einfahrsignal[];

  felswaende?: readonly Felswand[];

  /** Natürliche Höhe in m, Seen und Felswände eingeschlossen */
  hoehe(x: number, z: number): number;
  hoeheDa(x: number, z: number): boolean;
  /** Dichte 0 bis 3, 255 ohne Raster */
  wald(x: number, z: number): number;
  /** Ob hier Fichte und Tanne den Wald bilden, was immer Höhe und Region sagen: Schwarzwald, Harz, Erzgebirge */
  nadelwald?(x: number, z: number): boolean;
  wasser(x: number, z: number): number;
  seeBei(x: number, z: number): Seeangabe | null;
  /** Meter bis zum nächsten Seeufer (im See negativ) und dessen Spiegel; null fern jeden Sees */
  uferBei(x: number, z: number): { abstand: number; spiegel: number } | null;
  /** Für den Blick in die Ferne: grobe Höhe und Wasseranteil (0 bis 1), ohne Kacheln zu laden */
  fernHoehe(x: number, z: number): number;
  fernWasser(x: number, z: number): number;

  /** Wachsen, während Kacheln laden; `stand.version` steigt dann */
  fluesse: Wasserlauf[];
  orte: Ort3d[];
  strassen: Strassenzug[];
  stand: { version: number };
  /** Fertig, wenn jede Kachel über dem Rechteck geladen ist */
  vorbereiten(x0: number, z0: number, x1: number, z1: number): Promise<void>;
}

/** Verzeichnis der Kacheln; alle Gegenden eines Fadens teilen es. */
let verzeichnis: Promise<Kachelverzeichnis> | undefined;

function ladeVerzeichnis(leser: Kachelleser): Promise<Kachelverzeichnis> {
  verzeichnis ??= leser("gelaende.json")
    .then(entpacke)
    .then((bytes) => JSON.parse(new TextDecoder().decode(bytes)) as Kachelverzeichnis)
    .catch((fehler: unknown) => {
      verzeichnis = undefined;
      throw fehler;
    });
  return verzeichnis;
}

/**
 * Lädt die Gegend zu einem Schlüssel, siehe `gegendSchluessel`. Das Netz wird geholt, wenn es noch fehlt; wer das
 * Streckenfenster schon hat, gibt es mit.
 */
export async function ladeGegend(
  schluessel: string,
  leser: Kachelleser = leseKachelAusNetz,
  fertig?: Streckenfenster,
): Promise<Gegend> {
  const frage = leseGegendschluessel(schluessel);
  if (!frage) throw new Error("unbekannte Gegend " + schluessel);
  if (spieldaten.abschnittsDaten.abschnitte.length === 0) await ladeNetzdaten();
  zeigeNeubauten(frage.freischaltungen);
  const fenster = fertig ?? baueStreckenfenster(frage);
  if (!fenster) throw new Error("keine Strecke " + schluessel);

  const { zuLage, zuLonLat } = erzeugeAbbildung(frage.ursprung);
  const gelaende = new Gelaende(await ladeVerzeichnis(leser), leser, erzeugeLageversatz(frage.ursprung));
  const kasten: [number, number, number, number] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const [laenge, breite] of Object.values(fenster.verlauf ?? {}).flat()) {
    const [x, z] = zuLage(laenge, breite);
    kasten[0] = Math.min(kasten[0], x);
    kasten[1] = Math.min(kasten[1], z);
    kasten[2] = Math.max(kasten[2], x);
    kasten[3] = Math.max(kasten[3], z);
  }
  await gelaende.vorbereitenFern(...kasten, FERNSICHT_M);
  const felswaende = felswaendeIn(zuLage);
  const uferBei: Gegend["uferBei"] = (x, z) => gelaende.uferBei(x, z);
  return {
    ...fenster,
    ...erzeugeKlassenspeicher(uferBei),
    nullpunkt: [frage.ursprung[0], frage.ursprung[1]],
    zuLage,
    zuLonLat,
    felswaende,
    hoehe: (x, z) => Math.max(gelaende.hoehe(x, z), felshoehe(felswaende, x, z)),
    hoeheDa: (x, z) => gelaende.hoeheDa(x, z),
    wald: (x, z) => gelaende.wald(x, z),
    nadelwald: (x, z) => gelaende.nadelwald(x, z),
    wasser: (x, z) => gelaende.wasser(x, z),
    seeBei: (x, z) => gelaende.seeBei(x, z),
    uferBei,
    fernHoehe: (x, z) => gelaende.fernHoehe(x, z),
    fernWasser: (x, z) => gelaende.fernWasser(x, z),
    fluesse: gelaende.fluesse,
    orte: gelaende.orte,
    strassen: [],
    stand: gelaende.stand,
    vorbereiten: (x0, z0, x1, z1) => gelaende.vorbereiten(x0, z0, x1, z1),
  };
}
