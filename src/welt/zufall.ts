/** Zufallsfolge in [0, 1) in Schritten von 0,00001; gleiche Saat, gleiche Folge in jedem Faden. */
export function erzeugeZufall(saat: number): () => number {
  let stand = saat;
  return () => {
    // Das Produkt entsteht als Fließkommazahl; erst danach fällt es auf 32 Bit.
    stand = (stand * 1664525 + 1013904223) | 0;
    return ((stand >>> 0) % 100000) / 100000;
  };
}
