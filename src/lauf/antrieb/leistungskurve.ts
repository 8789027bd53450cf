/** Anteil der Nennleistung beim Anteil `z` des Höchsttempos. Steht allein, weil auch der Faden damit rechnet. */
export function rechneLeistungsKurve(z: number): number {
  if (z < 0.3) return 0.8 + (0.2 * z) / 0.3;
  return z <= 1 ? 1 : Math.max(0, 1 - (z - 1) / 0.5);
}
