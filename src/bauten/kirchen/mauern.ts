/*
 * Supplies the wall parts shared by the church drawings: walls with a plinth, toothed corners,
 * bundles of strokes and irregular ashlar joints. Strokes are gathered into a single path before
 * they reach the pen, so one call has one colour and one thickness.
 */
import { type Kirchenstift, zeichneLinienpfad } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { zeichneEckverzahnung } from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { strichweg } from "../../zeichnen/elemente/massstab.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Zufall } from "../../zeichnen/stift/typen.ts";
import { weg } from "../../zeichnen/stift/weg.ts";

/** Eine Wand vom Boden auf, mit Sockel. */
export function zeichneSockelwand(
  s: Kirchenstift,
  x: number,
  b: number,
  h: number,
  wand: string,
  sockelH: number,
  sockel: string,
): string {
  return s.kasten(x, 0, b, h, wand) + s.kasten(x, 0, b, sockelH, sockel, false);
}

export function zeichneBeideEcken(
  s: Kirchenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  art: Parameters<typeof zeichneEckverzahnung>[5] = {},
): string {
  // rechts is set after the spread, so it wins for the right corner. The left one uses art
  // unchanged, so callers should leave rechts out.
  return (
    zeichneEckverzahnung(s, x0, y0, y1, farbe, art) +
    zeichneEckverzahnung(s, x1, y0, y1, farbe, { ...art, rechts: true })
  );
}

export function zeichneStriche(s: Kirchenstift, striche: readonly Linie[], farbe: string, dickeM: number): string {
  return zeichneLinienpfad(s, strichweg(striche), farbe, dickeM);
}

/**
 * Bed joints start one lage above y0 and stop 0.15 short of y1, so the lowest course gets no
 * upright joints. zufall is called several times per course, and the number of calls depends on
 * the wall's size.
 */
export function zeichneQuaderfugen(
  s: Kirchenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  zufall: Zufall,
  farbe = "#00000033",
  lage = 0.6,
): string {
  // Centred on zero: a weite of 0.14 moves a joint by at most 0.07 up or down.
  const streue = (weite: number) => (zufall() - 0.5) * weite;
  const fugen: Linie[] = [];
  for (const hoehe of schritte(y0 + lage, y1 - 0.15, lage)) {
    const y = hoehe + streue(0.14);
    fugen.push([x0 + 0.05, y, x1 - 0.05, y + streue(0.1)]);
    // Stones are 0.8 to 1.8 wide, and the last 0.3 before the right edge stays free of slivers. In
    // the top course the upright joints are capped at y1, so they do not run out of the wall.
    for (let x = x0 + 0.2 + zufall() * 1.1; x < x1 - 0.3; x += 0.8 + zufall()) {
      fugen.push([x, y, x + streue(0.15), Math.min(y + lage, y1)]);
    }
  }
  // A wall too low for a single joint leaves fugen empty. The bare move command then keeps the
  // path data valid and paints nothing.
  return zeichneLinienpfad(s, fugen.length ? strichweg(fugen) : weg`M${[x0, y0]}`, farbe);
}
