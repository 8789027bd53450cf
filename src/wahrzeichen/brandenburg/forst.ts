// St. Nikolai in Forst: hell verputzt, mit Umgang und Haube auf dem Turm.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { MARK_DACH, MARK_SCHIEFER, rundportal, zeichneHaube, zeichnePfostenfenster } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { stange, turmspitze, zwiebel } from "./bekroenung.ts";
import { bogenfenster, gurte, sockel, streifen } from "./wand.ts";

/**
 * Composes a plastered church from nave, porch, tower, gallery and hood, painted in that order.
 * The nave starts at 9, the right edge of the tower, which is why its roof gets a hip on the right
 * only. Porch and nave overlap, so the porch has to come later. Gallery and hood continue upwards
 * from the tower's top at 31.
 */
const PUTZ = "#f0ece2";
const WERKSTEIN = "#d6cfbf";
const GEWAENDE = "#c4bba8";

function schiff(s: Massstift, licht: string): Bildteil {
  // Windows are 2 wide and start every 5.2 from 12, and the strips use the same spacing from 15.2,
  // which puts one into each gap, such as 14 to 17.2. Changing one spacing requires changing the
  // other.
  return [
    zeichneDachflaeche(s, 9, 46, 13, 11, MARK_DACH, { ueber: 0.3, walmR: 6, deckFarbe: "#00000060" }),
    s.feld(9, 46, 0, 13, PUTZ),
    sockel(s, 9, 46, 0.8, WERKSTEIN),
    schattiere(s, 41, 46, 0, 13, "#00000012"),
    gurte(s, 9, 46, [12.4], 0.5, 0.15, WERKSTEIN),
    zeichneGaubenreihe(s, 14, 38, 14.4, 5, MARK_DACH, licht, { w: 0.9, h: 0.9, wange: WERKSTEIN }),
    je(achsen(12, 5.2, 7), (x) => zeichneRundbogenfenster(s, x, 2.4, 2, 7, licht, GEWAENDE, { schlussstein: true })),
    streifen(s, achsen(15.2, 5.2, 6), 0.6, 0.8, 12.4, WERKSTEIN),
  ];
}

/**
 * Covers the nave window that starts at 27.6. Wall, gable and portal are all centred on 28.6, and
 * the gable juts out 0.3 on either side.
 */
function vorbau(s: Massstift): Bildteil {
  return [
    s.feld(25.2, 32, 0, 9, PUTZ),
    alsDach(s.eck(dreieck(24.9, 32.3, 9, 3.4), MARK_DACH)),
    rundportal(s, 28.6, 2.4, 4, 2, WERKSTEIN),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(0, 9, 0, 31, PUTZ),
    schattiere(s, 7, 9, 0, 31, "#00000014"),
    sockel(s, 0, 9, 0.8, WERKSTEIN),
    zeichneEckquaderpaar(s, 0, 9, 0.8, 31, WERKSTEIN, { kurz: 0.5, lang: 0.9 }),
    gurte(s, -0.1, 9.1, [10, 21], 0.4, 0.15, WERKSTEIN),
    rundportal(s, 4.5, 2.2, 4, 2, WERKSTEIN),
    bogenfenster(s, licht, [3.7], 13, 1.6, 4, WERKSTEIN),
    bogenfenster(s, licht, [3.7], 22.4, 1.6, 3.4, WERKSTEIN),
    uhr(s, 4.5, 28.2, 1.3),
  ];
}

function umgang(s: Massstift): Bildteil {
  // The posts fill the space between slab (31.6) and handrail (32.4). They drop out at the
  // coarsest detail level, while slab and rail stay.
  return [
    s.feld(-0.4, 9.4, 31, 31.6, WERKSTEIN),
    s.fein > 0 && streifen(s, achsen(-0.2, 0.6, 16), 0.16, 31.6, 32.4, FARBE.eisen, false),
    s.feld(-0.3, 9.3, 32.4, 32.52, FARBE.eisen, false),
  ];
}

function haube(s: Massstift): Bildteil {
  // Heights connect without gaps: 31.6 + 4 = 35.6, then 38.2, then 38.2 + 2.8 = 41 for the onion,
  // and the rod ends at 42.8 under the tip. Raising one piece shifts all those above it.
  return [
    zeichneHaube(s, 0.6, 8.4, 31.6, 4, 2.2, MARK_SCHIEFER),
    zeichnePfostenfenster(s, 4.5, 35.6, 2.2, 2.6, MARK_SCHIEFER, WERKSTEIN),
    zwiebel(s, 4.5, 38.2, 2.6, 2.8),
    stange(s, 4.5, 0.16, 41, 42.8),
    turmspitze(s, 4.5, 42.8, 0.25, 1),
  ];
}

export const zeichneNikolaiForst: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), vorbau(s), turm(s, licht), umgang(s), haube(s));
