/*
 * Draws a long, low timber-framed farmhouse with a hipped tile roof and a tall ornamental chimney.
 * The walls are built up from the back: clay infill, optional brick, plinth, timber frame, then
 * the doors and windows of the dwelling on the left and the barn on the right. Roof and chimney
 * come from two helpers that receive colours, and in the chimney's case a position, drawn at
 * random by the main function.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../../zeichnen/stift/typen.ts";
import { dreieck } from "../../../zeichnen/stift/weg.ts";
import { zeichneDachflaeche } from "./daecher.ts";
import { HOHLZIEGEL } from "./farben.ts";
import { zeichneLagenstriche } from "./holzwerk.ts";
import { zeichneSteinflecken } from "./mauerwerk.ts";
import { zeichneBretterwand, zeichneFensterzeile, zeichneSuedhoffenster } from "./oeffnungen.ts";
import { type Feld, type Suedhofstift, suedhofzeichner } from "./stift.ts";

/**
 * Stacks its parts on shared heights: the shaft runs from 5 to 8.8, the wider lantern to 9.8, and
 * the cap to 9.8 + 0.85 = 10.65, where the finial starts. Changing one height means moving
 * everything above it.
 */
function sarazenenkamin(s: Suedhofstift, x: number, farbe: string): Malschicht {
  const schaft = [s.kasten(x, 5, 1, 3.8, farbe), zeichneLagenstriche(s, x, x + 1, 5, 8.8, 0.5, "#00000026", 0.5)];
  const laterne = [
    s.kasten(x - 0.15, 8.8, 1.3, 1, farbe),
    [x + 0.05, x + 0.6].map((links) => s.bogen(links, 8.95, 0.35, 0.7, "#2e241c")),
  ];
  return [
    schaft,
    laterne,
    s.eck(dreieck(x - 0.3, x + 1.3, 9.8, 0.85), "#9a5a40"),
    s.kasten(x + 0.47, 10.65, 0.06, 0.3, "#4a3a2a"),
  ];
}

function hohlziegelwalm(s: Suedhofstift, farbe: string): Malschicht {
  // Height of the roof surface at x, kept 0.05 below the outline. It climbs 4.75 over the 5.2 of
  // each hip and is then capped: x = 0.1 lies 1.3 from the left end and gives 2.6 + 1.3 / 5.2 *
  // 4.75 = 3.79.
  const grat = (x: number) => Math.min(7.35, 2.6 + (Math.min(x + 1.2, 21.2 - x) / 5.2) * 4.75);
  const rinnen = schritte(-1, 21.1, 0.26)
    .filter((x) => grat(x) > 2.75)
    .map((x): Linie => [x, 2.7, x, grat(x)]);
  return [
    zeichneDachflaeche(s, -1.2, 21.2, 2.65, 7.4, farbe, { l: 0, schatten: 0.75, walm: 5.2 }),
    s.striche(rinnen, "#00000030", 0.7),
  ];
}

export const zeichneBressanBauernhaus = suedhofzeichner("bau-bressan-bauernhaus", 20, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#6a4a32", "#5e4230", "#74523a"]);
  const lehm = waehleAus(zufall, ["#d9bf8f", "#d2b484", "#dcc79e"]);
  const backsteinBis = waehleAus(zufall, [0, 6, 9]);
  const [laden, tuer] = ["#7a5a3c", "#5a4030"];

  const gefache = [
    s.kasten(0, 0, 20, 2.9, lehm),
    backsteinBis > 0 && [
      s.kasten(0, 0.5, backsteinBis, 2.4, "#a65a3e", false),
      zeichneLagenstriche(s, 0, backsteinBis, 0.5, 2.9, 0.12, "#00000030", 0.5),
    ],
  ];
  const sockel = [
    s.kasten(0, 0, 20, 0.5, "#b3a893"),
    zeichneSteinflecken(s, zufall, 0.1, 19.9, 0.05, 0.45, 14, 0.2, "#998e7a"),
  ];
  const fachwerk = [
    s.felder(
      [
        ...schritte(0, 20, 0.66).map((x): Feld => [x, 0.5, 0.14, 2.4]),
        [0, 0.45, 20, 0.14],
        [0, 1.6, 20, 0.12],
        [0, 2.72, 20, 0.18],
      ],
      holz,
    ),
    s.striche(
      [
        [2, 0.6, 2.6, 1.55],
        [7.3, 1.7, 7.9, 2.7],
        [15.3, 0.6, 15.9, 1.55],
        [17.9, 1.7, 18.5, 2.7],
      ],
      holz,
      2.6,
    ),
  ];
  const wohnteil = [
    [4.1, 8.6].map((x) => zeichneBretterwand(s, x, 0, 1, 2.05, tuer)),
    zeichneFensterzeile(s, [2.5, 6.2], 1.15, 0.6, 0.8, licht, { laden }),
  ];
  const scheune = [
    zeichneBretterwand(s, 11.4, 0, 2.9, 2.55, "#6a4e36", 0.28),
    s.strich(12.85, 0, 12.85, 2.55, "#00000055"),
    zeichneSuedhoffenster(s, 16.6, 1.2, 0.55, 0.7, licht, { laden }),
    zeichneBretterwand(s, 18.2, 0, 0.9, 1.9, tuer),
  ];
  const dach = hohlziegelwalm(s, waehleAus(zufall, HOHLZIEGEL));
  // The chimney follows the roof because its shaft starts at 5, in front of the tiles and well
  // below the ridge at 7.4. Its possible positions all lie on the level stretch between the hips,
  // x = 4 to 16.
  return [
    gefache,
    sockel,
    fachwerk,
    wohnteil,
    scheune,
    dach,
    sarazenenkamin(s, waehleAus(zufall, [5.6, 7.2, 8.4]), waehleAus(zufall, ["#c9b79a", "#b9876a"])),
  ];
});
