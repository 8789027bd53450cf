// Die Apostel-Paulus-Kirche in Schöneberg: Westturm mit Kupferhelm, am Chor ein schlanker Flankenturm.

import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  baender,
  MARK_KUPFER,
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_DUNKEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneKirchenschiff,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, knauf, ziegelgiebel, ziegelstaffel } from "./bekroenung.ts";
import { glocken, gurte, masswerk, streben, westturm } from "./wand.ts";

/**
 * Colour of the three bands on the west tower.
 */
const GLASUR = "#3e6e5a";

/**
 * The two spans reserve room for the transept, drawn right here from 28 to 40, and for the
 * flanking tower from 50 to 56; if either moves, its span has to move too. The window is centred
 * on the transept: 31.4 plus half of 5.2 is 34.
 */
function schiff(s: Massstift, licht: string): Bildteil {
  return [
    zeichneKirchenschiff(s, licht, 11, 54, 14, 31, {
      vorbauten: [
        [28, 40],
        [50, 56],
      ],
    }),
    ziegelwand(s, 28, 40, 0, 17),
    zeichneGiebeldreieck(s, 28, 40, 17, 9, MARK_ZIEGEL, MARK_ZIEGEL_DUNKEL, { ueber: 0.15, band: 0.4 }),
    masswerk(s, licht, [31.4], 4, 5.2, 10, 3),
  ];
}

/**
 * Wall and roof start at 54, where the nave ends, but the flanking tower later covers them up to
 * 56. That is why the first window begins at 56.7.
 */
function apsis(s: Massstift, licht: string): Bildteil {
  return [
    ziegelwand(s, 54, 62, 0, 12),
    schattiere(s, 58, 62, 0, 12),
    zeichneTurmhelm(s, 54, 62, 12, 8, MARK_SCHIEFER),
    masswerk(s, licht, [56.7, 59.5], 3, 1.8, 6.4, 1),
  ];
}

/**
 * The copper tip starts at 48, two below the helm's end at 36 + 14 = 50, so it encloses the slate
 * point. It ends at 48 + 3.6 = 51.6, where the knob is placed.
 */
function flankenturm(s: Massstift): Bildteil {
  return [
    ziegelwand(s, 50, 56, 0, 36),
    schattiere(s, 54.6, 56, 0, 36),
    gurte(s, 49.8, 56.2, [14, 24], 0.4, 0.15, MARK_ZIEGEL_DUNKEL),
    glocken(s, [51], 26, 4, 7.4),
    ziegelgiebel(s, [50, 53], 3, 36, 3.4),
    zeichneTurmhelm(s, 50.4, 55.6, 36, 14, MARK_SCHIEFER),
    alsDach(s.eck(dreieck(52.6, 53.4, 48, 3.6), MARK_KUPFER)),
    knauf(s, 53, 51.6, 0.25),
  ];
}

/**
 * The needle rises from 46.5 by 35.9 to 82.4, the height of the knob. The stepped gable follows it
 * and so stands in front of its foot, and the clock comes after the gable because it hangs on it.
 * Belfry openings and windows are given by left edges: 3.5 plus half of 4 gives the axis 5.5.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    westturm(s, 11, 46, 2.4),
    streben(s, [0.6, 10.4], 1.2, 30, { fiale: 2.4, stufen: 3 }),
    spitzportal(s, 5.5, 3.4, 6.4, 4),
    masswerk(s, licht, [3.5], 9, 4, 11, 3),
    zeichneRosenfenster(s, 5.5, 24, 1.8, licht, MARK_ZIEGEL_HELL, { speichen: 8 }),
    baender(s, 0, 11, [8, 21, 30], 0.6, GLASUR),
    glocken(s, [2.1, 5.9], 32, 3, 11),
    gurte(s, -0.2, 11.2, [46], 0.5, 0.2),
    nadel(s, 5.5, 7.8, 46.5, 35.9, MARK_KUPFER),
    ziegelstaffel(s, 0, 11, 46.5, 8, 4, false),
    uhr(s, 5.5, 49.6, 1.4),
    fialen(s, [0.4, 10.6], 1, [46.5, 51.5, 55], MARK_ZIEGEL, MARK_KUPFER),
    zeichneTurmknauf(s, 5.5, 82.4, 0.4, MARK_KUPFER, 0.8),
    zeichneTurmkreuz(s, 5.5, 82.8, 2, MARK_KUPFER),
  ];
}

/**
 * The flanking tower must follow both nave and apse, since it stands across their seam at 54.
 */
export const zeichneApostelPaulusSchoeneberg: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), apsis(s, licht), flankenturm(s), turm(s, licht));
