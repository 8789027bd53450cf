// Der Dom zu Cöln von Süden: Südturm, Langhaus, Querhaus, Chor. Hinter dem Langhaus steht der Nordturm, verschoben, wie
// man ihn von Deutz aus sieht: An beiden Türmen erkennt jeder die Stadt.

import { aufKreis, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { type Dachart, zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import {
  legeHelmSchuppen,
  zeichneMasswerkHelm,
  zeichneSpitzhelm,
  zeichneTurmhelm,
} from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, zaehle } from "../../zeichnen/stift/teilung.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#8e897f";
const HELL = "#a8a397";
const DUNKEL = "#6f6a62";
const SCHIEFER = "#565c64";
/** Der Nordturm steht ferner und im Schatten des südlichen. */
const SUEDTURM = { stein: STEIN, zier: HELL };
const NORDTURM = { stein: "#7b776e", zier: "#928d82" };
const PORTAL = { stein: HELL, tympanon: DUNKEL, figurFarbe: "#b9b3a6" };
/**
 * Middle axis of the transept, which spans 66 to 104. Its limits appear as plain numbers further
 * down and must move together with this value.
 */
const VIERUNG = 85;
const TRAUFE = 45;
/**
 * From the right edge of the south tower to the transept; the start has to equal TURM_BREIT.
 */
const LANGHAUS = [25, 66] as const;
const TURM_BREIT = 25;
/**
 * Left edge of the north tower. At 29 it shows between 29 and 54, clear of the south tower's 0 to
 * 25.
 */
const NORDTURM_AB = 29;
const HOCHCHOR = [104, 142.1] as const;

const fugen = verband({ lage: 0.7, stoss: 1.4 });
/**
 * On walls that stand on the ground, y0 is 0 and the joints start at 1.2 instead. That is the
 * height of the dark plinth drawn over the foot of the nave, choir and transept.
 */
const wand = (s: Massstift, x0: number, x1: number, y0: number, y1: number, stein = STEIN) =>
  s.feld(x0, x1, y0, y1, stein) + fugen(s, x0, x1, y0 || 1.2, y1);
/**
 * art is set after the spread, so slate wins whatever the caller passes.
 */
const dach = (s: Massstift, x0: number, x1: number, y: number, h: number, art: Dachart) =>
  zeichneDachflaeche(s, x0, x1, y, h, SCHIEFER, { ...art, art: "schiefer" });
/**
 * x is the window's axis here, while the function behind it wants the left edge. That lets a
 * window and its gable share one value: 8.8 wide on 85 starts at 80.6.
 */
const fenster = (s: Massstift, x: number, y: number, w: number, h: number, glas: string, bahnen: number, zier = HELL) =>
  zeichneMasswerkfenster(s, x - w / 2, y, w, h, glas, zier, { bahnen });
const wimperg = (s: Massstift, x: number, y: number, w: number, h: number, zier = HELL) =>
  zeichneSpitzhelm(s, x, y, w, h, zier);

function vierungsturm(s: Massstift): Bildteil {
  // Ten points alternate between radius 1.1 and 0.45 in steps of 36 degrees, starting straight up:
  // a star with five tips.
  const stern = zaehle(10).map((k) => aufKreis(VIERUNG, 110.2, k % 2 ? 0.45 : 1.1, Math.PI / 2 - (k * Math.PI) / 5));
  // The transept's roof and upper wall belong here because they must cover the foot of the turret:
  // it starts at 60 and the ridge lies at 45 + 16 = 61.
  return [
    s.feld(82, 88, 60, 74, SCHIEFER),
    je([83.1, 85.4], (x) => s.spitz(x, 64, 1.5, 7, FARBE.loch)),
    s.feld(86.2, 88, 60, 74, "#00000026", false),
    zeichneTurmhelm(s, 82.2, 87.8, 74, 34, SCHIEFER),
    zeichneKrabben(s, VIERUNG, 74, 2.8, 34, HELL, 2.4),
    s.kasten(84.9, 108, 0.2, 2, FARBE.gold, false),
    s.eck(stern, FARBE.gold, false),
    dach(s, 66, 104, TRAUFE, 16, { ueber: 0, schatten: false }),
    s.feld(66, 104, 25, TRAUFE, STEIN),
  ];
}

/**
 * Serves both nave and choir; walmR 0 leaves the roof's right end straight, 11 slopes it at the
 * choir.
 */
function obergaden(s: Massstift, licht: string, x0: number, x1: number, walmR: number): Bildteil {
  // The strip from 15 to 25 gets no joints because the aisle roofs drawn later lie in front of it.
  // The gables over the windows reach 49.6 and so stand before the main roof; the pale band at the
  // eaves then crosses their feet.
  return [
    dach(s, x0, x1, TRAUFE, 16, { ueber: 0.4, walmR }),
    s.feld(x0, x1, 15, 25, STEIN),
    wand(s, x0, x1, 25, TRAUFE),
    je(feldmitten(x0, x1, 4), (x) => fenster(s, x, 27.2, 4.6, 15.5, licht, 4) + wimperg(s, x, 44.2, 6.2, 5.4)),
    s.feld(x0, x1, 44.1, TRAUFE, HELL),
  ];
}

function seitenschiffUndKapellen(s: Massstift, licht: string): Bildteil {
  const kapellen = feldmitten(...HOCHCHOR, 4);
  // Both lower roofs end at 25, where the jointed upper wall begins: 18.5 + 6.5 and 15.5 + 9.5.
  // Windows sit in the middle of the bays and buttresses on their borders, so one count of 4 keeps
  // them apart; it also matches the upper windows. The plinth closes the list to cover the feet of
  // the buttresses.
  return [
    dach(s, ...LANGHAUS, 18.5, 6.5, { ueber: 0.3 }),
    wand(s, ...LANGHAUS, 0, 18.5),
    je(feldmitten(...LANGHAUS, 4), (x) => fenster(s, x, 3.4, 4.4, 12, licht, 4)),
    dach(s, 104, 144.6, 15.5, 9.5, { ueber: 0.3, walmR: 8 }),
    wand(s, 104, 144.6, 0, 15.5),
    je(kapellen, (x) => fenster(s, x, 3.2, 3.6, 9.2, licht, 3)),
    s.feld(139.6, 144.6, 0, 15.5, "#00000020", false),
    je(feldgrenzen(...LANGHAUS, 4), (x) => zeichneStrebepfeiler(s, x, 2.6, 0, 46.5, STEIN, { fiale: 5.5, stufen: 3 })),
    je(feldgrenzen(...HOCHCHOR, 4), (x) => zeichneStrebepfeiler(s, x, 2.6, 0, 47.5, STEIN, { fiale: 6, stufen: 3 })),
    je(kapellen, (x) => zeichneStrebepfeiler(s, x, 1.2, 15.5, 19.5, STEIN, { fiale: 3, stufen: 1 })),
    zeichneMauerblock(s, 25, 144.6, 1.2, DUNKEL),
  ];
}

function querhausfront(s: Massstift, licht: string): Bildteil {
  // Two mirrored fronts, each 11.5 wide: 66 to 77.5 and 92.5 to 104. They leave exactly the 15
  // units of the middle front free.
  const seiten = [71.75, 98.25].map((x) => [
    wand(s, x - 5.75, x + 5.75, 0, 27),
    s.feld(x - 5.75, x + 5.75, 26.2, 27, HELL),
    zeichnePortal(s, x, 0, 3.2, 8.2, { ...PORTAL, stufen: 4, figuren: 1 }),
    wimperg(s, x, 9.2, 6.6, 6),
    fenster(s, x, 16.5, 4.4, 8.4, licht, 3),
  ]);
  // The window in the gable gets the dark hole colour instead of licht and so stays unlit at night
  // as well.
  const mitte = [
    wand(s, 77.5, 92.5, 0, TRAUFE),
    zeichneGiebeldreieck(s, 77.5, 92.5, TRAUFE, 16, STEIN, SCHIEFER, { ueber: 0.3, band: 0.7 }),
    fenster(s, VIERUNG, 46.5, 4.4, 8, FARBE.loch, 2),
    zeichneKrabben(s, VIERUNG, 45.7, 7.8, 16, HELL, 1.4),
    zeichnePortal(s, VIERUNG, 0, 4.6, 11, { ...PORTAL, stufen: 5, figuren: 2 }),
    wimperg(s, VIERUNG, 12.4, 9.5, 8.5),
    fenster(s, VIERUNG, 21.5, 8.8, 21, licht, 6),
    s.feld(77.5, 92.5, 44.1, TRAUFE, HELL),
  ];
  // The buttresses at 77.5 and 92.5 come after the walls and hide the seams between side and
  // middle fronts.
  return [
    seiten,
    mitte,
    s.feld(100.5, 104, 0, 27, "#0000001e", false),
    je([67.3, 102.7], (x) => zeichneStrebepfeiler(s, x, 3.2, 0, 29, STEIN, { fiale: 4.2, stufen: 3 })),
    je([77.5, 92.5], (x) => zeichneStrebepfeiler(s, x, 3.2, 0, 51, STEIN, { fiale: 8.4, stufen: 3 })),
    zeichneMauerblock(s, 66, 104, 1.2, DUNKEL),
  ];
}

/**
 * y is the tip of the spire. The stem starts 1 below it, so the finial is rooted in the stone, and
 * the ball on top ends at y + 5.75.
 */
function kreuzblume(s: Massstift, x: number, y: number, zier: string): Bildteil {
  const blatt = ecken(
    [-2.8, 2.4],
    [-0.7, 1.6],
    [-0.5, 3.6],
    [0.5, 3.6],
    [0.7, 1.6],
    [2.8, 2.4],
    [1.4, 3.3],
    [0, 3.9],
    [-1.4, 3.3],
  );
  return [
    s.kasten(x - 0.5, y - 1, 1, 3.2, zier),
    s.eck(setzeVorlage(blatt, x, y, 1), zier),
    s.kasten(x - 0.35, y + 3.6, 0.7, 1.2, zier),
    s.kreis(x, y + 5.2, 0.55, zier),
  ];
}

/** Vom Glockengeschoss bis zur Kreuzblume; seine Strebepfeiler beginnen bei `abY`. */
function turmkrone(s: Massstift, x0: number, abY: number, { stein, zier }: typeof SUEDTURM): Bildteil {
  // The south tower passes abY 0 and gets buttresses from the ground; the north tower passes the
  // eaves height, since what lies below is hidden. The shaded strip also begins at abY and thus
  // falls on the lower storeys, which must already be drawn.
  const x1 = x0 + TURM_BREIT;
  const mitte = (x0 + x1) / 2;
  const [links, rechts] = [x0 + 4.4, x1 - 4.4];
  const glockengeschoss = [
    wand(s, x0 + 2.6, x1 - 2.6, 62, 96, stein),
    fenster(s, mitte, 66, 7.2, 23, FARBE.loch, 4, zier),
    wimperg(s, mitte, 89.5, 10, 9.5, zier),
    s.kasten(x1 - 5, abY, 3, 96 - abY, "#0000001e", false),
    je([x0 + 1.6, x1 - 1.6], (x) => zeichneStrebepfeiler(s, x, 3.4, abY, 96, stein, { fiale: 7, stufen: 4 })),
  ];
  const achteck = [
    s.feld(links, rechts, 96, 110, stein),
    je([mitte - 2.2, mitte + 2.2], (x) => fenster(s, x, 98.5, 2.8, 9, FARBE.loch, 2, zier)),
    s.feld(rechts - 2, rechts, 96, 110, "#00000026", false),
    s.feld(links - 0.6, rechts + 0.6, 109.3, 110.2, zier),
    je([links + 0.3, rechts - 0.3], (x) => zeichneStrebepfeiler(s, x, 1.6, 96, 109, stein, { fiale: 5 })),
  ];
  const halb = (rechts - links) / 2;
  // One set of measures for tracery, scales and crockets, so that all three follow the same
  // outline. With a tower 25 wide, halb is 8.1, and the helm ends at 110 + 41.5 = 151.5, where the
  // finial is placed.
  const helm = [mitte, 110, halb, 41.5] as const;
  return [
    glockengeschoss,
    achteck,
    zeichneMasswerkHelm(s, ...helm, stein, legeHelmSchuppen(s, ...helm), {
      schatten: 0.414 * halb,
      schattenFarbe: "#00000026",
    }),
    zeichneKrabben(s, ...helm, zier, 2.2),
    kreuzblume(s, mitte, 151.5, zier),
  ];
}

/** Unter der Traufe verdeckt ihn das Langhaus. */
const nordturm = (s: Massstift): Bildteil => [
  s.feld(NORDTURM_AB + 1, NORDTURM_AB + TURM_BREIT - 1, TRAUFE, 62, NORDTURM.stein),
  turmkrone(s, NORDTURM_AB, TRAUFE, NORDTURM),
];

/**
 * Two window axes at 6.9 and 18.1 flank the central buttress on 12.5. The wall ends at 62, where
 * the bell storey takes over. turmkrone comes last, because its corner buttresses run down over
 * this wall.
 */
function suedturm(s: Massstift, licht: string): Bildteil {
  const mitte = TURM_BREIT / 2;
  return [
    wand(s, 1, TURM_BREIT - 1, 0, 62),
    [mitte - 5.6, mitte + 5.6].map((x) => [
      fenster(s, x, 8, 4.6, 16, licht, 3),
      wimperg(s, x, 24.5, 6.4, 6),
      fenster(s, x, 35, 4.8, 21, licht, 3),
      wimperg(s, x, 56.5, 6.6, 6.5),
    ]),
    je([31, 62], (y) => zeichneGesims(s, 1, TURM_BREIT - 1, y, 0.6, HELL, { vor: 0.2 })),
    zeichneStrebepfeiler(s, mitte, 2.2, 0, 61, STEIN, { fiale: 6, stufen: 4 }),
    turmkrone(s, 0, 0, SUEDTURM),
  ];
}

/**
 * From back to front: the nave hides the lower north tower, the transept front covers the inner
 * ends of nave and choir, and the south tower closes the west end.
 */
export const zeichneKoelnerDom: Zeichnung = (s, licht) =>
  reihe(
    nordturm(s),
    vierungsturm(s),
    obergaden(s, licht, ...LANGHAUS, 0),
    obergaden(s, licht, ...HOCHCHOR, 11),
    seitenschiffUndKapellen(s, licht),
    querhausfront(s, licht),
    suedturm(s, licht),
  );
