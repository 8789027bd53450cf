// Das Reichstagsgebäude vom Königsplatz: Glaskuppel, Ecktürme und Säulenvorhalle.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, linienzug, trapez, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { rundportal } from "../bausteine/backstein.ts";
import { goldkreuz, schattiere } from "../bausteine/bauglieder.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen } from "./bekroenung.ts";
import { bogenfenster, gurte, sockel } from "./wand.ts";

const STEIN = "#c8c0aa";
const HELL = "#d9d2bf";
const DUNKEL = "#a59d88";
const KUPPEL = "#7f8c92";
const SCHIEFER = "#6c7177";
const RIPPEN = "#3e464c";
/**
 * Middle of the 137 wide front; dome, portico and stairs are all laid out around it.
 */
const MITTE = 68.5;
const fugen = verband({ lage: 0.9, stoss: 2, farbe: "#00000022", dicke: 0.07 });

/**
 * Foot, shaft and capital share the height h: 0.6 for the foot, 1.2 for the capital, the rest for
 * the shaft, so h must exceed 1.8. The capital widens from w to 1.6 w. Here x is the column's
 * axis, not its left edge.
 */
function zeichneKapitellsaeule(s: Massstift, x: number, y: number, h: number, w: number): Bildteil {
  const hals = y + h - 1.2;
  return [
    s.kasten(x - w / 2 - 0.2, y, w + 0.4, 0.6, HELL),
    s.feld(x - w / 2, x + w / 2, y + 0.6, hals, HELL),
    schattiere(s, x + 0.15 * w, x + w / 2, y + 0.6, hals, "#00000018"),
    s.eck(trapez(x, w, 1.6 * w, hals, y + h), STEIN),
  ];
}

/**
 * Joints stop at 7, where both callers lay a cornice. The plinth comes last and lies over the
 * joints below 0.8.
 */
function mauer(s: Massstift, x0: number, x1: number, h: number): Bildteil {
  return [s.feld(x0, x1, 0, h, STEIN), fugen(s, x0, x1, 0.4, 7), sockel(s, x0, x1, 0.8, DUNKEL)];
}

function tambour(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(51.5, 85.5, 24, 35, STEIN),
    schattiere(s, 51.5, 85.5, 24, 35, "#00000014"),
    fialen(s, [53.3, 83.7], 3.6, [24, 40, 43], HELL, SCHIEFER, 0.2),
    bogenfenster(s, licht, achsen(56.5, 4.3, 6), 27, 1.8, 5, HELL),
    gurte(s, 51.5, 85.5, [35], 0.8, 0.2, HELL),
  ];
}

function kuppel(s: Massstift): Bildteil {
  // The right contour from the crown down to the foot. It has no starting point of its own, so
  // whatever precedes it must end at the crown (MITTE, 58.8). Dome outline and right-hand shadow
  // both use it, which keeps their outer edges identical.
  const hinab = weg`Q${[80.5, 56.8]} ${[82.7, 49.8]} L${[83.5, 35.8]} Z`;
  // Each offset is the rib's distance from the axis at the foot; it shrinks to 0.9 and then 0.35
  // of that further up. For 11 the rib passes through x = 79.5, 78.4 and 72.35.
  const rippen = [-11, -7, -3.5, 0, 3.5, 7, 11].flatMap((o) =>
    linienzug(ecken([MITTE + o, 35.8], [MITTE + 0.9 * o, 49.8], [MITTE + 0.35 * o, 57.8])),
  );
  // These pairs are height and half width, not x and y. The first, 39.8 and 14.7, gives a ring
  // from 53.8 to 83.2. The half widths have to follow the dome's contour by hand.
  const ringe = ecken([39.8, 14.7], [43.8, 14.5], [47.8, 14.3], [51.8, 13.2]).flatMap(([y, halb]) =>
    waagrechte([y], MITTE - halb, MITTE + halb),
  );
  // The lantern starts at 57.8, one below the crown, and is drawn after the dome so that it covers
  // the tip.
  return [
    alsDach(
      s.pfad(verbinde([weg`M${[53.5, 35.8]} L${[54.3, 49.8]} Q${[56.5, 56.8]} ${[MITTE, 58.8]}`, hinab]), KUPPEL),
    ),
    s.fein > 0 && s.striche([...rippen, ...ringe], RIPPEN, 0.14),
    s.pfad(verbinde([weg`M${[70.5, 35.8]} L${[MITTE, 58.8]}`, hinab]), "#00000020", false),
    s.feld(65.9, 71.1, 57.8, 61.8, STEIN),
    s.feld(66.9, 70.1, 61.8, 63.4, FARBE.gold),
    s.kreis(MITTE, 64.1, 0.9, FARBE.gold),
    goldkreuz(s, MITTE, 64.8, 1.2),
  ];
}

/**
 * Seven axes lie on either side, leaving the middle to the portico and the ends to the corner
 * towers. The offsets of -0.1 and +0.2 align windows of different widths: 1.8, 2 and 1.4 wide,
 * they all have their middle at x + 0.9. The balusters depend on the level of detail, but the rail
 * above them is always drawn.
 */
