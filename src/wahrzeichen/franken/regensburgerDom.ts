// Die Westfront des Regensburger Doms mit den durchbrochenen Helmen.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { legeHelmSchuppen, zeichneMasswerkHelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gesimse, krabbengiebel, wand, zeichneLanzettblende } from "./bauteile.ts";

const STEIN = "#b9b2a2";
const HELL = "#cbc5b6";
const BLENDE = "#8f887a";
const BLINDGLAS = "#3e3a34";

/**
 * The porch is prepared first but placed last in the result, because its gable reaches up to 15
 * and crosses the cornice at 14.6. The crockets need the half width 5.4 of the same gable, which
 * runs from 13.6 to 24.4.
 */
function mittelfront(s: Massstift, licht: string): Bildteil {
  const vorhalle = [
    s.feld(13.6, 24.4, 0, 10.5, HELL),
    zeichnePortal(s, 19, 0, 4.2, 9, {
      art: "spitz",
      stufen: 3,
      stein: STEIN,
      tympanon: "#a39b8a",
      figuren: 2,
      figurFarbe: "#d6d0c2",
    }),
    zeichneGiebeldreieck(s, 13.6, 24.4, 10.5, 4.5, STEIN, HELL, { ueber: 0.1, band: 0.35 }),
    zeichneKrabben(s, 19, 10.5, 5.4, 4.5, HELL, 1.2),
  ];
  // The upper gable starts on the parapet at 37.6 and peaks at 49, where the ball of radius 0.4
  // around 49.4 touches it. The small window in it ends at 45.4; there the gable is still about
  // 3.5 wide, enough for the window's 2. It gets the dark glass and does not change with licht.
  return [
    wand(s, 13, 25, 36, STEIN),
    zeichneMasswerkfenster(s, 16.2, 16, 5.6, 15, licht, HELL, { bahnen: 3 }),
    gesimse(s, 13, 25, [14.6, 35.4], 0.5, HELL),
    s.feld(13, 25, 35.9, 37.6, HELL),
    s.fein > 0 && je(achsen(13.4, 0.95, 12), (x) => s.spitz(x, 36.1, 0.6, 1.3, BLENDE)),
    krabbengiebel(s, 19, 5.5, 37.6, 11.4, STEIN, HELL, 1.5),
    zeichneMasswerkfenster(s, 18, 40, 2, 5.4, BLINDGLAS, HELL, { bahnen: 1 }),
    s.kreis(19, 49.4, 0.4, HELL),
    vorhalle,
  ];
}

function zeichneDomturmRegensburg(
  s: Massstift,
  x0: number,
  x1: number,
  licht: string,
  { rechts = false } = {},
): Bildteil {
  // Half the width of the upper storey is the distance from the axis to the edge, less 1.4. For a
  // tower from 0 to 13 the axis is 6.5 and halb is 5.1, so the storey spans 1.4 to 11.6. The spire
  // uses the same value and therefore fits on it.
  const mitte = (x0 + x1) / 2;
  const halb = mitte - x0 - 1.4;
  // This storey stands on the cornice top at 55.6 and ends with a slab at 66.6. Its shade begins
  // 0.4 * halb right of the axis, the same share that the spire is given for its own shade.
  const achteck = [
    s.feld(mitte - halb, mitte + halb, 55.6, 66, STEIN),
    je([mitte - 2, mitte + 0.3], (x) => zeichneMasswerkfenster(s, x, 56.6, 1.7, 7.5, BLINDGLAS, HELL, { bahnen: 1 })),
    s.feld(mitte + 0.4 * halb, mitte + halb, 55.6, 66, "#00000024", false),
    je([x0 + 1.1, x1 - 1.1], (x) => zeichneStrebepfeiler(s, x, 0.8, 55.6, 66, HELL, { stufen: 1, fiale: 4.2 })),
    s.feld(x0 + 1, x1 - 1, 66, 66.6, HELL),
  ];
  // Axis, foot, half width and height are passed identically to the spire, its scales and its
  // crockets; if one call differed, the ornaments would leave the outline. The tip lies at 66.6 +
  // 37.9 = 104.5, and the ball and cross are set by hand to match.
  const helm = [
    zeichneMasswerkHelm(s, mitte, 66.6, halb, 37.9, STEIN, legeHelmSchuppen(s, mitte, 66.6, halb, 37.9), {
      schatten: 0.4 * halb,
      schattenFarbe: "#00000026",
    }),
    zeichneKrabben(s, mitte, 66.6, halb, 37.9, HELL, 2.4),
    s.kreis(mitte, 104.8, 0.4, HELL),
    zeichneTurmkreuz(s, mitte, 105.1, 1.4, HELL),
  ];
  // Only the window at 19 shows licht; the pairs of lights above keep the dark glass. Those start
  // just above the cornices at 33 and 44 and end below the next one.
  return [
    wand(s, x0, x1, 55, STEIN),
    je([x0 + 0.8, x1 - 0.8], (x) => zeichneStrebepfeiler(s, x, 1.3, 0, 55, HELL, { stufen: 3, fiale: 4 })),
    gesimse(s, x0, x1, [17, 33, 44], 0.4, HELL),
    zeichneMasswerkfenster(s, mitte - 1.4, 19, 2.8, 12.5, licht, HELL),
    je([34.5, 45.2], (y) => zeichneMasswerkfenster(s, mitte - 1.6, y, 3.2, 8.5, BLINDGLAS, HELL)),
    zeichneLanzettblende(s, mitte - 1.1, 5, 2.2, 9, HELL, BLENDE),
    zeichneGesims(s, x0, x1, 55, 0.6, HELL),
    achteck,
    helm,
    rechts && s.feld(x0, x1, 0, 55, "#00000014", false),
  ];
}

/**
 * The middle front fills 13 to 25 exactly between the towers, so a new tower width would need its
 * numbers changed too. Only the right tower gets the extra shade.
 */
export const zeichneRegensburgerDom: Zeichnung = (s, licht) =>
  reihe(
    mittelfront(s, licht),
    zeichneDomturmRegensburg(s, 0, 13, licht),
    zeichneDomturmRegensburg(s, 25, 38, licht, { rechts: true }),
  );
