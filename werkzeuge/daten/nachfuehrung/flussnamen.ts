// Ein Lauf heißt bis zur Mündung nach seinem längsten Quellast. Wo das ein Nebenfluss ist, stünde auf den Brücken der
// falsche Name.
import { zuLonLat } from "../../gelaende/boden.ts";
import type { Lauf } from "../../gelaende/laeufe.ts";
import tafel from "../tafeln/nachfuehrung.json";

export function benenneFluesse(laeufe: readonly Lauf[]): Lauf[] {
  return laeufe.map((lauf) => ({
    ...lauf,
    namen: lauf.namen.map((name, i) => {
      const [laenge, breite] = zuLonLat(...lauf.p[i]);
      const richtig = tafel.flussnamen.find(
        ({ statt, abBreiteM, kasten: [west, sued, ost, nord] }) =>
          statt === name && lauf.b[i] >= abBreiteM && laenge > west && laenge < ost && breite > sued && breite < nord,
      );
      return richtig?.name ?? name;
    }),
  }));
}
