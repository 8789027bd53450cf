// Was alle Abschnitte der zweiten Regionalreihe teilen.
import type { Farbwahl } from "../../zeichnen/haus/palette.ts";
import { type Bautypvorlage, baueBautyp, type Formbautyp } from "../../zeichnen/teile/vorlage.ts";
import { gefaerbt } from "./kurzformen.ts";

/**
 * Default colour lists by key. PERSIANE and COPPO_DACH below refer to "persiana" and "coppo" by
 * name, so renaming a key here means renaming it there too.
 */
export const VR_FARBEN: Farbwahl = {
  piode: ["#8d8a84", "#7f7c76", "#99958c"],
  sollinger: ["#8e6656", "#9a7262", "#7f5a4c"],
  ocker: ["#e2c48e", "#dcb47a", "#e8cf9e", "#d8b884"],
  rosa: ["#e2b8a2", "#dcaa92", "#e8c4b0"],
  gelb: ["#ead296", "#e4c87e", "#efdcaa"],
  coppo: ["#b0684a", "#a45e42", "#bb7454", "#9c5a40"],
  persiana: ["#4e6a4a", "#5a7452", "#6a5a44", "#3f5c4a"],
  granitgrau: ["#a8a59e", "#9c9992", "#b4b1aa"],
};

export const KALKWEISS = "#f2efe8";
export const LADENFARBEN = ["#3f6a4a", "#2f5a3a", "#4a6e52", "#e8e4da"];
export const WEISS = { gewaende: KALKWEISS } as const;
export const PERSIANE = { laden: "persiana" } as const;
export const COPPO_DACH = { deckung: "hohl", farbe: "coppo" } as const;
export const TUFFQUADER = gefaerbt("quader", "#b9ae94");

/**
 * The entry's own colours are spread last and win key by key. An entry that brings its own "rosa"
 * replaces that whole list rather than extending it, and keeps the other seven defaults.
 */
function vrEintrag(vorlage: Bautypvorlage): Formbautyp {
  return baueBautyp({ ...vorlage, farben: { ...VR_FARBEN, ...vorlage.farben } });
}

/**
 * Keeps the order of the input, and an empty list gives an empty list.
 */
export function vrEintraege(vorlagen: readonly Bautypvorlage[]): Formbautyp[] {
  return vorlagen.map(vrEintrag);
}
