// Die Stadtseite des Isenburger Schlosses in Offenbach mit den Lauben zwischen zwei Treppentürmen.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gaube, SCHLICHT, schieferhaube } from "./bauteile.ts";

const WAND = "#cf7a63";
const ZIER = "#a8664f";
const SCHIEFER = "#4e545c";

/**
 * A fixed size of 1.3 by 2. The dormers are fitted to it: offset 0.25 centres it in a width of
 * 1.8, offset 0.15 in 1.6.
 */
const fenster = (s: Massstift, x: number, y: number, licht: string) =>
  zeichneRechteckfenster(s, x, y, 1.3, 2, licht, ZIER, { bank: false });

function lauben(s: Massstift, licht: string): Bildteil {
  // y is the floor of a storey and h the height of its arches; cornice and parapet band follow
  // from y + h. The eighth arch starts at 46.8 and reaches 49.4, past the wall's end at 48, and
  // the right stair tower drawn later covers it.
  const geschoss = (y: number, h: number) => [
    achsen(23, 3.4, 8).map((x) => [s.bogen(x, y, 2.6, h, "#8a5a4b"), s.bogen(x + 0.35, y, 1.9, h - 0.7, "#734a3e")]),
    zeichneGesims(s, 22, 48, y + h + 0.15, 0.35, ZIER),
    s.kasten(22, y + h + 0.5, 26, 0.75, "#b0614c"),
  ];
  return [
    zeichneDachflaeche(s, 22, 48, 17, 7, SCHIEFER, { ueber: 0.3, walmR: 2, art: "schiefer" }),
    s.feld(22, 48, 0, 17, WAND),
    s.feld(44, 48, 0, 17, "#0000001c", false),
    geschoss(0.8, 4.2),
    geschoss(6.2, 3.8),
    geschoss(11.6, 3.6),
    s.fein > 0 &&
      s.striche(
        [5.5, 10.9, 16.2].flatMap((y) => senkrechte(schritte(22.3, 48, 0.55), y, y + 0.6)),
        ZIER,
        0.06,
      ),
    [26, 33, 40].map((x) => [gaube(s, x, 18.5, 1.8, 2.2, 0.3, 1.3, WAND, SCHIEFER), fenster(s, x + 0.25, 18.8, licht)]),
  ];
}

function wohnbau(s: Massstift, licht: string): Bildteil {
  // These pairs are the lower left corners of the dormers, not an outline: three in the lower row,
  // two in the upper.
  const gauben = ecken([3.5, 19.2], [8.4, 19.2], [12.6, 19.2], [6, 23.6], [10.6, 23.6]);
  return [
    zeichneDachflaeche(s, 0, 18, 18, 11, SCHIEFER, { ueber: 0.3, walmL: 5, walmR: 5, art: "schiefer" }),
    s.feld(0, 18, 0, 18, WAND),
    s.feld(14, 18, 0, 18, "#0000001c", false),
    raster([2, 6.2, 10.4], [2.5, 7.5, 12.5], (x, y) => fenster(s, x, y, licht)),
    zeichneGesims(s, 0, 18, 17.6, 0.4, ZIER),
    gauben.map(([x, y]) => [gaube(s, x, y, 1.6, 2, 0.25, 1.1, WAND, SCHIEFER), fenster(s, x + 0.15, y + 0.1, licht)]),
  ];
}

function treppenturm(s: Massstift, x0: number, x1: number, h: number, licht: string, fensterAb = 3): Bildteil {
  // laterne is the top of the lower hood: 0.45 for the cornice plus 4.2 for the hood, so 29.65 for
  // h 25. All parts above are measured from it, and the lantern box starts 0.4 lower so that it
  // sinks into the hood without a gap.
  const [mitte, laterne] = [(x0 + x1) / 2, h + 4.65];
  return [
    s.feld(x0, x1, 0, h, WAND),
    s.feld(x1 - 0.35 * (x1 - x0), x1, 0, h, "#00000020", false),
    je(schritte(fensterAb, h - 3, 5.2), (y) =>
      zeichneRechteckfenster(s, mitte - 0.55, y, 1.1, 1.7, licht, ZIER, SCHLICHT),
    ),
    zeichneGesims(s, x0, x1, h, 0.45, ZIER, { vor: 0.2 }),
    schieferhaube(s, mitte, h + 0.45, x1 - x0 - 0.4, 4.2, SCHIEFER, 0.9, 0.24),
    s.kasten(mitte - 0.7, laterne - 0.4, 1.4, 1.8, SCHIEFER),
    s.bogen(mitte - 0.3, laterne, 0.6, 1, FARBE.loch),
    schieferhaube(s, mitte, laterne + 1.4, 1.8, 1.8, SCHIEFER, 1, 0.2),
    s.strich(mitte, laterne + 3.2, mitte, laterne + 4.4, FARBE.eisen),
    zeichneTurmknauf(s, mitte, laterne + 3.6, 0.15),
  ];
}

/**
 * The towers must come after both wings. The left one, from 17 to 23, hides the seam between the
 * house ending at 18 and the arcades starting at 22. Its windows begin at 8.2 because the default
 * 3 would put one into the portal, which is 3.4 high; with steps of 5.2 they sit at 8.2, 13.4 and
 * 18.6.
 */
export const zeichneIsenburgerSchloss: Zeichnung = (s, licht) =>
  reihe(
    lauben(s, licht),
    wohnbau(s, licht),
    treppenturm(s, 17, 23, 25, licht, 8.2),
    treppenturm(s, 46.5, 51.5, 21, licht),
    zeichnePortal(s, 20, 0, 2.2, 3.4, { art: "rund", stufen: 1, stein: ZIER }),
    zeichneMauerblock(s, 0, 51.5, 0.8, ZIER),
  );
