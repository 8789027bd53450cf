/*
 * Builds SVG fragments for timber walls in house metres, with y counted up from the ground. Each
 * function turns positions into lines or boxes and passes them to the Suedhofstift, which does the
 * scaling and mirroring. The returned strings are joined in painting order, so the surface comes
 * first and its joints on top.
 */
import { giebelfront } from "../../../zeichnen/haus/hof/umrisse.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../../zeichnen/stift/typen.ts";
import { senkrechte, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { SUEDHOF_LINIE } from "./farben.ts";
import type { Suedhofstift } from "./stift.ts";

export function zeichneLagenstriche(
  s: Suedhofstift,
  x1: number,
  x2: number,
  y0: number,
  y1: number,
  abstand: number,
  farbe = SUEDHOF_LINIE,
  faktor = 0.6,
): string {
  // The first line sits one spacing above `y0` and the limit stays 0.3 spacings below `y1`, so no
  // joint crowds the upper edge.
  return s.striche(waagrechte(schritte(y0 + abstand, y1 - 0.3 * abstand, abstand), x1, x2), farbe, faktor);
}

/** Lagen, die über der Traufe dem Giebel folgen. */
export function zeichneGiebellagen(
  s: Suedhofstift,
  xl: number,
  xr: number,
  y0: number,
  traufe: number,
  first: number,
  abstand: number,
  farbe = SUEDHOF_LINIE,
  faktor = 0.6,
): string {
  const lagen = schritte(y0 + abstand, first - 0.8 * abstand, abstand).map((y): Linie => {
    // Zero up to `traufe`, then growing evenly to half the width at `first`. With a width of 6,
    // `traufe` 5 and `first` 7.5, a line at 6.25 is drawn in by 1.5 and runs from 1.5 to 4.5.
    // `first` must lie above `traufe`, because their difference is the divisor.
    const einzug = (Math.max(0, y - traufe) / (first - traufe)) * ((xr - xl) / 2);
    return [xl + einzug, y, xr - einzug, y];
  });
  return s.striche(lagen, farbe, faktor);
}

export function zeichneBrettfugen(
  s: Suedhofstift,
  x1: number,
  x2: number,
  y0: number,
  oben: number | ((x: number) => number),
  abstand: number,
  farbe = SUEDHOF_LINIE,
  faktor = 0.6,
): string {
  const fugen = schritte(x1 + abstand, x2 - 0.3 * abstand, abstand).map(
    (x): Linie => [x, y0, x, typeof oben === "number" ? oben : oben(x)],
  );
  // Where `oben` is a function, a seam may have almost no height or end below `y0`; those are
  // dropped here.
  return s.striche(
    fugen.filter((fuge) => fuge[3] > y0 + 0.05),
    farbe,
    faktor,
  );
}

export function zeichneGiebelfrontwand(
  s: Suedhofstift,
  xl: number,
  xr: number,
  y0: number,
  traufe: number,
  first: number,
  farbe: string,
  umriss = true,
): string {
  return s.eck(giebelfront(xl, xr, y0, traufe, first), farbe, umriss);
}

/** Eine Giebelfront über die ganze Breite, mit Balken- oder Schindellagen bis in die Spitze. */
export function zeichneLagengiebel(
  s: Suedhofstift,
  y0: number,
  traufe: number,
  first: number,
  farbe: string,
  abstand: number,
  fuge: string,
  faktor?: number,
): string {
  return (
    zeichneGiebelfrontwand(s, 0, s.W, y0, traufe, first, farbe) +
    zeichneGiebellagen(s, 0, s.W, y0, traufe, first, abstand, fuge, faktor)
  );
}

/** Die Balkenköpfe einer Ecke. */
export function zeichneVorstoss(
  s: Suedhofstift,
  x: number,
  y0: number,
  y1: number,
  vor: number,
  farbe: string,
  abstand: number,
): string {
  return s.kasten(x, y0, vor, y1 - y0, farbe) + zeichneLagenstriche(s, x, x + vor, y0, y1, abstand, "#00000055");
}

/**
 * The left stack starts at `xl - vor` and the right one at `xr`, so both stand outside the wall.
 */
export function zeichneVorstoesse(
  s: Suedhofstift,
  xl: number,
  xr: number,
  y0: number,
  y1: number,
  vor: number,
  farbe: string,
  abstand: number,
): string {
  return je([xl - vor, xr], (x) => zeichneVorstoss(s, x, y0, y1, vor, farbe, abstand));
}

/** Stäbe von `y0` bis unter den Handlauf, der bei `y1` von `x0` bis `x1` reicht. */
export function zeichneGelaender(
  s: Suedhofstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  staebe: readonly number[],
  farbe: string,
  faktor: number,
  handlauf = 0.08,
): string {
  // The rail comes last and hides the rounded stave ends that reach past `y1`.
  return s.striche(senkrechte(staebe, y0, y1), farbe, faktor) + s.kasten(x0, y1, x1 - x0, handlauf, farbe);
}
