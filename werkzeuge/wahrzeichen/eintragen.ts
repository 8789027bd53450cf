// Trägt die Orte der Wahrzeichen in die mitgelieferten Daten ein, ohne das Netz neu zu rechnen.
import { readFileSync, writeFileSync } from "node:fs";
import { type DichteAbschnitte, entfalteAbschnitte, packeAbschnitte } from "../../src/zug/daten/netzkodierung";
import type { TafelDatei } from "../../src/zug/daten/netztafeln";
import { spieldaten } from "../../src/zug/daten/spieldaten";
import { datenSchluessel } from "../../src/zug/netz/netz";
import { istWahrzeichen } from "../../src/zug/strecke/wahrzeichenlage";
import { alsDatendatei } from "../daten/datendatei";
import { ordneWahrzeichenZu, wahrzeichenDatei } from "../daten/netz/einzelstuecke";

function aendere<T>(name: string, neu: (alt: T) => T): void {
  const datei = new URL(`../../data/netz/${name}.json`, import.meta.url);
  writeFileSync(datei, alsDatendatei(JSON.stringify(neu(JSON.parse(readFileSync(datei, "utf8")) as T))));
}

export function trageWahrzeichenEin(): void {
  aendere<TafelDatei>("tafeln", (tafeln) => ({ ...tafeln, wahrzeichenDatei: wahrzeichenDatei() }));
  aendere<DichteAbschnitte>("abschnitte", (dicht) => {
    const linien = entfalteAbschnitte(dicht).abschnitte.map((abschnitt) => {
      const { landschaft, bauwerke, einzelstuecke = [], steigungen, kurven } = abschnitt;
      const kleinbauten = einzelstuecke.filter(({ was }) => !istWahrzeichen(was));
      const verlauf = spieldaten.verlaufDaten.abschnitte[datenSchluessel(abschnitt)];
      return { ...abschnitt, landschaft, bauwerke, einzelstuecke: kleinbauten, steigungen, kurven, verlauf };
    });
    const wahrzeichen = ordneWahrzeichenZu(linien);
    return packeAbschnitte(
      linien.map((linie) => {
        const { verlauf: _, ...abschnitt } = linie;
        const stuecke = [...(wahrzeichen.get(linie) ?? []), ...abschnitt.einzelstuecke];
        return { ...abschnitt, einzelstuecke: stuecke.sort((a, b) => a.bei_m - b.bei_m) };
      }),
    );
  });
}
