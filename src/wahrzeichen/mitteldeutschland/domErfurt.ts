// Der Erfurter Domberg vom Platz aus: links der Hohe Chor, in der Mitte die Stufen, rechts St. Severi.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { alsBoden, alsDach } from "../../zeichnen/elemente/schneelast.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { type Bauhuette, bauwerk, ZARTE_DECKUNG } from "./bauhuette.ts";

const STEIN = { wand: "#b5a88d", zier: "#c8bca2", dunkel: "#968a71", schiefer: "#4f555d" };

/**
 * `fuss`, `oben` and `spitze` are absolute heights, not lengths. The spire starts at oben + 0.5
 * and ends at spitze - 1.1, where the knob sits; the cross ends exactly at `spitze`. For 63 and
 * 81.26 the spire is 16.66 high and its tip lies at 80.16. Cornices repeat every 7 above the foot:
 * with a foot at 31 they lie at 37, 44, 51 and 58.
 */
function zeichneErfurterDomturm(
  b: Bauhuette,
  x0: number,
  x1: number,
  fuss: number,
  oben: number,
  spitze: number,
  stein = STEIN.wand,
): Bildteil {
  const [c, w] = [(x0 + x1) / 2, x1 - x0];
  return [
    b.mauer(x0, x1, fuss, oben, fuss + 0.3, stein),
    b.gesims(x0 - 0.1, x1 + 0.1, schritte(fuss + 6, oben - 3, 7), 0.35, 0.12),
    b.masswerk(c - 0.22 * w, oben - 9.5, 0.44 * w, 7),
    b.schatten(x1 - 0.28 * w, x1, fuss, oben),
    b.gesims(x0 - 0.3, x1 + 0.3, oben, 0.5, 0.2),
    b.bruestung(x0 - 0.2, x1 + 0.2, oben + 0.5, 1.1),
    [x0 + 0.5, x1 - 0.5].map((x) => [
      b.aufsatz(x, oben + 0.5, 0.9, 2.6, STEIN.zier),
      b.kegel(x, oben + 3.1, 1.1, 2.6, STEIN.zier),
    ]),
    b.helm(x0 + 0.9, x1 - 0.9, oben + 0.5, spitze - oben - 1.6, STEIN.schiefer, ZARTE_DECKUNG),
    b.knauf(c, spitze - 1.1, 0.25, 0.4),
    b.kreuz(c, spitze - 0.4, 0.4),
  ];
}

/**
 * The middle tower is lighter and comes last, so it stands out in front of its two neighbours. The
 * feet start at 31 because nave and choir hide everything below.
 */
const domtuerme = (b: Bauhuette): Bildteil => [
  zeichneErfurterDomturm(b, 16.5, 23, 31, 61, 69, STEIN.dunkel),
  zeichneErfurterDomturm(b, 32, 38.5, 31, 61, 69.5, STEIN.dunkel),
  zeichneErfurterDomturm(b, 23, 32, 31, 63, 81.26),
];

const langhaus = (b: Bauhuette): Bildteil => [
  b.schieferdach(28, 47, 31, 7, 0.3, { walmR: 4 }),
  b.mauer(28, 46, 17, 31),
  b.masswerk([31, 36], 20, 2.6, 8.6),
];

/**
 * The ball at 42.3 sits just above the gable's apex at 42. The portal ends at 26.4, which leaves
 * room for the window from 28.4.
 */
const triangel = (b: Bauhuette): Bildteil => [
  b.mauer(40, 49, 17, 33, 17.3),
  b.giebel(40, 49, 33, 9),
  b.krabben(44.5, 33, 4.5, 9, 1),
  b.s.kreis(44.5, 42.3, 0.4, STEIN.zier),
  b.portal(44.5, 17, 4.4, 9.4, { stufen: 4, tympanon: STEIN.dunkel, figuren: 3, figurFarbe: "#d5cbb4" }),
  b.masswerk(43.1, 28.4, 2.8, 4),
  b.pfeiler([40.4, 48.6], 1.1, 17, 34, 3.2, 2),
];

/**
 * The substructure carries choir and nave. The right wall is drawn first, because the left one
 * overlaps it between 27 and 28. The two arches follow at the end, or the walls would cover them.
 */
const kavaten = (b: Bauhuette): Bildteil => [
  [
    [27, 45],
    [0, 28],
  ].map(([x0, x1]) => [b.mauer(x0, x1, 0, 17, 0.4, STEIN.dunkel), b.gesims(x0, x1, 17, 0.6, 0.25)]),
  b.bogenloch([2.6, 15.4], 0, 10, 13),
];

/**
 * The choir is symmetrical about 14. Its outer bays are darker and narrower, which makes them
 * appear to turn away from the viewer. Walls start at 17.6, the upper edge of the cornice below,
 * and the piers end at 56.7, level with the parapet.
 */
