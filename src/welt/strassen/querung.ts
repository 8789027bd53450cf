// Straßen kreuzen die Bahn im rechten Winkel und nur alle 60 m: So teilen sich Nachbarn einen Übergang.
import type { Punkt } from "../gegend/projektion.ts";

const KREUZUNG_RASTER_M = 60;
const QUERUNG_ABSTAENDE_M = [-90, -60, -35, -15, 0, 15, 35, 60, 90] as const;
export const UEBERGANG_HALB_M = 15;
/** Wer so nah am Gleis beginnt oder endet, quert nicht. */
const AM_GLEIS_M = 25;
/** So weit weicht ein Übergang dem Bahnsteig, dem Damm und der Brücke aus. */
const UMWEG_BIS_M = 300;

/** Die Probe des Gleises und dessen Normale in Fahrtrichtung der Straße. */
interface Kreuzung {
  x: number;
  z: number;
  nx: number;
  nz: number;
}

export type Kreuzungssuche = (x0: number, z0: number, x1: number, z1: number) => Kreuzung | null;

/** Die Marke hängt am Punkt selbst und bleibt, wenn ihn jemand verschiebt. */
const uebergangspunkte = new WeakSet<Punkt>();

export const istUebergangspunkt = (punkt: Punkt): boolean => uebergangspunkte.has(punkt);

/** Die nächste Probe im Raster, an der ein Übergang liegen kann; ohne eine solche bleibt es bei der alten. */
function naechsterPlatz(probe: number, raster: number, letzte: number, taugt: (probe: number) => boolean): number {
  for (let weit = 0; weit <= (raster * UMWEG_BIS_M) / KREUZUNG_RASTER_M; weit += raster) {
    if (probe + weit < letzte && taugt(probe + weit)) return probe + weit;
    if (probe - weit >= 0 && taugt(probe - weit)) return probe - weit;
  }
  return probe;
}

export function gleisKreuzung(
  x0: number,
  z0: number,
  x1: number,
  z1: number,
  X: ArrayLike<number>,
  Z: ArrayLike<number>,
  segmente: Iterable<number>,
  taugt?: (probe: number) => boolean,
): Kreuzung | null {
  const [dx, dz] = [x1 - x0, z1 - z0];
  for (const o of segmente) {
    const ex = X[o + 1] - X[o];
    const ez = Z[o + 1] - Z[o];
    const kreuz = dx * ez - dz * ex;
    if (Math.abs(kreuz) < 1e-9) continue;
    const aufStrasse = ((X[o] - x0) * ez - (Z[o] - z0) * ex) / kreuz;
    const aufGleis = ((X[o] - x0) * dz - (Z[o] - z0) * dx) / kreuz;
    if (!(aufStrasse >= 0 && aufStrasse <= 1 && aufGleis >= 0 && aufGleis <= 1)) continue;
    const raster = Math.max(1, Math.round(KREUZUNG_RASTER_M / Math.hypot(ex, ez)));
    let probe = Math.round((o + aufGleis) / raster) * raster;
    if (probe + 1 >= X.length) probe -= raster;
    if (probe < 0) probe = o;
    if (taugt) probe = naechsterPlatz(probe, raster, X.length - 1, taugt);
    const tx = X[probe + 1] - X[probe];
    const tz = Z[probe + 1] - Z[probe];
    const mass = (tx * dz - tz * dx < 0 ? -1 : 1) / (Math.hypot(tx, tz) || 1);
    return { x: X[probe], z: Z[probe], nx: -tz * mass, nz: tx * mass };
  }
  return null;
}

export function rechtwinkligQueren(weg: readonly Punkt[], schnitt: Kreuzungssuche): Punkt[] {
  const neu: Punkt[] = [weg[0]];
  const letzter = weg.length - 1;
  for (let h = 0; h < letzter; ) {
    const kreuzung = schnitt(weg[h][0], weg[h][1], weg[h + 1][0], weg[h + 1][1]);
    if (!kreuzung) {
      neu.push(weg[++h]);
      continue;
    }
    const { x, z, nx, nz } = kreuzung;
    const hinter = (p: Punkt) => (p[0] - x) * nx + (p[1] - z) * nz;
    const stoert = (p: Punkt, richtung: 1 | -1) => {
      const abstand = Math.hypot(p[0] - x, p[1] - z);
      return abstand < 150 || (abstand < 400 && richtung * hinter(p) < 110);
    };
    while (neu.length > 1 && stoert(neu[neu.length - 1], -1)) neu.pop();
    do h++;
    while (h < letzter && stoert(weg[h], 1));

    const anfang = neu.length === 1 ? hinter(neu[0]) : -Infinity;
    const ende = h === letzter ? hinter(weg[h]) : Infinity;
    const beginntAmGleis = anfang > -AM_GLEIS_M;
    const endetAmGleis = ende < AM_GLEIS_M;
    if (beginntAmGleis && endetAmGleis) return [weg[0]];
    if (beginntAmGleis) neu.length = 0;
    const von = beginntAmGleis ? UEBERGANG_HALB_M : anfang + 10;
    const bis = endetAmGleis ? -UEBERGANG_HALB_M : ende - 10;
    for (const s of QUERUNG_ABSTAENDE_M) {
      if (s < von || s > bis) continue;
      const punkt: Punkt = [x + nx * s, z + nz * s];
      if (!beginntAmGleis && !endetAmGleis && Math.abs(s) <= UEBERGANG_HALB_M) uebergangspunkte.add(punkt);
      neu.push(punkt);
    }
    if (endetAmGleis) break;
    neu.push(weg[h]);
  }
  return neu;
}
