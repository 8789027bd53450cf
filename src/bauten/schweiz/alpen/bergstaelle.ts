/*
 * Draws two small alpine farm buildings: a stable with a hay storey under a front gable, and a
 * taller barn with a low hut built against its right side. Both functions first settle their
 * materials and variants with random draws, then build named groups of shapes, and finally return
 * those groups in painting order, background first. Coordinates start at the left wall and the
 * ground, with y growing upwards. The masonry helpers take the same zufall source, so they share
 * its sequence with the choices made at the top.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck } from "../../../zeichnen/stift/typen.ts";
import { dreieck, trapez } from "../../../zeichnen/stift/weg.ts";
import { dachUnterkante, zeichneDachflaeche, zeichneGiebelfrontdach, zeichneSuedhofkamin } from "./daecher.ts";
import { STEINPLATTEN, SUEDHOF_SCHATTEN } from "./farben.ts";
import {
  zeichneBrettfugen,
  zeichneGiebelfrontwand,
  zeichneGiebellagen,
  zeichneLagengiebel,
  zeichneLagenstriche,
  zeichneVorstoesse,
  zeichneVorstoss,
} from "./holzwerk.ts";
import { zeichneBruchsteinlagen, zeichneBruchsteinmauer, zeichneSteinflecken } from "./mauerwerk.ts";
import { OHNE_KREUZ, zeichneBretterwand, zeichneFensterzeile, zeichneSuedhoffenster } from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

const SCHINDELGRAU = ["#6a5f54", "#5e554c"];
const STALLTUER = "#4e3c2c";
const BALKEN = "#3e2e20";
const RITZE = "#1e160f";
const MAUERFUGE = "#00000045";

/**
 * All draws come from one zufall source in sequence. platten has to be settled before deckung,
 * because it selects the colour list; inserting or moving a draw changes what the later ones
 * receive, including the masonry.
 */
export const zeichneBuendnerStall = suedhofzeichner("bau-buendner-stall", 8, (s, licht, zufall) => {
  const stein = waehleAus(zufall, ["#9b958b", "#a49c8e", "#918b82"]);
  const holz = waehleAus(zufall, ["#6d5a45", "#76624b", "#5e4c3a"]);
  const platten = zufall() < 0.45;
  const deckung = waehleAus(zufall, platten ? STEINPLATTEN : SCHINDELGRAU);
  const brettergiebel = zufall() < 0.4;
  const [traufe, first, glanz] = [5.7, 8, "#ffffff20"];

  const stall = [
    zeichneBruchsteinmauer(s, zufall, 0, 8, 2.3, stein, 0.3, MAUERFUGE),
    zeichneBretterwand(s, 3, 0, 1, 1.8, STALLTUER),
    s.kasten(2.8, 1.8, 1.4, 0.18, "#4a3622"),
    zeichneFensterzeile(s, [1.1, 6.3], 1.2, 0.5, 0.4, licht, OHNE_KREUZ),
  ];
  // The board variant covers the gable triangle with its own colour and vertical joints, so its
  // horizontal courses stop near the eaves at 5.75. The log variant carries the courses on into
  // the gable. In both, the light lines start at 2.43, half of a 0.26 course above the dark ones
  // at 2.3.
  const heuboden = brettergiebel
    ? [
        zeichneGiebelfrontwand(s, 0, 8, 2.3, traufe, first, holz),
        s.eck(dreieck(0, 8, traufe, first - traufe), "#7d6a52"),
        zeichneBrettfugen(s, 0, 8, traufe, (x) => dachUnterkante(0, 8, traufe, first, x), 0.22, "#00000055", 0.8),
        zeichneLagenstriche(s, 0, 8, 2.3, 5.75, 0.26, RITZE, 1.8),
        zeichneLagenstriche(s, 0, 8, 2.43, traufe, 0.26, glanz, 1.4),
      ]
    : [
        zeichneLagengiebel(s, 2.3, traufe, first, holz, 0.26, RITZE, 1.8),
        zeichneGiebellagen(s, 0, 8, 2.43, traufe, first, 0.26, glanz, 1.4),
      ];
  // Log ends sit mid-course: 2.43 is the wall foot 2.3 plus half of 0.26. They are centred 0.12
  // outside both walls, and a change of course height has to be repeated here.
  const stammenden = schritte(2.43, 5.57, 0.26).map((y) => [-0.12, 8.12].map((x) => s.kreis(x, y, 0.125, "#8a7258")));
  const dach = zeichneGiebelfrontdach(s, 0, 8, traufe, first, deckung, 0.6, platten ? 0.28 : 0.22, {
    linien: 2,
    pfetten: [4, 2.1, 5.9],
    pg: 0.24,
  });
  return [
    stall,
    heuboden,
    stammenden,
    zeichneBretterwand(s, 3.45, 5.85, 1.1, 1.2, STALLTUER, 0.22),
    s.kasten(-0.1, 2.25, 8.2, 0.18, BALKEN),
    dach,
  ];
});

const huettenwand = (fuss: number): Vieleck => [
  [3.8, fuss],
  [6.4, fuss],
  [6.4, 2.25],
  [3.8, 2.85],
];

