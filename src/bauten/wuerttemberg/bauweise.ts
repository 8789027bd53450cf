/*
 * Colour sets and a region list shared by the Württemberg entries, so that several buildings draw
 * on the same stone and timber tones.
 */
import { gefaerbt } from "../katalog/kurzformen.ts";

export const MIT_HOHENZOLLERN = ["Württemberg", "Hohenzollern"];
export const FACHWERKFARBEN = {
  balken: ["#5a2a22", "#3b2d22", "#6d3a2c", "#2e2620"],
  gefach: ["#ece6d8", "#f0ebe0", "#e8dcc4"],
};
/**
 * The later balken replaces the spread one, while gefach stays shared.
 */
export const ROTES_FACHWERK = { ...FACHWERKFARBEN, balken: ["#7a3326", "#5a2a22", "#3b2d22"] };
export const KALKSTEIN = ["#cfc6b0", "#c8bea6", "#d6cdb8"];
export const STUBENSANDSTEIN = ["#d6c8a0", "#cdbf96", "#dccfaa"];
export const WERKSTEIN = ["#d8cbaa", "#cfc2a0"];
export const ROTER_STEIN = gefaerbt("sandstein", "rotsand");
