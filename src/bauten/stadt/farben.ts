/*
 * Holds the colours shared by the town houses; the lists are choices for random picks, and the
 * eight-digit shadow value carries its own transparency, so it darkens whatever lies beneath it.
 */
import { UMRISSFARBE } from "../../zeichnen/stift/kern.ts";

export const STADT_KONTUR = UMRISSFARBE;
export const STADT_SCHATTEN = "#00000033";
export const STADT_DACHFARBEN = ["#9a5038", "#8c4a36", "#a45a40", "#84483a"];
export const STADT_SCHIEFERFARBEN = ["#5b6068", "#545a61", "#636870"];
export const STADT_LADENFARBEN = ["#56704f", "#4f6a5c", "#61785a"];
export const STADT_LADENGRAU = ["#7a8079", "#6e7775"];
export const STADT_EISEN = "#2f3230";
export const STADT_GOLD = "#b89a4a";
export const STADT_KAMIN = "#a0968a";
export const STADT_PORTALHOLZ = "#4a3a2e";
export const STADT_DUNKELHOLZ = "#3a2c22";
export const STADT_TORFUGE = "#2e2119";
export const STADT_BOGENDUNKEL = "#3e3830";
export const STADT_SPROSSENWEISS = "#ece2cc";
