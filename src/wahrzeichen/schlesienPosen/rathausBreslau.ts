// Das Rathaus auf dem Breslauer Ring, von Süden.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { MARK_KUPFER, spitzportal, zeichneStaffelgiebel } from "../bausteine/backstein.ts";
import { bogenloch, nadel, schattiere } from "../bausteine/bauglieder.ts";
import { zeichneZiegelverband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kranzgesims, pfosten, werksteinwand, zeichneErker } from "./bauglieder.ts";
import { zeichneLaternenhelm } from "./turmspitzen.ts";
import { DECKLINIEN, PUTZ, PUTZZIER, SANDSTEIN, STEIN_DUNKEL, STEIN_HELL } from "./werkstoffe.ts";

const DACHGRAU = "#6a6f72";
const GIEBELZIEGEL = "#c7563e";
/**
 * Shaft and octagon share this brick tone, which differs from that of the gables.
 */
const TURMZIEGEL = "#b5513a";

/**
 * Four groups of three windows, 3 units apart, are drawn in two rows. The gaps between the groups
 * are centred on about 20, 34 and 48, where the oriels are placed, and the portal shares the
 * middle axis 34. Shifting a group therefore affects the oriels too.
 */
const halle = (s: Massstift, licht: string): Bildteil => [
  zeichneDachflaeche(s, 7.7, 62, 14, 17, DACHGRAU, { art: "schiefer", deckFarbe: DECKLINIEN, ueber: 0.3, walmR: 0.01 }),
  zeichneGaubenreihe(s, 24, 39, 16, 3, DACHGRAU, licht, { w: 1, h: 1.1 }),
  s.feld(7.7, 62, 0, 14, PUTZ),
  s.feld(7.7, 62, 0, 1, PUTZZIER),
  kranzgesims(s, 7.7, 62, 13.4, 0.6, STEIN_DUNKEL),
  [9.2, 23.1, 37.1, 51.1]
    .flatMap((x) => achsen(x, 3, 3))
    .map((x) => [
      zeichneMasswerkfenster(s, x, 2.4, 1.8, 3.6, licht, STEIN_HELL),
      zeichneMasswerkfenster(s, x, 8, 1.8, 4, licht, STEIN_HELL),
    ]),
  spitzportal(s, 34, 3, 5, 3, STEIN_HELL),
];

/** Ihre Helme stehen vor den Giebeln. */
const erker = (s: Massstift, licht: string) =>
  je([20, 34, 48], (x) => zeichneErker(s, licht, x, 4, 9, 4, SANDSTEIN, MARK_KUPFER));

/**
 * Each gable stands on a base from 13.6 to 14.6, which overlaps the eaves line at 14 and so hides
 * the seam between wall and roof. The narrow field at 60 is the masonry at the right end of the
 * roof.
 */
const giebel = (s: Massstift): Bildteil => [
  s.feld(60, 62, 14, 30, GIEBELZIEGEL),
  [14, 40].map((x) => [
    s.kasten(x, 13.6, 9, 1, GIEBELZIEGEL),
    zeichneStaffelgiebel(s, x, x + 9, 14.6, 9, 4, GIEBELZIEGEL, STEIN_HELL, true),
  ]),
  je([7.9, 61.8], (x) => pfosten(s, x, 0.6, 14, 6, STEIN_HELL) + nadel(s, x, 0.8, 20, 3, MARK_KUPFER)),
];

/**
 * Sandstone up to 16, brick above; one shade runs over both and must therefore follow them. The
 * two openings end at 24.4, just below the clock, which starts at 27 - 2.2 = 24.8. No licht is
 * needed, as they are filled with the dark FARBE.loch.
 */
const turm = (s: Massstift): Bildteil => [
  werksteinwand(s, 0, 7.7, 16, SANDSTEIN),
  s.feld(0, 7.7, 16, 32.8, TURMZIEGEL),
  zeichneZiegelverband(s, 0, 7.7, 16, 32.8),
  schattiere(s, 6.1, 7.7, 0, 32.8),
  uhr(s, 3.85, 27, 2.2),
  kranzgesims(s, -0.3, 8, 32.8, 0.6, STEIN_HELL),
  je([17.6, 21.4], (y) => s.spitz(3.05, y, 1.6, 3, FARBE.loch)),
];

/**
 * The octagon starts at 33.4, the top of the tower cornice, and keeps the axis 3.85. The slab from
 * 44.5 to 45 carries the helm, so its base has to match the slab's upper edge.
 */
const achteck = (s: Massstift): Bildteil => [
  s.feld(0.6, 7.1, 33.4, 44.5, TURMZIEGEL),
  schattiere(s, 5.7, 7.1, 33.4, 44.5),
  je([35, 40], (y) => bogenloch(s, 2.95, y, 1.8, 3.4)),
  s.feld(0.2, 7.5, 44.5, 45, STEIN_HELL),
  zeichneLaternenhelm(s, 3.85, 45, 6.6, 66, MARK_KUPFER, STEIN_HELL),
];

/**
 * The gables come before the oriels, and the tower after the hall, where it covers the roof
 * overhang at 7.7.
 */
export const zeichneRathausBreslau: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), giebel(s), erker(s, licht), turm(s), achteck(s));
