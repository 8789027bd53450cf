// Sankt Leodegar in Gebweiler von Süden.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneBogenfries, zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { schattenkante, steinmetz } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Layers a church side view from back to front: nave roof, choir, crossing, nave walls and finally
 * the tower at the left end. The parts share one ground line and meet at fixed x positions, 9, 39
 * and 49 to 50, so a shifted edge must be changed in both neighbours. The helpers from steinmetz
 * are bound to the two stone colours once and used by the part functions. A common plinth is
 * painted over the wall feet at the end.
 */
const STEIN = "#9c6a5a";
const HELL = "#b88676";
const HELM = "#b39484";
const SCHIEFER = "#585d64";

const { wand, spitzfenster, rundfenster, streben } = steinmetz(STEIN, HELL);
/**
 * Here x is the left edge, unlike the window helpers, which take centre lines: 42.9 with width 3.2
 * is centred on 44.5.
 */
const arkade = (s: Massstift, x: number, y: number, w: number, h: number) =>
  zeichneSchalloeffnung(s, x, y, w, h, { stein: HELL });

function chor(s: Massstift, licht: string): Bildteil {
  // The buttresses at 55.8 and 61 stand between the windows at 53, 58.5 and 63; a moved window
  // needs its buttresses checked as well.
  return [
    zeichneDachflaeche(s, 49, 65.5, 16, 10, SCHIEFER, { ueber: 0.4, walmR: 6, art: "schiefer" }),
    wand(s, 49, 65.5, 0, 16),
    spitzfenster(s, licht, [53, 58.5, 63], 4, 2.4, 9.5),
    streben(s, [50.5, 55.8, 61, 65.5], 1.2, 0, 14.5, 2.4),
    schattenkante(s, 63.9, 65.5, 0, 16),
  ];
}

function vierung(s: Massstift, licht: string): Bildteil {
  const turm = [
    wand(s, 40.5, 48.5, 16, 31),
    je([21, 26.5], (y) => arkade(s, 42.9, y, 3.2, 3.4)),
    zeichneBogenfries(s, 40.5, 48.5, 30.8, 1, HELL),
    schattenkante(s, 46.9, 48.5, 16, 31, "#00000022"),
    zeichneTurmhelm(s, 40.3, 48.7, 31, 10.5, HELM, { art: null }),
    zeichneTurmkreuz(s, 44.5, 41.5, 1.4),
  ];
  // The crossing tower goes first, because its wall starts at 16 while the transept wall reaches
  // 17 and its gable 24. Both therefore cover the tower's foot and the lower part of its first
  // arcade.
  return [
    turm,
    wand(s, 39, 50, 0, 17),
    zeichneGiebeldreieck(s, 39, 50, 17, 7, STEIN, SCHIEFER, { ueber: 0.3, band: 0.4 }),
    zeichneLisenen(s, 39, 50, 0.8, 16.8, 1, HELL, { breite: 0.6 }),
    zeichneRosenfenster(s, 44.5, 12, 1.8, licht, HELL, { speichen: 8 }),
    rundfenster(s, licht, [44.5], 3, 1.4, 4),
    schattenkante(s, 48.4, 50, 0, 17),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Upper wall first, then the aisle roof over its foot. That roof ends at 6.8 + 2.4 = 9.2, just
  // below the upper windows, which begin at 9.6.
  return [
    wand(s, 9, 39, 7, 15),
    rundfenster(s, licht, achsen(12.2, 5.8, 5), 9.6, 1.2, 3.2),
    zeichneBogenfries(s, 9, 39, 14.8, 1.2, HELL),
    zeichneDachflaeche(s, 9, 39, 6.8, 2.4, SCHIEFER, { ueber: 0.3, art: "schiefer" }),
    wand(s, 9, 39, 0, 6.8),
    rundfenster(s, licht, achsen(12.1, 5.8, 5), 2.4, 1.4, 3),
    zeichneLisenen(s, 9, 39, 0.8, 6.6, 5, HELL, { breite: 0.5 }),
  ];
}

function suedturm(s: Massstift): Bildteil {
  // The bands at 8, 15, 21.5 and 28 divide the tower into storeys, and clock and arcades are
  // placed between them: the single arcade fills 16.5 to 20.1. The paired ones at 1.6 and 5.2,
  // each 2.2 wide, lie evenly around the axis 4.5.
  return [
    wand(s, 0, 9, 0, 34),
    zeichneLisenen(s, 0, 9, 1, 33.8, 1, HELL, { breite: 0.6 }),
    je([8, 15, 21.5, 28], (y) => zeichneBogenfries(s, 0, 9, y, 1, HELL) + s.kasten(-0.1, y, 9.2, 0.3, HELL, false)),
    zeichnePortal(s, 4.5, 0.3, 2.2, 4.4, { art: "rund", stein: HELL }),
    uhr(s, 4.5, 11.5, 1.2, { blatt: "#e8e2d2", zeiger: "#2a2622", rahmen: HELL }),
    arkade(s, 2.9, 16.5, 3.2, 3.6),
    je([1.6, 5.2], (x) => arkade(s, x, 23, 2.2, 3.6) + arkade(s, x, 29.5, 2.2, 3.4)),
    schattenkante(s, 7.2, 9, 0, 34),
    s.feld(-0.3, 9.3, 33.8, 34.3, HELL),
    zeichneTurmhelm(s, -0.3, 9.3, 34.3, 13, HELM, { art: null }),
    zeichneTurmkreuz(s, 4.5, 47.3, 1.4),
  ];
}

/**
 * The nave roof runs on to 41, 2 past the transept's left edge, so that no gap shows beside the
 * gable painted over it later.
 */
export const zeichneLeodegarGebweiler: Zeichnung = (s, licht) =>
  reihe(
    zeichneDachflaeche(s, 9, 41, 15, 8.5, SCHIEFER, { ueber: 0.4, art: "schiefer" }),
    chor(s, licht),
    vierung(s, licht),
    langhaus(s, licht),
    suedturm(s),
    zeichneMauerblock(s, 0, 65.5, 0.7, "#7e5246"),
  );
