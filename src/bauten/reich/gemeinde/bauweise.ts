/*
 * Collects colour lists under material keys, so that building entries can take the brick set, the
 * plaster set or both and add keys of their own by spreading.
 */
import { ZIEGELROT } from "../laenderUndFarben.ts";

export const GEMEINDE_ZIEGEL = { ziegel: ZIEGELROT, stein: ["#e2dccc", "#d8cfbd", "#c9b48e"] };
export const GEMEINDE_PUTZ = {
  wand: ["#ece6d8", "#e8d6b0", "#ece0b8", "#dce0d4", "#e6dcc6"],
  sandstein: ["#c9b48e", "#d4c09a", "#a8685a"],
};
/**
 * The two sets share no key, so nothing is overwritten and the spread order does not matter. A key
 * added to both would take its value from GEMEINDE_PUTZ.
 */
export const GEMEINDE_FARBEN = { ...GEMEINDE_ZIEGEL, ...GEMEINDE_PUTZ };
/**
 * Kept out of GEMEINDE_FARBEN, so an entry that wants these timber and infill colours has to
 * spread them in itself.
 */
export const FACHWERKPAAR = { balken: ["#3b2d22", "#5a2a22"], gefach: ["#ece6d8", "#e8dcc4"] };
