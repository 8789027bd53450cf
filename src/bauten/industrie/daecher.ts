/*
 * Turns a few measures of a roof or gable into corner points and has the pen fill them. Heights
 * are absolute, measured from the ground, and are converted to a rise where the triangle helper
 * wants one. The shapes do not depend on each other, so callers layer them in the order they need.
 */
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck, gespiegelt, trapez } from "../../zeichnen/stift/weg.ts";
import type { Fabrikstift } from "./fabrikstift.ts";
import { type Oeffnung, zeichneDachlinien, zeichneFenster } from "./formen.ts";

/** Eine Dachfläche von der Traufseite; `walm` rückt den First an beiden Enden ein, `lagen` ist der Abstand der Reihen. */
export function zeichneFabrikdach(
  s: Fabrikstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  { walm = 0, lagen = 0, ton = "#00000030", faktor = 0.6 } = {},
): string {
  // The inset grows evenly from 0 at y0 to walm at y1, so the course lines end on the slanted
  // edges. With walm 1 between 14.4 and 17.9 it is 0.5 at 16.15. y1 must differ from y0, or the
  // division fails.
  const einzug = (y: number) => (walm * (y - y0)) / (y1 - y0);
  return reihe(
    s.eck(trapez((x0 + x1) / 2, x1 - x0, x1 - x0 - 2 * walm, y0, y1), farbe),
    zeichneDachlinien(
      s,
      (y) => x0 + einzug(y),
      (y) => x1 - einzug(y),
      y0,
      y1,
      lagen,
      ton,
      faktor,
    ),
  );
}

type Schnitt = readonly [x: number, unten: number, oben: number];

/** Ein Viereck zwischen zwei senkrechten Kanten: ein Pultdach oder die Wand darunter. */
export function zeichnePult(
  s: Fabrikstift,
  [xa, untenA, obenA]: Schnitt,
  [xb, untenB, obenB]: Schnitt,
  farbe: string,
): string {
  // The corners run along the bottom and return along the top; another order would make the
  // outline cross itself.
  return s.eck(
    [
      [xa, untenA],
      [xb, untenB],
      [xb, obenB],
      [xa, obenA],
    ],
    farbe,
  );
}

export function zeichneGiebelwand(
  s: Fabrikstift,
  mitte: number,
  halb: number,
  fuss: number,
  traufe: number,
  first: number,
  farbe: string,
): string {
  // Only the left half is listed, with the peak on the axis, so both slopes stay equal.
  return s.eck(
    gespiegelt(
      [
        [mitte - halb, fuss],
        [mitte - halb, traufe],
        [mitte, first],
      ],
      mitte,
    ),
    farbe,
  );
}

type Schraege = readonly [halb: number, first: number];

/** Der Winkel der Dachkante über einem Giebel. */
export function zeichneOrtgang(
  s: Fabrikstift,
  mitte: number,
  y: number,
  aussen: Schraege,
  innen: Schraege,
  farbe: string,
): string {
  // first is an absolute height, so 21.9 over a base of 14.8 gives a rise of 7.1.
  const winkel = ([halb, first]: Schraege) => dreieck(mitte - halb, mitte + halb, y, first - y);
  // Reversing the inner triangle leads the outline back along the inner slope, which leaves a band
  // instead of a filled gable.
  return s.eck([...winkel(aussen), ...[...winkel(innen)].reverse()], farbe);
}

export function zeichneSpitzdach(
  s: Fabrikstift,
  mitte: number,
  halb: number,
  y0: number,
  y1: number,
  farbe: string,
): string {
  return s.eck(dreieck(mitte - halb, mitte + halb, y0, y1 - y0), farbe);
}

/** Das Fenster einer Gaube in seiner Wange; `zugabe` steht darüber. */
export function zeichneGaubenfront(
  s: Fabrikstift,
  fenster: Oeffnung,
  wand: string,
  glas: string,
  zugabe: number,
): string {
  // The cheek reaches 0.2 past each side and 0.1 below the window, and the window is painted on
  // top of it.
  const [x, y, w, h] = fenster;
  return (
    s.kasten(x - 0.2, y - 0.1, w + 0.4, h + 0.1 + zugabe, wand) + zeichneFenster(s, [fenster], glas, "recht", 2, 2)
  );
}
