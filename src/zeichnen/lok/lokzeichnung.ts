// Das Zeichenmodell einer Baureihe: wo jedes Teil der Seitenansicht steht. Maße wie in `masse/typen.ts`, Winkel in
// Grad. `b` ist eine halbe Breite, `breite` eine ganze. Die Form eines Bauteils steht bei seinem Zeichner.
import type { Seite } from "../fahrzeug/beschriftung.ts";
import type { Paar } from "../fahrzeug/formen.ts";
import type { Bohlen } from "../fahrzeug/kupplung.ts";
import type { Anbauteil } from "./anbau/anbauteil.ts";
import type { Anstrich } from "./anstrich/anstrich.ts";
import type { Farbverweis } from "./anstrich/farbverweis.ts";
import type { Kohlenkasten } from "./aufbau/kohlenkasten.ts";
import type { Laternenangaben } from "./aufbau/laternen.ts";
import type { Namensschild } from "./aufbau/namensschild.ts";
import type { Radkasten } from "./aufbau/radkaesten.ts";
import type { Seitenkasten } from "./aufbau/seitenkasten.ts";
import type { Seitentank } from "./aufbau/seitentank.ts";
import type { Umlaufangaben } from "./aufbau/umlauf.ts";
import type { Bauteilname } from "./bauteile.ts";
import type { Buegelteile } from "./elektro/buegel.ts";
import type { Fensterkastenteile } from "./elektro/fensterkasten.ts";
import type { Glashausteile } from "./elektro/glashaus.ts";
import type { Kastenstil } from "./elektro/kastenfarben.ts";
import type { Mastteile } from "./elektro/mast.ts";
import type { Motordrehgestelle } from "./elektro/motordrehgestell.ts";
import type { Untergestellteile } from "./elektro/untergestell.ts";
import type { Vorbaukasten } from "./elektro/vorbau.ts";
import type { Vorgelegeteile } from "./elektro/vorgelege.ts";
import type { Aussenrahmen } from "./fahrwerk/aussenrahmen.ts";
import type { Bohlenangaben } from "./fahrwerk/bohlen.ts";
import type { Bremsangaben } from "./fahrwerk/bremse.ts";
import type { Drehgestell, Schuerze } from "./fahrwerk/drehgestell.ts";
import type { Innenrahmen } from "./fahrwerk/innenrahmen.ts";
import type { Radangaben } from "./fahrwerk/radsaetze.ts";
import type { Rahmenangaben } from "./fahrwerk/rahmen.ts";
import type { Haus } from "./haus/haus.ts";
import type { Dom } from "./kessel/dome.ts";
import type { Feuerbuechse } from "./kessel/feuerbuechse.ts";
import type { Glocke } from "./kessel/glocke.ts";
import type { Kamin } from "./kessel/kamin.ts";
import type { Kesselarmaturen } from "./kessel/kesselarmaturen.ts";
import type { Kessel } from "./kessel/langkessel.ts";
import type { Rauchkammer } from "./kessel/rauchkammer.ts";
import type { Sandangaben } from "./kessel/sand.ts";
import type { Windschneide } from "./kessel/windschneide.ts";
import type { Bergbahnteile } from "./stehkessel/bergbahnrahmen.ts";
import type { Bergbahnstand } from "./stehkessel/stand.ts";
import type { Stehkessel } from "./stehkessel/stehkessel.ts";
import type { Tendername } from "./tender/tendertabelle.ts";
import type { Abteilkasten } from "./triebwagen/abteilkasten.ts";
import type { Dachteile } from "./triebwagen/dach.ts";
import type { Unterflurteile } from "./triebwagen/unterflur.ts";
import type { Triebwerksangaben } from "./triebwerk/angaben.ts";

/**
 * An extent along the locomotive. x grows from the front tip towards the rear at ten units per
 * metre, so von 10 to bis 25 covers 1.5 m.
 */
export interface Strecke {
  von: number;
  bis: number;
}

/**
 * y is negative above the rail, so `oben` is the numerically smaller value: an edge 3.4 units
 * above -10 lies at -13.4.
 */
export interface Hoehen {
  oben: number;
  unten: number;
}

/**
 * A rectangle held by its four edges rather than by a corner and a size; to shift it, both values
 * of a pair have to change.
 */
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

/**
 * Both ends are pairs with x first, unlike `Strecke`, where the same names hold plain numbers.
 */
export interface Linienstueck {
  von: Paar;
  bis: Paar;
}

export interface MitTon {
  ton?: Farbverweis;
}

/** "gezeichnet" ist die Seite, die das Modell beschreibt. */
export type Seitenwahl = Seite | "gezeichnet";

/**
 * The two template forms accept any text after the colon, so a misspelt suffix still passes the
 * type check. A `gruppe` holds steps of this same type and can therefore be nested to any depth.
 */
export type Zeichenschritt =
  Bauteilname | `anbauten:${string}` | `raeder:${string}` | { gruppe: string; teile: readonly Zeichenschritt[] };

/**
 * Every own member is optional, so a model states just the parts it has and readers must expect
 * undefined.
 */
interface Dampflokteile extends Kesselarmaturen, Sandangaben, Triebwerksangaben {
  aussenrahmen?: Aussenrahmen;
  innenrahmen?: Innenrahmen;
  drehgestell?: Drehgestell;
  schuerze?: Schuerze;
  kessel?: Kessel;
  rauch?: Rauchkammer;
  feuerbuechse?: Feuerbuechse;
  /**
   * Where a chimney is given, its `x` and `kopfY` must equal `schlotX` and `schlotKopfY` in the
   * table of main dimensions, for the rocket 5.7 and -48.5; the test compares them exactly.
   */
  kamin?: Kamin;
  dome?: readonly Dom[];
  glocke?: Glocke;
  wind?: Windschneide;
  /**
   * A single case given by position and radius alone; `radkaesten` takes a list with its own type,
   * and the type allows both at once.
   */
  radkasten?: { x: number; r: number };
  radkaesten?: readonly Radkasten[];
  haus?: Haus;
  kaesten?: readonly Seitenkasten[];
  tank?: Seitentank;
  /**
   * null is allowed besides leaving the field out, so a check against undefined alone would let
   * null through.
   */
  kohle?: Kohlenkasten | null;
}

/**
 * The split from `Dampflokteile` is one of reading order: `Lokzeichnung` extends both, so the
 * compiler does not stop a model from mixing steam and electric parts.
 */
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

/**
 * All groups merge into one flat object, so two of them may declare the same field name only with
 * the same type. Through `seiten` the type contains partial copies of itself.
 */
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
  /**
   * Length without a separate tender. It must be exactly the `laenge` of the main dimensions; the
   * test adds the tender on its own, for the rocket 38 + 22 = 60 units or 6 m.
   */
  laenge: number;
  bohle: Bohlen;
  tenderlok?: boolean;
  /**
   * Key into `TENDERZEICHNUNGEN`, whose length must match `tenderLaenge`. Without it the main
   * dimensions must set `tenderlok` or `stuetztender`.
   */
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
