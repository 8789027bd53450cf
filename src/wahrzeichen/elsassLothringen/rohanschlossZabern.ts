// Die Gartenfront des Zaberner Schlosses.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, gespiegelt, linienzug, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen, zeichneQuaderwand } from "../bausteine/fugen.ts";
import { gelaender, schattenkante } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a palace front 140 wide that mirrors around x = 70. Roofs come first, then the long wall,
 * the two end pavilions, the columned hall in the middle and the attic above it. KRANZ links the
 * parts: the balustrade ends there, and the roofs and pavilion gables start there. Details of a
 * window axis depend on s.fein, so the drawing gets simpler when less is asked for.
 */
const STEIN = "#b06a5a";
const HELL = "#c58472";
const SOCKEL = "#8e5446";
const SCHIEFER = "#58606a";
/**
 * Centre lines of the pavilions, 9 from either end; roofs and gables both read them, so they stay
 * aligned.
 */
const PAVILLONS = [9, 131];
const KRANZ = 20.2;
/**
 * Only the right half is given and mirrored at x = 0. Its lowest point is at 0.6, the height of
 * the pedestal in zeichneAdler, so the figure stands on top of it.
 */
const ADLER = gespiegelt(ecken([0.3, 0.6], [1.3, 2.4], [0.4, 1.9], [0.2, 2.6]), 0);

function zeichneAdler(s: Massstift, x: number, y: number): string {
  return s.kasten(x - 0.5, y, 1, 0.6, HELL) + s.eck(setzeVorlage(ADLER, x, y, 1), "#3b3f3c");
}

function daecher(s: Massstift): Bildteil {
  const mansarde = (x: number) => {
    // The right half serves twice: mirrored at x it gives the whole roof, and closed along the
    // centre line it gives the shaded side. For x = 9 the eaves end at 18.3.
    const rechts = ecken([x + 9.3, KRANZ], [x + 7.4, 25.8], [x + 5.4, 28]);
    return (
      alsDach(s.eck(gespiegelt(rechts, x), SCHIEFER)) + s.eck([[x, KRANZ], ...rechts, [x, 28]], "#00000022", false)
    );
  };
  return [
    alsDach(s.eck(trapez(70, 106, 102, KRANZ, 23.6), SCHIEFER)),
    je([24, 33, 42, 98, 107, 116], (x) => s.kasten(x, 22.2, 1.4, 3.2, "#a8483a")),
    je(PAVILLONS, mansarde),
  ];
}

function achse(s: Massstift, licht: string, x: number): Bildteil {
  // Small upper windows, pilasters and the straight window heads appear only at s.fein 2;
  // otherwise nah is false and those list entries draw nothing.
  const nah = s.fein === 2;
  return [
    zeichneRundbogenfenster(s, x - 1, 2, 2, 5.2, licht, HELL),
    zeichneRechteckfenster(s, x - 0.95, 9.4, 1.9, 4.2, licht, HELL, { verdachung: nah ? "gerade" : null }),
    nah && zeichneRechteckfenster(s, x - 0.7, 15.6, 1.4, 1.2, licht, HELL, { sprossen: false, bank: false }),
    nah && je([x - 2.07, x + 2.07], (pilaster) => s.feld(pilaster - 0.35, pilaster + 0.35, 1.4, 18.6, HELL, false)),
  ];
}

function front(s: Massstift, licht: string): Bildteil {
  // The left axes run from 3.1 to 48.75, the right ones from 91.25 to 136.9, their mirror image;
  // the middle stays free for the hall. The string courses follow the axes so that they cross the
  // pilasters. The 233 balusters end at 0.3 + 232 * 0.6 = 139.5, still inside the front.
  return [
    s.feld(0, 140, 0, KRANZ, STEIN),
    zeichneGrobeFugen(s, 0, 140, 1.4, 18.6),
    zeichneMauerblock(s, 0, 140, 1.4, SOCKEL),
    [...achsen(3.1, 4.15, 12), ...achsen(91.25, 4.15, 12)].map((x) => achse(s, licht, x)),
    s.feld(0, 140, 8.4, 8.8, HELL, false),
    s.feld(0, 140, 14.8, 15.15, HELL, false),
    zeichneGesims(s, 0, 140, 18.6, 0.8, HELL, { vor: 0.35 }),
    gelaender(s, 0, 140, 19.4, KRANZ, achsen(0.3, 0.6, 233), HELL, 0.16),
  ];
}

function pavillon(s: Massstift, x: number): Bildteil {
  const giebel = dreieck(x - 9.3, x + 9.3, KRANZ, 4.6);
  return [
    je([x - 9, x + 8.1], (kante) => s.feld(kante, kante + 0.9, 1.4, 18.6, HELL)),
    s.eck(giebel, STEIN),
    s.eck(dreieck(x - 7.6, x + 7.6, 20.7, 3.3), "#00000018", false),
    s.striche(linienzug(giebel), HELL, 0.25),
  ];
}

function saeulenhalle(s: Massstift, licht: string): Bildteil {
  // The step lines follow the slanted sides of the staircase, which lose 2 over a height of 1.6,
  // or 1.25 per unit: at 0.8 a line runs from 57 to 83.
  const stufen = [0.4, 0.8, 1.2].flatMap((y) => waagrechte([y], 56 + 1.25 * y, 84 - 1.25 * y));
  // Eight columns from 54.6 frame seven window axes from 56.8, each half a spacing of 4.4 further
  // on. Changing one row requires changing the other.
  return [
    s.feld(52, 88, 1.4, 18.6, "#9e5e4e"),
    achsen(56.8, 4.4, 7).map((x) => [
      zeichneRundbogenfenster(s, x - 1.1, 2, 2.2, 6.4, licht, HELL),
      zeichneRechteckfenster(s, x - 1, 10.4, 2, 4, licht, HELL),
    ]),
    achsen(54.6, 4.4, 8).map((x) => [
      s.feld(x - 0.55, x + 0.55, 1.4, 17.4, HELL),
      schattenkante(s, x + 0.15, x + 0.55, 1.4, 17.4, "#00000022"),
      s.eck(trapez(x, 1.1, 1.6, 16.2, 17.4), HELL),
    ]),
    zeichneGesims(s, 51.6, 88.4, 18.6, 0.9, HELL, { vor: 0.5 }),
    s.eck(trapez(70, 28, 24, 0, 1.6), HELL),
    s.fein > 0 && s.striche(stufen, SOCKEL),
  ];
}

function attika(s: Massstift): Bildteil {
  // Starts at 19.6, just above the hall's cornice, and covers the balustrade behind it. The caps
  // on the side blocks overlap them by 0.2 and end at 27.2, where the eagles are placed.
  return [
    zeichneQuaderwand(s, 53, 87, 19.6, 25.2, STEIN),
    s.ring(70, 22.4, 1.4, HELL, 0.25),
    [56, 84].map((x) => [
      s.feld(x - 3, x + 3, 19.6, 26.8, STEIN),
      s.feld(x - 3.3, x + 3.3, 26.6, 27.2, HELL),
      zeichneAdler(s, x, 27.2),
    ]),
    s.feld(68, 72, 25.2, 26.8, SCHIEFER),
    alsDach(s.eck(dreieck(68.6, 71.4, 26.8, 1), SCHIEFER)),
  ];
}

export const zeichneRohanschlossZabern: Zeichnung = (s, licht) =>
  reihe(
    daecher(s),
    front(s, licht),
    PAVILLONS.map((x) => pavillon(s, x)),
    saeulenhalle(s, licht),
    attika(s),
    schattenkante(s, 138.4, 140, 0, KRANZ, "#0000001a"),
  );
