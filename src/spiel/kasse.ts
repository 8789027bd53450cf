// Die Kasse: was der Spieler zahlt, zählt auch als Ausgabe.
import { bucheAusgabe } from "../zug/statistik";
import type { Spiel } from "./spiel";

export const ZU_WENIG_GELD = "Das Geld reicht nicht";

export function bezahle({ zustand }: Pick<Spiel, "zustand">, euro: number): void {
  zustand.spielerGeldEuro -= euro;
  bucheAusgabe(zustand.statistik, euro);
}
