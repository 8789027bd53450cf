// Eine geplante Straße, wie sie zwischen Workern und Seite wandert.
import type { Punkt } from "../gegend/projektion.ts";

export interface Strassenzug {
  /** Breite in m: 5,5 Hauptstraße, 5 Stadt, 4,2 Dorf, 3 Feldweg */
  b: number;
  p: Punkt[];
  /** 0 befestigt, 1 Schotter, 2 Feldweg mit Grasstreifen */
  belag: 0 | 1 | 2;
  /** 1: dieses Ende läuft im Land aus */
  o: [anfang: 0 | 1, ende: 0 | 1];
  /** Brückenfeld über Wasser: genau zwei Punkte */
  br?: true;
  /** Eine Uferstraße auf ihrem Kai: 1, wenn das Wasser rechts liegt. */
  kai?: 1 | -1;
  /** Punkte an Bahnübergängen, die beim Glätten liegen bleiben */
  f?: number[];
}

export const STRASSENBREITE_M = { kai: 8, haupt: 5.5, stadt: 5, dorf: 4.2, feldweg: 3 } as const;
export const BELAG = { pflaster: 0, schotter: 1, feldweg: 2 } as const;

/** Die Straßen eines Blocks von 2000 m heißen sein Feld. */
export const feldSchluessel = (bi: number, bj: number) => bi * 100000 + bj;
/** Auf die Felder in diesem Umkreis wartet eine Kachel; die Straße eines ferneren lässt sie neu bauen. */
export const STRASSEN_RAND_M = 700;
