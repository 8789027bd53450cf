// Die rundbogige Front der Annakirche in Zabrze.

import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { MARK_SCHIEFER, MARK_ZIEGEL_HELL, rundportal, ziegelwand } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { zeichneZiegelverband } from "../bausteine/fugen.ts";
import { schieferspitze } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bogenfenster, kranzgesims } from "./bauglieder.ts";
import { bekroenung, eckfialen, giebelpaar } from "./turmspitzen.ts";

const KLINKER = "#8a4532";
/**
 * Shared colours for the pinnacles; the callers spread this object and add their own measures.
 */
const FIALE = { schaft: KLINKER, spitze: MARK_SCHIEFER };

/**
 * One side bay, 10 wide, measured from its left edge x. It is drawn at 0 and at 20, which leaves
 * exactly the strip from 10 to 20 for mittelteil. The gable rises from 14 to 21, and both window
 * and round opening are centred on x + 5.
 */
const seitenteil = (s: Massstift, licht: string, x: number): Bildteil => [
  ziegelwand(s, x, x + 10, 0, 14, KLINKER),
  s.eck(dreieck(x, x + 10, 14, 7), KLINKER),
  bogenfenster(s, x + 3.6, 4, 2.8, 6, licht, MARK_ZIEGEL_HELL),
  s.kreis(x + 5, 16.4, 1, licht),
  eckfialen(s, [x + 0.4, x + 9.6], 0, { ...FIALE, w: 0.8, schaftH: 16, spitzeH: 3 }),
];

/**
 * Its wall ends at 20, which is where the tower shaft begins; change both together.
 */
const mittelteil = (s: Massstift, licht: string): Bildteil => [
  ziegelwand(s, 10, 20, 0, 20, KLINKER),
  rundportal(s, 15, 3.4, 6, 4, MARK_ZIEGEL_HELL),
  zeichneRosenfenster(s, 15, 12.6, 2.2, licht, MARK_ZIEGEL_HELL, { speichen: 8 }),
];

/**
 * Starts at 20, so wall and brick pattern are drawn separately instead of through ziegelwand. The
 * belfry openings use the dark hole colour, which is why no window light is passed in. Pinnacles,
 * gables and spire all stand on 38.5, the top of the cornice. The spire comes after the gables and
 * covers their middle, then ends at 38.5 + 18 = 56.5 under the finial.
 */
const turm = (s: Massstift): Bildteil => [
  s.feld(11, 19, 20, 38, KLINKER),
  zeichneZiegelverband(s, 11, 19, 20, 38),
  schattiere(s, 17.2, 19, 20, 38),
  uhr(s, 15, 24, 1.4),
  je([12.4, 15.4], (x) => bogenfenster(s, x, 28, 2.2, 7, FARBE.loch, MARK_ZIEGEL_HELL)),
  kranzgesims(s, 10.7, 19.3, 38, 0.5),
  eckfialen(s, [11.4, 18.6], 38.5, { ...FIALE, w: 1, schaftH: 3, spitzeH: 3.5 }),
  giebelpaar(s, 11, 19, 38.5, 3.5, KLINKER),
  schieferspitze(s, 12.4, 17.6, 38.5, 18),
  bekroenung(s, 15, 56.5, 1.4),
];

/**
 * The side bays come first, so the middle bay and the tower lie over whatever reaches across the
 * joints at 10 and 20.
 */
export const zeichneAnnakircheZabrze: Zeichnung = (s, licht) =>
  reihe(seitenteil(s, licht, 0), seitenteil(s, licht, 20), mittelteil(s, licht), turm(s));
