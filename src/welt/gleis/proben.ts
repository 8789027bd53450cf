/** Jede gezeichnete Linie hat alle 2 m eine Probe. */
export const SCHRITT_M = 2;
