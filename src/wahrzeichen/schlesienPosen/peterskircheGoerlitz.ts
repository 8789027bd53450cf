// Die Görlitzer Peterskirche von der Seite; ein Turm steht halb hinter dem anderen.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import {
  MARK_KUPFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  zeichneKirchenschiff,
  zeichneTurmschaft,
} from "../bausteine/backstein.ts";
import { nadel } from "../bausteine/bauglieder.ts";
import { zeichneZiegelverband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { geschossfriese, kranzgesims } from "./bauglieder.ts";
import { bekroenung, eckfialen, giebelpaar, zeichneHelmrippen } from "./turmspitzen.ts";

const HELMGRAU = "#7b7a73";
const RIPPEN = "#55544e";
const FALZ = "#3d6a58";

/**
 * The roof is drawn with art null, and its seams are added by hand at the end, when s.fein is
 * above 0.
 */
function hochschiff(s: Massstift, licht: string): Bildteil {
  // A seam rises from the eaves at 24 to the ridge at 44 or, near the right end, just to the hip.
  // The hip climbs 20 over 10 units, hence the factor 2: at x = 62 the seam still reaches 44, at x
  // = 70 it stops at 24 + 2 * 2 = 28.
  const falz = (x: number): Linie => [x, 24, x, Math.min(44, 24 + 2 * (72 - x))];
  return [
    zeichneDachflaeche(s, 13, 72, 24, 20, MARK_KUPFER, { ueber: 0.3, walmR: 10, art: null }),
    s.feld(13, 72, 14, 24, MARK_ZIEGEL),
    zeichneZiegelverband(s, 13, 72, 14, 24),
    je(achsen(16, 6.4, 9), (x) => zeichneMasswerkfenster(s, x, 15.6, 2.4, 6.8, licht, MARK_ZIEGEL_HELL)),
    s.fein > 0 && s.striche(achsen(14, 1.6, 36).map(falz), FALZ, 0.12),
  ];
}

/**
 * The width is fixed at 10, so x0 places the whole tower. The friezes follow (52 - 9) / 4 = 10.75.
 */
function turm(s: Massstift, licht: string, x0: number, portalH: number): Bildteil {
  const [mitte, x1] = [x0 + 5, x0 + 10];
  const fiale = { w: 0.8, schaftH: 4.6, spitzeH: 2.5, schaft: MARK_ZIEGEL_HELL, spitze: MARK_ZIEGEL_HELL };
  // The needle, 7.6 wide, and the ribs, inset by 1.2 on either side, cover the same base. Both
  // rise from 52.5 by 29.5 to 82, where the finial sits, and ribs have to come after the needle to
  // stay visible.
  return [
    zeichneTurmschaft(s, licht, x0, x1, 52, { geschosse: 4, portalH }),
    kranzgesims(s, x0 - 0.2, x1 + 0.2, 52, 0.5),
    geschossfriese(s, x0, x1, [19.75, 30.5, 41.25], 7),
    giebelpaar(s, x0, x1, 52.5, 4.5),
    eckfialen(s, [x0 + 0.4, x1 - 0.4], 52.5, fiale),
    nadel(s, mitte, 7.6, 52.5, 29.5, HELMGRAU),
    zeichneHelmrippen(s, x0 + 1.2, x1 - 1.2, 52.5, 29.5, RIPPEN),
    bekroenung(s, mitte, 82, 1.6),
  ];
}

/**
 * From back to front: the high nave, the lower aisle before its wall, the rear tower at 3 and
 * finally the front tower at 0. The towers overlap from 3 to 10, so a strip of 3 units of the rear
 * one shows. It gets portal height 0, the front one 6.6.
 */
export const zeichnePeterskircheGoerlitz: Zeichnung = (s, licht) =>
  reihe(
    hochschiff(s, licht),
    zeichneKirchenschiff(s, licht, 13, 72, 14, 20, { fenster: 9 }),
    turm(s, licht, 3, 0),
    turm(s, licht, 0, 6.6),
  );
