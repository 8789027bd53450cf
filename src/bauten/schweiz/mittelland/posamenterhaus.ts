/*
 * Draws a long plastered house with a wide row of lights on the middle floor and, in three of four
 * cases, a barn under the same roof. The barn decides the width of the dwelling, and that width
 * drives the wall, the row of lights and which windows are kept. Layers are returned from back to
 * front, with the roof spanning the full 13 units either way.
 */
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  ZWEI_KAEMPFER,
  zeichneFensterreihe,
  zeichneGewaendetuer,
  zeichneQuaderecken,
  zeichneSchalung,
  zeichneTorfuge,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { stichbogentor } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneLukarne } from "../../../zeichnen/haus/hof/wandglieder.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneHoffugen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";

/** Das lange Fenster der Webstube: Licht für den Bandstuhl. */
function reihenfenster(s: Zeichenstift, breite: number, lichter: number, stein: string, licht: string): Malschicht {
  // Width of one light after taking off 0.8 at each end and 0.2 for each gap. With breite 8.3 and
  // six lights it is (8.3 - 1.6 - 1) / 6 = 0.95, and the last light ends at 7.5.
  const w = (breite - 1.6 - 0.2 * (lichter - 1)) / lichter;
  return [
    s.kasten(0.65, 3.35, breite - 1.3, 1.9, stein),
    zeichneFensterreihe(
      s,
      zaehle(lichter).map((k) => 0.8 + k * (w + 0.2)),
      3.5,
      w,
      1.6,
      licht,
      { quer: [0.34, 0.67] },
    ),
    s.kasten(0.55, 3.25, breite - 1.1, 0.12, stein),
  ];
}

/**
 * Fills the strip from 8.3 to 13 beside the dwelling. The boards go over the plaster from 4.6
 * upwards, and the smaller brown arch leaves 0.3 of the stone arch visible on each side; both
 * arches share the centre 10.65, where the gate joint runs.
 */
function scheune(s: Zeichenstift, bretter: string, stein: string): Malschicht {
  return [
    s.kasten(8.3, 0, 4.7, 8.6, "#e0d8c6"),
    zeichneSchalung(s, 8.3, 13, 4.6, 8.6, bretter),
    s.pfad(stichbogentor(8.8, 12.5, 3.3, 4.1), stein),
    s.pfad(stichbogentor(9.1, 12.2, 3.15, 3.8), "#6e5038"),
    zeichneTorfuge(s, 10.65, 3.45),
    zeichneHoffugen(s, 9.1, 12.2, 0, 3.1, 0.34),
    s.kasten(10.1, 5.6, 1.1, 1.3, HOF_LOCHFARBE),
  ];
}

export const zeichnePosamenterhaus = hofzeichner("k-posamenterhaus", 13, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#e8e2d3", "#e2dac6", "#e9dfcf"]);
  const stein = waehleAus(zufall, ["#cdc6b4", "#c8b894"]);
  const laden = waehleAus(zufall, ["#6b7a5c", "#6f7478", "#7c5a44"]);
  const dach = waehleAus(zufall, ["#9a4a36", "#8c4636", "#a4563e"]);
  const lichter = waehleAus(zufall, [6, 7]);
  const mitScheune = zufall() < 0.75;
  // With the barn the dwelling gives up 4.7 units; without it the dwelling takes the whole front.
  const breite = mitScheune ? 8.3 : 13;
  const fenster = { gewaende: stein, laden, ...ZWEI_KAEMPFER };
  // Tests only the left window edge. This works for the positions used here, as none lies close
  // below 8.3; a window at 8 would pass and run into the barn.
  const imHaus = (x: number) => x < breite;

  const mauer = [
    s.kasten(0, 0, breite, 8.6, putz),
    s.kasten(0, 0, breite, 0.5, "#c2bba9"),
    zeichneQuaderecken(s, breite, 0, 8.6, stein),
  ];
  const erdgeschoss = [
    zeichneGewaendetuer(s, 1, 1.3, 2.55, stein, 2.2, "#6a4a32", { schwelle: 0.2 }),
    s.kasten(0.85, 0, 1.6, 0.2, "#b8b0a0"),
    zeichneGewaendetuer(s, 3.2, 1.2, 1.3, stein, 1.15, "#4a3828"),
    zeichneFensterreihe(s, [4.75, 6.5, 9.2, 11].filter(imHaus), 1.2, 0.75, 1.15, licht, fenster),
  ];
  const kammern = zeichneFensterreihe(s, [1.1, 3.6, 6.1, 8.8, 11.3].filter(imHaus), 6.2, 0.8, 1.1, licht, fenster);
  // The barn's board colour is the last random pick and is taken only when there is a barn, so it
  // disturbs nothing else. Dormer and chimney follow the roof because they stand on its face.
  return [
    mauer,
    erdgeschoss,
    reihenfenster(s, breite, lichter, stein, licht),
    kammern,
    mitScheune && scheune(s, waehleAus(zufall, ["#8a6444", "#7a5a3e"]), stein),
    zeichneTraufschatten(s, 0, 13, 8.4),
    zeichneTraufdach(s, -0.5, 13.5, 8.35, 14.2, dach),
    mitScheune && zeichneLukarne(s, 9.9, 1.5, 9.4, 1.5, dach, "#8a6444", HOF_LOCHFARBE),
    zeichneHofkamin(s, 3, 12.4, 0.55, 2.4, "#c6bfad"),
  ];
});
