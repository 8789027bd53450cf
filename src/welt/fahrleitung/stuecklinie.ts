// Punkte und Abstände an der Linie eines Netzstücks. Die Suchen springen über alles, was zu weit weg liegt.
import { streckenAbstand } from "../gleis/netzindex.ts";
import type { Stuecklinie } from "./kontext.ts";

/**
 * Finds points, nearest samples and crossings on a line of n + 1 samples with n segments between
 * them. The radius searches run through `probenUm`, which yields samples; `stueckeUm` narrows
 * these to segments, on which `gleisNah` and `querungen` then measure. Offsets count along (-tz,
 * tx), the right-hand side of the direction.
 */
interface Stueckpunkt {
  x: number;
  z: number;
  h: number;
  tx: number;
  tz: number;
}

export function stueckPunkt({ n, schritt, x, z, h }: Stuecklinie, s: number, quer: number): Stueckpunkt {
  // Stopping just short of n keeps i + 1 a valid index; an s beyond either end lands on that end.
  // With steps of 2 m, s = 25 gives 12.5, halfway between samples 12 and 13.
  const stelle = Math.min(n - 0.000001, Math.max(0, s / schritt));
  const i = Math.floor(stelle);
  const t = stelle - i;
  const [dx, dz] = [x[i + 1] - x[i], z[i + 1] - z[i]];
  const laenge = Math.hypot(dx, dz) || 1;
  const [tx, tz] = [dx / laenge, dz / laenge];
  return { x: x[i] + dx * t - tz * quer, z: z[i] + dz * t + tx * quer, h: h[i] + (h[i + 1] - h[i]) * t, tx, tz };
}

export const probeBei = ({ n, schritt }: Stuecklinie, s: number): number =>
  Math.min(n, Math.max(0, Math.round(s / schritt)));

function* probenUm({ n, schritt, x, z }: Stuecklinie, px: number, pz: number, radius: number): Generator<number> {
  for (let i = 0; i <= n; i++) {
    // Distance shrinks by at most the way covered, so samples within 0.8 of the excess can be
    // skipped: 50 m too far at 2 m steps leads from i to i + 21.
    const zuWeit = Math.hypot(x[i] - px, z[i] - pz) - radius;
    if (zuWeit <= 0) yield i;
    else i += Math.floor((0.8 * zuWeit) / schritt);
  }
}

/** −1, wenn keine im Umkreis liegt. */
export function naechsteProbe(linie: Stuecklinie, x: number, z: number, radius: number): number {
  let [beste, naechste] = [-1, Infinity];
  for (const i of probenUm(linie, x, z, radius)) {
    const abstand = Math.hypot(linie.x[i] - x, linie.z[i] - z);
    if (abstand < naechste) [beste, naechste] = [i, abstand];
  }
  return beste;
}

function* stueckeUm(linie: Stuecklinie, px: number, pz: number, radius: number, verdeckt?: Uint8Array) {
  // A segment can reach into the radius although its first sample lies outside, hence the extra 4
  // m. It drops out only when both its ends are covered.
  for (const i of probenUm(linie, px, pz, radius + 4)) if (i < linie.n && !(verdeckt?.[i] && verdeckt[i + 1])) yield i;
}

export function gleisNah(linie: Stuecklinie, px: number, pz: number, radius: number, verdeckt?: Uint8Array): boolean {
  const { x, z } = linie;
  for (const i of stueckeUm(linie, px, pz, radius, verdeckt)) {
    if (streckenAbstand(px, pz, x[i], z[i], x[i + 1], z[i + 1]) < radius) return true;
  }
  return false;
}

export interface Querung {
  /** Versatz ab dem Punkt */
  t: number;
  h: number;
  sin: number;
}

/** Wo die Gerade quer zu `p` eine andere Linie schneidet. */
export function querungen(linie: Stuecklinie, p: Stueckpunkt, radius: number, verdeckt: Uint8Array): Querung[] {
  const { x, z, h } = linie;
  const treffer: Querung[] = [];
  for (const i of stueckeUm(linie, p.x, p.z, radius, verdeckt)) {
    const [ux, uz, wx, wz] = [x[i + 1] - x[i], z[i + 1] - z[i], x[i] - p.x, z[i] - p.z];
    const laengs = ux * p.tx + uz * p.tz;
    // Where on the segment the crossing lies: from 1 m behind p to 1 m ahead gives 0.5. A segment
    // parallel to the crossing line brings `laengs` close to 0 and is discarded next.
    const anteil = -(wx * p.tx + wz * p.tz) / laengs;
    if (Math.abs(laengs) < 1e-9 || anteil < -1e-6 || anteil > 1 + 1e-6) continue;
    const t = (wz + uz * anteil) * p.tx - (wx + ux * anteil) * p.tz;
    // Auf einer Probe träfen beide Stücke daneben.
    if (Math.abs(t) > radius || treffer.some((anderer) => Math.abs(anderer.t - t) < 0.01)) continue;
    treffer.push({ t, h: h[i] + (h[i + 1] - h[i]) * anteil, sin: Math.abs(laengs) / Math.hypot(ux, uz) });
  }
  return treffer;
}
