// St. Martin in Linden: ein barocker Saal, dem alten Turm ist ein neugotisches Achteck aufgesetzt.

import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquader, zeichneEckquaderpaar, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { zeichneBalustrade } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { eckfialen, gurte, seitenschatten, WERKSTEIN_DUNKEL, ziegelwand } from "./backsteingotik.ts";

/**
 * Two tones carry the whole church below the octagon: this one for the wall faces and the dormer
 * cheeks, GLIEDER for the members set on them.
 */
const PUTZ = "#d8d0bf";
const GLIEDER = "#bfb5a0";

/**
 * The hall spans x 8 to 32 with its eaves at 9, starting exactly where the tower shaft ends.
 * Pilasters stand at 8.2, 15.2, 21.2 and 26.6, and the windows at 11, 17, 23 and 28 fall between
 * them, so neither list can shift alone. Each sill starts 0.4 left of its 2 wide window and is 2.8
 * wide, leaving 0.4 on both sides.
 */
function saal(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 8, 32, 9, 8, FARBE.ziegel, { ueber: 0.5, walmR: 6 }),
    zeichneGaubenreihe(s, 9.5, 25, 11.8, 3, FARBE.ziegel, licht, { wange: PUTZ }),
    s.feld(8, 32, 0, 9, PUTZ),
    seitenschatten(s, 32, 1.6, 0, 9),
    je([8.2, 15.2, 21.2, 26.6], (x) => s.kasten(x, 0, 0.8, 8.6, GLIEDER)),
    zeichneEckquader(s, 32, 0.7, 8.6, GLIEDER, { rechts: true }),
    [11, 17, 23, 28].map((x) => [
      zeichneRundbogenfenster(s, x, 2, 2, 5.4, licht, GLIEDER, { schlussstein: true }),
      s.kasten(x - 0.4, 1.7, 2.8, 0.3, GLIEDER),
    ]),
    gurte(s, 8, 32, [8.6], GLIEDER),
    zeichneMauerblock(s, 8, 32, 0.7, GLIEDER),
  ];
}

/**
 * Everything here is centred on x 4.5, the middle of 1 to 8; the 1 wide windows therefore start at
 * 4.
 */
function turmschaft(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(1, 8, 0, 24, PUTZ),
    seitenschatten(s, 8, 2, 0, 24),
    zeichneEckquaderpaar(s, 1, 8, 0, 23.6, GLIEDER),
    zeichnePortal(s, 4.5, 0, 1.8, 3.4, { art: "rund", stufen: 1, stein: GLIEDER }),
    je([8, 15], (y) => zeichneRundbogenfenster(s, 4, y, 1, 2.2, licht, GLIEDER)),
    uhr(s, 4.5, 20.5, 1.2),
    gurte(s, 1, 8, [23.6], GLIEDER),
  ];
}

/**
 * The octagon keeps the tower axis at 4.5 and stands on the shaft's top at 24. Its heights build
 * on each other: the spire starts at 32.6 and is 19 high, so the cross sits at 51.6. Changing one
 * height means moving all parts above it.
 */
function achteck(s: Massstift): Bildteil {
  return [
    ziegelwand(s, 1.9, 7.1, 24, 31.4),
    je([2.8, 4.9], (x) => s.bogen(x, 25.6, 1.3, 4.4, FARBE.loch)),
    gurte(s, 1.9, 7.1, [31.3]),
    zeichneBalustrade(s, 1.7, 7.3, 31.7, 0.9, WERKSTEIN_DUNKEL),
    eckfialen(s, [1.9, 7.1], 31.7, 2.8, 0.55),
    zeichneTurmhelm(s, 2.4, 6.6, 32.6, 19, FARBE.schiefer, { art: "schiefer" }),
    zeichneTurmkreuz(s, 4.5, 51.6, 1.8),
  ];
}

/**
 * The octagon takes no licht because its two arches are plain dark openings.
 */
export const zeichneStMartinLinden: Zeichnung = (s, licht) => reihe(saal(s, licht), turmschaft(s, licht), achteck(s));
