// Gärten, Häuserblöcke und Obstbäume stehen im selben Raster, das sich mit jedem Gewann dreht.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { GEWANN_M, type Gewann, gewannVon } from "../land/felder.ts";
import { GARTEN } from "../land/gaerten.ts";
import type { Kachelgrund } from "./kachelgrund.ts";

/** So viele Zellen reicht ein Gewann höchstens von seiner Mitte. */
export const ZELLEN_LAENGS = Math.ceil(GEWANN_M / GARTEN.langM);
export const ZELLEN_QUER = Math.ceil(GEWANN_M / GARTEN.tiefM);

/** `a` und `b` zählen in Zellen ab der Mitte des Gewanns. */
export function imGewann({ sx, sz, cos, sin }: Gewann, a: number, b: number): Punkt {
  const laengs = a * GARTEN.langM;
  const quer = b * GARTEN.tiefM;
  return [sx + cos * laengs - sin * quer, sz + sin * laengs + cos * quer];
}

export const gleichesGewann = (a: Gewann, b: Gewann): boolean => a.ci === b.ci && a.cj === b.cj;

/** Alle, die in die Kachel reichen können. */
export function* gewanneDer({ x0, z0, richtung }: Kachelgrund): Generator<Gewann> {
  const zelle = (m: number) => Math.floor(m / GEWANN_M);
  const reicht = (mitte: number, ab: number) => mitte > ab - GEWANN_M && mitte < ab + KACHEL_M + GEWANN_M;
  for (let ci = zelle(x0) - 1; ci <= zelle(x0 + KACHEL_M) + 1; ci++) {
    for (let cj = zelle(z0) - 1; cj <= zelle(z0 + KACHEL_M) + 1; cj++) {
      const gewann = gewannVon(ci, cj, richtung);
      if (reicht(gewann.sx, x0) && reicht(gewann.sz, z0)) yield gewann;
    }
  }
}

/** Jede Zelle des Rasters, deren Mitte in der Kachel liegt, auch wo schon das nächste Gewann gilt. */
export function jedeZelle(
  grund: Kachelgrund,
  { sx, sz, cos, sin }: Gewann,
  tu: (x: number, z: number, a: number, b: number) => void,
): void {
  for (let a = -ZELLEN_LAENGS; a < ZELLEN_LAENGS; a++) {
    for (let b = -ZELLEN_QUER; b < ZELLEN_QUER; b++) {
      const laengs = (a + 0.5) * GARTEN.langM;
      const quer = (b + 0.5) * GARTEN.tiefM;
      const x = sx + cos * laengs - sin * quer;
      const z = sz + sin * laengs + cos * quer;
      if (grund.drin(x, z)) tu(x, z, a, b);
    }
  }
}
