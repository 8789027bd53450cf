// Umrisse und Linienscharen, die an vielen dieser Bauten wiederkehren.

import { schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Vieleck } from "../../zeichnen/stift/typen.ts";
import { grenzenVon, spanneBeiHoehe, spanneBeiX } from "../../zeichnen/stift/umriss.ts";
import { dreieck, senkrechte, type Weg, waagrechte, weg } from "../../zeichnen/stift/weg.ts";

/** Eine schräge Platte über der Linie, senkrecht gemessen `dicke` stark. */
export function schraegplatte(x0: number, y0: number, x1: number, y1: number, dicke: number): Vieleck {
  return [
    [x0, y0],
    [x1, y1],
    [x1, y1 + dicke],
    [x0, y0 + dicke],
  ];
}

/** Die Wand unter einem Pultdach. */
export function pultwand(x0: number, hoehe0: number, x1: number, hoehe1: number, fuss = 0): Vieleck {
  return [
    [x0, fuss],
    [x1, fuss],
    [x1, hoehe1],
    [x0, hoehe0],
  ];
}

/** Ein Satteldach vom Giebel her; die Innenkante beginnt um `einzug` weiter innen und endet `dicke` unter dem First. */
export function dachband(
  x0: number,
  x1: number,
  traufe: number,
  first: number,
  einzug: number,
  dicke: number,
): Vieleck {
  const innen = dreieck(x0 + einzug, x1 - einzug, traufe, first - dicke - traufe);
  return [...dreieck(x0, x1, traufe, first - traufe), ...innen.toReversed()];
}

export function spiegelbild(umriss: Vieleck, mitte: number): Vieleck {
  return umriss.map(([x, y]) => [2 * mitte - x, y]);
}

/** Waagrechte Linien von Rand zu Rand. */
export function lagenIn(umriss: Vieleck, hoehen: readonly number[]): Linie[] {
  return hoehen.flatMap((y) => {
    const spanne = spanneBeiHoehe(umriss, y);
    return spanne ? waagrechte([y], ...spanne) : [];
  });
}

/** Wie `lagenIn`, die Höhen als Anteile des Umrisses. */
export function anteilslagen(umriss: Vieleck, anteile: readonly number[]): Linie[] {
  const { y0, y1 } = grenzenVon(umriss);
  return lagenIn(
    umriss,
    anteile.map((anteil) => y0 + anteil * (y1 - y0)),
  );
}

/** Senkrechte Linien von `fuss` bis `luft` unter den oberen Rand, soweit sie länger als `kuerzeste` werden. */
export function bretterIn(
  umriss: Vieleck,
  stellen: readonly number[],
  fuss: number,
  luft: number,
  kuerzeste = 0,
): Linie[] {
  return stellen.flatMap((x) => {
    const oben = (spanneBeiX(umriss, x)?.[1] ?? fuss) - luft;
    return oben > fuss + kuerzeste ? senkrechte([x], fuss, oben) : [];
  });
}

/** Stoßfugen in `n` Lagen, jede zweite um einen halben Stein versetzt. */
export function stossfugen(erste: number, bis: number, stein: number, fuss: number, lage: number, n: number): Linie[] {
  return zaehle(n).flatMap((i) =>
    senkrechte(schritte(erste + ((i % 2) * stein) / 2, bis, stein), fuss + i * lage, fuss + (i + 1) * lage),
  );
}

/** Stufen von (`x`, `y`) hinab; ein negativer `tritt` führt nach links. */
export function stufenHinab(x: number, y: number, n: number, tritt: number, fall: number): Vieleck {
  const stufen = zaehle(n).flatMap((i): Punkt[] => [
    [x + (i + 1) * tritt, y - i * fall],
    [x + (i + 1) * tritt, y - (i + 1) * fall],
  ]);
  return [[x, y], ...stufen];
}

export function glockenweg(mitte: number, breite: number, mund: number, krone: number): Weg {
  const [links, rechts] = [mitte - breite / 2, mitte + breite / 2];
  return weg`M${[links, mund]} Q${[links, krone]} ${[mitte, krone]} Q${[rechts, krone]} ${[rechts, mund]} Z`;
}

export function schildweg(mitte: number, breite: number, oben: number, flanke: number, spitze: number): Weg {
  const [links, rechts, griff] = [mitte - breite / 2, mitte + breite / 2, spitze + 0.25 * (flanke - spitze)];
  return weg`M${[links, oben]} L${[rechts, oben]} L${[rechts, flanke]} Q${[rechts, griff]} ${[mitte, spitze]} Q${[links, griff]} ${[links, flanke]} Z`;
}
