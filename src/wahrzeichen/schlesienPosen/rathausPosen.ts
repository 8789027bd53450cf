// Das Posener Rathaus mit seiner dreigeschossigen Loggia.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { MARK_KUPFER, zeichneHaube, zeichnePfostenfenster } from "../bausteine/backstein.ts";
import { bogenloch, nadel, schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { docken, kranzgesims, pfosten } from "./bauglieder.ts";
import { stange } from "./turmspitzen.ts";
import { PUTZ, PUTZZIER } from "./werkstoffe.ts";

/**
 * Stacked from the roof line at y 22 upwards, with y growing towards the sky and later parts
 * painted over earlier ones. The dark field from x 15 to 21 becomes two openings because the three
 * posts are drawn on top of it: 15–15.8, 17.6–18.4 and 20.2–21 leave two gaps of 1.8.
 */
const turm = (s: Massstift): Bildteil => [
  s.feld(13, 23, 22, 36, PUTZ),
  schattiere(s, 20.6, 23, 22, 36, "#00000014"),
  uhr(s, 18, 32, 1.8),
  kranzgesims(s, 12.6, 23.4, 36, 0.6, PUTZZIER),
  s.feld(14, 22, 36.6, 42.6, PUTZ),
  s.feld(15, 21, 37.4, 41.6, FARBE.loch),
  je([15, 17.6, 20.2], (x) => s.kasten(x, 37.4, 0.8, 4.2, PUTZ)),
  kranzgesims(s, 13.6, 22.4, 42.6, 0.5, PUTZZIER),
];

/**
 * Each height is the sum of those before it, so changing one moves the rest: 43.1 + 3 = 46.1, + 4
 * = 50.1, + 2 = 52.1, + 6 = 58.1. The rod then ends at 58.9, exactly the lowest corner of the gold
 * figure. The 43.1 itself is the top of the upper cornice in `turm` (42.6 + 0.5).
 */
const helmMitAdler = (s: Massstift): Bildteil => [
  zeichneHaube(s, 14, 22, 43.1, 3, 2.6, MARK_KUPFER),
  zeichnePfostenfenster(s, 18, 46.1, 2.6, 4, MARK_KUPFER, PUTZ),
  zeichneHaube(s, 16.2, 19.8, 50.1, 2, 0.8, MARK_KUPFER),
  nadel(s, 18, 0.8, 52.1, 6, MARK_KUPFER),
  stange(s, 18, 58.1, 0.8, 0.16),
  s.eck(ecken([17, 59.4], [18, 58.9], [19, 59.4], [18, 60.7]), FARBE.gold),
];

/**
 * Draws one storey of seven bays, the left edges of the arches running from 2.4 to 30 in steps of
 * 4.6. The window starts 1 inside an arch 3.4 wide and is 1.4 wide itself, so it sits centred. Its
 * height is h - 2.6, so `h` must stay above 2.6. The balusters come last and therefore stand in
 * front of the arches.
 */
const loggia = (s: Massstift, licht: string, y: number, h: number): Bildteil => [
  achsen(2.4, 4.6, 7).map((x) => [
    bogenloch(s, x, y + 0.6, 3.4, h - 1.2),
    s.kasten(x - 0.5, y, 0.5, h, PUTZZIER),
    zeichneRechteckfenster(s, x + 1, y + 1, 1.4, h - 2.6, licht, null),
  ]),
  s.kasten(0, y + h - 0.3, 36, 0.5, PUTZZIER),
  docken(s, achsen(0.6, 0.6, 59), y + 0.6, 0.14, 0.8, PUTZZIER),
];

/**
 * The three storeys fit between the plinth at 1 and the attic at 19: they end at 7, 13 and 18.6,
 * with 0.6 between them for the band that reaches 0.2 above each storey. The shade on the right
 * goes down before the arches, so it tints the wall and not the openings.
 */
const front = (s: Massstift, licht: string): Bildteil => [
  s.feld(0, 36, 0, 22, PUTZ),
  s.feld(0, 36, 0, 1, PUTZZIER),
  schattiere(s, 31, 36, 0, 22, "#00000012"),
  loggia(s, licht, 1, 6),
  loggia(s, licht, 7.6, 5.4),
  loggia(s, licht, 13.6, 5),
];

/**
 * The arcade fills 19.4 to 21.6, where the closing band begins. The four turrets rise from 22 to
 * 26, the domes to 27.8, and the rods start there. The inner turrets at 10 and 26 keep clear of
 * the tower, which spans 13 to 23.
 */
const attika = (s: Massstift): Bildteil => [
  s.feld(0, 36, 19, 22, PUTZ),
  zeichneBlendbogenreihe(s, 0.4, 35.6, 19.4, 2.2, 14, { farbe: "#00000030" }),
  s.feld(0, 36, 21.6, 22, PUTZZIER),
  [1.6, 10, 26, 34.4].map((x) => [
    pfosten(s, x, 2.8, 22, 4, PUTZ),
    zeichneKuppel(s, x, 26, 2.8, 1.8, MARK_KUPFER, { rippen: 2 }).t,
    stange(s, x, 27.8, 0.8),
  ]),
  pfosten(s, 18, 2.8, 22, 2.6, PUTZ),
  uhr(s, 18, 23.3, 0.9),
];

/**
 * The order is the depth of the picture. The tower comes first because the clock pedestal of
 * `attika` (x 16.6 to 19.4, from y 22) has to cover its foot, and `attika` follows `front` because
 * it paints over the wall from 19 to 22.
 */
export const zeichneRathausPosen: Zeichnung = (s, licht) => reihe(turm(s), helmMitAdler(s), front(s, licht), attika(s));
