// Die Kaiserburg in Eger vom Fluss: über der Ziegelbastei der Schwarze Turm aus Lava.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a castle above a brick bastion that is 96 units wide and about 16 high. The bastion is
 * painted first, because chapel, corner tower and dark tower all stand on y = 16 and cover parts
 * of its upper wall and roof. Only the chapel and the corner tower take licht, since the other
 * openings are filled with a fixed dark colour.
 */
const MAUER = "#cdbf9f";
const DACH = "#a45238";
const LAVA = "#3e3c3c";

/**
 * The brick outline slopes from 16 on the left to 15 on the right. The stone band from 15 to 16.4
 * is laid over that edge and gives the buildings a level line to stand on.
 */
function bastei(s: Massstift): Bildteil {
  return [
    s.eck(ecken([0, 0], [96, 0], [96, 15], [0, 16]), "#b4705a"),
    zeichneGrobeFugen(s, 0, 96, 0.6, 15.4, { lage: 0.9, stoss: 2.2 }),
    s.bogen(28, 0, 2, 3, FARBE.loch, s.fein > 0),
    s.feld(0, 96, 15, 16.4, "#a8a08c"),
    s.feld(26, 96, 16, 19, MAUER),
    zeichneDachflaeche(s, 26, 96, 19, 2.4, DACH, { ueber: 0.3 }),
  ];
}

function doppelkapelle(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(56, 72, 16, 25, MAUER),
    zeichneDachflaeche(s, 56, 72, 25, 5, DACH, { ueber: 0.3, walmL: 3, walmR: 3 }),
    je([61, 65.5], (x) => zeichneRundbogenfenster(s, x, 20, 1.2, 2.4, licht, "#b2a486")),
  ];
}

/**
 * The shadow strip comes after the stonework and before the roof, so it darkens the joints but not
 * the tiles. The roof reaches 0.6 past the wall on both sides.
 */
function eckturm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(6, 16, 16, 25, "#b7ab8e"),
    zeichneGrobeFugen(s, 6, 16, 16, 25, { lage: 0.8, stoss: 1.6 }),
    zeichneRechteckfenster(s, 10, 20.5, 1, 1.4, licht, "#9d917a", { sprossen: false, bank: false }),
    s.feld(13, 16, 16, 25, "#0000001c", false),
    zeichneTurmhelm(s, 5.4, 16.6, 25, 4.6, DACH, { acht: false, art: "biber" }),
  ];
}

/**
 * Shows rough blocks in rows 0.75 apart. The remainder term shifts each row by less than 0.55, so
 * the joints do not line up, yet the pattern is the same on every call. For y = 16.6, 116.2 % 1.1
 * is 0.7, the shift is 0.35 and the first block spans 34.47 to 35.27. The limit 44.05 keeps the
 * last block, which ends at x + 0.92, inside the wall at 45.
 */
function schwarzerTurm(s: Massstift): Bildteil {
  const buckel = schritte(16.6, 34.5, 0.75).flatMap((y) =>
    schritte(34 + 0.5 * ((7 * y) % 1.1), 44.05, 1.1).map((x) => rechteckUmriss(x + 0.12, x + 0.92, y + 0.1, y + 0.6)),
  );
  // The window and the shadow strip follow the blocks, so the opening stays clear and the shade
  // falls on the blocks too. The battlements come last and keep the plain wall colour.
  return [
    s.feld(34, 45, 16, 35.5, LAVA),
    s.fein > 0 && [zeichneGrobeFugen(s, 34, 45, 16.3, 34.6, { lage: 0.75 }), s.flaechen(buckel, "#575352")],
    s.kasten(37, 25.5, 1.4, 2.2, FARBE.loch, s.fein > 0),
    s.feld(42, 45, 16, 35.5, "#00000026", false),
    zeichneZinnen(s, 34, 45, 35.5, 1.2, 1, LAVA),
  ];
}

export const zeichneBurgEger: Zeichnung = (s, licht) =>
  reihe(bastei(s), doppelkapelle(s, licht), eckturm(s, licht), schwarzerTurm(s));
