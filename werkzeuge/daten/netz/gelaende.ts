// Blick auf das grobe Höhengitter: Höhe an einem Punkt und wie bewegt das Land ringsum ist.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten";
import type { Gelaende } from "../fakten";

export function hoeheAn(g: Gelaende, [laenge, breite]: Lagepunkt): number {
  const x = Math.min(g.breite - 1.001, Math.max(0, (laenge - g.west) / g.schritt));
  const y = Math.min(g.hoehe - 1.001, Math.max(0, (g.nord - breite) / g.schritt));
  const i = Math.floor(x);
  const j = Math.floor(y);
  const fx = x - i;
  const fy = y - j;
  const o = j * g.breite + i;
  const w = g.werte;
  const oben = w[o]! * (1 - fx) + w[o + 1]! * fx;
  const unten = w[o + g.breite]! * (1 - fx) + w[o + g.breite + 1]! * fx;
  return oben * (1 - fy) + unten * fy;
}

/** Höchster und tiefster Punkt im Umkreis von `zellen` Gitterzellen. */
export function spanneUm(g: Gelaende, [laenge, breite]: Lagepunkt, zellen: number): { tief: number; hoch: number } {
  const i0 = Math.round((laenge - g.west) / g.schritt);
  const j0 = Math.round((g.nord - breite) / g.schritt);
  let tief = Infinity;
  let hoch = -Infinity;
  for (let j = Math.max(0, j0 - zellen); j <= Math.min(g.hoehe - 1, j0 + zellen); j++)
    for (let i = Math.max(0, i0 - zellen); i <= Math.min(g.breite - 1, i0 + zellen); i++) {
      const h = g.werte[j * g.breite + i]!;
      if (h < tief) tief = h;
      if (h > hoch) hoch = h;
    }
  return { tief, hoch };
}
