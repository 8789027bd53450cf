// St. Peter und Paul in Reichenbach im Vogtland, ein barocker Emporensaal.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import {
  zeichneGaubenreihe,
  zeichneRechteckfenster,
  zeichneRundbogenfenster,
} from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { bogenloch, goldknauf, goldkreuz, gurte, nadel, schattiere, welscheHaube } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#efe6cc";
const ZIER = "#d9cba9";
const DACH = "#a95436";
const SCHIEFER = "#3f454e";
/**
 * Middle of the tower walls at 0 and 7.6, shared by the windows, clock and hood so that they stay
 * on one axis.
 */
const TURM = 3.8;

function saal(s: Massstift, licht: string): Bildteil {
  // The walls come after the roof and hide its lower edge. Each window axis carries two windows of
  // different width: 2.2 from x and 1.4 from x + 0.4 both have their middle at x + 1.1. The
  // pilasters repeat with the same 5.2 step and therefore stay between the windows.
  return [
    zeichneDachflaeche(s, 7.6, 44, 13, 12, DACH, { ueber: 0.4, walmR: 4 }),
    zeichneGaubenreihe(s, 11.6, 38, 17.4, 4, DACH, licht, { w: 0.9, h: 1, wange: PUTZ }),
    s.feld(7.6, 44, 0, 13, PUTZ),
    s.feld(7.6, 44, 0, 0.8, ZIER),
    gurte(s, 7.6, 44, [12.6], 0.4, ZIER, 0.2),
    achsen(11.4, 5.2, 6).map((x) => [
      zeichneRundbogenfenster(s, x, 6.4, 2.2, 4.8, licht, ZIER),
      zeichneRechteckfenster(s, x + 0.4, 2, 1.4, 2.2, licht, ZIER),
    ]),
    je(achsen(14.8, 5.2, 6), (x) => s.feld(x - 0.4, x + 0.4, 0.8, 12.6, ZIER)),
    schattiere(s, 40.6, 44, 0, 13, "#00000012"),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  // The corner strips follow the shading, so the right one keeps its full brightness. The top
  // cornice ends at 24 + 0.6 = 24.6, the foot of the hood.
  return [
    s.feld(0, 7.6, 0, 24, PUTZ),
    schattiere(s, 5.4, 7.6, 0, 24, "#00000014"),
    je([0, 7], (x) => s.kasten(x, 0, 0.6, 24, ZIER)),
    gurte(s, 0, 7.7, [8, 16], 0.4, ZIER, 0.15),
    zeichneRundbogenfenster(s, TURM - 0.6, 3, 1.2, 2.6, licht, ZIER),
    zeichneRundbogenfenster(s, TURM - 0.6, 10.6, 1.2, 2.8, licht, ZIER),
    zeichneRundbogenfenster(s, TURM - 0.7, 17.4, 1.4, 3, licht, ZIER),
    uhr(s, TURM, 22, 1),
    gurte(s, 0, 7.9, [24], 0.6, ZIER, 0.25),
  ];
}

function turmhaube(s: Massstift): Bildteil {
  // The lower dome ends at 24.6 + 6 = 30.6 and the lantern already starts at 30, so it covers the
  // tip. Its two openings leave a post of 0.3 between 3.65 and 3.95, centred on the axis. The
  // cornice closes at 33.7, where the small dome begins.
  return [
    welscheHaube(s, TURM, 24.6, 7.8, 6, SCHIEFER, 1.04, 0.3),
    s.kasten(TURM - 1.1, 30, 2.2, 3.4, SCHIEFER),
    je([2.95, 3.95], (x) => bogenloch(s, x, 30.4, 0.7, 2.4)),
    gurte(s, 2.4, 5.2, [33.4], 0.3, SCHIEFER, 0.1),
    welscheHaube(s, TURM, 33.7, 2.4, 2.4, SCHIEFER, 1.05, 0.2),
    nadel(s, TURM, 0.7, 35.8, 4.2, SCHIEFER),
    goldknauf(s, TURM, 39.8, 0.25, 0.3),
    goldkreuz(s, TURM, 40.4, 1.2),
  ];
}

/**
 * The hall comes first so that the tower covers any roof overhang to the left of 7.6.
 */
export const zeichnePeterPaulReichenbach: Zeichnung = (s, licht) => reihe(saal(s, licht), turm(s, licht), turmhaube(s));
