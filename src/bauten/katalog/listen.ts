// Gegenden und Zonen, die viele Einträge teilen.

type Namen = readonly string[];

/**
 * Region names are plain strings, so the compiler does not notice a typing error. For catalogue
 * entries that use these lists, pruefstand.test.ts reports a name missing from its GEGENDEN.
 */
export const REICHSLAENDER: Namen = [
  "Ostpreußen",
  "Westpreußen",
  "Posen",
  "Pommern",
  "Brandenburg",
  "Berlin",
  "Schlesien",
  "Provinz Sachsen",
  "Schleswig-Holstein",
  "Hannover",
  "Westfalen",
  "Hessen-Nassau",
  "Rheinprovinz",
  "Hohenzollern",
  "Oberbayern",
  "Niederbayern",
  "Oberpfalz",
  "Oberfranken",
  "Mittelfranken",
  "Unterfranken",
  "Bayerisch-Schwaben",
  "Pfalz",
  "Sachsen",
  "Württemberg",
  "Baden",
  "Hessen",
  "Rheinhessen",
  "Mecklenburg",
  "Oldenburg",
  "Braunschweig",
  "Anhalt",
  "Thüringen",
  "Lippe",
  "Waldeck",
  "Hamburg",
  "Bremen",
  "Lübeck",
  "Elsass",
  "Lothringen",
];
/**
 * Each of these also stands in NIEDERDEUTSCHE_LAENDER, so joining the two lists needs duplicates
 * removed.
 */
export const MARSCH_LAENDER: Namen = ["Schleswig-Holstein", "Hannover", "Oldenburg", "Bremen", "Hamburg"];
export const NIEDERDEUTSCHE_LAENDER: Namen = [
  "Hannover",
  "Oldenburg",
  "Braunschweig",
  "Schleswig-Holstein",
  "Westfalen",
  "Provinz Sachsen",
  "Lippe",
  "Bremen",
  "Hamburg",
  "Mecklenburg",
  "Schaumburg-Lippe",
];
export const HESSISCHE_LAENDER: Namen = ["Hessen-Nassau", "Hessen", "Waldeck"];
export const MARK_LAENDER: Namen = ["Brandenburg", "Mecklenburg", "Pommern", "Provinz Sachsen", "Anhalt"];
export const PREUSSISCHER_OSTEN: Namen = ["Ostpreußen", "Westpreußen", "Posen"];
export const FRANKEN_LAENDER: Namen = ["Oberfranken", "Mittelfranken", "Unterfranken"];
export const ALTBAYERN_LAENDER: Namen = ["Oberbayern", "Niederbayern", "Oberpfalz"];
export const PFALZ_LAENDER: Namen = ["Pfalz", "Rheinhessen"];
export const ELSASS_LOTHRINGEN: Namen = ["Elsass", "Lothringen"];
/**
 * Besides the three cities this takes in Mecklenburg, Pommern and Schleswig-Holstein, so it
 * reaches beyond the city territories.
 */
export const HANSE_LAENDER: Namen = ["Hamburg", "Bremen", "Lübeck", "Mecklenburg", "Pommern", "Schleswig-Holstein"];
export const GROSSSTADT_LAENDER: Namen = [
  "Berlin",
  "Brandenburg",
  "Sachsen",
  "Hamburg",
  "Bremen",
  "Rheinprovinz",
  "Westfalen",
  "Schlesien",
  "Oberbayern",
  "Württemberg",
  "Hessen-Nassau",
  "Provinz Sachsen",
  "Mittelfranken",
  "Hannover",
  "Baden",
];
/**
 * The lists overlap, and the set keeps the first occurrence of each name: 5 + 11 + 5 + 3 + 1 = 25
 * names shrink to 18. Changing one of the source lists changes this one as well.
 */
export const NORDOST_LAENDER: Namen = [
  ...new Set([...MARSCH_LAENDER, ...NIEDERDEUTSCHE_LAENDER, ...MARK_LAENDER, ...PREUSSISCHER_OSTEN, "Lübeck"]),
];

/**
 * Zone names must be keys of ZONENARTEN; pruefstand.test.ts reports others found in an entry.
 */
export const DORF_FELD_ZONEN: Namen = ["dorf_kern", "dorf_rand", "weiler", "feld_offen", "feld_hecken", "obstgarten"];
/**
 * Compared with DORF_FELD_ZONEN, this drops dorf_kern and adds waldrand, which keeps a type out of
 * the village centre.
 */
export const DORFRAND_ZONEN: Namen = ["dorf_rand", "weiler", "feld_offen", "feld_hecken", "obstgarten", "waldrand"];
/**
 * Reaches up to wald_licht and alm but leaves out obstgarten, so it is no superset of the two
 * lists above.
 */
export const DORF_WALD_ALM_ZONEN: Namen = [
  "dorf_kern",
  "dorf_rand",
  "weiler",
  "feld_offen",
  "feld_hecken",
  "waldrand",
  "wald_licht",
  "alm",
];
/**
 * Includes dorf_kern, so types with this list may also stand in a village centre; INNENSTADT_ZONEN
 * is the choice for those that must not.
 */
export const STADT_ZONEN: Namen = ["stadt_kern", "stadt_dicht", "stadt_rand", "dorf_kern"];
export const INNENSTADT_ZONEN: Namen = ["stadt_kern", "stadt_dicht"];
export const INDUSTRIE_ZONEN: Namen = ["industrie_schwer", "industrie_leicht"];
