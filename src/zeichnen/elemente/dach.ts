/*
 * Draws roofs in elevation: the long side as a trapezoid with optional hips, and the gable end as
 * a triangle with a verge band. Both paint from back to front, wall and shadow before the roof,
 * and pass the roof parts through alsDach while wall and shadow stay outside it. Shadows, ridge
 * line and hip shading appear only when fein is above 0.
 */
import { reihe } from "../fahrzeug/formen.ts";
import type { Punkt, Vieleck } from "../stift/typen.ts";
import { dreieck } from "../stift/weg.ts";
import { ecken } from "./aufriss.ts";
import { type Deckart, zeichneDachdeckung } from "./deckung.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";
import { alsDach } from "./schneelast.ts";

export interface Dachart {
  /**
   * How far the roof reaches past the wall on either side.
   */
  ueber?: number;
  /**
   * By how much the ridge is shorter than the eaves on the left; 0 leaves that side upright.
   */
  walmL?: number;
  walmR?: number;
  art?: Deckart;
  deckFarbe?: string;
  schatten?: boolean;
  first?: boolean;
}

/** Ein Dach von der Traufseite: `y` ist die Traufe, `h` die Höhe des Firsts darüber. */
export function zeichneDachflaeche(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  {
    ueber = 0.6,
    walmL = 0,
    walmR = 0,
    art = "biber",
    deckFarbe = "#00000030",
    schatten = true,
    first = true,
  }: Dachart = {},
): string {
  // The lower roof edge hangs 0.3 below the given eaves, so the roof covers the top of the wall.
  const [traufe, oben] = [y - 0.3, y + h];
  const [links, rechts] = [x0 - ueber, x1 + ueber];
  const [firstL, firstR] = [links + walmL, rechts - walmR];
  // Bei einem Zeltdach ist der First kürzer als der Schatten.
  const schattenOben = Math.max(firstL, firstR - 0.97 * walmR);
  // With rechts 10 and walmR 4 the shade spans 9 to 10 at the eaves and 2.12 to 6 at the ridge,
  // unless the ridge starts further right than 2.12.
  const walm = ecken([rechts, traufe], [firstR, oben], [schattenOben, oben], [rechts - 0.25 * walmR, traufe]);
  return reihe(
    s.fein > 0 && schatten && s.feld(x0, x1, y - 1.1, traufe, FARBE.schatten, false),
    alsDach(
      s.eck(ecken([links, traufe], [rechts, traufe], [firstR, oben], [firstL, oben]), farbe),
      zeichneDachdeckung(s, traufe, links, rechts, oben, firstL, firstR, art, { farbe: deckFarbe }),
      s.fein > 0 && first && s.strich(firstL, oben, firstR, oben, "#00000050", 0.18),
      s.fein > 0 && walmR && s.eck(walm, "#0000001c", false),
    ),
  );
}

/** Ein Streifen entlang beider Giebelschrägen, `dicke` hoch; negativ hängt er darunter. */
export function giebelband(x0: number, x1: number, y: number, h: number, ueber: number, dicke: number): Vieleck {
  // Extends the slope into the overhang without a kink: for a width of 10, h 4 and ueber 0.5 the
  // ends drop by 0.4. x0 and x1 must differ.
  const senkung = (ueber * 2 * h) / (x1 - x0);
  const schraegen = dreieck(x0 - ueber, x1 + ueber, y - senkung, h + senkung);
  // The shifted copy runs backwards, so both edges join into one closed band.
  return [...schraegen, ...schraegen.map(([u, v]): Punkt => [u, v + dicke]).reverse()];
}

export function zeichneGiebeldreieck(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  wand: string,
  ortgang: string,
  { ueber = 0.5, band = 0.5, mauer = true } = {},
): string {
  // The shadow band has no overhang and therefore stays on the wall; the verge follows on top of
  // it.
  return reihe(
    mauer && s.eck(dreieck(x0, x1, y, h), wand),
    s.fein > 0 && s.eck(giebelband(x0, x1, y, h, 0, -0.6), FARBE.schatten, false),
    alsDach(s.eck(giebelband(x0, x1, y, h, ueber, band), ortgang)),
  );
}
