/*
 * Gives the cylinder's edges as if it lay level, with the anchor at its left end on the axis, and
 * the means to tilt the result about that anchor. Callers draw level and pass the parts to
 * `geneigt`.
 */
import { GRAD } from "../../../zug/grund/kreis.ts";
import { type Bildteil, gedreht } from "../../fahrzeug/formen.ts";
import { zylinderWinkelGrad } from "../masse/zylinderachse.ts";
import type { Werk } from "./angaben.ts";

/** Der Zylinder, als läge er waagrecht; `geneigt` dreht das Gezeichnete auf seine Achse. */
export function zylinderlage({ m, masse }: Werk) {
  const { zylinderAnker: anker, zylinderLaenge: laenge } = masse;
  const dicke = m.zylinderBreite ?? masse.zylinderBreite;
  const grad = zylinderWinkelGrad(masse);
  return {
    von: anker.x,
    bis: anker.x + laenge,
    y: anker.y,
    oben: anker.y - dicke / 2,
    unten: anker.y + dicke / 2,
    dicke,
    bei: (anteil: number) => anker.x + anteil * laenge,
    // Only for parts left unrotated: at 10 degrees, 20 past the anchor, the axis lies about 3.5
    // lower.
    achseY: (x: number) => anker.y + (x - anker.x) * Math.tan(grad * GRAD),
    geneigt: (...teile: Bildteil[]) => gedreht(grad, anker, teile),
  };
}
