// Die Barbarakirche in Königshütte.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { spitzportal, zeichneKirchenschiff } from "../bausteine/backstein.ts";
import { goldkreuz, schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kranzgesims, werksteinwand } from "./bauglieder.ts";
import { SANDSTEIN, STEIN_DUNKEL, STEIN_HELL } from "./werkstoffe.ts";

const DACHGRAU = "#5b5f63";

/**
 * The span 26 to 36 under vorbauten is the one that querhaus fills. Moving the transept means
 * changing it in both places.
 */
const schiff = (s: Massstift, licht: string) =>
  zeichneKirchenschiff(s, licht, 10, 48, 13, 26, {
    walmR: 6,
    fenster: 5,
    vorbauten: [[26, 36]],
    ziegel: SANDSTEIN,
    dach: DACHGRAU,
    stein: STEIN_HELL,
  });

/**
 * Wall and gable share the line at 16, and the gable peaks at 24. The window starts at 29 with
 * width 4, which puts it on the transept axis at 31.
 */
const querhaus = (s: Massstift, licht: string): Bildteil => [
  werksteinwand(s, 26, 36, 16, SANDSTEIN),
  zeichneGiebeldreieck(s, 26, 36, 16, 8, SANDSTEIN, STEIN_DUNKEL, { ueber: 0.15, band: 0.4 }),
  zeichneMasswerkfenster(s, 29, 3, 4, 10, licht, STEIN_HELL, { bahnen: 3 }),
];

/**
 * The axis is 5. The clock, from 20.6 to 23.4, fits between the window top at 17 and the belfry
 * opening at 25.4. The buttresses follow the shading, so the right one is not darkened. The
 * cornice ends at 34.6, where helm begins.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  werksteinwand(s, 0, 10, 34, SANDSTEIN),
  schattiere(s, 8, 10, 0, 34),
  spitzportal(s, 5, 3, 6, 4, STEIN_HELL),
  zeichneMasswerkfenster(s, 3.4, 9, 3.2, 8, licht, STEIN_HELL),
  uhr(s, 5, 22, 1.4),
  je([0.5, 9.5], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 28, SANDSTEIN, { stufen: 3, fiale: 2.6 })),
  zeichneSchalloeffnung(s, 3.4, 25.4, 3.2, 7, { spitzig: true, stein: STEIN_HELL }),
  kranzgesims(s, -0.3, 10.3, 34, 0.6, STEIN_HELL),
];

/**
 * The spire is a plain triangle from 34.6 to 34.6 + 19.4 = 54. The second shape repeats its axis,
 * tip and right corner to darken the right half, so its corner points must follow any change to
 * the triangle. The shade stays outside alsDach, which receives the roof shape alone.
 */
const helm = (s: Massstift): Bildteil => [
  alsDach(s.eck(dreieck(0, 10, 34.6, 19.4), DACHGRAU)),
  s.eck(ecken([5, 34.6], [5, 54], [10, 34.6]), "#00000022", false),
  goldkreuz(s, 5, 54, 1.4),
];

/**
 * The transept has to follow the nave it stands in front of, and the spire closes the stack above
 * the tower cornice.
 */
export const zeichneBarbarakircheKoenigshuette: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), querhaus(s, licht), turm(s, licht), helm(s));
