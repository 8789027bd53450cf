// Dächer, vom Giebel her gesehen.
import { je, schritte, zaehle } from "../stift/teilung.ts";
import type { Punkt, Vieleck, Zeichenstift } from "../stift/typen.ts";
import { gespiegelt } from "../stift/weg.ts";
import { istWeichdach } from "./deckung.ts";
import type { Dachangabe, Hausteil } from "./hausangaben.ts";
import { zeichneHoflagen } from "./linien.ts";

/**
 * Computes roofs and outlines seen from the gable end, as well as the heights other code needs to
 * place things on them. zeichneGiebeldach draws the roof as a band following both slopes, closed
 * by a hip face if walm is given. krueppelwalmVon and dachdicke supply the measures for that, and
 * dachOberkante repeats the same sums without drawing, so a change to the roof's top must be made
 * in both places. Shapes are worked out for the left half and mirrored at the middle.
 */
export interface Giebeldachwahl {
  ueber?: number;
  dick?: number;
  /** Höhe, auf der ein Krüppelwalm ansetzt. */
  walm?: number;
  firstHalb?: number;
  /** Firsthöhe des Krüppelwalms. */
  first?: number;
  reihe?: number;
  /** Farbe des Lichts auf den Ortgängen. */
  stirn?: string;
}

/** Das Dach über dem Giebel von `x0` bis `x1`, der von `y0` an den Wänden zur Spitze `y1` steigt. */
export function zeichneGiebeldach(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  wahl: Giebeldachwahl = {},
): string {
  const { ueber = 0.8, dick = 0.45, walm, firstHalb = 0.35, reihe = 0.55, stirn = "#ffffff30" } = wahl;
  const mitte = (x0 + x1) / 2;
  const steigung = (y1 - y0) / (mitte - x0);
  // The x on the left slope at height y; the right side follows through gegenueber. The gable
  // needs a width and a rise above zero, or these divisions fail.
  const kante = (y: number) => x0 + (y - y0) / steigung;
  const gegenueber = (x: number) => 2 * mitte - x;
  const beidseits = ([xa, ya]: Punkt, [xb, yb]: Punkt, ton: string, gewicht: number) =>
    stift.strich(xa, ya, xb, yb, ton, gewicht) + stift.strich(gegenueber(xa), ya, gegenueber(xb), yb, ton, gewicht);

  // The lower end of the roof, carried past the wall along the same slope: with x0 = 0, y0 = 3,
  // slope 1 and ueber 0.8 it lies at (-0.8, 2.2).
  const spitze: Punkt = [x0 - ueber, y0 - ueber * steigung];
  const oben = walm ?? y1;
  const first = wahl.first ?? oben + dick + 1;
  const knick: Punkt = [walm === undefined ? mitte : kante(walm), oben];
  const krone: Vieleck =
    walm === undefined
      ? [[mitte, y1 + 1.15 * dick]]
      : [
          [knick[0], walm + dick],
          [mitte - firstHalb, first],
        ];
  const ruecken = gespiegelt([[spitze[0], spitze[1] + dick], ...krone], mitte);
  // The upper edge runs left to right and the lower edge back again, hence the reversal; without
  // it the polygon would cross itself.
  let svg = stift.eck([...ruecken, ...gespiegelt([spitze, knick], mitte).toReversed()], farbe);

  svg += je(schritte(spitze[1] + reihe, oben - 0.1, reihe), (y) => {
    // At height y the band reaches from its upper edge, which is the slope raised by dick, to the
    // wall slope. The maximum cuts the row off at the plumb end of the eaves, and scraps of 0.05
    // or less are dropped.
    const [aussen, innen] = [Math.max(spitze[0], kante(y - dick)), kante(y)];
    return innen - aussen > 0.05 ? beidseits([aussen + 0.03, y], [innen - 0.03, y], "#00000030", 0.6) : "";
  });
  if (walm !== undefined) {
    // The left edge of the hip stays upright up to walm + dick and then leans evenly towards the
    // ridge, matching the corners in krone.
    const grat = (y: number) =>
      knick[0] + 0.05 + (mitte - firstHalb - knick[0]) * Math.max(0, (y - walm - dick) / (first - walm - dick));
    svg += zeichneHoflagen(stift, grat, (y) => gegenueber(grat(y)), walm, first, 0.8 * reihe);
  }
  return svg + beidseits(spitze, knick, stirn, 1.2);
}

export function treppengiebelUmriss(x0: number, x1: number, y0: number, hoehe: number, stufen = 5): Vieleck {
  const mitte = (x0 + x1) / 2;
  // With a width of 10, a height of 5.4 and 5 steps, treads are 1 wide and rise by 1 each. The
  // last one is cut at 4.5, leaving a cap one tread wide from 4.5 to 5.5 at the full height.
  const tritt = (mitte - x0) / stufen;
  const treppe = zaehle(stufen).flatMap((k): Punkt[] => {
    const y = y0 + (hoehe * (k + 1)) / (stufen + 0.4);
    return [
      [x0 + k * tritt, y],
      [Math.min(x0 + (k + 1) * tritt, mitte - tritt / 2), y],
    ];
  });
  return gespiegelt([[x0, y0], ...treppe, [mitte - tritt / 2, y0 + hoehe]], mitte);
}

export function dachdicke(dach: Dachangabe): number {
  return dach.dick ?? (istWeichdach(dach) ? 0.7 : dach.form === "flach" ? 0.32 : 0.42);
}

/** Fuß und Spitze des Krüppelwalms, wenn das Dach einen hat; die Spitze ohne die Dicke der Deckung. */
export function krueppelwalmVon({ form, h, walmAb = 0.7 }: Dachangabe, traufe: number) {
  if (form !== "krueppel") return undefined;
  // With traufe 3, h 4 and the default 0.7 the hip starts at 5.8 and ends at 6.544.
  const fuss = traufe + walmAb * h;
  return { fuss, spitze: fuss + 0.62 * (traufe + h - fuss) };
}

export function dachOberkante({ dach, seite }: Pick<Hausteil, "dach" | "seite">, traufe: number): number {
  if (!dach) return traufe;
  if (seite !== "giebel") return traufe + dach.h;
  const walm = krueppelwalmVon(dach, traufe);
  return walm ? walm.spitze + dachdicke(dach) : traufe + dach.h + 1.15 * dachdicke(dach);
}
