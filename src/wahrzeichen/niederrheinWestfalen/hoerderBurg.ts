// Die Hörder Burg, von der Hermannshütte umbaut.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquader } from "../../zeichnen/elemente/mauerwerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { gespiegelt, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette } from "./bauhuette.ts";

const HALLE = "#5a524c";
const RUSS = "#4a433e";
const OFEN = "#4e4843";
const ERHITZER = "#6a625b";
const REIFEN = "#8a8178";
const BUEHNE = "#3e3833";
const WERKSTEIN = "#c9bfa6";
const BRUCHFUGEN = { farbe: "#00000042", dicke: 0.09 };
/**
 * x is the axis, h the height and halb half the width. The windows and dormers of the casting hall
 * sit in the gap between the last two chimneys, so moving one of these means checking giesshalle
 * too.
 */
const SCHLOTE = [
  { x: 44, h: 34, halb: 1.2 },
  { x: 50, h: 38, halb: 1.2 },
  { x: 56, h: 30, halb: 1.1 },
];

/** Fenster hat sie nur dort, wo kein Ofen davorsteht. */
function giesshalle(s: Massstift, licht: string): Bildteil {
  // The gap left free by the things in front runs from 51.2, the right edge of the chimney at 50,
  // to 54.9, the left edge of the one at 56. The dormers (51.4 to 54.7) and the two windows (51.7
  // to 54.4) have to stay within it.
  return [
    s.feld(33, 58, 0, 7.5, HALLE),
    zeichneDachflaeche(s, 33, 58, 7.5, 2.4, RUSS, { ueber: 0.2, art: null }),
    s.fein > 0 && s.striche(senkrechte(schritte(33.4, 58, 0.6), 0.3, 7.3), "#776e66", 0.12),
    zeichneGaubenreihe(s, 51.4, 54.7, 7.6, 1, RUSS, licht, { w: 1, h: 0.9, wange: HALLE }),
    je([51.7, 53.4], (x) => s.kasten(x, 2.2, 1, 2.6, licht, false)),
  ];
}

/**
 * The hoops start at 9 and go up in steps of 4.5 to at most h - 2, which keeps them below the dark
 * cap that begins at h - 1. A chimney of height 30 gets them at 9, 13.5, 18, 22.5 and 27.
 */
function schlote(s: Massstift): Bildteil {
  return SCHLOTE.map(({ x, h, halb }) => [
    s.feld(x - halb, x + halb, 0, h, "#5e5650"),
    s.feld(x - halb - 0.3, x + halb + 0.3, h - 1, h, RUSS),
    s.fein > 0 && s.striche(waagrechte(schritte(9, h - 2, 4.5), x - halb, x + halb), REIFEN, 0.22),
  ]);
}

function hochofen(s: Massstift): Bildteil {
  // The hoops shorten by y / 30 at both ends, so they have to be built one height at a time. The
  // last one, at 17.4, runs from 34.58 to 41.42 and so nearly matches the platform above it, 34.6
  // to 41.4.
  const reifen = schritte(2, 18, 2.2).flatMap((y) => waagrechte([y], 34 + y / 30, 42 - y / 30));
  return [
    s.eck(gespiegelt(ecken([34, 0], [35, 18], [36.5, 22]), 38), OFEN),
    s.feld(36.5, 39.5, 22, 25, OFEN),
    s.feld(37.3, 38.7, 25, 30, OFEN),
    s.fein > 0 && s.striche(reifen, REIFEN, 0.22),
    s.feld(34.6, 41.4, 17.6, 18, BUEHNE),
    s.fein > 0 && s.striche([[34.6, 19, 41.4, 19], ...senkrechte(schritte(34.8, 41.5, 0.9), 18, 19)], BUEHNE, 0.1),
  ];
}

/**
 * Both heaters are built from their left edge x, while the dome takes the axis x + 1.5. The hoops
 * lie at 3, 6, 9, 12 and 15, below the dome's foot at 16.
 */
function winderhitzer(s: Massstift): Bildteil {
  return [43, 47].map((x) => [
    s.feld(x, x + 3, 0, 16, ERHITZER),
    zeichneKuppel(s, x + 1.5, 16, 3, 1.6, ERHITZER, { rippen: 0 }).t,
    s.fein > 0 && s.striche(waagrechte(achsen(3, 3, 5), x, x + 3), REIFEN, 0.22),
  ]);
}

function burg(s: Massstift, licht: string, zufall: Zufall): Bildteil {
  const b = bauhuette(s, licht, { wand: "#9b9283", zier: WERKSTEIN });
  // The house wall starts at x 6, one unit behind the tower's right edge at 7, so no gap can open
  // between them. The windows begin at 7.85 and thus stay clear of the tower.
  const wohnbau = [
    b.wand(6, 26, 0, 11),
    zeichneBruchsteinfugen(s, 6.5, 25.5, 0.5, 10.5, zufall, BRUCHFUGEN),
    b.dach(6, 26, 11, 6, { ueber: 0.3, walmR: 4 }),
    b.gauben(8, 22, 12.6, 3, { w: 1.2, h: 1.3 }),
    je([2, 6.4], (y) => b.fenster(achsen(7.85, 3.8, 5), y, 1.3, 2)),
    b.gesims(6, 26, 5.2),
    zeichneEckquader(s, 26, 0.6, 11, WERKSTEIN, { rechts: true }),
  ];
  const turm = [
    b.schaft(0, 7, 22, 5),
    zeichneBruchsteinfugen(s, 0.5, 6.5, 0.5, 21.5, zufall, BRUCHFUGEN),
    zeichneEckquader(s, 0, 0.6, 22, WERKSTEIN),
    b.baender(-0.2, 7.2, [20.6], 0.4),
    je([6, 12, 17], (y) => s.kasten(2.8, y, 1.2, 2, FARBE.loch, false) + b.baender(2.6, 4.2, [y - 0.2], 0.25, false)),
    b.dach(0, 7, 22, 5.4, { walmL: 3.5, walmR: 3.5 }),
  ];
  // The tower has to follow the house because it covers the overlap from 6 to 7. The ground strip
  // comes last and runs on to x 56, in front of the feet of the ironworks as well.
  return [wohnbau, turm, s.feld(0, 56, 0, 0.6, "#827a6c")];
}

export const zeichneHoerderBurg: Zeichnung = (s, licht, zufall) =>
  reihe(giesshalle(s, licht), schlote(s), hochofen(s), winderhitzer(s), burg(s, licht, zufall));
