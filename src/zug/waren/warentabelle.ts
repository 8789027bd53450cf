// Wie jede Ware reist und was eine Wagenladung von ihr wiegt: reine Tabellen, gelesen von `waren.ts`.

export type Kistenmarke = "uhr" | "stempel" | "band" | "rosette" | "sohle" | "tupfen" | "schild" | "reifen";

/** Ware in Kisten: Gewicht (kg) und Maße (m) einer Kiste, dazu ihre Zeichnung. */
export interface Kistengut {
  kg: number;
  l: number;
  b: number;
  h: number;
  /** Farbe des Kistenholzes */
  holz: string;
  /**
   * Does not identify a good by itself, since several goods share a mark: Uhren and Optik both use
   * "uhr" and differ in farbe. A new motif must first be added to Kistenmarke, otherwise the entry
   * in KISTEN does not compile.
   */
  marke: Kistenmarke;
  /** Farbe der Marke */
  farbe: string;
}

/** Wie ein Stück gestapelt werden darf. */
export interface Stapelregel {
  /** darf über die Bordwand bis zum Lademaß */
  hoch?: boolean;
  /**
   * Independent of the layer limit. Kanne and Rind combine it with lagen: 1, Schwein with lagen:
   * 2, while Käse, Karbid, Hering and Möbel set it with no limit at all. No row sets it together
   * with liegend.
   */
  stehend?: boolean;
  /**
   * In these tables only fass() sets this, so it marks barrels on their side. Their row then
   * carries the barrel length first and the diameter twice, as width and as height.
   */
  liegend?: boolean;
  /** höchstens so viele Lagen */
  lagen?: number;
}

/** [Wagenart, "lose", t/m³] oder [Wagenart, Stückwort, kg, Länge, Breite, Höhe in m, Stapelregel]. */
export type Gebindezeile =
  | readonly [wagen: string, lose: "lose", dichte: number]
  | readonly [wagen: string, stueck: string, kg: number, l: number, b: number, h: number, regel?: Stapelregel];

/** Wagentyp der Wagenladungen; bestimmt Gewicht und Bild eines Handelswagens, nicht die Laderegeln. */
export interface Wagentyp {
  /**
   * Plain text, not a lookup key. The wagon kind is the key in WAGENTYPEN: "flach" finds the entry
   * whose name is "Rungenwagen".
   */
  name: string;
  /**
   * In the same unit as the load weights in LADUNG, so the two add up without conversion: a
   * "gedeckt" wagon with Uhren comes to 5900 + 1500 = 7400 kg.
   */
  leergewichtKg: number;
  /**
   * Upper bound for the load weights of the same wagon kind. The groups below keep to it: "offen",
   * "gedeckt", "flach" and "fass" reach their limit exactly (10000, 10000, 10000 and 9000 kg),
   * while "vieh" stops at 6000 of 8000 kg. The bound is kept by hand in the tables, so compare
   * both when changing either number.
   */
  tragkraftKg: number;
}

/**
 * Value type of LADUNG. The goods of one group have equal numbers but not a common object, because
 * a new one is built for each name.
 */
interface Wagenladung {
  /**
   * Key into WAGENTYPEN, and not always the same word as the wagon in GEBINDE_JE_GUT. Liquids such
   * as Petroleum, Benzin and Wasser are listed there under "kessel", but here under "fass",
   * because WAGENTYPEN has no "kessel" entry. Using the wagon word of a Gebindezeile as a key into
   * WAGENTYPEN would therefore give undefined for them.
   */
  art: string;
  /**
   * Weight of the full wagonload, not of one piece. Uhren have 1500 kg here and 15 kg per crate in
   * KISTEN, which makes 100 crates. The division need not come out even: 10000 kg of Schienen at
   * 290 kg each is about 34.5 pieces, so code that needs whole pieces has to round.
   */
  kg: number;
}

