// St. Marien und Andreas auf dem Kirchberg in Rathenow.

import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { MARK_SCHIEFER, zeichneKirchenschiff, zeichneTurmschaft } from "../bausteine/backstein.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, turmspitze } from "./bekroenung.ts";
import { gurte, streben } from "./wand.ts";

/**
 * The band at 51 is 0.6 thick, so pinnacles and helm both start at 51.6. The helm adds 22.6 and
 * ends at 74.2, exactly where the finial takes over.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneTurmschaft(s, licht, 0, 11, 51, { geschosse: 4, portalH: 6 }),
    streben(s, [0.4, 10.6], 1.2, 50, { fiale: 2.6, stufen: 4 }),
    gurte(s, -0.3, 11.3, [51], 0.6, 0.2),
    fialen(s, [0.6, 10.4], 1, [51.6, 54.2, 56.6]),
    zeichneTurmhelm(s, 1.4, 9.6, 51.6, 22.6, MARK_SCHIEFER),
    turmspitze(s, 5.5, 74.2, 0.25, 0.8),
  ];
}

/**
 * The nave begins at 11, the tower's right edge, and is hipped only at the far end. The tower
 * follows so that its projecting band and buttress lie over the nave.
 */
export const zeichneMarienAndreasRathenow: Zeichnung = (s, licht) =>
  reihe(zeichneKirchenschiff(s, licht, 11, 60, 14, 31, { walmR: 8 }), turm(s, licht));
