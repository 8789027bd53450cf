// Das Reichenberger Rathaus: drei Türme zwischen zwei Volutengiebeln.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { kappenweg, weg } from "../../zeichnen/stift/weg.ts";
import {
  bogenloch,
  glattesFenster,
  goldknauf,
  gurte,
  nadel,
  quaderwerk,
  schattiere,
  spitzpfosten,
  welscheHaube,
} from "../bausteine/bauglieder.ts";
import { zeichneSpitzbogenband } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const WAND = "#cdb991";
const ZIER = "#e0d1ad";
const SCHIEFER = "#4a5058";
const KUPFER = "#6fa391";
const SCHATTEN = "#0000001a";
/**
 * Centre of the 46 wide front. The literal pairs elsewhere mirror around it and add up to 46, such
 * as 19.6 and 26.4, so a new axis would mean changing them as well.
 */
const ACHSE = 23;
/**
 * Called once here so that the front and the towers share one joint colour.
 */
const mauer = quaderwerk("#00000024");

/**
 * The four windows on an axis differ in width but share the centre x + 0.8: the widest starts at x
 * - 0.1 with 1.8, the narrowest at x + 0.25 with 1.1. The two groups leave the space between 16
 * and about 30 free for the middle section.
 */
function front(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 0.6, 45.4, 21, 9, SCHIEFER, { art: "schiefer", ueber: 0.3, walmL: 4, walmR: 4 }),
    zeichneGaubenreihe(s, 15, 31, 25.6, 4, SCHIEFER, licht, { w: 0.8, h: 1 }),
    mauer(s, 0, 46, 0, 21, WAND, 6.4),
    s.fein > 0 && zeichneQuaderfugen(s, 0, 46, 0.2, 6.2, { lage: 1, stoss: 2, farbe: "#00000036", dicke: 0.12 }),
    gurte(s, 0, 46, [6.2, 13.4, 17.4], 0.45, ZIER, 0.2),
    gurte(s, 0, 46, [20.5], 0.5, ZIER, 0.25),
    [...achsen(1.6, 3.2, 5), ...achsen(30.2, 3.2, 5)].map((x) => [
      zeichneRundbogenfenster(s, x, 1.6, 1.6, 3.2, licht, ZIER),
      zeichneRundbogenfenster(s, x - 0.1, 7.6, 1.8, 4.6, licht, ZIER, { schlussstein: true }),
      glattesFenster(s, x + 0.1, 14.2, 1.4, 2.2, licht, ZIER),
      glattesFenster(s, x + 0.25, 18.2, 1.1, 1.6, licht, ZIER),
    ]),
  ];
}

/**
 * Stacks three steps and a rounded cap on the base line y. Widths scale with w, while heights are
 * fixed: for y = 21 and w = 8 the steps are 8, 5.76 and 3.52 wide and start at 21, 23.6 and 26.
 */
function zeichneVolutengiebel(s: Massstift, x: number, y: number, w: number, licht: string): Bildteil {
  // One step with its coping, which sticks out by 0.1 on both sides. The parts are joined as
  // strings because mitVoluten appends its curves to the result.
  const staffel = (fuss: number, breite: number, h: number) =>
    s.kasten(x - breite / 2, fuss, breite, h, WAND) +
    s.kasten(x - breite / 2 - 0.1, fuss + h - 0.2, breite + 0.2, 0.25, ZIER);
  // Adds a curved shoulder on either side of a step, with a straight edge rising to 0.8 of the
  // step's height.
  const mitVoluten = (fuss: number, breite: number, h: number) =>
    staffel(fuss, breite, h) +
    je(BEIDSEITS, (seite) => {
      // The reach of 1.1 does not scale with w. At w = 8 the first shoulder ends at 2.88 + 1.1 =
      // 3.98 from the axis, just inside the lower step's half width of 4; below a width of about
      // 7.9 it would hang over.
      const [innen, aussen] = [x + (seite * breite) / 2, x + seite * (breite / 2 + 1.1)];
      return s.pfad(
        weg`M${[innen, fuss]} Q${[aussen, fuss]} ${[aussen, fuss - 0.3]} L${[innen, fuss + 0.8 * h]} Z`,
        WAND,
      );
    });
  // Upper edge of the third step: 5 + 2.2 above the base. The cap is as wide as that step, 0.44 of
  // w.
  const krone = y + 7.2;
  return [
    staffel(y, w, 2.6),
    mitVoluten(y + 2.6, 0.72 * w, 2.4),
    mitVoluten(y + 5, 0.44 * w, 2.2),
    s.pfad(kappenweg(x - 0.22 * w, x + 0.22 * w, krone, 0.34 * w), WAND),
    zeichneTurmknauf(s, x, krone + 0.16 * w, 0.2, ZIER, 0.4),
    je([x - 1.4, x + 0.4], (links) => glattesFenster(s, links, y + 0.5, 1, 1.6, licht, ZIER)),
    zeichneRundbogenfenster(s, x - 0.45, y + 2.9, 0.9, 1.6, licht, ZIER),
  ];
}

/**
 * Starts with a faint white veil that lifts the middle off the front wall. The gate is built from
 * outside to inside around the axis, stone arch, dark opening, then door; the door is only 3 high,
 * so the dark arch stays visible above it.
 */