/**
 * Goods whose crates have a drawing of their own. The names here do not appear in GEBINDE_JE_GUT,
 * where kiste() describes plain crates such as Obst or Butter by weight and size only. All of
 * these goods are grouped under "gedeckt" in LADUNGSGRUPPEN, and a new one needs a place in such a
 * group too, or it gets no wagonload. The index type accepts any string, so looking up a good like
 * Kohle yields undefined at run time even if the type does not show it.
 */
export const KISTEN: Readonly<Record<string, Kistengut>> = {
  Uhren: { kg: 15, l: 0.5, b: 0.35, h: 0.3, holz: "#c9a36a", marke: "uhr", farbe: "#f1ead8" },
  Seide: { kg: 60, l: 0.8, b: 0.5, h: 0.45, holz: "#b98a55", marke: "stempel", farbe: "#a8322a" },
  Seidenband: { kg: 50, l: 0.7, b: 0.5, h: 0.4, holz: "#a8774a", marke: "band", farbe: "#3f6fa3" },
  Stickerei: { kg: 50, l: 0.9, b: 0.6, h: 0.5, holz: "#d8bd8c", marke: "rosette", farbe: "#f4f0e6" },
  Schuhe: { kg: 25, l: 0.8, b: 0.5, h: 0.45, holz: "#8c6440", marke: "sohle", farbe: "#e4d6b8" },
  Farben: { kg: 50, l: 0.5, b: 0.4, h: 0.35, holz: "#9c8c6c", marke: "tupfen", farbe: "#2f5fa8" },
  Schokolade: { kg: 50, l: 0.6, b: 0.4, h: 0.35, holz: "#7a5232", marke: "schild", farbe: "#c8a24a" },
  Textilien: { kg: 100, l: 0.9, b: 0.6, h: 0.5, holz: "#b39266", marke: "reifen", farbe: "#3b3f44" },
  Sprengstoff: { kg: 25, l: 0.55, b: 0.33, h: 0.25, holz: "#b08a58", marke: "stempel", farbe: "#c0392b" },
  Quecksilber: { kg: 35, l: 0.3, b: 0.2, h: 0.25, holz: "#8a7a5c", marke: "stempel", farbe: "#6d7378" },
  Schneidwaren: { kg: 30, l: 0.6, b: 0.4, h: 0.3, holz: "#a8875a", marke: "stempel", farbe: "#2f3a44" },
  Arzneimittel: { kg: 25, l: 0.55, b: 0.4, h: 0.35, holz: "#c9a36a", marke: "schild", farbe: "#b8302a" },
  Parfüm: { kg: 20, l: 0.5, b: 0.35, h: 0.3, holz: "#c9a36a", marke: "rosette", farbe: "#7a4f8c" },
  Bücher: { kg: 50, l: 0.6, b: 0.4, h: 0.35, holz: "#9c7a52", marke: "reifen", farbe: "#3b3f44" },
  Bleistifte: { kg: 30, l: 0.5, b: 0.35, h: 0.25, holz: "#b08a58", marke: "stempel", farbe: "#2a6a3a" },
  Spitzen: { kg: 30, l: 0.8, b: 0.5, h: 0.4, holz: "#d8bd8c", marke: "rosette", farbe: "#f4f0e6" },
  Handschuhe: { kg: 25, l: 0.6, b: 0.4, h: 0.3, holz: "#b39266", marke: "sohle", farbe: "#d9c7a3" },
  Lederwaren: { kg: 40, l: 0.8, b: 0.5, h: 0.45, holz: "#8c6440", marke: "sohle", farbe: "#6b3d22" },
  Optik: { kg: 20, l: 0.5, b: 0.35, h: 0.3, holz: "#c9a36a", marke: "uhr", farbe: "#2f5fa8" },
  Pelze: { kg: 40, l: 0.9, b: 0.6, h: 0.5, holz: "#7a5232", marke: "band", farbe: "#5a3a22" },
  Schaumwein: { kg: 25, l: 0.5, b: 0.35, h: 0.35, holz: "#a8774a", marke: "schild", farbe: "#c8a24a" },
  Zigaretten: { kg: 20, l: 0.5, b: 0.35, h: 0.3, holz: "#b08a58", marke: "schild", farbe: "#3f6fa3" },
  Tuch: { kg: 100, l: 0.9, b: 0.6, h: 0.5, holz: "#b39266", marke: "reifen", farbe: "#2f3540" },
  Kleidung: { kg: 60, l: 0.9, b: 0.6, h: 0.6, holz: "#b39266", marke: "reifen", farbe: "#5b4a3a" },
  Hüte: { kg: 30, l: 0.8, b: 0.6, h: 0.5, holz: "#d8bd8c", marke: "band", farbe: "#2f3540" },
  Strümpfe: { kg: 50, l: 0.8, b: 0.5, h: 0.4, holz: "#b39266", marke: "reifen", farbe: "#7a6a5a" },
  Waffen: { kg: 50, l: 1.3, b: 0.4, h: 0.3, holz: "#8a6a44", marke: "stempel", farbe: "#3b3f44" },
  Tee: { kg: 40, l: 0.5, b: 0.5, h: 0.5, holz: "#b08a58", marke: "schild", farbe: "#a8322a" },
  Musikinstrumente: { kg: 300, l: 1.6, b: 0.7, h: 1.3, holz: "#9c7a52", marke: "band", farbe: "#3b3f44" },
};

