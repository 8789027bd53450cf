// Die Wartburg auf ihrem Felsgrat: links die Vorburg aus Fachwerk, rechts Bergfried und Palas.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { feldmitten, je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG, verband, zeichneSandsteinfugen } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { SCHLICHT, spitze } from "../hessen/bauteile.ts";

const MAUER = "#cdbf9f";
const RINGMAUER = "#ab9d7f";
const DACH = "#7d4a36";
/**
 * Both the visible hill and the reference for foundations and woods. The castle stands on the
 * level stretch at 58 between 70 and 140, while the ring wall reaches a little beyond it on both
 * sides.
 */
const BERG = ecken(
  [0, 0],
  [18, 8],
  [36, 20],
  [52, 34],
  [64, 48],
  [70, 58],
  [140, 58],
  [148, 50],
  [160, 38],
  [174, 24],
  [188, 11],
  [200, 0],
);

/**
 * Takes the lowest ground height under the wall and goes 0.6 deeper, so that no gap opens on a
 * slope. From 68 to 142 the ground is lowest at the left end, about 54.67, which puts the foot at
 * about 54.07; on the level summit it is 57.4.
 */
const fundament = (x0: number, x1: number) => findeProfilMinimum(BERG, x0, x1) - 0.6;
/**
 * Only the top edge is passed in, because the foot follows from the hill. A change to BERG
 * therefore moves every wall foot with it.
 */
const mauer = (s: Massstift, x0: number, x1: number, oben: number, farbe = MAUER) =>
  s.feld(x0, x1, fundament(x0, x1), oben, farbe);
const quader = verband({ lage: 1, stoss: 2, ...KRAEFTIG });
/**
 * The windows are one unit wide, so subtracting 0.5 centres each in its field. Four windows
 * between 98 and 110 have their centres at 99.5, 102.5, 105.5 and 108.5.
 */
const fenster = (s: Massstift, x0: number, x1: number, y: number, anzahl: number, licht: string) =>
  je(feldmitten(x0, x1, anzahl), (x) => zeichneRechteckfenster(s, x - 0.5, y, 1, 1.5, licht, RINGMAUER, SCHLICHT));

/**
 * Draws a rock from a unit shape, with x as the middle of its foot and w and h as scale. For x =
 * 116, y = 30, w = 14 and h = 8 the foot starts at 109 and the peak lies at 114.6 and 38. Body and
 * shade share the points in rechts, so their right edges coincide at every size.
 */
function fels(s: Massstift, x: number, y: number, w: number, h: number): Bildteil {
  const bei = (u: number, v: number): Punkt => [x + u * w, y + v * h];
  const rechts = [bei(0.22, 0.85), bei(0.5, 0.2), bei(0.42, 0)];
  return [
    s.eck([bei(-0.5, 0), bei(-0.38, 0.6), bei(-0.1, 1), ...rechts], "#b9ad95"),
    s.eck([bei(0.05, 0), bei(0.05, 0.93), ...rechts], "#00000020", false),
  ];
}

/**
 * Sets one timbered storey on a stone base that fills the space from the hill to sohle. walmL is
 * passed on to the roof, and 0 is used for the house that adjoins another on its left.
 */
function fachwerkhaus(
  s: Massstift,
  x0: number,
  x1: number,
  sohle: number,
  dachH: number,
  walmL: number,
  fensterzahl: number,
  licht: string,
): Bildteil {
  // The timbered storey is always 5 units high, whatever the width or the roof.
  const traufe = sohle + 5;
  const pfosten = schritte(x0, x1, 1.6);
  // Every second bay gets one diagonal, starting with the first. For a house from 72 the first
  // runs from 72 to 73.6 and the next from 75.2 to 76.8, all rising to the right.
  const streben = nachbarn(pfosten)
    .filter((_, i) => i % 2 === 0)
    .map(([a, b]): Linie => [a, sohle, b, traufe]);
  return [
    zeichneDachflaeche(s, x0, x1, traufe, dachH, DACH, { ueber: 0.4, walmL }),
    mauer(s, x0, x1, sohle),
    s.feld(x0, x1, sohle, traufe, "#ece4cf"),
    s.fein > 0 &&
      s.striche(
        [...waagrechte([sohle, traufe], x0, x1), ...senkrechte(pfosten, sohle, traufe), ...streben],
        "#5e4430",
        0.16,
      ),
    fenster(s, x0 + 1, x1 - 1, sohle + 1.6, fensterzahl, licht),
  ];
}

