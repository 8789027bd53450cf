// Was auf der Karte zur Fahrt gehört und sich öfter ändert als das Blatt darunter.
import type { Stelle, Zug } from "./projektion.ts";

export type Markenart =
  "baustelle" | "langsam" | "kurve" | "gefaelle" | "steigung" | "wehe" | "auftrag" | "depot" | "mitspieler";

export interface Kartenzeichen extends Stelle {
  art: Markenart;
  /** unterscheidet die Zeichen, wenn der Spieler eines antippt */
  schluessel: string;
  /** steht daneben */
  name?: string;
}

export interface Fahrtbild {
  /** die Fahrt, auf der der Zug ist */
  fahrt: Zug | null;
  /** der Weg zum Ort, den der Spieler gerade ansieht */
  vorschau: Zug | null;
  /** Halte der Fahrt, ohne die Enden */
  halte: ReadonlySet<string>;
  enden: ReadonlySet<string>;
  wegpunkte: readonly string[];
  gewaehlt: string | null;
  zeichen: readonly Kartenzeichen[];
  /** Treffer einer Warensuche oder Abnehmer der Ladung */
  waren: ReadonlyMap<string, "kaufen" | "gefragt">;
  /** Nur sie lassen sich wählen; der Rest tritt zurück. */
  nurDiese: ReadonlySet<string> | null;
}

export const LEERES_FAHRTBILD: Fahrtbild = {
  fahrt: null,
  vorschau: null,
  halte: new Set(),
  enden: new Set(),
  wegpunkte: [],
  gewaehlt: null,
  zeichen: [],
  waren: new Map(),
  nurDiese: null,
};
