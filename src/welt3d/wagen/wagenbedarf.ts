// Welche Wagen ein Modell bekommen, und für wie viele von jeder Ware ein Satz reichen muss.
import type { Fahrzeugplatz } from "../../zeichnen/zug/zugliste.ts";
import { seitenParameter } from "../seitenparameter.ts";
import { grundformVon } from "./katalog/grundformen.ts";
import { LADUNGSMODELLE } from "./katalog/ladungsmodelle.ts";
import type { Wagenbedarf } from "./satz/ladeWagen3d.ts";

/**
 * Only the exact value "0" switches the models off; a missing parameter leaves them on.
 */
const MIT_MODELLEN = seitenParameter.get("lok3d") !== "0";

export const hat3dWagen = ({ art, gut }: Fahrzeugplatz): boolean =>
  MIT_MODELLEN && art === "waggon" && grundformVon(gut) !== undefined;

/**
 * Counts for each kind the wagons that need it, not the pieces. A wagon of Mehl carrying two lots
 * of Obst adds 1 to each of them, if Obst has a load model.
 */
export function wagenbedarf(fahrzeuge: readonly Fahrzeugplatz[]): Wagenbedarf {
  const bedarf = new Map<string, number>();
  for (const { gut, kisten, posten } of fahrzeuge.filter(hat3dWagen)) {
    const geladen = [...(kisten ?? []), ...(posten ?? [])]
      .map((einer) => einer.gut)
      .filter((ware) => LADUNGSMODELLE.has(ware));
    // The set removes repeats within a wagon. Its own kind always counts, even without a load
    // model.
    for (const ware of new Set([gut, ...geladen])) bedarf.set(ware, (bedarf.get(ware) ?? 0) + 1);
  }
  return bedarf;
}

/**
 * A kind missing from the stock counts as 0, and any surplus is fine, so an empty demand always
 * fits.
 */
export const reichtFuer = (vorrat: Wagenbedarf, bedarf: Wagenbedarf): boolean =>
  [...bedarf].every(([gut, anzahl]) => anzahl <= (vorrat.get(gut) ?? 0));
