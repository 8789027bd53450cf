/*
 * Draws a small vineyard hut with two vines, in changing materials, with a hipped or a gabled
 * roof, and sometimes raised on a dry stone wall. Two pens share the work: `grund` measures from
 * the ground, `s` from the foot of the hut, and they coincide if there is no wall. Most parts use
 * `s` and need not know about the wall. Wall, masonry and corner treatment depend on the material,
 * and the roof is painted last.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck } from "../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { FUGE, KERBE, MESSING, SPROSSE, STEGHOLZ, TORHOLZ, ZIEGELLAGE } from "./farben.ts";
import { zeichneQuaderecken } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { anteilslagen, dachband, glockenweg, stossfugen } from "./umrisse.ts";

const BREITE = 3.6;
const MITTE = BREITE / 2;
const TRAUFE = 2.4;
const MAUER = 0.9;
const WERKSTEIN = "#c9c0ae";
const TROCKENFUGE = "#6f685c";
const WANDFARBEN = { kalk: "#e8e1d2", ocker: "#dcc59c", bruchstein: "#a9a192" };
/**
 * Leaf outline of a vine: x counts from the stem, y from the ground the vine stands on. The post
 * reaches 1.6 and so just clears the leaves.
 */
const REBLAUB: Vieleck = [
  [-0.2, 0.6],
  [-0.26, 0.95],
  [-0.14, 1.15],
  [-0.2, 1.45],
  [0, 1.55],
  [0.18, 1.4],
  [0.12, 1.1],
  [0.24, 0.85],
  [0.1, 0.6],
];

export const zeichneRebhaeuschen = seezeichner("rebhaeuschen", BREITE, (grund, licht, zufall) => {
  // "kalk" is listed twice and is therefore twice as likely as either of the others.
  const stoff = waehleAus(zufall, ["kalk", "kalk", "ocker", "bruchstein"] as const);
  const [gewalmt, aufMauer] = [zufall() < 0.5, zufall() < 0.55];
  // A bell needs the gabled roof. With a hipped roof no number is drawn here, so the following
  // choices come from earlier draws.
  const mitGlocke = !gewalmt && zufall() < 0.4;
  const rebenLinks = zufall() < 0.5;
  const dach = waehleAus(zufall, ["#a4583e", "#9a4a36", "#b0654a"]);
  const tuer = waehleAus(zufall, [TORHOLZ, "#4f6b4a", "#6a4a3a"]);
  const boden = aufMauer ? MAUER : 0;
  // A negative value raises the pen: with the wall, y = 0 on `s` is 0.9 above the ground. The
  // vines use it too and stand on the wall.
  const s = grund.gesenkt(-boden);
  return [
    (rebenLinks ? [-0.75, -0.3] : [3.9, 4.35]).map((x) => rebstock(s, x)),
    aufMauer && rebmauer(grund, rebenLinks ? -1 : -0.3),
    s.kasten(0, 0, BREITE, TRAUFE, WANDFARBEN[stoff]),
    !gewalmt && s.eck(dreieck(0, BREITE, TRAUFE, 1.8), WANDFARBEN[stoff]),
    stoff === "bruchstein" && bruchsteine(grund, boden),
    s.kasten(0, 0, BREITE, 0.3, "#b3aa98", false),
    stoff !== "bruchstein" &&
      zeichneQuaderecken(s, 0, BREITE, 0.3, TRAUFE, { lage: 0.36, hoehe: 0.32, lang: 0.42, kurz: 0.25 }, WERKSTEIN),
    tuerUndFenster(s, tuer, licht),
    gewalmt ? walmdach(s, dach) : satteldach(s, dach, mitGlocke),
  ];
});

function rebstock(s: Seestift, x: number): Malschicht {
  return [
    s.strich(x, 0, x, 1.6, STEGHOLZ, 1.2),
    s.zug(
      [
        [x + 0.05, 0],
        [x - 0.06, 0.35],
        [x + 0.04, 0.6],
      ],
      "#4a3a2a",
      2.2,
    ),
    s.eck(
      REBLAUB.map(([aus, y]) => [x + aus, y]),
      "#5a7a3e",
      false,
    ),
    s.striche(
      [
        [x - 0.14, 0.9, x + 0.04, 1],
        [x - 0.06, 1.22, x + 0.1, 1.34],
      ],
      "#3f5a2c",
      0.8,
    ),
    s.kreis(x + 0.1, 0.72, 0.06, "#4a3a5a", false),
  ];
}

