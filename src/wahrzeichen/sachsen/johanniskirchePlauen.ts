// Die Plauener Johanniskirche mit ihrem Turmpaar und dem Querhausgiebel.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe, zeichneBogenfries } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { goldknauf, gurte, nadel, quaderwerk, schattiere, welscheHaube } from "../bausteine/bauglieder.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const WAND = "#c4b79f";
const TURM_VORN = "#ab9d86";
const TURM_HINTEN = "#8f826e";
const ZIER = "#ddd3c0";
const SCHIEFER = "#59606a";
const KUPFER = "#6f9a6e";
/**
 * Translucent black with alpha 0x1e of 255, about 12 percent, so the joints darken whatever stone
 * colour lies beneath. The masonry helper and the coarse joints in the transept gable share it,
 * which keeps both patterns equally strong.
 */
const FUGEN = "#0000001e";
const mauer = quaderwerk(FUGEN);

/**
 * Stacks the hood upwards from `y`, the top of the tower wall, around the axis `x`. The first 4.3
 * units stay empty here because the caller fills them with the recessed storey and its cornice.
 * The lantern box starts at y + 11.6, below the dome's end at y + 4.3 + 8.6 = y + 12.9, so no gap
 * shows. Above it the parts meet exactly: 11.6 + 2.6 = 14.2 and 14.2 + 2.4 = 16.6.
 */
function turmhaube(s: Massstift, x: number, y: number, w: number): Bildteil {
  return [
    welscheHaube(s, x, y + 4.3, w, 8.6, KUPFER, 1, 0.2),
    s.kasten(x - 0.9, y + 11.6, 1.8, 2.6, KUPFER),
    gurte(s, x - 0.9, x + 0.9, [y + 11.6], 0.25, FARBE.gold, 0.05),
    je([x - 0.75, x + 0.15], (links) => s.bogen(links, y + 11.9, 0.6, 1.8, FARBE.loch)),
    welscheHaube(s, x, y + 14.2, 2.2, 2.4, KUPFER, 1, 0.2),
    goldknauf(s, x, y + 16.6, 0.15, 1),
  ];
}

function zeichnePlauenerTurm(
  s: Massstift,
  x0: number,
  x1: number,
  h: number,
  farbe: string,
  licht: string,
  vorn: boolean,
): Bildteil {
  const [mitte, w] = [(x0 + x1) / 2, x1 - x0];
  // The storey above the main cornice is set in by 8 percent of the width on each side. For the
  // front tower from 7 to 17 that gives 7.8 to 16.2, and the hood is then 0.96 * 8.4 = 8.064 wide.
  const [links, rechts] = [x0 + 0.08 * w, x1 - 0.08 * w];
  // Takes the middle of the slit as `x`, while the window helper wants its left edge, hence the
  // shift by half of the 0.8 width.
  const schlitz = (x: number, y: number, hoch: number) =>
    zeichneRundbogenfenster(s, x - 0.4, y, 0.8, hoch, licht, null, { sprossen: false });
  // The front tower gets a grid of three by two slits plus two single ones, the rear tower just
  // two. The rear tower also lacks the right disc: at 5 + 0.22 * 8 = 6.76 with radius 0.6 it would
  // reach 7.36 and be cut by the front tower, which begins at 7.
  return [
    mauer(s, x0, x1, 0, h, farbe),
    schattiere(s, x1 - 0.3 * w, x1, 0, h),
    vorn
      ? [
          raster(achsen(mitte - 1.2, 1.2, 3), [21, 28], (x, y) => schlitz(x, y, 3.6)),
          schlitz(mitte, 12, 2.4),
          schlitz(mitte, 4, 2),
        ]
      : je([18, 27], (y) => schlitz(mitte, y, 3)),
    gurte(s, x0, x1, [10, 19], 0.3, ZIER, 0.1),
    zeichneBogenfries(s, x0 + 0.3, x1 - 0.3, h - 1.2, 1, ZIER),
    gurte(s, x0, x1, [h], 0.5, ZIER, 0.2),
    s.feld(links, rechts, h + 0.5, h + 3.9, farbe),
    schattiere(s, rechts - 0.3 * (rechts - links), rechts, h + 0.5, h + 3.9),
    je(
      vorn ? [mitte - 0.22 * w, mitte + 0.22 * w] : [mitte - 0.22 * w],
      (x) => s.kreis(x, h + 2.3, 0.6, ZIER) + s.kreis(x, h + 2.3, 0.4, licht, false),
    ),
    gurte(s, links, rechts, [h + 3.9], 0.4, ZIER),
    turmhaube(s, mitte, h, 0.96 * (rechts - links)),
  ];
}

