/*
 * Sorts wall fields into closed and open boards, gathers their lines first and then draws each
 * group in bundles. Shadows go down before the light edges, which are the same lines moved
 * slightly to the right.
 */
import { schritte } from "../../stift/teilung.ts";
import type { Linie, Zeichenstift, Zufall } from "../../stift/typen.ts";
import { senkrechte } from "../../stift/weg.ts";

export type Wandfeld = readonly [x0: number, x1: number, y0: number, y1: number];

const versetzt = (linien: Linie[], um: number) => linien.map(([x1, y1, x2, y2]): Linie => [x1 + um, y1, x2 + um, y2]);

/** Die drehbaren Bretter eines Tabakschopfs; bei "teils" entscheidet je Feld ein Zug aus dem Zufall. */
export function zeichneLuftbretter(
  stift: Zeichenstift,
  felder: readonly Wandfeld[],
  art: "zu" | "offen" | "teils",
  zufall: Zufall,
): string {
  const fugen: Linie[] = [];
  const spalten: Linie[] = [];
  for (const [x0, x1, y0, y1] of felder) {
    const bretter = schritte(x0 + 0.24, x1 - 0.08, 0.24);
    // Only "teils" calls `zufall`, once per field; the other two kinds leave the random sequence
    // untouched, so whatever draws from it afterwards keeps its values.
    if (art === "offen" || (art === "teils" && zufall() < 0.5))
      spalten.push(...senkrechte(bretter, y0 + 0.06, y1 - 0.06));
    else fugen.push(...senkrechte(bretter, y0, y1));
  }
  return (
    stift.buendel(fugen, "#00000055", 0.045) +
    stift.buendel(versetzt(fugen, 0.045), "#ffffff1c", 0.03) +
    stift.buendel(spalten, "#2a2016", 0.12) +
    stift.buendel(spalten, "#8a6a34", 0.07, { strich: [0.7, 0.14] }) +
    stift.buendel(versetzt(spalten, 0.08), "#ffffff2e", 0.04)
  );
}
