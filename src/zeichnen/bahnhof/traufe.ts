// Was unter einer Traufe hängt.
import { je, schritte } from "../stift/teilung.ts";
import type { Zeichenstift } from "../stift/typen.ts";
import { rechteckUmriss, type Spanne } from "../stift/umriss.ts";
import { dreieck, ringweg, senkrechte, verbinde, type Weg, weg, zeichneKurve } from "../stift/weg.ts";

/**
 * Outline of one board: x is the left edge of its cell, teilung the cell's width, and it hangs
 * from y down by tiefe.
 */
type Brett = (x: number, y: number, teilung: number, tiefe: number) => Weg;

/** Gerade bis `gerade`, dann rund bis `unten`. */
function lappen(x0: number, x1: number, y: number, gerade: number, unten: number): Weg {
  // A cubic curve reaches only three quarters of the way to its two handles, so they lie 4/3 as
  // deep: from 0 down to -0.3 they sit at -0.4, and the curve's lowest point is -0.3.
  const griff = gerade - ((gerade - unten) * 4) / 3;
  return weg`M${[x0, y]} L${[x0, gerade]} C${[x0, griff]} ${[x1, griff]} ${[x1, gerade]} L${[x1, y]} Z`;
}

/**
 * The shapes fill their cell differently: zunge leaves 7 percent free on either side, dentel a
 * quarter, while bogen and zacke touch their neighbours. The keys are also the permitted values of
 * form.
 */
const BRETTER = {
  zunge: (x, y, teilung, tiefe) =>
    lappen(x + 0.07 * teilung, x + 0.93 * teilung, y, y - tiefe + 0.43 * teilung, y - tiefe),
  bogen: (x, y, teilung, tiefe) => lappen(x, x + teilung, y, y, y - tiefe),
  dentel: (x, y, teilung, tiefe) => ringweg(rechteckUmriss(x + teilung / 4, x + 0.75 * teilung, y - tiefe, y)),
  zacke: (x, y, teilung, tiefe) => ringweg(dreieck(x, x + teilung, y, -tiefe)),
} satisfies Record<string, Brett>;

export function zeichneBehang(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  tiefe: number,
  teilung: number,
  farbe: string,
  form: keyof typeof BRETTER,
): string {
  // The upper limit is the last place where a whole board still fits, with 0.01 of tolerance. A
  // stretch shorter than one board gives no edges and so an empty string.
  const kanten = schritte(x0, x1 + 0.01 - teilung, teilung);
  if (!kanten.length) return "";
  const bretter = verbinde(kanten.map((x) => BRETTER[form](x, y, teilung, tiefe)));
  // Turns the outline into a filled shape by swapping the attribute text. It relies on
  // zeichneKurve writing exactly fill="none"; with any other spelling the boards would stay
  // unfilled without an error.
  const svg = zeichneKurve(stift, bretter, "#00000055", 0.012).replace('fill="none"', `fill="${farbe}"`);
  if (form !== "zunge") return svg;
  // Each hole is a line of zero length, which SVG shows as a dot only with round or square line
  // ends; the stroke width is then the size of the hole.
  const loecher = kanten.map((x) => weg`M${[x + teilung / 2, y - tiefe / 2]} h0`);
  return svg + zeichneKurve(stift, verbinde(loecher), "#2a2018", 0.32 * 0.86 * teilung, true);
}

/** In der `luecke` steht ein Zwerchhaus. */
export function zeichneSparrenkoepfe(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  wand: Spanne = [x0, x1],
  luecke?: Spanne,
  farbe = "#4a3424",
): string {
  // With a gap the shadow falls into two pieces, left and right of it, and below the rafter heads
  // inside the gap or on its edge are dropped as well.
  const schatten: Spanne[] = luecke
    ? [
        [wand[0], luecke[0]],
        [luecke[1], wand[1]],
      ]
    : [wand];
  const sparren = schritte(x0 + 0.3, x1 - 0.1, 0.75).filter((x) => !luecke || x < luecke[0] || x > luecke[1]);
  return (
    je(schatten, ([von, bis]) => stift.kasten(von, y - 0.55, bis - von, 0.55, "#00000024", false)) +
    stift.buendel(senkrechte(sparren, y - 0.2, y), farbe, 0.14)
  );
}

export function zeichneKranzgesims(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  farbe: string,
  ausladung = 0.4,
): string {
  // The brackets overlap the lower strip and end 0.03 inside the top slab, which is drawn last and
  // covers their upper ends.
  return (
    stift.kasten(x0 - 0.15, y - 0.36, x1 - x0 + 0.3, 0.12, farbe, false) +
    stift.buendel(senkrechte(schritte(x0 + 0.25, x1, 0.7), y - 0.32, y - 0.02), farbe, 0.2) +
    stift.kasten(x0 - ausladung, y - 0.05, x1 - x0 + 2 * ausladung, 0.4, farbe)
  );
}
