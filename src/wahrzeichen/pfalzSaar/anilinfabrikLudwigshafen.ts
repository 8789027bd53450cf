// Die Anilinfabrik in Ludwigshafen: Shedhalle, Kesselhaus, Wasserturm, Farbenfabrik.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBogenfries, zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikschlot } from "../bausteine/schlot.ts";
import type { Zeichnung } from "../eintrag.ts";

const ZIEGEL = "#9a5440";
const DUNKEL = "#7f4433";
const SANDSTEIN = "#cbb894";
const SCHIEFER = "#5d5650";
/**
 * Shared by the shed hall and the dye works; the boiler house draws its own arched frieze instead.
 */
const LISENE = { breite: 0.6, fries: false };

/**
 * Joints start at 0.8, exactly where the sandstone plinth ends, so a wall must be higher than
 * that. Callers add cornices, windows and shadows afterwards, because this field would cover them.
 */
function ziegelwand(s: Massstift, x0: number, x1: number, h: number): Bildteil {
  return [
    s.feld(x0, x1, 0, h, ZIEGEL),
    zeichneQuaderfugen(s, x0, x1, 0.8, h, { lage: 0.35, stoss: 0.6, farbe: "#00000014" }),
    s.feld(x0, x1, 0, 0.8, SANDSTEIN),
  ];
}

/**
 * A bay starting at x = 6 climbs from 9 at its left edge to 13 at 11.4, runs level to 12 and drops
 * straight down; the glass strip sits in that last 0.6. The cornice follows the roofs and hides
 * their lower edge.
 */
function shedhalle(s: Massstift, licht: string): Bildteil {
  const joche = achsen(0, 6, 5);
  return [
    ziegelwand(s, 0, 30, 9),
    joche.map((x) => [
      alsDach(s.eck(ecken([x, 9], [x + 5.4, 13], [x + 6, 13], [x + 6, 9]), SCHIEFER)),
      s.eck(rechteckUmriss(x + 5.4, x + 5.9, 9.3, 12.9), licht, false),
    ]),
    s.feld(-0.2, 30.2, 8.5, 9, SANDSTEIN),
    zeichneLisenen(s, 0, 30, 0.8, 8.5, 5, DUNKEL, LISENE),
    je(
      joche.flatMap((x) => [x + 1.4, x + 3.4]),
      (x) => zeichneRundbogenfenster(s, x, 2.4, 1.3, 4.4, licht, SANDSTEIN),
    ),
  ];
}

/**
 * Gable first, then the wall, then the cornice over the seam between them at 15. The round window
 * sits on the middle axis, (30 + 46) / 2 = 38. The shadow comes last so that it also darkens the
 * windows beneath it.
 */
function kesselhaus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneGiebeldreieck(s, 30, 46, 15, 5, ZIEGEL, SCHIEFER, { ueber: 0.4 }),
    ziegelwand(s, 30, 46, 15),
    s.feld(29.8, 46.2, 14.4, 15, SANDSTEIN),
    zeichneBogenfries(s, 30.4, 45.6, 14.3, 1.3, SANDSTEIN),
    s.kreis(38, 16.8, 0.9, SANDSTEIN),
    s.kreis(38, 16.8, 0.6, licht, false),
    je(achsen(31.6, 5, 3), (x) => zeichneRundbogenfenster(s, x, 2.6, 2.8, 9, licht, SANDSTEIN)),
    s.feld(43, 46, 0, 15, "#00000018", false),
  ];
}

function wasserturm(s: Massstift, licht: string): Bildteil {
  // Plate seams of the tank, which spans 58.8 to 69.2 and so overhangs the shaft by 2.2 on either
  // side. Both directions go into one flat list, so a single stroke call draws them.
  const naehte = [...waagrechte([24.3, 26.6], 58.8, 69.2), ...senkrechte([61.4, 64, 66.6], 22, 29)];
  return [
    ziegelwand(s, 61, 67, 22),
    s.feld(65.4, 67, 0.8, 22, "#0000001c", false),
    je([5, 12], (y) => zeichneRundbogenfenster(s, 63.4, y, 1.2, 3, licht, SANDSTEIN, { sprossen: false })),
    s.feld(58.8, 69.2, 22, 29, "#6f7774"),
    s.feld(66.6, 69.2, 22, 29, "#0000001c", false),
    s.fein > 0 && s.striche(naehte, "#3f4644", 0.15),
    s.feld(58.4, 69.6, 21.6, 22.2, SANDSTEIN),
    zeichneTurmhelm(s, 58.4, 69.6, 29, 4, SCHIEFER, { acht: false }),
    zeichneTurmknauf(s, 64, 33, 0.35),
  ];
}

/**
 * Fourteen axes share 43 units, about 3.07 apiece; subtracting 0.7 centres a window of width 1.4
 * on its axis. The rows end at 5 and 10.4, which leaves room for the string course at 5.8 and the
 * cornice at 11.4.
 */
function farbenfabrik(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 67, 110, 12, 2.2, SCHIEFER, { ueber: 0.3, walmR: 2, art: "schiefer" }),
    ziegelwand(s, 67, 110, 12),
    s.feld(67, 110, 5.8, 6.25, SANDSTEIN),
    s.feld(66.8, 110, 11.4, 12, SANDSTEIN),
    zeichneLisenen(s, 67, 110, 0.8, 11.4, 7, DUNKEL, LISENE),
    raster(feldmitten(67, 110, 14), [1.8, 7.2], (x, y) =>
      zeichneRechteckfenster(s, x - 0.7, y, 1.4, 3.2, licht, SANDSTEIN),
    ),
    s.feld(106, 110, 0, 12, "#00000016", false),
  ];
}

/**
 * Later parts cover earlier ones. The chimney at 82 therefore comes before the dye works, whose
 * wall hides its foot, while the one at 48.3 stands free between boiler house and water tower.
 */
export const zeichneAnilinfabrik: Zeichnung = (s, licht) =>
  reihe(
    zeichneFabrikschlot(s, 48.3, 60, 3.4, 2, ZIEGEL, SANDSTEIN),
    zeichneFabrikschlot(s, 82, 46, 2.8, 1.7, DUNKEL, SANDSTEIN),
    shedhalle(s, licht),
    kesselhaus(s, licht),
    wasserturm(s, licht),
    farbenfabrik(s, licht),
  );
