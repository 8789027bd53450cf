/*
 * Draws a shipyard 34 m wide: shed and timber on a quay, a hull under construction on the slipway
 * and open water at the right. Random choices pick the colours, the hull, the crane, the state of
 * the gate and the number of planks. The hull and its surroundings come from the slipway module,
 * the rest from the helpers here. Quay parts stand on `KAI`, while loose logs and the water
 * surface use the zero line.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import {
  dreieck,
  linienzug,
  ringweg,
  senkrechte,
  trapez,
  verbinde,
  waagrechte,
  weg,
} from "../../zeichnen/stift/weg.ts";
import { FUGE, GISCHT, KAISTEIN, PFAHL, SPROSSE, STEGHOLZ, TAU, TORHOLZ, ZIEGELLAGE } from "./farben.ts";
import { zeichneBretterwand, zeichneGestalt, zeichneSeefenster } from "./glieder.ts";
import { amRumpf, NEUBAUTEN, zeichneBaugeruest, zeichneHelling } from "./helling.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { anteilslagen, stossfugen } from "./umrisse.ts";

const KAI = 0.9;
const GEBAELK = "#3e342a";
const STAMM = "#9a7a52";
const HIRNHOLZ = "#c8a878";

export const zeichneSchiffswerft = seezeichner("schiffswerft", 34, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#5a4a3c", "#6f6252", "#6b4a3a", "#7a5e44"]);
  const dach = waehleAus(zufall, ["#6d6a64", "#7a4a3a", "#5f615e"]);
  // What is picked here is a drawing function, not a shape; it is called with the pen further
  // down, between slipway and scaffold.
  const rumpf = waehleAus(zufall, NEUBAUTEN);
  const [mitKran, torOffen] = [zufall() < 0.7, zufall() < 0.6];
  const planken = waehleAus(zufall, [3, 4, 5]);
  // The worker's place is stated relative to the hull and converted, so that he stays on it if the
  // hull's position changes.
  const [standX, standY] = amRumpf([6.5, 3.35]);
  // The figures take further values from the random source while this list is being built.
  // Reordering the entries therefore changes not only what covers what but also how the figures
  // turn out.
  return [
    kaimauer(s),
    zeichneHelling(s),
    rumpf(s),
    zeichneBaugeruest(s),
    zeichneGestalt(s, "bauer", standX, standY + 0.1, Math.floor(zufall() * 2), zufall),
    mitKran && mastkran(s),
    schuppen(s, holz, dach, licht, torOffen),
    stammAufBoecken(s),
    zeichneGestalt(s, "bauer", 11.6, KAI, 1, zufall),
    holzlager(s, planken),
    wasser(s),
  ];
});

/**
 * The wall reaches as far below the zero line as above it, with one course on either side. The
 * upper course starts its joints at 1.4 rather than 0.6.
 */
function kaimauer(s: Seestift): Malschicht {
  return [
    s.kasten(-0.2, -KAI, 14.4, 2 * KAI, KAISTEIN),
    s.striche([[-0.2, 0, 14.2, 0], ...stossfugen(0.6, 14.2, 1.6, -KAI, KAI, 2)], FUGE, 0.6),
    s.kasten(-0.2, 0.75, 14.5, 0.2, "#8f897c"),
  ];
}

/**
 * Boom tip, hoisting rope, sling and load hang on the common axis 22.9. The rope ends at 7.5,
 * exactly the sling's peak (7.45 + 0.05), and the log from 21.1 to 24.7 is centred below it.
 * Shifting the boom means shifting all four.
 */
function mastkran(s: Seestift): Malschicht {
  return [
    s.kasten(14.15, KAI, 0.5, 13.5, TORHOLZ),
    s.strich(14.4, 14.3, 7.9, KAI, TAU, 0.8),
    s.strich(14.4, 2.3, 22.9, 11.7, TORHOLZ, 5),
    s.striche(
      [
        [14.4, 14.3, 22.9, 11.7],
        [22.9, 11.7, 22.9, 7.5],
      ],
      TAU,
      0.8,
    ),
    s.kasten(21.1, 7, 3.6, 0.45, STAMM),
    s.striche(linienzug(dreieck(21.5, 24.3, 7.45, 0.05)), TAU, 0.6),
    s.kreis(15.3, 1.6, 0.45, PFAHL),
  ];
}

