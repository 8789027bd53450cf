// Wie ein Haus beschrieben wird. Maße in Metern: `u` nach rechts, `v` nach oben, `w` Breite, `h` Höhe.
import type { Baustoff } from "./baustoff.ts";
import type { Farbe } from "./palette.ts";

export type Fensterart =
  | "fe"
  | "klein"
  | "stich"
  | "rund"
  | "spitz"
  | "gekuppelt"
  | "kreuzstock"
  | "schau"
  | "palazzo"
  | "luke"
  | "schlitz"
  | "rundluke";

export const TUERARTEN = [
  "tuer",
  "rundtuer",
  "spitztuer",
  "tor",
  "rundtor",
  "korbtor",
  "grootdoer",
  "stall",
  "schiebe",
  "lade",
] as const;
export type Tuerart = (typeof TUERARTEN)[number];

export interface Fensterbild {
  art?: Fensterart;
  laden?: Farbe | boolean;
  gewaende?: Farbe | boolean;
  verdachung?: "dreieck" | "bogen" | "gerade" | boolean;
  bank?: boolean;
  blumen?: boolean;
  sprossen?: boolean;
  dunkel?: boolean;
}

export interface Tuerbild {
  art?: Tuerart;
  farbe?: Farbe;
  stein?: Farbe;
  rahmen?: Farbe;
  sturz?: Farbe;
  offen?: boolean;
}

export interface Fensterreihe extends Fensterbild {
  /** Zahl gleich verteilter Achsen. */
  n?: number;
  /** Statt `n`: die Mitten der Achsen. */
  u?: readonly number[];
  rand?: number;
  w?: number;
  h?: number;
  v?: number;
  /** Achsen ohne Fenster, ab 0 gezählt. */
  ohne?: readonly number[];
}

export interface Tuerangabe extends Tuerbild {
  /** Linke Kante. */
  u?: number;
  /** Statt `u`: die Fensterachse, ab 0 gezählt. */
  achse?: number;
  w?: number;
  h?: number;
  v?: number;
}

interface Torangabe extends Tuerbild {
  /** Linke Kante. */
  u: number;
  w: number;
  h: number;
  v?: number;
}

export interface Geschoss {
  h: number;
  stoff?: Baustoff;
  fenster?: Fensterreihe;
  tuer?: Tuerangabe;
  tore?: readonly Torangabe[];
  /** Kragt vor und zeigt seine Balkenköpfe. */
  vor?: boolean;
  gesims?: Farbe | boolean;
  gurt?: Farbe | boolean;
  /** Gemalte Fensterrahmungen. */
  maler?: boolean;
}

export interface Flaeche {
  u0: number;
  u1: number;
  v0: number;
  v1: number;
}

/** Breiten der offenen Läden; 0, wo neben dem Fenster keiner Platz hat. */
export type Ladenfluegel = readonly [links: number, rechts: number];
export type Fensteroeffnung = Flaeche & Fensterbild & { maler?: boolean; fluegel?: Ladenfluegel };
export type Tueroeffnung = Flaeche & Tuerbild;
export type Oeffnung = (Fensteroeffnung & { fenster: true }) | (Tueroeffnung & { fenster?: undefined });

export type Dachform =
  | "sattel"
  | "walm"
  | "krueppel"
  | "zelt"
  | "mansard"
  | "flach"
  | "shed"
  | "tonne"
  | "treppen"
  | "schweif"
  | "schweifstufen";

export type Deckung =
  | "ziegel"
  | "biber"
  | "hohl"
  | "schiefer"
  | "schindel"
  | "pappe"
  | "blech"
  | "kupfer"
  | "legschindel"
  | "piode"
  | "sollinger"
  | "reet"
  | "stroh";

export type Gaubenart = "giebel" | "schlepp" | "fledermaus";

export interface Dachangabe {
  form?: Dachform;
  h: number;
  deckung?: Deckung;
  farbe?: Farbe;
  ueber?: number;
  /** Mitten der Kamine; eine leere Liste verhindert die üblichen. */
  kamine?: readonly number[];
  kaminFarbe?: Farbe;

  // Von der Traufe gesehen
  walm?: number;
  nur?: "links" | "rechts";
  /** Farbe des oberen Mansarddachs. */
  oben?: Farbe;
  /** Zähne eines Sheddachs. */
  n?: number;
  gauben?: readonly number[];
  gaubeW?: number;
  gaubeArt?: Gaubenart;
  gaubeWand?: Farbe;

  // Vom Giebel gesehen
  dick?: number;
  /** Wo der Krüppelwalm ansetzt, als Anteil von `h`. */
  walmAb?: number;
  firstHalb?: number;
  /** Wie weit der Mansardknick einspringt. */
  ein?: number;
  stufen?: number;
  kaminVersatz?: number;
}

