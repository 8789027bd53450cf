// Die Mühlhäuser Marienkirche von Süden, links der romanische Südturm vor dem hohen Mittelturm.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneSpitzhelm } from "../../zeichnen/elemente/helme.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten } from "../../zeichnen/stift/teilung.ts";
import { abgedunkelt, type Bauhuette, bauwerk } from "./bauhuette.ts";

/**
 * Layers the church from the roof forwards: the darkened middle tower, the smaller south tower
 * before it, then the hall with its row of gables, the porch and the choir. The hall sets the
 * measure, since its 67 units from 13 to 80 are split into six bays, and gables, buttresses and
 * porch all take their places from that.
 */
const STEIN = { wand: "#cdc8ba", zier: "#dedacf", dunkel: "#b0aa9b", ziegel: "#a2533f", schiefer: "#4f555d" };
const JOCH = 67 / 6;

const dach = (b: Bauhuette) => b.ziegeldach(12, 96, 24, 17, 0.4, { walmR: 8 });

/**
 * The front tower hides the lower left up to about 42, so the large window starts above that, at
 * 43.6. The small gables follow the spire to cover its foot at 64.
 */
function mittelturm(bau: Bauhuette): Bildteil {
  const b = abgedunkelt(bau);
  return [
    b.mauer(2, 13, 0, 54),
    b.gesims(1.9, 13.1, [30, 42], 0.4, 0.15),
    b.masswerk(5.7, 43.6, 3.6, 8.6),
    b.gesims(1.7, 13.3, 54, 0.5, 0.2),
    b.bruestung(1.8, 13.2, 54.5, 1.2),
    b.mauer(3.6, 11.4, 55.7, 64, 55.8),
    b.masswerk(6.2, 56.8, 2.6, 6),
    [2.6, 12.4].map((x) => [
      b.aufsatz(x, 55.7, 1, 5, STEIN.wand),
      b.kegel(x, 60.7, 1.3, 5, STEIN.wand),
      bau.krabben(x, 60.7, 0.65, 5, 0.7),
    ]),
    b.helm(4.1, 10.9, 64.4, 21.2, "#5f9a82", "#00000020"),
    [4.6, 7.5, 10.4].map((x) => zeichneSpitzhelm(b.s, x, 64, 3, 3.6, STEIN.wand)),
    b.gesims(3.3, 11.7, 64, 0.4, 0.15),
    b.aufsatz(7.5, 71, 2.8, 0.5, "#4d806a"),
    b.knauf(7.5, 85.4, 0.3, 0.4),
    b.kreuz(7.5, 86.1, 0.6),
  ];
}

const suedturm = (b: Bauhuette): Bildteil => [
  b.mauer(0, 8, 0, 31),
  [10, 20].map((y) => [b.gesims(-0.1, 8.1, y, 0.4, 0.15), b.fries(0, 8, y - 0.5, 0.9)]),
  b.bogenfenster(3.6, 4, 0.8, 2.6),
  b.schallfenster(2, 22, 4, 6.4),
  b.schatten(6, 8, 0, 31, "#0000001a"),
  b.gesims(-0.2, 8.2, 31, 0.4, 0.15),
  b.helm(0.2, 7.8, 31.4, 10.6),
  b.kreuz(4, 41.6, 1),
];

/**
 * halb is half a bay less 0.8, about 4.78. Neighbouring gables thus stay 1.6 apart, just enough
 * for the buttress of width 1.5 on the boundary.
 */
function giebeljoch(b: Bauhuette, c: number): Bildteil {
  const halb = JOCH / 2 - 0.8;
  return [
    b.masswerk(c - 2.3, 4, 4.6, 15.6, 3),
    b.giebel(c - halb, c + halb, 24, 7.4),
    b.fugen(c - 3, c + 3, 24, 26.6),
    b.giebelschatten(c - halb, c + halb, 24, 7.4, "#00000018"),
    b.krabben(c, 24, halb, 7.4, 1),
    b.lanzette(c - 0.7, 25.4, 1.4, 3),
    b.s.kreis(c, 31.7, 0.35, STEIN.zier),
  ];
}

/**
 * The buttresses come last and stand on the seven bay boundaries, rising to 27 between the gables.
 */
const halle = (b: Bauhuette): Bildteil => [
  b.mauer(13, 80, 0, 24),
  b.gesims(13, 80, 2, 0.4, 0.15),
  feldmitten(13, 80, 6).map((c) => giebeljoch(b, c)),
  b.bruestung(13, 80, 22.9, 1.1),
  b.pfeiler(achsen(13, JOCH, 7), 1.5, 0, 27, 3.8, 3),
];

/** Vom Altan schauen der Kaiser und sein Gefolge herab. */
function vorhalle(b: Bauhuette): Bildteil {
  // Middle of the fourth bay, about 52.08, so the porch stands centred before that bay's window
  // and must follow the hall.
  const c = 13 + 3.5 * JOCH;
  return [
    b.mauer(c - 4, c + 4, 0, 14),
    b.portal(c, 0, 3.4, 8, { stufen: 4, tympanon: STEIN.dunkel, figuren: 2, figurFarbe: "#e4e0d6" }),
    b.bruestung(c - 4.2, c + 4.2, 14, 1.8),
    b.s.fein > 0 && [-2.6, -0.9, 0.9, 2.6].map((dx) => b.s.kreis(c + dx, 15.2, 0.35, "#e9e5dc", false)),
  ];
}

const chor = (b: Bauhuette): Bildteil => [
  b.mauer(80, 96, 0, 24),
  b.schatten(90, 96, 0, 24, "#0000001a"),
  b.bruestung(80, 96, 22.9, 1.1),
  b.masswerk([82.4, 88.4], 4, 3, 14),
  b.pfeiler([80.3, 86.3, 92.3], 1.3, 0, 23, 3, 3),
];

export const zeichneMarienkircheMuehlhausen = bauwerk(STEIN, dach, mittelturm, suedturm, halle, vorhalle, chor);
