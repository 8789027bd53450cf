// Giebel, Fialen, Hauben und Turmspitzen der märkischen und pommerschen Bauten.

import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt, Vieleck } from "../../zeichnen/stift/typen.ts";
import { dreieck, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { MARK_SCHIEFER, MARK_ZIEGEL, MARK_ZIEGEL_HELL, zeichneStaffelgiebel } from "../bausteine/backstein.ts";
import { goldkreuz, nadel } from "../bausteine/bauglieder.ts";
import { blenden } from "./wand.ts";

/**
 * Inside this function blenden is the boolean parameter and hides the imported function of that
 * name.
 */
export function ziegelstaffel(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  stufen: number,
  blenden = true,
): string {
  return zeichneStaffelgiebel(s, x0, x1, y, h, stufen, MARK_ZIEGEL, MARK_ZIEGEL_HELL, blenden);
}

/**
 * The values in xs are left edges. fialen, by contrast, takes axes, so the same list cannot serve
 * both.
 */
export function ziegelgiebel(s: Massstift, xs: readonly number[], w: number, y: number, h: number): string {
  return je(xs, (x) => s.eck(dreieck(x, x + w, y, h), MARK_ZIEGEL));
}

/** Giebel mit einer Blende quer auf dem Seitenschiff: das Mauerstück beginnt bei `fuss`, das Dreieck bei `y`. */
export function quergiebel(
  s: Massstift,
  xs: readonly number[],
  w: number,
  [fuss, y, spitze]: Hoehen,
  blendeAb: number,
  blendeH: number,
): Bildteil {
  // The heights are absolute, so the triangle gets the difference spitze - y. The blind panel is
  // 2.2 wide, and subtracting 1.1 centres it on the gable.
  return xs.map((x) => [
    s.feld(x, x + w, fuss, y, MARK_ZIEGEL),
    ziegelgiebel(s, [x], w, y, spitze - y),
    blenden(s, [x + w / 2 - 1.1], blendeAb, 2.2, blendeH),
  ]);
}

/**
 * Absolute heights from bottom to top, not lengths. The functions subtract them, so [10, 14, 18]
 * means a shaft of 4 and a point of 4; a wrong order would turn a part upside down.
 */
type Hoehen = readonly [fuss: number, traufe: number, spitze: number];

/** Schäfte mit spitzem Helm um die Achsen `xs`. */
export function fialen(
  s: Massstift,
  xs: readonly number[],
  w: number,
  [fuss, traufe, spitze]: Hoehen,
  schaft = MARK_ZIEGEL,
  helm = MARK_SCHIEFER,
  ueber = 0.1,
): Bildteil {
  // Only the helm goes through alsDach, not the shaft. It overhangs by ueber on both sides: a
  // shaft 1 wide with 0.1 gets a helm 1.2 wide.
  return xs.map((x) => [
    s.feld(x - w / 2, x + w / 2, fuss, traufe, schaft),
    alsDach(s.eck(dreieck(x - w / 2 - ueber, x + w / 2 + ueber, traufe, spitze - traufe), helm)),
  ]);
}

export function dachreiter(
  s: Massstift,
  x: number,
  w: number,
  [fuss, traufe, spitze]: Hoehen,
  ueber = 0.2,
  farbe = MARK_SCHIEFER,
): Bildteil {
  // Shaft and needle share one colour. The needle takes a full width, hence twice the overhang: w
  // = 2 with ueber = 0.2 gives 2.4.
  return [
    s.feld(x - w / 2, x + w / 2, fuss, traufe, farbe),
    nadel(s, x, w + 2 * ueber, traufe, spitze - traufe, farbe),
  ];
}

/** Eine Haube nach ihrer linken Hälfte; ab `schattenAb` liegt sie im Schatten. */
export function schweifhaube(
  s: Massstift,
  mitte: number,
  [fuss, griff, hals]: Vieleck,
  farbe: string,
  schattenAb?: number,
): Bildteil {
  // Mirrors a point on the axis: with mitte = 10, x = 7 becomes 13. Callers give just the left
  // half, so the hood is symmetrical by construction.
  const rechts = ([x, y]: Punkt): Punkt => [2 * mitte - x, y];
  // Has no M of its own, so it can continue two different beginnings: the left half of the hood
  // and the left edge of the shade.
  const hinab = weg`L${rechts(hals)} Q${rechts(griff)} ${rechts(fuss)} Z`;
  // The test is against undefined because 0 is a valid x. The shade rises straight to the height
  // of hals, so schattenAb should lie between hals and its mirror point; further out it would
  // stick out above the curve.
  return [
    alsDach(s.pfad(verbinde([weg`M${fuss} Q${griff} ${hals}`, hinab]), farbe)),
    schattenAb !== undefined &&
      s.pfad(verbinde([weg`M${[schattenAb, fuss[1]]} L${[schattenAb, hals[1]]}`, hinab]), "#00000022", false),
  ];
}

export function zwiebel(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  farbe = MARK_SCHIEFER,
  bauch = 1.05,
): string {
  // The neck is fixed at 0.3, and only the drawing is passed on, so callers who need the tip's
  // height cannot get it here.
  return zeichneZwiebelhelm(s, x, y, w, h, farbe, { bauch, hals: 0.3 }).t;
}

/**
 * x is the axis and w the full width, while y0 and y1 are absolute heights rather than a start and
 * a length.
 */
export function stange(
  s: Massstift,
  x: number,
  w: number,
  y0: number,
  y1: number,
  farbe: string = FARBE.eisen,
): string {
  return s.feld(x - w / 2, x + w / 2, y0, y1, farbe, false);
}

export function knauf(s: Massstift, x: number, y: number, r: number, dorn = 0.3): string {
  return zeichneTurmknauf(s, x, y, r, FARBE.gold, dorn);
}

/** Knauf und Kreuz auf der Helmspitze bei `y`. */
export function turmspitze(
  s: Massstift,
  x: number,
  y: number,
  r: number,
  kreuzH: number,
  kreuzUeber = 0.4,
  dorn = 0.3,
): string {
  // The cross starts kreuzUeber above y and is drawn after the knob, so its foot lies over the
  // ball where they overlap.
  return knauf(s, x, y, r, dorn) + goldkreuz(s, x, y + kreuzUeber, kreuzH);
}
