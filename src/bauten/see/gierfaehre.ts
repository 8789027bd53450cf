/*
 * Draws a cable ferry at its landing stage. The recipe picks its colours first and then returns
 * nested layers, where later layers paint over earlier ones. Shore and cable use the plain pen
 * `s`, while hull, cabin and figure use `boot`, the same pen lowered by 0.8. Random draws happen
 * in written order, the pennant colour before the figure's seed, so reordering them changes the
 * picture a given seed yields.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { dreieck, trapez, weg } from "../../zeichnen/stift/weg.ts";
import { DUNKEL, FAHNENROT, FUGE, GISCHT, KAISTEIN, KERBE } from "./farben.ts";
import { zeichneGestalt, zeichneSeefenster, zeichneWimpel } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { stossfugen, stufenHinab } from "./umrisse.ts";

const DRAHT = "#3a3a3a";
/**
 * Centre x of the pulley, shared by its box in `hochseil` and the upper end of the tether. Here
 * the cable has dropped to 13.1 - 0.35 * 5.52 / 7.6 = 12.85, exactly the top of the box (12.4 +
 * 0.45), so a new x needs a new height as well.
 */
const ROLLE = 6.72;

export const zeichneGierfaehre = seezeichner("gierfaehre", 16, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#6e563e", "#7a5e44", "#5e4a38"]);
  const wand = waehleAus(zufall, ["#e6dcc4", "#d8cfb6", "#c9d2c0", "#e0d0b0"]);
  const zier = waehleAus(zufall, ["#3e5a6e", "#6a3a2e", "#3e5a44"]);
  const dach = waehleAus(zufall, ["#6d665f", "#7a4a3a", "#4e5a64"]);
  // The tether is drawn with `s` but ends on the boat: its -0.05 there equals 0.75 on this lowered
  // pen, the height of the deck. Changing the 0.8 tears the two apart.
  const boot = s.gesenkt(0.8);
  return [
    laende(s),
    hochseil(s, holz),
    boot.pfad(weg`M${[5.6, 0.75]} L${[6.2, -0.15]} L${[15, -0.15]} Q${[15.4, 0.1]} ${[15.7, 0.9]} Z`, holz),
    boot.strich(5.8, 0.55, 15.5, 0.55, KERBE, 0.8),
    s.strich(ROLLE, 12.4, 15.1, -0.05, DRAHT, 0.7),
    kajuete(boot, wand, zier, dach, licht),
    zeichneWimpel(boot, 11, 3.35, 1.4, 1.1, waehleAus(zufall, [FAHNENROT, "#e8e2d6", DUNKEL])),
    boot.strich(6.1, 0.7, 5, -0.3, holz, 2.2),
    zeichneGestalt(boot, "bauer", 7, 0.6, 0, zufall),
    boot.zug(
      [
        [15.2, 0.05],
        [15.7, 0.12],
        [16, 0.03],
      ],
      GISCHT,
      1.6,
    ),
    boot.strich(5.8, 0.04, 4.8, 0.1, GISCHT, 1.2),
  ];
});

function laende(s: Seestift): Malschicht {
  return [
    s.kasten(0, -0.4, 3.2, 1.6, KAISTEIN),
    s.striche([[0, 0.4, 3.2, 0.4], ...stossfugen(0.6, 3.1, 1.2, -0.4, 0.8, 2)], FUGE, 0.6),
    s.eck([...stufenHinab(3.2, 1.2, 4, 0.4, 0.25), [4.8, -0.4], [3.2, -0.4]], "#958c7a"),
  ];
}

function hochseil(s: Seestift, holz: string): Malschicht {
  return [
    s.eck(trapez(1.2, 0.5, 0.24, 1.2, 13.3), holz),
    s.strich(1.2, 13.1, 0, 1.2, DRAHT, 0.7),
    s.kasten(0.85, 13, 0.7, 0.3, DRAHT),
    s.zug(
      [
        [1.2, 13.1],
        [8.8, 12.75],
        [16, 12.45],
      ],
      DRAHT,
      0.9,
    ),
    s.kasten(ROLLE - 0.3, 12.4, 0.6, 0.45, "#4a4a4a"),
  ];
}

/**
 * Stands on the deck at 0.75. The roof overhangs the walls by 0.35 on both sides and peaks at (11,
 * 3.4), so the pennant's pole, which starts at (11, 3.35), is tied to these numbers.
 */
function kajuete(boot: Seestift, wand: string, zier: string, dach: string, licht: string): Malschicht {
  return [
    boot.kasten(8.8, 0.75, 4.4, 1.9, wand),
    [9.15, 10.2, 11.25, 12.3].map((x) => zeichneSeefenster(boot, x, 1.35, 0.7, 0.9, licht)),
    boot.kasten(8.8, 0.75, 4.4, 0.35, zier, false),
    boot.eck(dreieck(8.45, 13.55, 2.6, 0.8), dach),
  ];
}
