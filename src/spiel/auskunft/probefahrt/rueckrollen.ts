// Bleibt der Zug stehen, wenn er am Berg warten muss? Rollte er zurück, führe er dasselbe Gleis als Gefälle hinab.

import { bremsenFehlen, haeltOhneDampf, sucheTalstuecke } from "../../../lauf/bremse/taltempo.ts";
import { holeSteigungsprofil, listeZahnstangen, type Pruefstrecke } from "../../../lauf/strecke/fahrtprofil.ts";
import { rampenAuf } from "../../../lauf/strecke/streckenpruefung.ts";
import type { Talbefund } from "../streckenurteil.ts";
import type { Reststrecke } from "./reststrecke.ts";
import { sageWasFehlt, type Talfrage } from "./talfrage.ts";

/** Kürzere Stücke liegen nie unter dem ganzen Zug. */
const STEIL_AUF_M = 100;

/** Die steilste Rampe, auf der ihn die Bremsen nach einem Halt nicht halten */
export function* findeRueckrollen(rest: Reststrecke, frage: Talfrage): Generator<void, Talbefund | null> {
  const { strecke, abM, bisM, bekannt } = rest;
  const { segmente, laengeM, richtungVorwaerts } = strecke;
  if (!bekannt || !richtungVorwaerts) return null;
  const zurueck: Pruefstrecke = { segmente, laengeM, zielM: 0, richtungVorwaerts: false };
  // Es genügt, dass sie ihn überhaupt halten: dieselbe Frage wie unterwegs auf einem Gefälle.
  const zug = { ...frage.zug, haltM: [], unterwegs: true };
  const stuecke = yield* sucheTalstuecke(frage.lok, zug, zurueck, frage.hoechstKmh);
  let steilste: Talbefund | null = null;
  let zahnstange: boolean | undefined;
  for (const rampe of rampenAuf(strecke, { abM, bisM })) {
    for (const stueck of stuecke) {
      const { vonM, bisM: endeM, kmh, promille } = stueck;
      if (kmh > 0 || laengeM - vonM <= rampe.vonM || laengeM - endeM >= rampe.bisM) continue;
      if (steilste && promille <= steilste.promille) continue;
      steilste = { kmh, promille, beiKm: rampe.vonM / 1000 };
      zahnstange = stueck.zahnstange;
    }
  }
  if (!steilste) return findeAbrutschen(rest, frage);
  return { ...steilste, fehlt: sageWasFehlt(frage, { promille: steilste.promille, zahnstange }) };
}

/** Das steilste Stück Zahnstange, hinauf oder hinab, auf dem er nur steht, solange die Lok Dampf hat */
function findeAbrutschen({ strecke, abM, bisM }: Reststrecke, { lok, zug }: Talfrage): Talbefund | null {
  let steilstes: Talbefund | null = null;
  for (const zahnstange of lok.zahnrad ? listeZahnstangen(strecke) : []) {
    for (const stueck of holeSteigungsprofil(strecke)) {
      const vonM = Math.max(stueck.vonM, zahnstange.vonM, abM);
      const promille = Math.abs(stueck.promille);
      if (Math.min(stueck.bisM, zahnstange.bisM, bisM) - vonM < STEIL_AUF_M) continue;
      if ((steilstes && promille <= steilstes.promille) || haeltOhneDampf(lok, zug, promille)) continue;
      steilstes = { kmh: 0, promille, beiKm: vonM / 1000, nurMitDampf: true };
    }
  }
  return steilstes && { ...steilstes, fehlt: bremsenFehlen(lok, zug, steilstes, true) };
}
