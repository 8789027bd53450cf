// Das Castelgrande auf seinem Felsen in Bellinzona; rechts läuft die Murata ins Tal.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquader, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum, interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Punkt, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Shared by the walls and their battlements, so that the separately drawn merlons merge with the
 * wall beneath.
 */
const MAUER = "#bdb39c";
const GEWAENDE = "#8a8372";
/**
 * Height of the main wall's top, on which the long buildings also stand. The masonry joints end at
 * 54.5, the slits sit at 51 and the tower shafts start at 48; these are fixed numbers and have to
 * be moved along with it.
 */
const KRONE = 55;

// biome-ignore format: Tabelle
const FELS: Vieleck = [
  [0, 0], [8, 14], [14, 30], [22, 43], [34, 47], [60, 48.5], [110, 49], [160, 48.5], [196, 47], [206, 40], [222, 26],
  [238, 12], [250, 0],
];
/**
 * Upper edge of the descending wall, from left to right. It leaves the main wall at KRONE, then
 * takes 22 points from x = 204 to 246 in steps of 2, each 6 above the rock. At x = 222 the rock is
 * 26 high, so the wall top is 32. The lower bound of 6 would only act where the rock profile fell
 * below zero.
 */
const MURATA: Vieleck = [
  [200, KRONE],
  [201.5, KRONE],
  ...achsen(204, 2, 22).map((x): Punkt => [x, Math.max(interpoliereProfil(FELS, x) + 6, 6)]),
];

/** Das Band folgt der Mauerkrone; nur die Zinnen selbst sind oben waagrecht. */
function zeichneSchwalbenschwanzzinnen(
  s: Massstift,
  x0: number,
  x1: number,
  krone: (x: number) => number,
  h: number,
  w: number,
  farbe: string,
): string {
  // Point on the wall top at x, lowered by tiefer if given. Taking the height from krone at every
  // x lets one routine serve both level and falling walls.
  const auf = (x: number, tiefer = 0): Punkt => [x, krone(x) - tiefer];
  // One merlon of width w and a gap of 0.75 w make up a step. The 0.01 keeps out a start that
  // lands on the end itself: from 204 to 246 with w = 1.5 the step is 2.625, which fits exactly 16
  // times, and a 17th merlon at 246 would have no width.
  const zinnen = schritte(x0, x1 - 0.01, 1.75 * w).flatMap((a) => {
    const b = Math.min(x1, a + w);
    // The height is read once, at the middle of the merlon, and used for both corners. That keeps
    // the top level where the wall itself slopes.
    const oben = krone((a + b) / 2) + h;
    // The swallowtail cut: a triangle pointing down from the top edge over the middle 40 percent
    // of the width. With w = 1.6 and h = 1.8 it runs from a + 0.48 to a + 1.12 and is 0.72 deep.
    const kerbe = dreieck(a + 0.3 * w, a + 0.7 * w, oben, -0.4 * h);
    // The corners run left to right and start and end on the wall top. Joined one after another,
    // the line from one merlon's foot to the next forms the floor of the gap.
    return ecken(auf(a), [a, oben], ...kerbe, [b, oben], auf(b));
  });
  // Runs back from right to left, since the outline has to return to its start without crossing
  // itself. The steps of 0.5 follow a sloping wall, and the depth of 0.3 makes the band overlap
  // the masonry below.
  const unterkante = schritte(0, x1 - x0, 0.5).map((zurueck) => auf(x1 - zurueck, 0.3));
  // Merlons, right end, underside and left end form one closed polygon. The left end is added
  // explicitly because the steps of 0.5 need not land on x0.
  return s.eck([...zinnen, auf(x1), ...unterkante, auf(x0, 0.3)], farbe);
}

/**
 * Here x is the middle of the tower and oben the tip of the merlons, not the top of the shaft. The
 * tower at 92 with width 9 and oben 75 spans 87.5 to 96.5; its shaft ends at 73.4 and merlons of
 * 1.6 bring it to 75. The slit at 60 and the window at 67 have fixed heights, so a much lower
 * tower would need them moved. Shading uses translucent black and white, which lets the same code
 * serve a light and a dark tower.
 */
