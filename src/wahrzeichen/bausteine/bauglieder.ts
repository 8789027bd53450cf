// Was an Türmen und Fronten aller Gegenden wiederkehrt.

import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Fugenart, zeichneGesims, zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";

/** Macht aus einer Fugenart den Zeichner einer Wand; die Fugen beginnen `fuss` über ihrer Unterkante. */
export function mauerwerk(art: Fugenart, fuss = 0.3) {
  return (s: Massstift, x0: number, x1: number, y0: number, y1: number, farbe: string, fugenAb = y0 + fuss): string =>
    s.feld(x0, x1, y0, y1, farbe) + zeichneQuaderfugen(s, x0, x1, fugenAb, y1, art);
}

/** Der sächsische Quaderverband, von Bau zu Bau in anderer Fugenfarbe. */
export const quaderwerk = (fugenfarbe: string) => mauerwerk({ lage: 0.7, stoss: 1.4, dicke: 0.1, farbe: fugenfarbe });

export function schattiere(s: Massstift, x0: number, x1: number, y0: number, y1: number, ton = "#0000001c"): string {
  return s.feld(x0, x1, y0, y1, ton, false);
}

/** Gleiche Gesimse auf mehreren Höhen. */
export function gurte(
  s: Massstift,
  x0: number,
  x1: number,
  hoehen: readonly number[],
  h: number,
  farbe: string,
  vor?: number,
): string {
  return je(hoehen, (y) => zeichneGesims(s, x0, x1, y, h, farbe, { vor }));
}

export function bogenloch(s: Massstift, x: number, y: number, w: number, h: number): string {
  return s.bogen(x, y, w, h, FARBE.loch, s.fein > 0);
}

export function spitzloch(s: Massstift, x: number, y: number, w: number, h: number): string {
  return s.spitz(x, y, w, h, FARBE.loch, s.fein > 0);
}

/** Ein Rechteckfenster ohne Sohlbank. */
export function glattesFenster(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  licht: string,
  stein?: string,
): string {
  return zeichneRechteckfenster(s, x, y, w, h, licht, stein, { bank: false });
}

// Von hier an ist `x` die Achse.

export function welscheHaube(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  farbe: string,
  bauch: number,
  hals: number,
): string {
  return zeichneZwiebelhelm(s, x, y, w, h, farbe, { bauch, hals }).t;
}

/** Ein Helm, zu schlank für eine sichtbare Deckung. */
export function nadel(s: Massstift, x: number, w: number, y: number, h: number, farbe: string): string {
  return zeichneTurmhelm(s, x - w / 2, x + w / 2, y, h, farbe, { art: null });
}

/** Ein glatter Kegel auf einem runden Türmchen. */
export function kegelhelm(s: Massstift, x: number, w: number, y: number, h: number, farbe: string): string {
  return zeichneTurmhelm(s, x - w / 2, x + w / 2, y, h, farbe, { acht: false, art: null });
}

/** Ein Pfosten, der in einer Spitze endet. */
export function spitzpfosten(
  s: Massstift,
  x: number,
  y: number,
  [w, h]: Punkt,
  [spitzeB, spitzeH]: Punkt,
  farbe: string,
  spitzenfarbe = farbe,
): string {
  return (
    s.kasten(x - w / 2, y, w, h, farbe) + s.eck(dreieck(x - spitzeB / 2, x + spitzeB / 2, y + h, spitzeH), spitzenfarbe)
  );
}

export function goldknauf(s: Massstift, x: number, y: number, r: number, dorn: number): string {
  return zeichneTurmknauf(s, x, y, r, FARBE.gold, dorn);
}

export function goldkreuz(s: Massstift, x: number, y: number, h: number): string {
  return zeichneTurmkreuz(s, x, y, h, FARBE.gold);
}
