// Achsen und Pufferbohlen stehen im Modell dort, wo die Seitenansicht sie zeichnet.
import { LOKZEICHNUNGEN } from "../../../src/zeichnen/lok/modelle/lokzeichnungen.ts";
import { TENDERZEICHNUNGEN } from "../../../src/zeichnen/lok/tender/tendertabelle.ts";
import type { Achse } from "../baukasten/satz.ts";

/**
 * Ten drawing units make one metre.
 */
export const meter = (einheiten: number) => einheiten / 10;

/**
 * Doubling after rounding keeps the count even: 0.55 gives 5.775, then 6, then 12.
 */
const speichenFuer = (r: number) => 2 * Math.round(r * 10.5);

export function achsenVon(id: string): Achse[] {
  const { raeder, drehgestell } = LOKZEICHNUNGEN[id];
  // Compares raw drawing units, so it has to see x before `meter` converts it.
  const imGestell = (x: number) => drehgestell?.achsen.includes(x);
  // `toSorted` copies, which leaves the shared drawing table in its own order.
  return raeder
    .toSorted((a, b) => a.x - b.x)
    .map(({ x, r, art }) => ({
      x: meter(x),
      r: meter(r),
      speichen: Math.max(8, speichenFuer(meter(r))),
      art,
      gestell: imGestell(x) ? 1 : undefined,
      bremse: art === "treib" ? [1] : undefined,
    }));
}

export function bohlenVon(id: string): [vorn: number, hinten: number] {
  const { vorn, hinten } = LOKZEICHNUNGEN[id].bohle;
  return [meter(vorn), meter(hinten)];
}

/** Vier Achsen laufen in zwei Drehgestellen. */
export function tenderachsenVon(id: string): Achse[] {
  const { achsen, r } = TENDERZEICHNUNGEN[LOKZEICHNUNGEN[id].tenderBau!];
  // Axle indices 0 and 1 go to bogie 1, 2 and 3 to bogie 2. Only the outermost axles get a brake
  // block, each on its inner side.
  return achsen.map((x, nr) => ({
    x: meter(x),
    r: meter(r),
    speichen: 10,
    art: "lauf",
    gestell: achsen.length === 4 ? 1 + Math.floor(nr / 2) : undefined,
    bremse: nr === 0 || nr === achsen.length - 1 ? [nr ? -1 : 1] : undefined,
  }));
}
