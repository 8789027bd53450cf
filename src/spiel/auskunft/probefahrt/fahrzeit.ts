// Wie lange die Fahrt dauert, mit allen Halten.

import type { Talstueck } from "../../../lauf/bremse/talfahrt.ts";
import type { Pruefstrecke } from "../../../lauf/strecke/fahrtprofil.ts";
import { fahreProbe } from "../../../lauf/strecke/streckenpruefung.ts";
import type { Strecke, Streckensegment } from "../../../zug/strecke/strecke.ts";
import { haltePunkte } from "./halte.ts";
import type { Probefahrt } from "./probefahrt.ts";
import { ziehendeLok } from "./probezug.ts";

/** Wo er bergab langsamer bleibt, zählt für die Fahrzeit wie jede andere Langsamfahrstelle. */
function mitTalgrenzen(strecke: Strecke, talstuecke: readonly Talstueck[]): Pruefstrecke {
  const grenzen = talstuecke
    .filter(({ kmh }) => kmh > 0)
    .map(({ vonM, bisM, kmh }): Streckensegment => {
      return { type: "obstacle", start: vonM, end: bisM, params: { speed_limit_kmh: kmh } };
    });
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
  const strecke = mitTalgrenzen(ganze, talstuecke);
  const lok = ziehendeLok(zug);
  if (start === "geplant") return yield* fahreProbe(lok, zug.daten, strecke, zug.reiseKmh, halte);
  return yield* fahreProbe(lok, zug.daten, strecke, zug.reiseKmh, halte, start.abM, ganze.zielM, start.tempoMs);
}
