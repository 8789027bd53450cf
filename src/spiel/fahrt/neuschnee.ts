// Frischer Schnee bleibt liegen, bis er taut. Die Schneelage zählt ihn erst nach der Nacht, und nur eine dicke Decke.

import { TEMPERATURGEFAELLE_JE_M } from "../../lauf/wetter/klima.ts";
import { nenneSchlechtwetter, rechneWetterwerte, type Wetter } from "../../lauf/wetter/wetter.ts";
import type { Lage } from "../../zug/daten/netzdaten.ts";
import { KEIN_SCHNEE_M } from "../../zug/schneegrenze.ts";
import type { Neuschnee } from "../../zug/spielzustand.ts";

const STUNDE_MS = 3_600_000;
/** Im Frost liegt auch, was vor Tagen fiel. */
const HOECHSTENS_MS = 5 * 24 * STUNDE_MS;
const UNTER_ZUG_M = 100;
const TAUT_AB_C = 0.5;
/** Jede neue Grenze stellt die Strecke neu zusammen. */
const STUFE_M = 10;

const inStufen = (m: number) => STUFE_M * Math.floor(m / STUFE_M);

/**
 * Bis wohin Neuschnee herabreicht, wenn ein Zug in `hoeheM` dieses Wetter hat. Was niemand fallen sieht, bleibt nicht
 * liegen. `wetterM`: die Höhe, für die es gerechnet ist; darüber ist es kälter.
 */
export function rechneNeuschneegrenzeM(bisherM: number, wetter: Wetter, hoeheM: number, wetterM = hoeheM): number {
  const { niederschlagsart, temperaturC } = wetter;
  if (niederschlagsart === "schnee" && nenneSchlechtwetter(wetter).niederschlagMmH > 0) {
    return Math.min(bisherM, Math.max(0, inStufen(hoeheM - UNTER_ZUG_M)));
  }
  if (temperaturC <= TAUT_AB_C) return bisherM;
  const tautBisM = wetterM + (temperaturC - TAUT_AB_C) / TEMPERATURGEFAELLE_JE_M;
  return Math.max(bisherM, inStufen(tautBisM - UNTER_ZUG_M));
}

const neuschneeBei = (standMs: number, grenzeM: number): Neuschnee =>
  grenzeM === KEIN_SCHNEE_M ? { standMs } : { standMs, grenzeM };

/** Führt ihn mit dem Wetter weiter, das jetzt am Zug herrscht. */
export function fuehreNeuschnee(
  neuschnee: Neuschnee | undefined,
  jetztMs: number,
  ...wetter: [wetter: Wetter, hoeheM: number, wetterM?: number]
): Neuschnee {
  const { standMs = jetztMs, grenzeM = KEIN_SCHNEE_M } = neuschnee ?? {};
  // Schlief das Gerät länger, fehlen noch die Stunden dazwischen.
  const bisMs = jetztMs - standMs < STUNDE_MS ? jetztMs : standMs;
  return neuschneeBei(bisMs, rechneNeuschneegrenzeM(grenzeM, ...wetter));
}

/**
 * Die Stunden, in denen das Spiel zu war, am Ort des Zuges. Ist der letzte Stand zu alt oder gibt es hier noch keinen,
 * zählt, was in den letzten Tagen fiel.
 */
export function* holeNeuschneeNach(
  neuschnee: Neuschnee | undefined,
  ort: Lage,
  hoeheM: number,
  jetztMs: number,
): Generator<void, Neuschnee> {
  const fruehestensMs = jetztMs - HOECHSTENS_MS;
  const { standMs, grenzeM: bisherM = KEIN_SCHNEE_M } =
    neuschnee && neuschnee.standMs >= fruehestensMs ? neuschnee : { standMs: fruehestensMs };
  let grenzeM = bisherM;
  for (let stunde = Math.floor(standMs / STUNDE_MS) + 1; stunde * STUNDE_MS <= jetztMs; stunde++) {
    grenzeM = rechneNeuschneegrenzeM(grenzeM, rechneWetterwerte(stunde * STUNDE_MS, ort, hoeheM), hoeheM);
    yield;
  }
  return neuschneeBei(jetztMs, grenzeM);
}
