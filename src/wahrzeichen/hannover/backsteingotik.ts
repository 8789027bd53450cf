// Was die Backsteinbauten zwischen Weser und Elbe gemeinsam haben.

import { ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, linienzug } from "../../zeichnen/stift/weg.ts";
import { zeichneZiegelfugen } from "../bausteine/fugen.ts";
import { zeichneFiale } from "../bausteine/zier.ts";

export const BACKSTEIN = "#9a4b36";
export const BACKSTEIN_HELL = "#ad5a43";
export const BACKSTEIN_DUNKEL = "#7e3d2c";
export const WERKSTEIN = "#c9b48c";
export const WERKSTEIN_DUNKEL = "#ad9a74";

/**
 * The plain triangle without an edge line, with its base from x0 to x1 at y and its tip h above
 * the middle.
 */
export const zeichneGiebelfeld = (s: Massstift, x0: number, x1: number, y: number, h: number, farbe: string) =>
  s.eck(dreieck(x0, x1, y, h), farbe);

/** Ein Backsteingiebel mit heller Kante. */
export function kantengiebel(s: Massstift, x0: number, x1: number, y: number, h: number, kante = WERKSTEIN): Bildteil {
  // Only the two slopes are listed, so the bright line does not run along the base. With x0 = 0,
  // x1 = 10, y = 20 and h = 6 it goes from (0, 20) over (5, 26) to (10, 20).
  const ortgang = ecken([x0, y], [(x0 + x1) / 2, y + h], [x1, y]);
  return [zeichneGiebelfeld(s, x0, x1, y, h, BACKSTEIN), s.striche(linienzug(ortgang), kante, 0.35)];
}

/**
 * Joints never start below 0.8, the default height of steinsockel, so a wall from the ground
 * leaves the plinth zone free. A wall starting higher, say at 8, gets joints from its own lower
 * edge.
 */
export function ziegelwand(s: Massstift, x0: number, x1: number, y0: number, y1: number, farbe = BACKSTEIN): Bildteil {
  return [s.feld(x0, x1, y0, y1, farbe), zeichneZiegelfugen(s, x0, x1, Math.max(y0, 0.8), y1)];
}

/**
 * Measured from the right edge towards the left: x1 = 8.5 and w = 2.2 shade the strip from 6.3 to
 * 8.5.
 */
export const seitenschatten = (s: Massstift, x1: number, w: number, y0: number, y1: number) =>
  s.feld(x1 - w, x1, y0, y1, "#0000001c", false);

/**
 * Each height is the lower edge of a band 0.4 thick, so a band that should end flush with a wall
 * top of 21 is given as 20.6.
 */
export const gurte = (s: Massstift, x0: number, x1: number, hoehen: readonly number[], farbe = WERKSTEIN) =>
  je(hoehen, (y) => zeichneGesims(s, x0, x1, y, 0.4, farbe));

export const steinsockel = (s: Massstift, x0: number, x1: number, h = 0.8) =>
  zeichneMauerblock(s, x0, x1, h, WERKSTEIN_DUNKEL);

/**
 * The x values are left edges, as in schallarkaden and lanzetten, whereas strebenreihe and
 * eckfialen expect centres. Mixing them up shifts a row by half an element's width.
 */
export const kirchenfenster = (
  s: Massstift,
  links: readonly number[],
  y: number,
  w: number,
  h: number,
  glas: string,
  bahnen = 2,
) => je(links, (x) => zeichneMasswerkfenster(s, x, y, w, h, glas, WERKSTEIN_DUNKEL, { bahnen }));

export const schallarkaden = (s: Massstift, links: readonly number[], y: number, w: number, h: number) =>
  je(links, (x) => zeichneSchalloeffnung(s, x, y, w, h, { bahnen: 1, spitzig: true, stein: WERKSTEIN_DUNKEL }));

/**
 * Combines every x with every height, so three left edges and two heights give six lancets of the
 * same size.
 */
export const lanzetten = (
  s: Massstift,
  links: readonly number[],
  hoehen: readonly number[],
  w: number,
  h: number,
  fuellung: string,
) => raster(links, hoehen, (x, y) => s.spitz(x, y, w, h, fuellung, s.fein > 0));

/**
 * The buttresses stand on the ground, which is why h is at once their height and the level at
 * which the shaft ends; the pinnacle height is passed on separately.
 */
export const strebenreihe = (s: Massstift, mitten: readonly number[], w: number, h: number, fiale: number) =>
  je(mitten, (x) => zeichneStrebepfeiler(s, x, w, 0, h, BACKSTEIN_DUNKEL, { fiale, deckel: WERKSTEIN }));

export const eckfialen = (s: Massstift, mitten: readonly number[], y: number, h: number, w = 0.7) =>
  je(mitten, (x) => zeichneFiale(s, x, y, h, w, BACKSTEIN_DUNKEL));

/**
 * Without fuss, undefined is passed on, and the foot of the spire is left to zeichneTurmhelm.
 */
export const kupferhelm = (s: Massstift, x0: number, x1: number, y: number, h: number, fuss?: number) =>
  zeichneTurmhelm(s, x0, x1, y, h, FARBE.kupfer, { art: "falz", fuss });