function mittelbau(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(17.6, 28.4, 0, 21, "#ffffff14", false),
    s.bogen(20.8, 0, 4.4, 5.6, ZIER, true),
    s.bogen(21.3, 0, 3.4, 5, FARBE.loch, true),
    s.kasten(21.6, 0, 2.8, 3, FARBE.tuer),
    s.feld(19.4, 26.6, 6.6, 7.1, ZIER),
    schattiere(s, 19.4, 26.6, 7.1, 8.1, "#00000020"),
    zeichneRundbogenfenster(s, 20.6, 7.8, 4.8, 5.2, licht, ZIER),
    je([19.2, 24.8], (x) => zeichneRundbogenfenster(s, x, 14.2, 2, 2.6, licht, ZIER)),
  ];
}

/**
 * Everything above the shaft hangs on its upper edge, so a different h moves window, cap and
 * needle together. With y = 15 and h = 11 that edge is 26, the cap starts at 26.4 and the needle
 * at 31, where the lantern box ends.
 */
function zeichneFlankenturm(s: Massstift, x: number, y: number, h: number, licht: string): Bildteil {
  const oben = y + h;
  return [
    mauer(s, x - 1.7, x + 1.7, y, oben, WAND, y),
    schattiere(s, x + 0.6, x + 1.7, y, oben, SCHATTEN),
    zeichneRundbogenfenster(s, x - 0.5, oben - 3.4, 1, 2.2, licht, ZIER),
    gurte(s, x - 1.9, x + 1.9, [oben], 0.4, ZIER, 0.15),
    welscheHaube(s, x, oben + 0.4, 3.6, 3, KUPFER, 1, 0.3),
    s.kasten(x - 0.6, oben + 3.2, 1.2, 1.8, KUPFER),
    s.kasten(x - 0.25, oben + 3.5, 0.5, 1.1, FARBE.loch, false),
    nadel(s, x, 1.4, oben + 5, 7, KUPFER),
    goldknauf(s, x, oben + 11.8, 0.18, 0.4),
  ];
}

/**
 * The shaft begins at 20, one unit below the top of the front wall, so no seam appears. The upper
 * storey is set back by 1 on both sides from 33.6, and the corner posts stand on the ledge this
 * leaves.
 */
function hauptturm(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 19.6, 26.4, 20, 33, WAND, 20),
    schattiere(s, 24.4, 26.4, 20, 33, SCHATTEN),
    uhr(s, ACHSE, 25, 1.6),
    zeichneRundbogenfenster(s, 22.3, 28.4, 1.4, 3, licht, ZIER),
    gurte(s, 19.6, 26.4, [33], 0.6, ZIER, 0.25),
    je([19.8, 26.2], (x) => spitzpfosten(s, x, 33.6, [0.8, 1.6], [1, 1.8], WAND, KUPFER)),
    mauer(s, 20.6, 25.4, 33.6, 40, WAND, 33.6),
    schattiere(s, 24, 25.4, 33.6, 40, SCHATTEN),
    je([21.1, 23.3], (x) => bogenloch(s, x, 34.6, 1.6, 4)),
    gurte(s, 20.6, 25.4, [40], 0.5, ZIER, 0.2),
    zeichneSpitzbogenband(s, 20.2, 25.8, 40.5, 0.9, ZIER, "#a28f69"),
  ];
}

/**
 * Continues at 41.4, where the pointed-arch band ends (40.5 + 0.9). The needle reaches 51 + 12.3 =
 * 63.3.
 */
function turmhaube(s: Massstift): Bildteil {
  return [
    welscheHaube(s, ACHSE, 41.4, 4.8, 4.2, KUPFER, 1, 0.46),
    s.kasten(ACHSE - 1.05, 44.6, 2.1, 3.8, KUPFER),
    bogenloch(s, ACHSE - 0.6, 45.4, 1.2, 2.4),
    gurte(s, 21.8, 24.2, [48.4], 0.3, FARBE.gold, 0.1),
    welscheHaube(s, ACHSE, 48.7, 2.4, 2.6, KUPFER, 1, 0.26),
    nadel(s, ACHSE, 1.1, 51, 12.3, KUPFER),
  ];
}

/**
 * The figure's base starts at 63.2, slightly below the needle's tip, so it must be painted after
 * turmhaube. The head of radius 0.2 at 64.9 just touches the body, which ends at 64.7.
 */
function roland(s: Massstift): Bildteil {
  return [
    s.kasten(ACHSE - 0.3, 63.2, 0.6, 0.4, FARBE.gold),
    s.kasten(ACHSE - 0.22, 63.6, 0.44, 1.1, FARBE.gold),
    s.kreis(ACHSE, 64.9, 0.2, FARBE.gold),
    s.kasten(ACHSE + 0.18, 63.8, 0.08, 1.2, FARBE.gold, false),
  ];
}

/**
 * Goes from back to front. The gables stand on the wall's upper edge at 21, and the flanking
 * towers start at 15, so they have to follow the front to cover its wall and windows.
 */
export const zeichneRathausReichenberg: Zeichnung = (s, licht) =>
  reihe(
    front(s, licht),
    [4.8, 41.2].map((x) => zeichneVolutengiebel(s, x, 21, 8, licht)),
    mittelbau(s, licht),
    [17.6, 28.4].map((x) => zeichneFlankenturm(s, x, 15, 11, licht)),
    hauptturm(s, licht),
    turmhaube(s),
    roland(s),
  );
