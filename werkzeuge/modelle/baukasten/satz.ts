// Die Maße, aus denen ein Fahrzeug entsteht. Meter; x ab Spitze nach hinten, y ab Schienenoberkante, z ab Gleismitte.
import type { Feld } from "./farben.ts";
import type { Punkt, Zug } from "./formen.ts";

/** von, bis */
type Spanne = readonly number[];

interface Laengs {
  von: number;
  bis: number;
}

export interface Achse {
  x: number;
  r: number;
  speichen: number;
  art: "lauf" | "kuppel" | "treib";
  holz?: boolean;
  /** eine Blindwelle: nur die Kurbelscheibe, kein Rad */
  blind?: boolean;
  /** Nummer ihres Drehgestells, ab 1 */
  gestell?: number;
  /** Klötze vor (-1) und hinter (1) dem Rad */
  bremse?: number[];
}

/** x zählt ab Treibachse zum Zylinder hin, y über der Zylinderachse. */
export interface Steuerungsmasse {
  art: "heusinger" | "allan" | "fest" | "innen";
  schwinge?: number;
  schieber?: number;
  welle?: number;
  neigung?: number;
  steuerstange?: Punkt;
  steuerZ?: number;
}

/** Je Bauteil seine Maße; das Bauteil gleichen Namens liest sie. */
export interface Masse {
  drehgestell: { nummer: number; aussen?: boolean };
  achsen: Achse;
  rahmen: Laengs & {
    oben: number;
    unten: number;
    ende?: number;
    z?: number;
    fenster?: boolean;
    feder?: number;
    schlank?: boolean;
  };
  federn: { x: number; y: number; breite: number; z: number; bis: number; stuetze?: number; lagen?: number };
  block: { x: Spanne; y: Spanne; z: Spanne; feld?: Feld; niet?: number };
  bleche: { umriss: Zug; z: Spanne; feld?: Feld; loecher?: Punkt[]; niet?: Zug };
  leitungen: { weg: Zug; r?: number; feld?: Feld; biege?: number; einmal?: boolean };
  tritte: { x: number; oben: number; stufen: number[]; z: number; breite?: number; feld?: Feld };
  bohlen: { x: number; y?: Spanne; halb?: number; dicke?: number; feld?: Feld; raeumer?: boolean; luft?: boolean };
  kuppelkasten: { x: Spanne; y: number; halb: number; bruecke?: number; feld?: Feld };

  triebwerk: {
    /** Grad von der Treibachse zum Zylinder; 180 ist waagrecht nach vorn */
    richtung: number;
    hub: number;
    stange: number;
    zylinder: Spanne;
    r: number;
    z: number;
    feld?: Feld;
    traeger: number;
    block?: number;
    steuerung: Steuerungsmasse;
  };
  kuppelstangen: { hub: number };

  kessel: Laengs & { y: number; r: number; baender: number[]; bandFeld?: Feld; dauben?: boolean; stirn?: Feld };
  rauchkammer: Laengs & { r: number; fuss: number; tuer?: number };
  stehkessel: Laengs & {
    halb: number;
    oben: number;
    unten: number;
    ecke?: number;
    taille?: number;
    feld?: Feld;
    baender?: number[];
    luken?: number[];
    asche?: number;
    genietet?: boolean;
    /** Die hohe Vierseitkuppel der vierziger Jahre, mit Graten aus diesem Metall */
    kuppel?: Feld;
  };
  kamin: {
    x: number;
    r: number;
    oben: number;
    form: "kobel" | "kegel" | "krempe" | "trompete" | "funkenfang" | "deckel" | "trichter" | "rohr";
    krone?: Feld;
  };
  kronenkamin: { x: number; r: number; oben: number; knie: number; naehte: number[]; blaetter?: number };
  dome: { x: number; r: number; oben: number; feld?: Feld; stich?: number; ring?: Feld };
  /** ohne `laenge` nur die Rohre */
  sandkasten: { x: number; laenge?: number; oben?: number; zu: number[] };
  ventile: { x: number; hoehe: number; fuss?: number; waage?: number; feld?: Feld };
  pfeife: { x: number; y: number; z?: number; hoehe?: number };
  glocke: { x: number };
  handlauf: Laengs & { stuetzen: number[]; winkel?: number; abstand?: number };
  speisung: { x: number; weg: Zug };
  luftpumpe: { x: number; y: number; z: number };
  windschneide: Laengs & {
    spitze: number;
    spitzeOben: number;
    r: number;
    fuss: number;
    kamin: { x: number; r: number; oben: number; vornUnten: number; vornOben: number };
    haube: Laengs & { halb: number; oben: number; deckel: number[] };
  };

