// Wände, Öffnungen und Gesimse, die an der Oder und der Warthe wiederkehren.

import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { MARK_ZIEGEL_HELL } from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import { zeichneWerksteinfugen } from "../bausteine/fugen.ts";
import { STEIN_HELL } from "./werkstoffe.ts";

/**
 * The wall stands on the ground line: its lower edge is fixed at 0, so raised storeys need another
 * helper. The joints begin at 0.5 and leave the lowest strip plain. Both parts are strings, and
 * the joints must come second or the wall would cover them.
 */
export const werksteinwand = (s: Massstift, x0: number, x1: number, h: number, farbe: string) =>
  s.feld(x0, x1, 0, h, farbe) + zeichneWerksteinfugen(s, x0, x1, 0.5, h);

/**
 * The value y is the lower edge, so the next part up starts at y + h; a cornice at 34 with height
 * 0.6 carries what begins at 34.6. Without a colour it takes the light brick tone, so plaster and
 * stone buildings pass their own.
 */
export const kranzgesims = (s: Massstift, x0: number, x1: number, y: number, h: number, farbe = MARK_ZIEGEL_HELL) =>
  zeichneGesims(s, x0, x1, y, h, farbe, { vor: 0.2 });

/** Ein Schaft um die Achse `x`. */
export const pfosten = (s: Massstift, x: number, w: number, y: number, h: number, farbe: string) =>
  s.kasten(x - w / 2, y, w, h, farbe);

/** Ein Rundbogenfenster ohne Sprossen. */
export const bogenfenster = (
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  glas: string,
  stein: string | null,
) => zeichneRundbogenfenster(s, x, y, w, h, glas, stein, { sprossen: false });

/**
 * Here zahl is the number of arches across the span, not their width, so a wider wall with the
 * same number gets wider arches.
 */
export const spitzfries = (s: Massstift, x0: number, x1: number, y: number, h: number, zahl: number) =>
  zeichneBlendbogenreihe(s, x0, x1, y, h, zahl, { spitz: true });

/** Die Stäbe eines Geländers; aus der Ferne entfallen sie. */
export const docken = (s: Massstift, links: readonly number[], y: number, w: number, h: number, farbe: string) =>
  s.fein > 0 && je(links, (x) => s.kasten(x, y, w, h, farbe, false));

/** Bogenfries und helles Band an jeder Geschossgrenze eines Backsteinturms. */
export function geschossfriese(
  s: Massstift,
  x0: number,
  x1: number,
  grenzen: readonly number[],
  boegen: number,
): Bildteil {
  // Each boundary y gets arches below and a band above, with the strip between left as bare wall.
  // For y = 17.25 the arches run from 15.85 to 17.05 and the band from 17.75 to 18.05. The arches
  // are inset by 0.3 at both ends, while the band spans the full width. An empty list draws
  // nothing.
  return grenzen.map((y) => [
    spitzfries(s, x0 + 0.3, x1 - 0.3, y - 1.4, 1.2, boegen),
    s.feld(x0, x1, y + 0.5, y + 0.8, MARK_ZIEGEL_HELL),
  ]);
}

/** Gestaffelte Spitzblenden in einem Giebel, die erste bei `x`. */
export function giebelblenden(
  s: Massstift,
  x: number,
  schritt: number,
  y: number,
  hoehen: readonly number[],
  { w = 1.6, farbe = "#00000034" } = {},
): string {
  // All blinds share the base y and differ in height alone; the index k sets the position. With x
  // = 12.4 and step 2.6, four heights give left edges at 12.4, 15, 17.6 and 20.2. The step should
  // exceed w, or neighbours overlap.
  return je(hoehen, (h, k) => s.spitz(x + k * schritt, y, w, h, farbe));
}

/** Ein Erker auf spitzer Konsole um die Achse `x`. */
export function zeichneErker(
  s: Massstift,
  licht: string,
  x: number,
  y: number,
  h: number,
  w: number,
  wand: string,
  helm: string,
): string {
  // The width w drives the proportions, but the window takes its height from h - 2.4, so h must be
  // larger than 2.4. The negative height turns the console triangle downwards from y. With w = 2,
  // y = 10 and h = 6 the window runs from 11 to 14.6, the roof from 16 to 19.6, and the knob sits
  // on that tip.
  return reihe(
    pfosten(s, x, w, y, h, wand),
    schattiere(s, x + 0.2 * w, x + w / 2, y, y + h),
    s.eck(dreieck(x - w / 2, x + w / 2, y, -1.4), wand),
    zeichneMasswerkfenster(s, x - 0.3 * w, y + 1, 0.6 * w, h - 2.4, licht, STEIN_HELL),
    nadel(s, x, w + 0.2, y + h, 1.8 * w, helm),
    zeichneTurmknauf(s, x, y + h + 1.8 * w, 0.2, FARBE.gold, 0.3),
  );
}
