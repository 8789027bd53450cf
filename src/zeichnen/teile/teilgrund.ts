import type { Baustoff } from "../haus/baustoff.ts";
import type { Baupalette, Farbe } from "../haus/palette.ts";
import type { Vieleck, Zeichenstift } from "../stift/typen.ts";
import type { Formteil, Teil, Teilart } from "./teilangaben.ts";

/** Was jeder Zeichner eines Sonderteils zur Hand hat. */
export interface Teilgrund {
  links: number;
  mitte: number;
  rechts: number;
  palette: Baupalette;
  licht: string;
  ton(farbe: Farbe): string;
  wand(stoff: Baustoff | undefined, umriss: Vieleck): string;
  /** Zeichnet ein Teil, das in diesem steht und sich nach ihm richtet. */
  darin(teil: Formteil): string;
}

export type Teilzeichner<Arten extends Teilart> = {
  [Art in Arten]: (stift: Zeichenstift, teil: Teil<Art>, grund: Teilgrund) => string;
};
