// Das Straßburger Münster von Süden: Westbau mit dem einen Turm, Langhaus, Querhaus, Chor.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneKrabben } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, nachbarn } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, senkrechte, trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { gelaender, schattenkante, steinmetz } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Paints a long church view as flat layers in one grid, with x running from the west front at 0 to
 * the choir end at 109 and y rising from the ground. The part functions return nested lists of
 * drawn pieces, which the exported function joins with reihe. Position in a list is paint order,
 * so later pieces cover earlier ones and the parts at the back have to come first. licht is handed
 * down as the fill of the lit windows, while openings in DUNKEL stay dark whatever it is.
 */
const STEIN = "#b8877c";
const HELL = "#cc9d90";
const SOCKEL = "#97685e";
const DUNKEL = "#4a2c26";
const DACH = "#5d7468";
const SCHIEFER = "#5b5f66";
const PORTAL = { stein: HELL, tympanon: "#a77a6e", figuren: 1, figurFarbe: "#dcc2b4" };
const TURM = 10.5;
/** Halbe Breite und Höhe der Absätze der Turmspitze. */
const ABSAETZE = ecken(
  [5.6, 100],
  [4.8, 106],
  [4, 111.5],
  [3.25, 116.5],
  [2.55, 121.2],
  [1.9, 125.5],
  [1.3, 129.5],
  [0.8, 133.2],
);

const { spitzfenster, rundfenster, streben } = steinmetz(STEIN, HELL);
/**
 * The last argument is the height at which the joints begin. A wall on the ground has y0 = 0,
 * which is falsy, so it gets 1.2 and keeps a smooth foot; a raised wall, such as the one from 18
 * to 32.5, is jointed from its own lower edge.
 */
const wand = (s: Massstift, x0: number, x1: number, y0: number, y1: number) =>
  zeichneQuaderwand(s, x0, x1, y0, y1, STEIN, y0 || 1.2);

/**
 * The stair turret is listed last so that it stands before the choir wall. Its pieces are stacked
 * by hand: cornice 36.4 plus 0.5 gives the helm foot 36.9, and 9 more gives the knob at 45.9. Its
 * shadow starts at 104.224, 38 percent of the width 5.2 in from the right edge.
 */
function chor(s: Massstift, licht: string): Bildteil {
  const treppenturm = [
    wand(s, 101, 106.2, 0, 37),
    je([12, 20, 28], (y) => rundfenster(s, DUNKEL, [103.6], y, 0.9, 2.2)),
    zeichneGesims(s, 101, 106.2, 36.4, 0.5, HELL, { vor: 0.2 }),
    schattenkante(s, 104.224, 106.2, 0, 36.4, "#00000024"),
    zeichneTurmhelm(s, 100.8, 106.4, 36.9, 9, SCHIEFER),
    zeichneTurmknauf(s, 103.6, 45.9, 0.25, FARBE.gold, 0.4),
  ];
  return [
    zeichneDachflaeche(s, 89, 109, 24, 9, DACH, { ueber: 0.4, walmR: 6, art: "schiefer" }),
    wand(s, 89, 109, 0, 24),
    rundfenster(s, licht, [93.2, 98.7], 9, 2.4, 6.5, true),
    schattenkante(s, 107, 109, 0, 24, "#0000001c"),
    treppenturm,
  ];
}

function vierungsturm(s: Massstift, licht: string): Bildteil {
  return [
    wand(s, 73.5, 86.5, 31, 52),
    s.feld(73.2, 86.8, 46, 46.5, HELL),
    rundfenster(s, DUNKEL, achsen(74.7, 1.8, 7), 47, 1.2, 3.4),
    rundfenster(s, licht, achsen(76.2, 3.4, 3), 39.5, 1.8, 4.8, true),
    s.feld(73.2, 86.8, 51.6, 52.2, HELL),
    schattenkante(s, 83.3, 86.5, 31, 52, "#00000022"),
    zeichneTurmhelm(s, 73.1, 86.9, 52.2, 9.4, SCHIEFER),
    je(
      [73.7, 86.3],
      (x) =>
        s.feld(x - 0.8, x + 0.8, 52.2, 55, STEIN) +
        zeichneTurmhelm(s, x - 0.95, x + 0.95, 55, 3.2, SCHIEFER, { acht: false }),
    ),
    s.kreis(80, 61.8, 0.35, FARBE.gold, false),
    zeichneTurmkreuz(s, 80, 62.1, 1.8),
  ];
}

