// Wohin ein Zug geradeaus rollt, der an einem Ort ankommt und dort wendet: auf das Gleis gegenüber.
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import type { Netzgleisform } from "../welttypen.ts";
import { holeNetzgleisform } from "./netzgleis.ts";
import { abschnitteAmBahnhof, holeAbschnitt } from "./netzindex.ts";
import { SCHRITT_M } from "./proben.ts";

/**
 * Track ends further apart than this do not count as connected, even if their directions match.
 */
const ANSCHLUSS_M = 30;
/**
 * The cosine of 60 degrees: a track that bends away by that much or more is no continuation.
 */
const GERADE_COS = 0.5;

export interface Gleisprobe {
  x: number;
  z: number;
  h: number;
  tunnel: number;
}

/**
 * Points away from the place along the track. The sign of tb is turned because the section runs
 * towards its end at b.
 */
const hinaus = (g: Netzgleisform, ort: string): Punkt => (g.a === ort ? g.ta : [-g.tb[0], -g.tb[1]]);

/**
 * Counts samples from the place outwards, whichever way the section is stored: with n = 500 and
 * the place at its far end, k = 0 reads index 500. Callers must keep k between 0 and n.
 */
function probeAb(g: Netzgleisform, ort: string, k: number): Gleisprobe {
  const i = g.a === ort ? k : g.n - k;
  return { x: g.x[i], z: g.z[i], h: g.h[i], tunnel: g.tunnel[i] };
}

/**
 * Searches the other sections at the place, leaving out variants, for the straightest
 * continuation; undefined if none is close enough in both angle and distance.
 */
function gegenueber(gegend: Gegend, ankunft: Netzgleisform, ort: string): Netzgleisform | undefined {
  const ende = probeAb(ankunft, ort, 0);
  const [ax, az] = hinaus(ankunft, ort);
  let bestes: Netzgleisform | undefined;
  let geradeste = GERADE_COS;
  for (const key of abschnitteAmBahnhof(ort)) {
    if (key === ankunft.key || holeAbschnitt(key)?.variante) continue;
    const g = holeNetzgleisform(gegend.zuLage, key);
    if (!g) continue;
    const anfang = probeAb(g, ort, 0);
    const [x, z] = hinaus(g, ort);
    // Both directions point outwards, so a track straight ahead has the opposite one. For unit
    // vectors the negated product is 1 straight ahead, 0 at a right angle and negative for a track
    // leading back.
    const gerade = -(x * ax + z * az);
    if (gerade <= geradeste || Math.hypot(anfang.x - ende.x, anfang.z - ende.z) > ANSCHLUSS_M) continue;
    bestes = g;
    geradeste = gerade;
  }
  return bestes;
}

/** Vom Ort an, alle 2 m; wo kein Gleis mehr liegt, geht es geradeaus. */
export function folgeGeradeaus(gegend: Gegend, ankunft: Netzgleisform, ort: string, weitM: number): Gleisprobe[] {
  const g = gegenueber(gegend, ankunft, ort);
  const [hx, hz] = hinaus(ankunft, ort);
  // The arriving train moves against the outward direction; this heading applies from the first
  // step if no track lies opposite.
  let richtung: Punkt = [-hx, -hz];
  let letzte = probeAb(ankunft, ort, 0);
  const proben: Gleisprobe[] = [];
  // Starts one step beyond the place, so the place itself is not in the result: weitM = 5 yields
  // the samples at 2 and 4 m.
  for (let k = 1; k * SCHRITT_M <= weitM; k++) {
    // Beyond the last sample the point moves on in the latest heading, while height and tunnel
    // value carry over unchanged.
    const naechste =
      g && k <= g.n
        ? probeAb(g, ort, k)
        : { ...letzte, x: letzte.x + SCHRITT_M * richtung[0], z: letzte.z + SCHRITT_M * richtung[1] };
    // The fallback to 1 avoids a division by zero when two samples coincide.
    const weg = Math.hypot(naechste.x - letzte.x, naechste.z - letzte.z) || 1;
    richtung = [(naechste.x - letzte.x) / weg, (naechste.z - letzte.z) / weg];
    proben.push(naechste);
    letzte = naechste;
  }
  return proben;
}
