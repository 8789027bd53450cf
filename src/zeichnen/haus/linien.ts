/*
 * Draws evenly spaced lines across a surface, horizontal or vertical. Each line asks `lage` for
 * its end points at its own position, so fixed edges and edges that follow a roof go through the
 * same code.
 */
import { je, schritte } from "../stift/teilung.ts";
import type { Grundstift } from "../stift/typen.ts";

/** Eine feste Kante oder eine, die einem Giebel oder Walm folgt. */
type Kante = number | ((bei: number) => number);

const lage = (kante: Kante, bei: number) => (typeof kante === "number" ? kante : kante(bei));

/** Waagrechte Lagen: Balken, Bretter, Ziegelreihen. */
export function zeichneHoflagen(
  stift: Pick<Grundstift, "strich">,
  links: Kante,
  rechts: Kante,
  y0: number,
  y1: number,
  abstand: number,
  farbe = "#00000024",
  faktor = 0.6,
): string {
  // The first line lies one spacing in and the last at least about 0.3 of a spacing before the
  // end: from 0 to 3 at 0.3, the limit is 2.91.
  return je(schritte(y0 + abstand, y1 - 0.3 * abstand, abstand), (y) => {
    const [x0, x1] = [lage(links, y), lage(rechts, y)];
    return x1 - x0 > 0.1 ? stift.strich(x0, y, x1, y, farbe, faktor) : "";
  });
}

/** Senkrechte Brettfugen. */
export function zeichneHoffugen(
  stift: Pick<Grundstift, "strich">,
  x0: number,
  x1: number,
  y0: number,
  oben: Kante,
  abstand: number,
  farbe = "#00000026",
  faktor = 0.6,
): string {
  return je(schritte(x0 + abstand, x1 - 0.3 * abstand, abstand), (x) => {
    const y1 = lage(oben, x);
    return y1 - y0 > 0.1 ? stift.strich(x, y0, x, y1, farbe, faktor) : "";
  });
}
