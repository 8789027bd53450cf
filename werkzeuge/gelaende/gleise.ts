// Das Gleis des ganzen Netzes, genau so, wie es das Spiel legt.
import { holeNetzgleisform } from "../../src/welt/gleis/netzgleis.ts";
import { holeAbschnitt } from "../../src/welt/gleis/netzindex.ts";
import type { Netzgleisform } from "../../src/welt/welttypen.ts";
import type { Abschnitt, Landschaftsart } from "../../src/zug/daten/netzdaten.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import { zuLage } from "./boden.ts";
import { BRUECKE, PUNKT_M, type Trasse, TUNNEL } from "./gleisraster.ts";

export interface Gleiszug extends Trasse {
  h: Float32Array;
  /** im Tunnel: Meter bis zum nächsten Portal; auf der Brücke: Meter, die unter ihr frei sein müssen */
  tief: Float32Array;
  band: (Landschaftsart | undefined)[];
}

const JEDE = 10;
/** Unter kürzeren Brücken gräbt sich der Bach sein Bett selbst. */
const BRUECKE_AB_M = 45;
const LICHTE_HOEHE_M = 4;

/**
 * Forward and backward sweeps each count from their own portal and the smaller count wins: three
 * tunnel points get 20, 40, 20. A tunnel running to the end of the arrays treats that end as a
 * portal.
 */
function markiereTunnel({ art, tief }: Gleiszug): void {
  for (let k = 0, vorn = 0; k < art.length; k++) {
    vorn = art[k] === TUNNEL ? vorn + PUNKT_M : 0;
    tief[k] = vorn;
  }
  for (let k = art.length - 1, hinten = 0; k >= 0; k--) {
    hinten = art[k] === TUNNEL ? hinten + PUNKT_M : 0;
    tief[k] = Math.min(tief[k], hinten);
  }
}

function markiereBruecken({ art, tief }: Gleiszug, g: Netzgleisform, { bauwerke = [] }: Abschnitt): void {
  for (const { art: bau, bei_m, laenge_m = 0, hoehe_m = 0 } of bauwerke) {
    // A stated height keeps even a short bridge.
    if (bau !== "bruecke" || (laenge_m < BRUECKE_AB_M && !hoehe_m)) continue;
    // Position as a fractional sample index: bei_m 500 of 2000 with g.n = 1000 gives 25. A length
    // of 100 m then marks samples 23 to 27.
    const mitte = ((bei_m / g.spielLaenge) * g.n) / JEDE;
    const halb = laenge_m / 2 / PUNKT_M;
    for (let k = Math.max(0, Math.ceil(mitte - halb)); k <= Math.min(art.length - 1, mitte + halb); k++) {
      if (art[k] === TUNNEL) continue;
      art[k] = BRUECKE;
      // Full height holds over the middle sixth of each half, then falls linearly: 30 m becomes 18
      // halfway out, and never less than LICHTE_HOEHE_M.
      tief[k] = Math.max(LICHTE_HOEHE_M, hoehe_m * Math.min(1, 1.2 * (1 - Math.abs(k - mitte) / halb)));
    }
  }
}

function gleiszug(g: Netzgleisform, abschnitt: Abschnitt): Gleiszug {
  // Indices run up to g.n itself when it is a multiple of JEDE, so the form's arrays must reach
  // that far; otherwise up to nine last points drop out.
  const proben = Array.from({ length: Math.floor(g.n / JEDE) + 1 }, (_, k) => k * JEDE);
  // band takes the first landscape entry whose bis_m reaches the sample, which relies on entries
  // in ascending order; past the last one it stays undefined.
  const zug: Gleiszug = {
    key: g.key,
    x: Float64Array.from(proben, (i) => g.x[i]),
    z: Float64Array.from(proben, (i) => g.z[i]),
    h: Float32Array.from(proben, (i) => g.h[i]),
    art: Uint8Array.from(proben, (i) => (g.tunnel[i] === 1 ? TUNNEL : 0)),
    tief: new Float32Array(proben.length),
    band: proben.map((i) => abschnitt.landschaft?.find(({ bis_m }) => bis_m >= (i / g.n) * g.spielLaenge)?.art),
  };
  // Tunnels go first: this pass sets tief to 0 outside tunnels and would wipe the bridge
  // clearances.
  markiereTunnel(zug);
  markiereBruecken(zug, g, abschnitt);
  return zug;
}

export function legeGleisnetz(): Gleiszug[] {
  return Object.keys(spieldaten.verlaufDaten.abschnitte).flatMap((key) => {
    const abschnitt = holeAbschnitt(key);
    // Variants and sections without a form yield an empty list, which flatMap drops.
    const g = abschnitt && !abschnitt.variante && holeNetzgleisform(zuLage, key);
    return g ? [gleiszug(g, abschnitt)] : [];
  });
}
