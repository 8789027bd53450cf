// Die Allerheiligenkirche in Gleiwitz.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { MARK_SCHIEFER, spitzportal } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { pfannendach, schieferspitze } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kranzgesims } from "./bauglieder.ts";
import { bekroenung, reiterzwiebel, stange } from "./turmspitzen.ts";
import { PUTZ, PUTZZIER } from "./werkstoffe.ts";

const PUTZSCHATTEN = "#00000016";

/**
 * Seven bays start at 14 and repeat every 6, so the last window stands at 50 and its pilaster ends
 * at 54.5, still inside the wall end of 56. Each bay yields a nested array, which Bildteil
 * permits.
 */
const schiff = (s: Massstift, licht: string): Bildteil => [
  pfannendach(s, 11, 56, 15, 13, { walmR: 7 }),
  s.feld(11, 56, 0, 15, PUTZ),
  s.feld(11, 56, 0, 1, PUTZZIER),
  achsen(14, 6, 7).map((x) => [
    zeichneMasswerkfenster(s, x, 3, 2.4, 9, licht, PUTZZIER),
    s.kasten(x + 3.6, 0.8, 0.9, 13, PUTZZIER),
  ]),
];

/**
 * The foot at 26 lies below the ridge at 15 + 13 = 28, so this has to be painted after the roof to
 * look planted in it. Onion and rod follow on without a gap: 28.4 + 2.2 = 30.6.
 */
const dachreiter = (s: Massstift): Bildteil => [
  s.feld(44, 45.6, 26, 28.4, MARK_SCHIEFER),
  reiterzwiebel(s, 44.8, 28.4, 2.2, MARK_SCHIEFER),
  stange(s, 44.8, 30.6, 1.4),
];

/**
 * Openings are centred on 5.5, half the width of 11: the window starts at 4.5 with width 2, the
 * dark one at 4.7 with width 1.6. The cornice ends at 30.6, the base line of aufsatz.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  s.feld(0, 11, 0, 30, PUTZ),
  schattiere(s, 8.6, 11, 0, 30, PUTZSCHATTEN),
  s.feld(0, 11, 0, 1, PUTZZIER),
  zeichneEckquaderpaar(s, 0, 11, 1, 30, PUTZZIER, { kurz: 0.5, lang: 0.9 }),
  spitzportal(s, 5.5, 3, 5, 3, PUTZZIER),
  zeichneMasswerkfenster(s, 4.5, 11, 2, 5, licht, PUTZZIER, { bahnen: 1 }),
  s.spitz(4.7, 20, 1.6, 4, FARBE.loch),
  kranzgesims(s, -0.2, 11.2, 30, 0.6, PUTZZIER),
];

/**
 * Each height builds on the previous one: wall to 38.6, cornice to 39.1, spire to 39.1 + 13 =
 * 52.1, where the finial begins. Raising one piece means moving all those above it. The clock sits
 * left of the axis because the opening occupies 4.6 to 6.4.
 */
const aufsatz = (s: Massstift): Bildteil => [
  s.feld(1.6, 9.4, 30.6, 38.6, PUTZ),
  schattiere(s, 8, 9.4, 30.6, 38.6, PUTZSCHATTEN),
  s.spitz(4.6, 32.4, 1.8, 4, FARBE.loch),
  uhr(s, 2.9, 35, 0.9),
  kranzgesims(s, 1.2, 9.8, 38.6, 0.5, PUTZZIER),
  schieferspitze(s, 1.4, 9.6, 39.1, 13),
  bekroenung(s, 5.5, 52.1, 1.2),
];

export const zeichneAllerheiligenGleiwitz: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), dachreiter(s), turm(s, licht), aufsatz(s));
