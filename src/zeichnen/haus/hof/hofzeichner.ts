import { neuerMeterstift } from "../../stift/meterstift.ts";
import type { Bauzeichner, Zeichenstift, Zufall } from "../../stift/typen.ts";

/** SVG-Text in der Folge, in der gemalt wird; was ein Haus nicht hat, steht als `false` oder `undefined` da. */
export type Malschicht = string | false | undefined | readonly Malschicht[];

export function fuegeSchichten(schicht: Malschicht): string {
  if (!schicht) return "";
  return typeof schicht === "string" ? schicht : schicht.map(fuegeSchichten).join("");
}

/** Ein Zeichner, der `breiteM` Meter auf die Bildbreite legt und seine Schichten in eine Gruppe fasst. */
export function hofzeichner(
  klasse: string,
  breiteM: number,
  male: (s: Zeichenstift, licht: string, zufall: Zufall) => Malschicht,
): Bauzeichner {
  return (x, boden, breitePx, licht, zufall) =>
    `<g class="${klasse}">${fuegeSchichten(male(neuerMeterstift(x, boden, breitePx, breiteM), licht, zufall))}</g>`;
}
