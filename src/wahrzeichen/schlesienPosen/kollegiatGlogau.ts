// Die Kollegiatkirche auf der Glogauer Dominsel.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import {
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  zeichneKirchenschiff,
  zeichneStaffelgiebel,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { goldkreuz } from "../bausteine/bauglieder.ts";
import { schieferspitze } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { geschossfriese, kranzgesims, spitzfries } from "./bauglieder.ts";
import { eckfialen } from "./turmspitzen.ts";

/**
 * With achsen(18, 11.6, 4) the chapels start at 18, 29.6, 41.2 and 52.8 and end 7 units further
 * right. The nave call and the chapel drawing below both read this list, so the gaps left for the
 * chapels and the chapels themselves move together.
 */
const KAPELLEN = achsen(18, 11.6, 4).map((x) => [x, x + 7] as const);

/**
 * The chapels come after the nave because they stand in front of its wall. Their gables start at
 * 9, exactly where the chapel walls end.
 */
const langhaus = (s: Massstift, licht: string): Bildteil => [
  zeichneKirchenschiff(s, licht, 12, 66, 16, 34, { walmR: 9, fenster: 7, vorbauten: KAPELLEN }),
  KAPELLEN.map(([x0, x1]) => [
    ziegelwand(s, x0, x1, 0, 9),
    zeichneStaffelgiebel(s, x0, x1, 9, 4.4, 3, MARK_ZIEGEL, MARK_ZIEGEL_HELL, true),
  ]),
];

/**
 * The frieze heights repeat the storey division by hand: (50 - 9) / 4 = 10.25, which gives 19.25,
 * 29.5 and 39.75. A new shaft height or storey count needs new numbers here.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  zeichneTurmschaft(s, licht, 0, 12, 50, { geschosse: 4, portalH: 6.6 }),
  kranzgesims(s, -0.3, 12.3, 50, 0.6),
  geschossfriese(s, 0, 12, [19.25, 29.5, 39.75], 8),
];

const trauffries = (s: Massstift) =>
  spitzfries(s, 12.4, 65.6, 13.4, 1.4, 34) + s.feld(12, 66, 13, 13.4, MARK_ZIEGEL_HELL);

/**
 * Heights are chained without a shared variable: the tower cornice ends at 50 + 0.6 = 50.6, the
 * belfry at 56.6, its cornice at 57 and the spire at 69.6, where the knob covers the tip. Raising
 * one part means shifting all those above it.
 */
const aufsatz = (s: Massstift): Bildteil => [
  eckfialen(s, [0.5, 11.5], 50.6, { w: 1, schaftH: 4, spitzeH: 3, schaft: MARK_ZIEGEL, spitze: MARK_SCHIEFER }),
  s.feld(2, 10, 50.6, 56.6, MARK_ZIEGEL),
  s.spitz(5.2, 51.6, 1.6, 3.6, FARBE.loch),
  zeichneGesims(s, 1.7, 10.3, 56.6, 0.4, MARK_ZIEGEL_HELL, { vor: 0.15 }),
  schieferspitze(s, 2.4, 9.6, 57, 12.6),
  zeichneTurmknauf(s, 6, 69.4, 0.3, FARBE.gold, 0.2),
  goldkreuz(s, 6, 70, 5),
];

export const zeichneKollegiatkircheGlogau: Zeichnung = (s, licht) =>
  reihe(langhaus(s, licht), turm(s, licht), trauffries(s), aufsatz(s));
