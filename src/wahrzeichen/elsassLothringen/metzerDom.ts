// Die Metzer Kathedrale von Süden, aus gelbem Stein und fast nur aus Fenstern.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { spitzloch } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { giebelfeld, lochreihe, mauerwerk, schieferdach } from "../pfalzSaar/bauteile.ts";

/**
 * Builds a long cathedral front around a repeated bay: zeichneMetzerJoche fills three stretches of
 * wall, and transept, chapel, portal building and towers are set between or in front of them. The
 * main roof lies behind everything, and the tall tower comes last, even after the plinth, which it
 * therefore covers. Windows go through zeichneMetzerFenster, which puts a stone frame under the
 * tracery. The glass colour is passed down from the drawing's licht. Wall tops at 44.6 and 45.8
 * have to agree with the eaves of the roof.
 */
const STEIN = "#c8ab70";
const HELL = "#d7bd85";
const RAHMEN = "#a58b56";
const SCHIEFER = "#5b6067";

const wand = mauerwerk(0.8, 1.6, 0.8);

function zeichneMetzerFenster(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  glas: string,
  bahnen = 3,
): string {
  // The frame is a larger pointed arch painted first: 0.35 wider on both sides, 0.2 lower at the
  // foot and 0.4 higher at the top. A window 1.9 wide thus gets a frame of 2.6. Here x is the left
  // edge, so callers subtract half the width.
  return (
    s.spitz(x - 0.35, y - 0.2, w + 0.7, h + 0.6, RAHMEN) +
    zeichneMasswerkfenster(s, x, y, w, h, glas, RAHMEN, { bahnen })
  );
}

/** Der letzte Pfeiler einer Reihe steht im Schatten. */
const pfeiler = (s: Massstift, xs: number[], w: number, h: number, fiale: number, stufen: number) =>
  je(xs, (x, i) => zeichneStrebepfeiler(s, x, w, 0, h, i < xs.length - 1 ? HELL : STEIN, { fiale, stufen }));
/**
 * Spire and crockets must get the same foot, half width and height, otherwise the crockets leave
 * the slopes.
 */
const steinhelm = (s: Massstift, x: number, halb: number, y: number, h: number) =>
  zeichneTurmhelm(s, x - halb, x + halb, y, h, STEIN, { art: null }) + zeichneKrabben(s, x, y, halb, h, HELL);

function zeichneMetzerJoche(s: Massstift, x0: number, x1: number, joche: number, glas: string): Bildteil {
  // Window widths are fractions of the bay, so the three stretches may have different lengths.
  // From 4.5 to 32 a bay measures 27.5 / 3 = 9.17 and its upper window 0.62 of that, 5.68;
  // subtracting 0.31 centres it.
  const b = (x1 - x0) / joche;
  // The cornice hangs below y and the parapet stands on it. Holes keep 0.2 clear above and below,
  // hence h - 0.4, so h has to be larger than 0.4.
  const bruestung = (y: number, h: number, vor: number) => [
    zeichneGesims(s, x0, x1, y - 0.6, 0.6, HELL, { vor }),
    s.feld(x0, x1, y, y + h, HELL),
    lochreihe(s, schritte(x0 + 0.5, x1 - 0.4, 0.9), y + 0.2, 0.35, h - 0.4),
  ];
  // Buttresses come after both parapets and cover them at the bay limits. The upper parapet ends
  // at 44.6 + 1.2 = 45.8, the foot of the main roof.
  return [
    wand(s, x0, x1, 0, 44.6, STEIN),
    feldmitten(x0, x1, joche).map((x) => [
      zeichneMetzerFenster(s, x - 0.31 * b, 21.5, 0.62 * b, 19.5, glas, 4),
      zeichneMetzerFenster(s, x - 0.26 * b, 4.5, 0.52 * b, 10, glas),
    ]),
    bruestung(18.8, 1.1, 0.25),
    bruestung(44.6, 1.2, 0.3),
    pfeiler(s, feldgrenzen(x0, x1, joche), 1.6, 44.4, 4, 3),
  ];
}

