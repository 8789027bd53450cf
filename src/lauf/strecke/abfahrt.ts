// Von wo der Zug weiterfährt und was dann vor ihm liegt. Steht er an einer Wende, ist es das andere Ende: Was er liest,
// zählt schon von dort.
import { stehtZug } from "../../zug/stillstand.ts";
import { kehrpunktM } from "../../zug/strecke/gleisende.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Kontext } from "../kontext.ts";
import { rechneHaltPositionM } from "../lokfuehrer/haltplan.ts";

type Wende = Strecke["wenden"][number];

/** Die Wende, aus der der Zug abfahren kann, aber noch nicht abgefahren ist. */
export function wendeVorDerAbfahrt({ wenden, wendeFreiM }: Strecke): Wende | undefined {
  if (wendeFreiM === undefined) return undefined;
  for (let i = 0; i < wenden.length; i++) {
    if (!wenden[i].gefahren && wenden[i].prellbockM === wendeFreiM) return wenden[i];
  }
  return undefined;
}

/** Rollt er zurück, fährt er nicht aus ihr ab. */
const naechsteAbfahrt = ({ zustand, strecke }: Kontext): Wende | undefined =>
  zustand.zugGeschwindigkeitMs < 0 && !stehtZug(zustand) ? undefined : wendeVorDerAbfahrt(strecke);

/**
 * Von wo der Zug weiterfährt. An einer Wende ist die Lok dann am anderen Ende, und er steht, wo er stand: auf der Strecke
 * so weit hinter dem Ort der Wende wie eben noch davor.
 */
export function rechneAbfahrtM(kontext: Kontext): number {
  const { zustand } = kontext;
  const wende = naechsteAbfahrt(kontext);
  if (!wende) return zustand.streckePositionM;
  const kehrM = kehrpunktM(wende);
  const abfahrtM = 2 * kehrM - zustand.streckePositionM;
  return kehrM === wende.prellbockM ? Math.max(abfahrtM, kehrM + rechneZuglaenge(zustand) / 2) : abfahrtM;
}

/** Dort ist dann seine Spitze. */
export const rechneAbfahrtSpitzeM = (kontext: Kontext): number =>
  rechneAbfahrtM(kontext) + rechneZuglaenge(kontext.zustand) / 2;

const gewendete = new WeakMap<Wende, { segmente: readonly Streckensegment[]; strecke: Strecke }>();

/** Die Strecke, wie sie liegt, wenn der Zug von `rechneAbfahrtM` weiterfährt: mit dem Bahnsteig der Wende hinter ihr. */
export function holeAbfahrtsstrecke(kontext: Kontext): Strecke {
  const { strecke } = kontext;
  const wende = naechsteAbfahrt(kontext);
  if (!wende) return strecke;
  const bekannt = gewendete.get(wende);
  if (bekannt?.segmente === strecke.segmente) return bekannt.strecke;
  const gewendet = strecke.nachWende(wende);
  gewendete.set(wende, { segmente: strecke.segmente, strecke: gewendet });
  return gewendet;
}

/**
 * Was der Zug bis zum Ziel noch fährt. Vor einer Wende zählt er bis dorthin, wo er halten soll, und von dort zurück: Jeder
 * Meter darüber hinaus kommt zweimal dazu.
 */
export function rechneRestwegM(kontext: Kontext): number {
  const { zustand, strecke } = kontext;
  const bereit = naechsteAbfahrt(kontext);
  const zugM = rechneZuglaenge(zustand);
  let restM = (strecke.zielM || strecke.laengeM) - rechneAbfahrtM(kontext);
  for (let i = 0; i < strecke.wenden.length; i++) {
    const wende = strecke.wenden[i];
    if (wende.gefahren || wende === bereit || wende.prellbockM < zustand.streckePositionM) continue;
    const haltM = rechneHaltPositionM(wende.vonM, wende.bisM, zugM) - zugM / 2;
    restM += 2 * (Math.max(haltM, zustand.streckePositionM) - kehrpunktM(wende));
  }
  return restM;
}
