// Ein Profil ist eine Linie von links nach rechts, etwa der Umriss eines Hügels.

import { schritte } from "../stift/teilung.ts";
import type { Punkt, Vieleck } from "../stift/typen.ts";
import { flaecheVon, hoeheBei } from "../stift/umriss.ts";

export { hoeheBei as interpoliereProfil };

/** Die tiefste Stelle zwischen `x0` und `x1`: So weit muss eine Mauer hinab, damit sie nirgends schwebt. */
export function findeProfilMinimum(profil: Vieleck, x0: number, x1: number): number {
  const proben = schritte(x0, x1 + 1e-6, Math.max(0.25, (x1 - x0) / 24)).map((x) => hoeheBei(profil, x));
  const knicke = profil.filter(([x]) => x >= x0 && x <= x1).map(([, y]) => y);
  return Math.min(...proben, ...knicke);
}

/** Was von `vieleck` innerhalb des konvexen `rahmen` liegt. */
export function schneidePolygon(vieleck: Vieleck, rahmen: Vieleck): Vieleck {
  const sinn = flaecheVon(rahmen) < 0 ? -1 : 1;
  let rest = vieleck;
  for (let k = 0; k < rahmen.length && rest.length; k++) {
    const [ax, ay] = rahmen[k];
    const [bx, by] = rahmen[(k + 1) % rahmen.length];
    const seite = ([x, y]: Punkt) => sinn * ((bx - ax) * (y - ay) - (by - ay) * (x - ax));
    const innen: Punkt[] = [];
    for (let i = 0; i < rest.length; i++) {
      const p = rest[i];
      const q = rest[(i + 1) % rest.length];
      const sp = seite(p);
      const sq = seite(q);
      if (sp >= -1e-9) innen.push(p);
      if (sp >= -1e-9 === sq >= -1e-9) continue;
      const t = sp / (sp - sq);
      innen.push([p[0] + (q[0] - p[0]) * t, p[1] + (q[1] - p[1]) * t]);
    }
    rest = innen;
  }
  return rest;
}
