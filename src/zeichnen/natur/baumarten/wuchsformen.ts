// Die Gestalten, in denen jede Art vorkommt. Ihr Platz in der Liste ist die `variante` einer Pflanze und ihres Bildes.
import type { Spanne } from "../spanne.ts";
import { ARTEN, BAUMARTEN, type Baumart, istStrauch, type Strauchart } from "./arten.ts";

/**
 * The type is the key by which weights such as `STRAUCH_FORM_GEWICHTE` address forms, and several
 * forms of one species may share it. "jungwuchs" is assigned by `formzeilen` and "hecke" comes
 * from the shared shrub rows; the hand-written tree table uses neither. The type "zwiesel" is also
 * separate from the flag of that name: the old `arve` has type "alt" and still sets `zwiesel:
 * true`, so drawing has to go by the flag and not by the type.
 */
export type Wuchstyp = "wald" | "frei" | "alt" | "jung" | "zwiesel" | "ufer" | "fels" | "jungwuchs" | "hecke";

/** Ersetzt beim Zeichnen die gleichnamigen Werte der Art. */
export interface Abwandlung {
  /**
   * Set only for `fichte`, `tanne` and `laerche`, whose rows use it where most other trees use
   * `stamm`. Small values belong to forms branched down to the ground (0.02 for the pasture
   * spruce), large ones to forest trees with a bare lower trunk (0.34 and 0.4).
   */
  unten?: number;
  /**
   * A pair of lower and upper bound, smaller number first, which replaces the width of the species
   * outright. To scale the species' own width instead, use `breiteF`, as the shrub rows do because
   * they serve species of different widths.
   */
  breite?: Spanne;
  /**
   * Low values go with crowns that start near the ground, high ones with a long clear trunk: 0.02
   * for the `bergfoehre` form lying low, 0.44 for the tall forest beech, 0.75 for the freshly cut
   * `kopfweide`. Thickness is a separate matter, handled by `dickeF`.
   */
  stamm?: number;
  /**
   * The tables keep this between 0.5 and 0.85. In the beech rows it rises together with `stamm`:
   * 0.6 with 0.38, 0.66 with 0.44, 0.7 with 0.48, so adjust the two as a pair when adding a
   * similar form.
   */
  leit?: number;
  /**
   * A range of whole numbers, lower bound first. Equal bounds are allowed and leave no spread, as
   * in the newly planted apple with [4, 4].
   */
  aeste?: Spanne;
  /**
   * Used by `fichte` and `laerche` forms only, with values from 0.45 to 0.75. Other forms leave it
   * out and so keep whatever their species defines.
   */
  haengen?: number;
  /**
   * Higher means more crooked. The rows run from 0.45 for the old `elsbeere` to 1 for the old,
   * twisted olive tree.
   */
  krumm?: number;
  /**
   * Goes with spreading crowns: the umbrella-shaped pines use 1.5 and 1.55 and the vase-shaped elm
   * uses 1.
   */
  spreiz?: number;
  /**
   * Only `libanonzeder` sets this, for its two younger forms. The value is 0.8 for the young tree
   * and 0.6 for the middle-aged one, while the old umbrella form omits it and keeps the value of
   * the species.
   */
  flach?: number;
  /**
   * Only the young larch overrides this, with [12, 14]; like the other ranges it is written lower
   * bound first.
   */
  etagen?: Spanne;
  /** gegabelter Stamm */
  zwiesel?: boolean;
  /** Faktor auf die Stammdicke der Art */
  dickeF?: number;
  /** Faktor auf die Kronenbreite der Art */
  breiteF?: number;
}

/**
 * The finished record that `alsWuchsform` builds from a table row. The overrides lie flat beside
 * the four fixed fields, so a new field in `Abwandlung` must not be called `name`, `typ`, `hoehe`
 * or `saat`, because the spread would overwrite the fixed one.
 */
interface Wuchsform extends Abwandlung {
  /**
   * A German label for people, not a key. It repeats between species ("Zweistämmig", "Am Ufer"),
   * so a form is identified by species and list position.
   */
  name: string;
  /**
   * Several entries of one species may have the same type, as the three forest spruces do, so
   * looking up a type can yield more than one form.
   */
  typ: Wuchstyp;
  /** Faktor auf die Höhe der Art */
  hoehe: number;
  /**
   * Differs between the forms of one species but repeats across species; 3 is used by many of
   * them. Changing it in a row gives that form a different number to start from, even if its
   * measurements stay the same.
   */
  saat: number;
}

/**
 * A compact row for the tables, read by position. `hoehe` and `saat` are both plain numbers, so
 * the compiler does not notice if they are swapped: 1.05 and 3 the wrong way round would mean a
 * tree three times the species height. The overrides may be left out, and the form then takes
 * everything but its height from the species.
 */
type Formzeile = readonly [name: string, typ: Wuchstyp, hoehe: number, saat: number, abwandlung?: Abwandlung];
/**
 * Here the second entry is a height in metres, unlike the factor in `Formzeile`. Type and `saat`
 * are missing because `formzeilen` supplies them, and the overrides are mandatory.
 */
type Jungzeile = readonly [name: string, hoeheM: number, abwandlung: Abwandlung];

/**
 * The key type excludes shrubs and requires each remaining species, so a new tree species does not
 * compile until it has an entry here. Row order is data: the position becomes the `variante`, so
 * inserting or reordering rows makes existing numbers point at different forms. Even a row added
 * at the end moves the young forms, which `formzeilen` appends behind this list. Keep `saat`
 * unique within a species and below 61, where the numbers of the young forms begin.
 */
