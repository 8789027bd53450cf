// Schloss Babelsberg: gestaffelte Flügel und Türme, alle mit Zinnen.

import { raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { spitzportal } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { stange } from "./bekroenung.ts";
import { masswerk, sockel } from "./wand.ts";

const STEIN = "#d8c39b";
const HELL = "#e6d6b4";
const DUNKEL = "#b39d76";
/**
 * The bond is set up once and then called with the stick and the edges of a wall, so all joints in
 * this building share one pattern.
 */
const fugen = verband({ lage: 0.8, stoss: 1.6, farbe: "#00000016", dicke: 0.05 });

const zinnen = (s: Massstift, x0: number, x1: number, y: number) => zeichneZinnen(s, x0, x1, y, 1.1, 0.8, STEIN);

/**
 * fenster holds the left edges of the windows, and each gets two rows with sills at 2.4 and 8.4.
 * The upper row ends at 12.4, so h must stay above that; the lowest wing here is 15. An empty list
 * gives a plain wall.
 */
function fluegel(s: Massstift, licht: string, x0: number, x1: number, h: number, fenster: number[]): Bildteil {
  return [
    s.feld(x0, x1, 0, h, STEIN),
    fugen(s, x0, x1, 0.4, h),
    sockel(s, x0, x1, 0.8, DUNKEL),
    zinnen(s, x0 - 0.2, x1 + 0.2, h),
    raster(fenster, [2.4, 8.4], (x, y) =>
      zeichneRechteckfenster(s, x, y, 1.8, 4, licht, HELL, { verdachung: "gerade" }),
    ),
  ];
}

/**
 * Stands in front of the wing from 26 to 40, whose windows at 27.7 and 36.6 leave the stretch from
 * 30 to 36 free. Window and portal share the axis 33, as 31.2 + 1.8 shows.
 */
function erker(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(30, 36, 0, 15, HELL),
    masswerk(s, licht, [31.2], 5, 3.6, 9, 3, HELL),
    spitzportal(s, 33, 2.4, 4, 2, HELL),
  ];
}

/**
 * x is the axis. The parts stack without gaps: shaft to 23, cap to 23.8, then a point that ends at
 * 25.4.
 */
function ziertuermchen(s: Massstift, x: number): Bildteil {
  return [
    s.kasten(x - 0.6, 0, 1.2, 23, STEIN),
    s.kasten(x - 0.8, 23, 1.6, 0.8, HELL),
    s.eck(dreieck(x - 0.6, x + 0.6, 23.8, 1.6), DUNKEL),
  ];
}

/**
 * Covers most of the windowless wing between 47 and 55. The two tracery windows are centred on 51
 * and reach from 4 to 10 and from 12 to 18.
 */
function seitenturm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(47.5, 54.5, 0, 24, STEIN),
    schattiere(s, 52.4, 54.5, 0, 24, "#00000018"),
    zinnen(s, 47.3, 54.7, 24),
    je([4, 12], (y) => masswerk(s, licht, [49.6], y, 2.8, 6, 2, HELL)),
  ];
}

/**
 * The light band and the battlements project to the left of x = 0, as far as -0.4, so the drawing
 * is slightly wider than its walls.
 */
function hauptturm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(0, 12, 0, 26.6, STEIN),
    schattiere(s, 8, 12, 0, 26.6),
    fugen(s, 0, 12, 0.4, 26.6),
    s.feld(-0.3, 12.3, 25.4, 26.6, HELL),
    zinnen(s, -0.4, 12.4, 26.6),
    je([4, 11, 18], (y) => zeichneRechteckfenster(s, 4.6, y, 2.4, 4.4, licht, HELL, { verdachung: "gerade" })),
  ];
}

/**
 * The narrow shaft fits between the main tower, which ends at 12, and the wing's first window at
 * 19.5. Moving it right by more than 1 would cover that window.
 */
function treppenturm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(14.5, 18.5, 0, 30.4, STEIN),
    schattiere(s, 17.3, 18.5, 0, 30.4),
    s.feld(14.2, 18.8, 29.4, 30.4, HELL),
    zinnen(s, 14.1, 18.9, 30.4),
    je([6, 13, 20, 26], (y) => s.bogen(16, y, 1, 2, licht, s.fein > 0)),
    stange(s, 16.5, 0.2, 31.5, 32),
  ];
}

/**
 * Wings first, then whatever stands in front of them. Bay, turrets and towers have filled walls,
 * so drawing them earlier would let the wings paint over them.
 */
export const zeichneSchlossBabelsberg: Zeichnung = (s, licht) =>
  reihe(
    fluegel(s, licht, 12, 26, 17, [19.5, 23]),
    fluegel(s, licht, 26, 40, 20, [27.7, 36.6]),
    fluegel(s, licht, 40, 47, 15, [41.2, 44.4]),
    fluegel(s, licht, 47, 55, 18, []),
    erker(s, licht),
    ziertuermchen(s, 26.4),
    ziertuermchen(s, 39.6),
    seitenturm(s, licht),
    hauptturm(s, licht),
    treppenturm(s, licht),
  );
