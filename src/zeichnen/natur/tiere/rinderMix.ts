// Welche Rinder in welcher Region weiden, in Hundertsteln.
import type { Gewichte } from "../auswahl.ts";
import type { Rasse } from "./rassen.ts";

interface Zucht {
  /**
   * Also holds at any height when `berg` is absent.
   */
  tal: Gewichte<Rasse>;
  /**
   * Replaces the valley mix as a whole above the given height; the two are not blended.
   */
  berg?: readonly [ueberM: number, rassen: Gewichte<Rasse>];
}

/** Das erste passende gilt. */
const ZUCHTGEBIETE: readonly (Zucht & { regionen: RegExp })[] = [
  { regionen: /Wallis/, tal: { eringer: 85, braunvieh: 15 } },
  { regionen: /Freiburg|Fribourg/, tal: { schwarzfleck: 60, simmentaler: 40 } },
  { regionen: /Bern|Waadt|Neuenburg|Genf|Solothurn|Basel/, tal: { simmentaler: 85, braunvieh: 15 } },
  {
    regionen: /^Baden$/,
    tal: { simmentaler: 85, hinterwaelder: 15 },
    berg: [550, { hinterwaelder: 60, simmentaler: 40 }],
  },
  {
    regionen: /Württemberg|Hohenzollern|Oberbayern|Niederbayern|Oberpfalz/,
    tal: { simmentaler: 80, gelbvieh: 10, braunvieh: 10 },
  },
  { regionen: /^Bayerisch-Schwaben$/, tal: { braunvieh: 60, simmentaler: 40 } },
  { regionen: /franken/, tal: { gelbvieh: 70, simmentaler: 20, rotvieh: 10 } },
  { regionen: /Pfalz|Rheinhessen|Birkenfeld/, tal: { gelbvieh: 60, simmentaler: 40 } },
  { regionen: /Elsass|Lothringen|Franche-Comté|Ain/, tal: { simmentaler: 65, schwarzfleck: 25, gelbvieh: 10 } },
  { regionen: /Hessen|Waldeck|Thüringen/, tal: { rotvieh: 55, simmentaler: 30, gelbvieh: 15 } },
  { regionen: /^Sachsen$|Schlesien|Böhmen|Galizien/, tal: { rotvieh: 40, simmentaler: 35, schwarzbunt: 25 } },
  {
    regionen: /^Rheinprovinz$/,
    tal: { schwarzbunt: 65, simmentaler: 20, rotvieh: 15 },
    berg: [300, { rotvieh: 50, gelbvieh: 30, simmentaler: 20 }],
  },
  { regionen: /^Westfalen$/, tal: { schwarzbunt: 85, rotvieh: 15 }, berg: [300, { rotvieh: 60, schwarzbunt: 40 }] },
  {
    regionen: /Provinz Sachsen|Anhalt|Braunschweig|Hannover|Lippe/,
    tal: { schwarzbunt: 80, rotvieh: 20 },
    berg: [400, { rotvieh: 70, schwarzbunt: 30 }],
  },
  { regionen: /Lombardei|Tessin|Graubünden|Vorarlberg|Tirol|Salzburg|Liechtenstein/, tal: { braunvieh: 100 } },
  {
    regionen:
      /Oldenburg|Hamburg|Bremen|Schleswig|Mecklenburg|Lübeck|Pommern|Brandenburg|Berlin|preußen|Posen|Polen|Dänemark/,
    tal: { schwarzbunt: 90, rotvieh: 10 },
  },
];

/**
 * Catches regions that no pattern matches, and calls without a region.
 */
const ANDERSWO: Zucht = { tal: { braunvieh: 85, simmentaler: 15 }, berg: [900, { simmentaler: 60, braunvieh: 40 }] };

/**
 * Returns the table's own object, not a copy, so callers must not change it. The default height
 * applies only when the argument is undefined.
 */
export function rinderMix(region?: string | null, hoeheM = 400): Gewichte<Rasse> {
  // A missing region becomes the empty string, which none of the patterns matches. Order and
  // anchors both count: "Provinz Sachsen" slips past ^Sachsen$ and reaches its own entry further
  // down.
  const { tal, berg } = ZUCHTGEBIETE.find(({ regionen }) => regionen.test(region ?? "")) ?? ANDERSWO;
  // Strictly above: Baden at 550 m still gets the valley mix led by simmentaler, at 600 m the one
  // led by hinterwaelder.
  return berg && hoeheM > berg[0] ? berg[1] : tal;
}
