// Wie dicht Bäume und Sträucher in den Zonen längs der Strecke stehen.
import type { Landschaftsart } from "../../../zug/daten/netzdaten.ts";
import type { Landschaftstyp } from "./landschaftstyp.ts";

/** Nur die Verhältnisse zählen. */
export interface Zonenart {
  /**
   * The three weights are meant to be compared: in `feld_hecken` 20 to 3 to 34, so bushes lead
   * there.
   */
  laubbaum: number;
  nadelbaum: number;
  busch: number;
}

/**
 * The full `Record` makes the compiler demand a row for each zone, so a new `Landschaftsart` can't
 * be forgotten here. `tunnel` is the one row that sums to 0; whoever divides by the sum has to
 * handle it first.
 */
export const ZONENARTEN: Readonly<Record<Landschaftsart, Zonenart>> = {
  stadt_kern: { laubbaum: 3, nadelbaum: 0, busch: 2 },
  stadt_dicht: { laubbaum: 9, nadelbaum: 0, busch: 5 },
  stadt_rand: { laubbaum: 10, nadelbaum: 1, busch: 18 },
  industrie_schwer: { laubbaum: 4, nadelbaum: 0, busch: 6 },
  industrie_leicht: { laubbaum: 6, nadelbaum: 0, busch: 16 },
  dorf_kern: { laubbaum: 8, nadelbaum: 1, busch: 22 },
  dorf_rand: { laubbaum: 11, nadelbaum: 2, busch: 28 },
  weiler: { laubbaum: 9, nadelbaum: 2, busch: 26 },
  feld_offen: { laubbaum: 5, nadelbaum: 1, busch: 8 },
  feld_hecken: { laubbaum: 20, nadelbaum: 3, busch: 34 },
  obstgarten: { laubbaum: 62, nadelbaum: 1, busch: 18 },
  waldrand: { laubbaum: 46, nadelbaum: 26, busch: 44 },
  wald_licht: { laubbaum: 72, nadelbaum: 48, busch: 34 },
  wald_dicht: { laubbaum: 96, nadelbaum: 84, busch: 26 },
  nadelwald: { laubbaum: 14, nadelbaum: 120, busch: 18 },
  schlucht: { laubbaum: 4, nadelbaum: 30, busch: 12 },
  alm: { laubbaum: 2, nadelbaum: 22, busch: 10 },
  weinberg: { laubbaum: 6, nadelbaum: 0, busch: 10 },
  ufer: { laubbaum: 54, nadelbaum: 4, busch: 38 },
  ried: { laubbaum: 16, nadelbaum: 0, busch: 14 },
  steinbruch: { laubbaum: 8, nadelbaum: 2, busch: 14 },
  stadtufer: { laubbaum: 9, nadelbaum: 0, busch: 3 },
  see: { laubbaum: 10, nadelbaum: 0, busch: 16 },
  tunnel: { laubbaum: 0, nadelbaum: 0, busch: 0 },
};

/**
 * Typed as a set of strings because `feldbewuchs` is asked with a plain string, while the type
 * argument of the constructor still checks the spelling of both entries.
 */
const OFFENE_FELDZONEN: ReadonlySet<string> = new Set<Landschaftsart>(["feld_offen", "feld_hecken"]);

/** Knicks, Alleen und Baumreihen: Manche Landschaft hat mehr Gehölz im Feld. */
const FELDBEWUCHS_FAKTOREN: Readonly<Partial<Record<Landschaftstyp, { baum: number; busch: number }>>> = {
  rheinland: { baum: 1.9, busch: 1.6 },
  norddeutschland: { baum: 2, busch: 2.4 },
  ostdeutschland: { baum: 1.6, busch: 1 },
  mittelgebirge: { baum: 1.2, busch: 1.2 },
  oberrhein: { baum: 1.6, busch: 1.3 },
  vorberge: { baum: 1.5, busch: 1.2 },
  poebene: { baum: 1.8, busch: 0.8 },
};

/**
 * Returns a factor, not a weight, and 1 means unchanged. An unknown zone, a zone outside the open
 * field and a landscape without an entry all end at 1. `poebene` with `busch` gives 0.8, the only
 * factor that thins the growth. `??` rather than `||` would let a factor of 0 stand.
 */
export function feldbewuchs(gegend: Landschaftstyp, zone: string, art: "baum" | "busch"): number {
  return OFFENE_FELDZONEN.has(zone) ? (FELDBEWUCHS_FAKTOREN[gegend]?.[art] ?? 1) : 1;
}
