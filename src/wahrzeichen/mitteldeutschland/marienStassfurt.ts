// Die neugotische Marienkirche in Staßfurt.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { verband } from "../bausteine/fugen.ts";
import { type Bauhuette, bauwerk } from "./bauhuette.ts";

/**
 * Assembles the brick church from layers: clerestory first, then the lower aisle before it, the
 * transept, the ridge turret, the choir, and the tower with its spire at the end. Nave and
 * transept share a grid of six bays between 9 and 47, four for the nave windows and two for the
 * transept. Two small helpers supply the walls with plinth and the rows of pointed blind arches
 * that several parts use.
 */
const BACKSTEIN = {
  wand: "#9b4f39",
  zier: "#b9715a",
  dunkel: "#6f3727",
  schiefer: "#4b5159",
  fugen: verband({ lage: 0.6, stoss: 1.3, farbe: "#00000026", dicke: 0.05 }),
};
const DACH = "#5a4a44";
const DECKUNG = "#00000040";
/**
 * One sixth of the length from 9 to 47, about 6.33.
 */
const JOCH = 38 / 6;
/**
 * Middles of the four nave bays, about 12.17, 18.5, 24.83 and 31.17. Clerestory and aisle both use
 * them, which keeps the windows above one another.
 */
const JOCHMITTEN = achsen(9 + JOCH / 2, JOCH, 4);
/**
 * Left edge of the transept, about 34.33. It ends at 47, two bays further, so QUERHAUS + JOCH is
 * its middle, about 40.67.
 */
const QUERHAUS = 9 + 4 * JOCH;

/**
 * The band must follow the wall to stay visible. sockel is the plinth height, which the tower
 * raises to 1.2.
 */
const sockelwand = (b: Bauhuette, x0: number, x1: number, h: number, sockel = 1) =>
  b.mauer(x0, x1, 0, h, 0.5) + b.band(x0, x1, 0, sockel, BACKSTEIN.dunkel);

const blenden = ({ s }: Bauhuette, x0: number, x1: number, y: number, h: number, zahl: number, farbe = "#00000030") =>
  zeichneBlendbogenreihe(s, x0, x1, y, h, zahl, { farbe, spitz: true });

/**
 * Each round window is a trim disc with a smaller glass disc on it, leaving a ring of 0.3. The two
 * bars are 1.9 long, exactly the glass diameter, and are centred on 10.8.
 */
const obergaden = (b: Bauhuette): Bildteil => [
  b.schieferdach(9, 47, 14.5, 9, 0.3, { deckFarbe: DECKUNG }, DACH),
  b.mauer(9, 47, 7, 14.5),
  b.gesims(9, 47, 14, 0.5, 0.15, BACKSTEIN.dunkel),
  blenden(b, 9.3, 46.7, 12.9, 1, 26),
  JOCHMITTEN.map((x) => [
    b.s.kreis(x, 10.8, 1.25, BACKSTEIN.zier),
    b.s.kreis(x, 10.8, 0.95, b.licht),
    b.s.kasten(x - 0.06, 9.85, 0.12, 1.9, BACKSTEIN.zier, false),
    b.s.kasten(x - 0.95, 10.74, 1.9, 0.12, BACKSTEIN.zier, false),
  ]),
];

/**
 * The lean-to roof from 7 to 9.4 covers the foot of the clerestory wall, so this part has to come
 * after it.
 */
const seitenschiff = (b: Bauhuette): Bildteil => [
  alsDach(b.s.feld(9, 47, 7, 9.4, DACH)),
  b.schatten(9, 47, 9.1, 9.4, "#0000002a"),
  sockelwand(b, 9, 47, 7),
  b.gesims(9, 47, 6.6, 0.4, 0.15, BACKSTEIN.dunkel),
  JOCHMITTEN.map((x) => b.masswerk(x - 1, 1.8, 2, 4.2)),
  b.pfeiler(achsen(9 + JOCH, JOCH, 5), 1, 0, 9.6, 2, 2, BACKSTEIN.wand),
];

