/*
 * Extends a general drawing pen with two abilities that station drawings need, stroked curves and
 * centred lettering. The result keeps all the given pen's members and returns SVG text like it, so
 * it can be passed wherever a plain pen is expected.
 */
import { maskiereText, formatiereZahl as zahl } from "../stift/svgtext.ts";
import type { Zeichenstift } from "../stift/typen.ts";
import { type Weg, zeichneKurve } from "../stift/weg.ts";
import { schriftbreite } from "./schrift.ts";

export const BAHNEISEN = "#34383a";
export const SPROSSENEISEN = "#3a3836";

/** So hoch sind die Großbuchstaben einer Schrift der Größe 1. */
const VERSALHOEHE = 0.7;

export interface Bahnhofsstift extends Zeichenstift {
  linie(kurve: Weg, farbe: string, dickeM: number): string;
  /** Mittig auf `x`, die Buchstaben stehen auf `y`. */
  text(text: string, x: number, y: number, hoehe: number, farbe: string, wahl?: { sperren?: number }): string;
}

export function neuerBahnhofsstift(stift: Zeichenstift): Bahnhofsstift {
  const { X, Y, px } = stift;
  return {
    ...stift,
    // Thin lines are held at a quarter of a drawing unit: with px(1) at 10, nothing gets thinner
    // than 0.025 m. A curve that yields no path draws nothing.
    linie: (kurve, farbe, dickeM) =>
      kurve(X, Y) ? zeichneKurve(stift, kurve, farbe, Math.max(dickeM, 0.25 / px(1)), true) : "",
    text(text, x, y, hoehe, farbe, { sperren = 0 } = {}) {
      // The height means capital letters, so the font size is larger: 0.7 m letters need size 1.
      // textLength then forces the computed width whichever font is installed.
      const schrift = `font-family="Georgia, 'Times New Roman', serif" font-size="${zahl(px(hoehe / VERSALHOEHE))}"`;
      const lauf = `text-anchor="middle" textLength="${zahl(px(schriftbreite(text, hoehe, sperren)))}"`;
      return `<text x="${X(x)}" y="${Y(y)}" ${schrift} ${lauf} fill="${farbe}">${maskiereText(text)}</text>`;
    },
  };
}
