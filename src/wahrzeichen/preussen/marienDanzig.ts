// St. Marien in Danzig: der stumpfe Turm und die Halle mit ihren Nadeltürmchen.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, trapez } from "../../zeichnen/stift/weg.ts";
import { baender, MARK_DACH, MARK_KUPFER, MARK_ZIEGEL_HELL, spitzportal } from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import {
  glockenfenster,
  ORDENSZIEGEL,
  ORDENSZIEGEL_DUNKEL,
  ordensmauer,
  pfannendach,
  spitzblenden,
} from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Keeps windows and buttresses of the hall clear of the transept between 57 and 81. The lower
 * limit is 53 because the window at 53.5 would run to 56.5, under the turret whose left edge is
 * 56.1. Both limits themselves count as inside.
 */
const ausserhalbQuerhaus = (x: number) => x < 53 || x > 82;

/**
 * Here x is the centre line. Band and opening are measured downwards from the top of the shaft, so
 * they keep their place at any shaft height above 5. With a shaft of 39 the band lies at 34, the
 * opening reaches from 35 to 38, and a needle of 18 puts the knob at 57.
 */
function zeichneEcktuermchen(s: Massstift, x: number, y: number, schaft: number, nadelH: number, w = 2): Bildteil {
  const oben = y + schaft;
  return [
    s.kasten(x - w / 2, y, w, schaft, ORDENSZIEGEL),
    schattiere(s, x + 0.15 * w, x + w / 2, y, oben),
    s.kasten(x - w / 2, oben - 5, w, 0.3, ORDENSZIEGEL_DUNKEL),
    s.spitz(x - 0.2 * w, oben - 4, 0.4 * w, 3, FARBE.loch),
    nadel(s, x, w + 0.2, oben, nadelH, MARK_KUPFER),
    zeichneTurmknauf(s, x, oben + nadelH, 0.18, FARBE.gold, 0.2),
  ];
}

function halle(s: Massstift, licht: string): Bildteil {
  // Both rows step by 6.4, so the buttresses fall between the windows. They come after the pale
  // band at 27 and rise to 28, which lets them cut through it. The band ends at 27.4, where the
  // arches start.
  return [
    pfannendach(s, 20, 105.5, 30, 20),
    ordensmauer(s, 20, 105.5, 30),
    zeichneGesims(s, 20, 105.5, 29.4, 0.6, ORDENSZIEGEL_DUNKEL, { vor: 0.15 }),
    zeichneBlendbogenreihe(s, 20.5, 105, 27.4, 1.6, 40, { spitz: true }),
    baender(s, 20, 105.5, [27], 0.4, MARK_ZIEGEL_HELL),
    je(achsen(21.5, 6.4, 13).filter(ausserhalbQuerhaus), (x) =>
      zeichneMasswerkfenster(s, x, 4, 3, 21, licht, MARK_ZIEGEL_HELL, { bahnen: 3 }),
    ),
    je(achsen(26.2, 6.4, 13).filter(ausserhalbQuerhaus), (x) =>
      zeichneStrebepfeiler(s, x, 1, 0, 28, ORDENSZIEGEL, { fiale: 0 }),
    ),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  // The three dark panels are symmetrical about x + 4, the peak of the gable, with the tall one in
  // the middle.
  const giebel = (x: number) => [
    s.eck(dreieck(x, x + 8, 31, 12), ORDENSZIEGEL),
    je([3.6, 7, 3.6], (h, i) => s.spitz(x + 1.3 + 2 * i, 32, 1.4, h, "#00000038")),
  ];
  // The three gables of width 8 fill 57 to 81 exactly. The turrets stand on their seams and outer
  // edges and are drawn last to cover the joints. The window's centre is 66.4 + 2.6 = 69, below
  // the middle gable's peak.
  return [
    ordensmauer(s, 57, 81, 31, 0),
    zeichneMasswerkfenster(s, 66.4, 5, 5.2, 22, licht, MARK_ZIEGEL_HELL, { bahnen: 3 }),
    [57, 65, 73].map(giebel),
    [57, 65, 73, 81].map((x) => zeichneEcktuermchen(s, x, 0, 39, 18, 1.8)),
  ];
}

/**
 * The turrets at 83.8 and 96.6 stand on buttress axes of the hall (26.2 plus 9 and 11 steps of
 * 6.4); the third is centred on the narrow end wall.
 */
const ostende = (s: Massstift): Bildteil => [
  s.feld(103.5, 105.5, 0, 46, ORDENSZIEGEL),
  [83.8, 96.6, 104.5].map((x) => zeichneEcktuermchen(s, x, 0, 38, 16, 1.8)),
];

function westturm(s: Massstift): Bildteil {
  // One set of left edges, 2 to 15.2, serves all three storeys, which keeps panels and bell
  // openings in line.
  const bahnen = achsen(2, 4.4, 4);
  // Bands and panels repeat every 18 units: the band at 16 has panels from 17.6 to 32.6 above it,
  // the one at 34 from 35.6 to 50.6. The roof starts at 72.1, the top of the cornice, and the
  // translucent shape darkens its right half. The cross begins 0.2 below the needle's tip at 81.1,
  // so no gap appears.
  return [
    ordensmauer(s, 0, 20, 71.5),
    schattiere(s, 16, 20, 1, 71.5),
    spitzportal(s, 10, 5, 10, 5),
    baender(s, 0, 20, [16, 34, 52], 0.8, MARK_ZIEGEL_HELL),
    je([17.6, 35.6], (y) => spitzblenden(s, bahnen, y, 2.6, 15, "#0000004c")),
    glockenfenster(s, bahnen, 53.6, 2.6, 16.6),
    zeichneGesims(s, -0.2, 20.2, 71.5, 0.6, ORDENSZIEGEL_DUNKEL, { vor: 0.2 }),
    alsDach(s.eck(trapez(10, 20.6, 6, 72.1, 76.5), MARK_DACH)),
    s.eck(ecken([10, 72.1], [13, 76.5], [20.3, 72.1]), "#00000022", false),
    s.kasten(9.4, 76.5, 1.2, 1, MARK_KUPFER),
    nadel(s, 10, 1.2, 77.5, 3.6, MARK_KUPFER),
    zeichneTurmkreuz(s, 10, 80.9, 1.4, FARBE.gold),
  ];
}

/**
 * The tower follows the hall because its cornice and roof project up to 20.3, over the hall's
 * start at 20. The transept also has to cover the hall wall behind it.
 */
export const zeichneMarienkircheDanzig: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), querhaus(s, licht), ostende(s), westturm(s));
