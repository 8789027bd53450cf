// Was die hessischen Bauten gemeinsam haben.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { spitzloch } from "../bausteine/bauglieder.ts";
import { zeichneSandsteinfugen } from "../bausteine/fugen.ts";

export const HELLES_BLATT = { blatt: "#f2ece0", zeiger: "#222" };
export const SCHLICHT = { sprossen: false, bank: false };

/**
 * fugenAb is an absolute height, not a distance from y0. A wall that starts higher up must pass
 * its own value, as the cathedral octagon does with 39.4 for a wall from 38.8; the default 0.8
 * would begin the joints far below it.
 */
export const sandsteinwand = (
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  fugenAb = 0.8,
) => s.feld(x0, x1, y0, y1, farbe) + zeichneSandsteinfugen(s, x0, x1, fugenAb, y1);

/** Ein Maßwerkfenster, um `einzug` in seine dunkle Öffnung zurückgesetzt. */
export function tiefesFenster(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  licht: string,
  stein: string,
  { bahnen = 2, einzug = 0.1, kuerzer = 0.5, pass = true } = {},
): string {
  // The inset window ends kuerzer - einzug below the top of the opening, 0.4 by default, so
  // kuerzer should stay larger than einzug. An opening 3.6 by 11.5 gets a window 3.4 wide and 11
  // high, raised by 0.1.
  return (
    spitzloch(s, x, y, w, h) +
    zeichneMasswerkfenster(s, x + einzug, y + einzug, w - 2 * einzug, h - kuerzer, licht, stein, { bahnen, pass })
  );
}

export const schieferhaube = (
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  farbe: string,
  bauch: number,
  hals: number,
) => zeichneZwiebelhelm(s, x, y, w, h, farbe, { bauch, hals, art: null }).t;

/** Eine Gaube mit Dreiecksdach, das um `ueber` vorsteht. */
export function gaube(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  ueber: number,
  dachH: number,
  wange: string,
  dach: string,
): string {
  // Only the triangle goes through alsDach, the cheek does not. The window is left to the caller,
  // who must draw it afterwards.
  return s.kasten(x, y, w, h, wange) + alsDach(s.eck(dreieck(x - ueber, x + w + ueber, y + h, dachH), dach));
}

/** Ein Giebel oder Helm, dessen rechte Hälfte im Schatten liegt. */
export function spitze(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  schatten: string,
): string {
  // The shadow covers the triangle from the middle to x1: for 9.4 to 12.6 it runs from 11 to 12.6.
  const mitte = (x0 + x1) / 2;
  return (
    alsDach(s.eck(dreieck(x0, x1, y, h), farbe)) + s.eck(ecken([mitte, y], [mitte, y + h], [x1, y]), schatten, false)
  );
}
