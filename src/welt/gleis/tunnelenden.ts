// Der Verlauf trifft den Berg nicht auf den Meter genau: Mancher Tunnel ragte auf die Brücke vor seinem Portal hinaus. Dort
// endet er früher, und was ganz über dem Wasser läge, entfällt. Mitten im Berg gibt es keine Brücke.
const KUERZESTER_PROBEN = 10;

export function trenneTunnelVonBruecken(tunnel: Uint8Array, bruecke: Uint8Array): void {
  for (let anfang = 0; anfang < tunnel.length; anfang++) {
    if (!tunnel[anfang]) continue;
    let ende = anfang;
    while (tunnel[ende + 1]) ende++;
    let [von, bis] = [anfang, ende];
    while (von <= bis && bruecke[von]) von++;
    while (bis > von && bruecke[bis]) bis--;
    const gekuerzt = bis - von < ende - anfang;
    if (gekuerzt && bis - von < KUERZESTER_PROBEN) {
      tunnel.fill(0, anfang, ende + 1);
      bruecke.fill(1, anfang, ende + 1);
    } else {
      tunnel.fill(0, anfang, von);
      tunnel.fill(0, bis + 1, ende + 1);
      bruecke.fill(0, von, bis + 1);
    }
    anfang = ende;
  }
}
