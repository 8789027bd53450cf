// Das Berliner Tor der Festung Wesel.

import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneGesims, zeichneQuaderfugen, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, ZIEGELFUGEN } from "./bauhuette.ts";

/**
 * Sandstone is the wall and the darker tone the trim. Since no dunkel is given, parts that use it
 * take the same dark tone as the bands.
 */
const SANDSTEIN = "#cdbb94";
const DUNKEL = "#b3a07a";
const DURCHFAHRT = "#2c2420";

/**
 * The gate is symmetrical about x = 17, so a pair of mirrored edges adds up to 34. Keep that sum
 * when moving a part.
 */
export const zeichneBerlinerTor: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: SANDSTEIN, zier: DUNKEL });
  // The brick wall runs the full width first, and the gate block later covers it from 7 to 27. The
  // slits therefore lie outside that range. The cornice is drawn directly because b.gesims would
  // use the dark trim.
  const wall = [
    s.feld(0, 34, 0, 8, "#9a5440"),
    zeichneQuaderfugen(s, 0, 34, 0.5, 8, ZIEGELFUGEN),
    b.baender(-0.2, 34.2, [7.5], 0.5),
    zeichneGesims(s, 0, 34, 5.2, 0.35, SANDSTEIN),
    zeichneSchlitze(s, [2.2, 4.6, 29.4, 31.8], 3.2, 1.2, 0.5),
  ];
  // x is the left edge of the shaft. Capital and base project equally on both sides, by 0.25 and
  // 0.2, and are drawn over it.
  const pilaster = (x: number) =>
    s.feld(x, x + 1.2, 0.8, 12.6, DUNKEL) + b.wand(x - 0.25, x + 1.45, 11.6, 12.2) + b.wand(x - 0.2, x + 1.4, 0.8, 1.4);
  // Pilasters follow the joints and hide them. The passage is an arch with a rectangle of the same
  // colour and no outline laid over its lower part, so both read as one opening; the keystone then
  // straddles the crown at 8.2.
  const torbau = [
    b.schaft(7, 27, 14, 24.5, "#0000001a"),
    b.fugen(7, 27, 0.8, 12.6, { stoss: 1.4, farbe: "#00000038" }),
    je([8, 12.5, 20.3, 24.8], pilaster),
    s.bogen(13.8, 0, 6.4, 8.2, DURCHFAHRT, true),
    s.feld(13.8, 20.2, 0, 4.6, DURCHFAHRT, false),
    s.feld(16.4, 17.6, 7.6, 9, DUNKEL),
    b.baender(6.6, 27.4, [12.6], 1.4),
    b.wand(6.4, 27.6, 14, 14.6),
  ];
  const attika = [
    b.wand(11, 23, 14.6, 18),
    b.fugen(11, 23, 14.7, 17.9, { lage: 0.6, stoss: 1.2, farbe: "#00000030", dicke: 0.08 }),
    s.feld(15, 19, 15.2, 17.6, DUNKEL),
    s.kreis(17, 16.4, 0.9, SANDSTEIN),
    s.kreis(17, 16.4, 0.55, DUNKEL),
    zeichneGiebeldreieck(s, 10.6, 23.4, 18, 3.2, SANDSTEIN, DUNKEL, { ueber: 0.2, band: 0.4 }),
    zeichneTurmknauf(s, 17, 21.2, 0.35),
  ];
  // Each disc reaches down to 17.95 and so overlaps the tapering shaft, which ends at 18.
  const trophaeen = [7.8, 26.2].map((x) => [
    s.feld(x - 0.7, x + 0.7, 14.6, 15.8, DUNKEL),
    s.eck(trapez(x, 1.2, 0.6, 15.8, 18), DUNKEL),
    s.kreis(x, 18.4, 0.45, DUNKEL),
  ]);
  return reihe(wall, torbau, attika, trophaeen);
};
