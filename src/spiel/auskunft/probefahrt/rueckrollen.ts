// Bleibt der Zug stehen, wenn er am Berg warten muss? Rollte er zurück, führe er dasselbe Gleis als Gefälle hinab.

import {
  haeltOhneDampf,
  haeltVielleicht,
  sucheTalstuecke,
  sucheWasFehlt,
  type Talstueck,
  type Talzug,
  type Zugprobe,
} from "../../../lauf/bremse/taltempo.ts";
import { holeSteigungsprofil, listeZahnstangen, type Pruefstrecke } from "../../../lauf/strecke/fahrtprofil.ts";
import { rampenAuf } from "../../../lauf/strecke/streckenpruefung.ts";
import type { Talbefund } from "../streckenurteil.ts";
import type { Reststrecke } from "./reststrecke.ts";
import type { Talfrage } from "./talfrage.ts";

/** Kürzere Stücke liegen nie unter dem ganzen Zug. */
const STEIL_AUF_M = 100;

/** Die steilste Rampe, auf der ihn die Bremsen nach einem Halt nicht halten */
export function* findeRueckrollen(
  rest: Reststrecke,
  frage: Talfrage,
  zieht: Zugprobe,
): Generator<void, Talbefund | null> {
  const { strecke, abM, bisM, bekannt } = rest;
  const { segmente, laengeM, richtungVorwaerts } = strecke;
  if (!bekannt || !richtungVorwaerts) return null;
  const zurueck: Pruefstrecke = { segmente, laengeM, zielM: 0, richtungVorwaerts: false };
  const rampen = rampenAuf(strecke, { abM, bisM });
  const { lok, hoechstKmh, platz } = frage;
  const suche = function* (zug: Talzug): Generator<void, (Talbefund & Pick<Talstueck, "zahnstange">) | null> {
    const stuecke = yield* sucheTalstuecke(lok, zug, zurueck, hoechstKmh);
    let steilste: (Talbefund & Pick<Talstueck, "zahnstange">) | null = null;
    for (const rampe of rampen) {
      for (const { vonM, bisM: endeM, kmh, promille, zahnstange } of stuecke) {
        if (kmh > 0 || laengeM - vonM <= rampe.vonM || laengeM - endeM >= rampe.bisM) continue;
        if (steilste && promille <= steilste.promille) continue;
        steilste = { kmh, promille, beiKm: rampe.vonM / 1000, zahnstange };
      }
    }
    return steilste;
  };
  // Es genügt, dass sie ihn überhaupt halten: dieselbe Frage wie unterwegs auf einem Gefälle.
  const zug = { ...frage.zug, haltM: [], unterwegs: true };
  const gefunden = yield* suche(zug);
  if (!gefunden) return yield* findeAbrutschen(rest, frage, zieht);
  const { zahnstange, ...steilste } = gefunden;
  const haeltHier = (mit: Talzug) => haeltVielleicht(lok, mit, gefunden);
  const fehlt = yield* sucheWasFehlt({ ...zug, vonHand: false }, platz, haeltHier, zieht, function* (mit) {
    return (yield* suche(mit)) === null;
  });
  return { ...steilste, fehlt };
}

/** Das steilste Stück Zahnstange, hinauf oder hinab, auf dem er nur steht, solange die Lok Dampf hat */
function* findeAbrutschen(
  { strecke, abM, bisM }: Reststrecke,
  { lok, zug, platz }: Talfrage,
  zieht: Zugprobe,
): Generator<void, Talbefund | null> {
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
  if (!steilstes) return null;
  const { promille } = steilstes;
  const fehlt = yield* sucheWasFehlt(zug, platz, (mit) => haeltOhneDampf(lok, mit, promille), zieht);
  return { ...steilstes, fehlt };
}
