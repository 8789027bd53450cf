// Die Zufallsfolge der gemalten Bilder; ohne three, damit auch ein Worker malen kann.
export function erzeugeLcgZufall(saat: number): () => number {
  let x = saat >>> 0;
  return () => {
    x = (Math.imul(x, 1664525) + 1013904223) >>> 0;
    return x / 4294967296;
  };
}
