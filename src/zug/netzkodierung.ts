// Dichte Form der Netzdateien: Wörter stehen einmal in einer Liste, Längen und Punkte als ganzzahlige Differenzen.
// So bleibt das ganze Netz klein genug für die erste Fahrt und ist in Bruchteilen einer Sekunde entfaltet.
import type {
  Abschnitt,
  Bauwerk,
  Einzelstueck,
  Hangart,
  Hindernis,
  Kurve,
  Lagepunkt,
  Landschaftsart,
  Landschaftsband,
  NetzBahnhoefeDatei,
  Netzbahnhof,
  Steigung,
} from "./netzdaten";

/**
 * The position in this list is the number written into packed data, so moving or inserting an
 * entry changes what existing data means. The 24 entries match the literal 24 in packeAbschnitt
 * and entfalteLandschaft; a longer list needs both changed together.
 */
const LANDSCHAFTEN: readonly Landschaftsart[] = [
  "stadt_kern",
  "stadt_dicht",
  "stadt_rand",
  "industrie_schwer",
  "industrie_leicht",
  "dorf_kern",
  "dorf_rand",
  "weiler",
  "feld_offen",
  "feld_hecken",
  "obstgarten",
  "waldrand",
  "wald_licht",
  "wald_dicht",
  "nadelwald",
  "schlucht",
  "alm",
  "weinberg",
  "ufer",
  "ried",
  "steinbruch",
  "stadtufer",
  "see",
  "tunnel",
];
/**
 * Index 0 stands for no slope, so a band without `hang` adds nothing to the combined number and
 * comes back without the field.
 */
const HAENGE: readonly (Hangart | undefined)[] = [undefined, "sanft", "ebene", "bewaldet", "rebhang"];
const BAUWERKE: readonly Bauwerk["art"][] = ["bruecke", "tunnel", "galerie", "uebergang"];
/**
 * Stored by position, like the lists above. packeOrte writes a missing `art` as "klein", number 2,
 * and unpacking then sets it explicitly.
 */
const ARTEN = ["abzweig", "haltestelle", "klein", "mittel", "gross"] as const;
const LAENDER = ["CH", "DE", "FR", "IT"] as const;

/** Was die Zahlenreihen eines Bandes nicht fassen: [Bandnummer, Beigaben]. */
type Bandbeigabe = [number, Omit<Landschaftsband, "bis_m" | "art" | "hang">];
/** [Abstand zum vorigen, Art, Länge, Name, übrige Felder] */
type Bauzeile = [number, number, number, number, Partial<Bauwerk>?];

/**
 * The optional lists are left out when the source list is missing or empty, so an empty list comes
 * back as a missing field.
 */
export interface DichterAbschnitt {
  /** von, nach, Länge, Linie, Jahr, Bahn; Wörter als Nummern. */
  k: [number, number, number, number, number, number];
  /** Landschaft: je Band Länge und Art + 24·Hang. */
  l?: number[];
  /**
   * Sparse: a band appears here when it has fields besides `bis_m`, `art` and `hang`, and the
   * leading number is its index in the unpacked landscape.
   */
  lb?: Bandbeigabe[];
  b?: Bauzeile[];
  /** Einzelstücke: Abstand, Art, Name (0: keiner). */
  e?: number[];
  /** Steigungen lückenlos: Länge und Hundertstel Promille. */
  s?: number[];
  /** Kurven: Lücke, Länge, Radius (links negativ). */
  c?: number[];
  /**
   * Passed through by reference in both directions, so the packed and the plain form share one
   * array.
   */
  h?: Hindernis[];
  /** Seltene Felder, wie sie sind. */
  x?: Partial<Abschnitt>;
}

/**
 * The two parts belong together: the numbers in `abschnitte` are indexes into exactly this
 * `worte`.
 */
export interface DichteAbschnitte {
  worte: string[];
  abschnitte: DichterAbschnitt[];
}

/** Nummer eines Worts; 0 heißt „keins“. */
class Wortliste {
  /**
   * The empty string holds slot 0, so real words start at 1 and the unpacking code can treat 0 as
   * "field absent".
   */
  readonly worte: string[] = [""];
  private readonly nummern = new Map<string, number>([["", 0]]);

  /**
   * Gives equal words the same number: "A", "B", "A" become 1, 2, 1. A missing word and an empty
   * one both become 0.
   */
  nummer(wort: string | undefined): number {
    if (!wort) return 0;
    let n = this.nummern.get(wort);
    if (n === undefined) {
      // The length has to be read before the push, because it is the index the new word is about
      // to get.
      n = this.worte.length;
      this.worte.push(wort);
      this.nummern.set(wort, n);
    }
    return n;
  }
}

/**
 * Fields with a packed place of their own. Whatever is not named here travels unchanged in `x`, so
 * a new field survives without further work. Naming one here without packing it would drop it
 * silently.
 */
const GEFASST = new Set([
  "von",
  "nach",
  "laenge_m",
  "linie",
  "eroeffnet",
  "bahn",
  "landschaft",
  "bauwerke",
  "einzelstuecke",
  "steigungen",
  "kurven",
  "hindernisse",
]);

