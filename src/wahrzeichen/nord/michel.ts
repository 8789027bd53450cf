// Der Hamburger Michel: barocker Backsteinbau, der Turm über dem Sockel ganz in Kupfer.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import {
  zeichneGaubenreihe,
  zeichneRechteckfenster,
  zeichneRundbogenfenster,
} from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, ringweg, verbinde } from "../../zeichnen/stift/weg.ts";
import { glattesFenster, goldknauf, goldkreuz, gurte, mauerwerk, nadel, schattiere } from "../bausteine/bauglieder.ts";
import { zeichneBogengalerie } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a baroque brick church with a nave, a transept and a tower whose upper stages are copper.
 * The sections are painted from the nave forwards and the tower from the bottom up, with each
 * stage placed by absolute heights that continue the one below. Brick stages repeat one scheme of
 * wall, pale plinth, pilasters and belts. The column ring is a shared part, used in two sizes at
 * the top.
 */
const ZIEGEL = "#a5513b";
const ZIER = "#e8e2d6";
const KUPFER_DUNKEL = "#4f6b62";
const KUPFER = "#6f9a86";
const DACH = "#5f5249";
/**
 * Axis of the tower, which is 21 wide at its base. The narrower stages keep to it through written
 * edges, such as 1.2 and 19.8, so they do not follow a change here.
 */
const TURM = 10.5;
const mauer = mauerwerk({ lage: 0.4, stoss: 0.8, farbe: "#00000026", dicke: 0.06 }, 0.4);

/**
 * Takes the centres, not the left edges, and stands the strips on the plinth, which ends at 1.2.
 * `h` counts from there: 22 reaches up to 23.2. Belts are drawn after the pilasters and run across
 * them.
 */
function pilaster(s: Massstift, mitten: readonly number[], w: number, h: number): string {
  return je(mitten, (x) => s.kasten(x - w / 2, 1.2, w, h, ZIER));
}

