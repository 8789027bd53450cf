// Wo die Strecke im Tunnel und wo sie auf einer Brücke liegt. Gerechnet wird das nach und nach, oft in einem anderen Faden.
import type { Netzstueck } from "../welttypen.ts";
import { setzePortalnaehe } from "./portalnaehe.ts";

const PORTAL_RAND = 26;

export class Streckenmarken {
  readonly bruecke: Uint8Array;
  readonly portalNah: Uint8Array;
  readonly tunnelDaten: Uint8Array;

  constructor(readonly tunnel: Uint8Array) {
    this.bruecke = new Uint8Array(tunnel.length);
    this.portalNah = new Uint8Array(tunnel.length);
    this.tunnelDaten = tunnel.slice();
    setzePortalnaehe(tunnel, this.portalNah);
  }

  setzeBruecken(i0: number, marken: Uint8Array): void {
    this.bruecke.set(marken.subarray(0, Math.max(0, this.bruecke.length - i0)), i0);
  }

  setzeTunnel(i0: number, marken: Uint8Array): void {
    this.tunnel.set(marken.subarray(0, Math.max(0, this.tunnel.length - i0)), i0);
    this.missPortale(i0, i0 + marken.length);
  }

  /** Überträgt die Marken eines Netzstücks dorthin, wo die Strecke darauf liegt. */
  uebernimm({ g: { n }, bruecke, tunnel, routen }: Netzstueck): void {
    for (const { i0, rueck } of routen) {
      for (let k = 0; k <= n; k++) {
        const i = rueck ? i0 + n - k : i0 + k;
        if (i < 0 || i >= this.tunnel.length) continue;
        this.bruecke[i] = bruecke[k];
        this.tunnel[i] = tunnel[k];
      }
      this.missPortale(i0, i0 + n);
    }
  }

  private missPortale(von: number, bis: number): void {
    setzePortalnaehe(this.tunnel, this.portalNah, von - PORTAL_RAND, bis + PORTAL_RAND);
  }
}
