// Hält der Zug bergab? Der Lokführer plant danach, die Karte sagt es, und beide fragen hier.

import { bremsenFehlen, sucheTalstuecke, type Talstueck, type Talzug } from "../../../lauf/bremse/taltempo.ts";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import type { Talbefund } from "../streckenurteil.ts";
import { listeStillstaende } from "./halte.ts";
import { type Probezug, ziehendeLok } from "./probezug.ts";
import type { Reststrecke } from "./reststrecke.ts";
import type { Haftung } from "./schiene.ts";

/** Alles, woran der Plan einer Talfahrt hängt. */
export interface Talfrage {
  lok: Lokmodell;
  zug: Talzug;
  hoechstKmh: number;
}

export function stelleTalfrage(
  zug: Probezug,
  strecke: Strecke,
  { bremsen, bremsenHier }: Haftung,
  unterwegs = false,
  rotM: readonly number[] = [],
): Talfrage {
  return {
    lok: ziehendeLok(zug),
    zug: {
      ...zug.daten,
      gegendampfMitSchaden: zug.gegendampfMitSchaden && !zug.vonHand,
      vonHand: zug.vonHand,
      haftFaktor: bremsen,
      haftHier: unterwegs ? bremsenHier : undefined,
      haltM: listeStillstaende(zug, strecke),
      rotM,
      unterwegs,
    },
    hoechstKmh: zug.hoechstKmh,
  };
}

/** Die Gefälle, auf denen ihn die Bremsen zurückhalten */
export function planeTalfahrt({ lok, zug, hoechstKmh }: Talfrage, strecke: Strecke): Generator<void, Talstueck[]> {
  return sucheTalstuecke(lok, zug, strecke, hoechstKmh);
}

/** Was ihm auf einem Gefälle fehlt, das ihn bei keinem Tempo hält */
export const sageWasFehlt = ({ lok, zug }: Talfrage, stueck: Pick<Talstueck, "promille" | "zahnstange">): string =>
  bremsenFehlen(lok, zug, stueck);

/** Das erste Gefälle, auf dem ihn die Bremsen nicht halten, sonst das, auf dem er am langsamsten fahren muss */
export function findeTal(
  { abM, bisM }: Pick<Reststrecke, "abM" | "bisM">,
  frage: Talfrage,
  stuecke: readonly Talstueck[],
): Talbefund | null {
  let langsamstes: Talbefund | null = null;
  for (const stueck of stuecke) {
    const { vonM, bisM: endeM, kmh, promille } = stueck;
    if (endeM <= abM || vonM >= bisM || (langsamstes && langsamstes.kmh <= kmh)) continue;
    langsamstes = { kmh, promille, beiKm: Math.max(vonM, abM) / 1000 };
    if (kmh === 0) return { ...langsamstes, fehlt: sageWasFehlt(frage, stueck) };
  }
  return langsamstes;
}
