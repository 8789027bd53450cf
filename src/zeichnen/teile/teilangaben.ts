// Wie alles beschrieben wird, was kein Haus mit Geschossen ist. Maße in Metern.
import type { Baustoff } from "../haus/baustoff.ts";
import type { Dachangabe, Fensterart, Hausteil, Helmangabe, Teillage, Tuerart } from "../haus/hausangaben.ts";
import type { Farbe } from "../haus/palette.ts";

/** Die Teilart des Denkmalturms. */
export const DENKMALTURM_ART = "torwelin";

/** Sitzt mittig im Schaft. */
export interface Turmoeffnung {
  /**
   * Lower edge of the opening, measured from the foot of the shaft.
   */
  v: number;
  /**
   * 0.5 if left out.
   */
  w?: number;
  /**
   * 1.2 if left out; the opening reaches from v to v + h.
   */
  h?: number;
  /**
   * A slit if left out. A `Tuerart` is drawn as a door, and then `gewaende` and `dunkel` have no
   * effect.
   */
  art?: Fensterart | Tuerart;
  gewaende?: Farbe | boolean;
  dunkel?: boolean;
}

export interface Mauerloch {
  u: number;
  v: number;
  w?: number;
  h?: number;
  art?: "rund" | "schlitz";
}

export interface Plakat {
  u: number;
  v?: number;
  w?: number;
  h?: number;
  farbe?: Farbe;
  kopf?: Farbe;
}

export type Gartenfrucht = "kohl" | "salat" | "kartoffel" | "bohnen" | "blumen";

/**
 * Shared by `bock` and `paltrock`, so a change here affects both kinds of mill.
 */
interface Muehlenkasten {
  /** Breite des Mühlenhauses; `w` ist die Spanne der Flügel. */
  kasten?: number;
  h?: number;
  stoff?: Baustoff;
  dachFarbe?: Farbe;
  winkel?: number;
}

/**
 * Shared by both glasshouses, which each add fields of their own.
 */
interface Glasbau {
  sockel?: number;
  wand?: number;
  dachH?: number;
  glas?: Farbe;
  sprosse?: Farbe;
  feld?: number;
  stoff?: Baustoff;
}

/** Je Art die Angaben eines Sonderteils, außer seiner Lage. */
export interface Teilangaben {
  turm: {
    /**
     * Height of the shaft alone. Belfry and helm come on top of it.
     */
    h: number;
    /**
     * Also used for the belfry unless `oben` names its own material.
     */
    stoff?: Baustoff;
    /**
     * Covers the lowest metre of the shaft, painted over `stoff`.
     */
    sockel?: Baustoff;
    quader?: boolean;
    fenster?: readonly Turmoeffnung[];
    /**
     * The belfry, centred on the shaft and wider or narrower than it. Its h is added to that of
     * the shaft: 20 and 4 put the cornice near 24.
     */
    oben?: { w: number; h: number; stoff?: Baustoff };
    /** Zahl der Schallöffnungen. */
    schall?: number | false;
    /**
     * Applies to the sound openings; windows in the shaft choose their shape through `art`.
     */
    spitzbogen?: boolean;
    /**
     * Surround of the sound openings only. Each entry in `fenster` has its own.
     */
    gewaende?: Farbe | boolean;
    /**
     * The clock hangs on the shaft, never in the belfry, and gives way to sound openings there.
     */
    uhr?: boolean;
    /**
     * Stone colour if left out.
     */
    gesims?: Farbe;
  } & Helmangabe;
  /**
   * The key is the constant's value, so renaming the kind there renames it here and in the drawing
   * table.
   */
  [DENKMALTURM_ART]: { bauart?: "saeule" | "zinnen" | "pfeiler"; farbe?: Farbe };
  leucht: {
    h: number;
    stoff?: Baustoff;
    streifen?: readonly (readonly [von: number, bis: number])[];
    streifenFarbe?: Farbe;
  };
  /**
   * The height is required because a chimney in front of a house hides windows up to that height.
   */
  schlot: { h: number; stoff?: Baustoff; kopf?: Farbe };
  flaschenofen: { h?: number; stoff?: Baustoff };

  bock: Muehlenkasten;
  paltrock: Muehlenkasten;
  hollaender: { fuss?: number; h?: number; stoff?: Baustoff; galerie?: number; kappe?: Farbe; winkel?: number };
  windrad: { h?: number; rad?: number; fuss?: number; farbe?: Farbe; fahne?: Farbe; blatt?: Farbe };
  /**
   * Nothing beyond its position. This type allows no further named fields, whereas an empty object
   * type would accept almost anything.
   */
  wasserrad: Record<never, never>;

