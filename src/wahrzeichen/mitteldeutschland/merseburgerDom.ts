// Die Westfront des Merseburger Doms, links ein Flügel des Schlosses.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneSpitzhelm } from "../../zeichnen/elemente/helme.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { gespiegelt } from "../../zeichnen/stift/weg.ts";
import { type Bauhuette, bauwerk, OHNE_BANK, ZARTE_DECKUNG } from "./bauhuette.ts";

/**
 * Draws the west front from left to right and back to front: the palace wing, the two towers, the
 * gabled front between them, then the porch and a low annex on the right. The axis 33.5 rules the
 * middle: towers, front, blind arches and porch are all placed evenly around it. The front
 * overlaps each tower by 2 and must therefore follow them.
 */
const STEIN = { wand: "#c4b493", zier: "#d5c8aa", dunkel: "#a69777", ziegel: "#a45a3f", schiefer: "#3f454d" };
/**
 * Left half of the stepped gable, from the eaves at 14 up to 21.4. Mirrored at 13.7 it spans 11 to
 * 16.4, so the points must stay left of that axis.
 */
const STAFFELN = ecken([11, 14], [11, 17], [12, 17], [12, 19.4], [13.2, 19.4], [13.2, 21.4]);
/**
 * The index sets the place: arch k starts at 26.7 + 2.4k and is 1.6 wide, so the last ends at
 * 40.3. Six entries, equal from both ends, keep the row symmetrical about 33.5.
 */
const BLENDENHOEHEN = [3, 6.4, 9.4, 9.4, 6.4, 3];

const schlossfluegel = (b: Bauhuette): Bildteil => [
  b.ziegeldach(0, 18.4, 14, 9, 0.3, { walmL: 4 }),
  b.mauer(0, 18.4, 0, 14),
  b.gesims(0, 18.4, 13.6, 0.4, 0.15),
  b.fenster([1.6, 5, 8.4], [2.4, 7.6], 1.3, 2.2),
  b.s.eck(gespiegelt(STAFFELN, 13.7), STEIN.wand),
  b.fugen(11.2, 16.2, 14, 17),
  b.fenster(13.05, 15, 1.3, 1.6, OHNE_BANK),
  b.masswerk(12.5, 2.6, 2.4, 7.4),
];

/**
 * Clock and small window take the same spot below the cornice at 36.3, so a tower gets one or the
 * other. The upper storey is inset by 0.8, and the spire's top at 59.3 just overlaps the knob.
 */
function zeichneMerseburgerDomturm(b: Bauhuette, x0: number, x1: number, { uhrDa = false } = {}): Bildteil {
  const [c, links, rechts] = [(x0 + x1) / 2, x0 + 0.8, x1 - 0.8];
  return [
    b.mauer(x0, x1, 0, 32),
    b.schatten(x1 - 0.26 * (x1 - x0), x1, 0, 32),
    b.gesims(x0 - 0.2, x1 + 0.2, 32, 0.5, 0.2),
    b.mauer(links, rechts, 32.5, 41.5, 32.6),
    b.schatten(rechts - 1.8, rechts, 32.5, 41.5, "#00000022"),
    b.schallfenster(c - 1.8, 37, 3.6, 3.6),
    b.gesims(links - 0.1, rechts + 0.1, 36.3, 0.3, 0.1),
    uhrDa ? uhr(b.s, c, 34.4, 1, { blatt: "#2c3546" }) : b.bogenfenster(c - 0.5, 33.2, 1, 2.2),
    b.gesims(links - 0.2, rechts + 0.2, 41.5, 0.4, 0.15),
    b.helm(links, rechts, 41.9, 17.4, STEIN.schiefer, ZARTE_DECKUNG),
    b.luken(c, [44.5, 49], 1.2, 1.4),
    b.knauf(c, 59.2, 0.2, 0.5),
    b.kreuz(c, 60, 0.8),
  ];
}

const tuerme = (b: Bauhuette): Bildteil => [
  zeichneMerseburgerDomturm(b, 18, 26, { uhrDa: true }),
  zeichneMerseburgerDomturm(b, 41, 49),
];

const front = (b: Bauhuette): Bildteil => [
  b.mauer(24, 43, 0, 23),
  b.giebel(24, 43, 23, 14),
  b.fugen(27, 40, 23, 28),
  b.giebelschatten(24, 43, 23, 14, "#0000001a"),
  b.ortgang(23.8, 43.2, 23, 14.3, 0.3),
  b.s.fein > 0 && BLENDENHOEHEN.map((h, k) => b.s.spitz(26.7 + 2.4 * k, 24, 1.6, h, STEIN.dunkel)),
  b.kreuz(33.5, 37.3, 1.6),
  b.masswerk([27.9, 32, 36.1], 11, 3, 10),
];

const vorhalle = (b: Bauhuette): Bildteil => [
  b.mauer(29.9, 37.1, 0, 8.4, 0.4, STEIN.zier),
  b.portal(33.5, 0, 3, 6, { stufen: 4, stein: STEIN.wand, tympanon: STEIN.dunkel, figuren: 2, figurFarbe: "#e0d6bf" }),
  zeichneSpitzhelm(b.s, 33.5, 8.4, 5.6, 4, STEIN.zier),
  b.pfeiler([29.9, 37.1], 0.8, 0, 8.4, 2.4, 2),
  b.gesims(24, 43, 9.8, 0.35, 0.15),
];

/**
 * The roof is a triangle, 1.8 high at the left and falling to nothing at 49.4. The annex covers
 * the foot of the right tower.
 */
const anbau = (b: Bauhuette): Bildteil => [
  b.mauer(43, 49, 0, 15),
  alsDach(b.s.eck(ecken([42.6, 15], [42.6, 16.8], [49.4, 15]), STEIN.schiefer)),
  b.masswerk(44.8, 3, 2.4, 7.4),
];

export const zeichneMerseburgerDom = bauwerk(STEIN, schlossfluegel, tuerme, front, vorhalle, anbau);
