/*
 * Draws two winegrowers' houses as nested lists of paint layers on a drawing pen with the ground
 * at y = 0. Each drawer first takes its colours and variants from the shared random source, then
 * builds wall, cellar, living floor, stairs and roof as separate groups, and returns them from
 * back to front, so later groups cover earlier ones. Random calls run in statement order, so
 * moving or adding one changes what the same random sequence yields afterwards. Coordinates are
 * plain numbers that must agree between groups, for example stair top, gallery deck and door sill.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { treppenlauf } from "../../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Zufall } from "../../../zeichnen/stift/typen.ts";
import { gespiegelt, linienzug, senkrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneDachflaeche, zeichneSuedhofkamin } from "./daecher.ts";
import { LUKENDUNKEL, STEINPLATTEN, SUEDHOF_EISEN, SUEDHOF_SCHATTEN, TUERHOLZ } from "./farben.ts";
import { zeichneBrettfugen, zeichneGelaender } from "./holzwerk.ts";
import { zeichneBruchsteinmauer, zeichneEckverband, zeichneSteinflecken } from "./mauerwerk.ts";
import {
  VERGITTERT,
  zeichneBretterwand,
  zeichneFensterzeile,
  zeichneSuedhoffenster,
  zeichneTuerfugen,
} from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

/** Ein Kellertor mit Stichbogen um `mitte`, `b` breit und bis zum Kämpfer `h` hoch. */
function kellertor(
  s: Suedhofstift,
  mitte: number,
  b: number,
  h: number,
  rand: number,
  stein: string,
  fugen: number[],
): Malschicht {
  // The stone arch is painted first and is wider than the door by `rand` on each side, so the door
  // leaves a visible surround. With mitte 2, b 2 and rand 0.15 the door spans 1 to 3 and the stone
  // 0.85 to 3.15. The middle joint rises to h + 0.35, the crown of the door arch, while the joints
  // in `fugen` stop at h + 0.25 because the arch is lower away from the centre.
  const links = mitte - b / 2;
  return [
    s.stich(links - rand, 0, b + 2 * rand, h + rand - 0.1, 0.45, stein, true),
    s.stich(links, 0, b, h, 0.35, TUERHOLZ),
    zeichneTuerfugen(s, [mitte], 0, h + 0.35),
    zeichneTuerfugen(s, fugen, 0, h + 0.25),
  ];
}