const EIGENE_FORMEN: Record<Exclude<Baumart, Strauchart>, readonly Formzeile[]> = {
  fichte: [
    ["Waldfichte, unten astfrei", "wald", 1.05, 3, { unten: 0.34, breite: [0.3, 0.32] }],
    ["Waldfichte, mittel", "wald", 0.95, 51, { unten: 0.26, breite: [0.33, 0.35] }],
    ["Waldfichte, schlank", "wald", 1, 57, { unten: 0.4, breite: [0.26, 0.28], haengen: 0.65 }],
    ["Weidfichte, bis zum Boden", "frei", 0.85, 9, { unten: 0.02, breite: [0.46, 0.48] }],
    ["Junge Fichte", "jung", 0.42, 21, { unten: 0.03, breite: [0.38, 0.4] }],
    ["Hochlagen-Fichte, schmal", "wald", 0.9, 25, { breite: [0.22, 0.24], haengen: 0.75 }],
    ["Altfichte", "alt", 1.12, 35, { unten: 0.12, breite: [0.4, 0.42] }],
  ],
  buche: [
    ["Waldbuche, hoher Stamm", "wald", 1.05, 11, { breite: [0.42, 0.46], stamm: 0.44, leit: 0.66, aeste: [5, 6] }],
    ["Waldbuche, schlank", "wald", 1, 53, { breite: [0.36, 0.4], stamm: 0.48, leit: 0.7, aeste: [5, 6] }],
    ["Waldbuche, Kronenschluss", "wald", 0.95, 59, { breite: [0.5, 0.54], stamm: 0.38, leit: 0.6 }],
    ["Alte Buche, breit", "alt", 1, 3, { breite: [0.8, 0.84], stamm: 0.2 }],
    ["Junge Buche", "jung", 0.55, 17, { breite: [0.5, 0.54], stamm: 0.22, aeste: [5, 6], dickeF: 0.75 }],
    ["Frei stehend, tief beastet", "frei", 0.9, 23, { breite: [0.9, 0.95], stamm: 0.12 }],
    ["Zweistämmig", "zwiesel", 0.95, 37, { zwiesel: true, breite: [0.72, 0.76] }],
  ],
  tanne: [
    ["Waldtanne, unten astfrei", "wald", 1.05, 4, { unten: 0.3, breite: [0.36, 0.38] }],
    ["Waldtanne, mittel", "wald", 0.95, 52, { unten: 0.24, breite: [0.4, 0.42] }],
    ["Waldtanne, hoch", "wald", 1.08, 58, { unten: 0.36, breite: [0.33, 0.35] }],
    ["Frei stehend, breit", "frei", 0.9, 12, { unten: 0.03, breite: [0.54, 0.56] }],
    ["Junge Tanne", "jung", 0.42, 22, { unten: 0.03, breite: [0.44, 0.46] }],
    ["Alte Tanne", "alt", 1.12, 30, { unten: 0.14, breite: [0.46, 0.48] }],
  ],
  laerche: [
    ["Waldlärche", "wald", 1.05, 3, { unten: 0.35 }],
    ["Waldlärche, schmal", "wald", 0.95, 13, { unten: 0.3, breite: [0.27, 0.3] }],
    ["Weidlärche, frei", "frei", 0.85, 23, { unten: 0.05, breite: [0.42, 0.46] }],
    ["Junge Lärche", "jung", 0.4, 31, { unten: 0.04 }],
    ["Alte Lärche", "alt", 1.1, 41, { unten: 0.2, haengen: 0.45 }],
  ],
  waldfoehre: [
    ["Waldföhre", "wald", 1.05, 3],
    ["Waldföhre, schlank", "wald", 0.95, 13, { stamm: 0.6, breite: [0.34, 0.38] }],
    ["Frei, Schirmkrone", "frei", 0.85, 23, { stamm: 0.4, breite: [0.65, 0.7], spreiz: 1.55 }],
    ["Junge Föhre", "jung", 0.45, 31, { stamm: 0.12, leit: 0.8, breite: [0.42, 0.46], aeste: [7, 8] }],
    ["Krumme Felsföhre", "fels", 0.7, 41, { krumm: 0.9, stamm: 0.35 }],
  ],
  bergahorn: [
    ["Waldahorn", "wald", 1.05, 3, { stamm: 0.4, breite: [0.5, 0.55] }],
    ["Waldahorn, breiter", "wald", 0.95, 13, { stamm: 0.36, breite: [0.55, 0.6] }],
    ["Weidahorn, frei", "frei", 0.9, 23, { stamm: 0.15, breite: [0.85, 0.9] }],
    ["Junger Ahorn", "jung", 0.5, 31, { dickeF: 0.75 }],
    ["Zweistämmig", "zwiesel", 0.95, 37, { zwiesel: true }],
  ],
  esche: [
    ["Waldesche", "wald", 1.05, 3, { stamm: 0.42, breite: [0.42, 0.46] }],
    ["Waldesche, breiter", "wald", 0.95, 13, { stamm: 0.38, breite: [0.48, 0.52] }],
    ["Frei stehend", "frei", 0.9, 23, { stamm: 0.2, breite: [0.75, 0.8] }],
    ["Junge Esche", "jung", 0.5, 31, { dickeF: 0.75 }],
    ["Bachesche, zweistämmig", "zwiesel", 0.9, 37, { zwiesel: true }],
  ],
  eiche: [
    ["Waldeiche, schmal und hoch", "wald", 1.1, 19, { breite: [0.55, 0.6], stamm: 0.4 }],
    ["Waldeiche, mittel", "wald", 1, 47, { breite: [0.62, 0.68], stamm: 0.36, krumm: 0.55 }],
    ["Mächtige Solitäreiche", "frei", 1.05, 5, { breite: [1.15, 1.2], stamm: 0.2, dickeF: 1.2 }],
    ["Alte, knorrige", "alt", 0.9, 13, { krumm: 0.75 }],
    ["Junge Eiche", "jung", 0.5, 31, { breite: [0.7, 0.75], aeste: [5, 6], dickeF: 0.75 }],
    ["Zweistämmig", "zwiesel", 0.95, 43, { zwiesel: true }],
  ],
  bergulme: [
    ["Waldulme", "wald", 1, 3, { stamm: 0.36, breite: [0.6, 0.66] }],
    ["Waldulme, breiter", "wald", 0.95, 13, { stamm: 0.32, breite: [0.7, 0.74] }],
    ["Frei, vasenförmig", "frei", 0.9, 23, { stamm: 0.15, breite: [1, 1.05], spreiz: 1 }],
    ["Junge Ulme", "jung", 0.5, 31, { dickeF: 0.75 }],
  ],
  birke: [
    ["Waldbirke", "wald", 1.05, 3, { stamm: 0.36, breite: [0.34, 0.38] }],
    ["Waldbirke, zweite", "wald", 0.95, 13],
    ["Frei stehend", "frei", 0.85, 23, { stamm: 0.18, breite: [0.55, 0.6] }],
    ["Zweistämmig", "zwiesel", 0.9, 37, { zwiesel: true }],
  ],
  edelkastanie: [
    ["Kastanienselve, alt", "alt", 1, 3, { breite: [1.05, 1.1], stamm: 0.18, dickeF: 1.3, krumm: 0.7 }],
    ["Waldkastanie", "wald", 1.05, 13, { stamm: 0.36, breite: [0.6, 0.66] }],
    ["Waldkastanie, breiter", "wald", 0.95, 19, { stamm: 0.32, breite: [0.66, 0.7] }],
    ["Stockausschlag", "zwiesel", 0.75, 37, { zwiesel: true }],
  ],
  grauerle: [
    ["Auenwald", "wald", 1, 3],
    ["Auenwald, schmal", "wald", 0.9, 13, { breite: [0.36, 0.4] }],
    ["Zweistämmig", "zwiesel", 0.85, 37, { zwiesel: true }],
  ],
  schwarzerle: [
    ["Bachufer", "ufer", 1, 3],
    ["Bachufer, zweite", "ufer", 0.95, 13],
    ["Stockausschlag", "zwiesel", 0.85, 37, { zwiesel: true }],
  ],
  arve: [
    ["Arve", "wald", 1, 3],
    ["Arve, schmal", "wald", 0.9, 13, { breite: [0.36, 0.4] }],
    ["Alte, mehrgipflig", "alt", 1.05, 23, { zwiesel: true, breite: [0.55, 0.6], dickeF: 1.3 }],
    ["Junge Arve", "jung", 0.4, 31, { stamm: 0.02 }],
  ],
  bergfoehre: [
    ["Hakenföhre", "wald", 1, 3],
    ["Hakenföhre, zweite", "wald", 0.9, 13],
    ["Legföhre", "fels", 0.3, 23, { zwiesel: true, breite: [1.4, 1.5], stamm: 0.02, leit: 0.5, spreiz: 1.5 }],
  ],
  vogelkirsche: [
    ["Waldkirsche", "wald", 1, 3, { stamm: 0.42, breite: [0.42, 0.46] }],
    ["Waldkirsche, zweite", "wald", 0.9, 13],
    ["Waldrand, frei", "frei", 0.85, 23, { stamm: 0.22, breite: [0.65, 0.7] }],
  ],
  vogelbeere: [
    ["Im Wald", "wald", 1, 3],
    ["Frei stehend", "frei", 0.9, 13, { breite: [0.7, 0.75] }],
    ["Zweistämmig", "zwiesel", 0.85, 37, { zwiesel: true }],
  ],
  mehlbeere: [
    ["Im Wald", "wald", 1, 3],
    ["Am Felsen", "fels", 0.85, 13, { breite: [0.75, 0.8], krumm: 0.5 }],
    ["Zweistämmig", "zwiesel", 0.85, 37, { zwiesel: true }],
  ],
  winterlinde: [
    ["Waldlinde", "wald", 1.05, 3, { stamm: 0.38, breite: [0.5, 0.55] }],
    ["Waldlinde, breiter", "wald", 0.95, 13, { stamm: 0.34, breite: [0.55, 0.6] }],
    ["Frei stehend", "frei", 0.9, 23, { stamm: 0.18, breite: [0.8, 0.85] }],
    ["Junge Linde", "jung", 0.5, 31, { dickeF: 0.75 }],
  ],
  apfel: [
    ["Junger Hochstamm", "jung", 0.7, 7, { breite: [0.85, 0.9], dickeF: 0.8 }],
    ["Alter, breiter", "alt", 1, 15, { breite: [1.25, 1.3], krumm: 0.55, dickeF: 1.15 }],
    ["Hochgewachsen", "frei", 1.15, 27, { breite: [0.88, 0.92], stamm: 0.36 }],
    ["Rund, mittel", "frei", 0.85, 39, { breite: [0.95, 1] }],
  ],
  birne: [
    ["Alter Hochstamm", "alt", 1.1, 3],
    ["Hochstamm, mittel", "frei", 0.9, 13],
    ["Junger Hochstamm", "jung", 0.6, 23, { dickeF: 0.8 }],
    ["Mostbirne, breit", "frei", 1, 33, { breite: [0.75, 0.8] }],
  ],
  zwetschge: [
    ["Hochstamm", "frei", 1, 3],
    ["Alt, krumm", "alt", 0.9, 13, { krumm: 0.65 }],
    ["Junger Baum", "jung", 0.65, 23],
  ],
  kirsche: [
    ["Großer Hochstamm", "alt", 1.1, 3, { breite: [0.85, 0.9] }],
    ["Hochstamm, mittel", "frei", 0.9, 13],
    ["Junger Hochstamm", "jung", 0.6, 23],
    ["Schlank", "frei", 1, 33, { breite: [0.6, 0.65], stamm: 0.4 }],
  ],
  walnuss: [
    ["Alter Nussbaum", "alt", 1.05, 3, { breite: [1.05, 1.1], dickeF: 1.2 }],
    ["Hofnussbaum", "frei", 0.95, 13],
    ["Hochstämmig", "frei", 1, 23, { stamm: 0.36, breite: [0.7, 0.75] }],
    ["Junger Nussbaum", "jung", 0.55, 31],
  ],
  linde: [
    ["Dorflinde, mächtig", "alt", 1.05, 3, { breite: [0.95, 1], dickeF: 1.4, stamm: 0.16 }],
    ["Allee, Platz", "frei", 0.9, 13, { breite: [0.6, 0.65], stamm: 0.3 }],
    ["Hoflinde", "frei", 0.85, 23],
    ["Zweistämmig", "zwiesel", 0.95, 37, { zwiesel: true }],
    ["Junge Linde", "jung", 0.5, 31, { dickeF: 0.75 }],
  ],
  hainbuche: [
    ["Waldhainbuche", "wald", 1, 7, { breite: [0.5, 0.55], stamm: 0.36 }],
    ["Waldhainbuche, schlank", "wald", 0.95, 29, { breite: [0.42, 0.46], stamm: 0.42 }],
    ["Frei, tief beastet", "frei", 0.9, 17, { breite: [0.85, 0.9], stamm: 0.1 }],
    ["Alte Kopfhainbuche", "alt", 0.8, 41, { breite: [0.9, 0.95], stamm: 0.3, krumm: 0.6, dickeF: 1.3 }],
    ["Zweistämmig", "zwiesel", 0.9, 53, { zwiesel: true }],
    ["Junge Hainbuche", "jung", 0.5, 31, { dickeF: 0.75 }],
  ],
  spitzahorn: [
    ["Im Wald", "wald", 1, 5, { breite: [0.5, 0.55], stamm: 0.4 }],
    ["Allee", "frei", 0.95, 19, { breite: [0.65, 0.7], stamm: 0.3 }],
    ["Alt, rund", "alt", 1, 37, { breite: [0.9, 0.95], dickeF: 1.25 }],
    ["Junger Spitzahorn", "jung", 0.5, 43, { dickeF: 0.75 }],
  ],
  feldahorn: [
    ["In der Hecke, mehrstämmig", "frei", 0.9, 3, { zwiesel: true, stamm: 0.12 }],
    ["Feldbaum", "frei", 1, 23],
    ["Im Wald", "wald", 1, 11, { breite: [0.55, 0.6], stamm: 0.36 }],
    ["Alt, knorrig", "alt", 0.95, 47, { krumm: 0.7, dickeF: 1.3 }],
    ["Junger Feldahorn", "jung", 0.5, 31, { dickeF: 0.75 }],
  ],
  feldulme: [
    ["Im Auenwald", "wald", 1.05, 9, { breite: [0.48, 0.52], stamm: 0.42 }],
    ["Am Weg", "frei", 0.95, 21],
    ["Alte Dorfulme", "alt", 1, 33, { breite: [0.85, 0.9], dickeF: 1.35 }],
    ["Junge Feldulme", "jung", 0.5, 45, { dickeF: 0.75 }],
  ],
  elsbeere: [
    ["Im Eichenwald", "wald", 1, 13, { breite: [0.48, 0.52], stamm: 0.42 }],
    ["Frei", "frei", 0.9, 27, { breite: [0.75, 0.8] }],
    ["Alt", "alt", 1, 39, { dickeF: 1.25, krumm: 0.45 }],
    ["Junge Elsbeere", "jung", 0.5, 51, { dickeF: 0.75 }],
  ],
  speierling: [
    ["Im Weinberg", "frei", 0.95, 7],
    ["Alt, breit", "alt", 1, 25, { breite: [0.9, 0.95], dickeF: 1.3 }],
    ["Im Wald", "wald", 1, 41, { breite: [0.5, 0.55], stamm: 0.42 }],
    ["Junger Speierling", "jung", 0.5, 33, { dickeF: 0.75 }],
  ],
  traubenkirsche: [
    ["Am Bach, mehrstämmig", "ufer", 0.95, 3, { zwiesel: true }],
    ["Im Auenwald", "wald", 1, 19, { breite: [0.5, 0.55], stamm: 0.3 }],
    ["Frei", "frei", 0.9, 29],
    ["Junge Traubenkirsche", "jung", 0.5, 37, { dickeF: 0.75 }],
  ],
  schwarzkiefer: [
    ["Im Kiefernwald", "wald", 1.05, 5],
    ["Schlank", "wald", 0.95, 17, { stamm: 0.5, breite: [0.38, 0.42] }],
    ["Frei, Schirmkrone", "frei", 0.9, 29, { stamm: 0.3, breite: [0.75, 0.8], spreiz: 1.5 }],
    ["Junge Schwarzkiefer", "jung", 0.45, 41, { stamm: 0.1, leit: 0.8, breite: [0.5, 0.55], aeste: [7, 8] }],
  ],
  eibe: [
    ["Im Buchenwald", "wald", 0.9, 9, { breite: [0.55, 0.6], stamm: 0.18 }],
    ["An der Kirche, breit", "alt", 1, 23, { breite: [0.9, 0.95], dickeF: 1.4 }],
    ["Mehrstämmig", "frei", 0.85, 35, { zwiesel: true, stamm: 0.05 }],
    ["Junge Eibe", "jung", 0.4, 47, { dickeF: 0.75 }],
  ],
  robinie: [
    ["Am Bahndamm", "frei", 0.95, 3],
    ["Alt, zerzaust", "alt", 1, 21, { krumm: 0.8, breite: [0.75, 0.8], dickeF: 1.25 }],
    ["Zweistämmig", "zwiesel", 0.9, 37, { zwiesel: true }],
    ["Junge Robinie", "jung", 0.5, 29, { dickeF: 0.75 }],
  ],
  zitterpappel: [
    ["Am Waldrand", "wald", 1, 7],
    ["Schlank", "wald", 0.95, 19, { breite: [0.32, 0.36], stamm: 0.4 }],
    ["Frei", "frei", 0.9, 31, { breite: [0.5, 0.55] }],
    ["Junge Espe", "jung", 0.5, 43, { dickeF: 0.75 }],
  ],
  silberpappel: [
    ["Alte, Auenwald", "alt", 1.05, 5, { breite: [0.95, 1], krumm: 0.55, dickeF: 1.25 }],
    ["Am Ufer", "ufer", 0.95, 17],
    ["Frei", "frei", 0.9, 29, { breite: [0.7, 0.75] }],
    ["Junge Silberpappel", "jung", 0.5, 41, { dickeF: 0.75 }],
  ],
  kanadapappel: [
    ["An der Landstraße", "frei", 1, 3],
    ["Am Ufer", "ufer", 0.95, 15, { breite: [0.55, 0.62] }],
    ["Alt, breit", "alt", 1.05, 27, { breite: [0.68, 0.74], dickeF: 1.25 }],
    ["Junge Pflanzung", "jung", 0.5, 39, { dickeF: 0.75 }],
  ],
  bruchweide: [
    ["Am Bach", "ufer", 1, 9],
    ["Alt, zerbrochen", "alt", 0.9, 21, { krumm: 0.75, dickeF: 1.3 }],
    ["Zweistämmig", "zwiesel", 0.9, 33, { zwiesel: true }],
    ["Junge Bruchweide", "jung", 0.5, 45, { dickeF: 0.75 }],
  ],
  flatterulme: [
    ["Im Auenwald", "wald", 1.05, 7, { breite: [0.55, 0.6], stamm: 0.4 }],
    ["Alt, mit Brettwurzeln", "alt", 1, 19, { breite: [0.95, 1], dickeF: 1.4 }],
    ["Am Deich", "frei", 0.9, 31],
    ["Junge Flatterulme", "jung", 0.5, 43, { dickeF: 0.75 }],
  ],
  weymouthskiefer: [
    ["Im Forst", "wald", 1.05, 5],
    ["Schlank", "wald", 0.95, 17, { breite: [0.32, 0.36] }],
    ["Frei, bis unten beastet", "frei", 0.85, 29, { stamm: 0.08, breite: [0.55, 0.6] }],
    ["Junge Weymouthskiefer", "jung", 0.4, 41, { stamm: 0.05, breite: [0.5, 0.55] }],
  ],
  maulbeere: [
    ["An der Chaussee", "frei", 1, 3],
    ["Alt, knorrig", "alt", 0.95, 17, { krumm: 0.8, dickeF: 1.35 }],
    ["Zweistämmig", "zwiesel", 0.9, 29, { zwiesel: true }],
    ["Junger Maulbeerbaum", "jung", 0.5, 41, { dickeF: 0.75 }],
  ],
  goetterbaum: [
    ["Im Hinterhof", "frei", 1, 7],
    ["Am Bahndamm, schlank", "frei", 0.9, 19, { breite: [0.45, 0.5], stamm: 0.45 }],
    ["Alt", "alt", 1.05, 31, { breite: [0.8, 0.85], dickeF: 1.2 }],
    ["Junger Götterbaum", "jung", 0.5, 43, { dickeF: 0.75 }],
  ],
  zuergelbaum: [
    ["Am Platz", "frei", 1, 3],
    ["Allee an der Landstraße", "frei", 0.95, 15, { breite: [0.6, 0.65], stamm: 0.36 }],
    ["Alt, breit", "alt", 1.05, 27, { breite: [0.95, 1], dickeF: 1.3 }],
    ["Junger Zürgelbaum", "jung", 0.45, 39, { dickeF: 0.75 }],
  ],
  feigenbaum: [
    ["An der Hauswand", "frei", 1, 3],
    ["Mehrstämmig, breit", "alt", 0.9, 17, { zwiesel: true, breite: [1.4, 1.5] }],
    ["Aus der Mauer", "frei", 0.7, 29, { stamm: 0.05, krumm: 0.8 }],
    ["Junger Feigenbaum", "jung", 0.5, 41, { dickeF: 0.7 }],
  ],
  zypresse: [
    ["Am Friedhof", "frei", 1, 3],
    ["Schmal und hoch", "frei", 1.08, 15, { breite: [0.11, 0.13] }],
    ["Alt, oben breiter", "alt", 1, 27, { breite: [0.2, 0.22], dickeF: 1.3 }],
    ["Junge Zypresse", "jung", 0.35, 39, { breite: [0.18, 0.2] }],
  ],
  olivenbaum: [
    ["Am Seehang", "frei", 1, 3],
    ["Alt, hohl und gedreht", "alt", 0.95, 17, { krumm: 1, dickeF: 1.5 }],
    ["Mehrstämmig", "frei", 0.9, 29, { zwiesel: true }],
    ["Junger Olivenbaum", "jung", 0.5, 41, { dickeF: 0.7 }],
  ],
  hanfpalme: [
    ["Im Garten", "frei", 1, 3],
    ["Hoch und schlank", "frei", 1.15, 15, { breite: [0.36, 0.4] }],
    ["Schräg gewachsen", "alt", 0.95, 27, { krumm: 0.5 }],
    ["Junge Palme", "jung", 0.4, 39, { stamm: 0.6, breite: [0.7, 0.8] }],
  ],
  lorbeer: [
    ["Im Garten", "frei", 1, 3],
    ["Mehrstämmig", "frei", 0.9, 17, { zwiesel: true }],
    ["Alt, breit", "alt", 1.1, 29, { breite: [0.8, 0.85], dickeF: 1.3 }],
    ["Junger Lorbeer", "jung", 0.45, 41, { dickeF: 0.7 }],
  ],
  libanonzeder: [
    ["Alte Parkzeder, Schirme", "alt", 1, 3],
    ["Mittelalt, kegelig", "frei", 0.8, 15, { breite: [0.6, 0.65], flach: 0.6, stamm: 0.1 }],
    ["Zweistämmig", "alt", 0.95, 27, { zwiesel: true }],
    ["Junge Zeder", "jung", 0.3, 39, { breite: [0.5, 0.55], flach: 0.8, stamm: 0.05 }],
  ],
  magnolie: [
    ["Im Villengarten", "frei", 1, 3],
    ["Breit, bis unten belaubt", "alt", 0.9, 17, { breite: [0.8, 0.85], stamm: 0.04 }],
    ["Schlank", "frei", 1, 29, { breite: [0.45, 0.5] }],
    ["Junge Magnolie", "jung", 0.4, 41, { dickeF: 0.7 }],
  ],
  kopfmaulbeere: [
    ["In der Feldreihe", "frei", 1, 3],
    ["Frisch geschnitten", "frei", 0.8, 15, { breite: [0.55, 0.6], stamm: 0.6 }],
    ["Alt, mit dickem Kopf", "alt", 1.1, 27, { dickeF: 1.3 }],
    ["Zwei Köpfe", "frei", 0.95, 39, { zwiesel: true }],
  ],
  hopfenbuche: [
    ["Am Hang", "wald", 1, 3],
    ["Mehrstämmig (Stockausschlag)", "wald", 0.8, 17, { zwiesel: true, stamm: 0.1 }],
    ["Frei", "frei", 0.9, 29, { breite: [0.8, 0.85] }],
    ["Junge Hopfenbuche", "jung", 0.45, 41, { dickeF: 0.7 }],
  ],
  flaumeiche: [
    ["Am trockenen Hang", "wald", 1, 3],
    ["Krumm, buschig", "frei", 0.7, 17, { krumm: 0.9, stamm: 0.1 }],
    ["Alt, breit", "alt", 1.05, 29, { breite: [1.05, 1.1], dickeF: 1.3 }],
    ["Junge Flaumeiche", "jung", 0.45, 41, { dickeF: 0.7 }],
  ],
  mannaesche: [
    ["Am Seehang", "wald", 1, 3],
    ["Mehrstämmig", "frei", 0.85, 17, { zwiesel: true }],
    ["Frei, rund", "frei", 0.9, 29, { breite: [0.85, 0.9] }],
    ["Junge Manna-Esche", "jung", 0.45, 41, { dickeF: 0.7 }],
  ],
  rosskastanie: [
    ["Alte, im Wirtsgarten", "alt", 1, 3, { breite: [0.9, 0.95] }],
    ["Allee", "frei", 0.95, 13, { breite: [0.65, 0.7], stamm: 0.28 }],
    ["Mittel", "frei", 0.85, 23],
    ["Junge", "jung", 0.5, 31, { dickeF: 0.75 }],
  ],
  platane: [
    ["Alte, Stadt", "alt", 1.05, 3, { breite: [1, 1.05], dickeF: 1.2 }],
    ["Allee", "frei", 0.9, 13, { breite: [0.62, 0.68], stamm: 0.35 }],
    ["Junge", "jung", 0.5, 31, { dickeF: 0.75 }],
  ],
  pyramidenpappel: [
    ["Pyramidenpappel", "frei", 1, 3],
    ["Schmaler", "frei", 0.92, 13, { breite: [0.13, 0.15] }],
    ["Breiter, hoch", "frei", 1.08, 23, { breite: [0.17, 0.19] }],
    ["Junge", "jung", 0.55, 31],
  ],
  schwarzpappel: [
    ["Alte, Auenwald", "alt", 1.05, 3, { breite: [0.85, 0.9], krumm: 0.6, dickeF: 1.2 }],
    ["Am Ufer", "ufer", 0.95, 13],
    ["Am Ufer, schmal", "ufer", 0.9, 19, { breite: [0.55, 0.6], stamm: 0.36 }],
    ["Junge", "jung", 0.5, 31, { dickeF: 0.75 }],
  ],
  silberweide: [
    ["Am Ufer", "ufer", 1, 3],
    ["Am Ufer, zweite", "ufer", 0.9, 13],
    ["Alt, ausladend", "alt", 0.95, 23, { breite: [0.95, 1], krumm: 0.6, dickeF: 1.3 }],
    ["Zweistämmig", "zwiesel", 0.9, 37, { zwiesel: true }],
  ],
  kopfweide: [
    ["Kopfweide", "ufer", 1, 3],
    ["Schmaler Kopf", "ufer", 0.9, 13, { breite: [0.8, 0.85] }],
    ["Alt, dick", "alt", 1.1, 23, { dickeF: 1.15 }],
    ["Frisch geschnitten", "ufer", 0.85, 31, { stamm: 0.75, breite: [0.5, 0.55] }],
  ],
};

