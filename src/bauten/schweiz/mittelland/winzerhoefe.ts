/*
 * Draws two wine growers' houses, a single front between fire walls and a courtyard with house,
 * gate wall and barn. Each callback makes its random choices, builds layers from fixed coordinates
 * and returns them from back to front. Heights and axes are repeated as plain numbers across
 * layers, such as the landing at 2.4 and the foot of the door above it, so moving one part means
 * moving those that touch it.
 */
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  ZWEI_KAEMPFER,
  zeichneFensterreihe,
  zeichneGewaendetuer,
  zeichneSchalung,
  zeichneTorfuge,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneRiegelfelder } from "../../../zeichnen/haus/hof/riegel.ts";
import { zeichneTenntor } from "../../../zeichnen/haus/hof/tore.ts";
import { treppenlauf } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHofeckquader, zeichneLukarne } from "../../../zeichnen/haus/hof/wandglieder.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneHoffugen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Punkt, Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { trapez } from "../../../zeichnen/stift/weg.ts";

const TREPPENSTEIN = "#b3aa94";

function sonnenuhr(s: Zeichenstift): Malschicht {
  // Offsets from the common origin at (7.15, 6.65). The longest reaches down to 5.85 and the outer
  // ones to 6.79 and 7.51, all within the plate.
  const strahlen = [
    [-0.36, -0.28],
    [-0.19, -0.66],
    [0, -0.8],
    [0.19, -0.66],
    [0.36, -0.28],
  ];
  return [
    s.kasten(6.7, 5.75, 0.9, 1.1, "#e9dcb8"),
    strahlen.map(([dx, dy]) => s.strich(7.15, 6.65, 7.15 + dx, 6.65 + dy, "#5a4a3a", 0.6)),
  ];
}

