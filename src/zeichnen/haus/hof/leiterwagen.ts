/*
 * Builds a cart in side view as one SVG string, standing on height 0. The strokes are given
 * relative to `x` and shifted by `holz`; the parts are joined last, so the wheels cover the frame.
 */
import { feldgrenzen, je } from "../../stift/teilung.ts";
import type { Linie, Zeichenstift } from "../../stift/typen.ts";
import { andreaskreuz } from "../../stift/weg.ts";

function zeichneRad(stift: Zeichenstift, x: number, r: number, farbe: string): string {
  const speichen: Linie[] = [
    [x - r, r, x + r, r],
    [x, 0, x, 2 * r],
    ...andreaskreuz(x - 0.7 * r, x + 0.7 * r, 0.3 * r, 1.7 * r),
  ];
  return (
    stift.kreis(x, r, r, "none") +
    stift.kreis(x, r, 0.93 * r, "none") +
    je(speichen, (speiche) => stift.strich(...speiche, farbe, 0.8)) +
    stift.kreis(x, r, 0.16 * r, "#3a332c", false)
  );
}

/** Gut vier Meter lang, die Deichsel nach links. */
export function zeichneLeiterwagen(stift: Zeichenstift, x: number, holzfarbe: string): string {
  const holz = (x1: number, y1: number, x2: number, y2: number, staerke: number) =>
    stift.strich(x + x1, y1, x + x2, y2, holzfarbe, staerke);
  // `t` runs from 0 to 1 along the ladder. The top rail is longer than the bottom one, so rungs
  // lean outwards: at 0 from -0.1 to -0.3, at 0.5 upright at 1.9.
  const sprosse = (t: number, staerke: number) => holz(4 * t - 0.1, 1, 4.4 * t - 0.3, 1.75, staerke);
  // The two end rungs are cut off here because `rungen` draws them thicker.
  const leiter =
    holz(-0.1, 1, 3.9, 1, 2) +
    holz(-0.3, 1.75, 4.1, 1.75, 2) +
    je(feldgrenzen(0, 1, 14).slice(1, -1), (t) => sprosse(t, 0.9));
  const rungen = je([0.3, 3.5], (bei) => holz(bei, 0.72, bei, 1, 1.4)) + je([0, 1], (t) => sprosse(t, 1.6));
  const raeder = zeichneRad(stift, x + 0.55, 0.42, holzfarbe) + zeichneRad(stift, x + 3.15, 0.55, holzfarbe);
  return holz(0.1, 0.72, 3.8, 0.72, 2.6) + leiter + rungen + raeder + holz(0.55, 0.45, -0.9, 0.08, 1.8);
}