const querhaus = (b: Bauhuette): Bildteil => [
  sockelwand(b, QUERHAUS, 47, 15.5),
  b.schatten(44.6, 47, 0, 15.5, "#0000001a"),
  zeichneGiebeldreieck(b.s, QUERHAUS, 47, 15.5, 7.6, BACKSTEIN.wand, BACKSTEIN.schiefer, { ueber: 0.15, band: 0.4 }),
  blenden(b, QUERHAUS + 1.2, 45.8, 16.3, 4, 5),
  b.masswerk(QUERHAUS + JOCH - 2.4, 3, 4.8, 9.6, 3),
  b.portal(QUERHAUS + JOCH, 0, 2.2, 2.6, { stufen: 2 }),
  b.pfeiler([QUERHAUS, 47], 1, 0, 15.1, 2.6, 3, BACKSTEIN.wand),
];

/**
 * The base at 22.3 sits below the nave ridge at 23.5, so the turret seems to grow out of the roof.
 * From there the pieces stack without gaps: 25.3, 31.3, 31.5.
 */
function dachreiter(b: Bauhuette): Bildteil {
  const c = QUERHAUS - 2;
  return [
    b.aufsatz(c, 22.3, 1.8, 3),
    b.aufsatz(c, 22.9, 1, 1.8, FARBE.loch),
    b.helm(c - 1, c + 1, 25.3, 6),
    b.knauf(c, 31.3, 0.18, 0.2),
    b.kreuz(c, 31.5, 1, FARBE.gold),
  ];
}

const chor = (b: Bauhuette): Bildteil => [
  b.schieferdach(47, 55, 12, 7, 0.3, { walmR: 5, deckFarbe: DECKUNG }, DACH),
  sockelwand(b, 47, 55, 12),
  b.schatten(52.4, 55, 0, 12),
  b.masswerk(48.4, 3, 2.2, 6.8),
  b.masswerk(51.6, 3, 2, 6.8),
  b.pfeiler(54.5, 1, 0, 11, 2, 2, BACKSTEIN.wand),
  b.gesims(47, 55, 11.5, 0.5, 0.15, BACKSTEIN.dunkel),
];

const turm = (b: Bauhuette): Bildteil => [
  sockelwand(b, 0, 9, 33, 1.2),
  b.schatten(6.8, 9, 1.2, 33),
  b.gesims(-0.1, 9.1, [13, 22.5], 0.45, 0.15, BACKSTEIN.dunkel),
  b.portal(4.5, 0, 2.6, 4.6, { stufen: 3 }),
  b.masswerk(3.4, 6.2, 2.2, 5.6),
  [2.8, 5].map((x) => [b.s.spitz(x, 15, 1.2, 5.4, b.licht), b.band(x - 0.15, x + 1.35, 14.85, 0.3)]),
  [2.5, 4.9].map((x) => b.schallfenster(x, 24, 1.6, 6, { bahnen: 1, spitzig: true })),
  b.band(0, 9, 31, 1.6),
  blenden(b, 0.2, 8.8, 31.1, 1.4, 7, "#00000040"),
  b.gesims(-0.2, 9.2, 32.5, 0.5, 0.2, BACKSTEIN.dunkel),
];

/**
 * The gable comes after the spire and hides its foot. At height 35 the gable is still about 6.2
 * wide, just more than the spire's 6, so no lower corner shows. The spire ends at 60.6, where the
 * knob starts.
 */
const turmspitze = (b: Bauhuette): Bildteil => [
  b.helm(1.5, 7.5, 35, 25.6),
  zeichneGiebeldreieck(b.s, 0, 9, 33, 6.4, BACKSTEIN.wand, BACKSTEIN.schiefer, { ueber: 0.12, band: 0.3 }),
  b.giebelschatten(0, 9, 33, 6.4, "#0000001a"),
  b.rose(4.5, 35.4, 1.1, 6),
  [0.4, 8.6].map((x) => [
    b.aufsatz(x, 33, 0.7, 1.6, BACKSTEIN.wand),
    zeichneTurmhelm(b.s, x - 0.45, x + 0.45, 34.6, 2.6, BACKSTEIN.schiefer, { art: null }),
  ]),
  b.knauf(4.5, 60.6, 0.22, 0.25),
  b.kreuz(4.5, 60.85, 1.2, FARBE.gold),
];

export const zeichneMarienkircheStassfurt = bauwerk(
  BACKSTEIN,
  obergaden,
  seitenschiff,
  querhaus,
  dachreiter,
  chor,
  turm,
  turmspitze,
);
