// Wo ein Gleis neben einem anderen liegt oder es kreuzt.
import type { Netzgleisform } from "../welttypen";
import { kastenUm } from "./boegen";
import { Segmentraster } from "./segmentraster";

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

export function* laeufeNeben(g: Netzgleisform, f: Netzgleisform, weite = NEBEN_M): Generator<Nachbarlauf> {
  const [x0, z0, x1, z1] = kastenUm(g.x, g.z);
  const r = 2 * weite;
  const raster = new Segmentraster(f.x, f.z, weite, [x0 - r, z0 - r, x1 + r, z1 + r]);
  let lauf: Nachbarlauf | undefined;
  for (let k = 0; k <= g.n; k++) {
    const gx = g.x[Math.min(g.n, k + 1)] - g.x[Math.max(0, k - 1)];
    const gz = g.z[Math.min(g.n, k + 1)] - g.z[Math.max(0, k - 1)];
    let [x, z, h, abstand, cos] = [0, 0, 0, Infinity, 0];
    raster.ringsum(g.x[k], g.z[k], (j) => {
      if (g.tunnel[k] || f.tunnel[j] || f.tunnel[j + 1]) return false;
      const ux = f.x[j + 1] - f.x[j];
      const uz = f.z[j + 1] - f.z[j];
      const l2 = ux * ux + uz * uz || 1;
      const t = Math.min(1, Math.max(0, ((g.x[k] - f.x[j]) * ux + (g.z[k] - f.z[j]) * uz) / l2));
      const hier = Math.hypot(f.x[j] + ux * t - g.x[k], f.z[j] + uz * t - g.z[k]);
      if (hier >= abstand) return false;
      [x, z, h, abstand] = [f.x[j] + ux * t, f.z[j] + uz * t, f.h[j] + (f.h[j + 1] - f.h[j]) * t, hier];
      cos = Math.abs(gx * ux + gz * uz) / Math.sqrt((gx * gx + gz * gz || 1) * l2);
      return false;
    });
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
