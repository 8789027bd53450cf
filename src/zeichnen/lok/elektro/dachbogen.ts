/*
 * Describes the arched roofs as quadratic curves, both as an SVG outline and as a height at a
 * given x, so that other parts can be set onto the drawn roof.
 */
import { begrenze } from "../../../zug/grund/zahlen.ts";
import { svg } from "../../fahrzeug/formen.ts";
import type { Strecke } from "../lokzeichnung.ts";

export interface Bogendach extends Strecke {
  traufe: number;
  first: number;
}

/** Höhe einer quadratischen Kurve mit den Enden auf `ende` und dem Griff auf `griff`. */
function dachbogenY({ von, bis }: Strecke, x: number, ende: number, griff: number): number {
  const t = begrenze((x - von) / (bis - von));
  // The control point sits midway, so t grows evenly with x. Ends at 20 and a control height of 10
  // give 15 in the middle.
  return ende + 2 * t * (1 - t) * (griff - ende);
}

export const kastendachY = (dach: Bogendach, x: number) => dachbogenY(dach, x, dach.traufe - 0.2, dach.first - 1.4);

export const hausdachY = (dach: Bogendach, x: number) => dachbogenY(dach, x, dach.traufe - 0.2, dach.first - 0.6);

export const bogendachweg = ({ von, bis, traufe }: Bogendach, griff: number, blende: number) =>
  svg`M${von} ${traufe + blende}V${traufe - 0.2}Q${(von + bis) / 2} ${griff} ${bis} ${traufe - 0.2}V${traufe + blende}Z`;
