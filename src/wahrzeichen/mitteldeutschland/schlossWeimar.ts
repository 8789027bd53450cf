// Das Weimarer Schloss: links das alte Torhaus und der Schlossturm, rechts der klassizistische Flügel.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import { gespiegelt, senkrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { type Bauhuette, bauwerk, istNah, OHNE_BANK } from "./bauhuette.ts";

/**
 * The same palette goes to bauwerk below and is also read directly by the parts, so changing a
 * colour here recolours both routes together.
 */
const PUTZ = { wand: "#e3ddcf", zier: "#c7bda5", dunkel: "#958a74", ziegel: "#a3523f", schiefer: "#3f454c" };
const TORHAUS = "#ddcf9f";
/**
 * Shared centre line of the tower and everything stacked on it: the shaft runs from 24 to 32.4,
 * and (24 + 32.4) / 2 = 28.2. Openings that take a left edge are offset by half their width, so
 * the window at 27.5 with width 1.4 is centred on 28.2 as well. Move the shaft and those literal
 * edges have to move too.
 */
const ACHSE = 28.2;

/**
 * The gable is given as a left half ending at x = 12.1 and mirrored there, so its foot at 9
 * reappears at 15.2. Gate, round-topped pane and disc are all centred on that same 12.1.
 */
const torhaus = (b: Bauhuette): Bildteil => [
  b.schieferdach(0, 24, 12, 8, 0.3, { walmL: 3 }),
  b.gauben(2, 22, 13.6, 4, 1, 1.3, PUTZ.schiefer, TORHAUS),
  b.s.feld(0, 24, 0, 12, TORHAUS),
  b.band(0, 24, 0, 0.8),
  b.gesims(0, 24, 11.6, 0.4, 0.15),
  b.geschosslinien(0, 24, 0.8, 11.6, 3.6, 40),
  b.fenster([1.8, 5, 8.2, 14.6, 17.8, 21], [1.8, 6.4], 1.2, 2),
  b.bogenloch(10.8, 0, 2.6, 4.2),
  b.s.eck(gespiegelt(ecken([9, 12], [9, 15.6], [10, 16.4], [12.1, 19.4]), 12.1), TORHAUS),
  b.scheibe(11.5, 13, 1.2, 1.8),
  b.s.kreis(12.1, 17.2, 0.4, PUTZ.zier),
  b.aufsatz(4.2, 18.5, 1.6, 3),
  b.helm(3.1, 5.3, 21.5, 4),
];

/**
 * The heights chain upwards: the shaft ends at 26, the cornice adds 0.6 and the parapet 1.1, which
 * gives the 27.7 on which barockaufsatz starts.
 */
const schlossturm = (b: Bauhuette): Bildteil => [
  b.s.feld(24, 32.4, 0, 26, "#c7b796"),
  zeichneGrobeFugen(b.s, 24, 32.4, 0.4, 26, { stoss: 1.2, farbe: "#0000003a" }),
  b.schatten(29.6, 32.4, 0, 26, "#00000022"),
  b.schatten(24, 25, 0, 26, "#ffffff14"),
  b.scharte(ACHSE - 0.3, [7, 15, 21], 0.6, 1.4),
  b.gesims(23.7, 32.7, 26, 0.6, 0.25),
  b.bruestung(23.7, 32.7, 26.6, 1.1),
];

/**
 * Each tier starts where the one below ends, for example 27.7 + 9 = 36.7 for the cornice and 36.7
 * + 0.4 = 37.1 for the next storey. Changing one height means shifting every later y value.
 */
const barockaufsatz = (b: Bauhuette): Bildteil => [
  b.aufsatz(ACHSE, 27.7, 6.8, 9),
  b.schatten(29.8, 31.6, 27.7, 36.7, "#00000022"),
  b.bogenfenster(27.5, 29, 1.4, 3.4),
  b.s.fein > 0 && b.s.striche(senkrechte([25.6, 30.8], 27.7, 36.7), "#5c636b", 0.15),
  uhr(b.s, ACHSE, 34.4, 1.3, { blatt: "#1f2833" }),
  b.gesims(24.6, 31.8, 36.7, 0.4, 0.2),
  b.aufsatz(ACHSE, 37.1, 5.2, 5),
  b.bogenfenster(27.6, 38, 1.2, 2.8),
  b.haube(ACHSE, 42.1, 5.8, 3.6, 1.04, 0.3),
  b.aufsatz(ACHSE, 45.4, 1.8, 2.6),
  b.durchblick(ACHSE, 45.8, 0.8, 1.8),
  b.haube(ACHSE, 48, 2.2, 2.4, 1.06, 0.2),
  b.nadel(ACHSE, 50.3, 0.3, 2.3),
  b.knauf(ACHSE, 51, 0.22, 0.4),
];

/**
 * Wall and roof run unbroken behind the projecting centre; only windows and dormers leave room for
 * it.
 */
function fluegel(b: Bauhuette): Bildteil {
  // The coarse step is exactly twice the fine one, so distant windows sit on positions that also
  // exist close up. The filter clears the centre: 43.3 stays, 46.4 to 55.7 drop out, 58.8 stays.
  const xs = schritte(34, 107.9, istNah(b.s) ? 3.1 : 6.2).filter((x) => x < 45 || x > 57);
  return [
    b.ziegeldach(32.4, 110, 17, 8, 0.4, { walmR: 4 }),
    b.gauben(34, 46, 19, istNah(b.s) ? 2 : 1, 1, 1.3, PUTZ.ziegel),
    b.gauben(58, 106, 19, istNah(b.s) ? 8 : 4, 1, 1.3, PUTZ.ziegel),
    b.s.feld(32.4, 110, 0, 17, PUTZ.wand),
    b.band(32.4, 110, 0, 1.2),
    b.gesims(32.4, 110, 6, 0.4, 0.15),
    b.gesims(32.2, 110.2, 16.4, 0.6, 0.25),
    b.geschosslinien(32.4, 110, 1.2, 6, 0.6, 1.6, "#00000020"),
    b.fenster(xs, 2.2, 1.3, 2.4, OHNE_BANK),
    b.fenster(xs, 7.2, 1.3, 2.8),
    b.fenster(xs, 12, 1.3, 2.4),
    b.schatten(94, 110, 0, 17, "#00000010"),
  ];
}

/**
 * Everything here is symmetrical about x = 52, the middle of 47 to 57. The columns reach 6, their
 * capitals 6.4, and the band lies directly on top at 6.4.
 */
const risalit = (b: Bauhuette): Bildteil => [
  b.s.feld(47, 57, 0, 17.4, PUTZ.wand),
  b.giebel(46.6, 57.4, 17.4, 3.2),
  b.ortgang(46.4, 57.6, 17.4, 3.4, 0.3),
  [48, 50.6, 53.4, 56].map((x) => [b.aufsatz(x, 0, 0.7, 6, PUTZ.zier), b.aufsatz(x, 6, 1.1, 0.4, PUTZ.zier)]),
  b.band(47.7, 56.3, 6.4, 0.8),
  b.bogenloch(51.1, 0, 1.8, 4.6),
  b.fenster([48.6, 51.35, 54.1], 8, 1.3, 3),
  b.fenster([48.6, 51.35, 54.1], 12.4, 1.3, 2.4),
];

/**
 * The risalit comes after the wing because its wall covers the stretch from 47 to 57 that the wing
 * also fills.
 */
export const zeichneSchlossWeimar = bauwerk(PUTZ, torhaus, schlossturm, barockaufsatz, fluegel, risalit);
