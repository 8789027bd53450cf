// Wer zu welcher Stunde wach ist: Anteil der Häuser mit Licht und Anteil ihrer Fenster, die brennen.
import { imKreis } from "../../zug/grund/kreis.ts";

/** Stunde und Anteil der wachen Häuser */
const LICHT_STUNDEN: readonly (readonly [stunde: number, anteil: number])[] = [
  [0, 0.16],
  [1, 0.06],
  [2, 0.03],
  [3, 0.015],
  [4, 0.03],
  [5, 0.12],
  [6, 0.3],
  [7, 0.4],
  [8, 0.3],
  [9, 0.2],
  [16, 0.97],
  [21, 0.95],
  [22, 0.72],
  [23, 0.38],
  [24, 0.16],
];

/**
 * Matches anywhere in the name, so "grenzbahnhof" counts too. `hausLicht` asks this first, which
 * lets such a name win over a role that would otherwise stay dark.
 */
const IMMER_WACH = /bahnhof|station|stellwerk|bahnwaerter|grenzwacht|zoll|cantoniera|hospiz/;
const GASTHAUS_NAMEN = /gasthof|gasthaus|osteria|grotto|seerestaurant|hotel|kurhaus/;
const WAERTER_NAMEN = /bahnwaerter|grenzwacht|cantoniera/;
const NIE_LICHT = new RegExp(
  [
    "kirche|kapell|oratorio|beinhaus|temple|synagoge|kloster|muenster|kathedrale|collegiale|saint_|sankt_|san_",
    "turm|tor$|zytglogge|munot|bruecke|valere|castelgrande",
    "speicher|scheune|wagenschopf|waschhaus|bienenhaus|trotte|tabakschopf|stadel|mazot|stall|rustico|cascina|huette",
    "hochstand|rebhaeuschen|gasometer|lagerschuppen|kornhaus|spritzenhaus|remise|kastenbad|flussbadi|bootshaus",
    "bildstock|wegkreuz",
  ].join("|"),
);

/** Ein Bild mit Fensterlicht: ein Bautyp mit seiner Rolle oder ein Wahrzeichen. */
export interface Fensterlicht {
  name: string;
  rolle?: string;
}

const amTag = (stunde: number) => imKreis(stunde, 24);

/**
 * Interpolates linearly between the two neighbouring entries: 22.5 lies halfway between 0.72 and
 * 0.38 and gives 0.55. The search starts at the second entry, so there is a predecessor even at
 * hour 0. The first and last shares must stay equal, or the light would jump at midnight.
 */
export function lichtKurve(stunde: number): number {
  const h = amTag(stunde);
  let k = 1;
  while (k < LICHT_STUNDEN.length - 1 && LICHT_STUNDEN[k][0] < h) k++;
  const [[h0, a], [h1, b]] = [LICHT_STUNDEN[k - 1], LICHT_STUNDEN[k]];
  return a + ((b - a) * (h - h0)) / (h1 - h0);
}

/**
 * The role decides first. The list of dark names counts just for buildings without a role and for
 * "dorfbau" and "ufer"; a "stadthaus" with a tower in its name keeps its light.
 */
function bleibtDunkel(name: string, rolle: string | undefined): boolean {
  if (rolle === "kirche" || rolle === "kapelle" || rolle === "lager") return true;
  if (rolle === "nebenbau") return !GASTHAUS_NAMEN.test(name) && !name.includes("alpkaeserei");
  if (rolle === "vorstadt") return name !== "handelsgaertnerei";
  return (!rolle || rolle === "dorfbau" || rolle === "ufer") && NIE_LICHT.test(name);
}

/** Wer abends `spaeter` Stunden länger aufbleibt, hat das bis `bisUhr` wieder eingeholt. */
function mitSpaetemAbend(stunde: number, spaeter: number, bisUhr: number): number {
  const h = amTag(stunde);
  // With two hours more until three, 23 o'clock reads the curve at 21 and gives 0.95. At 1.5 half
  // the delay is left, so it reads 0.5 and gives 0.11.
  return lichtKurve(h - (h >= 18 ? spaeter : h < bisUhr ? spaeter * (1 - h / bisUhr) : 0));
}

/** Anteil der wachen Häuser; 2 heißt: alle. */
export function hausLicht(name: string, rolle: string | undefined, stunde: number): number {
  if (IMMER_WACH.test(name)) return 2;
  if (bleibtDunkel(name, rolle)) return 0;
  if (rolle === "fabrik") return Math.max(0.12, lichtKurve(stunde));
  // Must come before the town houses: an inn with the role "stadthaus" gets two extra hours, not
  // one.
  if (GASTHAUS_NAMEN.test(name)) return mitSpaetemAbend(stunde, 2, 3);
  return rolle === "stadthaus" || rolle === "grossbau" ? mitSpaetemAbend(stunde, 1, 2) : lichtKurve(stunde);
}

export function hausWach({ licht }: { licht?: Fensterlicht }, stunde: number): number {
  if (!licht) return 0.75;
  // A guard's house as an outbuilding follows the ordinary curve, 0.06 at one o'clock, although
  // its name would otherwise keep it awake all night.
  const wohntNur = licht.rolle === "nebenbau" && WAERTER_NAMEN.test(licht.name);
  return wohntNur ? hausLicht("", undefined, stunde) : hausLicht(licht.name, licht.rolle, stunde);
}

export const fensterAnteil = (stunde: number): number =>
  Math.min(0.85, Math.max(0.08, 0.3 + ((lichtKurve(stunde) - 0.2) * 0.55) / 0.75));

/** Ob ein Haus oder eine Laterne mit dem Los `anteil` gerade Licht hat. */
export function lichtAn(name: string, rolle: string | undefined, anteil: number, stunde: number): boolean {
  // Strictly less, so a share of 0 stays dark even for the lot 0, and a share of 2 lights every
  // lot below it.
  if (rolle !== "laterne") return anteil < hausLicht(name, rolle, stunde);
  if (name === "gaslaterne") return anteil < 0.33;
  return name === "bahnsteiglaterne" || amTag(stunde) < (name === "kiosk" ? 21 : 22);
}

export const DUNKLES_FENSTER = "#4a525c";

export function nachtFarben(name: string, rolle: string | undefined): { farbe: string } {
  // The lot 0 is the first to get light. If even that one is dark at twenty, no house of this kind
  // needs lit windows.
  if (!lichtAn(name, rolle, 0, 20)) return { farbe: DUNKLES_FENSTER };
  return { farbe: rolle === "stadthaus" || rolle === "grossbau" || rolle === "laterne" ? "#f2c877" : "#d9a452" };
}
