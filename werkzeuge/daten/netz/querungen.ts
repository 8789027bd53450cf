// Wo die Linien über Flüsse und Bäche führen.
import type { Punkt } from "../../../src/welt/gegend/projektion.ts";
import { PUNKT_M, type Trasse, TUNNEL } from "../../gelaende/gleisraster.ts";
import { LAUFPUNKT_M } from "../../gelaende/laeufe.ts";
import type { Urland } from "../../gelaende/urland.ts";

export interface Querung {
  /** Anteil der Länge des Abschnitts */
  anteil: number;
  lage: Punkt;
  fluss: string;
  breite: number;
  /** Länge des Gleises über dem Wasser */
  ueberWasserM: number;
}

/** Schräger führt keine Brücke über einen Fluss; was flacher schneidet, ist Ungenauigkeit der Karte. */
const SCHRAEG_SIN = 0.5;

function schnitt(
  [ax, az]: Punkt,
  [bx, bz]: Punkt,
  { x, z }: Trasse,
  k: number,
): { t: number; sin: number } | undefined {
  const [rx, rz] = [x[k + 1] - x[k], z[k + 1] - z[k]];
  const [sx, sz] = [bx - ax, bz - az];
  const kreuz = rx * sz - rz * sx;
  const t = ((ax - x[k]) * sz - (az - z[k]) * sx) / kreuz;
  const u = ((ax - x[k]) * rz - (az - z[k]) * rx) / kreuz;
  if (!(t >= 0 && t < 1 && u >= 0 && u < 1)) return undefined;
  return { t, sin: Math.abs(kreuz) / (Math.hypot(rx, rz) * Math.hypot(sx, sz)) };
}

/** Je Abschnitt "von|nach" seine Querungen, der Reihe nach. */
export function findeQuerungen({ laeufe, gleise }: Pick<Urland, "laeufe" | "gleise">): Map<string, Querung[]> {
  const alle = new Map<string, Querung[]>();
  for (const { p, b, namen } of laeufe) {
    for (let i = 1; i < p.length; i++) {
      gleise.ringsum(p[i][0], p[i][1], 2 * LAUFPUNKT_M + PUNKT_M, (zug, k) => {
        const stelle = k + 1 < zug.x.length && zug.art[k] !== TUNNEL && schnitt(p[i - 1], p[i], zug, k);
        if (!stelle) return;
        const querung: Querung = {
          anteil: (k + stelle.t) / (zug.x.length - 1),
          lage: [zug.x[k], zug.z[k]],
          fluss: namen[i],
          breite: b[i],
          ueberWasserM: b[i] / Math.max(SCHRAEG_SIN, stelle.sin),
        };
        alle.set(zug.key, [...(alle.get(zug.key) ?? []), querung]);
      });
    }
  }
  for (const liste of alle.values()) liste.sort((a, b) => a.anteil - b.anteil);
  return alle;
}
