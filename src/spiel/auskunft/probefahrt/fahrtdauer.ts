// Wie lange die Fahrt dauert, mit allen Halten.

import { listeZahnstangen } from "../../../lauf/strecke/fahrtprofil.ts";
import { fahreProbe } from "../../../lauf/strecke/fahrzeit.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import { haltePunkte, listeStillstaende } from "./halte.ts";
import { type Probezug, ziehendeLok } from "./probezug.ts";
import type { Pruefstand } from "./pruefung.ts";

/** Auf der Zahnstange bleibt er langsamer, bis der ganze Zug sie hinter sich hat. */
function stangenstuecke({ stangenKmh: kmh, daten }: Probezug, strecke: Strecke) {
  if (kmh === undefined) return [];
  return listeZahnstangen(strecke).map(({ vonM, bisM }) => ({ vonM, bisM: bisM + (daten.laengeM ?? 0), kmh }));
}

/** Sekunden für die ganze Strecke, unterwegs aus dem jetzigen Tempo bis zu seinem Halt; null, wenn er stecken bleibt. */
export function* schaetzeFahrt(
  { fahrt, erwartet, talstuecke }: Pick<Pruefstand, "fahrt" | "erwartet" | "talstuecke">,
  strecke: Strecke,
): Generator<void, number | null> {
  const { zug, start } = fahrt;
  const plan = {
    hoechstKmh: zug.reiseKmh,
    haltePunkte: haltePunkte(zug, strecke),
    wendenM: listeStillstaende({ ...zug, halte: "keine" }, strecke),
    langsam: [...talstuecke.filter(({ kmh }) => kmh > 0), ...stangenstuecke(zug, strecke)],
    bremsHaftung: erwartet.bremsen,
    fahrer: zug.fahrer,
  };
  const rest = start === "geplant" ? {} : { vonM: start.abM, bisM: strecke.zielM, startTempoMs: start.tempoMs };
  return yield* fahreProbe(ziehendeLok(zug), zug.daten, strecke, { ...plan, ...rest });
}
