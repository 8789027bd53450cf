// Hält der Zug bergab? Der Lokführer plant danach, die Karte sagt es, und beide fragen hier.

import {
  haeltVielleicht,
  sucheTalstuecke,
  sucheWasFehlt,
  type Talstueck,
  type Talzug,
  type Zugprobe,
} from "../../../lauf/bremse/taltempo.ts";
import type { Pruefstrecke } from "../../../lauf/strecke/fahrtprofil.ts";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import type { Talbefund } from "../streckenurteil.ts";
import { listeStillstaende } from "./halte.ts";
import { imKleinstenGang, type Probezug, ziehendeLok } from "./probezug.ts";
import type { Reststrecke } from "./reststrecke.ts";
import type { Haftung } from "./schiene.ts";
import { kommtHinauf } from "./steigung.ts";

/** Alles, woran der Plan einer Talfahrt hängt. */
export interface Talfrage {
  lok: Lokmodell;
  zug: Talzug;
  hoechstKmh: number;
  /** für so viele Wagen hat der Bahnsteig noch Platz; fehlt, wo es keine zu kaufen gibt */
  platz?: number;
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
    platz: zug.platz,
  };
}

/** Die Gefälle, auf denen ihn die Bremsen zurückhalten */
export function planeTalfahrt({ lok, zug, hoechstKmh }: Talfrage, strecke: Pruefstrecke): Generator<void, Talstueck[]> {
  return sucheTalstuecke(lok, zug, strecke, hoechstKmh);
}

/** Ob die Lok auch den Zug noch hinaufbrächte, zu dem ein Rat führt */
export const erstelleLastprobe = (rest: Reststrecke, zug: Probezug, frage: Talfrage, haftung: Haftung): Zugprobe =>
  function* (mit) {
    const talstuecke = yield* planeTalfahrt({ ...frage, zug: mit }, rest.strecke);
    return yield* kommtHinauf(rest, imKleinstenGang(zug)?.zug ?? zug, mit, haftung, talstuecke);
  };

type Stellen = Pick<Talstueck, "vonM" | "bisM">;

/** Wo ihn die Bremsen bei keinem Tempo halten */
const listeVerbotene = (stuecke: readonly Talstueck[], { vonM, bisM }: Stellen): Talstueck[] =>
  stuecke.filter((stueck) => stueck.kmh === 0 && stueck.bisM > vonM && stueck.vonM < bisM);

/** Was ihm fehlt, damit ihn die Bremsen dort überall halten: so viel, dass danach auch der Plan nichts mehr verbietet. */
export function* sageWasFehlt(
  frage: Talfrage,
  strecke: Pruefstrecke,
  stuecke: readonly Talstueck[],
  wo: Stellen,
  zieht: Zugprobe,
): Generator<void, string> {
  const { lok, zug, platz } = frage;
  const verboten = listeVerbotene(stuecke, wo);
  // Ob der Zug fahren darf, hängt nicht daran, wer bremst; also auch nicht, wie viele Bremswagen dazu fehlen.
  const haeltHier = (mit: Talzug) => verboten.every((stueck) => haeltVielleicht(lok, mit, stueck));
  return yield* sucheWasFehlt({ ...zug, vonHand: false }, platz, haeltHier, zieht, function* (mit) {
    return listeVerbotene(yield* planeTalfahrt({ ...frage, zug: mit }, strecke), wo).length === 0;
  });
}

/** Das erste Gefälle, auf dem ihn die Bremsen nicht halten, sonst das, auf dem er am langsamsten fahren muss */
export function* findeTal(
  { strecke, abM, bisM }: Pick<Reststrecke, "strecke" | "abM" | "bisM">,
  frage: Talfrage,
  stuecke: readonly Talstueck[],
  zieht: Zugprobe,
): Generator<void, Talbefund | null> {
  let langsamstes: Talbefund | null = null;
  for (const stueck of stuecke) {
    const { vonM, bisM: endeM, kmh, promille, anfahrt } = stueck;
    if (endeM <= abM || vonM >= bisM || (langsamstes && langsamstes.kmh <= kmh)) continue;
    if (anfahrt && kmh > 0) continue;
    langsamstes = { kmh, promille, beiKm: Math.max(vonM, abM) / 1000 };
    if (kmh === 0) {
      return { ...langsamstes, fehlt: yield* sageWasFehlt(frage, strecke, stuecke, { vonM: abM, bisM }, zieht) };
    }
  }
  return langsamstes;
}
