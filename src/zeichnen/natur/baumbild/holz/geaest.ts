// Das Geäst eines Laubbaums, einer Föhre oder eines Strauchs, eingepasst in die Maße der Zeichnung.
import type { Zufall } from "../../../stift/typen.ts";
import type { Ort } from "../../pinsel/formen.ts";
import { wertAus } from "../../spanne.ts";
import type { Laubbaumform } from "../tafeln/baumform.ts";
import { setzeAnStamm } from "./ast.ts";
import { type Astteil, wachseSkelett } from "./skelett.ts";

/**
 * Grows a skeleton in its own units and fits it to the height and place of the drawing. baueGeaest
 * draws the measures first, then lets the skeleton grow, has passeEin convert it in place, and
 * finally collects the leaf points from the converted branches. One random source runs through all
 * these steps, so an added or moved draw changes everything after it. The branches must keep their
 * order, since ast.stamm is an index into the list.
 */
interface Kronenmasse {
  /** astfreier Stamm */
  stammH: number;
  kroneB: number;
  kroneH: number;
  /** So weit steht der Wipfel neben dem Fuß. */
  neigung: number;
  dickeStamm: number;
}

export interface Geaest extends Kronenmasse {
  /** in der Folge ihres Wachsens */
  teile: Astteil[];
  /** wo Laub ansetzt */
  spitzen: Ort[];
}

export const istStamm = (ast: Astteil) => ast.tiefe === 0 || ast.vonGabel === true;

function passeEin(teile: Astteil[], form: Laubbaumform, fuss: Ort, masse: Kronenmasse, zufall: Zufall): void {
  const gemalte = teile.filter((ast) => ast.tiefe <= form.tiefe);
  const links = Math.min(...gemalte.map((ast) => ast.x1));
  const rechts = Math.max(...gemalte.map((ast) => ast.x1));
  // The lower bound of 0.01 keeps the division finite when all tips stand in one line. Tips from
  // -1 to 1 and a crown 100 wide give a factor of 43.
  const quer = (masse.kroneB * 0.86) / Math.max(0.01, rechts - links);
  const hoch = (masse.kroneH * 0.9) / Math.max(0.01, ...gemalte.map((ast) => ast.y1));
  // Die Krone rückt erst nach oben hin in die Mitte, damit der Fuß an seinem Platz bleibt.
  const X = (u: number, v: number) => {
    const anteil = Math.max(0, Math.min(1, v));
    return fuss.x + masse.neigung * anteil + (u - ((links + rechts) / 2) * Math.min(1, 2 * anteil)) * quer;
  };
  const Y = (v: number) => fuss.y - masse.stammH - v * hoch;

  for (const ast of teile) {
    // Both x values need the skeleton's own heights, so they must be converted before y0 and y1
    // are overwritten.
    ast.x0 = X(ast.x0, ast.y0);
    ast.x1 = X(ast.x1, ast.y1);
    ast.y0 = istStamm(ast) ? fuss.y : Y(ast.y0);
    ast.y1 = Y(ast.y1);
    ast.d0 *= masse.dickeStamm;
    ast.d1 *= masse.dickeStamm;
    // The draw happens for straight trunks too, so the random sequence does not depend on
    // form.gerade.
    const bogen = (zufall() - 0.5) * form.krumm * 0.3;
    ast.bogen = form.gerade && ast.tiefe === 0 ? 0 : bogen;
    if (ast.vonGabel) ast.x0 = fuss.x + (ast.x1 > fuss.x ? 0.28 : -0.28) * masse.dickeStamm;
  }
  // Needs branch and trunk in drawing coordinates, hence the second pass. Only the start of the
  // branch moves, so its children stay attached to its end.
  for (const ast of teile) if (ast.stamm !== undefined) setzeAnStamm(ast, teile[ast.stamm]);
}

function findeSpitzen(teile: readonly Astteil[], form: Laubbaumform, zufall: Zufall): Ort[] {
  const spitzen: Ort[] = [];
  for (const { x0, y0, x1, y1, tiefe } of teile) {
    if (tiefe === form.tiefe || (tiefe === form.tiefe - 1 && zufall() < 0.35)) spitzen.push({ x: x1, y: y1 });
    if (!form.kopf || tiefe !== form.tiefe) continue;
    // Ruten sind der Länge nach belaubt.
    for (const t of [0.3, 0.52, 0.74]) spitzen.push({ x: x0 + (x1 - x0) * t, y: y0 + (y1 - y0) * t });
  }
  return spitzen;
}

export function baueGeaest(form: Laubbaumform, x: number, y: number, h: number, zufall: Zufall): Geaest {
  const masse: Kronenmasse = {
    kroneB: h * wertAus(form.breite, zufall()),
    neigung: (zufall() - 0.5) * h * 0.03,
    stammH: h * form.stamm,
    kroneH: h - h * form.stamm,
    dickeStamm: h * form.dicke * (form.dickeF ?? 1),
  };
  const teile = wachseSkelett(form, zufall);
  passeEin(teile, form, { x, y }, masse, zufall);
  return { ...masse, teile, spitzen: findeSpitzen(teile, form, zufall) };
}
