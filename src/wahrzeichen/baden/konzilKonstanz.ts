// Das Kaufhaus am Konstanzer Hafen.

import { achsen, ecken, raster, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquaderpaar, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { KRAEFTIG } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a broad hipped-roof building in two layers: the roof with its dormers first, then the wall
 * with doors and windows. Light colours the dormer openings and the wall windows, while the random
 * source is used for the rubble joints alone.
 */
const STEIN = "#aa9d80";
const DACH = "#8e4a36";
/**
 * Dormer outlines are given relative to an anchor point, and `setzeVorlage` places them at scale
 * 1. Both templates peak at x = -0.15, so wall and roof must be changed together.
 */
const GAUBE = ecken([-1.4, 0], [1.1, 0], [1.1, 1.9], [-0.15, 3], [-1.4, 1.9]);
const GAUBENDACH = ecken([-1.7, 1.7], [-0.15, 3.3], [1.4, 1.7], [1.4, 2.1], [-0.15, 3.6], [-1.7, 2.1]);

function dach(s: Massstift, licht: string): Bildteil {
  const gaube = (x: number, y: number) =>
    reihe(
      s.eck(setzeVorlage(GAUBE, x, y, 1), "#d9cdb2"),
      alsDach(s.eck(setzeVorlage(GAUBENDACH, x, y, 1), DACH)),
      s.kasten(x - 0.8, y + 0.3, 1.2, 1.3, licht, s.fein > 0),
    );
  // The hips cut 11.5 off each end, so the roof narrows upward; the upper row therefore has three
  // dormers from 15 to 35, against five from 9 to 41 below.
  return [
    zeichneDachflaeche(s, 0, 50, 11, 17, DACH, { ueber: 0.8, walmL: 11.5, walmR: 11.5 }),
    raster(achsen(9, 8, 5), [14], gaube),
    raster([15, 25, 35], [20], gaube),
  ];
}

function mauer(s: Massstift, licht: string, zufall: Zufall): Bildteil {
  // Doors are placed by their centre, windows by their left edge. The dark opening is 0.6 narrower
  // and 0.4 lower than the stone arch painted before it, which leaves the surround visible.
  return [
    s.kasten(0, 0, 50, 11, "#cfc3a8"),
    zeichneBruchsteinfugen(s, 0.5, 49.5, 1, 10.5, zufall, KRAEFTIG),
    zeichneEckquaderpaar(s, 0, 50, 0.8, 11, STEIN),
    s.kasten(48.5, 0, 1.5, 11, "#00000016", false),
    zeichneMauerblock(s, 0, 50, 0.8, STEIN),
    achsen(4, 7, 7).map((x) => [
      s.spitz(x - 1.4, 0, 2.8, 3.8, STEIN, true),
      s.spitz(x - 1.1, 0, 2.2, 3.4, "#4a3a2a"),
      s.fein > 0 && s.strich(x, 0, x, 2.6, "#00000060"),
    ]),
    achsen(2.15, 4.1, 12).map((x) => [
      zeichneRechteckfenster(s, x, 5.3, 0.9, 1.5, licht, STEIN),
      zeichneRechteckfenster(s, x, 8.3, 0.9, 1.3, licht, STEIN, { bank: false }),
    ]),
  ];
}

export const zeichneKonzil: Zeichnung = (s, licht, zufall) => reihe(dach(s, licht), mauer(s, licht, zufall));
