// Das Essener Münster mit dem ottonischen Westwerk.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, GROSSQUADER } from "./bauhuette.ts";

const STEIN = "#bab29e";
const HELL = "#cbc3ae";

export const zeichneEssenerMuenster: Zeichnung = (s, licht) => {
  // The spread keeps the large block size and changes only tone and line width.
  const fugen = { ...GROSSQUADER, farbe: "#00000030", dicke: 0.07 };
  const b = bauhuette(s, licht, { wand: STEIN, zier: HELL, dunkel: "#a0987f", fugen });
  // Wall and trim swap places for the central tower, so it stands out lighter than the westwork.
  // Its frames and pilaster strips take the darker stone through the defaults.
  const hell = bauhuette(s, licht, { wand: HELL, zier: STEIN });
  // Buttresses stand every 9.4 from 19 to 66; a window 2.8 wide from 22.3 is centred in the first
  // bay at 23.7.
  const halle = [
    b.dach(19, 66, 15, 13, { walmR: 6 }),
    b.gauben(22, 58, 18.5, 4),
    b.wand(19, 66, 0, 15),
    b.fugen(19, 62, 0.8, 14.4),
    b.gesims(19, 66, 2.9, 0.35),
    b.gesims(19, 66, 14.4, 0.45),
    b.masswerk(achsen(22.3, 9.4, 5), 3.4, 2.8, 9.4),
    b.streben(achsen(19, 9.4, 6), 1.1, 14),
    b.schatten(62, 66, 0, 15),
  ];
  // The joints override only the colour and keep spacing and width from fugen. The paired arches,
  // 1.6 to 8.4 and 11.6 to 18.4, mirror about the axis at 10.
  const westwerk = [
    b.schaft(1, 19, 20, 15, "#0000001c"),
    b.fugen(1, 19, 0.8, 20, { farbe: "#0000002a" }),
    b.lisenen(1, 19, 1, 20, 1),
    b.rundportal(10, 2.6, 4.6),
    b.rundfenster([9], 9, 2, 4.6, { schlussstein: true }),
    je([1.6, 11.6], (x) => b.rundblenden(x, x + 6.8, 14, 4.4, 2)),
  ];
  // x is the axis of each turret. At 1.8 to either side they end at 5 and begin at 15, leaving
  // exactly the width of the central tower.
  const treppentuerme = [3.2, 16.8].map((x) => [
    b.geschoss(x - 1.8, x + 1.8, 20, 32, x + 0.6, "#0000001e"),
    b.bogenloch(x - 0.35, 26, 0.7, 2),
    b.helm(x - 2.1, x + 2.1, 32, 6),
  ]);
  // Drawn after the turrets because their caps reach 0.3 into its width; it covers those inner
  // edges. It stands on the westwork, which ends at 20.
  const mittelturm = [
    hell.geschoss(5, 15, 20, 36, 12, "#00000020"),
    hell.lisenen(5, 15, 21, 36, 1),
    hell.rundschall(7.6, 29, 4.8, 4.6),
    hell.rundblenden(5.6, 14.4, 22, 4.5, 3),
    hell.kreuzhelm(4.6, 15.4, 36, 13.6),
  ];
  return reihe(halle, westwerk, treppentuerme, mittelturm, b.sockel(1, 66));
};
