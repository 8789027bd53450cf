// Was die Bauten zwischen Mosel und Rhein gemeinsam haben.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { type Dachart, zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";

/** Macht den Zeichner einer Wand in diesem Verband; die Fugen beginnen `glatt` über ihrem Fuß. */
export function mauerwerk(lage: number, stoss: number, glatt: number) {
  return (s: Massstift, x0: number, x1: number, y0: number, y1: number, farbe: string, fugenAb = y0 + glatt) =>
    s.feld(x0, x1, y0, y1, farbe) + zeichneGrobeFugen(s, x0, x1, fugenAb, y1, { lage, stoss });
}

export const schieferdach = (
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  art?: Dachart,
) => zeichneDachflaeche(s, x0, x1, y, h, farbe, { ueber: 0.3, art: "schiefer", ...art });

/** Ein Dreieck, das rechts seiner Spitze im Schatten liegt. */
export function giebelfeld(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  oben: number,
  farbe: string,
  schatten = "#0000001c",
  spitze = (x0 + x1) / 2,
): string {
  return (
    s.eck(ecken([x0, y], [spitze, oben], [x1, y]), farbe) +
    s.eck(ecken([spitze, y], [spitze, oben], [x1, y]), schatten, false)
  );
}

/** Eine Reihe kleiner Rechtecke als ein Pfad; in der gröbsten Feinheit entfällt sie. */
export function lochreihe(
  s: Massstift,
  xs: number[],
  y: number,
  w: number,
  h: number,
  farbe: string = FARBE.loch,
): Bildteil {
  return (
    s.fein > 0 &&
    s.flaechen(
      xs.map((x) => rechteckUmriss(x, x + w, y, y + h)),
      farbe,
    )
  );
}
