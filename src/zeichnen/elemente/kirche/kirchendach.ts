/*
 * Draws church roofs, gables and the bell wall astride a gable, in metres. Tile rows are cut to
 * the same sloping edges as the roof face they lie on. `giebelHoeheBei` gives the height of the
 * roof skin, from which the bell wall takes its feet. Shadows come before the roof or verge, which
 * is painted over them.
 */
import { reihe } from "../../fahrzeug/formen.ts";
import { schritte } from "../../stift/teilung.ts";
import type { Punkt } from "../../stift/typen.ts";
import { dreieck, waagrechte, weg } from "../../stift/weg.ts";
import { ecken } from "../aufriss.ts";
import { giebelband } from "../dach.ts";
import { trapezspanne } from "../deckung.ts";
import { strichweg } from "../massstab.ts";
import { KIRCHE_SCHATTEN } from "./kirchenfarben.ts";
import { type Kirchenstift, zeichneLinienpfad } from "./kirchenstift.ts";

export function zeichneZiegelreihen(
  s: Kirchenstift,
  y0: number,
  l0: number,
  r0: number,
  y1: number,
  l1: number,
  r1: number,
  abstand: number,
  farbe = "#00000030",
  dickeM = 0.07,
): string {
  const spanne = trapezspanne(y0, l0, r0, y1, l1, r1);
  const lagen = schritte(y0 + abstand, y1 - 0.4 * abstand, abstand).flatMap((y) => {
    const [links, rechts] = spanne(y);
    // Rows stop short of each roof edge by 4 % of their width, capped at 0.12 from 3 m on; rows of
    // 0.3 or less are dropped.
    const saum = Math.min(0.12, 0.04 * (rechts - links));
    return rechts - links > 0.3 ? waagrechte([y], links + saum, rechts - saum) : [];
  });
  // With no rows, a lone move command keeps the path data valid and paints nothing.
  return zeichneLinienpfad(s, lagen.length ? strichweg(lagen) : weg`M${[l0, y0]}`, farbe, dickeM);
}

export function zeichneKirchendach(
  s: Kirchenstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  { ueber = 0.6, walmL = 0, walmR = 0, reihe: abstand = 0.9, schatten = true } = {},
): string {
  // The eaves lie 0.35 below `y`, where the shadow strip ends.
  const [traufe, links, rechts] = [y - 0.35, x0 - ueber, x1 + ueber];
  return reihe(
    schatten && s.kasten(x0, y - 1, x1 - x0, 0.65, KIRCHE_SCHATTEN, false),
    s.eck(ecken([links, traufe], [rechts, traufe], [rechts - walmR, y + h], [links + walmL, y + h]), farbe),
    abstand && zeichneZiegelreihen(s, traufe, links, rechts, y + h, links + walmL, rechts - walmR, abstand),
  );
}

export function zeichneKirchengiebel(
  s: Kirchenstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  wand: string,
  ortgang: string,
  { ueber = 0.5, band = 0.45, mauer = true } = {},
): string {
  return reihe(
    mauer && s.eck(dreieck(x0, x1, y, h), wand),
    s.eck(giebelband(x0, x1, y, h, 0, -0.55), KIRCHE_SCHATTEN, false),
    s.eck(giebelband(x0, x1, y, h, ueber, band), ortgang),
  );
}

/** Die Höhe der Dachhaut über `x`. */
export function giebelHoeheBei(
  x0: number,
  x1: number,
  traufe: number,
  dachH: number,
  dicke: number,
  x: number,
): number {
  // Falls in a straight line from the ridge: with a span of 0 to 10, `traufe` 8, `dachH` 6 and
  // `dicke` 0.5 it gives 14.5 at 5, 11.5 at 2.5 and 8.5 at 0. The span must not be zero.
  return traufe + dachH + dicke - (dachH * Math.abs(2 * x - x0 - x1)) / (x1 - x0);
}

/** Eine Glockenwand, die mit der Achse `x` rittlings auf dem Giebel steht. */
export function zeichneGlockengiebel(
  s: Kirchenstift,
  x0: number,
  x1: number,
  traufe: number,
  dachH: number,
  dicke: number,
  x: number,
  w: number,
  oben: number,
  farbe: string,
): string {
  // The feet sink half the roof thickness into the skin. The outline's last point uses the ridge
  // height, so `x` must be the middle of the gable.
  const aufDach = (u: number): Punkt => [u, giebelHoeheBei(x0, x1, traufe, dachH, dicke, u) - dicke / 2];
  const [links, rechts] = [x - w / 2, x + w / 2];
  return s.eck(
    ecken(aufDach(links), [links, oben], [rechts, oben], aufDach(rechts), [x, traufe + dachH + dicke / 2]),
    farbe,
  );
}