export const zeichneKlettgauerWeinbauernhaus = hofzeichner("k-klettgauer-weinbauernhaus", 12, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#ece6d8", "#e9dfc8", "#e6e0d0", "#eee2cc"]);
  const stein = waehleAus(zufall, ["#c9b98f", "#c4bca8"]);
  const laden = waehleAus(zufall, ["#5e7456", "#667a60", "#6f7478", "#7a5040"]);
  const balken = waehleAus(zufall, ["#5e3a28", "#6b4230", "#4f3a2e"]);
  const dach = waehleAus(zufall, ["#9c4a36", "#a4553c", "#8e4a38"]);
  const tor = waehleAus(zufall, ["#6e4e34", "#5f5a48"]);
  const sichtriegel = zufall() < 0.7;
  // A sundial needs the plastered upper floor, where the window axes 5.2 and 8.4 leave the widest
  // gap. With visible timber the draw is skipped; being the last one, it shifts nothing.
  const mitSonnenuhr = !sichtriegel && zufall() < 0.5;
  const fenster = { gewaende: stein, laden, ...ZWEI_KAEMPFER };
  const eisen = neuesGebaelk(s, "#3a3530");

  // The walls overlap the front by 0.02 and rise to 13.25, above the ridge at 13. The roof spans
  // 0.02 to 11.98, exactly the space between them.
  const brandmauern = [-0.42, 11.98].map((x) => [
    s.kasten(x, 0, 0.44, 13.25, "#d8d0bc"),
    s.kasten(x - 0.06, 13.25, 0.56, 0.14, "#8f8778"),
  ]);
  const keller = [
    s.kasten(0, 0, 12, 0.35, "#c8c0ae"),
    zeichneTenntor(s, 1.5, 2.1, 2.3, stein, tor),
    [4.5, 10.6].map((x) => [
      s.kasten(x - 0.1, 1, 0.8, 0.55, stein),
      s.kasten(x, 1.08, 0.6, 0.38, HOF_LOCHFARBE),
      eisen.pfosten([x + 0.2, x + 0.4], 1.08, 1.46, 0.7),
    ]),
    s.kasten(0, 2.78, 12, 0.12, stein, false),
  ];
  // Ten steps of 0.26 by 0.24 lead from 5.6 to x = 8.2 and height 2.4. The two added points form
  // the landing and bring the outline back to the ground.
  const treppe = [
    s.eck([...treppenlauf(5.6, 10, 0.26, 0.24), [9.35, 2.4], [9.35, 0]], TREPPENSTEIN),
    s.strich(8.2, 2.4, 9.35, 2.4, "#00000030", 0.8),
    eisen.streben(
      [
        [5.75, 1.15, 8.2, 3.35],
        [5.75, 0.24, 5.75, 1.15],
      ],
      0.9,
    ),
  ];
  // The door stands on the landing and takes the place of the window axis at 8.4, which the
  // plastered upper floor does have.
  const wohngeschoss = [
    zeichneGewaendetuer(s, 8.25, 1.15, 2.35, stein, 2.2, "#5e3e28", { fuss: 2.4 }),
    s.kasten(8.48, 4.12, 0.69, 0.38, licht),
    zeichneFensterreihe(s, [1, 3.1, 5.2, 10.5], 3.35, 0.8, 1.2, licht, fenster),
  ];
  const obergeschoss = sichtriegel
    ? zeichneRiegelfelder(s, 0, 12, 5.25, 7.6, 12, [1, 3, 5, 8, 10], [0, 11], balken, licht)
    : [
        s.kasten(0, 5.2, 12, 0.1, stein, false),
        zeichneFensterreihe(s, [1, 3.1, 5.2, 8.4, 10.5], 5.75, 0.8, 1.15, licht, fenster),
        mitSonnenuhr && sonnenuhr(s),
      ];
  return [
    brandmauern,
    s.kasten(0, 0, 12, 7.6, putz),
    keller,
    treppe,
    wohngeschoss,
    obergeschoss,
    zeichneTraufschatten(s, 0, 12, 7.5, 0.35),
    zeichneTraufdach(s, 0.02, 11.98, 7.45, 13, dach, { reihe: 0.42 }),
    zeichneLukarne(s, 5.3, 1.3, 9, 1.3, dach, putz, HOF_LOCHFARBE),
    zeichneHofkamin(s, 3.2, 11.4, 0.55, 2.2, "#c8c0ae"),
  ];
});

function rebspalier(s: Zeichenstift): Malschicht {
  // The remainder gives an uneven edge without random numbers: 7k mod 5 runs 0, 2, 4, 1, 3, so
  // heights lie between 3.3 and 3.54 and come out the same each time.
  const oben = zaehle(18).map((k): Punkt => [0.5 + 0.5 * k, 3.3 + 0.06 * ((7 * k) % 5)]);
  const unten = zaehle(18).map((k): Punkt => [0.75 + 0.5 * k, 2.95 - 0.05 * ((3 * k) % 4)]);
  // The lower edge is reversed so that the outline runs back from right to left; otherwise its
  // lines would cross. The stem comes first and disappears into the leaves.
  return [
    s.strich(8.95, 0.5, 8.95, 3.1, "#5a4632", 1.6),
    s.eck([[0.5, 3.1], ...oben, [9.2, 3.1], ...unten.reverse()], "#5f7a3a", false),
    [1.9, 5.2, 7.9].map((x) => s.kreis(x, 2.95, 0.1, "#4a3a5a", false)),
  ];
}

