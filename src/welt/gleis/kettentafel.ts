// Übersetzt zwischen Metern der Kette und Metern der gezeichneten Linie.

export interface Kettentafel {
  /** Meter auf der Linie */
  s: number[];
  /** Meter der Kette */
  m: number[];
}

/** Linear zwischen den Grenzen, darüber hinaus mit dem Maß des letzten Stücks. */
export function uebersetze(von: readonly number[], nach: readonly number[], wert: number): number {
  if (von.length < 2) return wert;
  let links = 0;
  let rechts = von.length - 1;
  while (rechts - links > 1) {
    const mitte = (links + rechts) >> 1;
    if (von[mitte] <= wert) links = mitte;
    else rechts = mitte;
  }
  const weite = Math.max(1e-6, von[links + 1] - von[links]);
  return nach[links] + ((wert - von[links]) / weite) * (nach[links + 1] - nach[links]);
}
