// Wie lange die Fahrt dauert, mit allen Halten.

import { listeZahnstangen } from "../../../lauf/strecke/fahrtprofil.ts";
import { fahreProbe } from "../../../lauf/strecke/fahrzeit.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import { haltePunkte, listeStillstaende } from "./halte.ts";
import { heisserAntrieb, imKleinstenGang, type Probezug, ziehendeLok } from "./probezug.ts";
import type { Pruefstand } from "./pruefung.ts";

/** Um so viel verrechnet sich die Probefahrt selten. */
const VIEL_LAENGER = 1.25;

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
    elektro: heisserAntrieb(zug),
  };
  const rest = start === "geplant" ? {} : { vonM: start.abM, bisM: strecke.zielM, startTempoMs: start.tempoMs };
  return yield* fahreProbe(ziehendeLok(zug), zug.daten, strecke, { ...plan, ...rest });
}

export interface Gangrat {
  /** Tempo des kleinsten Gangs */
  kmh: number;
  /** Fahrzeit darin */
  fahrzeitS: number;
}

/**
 * Im schnellen Gang heizt eine elektrische Lok am Berg und nach jedem Halt ihre Widerstände, und ist sie zu heiß, steht der
 * Zug. Null, wenn er trotzdem kaum später ankommt als im kleinsten.
 */
export function* findeBesserenGang(
  stand: Pick<Pruefstand, "fahrt" | "erwartet" | "talstuecke">,
  strecke: Strecke,
  fahrzeitS: number | null,
): Generator<void, Gangrat | null> {
  const { fahrt } = stand;
  const langsamer = imKleinstenGang(fahrt.zug);
  if (!langsamer) return null;
  const { kmh, zug } = langsamer;
  const darinS = yield* schaetzeFahrt({ ...stand, fahrt: { ...fahrt, zug } }, strecke);
  if (darinS === null || (fahrzeitS !== null && fahrzeitS <= VIEL_LAENGER * darinS)) return null;
  return { kmh, fahrzeitS: darinS };
}
