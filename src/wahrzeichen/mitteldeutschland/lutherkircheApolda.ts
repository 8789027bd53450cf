// Die Apoldaer Lutherkirche: roter Backstein mit hellen Bändern.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { KRAEFTIG, verband } from "../bausteine/fugen.ts";
import { type Bauhuette, bauwerk, ZARTE_DECKUNG } from "./bauhuette.ts";

/**
 * Puts the church together from parts that each return drawing pieces in shared coordinates, x to
 * the right and y upwards from the ground. Nave, transept and choir come first, then the two stair
 * turrets, and the main tower with its spire last, because the walls overlap and the later part
 * hides the seam. The palette also carries the brick bond; its dicke stands after the KRAEFTIG
 * spread, so 0.08 wins over a value from there.
 */
const BACKSTEIN = {
  wand: "#b65438",
  zier: "#e2d7c3",
  dunkel: "#8f3f2a",
  schiefer: "#3d434c",
  fugen: verband({ lage: 0.5, stoss: 1, ...KRAEFTIG, dicke: 0.08 }),
};

/**
 * Joins wall and plinth band with +, so callers get one piece instead of a list. The band comes
 * second, or the wall would cover it.
 */
const sockelwand = (b: Bauhuette, x0: number, x1: number, h: number) =>
  b.mauer(x0, x1, 0, h, 0.4) + b.band(x0, x1, 0, 1);

/**
 * The wall runs on to 44, but windows and blind arches stop near 34, where the transept takes
 * over. Windows and strips share the step 5.6.
 */
const langhaus = (b: Bauhuette): Bildteil => [
  b.schieferdach(8, 46, 16, 13, 0.4),
  sockelwand(b, 8, 44, 16),
  b.band(8, 44, 6, 0.35),
  b.fries(8, 44, 15.2, 0.8),
  b.gesims(8, 44, 16, 0.4, 0.15),
  zeichneBlendbogenreihe(b.s, 8.6, 33.4, 2, 3.4, 12, { farbe: "#00000030" }),
  b.band(8, 34, [3.4, 14.2], 0.3),
  achsen(10.4, 5.6, 4).map((x) =>
    zeichneRundbogenfenster(b.s, x, 7.4, 2.4, 6.4, b.licht, BACKSTEIN.zier, { schlussstein: true }),
  ),
  achsen(8.4, 5.6, 5).map((x) => b.aufsatz(x, 0, 1, 16, BACKSTEIN.dunkel)),
];

const querhaus = (b: Bauhuette): Bildteil => [
  sockelwand(b, 34, 44, 18),
  b.giebel(34, 44, 18, 9),
  b.fugen(36, 42, 18, 22),
  b.ortgang(33.8, 44.2, 18, 9.2, 0.3),
  b.kreuz(39, 27.2, 1.4),
  b.rose(39, 11, 2.6, 10),
  b.s.bogen(38, 1, 2, 4, FARBE.tuer, b.s.fein > 0),
  b.auge(39, 21.4, 0.8),
];

const chor = (b: Bauhuette): Bildteil => [
  alsDach(b.giebel(44, 58, 18, 13, BACKSTEIN.schiefer)),
  b.giebelschatten(44, 58, 18, 13, "#00000024"),
  sockelwand(b, 44, 58, 18),
  b.fries(44, 58, 17.2, 0.8),
  [46, 50, 54].map((x) => zeichneRundbogenfenster(b.s, x, 6, 1.8, 7.4, b.licht, BACKSTEIN.zier)),
  b.schatten(54, 58, 0, 18),
];

/**
 * h is the wall height, spitze the absolute height of the tip. For 24 and 33 the helmet is 8.6
 * tall, from 24.4 to 33. Bands and windows scale with h: bands at 9.6 and 18, windows at 6, 13.2
 * and 20.4, so they don't collide.
 */
const zeichneApoldaerTreppenturm = (b: Bauhuette, x0: number, x1: number, h: number, spitze: number): Bildteil => [
  b.mauer(x0, x1, 0, h, 0.4),
  b.schatten(x1 - 0.3 * (x1 - x0), x1, 0, h, "#00000024"),
  b.band(x0, x1, [0.4 * h, 0.75 * h], 0.35),
  [0.25, 0.55, 0.85].map((t) => b.bogenfenster((x0 + x1) / 2 - 0.3, t * h, 0.6, 1.4)),
  b.gesims(x0 - 0.2, x1 + 0.2, h, 0.4, 0.15),
  zeichneTurmhelm(b.s, x0 - 0.1, x1 + 0.1, h + 0.4, spitze - h - 0.4, BACKSTEIN.schiefer, { acht: false }),
];

const treppentuerme = (b: Bauhuette): Bildteil => [
  zeichneApoldaerTreppenturm(b, 30.6, 34, 24, 33),
  zeichneApoldaerTreppenturm(b, 50, 52.6, 26, 35),
];

const turm = (b: Bauhuette): Bildteil => [
  sockelwand(b, 0, 8.4, 40),
  b.schatten(6.2, 8.4, 0, 40, "#00000020"),
  [10, 20, 30].map((y) => [b.band(0, 8.4, y, 0.4), b.fries(0, 8.4, y - 0.8, 0.8)]),
  b.s.bogen(3, 1, 2.4, 5, FARBE.tuer, b.s.fein > 0),
  b.bogenfenster(3.6, 12.4, 1.2, 4.4),
  b.schallfenster(2.2, 22, 4, 6),
  b.schallfenster(2.2, 31.6, 4, 6.4),
  b.gesims(-0.2, 8.6, 40, 0.5, 0.2),
];

/**
 * The three gables follow the spire to stand before its foot. Each is 2.6 wide at a step of 1.9,
 * so they overlap by 0.7 and fill the wall from 1 to 7.4.
 */
const turmspitze = (b: Bauhuette): Bildteil => [
  b.mauer(1, 7.4, 40.5, 46.5, 40.6),
  uhr(b.s, 4.2, 43.4, 1.3, { blatt: "#2b3446" }),
  b.helm(1.2, 7.2, 46.6, 24.4, BACKSTEIN.schiefer, ZARTE_DECKUNG),
  [1, 2.9, 4.8].map((x) => [b.giebel(x, x + 2.6, 46.5, 2.3), b.ortgang(x, x + 2.6, 46.5, 2.4, 0.2)]),
  b.knauf(4.2, 71, 0.22, 0.4),
  b.kreuz(4.2, 71.6, 0.4),
];

export const zeichneLutherkircheApolda = bauwerk(BACKSTEIN, langhaus, querhaus, chor, treppentuerme, turm, turmspitze);
