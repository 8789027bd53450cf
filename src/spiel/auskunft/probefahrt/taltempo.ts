// Wie schnell der Zug ein langes Gefälle hinabfahren darf, gleich wo es liegt: nach derselben Regel wie Karte und Lokführer.

import { listeTalstuecke } from "../../../lauf/bremse/talfahrt.ts";
import type { Streckensegment } from "../../../zug/strecke/strecke.ts";
import type { Talfrage } from "./talfahrt.ts";

const LANG_M = 20_000;
/** Hier liegt schon der ganze Zug im Gefälle, und das Ende ist noch fern. */
const MITTEN_M = 2000;

/** km/h; 0, wenn ihn die Bremsen bei keinem Tempo halten */
export function sageTaltempo({ lok, zug, hoechstKmh }: Talfrage, promille: number, zahnstange: boolean): number {
  const lage = { start: 0, end: LANG_M };
  const segmente: Streckensegment[] = [{ type: "grade", ...lage, params: { slope: -promille / 1000 } }];
  if (zahnstange) segmente.push({ type: "zahnstange", ...lage, params: {} });
  const gefaelle = { segmente, laengeM: LANG_M, zielM: 0, richtungVorwaerts: true };
  const stuecke = listeTalstuecke(lok, { ...zug, haltM: [] }, gefaelle, hoechstKmh);
  return stuecke.find(({ vonM, bisM }) => vonM <= MITTEN_M && MITTEN_M < bisM)?.kmh ?? hoechstKmh;
}
