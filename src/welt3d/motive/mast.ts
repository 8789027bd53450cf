// Die Telegrafenstange mit zwei Querträgern und sechs Isolatoren.
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { gruppe, neueSkizze, type Skizze, versetzt, type Weg } from "./skizze.ts";

/**
 * One of these three is picked by `los`, which also sets the height, so equal values of `los` give
 * equal masts.
 */
const HOLZ = ["#6b5844", "#5e4d3b", "#75604a"];
const GLOCKE: Weg = [
  [-0.07, 0.11],
  [-0.07, 0.3, 0, 0.3],
  [0.07, 0.3, 0.07, 0.11],
];

const hell = (holz: string) => skaliereFarbe(holz, 1.22);
const dunkel = (holz: string) => skaliereFarbe(holz, 0.72);

/**
 * `oben` is the upper edge of the beam and `halb` half its length, both in metres. The struts go
 * first so that the beam covers their upper ends. Dividing `p.s` by `p.k` turns it into metres: at
 * 4 per metre it is 0.16 / 4 = 0.04, and the light strip is inset by that much.
 */
function quertraeger(p: Skizze, oben: number, halb: number, holz: string): string[] {
  const umrissM = p.s / p.k;
  return [
    p.striche(
      [-1, 1].map((seite) => [seite * 0.55 * halb, oben - 0.16, seite * 0.09, oben - 0.6]),
      dunkel(holz),
      p.dick(0.06),
    ),
    p.kasten(-halb, oben - 0.16, 2 * halb, 0.16, holz),
    p.strich(umrissM - halb, oben - umrissM, halb - umrissM, oben - umrissM, hell(holz), p.dick(0.035), false),
    ...[-0.62 * halb, 0, 0.62 * halb].flatMap((u) => [
      p.strich(u, oben, u, oben + 0.12, "#3a3836", p.dick(0.035), false),
      p.pfad(versetzt(u, oben, 1, 1, GLOCKE), "#e8ecef", 0.6),
    ]),
  ];
}

/** Die Spitze liegt 6,6 bis 8 m über `y`, der Fuß 3 m unter `fussY`; `los` wählt Höhe und Holz. */
export function zeichneMast(x: number, y: number, fussY: number, los: number, _ungenutzt = 0, jeMeter = 4): string {
  const p = neueSkizze({ x, y, k: jeMeter, s: Math.max(0.12, 0.04 * jeMeter) });
  // `los` has to stay below 1: 0.5 gives index 1, but 1 would give index 3 and no colour.
  const holz = HOLZ[Math.floor(3 * los)];
  // Drawing y grows downwards, the metres here upwards. With `y` 100, `fussY` 112 and 4 per metre
  // the foot lies at -12 / 4 - 3 = -6.
  const [fuss, spitze] = [(y - fussY) / jeMeter - 3, 6.6 + 1.4 * los];
  return gruppe("mast", [
    p.eck(
      [
        [-0.12, fuss],
        [0.12, fuss],
        [0.08, spitze],
        [-0.08, spitze],
      ],
      holz,
    ),
    p.strich(-0.066, fuss, -0.044, spitze - 0.3, hell(holz), p.dick(0.05), false),
    p.strich(0.072, fuss, 0.048, spitze - 0.3, dunkel(holz), p.dick(0.05), false),
    p.kasten(-0.072, 1.88, 0.144, 0.22, "#c9c4b4"),
    p.eck(
      [
        [-0.108, spitze - 0.05],
        [0.108, spitze - 0.05],
        [0, spitze + 0.3],
      ],
      "#7a7e80",
    ),
    ...quertraeger(p, spitze - 0.8, 1.15, holz),
    ...quertraeger(p, spitze - 1.85, 0.85, holz),
  ]);
}
