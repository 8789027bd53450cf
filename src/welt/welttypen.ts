// Formen des Weltmodells und seiner Teile.
import type { Lagepunkt } from "../zug/daten/netzdaten.ts";
import type { Besiedlung } from "./bebauung/besiedlung.ts";
import type { Gegend } from "./gegend/gegend.ts";
import type { Punkt } from "./gegend/projektion.ts";
import type { Glattkurve } from "./gleis/glattkurve.ts";
import type { Streckenmeter } from "./gleis/streckenmeter.ts";
import type { Flussprofil } from "./land/flusswerk.ts";
import type { Strassenzug } from "./strassen/strassenzug.ts";

/** Das nächste Gleis an einem Punkt; ohne Gleis ist `d` 1e9. */
export interface Gleisnaehe {
  /** Abstand zur nächsten Probe in m */
  d: number;
  /** Probe der Strecke, −1 abseits davon */
  i: number;
  h: number;
  /** 0 keine Brücke, 1 Brücke, 2 Bogen über eine andere Linie */
  br: number;
  tu: number;
  /** 0 im Tunnel, 1 bis 25 Proben bis zum nächsten, sonst 255 */
  pn: number;
  portal: boolean;
  tx: number;
  tz: number;
  sp: Gleisreihe | null;
  j: number;
}

/** Die Proben einer Linie, auf der ein Punkt liegt. */
export interface Gleisreihe {
  x: Float64Array;
  z: Float64Array;
  h: Float32Array;
  n: number;
  tunnel: Uint8Array;
  bruecke: Uint8Array;
  /** 0 auf einer Brücke, 1 bis 25 Proben bis zur nächsten, sonst 255; nur bei Netzstücken */
  brueckeNah?: Uint8Array;
}

/** Bodenhöhe und Abstand zum Gleis, das sie formt (999 ohne Gleis). */
export interface Hoehenwert {
  h: number;
  d: number;
  /** für ein Empfangsgebäude */
  geebnet?: "aufgeschuettet" | "abgetragen";
}

/** Gleis eines Netzabschnitts "A|B", alle 2 m eine Probe. */
export interface Netzgleisform {
  key: string;
  a: string;
  b: string;
  /** letzte Probe */
  n: number;
  schritt: number;
  laenge: number;
  x: Float64Array;
  z: Float64Array;
  h: Float32Array;
  /** 0 frei, 1 Tunnel, 2 Galerie */
  tunnel: Uint8Array;
  zahn: Uint8Array;
  /** 1 im Bereich eines Bahnsteigs */
  sperre: Uint8Array;
  /** Länge in den Netzdaten: alle Meterangaben des Abschnitts zählen darin */
  spielLaenge: number;
  ta: [number, number];
  tb: [number, number];
  /** Bögen mit anderen Gleisen, sobald jemand sie gesucht hat: Wer das Gleis bekommt, muss dafür keine Nachbarn legen. */
  boegen?: Bogen[];
  ueberfuehrungen?: Ueberfuehrung[];
}

export interface Streckenplatz {
  i0: number;
  rueck: boolean;
}

/** Ein angemeldetes Netzstück. */
export interface Netzstueck {
  key: string;
  g: Netzgleisform;
  bruecke: Uint8Array;
  tunnel: Uint8Array;
  portalNah: Uint8Array;
  /** gerechneter Boden unter Brücken, NaN daneben */
  boden?: Float32Array;
  /** ob die gerechneten Marken schon da sind */
  da: boolean;
  routen: Streckenplatz[];
  kasten: [x0: number, z0: number, x1: number, z1: number];
}

/** Wo ein Gleis auf einer Brücke über ein anderes führt; `x`, `z` und `h` sind das untere um die Kreuzung. */
export interface Ueberfuehrung extends Pick<Bogen, "oben" | "jo" | "unten" | "ju" | "hUnten"> {
  x: Float64Array;
  z: Float64Array;
  h: Float32Array;
}

