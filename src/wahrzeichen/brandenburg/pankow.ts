// Die Dorfkirche in Pankow: links das neue Backsteinschiff, rechts der alte Chor aus Feldstein.

import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import {
  baender,
  MARK_DACH,
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  spitzportal,
  zeichneKirchenschiff,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, turmspitze, ziegelgiebel } from "./bekroenung.ts";
import { sockel } from "./wand.ts";

const FELDSTEIN = "#9d958a";
const SOCKEL = "#6f685e";

/**
 * The porch span from 1.6 to 8.4 must agree with the portal and the small gable that the exported
 * drawing adds later. The two brick strips come last, as they close off the left end of wall and
 * roof.
 */
function schiff(s: Massstift, licht: string): Bildteil {
  return [
    zeichneKirchenschiff(s, licht, 0, 28, 10, 20, { fenster: 4, vorbauten: [[1.6, 8.4]] }),
    s.feld(0, 0.6, 0, 10, MARK_ZIEGEL),
    s.feld(-0.2, 0.4, 9.6, 19, MARK_ZIEGEL),
  ];
}

/**
 * Rubble joints run from 0.3 to the eaves at 8, and the plinth, 0.6 high, follows them so that it
 * lies over the lowest ones. The roof is hipped on the right only, since the left end meets the
 * tower.
 */
function chor(s: Massstift, licht: string, zufall: Zufall): Bildteil {
  return [
    zeichneDachflaeche(s, 32, 44, 8, 8, MARK_DACH, { ueber: 0.3, walmR: 4 }),
    s.feld(32, 44, 0, 8, FELDSTEIN),
    zeichneBruchsteinfugen(s, 32, 44, 0.3, 8, zufall, { farbe: "#0000004a", dicke: 0.08 }),
    sockel(s, 32, 44, 0.6, SOCKEL),
    je([34.5, 39], (x) => s.spitz(x, 2, 1.4, 3.6, licht, true)),
    fialen(s, [31.2], 1.6, [0, 8, 16], FELDSTEIN, MARK_ZIEGEL, 0.2),
  ];
}

/**
 * Everything is centred on 29.3, the middle of 27 and 31.6. The helm ends at 24 + 9 = 33, and the
 * finial starts at 32.7, so the two overlap and leave no gap at the tip.
 */
function turm(s: Massstift): Bildteil {
  return [
    ziegelwand(s, 27, 31.6, 0, 24),
    schattiere(s, 30.4, 31.6, 0, 24),
    baender(s, 27, 31.6, [9, 17], 0.4),
    s.spitz(28.7, 18.4, 1.2, 4, FARBE.loch),
    zeichneTurmhelm(s, 26.9, 31.7, 24, 9, MARK_SCHIEFER),
    turmspitze(s, 29.3, 32.7, 0.22, 1),
  ];
}

/**
 * The nave ends at 28 and the choir begins at 32; the tower follows both and covers most of the
 * space between them. Portal and gable sit on the nave's porch: 1.6 + 6.8 = 8.4 is its right edge,
 * and 5 its middle.
 */
export const zeichneDorfkirchePankow: Zeichnung = (s, licht, zufall) =>
  reihe(
    schiff(s, licht),
    chor(s, licht, zufall),
    turm(s),
    spitzportal(s, 5, 2.6, 4.6),
    ziegelgiebel(s, [1.6], 6.8, 4.8, 3.6),
  );
