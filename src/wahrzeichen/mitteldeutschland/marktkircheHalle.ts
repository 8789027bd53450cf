// Die Marktkirche in Halle: links die Blauen Türme, rechts die Hausmannstürme mit ihrer Brücke.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { trapez, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { type Bauhuette, bauwerk, ZARTE_DECKUNG } from "./bauhuette.ts";

/**
 * Draws the church in three steps: the hall with the pair of pointed towers behind its wall, the
 * east front between the two domed towers, and the bridge that joins these at the top. Each pair
 * of towers shares one function, with an option for the small differences. The bridge comes last
 * because its ends rest on measures of the domed towers: it starts at their inner edges, 44 and
 * 50.5, and at 42.9, the top of their parapets.
 */
const STEIN = { wand: "#d6ccb2", zier: "#e4dbc4", dunkel: "#b9ad91", schiefer: "#3e4553" };
const KUPFER = "#6f9e86";
const BRUECKE = "#5d5f62";

/**
 * Above 36 the tower is 1 narrower on each side, which is why the shadow there uses x1 - x0 - 2:
 * for 3 to 12 it covers 8.9 to 11. The joints follow the plain field they are drawn on. The spire
 * ends at 81.1, just under the gold ball.
 */
function zeichneBlauerTurm(b: Bauhuette, x0: number, x1: number, { hinten = false } = {}): Bildteil {
  const c = (x0 + x1) / 2;
  return [
    b.mauer(x0, x1, 0, 36, 0.6, hinten ? STEIN.dunkel : STEIN.wand),
    b.gesims(x0 - 0.1, x1 + 0.1, [14, 25], 0.4, 0.15),
    b.lanzette(c - 0.7, 27.5, 1.4, 5.5),
    b.lanzette(c - 0.45, 17, 0.9, 4.5),
    b.s.feld(x0 + 1, x1 - 1, 36, 46, hinten ? "#86594a" : "#9b6a55"),
    zeichneGrobeFugen(b.s, x0 + 1, x1 - 1, 36.3, 46, { farbe: "#00000040" }),
    b.gesims(x0 - 0.2, x1 + 0.2, 36, 0.5, 0.2),
    b.lanzette(c - 0.65, 38.5, 1.3, 5, FARBE.loch),
    b.schatten(x1 - 1 - 0.3 * (x1 - x0 - 2), x1 - 1, 36, 46, "#00000022"),
    b.gesims(x0 + 0.6, x1 - 0.6, 46, 0.5, 0.2),
    [x0 + 1.2, x1 - 1.2].map((x) => b.kegel(x, 46.5, 1.4, 4.5)),
    b.helm(x0 + 1.4, x1 - 1.4, 46.5, 34.6, STEIN.schiefer, ZARTE_DECKUNG),
    b.s.fein > 0 && b.luken(c, [52, 60], 1.2, 1.4),
    b.s.kreis(c, 81.4, 0.35, FARBE.gold),
    b.kreuz(c, 81.8, 1.2),
  ];
}

function zeichneHausmannsturm(b: Bauhuette, x0: number, x1: number, { rechts = false } = {}): Bildteil {
  const [c, w] = [(x0 + x1) / 2, x1 - x0];
  // The shadow lies on the outer side of each tower. At a width of 8 it is 2.4 wide: 36 to 38.4 on
  // the left tower, 56.1 to 58.5 on the right one.
  const schattenAb = rechts ? x1 - 0.3 * w : x0;
  return [
    b.mauer(x0, x1, 0, 41),
    b.gesims(x0 - 0.1, x1 + 0.1, [12, 24, 33], 0.4, 0.15),
    b.lanzette(c - 0.5, 26.5, 1, 4.4),
    b.lanzette(c - 0.4, 15, 0.8, 4),
    b.scheibe(c - 0.55, 35.4, 1.1, 1.6),
    zeichneBlendbogenreihe(b.s, x0 + 0.5, x1 - 0.5, 18, 4.5, 2, { farbe: "#00000026", spitz: true }),
    b.schatten(schattenAb, schattenAb + 0.3 * w, 0, 41, "#0000001a"),
    b.gesims(x0 - 0.3, x1 + 0.3, 41, 0.6, 0.25),
    b.bruestung(x0 - 0.3, x1 + 0.3, 41.6, 1.3),
    b.mauer(x0 + 1, x1 - 1, 42.9, 50, 43),
    b.scheibe(c - 0.5, 45, 1, 1.8),
    b.scharte([x0 + 1.6, x1 - 2.2], 45.3, 0.6, 1.4),
    b.gesims(x0 + 0.7, x1 - 0.7, 50, 0.4, 0.2),
    b.haube(c, 50.4, w - 2.4, 5.2, 1, 0.32, KUPFER),
    b.aufsatz(c, 55, 1.8, 2.6, STEIN.wand),
    b.scharte(c - 0.45, 55.4, 0.9, 1.8),
    b.haube(c, 57.6, 2.4, 2.6, 1.05, 0.2, KUPFER),
    b.knauf(c, 60.1, 0.25, 1.2),
  ];
}

