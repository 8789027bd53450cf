// Wo eine Straße das Gleis queren kann: nicht am Bahnsteig, am hohen Damm und neben einer Brücke, doch unter der Hochbahn.
import type { Gegend } from "../gegend/gegend.ts";
import { istHochbahn } from "../gleis/hochbahn.ts";
import { holeAbschnitt } from "../gleis/netzindex.ts";
import type { Netzgleisform } from "../welttypen.ts";
import type { Flussindex } from "./flussindex.ts";
import { UEBERGANG_HALB_M } from "./querung.ts";

/** So viel liegt das Planum einer Bahnbrücke über der Fahrbahn, wenn ein Fuder Heu darunter hindurchpasst. */
export const DURCHFAHRT_M = 4.8;
/** Höher oder tiefer käme die Rampe mitten durch den Ort. */
const HUB_HOECHSTENS_M = 4;
/** Niedriger über dem Grund führt kein Gleis über eine Brücke. */
const BRUECKE_AB_M = 1.4;
const VON_DER_BRUECKE_M = 40;
/** Ein Fluss gräbt sich tiefer, als das grobe Gelände zeigt: Was daneben auf einem Damm liegt, liegt hoch über ihm. */
const VOM_UFER_M = { eben: 15, damm: 45 };
const PROBE_M = 2;
const HALB = Math.ceil(UEBERGANG_HALB_M / PROBE_M);

export type Querungsgleis = Pick<Netzgleisform, "key" | "x" | "z" | "h" | "n" | "tunnel" | "sperre">;

/** Die Antwort für eine Probe des Gleises; über einen Tunnel führt jede Straße. */
export function uebergangsplaetze(
  { key, x, z, h, n, tunnel, sperre }: Querungsgleis,
  gegend: Pick<Gegend, "hoehe">,
  fluesse: Flussindex,
): (probe: number) => boolean {
  const rundum = (marken: Uint8Array, k: number) => marken.subarray(Math.max(0, k - HALB), k + HALB + 1);
  const anBruecke = (k: number) => {
    const { bauwerke = [], laenge_m: laengeM = 0 } = holeAbschnitt(key) ?? {};
    const m = (k / n) * laengeM;
    return bauwerke.some(
      ({ art, bei_m, laenge_m = 0 }) => art === "bruecke" && Math.abs(bei_m - m) < laenge_m / 2 + VON_DER_BRUECKE_M,
    );
  };
  return (k) => {
    if (k < 0 || k > n || rundum(sperre, k).includes(1)) return false;
    const imTunnel = rundum(tunnel, k);
    if (imTunnel.some((art) => art > 0)) return !imTunnel.includes(0);
    const hub = h[k] - gegend.hoehe(x[k], z[k]);
    if (hub > DURCHFAHRT_M && istHochbahn(key)) return true;
    if (Math.abs(hub) > HUB_HOECHSTENS_M || (hub > BRUECKE_AB_M && anBruecke(k))) return false;
    return !fluesse.suche(x[k], z[k], VOM_UFER_M[hub > BRUECKE_AB_M ? "damm" : "eben"]);
  };
}
