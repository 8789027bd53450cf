// Wie weit um den Zug der Grund gerechnet sein muss, ehe dort Land und Häuser entstehen.
import { KERNE_REICHEN_M } from "../../welt/bebauung/ortsmass.ts";
import { STRASSEN_RAND_M } from "../../welt/strassen/strassenzug.ts";
import type { Kasten } from "../../welt/welttypen.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { ERSTES_BILD_M } from "../erstesBild.ts";
import { ERSTE_FEINHEIT } from "./kachelwahl.ts";

export interface Grundweiten {
  bloecke: number;
  felder: number;
  /** Was hier gebaut wird, eilt: Seine Blöcke gehen vor, und andere Felder als seine warten. */
  zuerst?: Kasten;
}

/** Genaue Kacheln reichen eine Diagonale über ihre Teilungsweite, und jedes Haus kennt die Ortskerne ringsum. */
export const weitenFuer = (bodenM: number, ringM: number): Grundweiten => ({
  bloecke: Math.max(bodenM + 1600 * Math.SQRT2 + 200, ringM + (KERNE_REICHEN_M + KACHEL_M) * Math.SQRT2),
  felder: ringM + (STRASSEN_RAND_M + KACHEL_M) * Math.SQRT2,
});

export const ERSTE_WEITEN = weitenFuer(ERSTE_FEINHEIT * 1600, ERSTES_BILD_M);
