// Die Gießener Stadtkirche: links der alte Turm, rechts der klassizistische Saal.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneEckquader, zeichneEckquaderpaar, zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, linienzug, senkrechte, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { spitzloch } from "../bausteine/bauglieder.ts";
import { zeichneSandsteinfugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { HELLES_BLATT, SCHLICHT, schieferhaube, spitze } from "./bauteile.ts";

const PUTZ = "#e6dfd0";
const FRIES = "#cfc6b3";
const QUADER = "#b7ab95";
const ZIER = "#a39784";
const SCHIEFER = "#3f454c";
const SCHATTEN = "#0000001a";

function saal(s: Massstift, licht: string): Bildteil {
  // Closes the gap between the tower, which ends at 10, and the hall, which begins at 12.
  const zwischenbau = [
    s.feld(10, 12, 0, 6, QUADER),
    s.feld(10, 12, 6, 15, FRIES),
    zeichneGesims(s, 10, 12, 14.6, 0.6, ZIER),
  ];
  // Each leaf is a curve 0.7 wide with its control point at 14.6. A quadratic curve reaches
  // halfway to that point, so the leaf peaks at 14.0 and stays inside the frieze from 13.3 to
  // 14.6. The last start allowed is 45.3, so no leaf passes the wall end at 46.
  const palmetten = schritte(12.4, 45.3, 0.9).map((x) => weg`M${[x, 13.4]} Q${[x + 0.35, 14.6]} ${[x + 0.7, 13.4]}`);
  // Pediment, portal, its small gable and the cross share the middle x 29. The cross stands at
  // 20.6, the pediment's base 15.2 plus its height 5.4, so it must move with either. The arched
  // windows are two shapes: the lit one is 0.1 smaller at each side and lies on the trim-coloured
  // one, which remains visible as a frame.
  return [
    zeichneDachflaeche(s, 12, 46, 15, 6, SCHIEFER, { walmL: 4, walmR: 4, ueber: 0.3, art: "schiefer" }),
    zwischenbau,
    s.feld(12, 46, 0, 6, QUADER),
    zeichneSandsteinfugen(s, 12, 46, 0.3, 6, { lage: 1, stoss: 2.4 }),
    s.feld(12, 46, 6, 15, PUTZ),
    s.feld(42, 46, 0, 15, SCHATTEN, false),
    zeichneGesims(s, 12, 46, 5.8, 0.4, ZIER),
    zeichneGesims(s, 11.6, 46.4, 14.6, 0.6, ZIER),
    s.fein > 0 && [s.feld(12, 46, 13.3, 14.6, FRIES), s.linie(verbinde(palmetten), ZIER, 0.07)],
    je([14.5, 23.4, 31.6, 40.5], (x) => zeichneRechteckfenster(s, x, 1.6, 1.6, 2.6, licht, ZIER)),
    [15, 26.2, 32.6, 40.9].map((x) => [s.bogen(x - 0.1, 7.4, 2.2, 5, ZIER, true), s.bogen(x, 7.5, 2, 4.8, licht)]),
    je([20.6, 37], (x) => zeichneRosenfenster(s, x, 10, 1.15, licht, ZIER, { speichen: 8 })),
    spitze(s, 21.5, 36.5, 15.2, 5.4, PUTZ, SCHATTEN),
    s.striche(linienzug(dreieck(21.2, 36.8, 15.1, 5.7)), ZIER, 0.25),
    zeichnePortal(s, 29, 0, 2.4, 3.8, { art: "rund", stufen: 1, stein: ZIER }),
    s.eck(dreieck(27.2, 30.8, 4.6, 0.9), ZIER),
    zeichneTurmkreuz(s, 29, 20.6, 2.6),
  ];
}

function turm(s: Massstift): Bildteil {
  // The stair turret overlaps the left part of the tower, so it is placed last in the list below.
  // Its roof projects 0.3 beyond the walls on both sides.
  const stiege = [
    s.feld(1.2, 3.8, 0, 20, PUTZ),
    zeichneEckquader(s, 1.2, 0, 20, QUADER, { kurz: 0.3, lang: 0.6 }),
    s.feld(3, 3.8, 0, 20, "#0000001e", false),
    zeichneTurmhelm(s, 0.9, 4.1, 20, 2.6, SCHIEFER, { acht: false }),
  ];
  // Both pointed openings are centred on x 5, the tower's middle. The slanted slats fill the upper
  // one: it reaches from 27.5 to 34, they start at 28 and rise by 0.15 each. The return type Linie
  // is needed because a bare array of four numbers would be inferred as number[].
  return [
    s.feld(0, 10, 0, 36, PUTZ),
    zeichneEckquaderpaar(s, 0, 10, 0, 36, QUADER),
    s.feld(7, 10, 0, 36, SCHATTEN, false),
    je([13, 24.5], (y) => zeichneGesims(s, 0, 10, y, 0.3, ZIER, { vor: 0.1 })),
    spitzloch(s, 3.9, 2, 2.2, 5),
    spitzloch(s, 4.1, 27.5, 1.8, 6.5),
    s.fein > 0 &&
      s.striche(
        schritte(28, 33.6, 0.5).map((y): Linie => [4.3, y, 5.7, y + 0.15]),
        "#8a7a60",
        0.12,
      ),
    stiege,
  ];
}

/**
 * Sits on the tower top at 36, so a change of the tower height has to be carried through all
 * heights here. The railing is drawn before the room, which hides its middle part. The clock at
 * 42.7 lies on the hood between 41.1 and 45.3 and therefore follows it. The lantern starts at 45,
 * slightly inside the hood, so that the curved tip leaves no gap.
 */
function tuermerstube(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(-0.6, 10.6, 36, 36.5, ZIER),
    s.striche([...waagrechte([37.4], -0.5, 10.5), ...senkrechte(achsen(-0.5, 0.5, 23), 36.5, 37.4)], FARBE.eisen),
    s.feld(1.6, 8.4, 36.5, 41.1, SCHIEFER),
    s.feld(6.4, 8.4, 36.5, 41.1, "#00000030", false),
    je([2.4, 4.6, 6.8], (x) => zeichneRechteckfenster(s, x, 37.8, 0.8, 1.6, licht, "#2a2e33", SCHLICHT)),
    schieferhaube(s, 5, 41.1, 6.4, 4.2, SCHIEFER, 0.92, 0.3),
    uhr(s, 5, 42.7, 0.75, HELLES_BLATT),
    s.kasten(4.1, 45, 1.8, 2.2, SCHIEFER),
    s.bogen(4.65, 45.5, 0.7, 1.3, FARBE.loch),
    schieferhaube(s, 5, 47.2, 2.2, 1.9, SCHIEFER, 0.95, 0.2),
    zeichneTurmknauf(s, 5, 49.1, 0.15),
    zeichneTurmkreuz(s, 5, 49.25, 1.45),
  ];
}

/**
 * The tower follows the hall so that it covers the hall's left side where they meet, and the watch
 * room follows the tower it rests on.
 */
export const zeichneStadtkircheGiessen: Zeichnung = (s, licht) =>
  reihe(saal(s, licht), turm(s), tuermerstube(s, licht));
