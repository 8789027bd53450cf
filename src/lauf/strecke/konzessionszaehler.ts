// Was eine zu Ende gefahrene Fahrt zählt.
import { vergibKonzessionen } from "../../zug/lok/konzessionen.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { istSonderlok } from "../kontext.ts";

export function zaehleFahrtende(zustand: Spielzustand, strecke: Pick<Strecke, "laengeM">, bahnhofName: string): void {
  // Leaves before the first counter changes, so such a run leaves no trace.
  if (istSonderlok(zustand)) return;
  zustand.betriebFahrten += 1;
  zustand.betriebStreckeM += strecke.laengeM;
  // One key per station, however its name is written.
  const ort = bahnhofName.toLowerCase();
  zustand.bedienteBahnhoefe[ort] = (zustand.bedienteBahnhoefe[ort] ?? 0) + 1;
  // Comes last, because it grants by the counts just raised.
  vergibKonzessionen(zustand);
}