export const zeichneUnterwalliserWeinbauernhaus = suedhofzeichner(
  "bau-unterwalliser-weinbauernhaus",
  12,
  (s, licht, zufall) => {
    // About one house in three is plastered, as the draw must fall below 0.35.
    const verputzt = zufall() < 0.35;
    const stein = waehleAus(zufall, ["#9a8f80", "#8f8578", "#a19684"]);
    // Doubles as colour and switch: without plaster it is false, and no colour is picked, so the
    // later picks continue from an earlier point of the random sequence.
    const putz = verputzt && waehleAus(zufall, ["#d6cdbb", "#cfc4ae"]);
    const holz = waehleAus(zufall, ["#5a3e28", "#4e3522", "#664630"]);
    // `holz` is one of the three candidates, so it has to be chosen before the shutters, which
    // then sometimes match the woodwork.
    const laden = waehleAus(zufall, ["#6b7560", "#5f6a5e", holz]);
    const verschalt = zufall() < 0.5;

    // A plastered wall is a flat box with patches of the stone colour showing through; otherwise
    // the whole 12 by 6 face is rubble masonry. The corner stones follow in both cases and lie on
    // top of either surface.
    const mauer = [
      putz
        ? [s.kasten(0, 0, 12, 6, putz), zeichneSteinflecken(s, zufall, 0.4, 11.6, 0.3, 5.4, 8, 0.8, stein)]
        : zeichneBruchsteinmauer(s, zufall, 0, 12, 6, stein, 0.3, "#00000048"),
      zeichneEckverband(s, 0, 12, 0, 6, 0.45, 0.8, 0.5, "#b8ad9a"),
    ];
    const keller = [
      kellertor(s, 2, 2, 1.55, 0.15, "#b9ae9a", [1.5, 2.5]),
      zeichneSuedhoffenster(s, 7.3, 1.2, 0.5, 0.55, licht, VERGITTERT),
      zeichneBretterwand(s, 9.6, 0, 1, 1.95, holz),
    ];
    // The door starts at 2.54, which is the top of the gallery deck (2.4 + 0.14). Move the deck
    // and this sill together.
    const wohnung = [
      zeichneFensterzeile(s, [1.3, 3.5], 3, 0.8, 1.1, licht, { laden, rahmen: "#c9bfad", rb: 0.1 }),
      zeichneBretterwand(s, 7, 2.54, 0.9, 2, holz),
      zeichneSuedhoffenster(s, 9.7, 3.1, 0.75, 1, licht, { laden }),
    ];
    // Boarding covers the right half of the strip from 5 to 6; without it a small window sits on
    // the left instead, never both.
    const estrich = verschalt
      ? [s.kasten(6, 5, 6, 1, holz), zeichneBrettfugen(s, 6, 12, 5, 6, 0.2, "#00000050")]
      : zeichneSuedhoffenster(s, 2, 5.1, 0.5, 0.5, licht);
    // The parts stack without gaps: brackets end at 2.1 + 0.3 = 2.4 under the deck, and the posts
    // run from 2.54 by 3.46 up to the wall top at 6.
    const laube = [
      s.kasten(6, 2.4, 5.7, 0.14, holz),
      [6.2, 8.8, 11.3].map((x) => s.kasten(x, 2.1, 0.18, 0.3, "#3a281a")),
      zeichneGelaender(s, 6, 11.7, 2.54, 3.45, schritte(6.2, 11.65, 0.15), holz, 1.4),
      [6, 8.85, 11.54].map((x) => s.kasten(x, 2.54, 0.16, 3.46, holz)),
    ];
    // Ten steps of 0.28 by 0.25 lead from x = 3.2 to x = 6 at height 2.5, just below the deck, and
    // the point [6, 0] closes the outline down to the ground. The handrail ends at 3.45, the
    // height of the gallery railing.
    const treppe = [
      s.eck([...treppenlauf(3.2, 10, 0.28, 0.25), [6, 0]], "#a89e8e"),
      s.striche(
        [
          [3.3, 1.1, 6, 3.45],
          [4.2, 0.95, 4.2, 1.9],
          [5.1, 1.75, 5.1, 2.7],
        ],
        SUEDHOF_EISEN,
        0.9,
      ),
    ];
    const dach = zeichneDachflaeche(s, -0.5, 12.5, 5.9, 7.9, waehleAus(zufall, STEINPLATTEN), {
      l: 0,
      reihen: 0.32,
      reihenFarbe: "#00000045",
    });
    // The chimney comes after the roof because its foot at 6.9 lies within the roof face, which
    // would otherwise hide it.
    return [
      mauer,
      keller,
      wohnung,
      estrich,
      laube,
      treppe,
      dach,
      zeichneSuedhofkamin(s, 2.6, 6.9, 8.6, 0.6, stein, "#5f5b56"),
    ];
  },
);

/**
 * Paints a low vineyard wall just right of the 8 wide house, then stakes, then foliage over them.
 * Wall, leaf edge and leaf colour take random values in that order.
 */
function rebmauer(s: Suedhofstift, zufall: Zufall): Malschicht {
  const mauer = zeichneBruchsteinmauer(s, zufall, 8.05, 10.35, 1.2, "#a49a88", 0.3);
  const stickel = s.striche(senkrechte(schritte(8.35, 10.3, 0.42), 1.2, 2.3), "#5a4632");
  // The upper leaf edge wavers between 1.8 and 2.1, so the stakes, which reach 2.3, still poke out
  // above it.
  const laub = schritte(8.15, 10.3, 0.21).map((x): Punkt => [x, 1.8 + 0.3 * zufall()]);
  return [
    mauer,
    stickel,
    s.eck([[8.1, 1.25], ...laub, [10.3, 1.25]], waehleAus(zufall, ["#5f7d3f", "#6e8a48"]), false),
  ];
}

