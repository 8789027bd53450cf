// Die Westfront der Münchner Frauenkirche mit den beiden welschen Hauben.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { BACKSTEIN, BACKSTEIN_HELL, HAUSTEIN, HAUSTEIN_HELL, ziegelwand } from "./ziegelbau.ts";

/**
 * Puts one stone band at each given height. The 0.35 height and 0.15 projection are fixed here, so
 * the bands on the middle front, the tower shafts and the octagons stay alike.
 */
const gurte = (s: Massstift, x0: number, x1: number, hoehen: number[]) =>
  je(hoehen, (y) => zeichneGesims(s, x0, x1, y, 0.35, HAUSTEIN, { vor: 0.15 }));

/**
 * Fills the gap between the towers, so 12.5 and 27.5 must match the tower edges given in
 * zeichneFrauenkirche. The openings come after the wall, whose fill would otherwise cover them.
 */
function mittelfront(s: Massstift, licht: string): Bildteil {
  // Everything is centred on x = 20: the window starts at 17.4 and is 5.2 wide, so its middle is
  // 17.4 + 2.6. It spans 15 to 28 and so sits clear between the bands at 12 and 30.
  return [
    zeichneGiebeldreieck(s, 12.5, 27.5, 37, 17, BACKSTEIN, FARBE.ziegel, { ueber: 0, band: 0.6 }),
    ziegelwand(s, 12.5, 27.5, 0, 37, BACKSTEIN, 1),
    gurte(s, 12.5, 27.5, [12, 30]),
    zeichneMasswerkfenster(s, 17.4, 15, 5.2, 13, licht, HAUSTEIN, { bahnen: 3 }),
    je([17, 23], (x) => zeichneSpitzoeffnung(s, x, 41, 1.2, 4.4, FARBE.loch)),
    s.kasten(19.3, 47, 1.4, 1.4, FARBE.loch, false),
    zeichnePortal(s, 20, 0, 5.6, 9.5, { art: "spitz", stufen: 3, stein: HAUSTEIN_HELL, figuren: 2 }),
  ];
}

/**
 * Heights are absolute while widths follow x0 and x1. The wall starts at 60.6, the top of the
 * shaft's cornice (60 + 0.6), so both must change together.
 */
function achteck(s: Massstift, x0: number, x1: number): Bildteil {
  // For the left tower x0 is 1.3 and x1 is 11.7, giving w = 10.4 and mitte = 6.5. The shade then
  // starts at 8.58, exactly on the right-hand edge line.
  const [w, mitte] = [x1 - x0, (x0 + x1) / 2];
  return [
    ziegelwand(s, x0, x1, 60.6, 88.4, BACKSTEIN_HELL),
    s.feld(x1 - 0.3 * w, x1, 60.6, 88.4, "#00000022", false),
    je([x0 + 0.3 * w, x1 - 0.3 * w], (x) => s.feld(x - 0.1, x + 0.1, 60.6, 88.4, "#0000002a", false)),
    uhr(s, mitte, 66.7, 1.9),
    gurte(s, x0, x1, [72, 82]),
    zeichneSpitzoeffnung(s, mitte, 74, 1.2, 5.5, FARBE.loch),
    je([x0 + 0.7, mitte - 1.1, x1 - 2.9], (x) =>
      zeichneSchalloeffnung(s, x, 83.5, 2.2, 5.2, { bahnen: 1, stein: HAUSTEIN }),
    ),
    zeichneGesims(s, x0 - 0.2, x1 + 0.2, 88, 0.45, HAUSTEIN),
    zeichneZwiebelhelm(s, mitte, 88.4, w + 0.4, 8.4, FARBE.kupfer, { bauch: 1.12, hals: 0.2 }).t,
    s.kasten(mitte - 0.55, 96.3, 1.1, 1.3, FARBE.kupfer),
    s.kasten(mitte - 0.75, 97.6, 1.5, 0.25, FARBE.kupferDunkel),
    zeichneTurmknauf(s, mitte, 97.85, 0.25, FARBE.gold, 0.3),
  ];
}

/**
 * The shadow is laid on last, so it also tints the openings of the shaft. It ends at 60 and leaves
 * the octagon as it is.
 */
function zeichneFrauenturm(s: Massstift, x0: number, x1: number, licht: string, { schatten = false } = {}): Bildteil {
  const [w, mitte] = [x1 - x0, (x0 + x1) / 2];
  // Bands start at 7.5 and slits at 11.6, both in steps of 7.5. Each slit therefore begins 4.1
  // above a band and, being 2.2 high, ends 1.2 below the next one.
  return [
    ziegelwand(s, x0, x1, 0, 60, BACKSTEIN, 1),
    gurte(s, x0, x1, achsen(7.5, 7.5, 7)),
    raster([x0 + 0.28 * w, mitte, x1 - 0.28 * w], achsen(11.6, 7.5, 7), (x, y) =>
      s.kasten(x - 0.35, y, 0.7, 2.2, FARBE.loch, false),
    ),
    zeichneSpitzoeffnung(s, mitte, 2.5, 2.4, 6.2, FARBE.loch),
    zeichneMasswerkfenster(s, mitte - 1.1, 2.6, 2.2, 5.6, licht, HAUSTEIN),
    s.feld(x1 - 0.18 * w, x1, 0, 60, "#0000001c", false),
    zeichneGesims(s, x0 - 0.2, x1 + 0.2, 60, 0.6, HAUSTEIN),
    achteck(s, x0 + 0.8, x1 - 0.8),
    schatten && s.feld(x0, x1, 0, 60, "#00000016", false),
  ];
}

/**
 * The towers follow the middle front so that their cornices lie over its edges, and the plinth
 * comes last to cover the foot of all three.
 */
export const zeichneFrauenkirche: Zeichnung = (s, licht) =>
  reihe(
    mittelfront(s, licht),
    zeichneFrauenturm(s, 0.5, 12.5, licht),
    zeichneFrauenturm(s, 27.5, 39.5, licht, { schatten: true }),
    zeichneMauerblock(s, 0.5, 39.5, 0.8, HAUSTEIN),
  );
