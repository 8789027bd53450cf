// Welche Ansichtskarten in der Nähe noch zu holen sind.
import type { Spiel } from "../../spiel/spiel.ts";
import type { Abschnitt, Lage } from "../../zug/daten/netzdaten.ts";
import { luftlinieM } from "../../zug/grund/luftlinie.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { istVerdeckt, istWahrzeichen } from "../../zug/strecke/wahrzeichenlage.ts";
import { listeAnsichtskarten } from "./ansichtskarten.ts";

interface NahesWahrzeichen {
  was: string;
  /** der Bahnhof, bei dem es am Gleis steht */
  ort: string;
  km: number;
}

/** Das näher liegende Ende des Abschnitts; Abzweige kann man nicht als Ziel wählen. */
function bahnhofBei({ von, nach, laenge_m }: Abschnitt, beiM: number): string | undefined {
  const enden = beiM < laenge_m / 2 ? [von, nach] : [nach, von];
  return enden.find((ende) => bahnhoefe[ende]?.lage);
}

/** Noch nicht gesehene Wahrzeichen, die man von der Strecke aus sieht, das nächste zuerst. */
export function listeNaheWahrzeichen(spiel: Spiel, ab: Lage | null, hoechstens: number): NahesWahrzeichen[] {
  if (!ab) return [];
  const gesehen = new Set(listeAnsichtskarten(spiel).map(({ was }) => was));
  const naechste = new Map<string, NahesWahrzeichen>();
  for (const abschnitt of abschnitte) {
    for (const { was, bei_m } of abschnitt.einzelstuecke ?? []) {
      if (!istWahrzeichen(was) || istVerdeckt(was) || gesehen.has(was)) continue;
      const ort = bahnhofBei(abschnitt, bei_m);
      const lage = ort && bahnhoefe[ort].lage;
      if (!lage) continue;
      const km = luftlinieM(ab, lage) / 1000;
      if (km < (naechste.get(was)?.km ?? Number.POSITIVE_INFINITY)) naechste.set(was, { was, ort, km });
    }
  }
  return [...naechste.values()].sort((a, b) => a.km - b.km).slice(0, hoechstens);
}
