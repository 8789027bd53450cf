// Der Magdeburger Dom von Süden, links der Südturm.
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneSpitzhelm } from "../../zeichnen/elemente/helme.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { abgedunkelt, type Bauhuette, bauwerk, SPITZIG } from "./bauhuette.ts";

/**
 * Draws the cathedral in layers from the far side to the near one. The high nave layer holds the
 * roofs, the rear tower and the upper walls; nave, choir, tower stump and transept then set their
 * lower storeys and windows against it. The small chapel stands before the transept, and the near
 * tower comes last. Both west towers share one function, and neighbouring parts meet at fixed x
 * values such as 13, 66, 82 and 88, so moving one edge means moving its neighbour too.
 */
const STEIN = { wand: "#8b8373", zier: "#a39a87", dunkel: "#6c655a", schiefer: "#4d535b" };
/**
 * Five bays of 10.6 fill the nave exactly, from 13 to 66.
 */
const JOCH = 10.6;

function zeichneMagdeburgerDomturm(
  bau: Bauhuette,
  x0: number,
  x1: number,
  spitze: number,
  { hinten = false } = {},
): Bildteil {
  // Wall and trim colours are read from the chosen b, not from STEIN, so that the rear tower takes
  // them from its darkened materials.
  const b = hinten ? abgedunkelt(bau) : bau;
  const { wand, zier } = b.stoffe;
  const [c, w, links, rechts] = [(x0 + x1) / 2, x1 - x0, x0 + 1.5, x1 - 1.5];
  const kanten = [x0 + 0.6, x1 - 0.6];
  // For the rear tower, the clock and the paired lancets become false entries in the list. The
  // shadow comes after the corner strips so that it also darkens the right one.
  const schaft = [
    b.mauer(x0, x1, 0, 61),
    b.gesims(x0 - 0.15, x1 + 0.15, [16, 27, 38, 49], 0.45, 0.2),
    zeichneBlendbogenreihe(b.s, x0 + 0.6, x1 - 0.6, 18, 6.5, 3, { farbe: "#00000030", spitz: true }),
    b.lanzette(c - 0.45, 7, 0.9, 4),
    !hinten && b.lanzette([c - 2.8, c + 2], 29, 0.8, 6),
    b.masswerk(c - 2.3, 39.4, 4.6, 8),
    b.schallfenster(c - 2.8, 50.6, 5.6, 9, SPITZIG),
    !hinten && uhr(b.s, c, 33.6, 1.5, { blatt: "#2c3546" }),
    kanten.map((x) => [b.s.kasten(x - 0.6, 0, 1.2, 60, zier, false), b.fugen(x - 0.6, x + 0.6, 0.6, 60)]),
    b.schatten(x1 - 0.28 * w, x1, 0, 61),
    b.gesims(x0 - 0.3, x1 + 0.3, 61, 0.7, 0.25),
    b.bruestung(x0 - 0.2, x1 + 0.2, 61.7, 1.2),
  ];
  // The octagon is inset by 1.5 on each side, hence w - 3 for its width: a tower 13 wide leaves
  // 10, and the shadow takes the right 3.
  const achteck = [
    b.mauer(links, rechts, 61.7, 82, 62),
    b.schatten(rechts - 0.3 * (w - 3), rechts, 61.7, 82, "#00000026"),
    b.masswerk(c - 1.6, 65, 3.2, 12),
    b.lanzette([links + 0.5, rechts - 1.1], 67, 0.6, 7, FARBE.loch),
    kanten.map((x) => [
      b.aufsatz(x, 62.9, 1.1, 5.5, zier),
      b.kegel(x, 68.4, 1.4, 4.2, zier),
      b.krabben(x, 68.4, 0.7, 4.2, 0.7),
    ]),
    b.gesims(links - 0.2, rechts + 0.2, 82, 0.5, 0.15),
    b.bruestung(links - 0.1, rechts + 0.1, 82.5, 1.1),
  ];
  // Only this part depends on spitze, which must be above 85. For 99.25 the stone spire is 14.25
  // tall and ends at 97.85; the ball is centred at 98.15 and the cross starts at 98.65.
  const steinhelm = [
    b.helm(x0 + 1.9, x1 - 1.9, 83.6, spitze - 85, wand, "#0000002a"),
    b.krabben(c, 83.6, w / 2 - 1.9, spitze - 85, 1.2),
    b.s.kreis(c, spitze - 1.1, 0.55, zier),
    b.kreuz(c, spitze - 0.6, 0.6),
  ];
  return [schaft, achteck, steinhelm];
}

/**
 * The two roofs overlap between 88 and 90 to leave no gap. The rear tower follows them, so they
 * don't cover it. The upper walls leave out 66 to 88, which transept and tower stump fill.
 */
const hochschiff = (b: Bauhuette): Bildteil => [
  b.schieferdach(12, 90, 33.5, 13, 0.4),
  b.schieferdach(88, 118, 33.5, 13, 0.4, { walmR: 9 }),
  zeichneMagdeburgerDomturm(b, 14.5, 26.5, 100.98, { hinten: true }),
  b.mauer(12.8, 14.8, 40, 61, 40, STEIN.dunkel),
  [
    [13, 66],
    [88, 114],
  ].map(([x0, x1]) => [b.mauer(x0, x1, 15, 33.5), b.bruestung(x0, x1, 32.3, 1.2)]),
];

/**
 * The upper window from 22 to 31.6 has no wall of its own here; it lies on the one from
 * hochschiff, which must therefore come earlier. The gable is 1.6 narrower than the bay, 9 of
 * 10.6, leaving room for the buttresses.
 */
