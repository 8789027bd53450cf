// Die Werkstücke, aus denen die Denkmaltürme gefügt sind.

import { HOF_LOCHFARBE } from "../../haus/festfarben.ts";
import { zeichneRundtor } from "../../haus/tuer.ts";
import { zeichneBlock } from "../../stift/block.ts";
import { dunkler, heller } from "../../stift/farbe.ts";
import { hebeStift } from "../../stift/meterstift.ts";
import { je, schritte, zaehle } from "../../stift/teilung.ts";
import type { Linie, Punkt, Zeichenstift } from "../../stift/typen.ts";
import { ortsHash } from "../../stift/umriss.ts";
import { trapez, verbinde, weg } from "../../stift/weg.ts";

const BRONZE = { dunkel: "#3e4c41", mittel: "#56695a", hell: "#6f8670" };
export const GLANZ = "#ffffff38";

/**
 * Returns only the joints, highlights and shadows of the courses. The wall colour beneath them
 * comes from `block`, which paints its box first. Heights grow upwards, in metres.
 */
function zeichneQuaderlagen(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  saat: number,
  lage = 0.62,
): string {
  // Lines are collected per tone and drawn as three bundles, so no stone needs a drawing call of
  // its own.
  const [fugen, lichter, schatten]: Linie[][] = [[], [], []];
  schritte(y0, y1 - 0.1, lage).forEach((y, nummer) => {
    // The topmost course is cut off at y1 when the height is no multiple of `lage`.
    const oben = Math.min(y1, y + lage);
    if (nummer) fugen.push([x0 + 0.03, y, x1 - 0.03, y]);
    for (let x = x0; x < x1 - 0.1; ) {
      // The length follows from place, course and `saat`, not from `Zufall`. A hash of 0.5 gives
      // 1.125 m. In odd courses the first stone is halved, here to 0.5625 m, which keeps the
      // upright joints of neighbouring courses from lining up at the left edge.
      const laenge = (0.75 + 0.75 * ortsHash(3.1 * x + saat, 1.7 * y + nummer)) * (x === x0 && nummer % 2 ? 0.5 : 1);
      // A remainder under 0.35 m is added to this stone instead of leaving a sliver: from x = 0 to
      // x1 = 2, a length of 1.7 is stretched to 2. Setting `ende` to exactly x1 also ends the
      // loop.
      const ende = x1 - x - laenge < 0.35 ? x1 : x + laenge;
      // The last stone gets no joint, since it ends at the edge of the wall.
      if (ende < x1) fugen.push([ende, y + 0.02, ende, oben - 0.02]);
      lichter.push([x + 0.08, oben - 0.09, ende - 0.14, oben - 0.09]);
      schatten.push([x + 0.12, y + 0.08, ende - 0.06, y + 0.08]);
      x = ende;
    }
  });
  const stein = { art: "stein" } as const;
  return (
    stift.buendel(fugen, "#00000045", 0.05, stein) +
    stift.buendel(lichter, "#ffffff2e", 0.08, stein) +
    stift.buendel(schatten, "#00000026", 0.1, stein)
  );
}

function zeichneMedaillon(stift: Zeichenstift, x: number, y: number, r: number, rahmen: string): string {
  const amKranz = (winkel: number): Punkt => [x + 0.9 * r * Math.cos(winkel), y + 0.9 * r * Math.sin(winkel)];
  // The 18 chords start 20 degrees apart and each spans 0.25 rad, about 14 degrees, which leaves
  // gaps between the leaves of the wreath.
  const kranz = zaehle(18).map((k): Linie => [...amKranz((k * Math.PI) / 9), ...amKranz((k * Math.PI) / 9 + 0.25)]);
  // Maps the profile's own coordinates, roughly -1 to 1, into the disc, so the head scales with r.
  const bei = (dx: number, dy: number): Punkt => [x + 0.55 * r * dx, y + 0.55 * r * dy];
  const profil = verbinde([
    weg`M${bei(0.55, -0.9)} L${bei(0.45, 0.2)} Q${bei(0.4, 0.95)} ${bei(-0.1, 0.95)}`,
    weg`Q${bei(-0.55, 0.9)} ${bei(-0.55, 0.25)} L${bei(-0.75, -0.05)} L${bei(-0.5, -0.15)}`,
    weg`Q${bei(-0.62, -0.4)} ${bei(-0.3, -0.45)} L${bei(-0.2, -0.9)} Z`,
  ]);
  // Painted from back to front. The wreath at 0.9 r falls into the ring left between the full disc
  // and the brighter one at 0.8 r.
  return (
    stift.kreis(x, y, r + 0.22, rahmen) +
    stift.kreis(x, y, r, BRONZE.mittel) +
    stift.kreis(x, y, 0.8 * r, BRONZE.hell, false) +
    stift.buendel(kranz, BRONZE.dunkel, 0.12) +
    stift.pfad(profil, BRONZE.dunkel, false)
  );
}

