// Das Spiel rechnet in festen Schritten und holt je Bild nur eine begrenzte Zeit nach.

export const SCHRITT_S = 1 / 60;
export const BILDZEIT_HOECHST_S = 0.25;
