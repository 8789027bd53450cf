// Ein Empfangsgebäude, auf das gebracht, was sein Modell zeigt. Maße in Metern; der Sockel liegt unter dem ersten Stock.

export type Wandart = "putz" | "quader" | "klinker" | "fachwerk" | "bretter" | "sandstein" | "steinquader";
type Deckung = "ziegel" | "schiefer" | "hohl" | "stein";

export interface Fensterreihe {
  n?: number;
  /** Mitten einzelner Fenster ab dem Anfang des Teils */
  u?: readonly number[];
  w: number;
  h: number;
  art?: "rund" | "stich" | "palazzo";
  /** Brüstung über dem Boden des Stocks */
  v?: number;
  laden?: boolean;
  /** Verdachung aus Stein */
  haube?: "gerade" | "dreieck" | "bogen";
}

export interface Oeffnung {
  /** linke Kante */
  u: number;
  w: number;
  h: number;
  v?: number;
  art?: "offen" | "tor" | "rund" | "tuer";
}

export interface Stock {
  h: number;
  wand: Wandart;
  fenster?: Fensterreihe;
  /** Tür statt des Fensters auf dieser Achse */
  tuer?: { achse: number; w: number; h: number };
  tore?: readonly Oeffnung[];
  gurt?: boolean;
  gesims?: boolean;
}

export interface Dach {
  form: "sattel" | "walm" | "flach" | "mansard";
  h: number;
  deckung: Deckung;
  ueber?: number;
  kamine?: readonly number[];
  gauben?: readonly number[];
  gaubeW?: number;
}

export type Zier =
  | { art: "lisenen"; u: readonly number[] }
  | { art: "ecken"; stoff: "ziegel" | "stein" }
  | { art: "arkaden"; n: number; w: number; h: number; von?: number; bis?: number }
  | { art: "zwerch"; u: number; w: number; h: number }
  | { art: "dachreiter"; u: number; w: number; h: number; spitze: number };

export interface Bauteil {
  u: number;
  w: number;
  /** Giebel oder Traufe zum Gleis */
  seite?: "trauf" | "giebel";
  sockel: number;
  stock: readonly Stock[];
  dach?: Dach;
  zier?: readonly Zier[];
}

interface Schildplatz {
  stil: "schild" | "versal" | "wand";
  /** Mitte quer zum Gleis und Unterkante */
  x: number;
  y: number;
  hoehe: number;
  platz: number;
}

interface Bahnsteigdach {
  von: number;
  bis: number;
  y: number;
}

/** Was am Modell anders sitzt als im Aufriss: Schild und Uhr müssen vom fahrenden Zug aus zu lesen sein. */
export interface Modellangaben {
  schild: Schildplatz;
  uhr?: readonly [x: number, y: number, r: number];
  vordach?: Bahnsteigdach;
  /** Giebel über der Mitte, Attika oder Turm: was nur dieser Bau hat */
  krone?: readonly Krone[];
}

export type Krone =
  | { art: "schweifgiebel"; x0: number; x1: number; y: number; h: number }
  | { art: "attika"; x0: number; x1: number; y: number; h: number }
  | { art: "dreieck"; x0: number; x1: number; y: number; h: number }
  | { art: "bogentor"; x0: number; x1: number; h: number; y?: number }
  | { art: "turm"; u: number; w: number; h: number; haube: number };

export interface Baukoerper extends Modellangaben {
  teile: readonly Bauteil[];
}
