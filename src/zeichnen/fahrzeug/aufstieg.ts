// Tritte, Griffe und Handläufe.
import { schattiere } from "./farben.ts";
import { BEIDSEITS, gruppe, kreis, mittig, senkrecht, waagrecht } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { fein, strich } from "./stile.ts";

/**
 * y is the upper edge of the step, and halterY lies above it. The plate is drawn after its holders
 * and covers their lower ends; at the default width they stand 0.84 left and right of x.
 */
export function zeichneTritt(
  x: number,
  y: number,
  halterY: number,
  f: Tagesfarben,
  w: number,
  { breite = 2.4 }: { breite?: number } = {},
): string {
  const eisen = schattiere(f.rahmen);
  return gruppe(
    "tritt",
    BEIDSEITS.map((s) => senkrecht(x + 0.35 * breite * s, halterY, y, strich(eisen.schatten, 0.4))),
    mittig(x, y, breite, 0.5, fein(eisen.grund, w)),
    waagrecht(x - breite / 2 + 0.2, x + breite / 2 - 0.2, y + 0.1, strich(eisen.licht, 0.15)),
  );
}

/**
 * stuetzen lists the x positions of the posts, which run down from the rail by lang. Without any,
 * only the rail is drawn. It comes after the posts, so it passes over their knobs.
 */
export function zeichneHandlauf(
  von: number,
  bis: number,
  y: number,
  f: Tagesfarben,
  w: number,
  { stuetzen = [], lang = 0.9, ton = f.metall }: { stuetzen?: readonly number[]; lang?: number; ton?: string } = {},
): string {
  const stange = schattiere(ton);
  return gruppe(
    "handlauf",
    stuetzen.map((x) => senkrecht(x, y, y + lang, strich(stange.schatten, 0.3)) + kreis(x, y, 0.28, fein(ton, w))),
    waagrecht(von, bis, y, strich(stange.schatten, 0.42)),
    waagrecht(von, bis, y - 0.08, strich(stange.licht, 0.18)),
  );
}

/** Die beiden Höhen dürfen in jeder Folge kommen. */
export function zeichneGriff(x: number, y1: number, y2: number, f: Tagesfarben): string {
  const stange = schattiere(f.metall);
  // The order matters for the highlight, which is shortened by 0.2 at both ends and so needs more
  // than 0.4 between the heights.
  const oben = Math.min(y1, y2);
  const unten = Math.max(y1, y2);
  return gruppe(
    "griff",
    senkrecht(x, oben, unten, strich(stange.schatten, 0.4)),
    senkrecht(x + 0.08, oben + 0.2, unten - 0.2, strich(stange.licht, 0.15)),
  );
}
