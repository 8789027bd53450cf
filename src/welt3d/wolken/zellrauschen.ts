// Zufall, der am Ort hängt: dieselbe Zelle gibt immer dieselben Werte.

/** `k` wählt einen von vielen unabhängigen Werten der Zelle. */
export function zellHash(i: number, j: number, k: number): number {
  const wert = Math.sin(127.1 * i + 311.7 * j + 74.7 * k) * 43758.5453;
  return wert - Math.floor(wert);
}

const weich = (u: number) => u * u * (3 - 2 * u);

export function wolkenRauschen(x: number, y: number, k: number): number {
  const i = Math.floor(x);
  const j = Math.floor(y);
  const u = weich(x - i);
  const unten = zellHash(i, j, k) * (1 - u) + zellHash(i + 1, j, k) * u;
  const oben = zellHash(i, j + 1, k) * (1 - u) + zellHash(i + 1, j + 1, k) * u;
  return unten + (oben - unten) * weich(y - j);
}
