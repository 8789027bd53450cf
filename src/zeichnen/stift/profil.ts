// Ein Profil ist eine Linie von links nach rechts, etwa der Umriss eines Hügels.
import { schritte } from "./teilung.ts";
import type { Vieleck } from "./typen.ts";

/** Die Höhe über `x`; außerhalb gilt das Ende der Linie. */
export function interpoliereProfil(profil: Vieleck, x: number): number {
  const i = profil.findIndex((punkt) => punkt[0] >= x);
  if (i <= 0) return profil.at(i)![1];
  const [[xa, ya], [xb, yb]] = [profil[i - 1], profil[i]];
  return ya + ((yb - ya) * (x - xa)) / (xb - xa);
}

/** Die tiefste Stelle zwischen `x0` und `x1`: So weit muss eine Mauer hinab, damit sie nirgends schwebt. */
export function findeProfilMinimum(profil: Vieleck, x0: number, x1: number): number {
  const proben = schritte(x0, x1 + 1e-6, Math.max(0.25, (x1 - x0) / 24)).map((x) => interpoliereProfil(profil, x));
  const knicke = profil.filter(([x]) => x >= x0 && x <= x1).map(([, y]) => y);
  return Math.min(...proben, ...knicke);
}
