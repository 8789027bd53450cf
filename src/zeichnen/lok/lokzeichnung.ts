// Das Zeichenmodell einer Baureihe: wo jedes Teil der Seitenansicht steht. Maße wie in `masse/typen.ts`, Winkel in
// Grad. `b` ist eine halbe Breite, `breite` eine ganze. Die Form eines Bauteils steht bei seinem Zeichner.
import type { Seite } from "../fahrzeug/beschriftung";
import type { Paar } from "../fahrzeug/formen";
import type { Bohlen } from "../fahrzeug/kupplung";
import type { Anbauteil } from "./anbau/anbauteil";
import type { Anstrich } from "./anstrich/anstrich";
import type { Farbverweis } from "./anstrich/farbverweis";
import type { Kohlenkasten } from "./aufbau/kohlenkasten";
import type { Laternenangaben } from "./aufbau/laternen";
import type { Namensschild } from "./aufbau/namensschild";
import type { Radkasten } from "./aufbau/radkaesten";
import type { Seitenkasten } from "./aufbau/seitenkasten";
import type { Seitentank } from "./aufbau/seitentank";
import type { Umlaufangaben } from "./aufbau/umlauf";
import type { Bauteilname } from "./bauteile";
import type { Buegelteile } from "./elektro/buegel";
import type { Fensterkastenteile } from "./elektro/fensterkasten";
import type { Glashausteile } from "./elektro/glashaus";
import type { Kastenstil } from "./elektro/kastenfarben";
import type { Mastteile } from "./elektro/mast";
import type { Motordrehgestelle } from "./elektro/motordrehgestell";
import type { Untergestellteile } from "./elektro/untergestell";
import type { Vorbaukasten } from "./elektro/vorbau";
import type { Vorgelegeteile } from "./elektro/vorgelege";
import type { Aussenrahmen } from "./fahrwerk/aussenrahmen";
import type { Bohlenangaben } from "./fahrwerk/bohlen";
import type { Bremsangaben } from "./fahrwerk/bremse";
import type { Drehgestell, Schuerze } from "./fahrwerk/drehgestell";
import type { Innenrahmen } from "./fahrwerk/innenrahmen";
import type { Radangaben } from "./fahrwerk/radsaetze";
import type { Rahmenangaben } from "./fahrwerk/rahmen";
import type { Haus } from "./haus/haus";
import type { Dom } from "./kessel/dome";
import type { Feuerbuechse } from "./kessel/feuerbuechse";
import type { Glocke } from "./kessel/glocke";
import type { Kamin } from "./kessel/kamin";
import type { Kesselarmaturen } from "./kessel/kesselarmaturen";
import type { Kessel } from "./kessel/langkessel";
import type { Rauchkammer } from "./kessel/rauchkammer";
import type { Sandangaben } from "./kessel/sand";
import type { Windschneide } from "./kessel/windschneide";
import type { Bergbahnteile } from "./stehkessel/bergbahnrahmen";
import type { Bergbahnstand } from "./stehkessel/stand";
import type { Stehkessel } from "./stehkessel/stehkessel";
import type { Tendername } from "./tender/tendertabelle";
import type { Abteilkasten } from "./triebwagen/abteilkasten";
import type { Dachteile } from "./triebwagen/dach";
import type { Unterflurteile } from "./triebwagen/unterflur";
import type { Triebwerksangaben } from "./triebwerk/angaben";

export interface Strecke {
  von: number;
  bis: number;
}

export interface Hoehen {
  oben: number;
  unten: number;
}

export type Feld = Strecke & Hoehen;

/** Ein Licht- oder Schattenband: Einzug an den Enden, Abstand von der Kante, Höhe. */
export interface Streifen {
  rand: number;
  dy: number;
  h: number;
  deckung: number;
}

/** Schrift auf einem Schild: Grundlinie unter der Mitte, Größe, größte Breite. */
export interface Schriftmass {
  dy: number;
  h: number;
  b: number;
}

export interface Linienstueck {
  von: Paar;
  bis: Paar;
}

export interface MitTon {
  ton?: Farbverweis;
}

/** "gezeichnet" ist die Seite, die das Modell beschreibt. */
export type Seitenwahl = Seite | "gezeichnet";

export type Zeichenschritt =
  Bauteilname | `anbauten:${string}` | `raeder:${string}` | { gruppe: string; teile: readonly Zeichenschritt[] };

interface Dampflokteile extends Kesselarmaturen, Sandangaben, Triebwerksangaben {
  aussenrahmen?: Aussenrahmen;
  innenrahmen?: Innenrahmen;
  drehgestell?: Drehgestell;
  schuerze?: Schuerze;
  kessel?: Kessel;
  rauch?: Rauchkammer;
  feuerbuechse?: Feuerbuechse;
  kamin?: Kamin;
  dome?: readonly Dom[];
  glocke?: Glocke;
  wind?: Windschneide;
  radkasten?: { x: number; r: number };
  radkaesten?: readonly Radkasten[];
  haus?: Haus;
  kaesten?: readonly Seitenkasten[];
  tank?: Seitentank;
  kohle?: Kohlenkasten | null;
}

interface Sonderteile
  extends Bergbahnteile,
    Untergestellteile,
    Fensterkastenteile,
    Vorgelegeteile,
    Buegelteile,
    Glashausteile,
    Mastteile,
    Dachteile,
    Unterflurteile {
  stehkessel?: Stehkessel;
  stand?: Bergbahnstand;
  kastenstil?: Kastenstil;
  vorbaukasten?: Vorbaukasten;
  drehgestelle?: Motordrehgestelle;
  abteilkasten?: Abteilkasten;
}

export interface Lokzeichnung
  extends Anstrich,
    Radangaben,
    Rahmenangaben,
    Bremsangaben,
    Bohlenangaben,
    Umlaufangaben,
    Laternenangaben,
    Dampflokteile,
    Sonderteile {
  laenge: number;
  bohle: Bohlen;
  tenderlok?: boolean;
  tenderBau?: Tendername;
  /** Grundstärke des Umrisses; sonst folgt sie der Länge. */
  strich?: number;
  /** Von hinten nach vorn; ohne Angabe gilt die Regelfolge. */
  reihenfolge?: readonly Zeichenschritt[];
  name?: Namensschild;
  anbauten?: readonly Anbauteil[];

  gezeichneteSeite?: Seite;
  /** Was auf einer Seite anders ist; `anbauten` kommen hinzu, alles andere ersetzt. */
  seiten?: Partial<Record<Seite, Partial<Lokzeichnung>>>;
  steuerstange?: Seitenwahl;
  /** Setzt nur `loeseSeite`. */
  ohneSteuerstange?: boolean;
}
