// Das Rote Rathaus in Berlin: die lange Front mit der steinernen Chronik und der Turm in ihrer Mitte.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { rundportal } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, knauf, stange } from "./bekroenung.ts";
import { bogenfenster, gurte, sockel, streifen } from "./wand.ts";

const ZIEGEL = "#ad4f37";
const HELL = "#c46a4c";
const DUNKEL = "#86392a";
const SANDSTEIN = "#c9a98c";
const MITTE = 49.5;
/**
 * Each entry holds left edge, right edge and number of window axes. Together with the recessed
 * parts below, the spans cover 0 to 99 without gap or overlap, so a moved edge must be changed in
 * both lists.
 */
const RISALITE = [
  [0, 11, 3],
  [88, 99, 3],
  [40.5, 58.5, 5],
];
const RUECKLAGEN = [
  [11, 40.5, 7],
  [58.5, 88, 7],
];
/**
 * One joint pattern for wall, projections and tower, so that the courses look alike.
 */
const fugen = verband({ lage: 0.6, stoss: 1.4, farbe: "#00000018", dicke: 0.04 });

/**
 * The projections are painted over the wall and would hide its joints, so they get joints of their
 * own. The sandstone band follows them and therefore runs across the whole front. Its panels are
 * 3.6 wide at a pitch of 4.1, leaving 0.5 between them.
 */
function front(s: Massstift): Bildteil {
  return [
    s.feld(0, 99, 0, 27, ZIEGEL),
    fugen(s, 0, 99, 1, 25.5),
    sockel(s, 0, 99, 1.2, DUNKEL),
    RISALITE.map(([x0, x1]) => [s.feld(x0, x1, 0, 28.2, HELL), fugen(s, x0, x1, 1, 27)]),
    s.feld(0, 99, 8.4, 9.8, SANDSTEIN),
    s.fein > 0 && streifen(s, schritte(0.5, 96, 4.1), 3.6, 8.6, 9.6, "#00000016", false),
    gurte(s, 0, 99, [9.8, 17.6], 0.35, 0.15, DUNKEL),
  ];
}

/**
 * The five axes of the middle projection are 3.6 apart, and the third falls on 40.5 + 2.5 * 3.6 =
 * 49.5, which is MITTE. The ground floor window is left out there to make room for the portal. The
 * comparison is exact, so it relies on that projection staying centred on MITTE with an odd number
 * of axes.
 */
function oeffnungen(s: Massstift, licht: string): Bildteil {
  return [
    [...RISALITE, ...RUECKLAGEN]
      .flatMap(([x0, x1, achsenzahl]) => feldmitten(x0, x1, achsenzahl))
      .map((x) => [
        x !== MITTE && bogenfenster(s, licht, [x - 1.1], 2, 2.2, 5.4, SANDSTEIN),
        zeichneRundbogenfenster(s, x - 0.95, 11, 1.9, 5.2, licht, SANDSTEIN),
        zeichneRundbogenfenster(s, x - 0.85, 19.2, 1.7, 4.6, licht, SANDSTEIN),
      ]),
    rundportal(s, MITTE, 3.2, 6.4, 2, SANDSTEIN),
  ];
}

function hauptgesims(s: Massstift): Bildteil {
  return [
    gurte(s, -0.2, 99.2, [25.8], 0.6, 0.2, SANDSTEIN),
    s.feld(0, 99, 26.4, 27, DUNKEL),
    s.fein > 0 && streifen(s, achsen(0.6, 1.2, 83), 0.5, 27.1, 28, HELL),
  ];
}

/**
 * The shaft begins at 27, on top of the front wall. The corner strips are 1.6 wide, so the right
 * one starts at 54.9 to end at 56.5. The clock, 49.6 with radius 2.4, reaches from 47.2 to 52 and
 * fits between the bands at 46 and 53.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(42.5, 56.5, 27, 74, ZIEGEL),
    fugen(s, 42.5, 56.5, 27, 74),
    schattiere(s, 54.1, 56.5, 27, 74),
    streifen(s, [42.5, 54.9], 1.6, 27, 74, HELL),
    gurte(s, 42.4, 56.6, [36, 46, 53, 70], 0.5, 0.2, SANDSTEIN),
    bogenfenster(s, licht, [45.9, 50.7], 29, 2.4, 6, SANDSTEIN),
    bogenfenster(s, licht, [48.3], 38, 2.4, 6.4, SANDSTEIN),
    uhr(s, MITTE, 49.6, 2.4),
    je([44.9, 48.2, 51.5], (x) => zeichneSchalloeffnung(s, x, 55, 2.6, 13.4, { stein: SANDSTEIN })),
    s.feld(42.1, 56.9, 72.6, 74, SANDSTEIN),
    fialen(s, [43.2, 55.8], 1.8, [74, 77.4, 79.6], HELL, FARBE.kupfer),
  ];
}

/**
 * The roof rises from 80 by 7 to 87, where the knob sits. The dark triangle shades its right side
 * and must therefore follow the copper.
 */
function laterne(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(46.7, 52.3, 74, 80, ZIEGEL),
    bogenfenster(s, licht, [48.7], 75.2, 1.6, 3.4, SANDSTEIN),
    alsDach(s.eck(dreieck(46.3, 52.7, 80, 7), FARBE.kupfer)),
    s.eck(ecken([49.8, 80], [MITTE, 87], [52.7, 80]), "#00000020", false),
    knauf(s, MITTE, 87, 0.35, 0.4),
    stange(s, MITTE, 0.16, 87.6, 94),
  ];
}

/**
 * The tower comes after the main cornice because its shaft covers the row of small blocks above 27
 * in the middle of the front.
 */
export const zeichneRotesRathaus: Zeichnung = (s, licht) =>
  reihe(front(s), oeffnungen(s, licht), hauptgesims(s), turm(s, licht), laterne(s, licht));
