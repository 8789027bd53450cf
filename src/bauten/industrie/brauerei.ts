/*
 * Draws a brewery 40 units wide as one SVG group. The exported function first takes its random
 * choices of mirroring, materials and colours from zufall, then builds each part as a string of
 * markup. Two helpers draw the vented tower at the left end and the low store with its ramp at the
 * right, while the parts between are composed in place. Positions are absolute numbers on a shared
 * ground line, so moving one part means adjusting its neighbours.
 */
import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichneOrtgang, zeichneSpitzdach } from "./daecher.ts";
import { FABRIK_SPROSSE, FABRIK_TOR, SCHLOTZIEGEL } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  oeffnungsgitter,
  radspeichen,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneLisenen,
  zeichneScheiben,
  zeichneZiegellagen,
} from "./fassade.ts";
import { zeichneLinien, zeichneOeffnungen, zeichneRundbogenfries, zeichneWandlagen } from "./formen.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

const [STEIN, SOCKEL, RAMPE, BLECH, LUEFTER, LAMELLE] = [
  "#c3b89a",
  "#a9a18a",
  "#b3aa94",
  "#5b5d64",
  "#7a6c5e",
  "#3a3128",
];
/**
 * Centres of circles with radius 0.4: the lower row sits at 1.6, just on the ramp top of 1.2, and
 * the upper row at 2.35 rests in the gaps.
 */
const BIERFAESSER = ecken([28, 1.6], [28.85, 1.6], [29.7, 1.6], [28.42, 2.35], [29.27, 2.35], [33.5, 1.6]);

/**
 * The parts are stacked by matching heights: the cornice ends at 16.6 where the tapering roof
 * starts, the roof ends at 21.8 under the vent, and the vent ends at 23.6 under its cap.
 */
function darre(s: Fabrikstift, wand: string, licht: string): string {
  return reihe(
    zeichneFabrikwand(s, 0, 6.5, 16.5, wand, 0.8, SOCKEL),
    zeichneScheiben(s, oeffnungsgitter([2.6], [1.5, 8], 1.3, 1.6), licht, "stich"),
    zeichneLisenen(s, achsen(0.8, 1.4, 4), 0.7, 14.6, 15.5, FABRIK_TOR),
    s.kasten(-0.2, 16.2, 6.9, 0.4, STEIN),
    s.eck(trapez(3.25, 7.5, 1.9, 16.6, 21.8), BLECH),
    s.kasten(2.3, 21.8, 1.9, 1.8, LUEFTER),
    zeichneWandlagen(s, 2.4, 21.8, 1.7, 1.8, 0.45, LAMELLE, 0.5),
    zeichneSpitzdach(s, 3.25, 1.25, 23.6, 25, BLECH),
    zeichneLinien(s, [[3.25, 25, 3.25, 26.4]], "#3a3530", 0.7),
    s.eck(
      [
        [3.25, 26.3],
        [4.5, 26],
        [3.25, 25.7],
      ],
      "#3a3530",
      false,
    ),
  );
}

function lagerkeller(s: Fabrikstift, wand: string, dach: string, licht: string): string {
  // Left edges of windows 0.9 wide, so bars at +0.3 and +0.6 cut them into thirds. The bars stop
  // at 6.28 because the flat arch, with its crown at 6.3, is about that high there.
  const fenster = [29, 32.5, 36];
  return reihe(
    s.kasten(26.5, 0, 13.5, 8.5, wand),
    zeichneFabrikdach(s, 26.5, 40.4, 8.5, 11.5, dach, { lagen: 0.7 }),
    zeichneScheiben(s, oeffnungsgitter(fenster, [5], 0.9, 1.3), licht, "stich"),
    zeichneLinien(
      s,
      senkrechte(
        fenster.flatMap((x) => [x + 0.3, x + 0.6]),
        5,
        6.28,
      ),
      FABRIK_SPROSSE,
      0.4,
    ),
    zeichneOeffnungen(s, [[37, 0, 2.4, 3.4]], "#5a4330", "stich"),
    s.kasten(26.5, 0, 9.5, 1.2, RAMPE),
    je(BIERFAESSER, ([x, y]) => s.kreis(x, y, 0.4, "#8a6340")),
    zeichneLinien(
      s,
      BIERFAESSER.map(([x, y]) => [x - 0.25, y, x + 0.25, y]),
      "#4a3522",
      0.4,
    ),
  );
}