/**
 * Paints the hipped roof with flared eaves: a shadow on the wall top, half an outline mirrored
 * about x = 4, and the tile rows. The lowest section is flatter (0.55 across for 0.45 up) than the
 * slope above it (2.75 for 3.4).
 */
function aufgeschobenerWalm(s: Suedhofstift, ziegel: string): Malschicht {
  // The row ends follow the slope from (-0.15, 8.8) to (2.6, 12.2), pulled in by 0.05. At y = 9.15
  // that gives about 0.18 on the left and 7.82 on the right. The slope is written out here again,
  // so a change to the roof corners needs the same change in this formula.
  const reihen = schritte(9.15, 12, 0.36).map((y): Linie => {
    const links = -0.1 + ((y - 8.8) / 3.4) * 2.75;
    return [links, y, 8 - links, y];
  });
  return [
    s.kasten(0, 8.25, 8, 0.35, SUEDHOF_SCHATTEN, false),
    s.eck(
      gespiegelt(
        [
          [-0.7, 8.35],
          [-0.15, 8.8],
          [2.6, 12.2],
        ],
        4,
      ),
      ziegel,
    ),
    s.striche(reihen, "#00000030", 0.7),
  ];
}

export const zeichneLavauxWinzerhaus = suedhofzeichner("bau-lavaux-winzerhaus", 8, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#e4d6bd", "#dccbb0", "#e8dcc8"]);
  const molasse = waehleAus(zufall, ["#b9ad8e", "#b4ab91", "#c2b490"]);
  const laden = waehleAus(zufall, ["#6f8a6a", "#5f7a60", "#8a8f94"]);
  const ziegel = waehleAus(zufall, ["#94543c", "#8a4e3a", "#9c6248"]);
  // Last use of the random source in this drawer, so whether the vines appear has no effect on the
  // colours of the house.
  const reben = zufall() < 0.7 && rebmauer(s, zufall);

  const mauer = [
    s.kasten(0, 0, 8, 8.6, putz),
    s.kasten(0, 0, 8, 0.45, molasse),
    zeichneEckverband(s, 0, 8, 0.45, 8.6, 0.5, 0.7, 0.45, molasse),
  ];
  const keller = [
    kellertor(s, 1.95, 2.1, 1.75, 0.2, molasse, [1.4, 2.5]),
    s.kasten(3.8, 0.8, 0.7, 0.4, molasse),
    s.kasten(3.9, 0.87, 0.5, 0.26, LUKENDUNKEL),
  ];
  // The door opening begins at 3, level with the stair landing, with a stone margin of 0.15 at the
  // sides and top. It takes the third window axis, so only the upper row has a window at x = 5.
  const wohnung = [
    s.kasten(4.8, 3, 1.25, 2.35, molasse),
    zeichneBretterwand(s, 4.95, 3, 0.95, 2.2, "#5a4632"),
    zeichneFensterzeile(s, [1, 2.95], 3.6, 0.75, 1.35, licht, { rahmen: molasse, laden, rb: 0.12 }),
    zeichneFensterzeile(s, [1, 2.95, 5], 6.3, 0.75, 1.25, licht, { rahmen: molasse, laden, rb: 0.11 }),
  ];
  // The negative step width makes the flight climb to the left: twelve steps of 0.17 by 0.25 reach
  // x = 5.88 at height 3, where the landing runs on to 4.7. The extra post at x = 7 starts at
  // 2.62, on the sloping handrail.
  const treppe = [
    s.eck([...treppenlauf(7.92, 12, -0.17, 0.25), [4.7, 3], [4.7, 0]], "#b3a88f"),
    s.striche(
      [
        ...linienzug([
          [6.1, 3],
          [6.1, 4],
          [7.9, 1.25],
          [7.9, 0.3],
        ]),
        [7, 2.62, 7, 1.7],
      ],
      SUEDHOF_EISEN,
      0.9,
    ),
  ];
  return [
    reben,
    mauer,
    keller,
    wohnung,
    treppe,
    aufgeschobenerWalm(s, ziegel),
    zeichneSuedhofkamin(s, 5.2, 10.6, 12.8, 0.55, putz),
  ];
});
