// Wände, Gurte und Öffnungen der märkischen und pommerschen Bauten; ohne Angabe gelten die Backsteinfarben.

import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { type Strebenart, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { MARK_DACH, MARK_ZIEGEL, MARK_ZIEGEL_DUNKEL, MARK_ZIEGEL_HELL, ziegelwand } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";

/**
 * Positions along one axis: heights for `gurte`, x values for the other helpers. `readonly` lets a
 * caller share one list between several calls without a helper reordering it.
 */
type Stellen = readonly number[];

/**
 * Stands on the ground line at 0 and has to follow the wall it belongs to, or the wall covers it.
 */
export function sockel(s: Massstift, x0: number, x1: number, h = 1, farbe = MARK_ZIEGEL_DUNKEL): string {
  return s.feld(x0, x1, 0, h, farbe);
}

/** Ein glatter Schaft vom linken Rand bis `w`, dessen Schattenseite `flanke` breit ist. */
export function westturm(
  s: Massstift,
  w: number,
  h: number,
  flanke: number,
  farbe = MARK_ZIEGEL,
  fuss = MARK_ZIEGEL_DUNKEL,
): Bildteil {
  // The order counts: the shading needs the wall beneath it, and the plinth then covers both in
  // the lowest metre. With `w` = 11 and `flanke` = 2.4 the shade runs from 8.6 to 11.
  return [ziegelwand(s, 0, w, 0, h, farbe), schattiere(s, w - flanke, w, 0, h), sockel(s, 0, w, 1, fuss)];
}

/** Dach und Obergaden einer Basilika; `y` ist die Traufe des Seitenschiffs. */
export function hochschiff(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  traufe: number,
  dachH: number,
  walmR: number,
): Bildteil {
  // The roof starts at `traufe`, exactly where the wall ends, so `y` must be smaller than
  // `traufe`. Neither part takes a colour from the caller.
  return [
    zeichneDachflaeche(s, x0, x1, traufe, dachH, MARK_DACH, { ueber: 0.3, walmR }),
    ziegelwand(s, x0, x1, y, traufe),
  ];
}

/**
 * The values in `ys` are lower edges: a course at 55 with `h` = 0.7 ends at 55.7, and what stands
 * on it has to start there.
 */
export function gurte(
  s: Massstift,
  x0: number,
  x1: number,
  ys: Stellen,
  h: number,
  vor: number,
  farbe = MARK_ZIEGEL_HELL,
): string {
  return je(ys, (y) => zeichneGesims(s, x0, x1, y, h, farbe, { vor }));
}

/**
 * `xs` holds left edges, not centres. Strips 1 m wide at 12 and 23 cover 12 to 13 and 23 to 24,
 * flush with both sides of a tower from 12 to 24.
 */
export function streifen(
  s: Massstift,
  xs: Stellen,
  w: number,
  y0: number,
  y1: number,
  farbe: string,
  rand = true,
): string {
  return je(xs, (x) => s.feld(x, x + w, y0, y1, farbe, rand));
}

/**
 * The foot is fixed at 0, so `h` is also the height of the top above the ground.
 */
export function streben(s: Massstift, xs: Stellen, w: number, h: number, art: Strebenart, farbe = MARK_ZIEGEL): string {
  return je(xs, (x) => zeichneStrebepfeiler(s, x, w, 0, h, farbe, art));
}

/**
 * The fill is translucent black, so the tone of the wall shows through. It needs the wall below
 * it, and overlapping recesses grow darker.
 */
export function blenden(s: Massstift, xs: Stellen, y: number, w: number, h: number): string {
  return je(xs, (x) => s.spitz(x, y, w, h, "#00000030"));
}

export function spitzbogenfries(s: Massstift, x0: number, x1: number, y: number, h: number, zahl: number): string {
  return zeichneBlendbogenreihe(s, x0, x1, y, h, zahl, { spitz: true });
}

/**
 * `xs` holds left edges, so a window on an axis needs half its width taken off: 3.6 wide on x = 5
 * starts at 3.2.
 */
export function masswerk(
  s: Massstift,
  licht: string,
  xs: Stellen,
  y: number,
  w: number,
  h: number,
  bahnen = 2,
  stein = MARK_ZIEGEL_HELL,
): string {
  return je(xs, (x) => zeichneMasswerkfenster(s, x, y, w, h, licht, stein, { bahnen }));
}

/** Rundbogenfenster ohne Sprossen. */
export function bogenfenster(
  s: Massstift,
  licht: string,
  xs: Stellen,
  y: number,
  w: number,
  h: number,
  stein?: string,
): string {
  return je(xs, (x) => zeichneRundbogenfenster(s, x, y, w, h, licht, stein, { sprossen: false }));
}

/** Spitzbogenfenster in einem Steinrahmen; die Maße sind die des Rahmens. */
export function spitzfenster(
  s: Massstift,
  licht: string,
  xs: Stellen,
  y: number,
  w: number,
  h: number,
  stein: string,
  rahmen = 0.15,
): string {
  // Two pointed shapes, the stone first and the glass on top. At 1.6 by 3.6 with a frame of 0.15
  // the glass measures 1.3 by 3.3. `w` and `h` must both exceed twice `rahmen`, or no glass area
  // is left.
  return je(
    xs,
    (x) => s.spitz(x, y, w, h, stein, true) + s.spitz(x + rahmen, y + rahmen, w - 2 * rahmen, h - 2 * rahmen, licht),
  );
}

export function glocken(
  s: Massstift,
  xs: Stellen,
  y: number,
  w: number,
  h: number,
  bahnen = 2,
  stein = MARK_ZIEGEL_HELL,
): string {
  // Takes no `licht`, unlike the window helpers, because these openings hold no glass.
  return je(xs, (x) => zeichneSchalloeffnung(s, x, y, w, h, { bahnen, spitzig: true, stein }));
}
