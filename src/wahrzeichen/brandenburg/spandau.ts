// St. Nikolai in Spandau: eine Halle unter einem Dach, der Turm mit hellem Obergeschoss und barocker Haube.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { baender, spitzportal, ziegelwand } from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { knauf, schweifhaube, stange, turmspitze } from "./bekroenung.ts";
import {
  blenden,
  bogenfenster,
  gurte,
  masswerk,
  sockel,
  spitzbogenfries,
  streben,
  streifen,
  westturm,
} from "./wand.ts";

const ZIEGEL = "#a45a3e";
const HELL = "#b96d4d";
const DUNKEL = "#7f4330";
const PUTZ = "#e3d9c4";
const DACH = "#8c4a35";
const SCHIEFER = "#3d3f43";

/**
 * Paints back to front: the roof rises 18 m from the eaves at 13.3, then the brick wall and its
 * details are laid over it. Windows 2.6 wide start at 13.6 and repeat every 6.9 m, so the first
 * gap runs from 16.2 to 20.5, and the buttress axis at 18.3 falls in its middle. Both rows need
 * the same step and count to stay in rhythm. The dormer rows end at 50 and 46, short of x = 53,
 * where the 9 m hip sets in.
 */
function halle(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 11, 62, 13.3, 18, DACH, { ueber: 0.3, walmR: 9 }),
    ziegelwand(s, 11, 62, 0, 13.3, ZIEGEL),
    sockel(s, 11, 62, 1, DUNKEL),
    gurte(s, 11, 62, [12.6], 0.5, 0.15, DUNKEL),
    masswerk(s, licht, achsen(13.6, 6.9, 7), 3, 2.6, 8.4, 2, PUTZ),
    streben(s, achsen(18.3, 6.9, 7), 1, 12.3, { fiale: 0 }, ZIEGEL),
    schattiere(s, 56, 62, 0, 13.3, "#00000018"),
    spitzbogenfries(s, 11.5, 61.5, 11.1, 1.2, 24),
    zeichneGaubenreihe(s, 15, 50, 16.3, 6, DACH, licht, { w: 0.9, h: 1, wange: DUNKEL }),
    zeichneGaubenreihe(s, 19, 46, 22.3, 4, DACH, licht, { w: 0.8, h: 0.9, wange: DUNKEL }),
  ];
}

/**
 * The foot at 30.3 lies 1 m below the ridge (13.3 + 18 = 31.3), so the turret grows out of the
 * roof instead of floating on it. The spire ends at 33.5 + 4.4 = 37.9, where its finial starts.
 */
function reiter(s: Massstift): Bildteil {
  return [
    s.feld(48.4, 50.6, 30.3, 33.5, PUTZ),
    s.feld(48.8, 50.2, 31.7, 33.3, FARBE.loch),
    nadel(s, 49.5, 2.6, 33.5, 4.4, SCHIEFER),
    turmspitze(s, 49.5, 37.9, 0.25, 1),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  // Sets a window into a dark recess, both centred on x = 5.5. The recess must come first, and the
  // window keeps 0.6 m clear at top and bottom: `nische(8, 7)` spans 8 to 15, its window 8.6 to
  // 14.4. `h` therefore has to exceed 1.2.
  const nische = (y: number, h: number) => [
    blenden(s, [4.2], y, 2.6, h),
    masswerk(s, licht, [4.6], y + 0.6, 1.8, h - 1.2, 1, HELL),
  ];
  // The plaster storey starts where the brick shaft ends, at 46. The shaft's own shading stops
  // there too, so the same flank from 8.6 to 11 is shaded again. The cornice at 45.6 follows the
  // plaster because it covers the joint.
  return [
    westturm(s, 11, 46, 2.4, ZIEGEL, DUNKEL),
    spitzportal(s, 5.5, 3, 5.4, 3, HELL),
    gurte(s, -0.1, 11.1, [17, 30], 0.5, 0.15, HELL),
    baender(s, 0, 11, [17.5, 30.5], 0.6, PUTZ),
    [nische(8, 7), nische(20, 8), nische(33, 8)],
    s.feld(0, 11, 46, 55, PUTZ),
    schattiere(s, 8.6, 11, 46, 55, "#00000014"),
    gurte(s, -0.2, 11.2, [45.6], 0.5, 0.2, PUTZ),
    uhr(s, 5.5, 48.8, 1.5),
    bogenfenster(s, licht, [4.6], 50.8, 1.8, 2.6, PUTZ),
    gurte(s, -0.4, 11.4, [55], 0.7, 0.25, PUTZ),
  ];
}

/**
 * Stacks the parts so that one's top is the next one's foot, starting at 55.7, the upper edge of
 * the tower's last cornice. A changed height has to be carried through to the flag.
 */
function haube(s: Massstift): Bildteil {
  // In the lantern the dark field comes before the three posts, which cut it into two openings of
  // 1.35 m, from 3.9 to 5.25 and from 5.75 to 7.1.
  return [
    schweifhaube(s, 5.5, ecken([-0.2, 55.7], [0.6, 59.9], [3.3, 61.3]), SCHIEFER, 6.1),
    s.feld(3.1, 7.9, 61.3, 61.8, PUTZ),
    s.feld(3.4, 7.6, 61.8, 66.8, FARBE.loch),
    streifen(s, [3.4, 5.25, 7.1], 0.5, 61.8, 66.8, PUTZ),
    s.feld(3, 8, 66.8, 67.4, PUTZ),
    schweifhaube(s, 5.5, ecken([3.3, 67.4], [3.9, 69.3], [5.2, 69.9]), SCHIEFER),
    stange(s, 5.5, 0.24, 69.9, 73.9, SCHIEFER),
    knauf(s, 5.5, 73.5, 0.45, 0.9),
    stange(s, 5.5, 0.12, 74.3, 75.7),
    s.eck(ecken([5.56, 74.7], [6.9, 75], [5.56, 75.4]), FARBE.gold),
  ];
}

/**
 * The tower follows the hall because its cornices reach past x = 11, as far as 11.4, and must lie
 * over the hall's edge.
 */
export const zeichneNikolaiSpandau: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), reiter(s), turm(s, licht), haube(s));
