// St. Andreas in Eisleben von Westen: die verputzte Front zwischen zwei Bruchsteintürmen.

import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { type Bauhuette, bauwerk } from "./bauhuette.ts";

const STEIN = { wand: "#b9a37f", zier: "#cdb995", dunkel: "#9a8462", schiefer: "#4b5159" };
const PUTZ = "#d6c193";

/**
 * The slate gable, 12.5 high, comes first; the plastered one, only 8.5 high, covers its lower
 * part, so the slate remains visible as a roof behind it. The first shadow must stay between the
 * two, or it would darken the plaster as well.
 */
const front = (b: Bauhuette): Bildteil => [
  alsDach(b.giebel(8, 22, 20.5, 12.5, STEIN.schiefer)),
  b.giebelschatten(8, 22, 20.5, 12.5, "#00000024"),
  b.s.feld(8, 22, 0, 20.5, PUTZ),
  b.giebel(8, 22, 20.5, 8.5, PUTZ),
  b.band(8, 22, 0, 1, STEIN.dunkel),
  b.geschosslinien(8, 22, 1, 20.5, 4, 40, "#00000010"),
  b.ortgang(7.8, 22.2, 20.5, 8.7, 0.3),
  [12, 18].map((x) => [b.s.kreis(x, 9.4, 1.1, STEIN.zier), b.auge(x, 9.4, 0.8)]),
  b.auge(15, 13.6, 0.5),
  b.bogenfenster([14.3, 15.5], 20.4, 0.6, 1.4),
  b.portal(15, 0, 2, 4.4, { art: "rund", tympanon: STEIN.dunkel }),
];

/**
 * Everything above the eaves hangs on `traufe`, which is `h` - 9, so a new height moves the hood,
 * lantern and spire together. With x0 = 0, x1 = 9 and h = 45 the upper shaft runs from 1 to 8 and
 * the eaves lie at 36.
 */
function zeichneEislebenerTurm(
  b: Bauhuette,
  x0: number,
  x1: number,
  h: number,
  zufall: Zufall,
  { rechts = false } = {},
): Bildteil {
  const [c, o0, o1, traufe] = [(x0 + x1) / 2, x0 + 1, x1 - 1, h - 9];
  // The stronger shadow belongs on the side facing away from the front, so the right tower swaps
  // the two strips: 1 to 3 on the left tower, 27.4 to 29.4 on the right one.
  const [aussen, innen] = rechts ? [o1 - 2, o0] : [o0, o1 - 1.2];
  return [
    b.bruchstein(x0, x1, 0, 18, 0.3, zufall),
    alsDach(b.s.eck(trapez(c, x1 - x0 + 0.6, o1 - o0, 18, 19.6), STEIN.schiefer)),
    b.bruchstein(o0, o1, 19.2, traufe, 19.4, zufall),
    b.schatten(aussen, aussen + 2, 19.2, traufe, "#00000024"),
    b.schatten(innen, innen + 1.2, 19.2, traufe, "#00000012"),
    b.gesims(o0 - 0.15, o1 + 0.15, [26, traufe - 6], 0.35, 0.15),
    b.bogenfenster(c - 0.6, 21.6, 1.2, 2.8),
    b.bogenloch(c - 0.8, traufe - 4.6, 1.6, 3.4),
    b.scheibe(c - 0.3, 28.6, 0.6, 1.4),
    b.gesims(o0 - 0.3, o1 + 0.3, traufe, 0.4, 0.15),
    b.haube(c, traufe + 0.4, o1 - o0 + 0.8, 4, 1.02, 0.32),
    b.aufsatz(c, traufe + 3.6, 1.6, 2),
    b.durchblick(c, traufe + 3.9, 0.7, 1.4),
    b.helm(c - 0.9, c + 0.9, traufe + 5.6, 3),
    b.knauf(c, h - 0.5, 0.15, 0.3),
  ];
}

/**
 * The lower storeys reach one unit over the front, which spans 8 to 22, so the towers must be
 * drawn after it.
 */
const tuerme = (b: Bauhuette, zufall: Zufall): Bildteil => [
  zeichneEislebenerTurm(b, 0, 9, 45, zufall),
  zeichneEislebenerTurm(b, 21, 30.4, 47, zufall, { rechts: true }),
];

export const zeichneStAndreasEisleben = bauwerk(STEIN, front, tuerme);
