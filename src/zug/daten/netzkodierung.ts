// Dichte Form der Netzdateien: Wörter stehen einmal in einer Liste, Längen und Punkte als ganzzahlige Differenzen.
// So bleibt das ganze Netz klein genug für die erste Fahrt, und ausgepackt wird nur, wohin jemand fährt.

import { spaeterWert, spaeteWerte } from "../grund/spaeteWerte.ts";
import { packeZeilen, type Zahlentext, Zahlenzeilen } from "../grund/zahlenzeilen.ts";
import { istWahrzeichen } from "../strecke/wahrzeichenlage.ts";
import {
  type Abschnitt,
  BAHNHOFSARTEN,
  BAUWERKSARTEN,
  type Bauwerk,
  type Einzelstueck,
  HAENGE,
  type Hindernis,
  type Kurve,
  LANDSCHAFTEN,
  type Lagepunkt,
  type Landschaftsband,
  type NetzAbschnitteDatei,
  type NetzBahnhoefeDatei,
  type Netzbahnhof,
  type Steigung,
  type VerlaufDatei,
} from "./netzdaten.ts";

/** Ein Band führt seine Art, seinen Hang und seine Beigabe in einer Zahl. */
const HANG_WERT = LANDSCHAFTEN.length;
/**
 * One step more than there are slopes, because 0 means no slope. With 24 kinds and 4 slopes a
 * supplement weighs 24 * 5 = 120: `ufer` (18) with `rebhang` (4) and supplement 1 becomes 18 + 96
 * + 120 = 234. Both weights grow with the lists, so numbers packed with shorter lists no longer
 * decode.
 */
const BEIGABE_WERT = HANG_WERT * (HAENGE.length + 1);
/**
 * Places store the position in this list, so its order is part of the data.
 */
const LAENDER = ["CH", "DE", "FR", "IT"] as const;

/**
 * Was die Wegsuche braucht, steht offen da. Der Rest sind Zahlenreihen als Text, je Abschnitt eine Zeile: er wird erst
 * gelesen, wenn ein Zug dorthin kommt.
 */
export interface DichteAbschnitte {
  /** Orte, Linien und Bahnen. */
  worte: string[];
  /** Je Abschnitt von, nach, Länge, Linie, Jahr, Bahn und die Gipfel an beiden Enden; Wörter als Nummern. */
  kern: number[];
  /**
   * Whole objects, listed just for sections that have at least one.
   */
  hindernisse: [abschnitt: number, liste: Hindernis[]][];
  /** Seltene Felder, wie sie sind. */
  selten: [abschnitt: number, felder: Partial<Abschnitt>][];
  /** Abschnitte, an denen Wahrzeichen stehen. */
  wahrzeichen: number[];
  /** Namen der Bauwerke und Einzelstücke. */
  namen: string;
  /** Was die Zahlen eines Bandes oder Bauwerks nicht fassen; 0 heißt „nichts“. */
  beigaben: Beigabe[];
  /** Je Band Länge, dann Art, Hang und Beigabe in einer Zahl. */
  landschaft: Zahlentext;
  /** Abstand zum vorigen, Art und Beigabe in einer Zahl, Länge, Name. */
  bauwerke: Zahlentext;
  /** Abstand zum vorigen, Art, Name. */
  einzelstuecke: Zahlentext;
  /** Lückenlos: Länge und Hundertstel Promille. */
  steigungen: Zahlentext;
  /** Lücke, Länge, Radius (links negativ). */
  kurven: Zahlentext;
}

/**
 * What is left of a band or structure once the fields with a number of their own are taken out.
 */
type Beigabe = Partial<Landschaftsband> | Partial<Bauwerk>;

/**
 * Numbers per section in `kern`. The two pushes in `packeAbschnitte` and the offsets in
 * `entfalteAbschnitte` must agree with it.
 */
const KERN = 8;
/**
 * Must not occur within a name: splitting would then shift the number of each later name.
 */
const NAMENSENDE = "|";

/** Nummer eines Worts; 0 heißt „keins“. */
class Wortliste {
  /**
   * A word's number is its position. The empty word holds 0, so real words start at 1 and a truth
   * test is enough when unpacking.
   */
  readonly worte: string[] = [""];
  private readonly nummern = new Map<string, number>([["", 0]]);

