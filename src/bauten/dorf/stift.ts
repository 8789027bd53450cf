// Die Dorfbauten sind in Metern beschrieben und mit dem Einheitsstift gezeichnet, der Feines in kleinen Bildern weglässt.

import { neuerEinheitsstift } from "../../zeichnen/stift/einheitsstift.ts";
import { neuerMeterstift } from "../../zeichnen/stift/meterstift.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Einheitsstift, Linie, Zufall } from "../../zeichnen/stift/typen.ts";

export interface Dorfstift extends Einheitsstift {
  /** Nennbreite in Metern. `breite` sind hier die Pixel eines Meters. */
  W: number;
  /** Farbe jeder Scheibe. */
  licht: string;
  /** Derselbe Stift in Gebäudebreiten, für Bausteine mit festen Anteilen. */
  einheit: Einheitsstift;
  /** Macht aus Anteilen der Breite Meter. */
  bei(...anteile: number[]): number[];
  striche(linien: readonly Linie[], farbe: string, gewicht: number): string;
  /** Über die ganze Breite. */
  band(y: number, h: number, farbe: string): string;
}

function neuerDorfstift(x: number, boden: number, breitePx: number, W: number, licht: string): Dorfstift {
  const einheit = neuerEinheitsstift(x, boden, breitePx);
  const { X, Y, eck, kasten, pfad, strich, bogen, kreis } = neuerMeterstift(x, boden, breitePx, W);
  return {
    ...einheit,
    ...{ X, Y, eck, kasten, pfad, strich, kreis },
    // Tore und Türen tragen hier fast immer einen Umriss.
    bogen: (links, y, w, h, fuellung, rand = true) => bogen(links, y, w, h, fuellung, rand),
    breite: breitePx / W,
    W,
    licht,
    einheit,
    bei: (...anteile) => anteile.map((anteil) => anteil * W),
    striche: (linien, farbe, gewicht) => je(linien, (linie) => strich(...linie, farbe, gewicht)),
    band: (y, h, farbe) => kasten(0, y, W, h, farbe),
  };
}

/** Macht aus einem Aufriss von `W` Metern Breite einen Zeichner des Katalogs. */
export function dorfzeichner(
  klasse: string,
  W: number,
  aufriss: (s: Dorfstift, zufall: Zufall) => string,
): Bauzeichner {
  return (x, boden, breitePx, licht, zufall) =>
    `<g class="bau-${klasse}">${aufriss(neuerDorfstift(x, boden, breitePx, W, licht), zufall)}</g>`;
}
