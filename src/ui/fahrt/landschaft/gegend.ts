// Was neben dem Gleis liegt, aus dem Plan der Strecke.

import type { Spiel } from "../../../spiel/spiel.ts";
import { begrenze } from "../../../zug/grund/zahlen.ts";
import { leseStreckenName } from "../../../zug/strecke/profil.ts";
import {
  holeStreckenplan,
  type Planbauwerk,
  type Planstrecke,
  type Streckenplan,
} from "../../../zug/strecke/streckenplan.ts";

/**
 * Answers what lies beside the track at a given metre, using the plan of the current route. The
 * constructor looks up the plan once and derives stops, tunnels and bridges from it; landscape,
 * hill height and overhead wire are looked up on request by position. Landscape bands are
 * translated through a fixed table into shares that steer what gets planted. Without a plan the
 * lists are empty and the lookups fall back to open field, ordinary hills and no wire.
 */
export interface Gegend {
  /** Anteile von 0 bis 1 */
  wald: number;
  nadel: number;
  haus: number;
  fabrik: number;
  wasser: number;
  reben: number;
  tunnel: boolean;
}

/**
 * Also the base for every table entry below: a share left out there comes from here, so a change
 * reaches the whole table. stadt_kern, for one, takes its nadel of 0.1 from this line.
 */
const leer: Gegend = { wald: 0.12, nadel: 0.1, haus: 0.02, fabrik: 0, wasser: 0, reben: 0, tunnel: false };
const gegend = (teile: Partial<Gegend>): Gegend => ({ ...leer, ...teile });

const GEGENDEN: Readonly<Record<string, Gegend>> = {
  stadt_kern: gegend({ haus: 0.95, wald: 0.05 }),
  stadt_dicht: gegend({ haus: 0.85, wald: 0.1 }),
  stadt_rand: gegend({ haus: 0.5, wald: 0.25 }),
  stadtufer: gegend({ haus: 0.6, wasser: 1 }),
  industrie_schwer: gegend({ haus: 0.2, fabrik: 0.7 }),
  industrie_leicht: gegend({ haus: 0.35, fabrik: 0.4 }),
  dorf_kern: gegend({ haus: 0.6, wald: 0.25 }),
  dorf_rand: gegend({ haus: 0.3, wald: 0.3 }),
  weiler: gegend({ haus: 0.15, wald: 0.25 }),
  feld_offen: gegend({ wald: 0.05 }),
  feld_hecken: gegend({ wald: 0.25 }),
  obstgarten: gegend({ wald: 0.6, haus: 0.04 }),
  waldrand: gegend({ wald: 0.75, nadel: 0.35 }),
  wald_licht: gegend({ wald: 0.85, nadel: 0.3 }),
  wald_dicht: gegend({ wald: 1, nadel: 0.4, haus: 0 }),
  nadelwald: gegend({ wald: 1, nadel: 0.95, haus: 0 }),
  schlucht: gegend({ wald: 0.6, nadel: 0.7, haus: 0 }),
  alm: gegend({ wald: 0.12, nadel: 0.9, haus: 0.04 }),
  weinberg: gegend({ wald: 0.05, reben: 1, haus: 0.05 }),
  ufer: gegend({ wald: 0.3, wasser: 1 }),
  see: gegend({ wald: 0.1, wasser: 1, haus: 0 }),
  ried: gegend({ wald: 0.15, wasser: 0.35 }),
  steinbruch: gegend({ wald: 0.2, haus: 0.05 }),
  tunnel: gegend({ wald: 0.7, nadel: 0.5, haus: 0, tunnel: true }),
};

export interface Haltepunkt extends Planstrecke {
  schluessel: string;
  gebaeudeM: number;
  gross: boolean;
}

/**
 * Summit height at which huegelBei yields exactly 1.
 */
const HUEGEL_M = 380;

/** Die Strecke, auf der der Zug gerade fährt; ohne Plan liegt überall offenes Feld. */
export class Streckenbild {
  readonly #plan: Streckenplan | null;
  readonly halte: readonly Haltepunkt[];
  readonly tunnel: readonly Planstrecke[];
  readonly bruecken: readonly (Planbauwerk & { laengeM: number })[];
  readonly startHoeheM: number;

  constructor({ strecke, zustand }: Pick<Spiel, "strecke" | "zustand">) {
    const name = leseStreckenName(strecke.name);
    const plan = name && holeStreckenplan({ ...name, ueber: strecke.ueber }, zustand.freischaltungen);
    this.#plan = plan;
    this.startHoeheM = plan?.startHoeheM ?? 0;
    this.halte = (plan?.stationen ?? []).map(({ schluessel, vonM, bisM, gebaeudeM, art }) => ({
      schluessel,
      vonM,
      bisM,
      gebaeudeM,
      gross: art === "gross",
    }));
    this.tunnel = (plan?.landschaft ?? []).filter(({ art }) => art === "tunnel");
    // A bridge without a length counts as 0 m and drops out together with those under 8 m.
    this.bruecken = (plan?.bauwerke ?? [])
      .filter(({ art, laenge_m = 0 }) => art === "bruecke" && laenge_m >= 8)
      .map((bauwerk) => ({ ...bauwerk, laengeM: bauwerk.laenge_m ?? 8 }));
  }

  /**
   * Binary search for the first band that ends beyond m, so the bands must be in ascending order.
   * An end belongs to the next band: with ends at 100, 250 and 400, metre 100 gives the second.
   * Past the last end the last band stays in force; with no bands, or an art the table lacks, the
   * result is leer.
   */
  bei(m: number): Gegend {
    const baender = this.#plan?.landschaft ?? [];
    let [von, bis] = [0, baender.length - 1];
    while (von < bis) {
      const mitte = (von + bis) >> 1;
      if (baender[mitte].bisM <= m) von = mitte + 1;
      else bis = mitte;
    }
    return GEGENDEN[baender[von]?.art ?? ""] ?? leer;
  }

  /** 1 für gewöhnliche Hügel, mehr für Berge, weniger für die Ebene */
  huegelBei(m: number): number {
    for (const { vonM, bisM, vonGipfelM, bisGipfelM } of this.#plan?.gebirge ?? []) {
      if (m >= bisM) continue;
      const f = begrenze((m - vonM) / Math.max(1, bisM - vonM));
      // The summit height is interpolated within the section, then damped by the exponent. Halfway
      // between 600 and 920 m it is 760 m, twice the reference, which gives about 1.46. The limits
      // take effect below roughly 56 m and above roughly 1340 m.
      return Math.min(2, Math.max(0.35, ((vonGipfelM + (bisGipfelM - vonGipfelM) * f) / HUEGEL_M) ** 0.55));
    }
    return 1;
  }

  /**
   * Both ends count as wired, unlike the landscape bands, whose end already belongs to the next
   * one.
   */
  hatDraht(m: number): boolean {
    return (this.#plan?.fahrleitung ?? []).some(({ vonM, bisM }) => m >= vonM && m <= bisM);
  }
}
