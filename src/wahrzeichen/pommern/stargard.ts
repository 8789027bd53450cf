// Die Marienkirche in Stargard: eine hohe Basilika, der Zinnenturm mit Kupferhauben hinter dem Westbau.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  baender,
  MARK_DACH,
  MARK_KUPFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneHaube,
  zeichneKirchenschiff,
  zeichnePfostenfenster,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import { fialen, quergiebel, turmspitze } from "../brandenburg/bekroenung.ts";
import { gurte, hochschiff, masswerk, sockel } from "../brandenburg/wand.ts";
import type { Zeichnung } from "../eintrag.ts";

function langhaus(s: Massstift, licht: string): Bildteil {
  // As the aisle roof reaches 24 and the windows start at 20.4, the aisle has to follow the
  // windows. The cross gables come last, in front of both.
  return [
    hochschiff(s, 14, 77.5, 18.3, 30.1, 15, 9),
    masswerk(s, licht, achsen(17, 6.6, 9), 20.4, 2.4, 7.6),
    zeichneKirchenschiff(s, licht, 14, 77.5, 18.3, 24, { fenster: 9 }),
    quergiebel(s, achsen(18, 14, 4), 9, [17.6, 19, 25], 19.8, 4),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  // portalH is 0 because westbau stands in front of the shaft and brings its own portal. The
  // narrower stage from 3 to 11 is drawn after the battlements and hides those in the middle, so
  // that it seems to rise behind the parapet.
  return [
    zeichneTurmschaft(s, licht, 0, 14, 56, { geschosse: 4, portalH: 0 }),
    zeichneZinnen(s, -0.3, 14.3, 56, 1.6, 1.1, MARK_ZIEGEL),
    fialen(s, [0.5, 13.5], 1.4, [56, 60.4, 63], MARK_ZIEGEL, MARK_KUPFER),
    s.feld(3, 11, 56, 64, MARK_ZIEGEL),
    schattiere(s, 9, 11, 56, 64),
    uhr(s, 7, 61, 1.5),
    s.bogen(6, 57, 2, 2.4, FARBE.loch, s.fein > 0),
    gurte(s, 2.6, 11.4, [64], 0.5, 0.2),
  ];
}

function hauben(s: Massstift): Bildteil {
  // Each part starts at the top of the previous one: 64.5 + 4 = 68.5, + 3.6 = 72.1, + 2 = 74.1, +
  // 2 = 76.1, + 6.4 = 82.5. The first value is the top of the cornice in turm, 64 + 0.5, so
  // raising that stage means shifting this whole chain.
  return [
    zeichneHaube(s, 2.8, 11.2, 64.5, 4, 2.6, MARK_KUPFER),
    zeichnePfostenfenster(s, 7, 68.5, 2.6, 3.6, MARK_KUPFER, MARK_ZIEGEL_HELL),
    zeichneHaube(s, 5.2, 8.8, 72.1, 2, 1, MARK_KUPFER),
    zeichnePfostenfenster(s, 7, 74.1, 1.2, 2, MARK_KUPFER, MARK_ZIEGEL_HELL),
    nadel(s, 7, 1, 76.1, 6.4, MARK_KUPFER),
    turmspitze(s, 7, 82.5, 0.3, 1.1),
  ];
}

function westbau(s: Massstift, licht: string): Bildteil {
  // The window spans 5 to 9 and is thus centred on the portal's axis at 7; it ends at 23, below
  // the band at 26. The roof triangle projects 0.3 beyond the wall on both sides.
  return [
    ziegelwand(s, 1, 13, 0, 34),
    sockel(s, 1, 13),
    spitzportal(s, 7, 3.6, 7, 4),
    masswerk(s, licht, [5], 11, 4, 12, 3),
    baender(s, 1, 13, [26], 0.6),
    alsDach(s.eck(dreieck(0.7, 13.3, 34, 5), MARK_DACH)),
  ];
}

/**
 * westbau must stay last: it covers the tower shaft from 1 to 13 up to its eaves at 34.
 */
export const zeichneMarienStargard: Zeichnung = (s, licht) =>
  reihe(langhaus(s, licht), turm(s, licht), hauben(s), westbau(s, licht));