/**
 * Builds the short, three-part form of a row. Position 2 holds a density here but a piece weight
 * in the long form, so a reader must tell the forms apart before using the number, by the word
 * "lose" or by the length. For the same reason "lose" must never serve as a piece word; the type,
 * which allows any string there, would not object. Example: 10 t of Kohle at 0.85 t/m³ fill about
 * 11.8 m³.
 */
const lose = (wagen: string, dichte: number): Gebindezeile => [wagen, "lose", dichte];
/**
 * Only the weight varies and the size is fixed, so 35 kg of Holzkohle take the same 1 × 0.55 × 0.3
 * m as 100 kg of Weizen. A good that needs another sack size cannot use this helper, which is why
 * KLEINSACK exists beside it. The row ends after the height and carries no stacking rule.
 */
const sack = (kg: number): Gebindezeile => ["gedeckt", "Sack", kg, 1, 0.55, 0.3];
/**
 * One row object shared by Zement and Gips, so a change here affects both. At 0.7 × 0.45 × 0.18 m
 * it takes about 0.057 m³ for its 50 kg, against 0.165 m³ for a sack from sack(). Like the helpers
 * around it, it must stand above GEBINDE_JE_GUT, which reads it while the module loads.
 */
const KLEINSACK: Gebindezeile = ["gedeckt", "Sack", 50, 0.7, 0.45, 0.18];
/**
 * Fixes the wagon to "gedeckt" and takes no stacking rule. Bales that differ in either are written
 * out as full rows, as Heu and Stroh are: they travel "offen" and may be stacked high.
 */
const ballen = (kg: number, l: number, b: number, h: number): Gebindezeile => ["gedeckt", "Ballen", kg, l, b, h];
/**
 * The rule is passed through even when it is left out, so the row then has a seventh element that
 * is undefined. Test the element itself, not the length of the row, to see whether a rule applies.
 * Tafelglas is the only good that passes one: its crates stand upright in a single layer.
 */
const kiste = (kg: number, l: number, b: number, h: number, regel?: Stapelregel): Gebindezeile => [
  "gedeckt",
  "Kiste",
  kg,
  l,
  b,
  h,
  regel,
];
/**
 * Mind the order: the helper takes diameter before length, while the row stores length first and
 * then the diameter as both width and height. fass(750, 0.95, 1.2, 1) for Wein becomes 750 kg, 1.2
 * × 0.95 × 0.95 m, lying, one layer. Without the last argument two layers are allowed, as for Bier
 * or Most. Cans and balloons that stand upright on a "fass" wagon are written out as full rows
 * instead.
 */
