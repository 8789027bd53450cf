// Gemauerte Vielzweckhäuser: Wohnteil, Tenn und Stall unter einem First.

import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  EIN_KAEMPFER,
  OHNE_KAEMPFER,
  ZWEI_KAEMPFER,
  zeichneFensterreihe,
  zeichneGewaendetuer,
  zeichneHalbtuer,
  zeichneQuaderecken,
  zeichneSchalung,
  zeichneTorfuge,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneTenntor } from "../../../zeichnen/haus/hof/tore.ts";
import { stichbogentor } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHofeckquader, zeichneLukarne, zeichneStaffelfenster } from "../../../zeichnen/haus/hof/wandglieder.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneHoffugen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";

export const zeichneSeelaenderBauernhaus = hofzeichner("k-seelaender-bauernhaus", 20, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#e9e3d4", "#e6dcc6", "#ece4d2"]);
  const stein = waehleAus(zufall, ["#d6b46a", "#cfae6c", "#dcbd7c"]);
  const laden = waehleAus(zufall, ["#6f7f62", "#7a5a42", "#5e6f73"]);
  const bretter = waehleAus(zufall, ["#8a6444", "#7a5a3e"]);
  const dach = waehleAus(zufall, ["#9a4c36", "#8a4a38", "#a0563e"]);
  const gerschild = zufall() < 0.4 ? { walm: 2, kr: 10.6 } : { walm: 3, kr: 9.4 };
  const tuerLinks = zufall() < 0.5;
  const tor = waehleAus(zufall, ["#7a5a3e", "#6e5038", "#8a6848"]);
  // The door replaces one window axis on the ground floor: 0.85 takes the axis at 1.1, and 5 takes
  // the one at 5.1. The ground-floor window list and the chimney position depend on the same flag
  // and must change with it.
  const [tuerX, tuerholz] = [tuerLinks ? 0.85 : 5, "#6a4a32"];
  const fenster = { gewaende: stein, laden, ...ZWEI_KAEMPFER };

  const heubuehne = [
    zeichneSchalung(s, 13.6, 20, 2.9, 5.6, bretter, 0.3, "#00000030"),
    [15.2, 17.4].map((x) => s.kasten(x, 3.8, 0.9, 0.12, HOF_LOCHFARBE, false)),
  ];
  // The right corner stones stop at 2.9 because the boarding of the hay loft begins there, while
  // the left ones run up the full wall to 5.6.
  const quader = [zeichneHofeckquader(s, 0, 0, 5.6, stein), zeichneHofeckquader(s, 20, 0, 2.9, stein, true)];
  // The upper row keeps all four axes, and the lower row leaves out the one above the door. The
  // seam at tuerX + 0.52 falls in the middle of the door surround, which starts at tuerX - 0.15
  // and is 1.35 wide.
  const wohnteil = [
    zeichneFensterreihe(s, tuerLinks ? [3.1, 5.1, 7.1] : [1.1, 3.1, 7.1], 1.2, 0.85, 1.3, licht, fenster),
    zeichneGewaendetuer(s, tuerX - 0.15, 1.35, 2.45, stein, 2.25, tuerholz),
    s.strich(tuerX + 0.52, 0.05, tuerX + 0.52, 2.2, "#3a2616", 0.7),
    s.kasten(tuerX - 0.3, 0, 1.65, 0.2, "#b8b0a0"),
    zeichneFensterreihe(s, [1.1, 3.1, 5.1, 7.1], 3.5, 0.85, 1.25, licht, fenster),
  ];
  const stall = [
    zeichneGewaendetuer(s, 14.25, 1.3, 2.2, stein, 2.05, tuerholz),
    s.strich(14.4, 1.05, 15.4, 1.05, "#3a2616", 0.8),
    zeichneFensterreihe(s, [16.4, 18.3], 1.3, 0.75, 0.6, licht, { gewaende: stein, ...OHNE_KAEMPFER }),
  ];
  // The plaster covers the whole front first, and the loft boarding then replaces its upper right
  // part. The chimney follows the roof and ends at 10.6 + 2.2 = 12.8, which is 0.6 above the
  // ridge.
  return [
    s.kasten(0, 0, 20, 5.6, putz),
    heubuehne,
    quader,
    wohnteil,
    zeichneTenntor(s, 9.2, 3.6, 4.1, stein, tor),
    stall,
    zeichneTraufschatten(s, 0, 20, 5.3, 0.45),
    zeichneTraufdach(s, -0.9, 20.9, 5.25, 12.2, dach, gerschild),
    zeichneHofkamin(s, tuerLinks ? 3.2 : 5.4, 10.6, 0.6, 2.2),
  ];
});

