// Riegelhäuser, die der Straße den Giebel zeigen.

import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  EIN_KAEMPFER,
  TORFUGE,
  ZWEI_KAEMPFER,
  zeichneFensterreihe,
  zeichneGiebelabschluss,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneMannfigur, zeichneRiegelfelder } from "../../../zeichnen/haus/hof/riegel.ts";
import { zeichneTenntor } from "../../../zeichnen/haus/hof/tore.ts";
import { giebelfront, giebellinie, treppenlauf } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHofklebdach } from "../../../zeichnen/haus/hof/wandglieder.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import { andreaskreuz, dreieck, linienzug } from "../../../zeichnen/stift/weg.ts";

const AUFZUGSLADEN = "#5a4230";

/**
 * Layers are nested lists in painting order, so later entries lie over earlier ones. x runs right
 * from the left wall and y runs upward from the ground. Draws from zufall happen in source order,
 * so inserting or moving one changes what later choices receive.
 */
export const zeichneZuercherWeinbauernhaus = hofzeichner("k-zuercher-weinbauernhaus", 9, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#ebe5d6", "#e5dcc8"]);
  const balken = neuesGebaelk(s, waehleAus(zufall, ["#6b3a26", "#5a3a2a", "#7a4530", "#4f4038"]));
  const dach = waehleAus(zufall, ["#9c4a36", "#8a4332", "#a2553c"]);
  const tor = waehleAus(zufall, ["#6e4e34", "#5c5a48", "#7a5a3e"]);
  const mitAufzug = zufall() < 0.6;
  // Holds either false or a colour. The colour is drawn only if the first draw passes, and false
  // later drops the shutters from the living floor.
  const laden = zufall() < 0.4 && waehleAus(zufall, ["#5f7258", "#7a4a36"]);
  // The peak fits a roof slope of 1.45: half of the width 9 is 4.5, and 5.2 + 4.5 * 1.45 = 11.725.
  // The gable rails below repeat the 1.45, so eaves, peak and slope must change together.
  const [traufe, spitze, stein] = [5.2, 11.725, "#c8bea6"];
  const ortgang = giebellinie(0, 9, traufe, spitze);

  // The small cellar window is a stone box with a smaller dark box on top, which leaves a visible
  // rim 0.1 wide at each side.
  const keller = [
    s.kasten(0, 0, 9, 2.6, putz),
    zeichneTenntor(s, 2.6, 2, 2.3, stein, tor),
    s.kasten(0.8, 1.2, 0.6, 0.45, stein),
    s.kasten(0.9, 1.28, 0.4, 0.3, HOF_LOCHFARBE),
  ];
  // The middle rails stop at 6.45 and resume at 7.65, which keeps the bay free for the door from
  // 6.55 to 7.55. The two shutters stand at the outer ends of the window row: one ends at 1.0
  // before the window at 1.05, the other starts at 5.95 after the last window ends at 5.9.
  const wohngeschoss = [
    s.eck(giebelfront(0, 9, 2.6, traufe, spitze), putz),
    balken.pfosten([0.12, 0.95, 3.35, 4.3, 5.95, 6.45, 7.65, 8.88], 2.6, traufe),
    balken.riegel([2.62, 5.18], 0, 9, 2.4),
    balken.riegel([3.25, 4.5], 0.12, 6.45, 1.8),
    balken.riegel([3.25, 4.5], 7.65, 8.88, 1.8),
    balken.streben(andreaskreuz(0.95, 3.35, 2.62, 3.25), 1.5),
    balken.streben(
      [
        [3.35, 2.62, 4.3, 5.18],
        [8.88, 2.62, 7.65, 5.18],
      ],
      1.6,
    ),
    balken.streben([[0.12, 4.5, 0.95, 5.18]], 1.4),
    zeichneFensterreihe(s, [1.05, 1.8, 2.55, 4.45, 5.2], 3.35, 0.7, 1.05, licht, { quer: [0.55] }),
    laden && [0.55, 5.95].map((x) => s.kasten(x, 3.35, 0.45, 1.05, laden, false)),
    s.kasten(6.55, 2.62, 1, 2.15, "#5e3e28"),
    s.kasten(6.7, 4.25, 0.7, 0.35, licht),
  ];
  // The negative tread makes the stairs climb leftwards: 12 steps from x 10.1 end at 10.1 - 12 *
  // 0.2 = 7.7 and at height 12 * 0.215 = 2.58. The landing continues to 6.4, just below the door
  // sill at 2.62. The extra points close the outline, and the handrail gets its own timber set
  // because its colour differs.
  const treppe = [
    s.eck([...treppenlauf(10.1, 12, -0.2, 0.215), [6.4, 2.58], [6.4, 2.3], [7.4, 2.3], [8.4, 0]], "#b3aa94"),
    neuesGebaelk(s, "#3a3530").streben(
      linienzug([
        [9.95, 0.22],
        [9.95, 1.15],
        [7.75, 3.5],
        [7.75, 2.58],
      ]),
      0.9,
    ),
  ];
  // Each rail is shortened to the roof slope: at y 7.6 the inset is 2.4 / 1.45 = 1.66, so it runs
  // from about 1.66 to 7.34. The posts stop 0.08 below the gable line at their own x. The hatch
  // variant has a small roof peaking at 10.1, which stays below the dark opening at 10.45.
  const giebel = [
    [7.6, 9.8].map((y) => balken.riegel([y], (y - traufe) / 1.45, 9 - (y - traufe) / 1.45, 2)),
    [2.3, 4.5, 6.7].map((x) => balken.pfosten([x], traufe, ortgang(x) - 0.08, 1.8)),
    balken.streben(
      [
        [1, traufe, 2.3, 7.6],
        [8, traufe, 6.7, 7.6],
      ],
      1.5,
    ),
    zeichneFensterreihe(s, [2.75, 3.5, 5, 5.75], 5.75, 0.62, 0.95, licht, EIN_KAEMPFER),
    mitAufzug
      ? [
          s.kasten(3.85, 8.1, 1.3, 1.3, AUFZUGSLADEN),
          s.strich(4.5, 8.1, 4.5, 9.4, TORFUGE, 0.8),
          s.eck(dreieck(3.65, 5.35, 9.45, 0.65), dach),
        ]
      : zeichneHoffenster(s, 4.15, 8.2, 0.7, 0.95, licht, EIN_KAEMPFER),
    s.kasten(4.25, 10.45, 0.5, 0.55, HOF_LOCHFARBE),
  ];
  // The chimney comes first so that wall and roof hide its foot. It starts 1.6 below the peak and
  // is 2.5 high, so 0.9 shows above the peak.
  return [
    zeichneHofkamin(s, 4.2, spitze - 1.6, 0.6, 2.5),
    keller,
    wohngeschoss,
    treppe,
    giebel,
    zeichneGiebelabschluss(s, 0, 9, traufe, spitze, dach, { tief: 0.3, ueber: 0.45, dick: 0.42 }),
  ];
});