function schiff(s: Massstift, licht: string): Bildteil {
  // The window list holds centres, so the tall window and the small one below it share an axis
  // despite their different widths. It leaves out 34 to 61, where the transept stands. The
  // pilasters are mirrored about 47.5.
  return [
    zeichneDachflaeche(s, 21, 74, 24, 12, DACH, { art: "schiefer", ueber: 0.4, walmR: 6 }),
    zeichneGaubenreihe(s, 25, 64, 27.6, 5, DACH, licht, { w: 1, h: 1.2, wange: ZIER }),
    zeichneGaubenreihe(s, 29, 60, 31.6, 3, DACH, licht, { w: 0.8, h: 1, wange: ZIER }),
    mauer(s, 21, 74, 0, 24, ZIEGEL),
    s.feld(21, 74, 0, 1.2, ZIER),
    [24, 29, 34, 61, 66, 71].map((x) => [
      zeichneRundbogenfenster(s, x - 1.2, 9, 2.4, 11, licht, ZIER),
      glattesFenster(s, x - 0.8, 2.6, 1.6, 3.4, licht, ZIER),
    ]),
    pilaster(s, [21.4, 26.6, 31.6, 36.6, 58.4, 63.6, 68.6, 73.6], 1, 22),
    gurte(s, 20.8, 74.2, [22.8], 1, ZIER, 0.4),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  const mitte = 47.5;
  // The pediment is a brick triangle on a larger pale one, which leaves a rim 0.6 high at the base
  // and 0.9 at the tip. It starts at 26.2, the upper edge of the belt.
  return [
    mauer(s, 39.5, 55.5, 0, 26, ZIEGEL),
    s.feld(39.5, 55.5, 0, 1.2, ZIER),
    pilaster(s, [40, 55], 1.4, 24.6),
    zeichneRundbogenfenster(s, 45.5, 9, 4, 13, licht, ZIER),
    zeichnePortal(s, mitte, 0, 3, 5, { art: "rund", stufen: 2, stein: ZIER }),
    gurte(s, 39.2, 55.8, [25.2], 1, ZIER, 0.4),
    s.eck(dreieck(38.9, 56.1, 26.2, 6.8), ZIER),
    s.eck(dreieck(40.1, 54.9, 26.8, 5.3), ZIEGEL),
    s.kreis(mitte, 28.8, 1.1, ZIER),
    s.kreis(mitte, 28.8, 0.8, licht, false),
  ];
}

function turmsockel(s: Massstift, licht: string): Bildteil {
  // The pilasters come in mirrored pairs, 0.8 with 20.2 and 5.9 with 15.1. Door and windows stand
  // one above another on the tower axis, separated by the belts at 11 and 23.6.
  return [
    mauer(s, 0, 21, 0, 39, ZIEGEL),
    schattiere(s, 16, 21, 0, 39, "#00000018"),
    s.feld(0, 21, 0, 1.2, ZIER),
    pilaster(s, [0.8, 20.2, 5.9, 15.1], 1.6, 37),
    zeichnePortal(s, TURM, 0, 4.4, 8, { art: "rund", stein: ZIER }),
    zeichneRundbogenfenster(s, 8.9, 13, 3.2, 8, licht, ZIER),
    zeichneRundbogenfenster(s, 9.3, 26, 2.4, 6, licht, ZIER),
    gurte(s, -0.2, 21.2, [11, 23.6, 36.4], 0.8, ZIER, 0.3),
  ];
}

function kupferschaft(s: Massstift, licht: string): Bildteil {
  // Three height ranges times two sides give six panels, at 2.6 to 8.3 and 12.7 to 18.4. The
  // heights leave room for the belts at 52.4 and 59.6, and the middle stays clear for the windows.
  // The outlines are joined into one path and drawn with a single stroke.
  const rahmen = ecken([40, 51.8], [53.2, 59], [60.4, 71.4]).flatMap(([y0, y1]) =>
    [2.6, 12.7].map((x) => ringweg(rechteckUmriss(x, x + 5.7, y0, y1))),
  );
  return [
    s.feld(1.2, 19.8, 39, 72, KUPFER_DUNKEL),
    schattiere(s, 15.4, 19.8, 39, 72, "#00000020"),
    je([1.8, 19.2], (x) => s.feld(x - 0.6, x + 0.6, 39, 72, "#ffffff12", false)),
    zeichneRundbogenfenster(s, 9.1, 44, 2.8, 7, licht, ZIER),
    zeichneRechteckfenster(s, 9.5, 54, 2, 3.4, licht, ZIER),
    zeichneRundbogenfenster(s, 9.3, 61, 2.4, 6, licht, ZIER),
    gurte(s, 1.1, 19.9, [52.4, 59.6], 0.5, KUPFER, 0.2),
    s.fein > 0 && s.linie(verbinde(rahmen), KUPFER, 0.14),
    gurte(s, 1, 20, [72], 1, KUPFER, 0.5),
    zeichneBogengalerie(s, 1, 20, 73, 1, KUPFER, KUPFER_DUNKEL),
  ];
}

function uhrgeschoss(s: Massstift, licht: string): Bildteil {
  // Starts at 73, the height of the gallery below, and is painted after it. Its body from 3.3 to
  // 17.7 thus covers the gallery's middle, which remains visible on the ledges to the left and
  // right.
  return [
    s.feld(3.3, 17.7, 73, 86, KUPFER_DUNKEL),
    schattiere(s, 14.1, 17.7, 73, 86, "#00000020"),
    uhr(s, TURM, 80, 3),
    je([4.3, 15.1], (x) => zeichneRundbogenfenster(s, x, 75, 1.6, 4, licht, ZIER)),
    gurte(s, 3.1, 17.9, [86], 1, KUPFER, 0.5),
    zeichneBogengalerie(s, 3.1, 17.9, 87, 0.9, KUPFER, KUPFER_DUNKEL),
  ];
}

/**
 * Puts columns before a dark box, so the spaces between them read as openings. `y` and `h`
 * describe the columns alone; the plates add 0.6 below and 0.7 above. Those allowances must be
 * counted in when something is stacked on it.
 */
function zeichneSaeulenumgang(s: Massstift, x: number, y: number, w: number, h: number, saeulen: number): Bildteil {
  const links = x - w / 2;
  // Columns stand in the middle of equal fields: a width of 12 with six columns, starting at 4.5,
  // puts them at 5.5, 7.5 and so on up to 15.5.
  return [
    s.kasten(links, y, w, h, FARBE.loch),
    feldmitten(links, links + w, saeulen).map((mitte) => [
      s.kasten(mitte - 0.35, y, 0.7, h, KUPFER_DUNKEL),
      s.kasten(mitte - 0.1, y, 0.2, h, "#ffffff22", false),
    ]),
    s.kasten(links - 0.3, y - 0.6, w + 0.6, 0.6, KUPFER_DUNKEL),
    s.kasten(links - 0.4, y + h, w + 0.8, 0.7, KUPFER_DUNKEL),
  ];
}

function bekroenung(s: Massstift): Bildteil {
  // The heights follow from the plates: 88.6 + 10.4 + 0.7 = 99.7 is the foot of the dome, and
  // 111.6 + 5.6 + 0.7 = 117.9 that of the small roof. The box at 110 covers the dome's top, which
  // would reach 110.7. `zeichneKuppel` returns an object, of which just the picture `t` is used
  // here.
  return [
    zeichneSaeulenumgang(s, TURM, 88.6, 12, 10.4, 6),
    zeichneKuppel(s, TURM, 99.7, 12, 11, KUPFER, { rippen: 6 }).t,
    s.kasten(8.3, 110, 4.4, 1, KUPFER_DUNKEL),
    zeichneSaeulenumgang(s, TURM, 111.6, 4, 5.6, 3),
    alsDach(s.eck(dreieck(8.1, 12.9, 117.9, 2.3), KUPFER)),
    nadel(s, TURM, 2, 120, 9.6, KUPFER),
    goldknauf(s, TURM, 129.4, 0.3, 0.2),
    goldkreuz(s, TURM, 130.2, 1.8),
  ];
}

export const zeichneMichel: Zeichnung = (s, licht) =>
  reihe(
    schiff(s, licht),
    querhaus(s, licht),
    turmsockel(s, licht),
    kupferschaft(s, licht),
    uhrgeschoss(s, licht),
    bekroenung(s),
  );