function zeichneLanghausjoch(b: Bauhuette, x0: number, x1: number): Bildteil {
  const c = (x0 + x1) / 2;
  return [
    b.masswerk(c - 1.7, 3.2, 3.4, 9.4),
    zeichneSpitzhelm(b.s, c, 15, x1 - x0 - 1.6, 5.4, STEIN.wand),
    b.s.fein > 0 && b.s.kreis(c, 17, 0.8, STEIN.dunkel, false),
    b.masswerk(c - 2, 22, 4, 9.6),
  ];
}

/**
 * Six buttresses frame five bays, one on each boundary. The portal at 28.9 is the middle of the
 * second bay, 23.6 to 34.2, and has to follow that bay's window.
 */
const langhaus = (b: Bauhuette): Bildteil => [
  b.mauer(13, 66, 0, 15),
  b.gesims(13, 66, 1.2, 0.4, 0.15),
  achsen(13, JOCH, 5).map((x) => zeichneLanghausjoch(b, x, x + JOCH)),
  b.pfeiler(achsen(13, JOCH, 6), 1.8, 0, 17.5, 3.4, 3),
  b.pfeiler(achsen(13, JOCH, 6), 1.2, 19, 32.5, 2.6, 2),
  b.portal(28.9, 0, 3.4, 6.4, { stufen: 4, tympanon: STEIN.dunkel, figuren: 2, figurFarbe: "#b9b09c" }),
];

const chor = (b: Bauhuette): Bildteil => [
  b.mauer(88, 118, 0, 14),
  b.gesims(88, 118, 14, 0.5, 0.2),
  b.schieferdach(88, 118, 14, 2.2, 0.2, { walmR: 2 }),
  achsen(90.4, 5.8, 5).map((x) => [b.bogenfenster(x, 4, 1.8, 6.2), b.aufsatz(x - 0.45, 0, 0.7, 13, STEIN.zier)]),
  b.masswerk(achsen(91, 6.4, 4), 18.4, 3.4, 11.4),
  b.mauer(114, 118, 14.5, 33.5, 14.5, STEIN.dunkel),
  b.schatten(110, 118, 0, 14),
];

const turmstumpf = (b: Bauhuette): Bildteil => [
  b.mauer(82, 88, 0, 37.5),
  b.gesims(81.9, 88.1, [14, 25], 0.4, 0.15),
  b.lanzette(84.65, 6, 0.7, 3.5),
  [17, 28].map((y) => b.lanzette(84.6, y, 0.8, 5)),
  b.schatten(86.4, 88, 0, 37.5),
  b.gesims(81.8, 88.2, 37.5, 0.5, 0.2),
  b.bruestung(81.9, 88.1, 38, 1.3),
];

/**
 * Pairs of middle x and height. The first blind arch spans 68.9 to 69.9 and rises from 37 to 40.4.
 */
const GIEBELBLENDEN = [
  [69.4, 3.4],
  [71.5, 7.6],
  [73.5, 10.4],
  [75.5, 7.6],
  [77.6, 3.4],
];

/**
 * Cornice and parapet come after the gable and cover its foot. The corner piers are stacked by
 * hand: the pier ends at 38.4, the block at 42.8, the cone at 48.4, so a changed height shifts
 * everything above it.
 */
const querhaus = (b: Bauhuette): Bildteil => [
  b.mauer(66, 82, 0, 36),
  b.giebel(66.6, 81.4, 36, 13.4),
  b.fugen(69, 79, 36, 43),
  b.giebelschatten(66.6, 81.4, 36, 13.4, "#00000020"),
  b.s.fein > 0 && GIEBELBLENDEN.map(([x, h]) => b.s.spitz(x - 0.5, 37, 1, h, STEIN.dunkel)),
  b.krabben(74, 36, 7.4, 13.4, 1.4),
  b.s.kreis(74, 49.8, 0.5, STEIN.zier),
  b.kreuz(74, 50.2, 1.2),
  b.gesims(65.8, 82.2, 36, 0.6, 0.25),
  b.bruestung(66, 82, 36.6, 1.2),
  b.gesims(65.9, 82.1, [14, 32], 0.5, 0.2),
  b.masswerk(69.8, 15.2, 8.4, 15.4),
  b.s.fein > 0 && b.rose(74, 28.2, 1.7, 8),
  [66.9, 81.1].map((x) => [
    b.s.kasten(x - 0.9, 0, 1.8, 38.4, STEIN.zier, false),
    b.fugen(x - 0.9, x + 0.9, 0.6, 38.4),
    b.aufsatz(x, 38.4, 1.6, 4.4, STEIN.wand),
    b.kegel(x, 42.8, 2, 5.6, STEIN.wand),
    b.krabben(x, 42.8, 1, 5.6, 0.8),
    b.s.kreis(x, 48.6, 0.35, STEIN.zier),
  ]),
  b.schatten(78, 82, 0, 36, "#00000016"),
];

const tonsurkapelle = (b: Bauhuette): Bildteil => [
  b.mauer(65.4, 73, 0, 11.5),
  b.bruestung(65.2, 73.2, 11.5, 1.2),
  b.masswerk([67.2, 70], 3, 1.4, 6.4, 1),
  b.pfeiler([65.8, 69.3, 72.6], 0.9, 0, 11, 2.2, 2),
];

const suedturm = (b: Bauhuette) => zeichneMagdeburgerDomturm(b, 0, 13, 99.25);

export const zeichneMagdeburgerDom = bauwerk(
  STEIN,
  hochschiff,
  langhaus,
  chor,
  turmstumpf,
  querhaus,
  tonsurkapelle,
  suedturm,
);
