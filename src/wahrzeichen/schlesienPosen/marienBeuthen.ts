// Die Marienkirche am Ring von Beuthen.

import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { MARK_SCHIEFER, MARK_ZIEGEL, zeichneKirchenschiff, zeichneTurmschaft } from "../bausteine/backstein.ts";
import { schieferspitze } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kranzgesims } from "./bauglieder.ts";
import { bekroenung, eckfialen, giebelpaar } from "./turmspitzen.ts";

/**
 * Pinnacles, gables and spire share the base 38.5, the top of the cornice (38 + 0.5). The spire
 * follows the gables and so stands in front of them; its tip at 38.5 + 22 = 60.5 is where the
 * finial is set. Everything central sits on 5.5, half the tower width.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  zeichneTurmschaft(s, licht, 0, 11, 38, { geschosse: 4 }),
  kranzgesims(s, -0.2, 11.2, 38, 0.5),
  eckfialen(s, [0.4, 10.6], 38.5, { w: 1, schaftH: 4, spitzeH: 3.5, schaft: MARK_ZIEGEL, spitze: MARK_SCHIEFER }),
  giebelpaar(s, 1, 10, 38.5, 4.1),
  uhr(s, 5.5, 30.5, 1.15),
  schieferspitze(s, 1.6, 9.4, 38.5, 22),
  bekroenung(s, 5.5, 60.5, 1.4),
];

/**
 * The nave begins at 11, where the tower ends, but the tower cornice reaches out to 11.2. Drawing
 * the tower second keeps that overhang visible in front of the roof and wall.
 */
export const zeichneMarienkircheBeuthen: Zeichnung = (s, licht) =>
  reihe(zeichneKirchenschiff(s, licht, 11, 52, 14, 28, { walmR: 7 }), turm(s, licht));
