// Zellenschlüssel, Streuung und Wertrauschen: dieselben Zahlen in jedem Worker und auf der Seite.

/** Eine Zahl für ein Paar ganzer Zellennummern (je −32768 bis 32767). */
export const zellSchluessel = (i: number, j: number) => (i + 32768) * 65536 + (j + 32768);

/** Streuwert in [0, 1) zu zwei ganzen Zahlen; der Bodenshader rechnet denselben. */
export function hashZ(a: number, b: number): number {
  let s = Math.imul(a, 1597334677) ^ Math.imul(b, 3812015801);
  s = (Math.imul(s, 1103515245) + 12345) | 0;
  s ^= s >>> 16;
  s = Math.imul(s, 2246822519);
  s ^= s >>> 13;
  return (s & 16777215) / 16777216;
}

/** Wertrauschen in [−0,5, 0,5] über die Ecken der Einheitszellen. */
export function wertrauschen(x: number, y: number): number {
  const i = Math.floor(x);
  const j = Math.floor(y);
  const u = x - i;
  const v = y - j;
  const wu = u * u * (3 - 2 * u);
  const wv = v * v * (3 - 2 * v);
  const oben = hashZ(i, j) * (1 - wu) + hashZ(i + 1, j) * wu;
  const unten = hashZ(i, j + 1) * (1 - wu) + hashZ(i + 1, j + 1) * wu;
  return oben * (1 - wv) + unten * wv - 0.5;
}
