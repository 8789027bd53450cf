// St. Jakob in Cöthen, links das Turmpaar.
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { abgedunkelt, type Bauhuette, bauwerk, SPITZIG, ZARTE_DECKUNG } from "./bauhuette.ts";

/**
 * Builds the church as a stack of flat layers, listed from back to front so that later ones cover
 * earlier ones. One function draws both towers. The far one comes first in darkened materials with
 * the bridge, then nave, choir and stair turret, and the near tower closes the list.
 */
const STEIN = { wand: "#8f7f6a", zier: "#a8987f", dunkel: "#72644f", schiefer: "#454b54" };

/**
 * The shaft ends at 44 whatever h is; h moves only spire, knob and cross. With h = 74 the spire is
 * 27.6 tall, from 45.4 to 73, where the knob sits. h must stay well above 46.4.
 */
function zeichneKoethenerTurm(b: Bauhuette, x0: number, x1: number, h: number): Bildteil {
  const c = (x0 + x1) / 2;
  return [
    b.mauer(x0, x1, 0, 44),
    b.schatten(x1 - 0.26 * (x1 - x0), x1, 0, 44),
    b.gesims(x0 - 0.1, x1 + 0.1, [14, 26, 36], 0.35, 0.12),
    b.lanzette(c - 0.5, 6, 1, 4),
    b.masswerk(c - 1.2, 28, 2.4, 6.4),
    b.schallfenster(c - 1.6, 37.4, 3.2, 5.4, SPITZIG),
    b.gesims(x0 - 0.3, x1 + 0.3, 44, 0.4, 0.15),
    b.bruestung(x0 - 0.2, x1 + 0.2, 44.4, 1),
    [x0 + 0.4, x1 - 0.4].map((x) => [b.aufsatz(x, 44.4, 0.8, 2.6, b.stoffe.wand), b.kegel(x, 47, 1, 3.4)]),
    b.helm(x0 + 0.9, x1 - 0.9, 45.4, h - 46.4, STEIN.schiefer, ZARTE_DECKUNG),
    b.luken(c, [50, 56], 1, 1.2),
    b.knauf(c, h - 1, 0.2, 0.4),
    b.kreuz(c, h - 0.4, 0.5),
  ];
}

/**
 * Only the tower gets the darkened b. The bridge ends at 41.5, where its little gable starts.
 */
const nordturmMitBruecke = (b: Bauhuette): Bildteil => [
  zeichneKoethenerTurm(abgedunkelt(b), 10.5, 17.5, 74),
  b.s.kasten(10, 38.5, 1.6, 3, STEIN.wand),
  b.giebel(10, 11.6, 41.5, 0.9, STEIN.schiefer),
];

const halle = (b: Bauhuette): Bildteil => [
  b.schieferdach(17, 59, 20, 22, 0.4, { walmR: 7 }),
  b.gauben(21, 50, 24, 4, 1, 1.4),
  b.mauer(17, 58, 0, 20),
  b.bruestung(17, 58, 19, 1),
  b.masswerk(achsen(19.4, 6.6, 6), 3.6, 3, 13.6),
  b.pfeiler(achsen(17.6, 6.6, 7), 1.4, 0, 19.6, 2.6, 3),
  b.portal(30.2, 0, 2.6, 5.4, { tympanon: STEIN.dunkel }),
];

const chor = (b: Bauhuette): Bildteil => [
  b.mauer(58, 65, 0, 19, 0.6, STEIN.dunkel),
  b.masswerk(60.3, 4, 2.4, 11.6),
  b.schieferdach(57.6, 65, 19, 9, 0.3, { walmR: 6.6 }),
];

/**
 * Straddles the joint at 58 between nave and choir, so it has to follow both.
 */
const treppenturm = (b: Bauhuette): Bildteil => [
  b.mauer(55.8, 58.4, 0, 34),
  b.helm(55.5, 58.7, 34, 7),
  b.scharte(56.9, [6, 13, 21, 28], 0.4, 1.2),
];

const suedturm = (b: Bauhuette) => zeichneKoethenerTurm(b, 3.5, 10.5, 74);

export const zeichneStJakobKoethen = bauwerk(STEIN, nordturmMitBruecke, halle, chor, treppenturm, suedturm);