function zeichneFeuerschale(stift: Zeichenstift, x: number, y: number, b: number, fuss: string): string {
  // The base of the bowl at y + 0.9 lies just under the top of the bronze band (0.75 + 0.16 =
  // 0.91), so no gap shows between them. Only widths scale with b; heights are fixed.
  const [grund, rand] = [y + 0.9, y + 1.8];
  const schale = weg`M${[x - b / 2, rand]} Q${[x - 0.44 * b, grund]} ${[x, grund]} Q${[x + 0.44 * b, grund]} ${[x + b / 2, rand]} Z`;
  return (
    stift.eck(trapez(x, 0.6 * b, 0.34 * b, y, y + 0.75), fuss) +
    stift.kasten(x - 0.22 * b, y + 0.75, 0.44 * b, 0.16, BRONZE.dunkel) +
    stift.pfad(schale, BRONZE.mittel) +
    stift.strich(x - 0.36 * b, y + 1.5, x - 0.12 * b, y + 1.08, GLANZ) +
    stift.kasten(x - b / 2 - 0.12, y + 1.76, b + 0.24, 0.17, BRONZE.dunkel)
  );
}

/**
 * Binds pen, stone colour and seed once. Each tool returns its SVG as a string, and the caller
 * decides the painting order by the order of joining.
 */
export function neuerSteinmetz(stift: Zeichenstift, stein: string, saat: number) {
  const hell = heller(stein, 0.14);
  return {
    stein,
    hell,
    dunkel: dunkler(stein, 0.1),

    // The foot height enters the seed, so blocks stacked on one another get different joints.
    // `farbe` changes only the fill; the joints are translucent black and white and work on any
    // stone.
    block: (x0: number, x1: number, y0: number, y1: number, farbe = stein) =>
      stift.kasten(x0, y0, x1 - x0, y1 - y0, farbe) + zeichneQuaderlagen(stift, x0, x1, y0, y1, saat + 0.7 * y0),

    // The shadow below the ledge comes first and keeps to the wall's width, while the ledge itself
    // juts out by `ueber` on both sides.
    gesims: (x0: number, x1: number, y: number, h: number, ueber = 0.2) =>
      stift.kasten(x0, y - 0.22, x1 - x0, 0.22, "#00000033", false) +
      stift.kasten(x0 - ueber, y, x1 - x0 + 2 * ueber, h, hell) +
      stift.strich(x0 - ueber, y + h - 0.06, x1 + ueber, y + h - 0.06, GLANZ, 0.8),

    stufen: (x0: number, x1: number, n: number, h: number) =>
      je(zaehle(n), (k) => {
        // Each step is 0.32 m narrower on both sides than the one below. From 0 to 10 the third
        // step (k = 2) runs from 0.64 to 9.36. The flight starts at height 0.
        const [links, rechts, kante] = [x0 + 0.32 * k, x1 - 0.32 * k, (k + 1) * h - 0.04];
        return (
          stift.kasten(links, k * h, rechts - links, h, k % 2 ? hell : dunkler(hell, 0.06)) +
          stift.strich(links, kante, rechts, kante, "#ffffff40", 0.7)
        );
      }),

    // The gate call takes no height, so a raised pen carries y.
    portal: (x: number, y: number, w: number, h: number) =>
      zeichneRundtor(hebeStift(stift, y), x - w / 2, w, h, hell, "#5a4330"),

    tafel(x: number, y: number, b: number) {
      const schrift: Linie[] = [
        [x - 0.36 * b, y + 0.6, x + 0.36 * b, y + 0.6],
        [x - 0.24 * b, y + 0.3, x + 0.24 * b, y + 0.3],
      ];
      // y is the lower edge of the dark panel. The frame adds 0.15 on every side, hence 0.9 + 0.3
      // = 1.2 in height. Dashed lines suggest the writing.
      return (
        stift.kasten(x - b / 2 - 0.15, y - 0.15, b + 0.3, 1.2, hell) +
        stift.kasten(x - b / 2, y, b, 0.9, "#4a4642") +
        stift.buendel(schrift, "#d6ccb4", 0.13, { strich: [0.22, 0.1] })
      );
    },

    medaillon: (x: number, y: number, r: number) => zeichneMedaillon(stift, x, y, r, hell),
    feuerschale: (x: number, y: number, b: number) => zeichneFeuerschale(stift, x, y, b, hell),

    // The stone surround reaches 0.2 beyond the slit above and below, so it needs h + 0.4 and
    // starts at y - 0.2.
    schlitz: (x: number, y: number, h = 1.3) =>
      zeichneBlock(stift, x - 0.32, y - 0.2, 0.64, h + 0.4, hell) +
      stift.kasten(x - 0.13, y, 0.26, h, HOF_LOCHFARBE, false),

    // Two translucent strips make a flat wall look round: shade on the right 40 percent, light
    // from 10 to 25 percent of the width. They belong on top of a wall already drawn.
    rundung: (x0: number, x1: number, y0: number, y1: number) =>
      stift.kasten(x0 + 0.6 * (x1 - x0), y0, 0.4 * (x1 - x0), y1 - y0, "#0000002c", false) +
      stift.kasten(x0 + 0.1 * (x1 - x0), y0, 0.15 * (x1 - x0), y1 - y0, "#ffffff1c", false),
  };
}

export type Steinmetz = ReturnType<typeof neuerSteinmetz>;
