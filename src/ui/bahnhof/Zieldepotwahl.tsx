/*
 * Labels destinations with name and whole kilometres for the picker and reports the chosen depot
 * key. An empty choice goes on as undefined, and a key that is not in the list reads "Ziel
 * wählen".
 */
import type { Reiseziel } from "../../spiel/ziele/reise.ts";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import { Aufklappwahl } from "./Aufklappwahl.tsx";

interface Angaben {
  ziele: readonly Reiseziel[];
  gewaehlt: string;
  beiWahl: (depot: string) => void;
}

export function Zieldepotwahl({ ziele, gewaehlt, beiWahl }: Angaben) {
  const zeige = (depot: string | undefined) => {
    const ziel = ziele.find((ort) => ort.depot === depot);
    return ziel ? `${ziel.name} (${ganzeZahl(ziel.km)} km)` : "Ziel wählen";
  };
  return (
    <Aufklappwahl
      name="Zieldepot"
      werte={ziele.map(({ depot }) => depot)}
      gewaehlt={gewaehlt || undefined}
      zeige={zeige}
      immerOffen
      beiWahl={beiWahl}
    />
  );
}
