// Auf welchem Wagenmodell ein Fahrzeug oder eine Ware fährt.
import { eintragIn, ohneHauszeichen, PERSONENWAGEN, wagenart } from "../../../zeichnen/wagen/wagenart.ts";
import { personenwagenArt } from "../../../zug/wagen/wagenmasse.ts";
import { LADUNGSMODELLE } from "./ladungsmodelle.ts";

export const GUETERFORMEN: Readonly<Record<string, string>> = {
  offen: "hochbordwagen",
  gedeckt: "gedecktwagen",
  flach: "rungenwagen",
  vieh: "viehwagen",
  fass: "plattformwagen",
};
const BAUFORMEN: Readonly<Record<string, string>> = { depot: "depotwagen", kran: "kranwagen", montage: "montagewagen" };
/**
 * Keyed by the part of the model name before the first underscore; families not listed ride on the
 * flat platform wagon.
 */
const NACH_FAMILIE: Readonly<Record<string, string>> = {
  schuett: GUETERFORMEN.offen,
  kiste: GUETERFORMEN.gedeckt,
  tor: GUETERFORMEN.gedeckt,
  rungen: GUETERFORMEN.flach,
  vieh: GUETERFORMEN.vieh,
};

/**
 * A brake house is recognised by the mark that `ohneHauszeichen` takes off.
 */
export const mitBremserhaus = (text: string): boolean => ohneHauszeichen(text) !== text;
/**
 * An unknown form stays `undefined` instead of turning into a name with `_bh`.
 */
const samtHaus = (form: string | undefined, text: string) => (form && mitBremserhaus(text) ? `${form}_bh` : form);

function grundformFuerWagen(text: string): string | undefined {
  const schluessel = ohneHauszeichen(text);
  if (schluessel.startsWith(PERSONENWAGEN)) {
    return `personen_${personenwagenArt(schluessel.slice(PERSONENWAGEN.length))}`;
  }
  const art = wagenart(text);
  // Only empty goods wagons can gain a brake house here; the special builds keep their plain form.
  return schluessel.startsWith("Leerwagen:") ? samtHaus(eintragIn(GUETERFORMEN, art), text) : eintragIn(BAUFORMEN, art);
}

function grundformFuerLadung(gut: string): string | undefined {
  const modell = LADUNGSMODELLE.get(ohneHauszeichen(gut));
  // `tor_wild` gives `tor` and so the covered wagon, while `kanne` finds no family and takes the
  // platform wagon.
  return modell && samtHaus(NACH_FAMILIE[modell.split("_")[0]] ?? GUETERFORMEN.fass, gut);
}

/**
 * Loads go first, so a text listed among the load models never reaches the wagon rules.
 */
export const grundformVon = (text: string) => grundformFuerLadung(text) ?? grundformFuerWagen(text);

/**
 * Crane wagons match by their beginning, the assembly wagon only by its whole text.
 */
export const istBauwagen = (text: string): boolean => text.startsWith("Kranwagen") || text === "Montagewagen";