  nummer(wort: string | undefined): number {
    // An empty word counts as missing, too.
    if (!wort) return 0;
    let n = this.nummern.get(wort);
    if (n === undefined) {
      n = this.worte.length;
      this.worte.push(wort);
      this.nummern.set(wort, n);
    }
    return n;
  }
}

/** Gleiche Beigaben stehen einmal in der Datei. */
class Beigabenliste {
  /**
   * The empty supplement holds 0, so bands and structures without extras need no entry of their
   * own.
   */
  readonly beigaben: Beigabe[] = [{}];
  private readonly nummern = new Map<string, number>([["{}", 0]]);

  nummer(beigabe: Beigabe): number {
    // The text is the key, so the same fields in another order make a second entry; that costs
    // space but unpacks correctly.
    const text = JSON.stringify(beigabe);
    let n = this.nummern.get(text);
    if (n === undefined) {
      n = this.beigaben.length;
      this.beigaben.push(beigabe);
      this.nummern.set(text, n);
    }
    return n;
  }
}

/**
 * A section's position in the input is its number everywhere: in `kern`, in the sparse lists and
 * as the row in each column. That is why each section adds a row to all five columns, even an
 * empty one.
 */
export function packeAbschnitte(abschnitte: readonly Abschnitt[]): DichteAbschnitte {
  const worte = new Wortliste();
  const namen = new Wortliste();
  const beigaben = new Beigabenliste();
  const dicht = { kern: [], hindernisse: [], selten: [], wahrzeichen: [] } as Pick<
    DichteAbschnitte,
    "kern" | "hindernisse" | "selten" | "wahrzeichen"
  >;
  const reihen = { landschaft: [], bauwerke: [], einzelstuecke: [], steigungen: [], kurven: [] } as Record<
    Spaltenname,
    number[][]
  >;
  for (const [nummer, abschnitt] of abschnitte.entries()) {
    // Peeled off in two steps: first what `kern` and the obstacles take, then the five columns.
    // Whatever remains goes into `selten`, so a new optional field travels along without a change
    // here.
    const { von, nach, laenge_m, linie, eroeffnet, bahn, gipfel_m = [0, 0], hindernisse, ...rest } = abschnitt;
    const { landschaft = [], bauwerke = [], einzelstuecke = [], steigungen = [], kurven = [], ...selten } = rest;
    dicht.kern.push(worte.nummer(von), worte.nummer(nach), laenge_m, worte.nummer(linie));
    // The default pair keeps the row at eight numbers. Zero stands for missing here, so a summit
    // pair of [0, 0] comes back as no pair.
    dicht.kern.push(eroeffnet ?? 0, worte.nummer(bahn), ...gipfel_m);
    if (hindernisse?.length) dicht.hindernisse.push([nummer, hindernisse]);
    // Without this filter, a field set to undefined would leave an entry that is empty once
    // written as JSON.
    const felder = Object.entries(selten).filter(([, wert]) => wert !== undefined);
    if (felder.length) dicht.selten.push([nummer, Object.fromEntries(felder)]);
    if (einzelstuecke.some(({ was }) => istWahrzeichen(was))) dicht.wahrzeichen.push(nummer);
    reihen.landschaft.push(packeLandschaft(landschaft, beigaben));
    reihen.bauwerke.push(packeBauwerke(bauwerke, namen, beigaben));
    reihen.einzelstuecke.push(packeEinzelstuecke(einzelstuecke, namen));
    // The start is not stored, so slopes must begin at 0 and join without gaps, or they come back
    // shifted. -26.35 promille becomes -2635; finer decimals are lost.
    reihen.steigungen.push(steigungen.flatMap((s) => [s.bis_m - s.von_m, Math.round(s.promille * 100)]));
    reihen.kurven.push(packeKurven(kurven));
  }
  const stoerer = namen.worte.find((name) => name.includes(NAMENSENDE));
  if (stoerer) throw new Error(`Name mit Trennzeichen: ${stoerer}`);
  return {
    worte: worte.worte,
    ...dicht,
    namen: namen.worte.join(NAMENSENDE),
    beigaben: beigaben.beigaben,
    landschaft: packeZeilen(reihen.landschaft),
    bauwerke: packeZeilen(reihen.bauwerke),
    einzelstuecke: packeZeilen(reihen.einzelstuecke),
    steigungen: packeZeilen(reihen.steigungen),
    kurven: packeZeilen(reihen.kurven),
  };
}