const hoherChor = (b: Bauhuette): Bildteil => [
  alsDach(b.giebel(0.6, 27.4, 55, 11.5, STEIN.schiefer)),
  b.giebelschatten(0.6, 27.4, 55, 11.5, "#00000026"),
  b.s.fein > 0 && [b.s.kasten(13.7, 66.5, 0.6, 2.2, STEIN.schiefer, false), b.kreuz(14, 68.7, 1.6)],
  [0, 21.5].map((x) => [
    b.mauer(x, x + 6.5, 17.6, 55, 17.6, STEIN.dunkel),
    b.masswerk(x + 1.95, 26.8, 2.6, 18.6),
    b.gesims(x, x + 6.5, 25.2, 0.4, 0.15),
  ]),
  b.mauer(6.5, 21.5, 17.6, 55),
  b.masswerk([8.1, 15.3], 26.8, 4.6, 18.6, 4),
  b.gesims(6.5, 21.5, 25.2, 0.4, 0.15),
  b.gesims(-0.2, 28.2, 55, 0.5, 0.2),
  b.bruestung(-0.2, 28.2, 55.5, 1.2),
  b.pfeiler([0.4, 6.5, 21.5, 27.6], 1.4, 17.6, 56.7, 3.6, 3),
];

/**
 * One step edge as a line from right to left, with `v` from 0 at the bottom to 1 at the top. v =
 * 0.5 gives [58.5, 8.5, 46.5, 8.5]. The limit of 15 keeps the right end at terrace height, so
 * upper edges tilt slightly; the limit of 44 keeps the left end on the stairs.
 */
const stufe = (v: number): Linie => [70 - 23 * v, Math.min(17 * v, 15), Math.max(44, 61 - 29 * v), 17 * v];

/**
 * 33 lines at multiples of 1/34 divide the stairs into 34 steps, leaving the lower and upper edge
 * without a line of their own.
 */
const domstufen = ({ s }: Bauhuette): Bildteil => [
  s.eck(ecken([44, 0], [70, 0], [70, 15], [49.5, 17], [44, 17]), "#a69c86"),
  s.fein > 0 && s.striche(achsen(1 / 34, 1 / 34, 33).map(stufe), "#00000040", 0.07),
  s.feld(69, 70.4, 0, 16, STEIN.dunkel),
];

/**
 * The stone surface covers the whole slope first, and the grass is then laid over its right end.
 * The joints stop at 124 for that reason. alsBoden marks the grass as ground rather than roof.
 */
const terrasse = (b: Bauhuette): Bildteil => [
  b.s.eck(ecken([70, 0], [130, 0], [124.5, 15], [70, 15]), STEIN.dunkel),
  b.fugen(70, 124, 0.4, 15),
  alsBoden(b.s.eck(ecken([124, 0], [130, 0], [124.5, 15], [124, 15]), FARBE.rasen)),
  b.gesims(70, 124, 15, 0.5, 0.2),
];

/**
 * Gables and piers leave the middle free, between 80 and 104.2, because the tower block from 86 to
 * 102 is drawn over it later. The walls stand on the terrace cornice, which ends at 15.5.
 */
const severihalle = (b: Bauhuette): Bildteil => [
  b.schieferdach(71, 123, 32.5, 12, 0.4, { walmR: 5 }),
  b.mauer(71, 123, 15.5, 32.5),
  [76, 108, 116].map((c) => [
    b.giebel(c - 3.4, c + 3.4, 32.5, 5.5),
    b.krabben(c, 32.5, 3.4, 5.5, 0.9),
    b.masswerk(c - 1.4, 18.5, 2.8, 10),
  ]),
  b.pfeiler([71.2, 80, 104.2, 112, 122.8], 1.1, 15.5, 33.1, 2.6, 2),
];

/**
 * The group is symmetrical about 94, except for the portal and the shadow. The slate gable must
 * precede the middle tower, which covers its centre. Each knob sits 0.9 below the tip of its
 * spire: 68.6 for a tip at 69.5, and 75.1 for one at 76.
 */
const severituerme = (b: Bauhuette): Bildteil => [
  b.mauer(86, 102, 15.5, 52.5, 15.8),
  b.portal(96, 15.5, 2.4, 5, { tympanon: STEIN.dunkel }),
  b.gesims(86, 102, [33.1, 42.5], 0.4, 0.15),
  b.masswerk([88.6, 96.6], 44, 2.8, 6.6),
  b.masswerk(92.4, 34.5, 3.2, 6.6),
  b.schatten(97, 102, 15.5, 52.5, "#0000001a"),
  b.gesims(85.8, 102.2, 52.5, 0.5, 0.2),
  alsDach(b.giebel(89.6, 98.4, 53, 5.5, STEIN.schiefer)),
  [86, 98.2].map((x) => [b.helm(x, x + 3.8, 53, 16.5), b.knauf(x + 1.9, 68.6, 0.2, 0.4)]),
  b.mauer(91.8, 96.2, 53, 58.5, 53.1),
  b.helm(91.6, 96.4, 58.5, 17.5),
  b.knauf(94, 75.1, 0.22, 0.5),
];

/**
 * The substructure comes before the choir that stands on it, and the stairs before the terrace,
 * which covers their right edge from 70 on.
 */
export const zeichneDomErfurt = bauwerk(
  STEIN,
  domtuerme,
  langhaus,
  triangel,
  kavaten,
  hoherChor,
  domstufen,
  terrasse,
  severihalle,
  severituerme,
);
