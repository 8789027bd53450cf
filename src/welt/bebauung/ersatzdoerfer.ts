// Ohne Gelände gibt es keine Orte: Dann liegt in jeder zweiten Zelle ein erdachtes Dorf.
import { zellenZufall } from "./hauswahl.ts";

export const DORFZELLE_M = 900;
export const DORF_RADIUS_M = 150;

export function dorfIn(ci: number, cj: number): { x: number; z: number } | null {
  const zufall = zellenZufall(ci, cj, 0);
  if (zufall() > 0.5) return null;
  return { x: (ci + 0.2 + 0.6 * zufall()) * DORFZELLE_M, z: (cj + 0.2 + 0.6 * zufall()) * DORFZELLE_M };
}

/** Ein Dorf reicht nie über seine Zelle hinaus. */
export function imDorf(x: number, z: number): boolean {
  const dorf = dorfIn(Math.floor(x / DORFZELLE_M), Math.floor(z / DORFZELLE_M));
  return !!dorf && Math.hypot(dorf.x - x, dorf.z - z) < DORF_RADIUS_M;
}
