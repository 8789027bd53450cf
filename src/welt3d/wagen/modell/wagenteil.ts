// Ein Stück eines Modells, so oft gezeichnet, wie der Zug es hat.
import type { Matrix4, Object3D } from "three";
import type { Satzbild, Teilbild } from "../bild/satzbild.ts";

/** Was ein Wagen je nach Ladung und Nachbarn verbirgt. */
export const VERBORGEN = {
  waende: 1,
  kupplungVorn: 2,
  kupplungHinten: 4,
  schlauchVorn: 8,
  schlauchHinten: 16,
  tuerOffen: 32,
  tuerZu: 64,
} as const;

export interface Teilknoten {
  /** null beim starren Körper */
  ding: Object3D | null;
  /** Bits aus `VERBORGEN` */
  maske: number;
}

export class Wagenteil3d {
  /** Instanzen in diesem Bild */
  n = 0;

  constructor(
    readonly knoten: readonly Teilknoten[],
    readonly max: number,
    private readonly gestalt: Teilbild,
    private readonly bild: Satzbild,
    private readonly gegen: 0 | 1,
  ) {}

  /** `matrix` zählt ab dem Anker. Was über den Vorrat geht, fällt weg. */
  schreibe(matrix: Matrix4, deck: number): void {
    if (this.n >= this.max) return;
    this.n++;
    this.bild.schreibe(this.gestalt, matrix, deck, this.gegen);
  }
}
