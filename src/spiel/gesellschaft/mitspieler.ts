// Wer sonst noch an einem Bahnhof steht, so wie der Dienst es zuletzt meldete.
import type { Personentafel } from "../../stand/buchung/weltdienst.ts";
import type { Spiel } from "../spiel.ts";

/**
 * Keeps two parts of the service's answer and adds a time; the pickups in the same answer go
 * straight to the game and are not remembered here.
 */
export interface Mitspielertafel extends Pick<Personentafel, "spieler" | "ueberweisen"> {
  standMs: number;
}

interface MitspielerFelder {
  mitspielerMerk: Map<string, Mitspielertafel>;
}

/**
 * A fresh map per call, so games built with it do not share remembered tables.
 */
export const mitspielerFelder = (): MitspielerFelder => ({ mitspielerMerk: new Map() });

function mitspielerWelt(spiel: Spiel, bahnhof: string): Mitspielertafel | undefined {
  return spiel.mitspielerMerk.get(bahnhof);
}

function setzeMitspielerWelt(spiel: Spiel, bahnhof: string, tafel: Mitspielertafel): void {
  spiel.mitspielerMerk.set(bahnhof, tafel);
}

export const mitspielerMethoden = { mitspielerWelt, setzeMitspielerWelt };
