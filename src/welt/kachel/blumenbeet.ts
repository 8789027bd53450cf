/*
 * Repeats for a single point the steps that decide on a flower bed: it finds the garden cell in
 * the point's Gewann, tests the bed's ellipse and then asks whether that garden has a bed at all.
 */
import { GARTEN, gartenart, gartenlos, hatBlumenbeet } from "../land/gaerten.ts";
import { istWohnort } from "../land/landklassen.ts";
import { STADT_AB } from "../land/stadtgrad.ts";
import { imGewann } from "./gewannzellen.ts";
import type { Kachelgrund } from "./kachelgrund.ts";

/** Ob ein Punkt näher als `rand` an einem der Beete liegt, die der Boden in Plätze und Anlagen der Stadt malt. */
export function imBlumenbeet(grund: Kachelgrund, x: number, z: number, rand: number): boolean {
  if (grund.welt.bauGrad(x, z) <= STADT_AB || !istWohnort(grund.klasse(x, z))) return false;
  const { gewann } = grund.parzelle(x, z);
  const [dx, dz] = [x - gewann.sx, z - gewann.sz];
  const laengs = (gewann.cos * dx + gewann.sin * dz) / GARTEN.langM;
  const quer = (gewann.cos * dz - gewann.sin * dx) / GARTEN.tiefM;
  const [a, b] = [Math.floor(laengs), Math.floor(quer)];
  // Offset from the cell centre in units of the enlarged half axis; `rand` widens the ellipse by
  // that many metres along both axes.
  const u = ((laengs - a - 0.5) * GARTEN.langM) / (GARTEN.beetLangM + rand);
  const v = ((quer - b - 0.5) * GARTEN.tiefM) / (GARTEN.beetTiefM + rand);
  if (u * u + v * v >= 1) return false;
  const mitte = imGewann(gewann, a + 0.5, b + 0.5);
  const los = gartenlos(gewann.ci, gewann.cj, a, b);
  // Judged at the cell centre, so all points of one bed agree.
  const art = gartenart(los, a, b, grund.welt.bauGrad(...mitte));
  return (
    art !== "gasse" &&
    hatBlumenbeet(los, b, art !== "hof") &&
    grund.parzelle(...mitte).zurGrenze >= GARTEN.rasenAbGrenzeM
  );
}
