// Der Speyerer Dom von Süden: links der helle Westbau, rechts Vierung, Osttürme und Apsis.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBogenfries, zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, nachbarn } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, gespiegelt, ringweg, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { bogenloch } from "../bausteine/bauglieder.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { giebelfeld, mauerwerk, schieferdach } from "./bauteile.ts";

const ROT = "#b06b57";
const ROT_ZIER = "#c47f69";
const WEST = "#c79a80";
const WEST_ZIER = "#d5ab92";
const SOCKEL = "#8c5444";
const SCHIEFER = "#4f565f";

/**
 * The third number counts the openings side by side. A storey must be higher than 2.2, because the
 * tower function subtracts that much to get the height of an opening.
 */
type Turmgeschoss = readonly [unten: number, oben: number, oeffnungen: number];
const OSTGESCHOSSE: Turmgeschoss[] = [
  [29, 34.5, 1],
  [35, 40.5, 2],
  [41, 47.2, 2],
  [47.7, 54.2, 3],
];
/**
 * The two western towers differ in height, so the upper edge of the top storey is left to the
 * caller.
 */
const westgeschosse = (oben: number): Turmgeschoss[] => [
  [36, 41.2, 1],
  [41.6, 45.6, 2],
  [46, oben, 2],
];

/**
 * Joints begin 1 above the foot unless a call passes its own starting height as the last argument.
 */
const wand = mauerwerk(0.75, 1.5, 1);
const fenster = (s: Massstift, xs: number[], y: number, w: number, h: number, licht: string, zier = ROT_ZIER) =>
  je(xs, (x) => zeichneRundbogenfenster(s, x, y, w, h, licht, zier, { sprossen: false }));

/**
 * Paints a dark strip and lays the stone over it, so that the arches are what stays uncovered. The
 * coarsest detail stops at the dark strip, without the ledges above and below.
 */
function zeichneZwerggalerie(s: Massstift, x0: number, x1: number, y0: number, y1: number, farbe: string): Bildteil {
  const grund = s.feld(x0, x1, y0, y1, "#3a302a", false);
  if (s.fein === 0) return grund;
  // Outline of the stone above one arch: along the top edge, down to the springing line, then over
  // the crown and back. The second string continues the first and must follow it directly. The
  // crown lies 0.1 w below y1, and the post in the middle of the bay ends 0.15 w below the crown.
  const joch = ([a, b]: number[]) => {
    const [w, mitte] = [b - a, (a + b) / 2];
    const kaempfer = y1 - 0.55 * w;
    const griff = kaempfer + 0.42 * w;
    return [
      weg`M${[a, y1]} L${[b, y1]} L${[b, kaempfer]} Q${[b - 0.08 * w, griff]} ${[mitte, kaempfer + 0.45 * w]}`,
      weg`Q${[a + 0.08 * w, griff]} ${[a, kaempfer]} Z`,
      ringweg(rechteckUmriss(mitte - 0.09, mitte + 0.09, y0, kaempfer + 0.3 * w)),
    ];
  };
  // Bays are about 1.15 wide, rounded to a whole number and never fewer than two. From 93 to 106
  // that is 13 / 1.15 = 11.3, so 11 bays of about 1.18.
  const joche = nachbarn(feldgrenzen(x0, x1, Math.max(2, Math.round((x1 - x0) / 1.15))));
  return [
    grund,
    s.pfad(verbinde(joche.flatMap(joch)), farbe, false),
    s.feld(x0, x1, y0 - 0.3, y0, farbe),
    s.feld(x0, x1, y1, y1 + 0.35, farbe),
  ];
}

/**
 * The flag dunkel marks a tower on the far side: wall and helm get a veil over their whole width,
 * while a near tower is shaded on the right 30 percent of its wall.
 */
