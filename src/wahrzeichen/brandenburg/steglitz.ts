// Das Rathaus Steglitz: märkische Neugotik mit Staffelgiebeln und Erker am Turm.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { spitzportal, zeichneStaffelgiebel } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { zeichneZiegelverband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, knauf, stange } from "./bekroenung.ts";
import { bogenfenster, gurte, masswerk, sockel, spitzfenster, streifen } from "./wand.ts";

const ZIEGEL = "#b24d34";
const HELL = "#c66447";
const DUNKEL = "#8a3926";
const STEIN = "#d8c6ae";
const SCHIEFER = "#4f5358";
/**
 * Left edges of the windows, shared by the three storeys so that they stand above one another. The
 * first group starts at 1.2, 4.1, 7 and 9.9, the second runs from 26.2 to 44.8. With windows 1.6
 * wide, the space between 11.5 and 26.2 stays free for the tower at 12 to 24.
 */
const FENSTERACHSEN = [...achsen(1.2, 2.9, 4), ...achsen(26.2, 3.1, 7)];

function mauer(s: Massstift, x0: number, x1: number, h: number): Bildteil {
  return [s.feld(x0, x1, 0, h, ZIEGEL), zeichneZiegelverband(s, x0, x1, 0.6, h, { farbe: "#00000016" })];
}

/**
 * `x` is the left edge of a gable 8 m wide. The block from 16.6 to 17.6 bridges the wall top at
 * 17, so the gable seems to rise out of the wall.
 */
function giebel(s: Massstift, licht: string, x: number): Bildteil {
  // The window and the two strips are symmetrical about x + 4. The strips are drawn only when
  // `s.fein` is above 0; otherwise the entry is `false`, which a `Bildteil` accepts.
  return [
    s.kasten(x, 16.6, 8, 1, ZIEGEL),
    zeichneStaffelgiebel(s, x, x + 8, 17.6, 8, 4, ZIEGEL, STEIN),
    masswerk(s, licht, [x + 3.1], 19, 1.8, 3.6, 2, STEIN),
    s.fein > 0 && je([1.75, 5.75], (seite) => s.kasten(x + seite, 17.6, 0.5, 4.6, HELL, false)),
  ];
}

/**
 * The gables stand at 1.5 to 9.5, 30 to 38 and 39.5 to 47.5, clear of the tower. The belts at 5.6
 * and 11.2 lie between the window rows, whose lower two end at 4.8 and 10.2.
 */
function front(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 0, 48, 17, 8, SCHIEFER, { ueber: 0.3, art: "schiefer", walmL: 3, walmR: 3 }),
    mauer(s, 0, 48, 17),
    sockel(s, 0, 48, 1.2, DUNKEL),
    gurte(s, 0, 48, [5.6, 11.2], 0.35, 0.1, STEIN),
    [1.5, 30, 39.5].map((x) => giebel(s, licht, x)),
    bogenfenster(s, licht, FENSTERACHSEN, 1.8, 1.6, 3, STEIN),
    spitzfenster(s, licht, FENSTERACHSEN, 6.6, 1.6, 3.6, STEIN),
    spitzfenster(s, licht, FENSTERACHSEN, 12.2, 1.6, 3.4, STEIN),
  ];
}

/**
 * The negative height turns the lower triangle over: its base is at 17.4 and its tip at 15.4,
 * which makes the bracket under the bay.
 */
function erker(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(15, 21, 17.4, 23.4, HELL),
    s.eck(dreieck(15, 21, 17.4, -2), HELL),
    masswerk(s, licht, [16], 18.4, 4, 4, 3, STEIN),
    alsDach(s.eck(dreieck(14.6, 21.4, 23.4, 2.8), SCHIEFER)),
  ];
}

/**
 * The corner strips come after the shading, so the right one from 23 to 24 keeps its full light
 * colour.
 */
function turm(s: Massstift, licht: string): Bildteil {
  // The bay has to follow the large window, which ends at 7.4 + 8.6 = 16, because the bracket's
  // tip reaches down over its head. The cornice ends at 34.6, and the stepped gable and pinnacles
  // start from that height.
  return [
    mauer(s, 12, 24, 34),
    schattiere(s, 21.4, 24, 0, 34),
    sockel(s, 12, 24, 1.2, DUNKEL),
    streifen(s, [12, 23], 1, 0, 34.6, HELL),
    spitzportal(s, 18, 3.4, 5, 3, STEIN),
    masswerk(s, licht, [15.6], 7.4, 4.8, 8.6, 3, STEIN),
    erker(s, licht),
    spitzfenster(s, licht, [14.4, 19.4], 27.4, 2.2, 5, STEIN, 0.2),
    gurte(s, 11.8, 24.2, [34], 0.6, 0.2, STEIN),
    zeichneStaffelgiebel(s, 12, 24, 34.6, 8, 4, ZIEGEL, STEIN),
    uhr(s, 18, 37.6, 1.6),
    fialen(s, [12.4, 23.6], 1.2, [34.6, 39.6, 42.4], HELL, SCHIEFER),
  ];
}

/**
 * Begins at 41, below the top of the tower gable at 42.6, and therefore has to be painted after
 * it. The helmet ends at 44 + 9.6 = 53.6, where the knob sits. The flag starts at 18.06, the edge
 * of a rod 0.12 thick.
 */
function glockenstuhl(s: Massstift): Bildteil {
  return [
    s.feld(16.2, 19.8, 41, 44, ZIEGEL),
    s.feld(16.8, 19.2, 41.6, 43.4, FARBE.loch),
    zeichneTurmhelm(s, 15.9, 20.1, 44, 9.6, SCHIEFER),
    knauf(s, 18, 53.6, 0.3),
    stange(s, 18, 0.12, 54, 56),
    s.eck(ecken([18.06, 55], [19.3, 55.3], [18.06, 55.7]), FARBE.gold),
  ];
}

/**
 * The tower is painted over the front and hides the wall, belts and roof behind it between 12 and
 * 24.
 */
export const zeichneRathausSteglitz: Zeichnung = (s, licht) => reihe(front(s, licht), turm(s, licht), glockenstuhl(s));
