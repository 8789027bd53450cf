// Hebt ein Gleis auf vorgegebene Höhen, ohne Knick und Rampe: Gesucht ist die am wenigsten gebogene Linie, die an den
// festen Stellen trifft, an den Orten beider Enden bleibt und dazwischen allmählich zur eigenen Höhe zurückfindet.

/** Was Biegung, zusätzliche Neigung und Abstand von der eigenen Höhe gegen eine feste Stelle wiegen. */
const BIEGUNG = 6 ** 4;
const NEIGUNG = BIEGUNG / 40 ** 2;
const EIGENE_HOEHE = NEIGUNG / 400 ** 2;
const NACHBAR = -4 * BIEGUNG - NEIGUNG;
const MITTE = 6 * BIEGUNG + 2 * NEIGUNG;
/** Meter je Probe, um die eine Rampe zwischen zwei festen Stellen höchstens steiler ist als das Gleis. */
const STEILER = 0.08;
const SPRUNG_M = 0.1;
const UEBERGANG_PROBEN = 150;

/** Ob die Rampe von `k` nach `j` zu steil wird, wenn beide so viel steigen. */
function zuSteil(h: Float32Array, k: number, hubK: number, j: number, hubJ: number, sprungM = 0): boolean {
  const steigt = hubJ - hubK;
  const grenze = sprungM + STEILER * Math.abs(j - k);
  return Math.abs(steigt) > grenze && Math.abs(steigt + h[j] - h[k]) > grenze;
}

/** Ob die festen Stellen ringsum eine von ihnen so weit steigen lassen, wie sie soll. */
export function kannSteigen(h: Float32Array, fest: Float64Array, k: number): boolean {
  const bis = Math.min(h.length - 1, k + UEBERGANG_PROBEN);
  for (let j = Math.max(0, k - UEBERGANG_PROBEN); j <= bis; j++) {
    if (!Number.isNaN(fest[j]) && zuSteil(h, k, fest[k], j, fest[j])) return false;
  }
  return true;
}

/** Springt die Höhe, weichen die Stellen beiderseits zurück, bis der Weg dazwischen reicht. */
function erreichbare(h: Float32Array, fest: Float64Array): number[] {
  const letzte = h.length - 1;
  const stellen = [0];
  for (let k = 1; k < letzte; k++) if (!Number.isNaN(fest[k])) stellen.push(k);
  if (stellen.length === 1) return [];
  stellen.push(letzte);
  const hub = (k: number) => (k === 0 || k === letzte ? 0 : fest[k]);
  // Nur um einen Sprung kann eine Stelle unerreichbar sein.
  const spruenge = stellen.filter((k, i) => i > 0 && zuSteil(h, stellen[i - 1], hub(stellen[i - 1]), k, hub(k)));
  return stellen.filter((k, i) => {
    if (k === 0 || k === letzte) return false;
    if (!spruenge.some((sprung) => Math.abs(sprung - k) <= 2 * UEBERGANG_PROBEN)) return true;
    for (const schritt of [1, -1]) {
      for (let j = i + schritt; Math.abs(stellen[j] - k) < UEBERGANG_PROBEN; j += schritt)
        if (zuSteil(h, k, hub(k), stellen[j], hub(stellen[j]), SPRUNG_M)) return false;
    }
    return true;
  });
}

/** `fest` nennt, um wie viel eine Probe steigen muss, und NaN, wo sie frei ist. */
export function gleicheHoehenAus(h: Float32Array, fest: Float64Array): void {
  const stellen = erreichbare(h, fest);
  if (stellen.length === 0) return;
  const n = h.length - 1;
  const gewicht = new Float64Array(n + 1).fill(EIGENE_HOEHE);
  const hub = new Float64Array(n + 1);
  for (const k of stellen) {
    gewicht[k] = 1;
    hub[k] = fest[k];
  }
  // Fünf Diagonalen, zerlegt in L·D·Lᵀ.
  const d = new Float64Array(n + 1).fill(Infinity);
  const l1 = new Float64Array(n + 1);
  const l2 = new Float64Array(n + 1);
  for (let k = 1; k < n; k++) {
    const [vor, vorvor] = [d[k - 1], k > 1 ? d[k - 2] : Infinity];
    l2[k] = BIEGUNG / vorvor;
    l1[k] = (NACHBAR - BIEGUNG * l1[k - 1]) / vor;
    d[k] = MITTE + gewicht[k];
    if (k > 1) d[k] -= l1[k] ** 2 * vor;
    if (k > 2) d[k] -= l2[k] ** 2 * vorvor;
    hub[k] -= l1[k] * hub[k - 1] + (k > 1 ? l2[k] * hub[k - 2] : 0);
  }
  hub[n] = 0;
  for (let k = n - 1; k > 0; k--) {
    hub[k] = hub[k] / d[k] - l1[k + 1] * hub[k + 1] - (k + 2 <= n ? l2[k + 2] * hub[k + 2] : 0);
  }
  for (let k = 1; k < n; k++) h[k] += hub[k];
}
