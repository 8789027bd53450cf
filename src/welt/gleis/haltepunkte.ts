/*
 * Gives each place of the chain, except branch names, a point 26 m beside the track, at the sample
 * its chain distance maps to.
 */
import type { Punkt } from "../gegend/projektion.ts";
import type { Weltmodell } from "../welttypen.ts";
import { istAbzweigname } from "./netzindex.ts";

const NEBEN_DEM_GLEIS_M = 26;

/** Je Bahnhof der Kette ein Punkt auf der Seite seines Gebäudes: Dorthin führt die Straße. */
export function haltePunkte(welt: Weltmodell): Punkt[] {
  const { KETTE, VOR, rohLaengen, gx, gz, N } = welt;
  let rohM = 0;
  return KETTE.flatMap((ort, i): Punkt[] => {
    // The length is added before branch names drop out, so the places after them keep their
    // distance.
    rohM += rohLaengen[VOR === null ? i - 1 : i] ?? 0;
    if (istAbzweigname(ort)) return [];
    const s = welt.HALTE_S?.[i] ?? (rohM / welt.ROH_GESAMT) * welt.LAENGE;
    const k = Math.min(N - 1, Math.max(0, Math.round(s / welt.SCHRITT)));
    const [dx, dz] = [gx[k + 1] - gx[k], gz[k + 1] - gz[k]];
    const weg = ((dx - 0.3 * dz > 0 ? -1 : 1) * NEBEN_DEM_GLEIS_M) / (Math.hypot(dx, dz) || 1);
    return [[gx[k] - dz * weg, gz[k] + dx * weg]];
  });
}
