/*
 * Sets the contract between the decoration drawers and their caller: a table with one function per
 * art, which takes that art's own fields and returns a string.
 */
import type { Zeichenstift } from "../../stift/typen.ts";
import type { Hausteil, Zierangaben, Zierart } from "../hausangaben.ts";
import type { Baupalette, Farbe } from "../palette.ts";

/** Das Haus, an dem eine Zier sitzt. */
interface Ziergrund {
  teil: Hausteil;
  links: number;
  rechts: number;
  traufe: number;
  palette: Baupalette;
  glas: string;
  ton(farbe: Farbe): string;
}

export type Zierzeichner<Arten extends Zierart> = {
  [Art in Arten]: (stift: Zeichenstift, zier: Zierangaben[Art], haus: Ziergrund) => string;
};
