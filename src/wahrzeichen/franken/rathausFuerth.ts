// Das Fürther Rathaus mit seinem Turm nach Florentiner Art.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBogenfries } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { zeichneGrobeFugen, zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gesimse, wand } from "./bauteile.ts";

const STEIN = "#cdb184";
const HELL = "#dcc29a";
const DUNKEL = "#ad936a";

/**
 * One call fills a vertical axis with three openings of equal width, all starting at the left edge
 * x.
 */
function saalbau(s: Massstift, licht: string): Bildteil {
  const achse = (x: number) => [
    s.bogen(x, 1.2, 1.7, 3.6, licht, s.fein > 0),
    zeichneRundbogenfenster(s, x, 7.4, 1.7, 3.6, licht, HELL),
    zeichneRundbogenfenster(s, x, 13.6, 1.7, 3.4, licht, HELL),
  ];
  // Eight axes run from 2 to 25.8 in steps of 3.4. The next three steps, 29.2, 32.6 and 36, are
  // left out for the tower, which covers 28 to 36, and 39.4 continues the same grid behind it.
  // Coarse joints fill the ground floor up to the cornice at 6, the same height that is passed to
  // the ashlar wall.
  return [
    zeichneQuaderwand(s, 0, 44, 0, 19, STEIN, 6),
    zeichneGrobeFugen(s, 0, 44, 0.6, 6, { lage: 0.9, stoss: 2.4 }),
    gesimse(s, 0, 44, [6], 0.5, HELL),
    gesimse(s, 0, 44, [12.4], 0.45, HELL),
    [...achsen(2, 3.4, 8), 39.4].map(achse),
    s.feld(-0.3, 44.3, 19, 20.1, HELL),
    zeichneDachflaeche(s, 0, 44, 20.1, 2.2, "#7b5a4a", { ueber: 0.1, art: null }),
    s.feld(37, 44, 0, 19, "#0000001a", false),
  ];
}

/**
 * The gallery projects by 1 on each side of the shaft, 27 to 37 against 28 to 36, and starts at
 * the wall top of 40. Its battlements stand on its upper edge at 43.2.
 */
function turm(s: Massstift, licht: string): Bildteil {
  const wehrgang = [
    s.feld(27, 37, 40, 43.2, HELL),
    s.fein > 0 && je(achsen(27.4, 1, 10), (x) => s.kasten(x, 40, 0.35, 1.3, DUNKEL, false)),
    zeichneBogenfries(s, 27, 37, 41.4, 1, DUNKEL),
    zeichneZinnen(s, 27, 37, 43.2, 1, 0.8, HELL),
  ];
  // The bell chamber rises from the gallery top at 43.2, and the mast starts at 53.1, where the
  // upper battlements end. The mast is 0.16 wide and begins at 31.92, so it is centred on the
  // tower axis.
  const glockenstube = [
    s.feld(29.6, 34.4, 43.2, 51, STEIN),
    s.bogen(30.4, 44.4, 3.2, 4.4, FARBE.loch, s.fein > 0),
    s.feld(33.2, 34.4, 43.2, 51, "#00000022", false),
    s.feld(29.1, 34.9, 51, 52.2, HELL),
    zeichneZinnen(s, 29.1, 34.9, 52.2, 0.9, 0.7, HELL),
    s.kasten(31.92, 53.1, 0.16, 2, FARBE.eisen),
  ];
  // Everything is centred on x 32, but windows and arches take a left edge: 31.1 with width 1.8
  // and 31.4 with width 1.2 give the same axis. The upper stages come last, so the bell chamber
  // stands in front of the gallery battlements.
  return [
    wand(s, 28, 36, 40, STEIN),
    s.bogen(30.4, 0, 3.2, 4.8, "#3a3026", s.fein > 0),
    je([8, 14], (y) => zeichneRundbogenfenster(s, 31.1, y, 1.8, 3.4, licht, HELL)),
    je([21, 27.5], (y) => zeichneRundbogenfenster(s, 31.4, y, 1.2, 2.6, licht, HELL)),
    uhr(s, 32, 34.6, 1.7),
    s.feld(33.6, 36, 0, 40, "#00000020", false),
    wehrgang,
    glockenstube,
  ];
}

export const zeichneRathausFuerth: Zeichnung = (s, licht) => reihe(saalbau(s, licht), turm(s, licht));