/**
 * Bands ending at 400, 3000 and 4263 give the lengths 400, 2600 and 1263.
 */
function packeLandschaft(baender: readonly Landschaftsband[], beigaben: Beigabenliste): number[] {
  let davor = 0;
  return baender.flatMap(({ bis_m, art, hang, ...beigabe }) => {
    const laenge = bis_m - davor;
    davor = bis_m;
    // Shifted by one so that the first slope differs from none.
    const hangNr = hang ? HAENGE.indexOf(hang) + 1 : 0;
    const wert = LANDSCHAFTEN.indexOf(art) + HANG_WERT * hangNr + BEIGABE_WERT * beigaben.nummer(beigabe);
    return [laenge, wert];
  });
}

/**
 * Four numbers per structure. Structures at 403 and 2666 store the distances 403 and 2263; a
 * missing length is written as 0 and comes back as missing.
 */
function packeBauwerke(bauwerke: readonly Bauwerk[], namen: Wortliste, beigaben: Beigabenliste): number[] {
  let davor = 0;
  return bauwerke.flatMap(({ bei_m, art, laenge_m, name, ...beigabe }) => {
    const abstand = bei_m - davor;
    davor = bei_m;
    // The kind sits in the remainder: a `bruecke` (0) with supplement 2 gives 0 + 4 * 2 = 8.
    const wert = BAUWERKSARTEN.indexOf(art) + BAUWERKSARTEN.length * beigaben.nummer(beigabe);
    return [abstand, wert, laenge_m ?? 0, namen.nummer(name)];
  });
}

function packeEinzelstuecke(stuecke: readonly Einzelstueck[], namen: Wortliste): number[] {
  let davor = 0;
  return stuecke.flatMap(({ bei_m, was, name }) => {
    const abstand = bei_m - davor;
    davor = bei_m;
    // Kind and name draw on the same word list as the names of the structures.
    return [abstand, namen.nummer(was), namen.nummer(name)];
  });
}

/**
 * Gaps count from the end of the previous curve: 50 to 300 left with radius 300, then 900 to 1000
 * right with 450, become 50, 250, -300 and 600, 100, 450.
 */
function packeKurven(kurven: readonly Kurve[]): number[] {
  let davor = 0;
  return kurven.flatMap(({ von_m, bis_m, radius_m, richtung }) => {
    const luecke = von_m - davor;
    davor = bis_m;
    return [luecke, bis_m - von_m, richtung === "left" ? -radius_m : radius_m];
  });
}

/**
 * Each column has one row per section, under the same number.
 */
type Spaltenname = "landschaft" | "bauwerke" | "einzelstuecke" | "steigungen" | "kurven";

/** Eine Zahlenreihe je Abschnitt; entfaltet wird sie, wenn jemand nach ihr fragt. */
class Spalte<T> {
  private readonly zeilen: Zahlenzeilen;
  /**
   * Unpacked rows stay here, so repeated requests get the same array; whoever changes it changes
   * it for all readers.
   */
  private readonly fertig = new Map<number, T>();

  constructor(
    text: Zahlentext,
    private readonly entfalte: (zahlen: readonly number[]) => T,
  ) {
    this.zeilen = new Zahlenzeilen(text);
  }

  hole(nummer: number): T | undefined {
    const bekannt = this.fertig.get(nummer);
    if (bekannt) return bekannt;
    const zahlen = this.zeilen.lies(nummer);
    // An empty list and a missing one look alike when packed; both come back as undefined.
    if (zahlen.length === 0) return undefined;
    const wert = this.entfalte(zahlen);
    this.fertig.set(nummer, wert);
    return wert;
  }
}

/** Alle Spalten der Datei; die Abschnitte teilen sie sich. */
class Abschnittsspalten {
  readonly landschaft: Spalte<Landschaftsband[]>;
  readonly bauwerke: Spalte<Bauwerk[]>;
  readonly einzelstuecke: Spalte<Einzelstueck[]>;
  readonly steigungen: Spalte<Steigung[]>;
  readonly kurven: Spalte<Kurve[]>;

