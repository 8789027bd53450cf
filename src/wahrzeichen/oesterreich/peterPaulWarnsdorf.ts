// Die Warnsdorfer Pfarrkirche in böhmischem Barock.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { weg } from "../../zeichnen/stift/weg.ts";
import { bogenloch, goldknauf, goldkreuz, gurte, nadel, schattiere, welscheHaube } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#cfcbc0";
const ZIER = "#e3dfd5";
const SOCKEL = "#a9a497";
const DACH = "#9c5a43";
const SCHIEFER = "#454b54";
const SCHATTEN = "#00000014";
/**
 * Axis of the tower, half of its width of 8.4. Openings that take a left edge are set at TURM
 * minus half their width, so a window 1.6 wide starts at 3.4. The wall and its strips use literal
 * numbers and do not follow this value.
 */
const TURM = 4.2;

/**
 * The annex starts at 39 although the nave reaches 40; the shared strip disappears because the
 * nave wall is painted later.
 */
function anbau(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 39, 45.4, 11, 6, DACH, { ueber: 0.3, walmR: 3 }),
    s.feld(39, 45, 0, 11, PUTZ),
    zeichneRundbogenfenster(s, 41.2, 3.4, 1.6, 4.4, licht, ZIER),
    schattiere(s, 43.4, 45, 0, 11, SCHATTEN),
  ];
}

/**
 * The roof turret is centred on 36.1, the middle of its shaft (35.4 plus half of 1.4). Its parts
 * overlap slightly so that no gap shows: the cap ends at 23.6 while the needle begins at 23.4.
 */
function dach(s: Massstift, licht: string): Bildteil {
  const reiter = 36.1;
  return [
    zeichneDachflaeche(s, 8.4, 40, 14, 10, DACH, { ueber: 0.4, walmR: 4 }),
    zeichneGaubenreihe(s, 12.4, 32, 18, 4, DACH, licht, { w: 0.8, h: 0.9, wange: PUTZ }),
    s.kasten(35.4, 19.4, 1.4, 2.4, SCHIEFER),
    s.kasten(35.8, 19.8, 0.6, 1.4, FARBE.loch, false),
    welscheHaube(s, reiter, 21.8, 1.8, 1.8, SCHIEFER, 1.05, 0.2),
    nadel(s, reiter, 0.5, 23.4, 2.2, SCHIEFER),
    goldknauf(s, reiter, 25.5, 0.15, 0.3),
  ];
}

/**
 * Windows start at 11.4, 16.8, 22.2, 27.6 and 33. The pilasters use the same step of 5.4, so they
 * stay in the gaps; changing one step without the other would push them over the glass.
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(8.4, 40, 0, 14, PUTZ),
    s.feld(8.4, 40, 0, 0.9, SOCKEL),
    gurte(s, 8.4, 40, [13.6], 0.4, ZIER, 0.2),
    je(achsen(11.4, 5.4, 5), (x) => zeichneRundbogenfenster(s, x, 3.2, 2.4, 7.6, licht, ZIER, { schlussstein: true })),
    je(achsen(14.8, 5.4, 5), (x) => s.feld(x - 0.45, x + 0.45, 0.9, 13.6, ZIER)),
  ];
}

/**
 * The corner strips come after the shading, which keeps the right one at its full colour.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(0, 8.4, 0, 24, PUTZ),
    schattiere(s, 6, 8.4, 0, 24, SCHATTEN),
    je([0, 7.6], (x) => s.kasten(x, 0, 0.8, 24, ZIER)),
    gurte(s, 0, 8.7, [13, 24], 0.6, ZIER, 0.25),
    zeichnePortal(s, TURM, 0, 2, 3.6, { art: "rund", stufen: 2, stein: ZIER }),
    zeichneRundbogenfenster(s, TURM - 0.8, 6.4, 1.6, 4, licht, ZIER),
    zeichneRundbogenfenster(s, TURM - 0.7, 15, 1.4, 3.4, licht, ZIER),
    uhr(s, TURM, 21.4, 1.1),
  ];
}

/**
 * Starts at 24.6, the upper edge of the cornice that ends the tower shaft, and curves inwards from
 * 6.8 to 4.4 wide, still centred on 4.2.
 */
function glockenstube(s: Massstift): Bildteil {
  return [
    s.pfad(weg`M${[0.8, 24.6]} Q${[1.2, 27]} ${[2, 27.4]} L${[6.4, 27.4]} Q${[7.2, 27]} ${[7.6, 24.6]} Z`, PUTZ),
    s.feld(2, 6.4, 27.4, 32.8, PUTZ),
    schattiere(s, 5.2, 6.4, 27.4, 32.8, SCHATTEN),
    bogenloch(s, TURM - 0.7, 28.2, 1.4, 3.6),
    gurte(s, 2, 6.4, [32.8], 0.5, ZIER, 0.2),
  ];
}

/**
 * Heights are absolute and build on one another: the lower cap runs from 33.3 to 37.9, the lantern
 * from 37.6 to 40.2, and the upper cap starts there. Making one part taller means raising
 * everything above it.
 */
function turmhaube(s: Massstift): Bildteil {
  return [
    welscheHaube(s, TURM, 33.3, 4.8, 4.6, SCHIEFER, 1.06, 0.28),
    s.kasten(TURM - 0.8, 37.6, 1.6, 2.6, SCHIEFER),
    s.kasten(TURM - 0.35, 38, 0.7, 1.7, FARBE.loch, false),
    welscheHaube(s, TURM, 40.2, 2.2, 2.4, SCHIEFER, 1.06, 0.2),
    nadel(s, TURM, 0.7, 42.3, 4.4, SCHIEFER),
    goldknauf(s, TURM, 46.5, 0.25, 0.3),
    goldkreuz(s, TURM, 47.1, 1.3),
  ];
}

/**
 * Painting order is depth: annex and roofs lie behind the nave wall, and the tower comes after
 * them.
 */
export const zeichnePeterPaulWarnsdorf: Zeichnung = (s, licht) =>
  reihe(anbau(s, licht), dach(s, licht), langhaus(s, licht), turm(s, licht), glockenstube(s), turmhaube(s));
