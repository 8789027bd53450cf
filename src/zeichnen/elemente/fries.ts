/*
 * Turns wall spans in metres into SVG text for friezes, wall strips and blind arches. Each
 * function divides its span into parts and hands the shapes to the pen `s`. The strips can close
 * with the arch frieze, whose bay width follows their fields. At `fein` 0 all but the corbel band
 * return an empty string.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, schritte } from "../stift/teilung.ts";
import { rechteckUmriss } from "../stift/umriss.ts";
import { trapez, verbinde, weg } from "../stift/weg.ts";
import { achsen } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";

export function zeichneBogenfries(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  jochM: number,
  farbe: string,
): string {
  if (s.fein === 0) return "";
  // The tiny addend lifts quotients that land just under a half; a span of 7 with `jochM` 1.4
  // gives 5 arches.
  const zahl = Math.max(1, Math.round((x1 - x0) / jochM + 1e-9));
  const w = (x1 - x0) / zahl;
  const fuss = y - 0.5;
  const boegen = achsen(x0, w, zahl).map(
    (a) => weg`M${[a, y]} L${[a, fuss]} Q${[a + w / 2, fuss - 0.7 * w]} ${[a + w, fuss]}`,
  );
  return s.linie(verbinde([weg`M${[x0, y]} L${[x1, y]}`, ...boegen]), farbe, 0.12);
}

/** `felder` + 1 Wandstreifen, oben durch einen Bogenfries verbunden. */
export function zeichneLisenen(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  felder: number,
  farbe: string,
  { breite = 0.7, fries = true } = {},
): string {
  if (s.fein === 0) return "";
  // Clamping keeps the outer strips inside the wall: from 0 to 12 with 3 fields they start at 0,
  // 3.65, 7.65 and 11.3.
  const kante = (x: number) => Math.min(x1 - breite, Math.max(x0, x - breite / 2));
  return reihe(
    je(feldgrenzen(x0, x1, felder), (x) => s.kasten(kante(x), y0, breite, y1 - y0, farbe, false)),
    fries && zeichneBogenfries(s, x0, x1, y1 - 0.2, Math.min(1.4, (x1 - x0) / felder / 3), farbe),
  );
}

export function zeichneBlendbogenreihe(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  zahl: number,
  { farbe = "#00000038", spitz = false } = {},
): string {
  if (s.fein === 0) return "";
  const w = (0.72 * (x1 - x0)) / zahl;
  // The chosen method is called detached from its pen, so neither may rely on `this`.
  return je(feldmitten(x0, x1, zahl), (x) => (spitz ? s.spitz : s.bogen)(x - w / 2, y, w, h, farbe));
}

/** Ein Band auf Kragsteinen, zwischen denen die Gusslöcher liegen. */
export function zeichneKonsolfries(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  { abstand = 1.1 } = {},
): string {
  const konsole = (x: number) => trapez(x, 0.32 * abstand, 0.52 * abstand, y - 0.55 * h, y);
  const loch = (x: number) => rechteckUmriss(x - 0.2 * abstand, x + 0.2 * abstand, y - 0.3 * h, y);
  // Holes start half a step after the corbels, by default 1.1 against 0.55 from `x0`, and so sit
  // between them.
  return reihe(
    s.feld(x0 - 0.3, x1 + 0.3, y, y + 0.45 * h, farbe),
    s.fein > 0 && s.flaechen(schritte(x0 + abstand / 2, x1, abstand).map(konsole), farbe, true),
    s.fein === 2 && s.flaechen(schritte(x0 + abstand, x1 - 0.4 * abstand, abstand).map(loch), FARBE.loch),
  );
}