const fass = (kg: number, durchmesser: number, laenge: number, lagen = 2): Gebindezeile => [
  "fass",
  "Fass",
  kg,
  laenge,
  durchmesser,
  durchmesser,
  { liegend: true, lagen },
];

/** Mast und Drahttrommel sind keine Handelswaren; ihre Maße braucht der Bauzug. */
export const GEBINDE_JE_GUT: Readonly<Record<string, Gebindezeile>> = {
  Kohle: lose("offen", 0.85),
  Braunkohle: lose("offen", 0.75),
  Briketts: lose("offen", 0.75),
  Koks: lose("offen", 0.47),
  Torf: lose("offen", 0.38),
  Stein: lose("offen", 1.6),
  Granit: lose("offen", 1.6),
  Sand: lose("offen", 1.5),
  Schutt: lose("offen", 1.5),
  Kalk: lose("offen", 1),
  Kreide: lose("offen", 1.4),
  Ton: lose("offen", 1.6),
  Schamotte: lose("offen", 1.2),
  Bims: lose("offen", 0.5),
  Kartoffeln: lose("offen", 0.7),
  Zuckerrüben: lose("offen", 0.6),
  Gerbrinde: lose("offen", 0.3),
  Eisenerz: lose("offen", 2.2),
  Bohnerz: lose("offen", 2),
  Bleierz: lose("offen", 2.6),
  Kupfererz: lose("offen", 2.2),
  Zinkerz: lose("offen", 2.2),
  Manganerz: lose("offen", 2.2),
  Bauxit: lose("offen", 1.3),
  Schwefelkies: lose("offen", 2.3),
  Kiesabbrände: lose("offen", 2),
  Rohphosphat: lose("offen", 1.4),
  Kalisalz: lose("offen", 1.1),
  Petroleum: lose("kessel", 0.8),
  Erdöl: lose("kessel", 0.87),
  Benzin: lose("kessel", 0.72),
  Schmieröl: lose("kessel", 0.9),
  Teer: lose("kessel", 1.15),
  Wasser: lose("kessel", 1),
  Weizen: sack(100),
  Roggen: sack(100),
  Gerste: sack(90),
  Hafer: sack(70),
  Mais: sack(100),
  Malz: sack(75),
  Hülsenfrüchte: sack(100),
  Futtermittel: sack(60),
  Mehl: sack(100),
  Reis: sack(100),
  Zucker: sack(100),
  Salz: sack(100),
  Dünger: sack(100),
  Chilesalpeter: sack(100),
  Soda: sack(100),
  Schwefel: sack(100),
  Kaolin: sack(100),
  Graphit: sack(100),
  Ölsaaten: sack(80),
  Kaffee: sack(60),
  Kakaobohnen: sack(64),
  Marroni: sack(50),
  Nüsse: sack(50),
  Gewürze: sack(50),
  Zichorie: sack(50),
  Trockenobst: sack(50),
  Holzkohle: sack(35),
  Zement: KLEINSACK,
  Gips: KLEINSACK,
  Baumwolle: ballen(225, 1.3, 0.6, 0.7),
  Wolle: ballen(150, 1.4, 0.7, 0.7),
  Tabak: ballen(80, 0.8, 0.6, 0.5),
  Leinen: ballen(100, 0.9, 0.6, 0.5),
  Hopfen: ballen(125, 1.6, 0.7, 0.7),
  Rohseide: ballen(70, 0.8, 0.5, 0.4),
  Strohwaren: ballen(50, 1, 0.7, 0.6),
  Flachs: ballen(100, 1.2, 0.6, 0.6),
  Hanf: ballen(120, 1.2, 0.6, 0.6),
  Jute: ballen(180, 1.2, 0.6, 0.5),
  Garn: ballen(100, 0.8, 0.5, 0.5),
  Kork: ballen(70, 1, 0.7, 0.6),
  Stockfisch: ballen(100, 1, 0.6, 0.6),
  Zellstoff: ballen(150, 0.8, 0.6, 0.5),
  Kautschuk: ballen(60, 0.6, 0.5, 0.4),
  Kondensmilch: kiste(25, 0.5, 0.35, 0.3),
  Obst: kiste(25, 0.6, 0.4, 0.3),
  Fisch: kiste(50, 0.8, 0.5, 0.3),
  Seefisch: kiste(50, 0.8, 0.5, 0.3),
  Keramik: kiste(60, 0.9, 0.6, 0.6),
  Eier: kiste(30, 0.7, 0.35, 0.35),
  Gemüse: kiste(25, 0.6, 0.4, 0.35),
  Frühgemüse: kiste(25, 0.6, 0.4, 0.35),
  Tafeltrauben: kiste(10, 0.5, 0.3, 0.2),
  Spargel: kiste(25, 0.6, 0.4, 0.3),
  Zitrusfrüchte: kiste(35, 0.7, 0.35, 0.3),
  Blumenzwiebeln: kiste(30, 0.6, 0.4, 0.3),
  Konserven: kiste(50, 0.6, 0.4, 0.3),
  Suppenwürze: kiste(30, 0.5, 0.35, 0.3),
  Zigarren: kiste(15, 0.5, 0.35, 0.3),
  Butter: kiste(50, 0.5, 0.35, 0.35),
  Margarine: kiste(50, 0.5, 0.35, 0.35),
  Fleischwaren: kiste(50, 0.7, 0.45, 0.35),
  Feingebäck: kiste(15, 0.5, 0.4, 0.35),
  Süßwaren: kiste(25, 0.5, 0.35, 0.3),
  Teigwaren: kiste(25, 0.6, 0.4, 0.3),
  Hefe: kiste(25, 0.5, 0.35, 0.25),
  Porzellan: kiste(80, 0.9, 0.6, 0.6),
  Tafelglas: kiste(200, 1.2, 0.3, 0.9, { stehend: true, lagen: 1 }),
  Mineralwasser: kiste(60, 0.6, 0.45, 0.35),
  Seife: kiste(50, 0.6, 0.4, 0.3),
  Kerzen: kiste(30, 0.6, 0.4, 0.3),
  Zündhölzer: kiste(25, 0.6, 0.4, 0.4),
  Gummiwaren: kiste(40, 0.7, 0.5, 0.4),
  Werkzeuge: kiste(60, 0.7, 0.4, 0.3),
  Elektrowaren: kiste(50, 0.8, 0.6, 0.5),
  Nähmaschinen: kiste(60, 0.9, 0.5, 0.8),
  Spielwaren: kiste(20, 0.8, 0.5, 0.5),
  Wild: kiste(50, 0.9, 0.5, 0.4),
  Wein: fass(750, 0.95, 1.2, 1),
  Most: fass(370, 0.75, 0.95),
  Bier: fass(135, 0.55, 0.7),
  Branntwein: fass(210, 0.65, 0.85),
  Spiritus: fass(200, 0.65, 0.85),
  Melasse: fass(310, 0.65, 0.85),
  Harz: fass(240, 0.65, 0.85),
  Pflanzenöl: fass(210, 0.65, 0.85),
  Olivenöl: fass(210, 0.65, 0.85),
  Ziegel: ["offen", "Ziegel", 3.5, 0.25, 0.12, 0.065],
  Pflastersteine: ["offen", "Stein", 11, 0.16, 0.16, 0.16],
  Tonrohre: ["offen", "Rohr", 45, 1, 0.3, 0.3],
  Marmor: ["offen", "Block", 810, 1, 0.6, 0.5],
  Sandstein: ["offen", "Block", 690, 1, 0.6, 0.5],
  Schiefer: ["offen", "Paket", 60, 0.6, 0.35, 0.15],
  Asphalt: ["offen", "Brot", 25, 0.5, 0.25, 0.12],
  Eisen: ["offen", "Massel", 50, 0.9, 0.1, 0.08],
  Kupfer: ["offen", "Barren", 100, 1.1, 0.1, 0.1],
  Zinn: ["offen", "Block", 45, 0.45, 0.12, 0.12],
  Blei: ["offen", "Mulde", 50, 0.6, 0.12, 0.06],
  Zink: ["offen", "Platte", 25, 0.5, 0.2, 0.035],
  Heu: ["offen", "Ballen", 25, 0.8, 0.45, 0.4, { hoch: true }],
  Stroh: ["offen", "Ballen", 17, 0.8, 0.45, 0.4, { hoch: true }],
  Christbäume: ["offen", "Baum", 15, 2.5, 0.3, 0.3, { hoch: true }],
  Holz: ["flach", "Stamm", 385, 5, 0.35, 0.35],
  Schnittholz: ["flach", "Brett", 16, 4, 0.25, 0.03],
  Schwellen: ["flach", "Schwelle", 80, 2.5, 0.26, 0.16],
  Fassdauben: ["flach", "Bund", 80, 1, 0.4, 0.3],
  Schienen: ["flach", "Schiene", 290, 8, 0.13, 0.13],
  Träger: ["flach", "Träger", 240, 8, 0.2, 0.1],
  Röhren: ["flach", "Rohr", 120, 4, 0.25, 0.25],
  Stahl: ["flach", "Bund", 500, 5, 0.2, 0.15],
  Bleche: ["flach", "Tafel", 80, 2, 1, 0.005],
  Aluminium: ["flach", "Barren", 15, 0.6, 0.1, 0.1],
  Gusswaren: ["flach", "Stück", 250, 1, 0.6, 0.5],
  Kabel: ["flach", "Trommel", 1000, 0.8, 1.3, 1.3, { stehend: true, lagen: 1 }],
  Maschinen: ["flach", "Maschine", 2000, 2, 1.2, 1.4, { lagen: 1 }],
  Landmaschinen: ["flach", "Maschine", 400, 1.8, 1.2, 1, { stehend: true, lagen: 1 }],
  Automobile: ["flach", "Wagen", 900, 3.5, 1.6, 1.8, { stehend: true, hoch: true, lagen: 1 }],
  Mast: ["flach", "Mast", 895, 8, 0.5, 0.5],
  Drahttrommel: ["flach", "Trommel", 1350, 0.8, 1.3, 1.3, { stehend: true, lagen: 1 }],
  Vieh: ["vieh", "Rind", 500, 0.72, 2.5, 1.5, { stehend: true, lagen: 1 }],
  Pferde: ["vieh", "Pferd", 550, 0.9, 2.5, 1.7, { stehend: true, lagen: 1 }],
  Schweine: ["vieh", "Schwein", 100, 1, 0.4, 0.9, { stehend: true, lagen: 2 }],
  Schafe: ["vieh", "Schaf", 40, 1, 0.35, 0.9, { stehend: true, lagen: 2 }],
  Geflügel: ["vieh", "Korb", 25, 1, 0.6, 0.4, { stehend: true, lagen: 4 }],
  Milch: ["fass", "Kanne", 50, 0.38, 0.38, 0.7, { stehend: true, lagen: 1 }],
  Kirsch: ["fass", "Ballon", 60, 0.48, 0.48, 0.75, { stehend: true, lagen: 1 }],
  Schwefelsäure: ["fass", "Ballon", 105, 0.48, 0.48, 0.75, { stehend: true, lagen: 1 }],
  Häute: ["gedeckt", "Bund", 50, 0.9, 0.7, 0.3],
  Säcke: ["gedeckt", "Bund", 100, 1, 0.6, 0.5],
  Seile: ["gedeckt", "Rolle", 80, 0.7, 0.7, 0.5],
  Linoleum: ["gedeckt", "Rolle", 150, 2, 0.4, 0.4],
  Draht: ["gedeckt", "Ring", 50, 0.6, 0.6, 0.25],
  Papier: ["gedeckt", "Rolle", 400, 1.2, 0.7, 0.7],
  Tapeten: ["gedeckt", "Ballen", 50, 0.6, 0.5, 0.5],
  Leder: ["gedeckt", "Bund", 60, 1, 0.6, 0.3],
  Käse: ["gedeckt", "Laib", 90, 0.85, 0.85, 0.22, { stehend: true }],
  Anilin: ["gedeckt", "Fässchen", 100, 0.6, 0.45, 0.45],
  Karbid: ["gedeckt", "Trommel", 100, 0.5, 0.5, 0.7, { stehend: true }],
  Eis: ["gedeckt", "Block", 75, 0.8, 0.4, 0.25],
  Glas: ["gedeckt", "Korb", 60, 0.8, 0.6, 0.6],
  Hering: ["gedeckt", "Tonne", 130, 0.55, 0.55, 0.75, { stehend: true }],
  Schnittblumen: ["gedeckt", "Korb", 10, 0.8, 0.5, 0.4],
  Fahrräder: ["gedeckt", "Fahrrad", 20, 1.8, 0.25, 1, { stehend: true, lagen: 1 }],
  Möbel: ["gedeckt", "Möbelstück", 50, 1, 0.6, 0.85, { stehend: true }],
};

