/*
 * Draws a small apiary: a timber hut on stones whose front holds rows of hive boxes, each with a
 * randomly chosen colour and shape. The drawer picks hut colours, row heights and box positions
 * first, then paints stones, wall, hives, shadow and roof in that order. The hives consume the
 * random source box by box, row after row, so the number of boxes decides how many values are
 * taken. A plain or an ornamented roof closes the picture.
 */
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHoflagen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldmitten } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift, Zufall } from "../../../zeichnen/stift/typen.ts";
import { dreieck, verbinde, weg } from "../../../zeichnen/stift/weg.ts";

const FLUGBRETTFARBEN = ["#4f6fa0", "#d4b040", "#a8453a", "#e6e1d4", "#5a8a4a", "#c07a3a", "#6a5a8a"];
const DUNKEL = "#4a3a2a";

/** Jedes Volk erkennt seinen Kasten an Farbe und Form. */
function kastenfront(s: Zeichenstift, x: number, y: number, zufall: Zufall): Malschicht {
  // Colour and shape are picked independently for each box, giving 21 combinations; neighbours may
  // still come out alike.
  const farbe = waehleAus(zufall, FLUGBRETTFARBEN);
  const form = waehleAus(zufall, ["eckig", "spitz", "rund"]);
  // For a box at x = 1, y = 0.6 the sides are 0.79 and 1.21, the shoulder 0.72 and the top 0.96.
  // These serve the round shape; the other two set their own heights.
  const [links, rechts, schulter, scheitel] = [x - 0.21, x + 0.21, y + 0.12, y + 0.36];
  // The control points sit in the upper corners, so each curve leaves the side wall vertically and
  // meets the other horizontally at the top, without a kink.
  const rundung = verbinde([
    weg`M${[links, y]} L${[rechts, y]} L${[rechts, schulter]} Q${[rechts, scheitel]} ${[x, scheitel]}`,
    weg`Q${[links, scheitel]} ${[links, schulter]} Z`,
  ]);
  // Just one of the three shapes yields a layer; the others evaluate to false. The entrance slot
  // and the landing board follow so that they lie on the front.
  return [
    form === "eckig" && s.kasten(links, y, 0.42, 0.3, farbe),
    form === "spitz" && s.eck(giebelfront(links, rechts, y, y + 0.21, y + 0.345), farbe),
    form === "rund" && s.pfad(rundung, farbe),
    s.kasten(x - 0.12, y + 0.04, 0.24, 0.05, HOF_LOCHFARBE, false),
    s.kasten(x - 0.18, y - 0.06, 0.36, 0.06, "#c8b894", false),
  ];
}

/**
 * Builds the ornamented roof: finials first, so the roof covers their feet, then a trim board with
 * a sawtooth edge and a dot above each tooth.
 */
function zierdach(s: Zeichenstift, dach: string, zier: string): Malschicht {
  // The field limits are given from right to left on purpose: the trim outline runs along its top
  // to the right and comes back along the teeth, so the opposite order would make it cross itself.
  const zaehne = feldmitten(4.45, -0.45, 20);
  const saum = zaehne.flatMap((x) => dreieck(x + 0.0625, x - 0.0625, 2.3, -0.13));
  const firstspitzen = [-0.33, 4.33].map((x) => s.eck(giebelfront(x - 0.07, x + 0.07, 3.86, 3.98, 4.2), zier));
  return [
    firstspitzen,
    zeichneTraufdach(s, -0.45, 4.45, 2.4, 3.9, dach, { reihe: 0.3 }),
    s.eck([[-0.45, 2.44], [4.45, 2.44], [4.45, 2.3], ...saum, [-0.45, 2.3]], zier),
    zaehne.map((x) => s.kreis(x, 2.37, 0.025, "#5a4632", false)),
  ];
}

export const zeichneBienenhaus = hofzeichner("k-bienenhaus", 4, (s, _licht, zufall) => {
  const holz = waehleAus(zufall, ["#9a7a54", "#8a6c4a", "#7f8a74", "#a88a60"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#6d5f50", "#7d4a3a"]);
  // Two rows stand 0.8 apart, three rows 0.6. The highest box reaches 1.8 + 0.36 = 2.16, just
  // under the tooth tips at 2.17.
  const reihen = zufall() < 0.6 ? [0.6, 1.4] : [0.6, 1.2, 1.8];
  const stellen = feldmitten(0.2, 3.8, waehleAus(zufall, [5, 6]));
  const verziert = zufall() < 0.7;
  // Picked even when the roof stays plain, so that choice does not shift the random values of the
  // hives.
  const zier = waehleAus(zufall, ["#e2d2a8", "#d8c49a", "#c9d2c0"]);

  const steine = [0.1, 1.8, 3.5].map((x) => s.kasten(x, 0, 0.4, 0.35, "#aaa392"));
  const wand = [
    s.kasten(0, 0.35, 4, 2.15, holz),
    zeichneHoflagen(s, 0, 4, 0.35, 2.5, 0.18, "#00000026", 0.5),
    neuesGebaelk(s, DUNKEL).pfosten([0.06, 3.94], 0.35, 2.5, 1.8),
  ];
  const voelker = reihen.map((y) => [
    s.kasten(0.1, y - 0.1, 3.8, 0.06, DUNKEL, false),
    stellen.map((x) => kastenfront(s, x, y, zufall)),
  ]);
  return [
    steine,
    wand,
    voelker,
    zeichneTraufschatten(s, 0, 4, 2.45, 0.28),
    verziert ? zierdach(s, dach, zier) : zeichneTraufdach(s, -0.5, 4.5, 2.4, 3, dach, { reihe: 0.3 }),
  ];
});
