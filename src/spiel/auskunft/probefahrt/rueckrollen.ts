// Bleibt der Zug stehen, wenn er am Berg warten muss? Rollte er zurück, führe er dasselbe Gleis als Gefälle hinab.

import { sucheTalstuecke } from "../../../lauf/bremse/talfahrt.ts";
import type { Pruefstrecke } from "../../../lauf/strecke/fahrtprofil.ts";
import { rampenAuf } from "../../../lauf/strecke/streckenpruefung.ts";
import type { Talbefund } from "../streckenurteil.ts";
import type { Reststrecke } from "./reststrecke.ts";
import { sageWasFehlt, type Talfrage } from "./talfahrt.ts";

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
  for (const rampe of rampenAuf(strecke, { abM, bisM })) {
    for (const { vonM, bisM: endeM, kmh, promille } of stuecke) {
      if (kmh > 0 || laengeM - vonM <= rampe.vonM || laengeM - endeM >= rampe.bisM) continue;
      if (!steilste || promille > steilste.promille) steilste = { kmh, promille, beiKm: rampe.vonM / 1000 };
    }
  }
  return steilste && { ...steilste, fehlt: sageWasFehlt(frage, steilste) };
}