function schuppen(s: Seestift, holz: string, dach: string, licht: string, offen: boolean): Malschicht {
  // Kept as a value because the tile courses are cut to this same outline. The shares 0.3, 0.55
  // and 0.8 of its 2.5 m height put them at 5.15, 5.775 and 6.4.
  const flaeche = trapez(4.9, 10.6, 9.7, 4.4, 6.9);
  return [
    s.kasten(0.2, KAI, 9.4, 0.4, "#8f897c"),
    zeichneBretterwand(s, 0.2, 1.3, 9.4, 3.2, holz, 0.35, "#00000026"),
    s.striche([...senkrechte([0.3, 5.2, 9.5], 1.3, 4.5), [0.2, 4.35, 9.6, 4.35]], GEBAELK, 2.4),
    offen ? offenesTor(s, holz) : geschlossenesTor(s, holz),
    [6.3, 8].map((x) => zeichneSeefenster(s, x, 2.5, 1.1, 1, licht)),
    s.kasten(1.2, 3.75, 3.6, 0.5, "#e6dcc4"),
    s.strich(1.5, 4, 4.5, 4, SPROSSE, 1.6),
    s.eck(flaeche, dach),
    s.striche(anteilslagen(flaeche, [0.3, 0.55, 0.8]), ZIEGELLAGE, 0.8),
    s.kasten(7.6, 6.2, 0.55, 1.4, "#8a6a52"),
  ];
}

/**
 * Two cross rails and a rising diagonal for one gate leaf. The open gate uses it once for a leaf
 * 1.2 wide, the closed one twice for leaves 1.4 wide.
 */
const torleisten = (x0: number, x1: number): Linie[] => [...waagrechte([1.65, 3.55], x0, x1), [x0, 1.65, x1, 3.55]];

/**
 * Fills the same opening as the closed gate (1 to 3.8 wide, 1.3 to 3.9 high) with darkness, and
 * shows the leaf pushed aside on the wall from 3.85.
 */
function offenesTor(s: Seestift, holz: string): Malschicht {
  return [
    s.kasten(1, 1.3, 2.8, 2.6, "#2a241f"),
    s.striche(
      [
        [1.4, 2.2, 3.4, 2.2],
        [1.7, 2.2, 1.5, 1.3],
        [3.1, 2.2, 3.3, 1.3],
      ],
      STEGHOLZ,
      1.4,
    ),
    s.kasten(3.85, 1.3, 1.2, 2.6, holz),
    s.striche(torleisten(3.85, 5.05), GEBAELK, 1.3),
  ];
}

function geschlossenesTor(s: Seestift, holz: string): Malschicht {
  return [
    s.kasten(1, 1.3, 2.8, 2.6, holz),
    s.striche([[2.4, 1.3, 2.4, 3.9], ...torleisten(1, 2.4), ...torleisten(2.4, 3.8)], GEBAELK, 1.3),
  ];
}

/**
 * The trestles peak at 1.8 (`KAI` + 0.9), the underside of the log. The end grain is centred at
 * 2.01, half of the log's 0.42 thickness above that.
 */
function stammAufBoecken(s: Seestift): Malschicht {
  return [
    s.striche(
      [10.2, 12.4].flatMap((x) => linienzug(dreieck(x, x + 1, KAI, 0.9))),
      STEGHOLZ,
      1.6,
    ),
    s.kasten(9.9, 1.8, 3.9, 0.42, STAMM),
    s.oval(9.9, 2.01, 0.12, 0.21, HIRNHOLZ),
  ];
}

function holzlager(s: Seestift, planken: number): Malschicht {
  // Planks are 0.21 thick at a spacing of 0.25, which leaves a thin gap. Every second one is drawn
  // in by 0.15 at both ends: the one with i = 1 lies at 1.35 and runs from 0.65 to 2.95.
  const stapel = zaehle(planken).map((i) => {
    const [einzug, y] = [(i % 2) * 0.15, 1.1 + 0.25 * i];
    return ringweg(rechteckUmriss(0.5 + einzug, 3.1 - einzug, y, y + 0.21));
  });
  // Sie liegen neben dem Kai, also am Boden.
  const staemme = [
    [-1.3, 0.32],
    [-0.7, 0.3],
    [-1, 0.85],
  ];
  return [
    s.pfad(verbinde(stapel), "#a8875e"),
    staemme.map(([x, y]) => [s.kreis(x, y, 0.3, HIRNHOLZ), s.strich(x, y - 0.15, x, y + 0.15, "#8a6a44", 0.5)]),
  ];
}

/**
 * The surface lies at height 0, and the left edge slopes down to -0.9. The area has no outline,
 * because the lighter line drawn after it marks the surface alone.
 */
function wasser(s: Seestift): Malschicht {
  return [
    s.pfad(weg`M${[24.91, 0]} L${[35.2, 0]} L${[35.2, -1.5]} Q${[28.91, -1.6]} ${[24.11, -0.9]} Z`, "#4e7f97", false),
    s.strich(24.91, 0, 35.2, 0, "#9cc0d0", 1.2),
    s.zug(
      [
        [28.4, -0.35],
        [29.4, -0.28],
        [30.4, -0.36],
        [31.5, -0.3],
      ],
      GISCHT,
      1.4,
    ),
    s.zug(
      [
        [31.8, -0.85],
        [32.8, -0.78],
        [33.8, -0.86],
      ],
      "#c8dce4",
      1.2,
    ),
  ];
}