/** Was sich selbst gesät hat, ist fast bis zum Boden belaubt; auf dünnem Stamm schwebte die kleine Krone. */
const HEISTER: Abwandlung = { aeste: [5, 6], stamm: 0.12, dickeF: 0.9 };

/**
 * Heights are in metres because a sapling should measure the same 4 m whatever the full height of
 * its species. Species without an entry simply get no such forms. Where `HEISTER` is spread, the
 * order matters: later keys win, so the birch keeps `aeste` and `dickeF` but replaces the trunk
 * value 0.12 with 0.35. The key type also admits shrubs, but an entry for one would have no
 * effect, since `formzeilen` returns before it reads this table.
 */
const JUNGWUCHS: Partial<Record<Baumart, readonly Jungzeile[]>> = {
  fichte: [
    ["Jungwuchs", 4, { unten: 0.02 }],
    ["Dickung", 8, { unten: 0.04, breite: [0.36, 0.38] }],
  ],
  buche: [
    ["Jungwuchs", 4, HEISTER],
    ["Dickung", 8, { ...HEISTER, aeste: [5, 6], breite: [0.42, 0.46] }],
  ],
  tanne: [
    ["Jungwuchs", 3, { unten: 0.02, breite: [0.5, 0.52] }],
    ["Dickung", 8, { unten: 0.04 }],
  ],
  laerche: [
    ["Jungwuchs", 4, { unten: 0.03, etagen: [12, 14] }],
    ["Dickung", 9, { unten: 0.06 }],
  ],
  waldfoehre: [["Jungwuchs", 3, { stamm: 0.04, leit: 0.85, breite: [0.5, 0.55], aeste: [7, 8], dickeF: 0.7 }]],
  bergahorn: [["Jungwuchs", 4, HEISTER]],
  esche: [["Jungwuchs", 5, HEISTER]],
  eiche: [["Jungwuchs", 3, { ...HEISTER, krumm: 0.6 }]],
  bergulme: [["Jungwuchs", 4, HEISTER]],
  birke: [["Jungwuchs", 5, { ...HEISTER, stamm: 0.35 }]],
  edelkastanie: [["Jungwuchs", 4, HEISTER]],
  grauerle: [["Jungwuchs", 4, HEISTER]],
  schwarzerle: [["Jungwuchs", 5, HEISTER]],
  arve: [["Jungwuchs", 2, { stamm: 0.02, leit: 0.85, dickeF: 0.7 }]],
  bergfoehre: [["Jungwuchs", 2, { stamm: 0.04, dickeF: 0.7 }]],
  vogelkirsche: [["Jungwuchs", 4, HEISTER]],
  vogelbeere: [["Jungwuchs", 3, HEISTER]],
  mehlbeere: [["Jungwuchs", 3, HEISTER]],
  winterlinde: [["Jungwuchs", 4, HEISTER]],
  apfel: [["Frisch gesetzt", 3, { stamm: 0.5, aeste: [4, 4], dickeF: 0.55 }]],
  birne: [["Frisch gesetzt", 3.5, { stamm: 0.5, aeste: [4, 5], dickeF: 0.55 }]],
  zwetschge: [["Frisch gesetzt", 3, { stamm: 0.45, aeste: [4, 4], dickeF: 0.55 }]],
  kirsche: [["Frisch gesetzt", 3.5, { stamm: 0.5, aeste: [4, 5], dickeF: 0.55 }]],
  walnuss: [["Frisch gesetzt", 4, { ...HEISTER, stamm: 0.45 }]],
  linde: [["Frisch gesetzt", 4, { ...HEISTER, stamm: 0.4 }]],
  rosskastanie: [["Frisch gesetzt", 4, { ...HEISTER, stamm: 0.4 }]],
  platane: [["Frisch gesetzt", 4, { ...HEISTER, stamm: 0.4 }]],
  pyramidenpappel: [["Jungwuchs", 6, { dickeF: 0.6 }]],
  schwarzpappel: [["Jungwuchs", 5, HEISTER]],
  silberweide: [["Jungwuchs", 4, HEISTER]],
  kopfweide: [["Junger Kopf", 2.5, { stamm: 0.7, dickeF: 0.6, breite: [0.5, 0.55] }]],
  hainbuche: [["Jungwuchs", 4, HEISTER]],
  spitzahorn: [["Jungwuchs", 4, HEISTER]],
  feldahorn: [["Jungwuchs", 3, HEISTER]],
  feldulme: [["Jungwuchs", 4, HEISTER]],
  traubenkirsche: [["Jungwuchs", 3, HEISTER]],
  schwarzkiefer: [["Jungwuchs", 3, { stamm: 0.04, leit: 0.85, breite: [0.5, 0.55], aeste: [7, 8], dickeF: 0.7 }]],
  robinie: [["Jungwuchs", 4, HEISTER]],
  zitterpappel: [["Jungwuchs", 4, { ...HEISTER, stamm: 0.35 }]],
  kanadapappel: [["Frisch gesetzt", 5, { ...HEISTER, stamm: 0.4 }]],
  zuergelbaum: [["Frisch gesetzt", 4, { ...HEISTER, stamm: 0.4 }]],
  hopfenbuche: [["Jungwuchs", 3, HEISTER]],
  flaumeiche: [["Jungwuchs", 3, { ...HEISTER, krumm: 0.6 }]],
  mannaesche: [["Jungwuchs", 3, HEISTER]],
};

