/*
 * Draws a plastered gable house, 14 wide, with a large arched gate, deep splayed windows and
 * sometimes an oriel. The random choices are made first, and colours, window places and roof
 * follow from them. The parts are then returned from back to front, so the wall hides the foot of
 * the chimney and the roof covers the upper edge of the wall.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../../zeichnen/stift/umriss.ts";
import { dreieck, gespiegelt, linienzug, trapez, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneGiebelfrontdach, zeichneSuedhofkamin } from "./daecher.ts";
import { LUKENDUNKEL, STEINPLATTEN, SUEDHOF_LINIE } from "./farben.ts";
import { wellenlinie } from "./friese.ts";
import { zeichneEckverband } from "./mauerwerk.ts";
import { zeichneBretterwand, zeichneFensterzeile, zeichneSuedhoffenster } from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

/** Das Tor zum Sulèr, durch das der Heuwagen ins Haus fährt. */
function sulertor(s: Suedhofstift, sgraffito: string, holz: string): Malschicht {
  // The outer boards end at 2.9 and the middle ones at 3.4, because the arch falls away at the
  // sides.
  const bretter = schritte(1.8, 4.3, 0.24).map((x): Linie => [x, 0.05, x, x < 2.2 || x > 3.7 ? 2.9 : 3.4]);
  return [
    s.bogen(1.3, 0, 3.3, 3.9, sgraffito),
    s.bogen(1.5, 0, 2.9, 3.7, holz),
    s.striche(bretter, SUEDHOF_LINIE, 0.7),
    [0.7, 2.3].map((y) => s.kasten(1.5, y, 2.9, 0.14, "#00000040")),
    s.eck(
      [
        [2.35, 1.3],
        [2.6, 1.6],
        [2.35, 1.9],
        [2.1, 1.6],
      ],
      LUKENDUNKEL,
      false,
    ),
    s.strich(2.95, 0, 2.95, 3.65, "#00000060"),
    zeichneBretterwand(s, 3.3, 0, 0.85, 1.9, "#3e2e20", 0.28),
  ];
}

export const zeichneEngadinerHaus = suedhofzeichner("bau-engadiner-haus", 14, (s, licht, zufall) => {
  // These draws share one sequence, so inserting or moving one changes the choices after it.
  const kalk = waehleAus(zufall, ["#ece6d9", "#e6dfd0", "#efe9dc"]);
  const sgraffito = waehleAus(zufall, ["#8b8781", "#7f7a73", "#948a7d"]);
  const mitErker = zufall() < 0.6;
  const torholz = waehleAus(zufall, ["#5a4330", "#4e3a2a", "#6a5038"]);
  const platten = zufall() < 0.4;
  const deckung = waehleAus(zufall, platten ? STEINPLATTEN : ["#5e554c", "#6b6258"]);
  const [traufe, first] = [7.4, 9.95];

  // Builds a window from the outside in: a dark border, the pale splay, then the window itself.
  // The border shows 0.08 wide at the sides and 0.06 above and below. `y` and `h` describe the
  // opening alone.
  const trichterfenster = (stellen: number[], y: number, b: number, h: number, { gitter = false, haube = true } = {}) =>
    stellen.map((x) => [
      s.kasten(x - 0.28, y - 0.24, b + 0.56, h + 0.48, sgraffito, false),
      s.eck(rechteckUmriss(x - 0.2, x + b + 0.2, y - 0.18, y + h + 0.18), "#d5cdbd"),
      haube && s.striche(linienzug(dreieck(x - 0.35, x + b + 0.35, y + h + 0.34, 0.26)), sgraffito, 1.4),
      zeichneSuedhoffenster(s, x, y, b, h, licht, { gitter }),
    ]);
  // The walls lean in by 0.15 up to the eaves, which is why the roof is later drawn from 0.15 to
  // 13.85.
  const mauer = [
    s.eck(
      gespiegelt(
        [
          [0, 0],
          [0.15, traufe],
          [7, first],
        ],
        7,
      ),
      kalk,
    ),
    s.kasten(0, 0, 14, 0.45, "#cfc6b4", false),
    zeichneEckverband(s, 0.12, 13.88, 0.45, 7.1, 0.5, 0.9, 0.55, "#c9c3b6"),
  ];
  const fries = [
    s.striche(waagrechte([6.63, 7.07], 0.3, 13.7), sgraffito, 1.2),
    s.kurve(wellenlinie(0.3, 13.1, 6.85, 0.6, 0.2), sgraffito),
  ];
  const erdgeschoss = [
    sulertor(s, sgraffito, torholz),
    trichterfenster([6.4, 11.6], 1.25, 0.6, 0.7, { gitter: true }),
    s.kasten(5.7, 0, 2.2, 0.45, "#b0a898"),
  ];
  // With the oriel the window at 7.4 is left out, since the oriel covers 7.3 to 9.5.
  const oben = [
    trichterfenster(mitErker ? [2.6, 11.2] : [2.6, 7.4, 11.2], 4.08, 0.65, 0.8, { haube: false }),
    trichterfenster([2.65, 6.2, 11.25], 5.42, 0.55, 0.6),
    trichterfenster([6.8], 7.95, 0.4, 0.5),
  ];
  // The base widens from 1.4 to 2.2 around 8.4 and so meets the box above it exactly. The little
  // roof starts at 7.15, just clear of the window hood that ends at 7.1.
  const erker = mitErker && [
    s.eck(trapez(8.4, 1.4, 2.2, 2.75, 3.2), kalk),
    s.kasten(7.3, 3.2, 2.2, 2.2, kalk),
    s.striche(waagrechte([3.35, 5.25], 7.3, 9.5), sgraffito, 1.2),
    zeichneFensterzeile(s, [7.6, 8.6], 3.8, 0.6, 0.85, licht),
    s.eck(dreieck(7.15, 9.65, 5.4, 0.6), platten ? "#6f6a64" : "#5e554c"),
  ];
  return [
    zeichneSuedhofkamin(s, 6.7, 8.35, 10.85, 0.6, "#d8d0c0"),
    mauer,
    fries,
    erdgeschoss,
    oben,
    erker,
    zeichneGiebelfrontdach(s, 0.15, 13.85, traufe, first, deckung, 0.6, 0.3, { linien: 2, schatten: 0.25 }),
  ];
});
