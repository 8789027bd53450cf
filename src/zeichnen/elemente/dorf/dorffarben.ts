/**
 * Fixed colours; the shadow is translucent black and darkens what lies beneath.
 */
export const DORF_SCHATTEN = "#00000033";
export const DORF_DUNKEL = "#2e2a26";
export const DORF_GOLD = "#b8923e";
export const DORF_KONTUR = "#3a3128";
export const DORF_WASSER = { WASSER: "#4e7f97" } as const;
