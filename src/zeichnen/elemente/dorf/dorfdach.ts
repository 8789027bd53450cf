// Alle Maße sind Anteile der Gebäudebreite.

import { reihe } from "../../fahrzeug/formen.ts";
import { je, schritte } from "../../stift/teilung.ts";
import type { Einheitsstift } from "../../stift/typen.ts";
import { ortsHash } from "../../stift/umriss.ts";
import { ecken } from "../aufriss.ts";
import { trapezspanne } from "../deckung.ts";
import { DORF_SCHATTEN } from "./dorffarben.ts";

export function zeichneDachlagen(
  s: Einheitsstift,
  l0: number,
  r0: number,
  y0: number,
  l1: number,
  r1: number,
  y1: number,
  abstand: number,
  farbe = "#00000026",
  gewicht = 0.6,
): string {
  const spanne = trapezspanne(y0, l0, r0, y1, l1, r1);
  // Starts one spacing above the lower edge and ends before the ridge, so no line falls on the
  // outline.
  return je(schritte(y0 + abstand, y1 - 0.3 * abstand, abstand), (y) => {
    const [links, rechts] = spanne(y);
    // Both ends are drawn in by 0.006, so a course of 0.02 or less is left out before its line
    // shrinks to nothing or runs backwards.
    return rechts - links > 0.02 ? s.strich(links + 0.006, y, rechts - 0.006, y, farbe, gewicht) : "";
  });
}

export function zeichneDorfdach(
  s: Einheitsstift,
  x0: number,
  x1: number,
  traufe: number,
  first: number,
  ueber: number,
  dicke: number,
  farbe: string,
  walm = 0,
  abstand = 0,
): string {
  const [links, rechts, unten] = [x0 - ueber, x1 + ueber, traufe - dicke];
  // The roof itself covers the upper part of the shadow as far as dicke; what shows below is a
  // tenth of the roof height.
  const schattenH = dicke + 0.1 * (first - traufe);
  // The lines receive the corners of the drawn roof, overhang and hips included, so they end at
  // its slanting edges. With abstand 0 there are none.
  return reihe(
    s.kasten(x0, traufe - schattenH, x1 - x0, schattenH, DORF_SCHATTEN, false),
    s.eck(ecken([links, unten], [rechts, unten], [rechts - walm, first], [links + walm, first]), farbe),
    abstand && zeichneDachlagen(s, links, rechts, unten, links + walm, rechts - walm, first, abstand),
  );
}

export function zeichneHohlziegelreihen(
  s: Einheitsstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  walm: number,
  abstand: number,
  farbe = "#00000030",
): string {
  const h = y1 - y0;
  return je(schritte(x0 + 0.6 * abstand, x1 - 0.4 * abstand, abstand), (x) => {
    // Share of the roof height available at x under a hip: with x0 0, x1 1 and walm 0.25, x 0.1
    // gives 0.4, so the line ends at 0.37 of the height. Without a hip it is 1.
    const anteil = walm > 0 ? Math.min(1, (x - x0) / walm, (x1 - x) / walm) : 1;
    // The lower limit of 0.05 lies just above the start at 0.04, so the line keeps pointing
    // upwards at the outermost edge.
    return s.strich(x, y0 + 0.04 * h, x, y0 + Math.max(0.05, anteil - 0.03) * h, farbe, 0.8);
  });
}

/** Höhe und Breite schwanken ein wenig mit dem Ort. */
export function zeichneDorfkamin(
  s: Einheitsstift,
  x: number,
  fuss: number,
  oben: number,
  breite: number,
  farbe = "#9a8c7c",
): string {
  const h = (oben - fuss) * (0.85 + 0.15 * ortsHash(x, fuss));
  // Asks the hash at other coordinates than for the height, so the width does not simply follow
  // it; the same place gives the same chimney again.
  const w = breite * (0.9 + 0.2 * ortsHash((x * 269.5) / 127.1, (fuss * 183.3) / 311.7));
  // The middle comes from the nominal width, so a varied shaft stays centred, and its cap juts out
  // by 0.15 of w on each side.
  const mitte = x + breite / 2;
  return (
    s.kasten(mitte - w / 2, fuss, w, h, farbe) + s.kasten(mitte - 0.65 * w, fuss + h, 1.3 * w, 0.25 * w, "#6f655a")
  );
}
