// Das Alte Rathaus am Leipziger Markt; der Turm steht nicht in der Mitte.

import { ecken, raster, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, gespiegelt } from "../../zeichnen/stift/weg.ts";
import { bogenloch, glattesFenster, goldknauf, gurte, schattiere, welscheHaube } from "../bausteine/bauglieder.ts";
import { zeichneSpitzbogenband } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#e9dfc6";
const PORPHYR = "#a8604b";
const PORPHYR_HELL = "#bd7560";
const DACH = "#8d4d3a";
const KUPFER = "#5f9c84";
const ZIFFERBLATT = "#2a3446";
/**
 * Full width of the front; roof, wall and plinth all run from 0 to this value.
 */
const LAENGE = 93.2;
/**
 * Axis of the tower, the middle of its body from 32.4 to 39.2. The filters in front and lauben
 * measure their distance from it, so moving the tower also means changing the fixed edges in turm
 * and turmhaube.
 */
const TURM = 35.8;

/** Von fern liefen die Fenster der langen Front ineinander; dann steht nur jedes zweite. */
const nah = (s: Massstift) => s.e >= 3;

function zeichneLeipzigerZwerchhaus(s: Massstift, x: number, y: number, licht: string): Bildteil {
  // Only the left half of the stepped outline, relative to the foot of the gable. It is moved to x
  // and y and then mirrored about x, which keeps both sides equal; the small triangle closes the
  // top at 7.6.
  const stufen = ecken([-3, 0], [-3, 3.4], [-2.1, 3.4], [-2.1, 5.8], [-1.2, 5.8], [-0.6, 7.6]);
  return [
    s.eck(gespiegelt(setzeVorlage(stufen, x, y, 1), x), PUTZ),
    je(
      BEIDSEITS,
      (seite) => s.kreis(x + 2.5 * seite, y + 3.75, 0.35, PORPHYR) + s.kreis(x + 1.6 * seite, y + 6.15, 0.35, PORPHYR),
    ),
    gurte(s, x - 2.6, x + 2.6, [y + 3.4], 0.25, PORPHYR, 0.1),
    gurte(s, x - 1.6, x + 1.6, [y + 5.8], 0.25, PORPHYR, 0.1),
    je([x - 2, x + 0.8], (links) => glattesFenster(s, links, y + 0.6, 1.2, 1.9, licht, PORPHYR)),
    glattesFenster(s, x - 0.55, y + 4, 1.1, 1.4, licht, PORPHYR),
    s.eck(dreieck(x - 0.15, x + 0.15, y + 7.6, 1.2), PORPHYR),
  ];
}

/**
 * The gables stand on the eaves at 13. Their wide gap between x = 22 and x = 50 leaves room for
 * the tower, and from afar the dormers are halved from ten to five.
 */
function dach(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 0, LAENGE, 13, 12.5, DACH, { ueber: 0.4 }),
    zeichneGaubenreihe(s, 4, 89.2, 22, nah(s) ? 10 : 5, DACH, licht, { w: 0.9, h: 1.1, wange: PUTZ }),
    [10, 22, 50, 62, 74, 85].map((x) => zeichneLeipzigerZwerchhaus(s, x, 13, licht)),
  ];
}

function front(s: Massstift, licht: string): Bildteil {
  // x is the left edge of a window 1.4 wide, so x + 0.7 is its centre. Centres closer than 4.3 to
  // the tower axis are dropped: at step 3.1 these are 32.9, 36 and 39.1, while 29.8 and 42.2
  // remain, clear of the tower body.
  const fenster = schritte(1.2, 91.2, nah(s) ? 3.1 : 6.2).filter((x) => Math.abs(x + 0.7 - TURM) >= 4.3);
  return [
    s.feld(0, LAENGE, 0, 13, PUTZ),
    s.feld(0, LAENGE, 0, 1, PORPHYR),
    gurte(s, 0, LAENGE, [12.6], 0.5, PORPHYR, 0.2),
    s.fein > 0 &&
      zeichneQuaderfugen(s, 0, LAENGE, 5.4, 12.6, { lage: 3.6, stoss: 70, farbe: "#00000012", dicke: 0.06 }),
    s.feld(0, LAENGE, 5, 5.4, PORPHYR),
    raster(fenster, [6, 9.4], (x, y) => glattesFenster(s, x, y, 1.4, 2.2, licht, PORPHYR)),
  ];
}

