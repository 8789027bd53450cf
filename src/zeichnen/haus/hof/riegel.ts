// Das Riegelwerk der von Hand gezeichneten Höfe.
import { feldgrenzen, je, schritte } from "../../stift/teilung.ts";
import type { Zeichenstift } from "../../stift/typen.ts";
import { andreaskreuz } from "../../stift/weg.ts";
import { zeichneHoffenster } from "../fenster.ts";

/**
 * One post in the middle, two long braces from the outer feet up to 60 % of the height, and two
 * short ones from 70 % up to points a quarter of the width beside the centre.
 */
export function zeichneMannfigur(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
): string {
  const [mitte, h, arm] = [(x0 + x1) / 2, y1 - y0, (x1 - x0) / 4];
  return (
    stift.strich(mitte, y0, mitte, y1, farbe, 1.8) +
    je([x0, x1], (x) => stift.strich(x, y0, mitte, y0 + 0.6 * h, farbe, 1.5)) +
    je([mitte - arm, mitte + arm], (x) => stift.strich(mitte, y0 + 0.7 * h, x, y1, farbe, 1.5))
  );
}

/** Ein Geschoss aus `n` gleichen Feldern, ab 0 gezählt; im Giebel gibt `oben` die Dachlinie. */
export function zeichneRiegelfelder(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  n: number,
  fensterFelder: readonly number[],
  kreuzFelder: readonly number[],
  balkenfarbe: string,
  glas: string,
  oben: (x: number) => number = () => 99,
): string {
  const feld = (x1 - x0) / n;
  // Sill and lintel heights, shared by rails, windows and crosses: a storey from 0 to 3 gives 1.08
  // and 2.52.
  const [brust, sturz] = [y0 + 0.36 * (y1 - y0), y1 - 0.16 * (y1 - y0)];
  const staender = je(feldgrenzen(x0, x1, n), (x) => {
    // Under a gable the post ends 6 cm below the roof line; one that would be 20 cm or shorter is
    // dropped.
    const kopf = Math.min(y1, oben(x) - 0.06);
    return kopf > y0 + 0.2 ? stift.strich(x, y0, x, kopf, balkenfarbe, 2) : "";
  });
  const riegel = je([brust, sturz], (y) => {
    // Walks in from the left in 5 cm steps until the roof clears the rail by 10 cm, then mirrors
    // that point: a start of 1.5 between 0 and 8 ends at 6.5. This relies on a symmetrical roof
    // line.
    const anfang = schritte(x0, (x0 + x1) / 2, 0.05).find((x) => oben(x) >= y + 0.1);
    return anfang === undefined ? "" : stift.strich(anfang, y, x0 + x1 - anfang, y, balkenfarbe, 1.6);
  });
  const fenster = je(fensterFelder, (k) =>
    zeichneHoffenster(stift, x0 + (k + 0.16) * feld, brust + 0.06, 0.68 * feld, sturz - brust - 0.12, glas, {
      quer: [0.33, 0.66],
    }),
  );
  const kreuze = kreuzFelder.flatMap((k) => andreaskreuz(x0 + k * feld, x0 + (k + 1) * feld, y0, brust));
  return staender + riegel + fenster + je(kreuze, (linie) => stift.strich(...linie, balkenfarbe, 1.4));
}