function turm(s: Massstift, x: number, w: number, oben: number, farbe: string): Bildteil {
  const [links, rechts] = [x - w / 2, x + w / 2];
  // The shaft begins at 48, below the wall top of 55, so that the wall drawn later covers its
  // foot.
  return [
    // Bis unter die Zinnen, sonst füllte der Schaft ihre Lücken.
    s.feld(links, rechts, 48, oben - 1.6, farbe),
    s.feld(rechts - 1.4, rechts, 48, oben - 1.6, "#00000022", false),
    zeichneEckquader(s, links, 48, oben - 1.5, "#ffffff22"),
    zeichneEckquader(s, rechts, 48, oben - 1.5, "#00000018", { rechts: true }),
    zeichneSchlitze(s, [x], 60, 2.2, 0.4),
    zeichneRundbogenfenster(s, x - 0.6, 67, 1.2, 2.4, FARBE.loch, GEWAENDE, { sprossen: false }),
    zeichneSchwalbenschwanzzinnen(s, links, rechts, () => oben - 1.6, 1.6, 1.3, farbe),
  ];
}

/**
 * Walls come before the rock, and the rock before the battlements. Both walls reach 1 below the
 * lowest rock height in their stretch, which rules out a gap above the uneven ground; the rock
 * then hides the surplus. This is also why the joints may start as low as 42. Of the descending
 * wall only the strip of about 6 above the rock remains visible.
 */
function mauernAufDemFels(s: Massstift, zufall: Zufall): Bildteil {
  return [
    s.feld(24, 200, findeProfilMinimum(FELS, 24, 200) - 1, KRONE, MAUER),
    zeichneBruchsteinfugen(s, 24.5, 199.5, 42, 54.5, zufall, KRAEFTIG),
    s.eck([[200, findeProfilMinimum(FELS, 200, 246) - 1], ...MURATA, [246, 0]], MAUER),
    zeichneFelssockel(s, FELS, zufall, { fels: "#857d6d", rasen: "#6f8450", rasenTiefe: 2, rasenBis: 200 }),
    zeichneSchwalbenschwanzzinnen(s, 24, 200, () => KRONE, 1.8, 1.6, MAUER),
    zeichneSchwalbenschwanzzinnen(s, 204, 246, (x) => interpoliereProfil(MURATA, x), 1.6, 1.5, MAUER),
    zeichneSchlitze(s, [40, 70, 130, 170, 190], 51, 2, 0.45),
  ];
}

/**
 * A long building on the wall top, with its eaves at traufe and a hipped roof 5 high. Windows
 * follow every 4.5, starting 3 from the left edge and stopping 2 before the right: between 36 and
 * 72 they are centred on 39, 43.5 and so on to 66, seven in all. Their sills hang 4.2 below the
 * eaves, so with traufe at 64 they lie at 59.8. A lower traufe moves them towards the wall top at
 * 55.
 */
function zeughaus(s: Massstift, licht: string, x0: number, x1: number, traufe: number): Bildteil {
  return [
    s.feld(x0, x1, KRONE, traufe, "#e4dcc8"),
    zeichneDachflaeche(s, x0, x1, traufe, 5, "#8e4a36", { walmL: 2, walmR: 2 }),
    je(schritte(x0 + 3, x1 - 2, 4.5), (x) =>
      zeichneRechteckfenster(s, x - 0.6, traufe - 4.2, 1.2, 2, licht, GEWAENDE, { laeden: "#5c7a5e" }),
    ),
  ];
}

/**
 * Works from back to front: towers, then walls that cover the tower feet, then the buildings on
 * the wall top. The towers stand in the gaps between the buildings, for instance 145.75 to 154.25
 * between 142 and 160, so widening either one can make them overlap. Only the buildings receive
 * licht for their windows, and only walls and rock receive zufall.
 */
export const zeichneCastelgrande: Zeichnung = (s, licht, zufall) =>
  reihe(
    turm(s, 92, 9, 75, "#dcd6c4"),
    turm(s, 150, 8.5, 76, "#8f887a"),
    mauernAufDemFels(s, zufall),
    zeughaus(s, licht, 36, 72, 64),
    zeughaus(s, licht, 118, 142, 63),
    zeughaus(s, licht, 160, 190, 65),
  );
