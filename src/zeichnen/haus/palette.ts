/*
 * Turns lists of possible colours into one fixed colour per key and lets drawing code look them
 * up. `loeseBaupalette` does the choosing once, with the given random source; `farbeAus` and
 * `wahlfarbe` afterwards only read the result, so repeated lookups give the same colour.
 */
import type { Baurolle } from "../stift/bautyp.ts";
import { waehleAus } from "../stift/kern.ts";
import type { Zufall } from "../stift/typen.ts";

/**
 * The key type is derived from this table, so a new entry becomes a required colour in `Baufarben`
 * at once. Its list also takes a draw of its own, which shifts the choice for keys later in the
 * alphabet.
 */
const BAUFARBEN = {
  wand: ["#ece6d8", "#e6dcc6", "#efe9dd", "#e2d6bc"],
  wand2: ["#e8d6b0", "#d9dcd0", "#ecd9c8", "#e4e0d0"],
  gefach: ["#eee8da", "#e9e0cc", "#f0ebe0"],
  balken: ["#3b2d22", "#4a3526", "#2e2620"],
  holz: ["#6b4f36", "#5d4630", "#7a5a3c"],
  tor: ["#5a4632", "#4e5c48", "#6b4a32", "#6d3a2c"],
  laden: ["#4f6b48", "#3f5a44", "#6d3a2c", "#e6e0d2"],
  tuer: ["#5d4630", "#4e3a2a", "#3f4a3c", "#6d3a2c"],
  ziegel: ["#9c4e38", "#a3573f", "#8e4632", "#a8604a"],
  dach: ["#a8573c", "#9a4a34", "#b0613f", "#8c4636"],
  schiefer: ["#4c5258", "#55595f", "#474c54"],
  reet: ["#8a7550", "#7d6a4a", "#94805a"],
  stroh: ["#a8915e", "#9c8656", "#b39c68"],
  schindel: ["#7a6450", "#6e5a48", "#857060"],
  bruch: ["#a59a88", "#9a8f7e", "#b0a594"],
  feld: ["#9a948a", "#a39c90", "#8f897f"],
  granit: ["#a6a39c", "#9d9a94", "#b0ada6"],
  sandstein: ["#c9b48e", "#c2ab84", "#b9a07c"],
  rotsand: ["#a8685a", "#9e6456", "#b07464"],
  stein: ["#d8cfbd", "#cfc4ac", "#e2dccc"],
  sockel: ["#8f877a", "#9a9286", "#7f786d"],
  blech: ["#6f7a78", "#5f6a6a"],
  kupfer: ["#5f9a84", "#6aa58d", "#58907a"],
  blei: ["#7f8a8f", "#8a9398", "#757f84"],
  turm: ["#4c5258", "#55595f"],
  maler: ["#b8543c", "#4a6a94", "#c9a24a", "#5f8a4a"],
};

type Grundschluessel = keyof typeof BAUFARBEN;

/** Diese gibt es nur, wo ein Eintrag sie in seinen `farben` mitbringt. */
type Zusatzschluessel =
  | "abbrand"
  | "bretter"
  | "coppo"
  | "foerder"
  | "gelb"
  | "granitgrau"
  | "gruensand"
  | "kalk"
  | "kappe"
  | "kies"
  | "ocker"
  | "persiana"
  | "piode"
  | "rosa"
  | "sollinger";

export type Farbschluessel = Grundschluessel | Zusatzschluessel;
export type Farbe = Farbschluessel | `#${string}`;

/** Je Schlüssel eine Farbe oder mehrere zur Wahl. */
export type Farbwahl = { readonly [S in Farbschluessel]?: string | readonly string[] };

/** Je Schlüssel die eine Farbe, die diese Zeichnung trägt. */
export type Baufarben = Record<Grundschluessel, string> & Partial<Record<Zusatzschluessel, string>>;

/**
 * `loeseBaupalette` returns only the colours; whoever builds a palette has to add `zufall` and
 * `kreuz`.
 */
export interface Baupalette extends Baufarben {
  zufall: Zufall;
  /** Ob Turmspitzen ein Kreuz tragen. */
  kreuz: boolean;
  rolle?: Baurolle;
}

/** Ein Zug aus dem Zufall je Liste, in der Folge des Alphabets. */
export function loeseBaupalette(farben: Farbwahl | undefined, zufall: Zufall): Baufarben {
  // An entry in `farben` replaces the default list as a whole: one `dach` colour given there
  // leaves none of the four defaults to choose from.
  const wahl: Record<string, string | readonly string[]> = { ...BAUFARBEN, ...farben };
  const geloest: Record<string, string> = {};
  // Sorting makes the draws independent of the order in which `farben` lists its keys.
  for (const schluessel of Object.keys(wahl).sort()) {
    const wert = wahl[schluessel];
    // A single string is taken as it is and uses no draw, so replacing a list by a fixed colour
    // changes what later keys receive.
    geloest[schluessel] = typeof wert === "string" ? wert : waehleAus(zufall, wert);
  }
  return geloest as Baufarben;
}

export function farbeAus(palette: Baufarben, farbe: Farbe): string;
export function farbeAus(palette: Baufarben, farbe: Farbe | undefined): string | undefined;
export function farbeAus(palette: Baufarben, farbe: Farbe | undefined): string | undefined {
  // A key is looked up in the palette, while a literal such as `#ffffff` finds no entry and is
  // returned itself. Undefined passes through, which is what the second overload promises.
  return farbe && (palette[farbe as Farbschluessel] ?? farbe);
}

/** Für Angaben, die ein Bauglied zugleich einschalten und färben: `true` meint die übliche Farbe. */
export function wahlfarbe(palette: Baufarben, wahl: Farbe | boolean | undefined, ueblich: Farbe): string | undefined {
  // False and undefined both give undefined, so the caller can use the result as the switch for
  // the part as well as its colour.
  return wahl ? farbeAus(palette, wahl === true ? ueblich : wahl) : undefined;
}
