/*
 * Draws small stone figures and the niches that hold them. A figure is one closed robe outline
 * plus a head, with two folds on top; a niche paints its frame, then its shadow, then the figure
 * if figurFarbe is given.
 */
import { reihe } from "../fahrzeug/formen.ts";
import type { Punkt } from "../stift/typen.ts";
import { verbinde, type Weg, weg } from "../stift/weg.ts";
import { kreisD } from "./bogenpfade.ts";
import type { Massstift } from "./massstab.ts";

export function zeichneStatue(
  s: Massstift,
  x: number,
  y: number,
  h: number,
  farbe = "#cfc4ad",
  { kontur = true } = {},
): string {
  if (s.fein < 2 || h * s.e < 3) return "";
  const t = 0.26 * h;
  const bei = (u: number, v: number): Punkt => [x + u * t, y + v * h];
  // This half starts the path and the next continues it with L, so both must stay joined in this
  // order.
  const links = weg`M${bei(-0.55, 0)} L${bei(-0.42, 0.55)} Q${bei(-0.55, 0.78)} ${bei(-0.22, 0.8)}`;
  const rechts = weg`L${bei(0.22, 0.8)} Q${bei(0.55, 0.78)} ${bei(0.42, 0.55)} L${bei(0.55, 0)} Z`;
  // The head has a radius of about 0.055 h and ends near 0.91 h, a little below the full height.
  const kopf: Weg = (X, Y) => kreisD(X, Y, s.e, x, y + 0.8 * h + 1.05 * 0.21 * t, 0.21 * t);
  const falten = weg`M${bei(-0.12, 0.55)} L${bei(-0.2, 0.03)} M${bei(0.14, 0.5)} L${bei(0.22, 0.03)}`;
  return s.pfad(verbinde([links, rechts, kopf]), farbe, kontur) + s.linie(falten, "#00000030", 0.06 * t);
}

export function zeichneNische(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  stein: string,
  { figurFarbe, spitzig = false }: { figurFarbe?: string | null; spitzig?: boolean } = {},
): string {
  const form = spitzig ? s.spitz : s.bogen;
  return reihe(
    form(x - w / 2 - 0.15, y - 0.1, w + 0.3, h + (spitzig ? 0.35 : 0.3), stein, true),
    form(x - w / 2, y, w, h, "#00000038"),
    figurFarbe && zeichneStatue(s, x, y + 0.1, 0.8 * h, figurFarbe),
  );
}
