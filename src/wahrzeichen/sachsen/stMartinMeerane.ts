// St. Martin in Meerane: Der Turm steht zwischen Saal und Chor.

import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import {
  bogenloch,
  goldknauf,
  goldkreuz,
  gurte,
  nadel,
  quaderwerk,
  schattiere,
  welscheHaube,
} from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#e6e1d4";
const ZIER = "#c8bfa9";
const SOCKEL = "#a39983";
const SCHIEFER = "#4f565f";
/**
 * Axis of the tower, halfway between 30.4 and 38.4 as well as between 30.8 and 38. Walls, shading,
 * bands and the two lantern openings use fixed coordinates, so changing this number alone would
 * pull windows and hoods off the shaft.
 */
const TURM = 34.4;
/**
 * quaderwerk is called once with the joint colour and returns the drawing function that chorturm
 * uses for its lower storey.
 */
const mauer = quaderwerk("#00000024");

/**
 * The windows stop at 10.2 and resume at 22.4, which leaves room for suedgiebel between 12.6 and
 * 20.2.
 */
function saal(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 1.4, 31, 12, 10, SCHIEFER, { art: "schiefer", ueber: 0.3 }),
    s.feld(1.4, 31, 0, 12, PUTZ),
    s.feld(1.4, 31, 0, 0.8, SOCKEL),
    gurte(s, 1.4, 31, [11.7], 0.3, ZIER, 0.15),
    je([4, 8.4, 22.4, 26.8], (x) => zeichneMasswerkfenster(s, x, 3, 1.8, 6.6, licht, ZIER, { bahnen: 1 })),
  ];
}

/**
 * Shares the wall height of 12 with saal, so its gable rises from the same eaves line to 12 + 7.4
 * = 19.4. Window and rose are both centred on 16.4; the window takes a left edge (15 + 1.4), the
 * rose a centre.
 */
function suedgiebel(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(12.6, 20.2, 0, 12, PUTZ),
    zeichneGiebeldreieck(s, 12.6, 20.2, 12, 7.4, PUTZ, SCHIEFER, { ueber: 0.3, band: 0.4 }),
    zeichneMasswerkfenster(s, 15, 3, 2.8, 7.6, licht, ZIER),
    zeichneRosenfenster(s, 16.4, 14.6, 1.1, licht, ZIER, { speichen: 8 }),
    je([12.9, 19.9], (x) => zeichneStrebepfeiler(s, x, 0.8, 0, 12.4, ZIER, { fiale: 2 })),
  ];
}

/**
 * All measures hang on the axis x and the wall height h, so one function serves both stair towers.
 * With h = 14.4 the band sits at 14.4, the spire runs from 14.7 to 20.3, and the knob at 20.1
 * overlaps its tip. The slits are spread between 2 and h - 2, so they keep clear of the band when
 * h changes.
 */
function zeichneTreppenturmMeerane(s: Massstift, x: number, h: number, licht: string): Bildteil {
  return [
    s.kasten(x - 1.3, 0, 2.6, h, PUTZ),
    schattiere(s, x + 0.4, x + 1.3, 0, h, "#00000016"),
    je(schritte(2, h - 2, 3.4), (y) => s.kasten(x - 0.2, y, 0.4, 1.4, licht, false)),
    gurte(s, x - 1.5, x + 1.5, [h], 0.3, ZIER, 0.1),
    zeichneTurmhelm(s, x - 1.5, x + 1.5, h + 0.3, 5.6, SCHIEFER),
    goldknauf(s, x, h + 5.7, 0.12, 0.4),
  ];
}

/**
 * Begins at 38.4, where the lower storey of the tower ends, so the two meet without a gap.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 38.4, 48, 11, 7.6, SCHIEFER, { art: "schiefer", ueber: 0.3, walmR: 5 }),
    s.feld(38.4, 48, 0, 11, PUTZ),
    s.feld(38.4, 48, 0, 0.8, SOCKEL),
    schattiere(s, 44.6, 48, 0, 11, "#0000001a"),
    je([40.6, 44.6], (x) => zeichneMasswerkfenster(s, x, 2.4, 1.8, 6.4, licht, ZIER)),
    je([43.4, 47.6], (x) => zeichneStrebepfeiler(s, x, 0.9, 0, 9.6, ZIER, { fiale: 0, stufen: 3 })),
  ];
}

/**
 * The upper storey is set back by 0.4 on both sides, from 30.4–38.4 to 30.8–38. That is why the
 * shading is split at 17.4: a single strip up to 30 would spill over the narrower wall. Window
 * positions are the axis minus half the width, for example 1.2 / 2 = 0.6.
 */
function chorturm(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 30.4, 38.4, 0, 17, ZIER, 0.4),
    gurte(s, 30.4, 38.4, [17], 0.4, ZIER, 0.2),
    s.feld(30.8, 38, 17.4, 30, PUTZ),
    schattiere(s, 36, 38.4, 0, 17.4, "#0000001a"),
    schattiere(s, 36, 38, 17.4, 30, "#0000001a"),
    zeichneRundbogenfenster(s, TURM - 0.6, 9, 1.2, 2.6, licht, SOCKEL),
    zeichneRundbogenfenster(s, TURM - 0.6, 20, 1.2, 2.6, licht, ZIER),
    zeichneRundbogenfenster(s, TURM - 0.7, 25, 1.4, 3, licht, ZIER),
    gurte(s, 30.8, 38, [30], 0.5, ZIER, 0.2),
  ];
}

/**
 * Stacked from bottom to top, with each piece sunk a little into the one below. The large hood
 * ends at 30.5 + 5.4 = 35.9, yet the lantern already starts at 35, so it must be painted
 * afterwards. The small hood ends at 41.3 and the needle starts at 41; the knob at 45 covers the
 * needle's tip at 45.4.
 */
function turmhaube(s: Massstift): Bildteil {
  return [
    welscheHaube(s, TURM, 30.5, 7.4, 5.4, SCHIEFER, 1, 0.32),
    uhr(s, TURM, 32.4, 0.9),
    s.kasten(TURM - 1.3, 35, 2.6, 3.4, SCHIEFER),
    je([33.4, 34.55], (x) => bogenloch(s, x, 35.4, 0.85, 2.4)),
    gurte(s, 32.8, 36, [38.4], 0.35, SCHIEFER, 0.1),
    welscheHaube(s, TURM, 38.7, 3, 2.6, SCHIEFER, 1, 0.2),
    nadel(s, TURM, 0.8, 41, 4.4, SCHIEFER),
    goldknauf(s, TURM, 45, 0.25, 0.3),
    goldkreuz(s, TURM, 45.6, 1.4),
  ];
}

/**
 * The order decides what stands in front. The second stair tower spans 36.5 to 39.1: it follows
 * chor to stand before it, and precedes chorturm, whose wall up to 38.4 then hides most of its
 * shaft.
 */
export const zeichneStMartinMeerane: Zeichnung = (s, licht) =>
  reihe(
    saal(s, licht),
    suedgiebel(s, licht),
    zeichneTreppenturmMeerane(s, 1.6, 14.4, licht),
    chor(s, licht),
    zeichneTreppenturmMeerane(s, 37.8, 13.2, licht),
    chorturm(s, licht),
    turmhaube(s),
  );
