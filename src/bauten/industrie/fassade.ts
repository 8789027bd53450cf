// Wände und was in ihnen sitzt.

import { achsen, aufKreis } from "../../zeichnen/elemente/aufriss.ts";
import { meldeUhr } from "../../zeichnen/elemente/uhr.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez } from "../../zeichnen/stift/weg.ts";
import { FABRIK_SPROSSE, SOCKELGRAU } from "./fabrikfarben.ts";
import type { Fabrikstift } from "./fabrikstift.ts";
import {
  type Oeffnung,
  type Oeffnungsform,
  zeichneFenster,
  zeichneGewaende,
  zeichneLinien,
  zeichneOeffnungen,
  zeichneWandlagen,
} from "./formen.ts";

export function zeichneZiegellagen(
  s: Fabrikstift,
  x: number,
  y0: number,
  b: number,
  y1: number,
  abstand = 0.45,
  farbe = "#00000018",
): string {
  // Callers give the upper edge, not a height: from 1 to 9 the courses fill 8.
  return zeichneWandlagen(s, x, y0, b, y1 - y0, abstand, farbe, 0.4);
}

export function zeichneFabrikwand(
  s: Fabrikstift,
  x: number,
  b: number,
  h: number,
  farbe: string,
  sockelH = 0.8,
  sockel = SOCKELGRAU,
): string {
  // The plinth is painted over the foot of the wall, so h already includes it.
  return s.kasten(x, 0, b, h, farbe) + s.kasten(x, 0, b, sockelH, sockel);
}

/** Senkrechte Streifen ohne Umriss, ab ihren linken Kanten. */
export function zeichneLisenen(
  s: Fabrikstift,
  kanten: readonly number[],
  b: number,
  y0: number,
  y1: number,
  farbe: string,
): string {
  // A grid with a single row turns each strip into an opening, which puts the whole set into one
  // path.
  return zeichneOeffnungen(s, oeffnungsgitter(kanten, [y0], b, y1 - y0), farbe, "recht", null);
}

/** Waagrechte Streifen ohne Umriss, ab ihren Unterkanten. */
export function zeichneBaender(
  s: Fabrikstift,
  kanten: readonly number[],
  h: number,
  x0: number,
  x1: number,
  farbe: string,
): string {
  return zeichneOeffnungen(s, oeffnungsgitter([x0], kanten, x1 - x0, h), farbe, "recht", null);
}

/** Senkrechte Fugen von Brettern oder Lamellen. */
export function zeichneBretter(
  s: Fabrikstift,
  x0: number,
  x1: number,
  abstand: number,
  y0: number,
  y1: number,
  farbe = "#00000030",
  faktor = 0.4,
): string {
  return zeichneLinien(s, senkrechte(schritte(x0, x1, abstand), y0, y1), farbe, faktor);
}

/** Die linken Kanten von Pfeilern auf den Grenzen der Felder; die äußeren bleiben im Bau. */
export function pfeilerkanten(x0: number, x1: number, felder: number, b: number): number[] {
  // Each pier is centred on a bay boundary and then clamped. For 0 to 70 with width 0.8 the first
  // would start at -0.4 and is moved to 0, the last at 69.6 and is moved to 69.2. The result has
  // one entry more than there are bays.
  return feldgrenzen(x0, x1, felder).map((x) => Math.min(x1 - b, Math.max(x0, x - b / 2)));
}

/** Zeile für Zeile, nach ihren linken Kanten. */
export function oeffnungsgitter(
  kanten: readonly number[],
  hoehen: readonly number[],
  w: number,
  h: number,
): Oeffnung[] {
  // The index of an opening is row times number of columns plus column. Callers that drop openings
  // by position depend on this order.
  return hoehen.flatMap((y) => kanten.map((x): Oeffnung => [x, y, w, h]));
}

/** Zeile für Zeile, nach ihren Mitten. */
export function achsenfenster(mitten: readonly number[], hoehen: readonly number[], w: number, h: number): Oeffnung[] {
  return oeffnungsgitter(
    mitten.map((m) => m - w / 2),
    hoehen,
    w,
    h,
  );
}

/** `bruestung` ist ein Anteil der Geschosshöhe. */
export function rastereFenster(
  x0: number,
  x1: number,
  spalten: number,
  zeilen: number,
  y0: number,
  geschoss: number,
  w: number,
  h: number,
  bruestung = 0.25,
): Oeffnung[] {
  // With y0 1, storeys of 4 and the default share, the sills lie at 2, 6, 10 and so on.
  return achsenfenster(feldmitten(x0, x1, spalten), achsen(y0 + bruestung * geschoss, geschoss, zeilen), w, h);
}