  foerder: { h?: number; farbe?: Farbe };
  bohrturm: { h?: number; farbe?: Farbe; schale?: number; stoff?: Baustoff };
  hochofen: { h?: number; farbe?: Farbe };
  cowper: { h?: number; farbe?: Farbe };
  bruchwand: { h?: number; farbe?: Farbe; rechts?: boolean };

  gradier: { h?: number };
  tank: { h: number; farbe?: Farbe; dach?: number; dachFarbe?: Farbe; gelaender?: boolean };
  saeureturm: { h?: number; farbe?: Farbe };
  rohr: { v?: number; v2?: number; d?: number; farbe?: Farbe; stuetzen?: boolean };
  ballons: { n?: number; kiste?: Farbe; glas?: Farbe };
  laugerei: { h?: number; n?: number; dach?: Farbe };

  /**
   * Like the water wheel, it is passed over when gaps are looked for, but it still moves along
   * when parts to its left close up.
   */
  ausleger: { v: number; links?: boolean; farbe?: Farbe };
  bunker: { h?: number; inhalt?: Farbe };
  halde: { h?: number; farbe?: Farbe; glanz?: boolean };
  stapel: { h?: number; farbe?: Farbe; lage?: number; abdeckung?: boolean };
  langholz: { d?: number; farbe?: Farbe; lagen?: number };
  offen: {
    h?: number;
    innen?: Farbe;
    rueckwand?: boolean;
    /**
     * Makes the types recursive: an open shed can hold any part, even another shed.
     * `Teilgrund.darin` expects such parts with positions relative to their host.
     */
    inhalt?: readonly Formteil[];
    feld?: number;
    dach?: Dachangabe;
  };

  hochkreuz: { h: number; farbe?: Farbe; staerke?: number; sockel?: boolean; korpus?: boolean };
  grabsteine: { n?: number; h?: number; farbe?: Farbe; kreuze?: boolean };
  /**
   * Up to 3 m a wall is drawn with the fine pen, above that with the normal one.
   */
  mauer: { h: number; stoff?: Baustoff; deckel?: Farbe; pfeiler?: number };
  zaun: {
    /**
     * Without a height a fence counts as a small part and gets the fine pen.
     */
    h?: number;
    /** "staketen" sind Latten ohne Pfosten. */
    zaun?: "latten" | "staketen" | "bretter" | "eisen";
    tor?: readonly [u: number, w: number];
    farbe?: Farbe;
    pfosten?: Farbe;
    torFarbe?: Farbe;
    plakate?: readonly Plakat[];
    sockel?: number;
    stoff?: Baustoff;
    feld?: number;
    ohnePfosten?: boolean;
  };

  glashaus: Glasbau & { seite?: "trauf" | "giebel"; pflanzen?: boolean; klappen?: readonly number[] };
  kuppelglashaus: Glasbau & { mitte?: number; mittelWand?: number; kuppelH?: number };
  fruehbeet: { vorn?: number; hinten?: number; fenster?: number; glas?: Farbe; rahmen?: Farbe; farbe?: Farbe };
  beet: { reihen?: readonly Gartenfrucht[]; erde?: Farbe; hoehe?: number };

  fels: { h?: number; farbe?: Farbe; oben?: number; kuppe?: number; gruen?: boolean };
  bruchmauer: {
    h?: number;
    stoff?: Baustoff;
    /** Wie tief die Krone ausgebrochen ist. */
    bruch?: number;
    zinnen?: boolean;
    stoffFarbe?: Farbe;
    /** Wie stark eine Mauer weiter hinten verschattet ist, 0 bis 1. */
    hinten?: number;
    /** Anteil der Wand, den der Efeu bedeckt. */
    efeu?: number;
    loecher?: readonly Mauerloch[];
    plattform?: boolean;
    busch?: number;
    schutt?: boolean | readonly [links: number, rechts: number];
  };
}

export type Teilart = keyof Teilangaben;
/**
 * Position and details without the `art` field, as the drawing functions take them.
 */
export type Teil<Art extends Teilart> = Teillage & Teilangaben[Art];
/**
 * Builds one object type per kind and joins them into a union, so a check of `art` narrows a part
 * to the details of its kind.
 */
export type Sonderteil<A extends Teilart = Teilart> = { [Art in A]: { art: Art } & Teil<Art> }[A];
/**
 * House sections are told apart by their missing `art`, which is why the code tests `teil.art`
 * before reading `stock`.
 */
export type Formteil = Hausteil | Sonderteil;
