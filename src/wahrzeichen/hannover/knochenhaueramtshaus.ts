// Das Haus der Hildesheimer Fleischer: Jedes Geschoss kragt über das untere vor.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { giebelband } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { zeichneGiebelfeld } from "./backsteingotik.ts";

/**
 * Axis of the whole house, halfway between the ground floor edges 1.5 and 13.9. Most parts are
 * measured from it, but the ground floor windows and the gable band carry fixed x values that must
 * move along with it.
 */
const MITTE = 7.7;
const HOLZ = "#4b3426";
const GEFACH = "#e3d6bb";
const BRUESTUNG = "#9c3b2b";
const OCKER = "#c99a4a";

/**
 * Takes window centres and shifts each by half the width, because the window function wants the
 * left edge. Glazing bars appear only at detail level 2.
 */
const scheiben = (s: Massstift, mitten: readonly number[], y: number, w: number, h: number, licht: string) =>
  je(mitten, (x) =>
    zeichneRechteckfenster(s, x - w / 2, y, w, h, licht, null, { bank: false, sprossen: s.fein === 2 }),
  );

/**
 * The window centres mirror each other about the axis: 2.8 and 12.6 as well as 4.5 and 10.9 add up
 * to 15.4. The dark arch behind the door is 0.3 wider on each side and remains visible as a
 * reveal.
 */
function erdgeschoss(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(1.5, 13.9, 0, 4.6, "#5e4231"),
    s.feld(1.5, 13.9, 0, 0.5, "#8a7d68"),
    s.bogen(MITTE - 2, 0, 4, 3.9, FARBE.schattenTief),
    s.bogen(MITTE - 1.7, 0, 3.4, 3.5, FARBE.tuer, true),
    scheiben(s, [2.8, 4.5, 10.9, 12.6], 1.7, 1.1, 1.5, licht),
  ];
}

/**
 * One overhanging storey, whose width w is centred on the axis. Fractions of h place its contents:
 * the parapet fills the lowest 0.36, the windows run from 0.42 to 0.90.
 */
function vorkragung(s: Massstift, y: number, h: number, w: number, licht: string): Bildteil {
  const [x0, x1] = [MITTE - w / 2, MITTE + w / 2];
  // Rounding keeps the fields near 1.1 and 1.6 wide while they still fill the width exactly. A
  // width of 12.8 gives 12 braces and 8 windows, 14 gives 13 and 9.
  const [streben, fenster] = [Math.round(w / 1.1), Math.round(w / 1.6)];
  // A slanting line from the lower left to the upper right of one field. It keeps 0.1 away from
  // the field edges and ends at 0.33 of h, inside the parapet.
  const strebe = (x: number): Linie => [x + 0.1, y + 0.1, x + w / streben - 0.1, y + 0.33 * h];
  // The beam reaches from y - 0.2 to y + 0.12 and so covers the seam to the storey below. Braces
  // and posts drop out at detail level 0; the posts stand on the field boundaries and therefore
  // miss the windows.
  return [
    s.feld(x0, x1, y, y + h, GEFACH),
    s.feld(x0, x1, y, y + 0.36 * h, BRUESTUNG),
    s.fein > 0 && s.striche(achsen(x0, w / streben, streben).map(strebe), OCKER, 0.16),
    scheiben(s, feldmitten(x0, x1, fenster), y + 0.42 * h, 1, 0.48 * h, licht),
    s.kasten(x0 - 0.1, y - 0.2, w + 0.2, 0.32, HOLZ),
    s.fein > 0 && s.striche(senkrechte(feldgrenzen(x0, x1, fenster), y, y + h), HOLZ, 0.2),
    s.feld(x1 - 1.6, x1, y, y + h, "#00000018", false),
  ];
}

/**
 * Width of the gable at height y, tapering evenly from 14.4 at 12.4 to 0 at 26; at 19.2 it is 7.2.
 * Above 26 the result would be negative.
 */
const giebelbreite = (y: number) => (14.4 * (26 - y)) / 13.6;

/**
 * One slice of the gable as a trapezium. The surfaces are 0.4 wider than the bare gable width, and
 * both slanting sides follow from the same formula, so stacked slices continue one line.
 */
function giebelgeschoss(s: Massstift, y: number, h: number, licht: string): Bildteil {
  const breite = (bei: number) => giebelbreite(bei) + 0.4;
  const oben = giebelbreite(y + h);
  // Windows and posts are laid out by the narrower upper edge, so they stay inside the slope. For
  // y 12.4 and h 2.4 that edge is about 11.86, giving 7 windows; the count does not drop below 2.
  const [x0, x1, zahl] = [MITTE - oben / 2, MITTE + oben / 2, Math.max(2, Math.floor(oben / 1.6))];
  return [
    s.eck(trapez(MITTE, breite(y), breite(y + h), y, y + h), GEFACH),
    s.eck(trapez(MITTE, breite(y), breite(y + 0.38 * h), y, y + 0.38 * h), BRUESTUNG),
    s.kasten(MITTE - breite(y) / 2, y - 0.15, breite(y), 0.3, HOLZ),
    scheiben(s, feldmitten(x0, x1, zahl), y + 0.45 * h, 0.8, 0.45 * h, licht),
    s.fein > 0 && s.striche(senkrechte(feldgrenzen(x0, x1, zahl), y, y + h), HOLZ, 0.2),
  ];
}

/**
 * The tip starts at 19.2 with a half width of 3.8, which is the 7.2 of giebelbreite plus the same
 * 0.4. The wooden band spans the entire gable from 12.4 to 26, so it must follow the three gable
 * storeys whose edges it covers.
 */
function giebelspitze(s: Massstift, licht: string): Bildteil {
  return [
    zeichneGiebelfeld(s, MITTE - 3.8, MITTE + 3.8, 19.2, 6.8, FARBE.schiefer),
    s.fein > 0 && s.eck(ecken([MITTE, 19.2], [MITTE + 3.8, 19.2], [MITTE, 26]), "#00000018", false),
    s.kasten(MITTE - 0.7, 21, 1.4, 1.2, licht),
    s.kasten(MITTE - 0.4, 23.4, 0.8, 0.8, licht),
    alsDach(s.eck(giebelband(0.2, 15.2, 12.4, 13.6, 0, 0.5), HOLZ)),
    s.strich(MITTE, 26.2, MITTE, 27.4, FARBE.eisen, 0.1),
    s.kreis(MITTE, 26.9, 0.2, FARBE.gold),
  ];
}

/**
 * The storeys go in from bottom to top, so that each beam overlies the storey beneath it. The
 * heights must join: 4.6, 7.2 and 9.8 lead to 12.4, then 14.8, 17.1 and 19.2, where the tip
 * begins.
 */
export const zeichneKnochenhaueramtshaus: Zeichnung = (s, licht) =>
  reihe(
    erdgeschoss(s, licht),
    [12.8, 13.4, 14].map((w, i) => vorkragung(s, 4.6 + 2.6 * i, 2.6, w, licht)),
    giebelgeschoss(s, 12.4, 2.4, licht),
    giebelgeschoss(s, 14.8, 2.3, licht),
    giebelgeschoss(s, 17.1, 2.1, licht),
    giebelspitze(s, licht),
  );
