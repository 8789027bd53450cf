// Was einzeln am Weg steht: Bildstock, Wegkreuz und Hochstand.
import { FARBE } from "../../../zeichnen/elemente/farben.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, senkrechte } from "../../../zeichnen/stift/weg.ts";
import { block, type Dingteile, STADTFARBEN as F, HOLZTOENE, type Strassending, strassending } from "./stadtfarben.ts";

/**
 * The base tone also serves the wayside cross further down.
 */
const [SOCKEL, PUTZ, GESIMS] = ["#9a9284", "#ddd5c4", "#c8bfac"];

/**
 * All is centred on 0.45, half the width of 0.9. The iron cross comes before the roof on purpose:
 * its foot at 3 lies just under the ridge at 3.02, so the roof hides it. The light colour goes to
 * the small round lamp in the niche, which appears with the fine details.
 */
const bildstock: Dingteile = (s, licht) => [
  block(s, 0.45, 0, 0.9, 0.18, SOCKEL),
  block(s, 0.45, 0.18, 0.5, 1.5, PUTZ, 0.14),
  block(s, 0.45, 1.62, 0.66, 0.12, GESIMS),
  block(s, 0.45, 1.74, 0.76, 0.78, PUTZ, 0.14),
  s.bogen(0.24, 1.88, 0.42, 0.5, "#3e4a6a"),
  s.fein > 0 && s.kasten(0.33, 1.93, 0.24, 0.3, "#d9c39a", false) + s.kreis(0.45, 2.16, 0.05, licht, false),
  block(s, 0.45, 2.5, 0.86, 0.08, GESIMS),
  s.striche(
    [
      [0.45, 3, 0.45, 3.3],
      [0.37, 3.21, 0.53, 3.21],
    ],
    FARBE.eisen,
    0.035,
  ),
  s.eck(dreieck(-0.08, 0.98, 2.58, 0.44), "#9a4b36"),
  s.fein > 0 &&
    s.eck(
      [
        [0.45, 3.02],
        [0.98, 2.58],
        [0.6, 2.58],
      ],
      F.schatten,
      false,
    ),
];

const LEIB = "#e3d3ae";

/**
 * The post ends at 4.27 and the small roof, drawn last, covers that end with its ridge between
 * 4.22 and 4.32. Figure and roof are left halves mirrored about 0.6, so points must stay on the
 * left of the axis or on it.
 */
const wegkreuz: Dingteile = (s) => [
  block(s, 0.6, 0, 1, 0.25, SOCKEL),
  block(s, 0.6, 0.25, 0.7, 0.3, "#aea694"),
  block(s, 0.6, 0.55, 0.16, 3.72, HOLZTOENE[2], 0.05),
  block(s, 0.6, 3, 1.1, 0.14, HOLZTOENE[2]),
  block(s, 0.6, 3.44, 0.24, 0.14, F.papier),
  s.eck(
    gespiegelt(
      [
        [0.565, 2.2],
        [0.53, 2.62],
        [0.52, 2.98],
        [0.18, 3.07],
        [0.18, 3.12],
        [0.56, 3.08],
        [0.57, 3.2],
      ],
      0.6,
    ),
    LEIB,
  ),
  s.kreis(0.6, 3.25, 0.075, LEIB),
  s.fein > 0 && block(s, 0.6, 2.58, 0.17, 0.14, "#f0e8d6"),
  s.eck(
    gespiegelt(
      [
        [0.6, 4.22],
        [0.1, 3.9],
        [0.04, 3.96],
        [0.6, 4.32],
      ],
      0.6,
    ),
    "#4a3a2c",
  ),
];

/**
 * Height of the platform in metres and also the height at which the leaning posts reach their
 * `kopf` value.
 */
const KANZEL = 3.6;
/** Wo ein Pfosten, der von `fuss` nach `kopf` lehnt, auf dieser Höhe steht. */
const lehnt = (fuss: number, kopf: number) => (v: number) => fuss + ((kopf - fuss) * v) / KANZEL;

/**
 * Painted from back to front: braces, posts, platform, roof slope, cabin, roof edge, and the
 * ladder last, since it leans against the front.
 */
const hochstand: Dingteile = (s) => {
  // Each entry is a function from height to position. The left post goes from 0.2 at the ground to
  // 0.95 at the platform, so at 1.8 it stands at 0.575. The ladder narrows from 0.67 at the foot
  // to 0.54 at the top.
  const [links, rechts, holmLinks, holmRechts] = [
    lehnt(0.2, 0.95),
    lehnt(2.8, 2.15),
    lehnt(3.6, 2.38),
    lehnt(4.27, 2.92),
  ];
  // `dick` is half the width: 0.075 gives a post of 0.15 m. Two heights are enough because the
  // lean is a straight line.
  const pfosten = (u: (v: number) => number, dick: number, farbe: string) =>
    s.eck(
      [
        [u(0) - dick, 0],
        [u(0) + dick, 0],
        [u(KANZEL) + dick, KANZEL],
        [u(KANZEL) - dick, KANZEL],
      ],
      farbe,
    );
  // Ends are looked up on the leaning posts, so braces still meet them when the lean changes. The
  // level one at 1.75 runs from about 0.56 to 2.48.
  const strebe = (von: number, bis: number): Linie => [links(von), von, rechts(bis), bis];
  const sprossen = schritte(0.4, 3.4, 0.4).map((v): Linie => [holmLinks(v), v, holmRechts(v), v]);
  return [
    s.striche([strebe(0.9, 2.9), strebe(2.9, 0.9), strebe(1.75, 1.75)], HOLZTOENE[0], 0.08),
    pfosten(links, 0.075, HOLZTOENE[2]),
    pfosten(rechts, 0.075, HOLZTOENE[2]),
    s.kasten(0.75, KANZEL, 2.22, 0.08, HOLZTOENE[2]),
    s.eck(
      [
        [0.75, 4.95],
        [2.35, 4.95],
        [2.35, 5.05],
        [0.75, 5.42],
      ],
      HOLZTOENE[0],
    ),
    block(s, 1.55, KANZEL, 1.6, 1.35, HOLZTOENE[1], 0.3),
    s.fein > 0 && s.striche(senkrechte(schritte(1.07, 2.3, 0.32), KANZEL, 4.95), "#00000038", 0.02),
    block(s, 1.55, 4.45, 1.2, 0.28, "#20262c"),
    s.eck(
      [
        [0.5, 5.55],
        [2.6, 5.05],
        [2.6, 4.95],
        [0.5, 5.45],
      ],
      "#4a4038",
    ),
    s.fein > 0 && s.striche(sprossen, HOLZTOENE[2], 0.05),
    pfosten(holmLinks, 0.035, HOLZTOENE[0]),
    pfosten(holmRechts, 0.035, HOLZTOENE[0]),
  ];
};

/**
 * The numbers are widths in metres and must follow the drawings; 4.3 for the hochstand comes from
 * the foot of the ladder, not from the cabin.
 */
export const KLEINBAUTEN: Readonly<Record<string, Strassending>> = {
  bildstock: strassending("kleinbau-bildstock", 0.9, bildstock),
  wegkreuz: strassending("kleinbau-wegkreuz", 1.2, wegkreuz),
  hochstand: strassending("kleinbau-hochstand", 4.3, hochstand),
};
