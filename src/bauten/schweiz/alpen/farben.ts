/*
 * Holds the shared colours of the houses, as single values and as lists from which a house picks
 * one.
 */
import { HOF_SPROSSENFARBE } from "../../../zeichnen/haus/festfarben.ts";
import { UMRISSFARBE } from "../../../zeichnen/stift/kern.ts";

export const SUEDHOF_UMRISS = UMRISSFARBE;
export const SUEDHOF_SPROSSE = HOF_SPROSSENFARBE;
/**
 * The last two digits are opacity, about 19 percent here and 22 below, so the wall colour shows
 * through.
 */
export const SUEDHOF_SCHATTEN = "#00000030";
export const SUEDHOF_LINIE = "#00000038";
export const SUEDHOF_EISEN = "#2a2420";
export const TUERHOLZ = "#4a3624";
export const LUKENDUNKEL = "#2a211a";

export const LAERCHENHOLZ = ["#3f2c1e", "#4b3423", "#56402c"];
export const STEINPLATTEN = ["#6f6a64", "#66625c", "#77716a"];
export const HOHLZIEGEL = ["#a4583e", "#9a5a40", "#a8664a"];
export const JURAKALK = ["#e2dfd6", "#d9d6cc", "#e8e5dd"];
export const HAUTERIVESTEIN = ["#c9ab72", "#cfb37c", "#c2a36a"];