/** Stückwörter ohne Eintrag lauten in der Mehrzahl gleich. */
export const MEHRZAHL_JE_STUECK: Readonly<Record<string, string>> = {
  Sack: "Säcke",
  Kiste: "Kisten",
  Fass: "Fässer",
  Kanne: "Kannen",
  Ballon: "Ballons",
  Stamm: "Stämme",
  Rind: "Rinder",
  Pferd: "Pferde",
  Schwein: "Schweine",
  Schaf: "Schafe",
  Korb: "Körbe",
  Block: "Blöcke",
  Massel: "Masseln",
  Mulde: "Mulden",
  Platte: "Platten",
  Brot: "Brote",
  Paket: "Pakete",
  Rohr: "Rohre",
  Stein: "Steine",
  Bund: "Bunde",
  Baum: "Bäume",
  Brett: "Bretter",
  Schwelle: "Schwellen",
  Schiene: "Schienen",
  Tafel: "Tafeln",
  Trommel: "Trommeln",
  Maschine: "Maschinen",
  Mast: "Masten",
  Rolle: "Rollen",
  Ring: "Ringe",
  Laib: "Laibe",
  Tonne: "Tonnen",
  Möbelstück: "Möbelstücke",
  Fahrrad: "Fahrräder",
};

/**
 * The keys must cover every wagon kind used in LADUNGSGRUPPEN, since the art of a wagonload is
 * what selects an entry here. The keys are plain strings, so the compiler does not notice a
 * misspelt or absent kind; the lookup would simply give undefined.
 */
