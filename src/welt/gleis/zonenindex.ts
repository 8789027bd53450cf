// Welche Landschaft an welcher Probe der Strecke liegt, und zwei Raster, die zu einem Punkt nahe Proben finden.
import type { Gegend } from "../gegend/gegend.ts";
import type { Landschaftslauf, Netzeinzelstueck, Netzpunkte, Weltmodell } from "../welttypen.ts";
import { hashF, legeInZelle, zellSchluessel } from "../zellen.ts";

/**
 * The common shape from which an index is built. Samples run from 0 to N inclusive, schritt metres
 * apart, and s0 to s1 is the stretch that corresponds to the described route.
 */
interface Streckenlinie {
  gx: Float64Array;
  gz: Float64Array;
  gh: Float32Array;
  N: number;
  schritt: number;
  s0: number;
  s1: number;
  /**
   * Turns a position on the line into metres along the route; without it the position is scaled
   * proportionally.
   */
  zuKette?(s: number): number;
}

/**
 * Bundles the line with its lookups. Both grids store sample numbers, not coordinates, so they are
 * valid only together with the L they were built from.
 */
export interface Zonenindex {
  G: Gegend;
  L: Streckenlinie;
  zoneBei(probe: number): Landschaftslauf | undefined;
  /** Zellen von 1000 m: alle 50 m eine Probe */
  gleisRaster: Map<number, number[]>;
  /** Zellen von 50 m: jede Probe */
  gleisZellen: Map<number, number[]>;
  /**
   * If present, linienpunkte asks this and leaves the coarse grid alone.
   */
  netz?: Weltmodell["netzPunkte"];
}

const GROB_M = 1000;
export const GLEISZELLE_M = 50;
/** So viele Läufe davor können noch über eine Stelle reichen. */
const RUECKBLICK = 8;
/**
 * Eight rings of 1000 m cells give the search radius of naechsteStreckenprobe.
 */
const RINGE = 8;

/**
 * Converts runs counted from the start of their section to metres along the whole route: after a
 * first section of 4000 m, a run from 500 to 900 becomes 4500 to 4900. The sort is what the binary
 * search in laufBei relies on. The total is at least 1, even for an empty route.
 */
function legeLaeufe({ strecke }: Gegend): { laeufe: Landschaftslauf[]; gesamt: number } {
  const laeufe: Landschaftslauf[] = [];
  let anfang = 0;
  for (const { laenge, landschaft } of strecke) {
    for (const [von, bis, art, hang] of landschaft) laeufe.push({ vonM: anfang + von, bisM: anfang + bis, art, hang });
    anfang += laenge;
  }
  return { laeufe: laeufe.sort((a, b) => a.vonM - b.vonM), gesamt: Math.max(1, anfang) };
}

/**
 * Finds the last run that starts at or before m, then looks back a little, because an earlier,
 * longer run may still cover the spot. The result is undefined in a gap or for an empty list.
 */
function laufBei(laeufe: readonly Landschaftslauf[], m: number): Landschaftslauf | undefined {
  let unten = 0;
  for (let oben = laeufe.length - 1; unten < oben; ) {
    // Rounding up keeps the loop moving: with 3 and 4 left, rounding down would pick 3 again and
    // again.
    const mitte = (unten + oben + 1) >> 1;
    if (laeufe[mitte].vonM <= m) unten = mitte;
    else oben = mitte - 1;
  }
  // If several runs cover m, the one that starts earliest among those looked at wins. The end is
  // exclusive, so adjoining runs do not both match.
  return laeufe.slice(Math.max(0, unten - RUECKBLICK), unten + 1).find(({ vonM, bisM }) => vonM <= m && m < bisM);
}

export function baueZonenIndex(G: Gegend, L: Streckenlinie, netz?: Zonenindex["netz"]): Zonenindex {
  const { gx, gz, N, schritt, s0, s1, zuKette } = L;
  const { laeufe, gesamt } = legeLaeufe(G);
  const gleisRaster = new Map<number, number[]>();
  const gleisZellen = new Map<number, number[]>();
  // With a step of 2 m this is every 25th sample.
  const jede = Math.round(GLEISZELLE_M / schritt);
  for (let k = 0; k <= N; k++) {
    if (k % jede === 0) legeInZelle(gleisRaster, Math.floor(gx[k] / GROB_M), Math.floor(gz[k] / GROB_M), k);
    legeInZelle(gleisZellen, Math.floor(gx[k] / GLEISZELLE_M), Math.floor(gz[k] / GLEISZELLE_M), k);
  }
  const zoneBei = (probe: number) => {
    const s = probe * schritt;
    // Without a mapping, s0 = 1000, s1 = 5000 and a total of 8000 turn s = 2000 into 0.25 * 8000 =
    // 2000 m.
    const m = zuKette ? zuKette(s) : ((s - s0) / Math.max(1, s1 - s0)) * gesamt;
    // Samples before or behind the route take the landscape at its ends. The upper limit lies 1 m
    // short of the total because a run does not include its own end.
    return laufBei(laeufe, Math.min(gesamt - 1, Math.max(0, m)));
  };
  return { G, L, zoneBei, gleisRaster, gleisZellen, netz };
}