/** Eine Stelle, an der ein Netzstück über ein anderes führt. */
export interface Bogen {
  id: string;
  oben: string;
  jo: number;
  unten: string;
  ju: number;
  x: number;
  z: number;
  hOben: number;
  hUnten: number;
  Lx: number;
  Lz: number;
  Ox: number;
  Oz: number;
  neigU: number;
  sin: number;
  /** Am Turmbahnhof treffen sich je zwei Stücke an demselben Bogen; gebaut wird er einmal. */
  baut: boolean;
}

/**
 * Das Flussraster eines Blocks von 2000 m, 100 × 100 Zellen zu 20 m. Fast alle sind leer: Zahlen stehen nur für die am
 * Fluss.
 */
export interface Flussblock {
  /** je Zelle 1 + ihr Platz in `s` und `lauf`; 0, wo kein Fluss gilt */
  platz: Uint16Array<ArrayBuffer>;
  /** Wasserspiegel */
  s: Float32Array<ArrayBuffer>;
  /** Nummer des Flussstücks in `g` */
  lauf: Uint16Array<ArrayBuffer>;
  /** je Flussstück vier Punkte des Laufs (x, z im Block; es selbst liegt in der Mitte), halbe Breite, Tiefe */
  g: Float32Array<ArrayBuffer>;
}

export interface Flussbett {
  /** Tiefe unter dem Spiegel, draußen negativ */
  t: number;
  s: number;
}

export interface Landschaftslauf {
  vonM: number;
  bisM: number;
  art: string;
  hang: string;
}

export interface Netzpunkte {
  x: Float32Array;
  z: Float32Array;
  zone: (Landschaftslauf | undefined)[];
}

export interface Vorplatz {
  x: number;
  z: number;
  tx: number;
  tz: number;
  lang: number;
  tief: number;
  /** quer von der Mitte zum Bahnsteig; bis dorthin bleibt der Platz vor dem Gebäude frei. */
  zumGleis?: number;
}

export interface Netzeinzelstueck {
  x: number;
  z: number;
  was: string;
  w: number;
}

export interface Netzrechnung {
  bruecke: Uint8Array;
  tunnel: Uint8Array;
  boden: Float32Array;
}

export type Kasten = [x0: number, z0: number, x1: number, z1: number];

export interface Weltmodell extends Weltgrund, Besiedlung {}

/** Die gezeichnete Linie der Fahrt. */
export interface Weltstrecke extends Streckenmeter {
  KEHREN_S: number[];
  GLAETTUNG: { runden: number; halbmesser: number };
  /** fehlt, wenn die Strecke aus Netzstücken besteht */
  kurve?: Glattkurve;
  LAENGE: number;
  SCHRITT: number;
  N: number;
  gx: Float64Array;
  gz: Float64Array;
  /** Planum; die Schienenoberkante liegt 0,55 m darüber */
  gh: Float32Array;
  zahn: Uint8Array;
  bruecke: Uint8Array;
  tunnel: Uint8Array;
  gleisFerne(x: number, z: number): number;
  brueckenRechnen(a: number, b: number): Uint8Array;
  setzeBruecken(i0: number, marken: Uint8Array): void;
  tunnelRechnen(a: number, b: number): Uint8Array;
  setzeTunnel(i0: number, marken: Uint8Array): void;
  STUECK_I: number;
  STUECKE: number;
  stueckBereich(k: number): [a: number, b: number];
}