export const zeichneBrauerei: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 40, zufall() < 0.5);
  const backstein = zufall() < 0.65;
  const ziegel = waehleAus(zufall, ["#9c5140", "#a3573f", "#8f4a3a"]);
  const putz = waehleAus(zufall, ["#ddd3bd", "#e2d8c2", "#d3c7ad"]);
  // The second draw happens only for brick, so a plastered building uses one random number fewer.
  // Reordering any of these draws changes the picture that a given sequence yields.
  const malzwand = backstein && zufall() < 0.6 ? ziegel : putz;
  const kellerwand = waehleAus(zufall, [putz, "#cfc6b2"]);
  const dach = waehleAus(zufall, ["#5d5f66", "#8b4a35", "#6a5f58"]);
  const kamin =
    zufall() < 0.7 && zeichneFabrikkamin(s, 28.5, 33, 2.3, backstein ? skaliereFarbe(ziegel, 0.95) : SCHLOTZIEGEL);
  // m is the middle of the 12 wide main block that starts at 14.5, and gable, round window and
  // ridge vent are centred on it.
  const [wand, m] = [backstein ? ziegel : putz, 20.5];

  // Its foot at 20.2 lies lower than the gable edge in front of it, which is why it must be drawn
  // before the main block.
  const wrasenreiter = reihe(
    s.kasten(19.3, 20.2, 2.4, 3, LUEFTER),
    zeichneWandlagen(s, 19.5, 20.2, 2, 3, 0.5, LAMELLE, 0.5),
    zeichneSpitzdach(s, m, 1.5, 23.2, 25.3, dach),
  );
  const maelzerei = reihe(
    zeichneFabrikwand(s, 6.5, 8, 14, malzwand, 0.8, SOCKEL),
    s.kasten(6.5, 14, 8, 3.5, dach),
    zeichneGerahmteFenster(
      s,
      oeffnungsgitter([7.6, 9.9, 12.2], achsen(1.9, 3.2, 4), 1.1, 1.2),
      licht,
      STEIN,
      0.15,
      "recht",
      2,
      2,
    ),
    darre(s, skaliereFarbe(malzwand, 0.97), licht),
  );
  // Three windows 2.2 wide leave 1.1 free at both ends of the block, and the middle one, 19.4 to
  // 21.6, is centred on m.
  const kanten = [15.6, 19.4, 23.2];
  // The pointed roof shape takes the wall colour because it serves as the gable; the angled strip
  // drawn last supplies the visible roof edge. The two window rows differ in height, so two grids
  // are merged into one list.
  const sudhaus = reihe(
    zeichneFabrikwand(s, 14.5, 12, 15, wand, 1, RAMPE),
    zeichneSpitzdach(s, m, 6.3, 15, 21.6, wand),
    backstein && zeichneZiegellagen(s, 14.5, 1, 12, 15, 0.5, "#00000016"),
    zeichneLisenen(s, [14.5, 25.8], 0.7, 1, 15, backstein ? STEIN : skaliereFarbe(putz, 0.92)),
    s.kasten(14.2, 14.6, 12.6, 0.45, STEIN),
    zeichneRundbogenfries(s, 15.3, 25.7, 14.6, 0.9),
    zeichneGerahmteFenster(
      s,
      [...oeffnungsgitter(kanten, [1.5], 2.2, 5.8), ...oeffnungsgitter(kanten, [8.4], 2.2, 4.8)],
      licht,
      STEIN,
      0.25,
      "rund",
      2,
      4,
    ),
    s.kreis(m, 17.6, 1.3, STEIN),
    s.kreis(m, 17.6, 1, licht),
    zeichneLinien(s, radspeichen(m, 17.6, 0, 1, 8), FABRIK_SPROSSE, 0.4),
    zeichneOrtgang(s, m, 14.8, [6.6, 21.9], [6.1, 21.3], dach),
  );
  return fabrikbild("brauerei", kamin, wrasenreiter, maelzerei, lagerkeller(s, kellerwand, dach, licht), sudhaus);
};
