// Der dunkle Backstein des Ordenslandes.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { type Dachart, zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { MARK_DACH, MARK_SCHIEFER, MARK_ZIEGEL_HELL } from "./backstein.ts";
import { zeichneBacksteinfugen } from "./fugen.ts";

export const ORDENSZIEGEL = "#9a5139";
export const ORDENSZIEGEL_DUNKEL = "#6c3423";

/**
 * The plinth is painted last and hides the joints beneath it. These begin at 0.5, so with the
 * default plinth of 1 they become visible from 1 upwards; a sockelH of 0 leaves the plinth out.
 */
export function ordensmauer(
  s: Massstift,
  x0: number,
  x1: number,
  h: number,
  sockelH = 1,
  farbe = ORDENSZIEGEL,
): Bildteil {
  return [
    s.feld(x0, x1, 0, h, farbe),
    zeichneBacksteinfugen(s, x0, x1, 0.5, h),
    sockelH > 0 && s.feld(x0, x1, 0, sockelH, ORDENSZIEGEL_DUNKEL),
  ];
}

/**
 * Because art is spread last, a caller can override the overhang and the covering colour, but not
 * the roof colour, which is a separate argument.
 */
export const pfannendach = (s: Massstift, x0: number, x1: number, y: number, h: number, art: Dachart = {}) =>
  zeichneDachflaeche(s, x0, x1, y, h, MARK_DACH, { ueber: 0.3, deckFarbe: "#0000005a", ...art });

/** Ein Zelt- oder Kegeldach, die rechte Hälfte im Schatten. */
export function spitzdach(s: Massstift, x0: number, x1: number, y: number, h: number): string {
  const mitte = (x0 + x1) / 2;
  // The shadow shares the apex and the right corner with the full triangle, so both must use the
  // same mitte, y and h. Both go through alsDach together.
  return alsDach(
    s.eck(dreieck(x0, x1, y, h), MARK_DACH),
    s.eck(ecken([mitte, y], [mitte, y + h], [x1, y]), "#00000022", false),
  );
}

export const schieferspitze = (s: Massstift, x0: number, x1: number, y: number, h: number) =>
  zeichneTurmhelm(s, x0, x1, y, h, MARK_SCHIEFER, { acht: true, art: "schiefer" });

/**
 * The 0.3 appears twice, once as an argument of the knob and once as the height at which the cross
 * starts above y; the two belong together and should change together.
 */
export const knaufUndKreuz = (s: Massstift, x: number, y: number, r: number, kreuzH: number) =>
  zeichneTurmknauf(s, x, y, r, FARBE.gold, 0.3) + zeichneTurmkreuz(s, x, y + 0.3, kreuzH, FARBE.gold);

export const eisenstange = (s: Massstift, x: number, y0: number, y1: number) =>
  s.strich(x, y0, x, y1, FARBE.eisen, 0.1);

/**
 * The positions are left edges, unlike in zeichneSpitzoeffnung of zier.ts, where x is the axis.
 */
export const spitzblenden = (
  s: Massstift,
  links: readonly number[],
  y: number,
  w: number,
  h: number,
  ton = "#00000034",
) => je(links, (x) => s.spitz(x, y, w, h, ton));

export const glockenfenster = (s: Massstift, links: readonly number[], y: number, w: number, h: number, bahnen = 1) =>
  je(links, (x) => zeichneSchalloeffnung(s, x, y, w, h, { bahnen, spitzig: true, stein: MARK_ZIEGEL_HELL }));

/**
 * The frame is a larger box behind the pane, so the order matters. A pane of 1 by 1.5 with the
 * default rand gets a box of 1.3 by 1.8.
 */
export const gerahmt = (s: Massstift, x: number, y: number, w: number, h: number, licht: string, rand = 0.15) =>
  s.kasten(x - rand, y - rand, w + 2 * rand, h + 2 * rand, MARK_ZIEGEL_HELL) + s.kasten(x, y, w, h, licht);
