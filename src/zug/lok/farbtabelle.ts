// Die Farbmodelle aller Baureihen. Die Stelle in der Liste bestimmt, ab wann es eines gibt und was es kostet:
// drei schlichte, ein glänzendes, ein Paradestück.

import type { FarbigeBaureihe } from "./baureihen.ts";

/**
 * One paint scheme as the table stores it. Colours left out are simply absent keys, so a reader
 * has to supply its own fallback, as `farbmusterHintergrund` does for `farbe`. Distance and price
 * are not part of the entry: they follow from its place in the list and are added in
 * `listeLokFarbmodelle`.
 */
export interface Farbmodell {
  /** eindeutig je Baureihe, steht im Spielstand */
  id: string;
  /**
   * A label that the lookups do not use; they go by `id`. Name, id and shade may drift apart:
   * "kirschrot" of rocket is called "Karminlack", and "Olivgrün" is #4a5130 for koechlin but
   * #5a6430 for hohenz. A name can therefore be changed freely, while a changed id needs an entry
   * in the list of old ids, or saved choices are lost.
   */
  name: string;
  /** fehlt: die Grundfarbe bleibt */
  farbe?: string;
  /**
   * Glossy and parade schemes get `LACK_LINIE` when the table gives nothing here. Plain ones get
   * no default, so "zitronengelb" of patentee has no such key.
   */
  linie?: string;
  /**
   * Independent of `rad`, although many entries give both the same colour. Setting this one leaves
   * the other absent: "moosgruen" of sobe33 has just this one.
   */
  rahmen?: string;
  /**
   * Can also stand without `rahmen`, as in "olivgruen" of hohenz; nothing copies a colour from one
   * to the other.
   */
  rad?: string;
  /**
   * Set in a single scheme, "enzianblau" of badviia.
   */
  bohle?: string;
  /**
   * Used by limmat alone, in its first four schemes; its copper parade scheme leaves it out.
   */
  dunkel?: string;
  /**
   * Absent for the three plain schemes. In the colour sample both values give the same sheen. For
   * the price the mere presence of a value counts, and just in the second-to-last place: there it
   * raises the share from a tenth to a half. The last place costs the full price whatever stands
   * here.
   */
  glanz?: "lack" | "parade";
  /**
   * Used as a key into `BLANK`, so a further metal needs its colour there too. `paradeFarbmodell`
   * demands it as an argument; plain and glossy schemes have none.
   */
  blank?: "messing" | "kupfer";
  /**
   * Either true or absent, never false, so a truth test is enough. It comes on top of `blank` and
   * does not replace it: the sample then shows a brass corner above a half in `BLANK.russisch`.
   */
  russisch?: true;
}

/**
 * The colours a table row may add by hand. Main colour, gloss and metal are left out on purpose of
 * the type: the builders spread this object over their own values, and a row that tried to set
 * `glanz` through it would be refused by the compiler.
 */
type Nebenfarben = Pick<Farbmodell, "linie" | "rahmen" | "rad" | "bohle" | "dunkel">;

/**
 * Default for the glossy and parade builders. A row overrides it by giving its own `linie`, as
 * "honiggelb" of limmat does with #1e1c1b; changing this value recolours the rows that do not.
 */
const LACK_LINIE = "#c2a052";

/**
 * Builds a plain scheme, meant for the first three places of a series. It leaves `glanz` out
 * altogether, which the test for the table layout expects as undefined.
 */
function macheFarbmodell(id: string, name: string, farbe: string, extra?: Nebenfarben): Farbmodell {
  // Spreading an omitted `extra` adds nothing, so a row without side colours, such as patentee's
  // "zitronengelb", ends up with three keys.
  return { id, name, farbe, ...extra };
}

/**
 * Builds the glossy scheme for the fourth place, where its gloss lifts the price to half that of
 * the locomotive. In an earlier place the same scheme would cost a tenth, since the price looks at
 * the position first.
 */