/**
 * The three houses are put together first but returned after the ring wall, since only the order
 * of the returned list counts. The gate at 58.3 lies in the stone base beneath the gatehouse
 * storey, which starts at 64.
 */
function vorburg(s: Massstift, licht: string): Bildteil {
  const torhaus = [fachwerkhaus(s, 72, 86, 64, 6, 3, 4, licht), s.bogen(76, 58.3, 2.4, 3.6, FARBE.loch)];
  const vogtei = fachwerkhaus(s, 86, 97, 63, 5, 0, 3, licht);
  const ritterhaus = [
    zeichneDachflaeche(s, 97, 111, 71, 6, DACH, { ueber: 0.4, walmR: 3 }),
    mauer(s, 97, 111, 71),
    je([62.5, 67], (y) => fenster(s, 98, 110, y, 4, licht)),
  ];
  // The joints start at the same computed foot as the wall, so the two stay aligned when the hill
  // changes.
  return [
    mauer(s, 68, 142, 61, RINGMAUER),
    zeichneSandsteinfugen(s, 68, 142, fundament(68, 142), 61),
    torhaus,
    vogtei,
    ritterhaus,
  ];
}

/**
 * The top is stacked without gaps: the wall ends at 91, the cornice at 91.5, and the battlements
 * of 1.2 end at 92.7, where the cross begins.
 */
function bergfried(s: Massstift): Bildteil {
  return [
    mauer(s, 100, 108, 91),
    s.feld(105.5, 108, 58, 91, "#0000001c", false),
    quader(s, 100, 108, 71, 91),
    je([78, 84], (y) => s.bogen(103.4, y, 1.2, 2.2, FARBE.loch)),
    zeichneGesims(s, 99.6, 108.4, 91, 0.5, RINGMAUER),
    zeichneZinnen(s, 99.6, 108.4, 91.5, 1.2, 1, MAUER),
    zeichneTurmkreuz(s, 104, 92.7, 4.2, FARBE.goldDunkel),
  ];
}

/**
 * Same build as the keep, but lower and without ashlar joints or a cross; its battlements stand on
 * the cornice at 82.5.
 */
function suedturm(s: Massstift): Bildteil {
  return [
    mauer(s, 113, 120, 82),
    s.feld(118, 120, 58, 82, "#00000020", false),
    zeichneGesims(s, 112.6, 120.4, 82, 0.5, RINGMAUER),
    zeichneZinnen(s, 112.6, 120.4, 82.5, 1.1, 0.9, MAUER),
    s.bogen(115.6, 75, 1, 2, FARBE.loch),
  ];
}

function palas(s: Massstift, licht: string): Bildteil {
  return [
    spitze(s, 119.7, 138.3, 75, 10, DACH, "#00000024"),
    mauer(s, 120, 138, 75),
    s.feld(134, 138, 58, 75, "#0000001a", false),
    quader(s, 120, 138, 59, 75),
    raster(achsen(121.2, 2.2, 8), [62, 68], (x, y) => s.bogen(x, y, 1.3, 2.6, FARBE.loch)),
    s.eck(dreieck(126, 132, 75, 6), MAUER),
    zeichneRechteckfenster(s, 128.4, 76.3, 1.2, 2, licht, RINGMAUER, SCHLICHT),
  ];
}

/**
 * Works from the back to the front: hill, woods, rocks, then the buildings. Trees are limited to
 * 55, below the summit at 58. The random source is used only for the woods, and licht reaches only
 * the parts with lit windows.
 */
export const zeichneWartburg: Zeichnung = (s, licht, zufall) =>
  reihe(
    alsBoden(s.eck(BERG, "#3f5a36")),
    bewaldeHuegel(s, BERG, zufall, "#344d2e", { bis: 55 }),
    fels(s, 116, 30, 14, 8),
    fels(s, 150, 22, 10, 6),
    vorburg(s, licht),
    bergfried(s),
    suedturm(s),
    palas(s, licht),
  );
