import { mische, nachbarn, type Punkt, rohr, stufen } from "../../baukasten/formen.ts";

/** Vier Gurte von einem Viereck zum anderen, dazwischen auf jeder Seite Streben im Zickzack. */
export function gitter(anfang: Punkt[], ende: Punkt[], felder: number, r: number) {
  const auf = (gurt: number, t: number) => mische(anfang[gurt % 4], ende[gurt % 4], t);
  const zickzack = (gurt: number) => stufen(0, 1, felder).map((t, k) => auf(gurt + (k % 2), t));
  return {
    gurte: anfang.map((p, gurt) => rohr([p, ende[gurt]], r, { n: 4 })),
    streben:
      felder > 0
        ? anfang.flatMap((_, gurt) => nachbarn(zickzack(gurt)).map((strebe) => rohr(strebe, 0.55 * r, { n: 3 })))
        : [],
  };
}

/** Der Querschnitt eines liegenden und eines stehenden Gitters */
export const liegend = (x: number, y: number, halb: number, breit = halb): Punkt[] =>
  [
    [-1, -1],
    [-1, 1],
    [1, 1],
    [1, -1],
  ].map(([u, v]) => [x, y + u * halb, v * breit]);
export const stehend = (x: number, y: number, halb: number): Punkt[] =>
  liegend(0, 0, halb).map(([, u, z]) => [x + u, y, z]);