export const linieVon = ({ gx, gz, gh, N, SCHRITT, S0, S1, sZuKette }: Weltmodell): Streckenlinie => ({
  gx,
  gz,
  gh,
  N,
  schritt: SCHRITT,
  s0: S0,
  s1: S1,
  zuKette: sZuKette,
});

/**
 * Held weakly, so an index does not keep its world alive.
 */
const indizes = new WeakMap<Weltmodell, Zonenindex>();

/**
 * Builds the index on first request and reuses it afterwards. A world without G gets none, so
 * callers must handle undefined.
 */
export function zonenIndexVon(welt: Weltmodell): Zonenindex | undefined {
  if (welt.G && !indizes.has(welt)) indizes.set(welt, baueZonenIndex(welt.G, linieVon(welt)));
  return indizes.get(welt);
}

/** Die Linienpunkte in einem Kasten mit ihrer Landschaft: aus dem Netz, sonst aus der Strecke. */
export function linienpunkte(index: Zonenindex, x0: number, z0: number, x1: number, z1: number): Netzpunkte {
  if (index.netz) return index.netz(x0, z0, x1, z1);
  const proben: number[] = [];
  for (let i = Math.ceil(x0 / GROB_M); i <= Math.floor(x1 / GROB_M); i++) {
    for (let j = Math.ceil(z0 / GROB_M); j <= Math.floor(z1 / GROB_M); j++) {
      proben.push(...(index.gleisRaster.get(zellSchluessel(i, j)) ?? []));
    }
  }
  const { gx, gz } = index.L;
  return {
    x: Float32Array.from(proben, (k) => gx[k]),
    z: Float32Array.from(proben, (k) => gz[k]),
    zone: proben.map(index.zoneBei),
  };
}

/** Auf 50 m genau; ohne Strecke im Umkreis von 8 km ist `i` −1. */
export function naechsteStreckenprobe({ L, gleisRaster }: Zonenindex, x: number, z: number): { i: number; d: number } {
  // These starting values are also the answer when nothing is found.
  const beste = { i: -1, d: Infinity };
  const i = Math.floor(x / GROB_M);
  const j = Math.floor(z / GROB_M);
  for (let ring = 0; ring <= RINGE; ring++) {
    for (let a = -ring; a <= ring; a++) {
      // Visits only the border of the square: whole columns at the left and right edge, otherwise
      // just the top and bottom cell. For ring 0 the step is 1, so the loop ends there as well.
      for (let b = -ring; b <= ring; b += Math.abs(a) === ring ? 1 : 2 * ring) {
        for (const k of gleisRaster.get(zellSchluessel(i + a, j + b)) ?? []) {
          const d = Math.hypot(L.gx[k] - x, L.gz[k] - z);
          if (d >= beste.d) continue;
          beste.d = d;
          beste.i = k;
        }
      }
    }
    // Cells of the next ring are at least ring * 1000 m away, so a hit within that distance cannot
    // be beaten. A hit at 900 m in the centre cell still needs ring 1, as a neighbouring cell may
    // hold a closer sample.
    if (beste.d <= ring * GROB_M) break;
  }
  return beste;
}

const einzelstuecke = new WeakMap<Weltmodell, Netzeinzelstueck[]>();

/** Wegkreuze, Stadel und Kapellen, die die Strecke nennt, 25 bis 60 m neben dem Gleis. */
export function einzelstueckeAmGleis(welt: Weltmodell): Netzeinzelstueck[] {
  // Later calls get the same array back, so a caller that changes it changes it for the others
  // too.
  let liste = einzelstuecke.get(welt);
  if (liste) return liste;
  liste = [];
  const { gx, gz, N, SCHRITT } = welt;
  let anfang = 0;
  for (const abschnitt of welt.G?.strecke ?? []) {
    for (const [beiM, was] of abschnitt.einzelstuecke) {
      const m = anfang + beiM;
      // Keeps k between 1 and N - 1, because the direction is taken from the samples on both
      // sides.
      const k = Math.min(N - 1, Math.max(1, Math.floor(welt.ketteZuS(m) / SCHRITT)));
      const dx = gx[k + 1] - gx[k - 1];
      const dz = gz[k + 1] - gz[k - 1];
      // Side and distance derive from the position m: a hash of 0.5 gives 25 + 17.5 = 42.5 m.
      // Dividing by the length of the direction vector here lets the next line multiply it
      // unnormalised.
      const weg = ((hashF(m, 11) < 0.5 ? -1 : 1) * (25 + 35 * hashF(m, 7))) / (Math.hypot(dx, dz) || 1);
      liste.push({ x: gx[k] - dz * weg, z: gz[k] + dx * weg, was, w: hashF(m, 3) });
    }
    // Must follow the inner loop, since beiM counts from the start of its own section.
    anfang += abschnitt.laenge;
  }
  einzelstuecke.set(welt, liste);
  return liste;
}