function lauben(s: Massstift): Bildteil {
  // x is the middle of the pier. Half a pier on each side plus the 3.05 arch makes 3.65, exactly
  // the step of the bays, so pier and arch meet without a gap.
  const pfeiler = (x: number) => s.kasten(x - 0.3, 0, 0.6, 5, PORPHYR_HELL);
  // Drops just the bay starting at 33.45, whose middle lies 0.85 from the tower axis. Its
  // neighbours reach a little behind the tower, which is painted later and cuts them off cleanly.
  const joche = schritte(0.6, LAENGE - 3, 3.65).filter((x) => Math.abs(x + 1.5 - TURM) >= 2.4);
  // Each bay brings only its left pier, so the right end needs one of its own. In the arch line,
  // positions go through X and Y but the radii through R, because an SVG arc takes its radii as
  // lengths, not as coordinates.
  return [
    joche.map((x) => [
      pfeiler(x),
      s.bogen(x + 0.3, 0, 3.05, 4.2, "#2f2a26", s.fein > 0),
      s.linie(
        (X, Y, R) => `M${X(x + 0.3)} ${Y(2.8)}A${R(1.52)} ${R(1.4)} 0 0 1 ${X(x + 3.35)} ${Y(2.8)}`,
        PORPHYR,
        0.25,
      ),
    ]),
    pfeiler(92.6),
  ];
}

/**
 * Stands in front of the arcades and reaches the ground, so it covers the bays running into it.
 * The upper cornice starts at 28 and is 0.5 high, which gives the 28.5 of the tracery band.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(32.4, 39.2, 0, 28, PUTZ),
    s.feld(32.4, 39.2, 0, 1, PORPHYR),
    schattiere(s, 37.4, 39.2, 0, 28, "#00000014"),
    zeichnePortal(s, TURM, 0, 2.6, 4.6, { art: "rund", stein: PORPHYR, tympanon: PORPHYR_HELL }),
    s.feld(31.8, 39.8, 7.4, 7.9, PORPHYR),
    zeichneSpitzbogenband(s, 31.8, 39.8, 7.9, 1.1, PORPHYR_HELL, "#7c3f30"),
    je([9.4, 13.8], (y) => glattesFenster(s, TURM - 0.7, y, 1.4, 2.4, licht, PORPHYR)),
    uhr(s, TURM, 20.6, 1.6, { blatt: ZIFFERBLATT }),
    gurte(s, 32.4, 39.2, [23.5], 0.4, PORPHYR, 0.15),
    uhr(s, TURM, 25.6, 1, { blatt: ZIFFERBLATT }),
    gurte(s, 32.4, 39.2, [28], 0.5, PORPHYR, 0.2),
    zeichneSpitzbogenband(s, 32.1, 39.5, 28.5, 1, PUTZ, PORPHYR),
  ];
}

/**
 * Continues at 29.5, where the band of turm ends. Each piece starts at or just below the top of
 * the last: the lower hood ends at 36.3, the lantern starts at 36 and ends at 38.2, and the upper
 * hood carries the knob at 40. A changed height must be carried upwards by hand.
 */
function turmhaube(s: Massstift): Bildteil {
  return [
    s.feld(33.4, 38.2, 29.5, 33.1, PUTZ),
    bogenloch(s, TURM - 0.6, 30, 1.2, 2.4),
    welscheHaube(s, TURM, 33.1, 5.4, 3.2, KUPFER, 1, 0.3),
    s.kasten(TURM - 0.9, 36, 1.8, 2.2, KUPFER),
    s.bogen(TURM - 0.35, 36.3, 0.7, 1.6, FARBE.loch),
    welscheHaube(s, TURM, 38.2, 2.2, 1.8, KUPFER, 1.04, 0.2),
    goldknauf(s, TURM, 40, 0.18, 0.6),
  ];
}

/**
 * The roof precedes the front and the tower follows the arcades, because each later part covers
 * the edges of the earlier ones. No random source is used here.
 */
export const zeichneAltesRathausLeipzig: Zeichnung = (s, licht) =>
  reihe(dach(s, licht), front(s, licht), lauben(s), turm(s, licht), turmhaube(s));