export const zeichneThurgauerRiegelbauernhaus = hofzeichner("k-thurgauer-riegelbauernhaus", 11, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#efe9dc", "#ebe3d2"]);
  const rot = waehleAus(zufall, ["#963a2a", "#8a3426", "#a0452e"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#9a5038", "#7d4a3a"]);
  // Listing 5 twice makes that door position twice as likely as 4 or 6.
  const tuerfeld = waehleAus(zufall, [4, 5, 5, 6]);
  const kreuze = zufall() < 0.6 ? [0, 9] : [];
  const gemauert = zufall() < 0.4;
  const mitAufzug = zufall() < 0.5;
  // The width 11 splits into ten fields of 1.1. The peak fits a slope of 1.28: 5.6 + 5.5 * 1.28 =
  // 12.64.
  const [traufe, spitze, feld, stein] = [5.6, 12.64, 1.1, "#b8b0a0"];
  const ortgang = giebellinie(0, 11, traufe, spitze);
  const balken = neuesGebaelk(s, rot);
  const felder = schritte(1, 9, 1);
  // The door straddles the border between two fields, so both lose their ground-floor window.
  const nebenDerTuer = felder.filter((k) => k !== tuerfeld && k !== tuerfeld + 1);
  // For door field 5 the door starts at 1.1 * 5 + 0.6 = 6.1 and ends at 7.1, centred on the field
  // border at 6.6. kehle is the gable inset at height 8.3: 2.7 / 1.28 = 2.11.
  const [tuerX, kehle] = [feld * tuerfeld + 0.6, (8.3 - traufe) / 1.28];

  const wand = [
    s.kasten(0, 0, 11, 0.6, stein),
    s.eck(giebelfront(0, 11, 0.6, traufe, spitze), putz),
    balken.riegel([0.62, 3.1, traufe], 0, 11, 2.4),
  ];
  // The masonry box reaches from 0.6 to 3.1 and so covers the sill beam already painted with the
  // wall. Its windows sit centred in their fields: 0.17 + 0.76 + 0.17 = 1.1. The colour draw in
  // this branch is the last one, so it shifts no other choice.
  const erdgeschoss = gemauert
    ? [
        s.kasten(0, 0.6, 11, 2.5, waehleAus(zufall, ["#e6dfcf", "#ddd6c4"])),
        zeichneFensterreihe(
          s,
          nebenDerTuer.map((k) => feld * k + 0.17),
          1.3,
          0.76,
          1.15,
          licht,
          ZWEI_KAEMPFER,
        ),
      ]
    : zeichneRiegelfelder(s, 0, 11, 0.62, 3.1, 10, nebenDerTuer, kreuze, rot, licht);
  const obergeschoss = zeichneRiegelfelder(s, 0, 11, 3.1, traufe, 10, felder, kreuze, rot, licht);
  const tuer = [
    s.kasten(tuerX, 0.62, 1, 2.15, "#5e3a26"),
    s.kasten(tuerX + 0.12, 2.35, 0.76, 0.3, licht),
    s.kasten(tuerX - 0.2, 0.2, 1.4, 0.2, "#a8a090"),
    s.kasten(tuerX - 0.1, 0.4, 1.2, 0.22, stein),
  ];
  const klebdaecher = [2.95, 5.4].map((y) => zeichneHofklebdach(s, 0, 11, y, dach));
  // Windows go only into fields that fit under the slope, four in the lower band and two in the
  // upper. Passing ortgang lets the framing follow the gable line. The small roof at 8.15 is
  // pulled in by 0.25 from the gable edge on both sides.
  const giebel = [
    balken.riegel([8.3], kehle, 11 - kehle, 2),
    zeichneRiegelfelder(s, 0, 11, traufe, 8.3, 10, [3, 4, 5, 6], [], rot, licht, ortgang),
    zeichneRiegelfelder(s, 0, 11, 8.3, 10.8, 10, [4, 5], [], rot, licht, ortgang),
    zeichneHofklebdach(s, kehle + 0.25, 10.75 - kehle, 8.15, dach, 0.36),
    mitAufzug
      ? [s.kasten(5.1, 10.35, 0.8, 0.85, AUFZUGSLADEN), s.eck(dreieck(4.95, 6.05, 11.22, 0.4), dach)]
      : s.kasten(5.2, 11.2, 0.6, 0.6, HOF_LOCHFARBE),
  ];
  return [
    zeichneHofkamin(s, 5.2, spitze - 1.6, 0.6, 2.5),
    wand,
    erdgeschoss,
    obergeschoss,
    tuer,
    klebdaecher,
    giebel,
    zeichneGiebelabschluss(s, 0, 11, traufe, spitze, dach, { ueber: 0.75, dick: 0.48 }),
  ];
});

export const zeichneSundgauerBauernhaus = hofzeichner("k-sundgauer-bauernhaus", 11, (s, licht, zufall) => {
  // The first colour appears again at the end of the list, which doubles its chance.
  const gefach = waehleAus(zufall, ["#9fb0c2", "#a9b8c6", "#d8b870", "#d9aa9c", "#b8c49e", "#9fb0c2"]);
  const holz = waehleAus(zufall, ["#4e3222", "#6a3526", "#5a3a28"]);
  const laden = waehleAus(zufall, ["#6b7a5c", "#7a5a42", "#5f6f78"]);
  const dach = waehleAus(zufall, ["#9a4a36", "#8a4634", "#a2573e"]);
  const gemauert = zufall() < 0.35;
  // The upper floor overhangs the 11 wide ground floor by 0.18 on each side. With half the width
  // 5.68 and a slope of 1.15 the peak is 5.2 + 5.68 * 1.15 = 11.732. The front is cut off at walm,
  // well below that peak.
  const [links, rechts, traufe, walm, spitze] = [-0.18, 11.18, 5.2, 8.9, 11.732];
  const balken = neuesGebaelk(s, holz);

  // In the masonry variant false replaces the timber list, and the same box takes a wall colour
  // instead of the infill colour.
  const erdgeschoss = [
    s.kasten(0, 0, 11, 0.5, "#b9b0a0"),
    s.kasten(0, 0.5, 11, 2.4, gemauert ? "#e6ded0" : gefach),
    !gemauert && [
      balken.pfosten([0.1, 1.5, 3.3, 5, 6.8, 9.5, 10.9], 0.5, 2.9),
      balken.riegel([0.52], 0, 11, 2.4),
      balken.riegel([1.4], 0, 11, 1.5),
      zeichneMannfigur(s, 9.5, 10.9, 0.5, 2.9, holz),
    ],
    zeichneFensterreihe(s, [2, 7.4], 1.25, 0.8, 1.15, licht, { laden, ...ZWEI_KAEMPFER }),
  ];
  const tuer = [
    s.kasten(3.8, 0.5, 1, 2.15, "#5e3e28"),
    s.kasten(3.9, 2.25, 0.8, 0.32, licht),
    s.kasten(3.6, 0.3, 1.4, 0.2, "#a8a090"),
  ];
  // Windows of width 0.9 sit centred between posts 1.6 apart, for example 1.95 to 2.85 between 1.6
  // and 3.2. The outer bays carry the braced figures and the middle bay the cross, so moving a
  // post means moving its neighbours' contents.
  const obergeschoss = [
    s.eck(giebelfront(links, rechts, 2.9, traufe, spitze, walm), gefach),
    balken.riegel([2.92], links, rechts, 2.6),
    balken.riegel([3.6], links, rechts, 1.5),
    balken.riegel([traufe], links, rechts, 2.2),
    balken.pfosten([-0.08, 1.6, 3.2, 4.8, 6.2, 7.8, 9.4, 11.08], 2.9, traufe),
    [-0.08, 9.4].map((x) => zeichneMannfigur(s, x, x + 1.68, 2.9, traufe, holz)),
    zeichneFensterreihe(s, [1.95, 3.55, 6.55, 8.15], 3.75, 0.9, 1.15, licht, ZWEI_KAEMPFER),
    balken.streben(andreaskreuz(4.8, 6.2, 3.6, traufe), 1.4),
  ];
  // The rail ends at 7.1 follow the slope: 1.9 / 1.15 = 1.652, giving -0.18 + 1.652 = 1.472 on the
  // left and 9.528 on the right.
  const giebel = [
    balken.riegel([7.1], 1.472, 9.528, 1.8),
    balken.pfosten([2.8, 8.2], traufe, 7.1, 1.8),
    balken.pfosten([5.5], traufe, walm, 1.8),
    balken.streben(
      [
        [1.2, traufe, 2.8, 7.1],
        [9.8, traufe, 8.2, 7.1],
      ],
      1.4,
    ),
    balken.riegel([8.88], 3.337, 7.663, 1.8),
    zeichneFensterreihe(s, [3.4, 6.7], 5.5, 0.85, 1.05, licht, { laden, ...EIN_KAEMPFER }),
    s.kasten(4.95, 7.4, 1.1, 1, "#4a3828"),
  ];
  // The chimney is measured from the lowered ridge at 10.6, not from spitze: 10.6 - 1.6 = 9, so
  // again 0.9 stands above the ridge.
  return [
    zeichneHofkamin(s, 5.2, 9, 0.6, 2.5),
    erdgeschoss,
    tuer,
    obergeschoss,
    giebel,
    zeichneGiebelabschluss(s, links, rechts, traufe, spitze, dach, {
      ueber: 0.8,
      dick: 0.48,
      walm,
      first: 10.6,
      firstHalb: 0.5,
    }),
  ];
});