/**
 * The towers stand between roof and wall: they cover the roof, while the wall hides their shafts
 * up to 22. The rear one must precede the front one. Below each window the arch and the door share
 * its middle, x + 1.6.
 */
const halle = (b: Bauhuette): Bildteil => [
  b.schieferdach(0, 40, 22, 15, 0.4, {}, "#4a505a"),
  zeichneBlauerTurm(b, 13, 22, { hinten: true }),
  zeichneBlauerTurm(b, 3, 12),
  b.mauer(0, 36, 0, 22),
  b.bruestung(0, 36, 20.7, 1.3),
  b.gesims(0, 36, 8.4, 0.4, 0.15),
  achsen(2.5, 6.2, 5).map((x) => [
    b.masswerk(x, 10.2, 3.2, 9),
    b.s.bogen(x + 0.4, 1.6, 2.4, 5.2, "#00000030"),
    b.s.kasten(x + 0.9, 0, 1.4, 3.8, FARBE.tuer),
  ]),
  b.pfeiler(achsen(0.6, 6.2, 6), 1.2, 0, 20.7, 2.2, 3),
];

/**
 * The middle part fills the 6.5 between the towers, with 47.25 as its axis. The little dormer
 * comes after the large gable and stands on its foot.
 */
const ostfront = (b: Bauhuette): Bildteil => [
  b.mauer(44, 50.5, 0, 31),
  b.giebel(44, 50.5, 31, 10, STEIN.schiefer),
  b.giebelschatten(44, 50.5, 31, 10, "#00000024"),
  b.aufsatz(47.25, 31, 3.2, 3.2, STEIN.wand),
  b.giebel(45.25, 49.25, 34.2, 2.4, STEIN.schiefer),
  b.scheibe(46.65, 31.6, 1.2, 1.8),
  b.masswerk([44.9, 47.4], 16, 2.2, 10),
  b.portal(47.25, 0, 2.6, 6, { tympanon: STEIN.dunkel }),
  b.gesims(44, 50.5, 14, 0.4, 0.15),
  b.schatten(47.85, 50.5, 0, 31, "#00000014"),
  zeichneHausmannsturm(b, 36, 44),
  zeichneHausmannsturm(b, 50.5, 58.5, { rechts: true }),
];

/**
 * scheibe is taken out of the Bauhuette and called on its own, so it must work without a this.
 * Posts, arch and window are left out when fein is 0. The control point at 41.2 pulls the curve
 * only half as far down, to 42.05 in the middle.
 */
const bruecke = ({ s, scheibe }: Bauhuette): Bildteil => [
  s.feld(44, 50.5, 42.9, 45.4, BRUECKE),
  alsDach(s.eck(trapez(47.25, 6.9, 5.3, 45.4, 46.1), STEIN.schiefer)),
  s.fein > 0 && [
    achsen(44.7, 1.1, 5).map((x) => s.kasten(x, 43.6, 0.12, 1.6, "#3f4245", false)),
    s.linie(weg`M${[44, 42.9]} Q${[47.25, 41.2]} ${[50.5, 42.9]}`, BRUECKE, 0.25),
    scheibe(46.75, 43.7, 1, 1.1),
  ],
];

export const zeichneMarktkircheHalle = bauwerk(STEIN, halle, ostfront, bruecke);
