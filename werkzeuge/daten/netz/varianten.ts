// Ausbauten, die es 1903 noch nicht gab: Abschnitte mit Tunnel, die erst das Spiel öffnet.
import type { Bauwerk, Lagepunkt, Steigung } from "../../../src/zug/daten/netzdaten.ts";
import { linienlaengeM } from "../erdmass.ts";
import tafel from "../tafeln/varianten.json";
import { neigungenUeber } from "./neigungen.ts";
import type { Netz, Netzstrecke } from "./netzbild.ts";
import { fuegeEin } from "./netzbild.ts";

/**
 * Turns a table of later tunnel routes into sections of the network and supplies their tunnels and
 * gradients. The sections must be inserted first, once both end places exist and the start place
 * already has a track whose railway can be taken over. Each inserted section carries its variant
 * name, and the tunnel and gradient functions use that name to find the table entry again. They
 * therefore accept only sections that came from this table.
 */
interface Variante {
  variante: string;
  von: string;
  nach: string;
  linie: string;
  punkte: Lagepunkt[];
  laenge_m?: number;
  /** Höhen unterwegs: [Anteil der Länge, Meter über Meer]; ohne sie steigt die Linie gleichmäßig. */
  hoehen?: [number, number][];
  tunnel: { name: string; laenge_m: number; ab_m: number; gestein: string }[];
}
const VARIANTEN = tafel as unknown as Variante[];

export function fuegeVariantenEin(netz: Netz): void {
  for (const v of VARIANTEN) {
    const von = netz.orte.get(v.von);
    const nach = netz.orte.get(v.nach);
    if (!von || !nach) throw new Error(`Variante ${v.variante} ohne Ort: ${v.von} – ${v.nach}`);
    const verlauf: Lagepunkt[] = [von.lage, ...v.punkte, nach.lage];
    fuegeEin(netz, {
      von,
      nach,
      schluessel: `${v.von}|${v.nach}`,
      linie: v.linie,
      nummer: "",
      bahn: von.strecken[0]!.bahn,
      eroeffnet: 1903,
      laenge_m: v.laenge_m ?? Math.round(linienlaengeM(verlauf) * 1.01),
      spur: 1435,
      verlauf,
      variante: v.variante,
    });
  }
}

function eintrag(s: Netzstrecke): Variante {
  return VARIANTEN.find((v) => v.variante === s.variante)!;
}

/**
 * `bei_m` marks the far end of the tunnel, not its start: one beginning at 2000 m and 8000 m long
 * gets 10000. At least 100 m of open track must remain behind it, or the build stops.
 */
export function variantenTunnel(s: Netzstrecke): Bauwerk[] {
  return eintrag(s).tunnel.map(({ name, laenge_m, ab_m, gestein }) => {
    if (ab_m + laenge_m > s.laenge_m - 100) throw new Error(`${name} passt nicht in ${s.laenge_m} m`);
    return { bei_m: ab_m + laenge_m, art: "tunnel", laenge_m, name, gestein };
  });
}

export function variantenNeigungen(s: Netzstrecke, ebenVon: number, ebenNach: number): Steigung[] {
  return neigungenUeber(s, ebenVon, ebenNach, eintrag(s).hoehen ?? []);
}