  constructor(daten: DichteAbschnitte) {
    // Einzeln, sonst hielten die Spalten die ganze Datei fest.
    const { beigaben, namen: text } = daten;
    // The names are split at the first request for a structure or single piece, then shared by
    // both columns.
    let liste: readonly string[] | undefined;
    const namen = () => (liste ??= text.split(NAMENSENDE));
    this.landschaft = new Spalte(daten.landschaft, (zahlen) => entfalteLandschaft(zahlen, beigaben));
    this.bauwerke = new Spalte(daten.bauwerke, (zahlen) => entfalteBauwerke(zahlen, namen(), beigaben));
    this.einzelstuecke = new Spalte(daten.einzelstuecke, (zahlen) => entfalteEinzelstuecke(zahlen, namen()));
    this.steigungen = new Spalte(daten.steigungen, entfalteSteigungen);
    this.kurven = new Spalte(daten.kurven, entfalteKurven);
  }
}

/** Landschaft, Bauwerke und Gleisform packt er beim ersten Zugriff aus. */
class GepackterAbschnitt implements Abschnitt {
  /**
   * These five are set after construction, and just where the data has a value.
   */
  linie?: string;
  eroeffnet?: number;
  bahn?: string;
  gipfel_m?: [number, number];
  hindernisse?: Hindernis[];
  /**
   * Private fields are not properties, so spreading a section or writing it as JSON does not drag
   * the shared columns along.
   */
  readonly #spalten: Abschnittsspalten;
  readonly #nummer: number;

  constructor(
    spalten: Abschnittsspalten,
    nummer: number,
    readonly von: string,
    readonly nach: string,
    readonly laenge_m: number,
  ) {
    this.#spalten = spalten;
    this.#nummer = nummer;
  }

  /**
   * Like the four getters below it sits on the prototype: a spread copy lacks it, and assigning to
   * it throws because there is no setter.
   */
  get landschaft(): Landschaftsband[] | undefined {
    return this.#spalten.landschaft.hole(this.#nummer);
  }

  get bauwerke(): Bauwerk[] | undefined {
    return this.#spalten.bauwerke.hole(this.#nummer);
  }

  get einzelstuecke(): Einzelstueck[] | undefined {
    return this.#spalten.einzelstuecke.hole(this.#nummer);
  }

  get steigungen(): Steigung[] | undefined {
    return this.#spalten.steigungen.hole(this.#nummer);
  }

  get kurven(): Kurve[] | undefined {
    return this.#spalten.kurven.hole(this.#nummer);
  }
}

/**
 * Builds each section at once from its eight numbers in `kern`, while the columns wait for their
 * getters. Obstacles and rare fields are attached afterwards, because they refer to sections by
 * number.
 */
export function entfalteAbschnitte(daten: DichteAbschnitte): NetzAbschnitteDatei {
  const { worte, kern } = daten;
  const spalten = new Abschnittsspalten(daten);
  const abschnitte: GepackterAbschnitt[] = [];
  for (let i = 0; i < kern.length; i += KERN) {
    const a = new GepackterAbschnitt(spalten, i / KERN, worte[kern[i]!]!, worte[kern[i + 1]!]!, kern[i + 2]!);
    if (kern[i + 3]) a.linie = worte[kern[i + 3]!]!;
    if (kern[i + 4]) a.eroeffnet = kern[i + 4]!;
    if (kern[i + 5]) a.bahn = worte[kern[i + 5]!]!;
    // One value other than zero is enough, so [0, 80] comes back whole.
    if (kern[i + 6] || kern[i + 7]) a.gipfel_m = [kern[i + 6]!, kern[i + 7]!];
    abschnitte.push(a);
  }
  for (const [nummer, liste] of daten.hindernisse) abschnitte[nummer]!.hindernisse = liste;
  // `felder` must not name any of the five columns, since those have getters without setters. The
  // packer takes them out beforehand.
  for (const [nummer, felder] of daten.selten) Object.assign(abschnitte[nummer]!, felder);
  // The very objects from `abschnitte`, not copies.
  return { abschnitte, mitWahrzeichen: daten.wahrzeichen.map((nummer) => abschnitte[nummer]!) };
}

/**
 * Reverses `packeLandschaft`: the running sum of the lengths is the end of each band.
 */
