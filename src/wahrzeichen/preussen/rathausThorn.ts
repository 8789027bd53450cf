// Das Altstädter Rathaus in Thorn, der Turm steht vor der Front.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  baender,
  MARK_DACH,
  MARK_SCHIEFER,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneStaffelgiebel,
} from "../bausteine/backstein.ts";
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

const PUTZ = "#e2d9c6";
/**
 * Centre line of the side portal, also used to decide which bays lose their lower window.
 */
const PORTAL = 34;

function kaufhaus(s: Massstift, licht: string): Bildteil {
  // Here x is the left edge of the niche, 3.2 wide; 0.7 on either side centres the window of 1.8
  // in it.
  const fenster = (x: number, y: number, h: number) =>
    zeichneRechteckfenster(s, x + 0.7, y, 1.8, h, licht, MARK_ZIEGEL_HELL, { bank: false });
  // The bays leave 17.2 to 31 free, where the tower stands. A lower window is dropped if its bay's
  // centre is at most 3 from the portal: the bay at 35.2 has its centre at 36.8, a distance of
  // 2.8, and goes without, while the one at 39.4 is 7 away and keeps it.
  return [
    pfannendach(s, 0, 52, 17, 9, { walmL: 3, walmR: 3 }),
    zeichneGaubenreihe(s, 4, 48, 18, 8, MARK_DACH, licht, { w: 1, h: 1, wange: ORDENSZIEGEL_DUNKEL }),
    ordensmauer(s, 0, 52, 17),
    [...achsen(1.4, 4.2, 4), ...achsen(31, 4.2, 5)].map((x) => [
      s.spitz(x, 1.2, 3.2, 14, "#00000030"),
      Math.abs(x + 1.6 - PORTAL) > 3 && fenster(x, 2.4, 3),
      fenster(x, 8.6, 3.6),
    ]),
    spitzportal(s, PORTAL, 2.6, 4.6),
  ];
}

/**
 * The base starts at 16.6, below the wall's top at 17, so the gable joins the wall without a gap.
 * It ends at 17.6, where the steps begin.
 */
function ziergiebel(s: Massstift, x: number, licht: string): Bildteil {
  return [
    s.kasten(x, 16.6, 9, 1, ORDENSZIEGEL),
    zeichneStaffelgiebel(s, x, x + 9, 17.6, 7, 4, ORDENSZIEGEL, MARK_ZIEGEL_HELL),
    s.kreis(x + 4.5, 20.4, 0.7, licht),
  ];
}

/**
 * Here x is the centre. With 0.8 and 51.2 the turrets project 0.2 beyond the front's ends at 0 and
 * 52. The dark middle piece is narrower, which makes it read as an open storey between two pale
 * ones.
 */
function eckwarte(s: Massstift, x: number): Bildteil {
  return [
    s.kasten(x - 1, 17, 2, 4, MARK_ZIEGEL_HELL),
    s.kasten(x - 0.8, 21, 1.6, 2.4, FARBE.loch),
    s.kasten(x - 1, 23.4, 2, 0.4, MARK_ZIEGEL_HELL),
    nadel(s, x, 2.2, 23.8, 4, MARK_SCHIEFER),
  ];
}

function turm(s: Massstift): Bildteil {
  // The brick arches need the plaster field beneath them to stand out. They begin at 36, where the
  // bell openings end.
  const fries = [
    s.feld(20.6, 30.4, 35.8, 38.4, PUTZ),
    zeichneBlendbogenreihe(s, 20.8, 30.2, 36, 2.2, 6, { farbe: ORDENSZIEGEL, spitz: true }),
  ];
  // The clock overlaps the tall panels and must therefore follow them. The corner turrets come
  // after the battlements, cover their ends and rise to 42.4 before their small roofs.
  return [
    ordensmauer(s, 20, 31, 40),
    schattiere(s, 28.6, 31, 1, 40),
    spitzportal(s, 25.5, 3, 5),
    baender(s, 20, 31, [18, 28], 0.5, ORDENSZIEGEL_DUNKEL),
    spitzblenden(s, [22.1, 26.1], 19.4, 2.8, 7.4),
    glockenfenster(s, [22.1, 26.1], 29.6, 2.8, 6.4, 2),
    fries,
    uhr(s, 25.5, 22.4, 2),
    zeichneZinnen(s, 19.7, 31.3, 40, 1.4, 1, ORDENSZIEGEL),
    raster([20.4, 29.4], [18, 28.6], (x, y) => s.kasten(x, y, 1.2, 0.6, PUTZ)),
    [19.8, 29.8].map((x) => [
      s.kasten(x, 40, 1.4, 2.4, ORDENSZIEGEL),
      alsDach(s.eck(dreieck(x, x + 1.4, 42.4, 1.2), MARK_SCHIEFER)),
    ]),
  ];
}

/**
 * The gables follow the main building because they stand before its roof. The tower is last, in
 * front of everything it overlaps.
 */
export const zeichneRathausThorn: Zeichnung = (s, licht) =>
  reihe(
    kaufhaus(s, licht),
    [6, 21, 36].map((x) => ziergiebel(s, x, licht)),
    [0.8, 51.2].map((x) => eckwarte(s, x)),
    turm(s),
  );
