// Vor einem Prellbock zählt die Spitze des Zuges und nicht seine Mitte: Manches Gleis ist im Bild kürzer als im Spiel, und
// ein langer Zug ragte sonst darüber hinaus.
import { glatt } from "../../welt/glatt.ts";
import type { Weltmodell } from "../../welt/weltmodell.ts";
import { endetGleisIn } from "../../zug/strecke/gleisende.ts";

/** So weit vorher beginnt er, anders zu zählen. */
const AB_M = 300;

/** Wo auf der gezeichneten Linie das Gleis endet, auch unterwegs an einer Wende. */
export function gleisendenAuf({ KETTE, S0, S1, WENDEN }: Pick<Weltmodell, "KETTE" | "S0" | "S1" | "WENDEN">): number[] {
  return [
    ...(endetGleisIn(KETTE[0]) ? [S0] : []),
    ...WENDEN.flatMap(({ vorS, nachS, weitM }) => (weitM === 0 ? [vorS, nachS] : [])),
    ...(endetGleisIn(KETTE[KETTE.length - 1]) ? [S1] : []),
  ];
}

/** `massstab`: Meter im Bild je Meter im Spiel. */
export function rueckeVomPrellbock(s: number, halbM: number, massstab: number, enden: readonly number[]): number {
  let hier = s;
  for (const ende of enden) {
    const nah = 1 - glatt(0, AB_M, Math.abs(s - ende) - halbM);
    hier += Math.sign(s - ende) * nah * (1 - massstab) * halbM;
  }
  return hier;
}