/**
 * The ridge lies at 14 + 13 = 27. The roof turret starts at 24, inside the roof, and its needle
 * starts at 29 although the box reaches 30, so both joints overlap.
 */
function dach(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 16, 52, 14, 13, SCHIEFER, { art: "schiefer", ueber: 0.3, walmR: 3 }),
    zeichneGaubenreihe(s, 18, 36, 18, 4, SCHIEFER, licht, { w: 0.8, h: 0.9 }),
    s.kasten(43, 24, 0.5, 6, SCHIEFER),
    nadel(s, 43.25, 1.3, 29, 4, SCHIEFER),
    goldknauf(s, 43.25, 33, 0.12, 0.4),
  ];
}

/**
 * The wall runs to 38, under the transept that begins at 37.4, so no seam opens between them. The
 * second strip from 49 to 52.2 is the piece that reappears to the right of the transept; from 50.4
 * on it stays visible.
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 16, 38, 0, 14, WAND),
    gurte(s, 16, 38, [13.6], 0.4, ZIER),
    zeichneBogenfries(s, 16.2, 37.8, 12.6, 1, ZIER),
    s.feld(16, 38, 0, 1, TURM_VORN),
    s.feld(16, 38, 2.6, 2.9, ZIER),
    je(achsen(18.6, 5, 4), (x) => zeichneRundbogenfenster(s, x, 3.4, 2.4, 8, licht, ZIER)),
    je(achsen(21.9, 5, 3), (x) => zeichneStrebepfeiler(s, x, 0.9, 0, 12.4, WAND, { fiale: 0, stufen: 3 })),
    s.feld(49, 52.2, 0, 14, WAND),
    schattiere(s, 50.8, 52.2, 0, 14),
    zeichneRundbogenfenster(s, 50.4, 3.4, 1.4, 6, licht, ZIER),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  const mitte = 43.9;
  // The parts are symmetric about `mitte`, the middle of 37.4 and 50.4. In the gable triples only
  // left edge and height vary: at width 1 the tall window spans 43.4 to 44.4 and is centred on
  // 43.9.
  return [
    mauer(s, 37.4, 50.4, 0, 16, WAND),
    s.feld(37.4, 50.4, 0, 1, TURM_VORN),
    gurte(s, 37.4, 50.4, [5.2, 12, 16], 0.35, ZIER),
    zeichneGiebeldreieck(s, 37.4, 50.4, 16, 14.6, WAND, ZIER, { ueber: 0.2 }),
    zeichneGrobeFugen(s, 39.4, 48.4, 16, 23, { farbe: FUGEN }),
    zeichneRosenfenster(s, mitte, 8.4, 2.1, licht, ZIER, { speichen: 10 }),
    je(ecken([42.05, 4.6], [43.4, 5.8], [44.75, 4.6]), ([x, h]) =>
      zeichneMasswerkfenster(s, x, 19, 1, h, licht, ZIER, { bahnen: 1 }),
    ),
    zeichneBlendbogenreihe(s, 39, 48.8, 13, 2.4, 5, { spitz: true }),
    zeichnePortal(s, mitte, 0, 2.6, 4.2, { stein: ZIER }),
    je([37.9, 49.9], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 17, WAND, { fiale: 3.4, stufen: 3 })),
    s.kasten(mitte - 0.3, 30.4, 0.6, 1.2, ZIER),
    zeichneTurmkreuz(s, mitte, 31.6, 1.6),
  ];
}

/**
 * Later parts cover earlier ones, so the order is the depth. The front tower must come last: it
 * overlaps the rear tower between 7 and 9 and the start of the nave between 16 and 17.
 */
export const zeichneJohanniskirchePlauen: Zeichnung = (s, licht) =>
  reihe(
    zeichnePlauenerTurm(s, 1, 9, 33, TURM_HINTEN, licht, false),
    dach(s, licht),
    langhaus(s, licht),
    querhaus(s, licht),
    zeichnePlauenerTurm(s, 7, 17, 36, TURM_VORN, licht, true),
  );
