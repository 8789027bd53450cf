/** In der Folge, in der sie gezeigt werden. */
export const LAENDER_1903 = ["Schweiz", "Deutsches Reich", "Österreich", "Italia"] as const;

/**
 * Derived from the list, so a country added there is accepted here and in GEGENDEN without another
 * edit.
 */
type Land1903 = (typeof LAENDER_1903)[number];

// biome-ignore format: Tabelle
const GEGENDEN: Partial<Record<Land1903, readonly string[]>> = {
  "Deutsches Reich": [
    "Baden", "Rheinprovinz", "Rheinhessen", "Elsass", "Lothringen", "Westfalen", "Hannover", "Pfalz",
    "Hessen-Nassau", "Württemberg", "Hohenzollern", "Bayern", "Oldenburg", "Bremen", "Oberbayern",
    "Bayerisch-Schwaben", "Niederbayern", "Oberpfalz", "Mittelfranken", "Oberfranken", "Unterfranken", "Hessen",
    "Waldeck", "Thüringen", "Provinz Sachsen", "Sachsen", "Anhalt", "Braunschweig", "Schleswig-Holstein",
    "Mecklenburg", "Hamburg", "Lübeck", "Brandenburg", "Berlin", "Pommern", "Schlesien", "Posen", "Westpreußen",
    "Ostpreußen",
  ],
  Österreich: ["Salzburg", "Tirol", "Vorarlberg", "Böhmen", "Österreichisch-Schlesien", "Galizien"],
  Italia: ["Lombardei", "Lombardia"],
};

/** Was in keiner Liste steht, ist ein Kanton. */
export function landVon(gegend: string): Land1903 {
  // Names must match exactly: "Baden" gives "Deutsches Reich". "Schweiz" has no list of its own,
  // so the optional call yields undefined and the search moves on. A misspelt region therefore
  // ends up as "Schweiz" without an error.
  return LAENDER_1903.find((land) => GEGENDEN[land]?.includes(gegend)) ?? "Schweiz";
}
