/*
 * Covers a hill with randomly placed round tree crowns. Candidates are collected row by row, and
 * the accepted crowns are then painted in layers from the same list, so shadow, foliage and
 * highlight stay aligned. The number of calls to zufall depends on fein and the profile, which
 * affects whatever else draws from the same source.
 */
import type { Massstift, Scheibe } from "../../zeichnen/elemente/massstab.ts";
import { alsBoden, alsLaub } from "../../zeichnen/elemente/schneelast.ts";
import { interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { grenzenVon } from "../../zeichnen/stift/umriss.ts";

const LAUB = "#5f7f48";

interface Waldart {
  /** Bis zu dieser Höhe stehen Bäume. */
  bis?: number;
  /** Ob an dieser Stelle ein Baum stehen darf. */
  frei?: (x: number, y: number) => boolean;
  hell?: string;
}

/** Streut Baumkronen über die Fläche unter dem Profil; `schatten` ist die Farbe ihrer Schattenseite. */
export function bewaldeHuegel(
  s: Massstift,
  profil: Vieleck,
  zufall: Zufall,
  schatten: string,
  { bis = grenzenVon(profil).y1, frei = () => true, hell = "#ffffff22" }: Waldart = {},
): string {
  if (s.fein === 0) return "";
  const kronen: Scheibe[] = [];
  const rechts = profil.at(-1)![0] - 1;
  for (const y of schritte(2, bis, s.fein === 2 ? 3.2 : 6)) {
    for (let x = profil[0][0] + 1 + 3 * zufall(); x < rechts; x += 3.2 + 2.6 * zufall()) {
      const r = 2 + 1.4 * zufall();
      // The profile must reach 0.6 r above the row and the row must lie 1.25 r above zero: r = 2.4
      // at y = 5 needs a profile height of at least 6.44.
      if (interpoliereProfil(profil, x) < y + 0.6 * r || y < 1.25 * r || !frei(x, y)) continue;
      kronen.push([x + (zufall() - 0.5) * 1.2, y + (zufall() - 0.5) * 1.2, r]);
    }
  }
  const schicht = (zumLicht: number, groesse: number, farbe: string) =>
    s.scheiben(
      kronen.map(([x, y, r]) => [x - zumLicht * r, y + zumLicht * r, groesse * r]),
      farbe,
    );
  return (
    alsLaub(schicht(-0.18, 1, schatten)) +
    alsBoden(schicht(0.12, 0.82, LAUB), s.fein === 2 && schicht(0.35, 0.38, hell))
  );
}