/**
 * The wall is 4.9 long and shifts towards the vines: -1 to 3.9 if they stand on the left, -0.3 to
 * 4.6 on the right. Either way it carries hut and vines.
 */
function rebmauer(s: Seestift, x: number): Malschicht {
  return [
    s.kasten(x, 0, 4.9, MAUER, "#9c9486"),
    s.striche(
      [...waagrechte([0.3, 0.6], x, x + 4.9), ...stossfugen(x + 0.25, x + 4.8, 0.5, 0, 0.3, 3)],
      TROCKENFUGE,
      0.6,
    ),
  ];
}

/**
 * Expects the pen `grund`, which is why `boden` is added to the heights here. Passing the raised
 * pen would lift the stones twice.
 */
function bruchsteine(s: Seestift, boden: number): Malschicht {
  // Each row's offset is computed from its height, so it looks irregular but stays the same on
  // every run: y = 0.3 gives 2.1 % 0.4 = 0.1 and a start at 0.2, y = 0.62 a start at 0.44.
  const steine = schritte(boden + 0.3, boden + TRAUFE - 0.1, 0.32).flatMap((y) =>
    schritte(0.1 + ((7 * y) % 0.4), 3.2, 0.7).map((x): Linie => [x, y, x + 0.45, y + 0.02]),
  );
  return [
    s.striche(steine, TROCKENFUGE, 0.7),
    s.striche(senkrechte([0.12, 3.48], boden, boden + TRAUFE), WERKSTEIN, 3),
  ];
}

/**
 * The stone surround shows 0.12 beside the door and 0.2 above it. It is painted after the plinth,
 * so the door reaches down to the ground.
 */
function tuerUndFenster(s: Seestift, tuer: string, licht: string): Malschicht {
  return [
    s.kasten(0.63, 0, 1.09, 2.05, WERKSTEIN, false),
    s.kasten(0.75, 0, 0.85, 1.85, tuer),
    s.striche(waagrechte([0.6, 1.3], 0.75, 1.6), FUGE, 0.8),
    s.strich(1.175, 0, 1.175, 1.85, KERBE, 0.8),
    s.kasten(2.25, 1, 0.5, 0.6, licht),
    s.striche(senkrechte([2.42, 2.58], 1, 1.6), SPROSSE),
    s.kasten(2.2, 0.95, 0.6, 0.08, "#b8ad98", false),
  ];
}

function walmdach(s: Seestift, dach: string): Malschicht {
  // Only the left half is given; mirroring about 1.8 adds 3.95 and 2.5, so the roof stays
  // symmetrical when these points change.
  const flaeche = gespiegelt(
    [
      [-0.35, TRAUFE - 0.1],
      [1.1, TRAUFE + 1.35],
    ],
    MITTE,
  );
  return [
    s.eck(flaeche, dach),
    s.striche(anteilslagen(flaeche, [0.22, 0.44, 0.66, 0.88]), ZIEGELLAGE, 0.7),
    s.zug(flaeche, "#7a3a2a", 1.8),
  ];
}

/**
 * The band follows the gable and leaves its face visible. Without a bell a round opening sits in
 * that face; with one, two posts at equal distance from the middle carry a small roof above the
 * ridge, and the bell hangs between them.
 */
function satteldach(s: Seestift, dach: string, mitGlocke: boolean): Malschicht {
  return [
    s.eck(dachband(-0.35, 3.95, TRAUFE - 0.2, TRAUFE + 2.08, 0.23, 0.28), dach),
    mitGlocke
      ? [
          s.striche(senkrechte([1.6, 2], TRAUFE + 2, TRAUFE + 2.6), TORHOLZ, 1.4),
          s.eck(dreieck(1.48, 2.12, TRAUFE + 2.6, 0.25), dach),
          s.pfad(glockenweg(MITTE, 0.24, TRAUFE + 2.15, TRAUFE + 2.5), MESSING),
        ]
      : s.kreis(MITTE, TRAUFE + 0.85, 0.2, SPROSSE),
  ];
}
