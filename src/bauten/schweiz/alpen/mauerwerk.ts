/*
 * Draws masonry as random but bounded joints, patches and corner stones, measured in metres. The
 * random functions take their numbers from the `zufall` passed in, and how many they take can
 * depend on the wall's size, so a changed size or call order also alters what is drawn later from
 * the same source. Shapes are gathered in a list first and then handed to the stift as one path.
 */
import { schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Zufall } from "../../../zeichnen/stift/typen.ts";
import type { Feld, Suedhofstift } from "./stift.ts";

export function zeichneBruchsteinlagen(
  s: Suedhofstift,
  zufall: Zufall,
  x1: number,
  x2: number,
  y0: number,
  y1: number,
  lage: number,
  farbe = "#00000040",
  faktor = 0.6,
): string {
  const fugen: Linie[] = [];
  function lagerfuge(hoehe: number) {
    // Moves a joint end up or down by at most a tenth of `lage`.
    const wellig = () => hoehe + (zufall() - 0.5) * 0.2 * lage;
    let [x, y] = [x1, wellig()];
    while (x < x2 - 0.01) {
      // Each piece starts where the last one ended, which keeps the joint unbroken. Pieces are
      // 0.45 to 1.25 long, and `Math.min` cuts the last one off exactly at `x2`.
      const weiter: Punkt = [Math.min(x2, x + 0.45 + 0.8 * zufall()), wellig()];
      fugen.push([x, y, ...weiter]);
      [x, y] = weiter;
    }
  }
  function stossfugen(von: number, bis: number) {
    for (let x = x1 + 0.1 + 0.7 * zufall(); x < x2 - 0.15; x += 0.45 + 0.75 * zufall()) {
      // Upright joints stop 0.12 of a course short of both bed joints, so they don't run through
      // the wavy lines.
      fugen.push([x, von + 0.12 * lage, x + (zufall() - 0.5) * 0.06, bis - 0.12 * lage]);
    }
  }
  let unten = y0;
  // With `y0` 0, `y1` 1.8 and `lage` 0.3, the first bed joint lies between 0.18 and 0.3, and none
  // is set at 1.68 or higher.
  for (let y = y0 + lage * (0.6 + 0.4 * zufall()); y < y1 - 0.4 * lage; y += lage * (0.75 + 0.5 * zufall())) {
    lagerfuge(y);
    stossfugen(unten, y);
    unten = y;
  }
  // Fills the course left between the last bed joint and `y1`. If the loop never ran, this is the
  // whole wall.
  stossfugen(unten, y1);
  return s.striche(fugen, farbe, faktor);
}

/** Eine Mauer vom Boden bis `h` mit ihren Fugen. */
export function zeichneBruchsteinmauer(
  s: Suedhofstift,
  zufall: Zufall,
  x1: number,
  x2: number,
  h: number,
  stein: string,
  lage: number,
  fuge?: string,
): string {
  return s.kasten(x1, 0, x2 - x1, h, stein) + zeichneBruchsteinlagen(s, zufall, x1, x2, 0, h, lage, fuge);
}

/** Steine, die durch den Kalk scheinen. */
export function zeichneSteinflecken(
  s: Suedhofstift,
  zufall: Zufall,
  x1: number,
  x2: number,
  y1: number,
  y2: number,
  anzahl: number,
  groesse: number,
  farbe: string,
): string {
  const flecken = zaehle(anzahl).map((): Feld => {
    const b = groesse * (0.6 + 0.8 * zufall());
    const h = groesse * (0.3 + 0.25 * zufall());
    // The stone's own size is taken off the range before the draw, so it stays inside the area as
    // long as the area is larger than the stone.
    return [x1 + zufall() * (x2 - x1 - b), y1 + zufall() * (y2 - y1 - h), b, h];
  });
  return s.felder(flecken, farbe);
}

export function zeichneEckverband(
  s: Suedhofstift,
  xl: number,
  xr: number,
  y0: number,
  y1: number,
  lage: number,
  lang: number,
  kurz: number,
  farbe: string,
): string {
  // Long and short stones swap sides from course to course. The height leaves a 0.03 joint and is
  // cut at `y1`: from 0 to 3.4 with `lage` 0.45, the last course starts at 3.15 and is 0.25 high
  // instead of 0.42.
  const quader = schritte(y0, y1 - 0.5 * lage, lage).flatMap((y, i): Feld[] => {
    const [links, rechts] = i % 2 ? [kurz, lang] : [lang, kurz];
    const h = Math.min(lage - 0.03, y1 - y);
    return [
      [xl, y, links, h],
      [xr - rechts, y, rechts, h],
    ];
  });
  return s.felder(quader, farbe);
}
