// Figuren entstehen gleich in Pixeln, y nach unten, jede Zahl mit zwei Stellen.

import { fest, formatiereFest } from "../natur/pinsel/festzahl.ts";
import { dunkler } from "../stift/farbe.ts";
import { UMRISSFARBE } from "../stift/kern.ts";
import type { Vieleck } from "../stift/typen.ts";
import { ringweg, type Weg } from "../stift/weg.ts";

/**
 * mensch.ts writes its mirror offset with this, so it has the same number format as the figure
 * inside.
 */
export { formatiereFest as figurZahl };

export const HAUTFARBEN = ["#e8c4a4", "#dcb08e", "#c89a78"];
export const HAARFARBEN = ["#3a2a1e", "#6a4a2e", "#8a6a44", "#2a2420", "#a8a094"];

const figurStrich = (breite: number, farbe = UMRISSFARBE) =>
  fest`stroke="${farbe}" stroke-width="${breite}" stroke-linejoin="round" stroke-linecap="round"`;

/**
 * Outline width in pixels, growing with the figure but not below 0.06. At 60 px and 1.72 the
 * result is 0.3; at 10 px the 0.05 is lifted to 0.06.
 */
export const strichFuerFigur = (hoehePx: number, groesseM: number) =>
  Math.max(0.06, Math.min(0.005 * hoehePx, (hoehePx / groesseM) * 0.075));

export const verdunkleFigurfarbe = (farbe: string, anteil = 0.22) => dunkler(farbe, anteil);

/** Misst in einer Einheit des Körpers, y nach oben. `rand` ist ein Vielfaches der Umrissbreite; 0 lässt ihn weg. */
export interface Figurstift {
  form(umriss: Weg, farbe: string, rand?: number): string;
  eck(punkte: Vieleck, farbe: string, rand?: number): string;
  oval(x: number, y: number, rx: number, ry: number, farbe: string, rand?: number): string;
  /**
   * Unlike the other filled shapes, a dot has no outline unless `rand` is given.
   */
  punkt(x: number, y: number, r: number, farbe: string, rand?: number): string;
  /**
   * `dicke` is in body units and grows with the figure, whereas `rand` elsewhere scales the
   * outline width.
   */
  zug(verlauf: Weg, farbe: string, dicke: number): string;
  /** Ein Stift mit anderem Ursprung und anderer Einheit, beides im Maß dieses Stifts. */
  ab(x: number, y: number, einheit: number): Figurstift;
}

/**
 * Closes over origin and unit, so callers work in body measures. With `y0` 100 and a unit of 60
 * px, height 0.5 becomes pixel row 70.
 */
export function neuerFigurstift(x0: number, y0: number, einheitPx: number, strichPx: number): Figurstift {
  const X = (x: number) => formatiereFest(x0 + x * einheitPx);
  const Y = (y: number) => formatiereFest(y0 - y * einheitPx);
  // Ends the tag as well, so nothing may be written after it.
  const schluss = (farbe: string, rand: number) => `fill="${farbe}"${rand ? ` ${figurStrich(rand * strichPx)}` : ""}/>`;
  const form: Figurstift["form"] = (umriss, farbe, rand = 1) => `<path d="${umriss(X, Y)}" ${schluss(farbe, rand)}`;
  return {
    form,
    // An omitted `rand` is passed on as undefined and so picks up the default of 1 in `form`.
    eck: (punkte, farbe, rand) => form(ringweg(punkte), farbe, rand),
    oval: (x, y, rx, ry, farbe, rand = 1) =>
      fest`<ellipse cx="${X(x)}" cy="${Y(y)}" rx="${rx * einheitPx}" ry="${ry * einheitPx}" ${schluss(farbe, rand)}`,
    punkt: (x, y, r, farbe, rand = 0) =>
      fest`<circle cx="${X(x)}" cy="${Y(y)}" r="${r * einheitPx}" ${schluss(farbe, rand)}`,
    zug: (verlauf, farbe, dicke) => `<path d="${verlauf(X, Y)}" fill="none" ${figurStrich(dicke * einheitPx, farbe)}/>`,
    // Origin and unit are converted to pixels, but the outline width is handed on unchanged, so
    // head and body get equally strong lines. On a 60 px figure the head pen has a unit of 4.08
    // px.
    ab: (x, y, einheit) => neuerFigurstift(x0 + x * einheitPx, y0 - y * einheitPx, einheit * einheitPx, strichPx),
  };
}