function blockhuette(s: Suedhofstift, holz: string, stein: string): Malschicht {
  // Each joint ends at the sloping top edge, which falls 0.6 over a width of 2.6. At y = 2.5 the
  // slope is met at 3.8 + 0.35 * 2.6 / 0.6 = 5.32, so the line stops at 5.27. Below 2.25 the
  // minimum caps it at the right wall, giving 6.35.
  const lagen = schritte(0.52, 2.75, 0.22).map(
    (y): Linie => [3.8, y, Math.min(6.4, 3.8 + ((2.85 - y) * 2.6) / 0.6) - 0.05, y],
  );
  return [
    s.kasten(3.8, 0, 2.6, 0.3, stein),
    s.eck(huettenwand(0.3), holz),
    s.striche(lagen, RITZE, 1.2),
    zeichneVorstoss(s, 6.4, 0.3, 2.15, 0.18, "#8a6c4c", 0.22),
    s.strich(3.8, 0.3, 3.8, 2.85, "#00000060", 1.6),
  ];
}

function scheiterbeige(s: Suedhofstift, deckung: string): Malschicht {
  const scheite = schritte(0.13, 0.9, 0.22).map((y) =>
    zaehle(6).map((k) => s.kreis(-1.3 + 0.22 * k, y, 0.09, "#b08a5c")),
  );
  return [s.kasten(-1.5, 0, 1.3, 1, "#6e5236"), scheite, s.eck(trapez(-0.85, 1.5, 1.3, 1, 1.15), deckung)];
}

export const zeichneMaiensaessHuette = suedhofzeichner("bau-maiensaess-huette", 6.4, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#5e4632", "#6b5038", "#54402e"]);
  const stein = waehleAus(zufall, ["#a39b8e", "#9a9286"]);
  const gemauert = zufall() < 0.15;
  const gekalkt = gemauert && zufall() < 0.4;
  // False for a masonry hut, which is what later picks the wall type. The short circuits also mean
  // that gekalkt draws only for masonry and huettenholz only for timber; limewash therefore comes
  // up in 0.15 * 0.4 = 6 % of cases.
  const huettenholz = !gemauert && waehleAus(zufall, ["#735639", "#63482f", "#7b5d3e"]);
  const platten = zufall() < 0.5;
  const deckung = waehleAus(zufall, platten ? STEINPLATTEN : SCHINDELGRAU);
  const mitBeige = zufall() < 0.7;
  const tuerholz = "#4a3828";

  const stall = [
    zeichneBruchsteinmauer(s, zufall, 0, 3.8, 1.6, stein, 0.28, MAUERFUGE),
    zeichneBretterwand(s, 1.3, 0, 0.85, 1.45, STALLTUER),
    s.kasten(1.15, 1.45, 1.15, 0.15, BALKEN),
  ];
  const heuboden = [
    zeichneVorstoesse(s, 0, 3.8, 1.6, 3.6, 0.18, "#7a5e44", 0.24),
    s.kasten(0, 1.6, 3.8, 2, holz),
    zeichneLagenstriche(s, 0, 3.8, 1.6, 3.6, 0.24, RITZE, 1.4),
    zeichneBretterwand(s, 1.4, 2.1, 0.85, 1, tuerholz, 0.21),
  ];
  const stalldach = [
    zeichneDachflaeche(s, -0.45, 4.25, 3.5, 5, deckung, { l: 0, r: 3.8, reihen: 0.26, reihenFarbe: "#00000040" }),
    !platten &&
      [
        [0.4, 4.2],
        [1.5, 4.5],
        [2.7, 4.25],
        [3.6, 4.6],
      ].map(([x, y]) => s.kreis(x, y, 0.14, "#8d877e")),
  ];
  // The timber hut starts its wall at 0.3 on a stone base, while the masonry wall runs down to the
  // ground. Both take their outline from huettenwand, so the roof below fits either one.
  const huette = huettenholz
    ? blockhuette(s, huettenholz, stein)
    : [
        s.eck(huettenwand(0), gekalkt ? "#d9d2c3" : stein),
        gekalkt
          ? zeichneSteinflecken(s, zufall, 3.9, 6.3, 0.1, 2, 4, 0.4, stein)
          : zeichneBruchsteinlagen(s, zufall, 3.8, 6.4, 0, 2.2, 0.28),
      ];
  const russ = s.eck(
    [
      [4.15, 1.7],
      [5.05, 1.7],
      [4.9, 2.25],
      [4.3, 2.3],
    ],
    "#0000001c",
    false,
  );
  const oeffnungen = [
    zeichneBretterwand(s, 4.2, 0, 0.8, 1.7, tuerholz),
    zeichneSuedhoffenster(s, 5.55, 1.15, 0.4, 0.4, licht, OHNE_KREUZ),
  ];
  // The roof band must hide the wall's sloping top: at x = 3.8 it spans about 2.78 to 3.00 around
  // the wall top at 2.85. The shadow comes first and begins at 2.79, so its upper edge disappears
  // under the roof.
  const pultdach = [
    s.eck(
      [
        [3.8, 2.79],
        [6.4, 2.18],
        [6.4, 1.93],
        [3.8, 2.54],
      ],
      SUEDHOF_SCHATTEN,
      false,
    ),
    s.eck(
      [
        [3.72, 2.8],
        [6.75, 2.09],
        [6.75, 2.31],
        [3.72, 3.02],
      ],
      deckung,
    ),
  ];
  return [
    stall,
    heuboden,
    stalldach,
    huette,
    russ,
    oeffnungen,
    pultdach,
    zeichneSuedhofkamin(s, 5, 2.5, 3.75, 0.45, stein),
    mitBeige && scheiterbeige(s, deckung),
  ];
});