export const zeichneFricktalerBauernhaus = hofzeichner("k-fricktaler-bauernhaus", 16, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#e4dfd2", "#ddd6c6", "#e8e2d2"]);
  const stein = waehleAus(zufall, ["#cdc6b4", "#c6bfad", "#d4ccb8"]);
  const dach = waehleAus(zufall, ["#9a4a36", "#8c4636", "#a4563e"]);
  const tor = waehleAus(zufall, ["#7a5a3e", "#6b4e36", "#5f6a58"]);
  // Without the 0.3 chance the object is empty, and the roof is drawn with its default shape.
  const walme = zufall() < 0.3 ? { walm: 1.3, kr: 11.8 } : {};
  const zweiStaffelfenster = zufall() < 0.5;
  // Both helpers fix the sizes, so the calls below vary only the position. The stepped window also
  // fixes its height, because it appears only on the upper floor.
  const fenster = (x: number, y: number) =>
    zeichneHoffenster(s, x, y, 0.8, 1.1, licht, { gewaende: stein, ...EIN_KAEMPFER });
  const staffelfenster = (x: number) => zeichneStaffelfenster(s, x, 3.7, 0.6, 1.05, 1.35, licht, stein);

  const mauer = [
    s.kasten(0, 0, 16, 6.2, putz),
    s.kasten(0, 0, 16, 0.45, "#c2bba9"),
    zeichneQuaderecken(s, 16, 0, 6.2, stein),
    zeichneHofeckquader(s, 7, 0.45, 6.2, stein),
  ];
  // The stone box lies behind a pair of windows and serves as their shared frame: 0.12 remains at
  // the sides and 0.2 between them. That is why this row is called without its own surround.
  const wohnteil = [
    s.kasten(0.78, 1.2, 1.94, 1.32, stein),
    zeichneFensterreihe(s, [0.9, 1.85], 1.3, 0.75, 1.1, licht, EIN_KAEMPFER),
    zeichneGewaendetuer(s, 3.7, 1.3, 2.5, stein, 2.2, "#6a4a32", { schwelle: 0.1 }),
    s.kasten(3.95, 1, 0.8, 0.05, "#3a2616", false),
    fenster(5.6, 1.3),
    staffelfenster(0.8),
    zweiStaffelfenster ? staffelfenster(4.3) : fenster(4.9, 3.75),
  ];
  // The opening is centred over the gate: 8.3 + 3.3 / 2 = 9.95 and 9.55 + 0.8 / 2 = 9.95.
  const tenn = [zeichneTenntor(s, 8.3, 3.3, 3.9, stein, tor), s.kasten(9.55, 4.9, 0.8, 0.8, HOF_LOCHFARBE)];
  const stall = [
    zeichneGewaendetuer(s, 11.9, 1.3, 2.35, stein, 2.15, "#5e4430"),
    zeichneFensterreihe(s, [13.65, 14.55], 1.4, 0.5, 0.6, licht, { gewaende: stein, ...OHNE_KAEMPFER }),
    zeichneSchalung(s, 13.6, 14.8, 4.6, 5.5, "#6a5038", 0.3, "#00000033"),
  ];
  // The dormer and the chimney sit on the roof surface, so both must come after it.
  return [
    mauer,
    wohnteil,
    tenn,
    stall,
    zeichneTraufschatten(s, 0, 16, 6, 0.35),
    zeichneTraufdach(s, -0.4, 16.4, 5.95, 13.2, dach, walme),
    zeichneLukarne(s, 9.2, 1.6, 7, 1.6, dach, putz, HOF_LOCHFARBE),
    zeichneHofkamin(s, 3.4, 11.4, 0.55, 2.3, "#c6bfad"),
  ];
});