function lackFarbmodell(id: string, name: string, farbe: string, extra?: Nebenfarben): Farbmodell {
  // Order matters: the default line stands before `extra` so that a row can replace it, the gloss
  // after it so that it stays fixed. "ebenholz" of rocket passes just a `rahmen` and becomes linie
  // #c2a052, rahmen #9a2a22, glanz "lack"; with the default placed last, "honiggelb" of limmat
  // would lose its dark line.
  return { id, name, farbe, linie: LACK_LINIE, ...extra, glanz: "lack" };
}

/**
 * Builds the scheme for the last place, which costs the full price. `farbe` must be passed even
 * when there is none, because the required metal follows it; the copper-clad rows write undefined
 * there to keep the base colour of the series. The layout test wants five different colours per
 * series and counts undefined as one of them, so at most one row of a series may do without.
 */
function paradeFarbmodell(
  id: string,
  name: string,
  farbe: string | undefined,
  blank: "messing" | "kupfer",
  extra?: Nebenfarben,
): Farbmodell {
  // With undefined the inner spread adds nothing, so the key `farbe` is missing instead of present
  // and empty. A reader that lays this entry over a base record then keeps the base colour, where
  // an explicit undefined would overwrite it. `glanz` and `blank` come after `extra` and cannot be
  // displaced by it; `linie` comes before and can.
  return { id, name, ...(farbe && { farbe }), linie: LACK_LINIE, ...extra, glanz: "parade", blank };
}

/**
 * A parade scheme with fixed name and brass, so a row gives just id, colour and side colours. It
 * takes the last place for g71 and gbd44, in the stead of an ordinary parade row, and is priced
 * like one.
 */
function blechFarbmodell(id: string, farbe: string, extra?: Nebenfarben): Farbmodell {
  // The flag is added to the finished parade scheme. For g71 the result is id "russisch", farbe
  // #1c1b1d, linie #c2a052, glanz "parade", blank "messing" and russisch true. The colour still
  // matters, since the sample lays the sheet metal over its upper half and leaves the lower half
  // to it.
  return { ...paradeFarbmodell(id, "Russisch Blech", farbe, "messing", extra), russisch: true };
}

/** Baureihe -> Farbe ohne Farbmodell */
export const GRUNDFARBEN: Readonly<Record<string, string>> = {
  rocket: "#d9a441",
  koechlin: "#87502c",
  ec25: "#3f5c47",
  eb24: "#5a3a33",
  badviia: "#36513c",
  bayc1: "#2d4537",
  sobe33: "#2b3036",
  hohenz: "#262a2f",
  t3: "#2f4a37",
  t9e: "#2f4a37",
  bme1b: "#3d5a3c",
  g71: "#2f4a37",
  bad_id: "#2c4232",
  plmc: "#4f6b4b",
  limmat: "#9b5b2c",
  patentee: "#2f8a4e",
  t2i: "#2c4232",
  ixa: "#2c4232",
  gbd44: "#2a2c30",
  uebe33: "#35513d",
  rigih12: "#2f5a3c",
  btbde22: "#2e5236",
  stes02: "#4f5862",
  czm12: "#3e5a42",
  jseb24: "#25272a",
  scbed22: "#2d4a37",
  prs3: "#2f4a37",
  prs4: "#2f4a37",
  prt93: "#2f4a37",
  sax7t: "#394233",
  prt1: "#3b4a33",
} satisfies Record<FarbigeBaureihe, string>;

/**
 * Five rows per series, and their order carries meaning: place n takes the nth entry of
 * `MEISTER_STUNDEN`, so a sixth row would have no threshold. Swapping two rows changes distance
 * and price of schemes that players may already own, while the saved id still finds them. Ids need
 * to be unique within a series alone; "parade" and "ocker" recur across the table. The closing
 * `satisfies` demands a list for each colourable series, but the declared type accepts any string
 * as key, which is why readers check with `Object.hasOwn` first.
 */
