// Was die Fahransicht über einen Schaden an der Lok sagt.

import { LOKSCHAEDEN } from "../../lauf/schaden/lokschaden.ts";
import type { Lokschaden, LokschadenArt, Spielzustand } from "../../zug/spielzustand.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { lokschuppenText } from "../depot/lokschuppen.ts";

/**
 * What the driving view shows about a damage. The phase decides the text, and restS is above 0 in
 * the repair phase alone.
 */
export interface Betriebsschaden {
  art: LokschadenArt;
  name: string;
  phase: Lokschaden["phase"];
  text: string;
  /** so lange wird noch repariert */
  restS: number;
  /**
   * Filled in every phase, although the text mentions it just for the emergency run.
   */
  notKmh: number;
}

/**
 * An electric locomotive falls back to the steam wording if the damage has no electric one. weg is
 * appended without a space, so it must bring its own.
 */
function notfahrtText(art: LokschadenArt, elektro: boolean, weg: string): string {
  const { danach: mitDampf, danachElektro, notKmh, wozu } = LOKSCHAEDEN[art];
  const danach = (elektro && danachElektro) || mitDampf;
  const ziel = `zum nächsten Bahnhof mit Lokschuppen${wozu ? ` ${wozu}` : ""}`;
  return `${danach} höchstens ${notKmh} km/h bis ${ziel}${weg}.`;
}

export function betriebsschadenMeldung(
  { lokSchaden, streckePositionM }: Pick<Spielzustand, "lokSchaden" | "streckePositionM">,
  jetztUnix: number,
  strecke: Pick<Strecke, "alleSegmente">,
  elektro: boolean,
): Betriebsschaden | undefined {
  if (!lokSchaden) return undefined;
  // A missing end time counts as now and gives 0 s left.
  const { art, phase, reparaturBisUnix = jetztUnix } = lokSchaden;
  const { name, was, notKmh } = LOKSCHAEDEN[art];
  // With the end at 1000, 940 leaves 60 s; 1005 gives 0, not -5.
  const restS = phase === "reparatur" ? Math.max(0, reparaturBisUnix - jetztUnix) : 0;
  let text: string;
  if (phase === "halten") text = `${was} - sofort halten, erst im Stand geht es an die Arbeit.`;
  else if (phase === "reparatur") text = `${was}. Solange ${elektro ? "steht die Lok still" : "gibt es keinen Dampf"}.`;
  else text = notfahrtText(art, elektro, lokschuppenText(strecke, streckePositionM));
  return { art, name, phase, text, restS, notKmh };
}
