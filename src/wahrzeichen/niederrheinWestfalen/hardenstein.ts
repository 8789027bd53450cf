// Die Ruine Hardenstein am Ufer der Ruhr.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquader, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { GROBER_BRUCHSTEIN } from "./bauhuette.ts";

const BRUCHSTEIN = "#8f8a7c";
const WERKSTEIN = "#a7a294";
const HOEHLE = "#2c2824";
const GRUEN = "#5f7a48";

/**
 * The masonry joints stop at 16.5, the height of the lowest point of the ragged wall top, so that
 * no course runs out into the sky.
 */
function palas(s: Massstift, zufall: Zufall): Bildteil {
  // The wall top is listed from right to left, from x 40 back to x 14, because the outline starts
  // at the lower left corner, runs to the lower right and then continues with these points. In the
  // opposite order the outline would cross itself.
  const krone = ecken([40, 17], [37, 18.5], [34, 16.5], [30, 19], [26, 17.5], [22, 20], [18, 18.6], [14, 19.4]);
  return [
    s.eck([[14, 7], [40, 7], ...krone], BRUCHSTEIN),
    zeichneBruchsteinfugen(s, 14.5, 39.5, 7.5, 16.5, zufall, GROBER_BRUCHSTEIN),
    je(
      achsen(17, 5, 4),
      (x) => s.bogen(x, 11, 1.6, 3.2, HOEHLE, s.fein > 0) + s.kasten(x - 0.2, 10.8, 2, 0.3, WERKSTEIN),
    ),
    zeichneSchlitze(s, achsen(15.6, 2, 11), 15.6, 0.4, 0.4),
    zeichneSchlitze(s, achsen(19.8, 5, 4), 8, 1.2, 0.3),
    s.feld(37, 40, 7, 17, "#0000001c", false),
  ];
}

/**
 * The stump shares the edge at x 40 with the palas. Its joints end at 21.5, just under the lowest
 * notch of its top at 22.
 */
function turmstumpf(s: Massstift, zufall: Zufall): Bildteil {
  return [
    s.eck(ecken([40, 7], [48, 7], [48, 22], [46.5, 23.4], [44.5, 22.2], [42, 24], [40, 23]), BRUCHSTEIN),
    zeichneBruchsteinfugen(s, 40.5, 47.5, 7.5, 21.5, zufall, GROBER_BRUCHSTEIN),
    s.bogen(43.2, 16, 1.4, 2.6, HOEHLE, s.fein > 0),
    zeichneSchlitze(s, [42.5, 45.5], 10, 1.4, 0.3),
    zeichneEckquader(s, 48, 7, 21.5, WERKSTEIN, { rechts: true }),
    s.feld(46, 48, 7, 22, "#0000001e", false),
  ];
}

/**
 * A bush is a dark circle with a smaller, brighter one to its upper right. For (15, 9) with r 1.6
 * the second lies at (15.96, 9.64) with radius 1.12.
 */
function efeu(s: Massstift): Bildteil {
  const busch = (x: number, y: number, r: number) =>
    alsBoden(s.kreis(x, y, r, "#4f6a3c", false)) + alsBoden(s.kreis(x + 0.6 * r, y + 0.4 * r, 0.7 * r, GRUEN, false));
  return [busch(15, 9, 1.6), busch(24.5, 16.5, 1.2), busch(39, 10, 1.8), busch(47, 19, 1.1)];
}

/**
 * The order is the layering: ground and river first, masonry over them, ivy over the masonry. The
 * closing strip covers the wall feet at y 7 and reaches one unit past them on both sides, 13 to 49
 * against 14 to 48.
 */
export const zeichneHardenstein: Zeichnung = (s, _licht, zufall) =>
  reihe(
    alsBoden(s.eck(ecken([0, 0], [4, 4], [12, 7], [48, 8], [54, 5], [60, 0]), GRUEN)),
    zeichneFlussbett(s, 0, 10, { tiefe: 2.4, wasser: 0.8, boeschung: 1.5 }),
    palas(s, zufall),
    turmstumpf(s, zufall),
    s.fein > 0 && efeu(s),
    s.feld(13, 49, 6.5, 7.2, "#77725f"),
  );
