// Was eine zu Ende gefahrene Fahrt zählt.
import { vergibKonzessionen } from "../../zug/lok/konzessionen";
import type { Spielzustand } from "../../zug/spielzustand";
import type { Strecke } from "../../zug/strecke/strecke";
import { istSonderlok } from "../kontext";

export function zaehleFahrtende(zustand: Spielzustand, strecke: Pick<Strecke, "laengeM">, bahnhofName: string): void {
  if (istSonderlok(zustand)) return;
  zustand.betriebFahrten += 1;
  zustand.betriebStreckeM += strecke.laengeM;
  const ort = bahnhofName.toLowerCase();
  zustand.bedienteBahnhoefe[ort] = (zustand.bedienteBahnhoefe[ort] ?? 0) + 1;
  vergibKonzessionen(zustand);
}