function entfalteLandschaft(zahlen: readonly number[], beigaben: readonly Beigabe[]): Landschaftsband[] {
  const baender: Landschaftsband[] = [];
  let m = 0;
  for (let i = 0; i < zahlen.length; i += 2) {
    m += zahlen[i]!;
    const wert = zahlen[i + 1]!;
    const band: Landschaftsband = { bis_m: m, art: LANDSCHAFTEN[wert % HANG_WERT]! };
    // For 234, the remainder by 24 gave kind 18 above. Here 234 % 120 = 114, and 114 / 24 rounds
    // down to 4, which is `HAENGE[3]`, `rebhang`.
    const hangNr = Math.floor((wert % BEIGABE_WERT) / HANG_WERT);
    if (hangNr > 0) band.hang = HAENGE[hangNr - 1]!;
    // Below 120 there is no supplement. Otherwise its fields are copied flat, so a nested object
    // such as `meer_ufer` is shared by the bands that use the same supplement.
    baender.push(wert < BEIGABE_WERT ? band : Object.assign(band, beigaben[Math.floor(wert / BEIGABE_WERT)]));
  }
  return baender;
}

function entfalteBauwerke(
  zahlen: readonly number[],
  namen: readonly string[],
  beigaben: readonly Beigabe[],
): Bauwerk[] {
  const bauwerke: Bauwerk[] = [];
  let m = 0;
  for (let i = 0; i < zahlen.length; i += 4) {
    m += zahlen[i]!;
    const wert = zahlen[i + 1]!;
    const bauwerk: Bauwerk = { bei_m: m, art: BAUWERKSARTEN[wert % BAUWERKSARTEN.length]! };
    if (zahlen[i + 2]) bauwerk.laenge_m = zahlen[i + 2]!;
    if (zahlen[i + 3]) bauwerk.name = namen[zahlen[i + 3]!]!;
    // Supplement 0 is the empty object, so no case is needed for it: 8 / 4 picks number 2, while 3
    // / 4 rounds down to 0 and adds nothing.
    bauwerke.push(Object.assign(bauwerk, beigaben[Math.floor(wert / BAUWERKSARTEN.length)]));
  }
  return bauwerke;
}

/**
 * Three numbers per piece; the kind is required, whereas name number 0 leaves the name out.
 */
function entfalteEinzelstuecke(zahlen: readonly number[], namen: readonly string[]): Einzelstueck[] {
  const stuecke: Einzelstueck[] = [];
  let m = 0;
  for (let i = 0; i < zahlen.length; i += 3) {
    m += zahlen[i]!;
    const stueck: Einzelstueck = { bei_m: m, was: namen[zahlen[i + 1]!]! };
    if (zahlen[i + 2]) stueck.name = namen[zahlen[i + 2]!]!;
    stuecke.push(stueck);
  }
  return stuecke;
}

/**
 * Each slope starts where the previous one ended, the first at 0.
 */
function entfalteSteigungen(zahlen: readonly number[]): Steigung[] {
  const steigungen: Steigung[] = [];
  let m = 0;
  for (let i = 0; i < zahlen.length; i += 2) {
    const bis = m + zahlen[i]!;
    steigungen.push({ von_m: m, bis_m: bis, promille: zahlen[i + 1]! / 100 });
    m = bis;
  }
  return steigungen;
}

function entfalteKurven(zahlen: readonly number[]): Kurve[] {
  const kurven: Kurve[] = [];
  let m = 0;
  for (let i = 0; i < zahlen.length; i += 3) {
    // The gap is added to the previous end, so 600 after a curve ending at 300 starts the next at
    // 900.
    const von_m = m + zahlen[i]!;
    m = von_m + zahlen[i + 1]!;
    const radius = zahlen[i + 2]!;
    // The sign held nothing but the direction, so the radius is positive again.
    kurven.push({ von_m, bis_m: m, radius_m: Math.abs(radius), richtung: radius < 0 ? "left" : "right" });
  }
  return kurven;
}

/** Orte: je Knoten eine Zeile, Lage in 1e-5 Grad; seltene Felder hinten. */
export interface DichteOrte {
  /**
   * Position 0 is the empty word, which stands for no region.
   */
  regionen: string[];
  orte: [
    schluessel: string,
    art: number,
    laenge: number,
    breite: number,
    hoehe: number,
    land: number,
    region: number,
    perron: number,
    rest?: Partial<Netzbahnhof>,
  ][];
}

/**
 * Missing values are written as defaults: kind `klein`, country CH, height 0. They come back as
 * explicit values, so a round trip fills them in. A place must have `lage`, or packing throws.
 */
