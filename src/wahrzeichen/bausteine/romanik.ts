// Was die romanischen Kirchen am Rhein gemeinsam haben.

import { achsen, aufKreis } from "../../zeichnen/elemente/aufriss.ts";
import { type Dachart, zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";

export const RHEINSCHIEFER = "#585e66";

export function schieferdach(
  s: Massstift,
  x0: number,
  x1: number,
  traufe: number,
  h: number,
  art: Dachart = {},
): string {
  // The given art comes last and may replace both the overhang and the slate covering; the colour
  // stays RHEINSCHIEFER.
  return zeichneDachflaeche(s, x0, x1, traufe, h, RHEINSCHIEFER, { ueber: 0.3, art: "schiefer", ...art });
}

/** Dunkle Bogenöffnungen an den linken `kanten`. */
export function schallboegen(s: Massstift, kanten: readonly number[], y: number, w: number, h: number): string {
  return je(kanten, (x) => s.bogen(x, y, w, h, FARBE.loch, s.fein > 0));
}

/**
 * The arches have a fixed width of 0.8 from their left edges, so edges closer together than that
 * overlap. At fein 0 the gallery is left out.
 */
export function zwerggalerie(s: Massstift, kanten: readonly number[], y: number, h: number): string {
  return s.fein > 0 ? je(kanten, (x) => s.bogen(x, y, 0.8, h, FARBE.loch)) : "";
}

export function okulus(
  s: Massstift,
  x: number,
  y: number,
  aussen: number,
  innen: number,
  stein: string,
  glas: string = FARBE.loch,
): string {
  // The glass lies on top of the stone disc, and the visible ring is aussen - innen wide; innen
  // has to be the smaller radius or the ring vanishes.
  return s.kreis(x, y, aussen, stein) + s.kreis(x, y, innen, glas, false);
}

interface Treppenturmart {
  helmH: number;
  dach: string;
  /** Die Farbe der Ringe. */
  hell: string;
  /**
   * Heights in the drawing, not measured from the tower's foot y0; the y of each window is meant
   * the same way.
   */
  ringe: readonly number[];
  fenster: readonly (readonly [y: number, h: number])[];
}

export function zeichneTreppenturm(
  s: Massstift,
  x: number,
  w: number,
  y0: number,
  y1: number,
  stein: string,
  { helmH, dach, hell, ringe, fenster }: Treppenturmart,
): Bildteil {
  // For x = 10 and w = 3 the shaft runs from 8.5 to 11.5, with the shadow starting at 10.36 and
  // the light strip ending at 8.92. Rings stick out 0.15 and the roof 0.3 on both sides.
  const [links, rechts] = [x - w / 2, x + w / 2];
  return [
    s.feld(links, rechts, y0, y1, stein),
    s.feld(x + 0.12 * w, rechts, y0, y1, "#00000022", false),
    s.fein > 0 && s.feld(links, links + 0.14 * w, y0, y1, "#ffffff14", false),
    je(ringe, (y) => s.feld(links - 0.15, rechts + 0.15, y, y + 0.45, hell)),
    je(fenster, ([y, h]) => schallboegen(s, [x - 0.45], y, 0.9, h)),
    zeichneTurmhelm(s, links - 0.3, rechts + 0.3, y1, helmH, dach, { acht: false }),
  ];
}

export function zeichneFaecherfenster(
  s: Massstift,
  x: number,
  y: number,
  r: number,
  glas: string,
  stein: string,
): string {
  // Five spokes at 30, 60, 90, 120 and 150 degrees divide the half circle into six equal sectors.
  // They run from the centre (x, y) to the rim and are drawn only at fein 2, on top of the glass.
  const speichen = achsen(Math.PI / 6, Math.PI / 6, 5).map((winkel): Linie => [x, y, ...aufKreis(x, y, r, winkel)]);
  return reihe(
    s.bogen(x - r - 0.25, y - 0.15, 2 * r + 0.5, r + 0.4, stein, true),
    s.bogen(x - r, y, 2 * r, r, glas, s.fein > 0),
    s.fein === 2 && s.striche(speichen, stein, 0.12),
  );
}
