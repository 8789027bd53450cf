// Der Plan des Lokführers für die Gefälle der geladenen Strecke: dieselbe Frage, die auch die Karte stellt.

import type { Talstueck } from "../../../lauf/bremse/taltempo.ts";
import { ersteKanteNach } from "../../../lauf/strecke/streckenlisten.ts";
import { gleicheDaten } from "../../../zug/grund/gleich.ts";
import { rechneDurch } from "../../../zug/grund/scheiben.ts";
import type { Streckensegment } from "../../../zug/strecke/strecke.ts";
import { SIGNAL_SICHT_FAKTOR } from "../../../zug/strecke/streckenkunde.ts";
import type { Spiel } from "../../spiel.ts";
import { holeProbezug, planeFahrtHier, stelleWetterfrage } from "./probefahrt.ts";
import type { Probezug } from "./probezug.ts";
import { findeReststrecke } from "./reststrecke.ts";
import { sageSchieneVoraus, TROCKEN } from "./schiene.ts";
import { erstelleLastprobe, planeTalfahrt, sageWasFehlt, stelleTalfrage, type Talfrage } from "./talfrage.ts";

export interface Talplan {
  segmente: readonly Streckensegment[];
  zug: Probezug;
  /** Haftung unter gebremsten Rädern */
  haftung: number;
  frage: Talfrage;
  stuecke: readonly Talstueck[];
  fehlt?: string;
}

const KEINE: readonly number[] = [];

/** Die roten Signale, die der Lokführer schon sieht */
function listeRoteSignale(spiel: Spiel): readonly number[] {
  if (!spiel.lauf.signalHalt) return KEINE;
  const { segmente } = spiel.strecke;
  const spitzeM = spiel.lokSpitzeM();
  const bisM = spitzeM + SIGNAL_SICHT_FAKTOR * spiel.sicht().unbekanntM;
  const rotM: number[] = [];
  for (let i = ersteKanteNach(segmente, "start", spitzeM); i < segmente.length && segmente[i].start <= bisM; i++) {
    const { type, start, params } = segmente[i];
    if (type === "signal" && params.zeigtHalt) rotM.push(start);
  }
  return rotM;
}

/** Der Knopf fragt zwanzigmal in der Sekunde: gerechnet wird nur, wenn sich an der Frage etwas ändert. */
export function holeTalplan(spiel: Spiel): Talplan {
  const { strecke, zustand, talplan: bisher } = spiel;
  const { segmente } = strecke;
  const zug = holeProbezug(spiel);
  const beiM = Math.max(0, zustand.streckePositionM);
  const haftung = rechneDurch(sageSchieneVoraus(stelleWetterfrage(spiel), zug.lok, strecke, beiM));
  const unterwegs = zustand.bisHalt === true;
  const gleicheStrecke = bisher?.segmente === segmente;
  const rotM = spiel.steht && !unterwegs ? KEINE : listeRoteSignale(spiel);
  const haftHier = unterwegs ? haftung.bremsenHier : undefined;
  const gefragt = bisher?.frage.zug;
  const gleicheFahrt =
    gleicheStrecke &&
    gefragt?.unterwegs === unterwegs &&
    gefragt.haftHier === haftHier &&
    gleicheDaten(gefragt.rotM, rotM);
  if (gleicheFahrt && bisher.zug === zug && bisher.haftung === haftung.bremsen) return bisher;
  const frage = stelleTalfrage(zug, strecke, haftung, unterwegs, rotM);
  const stuecke =
    gleicheStrecke && gleicheDaten(bisher.frage, frage) ? bisher.stuecke : rechneDurch(planeTalfahrt(frage, strecke));
  return (spiel.talplan = { segmente, zug, haftung: haftung.bremsen, frage, stuecke });
}

/**
 * Wo das erste Gefälle beginnt, vor dem er bliebe, wenn er dort hielte. Wer schon fährt, nimmt es genauer als vor der
 * Abfahrt. Unendlich, wenn es keins gibt.
 */
export function* sucheVerbotenesGefaelle(spiel: Spiel, abM: number): Generator<void, number> {
  const { strecke } = spiel;
  const zug = holeProbezug(spiel);
  const haftung = yield* sageSchieneVoraus(stelleWetterfrage(spiel), zug.lok, strecke, abM);
  const stuecke = yield* planeTalfahrt(stelleTalfrage(zug, strecke, haftung, true), strecke);
  return stuecke.find(({ kmh, bisM }) => kmh === 0 && bisM > abM)?.vonM ?? Number.POSITIVE_INFINITY;
}

/** Was dem Zug fehlt, damit ihn die Bremsen bis ans Ziel halten; gerechnet wird es erst, wenn jemand fragt. */
export function fehltImTal(spiel: Spiel, plan: Talplan, vonM: number): string {
  if (plan.fehlt !== undefined) return plan.fehlt;
  const { frage, stuecke, zug } = plan;
  const rest = findeReststrecke(planeFahrtHier(spiel), spiel.strecke);
  const zieht = erstelleLastprobe(rest, zug, frage, TROCKEN);
  return (plan.fehlt = rechneDurch(sageWasFehlt(frage, rest.strecke, stuecke, { vonM, bisM: rest.bisM }, zieht)));
}
