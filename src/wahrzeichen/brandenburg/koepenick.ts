// Schloss Köpenick: eine helle Barockfront mit Mittelrisalit.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import {
  zeichneGaubenreihe,
  zeichneRechteckfenster,
  zeichneRundbogenfenster,
} from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { MARK_DACH, rundportal } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gurte, sockel, streifen } from "./wand.ts";

/**
 * Paints a wide plastered front with roof, dormers and three rows of windows, then lays a central
 * projection over it. The projection spans 21 to 31 around the axis 26, the middle of the front.
 * It must come second, since it covers the cornice and the foot of the roof.
 */
const PUTZ = "#f1ede3";
const WERKSTEIN = "#d7d0c0";

function front(s: Massstift, licht: string): Bildteil {
  // Window columns leave out the projection: five on the left end at 18.2, six on the right begin
  // at 31.6 with a slightly tighter spacing. The dormers keep to 4 to 48, which is the roof
  // without its two hips of 4. The corner stones run only between plinth (0.9) and cornice (14.3).
  return [
    zeichneDachflaeche(s, 0, 52, 15, 7, MARK_DACH, { ueber: 0.4, walmL: 4, walmR: 4 }),
    zeichneGaubenreihe(s, 4, 48, 15.8, 10, MARK_DACH, licht, { w: 1.2, h: 1.3, wange: WERKSTEIN }),
    s.feld(0, 52, 0, 15, PUTZ),
    sockel(s, 0, 52, 0.9, WERKSTEIN),
    gurte(s, -0.2, 52.2, [14.3], 0.7, 0.25, WERKSTEIN),
    gurte(s, 0, 52, [5], 0.35, 0.1, WERKSTEIN),
    [...achsen(2.2, 3.6, 5), ...achsen(31.6, 3.5, 6)].map((x) => [
      zeichneRechteckfenster(s, x, 1.6, 1.6, 3, licht, WERKSTEIN),
      zeichneRechteckfenster(s, x, 6.2, 1.6, 3, licht, WERKSTEIN, { verdachung: "gerade" }),
      zeichneRechteckfenster(s, x, 10.4, 1.6, 2.6, licht, WERKSTEIN),
    ]),
    zeichneEckquaderpaar(s, 0, 52, 0.9, 14.3, WERKSTEIN, { kurz: 0.5, lang: 0.9 }),
  ];
}

function risalit(s: Massstift, licht: string): Bildteil {
  // The strips mirror each other across 26, and the inner pair leaves 25 to 27 free, just enough
  // for the arched window from 25.1 to 26.9. Widening it would run into the strips. The light
  // triangle comes before the plaster one, so its edge shows as a frame.
  return [
    s.feld(21, 31, 0, 15.6, PUTZ),
    schattiere(s, 29, 31, 0, 15.6, "#00000012"),
    streifen(s, [21.4, 24.4, 27, 30], 0.6, 0.9, 14.3, WERKSTEIN),
    rundportal(s, 26, 2.2, 4, 2, WERKSTEIN),
    zeichneRundbogenfenster(s, 25.1, 6.2, 1.8, 4, licht, WERKSTEIN, { schlussstein: true }),
    zeichneRechteckfenster(s, 25.2, 11, 1.6, 2.4, licht, WERKSTEIN),
    s.eck(dreieck(20.6, 31.4, 15.6, 3.8), WERKSTEIN),
    s.eck(dreieck(21.4, 30.6, 15.9, 2.9), PUTZ),
    s.kreis(26, 17, 0.8, WERKSTEIN),
  ];
}

export const zeichneSchlossKoepenick: Zeichnung = (s, licht) => reihe(front(s, licht), risalit(s, licht));
