// Wo der Zug auf der Probefahrt hält.

import { rechneHaltPositionM } from "../../../lauf/lokfuehrer/haltplan.ts";
import { rechneHaltplatzM } from "../../../lauf/strecke/haltplatz.ts";
import { type Bahnhofssegment, holeStreckenlisten } from "../../../lauf/strecke/streckenlisten.ts";
import { bahnhofSchluesselVon } from "../../../zug/netz/orte.ts";
import { bahnhoefe } from "../../../zug/netz/schluessel.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import type { Probezug } from "./probezug.ts";
import type { Reststrecke } from "./reststrecke.ts";

/** Die Bahnsteige unterwegs, an denen er für Reisende hält. */
function bahnsteigeFuerReisende({ halte }: Pick<Probezug, "halte">, strecke: Strecke): Bahnhofssegment[] {
  if (halte === "keine") return [];
  return holeStreckenlisten(strecke).bahnhoefe.filter(({ name }) => {
    if (name === strecke.startBahnhof || name === strecke.zielBahnhof) return false;
    return halte === "alle" || bahnhoefe[bahnhofSchluesselVon(name)]?.art === "gross";
  });
}

/** Die Mitte jedes Bahnsteigs, an dem er für Reisende hält */
export function haltePunkte(zug: Pick<Probezug, "halte">, strecke: Strecke): number[] {
  return bahnsteigeFuerReisende(zug, strecke).map(({ start, end }) => {
    const mitteM = (start + end) / 2;
    return strecke.richtungVorwaerts ? mitteM : strecke.laengeM - mitteM;
  });
}

/** Wo die Spitze unterwegs zum Stehen kommt: an Bahnsteigen für Reisende und an jeder Wende, die noch vor ihm liegt. */
export function listeStillstaende({ halte, daten }: Probezug, strecke: Strecke): number[] {
  const wenden = strecke.wenden
    .filter(({ gefahren }) => !gefahren)
    .map(({ vonM, bisM }) => ({ start: vonM, end: bisM }));
  return [...bahnsteigeFuerReisende({ halte }, strecke), ...wenden]
    .map(({ start, end }) => rechneHaltPositionM(start, end, daten.laengeM ?? 0))
    .sort((a, b) => a - b);
}

/**
 * So weit fährt die Spitze am Ziel. Mit dem Zahnrad zählt das genau: Dort beginnt der nächste Hang oft schon am Bahnsteig,
 * und hinauf muss der Zug ihn nicht.
 */
export function findeFahrtendeM(
  { lok, daten }: Pick<Probezug, "lok" | "daten">,
  { strecke, bisM }: Reststrecke,
): number {
  if (!lok.zahnrad || !Number.isFinite(bisM)) return bisM;
  const ziel = holeStreckenlisten(strecke).bahnhoefe.findLast(({ name }) => name === strecke.zielBahnhof);
  return ziel ? rechneHaltplatzM(strecke, ziel.start, ziel.end, daten.laengeM ?? 0) : bisM;
}
