// Der Aachener Dom: Westturm, karolingisches Oktogon und gotische Chorhalle.

import { achsen, ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { type Bauhuette, bauhuette, NW_SCHIEFER } from "./bauhuette.ts";

/**
 * Joins a west tower, a domed octagon and a tall choir into one side view, from left to right and
 * in that painting order. Most shapes come from a builder that carries the pen, the light and a
 * set of stone colours, so the functions mainly pass positions and heights. The parts adjoin at x
 * = 11 and x = 35.
 */
const STEIN = "#bcb39e";
const HELL = "#cdc5b0";

function westturm(b: Bauhuette): Bildteil {
  return [
    b.schaft(1, 11, 44, 8.4),
    b.baender(0.8, 11.2, [14, 26, 36], 0.5),
    b.rundportal(6, 3, 6, 3),
    b.rundfenster([5], 16, 2, 6, { sprossen: false }),
    b.spitzschall(3.8, 37, 4.4, 6),
    b.fialen([1.4, 10.6], 44, 1.2, 4.5),
    b.kreuzhelm(1.6, 10.4, 44, 27.6, 2.2),
  ];
}

/**
 * Takes two builders because the upper storey swaps wall and trim colours. The axis is x = 23: the
 * middle upper window starts at 21.8 and is 2.4 wide. Roof, dome, lantern and cone are stacked,
 * and the cross stands at 45.4 + 2.6 = 48.
 */
function oktogon(s: Massstift, b: Bauhuette, oben: Bauhuette): Bildteil {
  const falten = linien([18.2, 29.7, 21.4, 37], [23, 29.7, 23, 37], [27.8, 29.7, 24.6, 37]);
  return [
    b.schaft(11, 35, 16, 29, "#0000001c"),
    b.rundfenster(achsen(14, 5.2, 4), 6, 2.4, 6, { sprossen: false }),
    oben.geschoss(14, 32, 16, 29, 27.5, "#00000020"),
    oben.rundfenster(achsen(16.6, 5.2, 3), 19.5, 2.4, 6, { sprossen: false }),
    oben.baender(13.5, 32.5, [29], 0.7),
    alsDach(s.eck(trapez(23, 19, 8, 29.7, 37), NW_SCHIEFER)),
    s.fein > 0 && s.striche(falten, "#00000040", 0.12),
    s.eck(ecken([23, 29.7], [32.5, 29.7], [27, 37], [23, 37]), "#00000024", false),
    b.haube(23, 37, 8, 6.5, 0.2, 1.05),
    oben.wand(22.1, 23.9, 43, 45.4),
    b.kegel(21.9, 24.1, 45.4, 2.6),
    zeichneTurmkreuz(s, 23, 48, 1.4),
  ];
}

/**
 * Windows and buttresses share the spacing 10.2, with one more buttress than windows, so that both
 * ends are closed: 35 + 5 * 10.2 = 86.
 */
function chorhalle(b: Bauhuette): Bildteil {
  return [
    b.dach(35, 86, 30, 17, { walmR: 9 }),
    b.wand(35, 86, 0, 30),
    b.masswerk(achsen(36.8, 10.2, 5), 4, 6.6, 23, 4),
    b.streben(achsen(35, 10.2, 6), 1.5, 31, 4, 3),
    b.schatten(81, 86, 0, 30, "#0000001c"),
  ];
}

/**
 * The plinth comes last and runs from 1 to 86 beneath all three parts, so their joints at the
 * ground are covered by one strip.
 */
export const zeichneAachenerDom: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: STEIN, zier: HELL, dunkel: "#a39a85" });
  const obergeschoss = bauhuette(s, licht, { wand: HELL, zier: STEIN });
  return reihe(westturm(b), oktogon(s, b, obergeschoss), chorhalle(b), b.sockel(1, 86, 0.9));
};
