// Das Rathaus Lichtenberg: Backstein mit grünen Glasurbändern und einem Schaugiebel in der Mitte.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import {
  baender,
  MARK_KUPFER,
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneStaffelgiebel,
} from "../bausteine/backstein.ts";
import { zeichneZiegelverband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { dachreiter, fialen, knauf } from "./bekroenung.ts";
import { gurte, masswerk, sockel, spitzfenster } from "./wand.ts";

/**
 * Draws a brick town hall in three layers: the long front with corner gables, the lighter middle
 * section with its large gable, and a ridge turret above it. Middle section and turret share the
 * axis 23, half of the total width of 46. Each layer overlaps the one before, so their order in
 * the export matters.
 */
const GLASUR = "#4d7d63";
const STEIN = "#e3d6b6";
/**
 * Left edges of the windows, four per side, keeping clear of the middle section from 16 to 30. All
 * three storeys use this list, which keeps the windows above one another.
 */
const FENSTERACHSEN = [...achsen(1.6, 3.3, 4), ...achsen(31.3, 3.3, 4)];

function front(s: Massstift, licht: string): Bildteil {
  // Storeys fit between the glazed bands: windows end at 4.8 below the band at 5.6, and those from
  // 6.8 end at 10.2 below the one at 11.2. The corner blocks reach from 16.5 to 17.5 and hide the
  // foot of the roof under the small gables.
  return [
    zeichneDachflaeche(s, 0, 46, 17, 8, MARK_SCHIEFER, { ueber: 0.3, art: "schiefer", walmL: 4, walmR: 4 }),
    s.feld(0, 46, 0, 17, MARK_ZIEGEL),
    zeichneZiegelverband(s, 0, 46, 0.6, 17),
    sockel(s, 0, 46, 1.2),
    baender(s, 0, 46, [5.6, 11.2], 0.5, GLASUR),
    spitzfenster(s, licht, FENSTERACHSEN, 1.8, 1.6, 3, STEIN),
    je([6.8, 12.2], (y) => spitzfenster(s, licht, FENSTERACHSEN, y, 1.6, 3.4, STEIN)),
    [0, 40].map((x) => [
      s.kasten(x, 16.5, 6, 1, MARK_ZIEGEL),
      zeichneStaffelgiebel(s, x, x + 6, 17.5, 6, 3, MARK_ZIEGEL, STEIN, true),
    ]),
  ];
}

function mittelbau(s: Massstift, licht: string): Bildteil {
  // Windows are given by their left edge, circles by their centre, so adding 0.9, half of 1.8,
  // lines them up. The pane circle with radius 1 follows the stone one with 1.3 and leaves a ring
  // of 0.3.
  return [
    s.feld(16, 30, 0, 18, MARK_ZIEGEL_HELL),
    zeichneZiegelverband(s, 16, 30, 0.6, 18),
    spitzportal(s, 23, 3.4, 5.4, 3, STEIN),
    [18.4, 22.1, 25.8].map((x) => [
      s.kreis(x + 0.9, 13.6, 1.3, STEIN),
      s.kreis(x + 0.9, 13.6, 1, licht),
      masswerk(s, licht, [x], 6.4, 1.8, 4.8, 2, STEIN),
    ]),
    zeichneStaffelgiebel(s, 16, 30, 18, 11, 5, MARK_ZIEGEL_HELL, STEIN),
    uhr(s, 23, 21.6, 1.3),
    fialen(s, [16.3, 29.7], 1, [0, 22, 25], MARK_ZIEGEL, GLASUR),
  ];
}

function reiter(s: Massstift): Bildteil {
  // Starts at 25, inside the gable that reaches 18 + 11 = 29, so it grows out of it without a gap.
  // The cornice ends at 31.4, where the pointed roof begins, and the knob sits on that roof's end
  // at 44.8. The dark opening has to follow the roof piece it lies on.
  return [
    s.feld(21, 25, 25, 31, MARK_ZIEGEL),
    zeichneSchalloeffnung(s, 21.7, 26, 2.6, 3.6, { bahnen: 2, stein: STEIN }),
    gurte(s, 20.7, 25.3, [31], 0.4, 0.1, STEIN),
    dachreiter(s, 23, 2.6, [31.4, 34.8, 44.8], 0.2, MARK_KUPFER),
    s.feld(22.2, 23.8, 32, 34.2, FARBE.loch),
    knauf(s, 23, 44.8, 0.3),
  ];
}

export const zeichneRathausLichtenberg: Zeichnung = (s, licht) =>
  reihe(front(s, licht), mittelbau(s, licht), reiter(s));
