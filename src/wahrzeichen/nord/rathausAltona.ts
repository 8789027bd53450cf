// Das weiße Altonaer Rathaus mit dem Reiterstandbild davor.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, weg } from "../../zeichnen/stift/weg.ts";
import { glattesFenster, gurte, schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a white town hall front, 70 units wide, with an equestrian statue before it. The parts
 * overlap on purpose and are listed back to front: the attic storey, the long front, the portico,
 * its pediment and then the statue. Both the attic and the front leave their windows out of the
 * middle, where the portico later covers the wall. Colours are shared constants, while licht
 * reaches just the parts with windows.
 */
const WEISS = "#ece9e1";
const ZIER = "#d6d1c4";
const GRAU = "#aaa597";
const BRONZE = "#5f8a72";
const POSTAMENT = "#9a6b55";

/**
 * The two window groups mirror each other about x = 35: the left one runs from 8 to 25.3, the
 * right one from 44.7 to 62. The gap between them belongs to the portico.
 */
function attika(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(6, 64, 19, 23.4, WEISS),
    s.feld(6, 64, 23.4, 24, ZIER),
    je([...achsen(8, 3.2, 6), ...achsen(44.7, 3.2, 6)], (x) =>
      zeichneRundbogenfenster(s, x, 20, 1.3, 2.4, licht, ZIER, { sprossen: false }),
    ),
  ];
}

/**
 * The corner bays at 0 and 62 are tinted after the windows, so the translucent white lies over
 * panes and wall alike. The top windows are 1.2 wide instead of 1.4 and shift by 0.1 to stay on
 * the axis of those below.
 */
function front(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(0, 70, 0, 19, WEISS),
    s.feld(0, 70, 0, 1.2, GRAU),
    s.fein > 0 && zeichneQuaderfugen(s, 0, 70, 1.2, 6.4, { lage: 0.9, stoss: 60, farbe: "#00000018", dicke: 0.06 }),
    gurte(s, 0, 70, [6.4, 12.8], 0.4, ZIER, 0.15),
    gurte(s, -0.2, 70.2, [18.2], 0.8, ZIER, 0.35),
    [...achsen(1.6, 3.2, 8), ...achsen(44.6, 3.2, 8)].map((x) => [
      zeichneRundbogenfenster(s, x, 1.8, 1.4, 3.2, licht, ZIER),
      zeichneRechteckfenster(s, x, 8, 1.4, 3.4, licht, ZIER),
      glattesFenster(s, x + 0.1, 14, 1.2, 3, licht, ZIER),
    ]),
    [0, 62].map((x) => [s.kasten(x, 0, 8, 19, "#ffffff10", false), s.kasten(x, 18.2, 8, 0.8, ZIER)]),
  ];
}

/**
 * Columns and windows share a step of 3.2, with the columns on the gaps. The window from 27.6 to
 * 29.2 is followed by a shaft from 29.45 to 30.55, then by the next window at 30.8. Moving one row
 * without the other makes them collide.
 */
function portikus(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(26, 43.6, 0, 20, WEISS),
    s.feld(26, 43.6, 0, 1.2, GRAU),
    je(achsen(27.6, 3.2, 5), (x) => zeichneRundbogenfenster(s, x, 7.6, 1.6, 5.2, licht, ZIER)),
    s.bogen(33.3, 0, 3.4, 5.4, ZIER, true),
    s.bogen(33.7, 0, 2.6, 5, FARBE.tuer, true),
    achsen(26.8, 3.2, 6).map((x) => [
      s.kasten(x - 0.55, 6.4, 1.1, 12.4, ZIER),
      schattiere(s, x - 0.15, x + 0.15, 6.4, 18.8, "#00000014"),
      s.kasten(x - 0.8, 18.4, 1.6, 0.7, ZIER),
    ]),
  ];
}

/**
 * The white triangle lies inside the larger one and leaves a moulded rim. Each pair in figuren is
 * a left edge and a body height, not a corner point; the head sits at 21.2 + h, just above the
 * body. The tallest figure, h = 3.4, ends at 24.92, under the inner apex at 25.4.
 */
function giebel(s: Massstift): Bildteil {
  const figuren = ecken([30.45, 1.2], [32.45, 2.3], [34.45, 3.4], [36.45, 2.4], [38.45, 1.1]);
  return [
    s.feld(25.7, 43.9, 19, 20.2, ZIER),
    s.eck(dreieck(25.4, 44.2, 20.2, 6.2), ZIER),
    s.eck(dreieck(26.8, 42.8, 20.6, 4.8), WEISS),
    s.fein > 0 && je(figuren, ([x, h]) => s.kasten(x, 20.8, 0.7, h, GRAU) + s.kreis(x + 0.35, 21.2 + h, 0.32, GRAU)),
    s.kasten(34.4, 26.2, 0.8, 1.4, ZIER),
  ];
}

/**
 * The horse's legs start at 4.2, the top of the plinth, and reach 5.8, which is 0.2 into the body.
 * Neck and tail also begin inside the body, and neck and head share the point 10.6, 7.9, so no
 * gaps show between the pieces.
 */
function reiterstandbild(s: Massstift): Bildteil {
  const hals = ecken([9.9, 6.5], [10.6, 7.9], [11, 7.7], [10.4, 6.2]);
  const kopf = ecken([10.6, 7.9], [11.4, 7.5], [11.4, 7.2], [10.8, 7.4]);
  const schweif = ecken([7.5, 6.4], [7, 5.2], [7.2, 5.1], [7.7, 6]);
  const sockel = [
    s.feld(7, 11, 0, 3.8, POSTAMENT),
    s.feld(6.7, 11.3, 3.8, 4.2, POSTAMENT),
    s.feld(6.4, 11.6, 0, 0.6, POSTAMENT),
  ];
  const pferd = [
    s.pfad(weg`M${[7.5, 5.6]} Q${[7.4, 6.7]} ${[8.4, 6.8]} L${[9.9, 6.8]} Q${[10.5, 6.7]} ${[10.4, 5.6]} Z`, BRONZE),
    je([7.7, 8.2, 9.7, 10.1], (x) => s.kasten(x - 0.12, 4.2, 0.24, 1.6, BRONZE)),
    je([hals, kopf, schweif], (teil) => s.eck(teil, BRONZE)),
  ];
  const reiter = [
    s.kasten(8.65, 6.7, 0.7, 1.6, BRONZE),
    s.kreis(9, 8.6, 0.32, BRONZE),
    s.kasten(8.9, 5.6, 0.2, 1.3, BRONZE),
  ];
  return [sockel, pferd, reiter];
}

export const zeichneRathausAltona: Zeichnung = (s, licht) =>
  reihe(attika(s, licht), front(s, licht), portikus(s, licht), giebel(s), reiterstandbild(s));
