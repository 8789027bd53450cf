// Der Stift der Stadthäuser misst in Metern, u von links und v vom Boden, und lässt in keiner Größe etwas weg.

import { formatiereZahl as zahl } from "../../zeichnen/stift/svgtext.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Achse, Bauzeichner, Linie, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { STADT_KONTUR } from "./farben.ts";

/**
 * An outline in metres that becomes path data once a pen hands it its axes: X and Y for positions,
 * L for lengths. Shapes can thus be built without knowing scale or place.
 */
export type Umriss = (X: Achse, Y: Achse, L: Achse) => string;
/** Umrisse einer Farbe; sie werden als ein Pfad geschrieben. */
export type Formlage = readonly Umriss[];
export type Strichbuendel = readonly Linie[];

/**
 * The drawing methods return finished SVG text and keep nothing, so the order in which the caller
 * joins the strings decides what covers what.
 */
export interface Stadtstift {
  /** Nennbreite in Metern. */
  W: number;
  /** Farbe jeder Scheibe. */
  licht: string;
  eck(punkte: Vieleck, fuellung: string, rand?: boolean): string;
  kasten(u: number, v: number, w: number, h: number, fuellung: string, rand?: boolean): string;
  kreis(u: number, v: number, r: number, fuellung: string, rand?: boolean): string;
  pfad(umriss: Umriss, fuellung: string, rand?: boolean): string;
  lage(umrisse: Formlage, fuellung: string, rand?: boolean): string;
  strich(u0: number, v0: number, u1: number, v1: number, farbe: string, faktor?: number): string;
  striche(buendel: Strichbuendel, farbe: string, faktor?: number): string;
}

const UMRISS_M = 0.045;

function neuerStadtstift(x: number, boden: number, breitePx: number, W: number, licht: string): Stadtstift {
  // Pixels per metre. For 140 px and W = 14 it is 10; with boden = 200, a height of v = 3 becomes
  // y = 170, because SVG counts y downwards.
  const k = breitePx / W;
  const X: Achse = (u) => zahl(x + u * k);
  const Y: Achse = (v) => zahl(boden - v * k);
  const L: Achse = (meter) => zahl(meter * k);
  // The minimum of 0.2 px applies before the factor: at k = 2 the width 0.09 is raised to 0.2, and
  // a factor of 0.6 then makes it 0.12.
  const zug = (farbe: string, faktor = 1) =>
    `stroke="${farbe}" stroke-width="${zahl(Math.max(0.2, UMRISS_M * k) * faktor)}"`;
  const kontur = `${zug(STADT_KONTUR)} stroke-linejoin="round"`;
  // An omitted rand arrives here as undefined and takes the default, so the contour disappears
  // only on an explicit false.
  const schluss = (fuellung: string, rand = true) => `fill="${fuellung}" ${rand ? kontur : ""}/>`;

  function lage(umrisse: Formlage, fuellung: string, rand?: boolean): string {
    const daten = je(umrisse, (umriss) => umriss(X, Y, L));
    // Without path data no element is written, for instance when a rechteck has no width and
    // yields an empty string.
    return daten && `<path d="${daten}" ${schluss(fuellung, rand)}`;
  }

  return {
    W,
    licht,
    lage,
    pfad: (umriss, fuellung, rand) => lage([umriss], fuellung, rand),
    eck: (punkte, fuellung, rand) =>
      `<polygon points="${punkte.map(([u, v]) => `${X(u)},${Y(v)}`).join(" ")}" ${schluss(fuellung, rand)}`,
    // A box is given by its lower left corner, while rect wants the upper left one, hence v + h.
    kasten: (u, v, w, h, fuellung, rand) =>
      `<rect x="${X(u)}" y="${Y(v + h)}" width="${L(w)}" height="${L(h)}" ${schluss(fuellung, rand)}`,
    kreis: (u, v, r, fuellung, rand) => `<circle cx="${X(u)}" cy="${Y(v)}" r="${L(r)}" ${schluss(fuellung, rand)}`,
    strich: (u0, v0, u1, v1, farbe, faktor) =>
      `<line x1="${X(u0)}" y1="${Y(v0)}" x2="${X(u1)}" y2="${Y(v1)}" ${zug(farbe, faktor)}/>`,
    striche(buendel, farbe, faktor) {
      const daten = je(buendel, ([u0, v0, u1, v1]) => `M${X(u0)} ${Y(v0)}L${X(u1)} ${Y(v1)}`);
      return daten && `<path d="${daten}" fill="none" ${zug(farbe, faktor)}/>`;
    },
  };
}

/** Macht aus einem Aufriss von `W` Metern Breite einen Zeichner des Katalogs. */
export function stadtzeichner(
  klasse: string,
  W: number,
  aufriss: (s: Stadtstift, zufall: Zufall) => string,
): Bauzeichner {
  return (x, boden, breitePx, licht, zufall) =>
    `<g class="${klasse}">${aufriss(neuerStadtstift(x, boden, breitePx, W, licht), zufall)}</g>`;
}
