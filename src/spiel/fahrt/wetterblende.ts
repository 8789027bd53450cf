// Zwischen zwei Stundenwerten geht das Wetter fließend über: Wolken ziehen auf, bevor es regnet, und bleiben danach.

import type { Wetter } from "../../lauf/wetter/wetter.ts";
import { mische } from "../../lauf/wetter/wetterrauschen.ts";
import { drehungZu, imKreis } from "../../zug/grund/kreis.ts";

/**
 * Exactly this amount still counts as dry.
 */
const REGEN_AB_MMH = 0.05;

const regnet = (wetter: Wetter): boolean => wetter.niederschlagMmH > REGEN_AB_MMH;
/**
 * Reaches 1 at 0.625 and stays there; spaet is its mirror image, 0 up to 0.375 and 1 at the end.
 */
const frueh = (x: number): number => Math.min(1, 1.6 * x);
const spaet = (x: number): number => Math.max(0, 1.6 * (x - 0.375));

function mischeRichtung(vonGrad: number, nachGrad: number, anteil: number): number {
  // From 350 to 10 the turn is +20, so half way gives 360, which imKreis brings back to 0.
  return imKreis(vonGrad + drehungZu(vonGrad, nachGrad) * anteil);
}

export function blendeWetterwerte(a: Wetter, b: Wetter, anteil: number): Wetter {
  const vorher = regnet(a);
  const nachher = regnet(b);
  const hoertAuf = vorher && !nachher;
  const beginnt = !vorher && nachher;
  // Rain and clouds swap curves, so rain falls only under cloud. If it rains in both hours or in
  // neither, both run evenly.
  const regen = hoertAuf ? frueh(anteil) : beginnt ? spaet(anteil) : anteil;
  const wolken = hoertAuf ? spaet(anteil) : beginnt ? frueh(anteil) : anteil;
  // Stopping rain keeps its kind to the end and beginning rain has the new one from the start;
  // only between two wet hours does it switch half way.
  const vonA = vorher && (!nachher || anteil < 0.5);
  const windKmh = mische(a.windKmh, b.windKmh, anteil);
  // These cannot be mixed, so they jump at the half.
  const { lage, hochnebel } = anteil < 0.5 ? a : b;
  return {
    temperaturC: mische(a.temperaturC, b.temperaturC, anteil),
    bewoelkung: mische(a.bewoelkung, b.bewoelkung, wolken),
    windKmh,
    windRichtungGrad: mischeRichtung(a.windRichtungGrad, b.windRichtungGrad, anteil),
    boeenKmh: Math.max(windKmh, mische(a.boeenKmh, b.boeenKmh, anteil)),
    niederschlagMmH: mische(a.niederschlagMmH, b.niederschlagMmH, regen),
    niederschlagsart: vonA ? a.niederschlagsart : b.niederschlagsart,
    gewitter: mische(a.gewitter, b.gewitter, regen),
    nebel: mische(a.nebel, b.nebel, anteil),
    feuchte: mische(a.feuchte, b.feuchte, anteil),
    quelle: b.quelle,
    lage,
    ...(hochnebel && { hochnebel }),
  };
}