/**
 * Shared by the shrubs without a list of their own, whatever their size, which is why the rows use
 * the factors `breiteF` and `dickeF` instead of absolute values. The old form, for example, is 1.2
 * times as high and 1.15 times as wide as the species. The hedge row stands last so that dropping
 * it leaves positions 0 to 2 unchanged for `OHNE_HECKE`.
 */
const STRAUCHFORMEN: readonly Formzeile[] = [
  ["Strauch", "frei", 1, 3],
  ["Groß, alt", "alt", 1.2, 13, { breiteF: 1.15, dickeF: 1.25 }],
  ["Jung, klein", "jung", 0.55, 23, { dickeF: 0.7 }],
  ["In der Hecke", "hecke", 1.05, 33, { breiteF: 0.7 }],
];
/**
 * `filter` returns a new array, so the shared list keeps its hedge row. Positions 0, 1 and 2 mean
 * the same form in both lists.
 */
const OHNE_HECKE = STRAUCHFORMEN.filter(([, typ]) => typ !== "hecke");

/**
 * An entry replaces the shared list completely and is not merged with it. For `wacholder` the
 * columnar form takes position 3, where other shrubs have the hedge, so `variante` 3 cannot be
 * read without knowing the species. That form also has type "frei", which gives juniper two forms
 * of this type. None of the three species listed has a form for the weight `hecke`.
 */
