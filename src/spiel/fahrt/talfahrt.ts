// Hält der Zug bergab? Danach fährt der Lokführer langsamer, oder er bleibt stehen und sagt, was fehlt.

import type { Talstueck } from "../../lauf/bremse/taltempo.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { istMauer } from "../auskunft/probefahrt/hindernisse.ts";
import { fehltImTal, holeTalplan, type Talplan } from "../auskunft/probefahrt/talplan.ts";
import type { Spiel } from "../spiel.ts";

interface TalfahrtFelder {
  talplan: Talplan | null;
}

export const talfahrtFelder = (): TalfahrtFelder => ({ talplan: null });

/** Wo der Zug auf der geladenen Strecke bergab langsamer fahren muss, als er könnte; die Karte sagt dasselbe. */
const talstuecke = (spiel: Spiel): readonly Talstueck[] => holeTalplan(spiel).stuecke;

interface Sperre {
  /** bis dorthin, von der Spitze aus */
  distanzM: number;
  /** erst auf Frage: Was am Gefälle fehlt, kostet Rechenzeit */
  sage: () => string;
  /** eine Schneemauer: Bis er dort ist, kann sie fort sein */
  schnee?: true;
}

function steilesVoraus(spiel: Spiel, bisM: number): Sperre | null {
  const spitzeM = spiel.lokSpitzeM();
  const plan = holeTalplan(spiel);
  const stueck = plan.stuecke.find((tal) => tal.kmh === 0 && tal.bisM > spitzeM && tal.vonM < bisM);
  if (!stueck) return null;
  return {
    distanzM: Math.max(0, stueck.vonM - spitzeM),
    sage: () =>
      `Die Bremsen halten den Zug im Gefälle voraus nicht (${stueck.promille} ‰) – ${fehltImTal(spiel, plan, spitzeM)}`,
  };
}

/** Schneemauern und Sperren je Segmentliste: der Knopf fragt zwanzigmal in der Sekunde. */
const sperren = new WeakMap<readonly Streckensegment[], readonly Streckensegment[]>();

function holeSperren(segmente: readonly Streckensegment[]): readonly Streckensegment[] {
  let liste = sperren.get(segmente);
  if (!liste) {
    liste = segmente.filter(istMauer);
    sperren.set(segmente, liste);
  }
  return liste;
}

/**
 * Eine Schneemauer zählt erst, wenn er sie sieht; wo gesperrt ist, steht auf der Karte, und mancher Bahnsteig reicht bis über
 * die Stelle.
 */
function mauerVoraus(spiel: Spiel, bisM: number): Sperre | null {
  const spitzeM = spiel.lokSpitzeM();
  const weitM = Math.min(bisM, spitzeM + spiel.sicht().unbekanntM);
  const mauer = holeSperren(spiel.strecke.segmente).find(({ start, end, params }) =>
    params.gesperrt ? end > spitzeM && start < bisM : start >= spitzeM && start < weitM,
  );
  if (!mauer) return null;
  const sage = () => `${mauer.params.name || "Sperre"} voraus – hier kommt kein Zug durch`;
  return { distanzM: Math.max(0, mauer.start - spitzeM), sage, schnee: mauer.params.gesperrt ? undefined : true };
}

/** Was ihn bis `bisM` nicht weiterlässt: Sperre, Schneemauer oder ein Gefälle, das die Bremsen nicht halten. */
function sperreVoraus(spiel: Spiel, bisM: number): Sperre | null {
  const mauer = mauerVoraus(spiel, bisM);
  const steiles = steilesVoraus(spiel, bisM);
  return mauer && steiles ? (mauer.distanzM <= steiles.distanzM ? mauer : steiles) : (mauer ?? steiles);
}

export const talfahrtMethoden = { talstuecke, sperreVoraus };
