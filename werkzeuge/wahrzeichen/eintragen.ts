// Trägt die Orte der Wahrzeichen in die mitgelieferten Daten ein, ohne das Netz neu zu rechnen.
import { readFileSync } from "node:fs";
import type { Abschnitt } from "../../src/zug/daten/netzdaten.ts";
import type { TafelDatei } from "../../src/zug/daten/netztafeln.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import { datenSchluessel } from "../../src/zug/netz/netz.ts";
import { istWahrzeichen } from "../../src/zug/strecke/wahrzeichenlage.ts";
import { schreibeAbschnitte, schreibeNetzdatei } from "../daten/datendatei.ts";
import { ordneWahrzeichenZu, wahrzeichenDatei } from "../daten/netz/einzelstuecke.ts";

const lies = <T>(name: string): T =>
  JSON.parse(readFileSync(new URL(`../../data/netz/${name}.json`, import.meta.url), "utf8")) as T;

export function trageWahrzeichenEin(): void {
  // The spread keeps the other fields of the file and replaces only `wahrzeichenDatei`.
  schreibeNetzdatei("tafeln", { ...lies<TafelDatei>("tafeln"), wahrzeichenDatei: wahrzeichenDatei() });
  const { abschnitte: verlaeufe } = spieldaten.verlaufDaten;
  const linien = lies<Abschnitt[]>("abschnitte").map((abschnitt) => ({
    ...abschnitt,
    verlauf: verlaeufe[datenSchluessel(abschnitt)],
  }));
  // The result is keyed by the objects in `linien` themselves, so the lookup below has to use
  // those same objects and not copies.
  const wahrzeichen = ordneWahrzeichenZu(linien);
  schreibeAbschnitte(
    linien.map((linie) => {
      // `verlauf` was attached only for the assignment and is taken out again, so it does not end
      // up in the written sections.
      const { verlauf: _, einzelstuecke = [], ...abschnitt } = linie;
      // Landmarks from an earlier run are dropped before the new ones go in, so a repeated run
      // does not double them.
      const kleinbauten = einzelstuecke.filter(({ was }) => !istWahrzeichen(was));
      const stuecke = [...(wahrzeichen.get(linie) ?? []), ...kleinbauten].sort((a, b) => a.bei_m - b.bei_m);
      return { ...abschnitt, einzelstuecke: stuecke };
    }),
  );
}
