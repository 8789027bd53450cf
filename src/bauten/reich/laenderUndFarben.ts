// Was die Abschnitte teilen, die im ganzen Reich stehen.
import { gefaerbt } from "../katalog/kurzformen.ts";
import { NORDOST_LAENDER, REICHSLAENDER } from "../katalog/listen.ts";

/**
 * The Set drops a name that NORDOST_LAENDER already contains, so no state appears twice; it is
 * spread back into an array because the next line needs includes().
 */
export const NORDDEUTSCHE_LAENDER = [...new Set([...NORDOST_LAENDER, "Schlesien", "Rheinprovinz", "Berlin"])];
/**
 * Formed as the remainder, so the two lists never overlap. A state newly added to REICHSLAENDER
 * counts as southern until it is also named in the northern list.
 */
export const SUEDDEUTSCHE_LAENDER = REICHSLAENDER.filter((land) => !NORDDEUTSCHE_LAENDER.includes(land));
export const ORTSRAND_ZONEN = ["stadt_rand", "dorf_rand"];

/**
 * ZIEGELBAU_FARBEN.ziegel refers to this same array, so changing a tone here changes both.
 */
export const ZIEGELROT = ["#9c4e38", "#a3573f", "#8e4632", "#a8604a"];
/**
 * Serves both as the default spire colour of the church towers and as the last kupfer tone below,
 * so a roof coloured "kupfer" can also come out slate grey.
 */
export const HELMSCHIEFER = "#3c4248";

export const PUTZBAU_FARBEN = {
  wand: ["#ece6d8", "#e8dcc4", "#ece0b8", "#e6dcc6", "#f0e8d0", "#e6d2c0"],
  stein: ["#f2efe8", "#e2dccc", "#d8cfbd"],
  tuer: ["#4e3a2a", "#3f4a3c", "#5d4630"],
  sandstein: ["#d4c09a", "#c9b48e", "#a8685a"],
  laden: ["#3f6a4a", "#6d3a2c", "#e6e0d2"],
};

/**
 * Shares the keys stein and tuer with PUTZBAU_FARBEN but with shorter lists. When palettes are
 * merged by spreading, the later one replaces such a list whole; tones are not joined.
 */
export const ZIEGELBAU_FARBEN = {
  ziegel: ZIEGELROT,
  gelb: ["#d8c48e", "#ccb87e", "#e0cc96"],
  stein: ["#e2dccc", "#d8cfbd"],
  tuer: ["#4e3a2a", "#3f4a3c"],
  kupfer: ["#5f9a84", "#6aa58d", HELMSCHIEFER],
};

/**
 * These three keys occur in neither palette above, so spreading this one in adds colours without
 * displacing any.
 */
export const FACHWERK_FARBEN = {
  balken: ["#3b2d22", "#5a2a22", "#4a3a2a"],
  gefach: ["#ece6d8", "#e8dcc4", "#e6dcc6"],
  holz: ["#6a4a32", "#5a4030", "#7a5a3c"],
};

/**
 * The second argument matches a palette key, not a colour value: "gelb" is found in
 * ZIEGELBAU_FARBEN but not in PUTZBAU_FARBEN.
 */
export const GELBER_BACKSTEIN = gefaerbt("backstein", "gelb");
export const WERKSTEIN = gefaerbt("quader", "stein");
