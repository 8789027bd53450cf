/** NaN bleibt NaN: Wer fremde Werte liest, prüft sie vorher. */
export function begrenze(wert: number, von = 0, bis = 1): number {
  return Math.min(bis, Math.max(von, wert));
}

/**
 * Halves go up: 1025 in steps of 50 is 20.5 steps, so 1050. A step of 0 gives NaN.
 */
export function rundeAufSchritt(wert: number, schritt: number): number {
  return Math.round(wert / schritt) * schritt;
}

export function rundeAufStellen(wert: number, stellen: number): number {
  return Math.round(wert * 10 ** stellen) / 10 ** stellen;
}

export const aufZehntel = (wert: number): number => rundeAufStellen(wert, 1);

/**
 * Turns away NaN and both infinities, which `typeof` alone would let through.
 */
export function istZahl(x: unknown): x is number {
  return typeof x === "number" && Number.isFinite(x);
}

export function zahlOderNull(x: unknown): number {
  return istZahl(x) ? x : 0;
}

/**
 * Non-numbers, NaN and infinities count as 0, like negative values.
 */
export function nichtNegativ(x: unknown): number {
  return Math.max(0, zahlOderNull(x));
}

export function summeDerWerte(werte: Readonly<Record<string, number>>): number {
  let summe = 0;
  // An empty record sums to 0.
  for (const schluessel in werte) summe += werte[schluessel];
  return summe;
}