/**
 * One word list serves all sections, so a station that ends one section and starts the next is
 * stored once.
 */
export function packeAbschnitte(abschnitte: readonly Abschnitt[]): DichteAbschnitte {
  const liste = new Wortliste();
  const zeilen = abschnitte.map((a) => packeAbschnitt(a, liste));
  return { worte: liste.worte, abschnitte: zeilen };
}

function packeAbschnitt(a: Abschnitt, liste: Wortliste): DichterAbschnitt {
  const n = (w: string | undefined) => liste.nummer(w);
  const z: DichterAbschnitt = {
    k: [n(a.von), n(a.nach), a.laenge_m, n(a.linie), a.eroeffnet ?? 0, n(a.bahn)],
  };
  if (a.landschaft?.length) {
    let davor = 0;
    z.l = [];
    for (const [i, band] of a.landschaft.entries()) {
      const { bis_m, art, hang, ...beigabe } = band;
      // Art and slope share one number: "weinberg" (17) with "rebhang" (4) gives 17 + 24 · 4 =
      // 113. Band ends at 300 and 800 are stored as lengths 300 and 500.
      z.l.push(bis_m - davor, LANDSCHAFTEN.indexOf(art) + 24 * HAENGE.indexOf(hang));
      davor = bis_m;
      if (Object.keys(beigabe).length) (z.lb ??= []).push([i, beigabe]);
    }
  }
  if (a.bauwerke?.length) {
    let davor = 0;
    z.b = a.bauwerke.map(({ bei_m, art, laenge_m, name, ...rest }) => {
      // Positions 120 and 450 become 120 and 330. A length of 0 and a missing length look the same
      // here, and both unpack without `laenge_m`.
      const zeile: Bauzeile = [bei_m - davor, BAUWERKE.indexOf(art), laenge_m ?? 0, n(name)];
      if (Object.keys(rest).length) zeile.push(rest);
      davor = bei_m;
      return zeile;
    });
  }
  if (a.einzelstuecke?.length) {
    let davor = 0;
    z.e = a.einzelstuecke.flatMap((s) => {
      // Flat triples without nesting; entfalteAbschnitt reads them back in steps of three.
      const zeile = [s.bei_m - davor, n(s.was), n(s.name)];
      davor = s.bei_m;
      return zeile;
    });
  }
  // Starts are not stored. This relies on the first gradient beginning at 0 and the others
  // beginning where the previous one ends; a gap would shift everything behind it. Gradients keep
  // two decimals: 7.126 is stored as 713 and returns as 7.13.
  if (a.steigungen?.length) z.s = a.steigungen.flatMap((s) => [s.bis_m - s.von_m, Math.round(s.promille * 100)]);
  if (a.kurven?.length) {
    let davor = 0;
    z.c = a.kurven.flatMap((k) => {
      // The gap counts from the end of the previous curve. After one ending at 150, a left curve
      // from 200 to 350 with radius 300 becomes 50, 150, -300.
      const zeile = [k.von_m - davor, k.bis_m - k.von_m, k.richtung === "left" ? -k.radius_m : k.radius_m];
      davor = k.bis_m;
      return zeile;
    });
  }
  if (a.hindernisse?.length) z.h = a.hindernisse;
  // Undefined values are filtered out so that they do not create an `x` on their own.
  const rest = Object.entries(a).filter(([feld, wert]) => !GEFASST.has(feld) && wert !== undefined);
  if (rest.length) z.x = Object.fromEntries(rest);
  return z;
}

/**
 * Reverses packeAbschnitte, apart from the rounding of gradients and the dropped empty or zero
 * values.
 */
export function entfalteAbschnitte(daten: DichteAbschnitte): Abschnitt[] {
  const { worte } = daten;
  return daten.abschnitte.map((z) => entfalteAbschnitt(z, worte));
}

function entfalteAbschnitt(z: DichterAbschnitt, worte: readonly string[]): Abschnitt {
  const [von, nach, laenge, linie, jahr, bahn] = z.k;
  const a: Abschnitt = { von: worte[von]!, nach: worte[nach]!, laenge_m: laenge };
  // Number 0 means the field was absent, so it is left off instead of being set to an empty word.
  if (linie) a.linie = worte[linie]!;
  if (jahr) a.eroeffnet = jahr;
  if (bahn) a.bahn = worte[bahn]!;
  if (z.l) a.landschaft = entfalteLandschaft(z.l, z.lb);
  if (z.b) {
    let m = 0;
    a.bauwerke = z.b.map(([ab, art, laengeM, name, rest]) => {
      m += ab;
      const b: Bauwerk = { bei_m: m, art: BAUWERKE[art]! };
      if (laengeM) b.laenge_m = laengeM;
      if (name) b.name = worte[name]!;
      return rest ? Object.assign(b, rest) : b;
    });
  }
  if (z.e) {
    const stuecke: Einzelstueck[] = [];
    let m = 0;
    for (let i = 0; i < z.e.length; i += 3) {
      m += z.e[i]!;
      const stueck: Einzelstueck = { bei_m: m, was: worte[z.e[i + 1]!]! };
      if (z.e[i + 2]) stueck.name = worte[z.e[i + 2]!]!;
      stuecke.push(stueck);
    }
    a.einzelstuecke = stuecke;
  }
  if (z.s) {
    const steigungen: Steigung[] = [];
    let m = 0;
    for (let i = 0; i < z.s.length; i += 2) {
      const bis = m + z.s[i]!;
      steigungen.push({ von_m: m, bis_m: bis, promille: z.s[i + 1]! / 100 });
      // The end becomes the next start, which restores the gapless chain from lengths alone.
      m = bis;
    }
    a.steigungen = steigungen;
  }
  if (z.c) {
    const kurven: Kurve[] = [];
    let m = 0;
    for (let i = 0; i < z.c.length; i += 3) {
      const von_m = m + z.c[i]!;
      // `m` moves to the end of the curve, because the next gap is measured from there.
      m = von_m + z.c[i + 1]!;
      const radius = z.c[i + 2]!;
      kurven.push({ von_m, bis_m: m, radius_m: Math.abs(radius), richtung: radius < 0 ? "left" : "right" });
    }
    a.kurven = kurven;
  }
  if (z.h) a.hindernisse = z.h;
  return z.x ? Object.assign(a, z.x) : a;
}

