// St. Petri in Bautzen: die lange Halle und der Turm mit der Schiefernadel.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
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
import { zeichneSpitzbogenband } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const WAND = "#9d9585";
const ZIER = "#bdb6a6";
const SOCKEL = "#756e61";
const SCHIEFER = "#4f555d";
/**
 * Tower axis, the middle of both the shaft from 0 to 11 and the narrower belfry from 0.6 to 10.4.
 */
const TURM = 5.5;
const mauer = quaderwerk("#00000026");

/**
 * The windows repeat every 8 from 13.6 and are 3.8 wide, so the buttresses, on the same step from
 * 19.6, fall between them. The last two windows are narrower because the bays tighten there. The
 * portal comes last, since the buttress at 35.6 would otherwise cut across it.
 */
function halle(s: Massstift, licht: string): Bildteil {
  const strebe = (x: number, w: number) => zeichneStrebepfeiler(s, x, w, 0, 18, WAND, { fiale: 0, stufen: 3 });
  return [
    zeichneDachflaeche(s, 10.6, 79, 20.3, 20.7, SCHIEFER, { art: "schiefer", ueber: 0.2, walmR: 10 }),
    zeichneGaubenreihe(s, 16.6, 63, 26, 6, SCHIEFER, licht, { w: 0.9, h: 1 }),
    zeichneGaubenreihe(s, 22.6, 57, 32, 4, SCHIEFER, licht, { w: 0.7, h: 0.8 }),
    mauer(s, 10.6, 79, 0, 20, WAND),
    s.feld(10.6, 79, 0, 1, SOCKEL),
    gurte(s, 10.6, 79, [4], 0.35, ZIER, 0.15),
    gurte(s, 10.6, 79, [19.5], 0.5, ZIER, 0.2),
    je(achsen(13.6, 8, 7), (x) => zeichneMasswerkfenster(s, x, 5, 3.8, 12.4, licht, ZIER, { bahnen: 3 })),
    je([69.6, 74.6], (x) => zeichneMasswerkfenster(s, x, 5, 2.6, 12.4, licht, ZIER)),
    schattiere(s, 73.6, 79, 0, 20),
    je(achsen(19.6, 8, 7), (x) => strebe(x, 1.4)),
    je([73.2, 78.4], (x) => strebe(x, 1.2)),
    zeichnePortal(s, 36.4, 0, 2.8, 4.4, { stein: ZIER }),
  ];
}

/**
 * The outer buttresses are 1.4 wide and centred at 0.7 and 10.3, which makes them flush with the
 * wall edges at 0 and 11. The top cornice ends at 32.6, where glockenstube begins.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 0, 11, 0, 32, WAND),
    s.feld(0, 11, 0, 1, SOCKEL),
    schattiere(s, 7.8, 11, 0, 32),
    gurte(s, 0, 11, [10, 21], 0.4, ZIER),
    zeichneMasswerkfenster(s, 4.3, 23, 2.4, 6.4, licht, ZIER),
    zeichneMasswerkfenster(s, 4.7, 12.6, 1.6, 5, licht, ZIER, { bahnen: 1 }),
    zeichnePortal(s, TURM, 0, 2.6, 4.6, { stein: ZIER }),
    je([0.7, 10.3], (x) => zeichneStrebepfeiler(s, x, 1.4, 0, 31, WAND, { fiale: 2.4, stufen: 3 })),
    gurte(s, 0, 11, [32], 0.6, ZIER, 0.25),
  ];
}

/**
 * Two thin dark strips at x = 3 and x = 8 split the flat wall into three faces, so it reads as a
 * polygon. Each face gets one column of windows, in two rows on either side of the cornice at
 * 41.4. The clock fits between the upper windows, which end at 47, and the cornice at 50.
 */
function glockenstube(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 0.6, 10.4, 32.6, 50, ZIER, 32.8),
    schattiere(s, 7.6, 10.4, 32.6, 50, "#0000001e"),
    je([3, 8], (x) => schattiere(s, x - 0.12, x + 0.12, 32.6, 50, "#00000030")),
    gurte(s, 0.6, 10.4, [41.4], 0.4, ZIER),
    raster([1.3, 4.9, 8.5], [35, 43], (x, y) => zeichneRundbogenfenster(s, x, y, 1.2, 4, licht, WAND)),
    uhr(s, TURM, 48.5, 0.95),
    gurte(s, 0.6, 10.4, [50], 0.6, ZIER, 0.25),
    zeichneSpitzbogenband(s, 0.3, 10.7, 50.6, 1.1, ZIER, SOCKEL),
  ];
}

/**
 * Stacked upwards with small overlaps, so no gap shows: the hood ends at 57 while the box starts
 * at 56.4, and the spire ends at 82.2 while its knob sits at 81.9. Raising one piece means moving
 * all those above it.
 */
function turmhaube(s: Massstift): Bildteil {
  return [
    welscheHaube(s, TURM, 50.6, 8.2, 6.4, SCHIEFER, 1, 0.34),
    s.kasten(TURM - 1.3, 56.4, 2.6, 3.6, SCHIEFER),
    je([4.5, 5.65], (x) => bogenloch(s, x, 56.8, 0.85, 2.6)),
    gurte(s, 3.9, 7.1, [60], 0.4, SCHIEFER),
    zeichneTurmknauf(s, TURM, 60.4, 0.5, SCHIEFER, 0.3),
    nadel(s, TURM, 1.8, 61.4, 20.8, SCHIEFER),
    je([65, 72], (y) => goldknauf(s, TURM, y, 0.32, 0.1)),
    goldknauf(s, TURM, 81.9, 0.3, 0.3),
    goldkreuz(s, TURM, 82.6, 1.1),
  ];
}

/**
 * The tower follows the hall because it overlaps the hall's left edge, from 10.6 to 11. The belfry
 * and hood then build on the tower's top.
 */
export const zeichneDomBautzen: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), turm(s, licht), glockenstube(s, licht), turmhaube(s));
