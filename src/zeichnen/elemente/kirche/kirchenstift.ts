/*
 * Adapts the unit pen, whose measure is the full drawing width, to metres. Both axes are divided
 * by `B`, so proportions hold, and mirroring happens only in `u`. Line paths and rings bypass the
 * unit pen and write SVG themselves.
 */
import { neuerEinheitsstift } from "../../stift/einheitsstift.ts";
import { formatiereZahl } from "../../stift/svgtext.ts";
import type { Achse, Grundstift } from "../../stift/typen.ts";
import type { Weg } from "../../stift/weg.ts";
import type { Pfadbauer } from "../massstab.ts";

/** Misst in Metern und lässt sich spiegeln; was zu klein ist, lässt der Einheitsstift darunter weg. */
export interface Kirchenstift extends Grundstift {
  /** Breite in Metern. */
  B: number;
  /** Macht aus einer Länge den Text in Pixeln. */
  R: Achse;
  pfad(baue: Pfadbauer, fuellung: string, rand?: boolean): string;
}

export function neuerKirchenstift(
  x0: number,
  boden: number,
  breitePx: number,
  B: number,
  spiegeln = false,
): Kirchenstift {
  const einheit = neuerEinheitsstift(x0, boden, breitePx);
  // Mirroring turns a box's right edge into its left one, so boxes must pass their width while
  // points leave it at 0. With `B` 20, `x` 3 and `w` 4 the result is 0.65 mirrored and 0.15
  // otherwise.
  const u = (x: number, w = 0) => (spiegeln ? B - x - w : x) / B;
  const X: Achse = (x) => einheit.X(u(x));
  const Y: Achse = (y) => einheit.Y(y / B);
  const R: Achse = (laenge) => formatiereZahl((laenge / B) * breitePx);
  return {
    B,
    X,
    Y,
    R,
    eck: (punkte, fuellung, rand) =>
      einheit.eck(
        punkte.map(([x, y]) => [u(x), y / B]),
        fuellung,
        rand,
      ),
    kasten: (x, y, w, h, fuellung, rand) => einheit.kasten(u(x, w), y / B, w / B, h / B, fuellung, rand),
    // The unit pen's own axes are ignored; `baue` gets the metre ones and so is mirrored too.
    pfad: (baue, fuellung, rand) => einheit.pfad(() => baue(X, Y, R), fuellung, rand),
    // `gewicht` passes through unscaled, unlike the metre widths of `zeichneLinienpfad`.
    strich: (x1, y1, x2, y2, farbe, gewicht) => einheit.strich(u(x1), y1 / B, u(x2), y2 / B, farbe, gewicht),
    bogen: (x, y, w, h, fuellung, rand) => einheit.bogen(u(x, w), y / B, w / B, h / B, fuellung, rand),
    kreis: (cx, cy, r, fuellung, rand) => einheit.kreis(u(cx), cy / B, r / B, fuellung, rand),
  };
}

export function zeichneLinienpfad(s: Kirchenstift, baue: Weg, farbe: string, dickeM = 0.07): string {
  // Nothing is left out for being small here, since the unit pen is not involved.
  return `<path d="${baue(s.X, s.Y)}" fill="none" stroke="${farbe}" stroke-width="${s.R(dickeM)}"/>`;
}

export function zeichneRing(s: Kirchenstift, x: number, y: number, r: number, farbe: string, dickeM = 0.1): string {
  return `<circle cx="${s.X(x)}" cy="${s.Y(y)}" r="${s.R(r)}" fill="none" stroke="${farbe}" stroke-width="${s.R(dickeM)}"/>`;
}
