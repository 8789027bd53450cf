// Der Verlauf trifft den Berg nicht auf den Meter genau: Mancher Tunnel ragte auf die Brücke vor seinem Portal hinaus. Dort
// endet er früher, und was ganz über dem Wasser läge, rückt daneben. Mitten im Berg gibt es keine Brücke.
const KUERZESTER_PROBEN = 10;
const RUECKT_PROBEN = 100;
/** Näher an der Brücke hielten deren Flügelmauern den Berg über dem Tunnel und ragten über den Zug. */
const VON_BRUECKE_PROBEN = 12;
const VON_TUNNEL_PROBEN = 4;

/** Wo der Tunnel ab `anfang` neben der Brücke Platz hat, der nächste Ort zuerst; −1, wenn nirgends. */
function platzDaneben(tunnel: Uint8Array, bruecke: Uint8Array, anfang: number, laenge: number): number {
  const frei = (von: number) => {
    const bis = von + laenge;
    const leer = (marken: Uint8Array, rand: number) =>
      !marken.subarray(Math.max(0, von - rand), bis + rand).includes(1);
    return von >= 0 && bis <= tunnel.length && leer(bruecke, VON_BRUECKE_PROBEN) && leer(tunnel, VON_TUNNEL_PROBEN);
  };
  for (let weit = 1; weit <= RUECKT_PROBEN; weit++) {
    if (frei(anfang - weit)) return anfang - weit;
    if (frei(anfang + weit)) return anfang + weit;
  }
  return -1;
}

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
      const laenge = ende - anfang + 1;
      tunnel.fill(0, anfang, ende + 1);
      bruecke.fill(1, anfang, ende + 1);
      const platz = platzDaneben(tunnel, bruecke, anfang, laenge);
      if (platz >= 0) tunnel.fill(1, platz, platz + laenge);
    } else {
      tunnel.fill(0, anfang, von);
      tunnel.fill(0, bis + 1, ende + 1);
      bruecke.fill(0, von, bis + 1);
    }
    anfang = ende;
  }
}