export function ohne<T>(liste: readonly T[], ...stellen: number[]): T[] {
  // Filters by position, not by value; a position outside the list has no effect, and the input
  // stays unchanged.
  return liste.filter((_, i) => !stellen.includes(i));
}

export function zeichneGerahmteFenster(
  s: Fabrikstift,
  liste: readonly Oeffnung[],
  glas: string,
  stein: string,
  rand: number,
  form: Oeffnungsform = "recht",
  spalten = 2,
  zeilen = 3,
): string {
  // The surround is a larger filled shape, not a frame with a hole, so the glass must be painted
  // after it.
  return zeichneGewaende(s, liste, stein, rand, form) + zeichneFenster(s, liste, glas, form, spalten, zeilen);
}

export function zeichneGerahmteTore(
  s: Fabrikstift,
  liste: readonly Oeffnung[],
  fuellung: string,
  stein: string,
  rand: number,
  form: Oeffnungsform = "recht",
): string {
  return zeichneGewaende(s, liste, stein, rand, form) + zeichneOeffnungen(s, liste, fuellung, form);
}

/** Eine Rundbogentür, deren Bogen verglast ist. */
export function zeichneOberlichttuer(
  s: Fabrikstift,
  tuer: Oeffnung,
  holz: string,
  stein: string,
  rand: number,
  glas: string,
): string {
  const [x, y, w, h] = tuer;
  // A round opening whose height is half its width consists of the arch alone. For a door 2 wide
  // and 3 high, the glass starts 2 above its foot and is 1 high.
  return (
    zeichneGerahmteTore(s, [tuer], holz, stein, rand, "rund") +
    zeichneFenster(s, [[x, y + h - w / 2, w, w / 2]], glas, "rund", 2, 1)
  );
}

export function zeichneScheiben(
  s: Fabrikstift,
  liste: readonly Oeffnung[],
  glas: string,
  form: Oeffnungsform = "recht",
): string {
  // Gives the panes a thin outline in the glazing bar colour but no inner bars, which suits small
  // windows.
  return zeichneOeffnungen(s, liste, glas, form, FABRIK_SPROSSE, 0.5);
}

/** Flügel, die über die Enden des Baus ragten, entfallen. */
export function zeichneKlapplaeden(s: Fabrikstift, fenster: readonly Oeffnung[], farbe: string): string {
  // Each leaf is 0.42 of the window width and keeps a gap of 0.03 of it: the left one ends at x -
  // 0.03w, the right one starts at x + 1.03w.
  const fluegel = fenster.flatMap(([x, y, w, h]) => oeffnungsgitter([x - 0.45 * w, x + 1.03 * w], [y], 0.42 * w, h));
  // Leaves are tested one by one, so a window near the end can keep a single shutter.
  return zeichneOeffnungen(
    s,
    fluegel.filter(([x, , w]) => x >= 0 && x + w <= s.B),
    farbe,
    "recht",
    null,
  );
}

export function radspeichen(x: number, y: number, innen: number, aussen: number, zahl: number): Linie[] {
  // Spokes run outwards from the inner radius at equal angles starting at 0; 8 spokes stand 45
  // degrees apart, and innen 0 lets them meet in the centre.
  return achsen(0, (2 * Math.PI) / zahl, zahl).map((w) => [...aufKreis(x, y, innen, w), ...aufKreis(x, y, aussen, w)]);
}

export function russfahnen(fenster: readonly Oeffnung[], bis: number): Vieleck[] {
  // Each streak starts at the top of its window with the full width and narrows to 0.6 of it at
  // the height bis.
  return fenster.map(([x, y, w, h]) => trapez(x + w / 2, w, 0.6 * w, y + h, bis));
}

/** `spitzen` sind die Enden der Zeiger, von der Mitte aus. */
export function zeichneFabrikuhr(
  s: Fabrikstift,
  x: number,
  y: number,
  r: number,
  blatt: string,
  spitzen: Vieleck,
  faktor = 0.6,
): string {
  // X and Y return formatted text, hence the conversion, and the radius is scaled to pixels to
  // match. When meldeUhr returns a truthy value, the face is still drawn here but the fixed hands
  // are left out.
  const gemeldet = meldeUhr({ x: Number(s.X(x)), y: Number(s.Y(y)), r: r * s.breite });
  return reihe(
    s.kreis(x, y, r, blatt),
    !gemeldet &&
      zeichneLinien(
        s,
        spitzen.map(([u, v]) => [x, y, x + u, y + v]),
        "#2a2622",
        faktor,
      ),
  );
}
