// Mauern neben dem Gleis: Nach diesen Maßen fällt der Boden an ihnen ab, und nach denselben stehen sie gezeichnet da.

/** Von der Achse des Gleises bis zur Außenseite der Mauer, die es hält */
export const MAUER_Q = 6;
/** Dort liegt der Boden vor ihr. */
export const MAUERFUSS_Q = MAUER_Q + 1;

/** So nah hinter dem Uferband fällt der Boden an einer Mauer ab statt als Böschung. */
export const MAUER_AM_UFER_M = 35;
const UFERMAUER_M = 25;
/** Höher über dem Wasser baut niemand eine Ufermauer. */
export const zuHochFuerUfermauer = (gleisM: number, wasserM: number) => gleisM - wasserM > UFERMAUER_M;

/** Gezeichnet wird eine Mauer, wo der Boden so weit vor dem Schotter um so viel tiefer liegt als das Gleis. */
export const MAUERSTUFE = {
  amWasser: { davorM: 6, tieferM: 1 },
  zwischenGleisen: { davorM: 3, tieferM: 2.6 },
};
/** So weit vor dem Schotter sucht die gezeichnete Mauer ihr Wasser. */
export const WASSER_DAVOR_M = [3, 6, 9, 14, 19] as const;
