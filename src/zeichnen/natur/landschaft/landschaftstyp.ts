// Welche Landschaft an einem Ort ist: Sie entscheidet, welche Bäume und Sträucher dort wachsen.
import type { Lage } from "../../../zug/daten/netzdaten.ts";

/**
 * The list exists at run time and the type below is derived from it, so a new landscape is added
 * here once.
 */
export const LANDSCHAFTSTYPEN = [
  "mittelland",
  "voralpen",
  "alpen",
  "jura",
  "schwarzwald",
  "vorberge",
  "oberrhein",
  "rheinland",
  "mittelgebirge",
  "norddeutschland",
  "ostdeutschland",
  "suedseite",
  "poebene",
] as const;
export type Landschaftstyp = (typeof LANDSCHAFTSTYPEN)[number];

/** Der Platz einer einzelnen Pflanze. */
export type Standort =
  | "wald"
  | "nadelwald"
  | "waldrand"
  | "feld"
  | "dorf"
  | "stadt"
  | "ufer"
  | "obstgarten"
  | "ried"
  | "alp"
  | "reben"
  | "truemmer";

/** Gräser und Blumen kennen dazu den Bahndamm. */
export type Wiesenstandort = Standort | "damm";

/** Für diese Höhe gelten die Kalender aller Pflanzen. */
export const BEZUGSHOEHE_M = 450;

/**
 * These patterns match anywhere in a name and respect case.
 */
const NORDEN = /Schleswig|Hannover|Oldenburg|Bremen|Hamburg|Luebeck|Lübeck|Mecklenburg|Westfalen|Lippe|Braunschweig/;
/**
 * `Provinz Sachsen` belongs here, while `Sachsen` alone is anchored at both ends in MITTE, so the
 * two don't mix.
 */
const OSTEN = /Brandenburg|Pommern|Provinz Sachsen|Anhalt|preussen|preußen|Posen|Schlesien/;
const MITTE = /Hessen|Waldeck|Thueringen|Thüringen|Oberfranken|Unterfranken|Oberpfalz|Lothringen|^Sachsen$/;

/**
 * Both ends are excluded: 48.2 itself does not lie between 48.2 and 48.95.
 */
const zwischen = (wert: number, von: number, bis: number) => wert > von && wert < bis;

function nachHoehe(hoeheM: number): Landschaftstyp {
  if (hoeheM >= 1100) return "alpen";
  return hoeheM >= 700 ? "voralpen" : "mittelland";
}

/**
 * Height comes first: at 49.4, 8.9 a place at 150 m is still `oberrhein`, at 300 m
 * `mittelgebirge`. Without a position a place counts as western, so height alone separates
 * `vorberge` from `schwarzwald`.
 */
function inBadenUndElsass(name: string, hoeheM: number, lage?: Lage | null): Landschaftstyp {
  if (hoeheM < 170) return "oberrhein";
  const imOdenwald = lage && name.includes("Baden") && lage.breite > 49.3 && lage.laenge > 8.75;
  if (imOdenwald) return "mittelgebirge";
  if (!lage || lage.laenge < 8.6) return hoeheM >= 500 ? "schwarzwald" : "vorberge";
  return nachHoehe(hoeheM);
}

/**
 * The two boxes overlap between longitudes 8.6 and 8.78, and there the order lets `schwarzwald`
 * win. Without a position neither applies and only the height decides.
 */
function inWuerttemberg(hoeheM: number, lage?: Lage | null): Landschaftstyp {
  if (lage && hoeheM >= 300 && lage.laenge < 8.78 && zwischen(lage.breite, 48.2, 48.95)) return "schwarzwald";
  const aufDerAlb = lage && hoeheM >= 450 && zwischen(lage.breite, 48.25, 48.75) && zwischen(lage.laenge, 8.6, 10.4);
  if (aufDerAlb) return "jura";
  return hoeheM >= 700 ? "voralpen" : "mittelland";
}

/** Die erste passende Regel gilt: Rheinhessen ist nicht Hessen. */
export function gegendVon(region?: string | null, hoeheM = BEZUGSHOEHE_M, lage?: Lage | null): Landschaftstyp {
  // The patterns hold composed umlauts; a name with `u` and a separate mark would miss them
  // without this step. A missing region becomes an empty name and reaches the last rule.
  const name = (region ?? "").normalize("NFC");
  // Must stand before the `suedseite` rule, which takes the rest of both regions, including places
  // without a position.
  if (/Lombardei|Piemont/.test(name) && lage && lage.breite < 45.79) return "poebene";
  // `Oberpfalz` slips past because its `pfalz` is lower case, and is caught by MITTE further down.
  if (/Rheinprovinz|Rheinhessen|Pfalz/.test(name)) return hoeheM >= 350 ? "mittelgebirge" : "rheinland";
  if (/Baden|Elsass/.test(name)) return inBadenUndElsass(name, hoeheM, lage);
  if (/Württemberg|Wuerttemberg|Hohenzollern/.test(name)) return inWuerttemberg(hoeheM, lage);
  if (NORDEN.test(name)) return hoeheM >= 250 ? "mittelgebirge" : "norddeutschland";
  if (OSTEN.test(name)) return hoeheM >= 300 ? "mittelgebirge" : "ostdeutschland";
  if (MITTE.test(name)) return hoeheM >= 700 ? "voralpen" : "mittelgebirge";
  if (name.includes("Mittelfranken")) return hoeheM >= 450 ? "mittelgebirge" : "ostdeutschland";
  if (/Tessin|Lombardei|Ticino|Piemont/.test(name)) return "suedseite";
  if (name.includes("Wallis")) return "alpen";
  // These regions never become `mittelland`, however low the place lies.
  if (/Uri|Graub|Glarus/.test(name)) return hoeheM < 700 ? "voralpen" : "alpen";
  if (/Neuenburg|Basel-Landschaft|Jura|Ain/.test(name)) return "jura";
  return nachHoehe(hoeheM);
}
