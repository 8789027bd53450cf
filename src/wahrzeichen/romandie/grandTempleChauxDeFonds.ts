// Der Grand Temple in La Chaux-de-Fonds: der Turm vor dem ovalen Saal.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar, zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a church as two blocks, a wide hall and a narrow tower that meet at 9. The hall comes
 * first, so the tower hides the ends of the hall's roof and cornice that project past the joint.
 * Both builders work upward from a dark base band 0.9 high and share the same plaster, trim and
 * slate colours.
 */
const PUTZ = "#ede6d6";
const GLIEDER = "#d6cdb8";
const DUNKEL = "#c8bea8";
const TEMPEL_SCHIEFER = "#565b63";

function saal(s: Massstift, licht: string): Bildteil {
  // Darkened strips at both ends make the flat wall look rounded. The right side has two, the
  // outer one stronger, so that end seems to turn further into shade.
  const rundung = [
    s.feld(9, 11, 0, 13, "#00000010", false),
    s.feld(38, 40, 0, 13, "#00000012", false),
    s.feld(40, 42, 0, 13, "#00000022", false),
  ];
  // Wall strips and windows share the step 4.2 with different starts, so the windows sit between
  // the strips: the first covers 11.5 to 13.1, between strip edges at 10.65 and 14.15. `raster`
  // pairs seven columns with two rows, giving 14 windows, and the moulding at 6.3 passes between
  // the rows, which end at 5.6 and resume at 7.2. The shading comes before the windows so that it
  // does not dull their light.
  return [
    zeichneDachflaeche(s, 9, 42, 13, 8, TEMPEL_SCHIEFER, { ueber: 0.4, walmL: 6, walmR: 6, art: "schiefer" }),
    zeichneGaubenreihe(s, 15, 36, 15, 4, TEMPEL_SCHIEFER, licht, { w: 1, h: 1.1 }),
    s.feld(9, 42, 0, 13, PUTZ),
    s.feld(9, 42, 0, 0.9, DUNKEL),
    s.feld(8.8, 42.2, 12.4, 13, GLIEDER),
    je(achsen(10.3, 4.2, 8), (x) => s.feld(x - 0.35, x + 0.35, 0.9, 12.4, GLIEDER, false)),
    zeichneGesims(s, 9, 42, 6.3, 0.3, GLIEDER),
    s.fein > 0 && rundung,
    raster(achsen(11.5, 4.2, 7), [2, 7.2], (x, y) => zeichneRundbogenfenster(s, x, y, 1.6, 3.6, licht, DUNKEL)),
  ];
}

/**
 * All parts are centred on 5.5, the middle of the wall from 2 to 9. Above the wall each piece
 * starts where the last one ends or slightly inside it: the onion dome reaches 26.6 + 6 = 32.6,
 * but the lantern begins at 32.2 and is painted over it, which hides the joint. A change in one
 * height has to be carried up to the cross.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(2, 9, 0, 26, PUTZ),
    s.feld(7, 9, 0, 26, "#0000001a", false),
    s.feld(2, 9, 0, 0.9, DUNKEL),
    zeichneEckquaderpaar(s, 2, 9, 0.9, 26, GLIEDER),
    zeichneRundbogenfenster(s, 4.8, 8, 1.4, 3, licht, DUNKEL),
    je([13, 20], (y) => s.feld(1.8, 9.2, y, y + 0.5, GLIEDER)),
    zeichnePortal(s, 5.5, 0.9, 2.2, 4, { art: "rund", stufen: 2, stein: DUNKEL }),
    uhr(s, 5.5, 17, 1.3, { blatt: "#f0ece2", zeiger: "#2b2b2b", rahmen: "#2b2b2b" }),
    s.bogen(4.7, 21.2, 1.6, 3.2, FARBE.loch, s.fein > 0),
    s.feld(1.7, 9.3, 26, 26.6, GLIEDER),
    zeichneZwiebelhelm(s, 5.5, 26.6, 7, 6, TEMPEL_SCHIEFER, { bauch: 1.02, hals: 0.26 }).t,
    s.feld(4.8, 6.2, 32.2, 34.2, PUTZ),
    zeichneTurmhelm(s, 4.6, 6.4, 34.2, 3, TEMPEL_SCHIEFER, { acht: false }),
    zeichneTurmkreuz(s, 5.5, 37.2, 1.5),
  ];
}

export const zeichneGrandTemple: Zeichnung = (s, licht) => reihe(saal(s, licht), turm(s, licht));
