// Aus den wenigen Angaben zu einer Brücke ihr ganzer Bauplan.

import type { Brueckenbauart } from "../../../zug/daten/netzdaten.ts";
import { begrenze } from "../../../zug/grund/zahlen.ts";

export interface Brueckenangabe {
  laenge_m?: number;
  groesse?: "gross" | "klein";
  /** "tal" oder Wasser */
  ueber?: string;
  /**
   * The `string & {}` part admits any other name without swallowing the known ones, so an editor
   * can still suggest them.
   */
  bauart?: Brueckenbauart | (string & {});
  hoehe_m?: number;
  /** Die Fahrbahn liegt auf den Trägern oder zwischen ihnen. */
  lage?: "oben" | "unten";
  pfeiler?: string;
  oeffnungen?: number;
  spannweite_m?: number;
  name?: string;
  bei_m?: number;
}

interface Brueckenfeld {
  typ: string;
  bM: number;
}

interface Brueckenbau {
  bauart: string;
  hoehe: number;
  lage: "oben" | "unten";
  pfeiler: string;
  felder: Brueckenfeld[];
  laenge: number;
}

/** Ein eisernes Hauptfeld zwischen steinernen Vorlandbögen. */
const HAUPTFELDER = new Map<string, Brueckenfeld>([
  ["stein_mit_fachwerk", { typ: "fachwerk", bM: 50 }],
  ["stein_mit_blechtraeger", { typ: "blechtraeger", bM: 20 }],
]);
/**
 * Side spans of this length or less are not built; the main girder then takes the whole bridge.
 */
const KUERZESTES_VORLAND_M = 4;
const EIN_BOGEN_BIS_M = 15;

/**
 * A valley or a short length gives stone; otherwise 15 up to under 30 m gives plate girders and 30
 * m or more a truss.
 */
function ueblicheBauart(laenge: number, imTal: boolean): Brueckenbauart {
  if (laenge < EIN_BOGEN_BIS_M || imTal) return "steinbogen";
  return laenge < 30 ? "blechtraeger" : "fachwerk";
}

/**
 * For stone arches a given `spannweite_m` does not count. An unknown type gets the whole length,
 * hence one field.
 */
function spannweite(bruecke: Brueckenangabe, typ: string, laenge: number): number {
  if (typ === "steinbogen") {
    if (laenge < EIN_BOGEN_BIS_M) return laenge;
    return bruecke.ueber === "tal" ? 11 : 14;
  }
  if (bruecke.spannweite_m) return bruecke.spannweite_m;
  if (typ === "holz") return bruecke.lage === "unten" ? 30 : 5;
  if (typ === "blechtraeger") return 20;
  return typ === "fachwerk" ? 40 : laenge;
}

function teileFelder(bruecke: Brueckenangabe, bauart: string, laenge: number): Brueckenfeld[] {
  const reihe = (typ: string, laufM: number, oeffnungen?: number) => {
    // A given number of openings wins. Otherwise the count is rounded and the fields stretched to
    // fit: 300 m at 95 m gives 3 fields of 100 m.
    const zahl = oeffnungen || Math.max(1, Math.round(laufM / spannweite(bruecke, typ, laenge)));
    return Array.from({ length: zahl }, () => ({ typ, bM: laufM / zahl }));
  };
  const haupt = HAUPTFELDER.get(bauart);
  if (!haupt) return reihe(bauart, laenge, bruecke.oeffnungen);

  // The main field takes at most 60 % of the length. For 100 m with a truss it is 50 m, leaving 25
  // m on each side, which become two arches of 12.5 m.
  const hauptM = Math.min(0.6 * laenge, bruecke.spannweite_m || haupt.bM);
  const vorlandM = (laenge - hauptM) / 2;
  if (vorlandM <= KUERZESTES_VORLAND_M) return [{ typ: haupt.typ, bM: laenge }];
  return [...reihe("steinbogen", vorlandM), { typ: haupt.typ, bM: hauptM }, ...reihe("steinbogen", vorlandM)];
}

export function brueckenArt(bruecke: Brueckenangabe): Brueckenbau {
  // `||` lets a length of 0 count as missing too, so the divisions further on never start from it.
  const laenge = bruecke.laenge_m || (bruecke.groesse === "gross" ? 40 : 20);
  const imTal = bruecke.ueber === "tal";
  const bauart = bruecke.bauart ?? ueblicheBauart(laenge, imTal);
  const hoehe = bruecke.hoehe_m ?? (imTal ? begrenze(0.15 * laenge, 6, 25) : begrenze(3 + laenge / 15, 3, 8));
  // Wood lies on its girders by default, whatever the height; `spannweite` relies on this when it
  // gives wood without a position the short 5 m spans.
  const lage = bruecke.lage ?? (bauart !== "holz" && hoehe < 10 ? "unten" : "oben");
  return {
    bauart,
    hoehe,
    lage,
    pfeiler: bruecke.pfeiler ?? "stein",
    felder: teileFelder(bruecke, bauart, laenge),
    laenge,
  };
}
