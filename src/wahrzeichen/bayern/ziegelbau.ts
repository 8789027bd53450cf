/*
 * Keeps the brick and stone colours in one place and builds brick walls from a fill with joints on
 * top.
 */
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneZiegelfugen } from "../bausteine/fugen.ts";

export const BACKSTEIN = "#a5523a";
export const BACKSTEIN_HELL = "#b4603f";
export const BACKSTEIN_DUNKEL = "#86412d";
export const HAUSTEIN = "#a99c7c";
export const HAUSTEIN_HELL = "#cbbf9e";

/**
 * Joints run from fugenAb to y1, so a foot that gets covered can stay plain; by default they start
 * at y0.
 */
export const ziegelwand = (s: Massstift, x0: number, x1: number, y0: number, y1: number, farbe: string, fugenAb = y0) =>
  s.feld(x0, x1, y0, y1, farbe) + zeichneZiegelfugen(s, x0, x1, fugenAb, y1);
