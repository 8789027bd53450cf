import type { Modell } from "./baukasten/modell.ts";

/** Eine Datei unter `oeffentlich/modelle`; gebaut wird erst, wenn sie an der Reihe ist. */
export interface Modelldatei {
  /** ohne Endung */
  name: string;
  baue(): Modell;
  stoffliste?: object;
}