/** Die Netzstücke ringsum und ihre Bögen. */
export interface Weltnetz {
  /** Meldet die Netzstücke um einen Kasten an; wie viele aus Zeitnot fehlen, ist die Antwort */
  netzVorbereiten(x0: number, z0: number, x1: number, z1: number, budgetMs?: number): number;
  netzIn(x0: number, z0: number, x1: number, z1: number): string[];
  /** Ob dort eines liegt. */
  netzTrifft(x0: number, z0: number, x1: number, z1: number): boolean;
  netzStueck(key: string): Netzstueck | undefined;
  netzVerdeckt(key: string): Uint8Array;
  netzVerdecktInScheiben(key: string): Generator<void, Uint8Array>;
  netzBoegen(key: string): Bogen[];
  boegenNah(x: number, z: number, radius: number): Bogen[];
  /** Ob dort ein Bogen steht oder offen ist, mit seinen Flügeln und einem Rand in m. */
  bogenImWeg(x: number, z: number, rand: number): boolean;
  bogenFluegel(bogen: Bogen): number;
  BOGEN_HALB: number;
  BOGEN_STIRN: number;
  BOGEN_FLUEGEL: number;
  netzMastGesperrt(key: string, versatz: number, radius: number): Generator<void, Uint8Array>;
  netzRechnen(key: string): Netzrechnung | null;
  setzeNetz(key: string, bruecke: Uint8Array, tunnel: Uint8Array, boden?: Float32Array): void;
  netzPunkte(x0: number, z0: number, x1: number, z1: number): Netzpunkte;
  netzZone(x: number, z: number, radius?: number): string;
  netzGleise(x0: number, z0: number, x1: number, z1: number): Netzgleisform[];
  netzEmpfang(x0: number, z0: number, x1: number, z1: number): Vorplatz[];
  netzHalte(x0: number, z0: number, x1: number, z1: number): [number, number][];
  netzEinzel(x0: number, z0: number, x1: number, z1: number): Netzeinzelstueck[];
}

/** Höhen und Gewässer. */
export interface Weltboden {
  zweiGleiseAn(key: string): boolean;
  welle(x: number, z: number): number;
  waldig(x: number, z: number): number;
  amGleis(x: number, z: number): Gleisnaehe;
  glatt(a: number, b: number, x: number): number;
  flussBett(x: number, z: number): Flussbett | null;
  wasserLage(x: number, z: number, hoehe: number): [number, number, number, number];
  flussBandHalb(r: number): number;
  /** null: kein Fluss; undefined: nicht bekannt */
  flussBlock(bi: number, bj: number): Flussblock | null | undefined;
  setzeFlussBlock(bi: number, bj: number, block?: Flussblock | null): void;
  /** Rechnet die Läufe, die den Kasten treffen können. */
  flusslaeufeIn(x0: number, z0: number, x1: number, z1: number): Iterable<Flussprofil>;
  uferSaum(x: number, z: number): boolean;
  wasserKante(x: number, z: number): number;
  flussHausFrei(x: number, z: number): boolean;
  /** Bodenhöhe mit Bahnkörper, Flüssen und Mauern */
  hoehe(x: number, z: number): Hoehenwert;
  /** Wo eine Ecke des gezeichneten Bodens liegt; hinter einer Mauer tiefer als `hoehe`, denn dort deckt sie der Schotter. */
  eckenhoehe(x: number, z: number): Hoehenwert;
  hoeheOhneDamm(x: number, z: number): number;
  imFluss(x: number, z: number): boolean;
}

/** Die Straßen, die schon geplant sind. */
export interface Weltstrassen {
  /** je Straße ihre geglätteten Punkte; leer, wenn sie entfernt ist */
  STRASSEN_P: Punkt[][];
  /** je Straße der Schlüssel ihres Feldes; ohne einen gehört sie zu einem Streckenstück */
  STRASSEN_FELD: readonly (number | undefined)[];
  strassenKachel: ReadonlyMap<number, ReadonlySet<number>>;
  strassenRaster: ReadonlyMap<number, readonly number[]>;
  strassenStand: { version: number };
  strassenHinzu(strassen: readonly Strassenzug[], feld?: number): number[];
  strassenWeg(nummern: readonly number[]): void;
  strassenIn(i: number, j: number): number[];
  /** Eine Straße reicht 5 m über ihren Rand; `rand` kommt dazu und darf negativ sein. */
  strasseNah(x: number, z: number, rand: number): boolean;
}

/** Gleis, Boden, Wasser und Straßen: worauf die Besiedlung steht. */
export interface Weltgrund extends Weltstrecke, Weltnetz, Weltboden, Weltstrassen {
  G: Gegend | null;
  /** ob die Strecke aus Netzstücken besteht */
  NETZ_AN: boolean;
  KETTE: string[];
  verlauf: Readonly<Record<string, Lagepunkt[]>>;
  VOR: string | null;
  NACH: string | null;
  rohLaengen: number[];
  ROH_GESAMT: number;
  lon0: number;
  lat0: number;
}
