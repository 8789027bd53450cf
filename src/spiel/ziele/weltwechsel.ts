// Was am Netz gebaut oder repariert wird, steht in den Weltschlüsseln; der fahrende Zug soll es sofort vorfinden.
import type { Spiel } from "../spiel.ts";

/** Baut die Strecke unter dem Zug neu auf; vor dem ersten Laden gibt es noch keine. */
export function ladeStreckeNeu({ strecke, zustand }: Pick<Spiel, "strecke" | "zustand">): void {
  if (strecke.name) strecke.ladeStrecke(strecke.name, strecke.richtungVorwaerts, zustand.freischaltungen);
}

/** Immer eine neue Liste: wer Ergebnisse je Liste behält, merkt den Wechsel. */
export function setzeWeltschluessel(spiel: Pick<Spiel, "strecke" | "zustand">, schluessel: readonly string[]): void {
  spiel.zustand.freischaltungen = [...schluessel];
  ladeStreckeNeu(spiel);
}
