// Blick auf das grobe Höhengitter: wie bewegt das Land um einen Punkt ist.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten.ts";
import type { Gelaende } from "../fakten.ts";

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
