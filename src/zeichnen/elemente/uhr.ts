/*
 * Draws a clock face from a frame, a dial, hour marks and two hands, painted in that order. Marks
 * and hands come from one helper that lays a line along a radius. Coarser levels drop the marks
 * first and then the hands.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { zaehle } from "../stift/teilung.ts";
import type { Linie } from "../stift/typen.ts";
import { aufKreis } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";

interface Uhrart {
  blatt?: string;
  zeiger?: string;
  rahmen?: string;
  /** Anteil von zwölf Stunden. */
  zeit?: number;
  quadrat?: boolean;
}

export function uhr(
  s: Massstift,
  x: number,
  y: number,
  r: number,
  { blatt = "#2f3a52", zeiger = FARBE.gold, rahmen = FARBE.gold, zeit = 0.43, quadrat = false }: Uhrart = {},
): string {
  const strahl = (umlauf: number, von: number, bis: number): Linie => {
    // Turns run clockwise from the top: 0 points up and 0.25 to the right. The default zeit of
    // 0.43 is 5.16 hours, so the minute hand makes 5.16 turns and shows about ten past five. Whole
    // turns need no removing.
    const winkel = Math.PI / 2 - 2 * Math.PI * umlauf;
    return [...aufKreis(x, y, von * r, winkel), ...aufKreis(x, y, bis * r, winkel)];
  };
  const stunden = zaehle(12).map((k) => strahl(k / 12, k % 3 ? 0.8 : 0.68, 0.92));
  return reihe(
    quadrat ? s.kasten(x - 1.22 * r, y - 1.22 * r, 2.44 * r, 2.44 * r, rahmen) : s.kreis(x, y, 1.12 * r, rahmen),
    s.kreis(x, y, r, blatt, false),
    s.fein === 2 && r * s.e >= 3 && s.striche(stunden, zeiger, 0.07 * r),
    s.fein > 0 && s.striche([strahl(zeit, 0, 0.5)], zeiger, 0.11 * r),
    s.fein > 0 && s.striche([strahl(12 * zeit, 0, 0.8)], zeiger, 0.07 * r),
  );
}

/** Ob jemand anders die Zeiger dieses Zifferblatts (in Pixeln) stellt. Gemalte Uhren stehen still. */
export function meldeUhr(_blatt: { x: number; y: number; r: number }): boolean {
  return false;
}
