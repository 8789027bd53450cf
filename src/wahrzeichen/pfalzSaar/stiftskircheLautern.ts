// Die Stiftskirche in Kaiserslautern von Norden: links der Achteckturm über dem Chor, rechts die Westtürme.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { gespiegelt, trapez } from "../../zeichnen/stift/weg.ts";
import { spitzloch } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { mauerwerk, schieferdach } from "./bauteile.ts";

const STEIN = "#a85b4b";
const HELL = "#bb6d5c";
const DUNKEL = "#86473a";
const SCHIEFER = "#50565e";

/**
 * Both west towers, the hall, the choir and the main tower share this one wall drawer, so changing
 * its three numbers alters them together.
 */
const wand = mauerwerk(0.75, 1.5, 0.8);

/**
 * Heights are metres above the ground, not lengths: the helm's own height is spitze - oben - 1.6.
 * With oben 35 and spitze 57 that is 20.4, so the helm runs from 35.45 to 55.85 and the cross
 * starts at 55.8, sunk slightly into its tip. An uhrBei of 0 means no clock.
 */
function zeichneStiftswestturm(
  s: Massstift,
  x0: number,
  x1: number,
  absatz: number,
  oben: number,
  spitze: number,
  { uhrBei = 0, dunkel = false } = {},
): Bildteil {
  const [w, m] = [x1 - x0, (x0 + x1) / 2];
  // The upper shaft is inset by 12% on both sides: from 45.6 to 52.6 the width is 7, giving a =
  // 46.44 and b = 51.76. The trapezium between absatz + 0.5 and absatz + 2 joins the two widths.
  const [a, b] = [x0 + 0.12 * w, x1 - 0.12 * w];
  // Later shapes cover earlier ones, so the veil for dunkel comes last; its left outline is
  // mirrored about m and covers the tower up to oben, not the helm.
  return [
    wand(s, x0, x1, 0, absatz, STEIN),
    je([0.45, 0.75], (t) => spitzloch(s, m - 0.5, t * absatz, 1, 2.6)),
    zeichneGesims(s, x0, x1, absatz, 0.5, HELL, { vor: 0.2 }),
    s.eck(trapez(m, w, b - a, absatz + 0.5, absatz + 2), STEIN),
    wand(s, a, b, absatz + 2, oben, STEIN, absatz + 2.4),
    s.feld(b - 0.3 * (b - a), b, absatz + 2, oben, "#00000024", false),
    spitzloch(s, m - 0.7, oben - 6.2, 1.4, 4),
    uhrBei > 0 && uhr(s, m, uhrBei, Math.min(1.3, 0.2 * w), { blatt: "#e7dfcf", zeiger: FARBE.loch }),
    zeichneGesims(s, a, b, oben, 0.45, HELL, { vor: 0.15 }),
    zeichneTurmhelm(s, a, b, oben + 0.45, spitze - oben - 1.6, SCHIEFER),
    zeichneTurmkreuz(s, m, spitze - 1.2, 1.3),
    dunkel && s.eck(gespiegelt(ecken([x0, 0], [x0, absatz + 0.5], [a, absatz + 2], [a, oben]), m), "#0000001c", false),
  ];
}

function halle(s: Massstift, licht: string): Bildteil {
  // Four bays of 7.95, centred on 17.975, 25.925, 33.875 and 41.825. The gables reach 3.675 to
  // either side, which leaves 0.6 between neighbours.
  const joche = feldmitten(14, 45.8, 4);
  // The dark arch is 0.2 wider than the window on both sides and stays visible as its reveal. The
  // bay borders include both ends, so i < 4 gives the fifth buttress, at 45.8, the plain wall
  // colour.
  return [
    schieferdach(s, 13, 45.8, 15.4, 9, SCHIEFER),
    joche.map((x) => [
      zeichneGiebeldreieck(s, x - 3.675, x + 3.675, 15.4, 7.2, STEIN, SCHIEFER, { ueber: 0.25, band: 0.4 }),
      s.fein > 0 && s.spitz(x - 0.5, 17, 1, 2.6, FARBE.loch),
    ]),
    wand(s, 14, 45.8, 0, 15.4, STEIN),
    joche.map((x) => [
      s.spitz(x - 1.5, 4, 3, 9.4, DUNKEL),
      zeichneMasswerkfenster(s, x - 1.3, 4.2, 2.6, 8.9, licht, DUNKEL),
    ]),
    zeichnePortal(s, joche[1], 0, 2.2, 4, { art: "spitz", stufen: 2, stein: HELL }),
    je(feldgrenzen(14, 45.8, 4), (x, i) =>
      zeichneStrebepfeiler(s, x, 1.2, 0, 14.4, i < 4 ? HELL : STEIN, { fiale: 2 }),
    ),
  ];
}

function chor(s: Massstift, licht: string): Bildteil {
  // Here x is the left edge of a window, whereas halle counts from the centre of a bay.
  return [
    schieferdach(s, 0, 14, 14, 7, SCHIEFER, { walmL: 5 }),
    wand(s, 0, 14, 0, 14, STEIN),
    [1.4, 9.6].map((x) => [
      s.spitz(x - 0.1, 3.8, 3, 8.8, DUNKEL),
      zeichneMasswerkfenster(s, x, 4, 2.8, 8.4, licht, DUNKEL),
    ]),
    s.feld(0, 2.2, 0, 14, "#ffffff10", false),
  ];
}

function hauptturm(s: Massstift): Bildteil {
  // One column of two openings with x as the left edge. The lower ends at 21.2 and the upper
  // begins at 26.4, which keeps the cornice at 24 clear.
  const luken = (x: number, w: number) => [spitzloch(s, x, 26.4, w, 6.6), spitzloch(s, x, 16, w, 5.2)];
  // The shaft starts at 13, one metre below the choir's eaves, so it has to be drawn after chor to
  // cover the roof behind it. The lines at 5.7 and 9.8 split it into three faces, the right one
  // shaded.
  return [
    wand(s, 2.6, 13.4, 13, 36, STEIN, 13.4),
    s.feld(9.8, 13.4, 13, 36, "#00000026", false),
    je([5.7, 9.8], (x) => s.feld(x - 0.08, x + 0.08, 13, 36, "#00000030", false)),
    zeichneGesims(s, 2.6, 13.4, 24, 0.5, HELL, { vor: 0.2 }),
    luken(3.5, 1.4),
    luken(7, 2),
    luken(10.6, 1.4),
    zeichneGesims(s, 2.6, 13.4, 36, 0.55, HELL),
    zeichneTurmhelm(s, 2.7, 13.3, 36.55, 26, SCHIEFER),
    zeichneTurmkreuz(s, 8, 62.4, 1.6),
  ];
}

/**
 * The order runs from back to front: the last tower covers the first one between 50.5 and 52.6 as
 * well as the end of the hall. The plinth follows hall and choir so that it lies over their feet.
 */
export const zeichneStiftskircheLautern: Zeichnung = (s, licht) =>
  reihe(
    zeichneStiftswestturm(s, 50.5, 57, 25, 33, 52, { dunkel: true }),
    halle(s, licht),
    chor(s, licht),
    hauptturm(s),
    zeichneMauerblock(s, 0, 45.8, 0.8, DUNKEL),
    zeichneStiftswestturm(s, 45.6, 52.6, 23, 35, 57, { uhrBei: 26.6 }),
  );
