// Die Dorfkirche am Richardplatz in Rixdorf: weiß getüncht, mit dunkel verschaltem Turm und Fachwerkanbau.

import { achsen, ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { MARK_DACH, MARK_SCHIEFER, rundportal } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { dachreiter, schweifhaube } from "./bekroenung.ts";
import { bogenfenster, sockel } from "./wand.ts";

const KALK = "#ece7da";
const WERKSTEIN = "#d4cdbd";
const GEWAENDE = "#b9b09c";
/**
 * Left edges of the nave windows, not their centres. The sills use the same values: starting 0.2
 * earlier and 1.8 wide, they project 0.2 on both sides of a 1.4 wide opening.
 */
const FENSTERACHSEN = [12.4, 16.4, 20.4];

function schiff(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 10, 27, 6, 6.6, MARK_DACH, { ueber: 0.3, walmR: 3, deckFarbe: "#00000066" }),
    s.feld(10, 27, 0, 6, KALK),
    sockel(s, 10, 27, 0.6, WERKSTEIN),
    schattiere(s, 24, 27, 0, 6, "#00000012"),
    je(FENSTERACHSEN, (x) => zeichneRundbogenfenster(s, x, 1.6, 1.4, 3, licht, GEWAENDE)),
  ];
}

/**
 * Plaster goes down before the timbers, and the door after them, since its opening from 29.6 to
 * 30.5 cuts through the post at 30. The window fits the panel between the posts at 28.6 and 30.
 */
function anbau(s: Massstift, licht: string): Bildteil {
  // Rails, posts and two braces as one set of lines. Each brace is given as x, y, x, y and climbs
  // from the foot of an outer post to the inner post at the middle rail, height 1.8.
  const fachwerk = [
    ...waagrechte([0.2, 1.8, 3.5], 27, 31.4),
    ...senkrechte([27.1, 28.6, 30, 31.3], 0.2, 3.5),
    ...linien([27.1, 0.2, 28.6, 1.8], [31.3, 0.2, 30, 1.8]),
  ];
  return [
    zeichneDachflaeche(s, 27, 31.4, 3.6, 2.6, MARK_DACH, { ueber: 0.2, walmR: 1.6 }),
    s.feld(27, 31.4, 0, 3.6, KALK),
    s.striche(fachwerk, FARBE.holzDunkel, 0.16),
    zeichneRechteckfenster(s, 28.9, 2, 0.9, 1.1, licht),
    s.feld(29.6, 30.5, 0, 1.6, FARBE.tuer),
  ];
}

/**
 * Quoins run from 0.6, the top of the plinth, to the eaves at 6. This comes after the nave because
 * the stonework lies on its plaster.
 */
function steinwerk(s: Massstift): Bildteil {
  // Short strokes at alternating heights: x = 11 gets 1, x = 14.5 gets 1.8, and so on.
  const feldsteine = [11, 14.5, 18, 22, 25.5].flatMap((x, k) => waagrechte([k % 2 ? 1.8 : 1], x, x + 0.5));
  return [
    zeichneEckquaderpaar(s, 10, 27, 0.6, 6, WERKSTEIN, { kurz: 0.5, lang: 0.9 }),
    je(FENSTERACHSEN, (x) => s.kasten(x - 0.2, 1.2, 1.8, 0.25, WERKSTEIN)),
    s.fein > 0 && [schattiere(s, 10, 27, 0.6, 0.85, "#00000018"), s.striche(feldsteine, "#00000020", 0.06)],
  ];
}

/**
 * The roof is not symmetrical: its left eave projects to 0.1, while the right side ends at the
 * wall, where the tower is later painted over everything from x = 3.
 */
function vorbau(s: Massstift): Bildteil {
  return [
    s.feld(0.4, 3.8, 0, 3.4, KALK),
    alsDach(s.eck(ecken([0.1, 3.4], [2.1, 5.4], [3.8, 3.4]), MARK_DACH)),
    rundportal(s, 2, 1.4, 2.4, 1, WERKSTEIN),
  ];
}

/**
 * 27 courses, each 0.55 high, start at 0.6; the last one starts at 14.9 and ends at 15.45, just
 * under the tower's top at 15.6. A dark line marks each joint, with a light edge directly above
 * it. Upright joints begin at 3.25 or 3.75 in turn, so they shift by half a board from course to
 * course.
 */
function verschalung(s: Massstift): Bildteil {
  const lagen = achsen(0.6, 0.55, 27);
  return [
    s.flaechen(
      lagen.map((y) => rechteckUmriss(3, 10, y, y + 0.1)),
      "#00000060",
    ),
    s.flaechen(
      lagen.map((y) => rechteckUmriss(3, 10, y + 0.1, y + 0.22)),
      "#ffffff2c",
    ),
    s.striche(
      lagen.flatMap((y, k) => senkrechte(achsen(k % 2 ? 3.75 : 3.25, 1, 7), y, y + 0.55)),
      "#00000030",
      0.05,
    ),
  ];
}

/**
 * The hood goes from 15.6 to 19, and the turret continues from there to 23.2. The gilt ball,
 * centred at 23.6 with radius 0.35, bridges the space between turret and cross.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(3, 10, 0, 15.6, MARK_SCHIEFER),
    schattiere(s, 8.2, 10, 0, 15.6, "#00000022"),
    uhr(s, 6.5, 12.6, 1),
    bogenfenster(s, licht, [5.8], 8, 1.4, 2.4),
    s.fein > 0 && verschalung(s),
    schweifhaube(s, 6.5, ecken([2.8, 15.6], [3.4, 18.4], [5.6, 19]), MARK_SCHIEFER),
    dachreiter(s, 6.5, 1.2, [19, 20.6, 23.2], 0.1),
    s.kreis(6.5, 23.6, 0.35, FARBE.gold),
    zeichneTurmkreuz(s, 6.5, 23.9, 1.1),
  ];
}

/**
 * The tower has to be last: it overlaps the porch between 3 and 3.8 and hides the edge of the nave
 * roof at 10.
 */
export const zeichneDorfkircheRixdorf: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), anbau(s, licht), steinwerk(s), vorbau(s), turm(s, licht));
