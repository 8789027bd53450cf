// Klasse einer Linie und was eine schwere Lok darauf darf.
import type { Abschnitt, Streckenklasse } from "../daten/netzdaten.ts";
import { spieldaten } from "../daten/spieldaten.ts";

export type Klassenstufe = 0 | 1 | 2;

interface Streckenklassenangabe {
  stufe: Klassenstufe;
  name: string;
  /** Schwerste Achslast in Tonnen. */
  bisT: number;
}

/**
 * The `stufe` values must equal the positions in `KLASSE_NACH_STUFE`. `bisT` is an inclusive
 * limit, and the unlimited main line takes whatever exceeds 18 t.
 */
export const STRECKENKLASSEN: Readonly<Record<Streckenklasse, Streckenklassenangabe>> = {
  lokal: { stufe: 0, name: "Lokalbahn", bisT: 12 },
  neben: { stufe: 1, name: "Nebenbahn", bisT: 18 },
  haupt: { stufe: 2, name: "Hauptbahn", bisT: Number.POSITIVE_INFINITY },
};

/**
 * Indexed by `stufe`, so the order must follow the steps 0, 1, 2 above.
 */
export const KLASSE_NACH_STUFE: readonly Streckenklasse[] = ["lokal", "neben", "haupt"];

const LOKALBAHNEN = new Set([
  "Uetlibergbahn",
  "Seetalbahn",
  "Seetalbahn Beinwil - Menziken",
  "Régional du Val-de-Travers",
  "Fleurier - Buttes",
  "Chavornay - Orbe",
  "Porrentruy - Bonfol",
  "Oensingen - Balsthal",
  "Vallée de Joux",
]);
/**
 * Tested against the railway, not the line, and unanchored: a match in the middle of the name is
 * enough.
 */
const LOKALE_BAHN = /Kleinbahn|Kreisbahn|Köln-Frechen|Köln-Bonner Eisenbahnen|Industriebahn/;
/**
 * Compared with the whole `bahn` value, so "LHB/HWB" is a single entry and "LHB" alone does not
 * match.
 */
const NEBENBAHNEN = new Set("EB EBT TSB SFB TB GTB ZGB LHB/HWB SEB/EZB FMA BR SiTB SOB TTB UeBB".split(" "));
const NEBENBAHN = /Westfälische Landes-Eisenbahn|Teutoburger Wald|^Crefelder Eisenbahn/;
const PREUSSISCHES_NEBENWORT = /Nebenbahn|Secund|Sekund/;
const PREUSSISCHE_NEBENLINIEN = [
  "Lennep - Born",
  "Finnentrop - Attendorn",
  "Letmathe - Iserlohn",
  "Volmetalbahn",
  "Stolberg - Würselen",
  "Stolberg - Mariadorf",
  "Rittershausen - Lennep",
  "Holzminden - Beverungen",
  "Neersen - Viersen",
  "Neuss - Kaarst",
  "Gueterbahn Menden",
  "Lennep - Remscheid",
  "Hagen - Haspe",
  "Sülztalbahn",
  "Düren - Zülpich",
];
/**
 * Exceptions to the rule by opening year. Only the start of the name has to match, so "Rheinische
 * Bahn" also covers "Rheinische Bahn Nord".
 */
const PREUSSISCHE_HAUPTLINIEN = [
  "Cöln - Grevenbroich",
  "Güterstrecke Wedau",
  "Bochum Nord - Riemke - Wanne",
  "Vennbahn",
  "Düsseldorf - Eller",
  "Gueterbahn Gelsenkirchen",
  "Verbindungsbahn Wanne",
  "Verbindungsbahn Rittershausen",
  "Rheinische Bahn",
  "Herford - Detmold",
  "Bismarck - Dorsten",
  "Osterfeld - Bottrop",
  "Unna - Königsborn - Kamen",
  "Sennebahn",
];

const beginntMit = (text: string, anfaenge: readonly string[]) => anfaenge.some((anfang) => text.startsWith(anfang));

/** Ob die Listen hier die Linie beim Namen nennen; dann brauchen die Daten ihre Klasse nicht. */
export const istGelistet = (linie: string, bahn: string): boolean =>
  LOKALBAHNEN.has(linie) || (bahn.startsWith("Preu") && beginntMit(linie, PREUSSISCHE_NEBENLINIEN));

/**
 * Names are checked before the year, so a listed branch line stays one whatever its age. Otherwise
 * the year decides: the Eifelbahn counts as a branch line if opened in 1885, but not if opened in
 * 1870. A missing year arrives as 0 and therefore never makes a branch line.
 */
function istPreussischeNebenbahn(linie: string, eroeffnet: number): boolean {
  if (PREUSSISCHES_NEBENWORT.test(linie) || beginntMit(linie, PREUSSISCHE_NEBENLINIEN)) return true;
  return eroeffnet >= 1880 && !beginntMit(linie, PREUSSISCHE_HAUPTLINIEN);
}

/**
 * The first source that answers wins: the segment's own class, the class table in the data, the
 * lists above, then main line as the default.
 */
export function klasseVon(abschnitt: Pick<Abschnitt, "klasse" | "linie" | "bahn" | "eroeffnet">): Streckenklasse {
  const { klasse, linie, bahn = "", eroeffnet = 0 } = abschnitt;
  if (klasse && Object.hasOwn(STRECKENKLASSEN, klasse)) return klasse;
  // Without a line name the railway is not consulted either: a segment that has only `bahn: "EB"`
  // stays a main line.
  if (!linie) return "haupt";
  const { linien } = spieldaten.klassenDaten;
  // The own-property check keeps a line called "constructor" from finding an inherited member of
  // the table object.
  if (Object.hasOwn(linien, linie) && Object.hasOwn(STRECKENKLASSEN, linien[linie])) return linien[linie];
  if (LOKALBAHNEN.has(linie) || LOKALE_BAHN.test(bahn)) return "lokal";
  if (NEBENBAHNEN.has(bahn) || NEBENBAHN.test(bahn)) return "neben";
  if (bahn.startsWith("Preu") && istPreussischeNebenbahn(linie, eroeffnet)) return "neben";
  return "haupt";
}

/** Stufe eines Zuges nach der schwersten Achslast seiner Lok. */
export function stufeFuerAchslast(tonnen: number): Klassenstufe {
  // Limits belong to the lower step: 12 t gives 0, 12.01 t and 18 t give 1, 18.5 t gives 2.
  if (tonnen <= STRECKENKLASSEN.lokal.bisT) return 0;
  return tonnen <= STRECKENKLASSEN.neben.bisT ? 1 : 2;
}

/** Höchsttempo, wenn der Zug um so viele Stufen zu schwer für die Linie ist; unendlich = keine Grenze. */
export function achslastTempoKmh(stufen: number): number {
  // Zero or a negative difference means the line carries the train, so nothing slows it.
  if (stufen <= 0) return Number.POSITIVE_INFINITY;
  return stufen === 1 ? 60 : 40;
}
