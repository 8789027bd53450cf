/** Beide Enden gehören dazu. */
export type Spanne = readonly [von: number, bis: number];

/**
 * A missing span contains nothing.
 */
export const liegtIn = (wert: number, spanne: Spanne | undefined): boolean =>
  spanne !== undefined && wert >= spanne[0] && wert <= spanne[1];

export const wertAus = ([von, bis]: Spanne, los: number): number => von + los * (bis - von);

/**
 * `los` must stay below 1: for [2, 4], 0.99 gives 4, but 1 would give 5.
 */
export const ganzzahlAus = ([von, bis]: Spanne, los: number): number => von + Math.floor(los * (bis - von + 1));
