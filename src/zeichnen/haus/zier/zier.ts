/*
 * Picks the drawer for a decoration by its art and calls it with a house context derived from the
 * part, where links and rechts are its outer edges and ton resolves colours through the palette.
 */
import type { Zeichenstift } from "../../stift/typen.ts";
import type { Hausteil, Zierart, Zierteil } from "../hausangaben.ts";
import { type Baupalette, type Farbe, farbeAus } from "../palette.ts";
import { AUFBAUTEN } from "./aufbauten.ts";
import { BEIWERK } from "./beiwerk.ts";
import { GAENGE } from "./gaenge.ts";
import { GLIEDERUNG } from "./gliederung.ts";
import type { Zierzeichner } from "./ziergrund.ts";

/**
 * On equal keys the later table would win.
 */
const ZIER: Zierzeichner<Zierart> = { ...GLIEDERUNG, ...GAENGE, ...AUFBAUTEN, ...BEIWERK };

export function zeichneZier<Art extends Zierart>(
  stift: Zeichenstift,
  teil: Hausteil,
  zier: Zierteil<Art>,
  palette: Baupalette,
  glas: string,
  traufe: number,
): string {
  const ton = (farbe: Farbe) => farbeAus(palette, farbe);
  return ZIER[zier.art](stift, zier, { teil, links: teil.u, rechts: teil.u + teil.w, traufe, palette, glas, ton });
}
