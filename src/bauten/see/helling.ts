// Die Helling der Werft und was auf ihr liegt. Rümpfe sind am Kiel gemessen: vom Heck am Wasser zum Bug am Ufer.

import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { feldgrenzen, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Vieleck } from "../../zeichnen/stift/typen.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { KERBE, PFAHL, STEGHOLZ, TORHOLZ } from "./farben.ts";
import type { Seestift } from "./stift.ts";
import { schraegplatte } from "./umrisse.ts";

/**
 * Falls 1.6 over 20.2, from (13.8, 0.9) to (34, -0.7). The same end points are written out again
 * for the plate and the rail in `zeichneHelling`, so all of them must change together.
 */
const GEFAELLE = 1.6 / 20.2;
const NEIGUNG = Math.atan(GEFAELLE);
const NAHT = "#00000038";
const STAPELHOLZ = "#8a7658";

/**
 * Height of the slipway's surface at x; it gives -0.7 at x = 34.
 */
const bahn = (x: number) => 0.9 - (x - 13.8) * GEFAELLE;

/**
 * Maps hull coordinates to the picture: `a` runs along the keel from the stern, `b` stands at
 * right angles to it. The stern lies at (28.8, 0.512), and a growing `a` leads left and uphill.
 * Lengths shrink to 0.95, heights do not. As the keel has the slope of the slipway, it stays 0.8
 * above it: at a = 10 it is at about 1.26 and the surface at 0.46.
 */
export function amRumpf([a, b]: Punkt): Punkt {
  const [sin, cos] = [Math.sin(NEIGUNG), Math.cos(NEIGUNG)];
  return [28.8 - 0.95 * a * cos + b * sin, 0.512 + 0.95 * a * sin + b * cos];
}

/**
 * Takes its lines in hull coordinates and converts both ends, so callers must not apply `amRumpf`
 * beforehand.
 */
function rumpfstriche(s: Seestift, linien: Linie[], farbe: string, faktor: number): string {
  return s.striche(
    linien.map(([a1, b1, a2, b2]) => [...amRumpf([a1, b1]), ...amRumpf([a2, b2])]),
    farbe,
    faktor,
  );
}

/**
 * The piles come first so that the plate covers their heads, which end 0.25 below its surface.
 */
export function zeichneHelling(s: Seestift): Malschicht {
  return [
    s.striche(
      schritte(15, 34, 2.6).map((x) => [x, -1.2, x, bahn(x) - 0.25]),
      PFAHL,
      3.2,
    ),
    s.eck(schraegplatte(13.8, 0.9, 34, -0.7, -0.35), "#6a5a48"),
    s.striche(
      schritte(14.3, 34, 1.1).map((x) => [x, bahn(x), x, bahn(x) - 0.3]),
      NAHT,
      1.4,
    ),
    s.strich(13.8, 1, 34, -0.6, STAPELHOLZ, 2.4),
    [1.2, 4.6, 8, 11.4].map((a) => {
      // Each stack of blocks fills the space between surface and keel, with a joint half way up.
      // It is drawn upright, not tilted with the hull.
      const [x, kiel] = amRumpf([a, 0]);
      const mitte = (bahn(x) + kiel) / 2;
      return [
        s.kasten(x - 0.35, bahn(x), 0.7, kiel - bahn(x), STAPELHOLZ),
        s.strich(x - 0.35, mitte, x + 0.35, mitte, KERBE, 0.6),
      ];
    }),
  ];
}

