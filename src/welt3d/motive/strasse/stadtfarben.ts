/*
 * Draws street objects described in metres at whatever pixel width the caller asks for.
 * strassending ties a part-drawing function to its real width; each zeichne call then has massstab
 * build a scale from position, pixel width and that real width, and joins the resulting parts into
 * one group. block and knauf are bricks for such functions and return strings that can be
 * concatenated.
 */
import { type Massstift, massstab } from "../../../zeichnen/elemente/massstab.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { gruppe } from "../skizze.ts";

export const STADTFARBEN = {
  eisengruen: "#33443a",
  eisengruenHell: "#4a5e51",
  stein: "#a39b8b",
  steinHell: "#b9b1a0",
  steinDunkel: "#8a8273",
  schwarz: "#2b2b2b",
  papier: "#e8e0cc",
  schatten: "#00000024",
} as const;

export const HOLZTOENE = ["#6b4f35", "#7d5c3d", "#5a422c"] as const;

/** x ist der linke Rand. */
type Dingzeichner = (x: number, y: number, breitePx: number, licht?: string, zufall?: Zufall) => string;

export interface Strassending {
  zeichne: Dingzeichner;
  breiteM: number;
  leuchtet?: boolean;
}

/** Was `false` ist, war zu fein für diesen Maßstab. */
export type Dingteile = (s: Massstift, licht: string, zufall: Zufall) => (string | false)[];

export const strassending = (klasse: string, breiteM: number, teile: Dingteile, leuchtet = false): Strassending => ({
  breiteM,
  leuchtet,
  // With no zufall given, each draw yields 0, so varied details take a fixed form.
  zeichne: (x, y, breitePx, licht = "#e8b84a", zufall = () => 0) =>
    gruppe(
      klasse,
      teile(massstab(x, y, breitePx, breiteM), licht, zufall).filter((teil) => teil !== false),
    ),
});

/** Ein Block um seine Mitte, wahlweise mit dem Schatten seiner rechten Seite. */
export function block(
  s: Massstift,
  mitte: number,
  y: number,
  b: number,
  h: number,
  farbe: string,
  schattenM = 0,
): string {
  // The shadow strip lies inside the block, flush with its right edge: mitte 2, b 1 and schattenM
  // 0.2 put it between 2.3 and 2.5.
  const schatten = schattenM ? s.kasten(mitte + b / 2 - schattenM, y, schattenM, h, STADTFARBEN.schatten, false) : "";
  return s.kasten(mitte - b / 2, y, b, h, farbe) + schatten;
}

/** Ein Stiel mit einer Kugel obenauf. */
export const knauf = (s: Massstift, mitte: number, von: number, kugel: number, r: number, farbe: string): string =>
  s.kasten(mitte - 0.025, von, 0.05, kugel - von, farbe, false) + s.kreis(mitte, kugel, r, farbe, false);
