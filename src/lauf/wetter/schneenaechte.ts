// Jede Nacht verweht neu. Was in Nächten geschah, in denen das Spiel zu war, wird nachgeholt.
import { kalenderVon, rechneNaechstenTag, rechneTagesanfang, tagesanfangMs } from "../../zug/grund/kalender.ts";
import { naechsteAufgabe, type Pause, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { beginnDesTagsVor, rechneSchneenacht, sammleWehenStellen } from "./schnee.ts";
import { findeWehenAmZug } from "./wehenAmZug.ts";
import { bereiteStationstagVor, holeStationsWetter } from "./wetterstationen.ts";

const NAECHTE_MAX = 30;

/** Tagesanfänge, deren Nacht noch nicht gerechnet ist, die älteste zuerst. */
export function listeOffeneNaechte(zustand: Pick<Spielzustand, "wehenNachtMs">, jetztMs: number): number[] {
  const heute = rechneTagesanfang(jetztMs);
  const { jahr, monat, tag } = kalenderVon(heute);
  const naechte: number[] = [];
  let nacht = Math.max(zustand.wehenNachtMs ?? 0, tagesanfangMs(jahr, monat, tag - NAECHTE_MAX));
  while (nacht < heute) {
    nacht = rechneNaechstenTag(nacht);
    naechte.push(nacht);
  }
  return naechte;
}

/**
 * Holt alle offenen Nächte nach; wahr, wenn es welche gab. Das Wetter dafür entsteht in Scheiben, zuerst das des
 * laufenden Tages, das die Vorschau auf die kommende Nacht braucht.
 */
export async function holeSchneenaechteNach(
  zustand: Spielzustand,
  strecke: Strecke,
  jetztMs: number = Date.now(),
  pause: Pause = naechsteAufgabe,
): Promise<boolean> {
  await rechneInScheiben(sammleWehenStellen(), pause);
  await pause();
  await bereiteStationstagVor(beginnDesTagsVor(rechneNaechstenTag(jetztMs)), pause);
  const naechte = listeOffeneNaechte(zustand, jetztMs);
  for (const tagMs of naechte) {
    await bereiteStationstagVor(beginnDesTagsVor(tagMs), pause);
    const ausgenommen = findeWehenAmZug(zustand, strecke);
    await rechneInScheiben(rechneSchneenacht(zustand, tagMs, holeStationsWetter, ausgenommen), pause);
    await pause();
  }
  return naechte.length > 0;
}