function hauptbau(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 0, 137, 24),
    gurte(s, 0, 137, [7], 0.7, 0.2, HELL),
    gurte(s, 0, 137, [18.6], 0.8, 0.25, HELL),
    gurte(s, -0.2, 137.2, [23.2], 0.8, 0.25, HELL),
    [...achsen(20.5, 4.2, 7), ...achsen(87.7, 4.2, 7)].map((x) => [
      zeichneRechteckfenster(s, x, 2.4, 1.8, 3.2, licht, HELL, { bank: false }),
      zeichneRundbogenfenster(s, x - 0.1, 9, 2, 7.6, licht, HELL, { schlussstein: true }),
      zeichneRechteckfenster(s, x + 0.2, 19.8, 1.4, 2, licht, HELL, { bank: false }),
    ]),
    s.fein > 0 &&
      s.flaechen(
        schritte(0.4, 137, 0.9).map((x) => rechteckUmriss(x, x + 0.35, 24, 25)),
        HELL,
      ),
    s.feld(0, 137, 25, 25.3, HELL),
  ];
}

/**
 * Offsets count from the left edge; at 18 wide, a start of 119 ends at 137, the end of the front.
 * The columns stand on the lower cornice at 7 + 0.7 = 7.7 and, with 14.3, reach the next one at
 * 22. Upper windows are given by left edges, hence x1 - 3.6 for one that is 2.2 wide and ends 1.4
 * before the corner.
 */
function eckturm(s: Massstift, licht: string, x0: number): Bildteil {
  const [x1, mitte] = [x0 + 18, x0 + 9];
  return [
    mauer(s, x0, x1, 37),
    gurte(s, x0, x1, [7], 0.7, 0.25, HELL),
    gurte(s, x0 - 0.1, x1 + 0.1, [22], 1, 0.25, HELL),
    gurte(s, x0 - 0.2, x1 + 0.2, [35.6], 1.2, 0.2, HELL),
    rundportal(s, mitte, 3.4, 5.4, 2, HELL),
    [x0 + 1.6, x1 - 1.6].map((x) => zeichneKapitellsaeule(s, x, 7.7, 14.3, 1.1)),
    zeichneRundbogenfenster(s, mitte - 2.5, 9.6, 5, 9.6, licht, HELL, { schlussstein: true }),
    bogenfenster(s, licht, [x0 + 1.4, mitte - 1.1, x1 - 3.6], 25.6, 2.2, 6.6, HELL),
    alsDach(s.eck(trapez(mitte, 18.4, 14, 36.8, 40), SCHIEFER)),
    [x0 + 1.4, x1 - 1.4].map((x) => [
      s.kasten(x - 0.6, 36.8, 1.2, 1.2, HELL),
      s.kasten(x - 0.35, 38, 0.7, 2.4, DUNKEL),
      s.kreis(x, 40.8, 0.4, DUNKEL),
    ]),
  ];
}

/**
 * Every step is 0.6 high and 0.4 narrower on each side, so the flight stays centred. Step 0 spans
 * 48.5 to 88.5; step 5 spans 50.5 to 86.5 and ends at 3.6, the floor on which the portico's
 * columns stand.
 */
function freitreppe(s: Massstift): string {
  return je(zaehle(6), (k) => s.kasten(48.5 + 0.4 * k, 0.6 * k, 40 - 0.8 * k, 0.6, k % 2 ? HELL : STEIN));
}

/**
 * The dark opening is laid down first, then the portals inside it, then the columns in front. Six
 * columns from 54.5 to 82.5 leave the axis free for the wider middle portal. Their height of 18.4
 * above 3.6 meets the entablature at 22.
 */
function vorhalle(s: Massstift): Bildteil {
  return [
    s.feld(52.5, 84.5, 3.6, 22, FARBE.loch),
    s.feld(52.5, 84.5, 3.6, 22, "#ffffff10", false),
    je([57.5, 79.5], (x) => zeichnePortal(s, x, 3.6, 2.8, 5, { art: "rund", stufen: 1, stein: HELL })),
    zeichnePortal(s, MITTE, 3.6, 3.6, 6.2, { art: "rund", stufen: 2, stein: HELL }),
    achsen(54.5, 5.6, 6).map((x) => zeichneKapitellsaeule(s, x, 3.6, 18.4, 1.7)),
    s.feld(52.1, 84.9, 22, 24.4, STEIN),
    gurte(s, 51.9, 85.1, [24.4], 0.6, 0.2, HELL),
    s.eck(dreieck(51.7, 85.3, 25, 7.6), HELL),
    s.eck(dreieck(53.5, 83.5, 25.6, 6.2), STEIN),
    s.fein > 0 && [s.feld(62.5, 74.5, 26.4, 28.6, DUNKEL, false), s.kreis(MITTE, 28.6, 1.1, DUNKEL, false)],
    s.feld(68.1, 68.9, 32.6, 34.4, HELL),
    s.kreis(MITTE, 34.8, 0.6, HELL),
  ];
}

/**
 * Painted from back to front: the main block covers nothing of drum and dome but their base, the
 * towers cover its ends, and the portico goes over its middle.
 */
export const zeichneReichstag: Zeichnung = (s, licht) =>
  reihe(
    tambour(s, licht),
    kuppel(s),
    hauptbau(s, licht),
    eckturm(s, licht, 0),
    eckturm(s, licht, 119),
    freitreppe(s),
    vorhalle(s),
  );
