/**
 * Two sweeps measure the distance to the nearest tunnel sample, first from tunnels behind, then
 * from those ahead, and the smaller value stays.
 */
const REICHWEITE = 25;

/** Je Probe: 0 im Tunnel, 1 bis 25 Proben bis zum nächsten, sonst 255. */
export function setzePortalnaehe(tunnel: Uint8Array, nah: Uint8Array, von = 0, bis = tunnel.length): void {
  const a = Math.max(0, von);
  const b = Math.min(tunnel.length, bis);
  let abstand = 255;
  // Starts 25 samples early so that a tunnel just before the window still counts inside it.
  for (let k = Math.max(0, a - REICHWEITE); k < b; k++) {
    abstand = tunnel[k] ? 0 : abstand < REICHWEITE ? abstand + 1 : 255;
    if (k >= a) nah[k] = abstand;
  }
  abstand = 255;
  for (let k = Math.min(tunnel.length - 1, b + REICHWEITE); k >= a; k--) {
    abstand = tunnel[k] ? 0 : abstand < REICHWEITE ? abstand + 1 : 255;
    if (k < b && abstand < nah[k]) nah[k] = abstand;
  }
}
