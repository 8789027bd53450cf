// Der Verlauf trifft den Berg nicht auf den Meter genau: Mancher Tunnel ragte auf die Brücke vor seinem Portal hinaus. Dort
// endet er früher, und was ganz über dem Wasser läge, rückt daneben. Mitten im Berg gibt es keine Brücke.
const KUERZESTER_PROBEN = 10;
const RUECKT_PROBEN = 100;
/** Verliert ein Tunnel mehr, bekommt er es auf der anderen Seite zurück. */
const BLEIBT_ANTEIL = 0.75;
/** Näher an der Brücke hielten deren Flügelmauern den Berg über dem Tunnel und ragten über den Zug. */
const VON_BRUECKE_PROBEN = 12;
const VON_TUNNEL_PROBEN = 4;

const leer = (marken: Uint8Array, von: number, bis: number) => !marken.subarray(Math.max(0, von), bis).includes(1);

/** Wo der Tunnel ab `anfang` neben der Brücke Platz hat, der nächste Ort zuerst; −1, wenn nirgends. */
function platzDaneben(tunnel: Uint8Array, bruecke: Uint8Array, anfang: number, laenge: number): number {
  const frei = (von: number) => {
    const bis = von + laenge;
    return (
      von >= 0 &&
      bis <= tunnel.length &&
      leer(bruecke, von - VON_BRUECKE_PROBEN, bis + VON_BRUECKE_PROBEN) &&
      leer(tunnel, von - VON_TUNNEL_PROBEN, bis + VON_TUNNEL_PROBEN)
    );
  };
  for (let weit = 1; weit <= RUECKT_PROBEN; weit++) {
    if (frei(anfang - weit)) return anfang - weit;
    if (frei(anfang + weit)) return anfang + weit;
  }
  return -1;
}

/** Wie weit der Tunnel von `ende` aus weiterreichen kann, höchstens um `proben`; `schritt` zeigt aus dem Berg hinaus. */
function verlaengere(tunnel: Uint8Array, bruecke: Uint8Array, ende: number, schritt: 1 | -1, proben: number): number {
  const frei = (marken: Uint8Array, k: number, rand: number) =>
    schritt > 0 ? leer(marken, k, k + rand + 1) : leer(marken, k - rand, k + 1);
  let k = ende;
  for (; proben > 0; proben--) {
    const naechste = k + schritt;
    if (naechste < 0 || naechste >= tunnel.length) break;
    if (!frei(bruecke, naechste, VON_BRUECKE_PROBEN) || !frei(tunnel, naechste, VON_TUNNEL_PROBEN)) break;
    k = naechste;
  }
  return k;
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
      const verloren = ende - anfang - (bis - von);
      if (bis - von < BLEIBT_ANTEIL * (ende - anfang)) {
        if (von === anfang) von = verlaengere(tunnel, bruecke, von, -1, verloren);
        else if (bis === ende) bis = verlaengere(tunnel, bruecke, bis, 1, verloren);
        tunnel.fill(1, von, bis + 1);
      }
    }
    anfang = Math.max(bis, ende);
  }
}