function spanten(s: Seestift): Malschicht {
  // Height of the upper edge, falling from 2.8 at -0.6 to 2.5 at 7 and rising to 3 at 14.1. The
  // two upper battens below repeat these points; if they differ, the ribs end above or below the
  // battens.
  const sprung = (a: number) => (a < 7 ? 2.8 - (0.3 * (a + 0.6)) / 7.6 : 2.5 + (0.5 * (a - 7)) / 7.1);
  const kielUndSteven: Linie[] = [
    [-0.2, 0, 13.6, 0],
    [13.4, 0, 14.1, 3.1],
    [0.3, 0, -0.6, 2.9],
  ];
  const rippen = schritte(1.2, 13, 1).map((a): Linie => [a, 0, a, sprung(a)]);
  return [
    rumpfstriche(s, [...kielUndSteven, ...rippen], "#7a5a3a", 2.4),
    rumpfstriche(
      s,
      [
        [-0.6, 2.8, 7, 2.5],
        [7, 2.5, 14.1, 3],
        [0, 1.4, 13.7, 1.4],
      ],
      TORHOLZ,
      1.6,
    ),
  ];
}

function dampfer(s: Seestift): Malschicht {
  // Shared by hull and underwater paint, so both have the same lower edge. The paint's two extra
  // points at 1.4 close it along a waterline parallel to the keel.
  const boden: Vieleck = [
    [0.3, 0.6],
    [0.8, 0],
    [13.2, 0],
    [13.7, 1.2],
  ];
  const schale: Vieleck = [...boden, [14.1, 3.1], [7, 2.85], [0, 3.05], [-0.7, 2.7], [-0.4, 1.6]];
  const unterwasser: Vieleck = [...boden, [13.75, 1.4], [-0.2, 1.4]];
  return [
    s.eck(schale.map(amRumpf), "#6f6b66"),
    s.eck(unterwasser.map(amRumpf), "#8e4a38"),
    rumpfstriche(
      s,
      [...senkrechte(schritte(1.5, 13, 1.5), 0.05, 2.8), ...waagrechte([0.8, 2.1], 0.2, 13.6)],
      NAHT,
      0.7,
    ),
    rumpfstriche(
      s,
      schritte(0.6, 13.5, 0.5).map((a) => [a, 2.45, a + 0.05, 2.45]),
      "#00000050",
      1.2,
    ),
  ];
}

function nauen(s: Seestift): Malschicht {
  const schale: Vieleck = [
    [1, 0],
    [12.6, 0],
    [13.8, 0.5],
    [14.4, 1.9],
    [0, 1.7],
    [-0.5, 1.5],
    [0.2, 0.4],
  ];
  return [s.eck(schale.map(amRumpf), "#8a6a44"), rumpfstriche(s, waagrechte([0.45, 0.9, 1.3], 0.3, 13.8), NAHT, 0.7)];
}

/** Was öfter dasteht, wird öfter gebaut. */
export const NEUBAUTEN = [dampfer, dampfer, dampfer, nauen, nauen, spanten];

export function zeichneBaugeruest(s: Seestift): Malschicht {
  // Poles stand plumb although the hull is tilted: only the point at height 3.9 is converted, and
  // its x serves both ends. The foot rests on the slipway, the top rises 1 above that point. The
  // planks, in contrast, follow the keel.
  const stangen = [1.5, 5.5, 9.5, 13].map((a): Linie => {
    const [x, y] = amRumpf([a, 3.9]);
    return [x, bahn(x), x, y + 1];
  });
  return [
    s.striche(stangen, STEGHOLZ, 2.6),
    rumpfstriche(s, waagrechte([1.9, 3.35], 1.2, 13.3), "#a8875e", 2.8),
    leiter(s),
  ];
}

function leiter(s: Seestift): string {
  // Top of the ladder, level with the upper planks at 3.35.
  const [x, oben] = amRumpf([13.6, 3.35]);
  const fuss = bahn(x + 0.9);
  // Dropping both end values leaves five rungs at sixths of the height. Each is shifted left by
  // 0.7 * t, just as the rails lean, so it begins on the left rail at any height.
  const sprossen = feldgrenzen(0, 1, 6)
    .slice(1, -1)
    .flatMap((t) => waagrechte([fuss + t * (oben - fuss)], x + 0.9 - 0.7 * t, x + 1.4 - 0.7 * t));
  return s.striche(
    [[x + 0.9, fuss, x + 0.2, oben], [x + 1.4, bahn(x + 1.4), x + 0.7, oben], ...sprossen],
    STEGHOLZ,
    1.1,
  );
}