function zeichneRautenhelmturm(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  spitze: number,
  geschosse: Turmgeschoss[],
  stein: string,
  zier: string,
  { dunkel = false } = {},
): Bildteil {
  const [w, mitte, giebel] = [x1 - x0, (x0 + x1) / 2, y1 + 3.9];
  const geschoss = ([unten, oben, n]: Turmgeschoss) => {
    // Openings share the tower width less 2 but grow no wider than 1.1. Three of them with gaps of
    // 0.35 take 3 * 1.1 + 2 * 0.35 = 4, so the first starts 2 left of the axis.
    const weite = Math.min(1.1, (w - 2) / (1.6 * n));
    const erste = mitte - (n * weite + (n - 1) * 0.35) / 2;
    return [
      zeichneLisenen(s, x0, x1, unten, oben, 2, zier, { breite: 0.55 }),
      s.feld(x0 - 0.15, x1 + 0.15, unten - 0.35, unten, zier),
      je(achsen(erste, weite + 0.35, n), (x) => bogenloch(s, x, unten + 0.9, weite, oben - unten - 2.2)),
    ];
  };
  // Right half of the helm, rising upright from the eaves to gable height and then sloping to the
  // tip. Mirrored it gives the full silhouette.
  const rechteHaelfte = ecken([x1 + 0.15, y1], [x1 + 0.15, giebel], [mitte, spitze]);
  const helm = gespiegelt(rechteHaelfte, mitte);
  // The stone gable has to come after the helm: it covers the middle of the lower part and leaves
  // the slanting roof faces visible on both sides.
  return [
    wand(s, x0, x1, y0, y1, stein, y0 + 0.4),
    geschosse.map(geschoss),
    dunkel ? s.feld(x0, x1, y0, y1, "#0000001e", false) : s.feld(x1 - 0.3 * w, x1, y0, y1, "#00000022", false),
    alsDach(s.eck(helm, SCHIEFER)),
    s.eck([...rechteHaelfte, [mitte, y1]], "#0000002a", false),
    giebelfeld(s, x0, x1, y1, giebel, stein),
    s.fein > 0 && [
      s.bogen(mitte - 0.35, y1 + 0.5, 0.7, 1.6, FARBE.loch),
      s.strich(mitte, giebel, mitte, spitze, "#00000050", 0.1),
    ],
    zeichneTurmkreuz(s, mitte, spitze - 0.05, Math.min(1.4, 0.2 * w)),
    dunkel && s.eck(helm, "#00000018", false),
  ];
}

/**
 * Begins at 27 although its pilasters start at 34; the gable of the west front is painted later
 * and hides much of the lower part.
 */
function westkuppel(s: Massstift): Bildteil {
  return [
    s.feld(6.8, 15.2, 27, 43.2, WEST),
    s.feld(12.7, 15.2, 27, 43.2, "#00000024", false),
    zeichneLisenen(s, 6.8, 15.2, 34, 43, 3, WEST_ZIER, { breite: 0.45 }),
    je([8, 10.45, 12.9], (x) => bogenloch(s, x, 37.2, 1.1, 3.6)),
    zeichneZwiebelhelm(s, 11, 43.2, 8.8, 4.2, SCHIEFER, { bauch: 0.98, hals: 0.12, art: null }).t,
    zeichneTurmknauf(s, 11, 47.3, 0.25),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Defined first but placed last, since the aisle stands in front of the nave. Its roof reaches
  // 17 and so covers the foot of the nave wall at 16; the nave windows begin above it at 17.4.
  // Subtracting 0.85, half the window width, turns the bay centres into left edges.
  const seitenschiff = [
    schieferdach(s, 23.4, 85.6, 14.4, 2.6, SCHIEFER),
    wand(s, 23.4, 85.6, 0, 14.4, ROT),
    zeichneLisenen(s, 23.4, 85.6, 1, 14.2, 10, ROT_ZIER),
    fenster(
      s,
      feldmitten(23.4, 85.6, 10).map((x) => x - 0.85),
      5,
      1.7,
      5.4,
      licht,
    ),
  ];
  return [
    schieferdach(s, 23.4, 93, 27.5, 10.6, SCHIEFER, { ueber: 0.4 }),
    wand(s, 23.4, 93, 16, 27.5, ROT, 16.3),
    zeichneZwerggalerie(s, 23.4, 93, 23.3, 26.2, ROT_ZIER),
    zeichneGesims(s, 23.4, 93, 26.9, 0.6, ROT_ZIER, { vor: 0.2 }),
    zeichneLisenen(s, 23.4, 93, 16, 23, 12, ROT_ZIER, { fries: false }),
    fenster(
      s,
      feldmitten(23.4, 93, 12).map((x) => x - 0.8),
      17.4,
      1.6,
      4.4,
      licht,
    ),
    seitenschiff,
  ];
}

/**
 * The wall starts at 27, low enough for the later transept gable to cover its foot. Upwards the
 * parts overlap slightly: the dome ends at 51.3, the lantern already begins at 50.7.
 */
function vierungsturm(s: Massstift): Bildteil {
  return [
    s.feld(93, 106, 27, 42.3, ROT),
    s.feld(102.3, 106, 27, 42.3, "#00000024", false),
    zeichneZwerggalerie(s, 93, 106, 38.6, 41.6, ROT_ZIER),
    s.feld(92.7, 106.3, 42, 42.5, ROT_ZIER),
    zeichneZwiebelhelm(s, 99.5, 42.5, 13.2, 8.8, SCHIEFER, { bauch: 1.02, hals: 0.16, art: null }).t,
    s.kasten(98.6, 50.7, 1.8, 2.2, SCHIEFER),
    s.kasten(99, 51.3, 1, 1, FARBE.loch, false),
    alsDach(s.eck(dreieck(98.4, 100.6, 52.9, 1), SCHIEFER)),
    zeichneTurmkreuz(s, 99.5, 53.85, 1.3),
  ];
}

function chor(s: Massstift, licht: string): Bildteil {
  // Its roof peaks at 128.5, right of the middle at 127.25, so the tip is passed explicitly and
  // the shadow starts there. The apse overlaps the choir wall between 121 and 124 and is therefore
  // painted after it.
  const apsis = [
    alsDach(giebelfeld(s, 120.5, 134, 19.6, 27.4, SCHIEFER, "#0000002a", 128.5)),
    s.feld(121, 134, 0, 19.6, ROT),
    zeichneGrobeFugen(s, 121, 134, 1, 16.4, { lage: 0.75, stoss: 1.5 }),
    zeichneZwerggalerie(s, 121, 134, 16.6, 19.3, ROT_ZIER),
    zeichneLisenen(s, 121, 134, 1, 16.2, 4, ROT_ZIER),
    fenster(s, [121.8, 125.1, 128.3], 7, 1.6, 5.6, licht),
    s.feld(130.5, 134, 0, 19.6, "#0000002a", false),
  ];
  return [
    schieferdach(s, 112, 124, 27, 9, SCHIEFER, { walmR: 4 }),
    wand(s, 112, 124, 0, 27, ROT),
    zeichneLisenen(s, 112, 124, 1, 26.6, 3, ROT_ZIER),
    apsis,
  ];
}

/**
 * The five small arches climb with the gable, from 29.4 to 32 and back down, and are left out in
 * the coarsest detail.
 */
function querhaus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneGiebeldreieck(s, 85.6, 104.4, 28, 11.6, ROT, SCHIEFER, { ueber: 0.3 }),
    wand(s, 85.6, 104.4, 0, 28, ROT),
    zeichneLisenen(s, 85.6, 104.4, 1, 27.6, 3, ROT_ZIER),
    zeichneZwerggalerie(s, 86.2, 103.8, 24.2, 27, ROT_ZIER),
    fenster(s, [88, 93.8, 99.6], 13.5, 2.4, 7.2, licht),
    fenster(s, [88.2, 99.8], 3.5, 2, 5.4, licht),
    s.fein > 0 && je([29.4, 31, 32, 31, 29.4], (y, i) => s.bogen(90.6 + 1.8 * i, y, 1, 2.4, FARBE.loch)),
    zeichneBogenfries(s, 85.6, 104.4, 23.6, 1.6, ROT_ZIER),
  ];
}

