// Sankt Martin in Chur mit dem Turmabschluss von 1889.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneWetterhahn } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#e7dfcc";
const STEIN = "#b9ad93";
const SOCKEL = "#9b8f75";
const DACH = "#8e4a36";
const SCHIEFER = "#5c6068";

/**
 * Nave and choir meet at 38.6 with different wall heights, 13 and 12.5, and each roof starts on
 * its own wall. Window axes are centres here, so half the width is subtracted. The portal at 15.7
 * fits between the first two windows, which leave 13.7 to 17.5 free. The base strip spans both
 * parts and comes last.
 */
function schiffUndChor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 8.6, 38.6, 13, 10, DACH, { ueber: 0.5 }),
    s.kasten(8.6, 0, 30, 13, PUTZ),
    je(achsen(12.6, 6, 5), (x) => zeichneMasswerkfenster(s, x - 1.1, 4, 2.2, 7, licht, STEIN)),
    zeichnePortal(s, 15.7, 0, 1.9, 3.4, { stufen: 2, stein: STEIN }),
    s.kasten(38.6, 0, 10, 12.5, PUTZ),
    s.kasten(46.8, 0, 1.8, 12.5, "#00000018", false),
    zeichneDachflaeche(s, 38.6, 48.6, 12.5, 9, DACH, { ueber: 0.5, walmR: 5 }),
    je([41.6, 45.8], (x) => zeichneMasswerkfenster(s, x - 0.9, 3.5, 1.8, 6.8, licht, STEIN)),
    je([39, 43.7, 48.1], (x) => zeichneStrebepfeiler(s, x, 0.9, 0, 10.6, PUTZ, { fiale: 0 })),
    zeichneMauerblock(s, 8.6, 48.6, 0.8, SOCKEL),
  ];
}

/**
 * Needs no window light because its only window is painted as a dark opening. Statues, clock and
 * window are arranged around the axis at 4.3.
 */
function schaft(s: Massstift): Bildteil {
  // Template in a cell 1 wide: the diamond fills the width but is only 0.8 high, which leaves a
  // gap of 0.1 between rows spaced 0.9 apart.
  const diamant = ecken([0, 0.45], [0.5, 0.85], [1, 0.45], [0.5, 0.05]);
  // Odd rows are shifted by half a diamond. Even rows start at 0 and end at 8, odd rows start at
  // 0.5 and end at 8.5, so the pattern stays within the shaft's width of 8.6.
  const diamanten = schritte(0.8, 9, 0.9).flatMap((y, k) =>
    schritte(0.5 * (k % 2), 7.7, 1).map((x) => setzeVorlage(diamant, x, y, 1)),
  );
  return [
    s.kasten(0, 0, 8.6, 27, PUTZ),
    s.kasten(7.4, 0, 1.2, 27, "#00000016", false),
    s.fein > 0 && s.flaechen(diamanten, "#cabd9e"),
    s.kasten(0, 9.2, 8.6, 0.35, SOCKEL, false),
    zeichneStatue(s, 2.1, 11, 3.4, "#8a5a4a"),
    zeichneStatue(s, 6.5, 11, 3.4, "#4a5a7a"),
    uhr(s, 4.3, 19.5, 1.6, { blatt: "#2a3446" }),
    zeichneRechteckfenster(s, 3.9, 23, 0.8, 1.8, FARBE.loch, STEIN, { sprossen: false }),
  ];
}

/**
 * The parapet begins at 26.8, slightly below the shaft's upper edge at 27, and so hides the joint.
 * The crockets repeat the gable's centre, half width of 3.2 and height of 3, so both calls must
 * change together. The spire is painted over the gable and ends at 44, with the weathercock set
 * 0.05 lower.
 */
function turmkrone(s: Massstift): Bildteil {
  return [
    s.kasten(-0.4, 26.8, 9.4, 0.6, STEIN),
    s.kasten(-0.3, 27.4, 9.2, 1.1, STEIN),
    s.fein > 0 && s.striche(senkrechte(schritte(0.2, 8.6, 0.7), 27.55, 28.35), SOCKEL, 0.1),
    s.kasten(1.3, 28.5, 6, 6.5, STEIN),
    zeichneSchalloeffnung(s, 2.8, 29.4, 3, 4.4, { spitzig: true, stein: "#cfc4a8" }),
    s.eck(dreieck(1.1, 7.5, 35, 3), STEIN),
    zeichneKrabben(s, 4.3, 35, 3.2, 3, SOCKEL, 0.7),
    zeichneTurmhelm(s, 1.6, 7, 35, 9, SCHIEFER),
    je(
      [0.4, 8.2],
      (x) =>
        s.kasten(x - 0.35, 28.5, 0.7, 2.5, STEIN) +
        zeichneTurmhelm(s, x - 0.45, x + 0.45, 31, 3.2, SCHIEFER, { art: null }),
    ),
    zeichneWetterhahn(s, 4.3, 43.95, 1.4),
  ];
}

/**
 * The crown has to follow the shaft because its lowest band overlaps the shaft's top.
 */
export const zeichneMartinskirche: Zeichnung = (s, licht) => reihe(schiffUndChor(s, licht), schaft(s), turmkrone(s));
