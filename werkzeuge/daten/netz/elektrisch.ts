// Strecken mit Fahrdraht im Jahr 1903: Die Tafel nennt die Enden, der kürzeste Weg dazwischen die Halte.
import type { ElektrischDatei } from "../../../src/zug/daten/netzdaten.ts";
import tafel from "../tafeln/elektrisch.json";
import type { Netz } from "./netzbild.ts";
import { kuerzesterWeg } from "./wegebaum.ts";

export function elektrisch1903(netz: Netz): ElektrischDatei {
  return {
    strecken: (tafel as [string, string][]).map(([von, nach]) => ({
      halte: kuerzesterWeg(netz, von, nach).map((o) => o.key),
    })),
  };
}
