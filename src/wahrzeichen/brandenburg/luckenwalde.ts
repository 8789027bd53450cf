// Luckenwalde: der frei stehende Marktturm und daneben der Blendengiebel von St. Johannis.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import {
  MARK_KUPFER,
  MARK_ZIEGEL_DUNKEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneHaube,
  zeichnePfostenfenster,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { dachreiter, knauf, stange, ziegelgiebel } from "./bekroenung.ts";
import { glocken, gurte, masswerk, sockel } from "./wand.ts";

const FELDSTEIN = "#9a9184";
const PUTZ = "#eae4d4";

/**
 * Fieldstone fills the shaft up to 19 and brick continues to 28. The plaster strip from 19 to 19.5
 * comes after the brick because it lies on the brick's lowest courses and hides the seam. The
 * shading spans both materials, so it has to follow both.
 */
function marktturm(s: Massstift, zufall: Zufall): Bildteil {
  return [
    s.feld(0, 8, 0, 19, FELDSTEIN),
    zeichneBruchsteinfugen(s, 0, 8, 0.3, 19, zufall, { farbe: "#0000004a", dicke: 0.08 }),
    ziegelwand(s, 0, 8, 19, 28),
    schattiere(s, 6.2, 8, 0, 28, "#0000001c"),
    s.feld(0, 8, 19, 19.5, PUTZ),
    glocken(s, [2.9], 21, 2.2, 5, 1),
    gurte(s, -0.2, 8.2, [28], 0.5, 0.15, PUTZ),
  ];
}

/**
 * Heights are chained by hand: the lower hood starts at 28.5, where the tower's band (28 plus 0.5)
 * ends, and rises 4.2 to 32.7; the windowed storey adds 2.4 to reach 35.1, the upper hood 1.6 to
 * reach 36.7, and there the rod begins. Changing one height means shifting everything above it.
 */
function haube(s: Massstift): Bildteil {
  return [
    zeichneHaube(s, -0.2, 8.2, 28.5, 4.2, 2, MARK_KUPFER),
    s.feld(3, 5, 29.6, 31.6, MARK_KUPFER),
    uhr(s, 4, 30.6, 0.8),
    zeichnePfostenfenster(s, 4, 32.7, 2, 2.4, MARK_KUPFER, PUTZ),
    zeichneHaube(s, 2.7, 5.3, 35.1, 1.6, 0.4, MARK_KUPFER),
    stange(s, 4, 0.12, 36.7, 38),
    s.eck(ecken([4.06, 37.2], [5, 37.4], [4.06, 37.8]), FARBE.gold),
  ];
}

function giebel(s: Massstift): Bildteil {
  const feld = 22 / 7;
  // Height of the gable slope above 12, measured in field widths from the left edge: 0 at k = 0
  // and k = 7, 15 at 3.5. Niches sample it at their field's middle, k + 0.5, less 1; the first
  // gets 2.14 - 1 = 1.14 and is raised to the minimum of 1.2.
  const schraege = (k: number) => 15 * (1 - Math.abs(k - 3.5) / 3.5);
  return [
    ziegelgiebel(s, [9], 22, 12, 15),
    je(achsen(9, feld, 7), (x, k) =>
      s.spitz(x + 0.2 * feld, 12.6, 0.6 * feld, Math.max(1.2, schraege(k + 0.5) - 1), PUTZ),
    ),
    je(feldgrenzen(9, 31, 7), (x, k) => s.kasten(x - 0.2, 12, 0.4, schraege(k) + 0.8, MARK_ZIEGEL_HELL)),
    s.fein > 0 && s.strich(9, 12.3, 31, 12.3, MARK_ZIEGEL_DUNKEL, 0.3),
  ];
}

/**
 * The ridge turret starts at 25, below the gable's apex at 12 + 15 = 27, and is drawn first so
 * that the gable covers its foot.
 */
function kirche(s: Massstift, licht: string): Bildteil {
  return [
    dachreiter(s, 20, 1.6, [25, 28, 33], 0.2, MARK_KUPFER),
    knauf(s, 20, 32.6, 0.2, 0.2),
    ziegelwand(s, 9, 31, 0, 12),
    sockel(s, 9, 31),
    giebel(s),
    je([17, 23], (x) => spitzportal(s, x, 2.6, 4.6)),
    masswerk(s, licht, [11, 27], 5, 2, 5.4),
    schattiere(s, 19.1, 20.9, 6, 10.6, "#00000030"),
  ];
}

export const zeichneJohannisLuckenwalde: Zeichnung = (s, licht, zufall) =>
  reihe(marktturm(s, zufall), haube(s), kirche(s, licht));
