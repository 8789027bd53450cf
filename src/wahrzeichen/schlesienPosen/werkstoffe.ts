// Stein und Putz Schlesiens und Posens.

export const SANDSTEIN = "#c9b994";
export const STEIN_HELL = "#ddd0b0";
export const STEIN_DUNKEL = "#a8987a";
export const PUTZ = "#e6dfcd";
export const PUTZZIER = "#c8bea6";
export const DECKLINIEN = "#0000005a";
