// Abstände in einem Raster, ohne je Zelle zu suchen.

/** Zwei Läufe über die Nachbarn, Springerzüge eingeschlossen: auf zwei Hundertstel genau, und das in einem Zug. */
const ZUEGE = [
  [-1, 0, 1],
  [0, -1, 1],
  [-1, -1, Math.SQRT2],
  [1, -1, Math.SQRT2],
  [-2, -1, Math.sqrt(5)],
  [2, -1, Math.sqrt(5)],
  [-1, -2, Math.sqrt(5)],
  [1, -2, Math.sqrt(5)],
] as const;

/** Abstand jeder Zelle zur nächsten mit dem Wert, in Zellen. */
export function abstandZu(marken: Uint8Array, wert: number, breite: number): Float32Array {
  const d = new Float32Array(marken.length).fill(1e6);
  for (let i = 0; i < d.length; i++) if (marken[i] === wert) d[i] = 0;
  const rand = 2 * breite + 2;
  const laufe = (richtung: 1 | -1) => {
    for (let n = rand; n < d.length - rand; n++) {
      const i = richtung === 1 ? n : d.length - 1 - n;
      let kleinster = d[i];
      if (kleinster === 0) continue;
      for (const [a, b, weite] of ZUEGE) {
        const ueber = d[i + richtung * (b * breite + a)] + weite;
        if (ueber < kleinster) kleinster = ueber;
      }
      d[i] = kleinster;
    }
  };
  laufe(1);
  laufe(-1);
  return d;
}