export const zeichneMarkgraeflerWinzerhof = hofzeichner("k-markgraefler-winzerhof", 20, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#ebe3d2", "#e8dcc2", "#efe6d6", "#e4dccc"]);
  const sandstein = waehleAus(zufall, ["#a8685a", "#9e6456", "#b07464"]);
  const laden = waehleAus(zufall, ["#5e7456", "#6f7478", "#6e5a44"]);
  const dach = waehleAus(zufall, ["#9a4a36", "#8e4634", "#a4583e"]);
  const holz = waehleAus(zufall, ["#7e5c3e", "#8a6444"]);
  const torOffen = zufall() < 0.4;
  const mitSpalier = zufall() < 0.7;
  const fenster = { gewaende: sandstein, laden, ...ZWEI_KAEMPFER };
  const tuerholz = "#5e3a26";

  const scheune = [
    s.kasten(14.3, 0, 5.7, 5.6, putz),
    zeichneSchalung(s, 14.3, 20, 2.6, 5.6, holz),
    s.kasten(15.6, 3.2, 1.2, 1.4, HOF_LOCHFARBE),
    zeichneGewaendetuer(s, 17.6, 1.3, 2.2, sandstein, 2.05, "#5e4430"),
    zeichneTraufschatten(s, 14.3, 20, 5.4, 0.35),
    zeichneTraufdach(s, 14.3, 20.5, 5.35, 10.2, dach, { walm: 1.4, kr: 9, nur: "rechts" }),
  ];
  // The lower row has no window at 1.3, since the cellar entrance reaches from 0.8 to 3.2 there.
  // Two steps of 0.25 make up the 0.5 at which the door starts.
  const wohnhaus = [
    s.kasten(0, 0, 9.6, 6.2, putz),
    s.kasten(0, 0, 9.6, 0.5, sandstein),
    zeichneHofeckquader(s, 0, 0.5, 6.2, sandstein),
    s.kasten(0, 3.05, 9.6, 0.14, sandstein, false),
    zeichneFensterreihe(s, [4, 7.6], 1.2, 0.9, 1.3, licht, fenster),
    zeichneFensterreihe(s, [1.3, 4, 7.6], 3.9, 0.9, 1.3, licht, fenster),
    zeichneGewaendetuer(s, 5.6, 1.35, 2.5, sandstein, 2.3, tuerholz, { fuss: 0.5 }),
    s.kasten(5.4, 0, 1.75, 0.25, TREPPENSTEIN),
    s.kasten(5.5, 0.25, 1.55, 0.25, TREPPENSTEIN),
  ];
  const kellerhals = [
    s.kasten(0.8, 0, 2.4, 1.5, sandstein),
    zeichneSchalung(s, 1.05, 2.95, 0, 1.3, holz, 0.24, "#00000033"),
    zeichneTorfuge(s, 2, 1.3, 0.9),
    s.eck(trapez(2, 2.8, 2.6, 1.45, 1.85), dach),
  ];
  const hausdach = [
    zeichneTraufschatten(s, 0, 9.6, 5.95),
    zeichneTraufdach(s, -0.6, 9.6, 5.9, 12.2, dach, { walm: 1.6, kr: 10.4, nur: "links" }),
    zeichneHofkamin(s, 2.6, 10.6, 0.55, 2.2),
  ];
  const hoftor = torOffen
    ? [s.bogen(10.25, 0, 2.8, 3.7, "#6d6052"), s.kasten(10.25, 0, 2.8, 0.5, "#8a7d62", false)]
    : [
        s.bogen(10.25, 0, 2.8, 3.7, holz, true),
        zeichneHoffugen(s, 10.25, 13.05, 0, 2.3, 0.35),
        zeichneTorfuge(s, 11.65, 3.65),
      ];
  // Fills the gap between house and barn, 9.6 to 14.3. It comes after the barn because its coping
  // runs on to 14.45, over the barn wall.
  const tormauer = [
    s.kasten(9.6, 0, 4.7, 4.4, putz),
    s.bogen(9.95, 0, 3.4, 4, sandstein, true),
    hoftor,
    s.kasten(11.45, 3.75, 0.4, 0.45, sandstein),
    s.bogen(13.45, 0, 0.72, 2.1, sandstein, true),
    s.bogen(13.55, 0, 0.52, 1.95, tuerholz),
    s.eck(
      [
        [9.6, 4.35],
        [14.45, 4.35],
        [14.3, 4.8],
        [9.6, 4.8],
      ],
      dach,
    ),
  ];
  return [scheune, wohnhaus, kellerhals, mitSpalier && rebspalier(s), hausdach, tormauer];
});
