/*
 * Draws a broad, low gable house, 16 wide, with living rooms on the left and a barn on the right.
 * One random choice decides whether the living part has an open porch or a closed front with a
 * door. The stone wall ends at the eaves and a boarded gable stands on it; the roof is laid over
 * everything else at the end.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { merkeKaminkopf } from "../../../zeichnen/stift/kopfpunkte.ts";
import { dreieck, trapez } from "../../../zeichnen/stift/weg.ts";
import { dachUnterkante, zeichneGiebelfrontdach } from "./daecher.ts";
import { zeichneBrettfugen } from "./holzwerk.ts";
import { zeichneEckverband } from "./mauerwerk.ts";
import { zeichneBretterwand, zeichneFensterzeile, zeichneSuedhoffenster } from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

const KALKSTEIN = "#cfc8b8";
const TUER = "#5e4a36";
const STURZ = "#5a4632";

/** Der Vorplatz unter dem Dach, an dem Haus- und Stalltür liegen. */
function vorplatz(s: Suedhofstift, licht: string): Malschicht {
  // The dark recess comes first, so that doors, window and post stand in front of it. The lintel
  // reaches 0.2 past it on both sides.
  return [
    s.kasten(2.4, 0, 6.4, 3.3, "#4a4038"),
    zeichneBretterwand(s, 3.2, 0, 1, 2.05, TUER),
    zeichneBretterwand(s, 6.9, 0, 1.15, 2.05, TUER),
    zeichneSuedhoffenster(s, 4.6, 1.1, 0.6, 0.7, licht),
    s.kasten(5.6, 0, 0.45, 3.3, KALKSTEIN),
    s.kasten(2.2, 3.3, 6.8, 0.35, STURZ),
  ];
}

export const zeichneFreibergerBauernhaus = suedhofzeichner("bau-freiberger-bauernhaus", 16, (s, licht, zufall) => {
  const kalk = waehleAus(zufall, ["#e3ddd0", "#dcd4c3", "#e8e2d6"]);
  const bretter = waehleAus(zufall, ["#7d6f5e", "#8a7a66", "#6e6254"]);
  // The inner draw picks the list before the outer one picks the colour, so this takes its numbers
  // in that order.
  const deckung = waehleAus(zufall, zufall() < 0.4 ? ["#8a5040", "#7e4a3a"] : ["#7f786e", "#8a8378"]);
  const offen = zufall() < 0.65;
  const [traufe, first] = [4.2, 7.27];
  const stubenfenster = (stellen: number[]) =>
    zeichneFensterzeile(s, stellen, 1.2, 0.7, 0.9, licht, { laden: "#8a8f94" });

  // Starts at the eaves behind the gable; wall, boards and roof hide its lower part.
  const rauchfang = [
    s.kasten(5, traufe, 1.7, 3.62, KALKSTEIN),
    s.eck(trapez(5.85, 2.2, 1.5, 7.82, 8.22), "#5e5448"),
    merkeKaminkopf(s, 5.85, 7.82, 1.4),
  ];
  const mauer = [s.kasten(0, 0, 16, traufe, kalk), zeichneEckverband(s, 0, 16, 0, traufe, 0.45, 0.75, 0.45, "#d0c8b6")];
  // The board joints end at the underside of the roof, at x = 4 about 5.69. The beam from 4.12 to
  // 4.28 covers the edge where boards and wall meet at 4.2.
  const giebel = [
    s.eck(dreieck(0, 16, traufe, first - traufe), bretter),
    zeichneBrettfugen(s, 0, 16, traufe, (x) => dachUnterkante(0, 16, traufe, first, x), 0.25, "#00000045"),
    s.kasten(-0.05, 4.12, 16.1, 0.16, "#5a4a3a"),
  ];
  // The window at 0.9 lies left of the porch, which begins at 2.4, and so fits both variants.
  const wohnteil = [
    offen ? vorplatz(s, licht) : [zeichneBretterwand(s, 4.6, 0, 1, 2.1, TUER), stubenfenster([2.6, 6.6])],
    stubenfenster([0.9]),
  ];
  const scheune = [
    zeichneSuedhoffenster(s, 9.4, 1.4, 0.55, 0.6, licht),
    zeichneBretterwand(s, 10.8, 0, 3.4, 3.5, "#6e5a44", 0.28),
    s.striche(
      [
        [12.5, 0, 12.5, 3.5],
        [10.9, 0.2, 12.4, 1.7],
        [12.6, 1.7, 14.1, 3.2],
      ],
      "#00000055",
    ),
    s.kasten(10.6, 3.5, 3.8, 0.22, STURZ),
  ];
  const heuboden = [
    zeichneBretterwand(s, 10.3, 4.45, 0.95, 0.9, "#4e4032", 0.24),
    zeichneFensterzeile(s, [6.4, 8.9], 4.65, 0.55, 0.65, licht),
  ];
  return [
    rauchfang,
    mauer,
    giebel,
    wohnteil,
    scheune,
    heuboden,
    zeichneGiebelfrontdach(s, 0, 16, traufe, first, deckung, 1.4, 0.32, { linien: 2 }),
  ];
});
