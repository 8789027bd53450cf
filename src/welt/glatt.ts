/** 0 bis a, 1 ab b, dazwischen weich. */
export function glatt(a: number, b: number, x: number): number {
  const u = (x - a) / (b - a);
  if (u <= 0) return 0;
  return u >= 1 ? 1 : u * u * (3 - 2 * u);
}