  fuehrerhaus: Laengs & {
    boden: number;
    stand?: number;
    bruestung: number;
    traufe: number;
    stich: number;
    halb: number;
    keil?: number;
    /** mit Tür ist es hinten geschlossen */
    tuer?: Spanne;
    offenAb?: number;
    dachBis?: number;
    zierAb?: number;
    ohneLuefter?: boolean;
    fenster: Spanne[];
    fensterFeld?: Feld;
    stirnfenster: { mitte: [number, number]; rund: [number, number] } | { eck: [number, number, number, number] };
  };
  stand: Laengs & { boden: number; halb: number; rueckwand?: number };
  umlauf: { weg: Zug; halb: number; innen?: number; vornZu: number };
  radkaesten: { x: number; r: number; ab: number; text?: string; z?: number };
  kaesten: Laengs & {
    unten: number;
    oben: number;
    halb: number;
    innen?: number;
    felder?: number;
    bord?: number;
    rund?: number;
  };
  kohle: Laengs & { z: Spanne; y: number; hoehe: number; brocken: number; korn?: number; beidseits?: boolean };
  einlaeufe: { x: number; y: number; z?: number; r: number; hoehe: number };
  spindel: { x: number; z: number; unten: number; oben: number };
  bretterkasten: Laengs & { unten: number; oben: number; halb: number; rungen: number[] };
  fass: Laengs & { y: number; r: number; boden: number; lager: number };
  laternen: { x: number; y: number; z?: number; r?: number; nach?: number };
  schilder: { x: number; y: number; z: number; text?: string; hoehe?: number; breite?: number; name?: boolean };

  bruestung: Laengs & {
    boden: number;
    oben: number;
    halb: number;
    /** Stäbe statt Blech */
    gelaender?: boolean;
    hinten?: boolean;
    /** Höhe der Brillenwand */
    brille?: number;
    /** Traufe eines Dachs auf Säulen */
    dach?: number;
  };
  stehenderKessel: {
    x: number;
    unten: number;
    oben: number;
    r: number;
    kaminX: number;
    kaminOben: number;
    kaminR: number;
  };
  zahnrad: { x: number; r: number };
  pflug: { spitze: number; laenge: number; hoehe: number; eigeneStoffe?: boolean };

  triebkasten: Laengs & {
    boden: number;
    bruestung: number;
    traufe: number;
    stich: number;
    halb: number;
    fenster: Spanne[];
    tueren?: Spanne[];
    stirnfenster: number;
    felder?: readonly Feld[];
    /** die Mitten der Abteile; in jedem sitzen sich an beiden Fenstern zwei Reisende gegenüber */
    abteile?: number[];
  };
  /** fällt von `von` nach `bis` ab, in welcher Richtung auch immer */
  vorbau: Laengs & { boden: number; hoch: number; tief: number; halb: number };
  buegel: { x: number; y: number; laenge: number; nach: number; z?: number; breite?: number; feld?: Feld };
  einholm: { x: number; y: number };
  getriebekasten: { x: number; y: number; r: number; z: number; text: string };
  isolatoren: Laengs & { y: number };
  strommast: { x: number; unten: number; oben: number };
  auspuff: { x: number; unten: number; oben: number; r: number };
  stromlinie: Laengs & { nase?: "vorn" | "hinten" };

  untergestell: Laengs & { feder: number; behaelter?: Spanne };
}

/** Diese gibt es je Fahrzeug höchstens einmal, und andere Bauteile richten sich nach ihnen. */
type Einzeln = "kessel" | "rauchkammer" | "stehkessel" | "umlauf" | "triebwerk" | "kuppelstangen";

export type Bauteilliste = { [N in Exclude<keyof Masse, Einzeln | "achsen">]?: Masse[N] | Masse[N][] } & Partial<
  Pick<Masse, Einzeln>
>;

export interface Masssatz extends Bauteilliste {
  /** ohne die 0,3 m, die die Puffer an jedem Ende überstehen */
  laenge: number;
  achsen: Achse[];
  farben?: Partial<Record<Feld, string>>;
  wagen?: boolean;
  tender?: Masssatz;
  /** erscheint erst mit dem Umbau der Lok */
  umbau?: Bauteilliste;
  /** die Wagen eines Triebzugs, von der Spitze an; ihre Maße zählen ab der Spitze des Zugs */
  glieder?: Masssatz[];
}

/** Der Maßsatz beim Bauen, mit dem, was die Bauteile einander mitteilen. */
export interface Satz extends Masssatz {
  /** Radius des Rads, dessen Umdrehung der Takt ist */
  bezugR: number;
  /** von, bis, unten, oben, halbe Breite */
  innenlicht?: number[];
}
