/**
 * Holds shared church colours; the shadow is translucent and merely tints.
 */
export const KIRCHE_LOCHFARBE = "#2e2823";
export const KIRCHE_SCHATTEN = "#00000024";
export const KIRCHE_GOLD = "#b89a52";
