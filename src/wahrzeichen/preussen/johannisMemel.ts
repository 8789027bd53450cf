// St. Johannis in Memel, nach dem Stadtbrand neugotisch wieder aufgebaut.

import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  MARK_ZIEGEL_HELL,
  zeichneKirchenschiff,
  zeichneTurmschaft,
} from "../bausteine/backstein.ts";
import { zeichneZiegelverband } from "../bausteine/fugen.ts";
import { knaufUndKreuz, schieferspitze } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Here x is the centre line, and the tip is added on top of y1. With y1 = 26 and spitzeH = 2.4 the
 * point ends at 28.4.
 */
const spitzpfeiler = (s: Massstift, x: number, w: number, y0: number, y1: number, spitzeH: number) =>
  s.feld(x - w / 2, x + w / 2, y0, y1, MARK_ZIEGEL_HELL) +
  s.eck(dreieck(x - w / 2, x + w / 2, y1, spitzeH), MARK_ZIEGEL_HELL);

/**
 * The window starts at 29 and is 4 wide, which centres it on 31, the middle of the front. The
 * pillars are drawn last because they straddle the edges at 26 and 36 and cover the ends of wall
 * and gable; their shafts reach 26, two units above the gable's peak at 24.
 */
function quergiebel(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(26, 36, 0, 16, MARK_ZIEGEL),
    zeichneZiegelverband(s, 26, 36, 0.5, 16),
    zeichneGiebeldreieck(s, 26, 36, 16, 8, MARK_ZIEGEL, MARK_ZIEGEL_DUNKEL, { ueber: 0.15, band: 0.4 }),
    zeichneMasswerkfenster(s, 29, 3, 4, 10, licht, MARK_ZIEGEL_HELL, { bahnen: 3 }),
    je([26, 36], (x) => spitzpfeiler(s, x, 0.8, 0, 26, 2.4)),
  ];
}

/**
 * The cornice ends at 40.5, and spire, gables and pinnacles all start there, so a new shaft height
 * has to move them too. The spire's tip at 40.5 + 33 = 73.5 carries the knob and cross. The two
 * gables meet at 6, where the middle pinnacle covers the seam.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneTurmschaft(s, licht, 0, 12, 40, { portalH: 6.4 }),
    je([0.5, 11.5], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 38, MARK_ZIEGEL, { stufen: 3, fiale: 2.6 })),
    zeichneGesims(s, -0.2, 12.2, 40, 0.5, MARK_ZIEGEL_HELL, { vor: 0.2 }),
    // Der Helm zuerst, sonst verdeckte er die Giebel an seinem Fuß.
    schieferspitze(s, 1.6, 10.4, 40.5, 33),
    [1, 6].map((x) => [s.eck(dreieck(x, x + 5, 40.5, 5.5), MARK_ZIEGEL), s.spitz(x + 1.9, 41.7, 1.2, 3, "#00000030")]),
    je([0.5, 6, 11.5], (x) => spitzpfeiler(s, x, 0.7, 40.5, 46.5, 2.1)),
    knaufUndKreuz(s, 6, 73.5, 0.25, 1.2),
  ];
}

/**
 * The transept front must follow the nave, which runs behind it from 26 to 36. The tower comes
 * last because its cornice reaches 12.2, slightly over the nave's start at 12.
 */
export const zeichneJohanniskircheMemel: Zeichnung = (s, licht) =>
  reihe(zeichneKirchenschiff(s, licht, 12, 52, 13, 27, { walmR: 6, fenster: 5 }), quergiebel(s, licht), turm(s, licht));
