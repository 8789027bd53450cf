// Die Stadtpfarrkirche in Schweidnitz mit dem höchsten Turm Schlesiens.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import {
  MARK_KUPFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  zeichneKirchenschiff,
  zeichneTurmschaft,
} from "../bausteine/backstein.ts";
import { bogenloch, schattiere } from "../bausteine/bauglieder.ts";
import { zeichneZiegelverband } from "../bausteine/fugen.ts";
import { pfannendach } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kranzgesims } from "./bauglieder.ts";
import { zeichneLaternenhelm } from "./turmspitzen.ts";

/**
 * Only the upper wall from 13 to 25 is drawn, as the aisle in front covers everything below. Fill,
 * joints and windows must keep this order. Ten windows at a spacing of 6.6 end at 75.4 + 2.6 = 78,
 * within the wall.
 */
const hochschiff = (s: Massstift, licht: string): Bildteil => [
  pfannendach(s, 13, 84, 25, 20, { walmR: 10 }),
  s.feld(13, 84, 13, 25, MARK_ZIEGEL),
  zeichneZiegelverband(s, 13, 84, 13, 25),
  je(achsen(16, 6.6, 10), (x) => zeichneMasswerkfenster(s, x, 15, 2.6, 8.4, licht, MARK_ZIEGEL_HELL)),
];

/**
 * The span 17 to 26.6 given as vorbauten is exactly the width of the four doors: they start at 17,
 * 19.6, 22.2 and 24.8, and the last ends at 24.8 + 1.8. Moving the doors means changing both.
 */
const seitenschiff = (s: Massstift, licht: string): Bildteil => [
  zeichneKirchenschiff(s, licht, 13, 84, 13, 18, { fenster: 10, vorbauten: [[17, 26.6]] }),
  je(achsen(17, 2.6, 4), (x) => s.spitz(x, 0, 1.8, 4, FARBE.tuer)),
];

/**
 * The buttresses, 1.4 wide at 0.5 and 12.5, project 0.2 beyond the shaft, so the right one
 * overlaps the nave that begins at 13.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  zeichneTurmschaft(s, licht, 0, 13, 66, { geschosse: 5, portalH: 7 }),
  je([0.5, 12.5], (x) => zeichneStrebepfeiler(s, x, 1.4, 0, 60, MARK_ZIEGEL, { stufen: 4, fiale: 3 })),
  zeichneGesims(s, -0.3, 13.3, 66, 0.7, MARK_ZIEGEL_HELL),
  uhr(s, 6.5, 54.3, 1.15),
];

/**
 * The storey stands on the cornice, 66 + 0.7 = 66.7. Its openings run from 3.7 to 5.7 and from 7.3
 * to 9.3, mirrored around the axis 6.5, and the right one ends before the shade starts at 10. The
 * helm rests on the upper cornice at 74.2.
 */
const aufsatz = (s: Massstift): Bildteil => [
  s.feld(1.4, 11.6, 66.7, 73.7, MARK_ZIEGEL),
  schattiere(s, 10, 11.6, 66.7, 73.7),
  je([3.7, 7.3], (x) => bogenloch(s, x, 68.7, 2, 4)),
  kranzgesims(s, 1, 12, 73.7, 0.5),
  zeichneLaternenhelm(s, 6.5, 74.2, 10.6, 103, MARK_KUPFER, MARK_ZIEGEL_HELL),
];

/**
 * The high nave comes first so that the aisle can stand before its foot; the tower then covers the
 * joint at 13, and its top storey follows.
 */
export const zeichnePfarrkircheSchweidnitz: Zeichnung = (s, licht) =>
  reihe(hochschiff(s, licht), seitenschiff(s, licht), turm(s, licht), aufsatz(s));
