import type { Spielzustand } from "./spielzustand.ts";

export const STEHT_UNTER_M_JE_S = 0.05;

/** Wer feiner oder gröber fragt, hat eine eigene Schwelle und nennt sie nach dem, was sie entscheidet. */
export const stehtZug = ({ zugGeschwindigkeitMs }: Pick<Spielzustand, "zugGeschwindigkeitMs">): boolean =>
  Math.abs(zugGeschwindigkeitMs) < STEHT_UNTER_M_JE_S;
