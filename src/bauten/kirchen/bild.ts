import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";

/** Die Teile von hinten nach vorn. */
export function kirchenbild(...teile: Bildteil[]): string {
  return `<g class="kirchenbau">${reihe(...teile)}</g>`;
}
