/*
 * Draws two farm outbuildings, a closed barn seen from its gable end and an open shed on three
 * posts. Each drawing function first settles colours and variants through zufall, then builds
 * named layers and returns them from back to front. Roofs come last, so they cover the upper edges
 * of walls and posts. Optional parts are either false or swapped for another layer, which keeps
 * the returned list the same length.
 */
import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import { OHNE_KAEMPFER, zeichneGiebelabschluss, zeichneHalbtuer } from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneLeiterwagen } from "../../../zeichnen/haus/hof/leiterwagen.ts";
import { giebelfront, giebellinie } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHolzbeige } from "../../../zeichnen/haus/holzbeige.ts";
import { zeichneHoffugen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck } from "../../../zeichnen/stift/weg.ts";
import { zeichneScheunentor } from "./scheunentor.ts";

export const zeichneHeuscheune = hofzeichner("k-heuscheune", 12, (s, licht, zufall) => {
  const bretter = waehleAus(zufall, ["#8f8674", "#86745c", "#7b5b3e", "#94795a"]);
  const tor = waehleAus(zufall, ["#6e5038", "#76624c", "#5f4a36"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#7d4a3a", "#98563e", "#86503e"]);
  // The empty object adds nothing when spread into the roof options, so the roof keeps its plain
  // gable.
  const gerschild = zufall() < 0.45 ? { walm: 9.6, first: 11.4, firstHalb: 0.5 } : {};
  const mitStall = zufall() < 0.6;
  const [traufe, spitze, balken, seil] = [5, 11.3, "#4a3a2a", "#3a3128"];
  const ortgang = giebellinie(0, 12, traufe, spitze);

  // Takes the height first and returns a function of x, so one row of slots can be mapped over its
  // x positions.
  const luftspalt = (y: number) => (x: number) => s.kasten(x, y, 0.08, 0.9, HOF_LOCHFARBE, false);
  // The upper end of the board joints is a function, so each joint stops 0.1 below the gable line:
  // at x 3 that is 5 + 3 * 1.05 - 0.1 = 8.05.
  const wand = [
    s.kasten(0, 0, 12, 0.5, "#b4ad9c"),
    s.eck(giebelfront(0, 12, 0.5, traufe, spitze), bretter),
    zeichneHoffugen(s, 0, 12, 0.5, (x) => ortgang(x) - 0.1, 0.3, "#00000033"),
    s.strich(0, traufe, 12, traufe, balken, 1.6),
    [3.3, 4.2, 7.8, 8.7].map(luftspalt(6.2)),
    [4.6, 7.4].map(luftspalt(7.6)),
  ];
  // The dark box is 0.1 larger than the gate at both sides and at the top, and what remains
  // visible forms the frame.
  const einfahrt = [
    s.kasten(3.95, 0.5, 4.1, 4.05, balken),
    zeichneScheunentor(s, 4.05, 7.95, 0.5, 4.45, tor, 0.3, [0.9, 4]),
    s.kasten(3.6, 0, 4.8, 0.5, "#a8a18f"),
  ];
  const stall = mitStall && [
    zeichneHalbtuer(s, 1, 0.5, 1, 1.95, "#5a4632", 1.5),
    zeichneHoffenster(s, 9.6, 1.6, 0.7, 0.55, licht, OHNE_KAEMPFER),
  ];
  // The single leaf covers 5.45 to 6 of an opening from 5.4 to 6.6, so the right half stays dark.
  // The rope hangs from the beam at 9.3 down to 7.2.
  const aufzug = [
    s.kasten(5.4, 7.7, 1.2, 1.1, "#3a2e24"),
    zeichneBlock(s, 5.45, 7.7, 0.55, 1.05, tor),
    s.eck(dreieck(5.1, 6.9, 8.85, 0.65), dach),
    s.kasten(5.88, 9.3, 0.24, 0.24, "#5a4630"),
    s.strich(6, 9.3, 6, 7.2, seil, 0.7),
    s.strich(5.9, 7.2, 6.1, 7.2, seil, 1.2),
  ];
  return [
    wand,
    einfahrt,
    stall,
    aufzug,
    zeichneGiebelabschluss(s, 0, 12, traufe, spitze, dach, { ueber: 1, dick: 0.5, ...gerschild }),
  ];
});

function pflugUndEgge(s: Zeichenstift): Malschicht {
  return [
    s.strich(5.4, 0.1, 6.9, 0.9, "#8a7050", 1.8),
    s.strich(6.9, 0.9, 7.6, 1.4, "#8a7050", 1.4),
    s.eck(dreieck(5.3, 5.9, 0, 0.4), "#5a5a58"),
    s.kasten(7.2, 0, 1.4, 1.6, "#7a6448"),
    neuesGebaelk(s, "#3a332c").riegel(schritte(0.25, 1.6, 0.3), 7.2, 8.6, 0.8),
  ];
}

export const zeichneWagenschopf = hofzeichner("k-wagenschopf", 9, (s, _licht, zufall) => {
  const holz = waehleAus(zufall, ["#8a6444", "#7b5a3e", "#94704c", "#86745c"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#7d4a3a", "#98563e", "#6d5f50"]);
  const first = zufall() < 0.35 ? 4.3 : 5.3;
  const mitBeige = zufall() < 0.55;

  const rueckwand = [s.kasten(0, 0, 9, 3.2, "#4a3c2e", false), zeichneHoffugen(s, 0, 9, 0, 3.2, 0.3, "#00000033")];
  // Each post is 0.2 wide and stands on a stone that projects 0.1 on both sides. The post ends at
  // 0.22 + 2.95 = 3.17, inside the beam from 3.1 to 3.38 that is painted over it.
  const pfosten = [0.05, 4.4, 8.75].map((x) => [
    s.kasten(x - 0.1, 0, 0.4, 0.22, "#aaa392"),
    s.kasten(x, 0.22, 0.2, 2.95, holz),
  ]);
  // The braces start at the post faces, so their x values depend on the posts: 4.4 and 4.6 are the
  // two sides of the middle post.
  const buege = neuesGebaelk(s, holz).streben(
    [
      [0.25, 2.5, 1, 3.17],
      [4.4, 2.5, 3.65, 3.17],
      [4.6, 2.5, 5.35, 3.17],
      [8.75, 2.5, 8, 3.17],
    ],
    2,
  );
  return [
    rueckwand,
    zeichneLeiterwagen(s, 1, "#b08a5e"),
    mitBeige ? zeichneHolzbeige(s, 5.6, 2.6, 1.7) : pflugUndEgge(s),
    pfosten,
    buege,
    s.kasten(-0.2, 3.1, 9.4, 0.28, holz),
    zeichneTraufschatten(s, -0.2, 9.2, 3.1, 0.25),
    zeichneTraufdach(s, -0.7, 9.7, 3.3, first, dach, { reihe: 0.4 }),
  ];
});