export const zeichneJurahof = hofzeichner("k-jurahof", 18, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#ece8dc", "#e6e1d4", "#efe9da"]);
  const stein = waehleAus(zufall, ["#d8d2c2", "#cfc9b8"]);
  const laden = waehleAus(zufall, ["#5f7258", "#8a4a36", "#6f7478", "#7a6a50"]);
  const dach = waehleAus(zufall, ["#9a4a36", "#8e4634", "#a4583e", "#86503e"]);
  const tor = waehleAus(zufall, ["#6e5038", "#7a5a3e", "#5f5a48"]);
  // Axes and window width are chosen as a pair, because four axes stand closer together than
  // three. The gap between windows is 2.1 - 0.85 = 1.25 with three axes and 1.75 - 0.75 = 1 with
  // four.
  const { achsen, w } = waehleAus(zufall, [
    { achsen: [1.2, 3.3, 5.4], w: 0.85 },
    { achsen: [1.1, 2.85, 4.6, 6.35], w: 0.75 },
  ]);
  const fenster = { gewaende: stein, laden, ...ZWEI_KAEMPFER };
  // The door always takes the second axis, so it starts at 3.2 with three axes and at 2.75 with
  // four.
  const tuerX = achsen[1] - 0.1;

  const mauer = [
    s.kasten(0, 0, 18, 5.8, putz),
    s.kasten(0, 0, 18, 0.45, "#c8c2b2"),
    zeichneQuaderecken(s, 18, 0.45, 5.8, stein),
  ];
  // toSpliced returns a copy without the door axis, for example [1.2, 5.4]. A plain splice would
  // change achsen itself, and the upper row would lose the window above the door.
  const wohnteil = [
    zeichneFensterreihe(s, achsen.toSpliced(1, 1), 1.2, w, 1.25, licht, fenster),
    zeichneFensterreihe(s, achsen, 3.6, w, 1.2, licht, fenster),
    zeichneGewaendetuer(s, tuerX - 0.15, 1.35, 2.5, stein, 2.15, "#5e3e28", { schwelle: 0.2 }),
    s.kasten(tuerX - 0.3, 0, 1.65, 0.2, "#b8b0a0"),
  ];
  // The inner arch is 0.3 narrower on each side and 0.3 lower at the crown, which leaves the stone
  // surround visible. The board joints end at 3.4, just below the point where the inner arch
  // begins to curve at 3.45.
  const tenntor = [
    s.pfad(stichbogentor(7.7, 11.8, 3.6, 4.55), stein),
    s.pfad(stichbogentor(8, 11.5, 3.45, 4.25), tor),
    zeichneHoffugen(s, 8, 11.5, 0, 3.4, 0.35),
    zeichneTorfuge(s, 9.75, 3.85),
    s.kasten(9.55, 3.8, 0.4, 0.45, stein),
  ];
  // The stone box exceeds the stable door by 0.15 at the sides and at the top and so acts as its
  // frame.
  const stall = [
    s.kasten(12.6, 0, 1.3, 2.3, stein),
    zeichneHalbtuer(s, 12.75, 0, 1, 2.15, "#5e4430", 1.1),
    zeichneFensterreihe(s, [14.5, 15.6, 16.7], 1.4, 0.55, 0.6, licht, { gewaende: stein, ...OHNE_KAEMPFER }),
    [13.2, 14.6, 16].map((x) => s.kasten(x, 3.6, 0.14, 1.3, HOF_LOCHFARBE)),
  ];
  return [
    mauer,
    wohnteil,
    tenntor,
    stall,
    zeichneTraufschatten(s, 0, 18, 5.55),
    zeichneTraufdach(s, -0.8, 18.8, 5.5, 11.4, dach, { walm: 5.4 }),
    zeichneLukarne(s, 9.05, 1.4, 6.3, 1.5, dach, putz, HOF_LOCHFARBE),
    zeichneHofkamin(s, 3.4, 9.6, 0.55, 2.4, "#cfc9b8"),
  ];
});
