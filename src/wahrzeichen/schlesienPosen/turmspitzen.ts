// Was auf den Türmen steht: Helme, Ecktürmchen, Knäufe und Stangen.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { MARK_ZIEGEL, zeichneHaube, zeichnePfostenfenster } from "../bausteine/backstein.ts";
import { goldkreuz, nadel } from "../bausteine/bauglieder.ts";
import { pfosten } from "./bauglieder.ts";

/** Der Knauf sitzt bei `y`, das Kreuz auf seinem Dorn. */
export const bekroenung = (s: Massstift, x: number, y: number, kreuzH: number, dorn = 0.3) =>
  zeichneTurmknauf(s, x, y, 0.25, FARBE.gold, dorn) + goldkreuz(s, x, y + dorn + 0.1, kreuzH);

/**
 * `x` is the middle of the rod and `y` its foot, as with `pfosten`; the tip is therefore at y + h,
 * which callers use to place whatever sits on it.
 */
export const stange = (s: Massstift, x: number, y: number, h: number, w = 0.12) => pfosten(s, x, w, y, h, FARBE.eisen);

/**
 * `w` serves as both size arguments, so the helmet keeps its proportions whatever size is asked
 * for.
 */
export const reiterzwiebel = (s: Massstift, x: number, y: number, w: number, farbe: string) =>
  zeichneZwiebelhelm(s, x, y, w, w, farbe, { bauch: 1.05, hals: 0.3 }).t;

/**
 * Halves the span and sets one triangle on each half, so the two gables touch in the middle: 0 to
 * 10 gives 0–5 and 5–10.
 */
export const giebelpaar = (s: Massstift, x0: number, x1: number, y: number, h: number, farbe = MARK_ZIEGEL) =>
  je([x0, (x0 + x1) / 2], (x) => s.eck(dreieck(x, x + (x1 - x0) / 2, y, h), farbe));

/**
 * Measures and colours shared by a whole set of pinnacles. `spitzeH` is added on top of `schaftH`,
 * so the total height is their sum.
 */
interface Fialenart {
  w: number;
  schaftH: number;
  spitzeH: number;
  schaft: string;
  spitze: string;
}

/**
 * Builds the same pinnacle at every position in `stellen`, which holds centre lines and not left
 * edges. An empty list draws nothing.
 */
export function eckfialen(
  s: Massstift,
  stellen: readonly number[],
  y: number,
  { w, schaftH, spitzeH, schaft, spitze }: Fialenart,
): Bildteil {
  // The spire overhangs the shaft by 0.1 on each side: with w = 1 its base is 1.2 wide.
  const halb = w / 2 + 0.1;
  return stellen.map((x) => [
    pfosten(s, x, w, y, schaftH, schaft),
    s.eck(dreieck(x - halb, x + halb, y + schaftH, spitzeH), spitze),
  ]);
}

/** Zwei Hauben und zwei Laternen unter einer Nadel; das Kreuz endet bei `oben`. */
export function zeichneLaternenhelm(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  oben: number,
  farbe: string,
  band: string,
): string {
  // All vertical measures below are shares of this height, so `oben` has to lie above `y`;
  // otherwise the parts would get zero or negative heights.
  const h = oben - y;
  // The shares join without gaps: hood to 0.22, lantern to 0.38, hood to 0.5, lantern to 0.6,
  // needle to 0.96. For y = 40 and oben = 60 the joints lie at 44.4, 47.6, 50 and 52, and the
  // cross runs from 59.4 to 60. The knob is drawn after the needle so that it covers the tip, and
  // it never shrinks below 0.2 on narrow towers.
  return reihe(
    zeichneHaube(s, x - w / 2, x + w / 2, y, 0.22 * h, 0.34 * w, farbe),
    zeichnePfostenfenster(s, x, y + 0.22 * h, 0.34 * w, 0.16 * h, farbe, band),
    zeichneHaube(s, x - 0.24 * w, x + 0.24 * w, y + 0.38 * h, 0.12 * h, 0.12 * w, farbe),
    zeichnePfostenfenster(s, x, y + 0.5 * h, 0.13 * w, 0.1 * h, farbe, band),
    nadel(s, x, 0.14 * w, y + 0.6 * h, 0.36 * h, farbe),
    zeichneTurmknauf(s, x, y + 0.95 * h, Math.max(0.2, 0.03 * w), FARBE.gold, 0.2),
    goldkreuz(s, x, y + 0.97 * h, 0.03 * h),
  );
}

/**
 * Lays ribs and rings over a straight-sided helmet with base `x0` to `x1` and apex at y + h. The
 * lines follow a triangle, so they would not match a curved outline. `felder` must be at least 1;
 * with exactly 1 there are no ribs, only rings.
 */
export function zeichneHelmrippen(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  felder = 4,
): string {
  // At the coarsest level of detail the helmet stays plain; the empty string adds nothing when
  // joined to other parts.
  if (s.fein === 0) return "";
  // Four fields on a base from 0 to 8 give a field width of 2 and ribs at 2, 4 and 6; the outer
  // edges get none, hence `felder - 1` below.
  const [mitte, halb, feld] = [(x0 + x1) / 2, (x1 - x0) / 2, (x1 - x0) / felder];
  // Aims at the apex but stops at 96 % of the height, where 4 % of the distance to the middle
  // remains. A rib starting at 2 with the middle at 4 ends at 3.92, so the ribs do not run
  // together in one point.
  const rippe = (x: number): Linie => [x, y, mitte + 0.04 * (x - mitte), y + 0.96 * h];
  // The half-width shrinks evenly with height `t`: on a base from 0 to 8 the ring at 0.25 runs
  // from 1 to 7, the one at 0.75 from 3 to 5.
  const ring = (t: number): Linie => [mitte - halb * (1 - t), y + t * h, mitte + halb * (1 - t), y + t * h];
  return s.striche([...achsen(x0 + feld, feld, felder - 1).map(rippe), ...[0.25, 0.5, 0.75].map(ring)], farbe, 0.14);
}
