// Wie weit eine Elektrolok auf ihrer Strecke kommt.
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { holeZielPerronEnde } from "../vorschau/vorschau.ts";

/** Kleinere Lücken hat der Fahrdraht nur in den Daten. */
const DRAHTLUECKE_M = 1;

export const brauchtDraht = ({ elektro }: Pick<Lokmodell, "elektro">): boolean =>
  elektro !== undefined && !elektro.ueberall;

/** Bis hierher hängt von `abM` an Draht; `abM` selbst, wenn schon dort keiner ist. */
export function findeDrahtende({ segmente }: Pick<Strecke, "segmente">, abM: number): number {
  let drahtM = abM;
  for (const { type, start, end } of segmente) {
    if (start > drahtM + DRAHTLUECKE_M) break;
    if (type === "fahrleitung" && end > drahtM) drahtM = end;
  }
  return drahtM;
}

/** Ob der Lok auf dem Weg vom Platz ihrer Spitze bis ans Ziel der Draht ausgeht. */
export function fehltDraht(
  lok: Pick<Lokmodell, "elektro">,
  strecke: Pick<Strecke, "segmente" | "zielBahnhof" | "zielM" | "laengeM">,
  spitzeM: number,
): boolean {
  if (!brauchtDraht(lok)) return false;
  const zielM = strecke.zielM > 0 ? holeZielPerronEnde(strecke) : strecke.laengeM;
  return spitzeM < zielM && findeDrahtende(strecke, spitzeM) < zielM;
}
