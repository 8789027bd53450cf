import { gueterwagenName } from "../../zug/wagen/wagenliste.ts";
import type { Gueterwagenuebersicht } from "../../zug/wagen/zugreihe.ts";
import { warenText } from "./formate.ts";

interface Wagengruppe {
  name: string;
  /** je Wagen; leer, wenn er leer ist */
  ladung: string;
  anzahl: number;
  /** alle zusammen */
  gewichtKg: number;
}

/** Gleiche Wagen mit gleicher Ladung stehen einmal da: ein großer Auftrag füllt vierzig davon. */
export function fasseWagenZusammen(wagen: readonly Gueterwagenuebersicht[]): Wagengruppe[] {
  const gruppen = new Map<string, Wagengruppe>();
  for (const einer of wagen) {
    const name = gueterwagenName(einer);
    const ladung = einer.posten.map(({ gut, menge }) => warenText(gut, menge)).join(", ");
    const gruppe = gruppen.get(`${name} ${ladung}`) ?? { name, ladung, anzahl: 0, gewichtKg: 0 };
    gruppe.anzahl++;
    gruppe.gewichtKg += einer.gewichtKg;
    gruppen.set(`${name} ${ladung}`, gruppe);
  }
  return [...gruppen.values()];
}