function zeichneMutteturm(s: Massstift, x0: number, x1: number, glas: string): Bildteil {
  // Middle of the tower, 38 for 32 to 44. Widths such as m - 4 or m + 0.4 are fixed, so another
  // tower width would move the outer pinnacles but not enlarge the lantern.
  const m = (x0 + x1) / 2;
  const schalloch = (x: number) => [
    s.spitz(x - 0.3, 45.6, 3.8, 15, RAHMEN),
    spitzloch(s, x, 45.8, 3.2, 14.2),
    s.fein > 0 && je(achsen(47, 1.2, 9), (y) => s.kasten(x + 0.2, y, 2.8, 0.35, "#6a5a42", false)),
  ];
  const laterne = [
    s.feld(m - 4, m + 4, 63, 71.6, STEIN),
    s.feld(m + 1.6, m + 4, 63, 71.6, "#00000024", false),
    je(achsen(m - 3.1, 2.5, 3), (x) => spitzloch(s, x, 64.2, 1.2, 6)),
    [x0 + 0.4, m - 4.6, m + 4.6, x1 - 0.4].map((x) => [
      s.kasten(x - 0.3, 63, 0.6, 5, HELL),
      s.eck(dreieck(x - 0.45, x + 0.45, 68, 4.5), HELL),
    ]),
    s.feld(m - 4.3, m + 4.3, 71.6, 72.1, HELL),
  ];
  // The two openings lie evenly around the axis: for w = 0.9 from 36.56 to 37.46 and from 38.54 to
  // 39.44. Callers reduce w with height, because the spire narrows.
  const helmluken = (y: number, w: number) =>
    je([m - 1.6 * w, m + 0.6 * w], (x) => s.spitz(x, y, w, 2.6 * w, FARBE.loch));
  // The shade over the right 28 percent follows the wall directly, so windows and buttresses drawn
  // later keep their full colour. Passing schalloch straight to map works because it takes only x;
  // a second parameter would receive the index.
  return [
    wand(s, x0, x1, 0, 62, STEIN),
    s.feld(x1 - 0.28 * (x1 - x0), x1, 0, 62, "#00000020", false),
    je([m - 3.4, m + 0.6], (x) => zeichneMetzerFenster(s, x, 24, 2.8, 17, glas, 2)),
    zeichneGesims(s, x0, x1, 43.4, 0.6, HELL, { vor: 0.3 }),
    [m - 3.6, m + 0.4].map(schalloch),
    pfeiler(s, [x0 + 0.3, x1 - 0.3], 1.4, 61.5, 3, 3),
    zeichneGesims(s, x0, x1, 61.5, 0.6, HELL, { vor: 0.4 }),
    s.feld(x0 - 0.2, x1 + 0.2, 62.1, 63.1, HELL),
    lochreihe(s, schritte(x0 + 0.3, x1 - 0.3, 0.8), 62.25, 0.3, 0.7),
    laterne,
    steinhelm(s, m, 3.6, 72.1, 14.4),
    s.fein > 0 && [helmluken(74, 0.9), helmluken(77.5, 0.7), helmluken(80.6, 0.5)],
    zeichneTurmknauf(s, m, 86.4, 0.35, FARBE.gold, 0.9),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  // The gable's crockets repeat its measures: axis 83, half width 7 and height 14.2 lead from 45.8
  // to the tip at 60, where the knob sits.
  return [
    giebelfeld(s, 76, 90, 45.8, 60, STEIN),
    wand(s, 76, 90, 0, 45.8, STEIN),
    zeichneMetzerFenster(s, 78.4, 16, 9.2, 26, licht, 5),
    zeichneRosenfenster(s, 83, 52, 2.2, licht, RAHMEN, { speichen: 10 }),
    zeichnePortal(s, 83, 0, 4.4, 9, { art: "spitz", stufen: 4, stein: HELL, figuren: 2 }),
    zeichneKrabben(s, 83, 45.8, 7, 14.2, HELL),
    zeichneTurmknauf(s, 83, 60, 0.3, HELL, 0.8),
    pfeiler(s, [76, 90], 1.8, 50, 6, 4),
  ];
}

function kapelle(s: Massstift, licht: string): Bildteil {
  // The gable shape in slate colour serves as the chapel roof. The shade starts at 28.4, just
  // right of the second window, which ends at 26.4 + 1.9 = 28.3.
  return [
    alsDach(giebelfeld(s, 22.4, 31.4, 15.2, 21.4, SCHIEFER, "#0000002a")),
    wand(s, 22.6, 31.2, 0, 15.2, STEIN),
    s.feld(28.4, 31.2, 0, 15.2, "#00000022", false),
    je([23.6, 26.4], (x) => zeichneMetzerFenster(s, x, 4, 1.9, 9, licht, 2)),
  ];
}

function portalbau(s: Massstift, licht: string): Bildteil {
  // Stands in front of the first stretch of bays and hides the lower window of its middle bay.
  return [
    s.feld(12.4, 22.2, 0, 17.5, HELL),
    s.eck(dreieck(12.4, 22.2, 17.5, 7.7), HELL),
    zeichneRosenfenster(s, 17.3, 20.2, 1.5, licht, RAHMEN, { speichen: 8 }),
    zeichnePortal(s, 17.3, 0, 4.4, 11, { art: "spitz", stufen: 5, stein: STEIN, figuren: 4 }),
    zeichneKrabben(s, 17.3, 17.5, 4.9, 7.7, STEIN),
    zeichneTurmknauf(s, 17.3, 25.2, 0.3, STEIN, 0.7),
    je([12.4, 22.2], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 20, STEIN, { fiale: 3 })),
  ];
}

function uhrturm(s: Massstift): Bildteil {
  return [
    wand(s, 0, 4.6, 0, 50, STEIN),
    s.feld(3.2, 4.6, 0, 50, "#00000020", false),
    uhr(s, 2.3, 34, 1.3, { blatt: "#e8e2d2", zeiger: FARBE.loch }),
    s.feld(0.3, 4.3, 50, 54.4, HELL),
    je([0.9, 2.7], (x) => spitzloch(s, x, 50.8, 0.8, 2.8)),
    steinhelm(s, 2.3, 2.2, 54.4, 8.6),
    zeichneTurmknauf(s, 2.3, 63, 0.25, HELL),
  ];
}

/**
 * The first stretch of bays has to precede kapelle, portalbau and uhrturm, which cover parts of
 * it. The transept closes the gap between 76 and 90, the tall tower the one between 32 and 44.
 */
export const zeichneMetzerDom: Zeichnung = (s, licht) =>
  reihe(
    schieferdach(s, 2, 120, 45.8, 14.4, SCHIEFER, { walmR: 12 }),
    zeichneMetzerJoche(s, 4.5, 32, 3, licht),
    zeichneMetzerJoche(s, 44, 76, 3, licht),
    zeichneMetzerJoche(s, 90, 121, 3, licht),
    s.feld(110, 121, 0, 45.8, "#00000022", false),
    querhaus(s, licht),
    kapelle(s, licht),
    portalbau(s, licht),
    uhrturm(s),
    zeichneMauerblock(s, 0, 121, 0.8, RAHMEN),
    zeichneMutteturm(s, 32, 44, licht),
  );
