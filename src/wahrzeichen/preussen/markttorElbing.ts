// Das Markttor in Elbing: ein schlanker Torturm mit Umgang und Laterne.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { baender, MARK_SCHIEFER, MARK_ZIEGEL_HELL, zeichnePfostenfenster } from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import { eisenstange, ORDENSZIEGEL, ORDENSZIEGEL_DUNKEL, ordensmauer, spitzblenden } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Centre of both the tower, 1 to 10, and the wider gallery, 0 to 11.
 */
const MITTE = 5.5;
const PUTZ = "#ddd2bd";

function torturm(s: Massstift): Bildteil {
  // The second shape is translucent and 0.5 wider on both sides, so it may lie over the dark
  // opening and still show as a rim around it.
  const durchfahrt = [s.spitz(3.7, 0, 3.6, 5.6, FARBE.loch), s.spitz(3.2, 0, 4.6, 6.4, "#00000030")];
  // The plaster is 0.2 smaller than the brick shape beneath, which leaves a border. The top row of
  // openings is cut to 1.2 and ends at 16.8; at 2.2 it would reach 17.8 and run into the disc,
  // which begins at 17.
  const grosseBlende = [
    s.spitz(3.3, 7.8, 4.4, 10.8, ORDENSZIEGEL_DUNKEL),
    s.spitz(3.5, 8, 4, 10.4, PUTZ),
    raster([4.1, 5.9], [9, 12.4, 15.6], (x, y) => s.kasten(x, y, 1, y > 15 ? 1.2 : 2.2, FARBE.loch)),
    s.kreis(MITTE, 17.6, 0.6, ORDENSZIEGEL),
  ];
  return [
    ordensmauer(s, 1, 10, 25, 0.8),
    schattiere(s, 8, 10, 0.8, 25),
    durchfahrt,
    grosseBlende,
    uhr(s, MITTE, 21.9, 1.6),
    baender(s, 1, 10, [6.6, 19.6], 0.35, MARK_ZIEGEL_HELL),
    spitzblenden(s, [1.8, 8.4], 9, 0.8, 8, PUTZ),
  ];
}

/**
 * The slab projects one unit beyond the tower on both sides. The thin uprights are drawn when fein
 * is above 0; otherwise the entry is false and just the two rails remain.
 */
function umgang(s: Massstift): Bildteil {
  return [
    s.feld(0, 11, 25, 25.8, MARK_ZIEGEL_HELL),
    s.striche(waagrechte([25.86, 26.86], 0, 11), FARBE.eisen, 0.12),
    s.fein > 0 && s.striche(senkrechte(achsen(0.14, 0.5, 22), 25.8, 26.8), FARBE.eisen, 0.08),
  ];
}

/**
 * Stacked by hand: base to 28.4, windows to 31.6, dome to 34, needle from 34.8 to 36.4, then the
 * rod. The small box starts at 33.8, inside the dome's tip, to close the joint. A new height means
 * shifting what follows.
 */
function laterne(s: Massstift): Bildteil {
  return [
    s.feld(3.7, 7.3, 25.8, 28.4, MARK_SCHIEFER),
    zeichnePfostenfenster(s, MITTE, 28.4, 2.6, 3.2, MARK_SCHIEFER, MARK_ZIEGEL_HELL),
    zeichneKuppel(s, MITTE, 31.6, 3, 2.4, MARK_SCHIEFER).t,
    s.kasten(5.1, 33.8, 0.8, 1, MARK_SCHIEFER),
    nadel(s, MITTE, 0.8, 34.8, 1.6, MARK_SCHIEFER),
    eisenstange(s, MITTE, 36.4, 37.2),
  ];
}

/**
 * The light colour is not taken, as the openings use fixed colours. The lantern follows the
 * gallery so that it hides the railing behind it.
 */
export const zeichneMarkttorElbing: Zeichnung = (s) => reihe(torturm(s), umgang(s), laterne(s));
