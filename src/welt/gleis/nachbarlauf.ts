// Wo ein Gleis neben einem anderen liegt oder es kreuzt.
import { fussanteil } from "../fussanteil.ts";
import type { Netzgleisform } from "../welttypen.ts";
import { kastenUm } from "./boegen.ts";
import { Segmentraster } from "./segmentraster.ts";

/** So weit reicht der Damm des einen Gleises an das andere. */
const NEBEN_M = 13;
/** Quer zueinander berühren sich die Betten nur hier. */
const KREUZUNG_M = 9;
export const PARALLEL_COS = 0.94;

/** Proben eines Gleises, an denen ein früheres liegt, mit dessen nächsten Punkten. */
export interface Nachbarlauf {
  von: number;
  x: number[];
  z: number[];
  h: number[];
  abstand: number[];
  cos: number[];
}

/** Länger ist kein Segment eines Gleises. */
const SEGMENT_M = 8;

export function* laeufeNeben(g: Netzgleisform, f: Netzgleisform, weite = NEBEN_M): Generator<Nachbarlauf> {
  const [x0, z0, x1, z1] = kastenUm(g.x, g.z);
  const r = 2 * weite;
  const raster = new Segmentraster(f.x, f.z, weite, [x0 - r, z0 - r, x1 + r, z1 + r]);
  const naechster = { x: 0, z: 0, h: 0, abstand: 0, ux: 0, uz: 0 };
  let k = 0;
  let grenze2 = 0;
  const pruefe = (j: number) => {
    const ax = f.x[j] - g.x[k];
    const az = f.z[j] - g.z[k];
    if (ax * ax + az * az > grenze2 || f.tunnel[j] || f.tunnel[j + 1]) return false;
    const ux = f.x[j + 1] - f.x[j];
    const uz = f.z[j + 1] - f.z[j];
    const t = fussanteil(g.x[k] - f.x[j], g.z[k] - f.z[j], ux, uz);
    const x = f.x[j] + ux * t;
    const z = f.z[j] + uz * t;
    const abstand = Math.hypot(x - g.x[k], z - g.z[k]);
    if (abstand >= naechster.abstand) return false;
    naechster.x = x;
    naechster.z = z;
    naechster.h = f.h[j] + (f.h[j + 1] - f.h[j]) * t;
    naechster.abstand = abstand;
    naechster.ux = ux;
    naechster.uz = uz;
    grenze2 = Math.min(grenze2, (abstand + SEGMENT_M) ** 2);
    return false;
  };
  let lauf: Nachbarlauf | undefined;
  for (; k <= g.n; k++) {
    // Der nächste Punkt zur vorigen Probe ist auch für diese nicht weit: Fernere Segmente scheiden gleich aus.
    const hierher = k > 0 ? Math.hypot(naechster.x - g.x[k], naechster.z - g.z[k]) : Infinity;
    const bekannt = naechster.abstand < Infinity && hierher < weite - SEGMENT_M ? hierher : weite;
    grenze2 = (bekannt + SEGMENT_M) ** 2;
    naechster.abstand = Infinity;
    if (!g.tunnel[k]) raster.ringsum(g.x[k], g.z[k], pruefe);
    const { x, z, h, abstand, ux, uz } = naechster;
    const gx = g.x[Math.min(g.n, k + 1)] - g.x[Math.max(0, k - 1)];
    const gz = g.z[Math.min(g.n, k + 1)] - g.z[Math.max(0, k - 1)];
    const cos = Math.abs(gx * ux + gz * uz) / Math.sqrt((gx * gx + gz * gz || 1) * (ux * ux + uz * uz || 1));
    if (abstand <= (cos > PARALLEL_COS ? weite : KREUZUNG_M)) {
      lauf ??= { von: k, x: [], z: [], h: [], abstand: [], cos: [] };
      lauf.x.push(x);
      lauf.z.push(z);
      lauf.h.push(h);
      lauf.abstand.push(abstand);
      lauf.cos.push(cos);
    } else if (lauf) {
      yield lauf;
      lauf = undefined;
    }
  }
  if (lauf) yield lauf;
}
