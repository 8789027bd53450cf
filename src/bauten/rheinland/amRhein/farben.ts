/*
 * Colours shared by the buildings of this region, mostly as palettes from which one tone is drawn
 * per building.
 */
import { RAHMENWEISS } from "../../../zeichnen/haus/festfarben.ts";

export const SOCKEL_TEER = "#2f2b28";
export const RAHMEN_HELL = RAHMENWEISS;
export const ZIEGELTOENE = ["#9c4e38", "#a3573f", "#8e4632", "#a8604a"];
export const SANDSTEIN_ROT = ["#a8685a", "#9e6456", "#b07464"];
export const BIBERSCHWANZ = ["#9a4a36", "#8e4634", "#a4583e"];
/**
 * Order matters: the Baden row takes the first tone directly.
 */
export const RHEINSCHIEFER = ["#555b63", "#4f555c"];
export const STADTDAECHER = ["#555b63", "#5e5a58", "#9a4a34"];
export const STADTTUEREN = ["#4e3826", "#3f4a3c", "#5a4030"];
export const WERKSTEIN = "#d8d2c4";
export const LADENSCHILD = "#3f4a3c";