/**
 * Works from back to front: high roof, upper wall, aisle roof, aisle wall, then the buttresses.
 * The high roof runs on to 73 although the wall ends at 71, so it passes behind the transept
 * gable, painted later, without a gap.
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  // Seven bays share the 50 units from 21 to 71, about 7.14 each. Windows sit on the centres, the
  // first near 24.57, and buttresses on the borders, so both calls need the same three numbers.
  const joche = feldmitten(21, 71, 7);
  const grenzen = feldgrenzen(21, 71, 7);
  const innere = grenzen.slice(1, -1);
  return [
    zeichneDachflaeche(s, 21, 73, 32.5, 12, DACH, { ueber: 0.4, art: "schiefer" }),
    wand(s, 21, 71, 18, 32.5),
    spitzfenster(s, licht, joche, 20.8, 4.4, 10.4, 4),
    s.feld(20.8, 71.2, 32.2, 33, HELL),
    gelaender(s, 21, 71, 33, 33.9, achsen(21, 0.9, 56), HELL),
    zeichneDachflaeche(s, 21, 71, 17.6, 3.4, "#6a6e72", { ueber: 0.3, art: "schiefer" }),
    wand(s, 21, 71, 0, 17.6),
    spitzfenster(s, licht, joche, 7.6, 4, 8.4, 3),
    s.feld(21, 71, 5.6, 6.2, HELL),
    je(achsen(22, 2.5, 20), (x) => s.bogen(x, 0.6, 1.6, 4.2, DUNKEL, true)),
    streben(s, grenzen, 1.6, 0, 18, 4.5),
    je(innere, (x) => s.feld(x - 0.45, x + 0.45, 18, 28, STEIN)),
    streben(s, innere, 0.9, 28, 30, 2.6, 1),
    zeichneMauerblock(s, 21, 71, 0.9, SOCKEL),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  // The bars end 1.2 below the gable slope. At x = 80 the top is 29.8 + 10.5 = 40.3; at x = 72 the
  // formula gives about 30.97, which is below the foot at 31.6, so Math.max shrinks that bar to
  // zero length instead of letting it hang downwards.
  const giebelstaebe = achsen(72, 1, 17).map(
    (x): Linie => [x, 31.6, x, Math.max(31.6, 29.8 + 10.5 * (1 - Math.abs(x - 80) / 9))],
  );
  const treppenturm = [
    wand(s, 88.4, 91.6, 0, 44),
    je([8, 16, 24, 32, 39], (y) => s.kasten(89.7, y, 0.5, 1.6, DUNKEL, false)),
    zeichneTurmhelm(s, 88.2, 91.8, 44, 7, STEIN, { art: null }),
    zeichneKrabben(s, 90, 44, 1.8, 7, HELL, 2.4),
    s.kreis(90, 51.2, 0.3, HELL, false),
  ];
  return [
    wand(s, 71, 89, 0, 31),
    zeichneGiebeldreieck(s, 71, 89, 31, 10.5, STEIN, DACH, { ueber: 0.4 }),
    s.fein > 0 && s.striche(giebelstaebe, HELL, 0.14),
    s.feld(71, 89, 30.6, 31.2, HELL),
    je([26.6, 10.4], (y) => s.feld(71, 89, y, y + 0.5, HELL)),
    je([75.8, 84.2], (x) => zeichneRosenfenster(s, x, 21, 3.1, licht, HELL)),
    rundfenster(s, licht, [74.2, 77.9, 82.8, 86.5], 11.4, 1.6, 3.6, true),
    uhr(s, 80, 13.4, 1.25, { blatt: "#2b3446", quadrat: true }),
    je([76.4, 83.6], (x) => zeichnePortal(s, x, 0.6, 2.6, 6, { ...PORTAL, art: "rund" })),
    s.feld(69.5, 92, 0, 0.6, SOCKEL),
    treppenturm,
    streben(s, [71], 2.2, 0, 30, 6),
    schattenkante(s, 86.4, 88.4, 0, 31),
  ];
}

function achteck(s: Massstift): Bildteil {
  const schnecke = (x: number) => [
    s.feld(x, x + 2.2, 66, 99, STEIN),
    s.flaechen(
      achsen(67.2, 3.4, 9).map((y) => rechteckUmriss(x + 0.5, x + 1.7, y, y + 2.4)),
      DUNKEL,
    ),
    zeichneTurmhelm(s, x - 0.1, x + 2.3, 99, 4.2, STEIN, { acht: false, art: null }),
  ];
  // The wall starts at 64 but its joints at 66: the lowest 2 units slip behind the west front,
  // which is painted afterwards up to 66, and so close the seam.
  return [
    zeichneQuaderwand(s, 4.6, 16.4, 64, 100, STEIN, 66),
    spitzfenster(s, DUNKEL, [8.4, 12.6], 70, 3, 24),
    schattenkante(s, 14, 16.4, 66, 100, "#00000024"),
    zeichneGesims(s, 4.6, 16.4, 99.4, 0.6, HELL, { vor: 0.2 }),
    [2.7, 16.1].map(schnecke),
  ];
}

function spitzenstufe(s: Massstift, [unten, y0]: Punkt, [oben, y1]: Punkt): Bildteil {
  // The opening stays 1.2 wide while unten is at least 4, then narrows with the storey: 3.25 gives
  // 0.975.
  const loch = Math.min(1.2, 0.3 * unten);
  const fiale = (x: number) =>
    s.kasten(x - 0.3, y0, 0.6, 2.2, STEIN) + s.eck(dreieck(x - 0.38, x + 0.38, y0 + 2.2, 1.2), HELL);
  // The top is 2.04 times oben wide, but the next storey starts at twice that same half width. The
  // first ends at 9.792 and the second begins at 9.6, leaving a ledge of 0.096 on both sides; the
  // shadow's factor 1.02 follows that edge. The last storey has unten = 1.3 and therefore no
  // openings.
  return [
    s.eck(trapez(TURM, 2 * unten, 2.04 * oben, y0, y1), STEIN),
    s.eck(
      ecken([TURM + 0.35 * unten, y0], [TURM + unten, y0], [TURM + 1.02 * oben, y1], [TURM + 0.35 * oben, y1]),
      "#00000022",
      false,
    ),
    s.fein > 0 && je(BEIDSEITS, (seite) => fiale(TURM + seite * (unten - 0.35))),
    unten > 1.5 &&
      je([-0.45, 0.12], (u) => s.spitz(TURM + u * unten - loch / 2, y0 + 1, loch, 0.6 * (y1 - y0), DUNKEL)),
  ];
}

/**
 * nachbarn turns the eight steps into seven storeys. The stem takes over at 133.2, the last height
 * in ABSAETZE, and the pieces above are stacked by literal numbers: the cap ends at 136.8 + 2.8 =
 * 139.6, where the ball of radius 0.5 around 140.1 rests. A new last step means shifting them too.
 */
