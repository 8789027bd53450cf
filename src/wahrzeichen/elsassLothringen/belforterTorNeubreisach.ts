// Das Belforter Tor zwischen den Wällen von Neubreisach.

import { achsen, aufKreis } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, linienzug, trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { schattenkante } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#a86a58";
const HELL = "#c08670";
const FUGE = "#ffffff4a";
const ACHSE = 45;

/**
 * `scharte` is the x of the first of four slits, 8 m apart. From 8 they stand at 8, 16, 24 and 32,
 * from 58 at 58, 66, 74 and 82, which mirrors them about the axis at 45.
 */
function wall(s: Massstift, x0: number, x1: number, scharte: number): Bildteil {
  return [
    s.feld(x0, x1, 0, 9, "#8a6a58"),
    zeichneGrobeFugen(s, x0, x1, 0.5, 9, { stoss: 1.6, farbe: FUGE }),
    zeichneGesims(s, x0, x1, 5.6, 0.35, HELL),
    s.feld(x0, x1, 8.4, 9, HELL),
    alsBoden(s.feld(x0, x1, 9, 11.6, FARBE.rasen, false)),
    zeichneSchlitze(s, achsen(scharte, 8, 4), 2.6, 1, 0.6),
  ];
}

function torbau(s: Massstift): Bildteil {
  // Joints between the arch stones, fanned over the half circle in eight steps of 22.5 degrees.
  // They start on the opening, radius 1.5 about (45, 3.5), and end on the outer arch, which is 1.9
  // wide to each side but 2.1 high. At the crown the line runs from (45, 5) to (45, 5.6). The
  // numbers follow the two `bogen` calls below and must change with them.
  const keilfugen = achsen(0, Math.PI / 8, 9).map(
    (a): Linie => [...aufKreis(ACHSE, 3.5, 1.5, a), ACHSE + 1.9 * Math.cos(a), 3.5 + 2.1 * Math.sin(a)],
  );
  // The full light arch comes first and the dark opening on top, which leaves a ring 0.4 m wide at
  // the sides. The plaque from 42.6 to 47.4 covers the inner edges of the golden panels and so
  // follows them.
  return [
    s.feld(38, 52, 0, 13, STEIN),
    zeichneGrobeFugen(s, 38, 52, 0.5, 13, { farbe: FUGE }),
    [38, 40.4, 48.6, 51].map((x) => [
      s.kasten(x, 0.5, 1, 12, HELL),
      s.kasten(x - 0.2, 12, 1.4, 0.5, HELL),
      s.kasten(x - 0.2, 0.5, 1.4, 0.6, HELL),
    ]),
    je([41.6, 46.4], (x) => s.kasten(x, 4.5, 2, 6.5, "#d8b45a") + s.kasten(x + 0.25, 4.8, 1.5, 5.9, FARBE.gold, false)),
    s.bogen(43.1, 0, 3.8, 5.6, HELL, true),
    s.bogen(43.5, 0, 3, 5, FARBE.loch),
    s.fein > 0 && s.striche(keilfugen, "#00000050", 0.1),
    s.feld(42.6, 47.4, 7.4, 10.6, HELL),
    s.feld(43, 47, 7.7, 10.3, "#9a6a58", false),
  ];
}

function giebel(s: Massstift): Bildteil {
  // Kept in a variable because the same triangle is filled and later outlined. Its base at 13.6 is
  // the upper edge of the cornice, 13 + 0.6.
  const umriss = dreieck(37.7, 52.3, 13.6, 4);
  return [
    s.eck(trapez(ACHSE, 13.6, 8.8, 13.4, 17.2), "#8e4a36"),
    zeichneGesims(s, 38, 52, 13, 0.6, HELL, { vor: 0.3 }),
    s.eck(umriss, STEIN),
    s.eck(dreieck(39.2, 50.8, 14, 2.8), "#0000001a", false),
    s.striche(linienzug(umriss), HELL, 0.25),
  ];
}

/**
 * `licht` is not taken because the gate has no glass. The shaded edge comes last so that it also
 * darkens the pillar at 51.
 */
export const zeichneBelforterTorNeubreisach: Zeichnung = (s) =>
  reihe(
    s.feld(37.5, 52.5, 0, 0.9, HELL),
    wall(s, 0, 38, 8),
    wall(s, 52, 90, 58),
    torbau(s),
    giebel(s),
    schattenkante(s, 50.6, 52, 0, 13),
  );
