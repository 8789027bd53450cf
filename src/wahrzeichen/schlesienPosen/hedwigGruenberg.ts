// St. Hedwig in Grünberg: ein verputzter Turm vor der Backsteinhalle.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  baender,
  MARK_DACH,
  MARK_KUPFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  MARK_ZIEGEL_HELL,
  rundportal,
  zeichnePfostenfenster,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { goldkreuz, schattiere } from "../bausteine/bauglieder.ts";
import { pfannendach } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bogenfenster, docken, kranzgesims } from "./bauglieder.ts";
import { stange } from "./turmspitzen.ts";
import { PUTZ, PUTZZIER } from "./werkstoffe.ts";

/**
 * Middle of the tower wall from 24 to 33 and of the drum from 25.9 to 31.1. Those walls and the
 * two arched windows carry fixed numbers and would not follow a change here.
 */
const TURMACHSE = 28.5;
/**
 * Top of the large dome, 38.2 + 3.6. It is not computed from the dome call in kuppel, so both must
 * be changed together; lantern, small dome, rod and cross are measured from it.
 */
const KUPPELSCHEITEL = 41.8;

/**
 * Windows pause between 21.6 and 35.4, where tower and porch stand in front. Each buttress sits
 * halfway between two windows: the first pane ends at 5.4, the next starts at 8.4, which gives
 * 6.9.
 */
const halle = (s: Massstift, licht: string): Bildteil => [
  pfannendach(s, 0, 44, 14, 9, { walmL: 6, walmR: 6 }),
  ziegelwand(s, 0, 44, 0, 14),
  s.feld(0, 44, 0, 1, MARK_ZIEGEL_DUNKEL),
  je([3, 8.4, 13.8, 19.2, 35.4, 40.8], (x) => zeichneMasswerkfenster(s, x, 3, 2.4, 8.6, licht, MARK_ZIEGEL_HELL)),
  je([6.9, 12.3, 17.7, 23.1, 39.3], (x) => zeichneStrebepfeiler(s, x, 1, 0, 13, MARK_ZIEGEL, { fiale: 0 })),
];

/**
 * Reaches from 28 to 35, but the tower painted next covers it up to 33, so what remains is a
 * lean-to shape at the tower's right side.
 */
const vorhalle = (s: Massstift) =>
  s.feld(28, 35, 0, 10, MARK_ZIEGEL) + alsDach(s.eck(dreieck(27.7, 35.3, 10, 4), MARK_DACH));

/**
 * The cornices at 9, 18 and 26 divide the shaft, and each opening keeps within its storey: the
 * windows run from 11.4 to 15.4 and from 19.6 to 24, the clock from 28.6 to 31.4. The top cornice
 * ends at 34.6, the floor for both umgang and kuppel.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  s.feld(24, 33, 0, 34, PUTZ),
  schattiere(s, 31, 33, 0, 34, "#00000016"),
  zeichneEckquaderpaar(s, 24, 33, 0.6, 34, PUTZZIER, { kurz: 0.5, lang: 0.9 }),
  je([9, 18, 26], (y) => kranzgesims(s, 24, 33, y, 0.5, PUTZZIER)),
  rundportal(s, TURMACHSE, 2.4, 4.4, 2, PUTZZIER),
  bogenfenster(s, 27.7, 11.4, 1.6, 4, licht, PUTZZIER),
  bogenfenster(s, 27.5, 19.6, 2, 4.4, licht, PUTZZIER),
  uhr(s, TURMACHSE, 30, 1.4),
  kranzgesims(s, 23.6, 33.4, 34, 0.6, PUTZZIER),
];

/**
 * Two rails at 34.6 and 35.6 with twenty bars between them, from 23.7 to 33.2 in steps of 0.5.
 * When docken drops the bars in coarse drawings, the rails still mark the gallery.
 */
const umgang = (s: Massstift): Bildteil => [
  baender(s, 23.6, 33.4, [34.6, 35.6], 0.14, FARBE.eisen),
  docken(s, achsen(23.7, 0.5, 20), 34.6, 0.08, 1, FARBE.eisen),
];

/**
 * zeichneKuppel returns an object, so its drawing has to be taken from the field t. The lantern
 * starts 0.3 below the dome top to hide the joint and ends at 41.5 + 2.4 = 43.9, where the small
 * dome sits.
 */
const kuppel = (s: Massstift, licht: string): Bildteil => [
  s.feld(25.9, 31.1, 34.6, 38.2, PUTZ),
  bogenfenster(s, 27.9, 35.2, 1.2, 2.2, licht, null),
  zeichneKuppel(s, TURMACHSE, 38.2, 5.6, 3.6, MARK_KUPFER).t,
  zeichnePfostenfenster(s, TURMACHSE, KUPPELSCHEITEL - 0.3, 1.4, 2.4, MARK_KUPFER, PUTZ),
  zeichneKuppel(s, TURMACHSE, KUPPELSCHEITEL + 2.1, 1.8, 1, MARK_KUPFER, { rippen: 0 }).t,
  stange(s, TURMACHSE, KUPPELSCHEITEL + 3.1, 1.2),
  goldkreuz(s, TURMACHSE, KUPPELSCHEITEL + 3.6, 0.9),
];

/**
 * The gallery precedes the dome, so the drum covers the middle of the railing and leaves it
 * visible on both sides. In reverse order the bars would run across the drum.
 */
export const zeichneHedwigGruenberg: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), vorhalle(s), turm(s, licht), umgang(s), kuppel(s, licht));