export interface Giebelfenster extends Pick<Fensterbild, "art" | "laden" | "gewaende"> {
  n: number;
  w?: number;
  h?: number;
  /** Sohlbank über der Traufe. */
  v?: number;
  abstand?: number;
}

export type Giebelzier = "pferde" | "stange" | "sonne" | "kreuz";

export interface Giebelfeld {
  stoff?: Baustoff;
  fenster?: number | readonly Giebelfenster[];
  luke?: boolean;
  blenden?: number;
  uhlenloch?: boolean;
  zier?: readonly Giebelzier[];
}

export type Helmart =
  "spitz" | "zelt" | "zwiebel" | "haube" | "kuppel" | "laterne" | "kegel" | "flach" | "rauten" | "sattel" | "zinnen";

export interface Helmangabe {
  helm?: Helmart;
  helmH?: number;
  helmFarbe?: Farbe;
}

type Stellen = readonly number[];

/** Je Art die Angaben einer Zier; `u` zählt von der linken Kante des Hauses. */
export interface Zierangaben {
  band: { v: number; h?: number; farbe?: Farbe };
  zahnfries: { v: number; farbe?: Farbe };
  lisenen: { u?: Stellen; farbe?: Farbe };
  quader: { bis?: number; farbe?: Farbe };
  strebe: { u: Stellen; h?: number; farbe?: Farbe };
  anker: { u: Stellen; v: number };
  zinnen: { v?: number; h?: number; b?: number; farbe?: Farbe; gerade?: boolean };
  treppe: { u: number; w: number; h: number; farbe?: Farbe };
  laube: {
    v: number;
    h?: number;
    von?: number;
    bis?: number;
    farbe?: Farbe;
    ausgesaegt?: boolean;
    stuetzen?: Stellen;
    boden?: number;
  };
  arkaden: {
    v?: number;
    h?: number;
    n?: number;
    von?: number;
    bis?: number;
    u?: Stellen;
    w?: number;
    innen?: Farbe;
    rahmen?: Farbe | boolean;
    flach?: boolean;
    gelaender?: Farbe | boolean;
    saeulen?: Farbe | boolean;
  };
  balkon: { u: Stellen; v: number; w?: number; farbe?: Farbe };
  ringhiera: { v: Stellen; von?: number; bis?: number; holz?: boolean; farbe?: Farbe; platte?: Farbe };
  erker: { u: number; v: number; h: number; w?: number; stoff?: Baustoff; konsole?: Farbe } & Helmangabe;
  zwerch: {
    u: number;
    w?: number;
    h?: number;
    stoff?: Baustoff;
    steil?: number;
    form?: "sattel" | "treppen" | "schweif";
    n?: number;
    gewaende?: boolean;
  };
  vorlaube: { u: number; w: number; h?: number; farbe?: Farbe; saeulen?: number; giebelFarbe?: Farbe; oben?: boolean };
  dachreiter: { u: number; v?: number; w?: number; h?: number; stoff?: Baustoff } & Helmangabe;
  glocke: { u: number; v: number; farbe?: Farbe };
  kamin: { u: number; v: number; w?: number; h?: number; farbe?: Farbe };
  schild: { u: number; v: number; farbe?: Farbe };
  wetterfahne: { u: number; v: number };
  storch: { u?: number; v?: number };
  bild: { u: number; v: number; w?: number; h?: number };
  fresko: {
    u: number;
    v: number;
    w?: number;
    h?: number;
    rahmen?: Farbe;
    grund?: Farbe;
    mantel?: Farbe;
    dach?: boolean;
  };
  sonnenuhr: { u: number; v: number };
  blumen: { u: Stellen; v: number };
  holz: { u: number; w: number; h?: number };
  pergola: { u: number; w?: number; h?: number; pfosten?: Farbe; laub?: Farbe };
}

export type Zierart = keyof Zierangaben;
export type Zierteil<A extends Zierart = Zierart> = { [Art in A]: { art: Art } & Zierangaben[Art] }[A];

export interface Sockel {
  h: number;
  stoff?: Baustoff;
  farbe?: Farbe;
}

/** Wo ein Teil in seiner Form steht. */
export interface Teillage {
  u: number;
  w: number;
  /** Um so viel angehoben. */
  auf?: number;
}

export interface Hausteil extends Teillage {
  art?: undefined;
  seite?: "trauf" | "giebel";
  sockel?: number | Sockel;
  /** Von unten nach oben. */
  stock: readonly Geschoss[];
  dach?: Dachangabe;
  giebel?: Giebelfeld;
  zier?: readonly Zierteil[];
  /** Was andere Teile der Form von seiner Wand verdecken. */
  verdeckt?: readonly Flaeche[];
}
