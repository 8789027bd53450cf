import { BAUM_PHAENOLOGIE } from "../../zeichnen/natur/baumarten/phaenologie.ts";

function laubVon({ austrieb, voll, fall, kahl }: typeof BAUM_PHAENOLOGIE.buche, tag: number): number {
  return Math.max(0, Math.min(1, (tag - austrieb) / (voll - austrieb), (kahl - tag) / (kahl - fall)));
}

/** Wie belaubt der Laubwald an diesem Tag ist, von 0 bis 1. */
export const laubAnteil = (tag: number): number =>
  (laubVon(BAUM_PHAENOLOGIE.buche, tag) + laubVon(BAUM_PHAENOLOGIE.eiche, tag)) / 2;