/**
 * Rose and middle window sit on the axis, 15.9 / 2 = 7.95.
 */
function westbau(s: Massstift, licht: string): Bildteil {
  return [
    zeichneGiebeldreieck(s, 0, 15.9, 27.5, 8.3, WEST, SCHIEFER, { ueber: 0.3 }),
    wand(s, 0, 15.9, 0, 27.5, WEST),
    zeichneLisenen(s, 0, 15.9, 1, 22.6, 3, WEST_ZIER),
    zeichneZwerggalerie(s, 0.4, 15.5, 23.3, 26.4, WEST_ZIER),
    s.kreis(7.95, 30.4, 1.3, WEST_ZIER),
    s.kreis(7.95, 30.4, 0.9, licht, s.fein > 0),
    fenster(s, [2, 6.95, 11.9], 11.5, 2, 6.5, licht, WEST_ZIER),
    fenster(s, [2.4, 12.3], 3, 1.2, 4, licht, WEST_ZIER),
    s.feld(13.5, 15.9, 0, 27.5, "#00000022", false),
    zeichneMauerblock(s, 0, 15.9, 0.9, SOCKEL),
  ];
}

/**
 * Far towers come first and start at 20, because nave and choir will hide everything below their
 * roofs. The near towers stand on the ground and follow the long plinth, so the eastern one covers
 * it between 104.4 and 116. The west front closes the row: it overlaps the near west tower from
 * 14.6 to 15.9 and brings its own plinth.
 */
export const zeichneSpeyererDom: Zeichnung = (s, licht) =>
  reihe(
    zeichneRautenhelmturm(s, 26.6, 34.4, 20, 49.6, 61.2, westgeschosse(49.4), WEST, WEST_ZIER, { dunkel: true }),
    zeichneRautenhelmturm(s, 116.8, 125, 20, 54.6, 68.8, OSTGESCHOSSE, ROT, ROT_ZIER, { dunkel: true }),
    westkuppel(s),
    langhaus(s, licht),
    vierungsturm(s),
    chor(s, licht),
    querhaus(s, licht),
    zeichneMauerblock(s, 23.4, 134, 0.9, SOCKEL),
    zeichneRautenhelmturm(s, 104.4, 116, 0, 57, 70, OSTGESCHOSSE, ROT, ROT_ZIER),
    zeichneRautenhelmturm(s, 14.6, 23.4, 0, 51, 64.6, westgeschosse(50.4), WEST, WEST_ZIER),
    westbau(s, licht),
  );