export const FARBMODELLE: Readonly<Record<string, readonly Farbmodell[]>> = {
  rocket: [
    macheFarbmodell("kirschrot", "Karminlack", "#6b1c22", { linie: "#e6dab4", rahmen: "#1e1c1b" }),
    macheFarbmodell("kobaltblau", "Königsblau", "#1f3570", { linie: "#d8b03a", rahmen: "#1e1c1b" }),
    macheFarbmodell("smaragdgruen", "Braunschweiger Grün", "#1f3d2a", { linie: "#d8b03a", rahmen: "#3a2418" }),
    lackFarbmodell("ebenholz", "Lackschwarz, Hochglanz", "#1c1b1d", { rahmen: "#9a2a22" }),
    paradeFarbmodell("kupferbeschlag", "Kupferbeschlag", undefined, "kupfer", { linie: "#1e1c1b" }),
  ],
  koechlin: [
    macheFarbmodell("ocker", "Ocker", "#b88a2e", { rahmen: "#1e1c1b" }),
    macheFarbmodell("olivgruen", "Olivgrün", "#4a5130", { rahmen: "#3a2418" }),
    macheFarbmodell("nachtblau", "Preußischblau", "#22385a", { rahmen: "#9a2a22" }),
    lackFarbmodell("ziegelrot", "Indischrot, Hochglanz", "#7a3a2a", { rahmen: "#1e1c1b" }),
    paradeFarbmodell("kupferbeschlag", "Kupferbeschlag", undefined, "kupfer"),
  ],
  ec25: [
    macheFarbmodell("ochsenblut", "Ochsenblut", "#5f1b1b", { linie: "#d8b03a", rad: "#1e1c1b" }),
    macheFarbmodell("schiefergrau", "Schiefergrau", "#4f5862", { linie: "#e6dab4", rad: "#9a2a22" }),
    macheFarbmodell("siena", "Siena", "#8c522a", { linie: "#e6dab4", rad: "#1e1c1b" }),
    lackFarbmodell("koenigsblau-hochglanz", "Königsblau, Hochglanz", "#1f3570", { rad: "#9a2a22" }),
    paradeFarbmodell("parade", "Parade in Lackschwarz", "#1c1b1d", "messing", { rad: "#9a2a22" }),
  ],
  eb24: [
    macheFarbmodell("saechsischgruen", "Sächsisch Grün", "#36513c", { linie: "#1e1c1b", rad: "#9a2a22" }),
    macheFarbmodell("ultramarin", "Ultramarin", "#283e92", { linie: "#d8b03a", rad: "#9a2a22" }),
    macheFarbmodell("ocker", "Ocker", "#b88a2e", { linie: "#1e1c1b", rad: "#1e1c1b" }),
    lackFarbmodell("mitternacht", "Mitternacht, Hochglanz", "#1f2230"),
    paradeFarbmodell("parade", "Parade in Braunschweiger Grün", "#1f3d2a", "messing", { rad: "#9a2a22" }),
  ],
  badviia: [
    macheFarbmodell("bordeaux", "Bordeaux", "#5c1a29", { linie: "#d8b03a" }),
    macheFarbmodell("enzianblau", "Enzianblau", "#1e3a7c", { linie: "#efeae0", bohle: "#c8402a" }),
    macheFarbmodell("umbra", "Umbra", "#5c4831", { linie: "#e6dab4" }),
    lackFarbmodell("schiefergrau", "Schiefergrau, Hochglanz", "#4f5862"),
    paradeFarbmodell("parade", "Parade in Karminlack", "#6b1c22", "messing"),
  ],
  bayc1: [
    macheFarbmodell("himmelblau", "Caledonisch Blau", "#4f78b0", { linie: "#efeae0" }),
    macheFarbmodell("karminrot", "Karminrot", "#9a1c2b", { linie: "#d8b03a" }),
    macheFarbmodell("ocker", "Ocker", "#b88a2e", { linie: "#1e1c1b" }),
    lackFarbmodell("rauchgrau", "Rauchgrau, Hochglanz", "#5c5f64"),
    paradeFarbmodell("parade", "Parade in Preußischblau", "#22385a", "messing"),
  ],
  sobe33: [
    macheFarbmodell("moosgruen", "Moosgrün", "#4c5f2e", { linie: "#d8b03a", rahmen: "#1e1c1b" }),
    macheFarbmodell("rostrot", "Rostrot", "#8a3a22", { linie: "#e6dab4", rahmen: "#1e1c1b" }),
    macheFarbmodell("petrolblau", "Petrolblau", "#1f4f5c", { linie: "#d8b03a", rahmen: "#9a2a22" }),
    lackFarbmodell("schokobraun", "Schokoladenbraun, Hochglanz", "#4a2c1e", { rahmen: "#1e1c1b" }),
    paradeFarbmodell("parade", "Parade in Lackschwarz", "#1c1b1d", "messing", { rahmen: "#9a2a22" }),
  ],
  hohenz: [
    macheFarbmodell("indischrot", "Indischrot", "#7a3a2a", { linie: "#efeae0" }),
    macheFarbmodell("koenigsblau-rot", "Königsblau", "#1f3570", {
      linie: "#d8b03a",
      rahmen: "#9a2a22",
      rad: "#9a2a22",
    }),
    macheFarbmodell("olivgruen", "Olivgrün", "#5a6430", { rad: "#9a2a22" }),
    lackFarbmodell("kastanienbraun", "Kastanienbraun, Hochglanz", "#5e3322"),
    paradeFarbmodell("parade", "Parade in Braunschweiger Grün", "#1f3d2a", "messing", { rad: "#9a2a22" }),
  ],
  t3: [
    macheFarbmodell("rubinrot", "Rubinrot", "#7d1630", { linie: "#d8b03a", rahmen: "#1e1c1b", rad: "#1e1c1b" }),
    macheFarbmodell("stahlgrau", "Stahlgrau", "#5f6b78", { linie: "#c8402a" }),
    macheFarbmodell("kastanie", "Kastanie", "#6a3520", { linie: "#e6dab4", rahmen: "#1e1c1b", rad: "#1e1c1b" }),
    lackFarbmodell("tiefschwarz", "Lackschwarz, Hochglanz", "#1c1b1d"),
    paradeFarbmodell("parade", "Parade in Karminlack", "#6b1c22", "messing", { rahmen: "#1e1c1b", rad: "#1e1c1b" }),
  ],
  t9e: [
    macheFarbmodell("preussischblau", "Preußischblau", "#22385a", { linie: "#e6dab4" }),
    macheFarbmodell("indischrot", "Indischrot", "#7a3a2a", {
      linie: "#d8b03a",
      rahmen: "#1e1c1b",
      rad: "#1e1c1b",
    }),
    macheFarbmodell("ockergelb", "Ocker", "#b88a2e", { linie: "#1e1c1b", rahmen: "#1e1c1b", rad: "#1e1c1b" }),
    lackFarbmodell("schokobraun", "Schokoladenbraun, Hochglanz", "#4a2c1e"),
    paradeFarbmodell("parade", "Parade in Lackschwarz", "#1c1b1d", "messing", { linie: "#c8402a" }),
  ],
  bme1b: [
    macheFarbmodell("koenigsblau", "Königsblau", "#1f3570", { linie: "#d8b03a" }),
    macheFarbmodell("weinrot", "Weinrot", "#7a2630", { linie: "#d8b03a", rahmen: "#1e1c1b", rad: "#1e1c1b" }),
    macheFarbmodell("fotografiergrau", "Fotografiergrau", "#8a8c88", {
      linie: "#1e1c1b",
      rahmen: "#1e1c1b",
      rad: "#1e1c1b",
    }),
    lackFarbmodell("kohlschwarz", "Lackschwarz, Hochglanz", "#1c1b1d", { rad: "#9a2a22" }),
    paradeFarbmodell("parade", "Parade in Karminlack", "#6b1c22", "messing", { rahmen: "#1e1c1b", rad: "#1e1c1b" }),
  ],
  g71: [
    macheFarbmodell("kastanienbraun", "Kastanienbraun", "#6b3a22", {
      linie: "#d8b03a",
      rahmen: "#1e1c1b",
      rad: "#1e1c1b",
    }),
    macheFarbmodell("basaltgrau", "Basaltgrau", "#45494e", { linie: "#d8b03a" }),
    macheFarbmodell("fuchsrot", "Fuchsrot", "#9a4a22", { linie: "#e6dab4", rahmen: "#1e1c1b", rad: "#1e1c1b" }),
    lackFarbmodell("marineblau", "Marineblau, Hochglanz", "#1e2f52"),
    blechFarbmodell("russisch", "#1c1b1d"),
  ],
  bad_id: [
    macheFarbmodell("krapplack", "Krapplack", "#8b2232", { linie: "#d8b03a" }),
    macheFarbmodell("azur", "Caledonisch Blau", "#4f78b0", { linie: "#1e1c1b" }),
    macheFarbmodell("goldocker", "Goldocker", "#b98a2c", { linie: "#3a2418" }),
    lackFarbmodell("taubengrau", "Taubengrau, Hochglanz", "#7a7f84"),
    paradeFarbmodell("parade", "Parade in Braunschweiger Grün", "#1f3d2a", "messing"),
  ],
  plmc: [
    macheFarbmodell("karmesin", "Karmesin", "#9c1c3c", { linie: "#d8b03a" }),
    macheFarbmodell("pariserblau", "Pariser Blau", "#253f7a", { linie: "#efeae0" }),
    macheFarbmodell("schokobraun", "Schokoladenbraun", "#4a2c1e", { linie: "#d8b03a" }),
    lackFarbmodell("lackschwarz-hochglanz", "Lackschwarz, Hochglanz", "#1c1b1d"),
    paradeFarbmodell("parade", "Parade in Indischrot", "#7a3a2a", "messing"),
  ],
  limmat: [
    macheFarbmodell("flaschengruen", "Flaschengrün", "#1f4a35", { linie: "#d8b03a", dunkel: "#1e1c1b" }),
    macheFarbmodell("zuerichblau", "Zürichblau", "#24508f", { linie: "#efeae0", dunkel: "#1a2440" }),
    macheFarbmodell("granatrot", "Granatrot", "#7e1e2a", { rahmen: "#1e1c1b", rad: "#1e1c1b", dunkel: "#1e1c1b" }),
    lackFarbmodell("honiggelb", "Ocker, Hochglanz", "#b88a2e", { linie: "#1e1c1b", dunkel: "#3a2418" }),
    paradeFarbmodell("kupferbeschlag", "Kupferbeschlag", undefined, "kupfer"),
  ],
  patentee: [
    macheFarbmodell("delfterblau", "Delfter Blau", "#2a4f9a", { rahmen: "#9a2a22", rad: "#9a2a22" }),
    macheFarbmodell("orangerot", "Indischrot", "#7a3a2a", { rahmen: "#1e1c1b", rad: "#1e1c1b" }),
    macheFarbmodell("zitronengelb", "Ocker", "#b88a2e"),
    lackFarbmodell("rabenschwarz", "Lackschwarz, Hochglanz", "#1c1b1d", { rahmen: "#9a2a22", rad: "#9a2a22" }),
    paradeFarbmodell("kupferbeschlag", "Kupferbeschlag", undefined, "kupfer"),
  ],
  t2i: [
    macheFarbmodell("burgunder", "Burgunder", "#6a1d2c", { linie: "#d8b03a" }),
    macheFarbmodell("rheinblau", "Rheinblau", "#2c5a8c", { linie: "#e6dab4" }),
    macheFarbmodell("lehmbraun", "Lehmbraun", "#7a5a36", { linie: "#1e1c1b" }),
    lackFarbmodell("eisengrau", "Eisengrau, Hochglanz", "#4a4f55"),
    paradeFarbmodell("parade", "Parade in Königsblau", "#1f3570", "messing"),
  ],
  ixa: [
    macheFarbmodell("lapisblau", "Lapisblau", "#23458a", { linie: "#d8b03a" }),
    macheFarbmodell("mohnrot", "Karminlack", "#6b1c22", { linie: "#d8b03a" }),
    macheFarbmodell("bernsteingelb", "Ocker", "#b88a2e", { linie: "#3a2418" }),
    lackFarbmodell("dunkeloliv", "Dunkeloliv, Hochglanz", "#3f4527"),
    paradeFarbmodell("parade", "Parade in Lackschwarz", "#1c1b1d", "messing", { linie: "#c8402a" }),
  ],
  gbd44: [
    macheFarbmodell("alpengruen", "Alpengrün", "#2f6a3e", { linie: "#d8b03a", rad: "#9a2a22" }),
    macheFarbmodell("tessinrot", "Tessinrot", "#8c2a24", { linie: "#e6dab4" }),
    macheFarbmodell("gletscherblau", "Caledonisch Blau", "#4f78b0", { linie: "#1e1c1b" }),
    lackFarbmodell("felsbraun", "Felsbraun, Hochglanz", "#5e4a38"),
    blechFarbmodell("russisch", "#5e3322"),
  ],
  uebe33: [
    macheFarbmodell("seeblau", "Seeblau", "#2f6f9a", { linie: "#efeae0" }),
    macheFarbmodell("rotbraun", "Rotbraun", "#6e2e22", { linie: "#d8b03a" }),
    macheFarbmodell("sonnengelb", "Ocker", "#b88a2e", { linie: "#1e1c1b" }),
    lackFarbmodell("granitgrau", "Granitgrau, Hochglanz", "#60646a", { rad: "#9a2a22" }),
    paradeFarbmodell("parade", "Parade in Karminlack", "#6b1c22", "messing"),
  ],
  rigih12: [
    macheFarbmodell("alpenrosenrot", "Karminlack", "#6b1c22", { linie: "#d8b03a" }),
    macheFarbmodell("bergblau", "Bergblau", "#2b4f7c", { linie: "#efeae0" }),
    macheFarbmodell("edelweiss", "Fotografiergrau", "#8a8c88", { linie: "#1e1c1b", rahmen: "#1e1c1b" }),
    lackFarbmodell("foehrenbraun", "Föhrenbraun, Hochglanz", "#5a3a24"),
    paradeFarbmodell("parade", "Parade in Lackschwarz", "#1c1b1d", "messing"),
  ],
  btbde22: [
    macheFarbmodell("karmin", "Karminlack", "#6b1c22", { linie: "#d8b03a" }),
    macheFarbmodell("werkgrau", "Fotografiergrau", "#8a8c88", { linie: "#1e1c1b", rahmen: "#1e1c1b" }),
    macheFarbmodell("aareblau", "Preußischblau", "#22385a", { linie: "#e6dab4" }),
    lackFarbmodell("tannengruen", "Tannengrün, Hochglanz", "#25452c"),
    paradeFarbmodell("parade", "Parade in Schokolade und Kupfer", "#4a2c1e", "kupfer"),
  ],
  stes02: [
    macheFarbmodell("karmin", "Karminlack", "#6b1c22", { linie: "#e6dab4" }),
    macheFarbmodell("werkgrau", "Fotografiergrau", "#8a8c88", { linie: "#1e1c1b", rahmen: "#1e1c1b" }),
    macheFarbmodell("oliv", "Olivgrün", "#4a5130", { linie: "#d8b03a" }),
    lackFarbmodell("koenigsblau", "Königsblau, Hochglanz", "#1f3570"),
    paradeFarbmodell("parade", "Parade in Caledonisch Blau und Kupfer", "#4f78b0", "kupfer", { linie: "#efeae0" }),
  ],
  czm12: [
    macheFarbmodell("kastanie", "Kastanienbraun", "#5e3322", { linie: "#e6dab4" }),
    macheFarbmodell("werkgrau", "Fotografiergrau", "#8a8c88", { linie: "#1e1c1b", rahmen: "#1e1c1b" }),
    macheFarbmodell("uebb", "Grün der Uerikon-Bauma-Bahn", "#2f6b45", { linie: "#d8b03a" }),
    lackFarbmodell("karmin", "Karminlack, Hochglanz", "#6b1c22"),
    paradeFarbmodell("parade", "Parade in Königsblau und Messing", "#1f3570", "messing", { linie: "#efeae0" }),
  ],
  jseb24: [
    macheFarbmodell("jbl", "Grün der Jura-Bern-Luzern-Bahn", "#2f5a3e", { linie: "#e6dab4" }),
    macheFarbmodell("werkgrau", "Fotografiergrau", "#8a8c88", { linie: "#1e1c1b", rahmen: "#1e1c1b" }),
    macheFarbmodell("kastanie", "Kastanienbraun", "#5e3322", { linie: "#d8b03a" }),
    lackFarbmodell("preussischblau", "Preußischblau, Hochglanz", "#22385a"),
    paradeFarbmodell("parade", "Parade in Karminlack und Messing", "#6b1c22", "messing"),
  ],
  scbed22: [
    macheFarbmodell("rotbraun", "Rotbraun", "#6e2e22", { linie: "#d8b03a" }),
    macheFarbmodell("werkgrau", "Fotografiergrau", "#8a8c88", { linie: "#1e1c1b", rahmen: "#1e1c1b" }),
    macheFarbmodell("lackschwarz", "Lackschwarz", "#1c1b1d", { linie: "#c8402a" }),
    lackFarbmodell("koenigsblau", "Königsblau, Hochglanz", "#1f3570"),
    paradeFarbmodell("parade", "Parade in Caledonisch Blau und Messing", "#4f78b0", "messing", { linie: "#efeae0" }),
  ],
  prs3: [
    macheFarbmodell("weinrot", "Weinrot", "#6a2232", { linie: "#d8b03a" }),
    macheFarbmodell("werkgrau", "Fotografiergrau", "#8a8c88", { linie: "#1e1c1b", rahmen: "#1e1c1b" }),
    macheFarbmodell("kastanie", "Kastanienbraun", "#5e3322", { linie: "#d8b03a" }),
    lackFarbmodell("koenigsblau", "Königsblau, Hochglanz", "#1f3570"),
    paradeFarbmodell("parade", "Parade in Lackschwarz und Messing", "#1c1b1d", "messing", { linie: "#c8402a" }),
  ],
  prs4: [
    macheFarbmodell("taubenblau", "Taubenblau", "#566a7e", { linie: "#e6dab4" }),
    macheFarbmodell("werkgrau", "Fotografiergrau", "#8a8c88", { linie: "#1e1c1b", rahmen: "#1e1c1b" }),
    macheFarbmodell("olivbraun", "Olivbraun", "#4f4a2c", { linie: "#e6dab4" }),
    lackFarbmodell("preussischblau", "Preußischblau, Hochglanz", "#22385a"),
    paradeFarbmodell("parade", "Parade in Karminlack und Messing", "#6b1c22", "messing"),
  ],
  prt93: [
    macheFarbmodell("schiefergrau", "Schiefergrau", "#4f5862", { linie: "#e6dab4" }),
    macheFarbmodell("olivgruen", "Olivgrün", "#4a5130", { linie: "#d8b03a", rahmen: "#1e1c1b", rad: "#1e1c1b" }),
    macheFarbmodell("braunschweig", "Braunschweiger Grün", "#1f3d2a", { linie: "#e6dab4" }),
    lackFarbmodell("caledonisch", "Caledonischblau, Hochglanz", "#4f78b0"),
    paradeFarbmodell("parade", "Parade in Indischrot und Messing", "#7a3a2a", "messing", {
      rahmen: "#1e1c1b",
      rad: "#1e1c1b",
    }),
  ],
  sax7t: [
    macheFarbmodell("saechsischgruen", "Sächsisch Grün", "#36513c", { linie: "#e6dab4" }),
    macheFarbmodell("kastanie", "Kastanienbraun", "#5e3322", { linie: "#d8b03a" }),
    macheFarbmodell("preussischblau", "Preußischblau", "#22385a", { linie: "#e6dab4" }),
    lackFarbmodell("karminlack", "Karminlack, Hochglanz", "#6b1c22"),
    paradeFarbmodell("parade", "Parade in Lackschwarz und Kupfer", "#1c1b1d", "kupfer", { linie: "#c8402a" }),
  ],
  prt1: [
    macheFarbmodell("kastanie", "Kastanienbraun", "#5e3322", { linie: "#d8b03a" }),
    macheFarbmodell("schiefergrau", "Schiefergrau", "#4f5862", { linie: "#e6dab4" }),
    macheFarbmodell("ocker", "Ockergelb", "#b88a2e", { linie: "#1e1c1b", rahmen: "#1e1c1b", rad: "#1e1c1b" }),
    lackFarbmodell("koenigsblau", "Königsblau, Hochglanz", "#1f3570"),
    paradeFarbmodell("parade", "Parade in Karminlack und Messing", "#6b1c22", "messing"),
  ],
} satisfies Record<FarbigeBaureihe, readonly Farbmodell[]>;