function zeichneStrassburgerWestbau(s: Massstift, licht: string): Bildteil {
  const spitze = [
    nachbarn(ABSAETZE).map(([unten, oben]) => spitzenstufe(s, unten, oben)),
    s.feld(9.8, 11.2, 133.2, 136.8, STEIN),
    s.eck(dreieck(9.5, 11.5, 136.8, 2.8), HELL),
    s.kreis(TURM, 140.1, 0.5, HELL),
    zeichneTurmkreuz(s, TURM, 140.6, 2.2),
  ];
  return [
    achteck(s),
    spitze,
    wand(s, 0, 21, 0, 66),
    zeichneMauerblock(s, 0, 21, 1.2, SOCKEL),
    zeichnePortal(s, TURM, 0.6, 3.2, 7.2, { ...PORTAL, stufen: 4 }),
    spitzfenster(s, licht, [TURM], 14, 5.2, 16, 4),
    spitzfenster(s, DUNKEL, [TURM], 36, 4.8, 22, 4),
    je([11, 32, 60], (y) => zeichneGesims(s, 1.6, 19.4, y, 0.5, HELL, { vor: 0.15 })),
    s.fein > 0 && s.striche(senkrechte(achsen(2.2, 0.9, 19), 32.5, 35), HELL, 0.12),
    streben(s, [0.9, 20.1], 1.9, 0, 63, 5, 5),
    schattenkante(s, 18, 19.1, 0, 66, "#0000001c"),
    s.feld(-0.3, 21.3, 65.6, 66.5, HELL),
    gelaender(s, 0, 21, 66.5, 67.5, achsen(0.4, 0.8, 26), HELL, 0.14),
  ];
}

export const zeichneStrassburgerMuenster: Zeichnung = (s, licht) =>
  reihe(
    chor(s, licht),
    vierungsturm(s, licht),
    langhaus(s, licht),
    querhaus(s, licht),
    zeichneStrassburgerWestbau(s, licht),
  );
