// Was vom Streckenfenster abhängt: seine Regionen und Wahrzeichen. Wandert das Fenster, bekommen die Worker es neu.
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { traegtDasGleis, WAHRZEICHENMASSE } from "../../zug/strecke/wahrzeichenmasse.ts";
import type { Gegend } from "../gegend/gegend.ts";
import { regionUndLandBei } from "../gleis/netzindex.ts";
import type { Weltgrund } from "../welttypen.ts";
import { gueterhalteDer } from "./verladeplaetze.ts";

export interface Wahrzeichenort {
  was: string;
  x: number;
  z: number;
  /** Breite in m */
  b: number;
}

export interface Umgebung {
  /** Die erste gilt, wo nichts Genaueres bekannt ist. */
  regionen: string[];
  /** alle, deren Häuser von der Strecke aus zu sehen sein können */
  katalogRegionen: string[];
  land?: string;
  wahrzeichen: Wahrzeichenort[];
  /** Von der Strecke aus sieht man einen Güterhalt. */
  verlad: boolean;
}

const FESTE_GEGENDEN: ReadonlyMap<string, string[]> = new Map([
  ["rigi", ["Schwyz"]],
  ["koeln", ["Rheinprovinz"]],
  ["ostsee", ["Westpreußen"]],
  ["weiach", ["Zürich", "Aargau"]],
]);

const PROBEN_ALLE = 1000;
// biome-ignore format: Tabelle
const UMSCHAU_KM = [[0, 0], [15, 0], [-15, 0], [0, 15], [0, -15], [10, 10], [-10, -10], [10, -10], [-10, 10]] as const;
const WAHRZEICHEN_BIS_M = 12_000;
const GUETERHALT_BIS_M = 5000;

function regionenRingsum({ gx, gz, N }: Weltgrund, gegend: Gegend): string[] {
  const regionen: string[] = [];
  // k counts points of the line, not metres; around each sampled one, nine places up to 15 km away
  // are asked. Duplicates remain and are removed in umgebungVon.
  for (let k = 0; k <= N; k += PROBEN_ALLE) {
    for (const [dx, dz] of UMSCHAU_KM) {
      const region = regionUndLandBei(...gegend.zuLonLat(gx[k] + 1000 * dx, gz[k] + 1000 * dz))?.region;
      if (region) regionen.push(region);
    }
  }
  return regionen;
}

function wahrzeichenDer({ gx, gz, N }: Weltgrund, { zuLage, breiteM, tiefeM }: Gegend): Wahrzeichenort[] {
  const gehoertDazu = (x: number, z: number) => {
    // A region with a fixed size takes in just what lies on its own area, however far from the
    // line; otherwise one sampled line point within 12 km is enough. Squares are compared, which
    // spares the root.
    if (breiteM && tiefeM) return x >= 0 && x <= breiteM && z >= 0 && z <= tiefeM;
    for (let k = 0; k <= N; k += 25) if ((gx[k] - x) ** 2 + (gz[k] - z) ** 2 <= WAHRZEICHEN_BIS_M ** 2) return true;
    return false;
  };
  return Object.entries(spieldaten.wahrzeichenDatei.wahrzeichen).flatMap(([was, { lage }]) => {
    const [x, z] = zuLage(lage[0], lage[1]);
    // The size table is checked first, because the branch below reads its entry without asking
    // again. Landmarks that carry the track are left out.
    return Object.hasOwn(WAHRZEICHENMASSE, was) && !traegtDasGleis(was) && gehoertDazu(x, z)
      ? [{ was, x, z, b: WAHRZEICHENMASSE[was][1] }]
      : [];
  });
}

function siehtGueterhalt({ gx, gz, N }: Weltgrund, gegend: Gegend): boolean {
  return gueterhalteDer(gegend).some(({ x, z }) => {
    // One stop near one sampled point settles it: both loops end at the first hit.
    for (let k = 0; k <= N; k += 100) if (Math.hypot(gx[k] - x, gz[k] - z) < GUETERHALT_BIS_M) return true;
    return false;
  });
}

export function umgebungVon(welt: Weltgrund, gegendSchluessel: string): Umgebung {
  const { G } = welt;
  // An empty list counts like a missing one. Then the key decides: koeln gives Rheinprovinz, an
  // unknown key gives Uri.
  const regionen = G?.regionen.length ? G.regionen : (FESTE_GEGENDEN.get(gegendSchluessel) ?? ["Uri"]);
  const ringsum = G && welt.NETZ_AN ? regionenRingsum(welt, G) : [];
  // The Set keeps the order of first appearance, so the own regions stay ahead of the surrounding
  // ones. Without G there are no landmarks and no loading, and land stays undefined.
  return {
    regionen,
    katalogRegionen: [...new Set([...regionen, ...ringsum])],
    land: G?.land,
    wahrzeichen: G ? wahrzeichenDer(welt, G) : [],
    verlad: !!G && welt.NETZ_AN && siehtGueterhalt(welt, G),
  };
}
