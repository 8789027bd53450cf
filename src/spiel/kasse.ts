// Die Kasse: was der Spieler zahlt, zählt auch als Ausgabe, bis er es zurückbekommt.
import { bucheAusgabe, bucheErstattung } from "../zug/statistik.ts";
import type { Spiel } from "./spiel.ts";

export const ZU_WENIG_GELD = "Das Geld reicht nicht";

export function bezahle({ zustand }: Pick<Spiel, "zustand">, euro: number): void {
  zustand.spielerGeldEuro -= euro;
  bucheAusgabe(zustand.statistik, euro);
}

export function erstatte({ zustand }: Pick<Spiel, "zustand">, euro: number): void {
  zustand.spielerGeldEuro += euro;
  bucheErstattung(zustand.statistik, euro);
}