const BESONDERE_STRAEUCHER: Partial<Record<Strauchart, readonly Formzeile[]>> = {
  wacholder: [...OHNE_HECKE, ["Säulenförmig", "frei", 1.3, 43, { breiteF: 0.6 }]],
  alpenrose: OHNE_HECKE,
  brombeere: OHNE_HECKE,
};

/**
 * Collects the rows of one species in the order that fixes their `variante`. Shrubs take a ready
 * list, while trees get their own forms followed by the young ones converted from metres. It runs
 * while `VARIANTEN` is being built, so the tables it reads must stand above that constant.
 */
function formzeilen(art: Baumart): readonly Formzeile[] {
  // Must come first: the check also narrows `art` to the non-shrub species, and without that the
  // access to `EIGENE_FORMEN` below would not compile. The fallback applies to shrubs with no
  // entry of their own.
  if (istStrauch(art)) return BESONDERE_STRAEUCHER[art] ?? STRAUCHFORMEN;
  // Brings the short young rows into the shape of the others. A species missing from the table
  // yields an empty list here, so only its own forms remain. `nummer` is the position among the
  // young forms, not the later `variante`.
  const junge = (JUNGWUCHS[art] ?? []).map(([name, hoeheM, abwandlung], nummer): Formzeile => {
    // Puts the height into the label with a decimal comma: 3.5 becomes "Frisch gesetzt, 3,5 m" and
    // 4 becomes "Jungwuchs, 4 m". It also tells apart young forms of one species that share a name
    // but differ in height.
    const titel = `${name}, ${String(hoeheM).replace(".", ",")} m`;
    // Dividing by the species height turns metres into the factor the other rows use. For a
    // species 40 m high, 4 m gives 0.1, and multiplying by 40 later returns the 4 m. If the
    // species height is changed, the young plants therefore keep their size while the other forms
    // grow or shrink with it. The numbers run 61, 67, 73 and so on, above the largest hand-written
    // one, 59, so they cannot collide within a species.
    return [titel, "jungwuchs", hoeheM / ARTEN[art].hoeheM, 61 + 6 * nummer, abwandlung];
  });
  // Own forms first, so that their positions match the table directly. The spruce has seven,
  // numbered 0 to 6, and its two young forms follow as 7 and 8.
  return [...EIGENE_FORMEN[art], ...junge];
}

/**
 * Spreading a missing override adds nothing, so such a form has just the four fixed fields. Each
 * call creates a new object, so species sharing a shrub row or `HEISTER` still get separate
 * records. The copy is shallow, though: range arrays such as `aeste` stay shared and must not be
 * changed in place.
 */
const alsWuchsform = ([name, typ, hoehe, saat, abwandlung]: Formzeile): Wuchsform => ({
  name,
  typ,
  hoehe,
  saat,
  ...abwandlung,
});

/**
 * Built once when the module loads, and read as species first, then `variante` as the index into
 * its list. `Object.fromEntries` loses the exact key type, so the cast restores it without any
 * check: it holds only as long as `BAUMARTEN` contains each `Baumart`. A species left out there
 * would compile and then give undefined here. The positions are not stored in the records, so
 * filtering or sorting one of these lists loses the `variante`.
 */
export const VARIANTEN = Object.fromEntries(
  BAUMARTEN.map((art): [Baumart, readonly Wuchsform[]] => [art, formzeilen(art).map(alsWuchsform)]),
) as Readonly<Record<Baumart, readonly Wuchsform[]>>;
