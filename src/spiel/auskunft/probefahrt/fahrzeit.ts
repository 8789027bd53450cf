// Wie lange die Fahrt dauert, mit allen Halten.

import type { Talstueck } from "../../../lauf/bremse/talfahrt.ts";
import type { Pruefstrecke } from "../../../lauf/strecke/fahrtprofil.ts";
import { fahreProbe } from "../../../lauf/strecke/streckenpruefung.ts";
import type { Strecke, Streckensegment } from "../../../zug/strecke/strecke.ts";
import { haltePunkte } from "./halte.ts";
import type { Probefahrt } from "./probefahrt.ts";
import { ziehendeLok } from "./probezug.ts";

const alsGrenze = (start: number, end: number, kmh: number): Streckensegment => {
  return { type: "obstacle", start, end, params: { speed_limit_kmh: kmh } };
};

/** Wo er bergab oder auf der Zahnstange langsamer bleibt, zählt wie jede andere Langsamfahrstelle. */
function mitGrenzen(strecke: Strecke, talstuecke: readonly Talstueck[], stangenKmh?: number): Pruefstrecke {
  const grenzen = talstuecke.filter(({ kmh }) => kmh > 0).map(({ vonM, bisM, kmh }) => alsGrenze(vonM, bisM, kmh));
  if (stangenKmh !== undefined) {
    for (const { type, start, end } of strecke.segmente) {
      if (type === "zahnstange") grenzen.push(alsGrenze(start, end, stangenKmh));
    }
  }
  if (grenzen.length === 0 || !strecke.richtungVorwaerts) return strecke;
  const { laengeM, zielM, richtungVorwaerts, segmente } = strecke;
  return { laengeM, zielM, richtungVorwaerts, segmente: [...segmente, ...grenzen] };
}

/** Sekunden für die ganze Strecke, unterwegs aus dem jetzigen Tempo bis zu seinem Halt; null, wenn er stecken bleibt. */
export function* schaetzeFahrt(
  { zug, start }: Probefahrt,
  ganze: Strecke,
  talstuecke: readonly Talstueck[],
): Generator<void, number | null> {
  const halte = haltePunkte(zug, ganze);
  const strecke = mitGrenzen(ganze, talstuecke, zug.stangenKmh);
  const lok = ziehendeLok(zug);
  if (start === "geplant") return yield* fahreProbe(lok, zug.daten, strecke, zug.reiseKmh, halte);
  return yield* fahreProbe(lok, zug.daten, strecke, zug.reiseKmh, halte, start.abM, ganze.zielM, start.tempoMs);
}
