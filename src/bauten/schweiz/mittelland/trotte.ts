/*
 * Draws a long plastered building seen from the eaves side, with an arched gate that is either
 * shut or stands open on a press. Random choices settle colours, press, side entrance and roof
 * shape; the layers then go from wall to roof. Each press is built by a function of its own, in
 * coordinates of the whole front, so it has to fit the gate opening from x = 7 to 10.4.
 */
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import { zeichneGewaendetuer, zeichneQuaderecken, zeichneTorfuge } from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { stichbogentor } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneLukarne } from "../../../zeichnen/haus/hof/wandglieder.ts";
import { zeichneHoffugen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";

/**
 * Symmetrical about x = 8.7, the middle of the gate. The parts stack without gaps: basket from
 * 0.64 to 1.79, plate to 1.93, then the screw up through the crossbeam to 3.03.
 */
function spindelpresse(s: Zeichenstift): Malschicht {
  const eisen = "#6c7072";
  const korb = [
    s.kasten(7.95, 0.64, 1.5, 1.15, "#a8865c"),
    zeichneHoffugen(s, 7.95, 9.45, 0.64, 1.79, 0.17, "#2a2018", 1),
    neuesGebaelk(s, eisen).riegel([0.82, 1.58], 7.95, 9.45, 1.8),
  ];
  const gestell = [
    [7.56, 9.66].map((x) => s.kasten(x, 0.64, 0.18, 2.1, eisen, false)),
    s.kasten(7.5, 2.7, 2.4, 0.24, eisen, false),
  ];
  const spindel = [
    s.kasten(8.05, 1.79, 1.3, 0.14, eisen, false),
    s.kasten(8.63, 1.93, 0.14, 1.1, "#8a8e90", false),
    s.kasten(7.95, 2.26, 1.5, 0.1, eisen, false),
    s.kreis(8.7, 2.31, 0.12, eisen, false),
  ];
  return [s.kasten(7.4, 0, 2.6, 0.5, "#7a644a"), s.kasten(7.3, 0.5, 2.8, 0.14, "#8a7456"), korb, gestell, spindel];
}

function baumpresse(s: Zeichenstift): Malschicht {
  const baum = s.eck(
    [
      [7.06, 2.3],
      [9.85, 2.6],
      [9.85, 3],
      [7.06, 2.72],
    ],
    "#6e5236",
  );
  // The screw ends at 2.55, just under the tilted beam, whose lower edge is at about 2.56 there.
  // The block starting at 9.05 is listed later and covers the foot.
  const spindel = [
    s.kasten(9.45, 0, 0.35, 2.55, "#7a5c3c"),
    schritte(0.3, 2.4, 0.25).map((y) => s.strich(9.45, y, 9.8, y + 0.12, "#3a2a1c", 0.8)),
  ];
  return [baum, spindel, s.kasten(9.05, 0, 1.15, 0.7, "#9a9282"), s.kasten(7.2, 0, 1.6, 0.9, "#5a4a38")];
}

export const zeichneTrotte = hofzeichner("k-trotte", 18, (s, _licht, zufall) => {
  const putz = waehleAus(zufall, ["#e8e2d4", "#e2dac8", "#ebe3d0"]);
  const stein = waehleAus(zufall, ["#bdb49a", "#c6bfa8", "#b9ae8e"]);
  const dach = waehleAus(zufall, ["#94503a", "#8a4a38", "#a0563e"]);
  const holz = waehleAus(zufall, ["#6e5038", "#7a5a3e"]);
  // Holds false or a function. The second draw happens only after the first succeeds, which gives
  // 0.24 for the spindle press, 0.36 for the beam press and 0.4 for a shut gate, if draws are
  // spread evenly.
  const presse = zufall() < 0.6 && (zufall() < 0.4 ? spindelpresse : baumpresse);
  const zweitesTor = zufall() < 0.5;
  const gerschild = zufall() < 0.6 ? { walm: 2.6, kr: 11 } : {};

  const mauer = [
    s.kasten(0, 0, 18, 4.4, putz),
    s.kasten(0, 0, 18, 0.4, "#c0b8a6"),
    zeichneQuaderecken(s, 18, 0.4, 4.4, stein),
  ];
  // The stone arch exceeds the opening by 0.35 at both sides and the top.
  const tor = [
    s.bogen(6.65, 0, 4.1, 4, stein, true),
    presse
      ? [s.bogen(7, 0, 3.4, 3.65, "#3a3028"), presse(s)]
      : [s.bogen(7, 0, 3.4, 3.65, holz, true), zeichneHoffugen(s, 7, 10.4, 0, 1.9, 0.34), zeichneTorfuge(s, 8.7, 3.6)],
    s.kasten(8.5, 3.72, 0.4, 0.5, stein),
  ];
  const nebeneingang = zweitesTor
    ? [
        s.pfad(stichbogentor(13, 15.8, 2.6, 3.25), stein),
        s.pfad(stichbogentor(13.3, 15.5, 2.5, 3), holz),
        zeichneTorfuge(s, 14.4, 2.75),
      ]
    : zeichneGewaendetuer(s, 13.6, 1.2, 2.3, stein, 2.15, "#5e4430");
  const schlitze = [2, 3.6, 5.2, 16.4].map((x) => s.kasten(x, 1.6, 0.14, 1.5, HOF_LOCHFARBE));
  return [
    mauer,
    tor,
    nebeneingang,
    schlitze,
    zeichneTraufschatten(s, 0, 18, 4.2),
    zeichneTraufdach(s, -0.8, 18.8, 4.15, 13.6, dach, gerschild),
    zeichneLukarne(s, 7.9, 1.6, 8.4, 1.6, dach, putz, HOF_LOCHFARBE),
  ];
});
