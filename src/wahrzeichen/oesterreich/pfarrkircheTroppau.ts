// Die Propsteikirche Mariä Himmelfahrt in Troppau.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import {
  MARK_KUPFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  MARK_ZIEGEL_HELL,
  zeichneKirchenschiff,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { spitzblenden } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { docken, kranzgesims } from "../schlesienPosen/bauglieder.ts";
import { zeichneLaternenhelm } from "../schlesienPosen/turmspitzen.ts";

/**
 * Mirrored pairs around the tower axis at 6.5, so the two x values of a pair add up to 13, as in
 * 3.1 and 9.9. Moving the helmet means moving these points too.
 */
const GOLDKNOEPFE = ecken([3.1, 54.6], [9.9, 54.6], [5, 63], [8, 63], [5.9, 68.6], [7.1, 68.6]);

/**
 * The gabled front from 13 to 25 is painted over the west end of the nave and matches the span
 * given in vorbauten. Window and blind arches share its centre at 19: 16.8 plus half of 4.4, and a
 * row running from 16.2 to 21.8.
 */
const langhaus = (s: Massstift, licht: string): Bildteil => [
  zeichneKirchenschiff(s, licht, 13, 72, 18, 38, { walmR: 10, fenster: 8, vorbauten: [[13, 25]] }),
  ziegelwand(s, 13, 25, 0, 22),
  s.feld(13, 25, 0, 1, MARK_ZIEGEL_DUNKEL),
  kranzgesims(s, 13, 25, 21.4, 0.6),
  zeichneGiebeldreieck(s, 13, 25, 22, 10, MARK_ZIEGEL, MARK_ZIEGEL_DUNKEL, { ueber: 0.2, band: 0.4 }),
  spitzblenden(s, [16.2, 18.2, 20.2], 22.8, 1.6, 4),
  zeichneMasswerkfenster(s, 16.8, 5, 4.4, 12, licht, MARK_ZIEGEL_HELL, { bahnen: 3 }),
];

/**
 * The cornice fills 46 to 46.6, and the upper storey begins exactly there, set back by 1.6 on both
 * sides. Its two dark arches mirror around 6.5, from 3.9 to 5.7 and from 7.3 to 9.1.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  zeichneTurmschaft(s, licht, 0, 13, 46, { geschosse: 4, portalH: 7 }),
  je([0.5, 12.5], (x) => zeichneStrebepfeiler(s, x, 1.3, 0, 42, MARK_ZIEGEL, { stufen: 3, fiale: 2.6 })),
  kranzgesims(s, -0.3, 13.3, 46, 0.6),
  s.feld(1.6, 11.4, 46.6, 53.6, MARK_ZIEGEL),
  schattiere(s, 9.6, 11.4, 46.6, 53.6),
  spitzblenden(s, [3.9, 7.3], 47.8, 1.8, 4.4, FARBE.loch),
];

/**
 * The posts stand on the slab at 54.1 and are 0.9 high, so the rail lies on them at 55. Twenty-two
 * posts with a step of 0.5 run from 1.1 to 11.6, inside the slab.
 */
const umgang = (s: Massstift): Bildteil => [
  s.feld(1, 12, 53.6, 54.1, MARK_ZIEGEL_HELL),
  docken(s, achsen(1.1, 0.5, 22), 54.1, 0.1, 0.9, FARBE.eisen),
  s.feld(1, 12, 55, 55.14, FARBE.eisen),
];

/**
 * Rises from the slab at 54.1 and is painted after the railing, so it covers the railing's middle.
 * The gold knobs come last, on top of the helmet, and are left out when fein is 0.
 */
const helm = (s: Massstift): Bildteil => [
  zeichneLaternenhelm(s, 6.5, 54.1, 9, 72, MARK_KUPFER, MARK_ZIEGEL_HELL),
  s.fein > 0 && je(GOLDKNOEPFE, ([x, y]) => s.kreis(x, y, 0.35, FARBE.gold)),
];

export const zeichnePfarrkircheTroppau: Zeichnung = (s, licht) =>
  reihe(langhaus(s, licht), turm(s, licht), umgang(s), helm(s));
