// Was auf Plätzen und in Blumenbeeten an jemanden erinnert.
import { gespiegelt, trapez } from "../../../zeichnen/stift/weg.ts";
import { block, type Dingteile, STADTFARBEN as F } from "./stadtfarben.ts";

/**
 * Shared by the statue, the obelisk's wreath and the bust, so the three keep one metal tone.
 */
const BRONZE = "#5f7a6c";

/**
 * The pieces are stacked by hand: 0.5 + 1.4 ends at 1.9, the slab at 2.02, the bronze plate at
 * 2.08, where the figure begins. Changing one height means shifting all that stands above it. The
 * body is given as its left half and mirrored about 0.8, the middle of the 1.6 m base. Plaque and
 * shadow are left out when fein is not above 0.
 */
export const denkmal: Dingteile = (s) => [
  block(s, 0.8, 0, 1.6, 0.25, F.steinDunkel),
  block(s, 0.8, 0.25, 1.36, 0.25, F.stein),
  block(s, 0.8, 0.5, 1, 1.4, F.steinHell, 0.22),
  s.fein > 0 && block(s, 0.8, 1.1, 0.7, 0.35, F.steinDunkel),
  block(s, 0.8, 1.9, 1.16, 0.12, F.stein),
  block(s, 0.8, 2.02, 0.6, 0.06, BRONZE),
  s.eck(
    [
      [0.9, 3.3],
      [1.24, 3.64],
      [1.3, 3.57],
      [0.98, 3.12],
    ],
    BRONZE,
  ),
  s.eck(
    gespiegelt(
      [
        [0.62, 2.08],
        [0.58, 2.95],
        [0.65, 3.35],
      ],
      0.8,
    ),
    BRONZE,
  ),
  s.kreis(0.8, 3.48, 0.12, BRONZE),
  s.fein > 0 &&
    s.eck(
      [
        [0.88, 2.08],
        [0.98, 2.08],
        [1.02, 2.95],
        [0.95, 3.35],
        [0.88, 3.35],
      ],
      F.schatten,
      false,
    ),
];

/** Für die Gefallenen: der Kranz hängt am Sockel. */
export const obelisk: Dingteile = (s) => [
  block(s, 0.8, 0, 1.6, 0.22, F.steinDunkel),
  block(s, 0.8, 0.22, 1.3, 0.22, F.stein),
  block(s, 0.8, 0.44, 0.98, 0.95, F.steinHell, 0.2),
  s.fein > 0 && s.ring(0.8, 0.92, 0.2, BRONZE, 0.07),
  block(s, 0.8, 1.39, 1.12, 0.12, F.stein),
  s.eck(trapez(0.8, 0.66, 0.42, 1.51, 3.95), F.steinHell),
  s.fein > 0 &&
    s.eck(
      [
        [0.93, 1.51],
        [1.13, 1.51],
        [1.01, 3.95],
        [0.89, 3.95],
      ],
      F.schatten,
      false,
    ),
  s.eck(trapez(0.8, 0.42, 0.02, 3.95, 4.25), F.stein),
];

/**
 * Stacked like the statue, but about the axis 0.6. The plinth ends at 1.85, where the shoulders
 * start. The neck, from 2.24 to 2.36, overlaps both the shoulders, which reach 2.27, and the head,
 * whose lower edge is at 2.32; without these overlaps a gap would open.
 */
export const bueste: Dingteile = (s) => [
  block(s, 0.6, 0, 1.2, 0.2, F.steinDunkel),
  block(s, 0.6, 0.2, 0.92, 0.18, F.stein),
  block(s, 0.6, 0.38, 0.62, 1.25, F.steinHell, 0.14),
  s.fein > 0 && s.kasten(0.4, 1.12, 0.4, 0.2, F.steinDunkel, false),
  block(s, 0.6, 1.63, 0.78, 0.1, F.stein),
  block(s, 0.6, 1.73, 0.24, 0.12, BRONZE),
  s.eck(
    gespiegelt(
      [
        [0.44, 1.85],
        [0.3, 2.06],
        [0.34, 2.2],
        [0.53, 2.27],
      ],
      0.6,
    ),
    BRONZE,
  ),
  s.eck(trapez(0.6, 0.13, 0.12, 2.24, 2.36), BRONZE),
  s.kreis(0.6, 2.46, 0.14, BRONZE),
];