export function packeOrte(datei: NetzBahnhoefeDatei): DichteOrte {
  const liste = new Wortliste();
  const orte = Object.entries(datei.bahnhoefe).map(([schluessel, o]) => {
    const { art, lage, hoehe_m, land, region, perron_m, ...rest } = o;
    const zeile: DichteOrte["orte"][number] = [
      schluessel,
      BAHNHOFSARTEN.indexOf(art ?? "klein"),
      Math.round(lage!.laenge * 1e5),
      Math.round(lage!.breite * 1e5),
      hoehe_m ?? 0,
      LAENDER.indexOf(land ?? "CH"),
      liste.nummer(region),
      perron_m ?? 0,
    ];
    // The ninth entry exists just where something is left over, which keeps ordinary rows short.
    if (Object.keys(rest).length) zeile.push(rest);
    return zeile;
  });
  return { regionen: liste.worte, orte };
}

export function entfalteOrte(daten: DichteOrte): Record<string, Netzbahnhof> {
  const bahnhoefe: Record<string, Netzbahnhof> = {};
  for (const zeile of daten.orte) {
    // Stelle für Stelle: die Zeile aufzuteilen, kostet bei zehntausend Orten spürbar Zeit.
    const schluessel = zeile[0];
    // The key serves as the name until a `name` among the rare fields overwrites it below.
    const ort: Netzbahnhof = {
      name: schluessel,
      art: BAHNHOFSARTEN[zeile[1]]!,
      lage: { laenge: zeile[2] / 1e5, breite: zeile[3] / 1e5 },
      hoehe_m: zeile[4],
      land: LAENDER[zeile[5]]!,
    };
    if (zeile[6]) ort.region = daten.regionen[zeile[6]]!;
    if (zeile[7]) ort.perron_m = zeile[7];
    bahnhoefe[schluessel] = zeile[8] ? Object.assign(ort, zeile[8]) : ort;
  }
  return bahnhoefe;
}

/** Je Abschnitt in der Reihenfolge der Abschnittsdatei: erster Punkt ganz, dann Differenzen in 1e-5 Grad. */
interface DichterVerlauf {
  verlauf: Zahlentext;
}

export function packeVerlaeufe(verlaeufe: readonly (readonly Lagepunkt[])[]): DichterVerlauf {
  return { verlauf: packeZeilen(verlaeufe.map(packeVerlauf)) };
}

/**
 * Rounds first and subtracts afterwards, so rounding errors do not add up along the line. 7.58973,
 * 47.54741 followed by 7.5892, 47.54802 becomes 758973, 4754741, -53, 61.
 */
function packeVerlauf(punkte: readonly Lagepunkt[]): number[] {
  const zahlen: number[] = [];
  let x = 0;
  let y = 0;
  for (const [laenge, breite] of punkte) {
    const nx = Math.round(laenge * 1e5);
    const ny = Math.round(breite * 1e5);
    zahlen.push(nx - x, ny - y);
    x = nx;
    y = ny;
  }
  return zahlen;
}

/** Gibt es zwei Abschnitte zwischen denselben Orten, gilt der Verlauf des ersten. */
export function entfalteVerlaeufe(lies: () => DichterVerlauf, abschnitte: readonly Abschnitt[]): VerlaufDatei {
  // Row n belongs to section n, so the courses must have been packed in the order of `abschnitte`.
  const zeilen = spaeterWert(() => new Zahlenzeilen(lies().verlauf));
  return {
    abschnitte: spaeteWerte(
      () => abschnitte.map(({ von, nach }) => `${von}|${nach}`),
      (nummer) => entfalteVerlauf(zeilen().lies(nummer)),
    ),
    // Four numbers per row, also for a second section between the same places, which has no key of
    // its own in the table.
    kaesten: () =>
      zeilen()
        .umfasse()
        .map((wert) => wert / 1e5),
  };
}

function entfalteVerlauf(zahlen: readonly number[]): Lagepunkt[] {
  const punkte: Lagepunkt[] = [];
  let x = 0;
  let y = 0;
  for (let i = 0; i < zahlen.length; i += 2) {
    x += zahlen[i]!;
    y += zahlen[i + 1]!;
    // The sums stay whole numbers and are divided only here, so a long line does not drift away
    // from its packed points.
    punkte.push([x / 1e5, y / 1e5]);
  }
  return punkte;
}
