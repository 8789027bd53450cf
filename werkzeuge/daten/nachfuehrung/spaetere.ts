// Linien, denen die Quelle das Jahr ihrer Stammbahn gibt, obwohl sie erst nach 1903 kamen.
import tafel from "../tafeln/nachfuehrung.json";
import { type Linien, streiche } from "./linien.ts";

/** Gestrichener Halt -> der Bahnhof, an den Spielstände umziehen. */
export const ERSATZHALTE: Readonly<Record<string, string>> = Object.fromEntries(
  tafel.spaetereHalte.flatMap(({ halte, ersatz }) => halte.map((halt) => [halt, ersatz])),
);

export function streicheSpaetere(linien: Linien): void {
  const bleibt = (ort: string) => !(ort in ERSATZHALTE);
  linien.orte = linien.orte.filter(({ key }) => bleibt(key));
  linien.strecken = linien.strecken.filter(({ von, nach }) => bleibt(von) && bleibt(nach));
  for (const { von, nach } of tafel.spaetereGleise) streiche(linien, von, nach);
}
