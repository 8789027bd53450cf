// Die Marienkirche in Kattowitz, bis zur Helmspitze aus Stein.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { MARK_SCHIEFER, spitzportal, zeichneKirchenschiff } from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import { zeichneWerksteinfugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { docken, kranzgesims, pfosten, werksteinwand } from "./bauglieder.ts";
import { bekroenung, eckfialen } from "./turmspitzen.ts";

/**
 * This stone replaces the brick of the shared nave builder and also colours transept, tower,
 * octagon and spire, so the church keeps one wall tone.
 */
const DOLOMIT = "#b6a98e";
const ZIERSTEIN = "#cfc4aa";
const ORTGANG = "#8f8470";

/**
 * The builder is the same as for the brick churches; the options ziegel, dach and stein swap its
 * materials for stone and slate.
 */
const schiff = (s: Massstift, licht: string) =>
  zeichneKirchenschiff(s, licht, 10, 43, 12, 27, {
    walmR: 6,
    fenster: 4,
    ziegel: DOLOMIT,
    dach: MARK_SCHIEFER,
    stein: ZIERSTEIN,
  });

/**
 * The transept stands before the nave and is centred on (24 + 35) / 2 = 29.5. The corner posts are
 * 1.2 wide at 24.6 and 34.4, so their outer edges lie flush with the wall. They end at 24, where
 * the needles start.
 */
const querhaus = (s: Massstift, licht: string): Bildteil => [
  werksteinwand(s, 24, 35, 17, DOLOMIT),
  zeichneGiebeldreieck(s, 24, 35, 17, 9, DOLOMIT, ORTGANG, { ueber: 0.15, band: 0.4 }),
  zeichneRosenfenster(s, 29.5, 20.4, 1.8, licht, ZIERSTEIN, { speichen: 10 }),
  zeichneMasswerkfenster(s, 27.2, 3, 4.6, 11, licht, ZIERSTEIN, { bahnen: 3 }),
  je([24.6, 34.4], (x) => pfosten(s, x, 1.2, 0, 24, DOLOMIT) + nadel(s, x, 1.4, 24, 6, MARK_SCHIEFER)),
];

/**
 * Shading goes on directly after the wall, so portal, window and clock keep their full colour. The
 * window ends at 10 + 9 = 19 and leaves room for the clock, which spans 21.5 to 24.5.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  werksteinwand(s, 0, 10, 30, DOLOMIT),
  schattiere(s, 8, 10, 0, 30),
  spitzportal(s, 5, 3.2, 6.6, 4, ZIERSTEIN),
  zeichneMasswerkfenster(s, 3.4, 10, 3.2, 9, licht, ZIERSTEIN),
  uhr(s, 5, 23, 1.5),
  je([0.5, 9.5], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 29, DOLOMIT, { stufen: 3, fiale: 2.6 })),
];

/**
 * Floor slab, balusters and rail stack up from 30 to 32.3. Fifteen balusters at a spacing of 0.7
 * reach 9.8 + 0.2 = 10, the tower width. The octagon is drawn later from 31 upwards and covers
 * them between 1.4 and 8.6.
 */
const umgang = (s: Massstift): Bildteil => [
  s.feld(-0.3, 10.3, 30, 31, ZIERSTEIN),
  docken(s, achsen(0, 0.7, 15), 31, 0.2, 1, ZIERSTEIN),
  s.feld(-0.3, 10.3, 32, 32.3, ZIERSTEIN),
];

/**
 * The corner pinnacles stand outside the octagon wall, at 1 and 9, and their shafts end at 31 + 13
 * = 44, just above its cornice. That cornice closes at 43.5, the base of the spire.
 */
const achteck = (s: Massstift): Bildteil => [
  s.feld(1.4, 8.6, 31, 43, DOLOMIT),
  zeichneWerksteinfugen(s, 1.4, 8.6, 31, 43),
  eckfialen(s, [1, 9], 31, { w: 0.8, schaftH: 13, spitzeH: 3, schaft: ZIERSTEIN, spitze: ZIERSTEIN }),
  zeichneSchalloeffnung(s, 3.2, 33, 3.6, 8, { spitzig: true, stein: ZIERSTEIN }),
  kranzgesims(s, 1.2, 8.8, 43, 0.5, ZIERSTEIN),
];

/**
 * The numbers 3.3, 43.5 and 26 tie this function together: half the base width, the base and the
 * height of the spire. They recur in the needle, the shaded half and the crocket formula, and must
 * be changed together.
 */
function helm(s: Massstift): Bildteil {
  const krabben = [48, 53, 58, 63].flatMap((y) => {
    // Half the spire width at height y, plus 0.3 so that the crocket sticks out. At y = 63 this is
    // 3.3 * (1 - 19.5 / 26) + 0.3 = 1.125.
    const aussen = 3.3 * (1 - (y - 43.5) / 26) + 0.3;
    // The stroke starts outside the edge and runs 0.6 inwards and 0.4 down. At y = 63 its inner
    // end is 0.525 from the axis, inside the spire, so the crocket appears attached.
    return BEIDSEITS.map((seite): Linie => [5 + seite * aussen, y, 5 + seite * (aussen - 0.6), y - 0.4]);
  });
  // The translucent triangle darkens the right half and needs the needle beneath it. Crockets are
  // drawn only when s.fein is above 0; otherwise the entry is false and adds no strokes.
  return [
    nadel(s, 5, 6.6, 43.5, 26, DOLOMIT),
    s.eck(ecken([5, 43.5], [5, 69.5], [8.3, 43.5]), "#0000001c", false),
    s.fein > 0 && s.striche(krabben, ZIERSTEIN, 0.2),
    bekroenung(s, 5, 69.5, 1.2, 0.2),
  ];
}

export const zeichneMarienkircheKattowitz: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), querhaus(s, licht), turm(s, licht), umgang(s), achteck(s), helm(s));
