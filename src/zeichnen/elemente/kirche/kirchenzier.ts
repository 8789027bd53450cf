/*
 * Draws church ornament and buttresses from simple shapes in metres, sized mostly by shares of
 * their height or width. Later shapes cover earlier ones, which hides joints such as the post
 * behind the gold ball. The arch frieze instead strokes one joined path.
 */
import { reihe } from "../../fahrzeug/formen.ts";
import { zeichneBlock } from "../../stift/block.ts";
import { dreieck, verbinde, weg } from "../../stift/weg.ts";
import { achsen } from "../aufriss.ts";
import { type Verzahnung, verzahnungsumriss } from "../mauerwerk.ts";
import { hahnumriss } from "../turmzier.ts";
import { KIRCHE_GOLD } from "./kirchenfarben.ts";
import { type Kirchenstift, zeichneLinienpfad } from "./kirchenstift.ts";

const SCHMIEDEEISEN = "#4a4034";

export function zeichneKirchenkreuz(s: Kirchenstift, x: number, y: number, h: number, farbe = SCHMIEDEEISEN): string {
  // Below a height of 1.25 the minimum of 0.1 takes over.
  const dicke = Math.max(0.1, 0.08 * h);
  // The post ends at `h` (0.11 + 0.89), and the ball, with centre height and radius both 0.11 *
  // `h`, rests on `y`.
  return reihe(
    s.kasten(x - dicke / 2, y + 0.11 * h, dicke, 0.89 * h, farbe, false),
    s.kasten(x - 0.25 * h, y + 0.64 * h, 0.5 * h, dicke, farbe, false),
    s.kreis(x, y + 0.11 * h, 0.11 * h, KIRCHE_GOLD, false),
  );
}

export function zeichneKirchenhahn(s: Kirchenstift, x: number, y: number, h: number, farbe = SCHMIEDEEISEN): string {
  const dicke = Math.max(0.08, 0.06 * h);
  return reihe(
    s.kasten(x - dicke / 2, y, dicke, 0.6 * h, farbe, false),
    s.kreis(x, y + 0.22 * h, 0.09 * h, KIRCHE_GOLD, false),
    s.eck(hahnumriss(x, y, h), farbe, false),
  );
}

export function zeichneEckverzahnung(
  s: Kirchenstift,
  x: number,
  y0: number,
  y1: number,
  farbe: string,
  art: Verzahnung = {},
): string {
  // `art` comes last and overrides the defaults, even with an explicit `undefined`.
  return s.eck(verzahnungsumriss(x, y0, y1, { kurz: 0.45, lang: 0.9, lage: 0.6, ...art }), farbe, false);
}

export function zeichneKirchenbogenfries(
  s: Kirchenstift,
  x0: number,
  x1: number,
  y: number,
  abstand: number,
  farbe: string,
  dickeM = 0.12,
): string {
  const zahl = Math.max(1, Math.round((x1 - x0) / abstand));
  const w = (x1 - x0) / zahl;
  // Both heights scale with the bay, so arches keep their shape. The curve peaks about 0.18 * `w`
  // below the line, without reaching `griff`.
  const [fuss, griff] = [y - 0.55 * w, y - 0.055 * w];
  const boegen = achsen(x0, w, zahl).map((a) => weg`M${[a, fuss]} C${[a, griff]} ${[a + w, griff]} ${[a + w, fuss]}`);
  return zeichneLinienpfad(s, verbinde([weg`M${[x0, y]} L${[x1, y]}`, ...boegen]), farbe, dickeM);
}

export function zeichneKirchenstrebe(
  s: Kirchenstift,
  x: number,
  w: number,
  h: number,
  farbe: string,
  deckel: string,
): string {
  // The cap covers the top 0.3 of its stage and juts out 0.05 on each side; with `h` 10 the stages
  // meet at 5.5.
  const stufe = (b: number, y0: number, y1: number) =>
    zeichneBlock(s, x - b / 2, y0, b, y1 - y0, farbe) + s.kasten(x - b / 2 - 0.05, y1 - 0.3, b + 0.1, 0.3, deckel);
  return stufe(w, 0, 0.55 * h) + stufe(0.8 * w, 0.55 * h, h);
}

export function zeichneKirchenfiale(
  s: Kirchenstift,
  x: number,
  w: number,
  y: number,
  h: number,
  farbe: string,
): string {
  // Shaft and tip add up to `h` (0.42 + 0.58); the tip overhangs by 0.1 * `w` on each side.
  return (
    zeichneBlock(s, x - w / 2, y, w, 0.42 * h, farbe) +
    s.eck(dreieck(x - 0.6 * w, x + 0.6 * w, y + 0.42 * h, 0.58 * h), farbe)
  );
}
