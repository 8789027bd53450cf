// Eine Kehrschleife kreuzt sich selbst. Ein Damm des oberen Gleises verschüttete dort das untere oder bekäme über dessen
// Tunnel eine Lücke: Das untere geht in den Berg, das obere auf einen Viadukt.
import type { Netzgleisform } from "../welttypen.ts";
import { HOHER_DAMM_M } from "./bauwerkslage.ts";
import { Segmentraster } from "./segmentraster.ts";

const NAH_M = 30;
/** Darunter hätte die Röhre keinen Platz. */
const UEBEREINANDER_M = 12;
const UEBERALL = [-Infinity, -Infinity, Infinity, Infinity] as const;

/** Trägt in `tunnel` und `bruecke` ein; `hub` sagt, wie hoch eine Probe über dem Grund liegt. */
export function loeseSchleifen(
  { x, z, h, n }: Pick<Netzgleisform, "x" | "z" | "h" | "n">,
  tunnel: Uint8Array,
  bruecke: Uint8Array,
  hub: (probe: number) => number,
): void {
  const raster = new Segmentraster(x, z, NAH_M, [...UEBERALL]);
  const imFreien = (k: number) => k >= 0 && k <= n && !tunnel[k] && !bruecke[k];
  const obere = new Set<number>();
  for (let unten = 0; unten <= n; unten++) {
    const darueber = (oben: number) => {
      if (h[oben] - h[unten] < UEBEREINANDER_M || !imFreien(oben)) return false;
      // Nur im Einschnitt ist Berg genug für einen Tunnel.
      if (Math.hypot(x[oben] - x[unten], z[oben] - z[unten]) > NAH_M || hub(unten) > 0) return false;
      obere.add(oben);
      return true;
    };
    if (raster.ringsum(x[unten], z[unten], darueber)) tunnel[unten] = 1;
  }
  for (const oben of obere) {
    for (let k = oben; imFreien(k) && hub(k) >= HOHER_DAMM_M; k++) bruecke[k] = 1;
    for (let k = oben - 1; imFreien(k) && hub(k) >= HOHER_DAMM_M; k--) bruecke[k] = 1;
  }
}
