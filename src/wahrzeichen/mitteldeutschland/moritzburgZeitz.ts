// Die Zeitzer Moritzburg hinter der alten Festungsmauer.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { type Bauhuette, bauwerk, OHNE_BANK } from "./bauhuette.ts";

/**
 * The same object goes to bauwerk at the bottom and is read directly wherever b.s draws a plain
 * shape, so a colour changed here reaches both paths.
 */
const PUTZ = { wand: "#e2c56b", zier: "#f0e3bf", ziegel: "#ad5a3e", schiefer: "#465058" };
const KUPFER = "#5f9f86";
const MAUER = "#b4a990";
/**
 * Sills for the castle and the clock tower alike, which keeps their windows level. The spacing of
 * 4.4 equals the step given to geschosslinien in schloss.
 */
const GESCHOSSE = [7.6, 12, 16.4];

/**
 * The windows come in two runs, 11.4 to 17.8 and 30.6 to 81.8, leaving out x 22 to 30, where
 * uhrturm stands. Walls start at y 6 because festungsmauer reaches 7 and hides the feet.
 */
const schloss = (b: Bauhuette): Bildteil => [
  b.ziegeldach(10, 86, 21, 10, 0.4, { walmL: 5, walmR: 5 }),
  b.gauben(14, 82, 23, 12, 1.1, 1.5, PUTZ.ziegel, PUTZ.zier),
  b.s.feld(10, 86, 6, 21, PUTZ.wand),
  b.band(10, 86, 6, 0.8),
  b.gesims(10, 86, 20.6, 0.5, 0.2),
  b.fenster([...achsen(11.4, 3.2, 3), ...achsen(30.6, 3.2, 17)], GESCHOSSE, 1.3, 2.4, OHNE_BANK),
  b.geschosslinien(10, 86, 6.8, 20.6, 4.4, 80),
  b.schatten(70, 86, 6, 21, "#00000010"),
];

/**
 * Each storey starts where the one below ends or slightly lower: the first haube runs from 28.5 to
 * 33.9, and the aufsatz starts at 33.6 so that no gap shows.
 */
const uhrturm = (b: Bauhuette): Bildteil => [
  b.s.feld(22, 30, 6, 28, PUTZ.wand),
  b.schatten(28.2, 30, 6, 28, "#00000014"),
  [22, 29.3].map((x) => b.s.feld(x, x + 0.7, 6, 28, PUTZ.zier)),
  b.fenster(25.35, [...GESCHOSSE, 21], 1.3, 2.4, OHNE_BANK),
  b.gesims(21.7, 30.3, 28, 0.5, 0.2),
  b.haube(26, 28.5, 8.6, 5.4, 1, 0.34),
  uhr(b.s, 26, 30.6, 1.2, { blatt: "#e9e1c8", zeiger: "#2a2a2a" }),
  b.aufsatz(26, 33.6, 2.4, 3, KUPFER),
  b.durchblick(26, 34, 1, 2),
  b.haube(26, 36.6, 3, 2.6, 1.04, 0.2, KUPFER),
  b.knauf(26, 39.2, 0.2, 0.8),
];

/**
 * Shade, slit and roof follow from the width. For 52, 59, 9 the shade starts at 56.62, the slit is
 * centred on 55.5 and the roof is 5.25 high.
 */
const rondell = (b: Bauhuette, x0: number, x1: number, h: number): Bildteil => [
  b.s.feld(x0, x1, 0, h, PUTZ.wand),
  b.schatten(x1 - 0.34 * (x1 - x0), x1, 0, h, "#00000018"),
  b.scharte((x0 + x1) / 2 - 0.4, 0.45 * h, 0.8, 1.2),
  zeichneTurmhelm(b.s, x0 - 0.3, x1 + 0.3, h, 0.75 * (x1 - x0), PUTZ.ziegel, { acht: false, art: "biber" }),
];

const festungsmauer = (b: Bauhuette, zufall: Zufall): Bildteil => [
  b.bruchstein(2, 98, 0, 7, 0.2, zufall, MAUER),
  b.band(2, 98, 7, 0.5, "#c9bfa6"),
  rondell(b, 52, 59, 9),
  rondell(b, 84, 90, 8),
  rondell(b, 93, 98.5, 7.5),
  b.bruchstein(2, 8, 0, 9, 0.2, zufall, MAUER),
  alsDach(b.giebel(1.6, 8.4, 9, 2.6, PUTZ.ziegel)),
];

export const zeichneSchlossMoritzburgZeitz = bauwerk(PUTZ, schloss, uhrturm, festungsmauer);
