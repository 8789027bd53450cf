import { zaehle } from "../../stift/teilung.ts";
import type { Punkt, Vieleck } from "../../stift/typen.ts";
import { gespiegelt, type Weg, weg } from "../../stift/weg.ts";

/** Die Höhe der Giebelkante über jeder Stelle. */
export function giebellinie(x0: number, x1: number, traufe: number, spitze: number): (x: number) => number {
  return (x) => traufe + ((spitze - traufe) * 2 * Math.min(x - x0, x1 - x)) / (x1 - x0);
}

/** Wand und Giebel in einem Stück; unter einem Krüppelwalm endet der Giebel bei `walm`. */
export function giebelfront(
  x0: number,
  x1: number,
  y0: number,
  traufe: number,
  spitze: number,
  walm?: number,
): Vieleck {
  const mitte = (x0 + x1) / 2;
  const oben: Punkt =
    walm === undefined ? [mitte, spitze] : [x0 + ((mitte - x0) * (walm - traufe)) / (spitze - traufe), walm];
  return gespiegelt([[x0, y0], [x0, traufe], oben], mitte);
}

/** Vom Boden bei `x` über `n` Stufen hinauf; ein negativer `tritt` steigt nach links. */
export function treppenlauf(x: number, n: number, tritt: number, steigung: number): Vieleck {
  const stufen = zaehle(n).flatMap((k): Punkt[] => [
    [x + k * tritt, (k + 1) * steigung],
    [x + (k + 1) * tritt, (k + 1) * steigung],
  ]);
  return [[x, 0], ...stufen];
}

/** Ein Tor mit flachem Bogen, der bei `kaempfer` ansetzt; `griff` ist die Höhe seines Kontrollpunkts. */
export function stichbogentor(x0: number, x1: number, kaempfer: number, griff: number): Weg {
  return weg`M${[x0, 0]} L${[x0, kaempfer]} Q${[(x0 + x1) / 2, griff]} ${[x1, kaempfer]} L${[x1, 0]} Z`;
}