export const WAGENTYPEN: Readonly<Record<string, Wagentyp>> = {
  offen: { name: "Offener Güterwagen", leergewichtKg: 5200, tragkraftKg: 10000 },
  gedeckt: { name: "Gedeckter Güterwagen", leergewichtKg: 5900, tragkraftKg: 10000 },
  flach: { name: "Rungenwagen", leergewichtKg: 4800, tragkraftKg: 10000 },
  vieh: { name: "Viehwagen", leergewichtKg: 5600, tragkraftKg: 8000 },
  fass: { name: "Fasswagen", leergewichtKg: 5400, tragkraftKg: 9000 },
};

/** Wagenladungen nach Wagenart und Gewicht gruppiert: [Wagenart, kg, Waren]. */
const LADUNGSGRUPPEN: readonly (readonly [art: string, kg: number, waren: string])[] = [
  [
    "offen",
    10000,
    "Kohle Stein Granit Sand Schutt Eisen Kupfer Zinn Kartoffeln Asphalt Bauxit Blei Bleierz Bohnerz Braunkohle Briketts Eisenerz Kalisalz Kiesabbrände Koks Kreide Kupfererz Manganerz Marmor Pflastersteine Rohphosphat Sandstein Schamotte Schwefelkies Ton Tonrohre Zink Zinkerz Zuckerrüben",
  ],
  ["offen", 9000, "Schiefer Kalk Ziegel"],
  ["offen", 8000, "Bims"],
  ["offen", 6000, "Torf Gerbrinde"],
  ["offen", 5000, "Heu Stroh"],
  ["offen", 3000, "Christbäume"],
  ["flach", 10000, "Stahl Bleche Gusswaren Schienen Schnittholz Schwellen Träger"],
  ["flach", 8000, "Holz Aluminium Fassdauben Kabel Röhren"],
  ["flach", 7000, "Maschinen"],
  ["flach", 6000, "Landmaschinen"],
  ["flach", 2000, "Automobile"],
  ["fass", 9000, "Erdöl Melasse Teer Wasser"],
  ["fass", 8000, "Wein Bier Most Petroleum Branntwein Harz Olivenöl Pflanzenöl Schmieröl Spiritus"],
  ["fass", 7000, "Benzin"],
  ["fass", 6000, "Milch Kirsch"],
  ["fass", 5000, "Schwefelsäure"],
  ["vieh", 6000, "Vieh"],
  ["vieh", 5000, "Schweine"],
  ["vieh", 3000, "Geflügel Pferde Schafe"],
  [
    "gedeckt",
    10000,
    "Weizen Mehl Reis Salz Zucker Zement Gips Dünger Chilesalpeter Draht Eis Futtermittel Gerste Graphit Hafer Hülsenfrüchte Jute Kaolin Karbid Mais Malz Mineralwasser Ölsaaten Roggen Schwefel Soda Zellstoff",
  ],
  [
    "gedeckt",
    8000,
    "Papier Käse Kondensmilch Kaffee Häute Hering Kakaobohnen Konserven Linoleum Marroni Nüsse Säcke Seife Seile Stockfisch Tafelglas Teigwaren Trockenobst Werkzeuge Zichorie Zitrusfrüchte",
  ],
  [
    "gedeckt",
    6000,
    "Obst Keramik Farben Anilin Butter Eier Fleischwaren Garn Gemüse Gewürze Kerzen Margarine Seefisch",
  ],
  [
    "gedeckt",
    5000,
    "Schokolade Glas Leder Baumwolle Bücher Elektrowaren Feingebäck Flachs Frühgemüse Hanf Hefe Holzkohle Kautschuk Porzellan Schaumwein Sprengstoff Süßwaren Tafeltrauben Tuch",
  ],
  [
    "gedeckt",
    4000,
    "Fisch Textilien Wolle Tabak Gummiwaren Leinen Nähmaschinen Spargel Suppenwürze Tapeten Tee Wild Zündhölzer",
  ],
  ["gedeckt", 3500, "Quecksilber"],
  [
    "gedeckt",
    3000,
    "Seide Bleistifte Blumenzwiebeln Hopfen Kleidung Kork Möbel Rohseide Schneidwaren Strümpfe Waffen Zigaretten",
  ],
  ["gedeckt", 2500, "Seidenband Stickerei Schuhe Arzneimittel Zigarren"],
  ["gedeckt", 2400, "Musikinstrumente"],
  ["gedeckt", 2000, "Fahrräder Lederwaren Parfüm Pelze Spielwaren"],
  ["gedeckt", 1500, "Uhren Handschuhe Hüte Schnittblumen Spitzen Strohwaren"],
  ["gedeckt", 1000, "Optik"],
];

/**
 * Turns the groups into one entry per good, once, when the module loads: ["offen", 9000, "Schiefer
 * Kalk Ziegel"] gives three entries, each with art "offen" and kg 9000. The names are split at
 * single spaces, so a doubled space would create an entry with an empty name, and a good whose
 * name contains a space cannot be listed. If a name stood in two groups, the later group would win
 * without an error. Mast and Drahttrommel have a row in GEBINDE_JE_GUT but no entry here.
 */
export const LADUNG: Readonly<Record<string, Wagenladung>> = Object.fromEntries(
  LADUNGSGRUPPEN.flatMap(([art, kg, waren]) => waren.split(" ").map((gut) => [gut, { art, kg }])),
);
