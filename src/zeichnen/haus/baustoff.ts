/*
 * Turns a building material, given as a bare name or as a detailed record, into one uniform record
 * and finds its colour. `alsStoff` comes first, since `stofffarbe` accepts only the record form.
 */
import { type Baufarben, type Farbe, type Farbschluessel, farbeAus } from "./palette.ts";

/**
 * `satisfies` checks the colour keys but keeps the exact material names, from which `Stoffart` is
 * derived. A new line here therefore extends the type as well.
 */
export const STOFF_FARBSCHLUESSEL = {
  putz: "wand",
  lehm: "wand",
  backstein: "ziegel",
  klinker: "ziegel",
  bruchstein: "bruch",
  feldstein: "feld",
  granit: "granit",
  sandstein: "sandstein",
  quader: "sandstein",
  rotsand: "rotsand",
  block: "holz",
  bretter: "holz",
  stuelp: "holz",
  schiefer: "schiefer",
  schindel: "schindel",
  fachwerk: "gefach",
  reet: "reet",
  stroh: "stroh",
} satisfies Record<string, Farbschluessel>;

export type Stoffart = keyof typeof STOFF_FARBSCHLUESSEL;

/** "raute" steht ohne Streben; Rauten trägt die `bruestung`. */
export type Fachwerkmuster = "mann" | "weible" | "kreuz" | "streben" | "eng" | "k" | "fussband" | "kurz" | "raute";

export interface Stoffangabe {
  art: Stoffart;
  farbe?: Farbe;
  /** Die zwei Farben der Feldsteine. */
  steine?: readonly [string, string];
  gefach?: Farbe | "backstein";
  balken?: Farbe;
  muster?: Fachwerkmuster;
  /** Breite eines Gefachs. */
  feld?: number;
  /** Breite der Balken. */
  dicke?: number;
  bruestung?: "raute" | "kreuz";
  /** Ein Ständerwerk vor der Blockwand. */
  umgebinde?: boolean;
}

export type Baustoff = Stoffart | Stoffangabe;

/**
 * A missing material becomes "putz" and "lehm" becomes { art: "lehm" }. A record is returned as
 * the same object, so callers should not modify it.
 */
export function alsStoff(stoff: Baustoff = "putz"): Stoffangabe {
  return typeof stoff === "string" ? { art: stoff } : stoff;
}

/**
 * A colour on the record wins; otherwise "klinker", for example, resolves through the key
 * "ziegel".
 */
export function stofffarbe(palette: Baufarben, stoff: Stoffangabe): string {
  return farbeAus(palette, stoff.farbe ?? STOFF_FARBSCHLUESSEL[stoff.art]);
}