function entfalteLandschaft(l: readonly number[], beigaben: readonly Bandbeigabe[] | undefined): Landschaftsband[] {
  const baender: Landschaftsband[] = [];
  let m = 0;
  for (let i = 0; i < l.length; i += 2) {
    m += l[i]!;
    const wert = l[i + 1]!;
    // Splits the combined number again: 113 % 24 = 17 is the art, and the whole part of 113 / 24 =
    // 4 is the slope.
    const band: Landschaftsband = { bis_m: m, art: LANDSCHAFTEN[wert % 24]! };
    const hang = HAENGE[Math.floor(wert / 24)];
    if (hang) band.hang = hang;
    baender.push(band);
  }
  // Runs after the loop because the band numbers point into the finished list.
  for (const [i, beigabe] of beigaben ?? []) Object.assign(baender[i]!, beigabe);
  return baender;
}

/** Orte: je Knoten eine Zeile, Lage in 1e-5 Grad; seltene Felder hinten. */
export interface DichteOrte {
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
 * Every entry needs a `lage`, since it is read without a check. Missing `hoehe_m`, `land` and
 * `art` are written as 0, "CH" and "klein", so they come back as real values.
 */
export function packeOrte(datei: NetzBahnhoefeDatei): DichteOrte {
  const liste = new Wortliste();
  const orte = Object.entries(datei.bahnhoefe).map(([schluessel, o]) => {
    const { art, lage, hoehe_m, land, region, perron_m, ...rest } = o;
    const zeile: DichteOrte["orte"][number] = [
      schluessel,
      ARTEN.indexOf(art ?? "klein"),
      Math.round(lage!.laenge * 1e5),
      Math.round(lage!.breite * 1e5),
      hoehe_m ?? 0,
      LAENDER.indexOf(land ?? "CH"),
      liste.nummer(region),
      perron_m ?? 0,
    ];
    // Fields not taken out above go into an optional ninth place, which ordinary rows do without.
    if (Object.keys(rest).length) zeile.push(rest);
    return zeile;
  });
  return { regionen: liste.worte, orte };
}

export function entfalteOrte(daten: DichteOrte): Record<string, Netzbahnhof> {
  const bahnhoefe: Record<string, Netzbahnhof> = {};
  for (const [schluessel, art, x, y, hoehe_m, land, region, perron, rest] of daten.orte) {
    const o: Netzbahnhof = {
      name: schluessel,
      art: ARTEN[art]!,
      lage: { laenge: x / 1e5, breite: y / 1e5 },
      hoehe_m,
      land: LAENDER[land]!,
    };
    if (region) o.region = daten.regionen[region]!;
    if (perron) o.perron_m = perron;
    // `rest` is applied last, so a `name` stored there replaces the key used as the default name.
    bahnhoefe[schluessel] = rest ? Object.assign(o, rest) : o;
  }
  return bahnhoefe;
}

/** Verlauf: je Abschnitt in der Reihenfolge der Abschnittsdatei, erster Punkt ganz, dann Differenzen in 1e-5 Grad. */
export interface DichterVerlauf {
  verlauf: number[][];
}

/**
 * Coordinates are rounded before the difference is taken, so rounding errors do not add up along
 * the line. Longitudes 7.5 and 7.50012 become 750000 and 12.
 */
export function packeVerlauf(punkte: readonly Lagepunkt[]): number[] {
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

/**
 * Sums whole numbers and divides only for the output, which keeps the running position exact. An
 * empty list gives an empty route.
 */
export function entfalteVerlauf(zahlen: readonly number[]): Lagepunkt[] {
  const punkte: Lagepunkt[] = [];
  let x = 0;
  let y = 0;
  for (let i = 0; i < zahlen.length; i += 2) {
    x += zahlen[i]!;
    y += zahlen[i + 1]!;
    punkte.push([x / 1e5, y / 1e5]);
  }
  return punkte;
}
