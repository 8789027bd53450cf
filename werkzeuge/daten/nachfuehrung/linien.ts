// Orte und Strecken, an denen noch geändert wird.
import { linienlaengeM } from "../erdmass.ts";
import type { Fakten, Faktenstrecke } from "../fakten.ts";
import { verbindet } from "../gabeln.ts";

export type Linien = Pick<Fakten, "orte" | "strecken">;

/**
 * Matches in either direction, so callers turn the course themselves with verlaufAb.
 */
export function streckeZwischen({ strecken }: Linien, a: string, b: string): Faktenstrecke {
  const strecke = strecken.find((s) => verbindet(s, a, b));
  if (!strecke) throw new Error(`Keine Strecke: ${a} – ${b}`);
  return strecke;
}

/**
 * The length is measured anew, so callers may spread an old section whose laenge_m no longer fits.
 */
export function lege(linien: Linien, strecke: Faktenstrecke): Faktenstrecke {
  const gemessen = { ...strecke, laenge_m: Math.round(linienlaengeM(strecke.verlauf)) };
  linien.strecken.push(gemessen);
  return gemessen;
}

/**
 * The lookup throws first, so splice never gets -1, which would remove the last section.
 */
export function streiche(linien: Linien, a: string, b: string): void {
  linien.strecken.splice(linien.strecken.indexOf(streckeZwischen(linien, a, b)), 1);
}
